/*
 * Works out positions from keywords and brings values back into a range. The four offset functions
 * differ only in the span and the keywords that they hand to anchored().
 */
#include "game/util/anchor.h"

#include "runner/room.h"

// "left" leaves room for the thing itself, "right" is the bare edge: so the screens expect it
static real anchored(real start, real length, real size, std::string_view anchor, std::string_view inside,
                     std::string_view edge) {
  // With start 100, length 640 and size 50, `inside` gives 690, "center" 395 and `edge` 740.
  if (anchor == inside) return start + length - size;
  if (anchor == "center") return start + length * 0.5 - size * 0.5;
  if (anchor == edge) return start + length;
  return NAN;
}

real offset_xview(real size, std::string_view anchor) {
  return anchored(view_xview, view_wview, size, anchor, "left", "right");
}
real offset_yview(real size, std::string_view anchor) {
  return anchored(view_yview, view_hview, size, anchor, "bottom", "top");
}
real offset_xhud(real gui_width, real size, std::string_view anchor) {
  return anchored(0, gui_width, size, anchor, "left", "right");
}
real offset_yhud(real gui_height, real size, std::string_view anchor) {
  return anchored(0, gui_height, size, anchor, "bottom", "top");
}

real wrap(real value, real lowest, real highest) {
  if (!std::isfinite(value.v) || lowest > highest || (value >= lowest && value <= highest)) return value;
  bool is_whole = abs(mod(value, 1)) <= 0;
  // From 0 to 3, a whole 5 has a cycle of 4 and becomes 1, while 3.5 has a cycle of 3 and becomes
  // 0.5.
  real cycle = is_whole ? highest - lowest + 1 : highest - lowest;
  // Equal bounds and a fractional value give a cycle of 0, by which mod must not divide.
  if (cycle <= 0) return lowest;
  real past = mod(value - lowest, cycle);
  return lowest + (past < 0 ? past + cycle : past);
}
