// The level editor, for developers: a street is put together from layers, and a car drives through it. Nothing of it is
// stored. The chosen layer follows the mouse, the right button opens a menu, Space begins and ends a test drive.
#pragma once
#include <functional>

#include "game/layers.h"
#include "game/objects.h"
#include "game/ui/strip.h"
#include "runner/draw.h"

struct level_row {
  real x, y;
  int type = 0, image = 0;  // what it shows, from the catalogue
  int repeat = 1;           // so often side by side, or without end
  int depth = 0;            // 0 lies farthest back
  static constexpr int endless = -1;
  bool operator==(const level_row&) const = default;
};

// The layers of the street, or those behind it.
struct level_table {
  level_row unused;  // what a row is before anybody touches it
  std::vector<level_row> rows;
  int current_layer = 0, layers_activated = 0;  // the chosen one, and the last in use
  int mouse_in_layer = -1;                      // the one under the mouse
  int selected = 0, layer_depth_change = 0;     // all of them, or one depth, flash for so many more pictures
  level_row& chosen() { return rows[size_t(current_layer)]; }
  bool built() const;  // there is something to lose
};

struct ob_level_maker : instance {
  bool level_debug_mode = true;  // boxes, outlines and names are shown
  bool disable_car = true;       // layers are edited; else a car drives
  int current_type = 1;          // which ones are edited: 0 the street, 1 what lies behind it
  level_table level_layer, level_bg_layer;
  std::vector<std::vector<background>> level_background;  // the catalogue, by type
  static constexpr int max_layers = 10;                   // depths
  int level_bg_parralax[max_layers];                      // percent of the view's way that each moves along
  bool parralax_on = false;

  ob_level_maker() { depth = layers::scenery; }
  void create() override;
  void destroy() override;
  void begin_step() override;
  void step() override;
  void end_step() override;
  void draw() override;
  void key_pressed(int key) override;
  void room_end() override { instance_destroy(); }

  level_table& edited() { return current_type == 0 ? level_layer : level_bg_layer; }

  // what the menu offers
  void scr_level_snap(bool right, bool ask);  // to one side of another layer: of the one before, unless it asks
  void scr_level_viewsnap();
  void scr_level_select(int layer);  // -1: none
  void scr_level_delete();

 private:
  bool editing() const { return level_debug_mode && disable_car; }
  void edit();
  void drive();
  void follow_car();

  real rim_blur;    // the player's option, which the editor borrows
  real cloud_x[4];  // how far the clouds in each slot of the room have drifted

  // dragging
  grab hand;
  bool mouse_in_box = false;  // or in the menu
  bool _scrolling = false;
  real _scroll_x_prev, _scroll_y_prev;  // where the layer was on the screen
  void drag_layer();

  // what is seen of the street
  surface bgsurf;
  real view_xview_prev, zoom_prev = 1;
  const background& image_of(const level_row& row) const;
  real width_of(const level_row& row) const { return background_get_width(image_of(row)) * row.repeat; }
  colour tint_of(level_table& table, int layer);
  void draw_layers(level_table& table);
  void draw_layer(level_table& table, int layer);
  void draw_marks(level_table& table, int layer, box place);
  void draw_blurred_street();
  void draw_guidelines() const;

  // the boxes: what is measured in them is multiplied by `scale`
  friend struct box_row;
  real scale = 1;
  real boxes_right, boxes_bottom;
  bool info_open = true, layer_open = true, parralax_open = true, lanes_open = true;
  bool auto_place_on = true, auto_view_move_on = true, draw_lines = true, show_clouds = true;
  int current_parralax = 0;
  real next_xview, next_yview;  // the view moves when all boxes are drawn
  void draw_boxes();
  void draw_box(real& top, real height, const char* title, bool& open, void (ob_level_maker::*rows)(real),
                bool answers = true);
  void level_settings(real top);
  void layer_settings(real top);
  void parralax_settings(real top);
  void lane_settings(real top);
  void add_layer();
  void scr_level_load_bg(int type);
  real view_beside_boxes() { return edited().chosen().x - (10 + boxes_right) * scale; }
};

bool ask_about_street(const std::function<void()>& leave);  // false: nothing was built
