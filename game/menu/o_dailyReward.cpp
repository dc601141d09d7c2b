/*
 * Runs the panel by polling: step() places it in the view, asks the service and reads its answers,
 * then moves the ticks, the lever and the reels, and takes input last. A claim or a spin is a
 * request whose answer is picked up in a later step, and flags such as v_dailyRewardClaim and
 * v_slotLeverStart hold back the buttons meanwhile. The loading bar made in create() is a gate: as
 * long as it exists, days and machine are neither drawn nor usable. draw() also advances the fades
 * and the countdown of the cross.
 */
#include "game/menu/o_dailyReward.h"

#include <algorithm>

#include "content/frames/menu.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/menu/o_dailyRewardItem.h"
#include "game/online/orws_control.h"
#include "game/ui/o_loadingBar.h"
#include "game/util/format.h"
#include "game/util/shapes.h"

OBJECT(o_dailyReward);
static const in_front of_others(kind_of<o_dailyReward>, modal::daily_reward);

namespace {
constexpr int rest = 60;      // steps between two questions
constexpr int patience = 45;  // steps, then the player is told that nobody answers
constexpr int lever_down = 9;
constexpr int unseen = 4;  // how large a day's tick starts

// Null if no day fits. The pointer leads into the service's list, so use it at once and don't keep
// it across a reload.
const rws_day* first_day(bool (*which)(const rws_day&)) {
  const auto& days = krws_dailyreward_list();
  const auto found = std::ranges::find_if(days, which);
  return found == days.end() ? nullptr : &*found;
}
bool can_be_claimed(const rws_day& day) { return !day.l && !day.c && !day.m; }

// The first reason that applies wins, so a missing login hides the others. Empty means that there
// is still hope: with a patience of 45 the last text comes at the 46th step of waiting.
std::string why_nothing_comes(real waited) {
  if (!krws_has_player()) return "LOG IN TO GET DAILY REWARDS";
  if (krws_check_extension() && !krws_check_version()) return "GET THE NEW VERSION OF THE GAME FOR DAILY REWARDS";
  return waited > patience ? "DAILY REWARDS DO NOT ANSWER. TRY AGAIN LATER" : "";
}
}  // namespace

void o_dailyReward::create() {
  reels.shuffle();
  reels.v_slotDebug = !global.disable_debug_scripts;
  for (auto& scale : v_dailyRewardScale) scale = unseen;
  instance_create<o_loadingBar>(0, 0);
  first<orws_control>().told_corrupted = false;
  krws_player_login_again();
  // Without the service the countdown stays 0 and the first draw() takes it below, so the cross
  // fades in at once and the player can leave.
  if (krws_is_ready()) v_slotTimout = 60;  // it's soon there, and the cross with it
}

void o_dailyReward::destroy() {
  instance_destroy_all<o_loadingBar>();
  audio_stop_sound(snd_roll);
  if (krws_is_ready()) krws_dailyreward_list_load();  // fresh for the next time
}

// True from the request for a spin until the reels have told its result, with no gap between.
bool o_dailyReward::keeps_secret() const {
  return krws_freespin_is_claiming() || krws_freespin_waits() || (reels.spins && !reels.told);
}

void o_dailyReward::step() {
  v_hudX = view_xview + (view_wview - 470) / 2;
  v_hudY = view_yview + (view_hview - 240) / 2;
  cross_x = view_xview + view_wview - 38;
  cross_y = max(v_hudY, view_yview + 50);
  claim_x = v_hudX + 378;
  claim_y = v_hudY + 216;
  blink += 1;
  load();
  read_answers();
  pop_days();

  if (v_slotLeverStart) v_slotLeverStep += 1;
  else if (v_slotLeverStep > 0) v_slotLeverStep -= 1;
  // pull_lever() sets 1 at the end of a step, so the reels start eight steps later. The lever then
  // sinks back to 0 by itself.
  if (v_slotLeverStart && v_slotLeverStep == lever_down) {
    v_slotLeverStart = false;
    reels.start();
  }
  reels.step();
  buttons();
}

// ---- the service

void o_dailyReward::load() {
  const auto& days = krws_dailyreward_list();
  const bool ready = krws_is_ready(), here = ready && !days.empty() && !krws_dailyreward_list_is_loading();
  for (auto& bar : all<o_loadingBar>()) {
    waited += 1;
    // 0 waits for the service, 1 for a first list, 2 for the end of a reload. Once at 3 it stays
    // there, so later reloads don't bring the waiting back.
    if (bar.v_loadCurrent < 3) bar.v_loadCurrent = !ready ? 0 : days.empty() ? 1 : !here ? 2 : 3;
    bar.why = bar.v_loadCurrent < 3 ? why_nothing_comes(waited) : "";
  }

  const rws_day* next = first_day([](const rws_day& day) { return !day.c; });
  if (!next && here) next = &days.back();  // after the last one a new week begins
  if (next && next->t) v_dailyRewardTimeLeft = floor(*next->t);
  // Asking again is worth it only while something is unknown or about to change. Otherwise the
  // panel leaves the service alone.
  const bool changes = !v_dailySpinsReady || days.empty() || (next && next->m) || v_dailyRewardTimeLeft == 0;
  if (v_dailyRewardTimer > 0) v_dailyRewardTimer -= 1;
  if (!ready || !changes || v_dailyRewardTimer > 0 || krws_dailyreward_list_is_loading()) return;
  krws_dailyreward_list_load();
  krws_item_amount_get(reward::free_spin);
  v_dailyRewardTimer = rest;
}

void o_dailyReward::read_answers() {
  // Empties the queue: the last amount of free spins counts, those of other items are dropped.
  while (const auto amount = krws_item_amount_read())
    if (amount->i == reward::free_spin) {
      v_slotSpinsLeft = amount->a;
      v_dailySpinsReady = true;
    }

  if (!plays() && !instance_exists<o_dailyRewardItem>())  // one that came too late for its spin
    if (const auto won = krws_freespin_read()) slot_reward_show(*won);

  // v_dailyRewardClaim falls only when neither the claim nor the reload after it is under way. If
  // it fell sooner, the old list would offer the same day again.
  if (krws_dailyreward_is_claiming()) return;
  if (const auto claimed = krws_dailyreward_read()) {
    krws_dailyreward_list_load();
    krws_item_amount_get(reward::free_spin);
    if (claimed->a <= 0) return;
    daily_reward_show("DAILY REWARD", {{s_spinItems, 0, string(claimed->a) + "X", "SPINS"}});
    click(snd_dailyWin);
  } else if (!krws_dailyreward_list_is_loading()) {
    v_dailyRewardClaim = false;
  }
}

// Claimed days get their ticks one after the other.
void o_dailyReward::pop_days() {
  if (instance_exists<o_loadingBar>()) return;
  const auto& days = krws_dailyreward_list();
  const auto claimed = std::ranges::count_if(days, [](const rws_day& day) { return day.c || day.m; });
  for (int n = 0; n < 7; n++) {
    real& scale = v_dailyRewardScale[n];
    if (n >= claimed) {
      // Back to the start, so that the days of a new week pop in again.
      scale = unseen;
    } else if (scale > 1 && (n == 0 || v_dailyRewardScale[n - 1] == 1)) {
      if (scale == unseen) click(snd_dailyReceive);
      scale -= 0.25;
    }
  }
}

// ---- buttons

void o_dailyReward::buttons() {
  const bool enter = key_on(*this, vk_enter), open = !instance_exists<o_loadingBar>();
  // Leaving is possible while the list loads, but not during a spin, nor before the cross has
  // begun to show.
  if (!plays() && v_uiAlphaB > 0) {
    cross = press_on(*this, {cross_x - 25, cross_y - 25, cross_x + 25, cross_y + 25});
    if (cross.chosen || key_on(*this, vk_backspace)) {
      click(snd_back);
      return instance_destroy();
    }
  }
  if (!open || plays()) return;

  const press lever = press_on(*this, {v_hudX + 350, v_hudY + 75, v_hudX + 420, v_hudY + 180});
  const press sign = press_on(*this, {v_hudX + 157, v_hudY + 203, v_hudX + 319, v_hudY + 229});  // SPIN TO WIN
  // step() lets an idle lever sink to 0 first, and this lifts it to 1 again, so it stays slightly
  // down as long as it is held.
  if (lever.down || sign.down) v_slotLeverStep = max(v_slotLeverStep, 1);
  const bool due = !v_dailyRewardClaim && first_day(can_be_claimed);
  claim = press_on(*this, {claim_x - 50, claim_y - 17, claim_x + 50, claim_y + 17});
  // Enter serves both: it claims a day that is due, and pulls the lever when there is none.
  if (due && (claim.chosen || enter)) {
    click();
    v_dailyRewardClaim = krws_dailyreward_claim();
  } else if (lever.chosen || sign.chosen || enter) {
    pull_lever();
  }
}

void o_dailyReward::pull_lever() {
  const bool busy = krws_dailyreward_is_claiming() || krws_freespin_is_claiming();
  // The request comes last in the condition, so it is sent only if nothing else is pending and a
  // spin is left. If it is turned down, neither the count nor the lever changes.
  if (busy || v_slotSpinsLeft <= 0 || !krws_freespin_claim()) return;
  // Taken off at once, for the eye. The next amount that read_answers() gets replaces it.
  v_slotSpinsLeft -= 1;
  v_slotLeverStart = true;
  v_slotLeverStep = 1;
  click(snd_lever);
}

// ---- drawing

void o_dailyReward::draw() {
  const bool loads = instance_exists<o_loadingBar>();
  v_slotTimout -= 1;
  if (v_slotTimout < 0 || !loads) v_uiAlphaB = min(v_uiAlphaB + 0.1, 1);
  v_uiAlpha = min(v_uiAlpha + 0.1, 1);
  draw_darkness(v_uiAlpha * 0.5);
  if (!plays())
    draw_sprite_ext(sp_buttons, menu_button::close, cross_x, cross_y, 0.5, 0.5, 0, cross.down ? c_gray : c_white,
                    v_uiAlphaB);
  if (loads) return;
  draw_machine();
  draw_days();
  if (reels.v_slotDebug)
    draw_text(v_hudX + 90, v_hudY + 242,
              "HUD AREA  x -> HUD: " + string(mouse_x() - v_hudX) + "  y -> HUD: " + string(mouse_y() - v_hudY));
}

void o_dailyReward::draw_machine() {
  const auto part = [&](const sprite& s, real frame) {
    draw_sprite_ext(s, frame, v_hudX, v_hudY, 0.5, 0.5, 0, c_white, 1);
  };
  // A surface can get lost while the game runs, so it is looked for at each draw and not made once
  // in create().
  if (!surface_exists(surf_slotReward)) surf_slotReward = surface_create(slot_machine::width, slot_machine::height);
  surface_set_target(surf_slotReward);
  draw_clear_alpha(c_black, 0);
  reels.draw();
  surface_reset_target();

  // Frame 1 lies behind the reels and frame 0 over them, so the order of these three matters.
  part(s_slotHud, 1);
  draw_surface(surf_slotReward, v_hudX + 124, v_hudY + 60);
  part(s_slotHud, 0);
  // The step goes up to 9 but the last frame is 6, so the lever rests at the bottom for the last
  // steps before the reels start.
  part(s_slotLever, clamp(v_slotLeverStep, 0, 6));

  draw_sprite(s_spinUi, 0, v_hudX + 355, v_hudY + 171);
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_right);
  draw_set_valign(fa_bottom);
  draw_text(v_hudX + 409, v_hudY + 192, string(v_slotSpinsLeft));
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
  // The same condition as in buttons(), so the button is seen only when it works.
  if (!plays() && !v_dailyRewardClaim && first_day(can_be_claimed)) {
    draw_sprite_ext(s_dailyClaim, 0, claim_x, claim_y, 1, 1, 0, claim.down ? c_gray : c_white, 1);
    const real lit = mod(blink, 400);  // a third of the time
    // Rises within 14 steps, holds, and falls again before 133: at 10 it is 0.75, at 66 it is cut
    // to 1, and at 200 the negative value becomes 0.
    const real glows = claim.down ? 0 : clamp(0.075 * min(lit, 133 - lit), 0, 1);
    draw_sprite_ext(s_dailyClaim, 1, claim_x, claim_y, 1, 1, 0, c_white, glows);
  }

  // its name and the time until the next reward take turns in the display, which a tile needs for its title
  const bool tile = instance_exists<o_dailyRewardItem>();
  draw_set_blend_mode(bm_add);
  if (!tile && mod(blink, 300) > 225) {
    part(s_slotHud, 2);
  } else if (!tile) {
    draw_set_colour(merge_colour(c_orange, c_white, 0.4));
    draw_set_halign(fa_center);
    draw_text(v_hudX + 235, v_hudY + 36, string_time_convert(v_dailyRewardTimeLeft * 1000));
    draw_set_halign(fa_left);
    draw_set_colour(c_white);
  }
  // Lit all the time, but after a win only for 4 steps in 10.
  if (!reels.win_light || mod(blink, 10) > 5) part(s_slotHud, 3);
  draw_set_blend_mode(bm_normal);
}

void o_dailyReward::draw_days() const {
  // The order is that of the frames in s_rewardUi.
  enum { open, claimed, locked, booked };
  draw_sprite_ext(s_slotHud, 4, v_hudX + 90, v_hudY, 0.5, 0.5, 0, c_white, 1);
  const auto& days = krws_dailyreward_list();
  // There are seven rows even if the list is shorter; those without a day look locked.
  for (size_t n = 0; n < 7; n++) {
    const real scale = v_dailyRewardScale[n];
    const bool here = n < days.size() && !days[n].l, popped = scale != unseen;
    // A claimed day looks open until its turn in pop_days() comes. Then its tick starts at nearly
    // four times the size and shrinks to the 0.5 of the others.
    const int frame = !here ? locked : !popped ? open : days[n].c ? claimed : booked;
    draw_sprite_ext(s_rewardUi, frame, v_hudX + 103, v_hudY + 71 + 17.5 * n, popped ? 0.5 * scale : real(0.5),
                    popped ? 0.5 * scale : real(0.5), 0, c_white, v_uiAlpha);
  }
}
