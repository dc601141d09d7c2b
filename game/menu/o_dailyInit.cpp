/*
 * Starts the client for the daily rewards, logs the player out of it when the game ends, and shows
 * a developer what it is doing. When krws_init() refuses, create() leaves everything else as it
 * is. draw() only reads the client's state, and needs an o_dailyReward for the timer in its last
 * line.
 */
#include "game/menu/o_dailyInit.h"

#include "game/global.h"
#include "game/menu/o_dailyReward.h"
#include "game/online/krws.h"
#include "game/online/rws_message.h"
#include "runner/services.h"

OBJECT(o_dailyInit);

// The main menu logs the player in. The title room places a second one, which finds the client at work.
void o_dailyInit::create() {
  const bool developer = !global.disable_debug_scripts;
  const int told = developer ? 6 : 3;  // a player's log never holds his id
  if (!krws_init(setting("reward_address", ""), reward_password(), told)) return;
  visible = developer;
  if (setting("reward_replies", "") == "1") krws_debug_set(told, {}, {}, true);
}

void o_dailyInit::game_end() {
  if (krws_is_ready()) krws_player_logout();
}

static std::string login_state() {
  const bool version = krws_check_version(), active = krws_check_extension();
  // A login under way hides the other answers. After it, a failed check is named only if the other
  // one passed; with both failed it just says Login.
  if (krws_player_is_logining()) return "Login: Wating for response";
  if (version && active) return krws_player_is_new() ? "Version Ok: New player" : "Version Ok: Known player";
  return version ? "Extension Inactive!" : active ? "Update version!" : "Login";
}

// Beside the panel, where it's of use.
void o_dailyInit::draw() {
  if (!instance_exists<o_dailyReward>()) return;
  const auto state = [](const char* request, bool pending) {
    return std::string(request) + (pending ? ": Wating for response" : ": Idle");
  };
  // An empty list isn't reported as loaded: its line falls back to the idle text.
  const real days = krws_dailyreward_list().size();
  const bool loads = krws_dailyreward_list_is_loading();
  const std::string lines[] = {
      login_state(),
      !loads && days > 0 ? "Daily Rewards (" + string(days) + "): Reloaded list" : state("Rewards Load", loads),
      state("Rewards Claim", krws_dailyreward_is_claiming()),
      state("Spins Claim", krws_freespin_is_claiming()),
      state("Items", krws_item_amount_is_geting()),
      "Load Timer: " + string(first<o_dailyReward>().v_dailyRewardTimer)};
  draw_set_font(global.pixel_font);
  draw_set_colour(c_white);
  // Drawing state is shared, and menu_panel's draw_body() for one sets its own alpha, so all of it
  // is set here.
  draw_set_alpha(1);
  draw_set_halign(fa_left);
  real y = view_yview + 5;
  for (auto& line : lines) {
    draw_text(view_xview + 5, y, line);
    y += 20;
  }
}
