// The street from the side: five lanes between a roadside and a verge. All its pictures share one canvas.
#pragma once
#include "art/shops.h"

namespace street {
constexpr int band = 204, far_edge = 220, near_edge = 386, foot = 640;  // rows
constexpr int line_rows[] = {263, 293, 323, 353};

enum class side { kerb, rail, barrier, bank, stones, gravel };
struct look {
  colour tarmac = 0x7a7e88, line = 0xe4e4e0;
  leaves verge{0x949080, 0xa8a48c, 0xbcb8a0};  // dry: it also lies beside the snowy street
  bool snow = false, shoulder = false, battle = false, night = false, country = false;
};
void draw(canvas& c, const look& l, side s);
void roadside(canvas& c, const look& l, side s);
// `left` up to column `at`, then `right`: both are whole pictures
void join(canvas& c, const canvas& left, const canvas& right, int at);

extern const look city, city_snow, city_night, mountains, mountains_snow;
look with_shoulder(look l);
look for_battle(look l);
}  // namespace street
