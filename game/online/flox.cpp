/*
 * Encodes and sends the game's requests to the cloud and keeps each pending one in the single
 * objFlox, whose methods take the answers later. flox_init has to run first, since the requests
 * reach that object without checking for it. The player's entity lives there too: a login marks it
 * with the key, data_loaded fills in the save, and logging out empties it down to a guest's.
 */
#include "game/online/flox.h"

#include "game/global.h"
#include "game/online/objFlox.h"
#include "runner/services.h"

void flox_init(const std::string& gameId, const std::string& gameKey, const std::string& version) {
  show_debug_message("FLOX === flox_init");
  show_debug_message(gameId);
  show_debug_message(version);
  // A second call keeps the object with its player and pending requests, and only sets the address
  // and keys anew.
  if (!instance_exists<objFlox>()) instance_create<objFlox>(0, 0);
  auto& client = first<objFlox>();
  std::string address = setting("cloud_address", "");
  client.vflox_url = address.empty() ? "" : address + "/brimvale/live";
  client.vflox_gameId = gameId;
  client.vflox_gameKey = gameKey;
  client.vflox_version = version;
}

// What changes something on the server is signed with the game's key.
static request send(const std::string& page, const ds_map& content, bool is_signed, const std::string& who,
                    std::function<void(objFlox&, const web_answer&)> answered) {
  auto& client = first<objFlox>();
  // The digest covers the plain JSON followed by the key, while the body carries the same JSON in
  // base64; both must come from this one text.
  const std::string text = json_encode(content);
  const std::string digest = is_signed ? md5_string_utf8(text + client.vflox_gameKey) : "";
  const auto address = web_address(page, {{"id", client.player()}, {"auth", digest}});
  const auto sent = request_send(address, base64_encode(text), client,
                                 [&client, answered](const web_answer& answer) { answered(client, answer); });
  show_debug_message("FLOX === " + who + (sent ? " request send" : " request failed"));
  return sent;
}

bool flox_has_cloud() { return !first<objFlox>().vflox_url.empty(); }

bool flox_player_login_key(const std::string& id) {
  auto& client = first<objFlox>();
  // Set before sending, because send puts client.player() into the address.
  client.vflox_playerId = id;
  const auto asked =
      send(client.vflox_url + "/Flox/flox_load.php", {}, false, "flox_player_login_key", &objFlox::data_loaded);
  if (!asked) return false;
  global.login = 0;
  flox_entity_set(client.dflox_mapPlayer, global.fx_auth_type, global.fx_key);
  // The earlier load goes only once a new one is under way; its late answer would otherwise fill
  // the entity with another player's save.
  client.vflox_ridDataLoad->instance_destroy();
  client.vflox_ridDataLoad = asked;
  return true;
}

void flox_player_logout() {
  auto& client = first<objFlox>();
  client.vflox_playerId = "";
  client.vflox_ridDataLoad->instance_destroy();  // or a login under way would bring the old player back
  client.dflox_mapPlayer = {{global.fx_auth_type, global.fx_guest}};
}

static std::string boards() { return flox_has_cloud() ? first<objFlox>().vflox_url : own_services; }

bool flox_leaderboard_post(const std::string& leaderboard, real score, const std::string& nick) {
  auto& client = first<objFlox>();
  // A second post is only logged, not refused: the newer request takes over the handle.
  if (client.vflox_ridScorePost) show_debug_message("FLOX === flox_leaderboard_post double request");
  const auto asked = send(boards() + "/Flox/flox_score.php",
                          {{"leaderboard", leaderboard},
                           {"score", round(score)},
                           {"nick", nick},
                           {"country", os_get_region()},
                           {"language", os_get_language()}},
                          true, "flox_leaderboard_post", &objFlox::score_posted);
  if (asked) client.vflox_ridScorePost = asked;
  return bool(asked);
}

bool flox_leaderboard_load(const std::string& leaderboard, const std::string& scope) {
  auto& client = first<objFlox>();
  if (client.vflox_ridScoreLoad) {
    show_debug_message("FLOX === flox_leaderboard_load ignored");
    return false;
  }
  // Fixed now and carried by the callback, so the scores land under the board that was asked for.
  const std::string key = scope + "-" + leaderboard;
  client.vflox_ridScoreLoad =
      send(boards() + "/Flox/flox_leaderboard.php", {{"leaderboard", leaderboard}, {"scope", scope}}, false,
           "flox_leaderboard_load", [key](objFlox& c, const web_answer& answer) { c.scores_loaded(key, answer); });
  return bool(client.vflox_ridScoreLoad);
}

// The fraction of car_class is cut and the rest picks one of ten letters, so it must lie within 0
// to 9: 7 over "half-mile" gives "r1-half". A distance that is neither of the two named here
// counts as a mile.
std::string class_board(real car_class, const std::string& distance) {
  static constexpr const char* letters[] = {"a", "b", "c", "d", "f", "s", "r", "r1", "r2", "x"};
  const char* length = distance == "quartermile" ? "-quarter" : distance == "half-mile" ? "-half" : "-mile";
  return std::string(letters[int(car_class)]) + length;
}

ds_map& flox_player_get() { return first<objFlox>().dflox_mapPlayer; }

bool flox_entity_has(const ds_map& entity, const std::string& key) { return ds_map_exists(entity, key); }

value flox_entity_get(const ds_map& entity, const std::string& key) {
  // A missing key is only logged and the read goes on; ask flox_entity_has first where the
  // difference matters.
  if (!ds_map_exists(entity, key)) show_debug_message("!!!!! FLOX LOAD ERROR WHILE READING " + key);
  return entity[key];
}

void flox_entity_set(ds_map& entity, const std::string& key, value item) { ds_map_set(entity, key, std::move(item)); }

bool flox_entity_save_queued(const ds_map& entity) {
  auto& client = first<objFlox>();
  if (client.vflox_playerId.empty()) return false;
  if (client.vflox_ridDataSave) {
    show_debug_message("FLOX === flox_entity_save_queued ignored");
    return false;
  }
  // Noted at sending, since the entity may change before the answer comes: data_saved settles the
  // gift only if this very upload carried the mark.
  const bool gift_marked = entity["change_player"] == "DONE";
  client.vflox_ridDataSave =
      send(client.vflox_url + "/Flox/flox_save.php", entity, true, "flox_entity_save_queued",
           [gift_marked](objFlox& c, const web_answer& answer) { c.data_saved(answer, gift_marked); });
  return bool(client.vflox_ridDataSave);
}
