/*
 * Handles taps on the part shop's panel in step and paints that panel in draw. The presses found
 * in a step are kept in members, so draw can show what is held down. Which shelf is open, whose
 * parts it shows and how far the panel has slid are read from ob_partshop, while the row of cards
 * belongs to ob_parts. Leaving and changing tabs come before paging and trading, and either of
 * them ends the step.
 */
#include "game/garage/ob_partshop_button.h"

#include "content/frames/menu.h"
#include "content/part_types.h"
#include "game/garage/ob_parts.h"
#include "game/garage/ob_partshop.h"
#include "game/garage/part_picture.h"
#include "game/global.h"
#include "game/ui/ob_banner.h"
#include "game/ui/ob_message.h"
#include "game/util/format.h"

OBJECT(ob_partshop_button);

namespace {
constexpr int row = 420;  // of the buttons along the panel's foot
constexpr int tab_width = 112;

constexpr struct {
  int x, frame;  // at rest; pressed and not available follow
  int way;
  bool to_end = false;
} paging[] = {{264, arrow_button::left_end, -1, true},
              {316, arrow_button::left, -1},
              {374, arrow_button::right, 1},
              {426, arrow_button::right_end, 1, true}};  // between the tabs and the deal

ob_partshop& shop() { return first<ob_partshop>(); }
real left() { return view_xview; }
real right() { return view_xview + view_wview; }
real middle() { return view_xview + view_wview / 2; }
// Touch areas and pictures are both measured from here, so they stay together while the panel
// slides.
real top() { return shop().current_b_m; }
real arrow_left(int n) { return view_xview + paging[n].x; }

// The panel hides what lies right of the chosen card. In its free corner the next one is seen, small.
constexpr int next_size = 46;
real next_x() { return right() - 36; }
real next_y() { return top() + 352; }

// An arrow leads on while the aim is above 0 for the way back, or below ends for the way forward.
// The test for ob_parts has to come first, because the row is read from it.
bool leads_on(int arrow) {
  if (!instance_exists<ob_parts>()) return false;
  auto& cards = first<ob_parts>().row;
  return paging[arrow].way < 0 ? cards.aim > 0 : cards.aim < cards.ends;
}
// Null gives false before worth is asked for, and so does a part worth 0. The drawing code relies
// on this when no card is shown.
bool can_sell(const part_row* part) { return part && worth(*part); }
bool can_buy(const part_row* part) { return part && affordable({part->value}); }
}  // namespace

void ob_partshop_button::step() {
  // Cleared ahead of the early returns: draw reads these, and a button would otherwise still look
  // held after a step that stopped short.
  close = deal = tabs[0] = tabs[1] = next = {};
  for (auto& arrow : arrows) arrow = {};
  if (!shop().buy_menu) return;

  close = press_on(*this, {right() - 63, top() + 286, right() - 3, top() + 326});
  // Returns at once, so that no tab, arrow or deal is handled in the step that leaves.
  if (close.chosen || key_on(*this, vk_backspace)) return shop().one_step_back();
  for (int own = 0; own < 2; own++) {
    // The tabs start at 10 and 122 from the left edge; each takes touches over 108 pixels, which
    // leaves a gap of 4.
    const real x = left() + 10 + tab_width * own;
    tabs[own] = press_on(*this, {x, top() + row, x + tab_width - 4, top() + row + 44});
    // A tap on the tab that is already open does nothing. A change ends the step, so paging and
    // trading wait until the next one.
    if (tabs[own].chosen && shop().sell_menu != own) return show(own);
  }
  page();
  trade();
}

// Takes the id instead of the row because it also runs as the answer to a question, some time
// after the row was looked up.
static void sell(real item) {
  if (sell_part(item)) show_banner(banner::sold);
  else click(snd_alert);
}

// A part worth 0 gets the alert sound and no question. Otherwise the text names the car it is
// fitted to, if its slot is above 0, and says whether it was won.
static void ask_to_sell(const part_row& part) {
  if (!worth(part)) return click(snd_alert);
  ask({.text = "ATTENTION##Sell " + part.name + "#for $" + string_thousands(real(worth(part))) + "?##" +
               (part.slot > 0 ? "Fitted to " + global.car_s[part.slot].name + ". " : "") +
               (part.won() ? "You won it." : ""),
       .yes = [item = part.id] { sell(item); }});
}

// sell_menu is set first, then the cards are made again. The prefix "i" asks for the player's own
// parts of the same kind.
void ob_partshop_button::show(bool own) {
  shop().sell_menu = own;
  click(snd_toggle);
  shop_items_make((own ? "i" : "") + shop().inv_type);
}

void ob_partshop_button::page() {
  for (int n = 0; n < 4; n++) {
    const real x = arrow_left(n);
    arrows[n] = press_on(*this, {x, top() + row, x + 50, top() + row + 44});
    if (!arrows[n].chosen || !leads_on(n)) continue;
    auto& cards = first<ob_parts>().row;
    // The outer arrows ask for a move of ends, the inner ones for one of stops, with the sign
    // taken from way.
    cards.go(paging[n].way * (paging[n].to_end ? cards.ends : cards.stops));
  }
  // Half of 46 is 23, so the small picture takes touches from 59 to 13 pixels left of the view's
  // right edge.
  constexpr int reach = next_size / 2;
  next = press_on(*this, {next_x() - reach, next_y() - reach, next_x() + reach, next_y() + reach});
  if (auto& cards = first<ob_parts>().row; next.chosen) cards.go(cards.stops);
}

void ob_partshop_button::trade() {
  deal = press_on(*this, {right() - 130, top() + row, right() - 20, top() + row + 44});
  const bool agreed = deal.chosen || key_on(*this, vk_enter);
  if (!agreed || instance_exists<ob_banner>()) return;  // a second tap was not meant
  auto* part = selected_part();
  if (!part) return;
  // Parts that are fitted or were won are asked about first; others are sold straight away.
  if (shop().sell_menu) return part->slot > 0 || part->won() ? ask_to_sell(*part) : sell(part->id);
  // A result of 0 or less counts as a refusal and gets the alert sound.
  if (buy_part(part->type, part->number) > 0) show_banner(banner::bought);
  else click(snd_alert);
}

// ---- drawing

void ob_partshop_button::draw() {
  // Painted even with no shelf open, so the panel can still be seen while it slides away.
  draw_sprite(sp_start, start::shop_panel, middle() - 360, top() + 15);
  if (!shop().buy_menu) return;
  auto* part = shown_part();
  if (part) {
    draw_facts(*part);
    draw_price(*part);
    draw_next();
  }
  draw_controls(part);
  draw_set_colour(c_white);
}

// Gives an empty string, which draw_lines skips, for a kind without a caption. A figure of "0" is
// also left out under the default caption, but is shown under any other.
static std::string figure(const part_row& part) {
  const std::string name = find_type(part.type).figure, number = part_figure(part);
  if (name.empty() || (name == part_type().figure && number == "0")) return "";
  return string_lower(name) + ": " + number + (part.type == types::ecu ? "+" : "");
}

void ob_partshop_button::draw_facts(const part_row& part) const {
  const real x = middle() + 55;
  draw_set_font(fnt_pixel);
  draw_set_halign(fa_left);
  draw_set_colour(name_colour(part));
  draw_text(x, top() + 320, part.name);
  draw_set_colour(c_silver);
  draw_lines(x, top() + 338, {"type: " + part_kind(part), part_weight(part), part_advice(part), figure(part)});
  draw_set_colour(warning);
  draw_set_halign(fa_right);
  // In the shop the note is what missing_for reports for the selected car; among the player's own
  // parts it names the car that wears this one.
  const std::string note = !shop().sell_menu ? missing_for(part, global.car_sel)
                           : part.slot > 0   ? "EQUIPPED (" + global.car_s[part.slot].name + ")"
                                             : "";
  draw_text(middle() + 40, top() + 402, note);
}

void ob_partshop_button::draw_price(const part_row& part) const {
  const real x = right() - 124, y = top() + 394;
  draw_set_halign(fa_left);
  draw_set_colour(c_yellow);
  if (shop().sell_menu) {
    draw_text(x, top() + 376, "Value: ");
    draw_set_colour(c_white);
    draw_text(x, y, can_sell(&part) ? "$" + string_thousands(real(worth(part))) : "None");
    return;
  }
  draw_text(x, top() + 376, "Price: ");
  draw_price_tag(right() - 128, y, part.value, affordable({part.value}));
}

void ob_partshop_button::draw_next() const {
  // Shrinks to fit 46 pixels but never enlarges: an extent of 92 gives a scale of 0.5, one of 30
  // stays at 1. Holding it darkens it from 0.1 to 0.5.
  if (auto* part = first<ob_parts>().next())
    draw_part(*part, next_x(), next_y(), min(next_size / part_extent(*part), 1), next.down ? 0.5 : 0.1);
}

void ob_partshop_button::draw_controls(const part_row* part) const {
  const bool own(shop().sell_menu), possible = own ? can_sell(part) : can_buy(part);
  auto draw_button = [&](real frame, real x, real lower, colour tone) {
    draw_sprite_ext(sp_button, frame, x, top() + row + lower, 1, 1, 0, tone, 1);
  };
  const int face = own ? word_button::sell : word_button::buy;
  // Grey wins over the held look. The button still takes taps then, and trade decides how to
  // answer them.
  draw_button(face, right() - 130, 0, !possible ? c_gray : deal.down ? c_dkgray : c_white);
  for (int n = 0; n < 2; n++) {
    const real x = left() + 10 + tab_width * n;
    const bool open = n == own;
    draw_button(word_button::shop_tab, x, 0, open ? c_white : c_silver);
    draw_button(n ? word_button::my_parts : word_button::shop_parts, x, open ? 3 : 0, open ? c_white : c_silver);
  }
  for (int n = 0; n < 4; n++) {
    // Added to the arrow's first frame: 0 at rest, 1 while held, and 2 when it leads nowhere, even
    // under a finger.
    const int look = leads_on(n) ? arrows[n].down : 2;
    draw_sprite(sp_arrow, paging[n].frame + look, arrow_left(n),
                top() + row - 11);  // its key lies lower in the picture
  }
  draw_sprite(sp_start, start::close_button + close.down, right() - 720, top() + 15);
}
