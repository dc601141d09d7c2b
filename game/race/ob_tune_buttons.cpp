/*
 * Runs the race menu: three buttons open drag, street or online, and rows of cards then lead layer
 * by layer to the start. Input is read inside draw(): chosen_card finds the tapped slot, choose
 * writes its meaning to the globals, and next_layer brings the following row, while begin_step
 * glides buttons and cards to their targets. The open menu's flag and menu_layer together decide
 * through row_of which cards lie there. A tournament leaves differently: start_race just marks the
 * entry, and enter_tournament, on a later draw, waits for the advert, takes the fee and changes
 * the room.
 */
#include "game/race/ob_tune_buttons.h"

#include <algorithm>

#include "content/frames/menu.h"
#include "game/car/difficulty.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/data/deals.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/online/ob_interstitial.h"
#include "game/race/obj_lighting.h"
#include "game/rooms.h"
#include "game/ui/press.h"
#include "game/util/ease.h"
#include "game/util/format.h"
#include "game/util/particles.h"

OBJECT(ob_tune_buttons);
static const in_front of_others(kind_of<ob_tune_buttons>, modal::race_choice,
                                [] { return first<ob_tune_buttons>().open(); });

namespace {
// a room pixel is twice as large here as elsewhere
constexpr double size = 0.5;
constexpr int button_width = 45, button_height = 43, gap = 2;
constexpr int card_y = 66, card_reach = 26;
constexpr int evening = 30;  // how dark the street is while no cards lie over it
constexpr int first_lines = 60;

// These are the values of menu_layer and also index the rows below and the heading frames, so
// their order is the order in which the player walks through them.
enum { race_or_tournament, difficulty_layer, length_layer, weather_layer, start_layer };
enum { drag, street, online };

// which pictures lie on the cards, by slot; the middle one comes first, then left, then right
struct card_row {
  // A table may have five cards at most, since cards_of fills this array without looking at its
  // length.
  int frames[5], count;
};
constexpr card_row cards_of(const auto& table) {
  card_row row = {};
  for (auto& choice : table) row.frames[row.count++] = choice.card;
  return row;
}

// The order is that of the cards, not of the lengths: slot 0, in the middle, is the half mile and
// stands for race_l 1, slot 1 for 0 and slot 2 for 2.
constexpr struct {
  int card, race_l, record;
} lengths[] = {{race_card::half_mile, 1, score::half_mile},
               {race_card::quarter_mile, 0, score::quarter_mile},
               {race_card::one_mile, 2, score::mile}};
constexpr struct {
  int card;
  bool night, rain, snow;
} weathers[] = {{race_card::night, true, false, false},
                {race_card::day, false, false, false},
                {race_card::rain, false, true, false},
                {race_card::snow, false, true, true}};  // snow is cold rain

constexpr card_row drag_races = {{race_card::drag_race, race_card::coming_soon, race_card::tournament}, 3},
                   strip_lengths = cards_of(lengths),
                   street_races = {{race_card::free_run, race_card::capture_the_flag, race_card::battle}, 3},
                   streets = {{race_card::highway, race_card::mountains}, 2},
                   online_streets = {{race_card::highway, race_card::any_track, race_card::quarter_mile}, 3},
                   skies = cards_of(weathers), go = {{race_card::start}, 1};
// The second column stays empty because row_of answers the difficulty layer itself, before it
// looks in here.
constexpr card_row rows[3][5] = {{drag_races, {}, strip_lengths, skies, go},
                                 {street_races, {}, streets, skies, go},
                                 {street_races, {}, online_streets, skies, go}};
const card_row levels = cards_of(difficulties), tournaments = cards_of(tournament_classes);
// Offsets from the middle of the view, 64 between neighbours. An even row has no middle card, so
// its first one lies at 32 and the second at -32. The tap areas are 52 wide and don't touch.
constexpr int card_places[2][5] = {{0, -64, 64, -128, 128}, {32, -32, 96, -96, 160}};  // for odd and even rows

bool takes(const tournament_class& tournament, real class_now) {
  return class_now >= tournament.lowest && class_now <= tournament.highest;
}

// With no menu open this gives online, so begin_step, which runs then too, still finds a row.
int kind_of_race(const ob_tune_buttons& menu) { return menu.menu_drag ? drag : menu.menu_street ? street : online; }
const card_row& row_of(const ob_tune_buttons& menu) {
  if (menu.menu_layer == difficulty_layer) return menu.menu_drag && global.tournament_mode ? tournaments : levels;
  return rows[kind_of_race(menu)][int(menu.menu_layer)];
}
}  // namespace

void ob_tune_buttons::create() {
  global.ctf = 0;
  global.difficulty = 1;
  // Target and position are the same at first, so nothing moves until draw() sets a target inside
  // the view. The starts are 100 apart, which keeps the buttons from rising as one block.
  for (int n = 0; n < 3; n++) button_y[n] = current_button_y[n] = view_yview + 256 + 100 * n;
  if (!global.rim_blur) return;
  lines = part_system_create();
  // cards() draws the system itself, to get the streaks between the band and the headings.
  part_system_automatic_draw(lines, false);
  part_system_position(lines, view_xview, view_yview);
  line = speed_line();
}

void ob_tune_buttons::begin_step() {
  for (int n = 0; n < 3; n++) glide(current_button_y[n], button_y[n], update_speed);
  for (int n = 0; n < row_of(*this).count; n++) glide(current_button[n], button[n], update_speedb);
}

bool ob_tune_buttons::searching() const { return global.found_player || global.search_player; }
bool ob_tune_buttons::open() const { return menu_drag || menu_street || menu_online; }

void ob_tune_buttons::close() {
  menu_drag = menu_street = menu_online = menu_layer = 0;
  cancel_entry();
}

void ob_tune_buttons::draw() {
  if (!searching()) choose_kind();
  if (first<ob_car>().x > 0)
    for (real& y_of : button_y) y_of = view_yview + view_hview - 24;

  for (auto& light : all<obj_lighting>()) {
    if (open() && light.darkness_set > 0) light.darkness_set -= 5;
    if (!open() && light.darkness_set < evening) light.darkness_set += 5;
  }
  if (open()) {
    cards();
  } else {
    // The choice of capture the flag lasts while a menu is open. start_race leaves the room
    // without closing it, so the choice is still there for the race.
    global.ctf = 0;
    first<ob_car>().carry_flag(false);
  }
  col1 = menu_drag ? c_dkgray : c_white;
  col2 = menu_street ? c_dkgray : c_white;
  if (!searching()) draw_buttons();

  draw_set_alpha(1);
  draw_top_bar(size);
  if (!global.tournament_mode) notice_money();
  draw_counters(global.money, size);
  if (global.rim_blur) streaks();
}

// ---- drag, street, online

void ob_tune_buttons::choose_kind() {
  real* const kinds[] = {&menu_drag, &menu_street, &menu_online};
  for (int n = 0; n < 3; n++) {
    if (n == online && global.betamode) continue;  // it wears a lock
    const real left = view_xview + gap + (button_width + gap) * n, top = current_button_y[n];
    if (!press_on(*this, {left, top, left + button_width, top + button_height}).chosen) continue;
    // Read before close() clears the three flags; otherwise a tap on the open menu's button would
    // open it again instead of closing it.
    const bool opens = !*kinds[n];
    close();
    *kinds[n] = opens;
    global.ctf = global.streetbattle = global.tournament_mode = 0;
    global.difficulty = 1;
    first<ob_car>().carry_flag(false);
    if (n != online) global.mountains = 0;
    if (n == drag) global.drag_track = track::tsukuba;
    // Needs the new flags and layer 0, for row_of counts the cards from them.
    spread_cards();
    return click();
  }
}

void ob_tune_buttons::draw_buttons() {
  const colour tints[] = {col1, col2, c_white};
  const int faces[] = {word_button::drag, word_button::street, word_button::online};
  const auto left = [](int n) { return view_xview + gap + (button_width + gap) * n; };
  const auto face = [](int frame, real at_x, real at_y, colour tint) {
    draw_sprite_ext(sp_button, frame, at_x, at_y, size, size, 0, tint, 1);
  };
  // The shadows go first, as they reach 9 to the left and would otherwise darken the button
  // before. They share the height of the last button.
  for (int n = 0; n < 3; n++) face(word_button::shadow, left(n) - 9, current_button_y[2] + 5, c_white);
  for (int n = 0; n < 3; n++) face(faces[n], left(n), current_button_y[n], tints[n]);
}

// ---- cards

void ob_tune_buttons::spread_cards() {
  for (int n = 0; n < 5; n++) button[n] = card_places[row_of(*this).count % 2 == 0][n];
}

void ob_tune_buttons::cards() {
  const auto layer = [](int frame) {
    draw_sprite_ext(sp_start, frame, view_xview, view_yview - 65, size, size, 0, c_white, 1);
  };
  // Runs before the taps are read, so an entry marked by start_race in this frame is taken up in
  // the next one at the earliest.
  if (menu_drag) enter_tournament();
  if (!global.search_player) {
    layer(menu_drag ? start::drag_band : menu_street ? start::street_band : start::online_band);
    draw_set_blend_mode(bm_add);
    part_system_drawit(lines);
    draw_set_blend_mode(bm_normal);
    layer(start::headings + int(menu_layer));

    int slot = chosen_card();
    if (menu_layer == start_layer && key_on(*this, vk_enter)) slot = 0;
    if (slot >= 0 && menu_layer == start_layer) start_race();
    else if (slot >= 0 && choose(slot)) next_layer(slot);
    else if (slot >= 0) click(snd_alert);
    draw_cards();
  }
  if (menu_layer > 0) {
    arrow_back();
  } else if (key_on(*this, vk_backspace)) {
    click(snd_racemenu_back);
    close();
  }
}

// The slot of the card that was tapped, or -1.
int ob_tune_buttons::chosen_card() {
  int slot = -1;
  for (int n = 0; n < row_of(*this).count; n++) {
    const real at_x = view_xview + view_wview * 0.5 + current_button[n], at_y = view_yview + card_y;
    const press card = press_on(*this, {at_x - card_reach, at_y - card_reach, at_x + card_reach, at_y + card_reach});
    col_menu[n] = card.down ? c_gray : c_white;
    if (card.chosen) slot = n;
  }
  return slot;
}

void ob_tune_buttons::draw_cards() {
  const auto& row = row_of(*this);
  // Compares addresses, which works because row_of returns a reference to the table itself. A copy
  // would be no tournament row any more.
  const bool tournament = &row == &tournaments;
  // Other layers reset the scale, so the times shrink anew whenever the lengths come up. best_time
  // takes off 0.025 per card, thus 0.075 per frame with three cards, and is down to half size
  // after about seven frames.
  if (menu_layer != length_layer) text_scale1 = 1;
  for (int n = 0; n < row.count; n++) {
    if (tournament && !enters(n)) col_menu[n] = c_gray;
    draw_sprite_ext(sp_racemenu, row.frames[n], view_xview + view_wview * 0.5 + current_button[n], view_yview + card_y,
                    size, size, 0, col_menu[n], 1);
    if (menu_drag && menu_layer == length_layer) best_time(n);
  }
  if (tournament) tournament_hint();
  if (menu_drag && global.tournament_mode && menu_layer == start_layer) {
    const auto& entered = tournament_entered();
    hint("Entry $" + string_thousands(entered.fee) + ", prize $" + string_thousands(entered.purse) +
         "#You shift gears by hand");
  }
}

void ob_tune_buttons::best_time(int slot) {
  const int record = lengths[slot].record;
  static const auto at_first = player_globals().highscore;  // times to beat, that nobody drove
  // Times count downwards, so a record is shown when it lies below the initial one; an equal time
  // still gives the dashes.
  const real best = global.highscore[record];
  if (text_scale1 > 0.5) text_scale1 -= 0.025;
  draw_set_colour(c_white);
  draw_set_halign(fa_center);
  draw_set_font(global.pixel_font);
  draw_text_transformed(view_xview + view_wview * 0.5 + current_button[slot] + 3, view_yview + card_y - 11,
                        best < at_first[record] ? "Ä" + scr_convert_time(best) : "--", text_scale1, text_scale1, 0);
  draw_set_halign(fa_left);
}

// The next cards come out from under the one that was tapped.
void ob_tune_buttons::next_layer(int slot) {
  click(snd_racemenu_go);
  const bool tournament = menu_drag && global.tournament_mode && menu_layer == difficulty_layer;
  // A tournament has no choice of length or weather: it jumps from layer 1 to 4, and arrow_back
  // jumps the same way back.
  menu_layer = tournament ? real(start_layer) : menu_layer + 1;
  // Must come before spread_cards, which overwrites the place of the tapped card in button.
  for (real& at : current_button) at = button[slot];
  spread_cards();
  if (menu_online && menu_layer == start_layer) find_rival();
}

void ob_tune_buttons::arrow_back() {
  const real right = view_xview + view_wview;
  const press arrow = press_on(*this, {right - 40, view_yview + 10, right, view_yview + 40});
  col_a = arrow.down ? c_dkgray : c_white;
  if (arrow.chosen || key_on(*this, vk_backspace)) {
    click(snd_racemenu_back);
    cancel_entry();
    if (menu_online) global.search_player = global.found_player = 0;
    const bool tournament = menu_drag && global.tournament_mode && menu_layer == start_layer;
    menu_layer = tournament ? real(difficulty_layer) : menu_layer - 1;
    for (real& at : current_button) at = button[0];
    spread_cards();
  }
  draw_sprite_ext(sp_arrow, arrow_button::back, right - 40, view_yview - 10, size, size, 0, col_a, 1);
}

// ---- what the cards mean

bool ob_tune_buttons::choose(int slot) {
  if (menu_layer == weather_layer) {
    // Handled ahead of the online case, so the weather is set for online races too, while their
    // other choices are accepted without being stored.
    choose_weather(slot);
    return true;
  }
  if (menu_online) return true;
  if (menu_drag && menu_layer == length_layer) {
    global.race_l = lengths[slot].race_l;
    return true;
  }
  if (!instance_exists<ob_car>()) return false;
  return menu_drag ? choose_drag(slot) : choose_street(slot);
}

bool ob_tune_buttons::choose_drag(int slot) {
  if (menu_layer == race_or_tournament) {
    // The middle-left card changes no mode. It is refused in betamode, and choose() then returns
    // false, which sounds the alert and keeps the layer.
    if (slot == 1) return !global.betamode;
    global.tournament_mode = slot == 2;
  } else if (!global.tournament_mode) {
    global.difficulty = difficulties[slot].level;
  } else {
    if (!enters(slot)) return false;
    global.tournament_type = tournament_classes[slot].type;
  }
  return true;
}

bool ob_tune_buttons::choose_street(int slot) {
  if (menu_layer == race_or_tournament) {
    global.ctf = slot == 1;
    first<ob_car>().carry_flag(slot == 1);
    global.streetbattle = slot == 2;
  } else if (menu_layer == difficulty_layer) {
    global.difficulty = difficulties[slot].level;
  } else {
    global.mountains = slot;
  }
  return true;
}

void ob_tune_buttons::choose_weather(int slot) {
  const auto& chosen = weathers[slot];
  global.night_set = chosen.night;
  global.rain_set = chosen.rain;
  global.snow_set = global.snow = chosen.snow;
  if (!global.rim_blur || menu_online) return;
  // Runs the streaks 60 steps ahead while they can't be seen, so that they are already spread over
  // the view when streaks() fades them in on the start layer.
  part_type_alpha1(line, 0);
  for (int n = 0; n < first_lines; n++) {
    streak();
    part_system_update(lines);
  }
}

void ob_tune_buttons::start_race() {
  if (menu_online) return;
  if (global.sound_v) click(snd_begin);
  if (menu_street) return room_goto(rm_cruise);
  if (!global.tournament_mode) return room_goto(rm_drag);
  // A further tap while the advert exists must not start a second one.
  if (instance_exists<ob_interstitial>()) return;
  ad_tournament = 1;
  // Without adverts, or on Windows, there is nothing to wait for, and enter_tournament goes on at
  // the next draw.
  ad_playing = global.adsEnabled && os_type != os_windows;
  if (ad_playing) instance_create<ob_interstitial>(0, 0);
}

// ---- tournaments

bool ob_tune_buttons::enters(int slot) const {
  const auto& tournament = tournament_classes[slot];
  // Money equal to the fee is enough, and both ends of the class range count as inside.
  return global.money >= tournament.fee && takes(tournament, class_index(global.class_));
}

void ob_tune_buttons::tournament_hint() {
  const int least = std::ranges::min(tournament_classes, {}, &tournament_class::fee).fee;
  bool too_dear = false;  // for this car, while others are cheaper
  // Each fitting class overwrites the answer, so the last one would decide if several fitted. One
  // with the least fee never counts as too dear: whoever can't pay that gets the second hint
  // instead.
  for (auto& tournament : tournament_classes)
    if (takes(tournament, class_index(global.class_)))
      too_dear = tournament.fee > least && global.money < tournament.fee;
  if (too_dear) {
    hint("Requirements are not met#Try using a lower class car", merge_colour(c_red, c_white, 0.3));
  } else if (global.money < least) {
    hint("TIP:  A minimum of $" + string_thousands(least) + " is#required to join tournaments");
  } else {  // no car is of every class
    hint("TIP:  Use the required class car#to join specific tournaments");
  }
}

// Two lines at the lower right.
void ob_tune_buttons::hint(const std::string& text, colour c) {
  draw_set_colour(c);
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_right);
  draw_text_transformed(view_xview + view_wview - 7, view_yview + view_hview - 22, text, size, size, 0);
  draw_set_colour(c_white);
}

// The fee is paid when the advert is over, or didn't come, and the room is left at once.
void ob_tune_buttons::enter_tournament() {
  if (ad_playing && instance_exists<ob_interstitial>()) {
    const std::string status = first<ob_interstitial>().status;
    // The time runs down only while the advert has reported nothing. Once it is below 0 the entry
    // goes on as if the advert had failed.
    if (status.empty()) ad_timer -= 1;
    if (status == "done" || status == "fail" || ad_timer < 0) ad_playing = 0;
    if (status == "done") instance_destroy_all<ob_interstitial>();
  }
  if (menu_layer != start_layer || !ad_tournament || ad_playing || !global.tournament_mode) return;
  // Cleared before paying: if pay() refuses, the player stays here and has to tap start again,
  // instead of the payment being tried in every frame.
  ad_tournament = 0;
  const int fee = tournament_entered().fee;
  if (!pay({fee})) return;
  global.tournament_bet = fee;
  room_goto(rm_tourn);
}

void ob_tune_buttons::cancel_entry() {
  // An advert is removed only if it belongs to a pending entry.
  if (ad_tournament) instance_destroy_all<ob_interstitial>();
  ad_tournament = ad_playing = 0;
}

// ---- online

void ob_tune_buttons::find_rival() {
  for (auto& rival : all<ob_ai_car>()) rival.come_as_guest();
  // From now on searching() hides the buttons and cards() leaves out the cards, so the arrow back
  // is what remains to end the search.
  global.search_player = 1;
}

// ---- streaks of light

void ob_tune_buttons::streak() {
  c += 1;
  part_system_position(lines, view_xview, view_yview);
  // The limit is drawn anew as 2 or 3 on each call, so a line comes at the third call or else at
  // the fourth. It starts 100 left of the view, between 46 and 92 below its top.
  if (c <= irandom(1) + 2) return;
  part_particles_create(lines, -100, 46 + irandom(46), line, 1);
  c = 0;
}

void ob_tune_buttons::streaks() {
  if (menu_layer == start_layer) {
    // Twenty frames from nothing to full. On other layers no new lines are made and those still
    // flying fade out at the same pace.
    if (particle_a < 1) particle_a += 0.05;
    streak();
  } else if (particle_a > 0) {
    particle_a -= 0.05;
  }
  part_type_alpha1(line, particle_a);
}
