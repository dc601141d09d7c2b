#include "game/garage/ob_graph.h"

#include <algorithm>

#include "content/frames/hud.h"
#include "content/frames/menu.h"
#include "game/car/ob_car.h"
#include "game/garage/hub_board.h"
#include "game/global.h"
#include "game/ui/press.h"
#include "game/util/shapes.h"

OBJECT(ob_graph);

namespace {
constexpr int left = 24, width = 190;        // of the plot
constexpr int between = 10, first_seen = 4;  // points lie so far apart; those below stay out of sight
constexpr int raised = 10;                   // a power of nothing is drawn so high
constexpr int neutral = 6, pulls_in = 4;     // gears
constexpr int idle = 900;
const colour blue = make_colour_rgb(59, 144, 255), red = make_colour_rgb(255, 59, 59),
             aqua = make_colour_rgb(78, 255, 226);

// The instrument ends above the car's roof; on screens wider than 16:9 that is higher up.
struct instrument {
  int frame;              // of sp_start
  int base, height;       // of the plot
  int first_line, lines;  // of the figures: the first one's top, and how many stand below one another
  int line, column;       // from one to the next
};
constexpr instrument usual{start::dyno, 230, 124, 102, 7, 18, 0}, wide{start::wide_dyno, 172, 69, 100, 4, 20, 200};
const instrument& shown() { return global.new_base_w / global.new_base_h > low_from::dyno ? wide : usual; }
}  // namespace

void ob_graph::create() {
  if (!instance_exists<ob_car>()) return;
  first<ob_car>().go_on_dyno();
  global.difficulty = 3;  // no gear changes by itself
}

void ob_graph::destroy() {
  global.press_gas = 0;
  first<ob_car>().leave_dyno();
}

// From standing wheels, whatever the engine did before: else all that it gave would count for high revs.
void ob_graph::start_run() {
  if (peak(power).value > 0) {
    power_before = power;
    torque_before = torque;
  }
  power = torque = {};
  graph_set = 1;
  pedal_held = 0;
  next_gear_in = 15;
  global.dyno_start = 1;
  first<ob_car>().rest_on_dyno(idle);
}

void ob_graph::step() {
  if (!instance_exists<ob_car>()) return;
  if (global.dyno_start && global.press_gas) pedal_held = 1;
  if (global.dyno_start && graph_set && in_gear()) graph_set = 0;
  pedal_enable = (pedal_enable || global.dyno_start) && !instance_exists<ob_fade>();
  if (!graph_set) measure();
  work_pedals();
}

// A run is measured in fourth gear. A learner's begins in first, and he hears how the car climbs through the others.
bool ob_graph::in_gear() {
  if (!global.tutorial || global.betamode) return true;
  auto& car = first<ob_car>();
  car.run_on_dyno(car.g == neutral ? real(1) : car.g);
  next_gear_in = max(next_gear_in - 1, 0);
  if (next_gear_in > 0 || car.RPM <= (car.g == 1 ? 2100 : 1900)) return false;
  next_gear_in = car.g == 1 ? 10 : 15;
  car.run_on_dyno(car.g + 1);
  click(snd_shift);
  return car.g == pulls_in;
}

// The best reading counts for the point that the revs have reached, and for those that they have jumped over.
void ob_graph::measure() {
  auto& car = first<ob_car>();
  car.run_on_dyno(pulls_in);
  if (global.press_gas && car.RPM > idle) {
    const int reached = int(clamp(floor(car.RPM / car.REV_LIMIT * points), 0, points));
    const auto read = [&](curve& readings, real value) {
      for (int k = reached; k > 0 && (k == reached || readings[k].value == 0); k--)
        if (value > readings[k].value) readings[k] = {value, car.RPM};
    };
    read(power, car.HP);
    read(torque, car.TQ);
  }
  if (car.RPM < car.REV_LIMIT) return;
  graph_set = 1;
  global.press_gas = global.dyno_start = 0;
}

ob_graph::reading ob_graph::peak(const curve& readings) {
  reading best;
  for (auto& r : readings)
    if (r.value > best.value) best = r;
  return best;
}

void ob_graph::work_pedals() {
  auto& car = first<ob_car>();
  const real bottom = board_bottom();
  const bool gas = press_on(*this, touched_at({580, bottom - 104, 640, bottom})).down || keyboard_check(vk_right);
  if (gas && !pedal_enable) car.run_on_dyno(neutral);
  global.press_gas = gas;

  nos_fade = clamp(nos_fade + (pedal_enable ? 0.05 : -0.05), 0, 1);
  if (!pedal_enable || car.nos_tank_set <= 0) car.arm_nitrous(false);
  else if (press_on(*this, touched_at({6, bottom - 140, 66, bottom - 95})).began) car.arm_nitrous(!car.nos);
}

// ---- the picture

// Horsepower in a pixel. It grows with the highest reading, so that no curve leaves the plot.
real ob_graph::scale() const {
  const auto& car = first<ob_car>();
  const real room_for_it = shown().height - raised;  // what is expected nearly fills it
  real highest = 0;
  for (auto* readings : {&power, &torque, &power_before, &torque_before}) highest = max(highest, peak(*readings).value);
  const real expected = (global.current_hp + 0.1 * clamp(car.REV_LIMIT - 8000, 0, 3000)) / (room_for_it * 0.9);
  return max(expected, highest / (room_for_it - 4));
}

void ob_graph::draw() {
  hub_board board;
  const real bottom = board_bottom();
  const auto& car = first<ob_car>();
  const int base = shown().base, height = shown().height;
  draw_sprite(sp_start, shown().frame, 0, 0);

  if (instance_exists<ob_car>()) {
    draw_grid(false);
    draw_curve(torque_before, blue, 0.4);
    draw_curve(power_before, red, 0.4);
    draw_curve(torque, blue, 1);
    draw_curve(power, red, 1);
    draw_grid(true);
  }
  draw_set_colour(c_white);
  draw_line_width(left - 1, base, left + width, base, 3);
  draw_line_width(left, base, left, base - height, 3);
  if (!instance_exists<ob_car>()) return;

  draw_figures();
  const colour tint = pedal_enable ? c_white : c_gray;
  if (car.nos_tank_set > 0)
    draw_sprite_ext(sp_gauge, gauges::nitrous + bool(car.nos), 0, bottom - 20, 1, 1, 0, tint, nos_fade);
  draw_sprite_ext(sp_gauge, gauges::gas + bool(car.gas), 574, bottom, 1, 1, 0, tint, 1);
}

// A line for each 100 horsepower, or 500 where they would lie too close, and for each 1000 revs; or the ticks at their
// ends.
void ob_graph::draw_grid(bool ticks) const {
  const int base = shown().base, height = shown().height;
  draw_set_colour(aqua);
  draw_set_alpha(ticks ? 1 : 0.2);
  const real thick = ticks ? 2 : 1, thousands = first<ob_car>().REV_LIMIT / 1000;
  const real apart = (scale() > 12 ? 500 : 100) / scale();
  for (real up = 0; up <= height - raised; up += apart) {
    const real y_of = base - raised - up;
    draw_line_width(ticks ? left - 5 : left + raised, y_of, ticks ? left : left + width, y_of, thick);
  }
  for (int k = 0; k <= thousands + 1; k++) {
    const real x_of = left + 10 + clamp((points - first_seen) * between * k / thousands, 0, width - 11);
    draw_line_width(x_of, ticks ? base : base - 10, x_of, ticks ? base + 5 : base - height - 1, thick);
  }
  draw_set_alpha(1);
}

void ob_graph::draw_curve(const curve& readings, colour c, real alpha) const {
  const int base = shown().base;
  const auto x_of = [](int k) { return left + between * (k - first_seen + 1); };
  const auto y_of = [&](int k) {
    return readings[k].value > 0 ? base - raised - readings[k].value / scale() : real(base);
  };
  draw_set_colour(c);
  draw_set_alpha(alpha);
  for (int k = first_seen + 1; k <= points; k++)
    if (readings[k].value > 0) draw_line_width(x_of(k - 1), y_of(k - 1), x_of(k), y_of(k), 2);
  draw_set_alpha(1);
}

void ob_graph::draw_figures() const {
  const auto& car = first<ob_car>();
  const bool pulls = car.RPM > 800 && car.g != neutral;
  const reading hp = peak(power), tq = peak(torque);
  const auto at_revs = [](const char* what, const reading& best) {
    return what + string(round(best.value)) + (best.RPM > 0 ? " (" + string(round(best.RPM)) + "RPM)" : "");
  };
  const real pressure = max(round(car.boost - 3), 0);
  const std::pair<std::string, colour> lines[] = {{"DYNO STATS (AT WHEELS)", c_white},
                                                  {"PSI: " + string(pressure), c_silver},
                                                  {at_revs("PEAK HP: ", hp), c_silver},
                                                  {at_revs("PEAK TQ: ", tq), c_silver},
                                                  {"HP: " + string(pulls ? round(car.HP) : real(0)), red},
                                                  {"TQ: " + string(pulls ? round(car.TQ) : real(0)), blue},
                                                  {"RPM: " + string(round(car.RPM)), c_silver}};
  draw_set_font(fnt_pixel);
  draw_set_halign(fa_left);
  const auto& at = shown();
  for (int n = 0; n < int(std::size(lines)); n++)
    draw_text_shadow(left + width + 14 + at.column * (n / at.lines), at.first_line + at.line * (n % at.lines),
                     lines[n].first, lines[n].second, c_black);
  draw_set_colour(c_white);
}
