/*
 * Leads the player through a knockout of eight, one round for each visit to this room. Creation
 * moves the tournament on by a round and books the matches just played. The steps then move the
 * winners up the bracket until it has left the view; after that end_step brings in the two cars,
 * counts down and opens the race, or, once the final is won, step celebrates and shows the prize.
 * Status, slots and wins are global and so outlast the change of rooms. Entry 0 of the slots is
 * the player.
 */
#include "game/race/ob_tournament.h"

#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/rival_cars.h"
#include "game/online/tournament_score.h"
#include "game/rooms.h"
#include "game/ui/figure.h"
#include "game/ui/ob_badge_award.h"
#include "game/ui/ob_message.h"
#include "game/ui/press.h"
#include "game/util/ease.h"
#include "game/util/particles.h"

OBJECT(ob_tournament);

// Fourteen slots, and each pair of neighbours is a match: 0 and 1 the final, 2 to 5 the semi-finals, 6 to 13 the
// quarter-finals. The winner of a pair moves up to slot pair - 1.
namespace {
constexpr int first_of_quarter = 6, first_of_semi = 2, first_of_final = 0;
// Slots 6 and 7 both give pair 3. Division rounds towards zero, so without the check a slot of -1
// would count as part of the final.
int pair_of(real slot) { return slot < 0 ? -1 : int(slot) / 2; }

constexpr real crowd_top = 0.5, crowd_step = 0.025;
constexpr int badge_rests = 260, slot_rests = 60;
constexpr int slide = 30, half_way = 14;            // steps in which a car comes in, and when it is heard
constexpr int beside_middle = 180, far = 350;       // where a car stops, and how far it comes
constexpr int ground = 17;                          // below the middle of the view
constexpr int streaks_from = -26, streaks_to = 46;  // round the cars, below their names

// one that nobody before him has, nor the player
void choose_face(int e) {
  auto& rival = global.tournament_player[e];
  const driver_head player = head_of(global.player_skin);
  auto taken = [&] {
    if (rival.head_sprite == player.picture && rival.head == player.frame) return true;
    for (int other = 1; other < e; other++) {
      auto& known = global.tournament_player[other];
      if (rival.head_sprite == known.head_sprite && rival.head == known.head) return true;
    }
    return false;
  };
  do {
    rival.head_sprite = choose(sp_head, sp_head, sp_head_g, sp_head);
    rival.head = any_head(rival.head_sprite);
  } while (taken());
}

void seat_everybody() {
  auto& slots = global.tournament_positions;
  for (int e = 0; e < 8; e++) {
    if (e > 0) choose_face(e);
    // The other seven can hold at most seven of the eight slots, even with places left from an
    // earlier tournament, so a free one exists and the loop can end.
    auto taken = [&] {
      for (int other = 0; other < 8; other++)
        if (other != e && slots[other] == slots[e]) return true;
      return false;
    };
    do slots[e] = irandom_range(first_of_quarter, 13);
    while (taken());
  }
}

// The player has won his match; the others are tossed up.
void decide_matches(int from, int to) {
  const real player = global.tournament_positions[0];
  for (int slot = from; slot < to; slot += 2) {
    const real winner = pair_of(player) == pair_of(slot) ? player : slot + irandom(1);
    for (int e = 0; e < 8; e++)
      if (global.tournament_positions[e] == winner) global.tournament_player[e].wins += 1;
  }
}

// Fills one slot with the winner of the pair below: slot 2 takes from pair 3, which is slots 6 and
// 7. The winner is known by his total, 1 after the quarter-final and 2 after the semi-final. His
// old slot is noted before he leaves it.
void move_up(int to) {
  const bool semi = to >= first_of_semi;
  for (int e = 0; e < 8; e++) {
    auto& driver = global.tournament_player[e];
    real& slot = global.tournament_positions[e];
    if (pair_of(slot) != to + 1 || driver.wins != (semi ? 1 : 2)) continue;
    (semi ? driver.quarter_slot : driver.semi_slot) = slot;
    slot = to;
    return click(snd_tournament_ava);
  }
}

// Called on each step, so the loop is started only when it isn't playing; otherwise copies would
// pile up.
void play_on(sound s, real gain) {
  audio_sound_gain(s, gain, 0);
  if (!audio_is_playing(s)) audio_play_sound(s, 0, true);
}
}  // namespace

// Whoever lost has no bet any more, and the purse of a final is paid when it is won.
static bool bet_is_open() {
  const std::string& status = global.tournament_status;
  if (status == tournament::none || status == tournament::complete) return false;
  // global.finish stays set after a race until the next stage clears it, so it counts only in a
  // race room.
  const bool over = here().race && global.finish;
  return !over || (global.win == 1 && status != tournament::final);
}

// True means that the question of leaving is dealt with here and the caller must not leave by
// itself; leave runs only after a yes. False means that there is no bet to lose.
bool ask_about_bet(const std::function<void()>& leave) {
  if (!bet_is_open()) return false;
  if (first<ob_tournament>().fade_out) return true;  // the race is coming, and asks then
  ask({.text_i = 22, .text = "ATTENTION###Do you want to Exit the#Tournament? Your Bet will be lost", .yes = [leave] {
         global.tournament_bet = 0;  // a save would give it back
         global.fee_at_stake = 0;
         leave();
       }});
  return true;
}

// Gives the driver who shares the player's pair. 0 is the player's own number and therefore means
// that no rival was found, as when the player has no slot.
int tournament_opp_find() {
  const auto& slots = global.tournament_positions;
  for (int e = 1; e < 8; e++)
    if (slots[0] >= 0 && pair_of(slots[e]) == pair_of(slots[0])) return e;
  return 0;
}

void ob_tournament::create() {
  // Has to come first, because the marks below are judged by the new status.
  next_round();
  const driver_head head = head_of(global.player_skin);
  player_skin = head.frame;
  sp_player_head = head.picture;

  // only those marks pop up that are new
  const std::string& status = global.tournament_status;
  for (int slot = 0; slot < 14; slot++) {
    // Quarter-final marks are old from the final on, and semi-final marks once the tournament is
    // complete. When the semi-finals begin, the quarter-final marks still pop up.
    const bool old = slot >= first_of_quarter ? status == tournament::final || status == tournament::complete
                                              : slot >= first_of_semi && status == tournament::complete;
    setup_animation[slot] = old ? 0 : 10;
  }
  view_xdest = irandom_range(-30, 30);
  view_timer = irandom(30);
  make_particles();
  // Both crowds start silent, and hear_crowd raises them step by step.
  audio_sound_gain(snd_crowd_soft, 0, 0);
  audio_sound_gain(snd_crowd_loud, 0, 0);
}

// All races are alike: by day, in dry weather, over a quarter mile, with the player at the gear lever.
void ob_tournament::next_round() {
  global.night_set = global.rain_set = global.snow_set = 0;
  std::string& status = global.tournament_status;
  if (status == tournament::complete) {
    global.back = 1;
    return;
  }
  global.drag_track = track::fugi;
  global.difficulty = 2;
  global.race_l = 0;
  if (status == tournament::none) {
    seat_everybody();
    // The status names the round about to be raced. Each later branch therefore first books the
    // round that the old status names, then moves on.
    status = tournament::quarter;
  } else if (status == tournament::quarter) {
    decide_matches(first_of_quarter, 14);
    status = tournament::semi;
  } else if (status == tournament::semi) {
    decide_matches(first_of_semi, first_of_quarter);
    status = tournament::final;
  } else if (status == tournament::final) {
    decide_matches(first_of_final, first_of_semi);
    global.drag_track = track::none;
    status = tournament::complete;
  }
}

void ob_tournament::make_particles() {
  partAir = part_system_create();
  part_system_automatic_draw(partAir, false);
  partAir_ef = part_type_create();
  part_type_sprite(partAir_ef, sp_air_part, false, false, false);
  part_type_size(partAir_ef, 0.25, 0.75, 0, 0);
  part_type_scale(partAir_ef, 0.5, 0.5);
  part_type_colour3(partAir_ef, c_silver, c_white, c_silver);
  part_type_alpha3(partAir_ef, 0, 1, 0);
  part_type_life(partAir_ef, 10, 100);
  part_type_speed(partAir_ef, 0.2, 0.9, 0.01, 0);
  part_type_direction(partAir_ef, 0, 10, 0.4, 6);
  partAir_em = part_emitter_create(partAir);

  ps_lines = part_system_create();
  part_system_automatic_draw(ps_lines, false);
  pt_lines = speed_line();
}

void ob_tournament::room_end() {
  for (sound crowd : {snd_crowd_soft, snd_crowd_loud})
    if (audio_is_playing(crowd)) audio_stop_sound(crowd);
}

void ob_tournament::step() {
  background_color = make_colour_rgb(12, 16, 40);  // the night's, for tall screens
  sway();
  part_emitter_region(partAir, partAir_em, view_xview, view_xview + 1.75 * view_wview, view_yview,
                      view_yview + view_hview, ps_shape_rectangle, ps_distr_linear);
  part_emitter_stream(partAir, partAir_em, partAir_ef, 1);
  shine.run(sp_tournament_shine, slot_rests);
  shine2.run(sp_tournament_badge_shine, badge_rests);
  pulse_badge();
  move_winners();
  hear_crowd();
  // The cars wait until the bracket has sunk below the view and the pause after the moves is over.
  if (yy > view_yview + view_hview && post_setup_timer <= 0) show_matchup = 1;
  if (global.tournament_status != tournament::complete) return;
  if (show_matchup) celebrate();
  report_win();
}

void ob_tournament::sway() {
  view_timer -= 1;
  if (view_timer <= 0) {
    view_timer = irandom(120) + 4;
    view_xdest = irandom_range(-45, 45);
  }
  view_xview = view_xlerp = lerp(view_xlerp, view_xdest, 0.009);
}

// Rests for the given number of steps, then runs once through the frames of the sprite and rests
// again.
void ob_tournament::glint::run(const sprite& s, real pause) {
  if (!on) {
    rest += 1;
    if (rest < pause) return;
    on = 1;
    rest = frame = 0;
  }
  if (frame < sprite_get_number(s)) frame += 1;
  else on = 0;
}

void ob_tournament::pulse_badge() {
  // Tested before the glow itself, so others can start a pulse at once by setting the timer to
  // badge_rests, as the countdown does.
  if (badge_glow_timer >= badge_rests) {
    badge_glow_timer = 0;
    badge_glow = 1;
  } else if (!badge_glow) {
    badge_glow_timer += 1;
    if (badge_glow_alpha > 0) badge_glow_alpha -= 0.05;
  }
  if (!badge_glow) return;
  if (badge_glow_alpha < 1) badge_glow_alpha += 0.05;
  else badge_glow = 0;
}

// One after the other, before the eyes of the crowd.
void ob_tournament::move_winners() {
  const bool semi = global.tournament_status == tournament::semi, final = global.tournament_status == tournament::final;
  if (pre_setup_timer <= 0) {
    if (post_setup_timer <= 0) return;
    post_setup_timer -= 1;
    if (post_setup_timer == 2) click(snd_swoosh2);
    return;
  }
  // Before the first round and after the last nobody moves up, so the wait passes twice as fast.
  // It then goes by twos, and the values tested for those rounds are even.
  pre_setup_timer -= semi || final ? 1 : 2;
  if (pre_setup_timer == (semi || final ? 118 : 116)) click(snd_swoosh2);
  if (pre_setup_timer == 52 && global.tournament_status == tournament::complete) click(snd_tournament_ava);
  // Twenty steps lie between two moves. For the semi-finals slots 2 to 5 are filled at 100, 80, 60
  // and 40; for the final slots 0 and 1 are filled at 100 and 80.
  for (int n = 0; n < (semi ? 4 : final ? 2 : 0); n++)
    if (pre_setup_timer == 100 - 20 * n) move_up((semi ? first_of_semi : first_of_final) + n);
}

void ob_tournament::hear_crowd() {
  // The soft crowd swells while the bracket is seen, then gives way to the loud one. A full change
  // of volume takes about twenty steps.
  if (!show_matchup) {
    if (sound_crowd_v < crowd_top) sound_crowd_v += crowd_step;
    return play_on(snd_crowd_soft, sound_crowd_v);
  }
  if (sound_crowd_v > 0) {
    sound_crowd_v -= crowd_step;
    audio_sound_gain(snd_crowd_soft, sound_crowd_v, 0);
  } else if (audio_is_playing(snd_crowd_soft)) {
    audio_stop_sound(snd_crowd_soft);
  }
  if (sound_crowd_v2 < crowd_top) sound_crowd_v2 += crowd_step;
  play_on(snd_crowd_loud, sound_crowd_v2);
}

// ---- the match

// After the cars' own steps, which would put them elsewhere.
void ob_tournament::end_step() {
  if (!show_matchup || global.tournament_status == tournament::complete) return;
  bring_cars();
  if (pt_lines_alpha < 1) pt_lines_alpha += 0.05;
  part_type_alpha2(pt_lines, clamp(pt_lines_alpha - 0.1, 0, 1), clamp(pt_lines_alpha - 0.9, 0, 1));
  part_particles_create(ps_lines, -100, view_yview + view_hview * 0.5 + irandom_range(streaks_from, streaks_to),
                        pt_lines, 1);

  if (match_bar_scale < 1) match_bar_scale += 0.25;
  // Quarters are exact in binary, so from 0 the scale meets 0.5 exactly and the sound is heard
  // once.
  if (match_bar_scale == 0.5) click(snd_tournament_vs);
  if (match_title_scale < 1) match_title_scale += 0.2;
  if (matchup_countdown_effect > 0) matchup_countdown_effect -= 0.25;
  slide_in();
  if (matchup_timer <= 0 && matchup_timer2 <= 0) count_down();
}

// The rival comes a step later: only then is it known which wheels drive the player's car.
void ob_tournament::bring_cars() {
  if (!instance_exists<ob_car>()) instance_create<ob_car>(0, 0);
  else if (!instance_exists<ob_ai_car>()) choose_rival();
}

void ob_tournament::choose_rival() {
  auto& rival = instance_create<ob_ai_car>(0, 0);
  // The face comes from the driver whom the bracket puts against the player; only the car is drawn
  // by lot, with the drivetrain of the player's car as a condition.
  const auto& driver = global.tournament_player[tournament_opp_find()];
  rival.come_to_match(car_choose_random(first<ob_car>().drivetrain, tournament_entered().modest_cars),
                      driver.head_sprite, driver.head);
  global.tournament_car = rival;
}

void ob_tournament::slide_in() {
  if (matchup_timer > 0) matchup_timer -= 1;
  // The player's car sets off when the rival's has fewer than 5 steps left, so they come in one
  // after the other.
  if (matchup_timer2 > 0 && matchup_timer < 5) matchup_timer2 -= 1;
  if (matchup_timer == half_way || matchup_timer2 == half_way) {
    badge_glow_timer = badge_rests;
    click(snd_swoosh_loud);
  }
  const real middle = view_xview + view_wview * 0.5, y_of = view_yview + view_hview * 0.5 + ground;
  // The timers run down, so the easing is played backwards: the rival begins 530 left of the
  // middle and stops 180 from it. The player's car mirrors this on the right.
  const real rival_at = middle + ease_inout_back(matchup_timer, -beside_middle, -far, slide);
  const real player_at = middle + ease_inout_back(matchup_timer2, beside_middle, far, slide);
  // Half the distance between the wheels is taken off, so that the middle of the car and not its
  // rear wheel stands at the place; for the mirrored car it is added.
  for (auto& car : all<ob_ai_car>()) car.stand_at(rival_at - car.car_rim_spacing * 0.5, y_of);
  for (auto& car : all<ob_car>()) car.stand_at(player_at + car.car_rim_spacing * 0.5, y_of, -1);
}

void ob_tournament::count_down() {
  // The timer stands still while a message is open, so the race can't begin under the question.
  if (instance_exists<ob_message>() || global.back) return;  // perhaps he leaves
  constexpr int three = 6;                                   // its picture; two and one follow
  if (matchup_start_timer > 0) matchup_start_timer -= 1;
  // The pictures 6, 7 and 8 appear at 120, 90 and 60. At 30 the fade begins, and the room changes
  // ten steps later.
  for (int n = 0; n < 3; n++)
    if (matchup_start_timer == 120 - 30 * n) {
      vs_si = three + n;
      badge_glow_timer = badge_rests;
      matchup_countdown_effect = 1;
      click(snd_beep);
    }
  if (matchup_start_timer == 30) {
    vs_si = -1;
    fade_out = 1;
    click(snd_begin);
  }
  if (matchup_start_timer != 20) return;
  // The bet is emptied in the same move, so the money is held in one place only and isn't counted
  // twice.
  global.fee_at_stake += std::exchange(global.tournament_bet, 0);
  room_goto(rm_drag);
}

// ---- the final is won

void ob_tournament::celebrate() {
  if (win_timer > 0) win_timer -= 1;
  if (win_timer == 55) {
    const sound roar = choose(snd_crowd_roar1, snd_crowd_roar2);
    audio_sound_pitch(roar, 1 + irandom_range(-100, 100) * 0.001);
    click(roar);
    // The tally is only read here and is taken to include this win, hence the count before it is
    // one less.
    const real wins = global.highscore[score::tournaments];
    award_badge_when_reached(badge::tournaments, wins - 1, wins);
  }
  if (win_timer == 40) {
    win_anim = 10;
    badge_glow_timer = badge_rests;
    click(snd_tournament_win);
    click(snd_swoosh2);
  }
  if (win_timer > 0) return;
  // Each step covers three tenths of what is left to 10. From 0 it passes 9 on the seventh step,
  // and the prize follows.
  win_final_lerp = lerp(win_final_lerp, 10, 0.3);
  if (win_final_lerp >= 9) show_prize();
}

void ob_tournament::show_prize() {
  // The two lines of the prize begin at 50 and at 30. The fade starts at -45, and the way back
  // opens at -55, where the timer stops.
  if (win_reward_timer > -55) win_reward_timer -= 1;
  if (win_reward_fade < 1) {
    win_reward_fade += 0.1;
    if (win_reward_fade == 0.2) click(snd_swoosh2);
  }
  if (win_reward_timer == 50 || win_reward_timer == 30) click(snd_stat);
  if (win_reward_timer <= 50 && win_reward_1 < 1) win_reward_1 += 0.2;
  if (win_reward_timer <= 30 && win_reward_4 < 1) win_reward_4 += 0.2;
  if (win_reward_timer <= -45) fade_out = 1;
  if (win_reward_timer == -55) global.back = 1;
}

// Tried again until somebody is logged in, but sent only once.
void ob_tournament::report_win() {
  if (!post_tournament) post_tournament = report_tournament(true, tournament_entered().points);
}
