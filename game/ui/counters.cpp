/*
 * Draws the money, diamond and crate counts at the top right of the view, and small labels for
 * amounts and prices. notice_money() compares the money with global.moneyprevious and, on a
 * change, starts the drifting figure, which draw_counters() then moves and fades. The fade
 * advances in the drawing itself, so a second call in one frame makes it run twice as fast.
 */
#include "game/ui/counters.h"

#include "content/frames/menu.h"
#include "game/global.h"
#include "game/util/format.h"

// bright enough for the darkest rooms
static constexpr colour gained = 96 + 256 * 236 + 65536 * 112, lost = 255 + 256 * 92 + 65536 * 92;

void counters::draw_top_bar(real size) {
  draw_sprite_ext(sp_start, start::top_bar, view_xview + view_wview * 0.5 - 360 * size, view_yview - 75 * size, size,
                  size, 0, c_white, draw_get_alpha());
}

// The change counts as seen at once, so a second call in the same step returns false. A change
// during a fade starts the fade again, with the new difference alone.
bool counters::notice_money() {
  const real change = real(global.money) - global.moneyprevious;
  if (change == 0) return false;
  text_fade = 0;
  text_alpha = money_draw_fade = 1;
  money_diff = change;
  global.moneyprevious = global.money;
  return true;
}

void counters::draw_counters(real shown_money, real size) {
  draw_counters(shown_money, global.diamonds, global.crates, size);
}

void counters::draw_counters(real shown_money, real shown_diamonds, real shown_crates, real size) {
  const real right = view_xview + view_wview, alpha = draw_get_alpha();
  const auto write = [&](real from_right, real y, const std::string& text) {
    draw_text_transformed(right - from_right * size, view_yview + y * size, text, size, size, 0);
  };
  const auto sum = [&](real money) { return plain ? string(money) : string_thousands(money); };
  draw_set_halign(fa_right);
  draw_set_font(global.pixel_font);
  draw_set_colour(c_white);
  // a rich player's money pushes its coin aside, and all that stands before it
  constexpr int across = 720, tall = 100, room_for_money = 82, behind_coin = 614;
  // A text 100 wide gives 18: all that is left of behind_coin moves 18 further left, and the
  // second draw_wells() fills the gap with the 18 columns from behind_coin on.
  const real more = clamp(string_width(sum(shown_money)) - room_for_money, 0, 60);
  const auto draw_wells = [&](real from, real to, real aside) {
    draw_sprite_part_ext(sp_start, start::counters, from, 0, to - from, tall, right - (across - from + aside) * size,
                         view_yview - 75 * size, size, size, c_white, alpha);
  };
  draw_wells(behind_coin, across, 0);
  if (more > 0) draw_wells(behind_coin, behind_coin + more, more);
  draw_wells(0, behind_coin, more);
  write(20, 2, sum(shown_money));
  write(127 + more, 2, string(shown_diamonds));
  write(179 + more, 2, string(shown_crates));
  if (!money_draw_fade) return;

  // From 1 down by 0.02 takes about 50 calls, in which the figure sinks by 25 times size.
  text_alpha -= 0.02;
  text_fade += 0.5;
  const bool gain = money_diff > 0;
  const std::string figure = sum(money_diff);
  draw_set_alpha(text_alpha);
  draw_set_colour(c_black);
  if (!plain) write(20, 10 + text_fade, figure);
  draw_set_colour(gain ? gained : lost);
  write(20, 9 + text_fade, gain ? "+" + figure : figure);
  draw_set_colour(c_white);
  draw_set_alpha(alpha);
  if (text_alpha <= 0) money_draw_fade = 0;
}

void draw_amount(real x, real y, real amount) {
  const std::string many = string(amount);
  const real right = x + 30, top = y - 33;
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_right);
  draw_set_colour(c_black);
  // A text 20 wide gets a box from x + 5 to x + 35.
  draw_roundrect_ext(right - string_width(many) - 5, top, right + 5, top + 18, 6, 6, false);
  draw_set_colour(c_white);
  draw_text(right, top + 3, many);
  draw_set_halign(fa_left);
}

void draw_price_tag(real x, real y, real price, bool affordable) {
  const std::string figure = string_thousands(price);
  draw_set_font(fnt_pixel);
  draw_set_halign(fa_left);
  // Measured without the dollar sign, and after the font is set, as the width depends on it. The
  // right end lands between x + 6 and x + 66.
  const real wide = clamp(string_width(figure), 16, 76);
  if (wide > 52) draw_sprite(sp_button, word_button::price_middle, x + 10, y);  // beside the point
  draw_sprite(sp_button, word_button::price_right, x - 10 + wide, y);
  draw_sprite(sp_button, word_button::price_left, x, y);
  draw_set_colour(affordable ? c_white : c_red);
  draw_text(x + 11, y + 2, "$" + figure);
  draw_set_colour(c_white);
}
