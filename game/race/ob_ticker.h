// The strip over the head of the result board, on which one line after the other runs by.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_ticker : instance {
  surface tickersurf;
  real font_pos;        // left edge of the line on the strip
  real ticker_counter;  // frames since the last move
  real ticker_speed;    // frames for each move; the mouse wheel sets it
  arr<std::string> ticker_message;
  real tm, tm_start;  // the line that runs, and the first one
  real win;           // how the race had ended when the strip was made

  ob_ticker() { depth = layers::front; }
  void create() override;
  void draw() override;
  void wheel_up() override { ticker_speed += 1; }
  void wheel_down() override { ticker_speed = max(ticker_speed - 1, 0); }
};
