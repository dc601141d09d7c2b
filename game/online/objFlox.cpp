#include "game/online/objFlox.h"

#include "game/global.h"
#include "game/online/flox.h"
#include "runner/files.h"
#include "runner/services.h"

OBJECT(objFlox);

constexpr int longest_sentence = 120;
constexpr size_t most_rows = 200;

void objFlox::create() {
  show_debug_message("FLOX created");
  flox_player_logout();
  ds_map_set(dflox_mapPlayer, global.fx_id, "");
}

// a developer's key: logs in as the player of the settings
void objFlox::key_pressed(int key) {
  std::string id = setting("cloud_test_id", "");
  if (key == 'L' && !id.empty() && !global.disable_debug_scripts) flox_player_login_key(id);
}

// On this machine's own boards nobody has to log in: his folder tells him from the others.
std::string objFlox::player() const {
  return vflox_url.empty() && vflox_playerId.empty() ? md5_string_utf8(working_directory) : vflox_playerId;
}

// What the service says in plain words; the log isn't the place for a player's id.
void objFlox::log_answer(const std::string& request, const web_answer& answer) const {
  show_debug_message("FLOX === response(" + request + ")");
  const std::string said = string_copy(answer.text, 1, longest_sentence);
  show_debug_message(vflox_playerId.empty() ? said : string_replace_all(said, vflox_playerId, "(id)"));
}

static std::optional<ds_map> decoded(const web_answer& answer) {
  return answer.good() ? json_decode(base64_decode(answer.text)) : std::nullopt;
}

// A player without a save is welcome. What can't be read is no answer: a save that nobody has seen isn't written over.
void objFlox::data_loaded(const web_answer& answer) {
  show_debug_message("FLOX === response(flox_player_login_key)");
  const auto save = decoded(answer);
  global.login = save.has_value();
  if (!save) return show_debug_message("Http failed");
  if (!ds_map_exists(*save, "save_car")) return show_debug_message("no cloud save yet");
  for (const char* key : {"save_stats", "save_car", "change_player"})
    flox_entity_set(dflox_mapPlayer, key, string((*save)[key]));
  flox_entity_set(
      dflox_mapPlayer, "save_items",
      ds_list{(*save)["save_items0"], (*save)["save_items1"], (*save)["save_items2"], (*save)["save_items3"]});
}

void objFlox::score_posted(const web_answer& answer) { log_answer("flox_leaderboard_post", answer); }

void objFlox::data_saved(const web_answer& answer, bool gift_marked) {
  log_answer("flox_entity_save_queued", answer);
  auto& gift_unsent = global.player_change_unsent;
  if (answer.good()) {
    if (!gift_marked) return;
    gift_unsent = 0;
    global.gift_taken = "";  // the next one may be alike
    global.save = 1;
    return;
  }
  show_debug_message("Http failed");
  if (!gift_unsent) show_message_async("Your progress could not be saved to the cloud.");  // else it's tried again
  global.cloud_save_timer = 0;
}

void objFlox::scores_loaded(const std::string& key, const web_answer& answer) {
  show_debug_message("FLOX === response(flox_leaderboard_load)");
  const auto page = decoded(answer);
  const bool good = page && !ds_map_exists(*page, "default") && std::holds_alternative<ds_list>((*page)["score"].held);
  std::string error;
  if (good) {
    show_debug_message("Success");
    auto& kept = dflox_mapScores[key] = (*page)["score"].list();
    if (kept.items.size() > most_rows) kept.items.resize(most_rows);
  } else {
    show_debug_message("Http failed");
    const bool sentence = answer.good() && answer.text.find(' ') != std::string::npos && answer.text[0] != '<';
    error = sentence ? string_copy(answer.text, 1, longest_sentence) : "Request failed";
  }
  page_arrived(key, dflox_mapScores[key], error);
}
