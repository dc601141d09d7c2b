// The keys on the screen: they type into global.keyboardString. Three pages: capitals, small letters, signs.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

real keyboard_top();  // what lies higher stays free, whether the keys are there or not

struct ob_keyboard : instance {
  struct key {
    real x, y;  // its middle
    real w;
    std::string label;  // says what the key does
    real held;
  };
  arr<key> key_index;
  real keyboard_number, keyboard_upper = 1;  // signs are shown; letters are capitals
  real key_alpha;
  real keyboard_cancel;  // set from outside as well: fade out and go

  ob_keyboard() { depth = layers::board; }
  void create() override;
  void step() override;
  void draw_end() override;
  void key_pressed(int key) override;
  void key_released(int key) override;

 private:
  void lay_out();
  void type(const std::string& label);
};
