/*
 * Shows the player's card and lets them spend points, trade points for a diamond, read about
 * badges and change clothes. Clothes are tried on in current_player_skin and
 * current_player_outfit, which the figure and the head are drawn from; the globals follow only
 * when dress() has been paid. step() handles one closing rule after the other and stops there if
 * the panel is on its way out, so no purchase happens while it closes. Trades are marked for
 * saving at once, spent points and new clothes in close().
 */
#include "game/menu/ob_profile.h"

#include "content/frames/dialogs.h"
#include "game/data/deals.h"
#include "game/garage/ob_person.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/online/request.h"
#include "game/online/social.h"
#include "game/ui/figure.h"
#include "game/ui/level.h"
#include "game/ui/notices.h"
#include "game/ui/press.h"
#include "runner/services.h"

OBJECT(ob_profile);
static const in_front of_others(kind_of<ob_profile>, modal::profile);

namespace {
constexpr int points_for_diamond = 20, least_level_to_trade = 101;
constexpr price new_clothes = {0, 1};
constexpr int shines_every = 200;
constexpr int skills_x = -73, skills_y = 51;
constexpr int badge_width = 23, badges_y = 155;
}  // namespace

void ob_profile::create() {
  menu_panel::create();
  remember_points();
  // Odd levels show the crate.
  draw_crate_reward = mod(global.level, 2) == 1;

  const auto& record = global.highscore;
  // The order must be that of the badge kinds, since the index serves as the kind.
  const real records[badge::kinds] = {
      global.level,        record[score::wins],  record[score::quarter_mile], record[score::half_mile],
      record[score::mile], global.decals_loaded, record[score::speed],        record[score::tournaments]};
  real next_x = 246;
  for (int kind = 0; kind < badge::kinds; kind++) {
    badge[kind] = badge_reached(kind, records[kind]);
    badge_x[kind] = next_x;
    // Only badges that were reached take up room: if the second is missing, the first stands at
    // 246 and the third at 269. The missing one has a place too, but its negative number keeps it
    // from being drawn or tapped.
    if (badge[kind] >= 0) next_x += badge_width;
  }

  current_player_skin = global.player_skin;
  current_player_outfit = global.player_outfit;
  if (!instance_exists<ob_person>()) instance_create<ob_person>(view_xview + 238, 282);
  fetch_picture();
}

void ob_profile::destroy() { instance_destroy_all<ob_person>(); }

// It stays until the player logs out.
void ob_profile::fetch_picture() {
  if (!global.facebook_did_login) global.profile_pic = sp_profile;
  const std::string address = setting("picture_address", ""), id = social_player();
  if (!global.facebook_did_login || !(global.profile_pic == sp_profile) || address.empty() || id.empty()) return;
  picture_fetch(address + "/" + percent_encoded(id) + "/picture?type=large", *this, [](const sprite& arrived) {
    show_debug_message("picture downloaded");
    // If nothing usable arrives, sp_profile stays and the next opening tries again.
    if (sprite_exists(arrived)) global.profile_pic = arrived;
  });
}

void ob_profile::step() {
  open_or_close();
  // In the wardrobe, backspace only gives up the new clothes. The panel's own button is skipped in
  // that step, so the same key can't close the panel as well.
  if (edit_player && !cancel_menu && key_on(*this, vk_backspace)) keep_clothes();
  else ok_button(false);
  // Makes room when another panel has opened.
  if (!cancel_menu && (instance_exists<ob_options>() || instance_exists<ob_leaderboards>() ||
                       instance_exists<o_dailyReward>() || instance_exists<ob_tutorial_log>()))
    close();
  if (cancel_menu) return;
  spend_points(*this, sheet(skills_x, skills_y), true, c_dkgray);
  trade_points();
  ask_badges();
  dress();
}

void ob_profile::close() {
  if (points_spent() || profile_edit) global.save = 1;
  menu_panel::close();
}

// Masters have more points than there is to learn.
bool ob_profile::may_trade() const {
  // Points just given to skills have to be settled first, so a trade can't mix with them.
  return global.level >= least_level_to_trade && global.points >= points_for_diamond && !points_spent();
}

void ob_profile::trade_points() {
  // An empty press when no trade is possible, so the rest needs no second check.
  const press on_it = may_trade() ? button(297, 321, 358, 353) : press();
  button_buy_d_c = on_it.down ? c_gray : c_white;
  if (!on_it.chosen) return;
  // Each tap trades once: 45 points become 25 and one diamond.
  global.points -= points_for_diamond;
  global.diamonds += 1;
  remember_points();
  global.save = 1;
  click(snd_buy);
}

bool ob_profile::dressed_anew() const {
  return current_player_skin != global.player_skin || current_player_outfit != global.player_outfit;
}

void ob_profile::dress() {
  if (!edit_player) {
    const press edit = button(542, 171, 572, 201);
    player_c = edit.down ? c_gray : c_white;
    if (edit.chosen) {
      edit_player = 1;
      click(snd_toggle);
    }
    // The pencil and the tick lie in the same place. Leaving here keeps the tap that opens the
    // wardrobe from also agreeing to it.
    return;
  }

  // Four arrows, two for each thing worn. The references let the loop change the right one without
  // knowing which it is.
  const struct {
    real& worn;
    real (*next)(real number, int by);
    real left, top;
    int by;
  } choices[] = {{current_player_skin, next_skin, 435, 202, -1},
                 {current_player_skin, next_skin, 552, 202, 1},
                 {current_player_outfit, next_outfit, 435, 264, -1},
                 {current_player_outfit, next_outfit, 552, 264, 1}};
  for (auto& c : choices)
    if (button(c.left, c.top, c.left + 25, c.top + 35).chosen) {
      c.worn = c.next(c.worn, c.by);
      click(snd_tick);
    }
  if (button(440, 172, 465, 197).chosen) {
    // Skin and outfit change together, as the clothes of one wouldn't fit the other: both go to
    // the first number of the other group.
    current_player_skin = current_player_outfit = current_player_skin >= first_woman ? 0 : first_woman;
    click(snd_tick);
  }

  const press refuse = button(510, 171, 540, 201), agree = button(542, 171, 572, 201);
  player_c_cancel = refuse.down ? c_gray : c_white;
  // Silver if nothing has changed or the diamond is missing. In the second case it can still be
  // tapped, and then the player is told.
  player_c = !dressed_anew() || !affordable(new_clothes) ? c_silver : agree.down ? c_gray : c_white;
  if (refuse.chosen) keep_clothes();
  // After a refusal nothing differs any more, so this also ends the step for it.
  if (!agree.chosen || !dressed_anew()) return;
  // Paid before anything is put on, so a failed payment leaves the globals as they were.
  if (!pay(new_clothes)) return tell_no_diamonds();
  global.player_skin = current_player_skin;
  global.player_outfit = current_player_outfit;
  edit_player = 0;
  profile_edit = 1;
  click(snd_alert);
}

void ob_profile::keep_clothes() {
  current_player_skin = global.player_skin;
  current_player_outfit = global.player_outfit;
  edit_player = 0;
  click(snd_back);
}

void ob_profile::draw() {
  draw_body(panel_part::profile);
  const panel_sheet on = sheet(0, panel_y);
  if (draw_crate_reward) on.layer(panel_part::crate);
  draw_level_emblem(on, global.level, badge_shine);
  draw_picture();
  draw_wardrobe();

  draw_set_font(global.pixel_font);
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
  draw_set_colour(merge_colour(c_white, c_silver, 0.2));
  write(239, 169, global.name, 1.5);
  draw_level_bar(on, global.level, clamp(global.lvlexp / experience_needed(global.level), 0, 1));
  draw_points_panel();
  draw_badges();
  draw_set_alpha(1);
  // Drawn after the rest and with its own alpha, so it stands over the card and fades with the
  // panel.
  first<ob_person>().stand_on_card(current_player_skin, current_player_outfit, across(499), down(338), size(), alpha_o);
}

void ob_profile::draw_picture() const {
  draw_sprite_stretched_ext(global.profile_pic, 0, across(150), down(146), 79 * size(), 79 * size(), c_white, alpha_o);
  if (!(global.profile_pic == sp_profile)) return sheet(0, panel_y).layer(panel_part::picture_frame);
  const driver_head own = head_of(current_player_skin);
  part(own.picture, own.frame, 173, 198, c_white, 0, 4);
}

void ob_profile::draw_wardrobe() const {
  const panel_sheet on = sheet(0, panel_y);
  if (!edit_player) return on.layer(panel_part::pencil, player_c);
  on.layer(panel_part::tick, player_c);
  on.layer(panel_part::cross, player_c_cancel);
  on.layer(panel_part::clothes);
  on.layer(current_player_skin >= first_woman ? panel_part::woman : panel_part::man);
  sheet(118, panel_y - 179).layer(panel_part::one_diamond);
}

void ob_profile::draw_points_panel() {
  const panel_sheet on = sheet(skills_x, skills_y);
  draw_points(on);
  if (!may_trade()) return;
  on.layer(panel_part::trade, button_buy_d_c);
  on.layer(panel_part::trade_words);
}

void ob_profile::ask_badges() {
  for (int kind = 0; kind < badge::kinds; kind++) {
    const real x_of = badge_x[kind], half = badge_width / 2.0;
    if (badge[kind] < 0 || !button(x_of - half, badges_y - half, x_of + half, badges_y + half).chosen) continue;
    // A second tap on the same badge hides its words.
    told = told == kind ? -1 : kind;
    click(snd_tick);
  }
}

void ob_profile::draw_badges() {
  badge_shine_timer += 1;
  if (badge_shine_timer > shines_every) {
    badge_shine_timer = 0;
    badge_shine_start = 1;
  }
  // Up by tenths to 1, then the start flag falls and it goes down again. The timer keeps running
  // meanwhile.
  if (badge_shine_start && badge_shine < 1) badge_shine += 0.1;
  else if (badge_shine_start) badge_shine_start = 0;
  else if (badge_shine > 0) badge_shine -= 0.1;

  for (int kind = 0; kind < badge::kinds; kind++) {
    const real worn = badge[kind], at_x = badge_x[kind];
    if (worn < 0) continue;
    part(sp_badges, worn, at_x, badges_y);
    if (badge_shine > 0) {
      draw_set_blend_mode(bm_add);
      draw_sprite_ext(sp_badges, worn, across(at_x), down(badges_y), size(), size(), 0, c_white,
                      clamp(alpha_o - (1 - badge_shine), 0, 1));
      draw_set_blend_mode(bm_normal);
    }
  }
  if (told >= 0) draw_badge_words();
}

// Three lines below the name: the badge, what it was given for, and what the next one wants.
void ob_profile::draw_badge_words() const {
  // Splits at the first ": ". Without one, the whole text is the name and the reason stays empty.
  const auto split = [](const std::string& text) {
    const size_t colon = text.find(": ");
    return std::pair(text.substr(0, colon), colon == text.npos ? "" : text.substr(colon + 2));
  };
  const auto [name, reason] = split(award_text(badge[told]));
  std::string next = split(award_text(badge_after(told, badge[told]))).second;
  // Cuts the ending off, so that a goal is left and not a deed. If neither word is found, both
  // searches give npos and the text stays whole.
  next = next.substr(0, std::min(next.find(" Reached"), next.find(" Owned")));
  draw_set_colour(c_white);
  write(239, 191, name);
  draw_set_colour(c_silver);
  write(239, 208, reason);
  write(239, 225, next.empty() ? "There is no better one" : "Next: " + next);
}
