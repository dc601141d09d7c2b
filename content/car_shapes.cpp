#include "content/car_shapes.h"

#include <iterator>

#include "content/cars.h"

constexpr car_shape shapes[] = {
#define SHAPE(model, ...) {__VA_ARGS__},
#include "content/car_shapes.inc"
#undef SHAPE
};
static_assert(std::size(shapes) == car_models);

const car_shape& shape_of(int model) {
  return shapes[(model % car_models + car_models) % car_models];  // as frames are counted
}
