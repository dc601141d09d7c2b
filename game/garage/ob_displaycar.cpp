#include "game/garage/ob_displaycar.h"

#include "content/cars.h"
#include "content/parts.h"
#include "game/car/palette.h"
#include "game/garage/ob_title_menu.h"
#include "game/global.h"

OBJECT(ob_displaycar);

constexpr real rolling = 3.14;       // degrees by which its wheels turn in a pixel
constexpr real out_of_sight = 200;   // px beyond the view
constexpr int special_paint = 3000;  // from this price on no new car wears it
constexpr real enlarged = 1.5;       // three large pixels for two
constexpr real higher = 24;          // px by which its roof rises for that
constexpr real newest = 186;         // models from here on carry a ribbon

void ob_displaycar::create() { plain_looks(*this); }

void ob_displaycar::offer(real model) {
  car = model;
  price = find_car(model)->price;
  car_rim = stock_rims;
  spoiler_d = stock_spoiler;
  car_y = 1;
  place_parts(*this, model);
  if (model == hidden_car) car_rim_spacing = hidden_car_spacing;
  const part* paint;  // it comes with the car; what only crates give doesn't
  do {
    choose_paint(*this, irandom(pal_swap_get_pal_count(my_pal_sprite) - 1));
    paint = find_part(types::paint, int(current_pal) + 1);
  } while (!paint->on_sale || paint->value >= special_paint);
}

void ob_displaycar::show_own(real slot) {
  auto& record = global.car_s[slot];
  car_num = slot;
  car = record.car;
  car_name = record.name;
  fit_out(*this, slot);
  choose_paint(*this, record.paint);
}

void ob_displaycar::step() {
  if (!car_num) return;
  show_own(car_num);  // it may just have got its name
  watch_surface(*this);
  if (carSurface_changed || !surface_exists(carSurface)) bake_car(*this, car, car_num);
}

void ob_displaycar::draw() {
  if (first<ob_title_menu>().sort_choose) return;
  if (x <= view_xview - out_of_sight || x >= view_xview + view_wview + out_of_sight) return;
  const real middle = view_xview + view_wview / 2;  // of the podium, which it fills
  d3d_set_projection_ortho(middle + (view_xview - middle) / enlarged, y + (view_yview - y) / enlarged,
                           view_wview / enlarged, view_hview / enlarged, 0);
  const stand at{x, y, car_y};
  const real turned = mod(x * -rolling, 360);
  draw_behind_body(*this, at, car, turned);
  draw_seat(*this, at, car);
  if (car_num) draw_body(*this, at);
  else draw_new_body(at);
  draw_before_body(*this, at, car, turned);

  if (!car_num && car >= newest) draw_sprite(sp_item_tag, 1, x + car_rim_spacing + 20, y - 34);
  d3d_set_projection_ortho(view_xview, view_yview, view_wview, view_hview, 0);
  if (!car_num) return;
  const real centre = middle + enlarged * (x + (car_rim_spacing - 14) / 2 - middle);
  draw_plate(car_name, centre, y - higher, global.car_sel == car_num);  // as it is: a flat screen has no room
}

void ob_displaycar::draw_new_body(const stand& at) const {
  if (car == hidden_car) {
    draw_fixed(at, sp_car_new, 0, 0, 0, c_black);
    for (real wheel : {real(0), car_rim_spacing})
      draw_sprite_ext(sp_rims, stock_rims, at.x + wheel, at.y, 0.5, 0.5, 0, c_black, 1);
    return;
  }
  pal_swap_set(my_pal_sprite, current_pal);
  draw_fixed(at, sp_car, car, 0, 0);
  draw_bodykit_setup(at.x, at.y + at.drop, 1, car, 0, 0, 0, {spoiler_d, 0, c_white});
  pal_swap_reset();
}
