/*
 * Lists the drivers of one leaderboard inside the panel of ob_leaderboards. ask() empties the list
 * and creates an objLeaderboardLoader, which fetches the page and hands it back through show().
 * While a loader exists, step() keeps the list hidden and one row below its resting place, then
 * lets it fade in. draw() paints the rows on a surface in unscaled pixels and puts that on the
 * screen at the panel's size.
 */
#include "game/menu/objLeaderboard.h"

#include <cstdlib>

#include "content/frames/dialogs.h"
#include "game/car/figures.h"
#include "game/global.h"
#include "game/menu/ob_leaderboards.h"
#include "game/online/objFlox.h"
#include "game/util/format.h"

OBJECT(objLeaderboard);

namespace {
constexpr int unnamed_class = 886, unreadable_class = 872;  // what drivers without a class get
constexpr size_t longest_name = 32;
// In pixels, to fit the columns of draw_row(): a name starts at 47 and ends by 147, one short of
// the class tag at 148.
constexpr int name_width = 100, country_width = 60;
constexpr int left = 1, top = 1;

// others have chosen these: no line breaks, no endless ones
std::string harmless(const std::string& text) {
  // '#' breaks a line in drawn text. Negative chars are bytes of multi-byte letters where char is
  // signed, so they stay.
  std::string kept;
  for (char c : text)
    if (c != '#' && (c < 0 || c >= ' ') && c != 127) kept += c;
  return string_copy(kept, 1, longest_name);
}

// Measures in the font that is set at the moment, so show() sets its font before it calls this.
std::string fitting(std::string text, real width) {
  while (string_width(text) > width) text = string_copy(text, 1, string_length(text) - 1);
  return text;
}

real class_in(const std::string& text) {
  // atof gives 0 for text without a number, so 0 counts as unreadable too.
  const double n = atof(text.c_str());
  return std::isfinite(n) && std::fabs(n) <= 9999 && n != 0 ? real(n) : real(unreadable_class);
}
}  // namespace

void objLeaderboard::create() {
  rows.down = true;
  rows.slack = 38;
  rows.ease = 0.5;
  ask(first<ob_leaderboards>().board(), global.fx_all_time);
}

void objLeaderboard::destroy() { surface_free(leadersurf); }

void objLeaderboard::ask(const std::string& board, const std::string& period) {
  leaderboardId = board;
  scope = period;
  error = leaderboard_msg = "";
  scores.clear();
  // Comes last: the loader reads the board and period in its create(), and may set error there.
  instance_create<objLeaderboardLoader>(0, 0);
}

// A driver's name has his car's class behind a star. The rivals on the street are called after the others here.
void objLeaderboard::show(const ds_list& page) {
  scores.clear();
  draw_set_font(global.pixel_font);
  for (int i = 0; i < page.size(); i++) {
    const ds_map entry = page[i].map();
    // The added star gives a name without one a second part: "Bob" becomes "Bob*886" and yields
    // 886, while "Bob*700" becomes "Bob*700*886" and still yields 700.
    const auto named = string_split(entry["playerName"].text() + "*" + string(unnamed_class), "*");
    const std::string name = harmless(named[0]);
    scores.push_back({fitting(name, name_width),
                      fitting(string_upper(harmless(entry["country"].text())), country_width),
                      scr_convert_time(clamp(real(entry["value"]), 0, 9999999)), class_in(named[1])});
    // Without the check for an empty id, a row that has none would match a player who has none
    // either.
    if (!entry["playerId"].text().empty() && entry["playerId"] == first<objFlox>().player())
      leaderboard_msg = "You placed on this leaderboard! (" + string(i + 1) + ")";
    else if (!name.empty() && i <= array_length_1d(global.name_bank)) global.name_bank[i] = "Ä" + name;
  }
}

void objLeaderboard::step() {
  const auto& panel = first<ob_leaderboards>();
  rows.ratio = 1.25 / panel.size();
  rows.ends = row_height * scores.size() - height;
  rows.step(panel, panel.area(213, 187, 213 + width, 187 + height));
  if (const real keys = keyboard_check(vk_down) - keyboard_check(vk_up); keys != 0 && !covered(panel))
    rows.go(5 * keys);
  if (rows.tapped && !error.empty()) ask(leaderboardId, scope);

  if (instance_exists<objLeaderboardLoader>()) {
    rows.jump(0);
    rows.place = -row_height;  // from where the page will slide in
    alpha_l = 1;
  } else if (alpha_l > 0) {
    alpha_l -= 0.05;
  }
}

void objLeaderboard::draw() {
  // A surface can be lost at any time, so its existence is checked before each drawing.
  if (!surface_exists(leadersurf)) leadersurf = surface_create(width, height);
  surface_set_target(leadersurf);
  draw_clear_alpha(c_black, 0);
  draw_set_alpha(1);
  draw_set_font(global.pixel_font);
  draw_set_valign(fa_top);
  real y = top;
  if (!error.empty()) {
    draw_set_colour(c_red);
    draw_set_halign(fa_center);
    draw_text_ext(width / 2, y + 1, error, -1, width - 2);
    y += string_height_ext(error, -1, width - 2) + 4;
  }
  if (scores.empty() && error.empty() && !instance_exists<objLeaderboardLoader>()) {
    draw_set_colour(c_dkgray);
    draw_set_halign(fa_center);
    draw_text(width / 2, height / 2 - 30, "Nobody is on this board yet.##Win a drag race and be the first!");
  }
  y -= rows.place;
  // Of up to 200 rows at most 12 lie in this range; the others aren't drawn.
  for (size_t i = 0; i < scores.size(); i++, y += row_height)
    if (y > -20 && y < 200) draw_row(scores[i], i + 1, y);
  surface_reset_target();

  const auto& panel = first<ob_leaderboards>();
  draw_surface_ext(leadersurf, panel.across(213), panel.down(187), panel.size(), panel.size(), 0, c_white,
                   clamp(panel.alpha_o - alpha_l, 0, 1));
}

void objLeaderboard::draw_row(const row& driver, real place, real y) const {
  draw_sprite(sp_message, panel_part::stripe, left, y);
  draw_set_colour(c_dkgray);
  draw_set_halign(fa_left);
  draw_text(left + 3, y, string(place) + ".");
  draw_text(left + 47, y, driver.name);
  const real tag = class_index(driver.car_class);  // drawn longer than it is, for four digits
  draw_sprite_part(sp_class_icon, tag, 0, 0, 37, 15, left + 148, y + 1);
  // The first piece ends at 185. This one goes back to column 23 of the picture, so 40 columns are
  // drawn 54 wide.
  draw_sprite_part(sp_class_icon, tag, 23, 0, 17, 15, left + 185, y + 1);
  draw_text(left + 170, y, driver.car_class);
  draw_text(left + 208, y, driver.country);
  draw_set_halign(fa_right);
  draw_text(left + 348, y, driver.time);
  draw_set_halign(fa_left);
  draw_set_colour(c_white);
}
