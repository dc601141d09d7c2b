// The player's account at the social network; the cloud knows him by it.
#pragma once
#include <string>

std::string social_player();  // his id; empty while nobody is logged in
void log_in();                // asks the network; the main menu completes it
