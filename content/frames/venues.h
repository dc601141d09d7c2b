// What the frames of start tree and finish show. The game draws them by these names, and art/venues paints them.
#pragma once

namespace start_tree {  // sp_drag
constexpr int grey = 0, blue = 15, snowy = 20, dim = 16, dim_blue = 17;
constexpr int lamps = 1;  // the left seven, then the right ones
}  // namespace start_tree

namespace finish_gate {  // sp_finish
constexpr int behind_cars = 0, before_cars = 1, lit_ground = 2, lamps = 3, snow = 4;
}  // namespace finish_gate
