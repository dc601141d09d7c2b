// What the race display shows, and its menu.
#include "content/frames/garage.h"
#include "content/frames/hud.h"
#include "content/frames/menu.h"
#include "game/car/difficulty.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/race/ob_hud.h"
#include "game/race/ob_shifter.h"
#include "game/race/ob_stage.h"
#include "game/rooms.h"
#include "game/ui/press.h"
#include "game/util/shapes.h"

namespace {
// Set against mph_of_speed at 2, this gives 1.6 kilometres to the mile. Change one alone and the
// two readouts disagree.
constexpr real kmh_of_speed = 3.2;
// A car at x 750 stands at the left end of the small strip map; one track length further on it
// stands 129 pixels to the right.
constexpr real start_line = 750, strip_length = 129;
// Width in pixels of a full health bar, reached at a health of 100.
constexpr real battle_bar = 218;

// sp_gauge is one sheet whose frames fit over each other
void gauge(real frame_number, real x, real y, colour c, real a, real xscale = 1) {
  // Callers pass one common x and bottom for frames that must register with each other. An xscale
  // of -1 mirrors the frame about its origin.
  draw_sprite_ext(sp_gauge, frame_number, x, y, xscale, 1, 0, c, a);
}

// draw_instruments puts the minus paddle on the opposite side by the same test on shifter_pos, so
// the two must change together.
real plus_paddle() { return global.shifter_pos == 0 ? gauges::plus_right : gauges::plus_left; }

// what has to be read against the sky stands on a dark plate
void plate(real middle, real top, real alpha, real xscale = 1) {
  draw_sprite_ext(sp_timer, 0, middle, top + 8, xscale, 1, 0, c_white, alpha);
}

// seconds, with the segments that aren't lit behind them
void stopwatch(real right, real top, real seconds, real alpha) {
  // Right alignment and two fixed decimals keep the lit digits over the dim ones. Alignment, font,
  // colour and alpha stay set on return, and draw_street_battle writes its label with that alpha.
  draw_set_halign(fa_right);
  draw_set_font(fnt_timer2);
  draw_set_alpha(alpha / 2);
  draw_set_colour(c_dkgray);
  draw_text(right, top, "11.11");
  draw_set_alpha(alpha);
  draw_set_colour(c_white);
  draw_set_font(fnt_timer);
  draw_text(right, top, string_format(seconds, 2, 2));
}
}  // namespace

void ob_hud::draw() {
  // With a level editor present draw_gui does this instead, so the display isn't drawn twice and
  // its fades don't run at double speed.
  if (!instance_exists<ob_level_maker>())
    draw_display({view_xview, view_yview, view_xview + view_wview, view_yview + view_hview});
  side_menu();
}

// The level editor's camera wanders, so there the display keeps to the screen.
void ob_hud::draw_gui() {
  // The size is copied before the frame is built from it, so the display fits the GUI size set in
  // the same draw.
  gui_width = gui_set_w;
  gui_height = gui_set_h;
  display_set_gui_size(gui_width, gui_height);
  if (instance_exists<ob_level_maker>() && instance_exists<ob_car>()) draw_display({0, 0, gui_width, gui_height});
  add_touch_keys();
}

void ob_hud::draw_display(const frame& f) {
  texture_set_interpolation(false);
  // The darkness comes first, so that speed lines and instruments are drawn over it. It reaches 20
  // pixels past the frame on all four sides.
  if (alpha > 0) {
    draw_set_colour(c_black);
    draw_set_alpha(alpha);
    draw_rectangle(f.left - 20, f.top - 20, f.right + 20, f.bottom + 20, false);
  }
  draw_set_alpha(1);
  draw_set_colour(c_white);
  draw_speed_lines(f);

  const bool over = global.finish && global.ai_finish;
  // After both have finished the instruments stay until tmr passes 200, then fade.
  const bool hidden = global.zoom < 1 || (over && tmr > 200) || instance_exists<ob_loading>();
  // The fade moves by 0.1 a draw, about ten draws from end to end. It runs here and not in a step,
  // so its pace is that of the drawing.
  if (!hidden && hud_alpha < 1) hud_alpha += 0.1;
  if (hidden && hud_alpha > 0) hud_alpha -= 0.1;
  if (hud_alpha > 0) {
    draw_set_alpha(hud_alpha);
    draw_instruments(f);
    // With a limit of 7000 the glow starts above 6800. It is added twice to make it brighter, and
    // normal blending must be back before anything else is drawn.
    if (auto& car = first<ob_car>(); car.RPM > car.REV_LIMIT - 200) {
      draw_set_blend_mode(bm_add);
      gauge(gauges::red_glow, f.middle() - 360, f.bottom, c_red, hud_alpha);
      gauge(gauges::red_glow, f.middle() - 360, f.bottom, c_red, hud_alpha);
      draw_set_blend_mode(bm_normal);
    }
    draw_set_alpha(1);
  }
  // Outside the test of hud_alpha: the hint has a fade and conditions of its own.
  draw_lever_hint(f);
}

void ob_hud::draw_speed_lines(const frame& f) {
  if (!part_system_exists(particles) || !instance_exists<ob_car>()) return;
  auto& car = first<ob_car>();
  // Two ways to get speed lines: plain speed with enough power, or nitrous that is really firing,
  // with some left in the tank and the car moving.
  const bool racing = car.xspeed > 60 && car.HP > 200;
  const bool boosted = car.nos && car.nos_boot > 25 && car.nos_tank > 0 && car.xspeed * car.current_car_xpos > 5;
  // The system moves with the frame's corner, so particles are created in coordinates of the
  // frame, 600 pixels beyond its right edge.
  part_system_position(particles, f.left, f.top);
  if (racing || boosted) {
    // The opacity creeps by 0.01 a draw towards the target set in the draw before. At an xspeed of
    // 36 the target is 0.2; from 72 upwards it stays at 0.4.
    particle_a += particle_a < particle_a_set ? 0.01 : -0.01;
    particle_a_set = clamp(car.xspeed / 180, 0.05, 0.4);
    part_type_speed(partTypeBlossom, car.xspeed * 1.5 + 7, car.xspeed * 1.6 + 10, 0.2, 0);
    // Flips between 0 and 1, so a line is born in every second draw.
    c = !c;
    if (c) part_particles_create(particles, f.right - f.left + 600, irandom(f.bottom - f.top) - 20, partTypeBlossom, 1);
  } else if (particle_a > 0) {
    particle_a -= 0.01;
  }
  part_type_alpha2(partTypeBlossom, particle_a, 0);
  if (particle_a > 0) part_system_drawit(particles);
}

void ob_hud::draw_instruments(const frame& f) {
  // The sheet is 720 wide and centred. In a frame 640 wide it starts at -40 and hangs over by 40
  // on both sides.
  const real sheet = f.middle() - 360;
  if (auto& car = first<ob_car>(); instance_exists<ob_car>()) {
    // who has raced only on EASY learns here that it is his turn to shift
    const bool due = difficulty().gears != gear_change::automatic && global.go && car.needs_next_gear();
    // With clutch gears the prompt comes in two stages: the clutch pedal lights first, and the
    // plus paddle once the clutch is down.
    const bool clutch_first = difficulty().gears == gear_change::by_clutch && !car.clutch;
    const colour now = make_colour_rgb(255, 110, 90);

    const real dashboard = room == rm_drag ? gauges::dashboard : gauges::street_dashboard, width = f.right - f.left;
    // Stretches a column one pixel wide from the sheet's left edge across the whole frame. At a
    // width of 800 this fills the 40 pixels left bare on either side.
    if (width > 720)  // the sheet ends before the plates begin
      draw_sprite_part_ext(sp_gauge, dashboard, 0, 0, 1, 156, f.left, f.bottom - 156, width, 1, c_white, hud_alpha);
    gauge(dashboard, sheet, f.bottom, c_white, hud_alpha);
    // The frames for V and B must follow ride_height in this order. V wins when both are held.
    const int height_key = keyboard_check('V') ? 1 : keyboard_check('B') ? 2 : 0;
    if (car.bagged) gauge(gauges::ride_height + height_key, sheet, f.bottom, c_white, hud_alpha);
    // pedal_c is set further down, in draw_dials, so the plates take the tint of the previous
    // draw.
    gauge(gauges::pedal_plate, f.right + 34, f.bottom, pedal_c, hud_alpha, -1);
    gauge(gauges::pedal_plate, f.left - 10, f.bottom, pedal_c, hud_alpha);
    if (global.paddle_shift) {
      // A held key pushes its paddle 3 pixels down: Shift the plus, Control the minus.
      const real up = keyboard_check(vk_shift) ? 3 : 0, down = keyboard_check(vk_control) ? 3 : 0;
      const bool up_right = global.shifter_pos == 0;
      gauge(up_right ? gauges::minus_left : gauges::minus_right, sheet, f.bottom + down, c_white, hud_alpha);
      gauge(plus_paddle(), sheet, f.bottom + up, due && !clutch_first ? now : c_white, hud_alpha);
    }
    draw_dials(f, car);
    // Must follow draw_dials, which draws the clutch pedal at this very place and would cover the
    // prompt.
    if (due && clutch_first) gauge(gauges::brake, f.left + 60, f.bottom, now, hud_alpha, -1);
    draw_tyre_gauge(f, car);
    draw_nitrous_gauge(f, car);

    if (global.check_engine) gauge(gauges::engine_lamp, sheet, f.bottom, c_white, hud_alpha);
    if (global.engine_temp > 200) gauge(gauges::heat_lamp, sheet, f.bottom, c_white, hud_alpha);
    if (car.current_car_xpos < 1 && car.xspeed > 2) gauge(gauges::skid_lamp, sheet, f.bottom, c_white, hud_alpha);
    if (global.night || global.tunnel) gauge(gauges::headlamp, sheet, f.bottom, c_white, hud_alpha);

    // Wheel speed scaled by current_car_xpos, so the reading drops when that falls below 1. An
    // xspeed of 50 at a factor of 1 reads 100 mph or 160 km/h; reversing also reads positive.
    const real speed = car.xspeed * (global.kmh ? kmh_of_speed : mph_of_speed) * car.current_car_xpos;
    draw_set_font(fnt_speedo);
    draw_set_halign(fa_right);
    draw_set_colour(c_white);
    draw_text(f.middle() + 7, f.bottom - 23, abs(round(speed)));
  }

  if (room == rm_drag) draw_strip_clock(f);
  if (room == rm_cruise) {
    if (global.streetbattle) draw_street_battle(f);
    else draw_street_clock(f);
  }

  if (global.check_engine && !global.finish) {
    // In a battle the notice moves down, clear of the bars and of the word TIME, which starts 26
    // pixels from the top.
    const real notice_y = room == rm_cruise && global.streetbattle ? 38 : 2;
    draw_sprite_ext(sp_shocks, shocks::engine_damaged, f.left + 70, f.top + notice_y, 1, 1, 0, c_white, hud_alpha);
  }
  if (room == rm_drag && global.finish && !global.ai_finish)
    draw_sprite_ext(sp_shocks, shocks::waiting, f.left + 3, f.top + 2, 1, 1, 0, c_white, hud_alpha);
}

void ob_hud::draw_dials(const frame& f, ob_car& car) {
  const real middle = f.middle(), sheet = middle - 360, bottom = f.bottom;
  const real limit = car.REV_LIMIT;
  // Six faces in consecutive frames, picked by strict comparison: a limit of 7500 takes face 2,
  // one of exactly 7000 still face 1.
  const int face = limit > 10000 ? 5 : limit > 9000 ? 4 : limit > 8000 ? 3 : limit > 7000 ? 2 : limit > 6000 ? 1 : 0;
  gauge(gauges::tachometer + face, sheet, bottom, c_white, hud_alpha);
  gauge(global.kmh ? gauges::kmh_dial : gauges::mph_dial, sheet, bottom, c_white, hud_alpha);

  // both needles rest at 60 degrees and turn clockwise
  const real road_speed = abs(car.xspeed * car.current_car_xpos);
  // Degrees of turn: 1.5 for one mph, 1 for one km/h. An xspeed of 50 turns the needle 150 degrees
  // in miles and 160 in kilometres.
  const real speed_turn = road_speed * (global.kmh ? kmh_of_speed : mph_of_speed * 1.5);
  // Three degrees for 100 RPM, so 5000 RPM puts the target at -90. It is the target alone; the
  // needle drawn below uses current_needle_r.
  needle_r = 60 - car.RPM / 100 * 3;
  auto needle = [&](real x, real turn) {
    // A shadow two pixels lower. It appears once hud_alpha is past 0.6 and gets no darker than
    // 0.4.
    draw_sprite_ext(sp_shocks, shocks::needle, x, bottom - 59, 1, 1, turn, c_black, clamp(hud_alpha - 0.6, 0, 0.4));
    draw_sprite_ext(sp_shocks, shocks::needle, x, bottom - 61, 1, 1, turn, c_white, hud_alpha);
  };
  // needle_check sweeps both needles. The larger turn wins here and the smaller angle on the next
  // line, which is the same rule, so a sweep can't pull a needle below its real reading.
  needle(middle + 73, 60 - max(speed_turn, needle_check));
  needle(middle - 74, min(current_needle_r, 60 - needle_check));
  // Drawn after the needles so that the rims lie over them.
  gauge(gauges::rims, sheet, bottom, c_white, hud_alpha);

  // A change of gear starts a glow that loses 0.1 a draw, beginning with this one: 0.9 is the
  // first value shown.
  if (prev_gear != car.currentgear) {
    prev_gear = car.currentgear;
    gear_glow = 1;
  }
  if (gear_glow > 0) gear_glow -= 0.1;
  if (global.kmh) gauge(gauges::kmh, sheet, bottom, c_white, hud_alpha);
  if (car.gear[7] > 0.01) gauge(gauges::six_gears, sheet, bottom, c_white, hud_alpha);
  // Gear index 7 has a frame of its own; the other indices count on from gears, so index 3 is
  // gears + 3.
  const real digit = car.currentgear == 7 ? gauges::sixth_gear : gauges::gears + car.currentgear;
  gauge(digit, sheet, bottom, c_white, hud_alpha);
  if (gear_glow > 0) {
    draw_set_blend_mode(bm_add);
    gauge(digit, sheet, bottom, c_white, gear_glow, 1 + gear_glow * 0.01);
    draw_set_blend_mode(bm_normal);
  }

  if (global.stat_turbohp > 0) {
    // The gauge reads 3 less than current_boost. At 13 it shows 10 and the needle stands at 180 -
    // 60 = 120 degrees.
    const real boost = car.current_boost - 3;
    gauge(gauges::boost, sheet, bottom, c_white, hud_alpha);
    draw_set_font(fnt_tinypixel);
    draw_set_halign(fa_left);
    draw_text(middle + 142, bottom - 48, round(boost));
    draw_sprite_ext(sp_shocks, shocks::boost_needle, middle + 170, bottom - 46, 1, 1, 180 - boost * 6, c_white,
                    hud_alpha);
  }

  pedal_c = global.stop_pedal ? c_gray : c_white;
  // The pressed frame follows the released one. The cast to bool keeps the offset at 0 or 1
  // whatever number the control holds.
  gauge(gauges::gas + bool(car.gas), f.right - 64, bottom, pedal_c, hud_alpha);
  gauge(gauges::brake + bool(car.brake), f.left + 113, bottom, pedal_c, hud_alpha, -1);
  gauge(gauges::brake + bool(car.clutch), f.left + 60, bottom, pedal_c, hud_alpha, -1);
}

// Shown while the wheels spin and before the start.
void ob_hud::draw_tyre_gauge(const frame& f, ob_car& car) {
  const bool before_start = !global.go;
  // Fades in over about 100 draws. Once full, the hold is renewed in each draw, to 300 before the
  // start or 90 after it; then it runs down and the gauge fades in about 20. A spin that ends
  // before the gauge is full sets no hold.
  if (car.current_car_xpos < 0.9 || before_start) {
    if (tire_gauge_a < 1) tire_gauge_a += 0.01;
    else tire_gauge_timer = before_start ? 300 : 90;
  } else if (tire_gauge_timer > 0) {
    tire_gauge_timer -= 1;
  } else if (tire_gauge_a > 0) {
    tire_gauge_a -= 0.05;
  }
  // Returning after the timing above lets the fade go on while the menu covers the gauge.
  if (tire_gauge_a <= 0 || button_settings) return;  // the open menu lies there
  const real x = f.left + 9, y = f.top + 42, heat = car.tire_heat / 275;
  draw_sprite_ext(sp_gauge_overlay, 2, x, y, 1, 1, 0, c_white, tire_gauge_a);
  if (heat > 0) {
    // Hue 110 is cold and 0 is hot. A tire_heat of 137.5 is half of 275, giving hue 55; beyond 275
    // the hue stays at 0.
    const colour green_to_red = make_colour_hsv(110 - clamp(round(heat * 110), 0, 110), 245, 255);
    draw_sprite_ext(sp_gauge_bar, 1, x, y, heat, 1, 0, green_to_red, tire_gauge_a);
  }
  draw_sprite_ext(sp_gauge_overlay, 3, x, y, 1, 1, 0, c_white, tire_gauge_a);
}

void ob_hud::draw_nitrous_gauge(const frame& f, ob_car& car) {
  // Without a tank there is neither gauge nor switch, and the division by nos_tank_set below can't
  // be by zero.
  if (car.nos_tank_set <= 0) return;
  if (nos_gauge_a > 0 && !button_settings) {
    const real x = f.left + 9, y = f.top + 66;
    draw_sprite_ext(sp_gauge_overlay, 0, x, y, 1, 1, 0, c_white, nos_gauge_a);
    if (car.nos_tank > 0)
      draw_sprite_ext(sp_gauge_bar, 0, x, y, car.nos_tank / car.nos_tank_set, 1, 0, c_white, nos_gauge_a);
    draw_sprite_ext(sp_gauge_overlay, 1, x, y, 1, 1, 0, c_white, nos_gauge_a);
  }
  const bool firing(car.nos);
  if (firing) {
    // The hold of 90 draws is set when the gauge is fully in, so a short tap fades out again at
    // once.
    if (nos_gauge_a >= 1) nos_gauge_timer = 90;
    if (nos_gauge_a < 1) nos_gauge_a += 0.1;
  } else if (nos_gauge_timer > 0) {
    nos_gauge_timer -= 1;
  } else if (nos_gauge_a > 0) {
    nos_gauge_a -= 0.05;
  }
  // The switch follows hud_alpha, not the gauge's own fade, so it stays while the gauge is gone or
  // the menu is out.
  gauge(gauges::nitrous + firing, f.left - 1, f.bottom, c_white, hud_alpha);  // the switch
}

void ob_hud::draw_strip_clock(const frame& f) {
  plate(f.right - 61, f.top, hud_alpha);
  draw_set_colour(c_white);
  draw_set_font(fnt_timer);
  draw_set_halign(fa_right);
  draw_text(f.right - 10, f.top + 1, race_time(global.timer));

  auto& stage = first<ob_stage>();
  if (stage.start > 0 && stage.start < 91) {
    draw_set_font(global.pixel_font);
    draw_set_halign(fa_left);
    // With the engine notice showing, the staging plate sits 24 pixels lower, beneath it.
    const real below_notice = global.check_engine ? 10 : -14;
    plate(f.left + 129, f.top + 14 + below_notice, hud_alpha);
    // Turns the count of 90 into 3 down to 0: a start of 30 leaves 60 * 0.1 / 3 = 2.00. The clamp
    // keeps the last value just above zero.
    const std::string left = string_format(clamp((90 - stage.start) * 0.1, 0.01, 9) / 3, 1, 2);
    draw_text_shadow(f.left + 78, f.top + 21 + below_notice, "STAGING IN.." + left, c_white, c_dkgray, 2);
  }

  // the strip from above, with both cars
  const real x = f.middle() - 360, y = f.top + 156;
  // track_l is indexed by the chosen distance, race_m. The 1 stands in when there is no stage to
  // ask.
  const real length = instance_exists<ob_stage>() ? stage.track_l[stage.race_m] : real(1);
  gauge(gauges::strip, x, y, c_white, hud_alpha);
  if (instance_exists<ob_ai_car>()) {
    gauge(gauges::rival, x + (first<ob_ai_car>().x - start_line) / length * strip_length, y, c_white, hud_alpha);
    // Drawn after the rival, so the player's mark is on top when they are level. Halfway down the
    // track it is 64.5 pixels along.
    gauge(gauges::player, x + (first<ob_car>().x - start_line) / length * strip_length, y, c_white, hud_alpha);
  }
}

void ob_hud::draw_street_battle(const frame& f) {
  const real x = f.middle(), y = f.top + 8;
  plate(x, f.top + 16, hud_alpha, 0.35);  // for the word below
  plate(x, f.top, hud_alpha, 0.5);
  auto bar = [&](real health, real& shown, real side) {
    // shown refers to the member handed in, so the bar remembers its length and closes half the
    // gap in each draw. A drop from 100 to 50 health goes from 218 to 163.5, then on towards 109.
    // Health below zero counts as zero.
    shown = lerp(shown, max(health, 0) / 100 * battle_bar, 0.5);
    draw_sprite_ext(sp_battle_overlay, 0, x + side * 28, y, side, 1, 0, c_white, hud_alpha);
    // The bar is cropped, not squeezed, to its length. Saturation grows as it shrinks: white when
    // full, pure red when empty. A side of -1 mirrors it to the left.
    draw_sprite_part_ext(sp_battle_bar, 0, 0, 0, shown, 24, x + side * 28, y, side, 1,
                         make_colour_hsv(0, 255 * (1 - shown / battle_bar), 255), hud_alpha);
  };
  bar(global.street_battle_hp_right, battle_bar_right, 1);
  bar(global.street_battle_hp_left, battle_bar_left, -1);

  stopwatch(x + 26, f.top + 3, global.rtimer / 100, hud_alpha);  // a battle counts hundredths
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_center);
  draw_text_shadow(x, y + 18, "TIME", c_white, c_black);
  draw_set_halign(fa_right);
}

void ob_hud::draw_street_clock(const frame& f) {
  const real x = f.right - 10, y = f.top + 1;
  if (global.streetrace || global.ctf) {  // who only cruises has no time to beat
    plate(f.right - 61, f.top, hud_alpha);
    // Here rtimer is handed on as seconds, without the division by 100 that a battle needs.
    stopwatch(x, y, global.rtimer, hud_alpha);
  }
  if (money_earned_ctf > 0) {
    draw_set_halign(fa_right);
    draw_set_font(global.pixel_font);
    draw_text_shadow(x, y + 25, "$" + string(round(money_earned_ctf)), c_yellow, c_black);
    draw_set_colour(c_white);
  }
}

// A hand that moves up and down beside the lever, until the player has seen it. In a tournament everybody gets it: he
// may never have shifted himself.
void ob_hud::draw_lever_hint(const frame& f) {
  if (!shifter_help_on || global.paddle_shift || !(global.tutorial || global.tournament_mode)) return;
  // Leaves before the counter moves, so the hint waits for loading and banners to go.
  if (instance_exists<ob_loading>() || instance_exists<ob_banner>()) return;

  if (shifter_help_c < 180) shifter_help_c += 1;
  // Nothing shows for 60 draws. Up to 179 the hand fades in to about 0.8, from 180 it fades out,
  // and then shifter_help_on is cleared to end the hint.
  if (shifter_help_c > 60) {
    if (shifter_help_c < 180) {
      if (shifter_help_alpha < 0.8) shifter_help_alpha += 0.01;
    } else if (shifter_help_alpha > 0) {
      shifter_help_alpha -= 0.01;
    } else {
      shifter_help_on = 0;
    }
    // The turn comes at 18 while the lerp aims at 22. Near its target a lerp slows to a crawl; at
    // 18 it still moves 0.4 pixels a draw.
    if (shifter_help_offset >= 18) shifter_help_dir = 0;
    if (shifter_help_offset <= -18) shifter_help_dir = 1;
  }
  shifter_help_offset = lerp(shifter_help_offset, shifter_help_dir ? 22 : -22, 0.1);
  if (shifter_help_alpha <= 0) return;
  const bool right = global.shifter_pos == 0;
  draw_sprite_ext(sp_keyboard, 0, right ? f.right - 720 : f.left + 720, f.top - 20 + shifter_help_offset,
                  right ? 1 : -1, 1, 0, c_white, shifter_help_alpha);
}

// ---- the menu that is pulled down from the top left

void ob_hud::side_menu() {
  // These index dead and current_button_y and must keep the order of frames below.
  enum { handle, again, speaker, door };
  if (global.finish || global.falsestart || global.zoom < 1 || room == rm_level_maker) {
    // Clearing this also lets the gauges under the menu show again and the gear lever be grabbed.
    button_settings = 0;
    return fold(menu_row);  // an open menu would keep the result from being touched
  }
  // Works both ways: a visible lever folds the menu, and ob_shifter refuses a grab while
  // button_settings is set.
  dead[handle] = first<ob_shifter>().alpha > 0.1;           // the lever is moved
  dead[again] = dead[door] = bool(global.tournament_mode);  // the race counts
  if (dead[handle]) fold(menu_row);
  else if (key_on(*this, vk_backspace) && out) fold(menu_row);
  else if (key_on(*this, vk_backspace)) unfold(menu_row);

  const int frames[] = {menu_button::handle, menu_button::again,
                        global.sound_v ? menu_button::sound : menu_button::no_sound, menu_button::door};
  const int chosen = use(*this, frames, menu_row);
  // Measured from where the handle really is, so it holds until the sliding menu is within a pixel
  // of its resting row.
  button_settings = current_button_y[handle] > menu_row + 1;
  if (chosen == door) {
    global.back = 1;
    click(snd_back);
  }
  if (chosen == speaker) {
    global.sound_v = 1 - global.sound_v;
    global.save = 1;
    // Tested after the switch, so turning sound on clicks and turning it off is silent.
    if (global.sound_v) click(snd_toggle);
  }
  if (chosen == again) {
    if (global.sound_v) click();
    room_restart();
  }
}
