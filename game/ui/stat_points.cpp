// The panel of the message box on which the player spends what a new level gave him.
#include "game/global.h"
#include "game/ui/ob_message.h"
#include "game/ui/press.h"

constexpr int highest_skill = 50;

static void settle(real& pop, real& size) {
  if (!pop) return;
  size -= 0.05;
  if (size > 1) return;
  size = 1;
  pop = 0;
}

void ob_message::stat_panel() {
  const real x0 = message_x, y0 = message_y;

  const struct {
    real& skill;
    colour& tint;
    real &pop, &size;
    real top;
  } rows[] = {{global.exp_lvl, button_c1, exp_pop, exp_ts, 234},
              {global.money_lvl, button_c2, money_pop, money_ts, 272}};
  for (auto& row : rows) {
    const auto spendable = [&] { return global.points > 0 && row.skill < highest_skill; };
    const press more = ready() ? press_on(*this, {x0 + 323, y0 + row.top, x0 + 352, y0 + row.top + 30}) : press();
    if (more.chosen && spendable()) {
      click(snd_stat);
      row.skill += 1;
      global.points -= 1;
      row.pop = 1;
      row.size = 1.3;
    }
    row.tint = !spendable() ? c_silver : more.down ? c_gray : c_white;
  }

  const bool spent = global.points != current_points;
  const press undo = spent && ready() ? press_on(*this, {x0 + 436, y0 + 234, x0 + 499, y0 + 264}) : press();
  button_c3 = undo.down ? c_gray : c_white;
  if (undo.chosen) {
    if (global.money_lvl != current_money_lvl) money_pop = 1, money_ts = 1.25;
    if (global.exp_lvl != current_exp_lvl) exp_pop = 1, exp_ts = 1.25;
    click(snd_alert);
    global.exp_lvl = current_exp_lvl;
    global.money_lvl = current_money_lvl;
    global.points = current_points;
  }

  draw_sprite_ext(sp_message, 23, x0, y0, 1, 1, 0, c_white, message_a);
  draw_sprite_ext(sp_message, 24, x0, y0, 1, 1, 0, button_c1, message_a);
  draw_sprite_ext(sp_message, 24, x0, y0 + 38, 1, 1, 0, button_c2, message_a);
  if (global.points != current_points) draw_sprite_ext(sp_message, 25, x0, y0, 1, 1, 0, button_c3, message_a);
  settle(money_pop, money_ts);
  settle(exp_pop, exp_ts);

  draw_set_font(global.pixel_font);
  draw_set_alpha(message_a);
  draw_set_colour(c_white);
  draw_set_halign(fa_right);
  draw_set_valign(fa_bottom);
  draw_text_transformed(x0 + 318, y0 + 296, global.money_lvl, 1.2 * money_ts, 1.2 * money_ts, 0);
  draw_text_transformed(x0 + 318, y0 + 258, global.exp_lvl, 1.2 * exp_ts, 1.2 * exp_ts, 0);
  if (global.points == 0) draw_set_colour(c_gray);
  draw_text_transformed(x0 + 491, y0 + 296, global.points, 1.2, 1.2, 0);
  draw_set_colour(c_white);
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
}
