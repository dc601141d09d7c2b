// Places on the screen by keyword, and indices that go round.
#pragma once
#include <string_view>

#include "runner/real.h"

// Room coordinates of something `size` wide or high. Horizontal anchors are "left", "center" and "right", vertical
// ones "top", "center" and "bottom"; any other gives not-a-number.
real offset_xview(real size, std::string_view anchor);
real offset_yview(real size, std::string_view anchor);
// the same on a display of its own size. Nothing in the game calls these two yet.
real offset_xhud(real gui_width, real size, std::string_view anchor);
real offset_yhud(real gui_height, real size, std::string_view anchor);

// Brings a value back between two whole numbers. Whole values count both ends as places of their own, as frames do;
// others go round as angles do.
real wrap(real value, real lowest, real highest);
