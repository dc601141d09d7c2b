#include "game/race/ob_stage.h"

#include "content/frames/venues.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/raceway.h"
#include "game/global.h"
#include "game/ui/ob_badge_award.h"
#include "game/ui/ob_banner.h"

OBJECT(ob_stage);

namespace {
constexpr real box_start = 745, box_end = 755;  // a car is staged between these, and has left the line beyond
constexpr real prestage_end = 900;
constexpr real gone_too_far = 2000, put_back_to = 750;

// marks of the tree, in steps since both cars became staged
constexpr real free_pedals = 30, amber1 = 100, amber2 = 110, amber3 = 120, green = 130;

constexpr real step_ms = 33.3333333333333;
constexpr real longest_race = 199000;

constexpr real strong_car = 300;  // hp from which it takes held revs to leave as fast as the rivals

constexpr real crowd_fade = 0.025, crowd_gain = 0.525;

// What the clock adds for the way from here to the line, which the car crosses during the next step.
real rest_of_step(real way, real speed) { return way > 0 ? step_ms * clamp(way / speed, 0, 1) : 0; }

// A car that is staged alone is greeted once.
void greet_lone_car(real here, real there, real start, real& greeted) {
  if (here && !there) {
    if (start == 0 && greeted == 0) audio_play_sound(snd_predrag, 1, false);
    greeted = 1;
  } else if (!here) {
    greeted = 0;
  }
}

void play_once(real& wanted, sound s) {
  if (!wanted) return;
  audio_sound_pitch(s, 1 + irandom_range(-100, 100) * 0.001);
  audio_play_sound(s, 0, false);
  wanted = 0;
}
}  // namespace

void ob_stage::create() {
  depth = -y;
  image_speed = 0;
  prestage1 = prestage2 = 1;
  track_l = {15000, 30000, 60000};
  confirm_race_status = 1;
  choose_crowd_loop = choose(snd_crowd_soft, snd_crowd_loud);
  global.go = global.finish = global.ai_finish = 0;
  global.timer = global.timer2 = 0;
  global.player = "New User";
}

// In End Step both cars stand where this step leaves them.
void ob_stage::end_step() {
  depth = -y;
  race_m = global.race_l;
  light_lamps();
  count_down();
  first<ob_ai_car>().watch_official(track_l[race_m], start);
  first<ob_car>().time_reaction();
  run_clocks();
  book_result();
  put_back();
  sounds();
}

void ob_stage::light_lamps() {
  auto& car = first<ob_car>();
  auto& rival = first<ob_ai_car>();
  if (car.x <= box_end) falsestart = 0;

  const bool dark = global.go || falsestart;
  auto staged = [&](real at, real ready) { return !dark && at >= box_start && at <= box_end && ready; };
  if (instance_exists<ob_car>()) {
    prestage1 = !dark && car.x < prestage_end;
    stage1 = staged(car.x, global.start_drag);
  }
  if (instance_exists<ob_ai_car>()) {
    prestage2 = !dark && rival.x < prestage_end;
    stage2 = staged(rival.x, global.start_drag_ai);
  }
  greet_lone_car(stage1, stage2, start, ping1);
  greet_lone_car(stage2, stage1, start, ping2);
}

void ob_stage::count_down() {
  if (stage1 && stage2) {
    if (start == 0) audio_play_sound(snd_predrag, 1, false);
    start += 1;
    if (start >= green) {
      global.go = 1;
      revs_held = first<ob_car>().g == first<ob_car>().neutral;
      stage5 = stage1 = stage2 = prestage1 = prestage2 = staging = 0;
    }
  } else {
    start = stage3 = stage4 = stage5 = 0;  // who leaves the box starts the tree anew
  }

  if (staging && !global.go && (first<ob_car>().x > box_end || first<ob_ai_car>().x > box_end)) {
    falsestart = global.falsestart = 1;
    show_banner(banner::false_start);
    play_horn_l = 1;
    staging = 0;
  }

  if (start == amber1) audio_play_sound(snd_count, 1, false);
  if (start == amber2) audio_play_sound(snd_count, 2, false);
  if (start == amber3) audio_play_sound(snd_count, 3, false);
  if (start == green) audio_play_sound(snd_go, 4, false);

  if (start >= free_pedals) global.stop_pedal = 0;
  if (start >= amber1) staging = stage3 = 1;
  if (start >= amber2) stage4 = 1, stage3 = 0;
  if (start >= amber3) stage5 = 1, stage4 = 0;
}

void ob_stage::run_clocks() {
  if (!global.go) return;
  auto& car = first<ob_car>();
  auto& rival = first<ob_ai_car>();
  const real line = track_l[race_m];
  const real car_next = car.x + car.xspeed, rival_next = rival.x + rival.xspeed;

  if (!global.finish) {
    global.timer += step_ms;
    if (global.timer >= longest_race) global.finish = 1, global.timer = no_time;
    if (car_next >= line) {
      global.timer += rest_of_step(line - car.x, car.xspeed);
      global.finish = 1;
      if (car_next >= rival_next && did_win != 2) did_win = play_crowd = 1;
    }
  }
  if (!global.ai_finish) {
    global.timer2 += step_ms;
    if (rival_next >= line) {
      global.timer2 += rest_of_step(line - rival.x, rival.xspeed);
      global.ai_finish = 1;
      if (rival_next > car_next && did_win != 1) did_win = 2;
    }
  }
  global.timer = clamp(global.timer, 0, no_time);
  global.timer2 = clamp(global.timer2, 0, no_time);
}

void ob_stage::book_result() {
  if (!confirm_race_status || !(did_win || global.falsestart)) return;
  confirm_race_status = 0;
  global.jumped = global.falsestart;
  if (global.falsestart) {
    did_win = global.win = 0;
  } else {
    const auto& car = first<ob_car>();
    global.slow_launch = did_win == 2 && !revs_held && !car.broken_engine && car.can.power > strong_car;
  }
  if (did_win == 1) {
    global.win = 1;
    auto& wins = global.highscore[score::wins];
    wins += 1;
    award_badge_when_reached(badge::wins, wins - 1, wins);
  } else {
    global.highscore[score::losses] += 1;
  }
}

// A car that drove off before the start comes back to the line, and so does one that stands beyond it, or has died on
// the way there: else nothing would ever happen.
void ob_stage::put_back() {
  if (global.go || global.falsestart) return;
  auto& car = first<ob_car>();
  const bool stands = abs(car.xspeed) < 1 && !car.gas;
  const bool stranded = stands && (car.x > box_end || (car.broken_engine && car.x < box_start));
  if (car.x > gone_too_far || stranded) {
    car.put_back(put_back_to);
    global.stop_pedal = 1;
    show_banner(banner::back_to_line);
  }
  if (auto& rival = first<ob_ai_car>(); rival.x > gone_too_far) rival.put_back(put_back_to);
}

void ob_stage::sounds() {
  if (!raceway().crowd) return;
  if (global.back) sound_crowd_v = max(sound_crowd_v - crowd_fade, 0);
  else if (sound_crowd_v < crowd_gain) sound_crowd_v += crowd_fade;
  audio_sound_gain(choose_crowd_loop, sound_crowd_v, 0);
  if (!audio_is_playing(choose_crowd_loop)) audio_play_sound(choose_crowd_loop, 0, true);

  play_once(play_crowd, choose(snd_crowd_roar1, snd_crowd_roar2));
  play_once(play_horn_l, snd_airhorn_long);
}

void ob_stage::draw() {
  texture_set_interpolation(false);
  draw_sprite(sp_drag, raceway().tree.now(), x, y);
  if (const auto board = raceway().sponsor.now()) draw_sprite_ext(board, 0, 570, 271, 0.5, 0.5, 0, c_white, 1);
  if (!instance_exists<obj_lighting>()) draw_lamps();  // at night and in the rain it draws them, over the dark
}

// They cover the dull glass: light added to it would turn amber into lemon by day.
void ob_stage::draw_lamps() const {
  const real left[] = {prestage1, stage1, stage3, stage4, stage5, global.go, falsestart};
  const real right[] = {prestage2, stage2, stage3, stage4, stage5, global.go, falsestart};
  for (int lamp = 0; lamp < 7; lamp++) {
    if (left[lamp]) draw_sprite(sp_drag, start_tree::lamps + lamp, x, y);
    if (right[lamp]) draw_sprite(sp_drag, start_tree::lamps + 7 + lamp, x, y);
  }
}

void ob_stage::room_end() {
  audio_stop_sound(snd_crowd_soft);
  audio_stop_sound(snd_crowd_loud);
}
