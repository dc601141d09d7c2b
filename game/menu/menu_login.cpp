// What the main menu does when somebody logs in: rewards, cloud, and the progress that waits there.
#include <algorithm>

#include "game/data/deals.h"
#include "game/global.h"
#include "game/menu/ob_start_menu.h"
#include "game/online/cloud_save.h"
#include "game/online/flox.h"
#include "game/online/krws.h"
#include "game/online/social.h"
#include "game/ui/ob_message.h"
#include "runner/services.h"

// A login of an earlier run counts again, once the game has started. The token is never written anywhere.
void ob_start_menu::look_for_kept_login() {
  auto& done = global.vset_fb_did_init_tasks;
  if (done) return;
  done = 1;
  show_debug_message("Performing facebook init tasks with state: ");
  const std::string id = facebook_user_id();
  if (!facebook_accesstoken().empty() && !id.empty()) {
    show_debug_message("Found facebook access token: ");
    show_debug_message("facebook_status      == " + facebook_status());
    show_debug_message("facebook_user_id     == (present)");
  }
  if (!social_player().empty()) global.facebook_try_login = 1;
  if (!global.start_game && string_length(id) < 6) facebook_logout();
}

// Nothing has been earned, bought or won yet, and no race was driven.
static bool starts_from_nothing() {
  static const globals fresh;
  if (real(global.money) != real(fresh.money) || global.crates != fresh.crates || global.diamonds != fresh.diamonds ||
      global.level != fresh.level || global.lvlexp != fresh.lvlexp || global.car_slot_own != fresh.car_slot_own ||
      global.highscore.cells != fresh.highscore.cells || !std::ranges::all_of(part_rows("items"), &part_row::stock))
    return false;
  for (int slot = 1; slot <= 6; slot++) {
    auto car = global.car_s[slot], stock = fresh.car_s[slot];
    for (int c = 0; c < car_record::columns; c++)
      if (car.column(c) != stock.column(c)) return false;
  }
  return true;
}

void ob_start_menu::finish_login() {
  if (!global.facebook_did_init || !global.start_game || !global.facebook_try_login) return;
  const std::string id = social_player();
  if (id.empty()) return;

  krws_player_login(id, global.name);
  global.facebook_did_login = 1;
  global.cloud_enable = !global.cloud_refused;
  global.facebook_try_login = 0;
  // an earlier start may not have brought the save
  if (global.cloud_enable && starts_from_nothing()) global.cloud_auto_load = 1;
  if (global.login || global.flox_try_login || !flox_has_cloud()) return;
  if (!(flox_entity_get(flox_player_get(), global.fx_auth_type) == global.fx_guest)) return;
  global.flox_try_login = 1;
  flox_player_login_key(id);
}

// A player without progress of his own gets the one from the cloud; who has some is asked.
void ob_start_menu::load_from_cloud() {
  if (!global.login || !global.facebook_did_login || !global.cloud_auto_load || !global.facebook_did_init ||
      !global.start_game)
    return;
  if (flox_entity_has(flox_player_get(), "save_stats")) {
    if (starts_from_nothing()) {
      savegame_flox_load();
    } else {
      if (instance_exists<ob_message>()) return;
      ask_to_load_from_cloud();
    }
  }
  global.cloud_auto_load = 0;
}
