/*
 * Copies the game's progress, cars and parts to the player's online record and back.
 * savegame_flox() writes them as texts and queues the record, while savegame_flox_load() checks
 * all of them before it applies any. The ask_ functions put a question before either.
 * savegame_flox_gift() carries a change in the progress over to the stored copy without replacing
 * the rest.
 */
#include "game/online/cloud_save.h"

#include <algorithm>

#include "game/data/database.h"
#include "game/data/decals.h"
#include "game/data/ob_database.h"
#include "game/data/savegame.h"
#include "game/global.h"
#include "game/online/flox.h"
#include "game/ui/ob_message.h"
#include "runner/services.h"

bool savegame_flox(const std::string& what) {
  if (!global.flox_initialized || !(global.cloud_enable || instance_exists<ob_inappstore>()) ||
      !global.facebook_did_login || !global.login)
    return false;

  auto& player = flox_player_get();
  // "stats" renews the progress alone; the stored cars and parts stay as they were.
  if (what == "all" || what == "stats") flox_entity_set(player, "save_stats", ds_list_write(progress_list()));
  if (what == "all") {
    const auto parts = db_table_write("items");
    flox_entity_set(player, "save_car", ds_list_write(cars_list()));
    // savegame_flox_load() takes these by position, so the order of rows, ids, columns and types
    // must stay the same in both.
    flox_entity_set(player, "save_items", ds_list{parts.rows, parts.ids, parts.columns, parts.types});
  }
  const bool sent = flox_entity_save_queued(player);
  if (sent) show_debug_message("Cloudsave Complete!");
  return sent;
}

// Everything is read before anything changes: a damaged save must not cost the progress at hand.
void savegame_flox_load() {
  const auto& player = flox_player_get();
  const auto progress = ds_list_read(flox_entity_get(player, "save_stats").text());
  const auto cars = ds_list_read(flox_entity_get(player, "save_car").text());
  const ds_list parts = player["save_items"].list();
  // Also true for an empty list, so a save without parts still loads and leaves the parts at hand
  // alone.
  const bool no_parts = std::ranges::all_of(parts.items, [](auto& text) { return text.text().empty(); });
  const auto take_parts = [&] {  // read last: what is read takes its place at once
    return no_parts || items_replace({"items", parts[2].text(), parts[0].text(), parts[1].text(), parts[3].text()});
  };
  // The cars are one value and then groups of six, with one group at least: 7, 13 or 19 values
  // pass, 12 don't. take_parts() must stay last, since it replaces the parts as soon as it runs.
  if (!progress || progress->items.size() < stats_count || !cars || cars->items.size() < 7 ||
      cars->items.size() % 6 != 1 || !take_parts())
    return show_message_async("Your cloud save can't be read.#Nothing has been changed.");

  global.cloud_did_load = 1;
  // Noted before progress_apply() can overwrite it.
  const real no_adverts = global.ads_paid_away;
  progress_apply(*progress);
  global.ads_paid_away = max(global.ads_paid_away, no_adverts);  // paid once, gone on every machine
  if (global.ads_paid_away) global.adsEnabled = 0;
  cars_apply(*cars);
  write_down_lips();

  for (auto& box : all<ob_message>()) box.instance_destroy();

  if (no_parts) show_debug_message("!!!!! FLOX LOAD ERROR - ITEM DATA STRUCT DOESNT EXIST; SKIPPING ITEM LOAD");
  show_debug_message("successfully loaded from cloud");
  decal_load();
}

void ask_to_save_to_cloud() {
  constexpr int wait_after_save = 9000;
  ask({.text_i = 25, .text = "ATTENTION###Are you sure you# want to save to the cloud?", .yes = [] {
         if (savegame_flox("all")) global.cloud_save_timer = wait_after_save;
       }});
}

void ask_to_load_from_cloud() {
  ask({.text_i = 24,
       .text = "ATTENTION###Cloud Save found, do you want to# load from the cloud? #"
               "All current progress will be erased.",
       .yes = savegame_flox_load,
       .unasked = true});
}

// `before` is the progress_list() from ahead of the gift, compared place by place with the present
// one. Numbers grow by the difference: 500 before, 700 now and 2000 stored make 2200. With
// `replaces`, and for texts, the present value is stored instead.
void savegame_flox_gift(const ds_list& before, bool replaces) {
  auto& player = flox_player_get();
  auto stored = ds_list_read(player["save_stats"].text());
  // Without a readable save there is nothing to add to, and the record stays untouched.
  if (!stored) return;
  const ds_list after = progress_list();
  for (int i = 0; i < after.size(); i++) {
    if (after[i] == before[i]) continue;
    const bool grows = !is_string(after[i]) && !replaces;
    ds_list_set(*stored, i, grows ? value(real((*stored)[i]) + real(after[i]) - real(before[i])) : after[i]);
  }
  // Sets the text but doesn't queue the record, as savegame_flox() does.
  flox_entity_set(player, "save_stats", ds_list_write(*stored));
}
