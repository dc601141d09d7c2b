#include "game/online/flox.h"

#include "game/global.h"
#include "game/online/objFlox.h"
#include "runner/services.h"

void flox_init(const std::string& gameId, const std::string& gameKey, const std::string& version) {
  show_debug_message("FLOX === flox_init");
  show_debug_message(gameId);
  show_debug_message(version);
  if (!instance_exists<objFlox>()) instance_create<objFlox>(0, 0);
  auto& client = first<objFlox>();
  std::string address = setting("cloud_address", "");
  client.vflox_url = address.empty() ? "" : address + "/brimvale/live";
  client.vflox_gameId = gameId;
  client.vflox_gameKey = gameKey;
  client.vflox_version = version;
}

static std::string in_address(const std::string& text) {
  std::string safe;
  for (unsigned char c : text) {
    char hex[4];
    snprintf(hex, sizeof hex, "%%%02X", c);
    bool plain = c < 128 && (isalnum(c) || c == '-' || c == '_' || c == '.');
    safe += plain ? std::string(1, char(c)) : hex;
  }
  return safe;
}

// The id of the request, or -4. What changes something on the server is signed with the game's key.
static real post(const std::string& path, const ds_map& content, bool is_signed, const std::string& who) {
  auto& client = first<objFlox>();
  std::string text = json_encode(content);
  std::string digest = is_signed ? md5_string_utf8(text + client.vflox_gameKey) : "";
  real id = -1;
  if (!client.vflox_url.empty())
    id = http_post_string(client.vflox_url + path + "?id=" + in_address(client.vflox_playerId) + "&auth=" + digest,
                          base64_encode(text));
  show_debug_message("FLOX === " + who + (id >= 0 ? " request send" : " request failed"));
  return id >= 0 ? id : -4;
}

bool flox_player_login_key(const std::string& id) {
  auto& client = first<objFlox>();
  client.vflox_playerId = id;
  real request = post("/Flox/flox_load.php", {}, false, "flox_player_login_key");
  if (request < 0) return false;
  global.login = 0;
  flox_entity_set(client.dflox_mapPlayer, global.fx_auth_type, global.fx_key);
  client.vflox_ridDataLoad = request;
  return true;
}

void flox_player_logout() {
  auto& client = first<objFlox>();
  client.vflox_playerId = "";
  client.vflox_ridDataLoad = -4;  // or a login under way would bring the old player back
  client.dflox_mapPlayer = {{global.fx_auth_type, global.fx_guest}};
}

bool flox_leaderboard_post(const std::string& leaderboard, real score, const std::string& nick) {
  auto& client = first<objFlox>();
  if (client.vflox_ridScorePost != -4) show_debug_message("FLOX === flox_leaderboard_post double request");
  real request = post("/Flox/flox_score.php",
                      {{"leaderboard", leaderboard},
                       {"score", round(score)},
                       {"nick", nick},
                       {"country", os_get_region()},
                       {"language", os_get_language()}},
                      true, "flox_leaderboard_post");
  if (request < 0) return false;
  client.vflox_ridScorePost = request;
  return true;
}

ds_map& flox_player_get() { return first<objFlox>().dflox_mapPlayer; }

bool flox_entity_has(const ds_map& entity, const std::string& key) { return ds_map_exists(entity, key); }

value flox_entity_get(const ds_map& entity, const std::string& key) {
  if (!ds_map_exists(entity, key)) show_debug_message("!!!!! FLOX LOAD ERROR WHILE READING " + key);
  return entity[key];
}

void flox_entity_set(ds_map& entity, const std::string& key, value item) { ds_map_set(entity, key, std::move(item)); }

bool flox_entity_save_queued(const ds_map& entity) {
  auto& client = first<objFlox>();
  if (client.vflox_playerId.empty()) return false;
  if (client.vflox_ridDataSave != -4) {
    show_debug_message("FLOX === flox_entity_save_queued ignored");
    return false;
  }
  real request = post("/Flox/flox_save.php", entity, true, "flox_entity_save_queued");
  if (request < 0) return false;
  client.vflox_ridDataSave = request;
  return true;
}
