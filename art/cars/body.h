// Draws cars from the side. Everything that sits on a car follows the outline of its model.
#pragma once
#include "art/cars/grid.h"
#include "content/car_shapes.h"
#include "content/cars.h"

namespace cars {

constexpr double arch = 15.4;  // a little more than 15, or one pixel sticks out on top

// Paints one model step by step. Kits paint the same car with its ends moved, and cut out what they replace.
struct car_painter {
  car_shape s;
  double wheels;  // between the two centres
  wheel_wells wells;
  mask whole;  // the car with its bumpers, arches still closed
  mask house;  // what stands above the belt: pillars, roof and glass
  mask arches;
  mask glass, head_lamp, tail_lamp, signals;
  car_picture art;

  explicit car_painter(int model);
  bool has(uint64_t any) const { return (s.details & any) != 0; }
  bool marked(uint32_t any) const { return (s.marks & any) != 0; }
  bool bladed() const { return has(chrome_bumpers | black_bumpers); }  // bumpers stand in front of a finished body

  double belt(double x) const;
  double from_wheel(double wheel, int x, int y) const;  // to the centre, or to the line on which it travels
  double post() const;                                  // between the driver's window and the next
  void line(double x1, double y1, double x2, double y2, uint32_t colour);
  void seam(double x1, double y1, double x2, double y2);
  void tint(const mask& m, uint32_t light, uint32_t mid, uint32_t dark);  // lit from above

  void outline();
  void shade();
  void panels();
  void wheel_arches();
  void strips();
  void marks();
  void windows();
  void roof();
  void lamps();
  void trim();
  void bumper_skins();
  void bumper_blades();

  mask front_bumper() const, rear_bumper() const;  // the place of each

  int crease(int x) const;

 private:
  void reflectors();
  int blade_height() const;
  mask furniture() const;
  int side(int x, int y, int shoulder) const;
};

struct drawn_car {
  car_picture body, front, rear;  // the ends are the stock bumpers
  mask head_lamp, tail_lamp, signals, glass;
};
drawn_car draw_car(int model);

}  // namespace cars
