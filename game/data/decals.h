// Liveries that the player painted: a picture in the player's folder and a row of `items` each.
#pragma once
#include "runner/value.h"

void create_new_decal(const std::string& name);
bool decal_check_name(const std::string& name);  // whether it is taken
void decal_load();
void decal_free();
std::string decal_file(const std::string& full_name);  // the picture of "Custom - " + name
