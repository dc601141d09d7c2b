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

static std::optional<ds_map> decoded(const web_answer& answer) { return json_decode(base64_decode(answer.text)); }

// An error page is no answer.
void objFlox::data_loaded(const web_answer& answer) {
  global.login = answer.good();
  show_debug_message("FLOX === response(flox_player_login_key)");
  if (!answer.good()) return show_debug_message("Http failed");
  auto save = decoded(answer);
  if (!save || !ds_map_exists(*save, "save_car")) return show_debug_message(answer.text);
  for (const char* key : {"save_stats", "save_car", "change_player"})
    flox_entity_set(dflox_mapPlayer, key, string((*save)[key]));
  flox_entity_set(
      dflox_mapPlayer, "save_items",
      ds_list{(*save)["save_items0"], (*save)["save_items1"], (*save)["save_items2"], (*save)["save_items3"]});
}

void objFlox::score_posted(const web_answer& answer) {
  show_debug_message("FLOX === response(flox_leaderboard_post)");
  show_debug_message(answer.text);
}

void objFlox::data_saved(const web_answer& answer) {
  show_debug_message("FLOX === response(flox_entity_save_queued)");
  show_debug_message(answer.text);
}
