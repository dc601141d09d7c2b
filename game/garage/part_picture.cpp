/*
 * Draws a part's picture with its shadow and puts its facts into words and colours for the panels
 * that show it. Most of it comes from the table entry that find_type gives for the part's type.
 * Rims are built as a whole wheel instead, and the player's own livery is composed on a surface
 * from his decal and the car's shape.
 */
#include "game/garage/part_picture.h"

#include "content/parts.h"
#include "content/prizes.h"
#include "content/rims.h"
#include "game/car/powertrain.h"
#include "game/car/wheels.h"
#include "game/global.h"

// Of cash, which is a prize like any part, there is a picture as well.
static sprite_asset picture_of(const part_row& part) {
  // Cash is caught before the table of part types is asked.
  return part.type == cash_prize ? sp_cash : find_type(part.type).picture;
}

static real picture_scale(const part_row& part) {
  return part.type == types::decals && part.number == 0 ? 0.5 : find_type(part.type).size;
}

constexpr int lowest_shadow = 4;
constexpr double shadow = 0.3;

static void draw_rims(real number, real x, real y, real scale, real dark) {
  rims of;
  // Rims from the table all go in as 3; their own number still reaches scr_rim_setup and
  // rear_wheel.
  of.car_rim = is_table_rim(number) ? 3 : number;
  scr_rim_setup(of, number);
  wheel w = rear_wheel(of, number);
  w.x = x;
  w.y = y;
  w.scale = scale;
  w.blurred = false;
  w.tire_frame = of.rim_tire;
  draw_sprite_ext(w.tire, w.tire_frame, x, y + lowest_shadow, scale, scale, 0, c_black, shadow);
  draw_wheel(w);
  draw_sprite_ext(sp_blackbox, 0, x, y, scale, scale, 0, c_white, dark);
}

// All that the player's car shows of it; the palette below says whose it is.
static void draw_own_livery(const std::string& name, real x, real y, real size) {
  constexpr int wide = 64, raised = 8;
  const real left = x - wide / 2 * size, top = y - wide / 2 * size;
  for (int n = 0; n < global.decals_loaded; n++) {
    // The livery is found by name among the loaded decals; without a match nothing is added to the
    // plain picture.
    if (global.decal_name_bank[n] != name) continue;
    draw_set_colour(make_colour_rgb(154, 162, 174));
    draw_rectangle(left, top, left + wide * size - 1, top + wide * size - 1, false);
    draw_set_colour(c_white);
    const real model = global.car_s[global.car_sel].car;
    const auto edges = sprite_get_bbox(sp_car, model);
    // Only the car's bounding box is used, scaled to 64 * size across. A box 128 wide at size 1
    // gives small = 0.5.
    const real w = edges[2] - edges[0], h = edges[3] - edges[1], small = wide * size / w;
    const surface side = surface_create(w, h);
    surface_set_target(side);
    draw_clear(make_colour_rgb(204, 210, 218));
    draw_sprite_part(global.decals_temp[n], 0, edges[0], edges[1], w, h, 0, 0);
    // Multiplies what is already there by the alpha of the car sprite drawn next, so the ground
    // and decal vanish wherever the car is transparent. Normal blending must be restored before
    // anything else is drawn.
    draw_set_blend_mode_ext(bm_zero, bm_src_alpha);  // leaves what lies on the car
    draw_sprite_part(sp_car, model, edges[0], edges[1], w, h, 0, 0);
    draw_set_blend_mode(bm_normal);
    surface_reset_target();
    draw_surface_ext(side, left, y - raised * size - h / 2 * small, small, small, 0, c_white, 1);
    draw_sprite_ext(sp_decals, 1, x + 22 * size, y + 22 * size, size * 0.3, size * 0.3, 0, c_white, 1);
  }
}

// The larger side in pixels at scale 1. It is at least 1, so callers such as draw_next can divide
// by it.
real part_extent(const part_row& part) {
  constexpr int wheel_size = 62;
  if (part.type == types::rims) return wheel_size;
  const auto edges = sprite_get_bbox(picture_of(part), part.number);
  return max(max(edges[2] - edges[0], edges[3] - edges[1]) * picture_scale(part), 1);
}

void draw_part(const part_row& part, real x, real y, real scale, real dark) {
  if (part.type == types::rims) return draw_rims(part.number, x, y, scale, dark);
  const real size = scale * picture_scale(part);
  auto draw = [&](real lower, colour tone, real alpha) {
    draw_sprite_ext(picture_of(part), part.number, x, y + lower, size, size, 0, tone, alpha);
  };
  // The order matters: shadow, picture, livery, and last the black copy that darkens them.
  draw(lowest_shadow, c_black, shadow);
  draw(0, c_white, 1);
  if (part.type == types::decals && part.number == own_livery) draw_own_livery(part.name, x, y, size);
  if (dark > 0) draw(0, c_black, dark);
}

colour value_colour(real value) {
  static const struct {
    int above;
    colour tone;
  } tiers[] = {{999999, c_yellow},
               {499999, make_colour_rgb(255, 55, 62)},
               {199999, make_colour_rgb(195, 55, 255)},
               {39999, make_colour_rgb(38, 255, 104)},
               {9999, make_colour_rgb(58, 144, 255)}};
  // The highest tier comes first and the comparison is strict: 10000 is blue, 9999 stays white.
  for (auto& tier : tiers)
    if (value > tier.above) return tier.tone;
  return c_white;
}

std::string part_kind(const part_row& part) {
  const char* words = find_type(part.type).words;
  // Superchargers share the turbo type and are told apart by weight. A kind without words of its
  // own falls back on its type.
  return part.type == types::turbo && is_supercharger(part.weight) ? "supercharger" : words ? words : part.type;
}

std::string part_weight(const part_row& part) {
  return find_type(part.type).weight ? "weight: " + string(part.weight) : "";
}

std::string part_advice(const part_row& part) {
  const bool scrapes = part.type == types::suspension && drop_level(part.number) >= scraping;
  return scrapes ? "scrapes: see RIDE HEIGHT" : "";
}

std::string part_figure(const part_row& part) {
  // A turbo shows 3 less than its hp, so 15 reads "12"; with no hp it reads "N/A".
  if (part.type == types::turbo) return part.hp > 0 ? string(part.hp - 3) : "N/A";
  if (part.type == types::suspension) return string(drop_level(part.number)) + "\"";
  if (part.type == types::engine && part.stock()) return string(global.stock_hp);  // that of the model
  return string(part.hp);
}

// Stock parts are known by their name here and stay grey whatever their value.
colour name_colour(const part_row& part) {
  return part.name.find("(Stock)") != part.name.npos ? colour(c_gray) : value_colour(part.value);
}

void draw_lines(real x, real y, std::initializer_list<std::string> lines) {
  for (auto& line : lines) {
    // An empty line takes no height, so the ones after it move up.
    if (line.empty()) continue;
    draw_text(x, y, line);
    y += 18;
  }
}

// Each kind is judged by the field that holds its setting: hp for a turbo, number for suspension,
// ecu and decals. Other kinds give false.
bool can_adjust(const part_row& part) {
  if (part.type == types::turbo) return tunes_boost(part.hp);
  if (part.type == types::suspension) return tunes_drop(drop_level(part.number));
  if (part.type == types::ecu) return tunes_launch(part.number);
  return part.type == types::decals && part.number == own_livery;
}
