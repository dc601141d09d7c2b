#include "game/garage/ob_parts.h"

#include <algorithm>

#include "content/parts.h"
#include "game/data/catalogue.h"
#include "game/garage/hub_board.h"
#include "game/garage/ob_partshop.h"
#include "game/garage/part_picture.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/rooms.h"
#include "runner/input.h"

OBJECT(ob_parts);

constexpr double spacing = 100;
constexpr double focus = 25;  // so near to the middle a card is selected
constexpr double page = 4;    // cards

static bool in_shop() { return room == rm_partshop; }

// On wide screens the car's figures reach down to where the strip would begin, else the button does.
static real strip_begins() { return global.isWidescreen && !global.custimize ? 180 : 128; }
constexpr int half_card = 35;       // of the longest exhausts
constexpr int panel_reaches = 260;  // right of the middle, with the mark at its end

// ---- the list

bool ob_parts::own() const { return list[0] == 'i' && find_type(list).name != list; }  // "intake" begins like that, too
std::string ob_parts::kind() const { return own() ? list.substr(1) : list; }

static bool belongs(const part_row& part, const std::string& kind) {
  return kind == types::flair ? part.mark == flair_mark : kind == find_type(part.type).list_name();
}

void ob_parts::read_cards() {
  const bool own = this->own(), is_flair = kind() == types::flair;
  cards = part_rows(own ? "items" : "shop");
  std::erase_if(cards, [&](auto& part) { return !belongs(part, kind()); });

  // where parts are sold, and among flair, the stock one shows only when there is nothing else
  if (own && !nothing_bought() && (in_shop() || is_flair)) std::erase_if(cards, &part_row::stock);

  const bool dearest_first = own && !in_shop();  // equal ones keep their order
  if (is_flair)
    std::ranges::stable_sort(cards,
                             [&](auto& a, auto& b) { return dearest_first ? b.type < a.type : a.type < b.type; });
  else
    std::ranges::stable_sort(cards,
                             [&](auto& a, auto& b) { return dearest_first ? b.value < a.value : a.value < b.value; });
  row.ends = spacing * (cards.size() - 1.0);
  read_at = deals_made();
}

bool ob_parts::nothing_bought() const { return std::ranges::all_of(cards, &part_row::stock); }

const char* ob_parts::shelf() const {
  const auto& type = find_type(kind());
  return type.shelf.label ? type.name : types::bodykit;  // panels come with their kit
}

// The livery that was being painted, else what the car wears.
void ob_parts::choose_card() {
  auto chosen = std::ranges::find(cards, std::exchange(global.go_part, 0), &part_row::id);
  if (chosen == cards.end()) chosen = std::ranges::find(cards, global.car_sel, &part_row::slot);
  if (chosen == cards.end()) return;
  row.aim = spacing * (chosen - cards.begin());
  row.place += row.aim;
}

void shop_items_make(const std::string& key) {
  instance_destroy_all<ob_parts>();
  show_debug_message("Items Type: " + key + " Made");
  if (key == "free") return;
  auto& strip = instance_create<ob_parts>(0, 0);
  strip.list = key;
  strip.read_cards();
  if (!in_shop()) strip.choose_card();
}

// ---- the strip

void ob_parts::create() {
  // in the shop the panel has a window for the chosen card; in the garage the cards lie on top of everything
  depth = in_shop() ? layers::shop_cards : layers::board;
  row.stops = spacing;
  row.place = 420;  // they glide in from the left
}

real ob_parts::middle() const { return in_shop() ? view_xview + view_wview / 2 : board_width / 2; }

real ob_parts::card_x(int i) const { return middle() + spacing * i - row.place; }

const part_row* ob_parts::selected() const {
  const int i(round(row.place / spacing));
  return i >= 0 && i < int(cards.size()) && abs(row.place - spacing * i) < focus ? &cards[size_t(i)] : nullptr;
}

const part_row* ob_parts::shown() const {
  return last >= 0 && last < int(cards.size()) ? &cards[size_t(last)] : nullptr;
}

const part_row* ob_parts::next() const {
  auto* part = shown();
  return part && part != &cards.back() ? part + 1 : nullptr;
}

const part_row* selected_part() { return instance_exists<ob_parts>() ? first<ob_parts>().selected() : nullptr; }
const part_row* shown_part() { return instance_exists<ob_parts>() ? first<ob_parts>().shown() : nullptr; }

void ob_parts::step() {
  if (read_at != deals_made()) read_cards();
  const real bottom = in_shop() ? view_yview + view_hview : board_bottom();
  const box zone = in_shop() ? box{view_xview, bottom - 165, view_xview + view_wview, bottom - 50}
                             : touched_at({strip_begins(), bottom - 104, board_width, bottom});
  row.ratio = in_shop() ? real(1) : board_width / view_wview;
  row.step(*this, zone);
  if (row.tapped) {
    const real aside = (device_mouse_x(row.hold.finger) - view_xview) * row.ratio - board_width / 2;
    real cards_on = round(aside / spacing);
    if (in_shop()) cards_on = min(cards_on, 0);                    // on the right are price and buttons
    else if (cards_on > 0 && aside < panel_reaches) cards_on = 1;  // they lie under it: nobody can aim at the second
    else cards_on = max(cards_on, -1);                             // no other is seen there
    row.go(spacing * cards_on);
  }

  auto* part = selected();
  if (part) last = int(part - cards.data());
  const real now = part ? part->id : real(-1);
  if (part && now != ticked) audio_play_sound(snd_tick, 0, false);
  ticked = now;
}

void ob_parts::key_released(int key) {
  if (covered(*this)) return;
  if (key == vk_right) row.go(spacing);
  if (key == vk_left) row.go(-spacing);
  if (key == vk_numpad2) row.go(page * spacing);
  if (key == vk_numpad1) row.go(-page * spacing);
}

std::string rim_place(const part_row& rims, real slot) {
  auto& car = global.car_s[slot];
  if (rims.stock() && car.rim_style == stock_rims) return "ALL";
  if (rims.slot != slot) return "";
  const bool front = rims.number == car.rim_front - 1000, rear = rims.number == car.rim;
  return front && rear ? "ALL" : front ? "FRONT" : rear ? "REAR" : "";
}

// ---- drawing

// the chosen part fills the frame around it, but for the corner where a wrench lies
constexpr double beside_wrench = 6;
static real chosen_scale(const part_row& part) {
  constexpr double inside = 82, largest = 1.5;  // beyond it the pixels show
  return min((inside - (can_adjust(part) ? 2 * beside_wrench : 0)) / part_extent(part), largest);
}

// What can't be fitted; and among the parts to sell, what isn't for sale.
bool ob_parts::crossed_out(const part_row& part) const {
  if (in_shop() && own()) return part.type == types::decals && part.number == own_livery;
  return !part.slot && !missing_for(part, global.car_sel).empty();
}

static void draw_badge(real frame, colour tone, real x, real y, real dark) {
  draw_sprite_ext(sp_blackbox, frame, x, y, 1, 1, 0, tone, 1);
  draw_sprite_ext(sp_blackbox, frame, x, y, 1, 1, 0, c_black, dark);
}

void ob_parts::draw_card(const part_row& part, real at, bool chosen) const {
  constexpr int worth_mark = 2, wrench = 3;
  const real height = chosen && in_shop() ? y - 1 : y;
  const real aside = abs(at - middle()) / middle();
  const real dark = chosen ? real(0) : in_shop() ? aside * 0.6 : min(0.2 + aside, 0.8);  // the shop's board is lit
  const real aside_of_wrench = chosen && can_adjust(part) ? beside_wrench : 0;
  draw_part(part, at - aside_of_wrench, height - aside_of_wrench, chosen ? chosen_scale(part) : real(1), dark);
  if (crossed_out(part)) draw_sprite_ext(sp_cancel_logo, 0, at, height, 0.5, 0.5, 0, c_white, 1);

  const bool prize = part.value > 2999 && part.mark == from_crate;
  const real corner = at + 32, foot = height + 14;  // clear of the part
  if (can_adjust(part)) draw_badge(wrench, c_white, corner - (prize ? 20 : 0), foot, dark);
  if (prize) draw_badge(worth_mark, value_colour(part.value), corner, foot, dark);
}

void ob_parts::draw() {
  const hub_board in_garage;
  y = in_shop() ? first<ob_partshop>().current_b_m + 352 : board_bottom() - 52;
  auto* chosen = selected();
  const real seen = middle() + spacing;
  const real seen_left = in_shop() ? seen : middle() - strip_begins() - half_card;
  const int from(max(0, ceil((row.place - seen_left) / spacing))),
      to(min(cards.size(), (row.place + seen) / spacing + 1));
  for (int i = from; i < to; i++) draw_card(cards[size_t(i)], card_x(i), &cards[size_t(i)] == chosen);
}
