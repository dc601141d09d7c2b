// The service that hands out daily rewards and free spins. Without its address in the settings nobody is ever ready.
#pragma once
#include <string>

bool krws_is_ready();
bool krws_player_login(const std::string& id, const std::string& name);  // whether it was sent
void krws_player_logout();

std::string reward_password();  // a setting; tournament reports are signed with it too
