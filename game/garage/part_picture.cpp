#include "game/garage/part_picture.h"

#include "content/rims.h"
#include "game/car/wheels.h"
#include "game/global.h"

static constexpr struct {
  const char* type;
  sprite_asset picture;
  double scale;
} pictures[] = {
    {"turbo", sp_turbo, 0.5},
    {"intercooler", sp_intercooler, 0.5},
    {"exhaust", sp_muffler, 1},
    {"suspension", sp_coilovers, 0.5},
    {"intake", sp_airfilter, 0.5},
    {"paint", sp_paint, 0.5},
    {"ecu", sp_ecu, 1},
    {"tires", sp_tire, 0.5},
    {"pistons", sp_piston, 0.5},
    {"engine", sp_engine, 0.5},
    {"spoiler", sp_spoiler, 0.5},
    {"seats", sp_seat, 0.5},
    {"tint", sp_lighttint, 1},
    {"flair", sp_flair, 0.5},
    {"nos", sp_nos, 0.5},
    {"brakes", sp_rotor, 0.5},
    {"bulbs", sp_bulbs, 1},
    {"towhook", sp_towhook, 1},
    {"tintlight", sp_lighttint, 1},
    {"tinttail", sp_lighttint, 1},
    {"roofrack", sp_bike, 1},
    {"lugs", sp_lugnuts, 0.5},
    {"bodykit", sp_bodykit_box, 0.5},
    {"bodykit rear", sp_bodykit_box, 0.5},
    {"bodykit side", sp_bodykit_box, 0.5},
    {"bodykit front", sp_bodykit_box, 0.5},
    {"decals", sp_decals, 1},
    {"cash", sp_cash, 0.5},
};

constexpr int lowest_shadow = 4;
constexpr double shadow = 0.3;

static void draw_rims(real number, real x, real y, real scale, real dark) {
  rims of;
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

// A piece of it on the card, like that of any livery; the palette says whose it is.
static void draw_own_livery(const std::string& name, real x, real y, real size) {
  constexpr int door = 106, top = 3, piece = 64;
  const real left = x - piece / 2 * size, upper = y - piece / 2 * size;
  for (int n = 0; n < global.decals_loaded; n++) {
    if (global.decal_name_bank[n] != name) continue;
    draw_set_colour(make_colour_rgb(154, 162, 174));
    draw_rectangle(left, upper, left + piece * size - 1, upper + piece * size - 1, false);
    draw_set_colour(c_white);
    draw_sprite_part_ext(global.decals_temp[n], 0, door - piece / 2, top, piece, piece, left, upper, size, size,
                         c_white, 1);
    draw_sprite_ext(sp_decals, 1, x + 22 * size, y + 22 * size, size * 0.3, size * 0.3, 0, c_white, 1);
  }
}

static real picture_scale(const part_row& part, double usual) {
  return part.type == "decals" && part.number == 0 ? 0.5 : usual;
}

real part_extent(const part_row& part) {
  constexpr int wheel_size = 62;
  for (auto& of : pictures) {
    if (part.type != of.type) continue;
    const auto edges = sprite_get_bbox(of.picture, part.number);
    return max(max(edges[2] - edges[0], edges[3] - edges[1]) * picture_scale(part, of.scale), 1);
  }
  return wheel_size;
}

void draw_part(const part_row& part, real x, real y, real scale, real dark) {
  if (part.type == "rims") return draw_rims(part.number, x, y, scale, dark);
  for (auto& of : pictures) {
    if (part.type != of.type) continue;
    const real size = scale * picture_scale(part, of.scale);
    auto draw = [&](real lower, colour tone, real alpha) {
      draw_sprite_ext(of.picture, part.number, x, y + lower, size, size, 0, tone, alpha);
    };
    draw(lowest_shadow, c_black, shadow);
    draw(0, c_white, 1);
    if (part.type == "decals" && part.number == 1) draw_own_livery(part.name, x, y, size);
    if (dark > 0) draw(0, c_black, dark);
    return;
  }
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
  for (auto& tier : tiers)
    if (value > tier.above) return tier.tone;
  return c_white;
}

std::string part_kind(const part_row& part) {
  return part.type == "turbo" && part.weight > 0 && part.weight < 56 ? "supercharger" : part.type;
}

std::string part_figure(const part_row& part) {
  if (part.type == "turbo") return part.hp > 0 ? "psi: " + string(part.hp - 3) : "psi: N/A";
  if (part.type == "suspension") return "drop: " + string(drop_level(part.number)) + "\"";
  return "hp: " + string(part.hp);
}

colour name_colour(const part_row& part) {
  return part.name.find("(Stock)") != part.name.npos ? colour(c_gray) : value_colour(part.value);
}

bool can_adjust(const part_row& part) {
  const int n(part.number);
  if (part.type == "turbo") return part.hp > 3;
  if (part.type == "suspension") return n >= 13 && n <= 16;
  if (part.type == "ecu") return n == 2 || n == 4 || n == 6 || n == 8;
  return part.type == "decals" && n == 1;
}
