#include "game/online/objFlox.h"

#include "game/global.h"
#include "game/online/flox.h"
#include "runner/services.h"

OBJECT(objFlox);

void objFlox::create() {
  show_debug_message("FLOX created");
  flox_player_logout();
  ds_map_set(dflox_mapPlayer, global.fx_id, "");
}

// a developer's key: logs in as the player of the settings
void objFlox::key_pressed(int key) {
  std::string id = setting("cloud_test_id", "");
  if (key == 'L' && !id.empty()) flox_player_login_key(id);
}

static std::optional<ds_map> decoded(const ds_map& reply) { return json_decode(base64_decode(reply["result"].text())); }

// Replies of other clients come by as well. An error page is no answer.
void objFlox::async_http(const ds_map& reply) {
  real id = real(reply["id"]), http_status = real(reply["http_status"]);
  bool answered = real(reply["status"]) == 0 && http_status >= 200 && http_status < 300;
  const std::string& body = reply["result"].text();

  if (id == vflox_ridDataLoad) {
    vflox_ridDataLoad = -4;
    global.login = answered;
    show_debug_message("FLOX === response(flox_player_login_key)");
    if (!answered) return show_debug_message("Http failed");
    auto save = decoded(reply);
    if (!save || !ds_map_exists(*save, "save_car")) return show_debug_message(body);
    for (const char* key : {"save_stats", "save_car", "change_player"})
      flox_entity_set(dflox_mapPlayer, key, string((*save)[key]));
    flox_entity_set(
        dflox_mapPlayer, "save_items",
        ds_list{(*save)["save_items0"], (*save)["save_items1"], (*save)["save_items2"], (*save)["save_items3"]});
  }
  if (id == vflox_ridScorePost) {
    vflox_ridScorePost = -4;
    show_debug_message("FLOX === response(flox_leaderboard_post)");
    show_debug_message(body);
  }
  if (id == vflox_ridDataSave) {
    vflox_ridDataSave = -4;
    show_debug_message("FLOX === response(flox_entity_save_queued)");
    show_debug_message(body);
    show_debug_message("ALL ASYNC DATA: " + json_encode(reply));
  }
}
