// Every room by name, and what it is. Its row in rooms.cpp says so, and tells what stands in it.
#pragma once
#include <functional>

#include "content/assets.h"
#include "runner/room.h"

constexpr room_id rm_title{0}, rm_main_menu{1}, rm_drag{2}, rm_cruise{3}, rm_test{4}, rm_partshop{5}, rm_town{6},
    rm_city{7}, rm_garage{8}, rm_tourn{9}, rm_story_map{10}, rm_edit_wrap{11}, rm_level_maker{12};

struct room_facts {
  bool race = false;   // strip or street
  bool drive = false;  // the player is at the wheel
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
