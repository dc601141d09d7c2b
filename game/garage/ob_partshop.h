// The part shop: a room full of parts. A tap on one opens its shelf, cards to flick through with a panel below them,
// for what the shop sells or for what the player owns of that kind.
#pragma once
#include "content/part_types.h"
#include "game/ui/counters.h"
#include "game/ui/press.h"

struct ob_partshop : instance, counters {
  std::string inv_type = "none";  // the open shelf; "settings": the menu at the top is out, none answers
  real buy_menu;                  // 1 while a shelf is open
  real sell_menu;                 // 1: it shows the player's own parts
  std::string came_from;          // the garage's list that led here, until another shelf is opened

  real current_b_m = 115;  // how far the panel is down
  real door_x, door_o;     // each half of the door has moved so far; 1 while it opens
  real part_glow, part_glow_o, part_glow_timer;
  const part_shelf* held = nullptr;  // under the finger
  real glow_t;                       // its name fades in

  ob_partshop() { depth = -999; }
  void create() override;
  void room_start() override;
  void room_end() override;
  void begin_step() override;
  void step() override;
  void draw() override;

  void open(const std::string& type);
  void close();
  void one_step_back();  // out of the shelf

 private:
  void to_garage();
  void slide_door();
  void pulse();
  void shelves();
  void draw_room();
  void draw_person();
};
