#include "content/car_shapes.h"

#include <array>
#include <initializer_list>

#include "content/cars.h"

// A model's rows are found by their place, so each table has to list all models in order.
constexpr bool in_order(std::initializer_list<int> models) {
  int next = 0;
  for (int model : models)
    if (model != next++) return false;
  return next == car_models;
}
static_assert(in_order({
#define CAR(model, ...) model,
#include "content/cars.inc"
#undef CAR
}));
static_assert(in_order({
#define SHAPE(model, ...) model,
#include "content/car_shapes.inc"
#undef SHAPE
}));
static_assert(in_order({
#define POINTS(model, ...) model,
#include "content/part_points.inc"
#undef POINTS
}));

constexpr car_shape shapes[] = {
#define SHAPE(model, ...) {__VA_ARGS__},
#include "content/car_shapes.inc"
#undef SHAPE
};

const car_shape& shape_of(int model) {
  return shapes[(model % car_models + car_models) % car_models];  // as frames are counted
}

// Pipes, hook and seat follow the outline; the rest is placed by hand.
constexpr auto points = [] {
  constexpr struct {
    int side_pipe, roof_x, roof_y, spoiler_x, spoiler_y, shadow;
  } placed[] = {
#define POINTS(model, ...) {__VA_ARGS__},
#include "content/part_points.inc"
#undef POINTS
  };

  std::array<part_points, car_models> all{};
  for (int model = 0; model < car_models; model++) {
    const car_shape& s = shapes[model];
    const auto& p = placed[model];
    all[model] = {.exhaust_x = int(s.rear) - 1,
                  .exhaust_y = int(s.rear_low),
                  .exhaust2_x = p.side_pipe,
                  .exhaust2_y = int(s.sill) - 1,
                  .roof_x = p.roof_x,
                  .roof_y = p.roof_y,
                  .spoiler_x = p.spoiler_x,
                  .spoiler_y = p.spoiler_y,
                  .hook_x = int(s.front) - 2,
                  .hook_y = int(s.front_low) - 4,
                  .seat_x = int(s.seat.x),
                  .seat_y = int(s.seat.y),
                  .shadow = p.shadow};
  }
  // the smallest car is so round that pipe and hook sit further in
  auto& smallest = all[22];
  smallest.exhaust_x = -17, smallest.exhaust_y = -4;
  smallest.hook_x = 74, smallest.hook_y = 0;
  return all;
}();

const part_points* find_part_points(real car) {
  const car_model* model = find_car(car);
  const int number = int(car + tolerance);
  return model && car == number ? &points[number] : nullptr;
}
