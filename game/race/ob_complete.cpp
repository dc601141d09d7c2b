/*
 * Settles a finished race and shows the result on a board that drops in. create fixes who won,
 * writes the records and puts a cup's purse into the winnings; after that everything hangs on
 * text_line_count, which step raises by one at a time. Experience and money are paid when it
 * equals their own number, so no value may be skipped or seen twice. The paid sums are kept apart
 * from the eased copies that draw shows, and count_result can run the same steps without waiting
 * for frames.
 */
#include "game/race/ob_complete.h"

#include "content/frames/hud.h"
#include "content/frames/menu.h"
#include "game/car/difficulty.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/online/flox.h"
#include "game/online/ob_reward_video.h"
#include "game/online/tournament_score.h"
#include "game/race/ob_hud.h"
#include "game/rooms.h"
#include "game/ui/counters.h"
#include "game/ui/level.h"
#include "game/ui/ob_badge_award.h"
#include "game/ui/ob_banner.h"
#include "game/ui/press.h"
#include "game/util/anchor.h"
#include "game/util/format.h"
#include "game/util/shapes.h"

OBJECT(ob_complete);

namespace {
// Times in milliseconds. No car is faster than `possible`: such a time is a fault and gets a harmless value.
struct distance {
  const char* type;
  real possible, harmless;
  int record;  // its place in highscore
  int badge;
  real payout;  // added to the multiplier
};
// time_record picks a row by global.race_l, so the order matters. The type is also the
// leaderboard's name and what create looks for in race_type.
constexpr distance distances[] = {
    {"quartermile", 5000, 99999, score::quarter_mile, badge::quarter_mile, 0},
    {"half-mile", 5000, 19999, score::half_mile, badge::half_mile, 0.125},
    {"mile", 8000, 999999, score::mile, badge::mile, 0.25},
};
constexpr real unplaced_payout = 0.25;  // lost races and street battles

constexpr real unranked_class = 1200;

// of text_line_count
constexpr real lines_apart = 15, pay_experience_at = 61, buttons_at = 80, pay_money_at = 81, done = 241;

constexpr real consolation_money = 0.134, consolation_experience = 21, win_experience = 300;
// irandom includes its upper end, so a crate comes once in 16 wins and a diamond once in 201.
constexpr real crate_odds = 15, diamond_odds = 200, lucky_number = 3;

constexpr real burst_frames = 35;

// On a narrow strip the board leaves room for the winner's car, from bumper to bumper.
real board_left() {
  // If winner and half add up to 500 and the view is 800 wide, the board moves 100 to the right;
  // from a width of 1000 on it stays centred.
  return offset_xview(720, "center") +
         (room == rm_drag ? max(result_board::winner + result_board::half - view_wview * 0.5, 0) : real(0));
}

// The buttons hang out under the board. On a very wide screen there is no room for them: they rise in front of it.
real buttons_raised() { return clamp(160 - view_hview * 0.5, 0, 24); }

// Takes a size of 1.5 back to 1 in ten calls, and never below 1.
void shrink(real& size) { size = max(size - 0.05, 1); }
}  // namespace

void ob_complete::create() {
  if (!instance_exists<ob_ticker>()) instance_create<ob_ticker>(0, 0);
  main_y = current_main_y = view_yview - view_hview - 480;
  main_y_set = offset_yview(480, "center");
  race_board_x = board_left();
  button1_y = button2_y = button3_y = 0;
  // The shown experience starts where the saved one stands, so the bar runs up from the old value
  // and nothing jumps out on the first draw.
  exp_prev = exp_lerp = exp_new = global.lvlexp;
  level_prev = global.level;
  crate_win_try = diamond_win_try = 1;
  ad_play_try = 1;
  ad_timer = 100;

  const bool fair = !global.falsestart;
  player_win = fair && global.win == 1;
  if (room == rm_drag && fair && instance_exists<ob_car>()) {
    if (player_win) time_record();
    const real reaction = first<ob_car>().reaction_set;  // 0 = not taken
    if (reaction > 0 && reaction < global.highscore[score::reaction]) {
      reaction_hs = 1;
      global.highscore[score::reaction] = reaction;
    }
  }
  // A cruise has no winner, yet its top speed counts; on the strip a false start forfeits it.
  if (room == rm_cruise || (room == rm_drag && fair)) speed_record();

  if (!player_win || wins_cup()) global.fee_at_stake = 0;  // lost, or paid back
  if (wins_cup()) {  // its purse is his at once, should the game be killed while the board still counts
    global.winnings = tournament_entered().purse;
    global.highscore[score::tournaments] += 1;
  }
  global.save = 1;
  // race_type is still "none" unless time_record has run above, so this must come after it. A won
  // mile with a difficulty pay of 1 gives 1.25.
  real length = unplaced_payout;
  for (auto& d : distances)
    if (race_type == d.type) length = d.payout;
  diff_multiply = length + difficulty().pay();
}

bool ob_complete::wins_cup() const {
  return player_win && global.tournament_mode && global.tournament_status == tournament::final;
}

void ob_complete::time_record() {
  const distance& d = distances[int(clamp(global.race_l, 0, 2))];
  // A half-mile in 4800 is below the possible 5000 and becomes 19999, both for the record and for
  // everything paid later.
  if (global.timer < d.possible) global.timer = d.harmless;
  real& record = global.highscore[d.record];
  if (global.timer < record) {
    // The badge call needs the old record beside the new time. record refers straight into
    // highscore, so it may be overwritten only afterwards.
    award_badge_when_reached(d.badge, record, global.timer);
    record = global.timer;
    time_hs = 1;
  }
  race_type = d.type;

  // every win counts on the board of the car's class, a record on that of the distance too
  if (global.class_ >= unranked_class) return;
  // The star divides name from class, so the name must not contain one: "A*b" in class 450 is
  // posted as "Ab*450".
  const std::string nick = string_replace_all(global.name, "*", "") + "*" + string(global.class_);
  flox_leaderboard_post(class_board(class_index(global.class_), d.type), global.timer, nick);
  if (time_hs) flox_leaderboard_post(race_type, global.timer, nick);
}

void ob_complete::speed_record() {
  // mph_clock holds the highest speed of the race, not the present one, so it can still be read
  // after the car has stopped.
  const real speed = first<ob_hud>().mph_clock;
  real& record = global.highscore[score::speed];
  if (speed <= record) return;
  speed_hs = 1;
  award_badge_when_reached(badge::top_speed, record, speed);
  record = speed;
}

void ob_complete::step() {
  // The counter moves first, so that the payments below see each value in the step that reaches
  // it. fill_bar follows them to take in new experience at once, and watch_video comes after the
  // buttons that start a video.
  uncover();
  current_main_y = lerp(current_main_y, main_y, 0.3);
  roll_prizes();
  if (global.tournament_mode) report_lost_tournament();
  if (text_line_count == pay_money_at) pay_money();
  if (text_line_count == pay_experience_at) pay_experience();
  fill_bar();
  touch_buttons();
  watch_video();
}

// A board that is already counting goes on from where it is. Its counter only rises, so a payment
// that it has passed is not made again.
void count_result() {
  const bool over = here().race && global.finish && (global.ai_finish || global.win == 1);  // the rival may still come
  if (over && !instance_exists<ob_complete>()) instance_create<ob_complete>(0, 0);
  for (auto& board : all<ob_complete>())
    while (board.text_line_count < done) board.step();
}

void ob_complete::draw() {
  race_board_x = board_left();
  main_y_set = offset_yview(480, "center");
  draw_prizes();
  if (buttons_raised() == 0) draw_buttons();
  draw_sprite_ext(sp_raceboard, room == rm_drag ? race_board::drag : race_board::street, race_board_x,
                  main_y_set + current_main_y, 1, 1, 0, c_white, 1);
  if (buttons_raised() > 0) draw_buttons();
  draw_level();
  draw_results();
}

// The board falls in, swings a little too far, and settles; then one line after the other appears.
void ob_complete::uncover() {
  // The target lies 40 too low until the board has passed 20, then goes back to 0. From -100 the
  // first step leads to -58.
  if (current_main_y < -10) main_y = 40;
  if (current_main_y > 20) main_y = 0;
  const bool settled = main_y == 0 && current_main_y == 0;
  if ((settled || text_line_count > 0) && text_line_count < done) text_line_count += 1;

  for (int line = 0; line < 4; line++) {
    shrink(line_ts[line]);
    if (text_line_count != 1 + line * lines_apart) continue;
    line_ts[line] = 1.5;
    // The fourth line is the reaction, which draw_results shows on the strip only, so a street
    // battle gets no sound for it.
    if (line < 3 || !global.streetbattle) audio_play_sound(snd_stat, 0, false);
  }
}

void ob_complete::draw_prizes() {
  const real x = race_board_x + 580, middle = view_yview + view_hview * 0.5;
  auto prize = [&](real picture, real y, real& burst, real count, bool alert) {
    // burst counts draws and stops at burst_frames, so the alert sounds once; setting it back to 0
    // plays the burst again.
    if (burst < burst_frames) {
      burst += 1;
      if (burst == 1 && alert) audio_play_sound(snd_alert, 0, false);
    }
    if (burst < burst_frames) {
      draw_set_blend_mode(bm_add);
      draw_sprite_ext(sp_dropeffect, burst, x, y, 1, 1, 0, c_white, 1);
      draw_set_blend_mode(bm_normal);
    }
    draw_sprite_ext(sp_buttons, picture, x, y, 1, 1, 0, c_white, 1);
    draw_amount(x, y, count);
  };
  if (crate_win || crate_win_lvl)
    prize(menu_button::won_crate, middle + 50, de, crate_win + crate_win_lvl, !crate_win_lvl);
  // The crate is drawn first, so if its alert has just begun the diamond stays silent.
  if (diamond_win) prize(menu_button::won_diamond, middle - 28, de_2, 1, !audio_is_playing(snd_alert));
}

void ob_complete::draw_buttons() {
  const real x = race_board_x, y = main_y_set + current_main_y - 1 - buttons_raised();
  auto button = [&](real picture, real offset, real alpha = 1) {
    // In front of the board a waiting button would be seen, so it fades with its offset: half at
    // -12.5, nothing from -25 on, and it waits at -38.
    if (buttons_raised() > 0) alpha *= clamp(1 + offset / 25, 0, 1);  // nothing hides them while they wait
    draw_sprite_ext(sp_raceboard, picture, x, y + offset, 1, 1, 0, c_white, alpha);
  };
  button(race_board::leave, button1_y_lerp);
  if (global.tournament_mode) {
    if (player_win) button(race_board::next_round, button2_y_lerp);
    return;
  }
  button(race_board::again, button2_y_lerp);
  const bool offered = player_win && ad_play_try;
  button(offered ? race_board::video : race_board::no_video, button3_y_lerp);
  if (offered && button3_text_fade > 0) button(race_board::video_glow, button3_y_lerp, button3_text_fade);
}

// A win may bring a crate or a diamond; great tournaments always do.
void ob_complete::roll_prizes() {
  const bool settled = main_y == 0 && current_main_y == 0;
  auto roll = [&](real& still_to_come, real odds, bool certain) {
    // A winner's roll waits until the board has settled, while a loser's is used up at once
    // without a prize. Clearing still_to_come keeps it to one roll a board.
    if (!still_to_come || (player_win && !settled)) return false;
    still_to_come = 0;
    const bool found = player_win && (irandom(odds) == lucky_number || certain);
    if (found) global.save = 1;
    return found;
  };
  if (roll(crate_win_try, crate_odds, wins_cup() && tournament_entered().crate)) {
    crate_win = 1;
    global.crates += 1;
  }
  if (roll(diamond_win_try, diamond_odds, wins_cup() && tournament_entered().diamond)) {
    diamond_win = 1;
    global.diamonds += 1;
  }
}

void ob_complete::report_lost_tournament() {
  const bool arrived = !global.falsestart && !first<ob_car>().broken_engine;
  if (arrived && global.timer > 0) global.tournament_time_best = min(global.tournament_time_best, global.timer);
  // The answer is kept in post_tournament, so a report that returns zero is sent again in the next
  // step and any other ends it.
  if (player_win || post_tournament) return;
  const real round_lost = global.tournament_status == tournament::semi    ? -3
                          : global.tournament_status == tournament::final ? -1
                                                                          : -5;
  post_tournament = report_tournament(false, round_lost);
}

void ob_complete::pay_experience() {
  const real rate = power(1.0877, global.exp_lvl);
  auto& display = first<ob_hud>();
  if (room == rm_drag) {
    // The rival's time is cut at 50000, so one who never arrived can't give an endless lead. Being
    // behind costs little, since the lead's share is held at -2.
    const real lead = clamp(global.timer2, 0, 50000) - global.timer;
    exp_add = round(clamp(display.mph_clock * 0.0075 + clamp(lead * 0.006, -2, 40), 0, 50) * rate);
  } else {
    const real lead = clamp(global.street_battle_hp_left, 0, 100) - global.street_battle_hp_right;
    exp_add = clamp(lead * 0.6, -2, 60) * rate;
  }
  // At exp_lvl 0, a top speed of 120 gives 0.9 and a lead of 2000 gives 12, rounded to 13; the win
  // makes it 313. With a multiplier of 1.25 that is 391, and 1564 for a cup.
  exp_add += round((player_win ? win_experience : consolation_experience) * rate);
  if (global.falsestart) exp_add = 0;
  exp_add = round(exp_add * diff_multiply);
  if (wins_cup()) exp_add *= 4;

  const real earned = clamp(exp_add, 0, 50000);
  exp_count += exp_add;
  global.lvlexp += earned;
  // The shown side gets the same sum as the saved one, because level_up and fill_bar take their
  // levels off separately.
  exp_prev += earned;
  global.save = 1;
  audio_play_sound(snd_stat, 0, false);
}

// The winnings wait in `winnings` until the player leaves; a save counts them already.
void ob_complete::pay_money() {
  const real rate = global.money_lvl * 3.7, prize = global.money_lvl * 1000 + 1000;
  auto& display = first<ob_hud>();
  if (room == rm_drag) {
    const real lead = clamp(global.timer2, 0, 50000) - global.timer;
    const real reaction = first<ob_car>().reaction_set;
    // A reaction of 0.4 adds 1.2, and one of a second or more adds nothing. Zero means none was
    // taken, so it must not count as the quickest.
    const real quick = reaction > 0 ? clamp(1 - reaction, 0, 1) * 2 : real(0);
    money_add = round(clamp(display.mph_clock * 0.0075 + clamp(lead * 0.002, -4, 12) + quick, 0, 20) * rate);
  } else {
    const real lead = clamp(global.street_battle_hp_left, 0, 100) - global.street_battle_hp_right;
    money_add = clamp(lead * 0.19, -4, 12) * rate;
  }
  // At money_lvl 1 the prize is 2000 and a loser gets 268. The performance part is small beside
  // it: at most 20 times a rate of 3.7.
  money_add += round(player_win ? prize : prize * consolation_money);
  if (global.falsestart) money_add = 0;
  money_add = round(money_add * diff_multiply);

  if (global.tournament_mode) money_count = money_add = global.winnings;  // the purse, if he has won it
  else money_count += clamp(money_add, -10000, 99999);
  // Assigned, not added: money_count is the whole sum for this race, and watch_video writes it
  // again after doubling it.
  global.winnings = money_count;
  global.save = 1;
  audio_play_sound(snd_stat, 0, false);
}

// One level a step, so that several follow one another.
void ob_complete::level_up() {
  const real needed = experience_needed(global.level);
  if (global.lvlexp < needed) return;
  global.lvlexp = clamp(global.lvlexp - needed, 0, 1000000000);
  if (global.level < highest_level) {
    global.level += 1;
    award_badge_when_reached(badge::level, global.level - 1, global.level);
  } else {
    // At the highest level a full bar can't raise the level any more and brings a crate instead.
    // The point below is given in either case.
    global.crates += 1;
    crate_win_lvl = 1;
  }
  // An even level brings a crate, as from 7 to 8, but only if this board has not shown a level
  // crate yet. That also keeps the branch above from paying twice.
  if (mod(global.level, 2) == 0 && !crate_win_lvl) {
    global.crates += 1;
    crate_win_lvl = 1;
    de = 0;
  }
  global.points += 1;
  global.save = 1;
}

void ob_complete::fill_bar() {
  // With 100 needed and exp_prev at 130, the bar fills, starts again at 0 and runs on to 30.
  // level_prev follows the bar, so it may trail the real level for a while.
  if (const real needed = experience_needed(level_prev); exp_lerp >= needed) {
    exp_lerp = 0;
    exp_prev = clamp(exp_prev - needed, 0, 1000000000);
    level_prev = clamp(level_prev + 1, 0, highest_level);
    audio_play_sound(snd_levelup, 0, false);
    show_banner(banner::level_up);
  }
  level_up();
  exp_lerp = lerp(exp_lerp, exp_prev, 0.3);
}

void ob_complete::draw_level() {
  const panel_sheet on{race_board_x + 67, main_y_set + current_main_y + 51};
  // exp_lerp can overshoot what the level needs until fill_bar's next step, so the share is held
  // at 1.
  const real filled = clamp(exp_lerp / experience_needed(level_prev), 0, 1);
  draw_set_font(fnt_pixel);
  draw_level_emblem(on, level_prev);
  draw_level_bar(on, level_prev, filled, exp_ts - 1);
}

void ob_complete::draw_results() {
  const real x = race_board_x + 498, y = main_y_set + current_main_y;
  const bool strip = room == rm_drag;
  auto& display = first<ob_hud>();
  draw_set_colour(c_white);
  draw_set_halign(fa_right);
  draw_set_valign(fa_bottom);
  if (global.tournament_mode)
    draw_sprite_ext(sp_raceboard, tournament_entered().board, race_board_x, y, 1, 1, 0, c_white, 1);

  auto line = [&](int number, const std::string& text, real record) {
    // Uses the same numbers as uncover, so a line appears in the step in which its sound plays and
    // its size jumps.
    if (text_line_count < 1 + number * lines_apart) return;
    const real at = y + 183 + number * 20;
    draw_text_transformed(x, at, text, line_ts[number], line_ts[number], 0);
    if (record) draw_sprite_ext(sp_leaderlabel, 0, x + 5, at - 17, 1, 1, 0, c_white, 1);
  };
  line(0, strip ? race_time(global.timer) : string(round(global.street_battle_hp_left)), time_hs);
  line(1, strip ? race_time(global.timer2) : string(round(global.street_battle_hp_right)), 0);
  line(2, global.kmh ? string(round(display.mph_clock * 1.6)) + "KMH" : string(display.mph_clock) + "MPH", speed_hs);
  const real reaction = first<ob_car>().reaction_set;
  if (strip && instance_exists<ob_car>()) line(3, reaction > 0 ? string_format(reaction, 2, 3) : "--", reaction_hs);

  shrink(exp_ts);
  shrink(money_ts);
  // Any change counts, also the drop when level_up takes off a level's worth, so the number jumps
  // out and ticks then too.
  if (global.lvlexp != exp_new) {
    exp_new = global.lvlexp;
    exp_ts = 1.25;
    audio_play_sound(snd_counter, 0, false);
  }
  if (money_count != money_new) {
    money_new = money_count;
    money_ts = 1.25;
    audio_play_sound(money_add < 0 ? snd_moneylose : money_add < 10000 ? snd_money : snd_moneybig, 0, false);
  }

  // rounded: the last cent of a sum that runs up takes for ever
  const bool jumped(global.falsestart);
  // These run after the paid sums by a quarter of the gap at each draw; they are only for show and
  // are never paid out.
  text_exp_lerp = lerp(text_exp_lerp, exp_count, 0.25);
  text_money_lerp = lerp(text_money_lerp, money_count, 0.25);
  const real experience = round(text_exp_lerp), money = round(text_money_lerp);
  draw_set_colour(make_colour_rgb(62, 255, 173));
  if (experience > 0 || (jumped && text_line_count >= pay_experience_at))
    draw_text_transformed(x, y + 284, experience > 0 ? "+" + string_thousands(experience) : "0", exp_ts * 1.2,
                          exp_ts * 1.2, 0);
  draw_set_colour(money_count > 0 ? make_colour_rgb(255, 255, 128)
                  : player_win    ? c_silver  // only the final pays
                                  : make_colour_rgb(255, 128, 128));
  if (money != 0 || text_line_count >= pay_money_at)
    draw_text_transformed(x, y + 323, string_thousands(money), money_ts * 1.2, money_ts * 1.2, 0);
  draw_set_colour(c_white);
  draw_set_valign(fa_top);
}

void ob_complete::touch_buttons() {
  const bool tournament(global.tournament_mode), won(player_win);
  // Nothing can be pressed before the money is in, so leaving can't skip it, nor while a video
  // runs or once the player is on the way out.
  const bool ready = text_line_count >= pay_money_at && !ad_playing && !global.back;
  const real middle = race_board_x + 360, row = view_yview + view_hview * 0.5 + 110 - buttons_raised();
  // a button that can't be used hides behind the board
  auto clicked = [&](real left, real right, real& y, bool usable, bool there) {
    // Offsets are 0 when hanging out, 6 when pressed and -38 when hidden. The button comes out at
    // 80, one count before it can be used.
    y = text_line_count >= buttons_at && there ? 0 : -38;
    const press button = usable ? press_on(*this, {middle + left, row, middle + right, row + 50}) : press();
    if (button.down) y = 6;
    return button.chosen;
  };

  // A won tournament race leads only to the next round and a lost one only out; elsewhere both are
  // open, and enter then means again.
  const bool may_leave = !(tournament && won), again = !tournament || won;
  const bool left = clicked(-120, -70, button1_y, may_leave && ready, may_leave);
  const bool enter = ready && key_on(*this, vk_enter), escape = ready && key_on(*this, vk_backspace);
  if (left || (may_leave && (escape || (enter && !again)))) {
    click();
    global.back = 1;
  }
  if (clicked(-35, 35, button2_y, again && ready, again) || (again && enter)) {
    click();
    global.pay_winnings();
    if (tournament) room_goto(rm_tourn);
    else room_restart();
  }

  const bool offered = !tournament && won && ad_play_try;
  if (clicked(70, 120, button3_y, offered && ready, !tournament)) {
    click();
    // The offer is spent by the click, even if no video is ready to be shown.
    ad_play_try = 0;
    instance_destroy_all<ob_reward_video>();
    if (global.v_interstitial_init) {
      instance_create<ob_reward_video>(0, 0);
      ad_playing = 1;
    }
  }

  // the offer blinks
  if (!offered) {
    button3_text_fade = button3_text_fade_s = 0;
  } else if (button3_text_fade_s == 2) {
    // The fade runs from -1 to 2 but is drawn only above 0 and is full from 1 on. It rises in 60
    // steps and falls in 300: a third of these at full strength, a third fading, a third dark.
    button3_text_fade -= 0.01;
    if (button3_text_fade <= -1) button3_text_fade_s = 1;
  } else {
    button3_text_fade_s = 1;
    button3_text_fade += 0.05;
    if (button3_text_fade >= 2) button3_text_fade_s = 2;
  }

  button1_y_lerp = lerp(button1_y_lerp, button1_y, 0.3);
  button2_y_lerp = lerp(button2_y_lerp, button2_y, 0.5);
  button3_y_lerp = lerp(button3_y_lerp, button3_y, 0.3);
}

// A video that was watched to its end doubles the money.
void ob_complete::watch_video() {
  if (!ad_playing) return;
  const std::string outcome = reward_video_outcome(ad_timer);
  // An empty outcome means that the video is still running, so it is asked again each step. Any
  // answer frees the buttons, but only "done" pays: 2529 becomes 5058, and draw_results sees the
  // change and plays the sound.
  ad_playing = outcome.empty();
  if (outcome != "done") return;
  money_count *= 2;
  global.winnings = money_count;
  global.save = 1;
  audio_play_sound(snd_stat, 0, false);
}
