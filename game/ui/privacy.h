// What the game keeps, sends and to whom, as things stand with this machine's settings.
#pragma once
#include <string>

std::string privacy_policy();
bool services_set();  // somebody hears of the player
