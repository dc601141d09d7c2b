// A rounded panel with a labelled bar in each row. No screen has one yet.
#pragma once
#include "game/garage/oStatBar.h"

DECLARE_OBJECT(oStatPanel);

struct oStatPanel : instance {
  real width = 300, height;
  font font_ = fnt_stat_panel;
  real bak_alpha = 0.8, bak_radius = 16;
  real side_padding = 20, object_padding = 10, statbar_height = 25;
  std::vector<std::string> text = {"Stat 1", "Stat 2", "Stat 3", "Stat 4", "Stat 5"};
  std::vector<ref<oStatBar>> bar;  // one for each text that there was at its creation
  real recalc_position = 1;        // asks for the rows to be laid out anew, as a move does

  void create() override;
  void begin_step() override;
  void draw() override;

 private:
  real text_height, object_height;  // of a label, of a row
  real laid_x, laid_y;              // where it was then
  void measure();
};
