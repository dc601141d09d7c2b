// What the car dealer of the hub shows, and which car stands in the middle of his row. Here everything stands in the
// room itself, not on the hub's board.
#pragma once
#include "game/objects.h"
#include "game/ui/strip.h"

constexpr int podium_y = 302;  // of the cars' wheels, in the room

struct car_dealer {
  real car_buy_menu = 1;         // 1: cars for sale; 0: the player's own, which he buys back
  real sort_choose = 1;          // asks where the cars on sale shall come from
  std::string sorting;           // that region: "na", "eu" or "as"
  arr<ref<ob_displaycar>> dcar;  // the row, from the left
  strip row;                     // how far it has been pushed
  real centre;                   // the place in it that stands in the middle
  real gl;                       // frame of the light there
  bool under_menu = false;       // the menu is pulled down over the left arrows and the region's name

  void ask_for_region();
  bool row_waits() const;  // behind that question: one can go back to it
  void show_own_cars();

 protected:
  void line_up_region(const char* region);
  void line_up_all();
  void back_to_row();
  void clear_row();
  ob_displaycar& add_car();
  void begin_row(real place);
  void place_row();
  const ob_displaycar& on_show() const;
};
