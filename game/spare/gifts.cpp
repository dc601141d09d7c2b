/*
 * Callbacks around one gift: a loaded one is kept in fbgift_list and described in messages, and
 * one to be marked is changed and queued for saving. finished() takes the loading mark off the
 * start menu after a failed load and after either update callback.
 */
#include "game/spare/gifts.h"

#include "game/menu/ob_start_menu.h"
#include "game/online/flox.h"
#include "runner/services.h"

static void finished() { first<ob_start_menu>().facebook_gift_loading = 0; }

void scr_facebook_create_trade() {}

void scrfbgiftComplete(const ds_map& gift) {
  fbgift_list = gift;
  show_message_async("scrfbgiftComplete");
  // An empty map has no fields to describe, but it has replaced the last gift by now.
  if (ds_map_size(gift) == 0) return;
  const std::string other = string(gift["IDother"]), own = facebook_user_id();
  if (other != own || gift["Recieved"] == "true") show_message_async(other + "!=" + own);
  show_message_async(string(gift["id"]) + "#" + string(gift["IDitem"]) + "#" + string(gift["IDtype"]) + "#received");
}

void scrfbgiftError(const std::string& text) {
  show_message_async("Failed to load gift");
  show_message_async(text);
  finished();
}

void scrgiftUpdate(ds_map& gift) {
  show_message_async("found entity, trying to update server");
  flox_entity_set(gift, "Received", "true");
  flox_entity_save_queued(gift);
  show_message_async("updated server");
  finished();
}

void scrgiftUpdateError(const std::string& text) {
  show_message_async(text);
  finished();
}
