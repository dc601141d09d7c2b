/*
 * Draws at a small fixed size and enlarges the window by zoom: 320 by 240 becomes 640 by 480.
 */
#include "game/spare/obj_camera.h"

OBJECT(obj_camera);

void obj_camera::create() {
  surface_resize(application_surface, gameWidth, gameHeight);
  view_wport = view_wview = gameWidth;
  view_hport = view_hview = gameHeight;
  display_set_gui_size(gameWidth, gameHeight);
  room_speed = 60;
  if (keyboard_check_pressed('R')) game_restart();
}

void obj_camera::step() {
  const real width = gameWidth * zoom, height = gameHeight * zoom;
  // One matching side is enough to leave the window alone, and so is full screen.
  if (window_get_height() == height || window_get_width() == width || window_get_fullscreen()) return;
  window_set_size(width, height);
  surface_resize(application_surface, gameWidth, gameHeight);
}
