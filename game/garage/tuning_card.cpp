// Places on the card are told as the art has them: on its sheet, which lies 43 to the left and 18 above the board.
#include "content/frames/menu.h"
#include "game/car/ob_car.h"
#include "game/car/powertrain.h"
#include "game/data/deals.h"
#include "game/garage/hub_board.h"
#include "game/garage/ob_title_menu.h"
#include "game/garage/part_picture.h"
#include "game/global.h"
#include "game/ui/press.h"
#include "game/util/shapes.h"

namespace {
// Add these to a place on the sheet to get its place on the board: a sheet x of 63 is 20 on the
// board.
constexpr int sheet_left = -43, sheet_top = -18;
enum { figures, gears, tuning, pages };

constexpr int peek = 15;  // steps; help that was held longer goes when it is let go
// The groove's length stands for a slider's whole range. gear_apart is the distance between gear
// rows and also the height of each knob's touch area, so neighbouring areas meet without
// overlapping.
constexpr int groove = 145, first_groove = 156, gears_groove = 154, gear_apart = 26;
// Counts from 0, while the car's gear() counts from 1, so 6 here is gear(7).
real most_of(int gear) { return gear == 6 ? 5 : 4; }  // the last one is the final drive

const colour text_colour = merge_colour(c_silver, c_white, 0.5), text_shade = merge_colour(c_dkgray, c_black, 0.5);

// Takes a place and a size on the sheet and hands on edges on the board: (197, 333, 26, 30)
// becomes 154, 315, 180, 345.
box on_card(real left, real top, real width, real height) {
  return touched_at({sheet_left + left, sheet_top + top, sheet_left + left + width, sheet_top + top + height});
}
void layer(int frame, colour tint = c_white) {
  draw_sprite_ext(sp_start, frame, sheet_left, sheet_top, 1, 1, 0, tint, 1);
}
void write(real right, real top, const std::string& text) {
  draw_text_shadow(sheet_left + right, sheet_top + top - 2, text, text_colour, text_shade);  // level with its label
}
}  // namespace

// The page runs before the tabs, so help asked for by a locked slider is drawn in the same step,
// while a newly chosen page shows in the next one. Font and right alignment set here serve the
// pages too.
void ob_title_menu::draw_bar_options() {
  if (global.tune_edit) tuning_options = tuning_fine = tuning_reset = tuning_help = 0;
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_right);
  // The badge and class letter stand where the hundredths buttons and the reset question come, so
  // they make way for both.
  if (!tuning_fine && !tuning_reset) {
    draw_sprite(sp_class_badge, class_index(with_it.class_), 200, 106);
    draw_set_valign(fa_bottom);
    draw_text_shadow(268, 128, string(with_it.class_), text_colour, text_shade, 2, 1.25);
    draw_set_valign(fa_top);
  }
  if (tuning_options == figures) figures_page();
  if (tuning_options == gears) gears_page();
  if (tuning_options == tuning) tuning_page();
  if (!global.tune_edit) card_tabs();
  draw_set_halign(fa_left);
  draw_set_colour(c_white);
}

void ob_title_menu::card_tabs() {
  layer(start::tabs + int(tuning_options));
  const press help = press_on(*this, on_card(197, 333, 26, 30));
  // The help button's own press has to be tested first: the branch below closes the help on any
  // press, and would undo what this one has just opened.
  if (help.began) {
    click(snd_tick);
    tuning_fine = 0;
    tuning_help = !tuning_help;
  } else if (mouse_check_button_pressed(mb_left) || (help.chosen && help.steps > peek)) {
    tuning_help = 0;
  }
  constexpr int lefts[] = {55, 89, 125};
  for (int page = 0; page < pages; page++) {
    if (!press_on(*this, on_card(lefts[page], 333, 35, 30)).began || tuning_options == page) continue;
    click(snd_tech);
    tuning_options = page;
    // Both belong to the gears page. Left set, they would also keep the class badge hidden on the
    // other pages.
    tuning_reset = tuning_fine = 0;
  }
  if (tuning_help) layer(start::tuning_help);
}

// ---- what the car can do

void ob_title_menu::figures_page() {
  layer(start::figures);
  // Name and engine mark come from the car's record, the numbers from with_it, so they include a
  // part that is only being tried.
  const auto& car = global.car_s[global.car_sel];
  if (car.engine_hp > 0) layer(start::new_engine);
  write(209, 124, car.name);
  // The figure is kept in tens of litres: 0.35 is written as 3.5L.
  write(209, 142, string_format(with_it.engine_liter * 10, 1, 1) + "L");
  // Speed is kept in miles, so 150 becomes 240KMH. The order matters, because the same n picks the
  // text and the bar below it.
  const std::string values[] = {
      global.kmh ? string(round(with_it.top_speed * 1.6)) + "KMH" : string(round(with_it.top_speed)) + "MPH",
      string(round((with_it.power + with_it.boost_power) * with_it.on_road)) + "HP", string(with_it.weight),
      string(with_it.grip)};
  for (int n = 0; n < 4; n++) {
    write(208, 170 + 40 * n, values[n]);
    place_bar(n, sheet_left + 63, sheet_top + 187 + 40 * n);
  }
}

// ---- gears

void ob_title_menu::gears_page() {
  layer(start::gears);
  auto& car = global.car_s[global.car_sel];
  if (press_on(*this, on_card(165, 113, 32, 28)).began) {
    tuning_fine = !tuning_fine;
    tuning_reset = 0;
    click(snd_toggle);
  }
  // The question isn't run in the step that opens it: it takes any press beside its yes button as
  // a no, and would close at once.
  if (press_on(*this, on_card(199, 113, 22, 28)).began) {
    tuning_reset = !tuning_reset;
    tuning_fine = 0;
    click(snd_toggle);
  } else if (tuning_reset) {
    reset_question();
  }
  // Goes before the sliders, so a changed ratio moves its knob in the same step. The gears use
  // sliders 3 to 9, after the three of the tuning page.
  if (tuning_fine) gear_buttons();
  for (int n = 0; n < 7; n++) scr_slider(3 + n, gears_groove + gear_apart * n, car.gear(n + 1), most_of(n), false);
}

void ob_title_menu::reset_question() {
  layer(start::reset_gears);
  // Enter counts as yes, a press anywhere else as no. Without either the question stays open.
  const bool yes = press_on(*this, on_card(323, 143, 42, 26)).began || key_on(*this, vk_enter);
  if (yes) set_gears_as_new(global.car_s[global.car_sel]);
  if (!yes && !mouse_check_button_pressed(mb_left)) return;
  click(yes ? snd_alert : snd_tick);
  tuning_reset = 0;
}

// Hundredths, up and down.
void ob_title_menu::gear_buttons() {
  layer(start::fine_tuning);
  for (int n = 0; n < 7; n++) {
    // A reference into the car's record, so a tap changes the car itself and there is nothing to
    // confirm.
    real& ratio = global.car_s[global.car_sel].gear(n + 1);
    const real top = 142 + gear_apart * n;
    for (bool plus : {false, true}) {
      const real left = plus ? 291 : 252;
      const press p = press_on(*this, on_card(left, top, 32, 24));
      draw_sprite_ext(sp_finetunebutton, plus, sheet_left + left, sheet_top + top, 1, 1, 0, p.down ? c_gray : c_white,
                      1);
      // At its limit a button still darkens under the finger, but makes no sound and changes
      // nothing.
      if (!p.chosen || (plus ? ratio >= most_of(n) : ratio <= 0)) continue;
      click(snd_tick);
      ratio = max(ratio + (plus ? 0.01 : -0.01), 0);
    }
  }
}

// ---- what the parts allow

void ob_title_menu::tuning_page() {
  layer(start::tuning);
  auto& car = global.car_s[global.car_sel];
  // The parts' figures decide: a drop_max of 5 or more, an even ecu above 0, a turbo_hp above 3.
  // Launch also needs an ob_car, whose car_rev is part of its limit.
  const bool drops = tunes_drop(car.drop_max), launches = instance_exists<ob_car>() && tunes_launch(car.ecu),
             blows = tunes_boost(car.turbo_hp);
  // The row number is the slider number, so the order has to match drop, launch, boost below. Each
  // value is a reference that scr_slider() writes through.
  struct {
    bool allowed;
    real &value, most;
  } rows[] = {{drops, car.drop, drops ? car.drop_max : real(5)},
              {launches, car.launch_rpm, car.ecu_hp + first<ob_car>().car_rev},
              {blows, car.boost, car.turbo_hp}};
  for (int n = 0; n < 3; n++) {
    layer(start::sliders + n, rows[n].allowed ? c_white : c_gray);
    scr_slider(n, first_groove + 59 * n, rows[n].value, rows[n].most, !rows[n].allowed);
  }
  // Read after the sliders have run, so the warning comes and goes while the knob is dragged.
  if (car.drop < scraping) return;
  draw_set_colour(warning);
  draw_text(sheet_left + 208, sheet_top + 122, "SCRAPES");
  draw_set_font(fnt_tinypixel);
  // left_of_power is the share that remains: 0.9 would read as 10% less.
  draw_text(sheet_left + 207, sheet_top + 167, string((1 - left_of_power) * 100) + "% LESS POWER");
}

// ---- a knob in its groove
namespace {
enum { drop, launch, boost, first_gear };
// A drop is stored as a positive number and shown as a negative one. Boost shows 3 less than it
// holds: 8 reads 5 PSI, and 0.1 to 3 reads 0 PSI.
std::string in_words(int n, real value) {
  if (n == drop) return string(0 - value) + " IN";
  if (n == launch) return value < 1100 ? " OFF" : string(value) + " RPM";
  if (n == boost) return value < 0.1 ? " OFF" : string(max(round(value - 3), 0)) + " PSI";
  return string_format(value, 2, 2);
}
// Rounds to the nearest step; gears have step 0 and pass unrounded. A drop of 1.72 becomes 1.5.
real in_steps(int n, real value) {
  const real step = n == drop ? 0.5 : n == launch ? 100 : n == boost ? 1 : 0;
  return step > 0 ? round(value / step) * step : value;
}
}  // namespace

// While the knob is held the value follows it, else it follows the value.
void ob_title_menu::scr_slider(int n, real top, real& value, real most, bool locked) {
  constexpr int left = 63, knob_reach = 12;
  // Runs for locked sliders as well, so merely showing the page cuts a value down to what the
  // fitted part allows. Gear ratios are left alone, and only their knob stops at the end.
  if (n < first_gear) value = clamp(value, 0, most);
  // A most of 0 would divide by zero, so the knob then rests at the left. A final drive of 3 out
  // of 5 stands at 87.
  const real place = most > 0 ? clamp(round(value * groove / most), 0, groove) : real(0);

  auto& held = knobs[n];
  if (!locked) {
    held.step(*this, on_card(left + place - knob_reach, top - 8, 2 * knob_reach, gear_apart));
    if (held.began) {
      // The drag is measured from where the knob stood, so it doesn't jump to the finger, and
      // rounding the value doesn't add up on the way.
      held_from = place;
      click(snd_tick);
    }
  } else if (press_on(*this, on_card(left - knob_reach, top - 8, groove + 2 * knob_reach, gear_apart)).chosen) {
    tuning_help = 1;  // says what would open it
    click(snd_tick);
  }
  const bool follows = held.finger >= 0 && !locked;
  const real at = follows ? clamp(held_from + held.across * board_width / view_wview, 0, groove) : place;
  // Written only when the knob has left its place, so touching it without moving doesn't round a
  // ratio set in hundredths.
  if (at != place) value = in_steps(n, at * most / groove);

  const colour tint = locked ? c_gray : c_white;
  // Drawn at the finger's place, not the value's: the knob glides while the value goes in steps.
  draw_sprite_stretched_ext(sp_tuning_slider, 0, sheet_left + left, sheet_top + top, at, 10, tint, 1);
  draw_sprite_ext(sp_tuning_slider, 1, sheet_left + left + at - 3, sheet_top + top, 1, 1, 0, tint, 1);
  draw_set_halign(fa_right);
  draw_set_colour(merge_colour(c_silver, tint, 0.5));
  draw_text(sheet_left + left + groove, sheet_top + top - (n < first_gear ? 17 : 15), in_words(n, value));
  draw_set_colour(c_white);
  // The art has its lock on the first row, so it is moved down by the row's distance from there.
  if (locked) draw_sprite(sp_start, start::locked, sheet_left, sheet_top + top - first_groove);
}
