/*
 * Covers the screen, clears by a twentieth each step and destroys itself after about twenty steps.
 * On the main menu a new player is asked for his name just before it goes, when nothing hides the
 * question any more.
 */
#include "game/startup/ob_fade.h"

#include "game/data/savegame.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/ob_message.h"

OBJECT(ob_fade);

static void ask_for_name() {
  ask({.text_i = 8,
       .text = "Welcome to#Brimvale!##enter your player name#to continue..#",
       .named =
           [](auto& name) {
             global.name = name;
             // Only a car that still has the default name takes the player's; one named otherwise
             // keeps its own.
             if (auto& car = global.car_s[1]; car.name == car_record().name) car.name = name;
             // Cleared with the answer and not with the question, so an unanswered one can come
             // back.
             global.newuser = 0;
             savegame_save();  // at once: nothing else is saved before START
           },
       .privacy = true});
}

void ob_fade::create() { alpha = 1; }
void ob_fade::room_start() { alpha = 1; }

void ob_fade::step() {
  alpha -= 0.05;
  if (alpha > 0) return;
  if (global.newuser && room == rm_main_menu) ask_for_name();
  instance_destroy();
}

void ob_fade::draw() {
  bool menu = room == rm_main_menu;
  draw_set_alpha(alpha);
  // White only on the main menu before START; black elsewhere.
  draw_set_colour(menu && !global.start_game ? c_white : c_black);
  // the menu scrolls in from far above
  draw_rectangle(view_xview - 120, view_yview - (menu ? 1000 : 40), view_xview + view_wview + 40,
                 view_yview + view_hport + (menu ? 200 : 30), false);
  draw_set_alpha(1);
  draw_set_blend_mode(bm_normal);
  draw_set_colour(c_white);
}
