/*
 * Keeps the current room, its view and its background slots, and fills them from a table of
 * definitions handed over once. A change of room has two halves: game code merely leaves a wish,
 * and room_leave and room_enter do the work when they are called. Both tell the instances about it
 * through tell_everybody.
 */
#include "runner/room.h"

#include <algorithm>

#include "runner/input.h"
#include "runner/loop.h"
#include "runner/sound.h"

room_id room;
real room_width, room_height, room_speed = 30, fps_real = 30;
real view_xview, view_yview, view_wview = 640, view_hview = 360, view_xport, view_yport, view_wport = 1280,
                             view_hport = 720;
arr<background> background_index;
arr<real> background_visible, background_x, background_y, background_xscale, background_yscale, background_alpha,
    background_hspeed, background_htiled, background_vtiled;
colour background_color = sky_blue;
real background_covered_from;

real background_width(real slot) { return background_get_width(background_index[slot]) * background_xscale[slot]; }

static std::span<const room_definition> rooms;
// Just a view of the table is kept, so the definitions must outlive every later use of a room.
void rooms_open(std::span<const room_definition> all) { rooms = all; }
// A number outside the table, such as the -1 of a default room_id, gives the empty name that
// room_goto tests for.
const char* room_name(room_id r) {
  return r.number >= 0 && size_t(r.number) < rooms.size() ? rooms[size_t(r.number)].name : "";
}
room_id room_by_name(const std::string& name) {
  for (size_t n = 0; n < rooms.size(); n++)
    if (name == rooms[n].name) return {int(n)};
  return {};
}

// There is one place for a wish, so a later call replaces an earlier one that was not yet taken.
room_wish wish;
void room_goto(room_id r) {
  // An unknown room leaves the wish as it was.
  if (*room_name(r)) wish = {room_wish::enter, r};
}
void room_restart() { wish = {room_wish::enter, room}; }
void game_restart() { wish = {room_wish::begin_anew, {0}}; }
void game_end() { wish = {room_wish::end, {}}; }

void tell_everybody(void (instance::*event)()) {
  // Goes by index and reads the size each time, because an event may create instances while the
  // loop runs. Whether one is alive is asked just before its call, as an earlier event may have
  // ended it.
  for (size_t n = 0; n < everybody.size(); n++)
    if (everybody[n]->alive) (everybody[n]->*event)();
}

void room_leave(bool persistent_too) {
  // Everybody hears of the end, persistent instances too, before the first one leaves.
  tell_everybody(&instance::room_end);
  for (auto* i : everybody)
    if (i->alive && (persistent_too || !i->persistent)) instance_leave(i);
  instances_forget_dead();
  virtual_keys_clear();
}

void room_enter(room_id r, bool at_program_start) {
  // The number is not checked here; it must lie within the table.
  const auto& plan = rooms[size_t(r.number)];
  room = r;
  room_width = plan.width, room_height = plan.height, room_speed = 30;
  view_xview = plan.view_x, view_yview = plan.view_y, view_wview = 640, view_hview = 360;
  view_xport = view_yport = 0, view_wport = 1280, view_hport = 720;
  background_color = plan.clear;
  background_covered_from = 0;
  // A definition lists just the slots it uses, so all eight are reset first, or images of the room
  // before would remain.
  for (int n = 0; n < 8; n++) {
    background_index[n] = background();
    background_visible[n] = background_x[n] = background_y[n] = background_hspeed[n] = 0;
    background_htiled[n] = background_vtiled[n] = 0;
    background_xscale[n] = background_yscale[n] = background_alpha[n] = 1;
  }
  for (const auto& slot : plan.slots) {
    background_index[slot.number] = slot.image;
    background_x[slot.number] = slot.x, background_y[slot.number] = slot.y;
    background_htiled[slot.number] = slot.tiled, background_visible[slot.number] = slot.visible;
    background_xscale[slot.number] = background_yscale[slot.number] = slot.scale;
  }

  // whoever is here now came along from an earlier room, and is not made again
  std::vector<const object_kind*> came_along;
  // The kinds are noted before anything is made. If the plan lists one kind at two places, both
  // are made when none came along, and neither when one did.
  for (auto* i : everybody) came_along.push_back(i->kind);
  for (const auto& p : plan.instances)
    if (std::find(came_along.begin(), came_along.end(), p.kind) == came_along.end()) p.make(p.x, p.y);

  // The instances stand by now, and the creation code runs before room_start, so room_start finds
  // what that code has set.
  if (at_program_start) tell_everybody(&instance::game_start);
  if (plan.creation_code) plan.creation_code();
  tell_everybody(&instance::room_start);
}
