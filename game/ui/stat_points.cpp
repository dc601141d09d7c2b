/*
 * Lets the player turn points into two skills and take that back until the next remember_points.
 * remember_points stores the state to return to and has to come before the other calls, as
 * points_spent compares with it. spend_points changes the globals and sets the tints and jumps,
 * which draw_points then shows and lets settle.
 */
#include "game/ui/stat_points.h"

#include "content/frames/dialogs.h"
#include "game/global.h"
#include "game/ui/press.h"

constexpr int highest_skill = 50;

void stat_points::remember_points() {
  current_points = global.points;
  current_exp_lvl = global.exp_lvl;
  current_money_lvl = global.money_lvl;
}

// Any difference counts, so after points were gained elsewhere remember_points is due again.
bool stat_points::points_spent() const { return global.points != current_points; }

// With `live` false no button is asked and nothing can be chosen, but the tints are still set.
void stat_points::spend_points(const instance& owner, const panel_sheet& on, bool live, colour used_up) {
  const auto button = [&](real left, real top, real right, real bottom) {
    return live ? press_on(owner, on.area(left, top, right, bottom)) : press();
  };
  // The rows hold references, so the loop writes straight into the globals and the members.
  const struct {
    real& skill;
    colour& tint;
    real &pop, &size;
    real top;
  } rows[] = {{global.exp_lvl, button_c1, exp_pop, exp_ts, 234},
              {global.money_lvl, button_c2, money_pop, money_ts, 272}};
  for (auto& row : rows) {
    // Worked out anew at each call: when the first row takes the last point, the second can't
    // spend it too, and both turn to `used_up` in the same step.
    const auto spendable = [&] { return global.points > 0 && row.skill < highest_skill; };
    const press more = button(323, row.top, 352, row.top + 30);
    if (more.chosen && spendable()) {
      click(snd_stat);
      row.skill += 1;
      global.points -= 1;
      row.pop = 1;
      row.size = 1.3;
    }
    row.tint = !spendable() ? used_up : more.down ? c_gray : c_white;
  }

  const press undo = points_spent() ? button(436, 234, 499, 264) : press();
  button_c3 = undo.down ? c_gray : c_white;
  if (undo.chosen) {
    // Compared before the values are put back, or no number would be seen to change.
    if (global.money_lvl != current_money_lvl) money_pop = 1, money_ts = 1.25;
    if (global.exp_lvl != current_exp_lvl) exp_pop = 1, exp_ts = 1.25;
    click(snd_alert);
    global.exp_lvl = current_exp_lvl;
    global.money_lvl = current_money_lvl;
    global.points = current_points;
  }
}

// Takes 0.05 off the size in each call, so a jump to 1.25 is over after about five draws.
static void settle(real& pop, real& size) {
  if (!pop) return;
  size -= 0.05;
  if (size > 1) return;
  size = 1;
  pop = 0;
}

void stat_points::draw_points(const panel_sheet& on) {
  on.layer(panel_part::skills);
  on.layer(panel_part::plus, button_c1);
  // The same frame serves the second row, moved down by 38, the distance between the rows' tops at
  // 234 and 272.
  panel_sheet{on.x, on.y + 38 * on.size, on.size, on.alpha}.layer(panel_part::plus, button_c2);
  if (points_spent()) on.layer(panel_part::undo, button_c3);
  settle(money_pop, money_ts);
  settle(exp_pop, exp_ts);

  draw_set_font(global.pixel_font);
  draw_set_alpha(on.alpha);
  draw_set_colour(c_white);
  draw_set_halign(fa_right);
  draw_set_valign(fa_bottom);
  on.write(318, 296, string(global.money_lvl), 1.2 * money_ts);
  on.write(318, 258, string(global.exp_lvl), 1.2 * exp_ts);
  if (global.points == 0) draw_set_colour(c_gray);
  on.write(491, 296, string(global.points), 1.2);
  draw_set_colour(c_white);
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
}
