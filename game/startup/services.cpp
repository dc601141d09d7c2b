// What ob_settings has to do with the world outside. All of it can fail without harm to the game.
#include "runner/services.h"
#include "content/assets.h"
#include "game/data/savegame.h"
#include "game/global.h"
#include "game/online/advert.h"
#include "game/online/cloud_save.h"
#include "game/online/flox.h"
#include "game/online/objFlox.h"
#include "game/online/social.h"
#include "game/startup/ob_settings.h"
#include "game/util/format.h"
#include "runner/input.h"

void ob_settings::start_services() {
  facebook_init();
  global.facebook_did_init = 1;
  instance_create<o_dailyInit>(0, 0);

  flox_init(setting("cloud_game_id", "Qh7mTc2LpZx9RkVa"), setting("cloud_game_key", "Jd5yBn8FsWq3GxUe"), gameVersion);
  global.flox_initialized = 1;
  show_debug_message("FLOX INITIALIZED");

  house_advert = draw_house_advert;
  show_debug_message("SSC --- RUN --- ssc_init");
  real started =
      isa_init(os_type == os_android ? setting("advert_key_android", "3c9a71d2") : setting("advert_key", "8b04e6fa"));
  show_debug_message(string(started));
  // Starts the chain in alarm_fired(). If isa_init() returns anything but 1, none of its three
  // stages runs.
  if (started == 1) alarm[0] = room_speed;
}

// One second apart: both kinds of adverts are ready, then the first one is asked for.
void ob_settings::alarm_fired(int n) {
  static const char* const lines[] = {"ssc_interstitial_init", "ssc_video_init", "ssc_interstitial_load"};
  if (n > 2) return;
  show_debug_message(std::string("SSC --- RUN --- ") + lines[n]);
  real& flag = n == 0 ? global.v_interstitial_init : n == 1 ? global.v_reward_init : global.v_interstitial_load;
  // The first two stages simply note that they were reached; the third asks whether an advert is
  // loaded. Each of the first two sets the alarm for the next.
  flag = n == 2 ? isa_is_load() : 1;
  show_debug_message(string(flag));
  if (n < 2) alarm[n + 1] = room_speed;
}

// what an advert's event raises or lowers; all others mean nothing here
static constexpr struct {
  const char *type, *name;
  int value;
  // Points to a field of globals, so that one loop can set whichever flag a row names.
  real globals::*flag;
  int becomes;
} advert_events[] = {
    {"RewardedVideo", "InitSuccess", 1, &globals::v_reward_init, 1},
    {"RewardedVideo", "InitFailed", 0, &globals::v_reward_init, 0},
    {"RewardedVideo", "AdRewarded", 1, &globals::v_reward_close, 1},
    {"RewardedVideo", "AdFailed", 0, &globals::v_reward_fail, 1},
    {"RewardedVideo", "AdOpened", 1, &globals::v_reward_open, 1},
    {"RewardedVideo", "AdClosed", 1, &globals::v_reward_fail, 1},
    {"RewardedVideo", "AdStarted", 1, &globals::v_reward_show, 1},
    {"RewardedVideo", "AdEnded", 1, &globals::v_reward_close, 1},
    {"Interstitial", "InitSuccess", 1, &globals::v_interstitial_init, 1},
    {"Interstitial", "InitFailed", 1, &globals::v_interstitial_init, 0},
    {"Interstitial", "LoadFailed", 0, &globals::v_interstitial_load, 0},
    {"Interstitial", "LoadReady", 1, &globals::v_interstitial_load, 1},
    {"Interstitial", "ShowSuccess", 1, &globals::v_interstitial_show, 1},
    {"Interstitial", "ShowFail", 1, &globals::v_interstitial_fail, 1},
    {"Interstitial", "ShowFail", 0, &globals::v_interstitial_fail, 1},
    {"Interstitial", "AdClosed", 1, &globals::v_interstitial_close, 1},
    {"Interstitial", "AdOpened", 1, &globals::v_interstitial_open, 1},
};

void ob_settings::async_social(const ds_map& event) {
  global.vtest_socialAsyncError = event["result"] == "error";
  if (!is_real(event["value"])) return;
  const std::string type = event["type"].text(), name = event["name"].text();
  // A reward counts only with a name and an amount; without them the event is dropped before the
  // table is searched.
  if (name == "AdRewarded" && !(is_string(event["rewardName"]) && is_real(event["rewardAmount"]))) return;
  for (auto& e : advert_events) {
    // Type, name and value must all agree. An interstitial's ShowFail has two rows because it
    // counts with 1 as well as 0, while a rewarded video's InitFailed counts with 0 only.
    if (type != e.type || name != e.name || real(event["value"]) != e.value) continue;
    global.*e.flag = e.becomes;
    if (name == "LoadFailed") show_debug_message("SSC - - - - - - IS load failed");
    if (name == "LoadReady") show_debug_message("SSC - - - - - - IS load ready");
  }
}

void ob_settings::async_http(const ds_map& reply) {
  global.vtest_httpAsyncError = real(reply["http_status"]) >= 400;
  global.vtest_httpAsyncGMError = real(reply["status"]) <= 0;
}

// Reads how the present player signed in: a key leads to a full login, a guest gets no cloud.
void ob_settings::social_login() {
  auto kind = flox_entity_get(flox_player_get(), global.fx_auth_type);
  if (kind == global.fx_key) log_in();
  if (kind == global.fx_guest) global.cloud_enable = 0;
}

void ob_settings::cloud_login_again() {
  // The request is lowered before the new login, so that it is carried out once. With neither
  // login present it is dropped; with only one of them it stays raised and waits.
  if (global.facebook_did_login && global.login && global.refresh_player) {
    global.refresh_player = 0;
    flox_player_logout();
    flox_player_login_key(social_player());
  } else if (!global.facebook_did_login && !global.login) {
    global.refresh_player = 0;
  }
}

// An operator may leave one command in the player's cloud record: a gift, a level, or a ban.
void ob_settings::apply_player_change() {
  // Called from save_when_asked() in the garage, in the first step of a save, so what is given
  // here goes into that same save.
  auto& player = flox_player_get();
  if (!flox_entity_has(player, "change_player")) return;
  value found = flox_entity_get(player, "change_player");
  if (is_undefined(found)) show_debug_message("Player_Change FAILED");
  const std::string command = found.text();
  global.save = 1;
  // the mark counts once the cloud has it, too
  if (!global.player_change_unsent && (command.empty() || command == "DONE")) global.gift_taken = "";

  if (command == "tempban") {
    // A ban returns before DONE is written, so the command stays in the record; this flag keeps
    // one object from acting on it twice.
    if (player_change_account_status) return;
    show_message_async("It looks like something went wrong // CODE: TEMP BANNED");
    global.money = 0;
    global.crates = 0;
    player_change_account_status = 1;
    return game_restart();
  }

  const std::string digits = string_digits(command);
  // The digits are gathered from the whole command: "moneyadd5000" gives 5000. Without digits n is
  // 0, and obey() refuses.
  real n = digits.empty() ? 0 : min(real(digits), 999999999999);
  auto asks_for = [&](const char* word) { return string_count(word, command) == 1; };
  const std::string digest = md5_string_utf8(first<objFlox>().vflox_playerId + command);
  const bool known = digest == global.gift_taken;  // then only the cloud has to hear of it
  // The player's figures as they were before the command, for putting back below if it is known.
  const player_globals own = global;
  const ds_list before = progress_list();
  bool obeyed = false;
  // Lets each kind of command through once a run. A known one passes too, without a message, so
  // that DONE gets written again.
  auto obey = [&](real& done, const std::string& message) {
    obeyed = !done && n > 0;
    if (!obeyed) return false;
    done = 1;
    if (!known) show_message_async(message);
    return true;
  };
  const std::string gifted = "You were gifted " + string_thousands(n);
  if (asks_for("moneyadd")) {
    if (obey(player_change_money, gifted + " CASH")) global.money += n;
  } else if (asks_for("cratesadd")) {
    if (obey(player_change_crates, gifted + " CRATES")) global.crates += n;
  } else if (asks_for("diamondsadd")) {
    if (obey(player_change_diamonds, gifted + " DIAMONDS")) global.diamonds += n;
  } else if (asks_for("levelset") && obey(player_change_level, "You were set to LEVEL " + string(n))) {
    // With both bonuses at 0 the points alone make up the level, so that the sum in
    // keep_in_range() agrees with it.
    global.level = global.points = n;
    global.money_lvl = global.exp_lvl = 0;
  }
  if (!obeyed) return;
  flox_entity_set(player, "change_player", "DONE");
  global.gift_taken = digest;
  savegame_flox_gift(before, asks_for("levelset"));
  // A known gift was added above only to go through the same steps, and is taken back here. That
  // has to follow savegame_flox_gift(), which runs while the globals still hold the gift, and
  // precede the next line, whose count must not be undone.
  if (known) static_cast<player_globals&>(global) = own;
  global.player_change_unsent = player_change_pause = room_speed;
}

// Until the cloud has it. One that refuses is asked ever more seldom.
void ob_settings::mark_player_change() {
  // save_when_asked() calls this only while no save is waiting. The count starts at 30 with a
  // pause of 30, so the first call sends at once, at 31; the pause doubles with each attempt, and
  // the next ones come at 60, 120 and 240.
  if (!global.player_change_unsent || !global.login || first<objFlox>().vflox_ridDataSave) return;
  global.player_change_unsent += 1;
  if (global.player_change_unsent < player_change_pause) return;
  player_change_pause *= 2;
  flox_entity_save_queued(flox_player_get());
}
