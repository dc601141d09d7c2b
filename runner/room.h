// The room, its view and its eight background slots.
#pragma once
#include "runner/draw.h"
#include "runner/instance.h"

struct room_id {
  int number = -1;
  friend constexpr bool operator==(room_id a, room_id b) { return a.number == b.number; }
};

// one row of a room's list of instances
struct placed {
  instance& (*make)(real x, real y);
  object_kind* kind;
  real x, y;
};
template <class T>
placed place(real x = 0, real y = 0) {
  return {[](real px, real py) -> instance& { return instance_create<T>(px, py); }, &kind_of<T>, x, y};
}

struct slot_definition {
  int number;
  background_asset image;
  real x = 0, y = 0;
  bool tiled = true, visible = true;
  real scale = 1;
};
constexpr colour sky_blue = 74 + 256 * 164 + 65536 * 255;
struct room_definition {
  const char* name;
  real width, height;
  real view_x, view_y;
  colour clear = sky_blue;
  std::vector<slot_definition> slots;
  std::vector<placed> instances;
  void (*creation_code)() = nullptr;
};

// the whole house; the first is entered at program start
void rooms_open(std::span<const room_definition> all);

extern room_id room;  // the current one; room_goto changes it
extern real room_width, room_height, room_speed, fps_real;
void room_goto(room_id r);  // these only note the wish; the step runs to its end
void room_restart();
void game_restart();
void game_end();

const char* room_name(room_id r);
room_id room_by_name(const std::string& name);

constexpr int view_current = 0;
extern real view_xview, view_yview, view_wview, view_hview, view_xport, view_yport, view_wport, view_hport;

extern arr<background> background_index;
extern arr<real> background_visible, background_x, background_y, background_xscale, background_yscale, background_alpha,
    background_hspeed, background_htiled, background_vtiled;
extern colour background_color;
extern real background_covered_from;  // room y below which something always hides the slots; 0: nowhere
real background_width(real slot);
