// The player's account at the social network; services know him by it. Where there is no network, they know him by an
// id that this machine keeps.
#pragma once
#include <string>

std::string social_player();  // his id; empty while nobody is logged in
void log_in();                // asks the network, or says that there is none; the main menu completes it

std::string why_no_cloud();  // for the player; empty when he can use it
