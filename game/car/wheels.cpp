/*
 * Builds wheels from a car's rim data and paints them in layers, so the order of the draw calls
 * decides what covers what. rear_wheel and front_wheel copy the frames but leave position, turn,
 * angle, tire_frame and lugs to their caller. draw_wheel and mirror_wheel then tell a rim in one
 * picture from one put together out of lip, spokes and lug nuts, and leave the spokes and nuts to
 * draw_adv_rim.
 */
#include "game/car/wheels.h"

#include "content/assets.h"
#include "game/util/motionblur.h"

constexpr real camber_rims = 4000;

static void draw_round(const sprite& s, real frame, const wheel& w, real angle = 0) {
  draw_sprite_ext(s, frame, w.x, w.y, w.scale, w.scale, angle, c_white, 1);
}

static void draw_shine(const wheel& w) {
  // The blend mode outlives this call, so it must go back to bm_normal or later drawing would be
  // added up too.
  draw_set_blend_mode(bm_add);
  draw_sprite_ext(sp_rims, w.rim_shine, w.x, w.y, w.scale, w.scale, 0, c_white, 0.5);
  draw_set_blend_mode(bm_normal);
}

wheel rear_wheel(const rear_rim& of, real rim_number) {
  wheel w;
  w.tire = of.tire_sprite;
  w.rim_number = rim_number;
  w.car_rim = of.car_rim;
  w.rim_spoke = of.rim_spoke;
  w.spoke_count = of.spoke_count;
  w.rim_back_lip = of.rim_back_lip;
  w.camber_lip = of.camber_lip;
  w.rim_shine = of.rim_shine;
  w.rim_shadow = of.rim_shadow;
  return w;
}
wheel front_wheel(const rims& of) {
  wheel w;
  w.tire = of.tire_sprite2;
  w.rim_number = of.rim_number2;
  // The one value taken without a front variant of its own.
  w.car_rim = of.car_rim;
  w.rim_spoke = of.rim_spoke2;
  w.spoke_count = of.spoke_count2;
  w.rim_back_lip = of.rim_back_lip2;
  w.camber_lip = of.camber_lip2;
  w.rim_shine = of.rim_shine2;
  w.rim_shadow = of.rim_shadow2;
  return w;
}

static void draw_turning_tire(const wheel& w) {
  draw_round(w.tire, w.tire_frame, w, w.angle);
  // The smear goes over the sharp tyre just drawn, and there is none at turn 0.
  if (w.blurred && w.tire_blurred && w.turn != 0)
    scr_draw_motionblur(0, 0, w.x, w.y, w.turn, w.scale, w.tire, w.tire_frame, w.angle);
}

void draw_wheel(const wheel& w) {
  auto lip = [&](real raised) {
    scr_draw_motionblur(0, 0, w.x, w.y - raised, w.turn, w.scale, sp_adv_lip, w.rim_back_lip, w.angle);
  };
  auto spokes = [&](real shine) {
    draw_adv_rim(w.rim_spoke, w.spoke_count, w.turn, w.angle, w.scale, w.x, w.y, w.blurred, 1, shine, w.lugs);
  };
  if (!w.over_spokes()) draw_turning_tire(w);
  if (w.car_rim != table_rims) {
    scr_draw_motionblur(0, 0, w.x, w.y, w.turn, w.scale, sp_rims, w.car_rim, w.angle);
  } else if (w.rim_number >= camber_rims) {
    // The tyre covers the spokes here, so it follows them. Shine 0 keeps draw_adv_rim from putting
    // a highlight underneath it; draw_shine adds that on top.
    spokes(0);
    draw_turning_tire(w);
    if (w.rim_shine > 0) draw_shine(w);
    draw_round(sp_camber_lip, w.camber_lip, w);
    lip(4 * w.scale);
  } else {
    lip(0);
    // draw_adv_rim shows the highlight on sharp rims only, so a blurred one gets it here.
    if (w.blurred && w.rim_shine > 0) draw_shine(w);
    spokes(w.rim_shine);
  }

  bool open = w.rim_spoke == 39 || w.rim_spoke == 16 || w.rim_back_lip == 2 || w.rim_back_lip == 56;
  if (!open && !w.over_spokes()) draw_round(sp_rimshadow, w.rim_shadow, w);
}

void mirror_wheel(const wheel& w, real lip) {
  constexpr real faint = 0.05;
  auto layer = [&](const sprite& s, real frame, real angle, real alpha) {
    draw_sprite_ext(s, frame, w.x, w.y, w.scale, -w.scale, angle, c_white, alpha);
  };
  if (w.car_rim != table_rims) return layer(sp_rims, w.car_rim, -w.angle, lip);
  if (w.rim_number < camber_rims) layer(sp_adv_lip, w.rim_back_lip, -w.angle, lip);
  // Shine must stay 0: the highlight's alpha is alpha - 0.5, which would be negative at 0.05.
  draw_adv_rim(w.rim_spoke, w.spoke_count, 0, -w.angle, -w.scale, w.x, w.y, false, faint, 0, w.lugs);
  if (w.rim_number >= camber_rims) layer(sp_camber_lip, w.camber_lip, 0, faint);
}

void draw_adv_rim(real spoke, real spoke_count, real turn, real angle, real scale, real x, real y, real blurred,
                  real alpha, real shine, real lug) {
  auto layer = [&](const sprite& s, real frame, real at) {
    if (blurred != 0) scr_draw_motionblur(0, 0, x, y, turn, scale, s, frame, at);
    else draw_sprite_ext(s, frame, x, y, scale, scale, at, c_white, alpha);
  };
  if (spoke_count > 0) {
    if (blurred == 0 && shine > 0) {
      draw_set_blend_mode(bm_add);
      draw_sprite_ext(sp_rims, shine, x, y, scale, scale, 0, c_white, alpha - 0.5);
      draw_set_blend_mode(bm_normal);
    }
    // Five spokes stand 360 / 5 = 72 degrees apart, the first at `angle`.
    for (real l = 0; l <= spoke_count - 1; l++) layer(sp_adv_rims, spoke, angle + 360 / spoke_count * l);
  } else {
    layer(sp_rims, spoke, angle);
  }
  for (int l = 0; l < 5; l++) layer(sp_lug, lug, angle + 72 * l);
}
