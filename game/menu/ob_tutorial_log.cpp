/*
 * Slides two black bars in from above and below, opens a greeting between them, and removes itself
 * when the talk is over and the bars have gone. step drives it all through overlay_zoom, and
 * draw_gui paints what step has worked out.
 */
#include "game/menu/ob_tutorial_log.h"

#include "game/global.h"
#include "game/layers.h"
#include "game/ui/obj_dialogue.h"
#include "game/ui/press.h"
#include "runner/services.h"

OBJECT(ob_tutorial_log);
static const in_front of_others(kind_of<ob_tutorial_log>, modal::tutorial_log);

constexpr int outside = 10;  // so far off the screen a bar waits
constexpr int top_bar = 35, bottom_bar = 48;

void ob_tutorial_log::create() {
  const std::string name = "\\2" + global.name + "!";
  const std::string login = "\\0Login with facebook to enable many more features including cloud saving!";
  if (!global.tutorial_state) message = {"\\0Welcome to Brimvale " + name, login, "\\0Are you ready?"};
  else message = {"\\0Welcome back " + name, login};
  // The invitation goes when he is logged in already or there is nothing to log in to.
  if (global.login || !facebook_available()) std::erase(message.cells, login);

  overlay_top = overlay_top_lerp = -outside;
  overlay_bottom = overlay_bottom_lerp = view_hview / 2 + outside;
}

void ob_tutorial_log::step() {
  const real height = view_hview / 2;
  if (instance_exists<obj_dialogue>()) {
    // Remembered, so that a missing dialogue means it has ended and not that it has yet to open.
    did_create_dialogue = 1;
  } else if (did_create_dialogue) {
    overlay_zoom = 0;
  }
  overlay_top = overlay_zoom ? top_bar : -outside;
  overlay_bottom = overlay_zoom ? height - bottom_bar : height + outside;
  overlay_top_lerp = lerp(overlay_top_lerp, overlay_top, 0.5);
  overlay_bottom_lerp = lerp(overlay_bottom_lerp, overlay_bottom, 0.5);
  // Halving the way from height + 10 to height - 48 passes this mark on the third step.
  if (overlay_bottom_lerp < height - 38 && !did_display_dialogue) {
    newChat(message, "nodra");
    did_display_dialogue = 1;
  }
  // The bar nears -10 by halves, so being within 1 of it counts as gone.
  if (overlay_top_lerp < 1 - outside && !overlay_zoom) {
    instance_destroy();
    show_debug_message("destroyed tutorial log");
  }
}

void ob_tutorial_log::draw_gui() {
  const real width = view_wview / 2, height = view_hview / 2;
  display_set_gui_size(width, height);
  draw_set_alpha(1);
  draw_set_colour(c_black);
  if (overlay_top_lerp > -outside) draw_rectangle(0, -outside, width, overlay_top_lerp, false);
  if (overlay_bottom_lerp < height + outside) draw_rectangle(0, overlay_bottom_lerp, width, height + outside, false);
  draw_set_colour(c_white);
}
