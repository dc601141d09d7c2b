/*
 * Finds the id by which services know the player, and the reason why the cloud can't be used.
 * Without Facebook the id comes from player_id(), provided that services are set.
 */
#include "game/online/social.h"

#include "game/global.h"
#include "game/online/flox.h"
#include "game/online/objFlox.h"
#include "game/ui/privacy.h"
#include "runner/files.h"
#include "runner/services.h"

std::string social_player() {
  if (!facebook_available()) return services_set() ? player_id() : "";
  // An access token is enough, even when the status doesn't say AUTHORISED.
  const bool authorised = facebook_status() == "AUTHORISED" || !facebook_accesstoken().empty();
  return authorised ? facebook_user_id() : "";
}

void log_in() {
  if (!facebook_available()) return show_message_async("There is no social network to log in to yet.");
  facebook_login({"email", "public_profile"}, 0);
  global.facebook_try_login = 1;
}

std::string why_no_cloud() {
  if (!flox_has_cloud()) return "No cloud service is set up.";
  if (!global.facebook_did_login) return "You are not logged in.";
  // Asked before global.login, so that an answer still under way isn't reported as missing.
  if (first<objFlox>().vflox_ridDataLoad) return "You are being logged in.";
  if (!global.login) return "The cloud did not answer.#Please start the game again later.";
  return global.cloud_enable ? "" : "Cloud Services are switched off.";
}
