// The welcome after START: black bars slide in, a guide says a few words, and the menu waits until they are read.
#pragma once
#include "game/objects.h"

struct ob_tutorial_log : instance {
  arr<std::string> message;
  real did_create_dialogue, did_display_dialogue;                           // the guide has begun; he was asked to
  real overlay_top, overlay_bottom, overlay_top_lerp, overlay_bottom_lerp;  // inner edges of the bars
  real overlay_zoom = 1;                                                    // the bars stand

  ob_tutorial_log() { depth = 1; }
  void create() override;
  void step() override;
  void draw_gui() override;
};
