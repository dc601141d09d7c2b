#include "game/online/krws.h"

#include "game/online/orws_control.h"
#include "runner/maths.h"
#include "runner/services.h"

bool krws_is_ready() {
  auto& client = first<orws_control>();
  return instance_exists<orws_control>() && client.v_init && client.v_requestIdPlayerLogin < 0 &&
         client.v_versionMatch && client.v_extensionActive;
}

bool krws_player_login(const std::string&, const std::string&) {
  show_debug_message("KRWS e: player login: the client is not initialised");
  return false;
}

void krws_player_logout() {}

std::string reward_password() { return setting("reward_password", "7C-15-E2-9A-40-BD"); }
