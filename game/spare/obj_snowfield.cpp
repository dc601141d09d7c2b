/*
 * Lets a fixed number of flakes fall, slide off what they meet and pile up. The grid settled
 * decides what stops a flake, while settled_surface is merely the picture of the snow, so both
 * have to change together. After create() has sized the grid, snowfield_add_sprite() marks solid
 * pixels in it; once ready is set, step() moves each flake with fall() and hands those at rest to
 * settle(), which sends them back to the top.
 */
#include "game/spare/obj_snowfield.h"

#include <algorithm>

OBJECT(obj_snowfield);

void obj_snowfield::create() {
  x = view_xview;
  y = view_yview;
  settled_flake_size = sprite_get_width(spr_snowflake);
  snowfield_width = ceil(view_wview);
  snowfield_height = ceil(view_hview);
  settled.assign(size_t(int(snowfield_width)) * size_t(int(snowfield_height)), air);
}

// The row is tested first, so the ground also reaches beyond both sides of the field.
obj_snowfield::ground obj_snowfield::at(real column, real row) const {
  if (row >= snowfield_height) return solid;
  if (column < 0 || column >= snowfield_width || row < 0) return air;
  return settled[size_t(int(row)) * size_t(int(snowfield_width)) + size_t(int(column))];
}

void obj_snowfield::put(real column, real row, ground what) {
  if (column < 0 || column >= snowfield_width || row < 0 || row >= snowfield_height) return;
  settled[size_t(int(row)) * size_t(int(snowfield_width)) + size_t(int(column))] = what;
}

void snowfield_add_sprite(obj_snowfield& field, const sprite& s, real subimg, real x, real y, real xscale,
                          real yscale) {
  // white on black, so that its brightness is how solid it is
  surface shape = surface_create(field.snowfield_width, field.snowfield_height);
  surface_set_target(shape);
  draw_clear(c_black);
  d3d_set_fog(true, c_white, 0, 100);
  draw_sprite_ext(s, subimg, x - field.x, y - field.y, xscale, yscale, field.image_angle, field.image_blend,
                  field.image_alpha);
  d3d_set_fog(false, c_black, 0, 100);
  surface_reset_target();
  // The corner of the drawn picture within the field: with an offset of 20 and a scale of 0.5 it
  // lies 10 pixels left of x.
  const real left = x - field.x - sprite_get_xoffset(s) * xscale, top = y - field.y - sprite_get_yoffset(s) * yscale;
  // The threshold of 16 out of 255 makes even faint edges solid. Pixels outside the field are
  // dropped by put().
  for (int row = int(floor(top)); row <= top + sprite_get_height(s) * yscale; row++)
    for (int column = int(floor(left)); column <= left + sprite_get_width(s) * xscale; column++)
      if (colour_get_red(surface_getpixel(shape, column, row)) >= 16) field.put(column, row, obj_snowfield::solid);
  field.stamps.push_back({s, subimg, x, y});
}

// Also when the settled snow was lost with its surface: what is solid stays.
void obj_snowfield::start() {
  settled_surface = surface_create(snowfield_width, snowfield_height);
  surface_set_target(settled_surface);
  draw_clear_alpha(c_black, 0);
  surface_reset_target();
  // The new surface is blank, so the snow must leave the grid too, or flakes would rest on snow
  // that nobody sees.
  std::ranges::replace(settled, snow, air);

  flakes.clear();
  for (int n = 0; n < flake_count; n++) {
    flake f;
    // Whole multiples of the flake size keep the flakes in columns: a width of 320 and a size of 4
    // give 0 to 316.
    f.x = irandom_range(0, floor(snowfield_width / settled_flake_size) - 1) * settled_flake_size;
    f.y = irandom_range(0, snowfield_height);
    // One flake in five gets the second frame, and falls at three quarters of its speed.
    f.frame = irandom_range(0, 4) == 1;
    f.speed = random_range(flake_speed_min, flake_speed_max) * (f.frame ? 0.75 : 1);
    f.wobble = random_range(flake_wobble_min, flake_wobble_max);
    f.time = random_range(0, 100);
    flakes.push_back(f);
  }
}

void obj_snowfield::step() {
  x = view_xview;
  y = view_yview;
  if (!ready) return;
  // True on the first ready step as well, so this is also how the snow begins.
  if (!surface_exists(settled_surface)) start();

  // settle() draws into the current target, so the surface stays set for the whole loop.
  surface_set_target(settled_surface);
  for (auto& f : flakes) {
    if (fall(f)) {
      settle(f);
    } else {
      // 45 degrees a second, so a full swing to both sides takes eight seconds at any room speed.
      f.time += 45 / room_speed;
      f.displace = sin(degtorad(f.time)) * f.wobble;
    }
  }
  surface_reset_target();
}

bool obj_snowfield::fall(flake& f) {
  const real size = settled_flake_size, moves = ceil(f.speed);
  for (int n = 0; n < moves; n++) {
    f.y += f.speed / moves;
    const real column = floor(f.x + f.displace), below = floor(f.y) + size;
    if (below >= snowfield_height) return true;
    if (at(column, below) == air) continue;
    if (column >= size && at(column - size, below) == air) f.x -= size;
    else if (column < snowfield_width - size && at(column + size, below) == air) f.x += size;
    else return true;
  }
  return false;
}

void obj_snowfield::settle(flake& f) {
  const real size = settled_flake_size, row = floor(f.y);
  real column = floor(f.x + f.displace);
  // A flake that its wobble has carried out of the field leaves no snow and just starts again.
  if (column >= 0 && column < snowfield_width) {
    // The wobble shifts flakes off their columns; this puts them back, with a size of 4 from 10 to
    // 8, so that snow piles up without gaps.
    column -= mod(column, size);
    draw_rectangle_colour(column, row, column + size - 1, row + size, c_white, c_white, c_white, c_white, false);
    for (int dy = 0; dy < size; dy++)
      for (int dx = 0; dx < size; dx++) put(column + dx, row + dy, snow);
  }
  f.x = irandom_range(0, floor(snowfield_width / size) - 1) * size;
  f.y = f.displace = 0;
}

void obj_snowfield::draw() {
  if (!ready) return;
  draw_surface(settled_surface, x, y);
  // Two passes, so that flakes with the second frame lie over the others.
  for (real frame : {0, 1})
    for (const auto& f : flakes)
      if (f.frame == frame) draw_sprite(spr_snowflake, frame, x + f.x + f.displace, y + f.y);
}
