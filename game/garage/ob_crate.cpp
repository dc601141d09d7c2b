/*
 * Draws a prize by lot, gives it to the player and then plays a show of 160 steps around it.
 * `create` picks a tier, then a prize of that tier, and `hold` hands it over and keeps a row to
 * show. From then on `age` leads everything: `step` counts it, plays the sounds at their moments
 * and moves the prize, and the drawing methods work out place and opacity from it.
 */
#include "game/garage/ob_crate.h"

#include "content/parts.h"
#include "content/prizes.h"
#include "game/data/decals.h"
#include "game/garage/part_picture.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/press.h"
#include "game/util/ease.h"
#include "game/util/shapes.h"

OBJECT(ob_crate);
static const in_front of_others(kind_of<ob_crate>, modal::crate);

namespace {
// what happens when, in steps of a sixtieth of a second
constexpr int lid_flies = 21, prize_rises = 42, money_shown = 45, prize_heard = 54, burst = 54, name_comes = 66,
              name_goes = 106, prize_leaves = 121, box_fades = 140, end = 160;

constexpr int rarest_livery = 104;  // that one comes in place of a livery too many
}  // namespace

// ---- what is in it

int crate_tier() {
  // The lot is 0 to 100, both included, and each tier that it passes takes its odds off. If the
  // first odds were 60 and 30, a lot of 75 would leave 15 and stop at tier 2. The last tier takes
  // whatever remains.
  real lot = irandom(100);
  int tier = 1;
  for (; tier < crate_tiers && lot >= crate_odds[tier - 1]; tier++) lot -= crate_odds[tier - 1];
  return tier;
}

std::pair<std::string, real> crate_item_win(int tier) {
  const auto prizes = crate_prizes(tier);
  // `irandom` can return its upper end, hence the 1 less. The tier needs at least one prize.
  const prize& won = prizes[size_t(irandom(prizes.size() - 1.0))];
  return {won.type, irandom_range(won.number, won.last)};
}

static real pile(real money) {
  return money <= 3000 ? 0 : money <= 10000 ? 1 : money <= 40000 ? 2 : money <= 200000 ? 3 : 4;
}

void ob_crate::create() {
  // The moments of the show are counted in sixtieths of a second; `destroy` sets the speed back to
  // 30.
  room_speed = 60;
  const auto [inv_type, part_num] = crate_item_win(crate_tier());
  hold(inv_type, part_num);
}

void ob_crate::hold(std::string inv_type, real part_num) {
  own_design = inv_type == types::decals && part_num == own_livery;
  // Liveries that are won but not yet named count as well, or the player could win more than there
  // is room for. When full, the prize goes on as an ordinary part, through the last branch.
  if (own_design && global.decals_loaded + global.decal_won >= most_liveries) {
    own_design = false;
    part_num = rarest_livery;
  }
  if (own_design) {
    prize = {.type = inv_type, .name = "CUSTOM DECAL", .value = 10000000, .number = part_num};
    // Only a claim: the garage asks for a name while this isn't 0, and takes 1 off when it is
    // given.
    global.decal_won += 1;
  } else if (inv_type == cash_prize) {
    prize = {.type = inv_type, .name = string(part_num) + " CASH", .value = part_num, .number = pile(part_num)};
    global.money += part_num;
  } else {
    prize = find_item(give_part(inv_type, part_num)).value_or(part_row());
  }
  global.save = 1;
}

void ob_crate::destroy() { room_speed = 30; }

bool ob_crate::keeps_secret() const { return age < money_shown; }

// ---- the show

void ob_crate::step() {
  age += 1;
  if (age == lid_flies) audio_play_sound(snd_crate, 0, false);
  if (age == prize_heard)
    audio_play_sound(prize.type != cash_prize ? snd_crate_open
                     : prize.value > 99999    ? snd_moneybig
                                              : snd_money,
                     0, false);

  // The prize rises by 10 a step from age 42 to 55, up to 140, and after 121 by 20 a step more.
  // `dropy` glides behind that.
  const real risen = 10 * clamp(age - prize_rises + 1, 0, 14), gone = 20 * max(age - prize_leaves, 0);
  glide(dropy, risen + gone, 0.25);

  if (age < end) return;
  instance_destroy();
  if (own_design) room_goto(rm_garage);  // where it gets its name
}

void ob_crate::draw() {
  texture_set_interpolation(false);
  at.size = min(view_hview / 360, 1);
  at.x = view_xview + view_wview / 2;
  at.y = view_yview + view_hview / 2 + 30 * at.size;
  // `there` is 1 until age 140, 0.5 at 150 and 0 at 160.
  const real there = clamp((end - age) / (end - box_fades), 0, 1), flown = max(age - lid_flies + 1, 0);

  draw_darkness(max(there - 0.5, 0));
  draw_light(there);
  // The prize is drawn between frames 0 and 1, so it seems to come out of the box. Frame 2 flies
  // off and is gone at age 35.
  draw_box(0, there);
  draw_prize();
  draw_box(1, there);
  draw_name();
  draw_box(2, 1.2 - 0.08 * flown, flown);
}

void ob_crate::draw_light(real there) const {
  if (age <= prize_heard) return;
  draw_set_blend_mode(bm_add);
  for (real turned : {-age, 0.6 * age}) draw_sprite_ext(sp_win, 1, at.x, at.y, 1, 1, turned, c_white, there - 0.8);
  draw_set_blend_mode(bm_normal);
}

void ob_crate::draw_box(real frame, real alpha, real flown) const {
  draw_sprite_ext(sp_package, frame, at.x + 16 * flown * at.size, at.y + 8 * flown * at.size, at.size, at.size, 0,
                  c_white, clamp(alpha, 0, 1));
}

void ob_crate::draw_prize() const {
  const real y_of_prize = at.y + (90 - dropy) * at.size, burning = age - burst;
  const auto shine = [&](const sprite& s, real frame, real scale) {
    if (burning <= 0 || burning >= sprite_get_number(sp_dropeffect)) return;
    draw_set_blend_mode(bm_add);
    draw_sprite_ext(s, frame, at.x, y_of_prize, scale * at.size, scale * at.size, 0, c_white, 1);
    draw_set_blend_mode(bm_normal);
  };
  shine(sp_dropeffect, burning, 1.75);
  draw_part(prize, at.x, y_of_prize, 2 * at.size);
  if (prize.type == types::rims) shine(sp_prizerim, burning / 2, 2);
}

// On a plate, because the garage behind it has all colours.
void ob_crate::draw_name() const {
  // It is fully there ten steps after it comes, begins to fade after age 121 and is gone at 141.
  const real shown = age - name_comes, alpha = min(shown * 0.1, 1.75 - (age - name_goes) * 0.05);
  if (alpha <= 0) return;
  const std::string kind = prize.type == cash_prize ? "MONEY" : string_upper(part_kind(prize));
  const colour worth = value_colour(prize.value);
  constexpr int edge = 9, gap = 5, letters = 14;
  draw_set_font(global.pixel_font);
  constexpr int tabs = 62;  // of the garage: they stay free until the name leaves
  const real beside = at.x - 75 * at.size, right = beside - shown * 0.3 - 4 * max(age - prize_leaves, 0);
  // Measured from `beside`, not from the sliding `right`, so the letters keep their size on the
  // way.
  const real size = min(2, (beside - 11 - view_xview - tabs - edge) / string_width(prize.name), 2 * at.size);
  const real wide = max(string_width(prize.name) * size, string_width(kind) * at.size);
  const real top = at.y - 60 * at.size, left = right - wide - edge, head = top - 16 * at.size;
  const real foot = top + letters * size + 4;

  draw_set_alpha(min(alpha, 1) * 0.85);
  draw_set_colour(c_black);
  draw_rectangle(left, head, right + gap, foot, false);
  draw_set_alpha(alpha);
  draw_set_colour(worth);
  draw_rectangle(left, head, left + 2, foot, false);
  draw_set_halign(fa_right);
  draw_text_shadow(right, head + 3, kind, c_white, c_black, 1, at.size);
  draw_text_shadow(right, top, prize.name, worth, c_black, 2, size);
  draw_set_halign(fa_left);
  draw_set_colour(c_white);
  draw_set_alpha(1);
}
