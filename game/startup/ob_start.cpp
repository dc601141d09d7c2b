/*
 * Shows the logo with a glint running over it, then covers it with white and goes to the main
 * menu. step() advances the clock and sets the glint's target; draw() moves the glint and the
 * colour split, so these advance with each drawn frame. Both depend on global.gamestart, which
 * game_start() raises and step() lowers on leaving.
 */
#include "game/startup/ob_start.h"

#include "content/assets.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/util/shapes.h"
#include "runner/input.h"
#include "runner/sound.h"

OBJECT(ob_start);

void ob_start::create() {
  image_alpha = 0;  // the clock of the splash: a hundredth a step
  randomize();
}

void ob_start::game_start() { global.gamestart = 1; }

void ob_start::step() {
  if (global.gamestart) {
    if (image_alpha < 1) image_alpha += 0.01;
    if (image_alpha >= 0.7) timer += 1;
    if (image_alpha > 0.1) image_i = 1;
    // Leaves image_i at 1 for a single step, while the clock is between 0.1 and 0.11, so the sound
    // below plays once.
    if (image_alpha > 0.11) image_i = sprite_get_number(sprite61) * 2 + 8;
    if (image_i == 1) audio_play_sound(snd_logo, 0, false);
    if (timer > 5 || keyboard_check(vk_anykey) || mouse_check_button(mb_any)) go_main = 1;
  }
  if (go_main && alpha < 2) alpha += 0.25;
  // Once go_main is set, the cover needs five steps of 0.25 to get here.
  if (alpha < 1.25 && timer <= 100) return;
  global.gamestart = 0;
  global.main_menu = global.title2 = 1;
  room_goto(rm_main_menu);
  instance_destroy();
}

void ob_start::draw() {
  texture_set_interpolation(false);
  constexpr int below = 180;  // the middle reaches so far down: there stands the car, and low screens shall show it too
  // In a view 300 high the middle is 150, but 300 - 180 = 120 is less and wins.
  real cx = view_xview + view_wview / 2, cy = view_yview + min(view_hview / 2, view_hview - below);
  if (global.gamestart) {
    // the glint runs twice, fast at first
    real last = sprite_get_number(sprite61) * 2;
    // The target lies 8 frames past the end; aimed at the end itself, the glint would creep and
    // not arrive.
    image_in = image_in < last ? lerp(image_in, image_i, 0.1) : last;

    // once, in the fifth frame, the logo's colours fly apart
    if (chrome_depth_r != 5) chrome_depth_r += 1;
    if (chrome_depth_r == 5) {
      chrome_depth = irandom(5) + 15;
      chrome_depth_r = 6;
    } else if (chrome_depth_l > chrome_depth - 3 && chrome_depth != 0) {
      // A depth of 18 gives 10.8, then 15.1, which is above 15, and the split closes again.
      chrome_depth = 0;
    }
    chrome_depth_l = lerp(chrome_depth_l, chrome_depth, 0.6);

    draw_sprite_stretched(sp_title_background, 0, view_xview - 1, view_yview - 1, view_wview + 2, view_hview + 2);
    draw_sprite_ext(sprite18, 0, cx, cy, 1, 1, 0, c_white, 1);
    draw_sprite_ext(sp_title_logo, 1, cx, cy, 1, 1, 0, c_white, 1);
    draw_chrome_ext(sp_title_logo, 1, chrome_depth_l, 1, 0, 1, cx, cy);
    draw_sprite_ext(sprite61, image_in, cx, cy, 1, 1, 0, c_white, 1);
    draw_set_colour(c_white);
  }
  if (alpha <= 0) return;
  draw_set_alpha(alpha);
  draw_set_colour(c_white);
  draw_rectangle(view_xview - 120, view_yview - 300, view_xview + view_wport + 30, view_yview + view_hport + 30, false);
  draw_set_alpha(1);
}
