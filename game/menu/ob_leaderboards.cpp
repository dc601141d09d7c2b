/*
 * Turns taps into a class, a distance and a period, and asks objLeaderboard for the matching list
 * once the taps have ceased. The three choose methods only note the wish in leaderboard_set and
 * wind up leaderboard_timer; ask_when_settled() runs after them in each step and sends it. So they
 * have to keep this order, or a board of the step before would be asked for.
 */
#include "game/menu/ob_leaderboards.h"

#include "content/frames/dialogs.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/menu/objLeaderboard.h"
#include "game/online/flox.h"
#include "game/ui/press.h"

OBJECT(ob_leaderboards);
static const in_front of_others(kind_of<ob_leaderboards>, modal::leaderboards);

namespace {
constexpr int pause_after_choice = 15, pause_after_period = 5;
constexpr int no_class = 10;

const struct {
  const char* type;
  int label;  // frame of sp_message
} distances[] = {
    {"quartermile", panel_part::quarter_mile}, {"half-mile", panel_part::half_mile}, {"mile", panel_part::one_mile}};
const struct {
  const char *name, *scope;
  int frame, top;
} periods[] = {{"all_time", globals::fx_all_time, panel_part::all_time, 147},
               {"this_week", globals::fx_this_week, panel_part::this_week, 183},
               {"today", globals::fx_today, panel_part::today, 218}};

// A type that isn't in the table counts as the last one, the mile.
int distance_of(const std::string& type) {
  int n = 0;
  while (n < 2 && type != distances[n].type) n++;
  return n;
}
}  // namespace

void ob_leaderboards::step() {
  open_or_close();
  ok_button();
  if (cancel_menu) return;
  if (at_rest() && !instance_exists<objLeaderboard>()) instance_create<objLeaderboard>(0, 0);
  choose_class();
  choose_distance();
  choose_period();
  ask_when_settled();
}

void ob_leaderboards::destroy() {
  instance_destroy_all<objLeaderboardLoader>();
  instance_destroy_all<objLeaderboard>();
}

// Another board starts with its all-time list. With "none" as the current period, the comparison
// in ask_when_settled() surely finds a difference, even if all_time was shown before.
static void chosen(ob_leaderboards& panel) {
  panel.leaderboard_set = "all_time";
  panel.leaderboard_current = "none";
  panel.leaderboard_timer = pause_after_choice;
  click(snd_tick);
}

void ob_leaderboards::choose_class() {
  // 1, -1, or 0 if neither or both are chosen. A step beyond 0 or 10 is ignored, it doesn't wrap
  // around.
  const real by = button(139, 289, 198, 312).chosen - button(139, 338, 198, 363).chosen;
  if (by != 0 && class_ + by >= 0 && class_ + by <= no_class) {
    class_ += by;
    chosen(*this);
  }
}

void ob_leaderboards::choose_distance() {
  const int before = distance_of(leaderboard_type);
  const int now = before + button(469, 139, 524, 168).chosen - button(227, 139, 280, 168).chosen;
  if (now != before && now >= 0 && now <= 2) {
    leaderboard_type = distances[now].type;
    chosen(*this);
  }
  // Worked out in each step, because the class may have changed as well as the distance.
  leaderboard_class = class_ == no_class ? "none" : class_board(class_, leaderboard_type);
}

void ob_leaderboards::choose_period() {
  for (auto& p : periods) {
    if (!button(139, panel_y + p.top, 198, panel_y + p.top + 28).chosen) continue;
    leaderboard_set = p.name;
    // leaderboard_current stays, so a tap on the period already shown asks for nothing, unless its
    // list had failed.
    leaderboard_timer = pause_after_period;
    click(snd_toggle);
  }
}

void ob_leaderboards::ask_when_settled() {
  if (leaderboard_timer > 0) leaderboard_timer -= 1;
  // "none" means that no wish is waiting. Each new choice has set the timer anew, so of several
  // quick taps only the last leads to a request.
  if (leaderboard_timer > 0 || leaderboard_set == "none") return;
  const bool again = !first<objLeaderboard>().error.empty();
  if (leaderboard_set != leaderboard_current || again) {
    leaderboard_current = leaderboard_set;
    for (auto& list : all<objLeaderboard>())
      for (auto& p : periods)
        if (leaderboard_set == p.name) list.ask(board(), p.scope);
  }
  leaderboard_set = "none";
}

void ob_leaderboards::draw() {
  draw_body(panel_part::leaderboards);
  part(sp_message, distances[distance_of(leaderboard_type)].label, 0, panel_y);
  // Between a choice and its request there is no current period; all_time is marked then, as that
  // is what will be asked for.
  const std::string shown = leaderboard_current == "none" ? "all_time" : leaderboard_current;
  for (auto& p : periods) part(sp_message, p.frame, 0, panel_y, shown == p.name ? c_gray : c_white);

  part(sp_class_badge, class_, 141, panel_y + 286, c_white, 0, 0.75);
  draw_set_font(global.pixel_font);
  if (class_ != no_class) {
    draw_set_halign(fa_right);
    draw_set_valign(fa_bottom);
    // Class 0 reads 100 and class 9 reads 1000.
    const std::string number = string((class_ + 1) * 100);
    draw_set_colour(c_black);
    draw_set_alpha(alpha_o * 0.5);
    write(194, panel_y + 305, number);
    draw_set_colour(merge_colour(c_silver, c_white, 0.5));
    draw_set_alpha(alpha_o);
    write(194, panel_y + 304, number);
  }
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
  draw_set_font(fnt_pixel);
  draw_set_colour(c_silver);
  write(213, panel_y + 323, first<objLeaderboard>().leaderboard_msg);
  draw_set_colour(c_white);
  draw_set_alpha(1);
}
