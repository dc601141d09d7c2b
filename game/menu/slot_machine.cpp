/*
 * Runs the three reels of a free spin from start to prize. start() gives them chance symbols, and
 * step() turns them while wait_for_result() asks the reward service. Once the result is in, the
 * reels run out one after another and stop on their symbols; a win puts the same symbol on all
 * three. close() then counts the steps to the sounds, the prize and the end of the spin.
 */
#include "game/menu/slot_machine.h"

#include <algorithm>

#include "content/assets.h"
#include "game/menu/o_dailyRewardItem.h"
#include "game/util/motionblur.h"
#include "runner/input.h"
#include "runner/sound.h"

namespace {
constexpr int pay_line = 62, full_speed = 30;
// In steps, for the reels from left to right. With up to 30 added by chance the run-outs last 60
// to 90, 90 to 120 and 120 to 150, so they end in this order.
constexpr int delays[] = {5, 15, 30}, run_outs[] = {60, 90, 120};
constexpr int longest_wait = 180;
constexpr int money_heard = 3, prize_shown = 21, over_lost = 4, over_won = 91;  // steps after the last reel has stopped

bool is_mega(const std::vector<rws_reward>& won) { return !won.empty() && reward::find(won.front().p).mega; }
}  // namespace

void slot_machine::shuffle() {
  for (auto& r : reels) {
    for (int n = 0; n < symbols; n++) r.order[n] = n + 1;
    // irandom includes its upper bound, so a symbol may also keep its place.
    for (int n = symbols - 1; n > 0; n--) std::swap(r.order[n], r.order[int(irandom(n))]);
  }
}

// Leaves `turned` alone: the reels set off from where they last stopped.
void slot_machine::start() {
  spins = true;
  told = win_light = false;
  waited = closing = 0;
  won.reset();
  for (int n = 0; n < 3; n++) {
    auto& r = reels[n];
    r.delay = delays[n];
    r.run_out = run_outs[n] + irandom(30);
    r.stop_symbol = irandom_range(1, symbols);
    r.stopped = false;
  }
  // a spin that wins nothing never shows three of a kind
  while (reels[0].stop_symbol == reels[1].stop_symbol && reels[1].stop_symbol == reels[2].stop_symbol)
    reels[2].stop_symbol = irandom_range(1, symbols);
}

void slot_machine::step() {
  if (!spins) return;
  if (!won) wait_for_result();
  const bool great = won && is_mega(*won);
  // Speed grows by 5 a step and passes 25 once on its way to 30, so the loop starts once. A reel
  // may slow to 25 again as it stops, but its run_out is 0 by then.
  if (reels[0].speed == full_speed - 5 && !reels[0].stopped && reels[0].run_out > 0)
    audio_play_sound(snd_roll, 0, true);
  for (auto& r : reels) {
    const bool turned = !r.stopped;
    r.step(won.has_value());
    if (turned && r.stopped) audio_play_sound(great ? snd_rewardStop : snd_stop, 0, false);
  }
  if (std::ranges::all_of(reels, &reel::stopped)) close();
}

void slot_machine::wait_for_result() {
  waited += 1;
  if (v_slotDebug && keyboard_check(vk_shift)) krws_freespin_read();
  if (v_slotDebug && keyboard_check(vk_space) && waited <= longest_wait) return;
  // An empty list means that nothing was won; a missing one means that the answer is still
  // awaited.
  if (krws_freespin_waits()) won = krws_freespin_read();
  else if (waited > longest_wait || !krws_freespin_is_claiming()) won.emplace();
  if (!won || won->empty()) return;
  // Still in time, because no reel heads for its symbol before the result is known and its run_out
  // is used up.
  for (auto& r : reels) r.stop_symbol = min(slot_reward_get(won->front().p), symbols);
}

real slot_machine::reel::below_line(int n) const {
  const real round = symbols * spacing, place = mod(n * spacing + turned, round);
  // The far half of the round counts as above the line: a symbol at round - 70 is at -70, one
  // place above it.
  return place > round / 2 ? place - round : place;
}

void slot_machine::reel::step(bool known) {
  if (stopped) return;
  if (delay > 0) {
    delay -= 1;
    return;
  }
  if (run_out > 0) {
    speed = min(speed + 5, full_speed);
    if (known) run_out -= 1;
  } else {  // its symbol comes in sight above the line, and is brought right onto it
    // With 20 pixels to go the speed becomes 20, the symbol lands on the line, and the next step
    // finds 0 and stops. A step is at most 30, so the symbol can't slip past this range.
    const real way = -below_line(int(std::ranges::find(order, int(stop_symbol)) - order));
    if (way >= 0 && way <= full_speed) speed = way;
    if (way == 0) stopped = true;
  }
  turned = mod(turned + speed, symbols * spacing);
}

void slot_machine::close() {
  // `won` is set by now: a reel can't stop before the result is known.
  const bool has_won = !won->empty();
  closing += 1;
  win_light = has_won;
  if (closing == money_heard) {
    audio_stop_sound(snd_roll);
    if (has_won) audio_play_sound(snd_money_win, 0, false);
  }
  // A lost spin ends at step 4, so only a win gets here.
  if (closing == prize_shown) {
    if (is_mega(*won)) audio_play_sound(snd_rewardWin, 0, false);
    audio_play_sound(snd_dailyWin, 0, false);
    slot_reward_show(*won);
    told = true;
  }
  if (closing < (has_won ? over_won : over_lost)) return;
  spins = win_light = false;
  krws_item_amount_get(reward::free_spin);  // it may have won more spins
}

void slot_machine::draw() const {
  for (int k = 0; k < 3; k++)
    for (int n = 0; n < symbols; n++) {
      const real y = pay_line + reels[k].below_line(n);
      // Half a symbol's spacing beyond the edges still counts, so that symbols slide in and out.
      // At rest three are drawn, at -8, 62 and 132.
      if (y > -spacing / 2 && y < height + spacing / 2)
        draw_sprite_motionblur_ext(s_slotItems, reels[k].order[n], reels[k].speed / 4, 90, width / 2 + 77 * (k - 1), y,
                                   0, 1);
      if (!v_slotDebug) continue;
      draw_set_font(fnt_debug);
      draw_set_halign(fa_left);
      draw_text(width / 2 + 77 * (k - 1) - 15, y - 15, "Num:" + string(n + 1) + "#ID: " + string(reels[k].order[n]));
    }
  draw_set_alpha(0.8);
  draw_line(0, pay_line, width, pay_line);
  draw_set_alpha(1);
}
