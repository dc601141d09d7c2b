// The top row of the options panel: progress to the cloud and back, and the login.
#include "content/frames/menu.h"
#include "game/global.h"
#include "game/menu/ob_options.h"
#include "game/online/cloud_save.h"
#include "game/online/flox.h"
#include "game/online/krws.h"
#include "game/online/request.h"
#include "game/online/social.h"
#include "game/ui/press.h"
#include "runner/services.h"

constexpr int button_y = 150;
constexpr int save_x = 328, load_x = 422, social_x = 516;  // from the panel's edge

// Draws with the tints that account_buttons() sets, and asks the same conditions, so a button that
// isn't drawn takes no touch either.
void ob_options::draw_account_buttons() {
  if (facebook_available())
    part(sp_buttons, global.facebook_did_login ? menu_button::logout : menu_button::login, social_x, button_y,
         button_facebook_login_c);
  if (!flox_has_cloud()) return;
  part(sp_buttons, menu_button::restore_game, load_x, button_y, cloud_load_c);
  part(sp_buttons, menu_button::save_game, save_x, button_y, cloud_save_c);
}

// Gives the first reason that applies, or an empty text when saving is allowed.
static std::string why_no_save() {
  if (const auto why = why_no_cloud(); !why.empty()) return why;
  if (global.cloud_auto_load) return "Your cloud save is on its way.";
  // The timer counts 1800 to the minute and is rounded up: 1801 reads 2 minutes, 1800 reads 1
  // minute.
  const real minutes = ceil(global.cloud_save_timer / (60 * 30));
  if (minutes <= 0) return "";
  return "You can save to the cloud#in " + string(minutes) + (minutes == 1 ? " minute." : " minutes.");
}

static std::string why_no_restore() {
  if (const auto why = why_no_cloud(); !why.empty()) return why;
  if (global.cloud_did_load) return "You have loaded your cloud save.";
  return flox_entity_has(flox_player_get(), "save_stats") ? "" : "There is no cloud save yet.";
}

void ob_options::account_buttons() {
  // white, grey under the finger, dark when there is nothing to have: then it says why; true when it acts
  const auto pressed = [&](colour& tint, real at_x, const std::string& why_not) {
    const press found = button(at_x - 46.5, button_y - 18.5, at_x + 46.5, button_y + 19.5);
    // A reason against it outweighs the finger, so a dark button stays dark while it's touched,
    // and a tap on it shows the reason.
    tint = !why_not.empty() ? c_dkgray : found.down ? c_gray : c_white;
    if (found.chosen && !why_not.empty()) show_message_async(why_not);
    return found.chosen && why_not.empty();
  };

  if (flox_has_cloud() && pressed(cloud_save_c, save_x, why_no_save())) ask_to_save_to_cloud();
  if (flox_has_cloud() && pressed(cloud_load_c, load_x, why_no_restore())) {
    ask_to_load_from_cloud();
    // Asking to load also closes the panel; asking to save leaves it open.
    cancel_menu = 1;
  }

  if (!facebook_available()) return;
  // pressed() stands first so that the tint is kept up even before facebook is ready.
  const bool social = pressed(button_facebook_login_c, social_x, "") && global.facebook_did_init;
  if (facebook_timer > 0) button_facebook_login_c = c_white;  // not yet
  if (social && global.facebook_did_login) log_out();
  if (facebook_timer > 0) facebook_timer -= 1;
  // log_out() clears the login within this same step, so this line would see a player who isn't
  // logged in and log him in again with the same tap. The timer it sets to 10 prevents that.
  if (social && !global.facebook_did_login && facebook_timer == 0) log_in();
}

void ob_options::log_out() {
  const bool known = !social_player().empty();
  // Without a known player the logout is refused, except on Windows, where it goes on and skips
  // only facebook's own logout.
  if (!known && os_type != os_windows) return show_message_async("Please check your connection and try again.");

  requests_forget();
  krws_player_logout();
  if (known) facebook_logout();
  flox_player_logout();
  global.facebook_did_login = global.facebook_try_login = 0;
  // finish_login() in the main menu stops early while login or flox_try_login is set, so both must
  // be cleared for the next player to reach his cloud.
  global.login = global.cloud_enable = global.flox_try_login = 0;
  global.cloud_did_load = global.cloud_refused = 0;  // the next player has a save and a face of his own
  sprite_delete(global.profile_pic);
  global.profile_pic = sp_profile;
  facebook_timer = 10;
}
