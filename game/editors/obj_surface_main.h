#pragma once
#include "game/objects.h"

struct obj_surface_main : instance {
  real save, tool_trash;  // requests: keep the drawing, clear it
  real show_drawing = 1, show_car = 1;
  real info, info_page, info_page_num = 10;  // help is open, on which page, and the last one
  std::string info_page_name = "COLOR SELECTION";
  real tool_type, info_tool_save;  // the tool at hand, and the one before help was opened

  obj_surface_main() { depth = 99; }
};
