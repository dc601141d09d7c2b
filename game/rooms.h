// Every room by name, and what it is. Its row in rooms.inc says so, and tells what stands in it.
#pragma once
#include <functional>

#include "content/assets.h"
#include "runner/room.h"

enum class room_number {
#define ROOM(name, ...) name,
#include "game/rooms.inc"
#undef ROOM
};
#define ROOM(name, ...) constexpr room_id name{int(room_number::name)};
#include "game/rooms.inc"
#undef ROOM

struct room_facts {
  bool race = false;         // strip or street
  bool strip = false;        // two cars, a start tree and a finish line
  bool traffic = false;      // others drive in the same lanes
  bool drive = false;        // the player is at the wheel
  bool paddock = false;      // his car rolls in by itself and waits for its race
  bool driver_seen = false;  // people see who sits in a car
  bool on_show = false;      // cars stand beside one another to be looked at
  bool passers_by = false;   // cars go past outside
  bool canvas = false;       // the car's body is what the player paints on
  sound music = bgm_title;
  room_id way_back = rm_main_menu;  // where `global.back` leads
  bool own_way_out = false;         // somebody who stands there answers the back key
  // Asks the player when he would lose something, and leaves if he agrees. False: there is nothing to lose.
  bool (*asks_first)(const std::function<void()>& leave) = nullptr;

  // what the row of icons on top offers beside the settings
  bool store = false;
  room_id next_door = {};
  int next_door_icon = 0;
};
const room_facts& about(room_id r);
inline const room_facts& here() { return about(room); }

// The ways out of the room and of the game; they stay shut until the player knows what he loses.
void leave_room();
void leave_game();

std::span<const room_definition> all_rooms();
