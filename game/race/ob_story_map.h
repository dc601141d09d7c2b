// The story map: nine pins on a large picture. The view glides to the chosen one, and a finger drags it about.
// No way leads here yet; a start option opens the room.
#pragma once
#include "game/objects.h"
#include "game/ui/counters.h"
#include "game/ui/pull_down_menu.h"

struct ob_story_map : instance, counters, pull_down_menu {
  struct pin {
    real x, y;    // of its foot
    real reveal;  // of its card, 0 to 1
    real held;
  };
  arr<pin> story_pos;
  real story_current_pos, story_current_pos_prev = -1;
  real story_prev_pos;  // where the player came in

  // The view, without its zoom; how far it is zoomed out, and is to be; where it is to be.
  real _view_wview, _view_hview;
  real _view_scale = 1.5, _view_scale_lerp = 1.5;
  real _view_xview, _view_yview, _view_xview_lerp, _view_yview_lerp;
  real _view_set;       // its size is known
  real _view_lock = 1;  // it glides to the chosen pin; the map can't be touched
  real _scrolling, _scroll_x, _scroll_y;

  real plane_x, plane_y, plane_timer, plane_go;
  real loading = 1;

  real floating_pin_y, floating_pin_bob;  // the chosen pin bobs
  real frm, fade;                         // of the water
  real alpha_b;                           // of the bar at the top
  surface far_view, blurred_view;

  void create() override;
  void begin_step() override;
  void step() override;
  void draw() override;
  void wheel_up() override;
  void wheel_down() override;
  void key_pressed(int key) override;

 private:
  void choose_pin(real n);
  void tap_pins();
  void zoom();
  void drag();
  void glide_view();
  void start_plane();
  void fly();

  void draw_map();
  void draw_ground(real left, real top, real size);
  void draw_pins();
  void draw_bar();
  void menu();
  void copy_pins();
};
