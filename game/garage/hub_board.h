// What the garage hub shows lies on a board that fills the screen, wherever the view stands and however close it has
// come. Its upper left corner is (0, 75). Whoever draws on it does so between the braces of a hub_board; whoever wants
// to be touched there asks for the place in the room.
#pragma once
#include "runner/instance.h"

constexpr double board_width = 640, board_top = 75;
real board_bottom();

box touched_at(box drawn);  // in room coordinates: for press_on

// At the car dealer, and outside the hub's room, nothing changes: there everything stands in the room itself.
struct hub_board {
  hub_board();
  ~hub_board();
  hub_board(const hub_board&) = delete;
  hub_board& operator=(const hub_board&) = delete;
};
