// The player's card. Until there is one, it hands the menu back at once.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_profile : instance {
  real current_player_skin, current_player_outfit;  // as chosen so far
  real current_option_x, alpha_o;                   // the card's place, and how far it has faded in

  ob_profile() { depth = layers::panel; }
  void step() override;
};
