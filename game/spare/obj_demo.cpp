/*
 * Waits for a snowfield, then prepares it once: a higher top speed, solid buttons if this is the
 * main menu, and last of all ready, which lets the snow begin.
 */
#include "game/spare/obj_demo.h"

#include "content/frames/menu.h"
#include "game/rooms.h"
#include "game/spare/obj_snowfield.h"

OBJECT(obj_demo);

void obj_demo::begin_step() {
  if (snowman_placed || !instance_exists<obj_snowfield>()) return;
  snowman_placed = 1;
  auto& field = first<obj_snowfield>();
  // Flakes draw their speed when the field starts, so this must be set before ready.
  field.flake_speed_max = 2;
  if (room == rm_main_menu) {
    const real bottom = field.y + view_hview - 39;
    for (int n = 0; n < 3; n++)
      snowfield_add_sprite(field, sp_buttons, menu_button::photo_page - n, field.x + 30 + 50 * n, bottom, 1, 0.5);
    snowfield_add_sprite(field, sp_buttons, menu_button::login, field.x + view_wview - 58, bottom + 1, 1, 0.5);
  }
  field.ready = 1;
}
