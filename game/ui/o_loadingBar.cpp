/*
 * Shows the stages of a wait as a bar that glides towards its mark, or the text in why in its
 * place. Each step moves it along with the view and fills it further, and at the last stage it
 * destroys itself once it is nearly full.
 */
#include "game/ui/o_loadingBar.h"

#include "game/global.h"

OBJECT(o_loadingBar);

static const char* const v_loadText[] = {"CONNECTING", "CHECKING REWARDS", "GETTING SPINS", "READY"};
constexpr int v_loadNumber = 3;

void o_loadingBar::anchor() {
  v_loadX = view_xview + (view_wview - sprite_get_width(s_loadingBar)) * 0.5;
  v_loadY = view_yview + view_hview / 2 + 110;
}

void o_loadingBar::step() {
  anchor();
  v_loadScaleLerp = v_loadCurrent / v_loadNumber;
  // Covers 0.3 of what is left each step, so it only nears 1: from 2/3 it passes 0.9 at the fourth
  // step.
  v_loadScale = lerp(v_loadScale, v_loadScaleLerp, 0.3);
  // Also keeps the index into v_loadText within 0 to 3.
  v_loadCurrent = clamp(v_loadCurrent, 0, v_loadNumber);
  if (v_loadCurrent == v_loadNumber && v_loadScale > 0.9) instance_destroy();
}

void o_loadingBar::draw() {
  const real width = sprite_get_width(s_loadingBar), height = sprite_get_height(s_loadingBar);
  real y = view_yview + view_hview / 2;
  if (why.empty()) {
    draw_sprite(s_loadingBar, 0, v_loadX, v_loadY);
    draw_sprite_part(s_loadingBar, 1, 0, 0, width * v_loadScale, height, v_loadX, v_loadY);
    y = v_loadY - 12;
  }

  draw_set_font(global.pixel_font);
  draw_set_halign(fa_center);
  draw_set_valign(fa_middle);
  const auto caption = [&](colour c, real alpha, real lower) {
    draw_set_colour(c);
    draw_set_alpha(alpha);
    draw_text(view_xview + view_wview / 2, y + lower, why.empty() ? v_loadText[int(v_loadCurrent)] : why);
  };
  caption(c_black, 0.5, 1);
  caption(c_white, 1, 0);
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
}
