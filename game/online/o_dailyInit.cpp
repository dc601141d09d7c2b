/*
 * Starts the rewards client with the address from the settings, logs out when the game ends and,
 * for a developer, draws what the client is waiting for. Creating the client here is what lets
 * draw and game_end ask it for its state.
 */
#include "game/online/o_dailyInit.h"

#include "game/global.h"
#include "game/online/krws.h"
#include "game/startup/ob_settings.h"
#include "runner/services.h"

OBJECT(o_dailyInit);

// Players are logged in by the main menu; here only a developer who has named himself in the settings.
void o_dailyInit::create() {
  const bool developer = !first<ob_settings>().disable_debug_scripts;
  // If the client was already initialised, this stays hidden and logs nobody in. 6 lies above
  // debug (5), so a developer's log gets everything; 3 stops at warnings.
  if (!krws_init(setting("reward_address", ""), reward_password(), developer ? 6 : 3)) return;
  visible = developer;
  const std::string id = setting("reward_player", "");
  if (os_type == os_windows && !id.empty())
    krws_player_login(id, "DEVELOPER (WINDOWS): " + global.name + " Money: " + string(global.money));
}

void o_dailyInit::game_end() {
  // Skipped while a login is pending or has failed.
  if (krws_is_ready()) krws_player_logout();
}

void o_dailyInit::draw() {
  const auto request = [](const char* name, bool pending) {
    return std::string(name) + (pending ? ": Waiting for response" : ": Idle");
  };
  // The pending login is asked first, as the flags may still be those of an earlier one. With both
  // flags at 0 the line is just "Login".
  const std::string lines[] = {krws_player_is_logining() ? "Login: Waiting for response"
                               : krws_check_version() && krws_check_extension()
                                   ? krws_player_is_new() ? "Version Ok: New player" : "Version Ok: Known player"
                               : krws_check_version()   ? "Extension Inactive!"
                               : krws_check_extension() ? "Update version!"
                                                        : "Login",
                               request("Rewards Load", krws_dailyreward_list_is_loading()) + " (" +
                                   string(real(krws_dailyreward_list().size())) + ")",
                               request("Rewards Claim", krws_dailyreward_is_claiming()),
                               request("Spins Claim", krws_freespin_is_claiming()),
                               request("Items", krws_item_amount_is_geting())};
  draw_set_font(global.pixel_font);
  draw_set_colour(c_white);
  draw_set_alpha(1);
  // Lines lie 20 apart from the view's corner, at 5, 25, 45, 65 and 85.
  real y = view_yview + 5;
  for (auto& line : lines) {
    draw_text(view_xview + 5, y, line);
    y += 20;
  }
}
