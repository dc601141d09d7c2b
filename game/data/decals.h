// Liveries that the player painted: a picture in the player's folder and a row of `items` each.
#pragma once
#include "runner/draw.h"

// The picture of a livery has the drawing in its upper left corner, and the origin of a car.
constexpr int decal_width = 256, decal_height = 128, decal_xoffset = 62, decal_yoffset = 58;

constexpr int most_liveries = 50;  // that a player can own

void create_new_decal(const std::string& name);
bool decal_check_name(const std::string& name);  // whether it is taken
void decal_load();
void decal_free();
bool decal_save(real slot, const sprite& livery);      // false: it could not be written, and the old one stays
std::string decal_file(const std::string& full_name);  // the picture of "Custom - " + name
