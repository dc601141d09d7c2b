// The car dealer: a region is chosen, its cars stand in a row, and the one in the middle can be bought. Or the player's
// own cars stand there, and can be sold.
#include <algorithm>
#include <ranges>

#include "content/cars.h"
#include "content/frames/menu.h"
#include "game/car/figures.h"
#include "game/data/deals.h"
#include "game/garage/ob_displaycar.h"
#include "game/garage/ob_title_menu.h"
#include "game/global.h"
#include "game/ui/ob_banner.h"
#include "game/ui/ob_message.h"
#include "game/ui/press.h"
#include "game/util/format.h"
#include "game/util/shapes.h"

constexpr int apart = 400;  // of the cars
// Car slots are numbered from 1 to this; 0 stands for no slot.
constexpr int slots = 6;

// The order must match the frames from race_card::continents and continent_names, which
// choose_region() picks by the same index.
static constexpr struct { const char *key, *name; } regions[] = {{"na", "AMERICA"}, {"eu", "EUROPE"}, {"as", "ASIA"}};

void car_dealer::clear_row() {
  instance_destroy_all<ob_displaycar>();
  // The references go together with their cars. Until a new row is filled, on_show() has nothing
  // to return.
  dcar = {};
}

ob_displaycar& car_dealer::add_car() {
  auto& car = instance_create<ob_displaycar>(0, podium_y);
  // Writing to the index just past the end lengthens the row by one cell. The car's x is set
  // later, by place_row().
  dcar[dcar.cells.size()] = car;
  return car;
}

void car_dealer::begin_row(real place) {
  row.stops = apart;
  // The way from the first car to the last: six cars give 400 * 5 = 2000. The 1.0 keeps the
  // subtraction out of unsigned arithmetic.
  row.ends = apart * (dcar.cells.size() - 1.0);
  row.ratio = 2;  // half a screen brings the next car
  row.ease = 0.2;
  row.jump(apart * place);
  // Set here already, so that browse() doesn't take the opening place for a change and play the
  // swipe.
  centre = row.stop();
  place_row();
}

// Each car in the light when it is its turn
void car_dealer::place_row() {
  // The car at place n is in the middle when row.place is 400 * n. Half its rim spacing is taken
  // off, so that the car is centred and not its x.
  const real middle = view_xview + view_wview / 2 - row.place;
  for (int place = 0; place < int(dcar.cells.size()); place++)
    dcar[place]->x = middle - dcar[place]->car_rim_spacing / 2 + apart * place;
}

void car_dealer::ask_for_region() { car_buy_menu = sort_choose = 1; }

bool car_dealer::row_waits() const { return sort_choose && !dcar.cells.empty(); }

void car_dealer::back_to_row() {
  sort_choose = 0;
  // ask_for_region() has set this to 1, even if the player's own cars were in the row. The car on
  // show tells which row it is: only an owned one has a slot number.
  car_buy_menu = !on_show().car_num;
}

// From the cheapest to the dearest; in the light stands the best that the player can pay.
void car_dealer::line_up_region(const char* region) {
  clear_row();
  sorting = region;
  sort_choose = 0;
  for (int model : dealer_cars(region) | std::views::reverse) add_car().offer(model);
  // Prices rise along the row, so the number of affordable cars less one is the place of the
  // dearest of them: with three affordable, place 2.
  begin_row(std::ranges::count_if(dcar.cells, [](auto& car) { return affordable({car->price}); }) - 1.0);
}

// For developers: every model by its number, also the one that nobody sells
void car_dealer::line_up_all() {
  clear_row();
  sorting = "all";
  sort_choose = 0;
  for (int model = 0; model < car_models; model++) add_car().offer(model);
  begin_row(0);
}

// The last slot first
void car_dealer::show_own_cars() {
  clear_row();
  car_buy_menu = sort_choose = 0;
  for (int slot = slots; slot > 0; slot--)
    if (global.car_slot[slot]) add_car().show_own(slot);
  begin_row(0);
}

// Needs a filled row and a centre within it, so ask only after begin_row().
const ob_displaycar& car_dealer::on_show() const { return *dcar[centre]; }

void ob_title_menu::open_dealer() {
  instance_create<ob_sidebuttons>(0, 0);
  ask_for_region();
}

void ob_title_menu::showroom() {
  draw_sprite(sp_start, start::dealer_panel, view_xview + (view_wview - 720) / 2, view_yview + view_hview - 480);
  // Everything below asks for the car on show, and while the region is still open there may be no
  // row at all.
  if (sort_choose) return choose_region();
  show_slots();
  // Comes before the price, the button and the figures, since it may change the centre; so all
  // three speak of the same car.
  browse();
  show_price();
  if (car_buy_menu) sell_car_on_show();
  else buy_car_back();
  show_figures();
}

void ob_title_menu::choose_region() {
  const real top = view_yview + max(view_hview - 360, 0) / 2;
  draw_darkness(0.5);
  draw_sprite(sp_start, start::regions, view_xview, top - 130);
  constexpr int wide = 128;
  for (int n = 0; n < 3; n++) {
    const real at_x = view_xview + view_wview / 2 + wide * (n - 1), at_y = top + 134;
    // The tiles are as wide as their centres are apart, so they touch without overlapping.
    const press tile = press_on(*this, {at_x - wide / 2, at_y - wide / 2, at_x + wide / 2, at_y + wide / 2});
    const real size = tile.down ? 1.25 : 1;
    draw_sprite_ext(sp_racemenu, race_card::continents + n, at_x, at_y, size, size, 0, tile.down ? c_gray : c_white, 1);
    draw_sprite(sp_racemenu, race_card::continent_names + n, at_x, at_y);
    if (!tile.chosen) continue;
    click();
    // Also resets sort_choose, so the next call of showroom() goes on to the row.
    line_up_region(regions[n].key);
  }
  if (!global.disable_debug_scripts && key_on(*this, 'A')) line_up_all();
}

// Two rows of marks, filled for each car that the player has.
void ob_title_menu::show_slots() const {
  // Marks are filled by the number of cars, not by which slots hold them. Three stand in a line:
  // slot 4 is the second of the lower one.
  for (int slot = 0; slot < global.car_slot_own; slot++)
    draw_sprite_ext(sp_car_slot, slot < cars_owned(), view_xview + view_wview - 260 + slot % 3 * 50,
                    view_yview + view_hview - (slot < 3 ? 40 : 20), 0.5, 0.5, 0, c_white, 1);
}

// Large arrows lead to the next car, small double ones above them to the end of the row. A finger pushes it, the wheel
// turns it.
void ob_title_menu::browse() {
  constexpr int arrow_top = 196, ends_top = 202, between = 258, bottom = 328, below_buttons = 54;
  const real top = view_yview + below_buttons;
  const auto arrows = [&](real left, bool there, int way, int ends_frame, int key) {
    enum { idle, pressed, at_the_end };
    const auto touched = [&](real from, real to) {  // also a blind one, or the finger would hold the row
      const press found = press_on(*this, {left, from, left + 120, to});
      return there ? found : press();
    };
    const press next = touched(between, bottom), end = touched(max(top, ends_top), between);
    const auto look = [&](const press& p) { return !there ? at_the_end : p.down ? pressed : idle; };
    // A negative way mirrors the picture, which then reaches to the left of its origin; hence the
    // extra 100.
    draw_sprite_ext(sp_arrow, arrow_button::next_car + look(next), way > 0 ? left : left + 100, arrow_top, way, 1, 0,
                    c_white, 1);
    draw_sprite(sp_arrow, ends_frame + look(end), left + (way > 0 ? 38 : 12), ends_top);
    if (next.chosen || (there && key_on(*this, key))) row.go(way * apart);
    // The whole length of the row is enough to reach the end from any place.
    if (end.chosen) row.go(way * row.ends);
  };
  arrows(580, row.aim < row.ends, 1, arrow_button::right_end, vk_right);
  if (!under_menu) arrows(40, row.aim > 0, -1, arrow_button::left_end, vk_left);

  // Follows the arrows, so that a press on one of them is taken before the row looks for a finger
  // to follow.
  row.step(*this, {view_xview, top, view_xview + view_wview, bottom});
  place_row();
  // The swipe sounds once for each change of the middle car, whether arrow, key, finger or wheel
  // caused it.
  if (centre == row.stop()) return;
  centre = row.stop();
  click(snd_swipe);
}

void ob_title_menu::show_price() const {
  const auto& car = on_show();
  // A car on sale has its own price, while an owned one is valued by its slot.
  const whole price = car_buy_menu ? whole(car.price) : car_worth(car.car_num);
  draw_set_font(fnt_pixel);
  draw_set_halign(fa_left);
  draw_set_colour(c_yellow);
  draw_text(560, 339, car_buy_menu ? "Price:" : "Value:");
  if (car_buy_menu && car.car == hidden_car) draw_text_shadow(560, 358, "NONE", c_white, c_black);
  else draw_price_tag(557, 358, price, !car_buy_menu || global.money >= price);
}

// An impossible deal is only drawn grey. The press is still returned, so that the callers can
// answer it with a message or an alert; they must check the conditions again.
bool ob_title_menu::deal_button(real face, bool possible) {
  constexpr int left = 554, top = 385;
  const press deal = press_on(*this, {left, top, left + 108, top + 42});
  draw_sprite_ext(sp_button, face, left, top, 1, 1, 0, !possible ? c_gray : deal.down ? c_silver : c_white, 1);
  return deal.chosen;
}

static void tell_slots_full() {
  tell("ATTENTION##Head over to the garage to#buy another car slot!##You currently have (" +
           string(global.car_slot_own) + ") full slots.",
       13);
}

void ob_title_menu::sell_car_on_show() {
  const auto& car = on_show();
  const bool room_for_it = cars_owned() < global.car_slot_own;
  if (!deal_button(word_button::buy, room_for_it && affordable({car.price}) && car.car != hidden_car)) return;
  // Full slots get the advice to buy another only while there are fewer than six. With all six
  // full, slot stays 0 and the alert sounds.
  if (!room_for_it && global.car_slot_own < slots) return tell_slots_full();
  const real slot = room_for_it ? buy_car(car.car, {car.price}, car.current_pal) : real(0);
  if (!slot) return click(snd_alert);
  show_banner(banner::bought);
  // The car is already bought when its name is asked for. The slot is captured by value, because
  // the answer comes after this function has returned.
  ask({.text_i = 5, .text = "ATTENTION##Name your new car!", .named = [slot](auto& name) {
         global.car_s[slot].name = name;
         global.save = 1;
       }});
}

void ob_title_menu::buy_car_back() {
  // No new sale is started while a banner is up, such as the one for the car just sold.
  if (!deal_button(word_button::sell, cars_owned() > 1) || instance_exists<ob_banner>()) return;
  if (cars_owned() < 2) return click(snd_alert);
  // Kept as a number, so the answer sells the car that was asked about, whatever the row shows by
  // then.
  const real slot = on_show().car_num;
  ask({.text = "ATTENTION##Sell " + global.car_s[slot].name + "#for $" + string_thousands(real(car_worth(slot))) +
               "?##Its parts stay with you,#its tuning is lost.",
       .yes = [slot] {
         if (!sell_car(slot)) return;
         show_banner(banner::sold);
         // The row still contains the sold car, so it is built anew from the slots.
         first<ob_title_menu>().show_own_cars();
       }});
}

void ob_title_menu::show_figures() {
  const auto& car = on_show();
  // An owned car is measured as it stands in its slot, one on sale by its model alone.
  const car_figures figures = car.car_num ? figures_of(global.car_s[car.car_num]) : figures_of_model(car.car);
  // The figures are left in globals; place_bar() below is given only a number and a place.
  global.stopspeed = figures.top_speed;
  global.shp = figures.power;
  global.swieght = figures.weight;
  global.sgrip = figures.grip;

  draw_set_font(fnt_pixel);
  draw_set_halign(fa_left);
  draw_set_colour(c_yellow);
  for (auto& region : regions)
    if (car_buy_menu && !under_menu && sorting == region.key) draw_text(65, 339, std::string("REGION: ") + region.name);
  draw_set_colour(c_white);
  constexpr const char* captions[] = {"SPEED:", "POWER:", "WEIGHT:", "GRIP:"};
  for (int n = 0; n < 4; n++) {
    // Two columns, filled downwards: speed and power at 65, weight and grip at 230.
    const real left = n < 2 ? 65 : 230, top = n % 2 ? 390 : 355;
    draw_text(left, top, captions[n]);
    place_bar(n, left, top + 19);
  }
}
