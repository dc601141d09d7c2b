/*
 * Draws the application surface again through the motion blur shader. When switched on, it also
 * leaves the GUI at the size of the room and hands the ratio back in vRatio; otherwise it touches
 * nothing.
 */
#include "game/spare/screen_blur.h"

#include "runner/input.h"
#include "runner/room.h"

void draw_SHADER_motionBlur(real on, real& vRatio) {
  if (on != 1) return;
  display_set_gui_size(room_width, room_height);
  vRatio = os_type == os_android ? display_get_gui_width() / display_get_gui_height() : real(1);
  shader_set(shader_motionBlur);
  shader_set_uniform_f(shader_get_uniform(shader_motionBlur, "u_vRatio"), vRatio);
  shader_set_uniform_f(shader_get_uniform(shader_motionBlur, "u_amplitude"), 0.05);
  // Half a turn in radians, which points to the left.
  shader_set_uniform_f(shader_get_uniform(shader_motionBlur, "u_angle"), 3.14159265359);
  draw_surface(application_surface, 0, 0);
  shader_reset();
}
