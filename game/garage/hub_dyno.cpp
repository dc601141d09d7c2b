// The button that pays for a run on the dyno, and what stands above it. The run itself is ob_graph's.
#include "content/frames/menu.h"
#include "game/data/deals.h"
#include "game/garage/hub_board.h"
#include "game/garage/ob_graph.h"
#include "game/garage/ob_title_menu.h"
#include "game/global.h"
#include "game/ui/press.h"
#include "game/util/shapes.h"

constexpr int price_of_run = 200;

// An unknown language gives "ERROR", and a known one with a line other than 0 or 1 gives an empty
// text.
std::string scr_load_language(const std::string& language, int line) {
  static const char* const texts[2][2] = {{"DYNO IN PROGRESS", "DONE..."}, {"TEST CHN 1", "TEST CHN 2"}};
  const int known = language == "USA" ? 0 : language == "CHN" ? 1 : -1;
  return known < 0 ? "ERROR" : line == 0 || line == 1 ? texts[known][line] : "";
}

void ob_title_menu::dyno_button() {
  if (!global.dyno) return;
  const real top = board_bottom() - 55;
  // draw_dyno() draws the button at the same place on the board, so the two must be changed
  // together.
  const press start = press_on(*this, touched_at({20, top, 128, top + 43}));
  col_d = global.dyno_start ? c_gray : start.down ? c_dkgray : c_white;
  // While a run is on, neither the button nor the key starts or pays for another.
  if ((!start.chosen && !key_on(*this, vk_enter)) || global.dyno_start) return;
  // Exactly 200 isn't enough; draw_dyno() colours the price by the same limit.
  if (global.money <= price_of_run || !pay({price_of_run})) return click(snd_alert);
  click();
  // From now on, whenever no run is on, draw_dyno() shows the closing text in place of "PRICE:".
  dyno_start_end = 1;
  first<ob_graph>().start_run();
}

void ob_title_menu::draw_dyno() {
  const real top = board_bottom() - 55;
  draw_sprite(sp_start, start::icon_bar, board_width - 90, top - 320 + s);
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_left);
  if (global.dyno_start) {
    const bool waits = !first<ob_graph>().pedal_held;
    draw_text_shadow(30, top - 19, waits ? "HOLD THE GAS" : scr_load_language(global.language, 0), c_white, c_black);
  } else {
    draw_text_shadow(30, top - 37, dyno_start_end ? scr_load_language(global.language, 1) : "PRICE:", c_white, c_black);
    draw_text_shadow(30, top - 19, "$" + string(price_of_run), global.money > price_of_run ? c_yellow : c_red, c_black);
  }
  draw_set_colour(c_white);
  // The colour comes from dyno_button(), which also greys it during a run.
  draw_sprite_ext(sp_button, word_button::start, 20, top, 1, 1, 0, col_d, 1);
}
