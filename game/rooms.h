// Every room by name. What stands in them is in rooms.cpp.
#pragma once
#include "runner/room.h"

constexpr room_id rm_title{0}, rm_main_menu{1}, rm_drag{2}, rm_cruise{3}, rm_test{4}, rm_partshop{5}, rm_town{6},
    rm_city{7}, rm_garage{8}, rm_tourn{9}, rm_story_map{10}, rm_edit_wrap{11}, rm_level_maker{12};

std::span<const room_definition> all_rooms();
