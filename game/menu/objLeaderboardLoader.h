// Asks for the page that the list wants and turns its wheel until it comes.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct objLeaderboardLoader : instance {
  objLeaderboardLoader() {
    depth = layers::board + 6;
    sprite_index = sp_gloves;
  }
  void create() override;
  void step() override;

  // what came for this board and period: a page, and why it isn't the one that was asked for
  void arrived(const std::string& key, const ds_list& page, const std::string& error);
};
