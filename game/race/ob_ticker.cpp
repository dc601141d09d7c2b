/*
 * Runs lines of text about the race's result from right to left over a small strip. Creation
 * prepares the lines and picks the first from the result; each draw moves the text, changes the
 * line when it has gone, paints the strip on a surface and sets it on the result board if there is
 * one. The movement is counted in draws.
 */
#include "game/race/ob_ticker.h"

#include "game/global.h"
#include "game/race/ob_complete.h"

OBJECT(ob_ticker);

namespace {
enum line { winner, loser, jumped = 5, praise = 6, comfort = 8 };
constexpr real enters_at = 400, gone = -40, move = 4;

std::string praise_text(const std::string& name) {
  if (global.tournament_mode) {
    if (global.tournament_status == tournament::quarter) return name + " MADE IT INTO THE SEMIFINALS!";
    if (global.tournament_status == tournament::semi) return name + " MADE IT INTO THE FINALS!";
    if (global.tournament_status == tournament::final) return name + " WON THE TOURNAMENT!";
  }
  const real wins = global.highscore[score::wins];
  return "GOOD JOB " + name + "!  YOU SECURED " + string(wins) +
         (wins > 1 || global.tournament_mode ? " WINS!" : " WIN!");
}

std::string comfort_text(const std::string& name) {
  if (global.tournament_mode) return name + " HAS FALLEN OUT OF THE TOURNAMENT";
  const real losses = global.highscore[score::losses];
  return "BETTER LUCK NEXT TIME " + name + "!  YOU HAVE " + string(losses) + (losses > 1 ? " LOSSES." : " LOSS.");
}
}  // namespace

void ob_ticker::create() {
  font_pos = enters_at;
  const std::string name = string_upper(without_accents(global.name));  // the lamps know capitals only
  ticker_message[winner] = "WINNER!";
  ticker_message[loser] = "LOSE!";
  ticker_message[jumped] = "FALSE START...";
  ticker_message[praise] = praise_text(name);
  ticker_message[comfort] = comfort_text(name);
  tm = tm_start = global.win > 0 && !global.falsestart ? winner : loser;
  win = global.win;
}

void ob_ticker::draw() {
  if (!surface_exists(tickersurf))
    tickersurf = surface_create(sprite_get_width(sp_ticker_main), sprite_get_height(sp_ticker_main));

  draw_set_font(global.ticker_font);
  if (font_pos > gone - string_width(ticker_message[tm])) {
    if (ticker_counter < ticker_speed) ticker_counter += 1;
    // At a speed of 0 or 1 the text moves on each draw, at 3 on every third.
    if (ticker_counter >= ticker_speed) {
      font_pos -= move;
      ticker_counter = 0;
    }
  } else {
    // After WINNER! the praise follows and then repeats itself; a loser's two lines take turns.
    tm = tm >= comfort ? tm_start : win > 0 ? real(praise) : real(comfort);
    font_pos = enters_at;
  }
  // Set on each draw, so after a false start no other line gets its turn.
  if (global.falsestart) tm = jumped;

  surface_set_target(tickersurf);
  draw_clear_alpha(c_black, 0);
  draw_set_alpha(1);
  draw_set_colour(c_white);
  draw_sprite(sp_ticker_main, 0, 0, 0);
  draw_set_halign(fa_left);
  draw_text(font_pos, 0, ticker_message[tm]);
  surface_reset_target();

  if (auto& board = first<ob_complete>(); instance_exists<ob_complete>()) {
    x = board.race_board_x + 183;
    y = board.main_y_set + board.current_main_y + 104;
  }
  draw_surface(tickersurf, x, y);
}
