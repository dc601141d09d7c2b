// What the frames of rooms in several layers show. The game draws them by these names, and art/rooms paints them.
#pragma once

namespace garage_layer {  // sp_garage; the first five are the rooms that `garage_set` counts
constexpr int far_street = 8, near_street = 9, lot = 16, dark = 17, roller_door = 18;
}  // namespace garage_layer

namespace shop_layer {  // sp_car_store
constexpr int interior = 0, glass = 2, left_leaf = 3, right_leaf = 4, threshold = 5, ceiling = 6;
}  // namespace shop_layer
