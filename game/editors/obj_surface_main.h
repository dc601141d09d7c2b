// The livery editor, a small paint program: the drawing, three times as large, with the car on top of it that wears it.
// A mouse paints where it points. Fingers push a cursor about as on a trackpad, and the tool works while the corner
// under the left thumb, or X, is held.
#pragma once
#include <functional>

#include "content/frames/editors.h"
#include "game/objects.h"
#include "game/ui/strip.h"
#include "runner/draw.h"

struct obj_surface_main : instance {
  real tool_trash;  // request: clear the drawing
  real show_drawing = 1, show_car = 1;
  real info, info_page, info_page_num = 10;  // help is open, on which page, and the last one
  std::string info_page_name = "COLOR SELECTION";
  real tool_type, info_tool_save;  // the tool at hand, and the one before help was opened

  real tool_size = 1;                // of pen, line and eraser
  real tool_fill;                    // 1: rectangles and ovals are outlines
  real sticker_type, sticker_flood;  // which one; 1: one for each press, else a trail
  real sensitivity;                  // the cursor is as fast as the finger, half or a quarter as fast

  colour color_slot[8];
  real color_ps;              // the slot in use
  colour color;               // what its colour paints
  real color_picker_load[8];  // how long each slot has been held: then its colour can be mixed

  real mouse_x_pos, mouse_y_pos;  // the cursor
  real cursor_x, cursor_y;        // the pixel of the drawing under it
  bool tool_held = false, tool_pressed = false, tool_released = false;

  obj_surface_main() { depth = 99; }
  void create() override;
  void step() override;
  void draw() override;
  void open_help(real page = 0);
  void close_help();
  void wheel_down() override { refresh(); }
  void game_end() override;

  bool unsaved() const;  // something was painted since the livery was loaded or saved
  bool store();

  static int canvas_scale();  // pixels of the view for one of the drawing; they lie on its grid
  static real canvas_left(), canvas_top();
  static constexpr int bar_height = 60;  // the tools, at the lower edge

 private:
  static constexpr int width = 220, height = 70;  // of the drawing

  surface surface_gore;     // the drawing
  surface surface_overlay;  // what the tool would add to it
  sprite temp_sprite;       // the drawing as the car wears it, and what is left when the surfaces are lost
  std::vector<sprite> undo;
  size_t undo_pos = 0;   // the state that is shown
  bool painted = false;  // since then
  sprite stored;         // the state that is on disk

  // the cursor
  grab hand;
  real hand_x, hand_y;  // where the cursor was when the finger came down
  bool mouse_paints = false;
  press thumb;  // on the corner
  real window_w, window_h;
  void steer();
  void hold_tool();

  // the drawing
  void keep_surfaces();
  void refresh();
  void record();
  void turn_back(int steps);
  void export_drawing() const;

  // the tools
  real line_start_x, line_start_y;  // where the stroke or shape began
  bool previews() const;
  void preview();
  void paint();
  void use_tool();
  void draw_stroke() const;
  void draw_shape() const;
  void draw_sticker() const;
  void draw_spray() const;

  // what is seen
  void turn_page();
  void draw_help() const;
  static box canvas();  // as much of it as is seen
  void draw_canvas();
  void draw_car();
  void draw_frame();
  void draw_bar();
  press touched(real x, real y) const;
  press button(real left, int column, int row, real frame, bool lit = false, colour c = c_white) const;
  void colours();
  void tools();
  void settings();
  void choose_sticker();
  void utilities();
};

void ask_to_save_livery();
bool ask_about_drawing(const std::function<void()>& leave);  // false: all of it is saved
void ask_to_clear_livery();
