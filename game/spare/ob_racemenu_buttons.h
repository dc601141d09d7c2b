// A row of race buttons. No room has one yet.
#pragma once
#include "game/objects.h"

DECLARE_OBJECT(ob_racemenu_buttons);

struct ob_racemenu_buttons : instance {
  real menu_item, menu_layer = 1;
  real num_buttons[3] = {3, 4, 2};  // by layer
  real xx = 20, button_width = 104;
  arr<real> button;  // where each stands

  void create() override;
  void draw() override;
};
