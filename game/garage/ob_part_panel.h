// Under the garage's lists: what the chosen part is, and the button that fits it or takes it off.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct part_row;

struct ob_part_panel : instance {
  real rim_front_checkbox = 1, rim_back_checkbox = 1;  // the wheels that new rims go on
  audio_emitter install_snd;                           // of wrench and spray can, never twice at the same pitch

  ob_part_panel() { depth = layers::front; }
  void create() override;
  void draw() override;

 private:
  real changed, changed_at;  // the part that was fitted or taken off last, and the step

  void main_button(const part_row* part);  // EQUIP, UN-EQUIP, or the way to the shop
  void change(const part_row& part);
  void go_shopping();
  void wheel_boxes(const part_row& part);
  void edit_button(const part_row& livery);
  void draw_layer(int frame, real alpha = 1) const;
  void describe(const part_row& part) const;
};
