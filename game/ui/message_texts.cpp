// What a box says, and what happens when the player says yes.
#include "game/data/deals.h"
#include "game/data/decals.h"
#include "game/data/savegame.h"
#include "game/editors/obj_surface_main.h"
#include "game/global.h"
#include "game/online/cloud_save.h"
#include "game/online/krws.h"
#include "game/startup/ob_settings.h"
#include "game/ui/message_links.h"
#include "game/ui/ob_badge_award.h"
#include "game/ui/ob_message.h"
#include "runner/input.h"
#include "runner/services.h"

constexpr const char* no_page_yet = "brimvale.example";  // where all of them begin until there are some

// Compares the characters and not the pointers, as page is a string_view. The address in the table
// goes to setting() as its second argument; a name that isn't in the table gives an empty string.
std::string web_page(const char* name) {
  static const std::pair<std::string_view, const char*> pages[] = {{"website", "brimvale.example"},
                                                                   {"social_page", "brimvale.example/social"},
                                                                   {"photo_page", "brimvale.example/photos"},
                                                                   {"music_page", "brimvale.example/music"},
                                                                   {"privacy_page", "brimvale.example/privacy"}};
  for (auto& [page, address] : pages)
    if (page == name) return setting(name, address);
  return "";
}
void web_page_open(const char* name) {
  if (web_page(name).starts_with(no_page_yet)) show_message_async("There is no page yet.");
  else url_open("https://" + web_page(name));
}

// The place in this list is the text's number: 7 is the lack of diamonds and 14 the lack of both,
// just as notices.h passes them. The empty text at 23 keeps those of the cloud at 24 and 25, so a
// new text belongs at the end. Slots, car name and decal_won are read now, so the texts have to be
// written again after these change.
void ob_message::write_texts() {
  const std::string slots = "(" + string(global.car_slot_own) + ")";
  const auto visit = [](const char* page) { return "ATTENTION###Visit#" + web_page(page) + " ?"; };
  text_message = {
      visit("website"),
      "NOTICE###New parts available in#the Partshop !",
      visit("social_page") + "#",
      visit("photo_page"),
      "WARNING###Are you sure you#want to exit?",
      "ATTENTION##Name your new car!",
      "ATTENTION##Rename your car#( " + global.car_s[global.car_sel].name + " )",
      "ATTENTION###You do not have enough#Diamonds to use this.",
      "Welcome to#Brimvale!##enter your player name#to continue..#",
      "DAILY BONUS##Thank You for testing#beta v0.6.2!##for feedback and bugs#send us a message on#" +
          web_page("social_page"),
      "ATTENTION##You have unused Stat Points!",
      visit("music_page"),
      "ATTENTION##Buy another car slot?##Currently you own " + slots,
      "ATTENTION##Head over to the garage to#buy another car slot!##You currently have " + slots + " full slots.",
      "ATTENTION###You do not have enough#Diamonds or Cash to use this.",
      "ATTENTION##Buy Premium Garages?##Cost 10 Diamonds",
      "ATTENTION###You need 10 diamonds to purchase#all Premium Garages",
      global.decal_won ? "NEW ITEM!##You have Received a Custom Decal#Enter a Name for it#"
                       : "ATTENTION##Name your custom Decal# Available in Decals after Purchase",
      "ATTENTION###You need 5 diamonds to purchase#a Custom Decal",
      "ATTENTION###The maximum number of custom decals#you can own is 50.",
      "ATTENTION###Do you want to Save the decal?",
      "ATTENTION###Do you want to Clear the decal?",
      "ATTENTION###Do you want to Exit the#Tournament? Your Bet will be lost",
      "",
      "ATTENTION###Cloud Save found, do you want to# load from the cloud? #All current progress will be erased.",
      "ATTENTION###Are you sure you# want to save to the cloud?",
  };
}

// Does what the box numbered text_i asks. Only a case that sets bought gets the sound and the save
// at the end; one that changes something without paying has to see to its own saving.
void ob_message::confirm() {
  bool bought = false;
  switch (int(text_i)) {
    case message::website: web_page_open("website"); break;
    case message::social_page: web_page_open("social_page"); break;
    case message::photo_page: web_page_open("photo_page"); break;
    case message::musician: web_page_open("music_page"); break;

    case message::quit:
      // On any system but these two, saying yes changes nothing.
      if (os_type != os_windows && os_type != os_android) break;
      first<ob_settings>().game_close = 1;
      if (krws_is_ready()) krws_player_logout();
      break;

    case message::name_new_car:
      global.car_s[car_change].name = input_str.empty() ? "name me" : input_str;
      global.save = 1;
      break;
    case message::rename_car:
      // A price is money first, then diamonds, so this is one diamond. The old name stays unless
      // pay() returns true.
      bought = pay({0, 1});
      if (bought) global.car_s[global.car_sel].name = input_str;
      break;
    case message::player_name:
      // Car 1 takes the player's name too.
      global.name = global.car_s[1].name = input_str;
      global.newuser = 0;
      savegame_save();  // at once: nothing else is saved before START
      break;

    case message::buy_car_slot:
      // Leaves before pay(), so nobody is charged for a seventh slot.
      if (global.car_slot_own >= 6) break;
      bought = pay(pay_type ? price{slot_in_money} : price{0, slot_in_diamonds});
      // bought counts as 1 or 0, so a failed payment adds nothing.
      global.car_slot_own += bought;
      break;
    case message::buy_garages:
      // Without this, a second payment that failed would set premium_garage back to 0.
      if (global.premium_garage) break;
      bought = pay({0, 10});
      global.premium_garage = bought;
      break;
    case message::name_decal:
      if (input_str.empty()) break;
      // A won decal costs nothing; otherwise it takes 5 diamonds, and without them no decal is
      // made.
      if (!global.decal_won) bought = pay({0, 5});
      if (!bought && !global.decal_won) break;
      create_new_decal(input_str);
      // Relies on decals_loaded counting the new decal already: at 10 it compares 9 with 10 and
      // awards badge 15.
      award_badge_when_reached(badge::liveries, global.decals_loaded - 1, global.decals_loaded);
      if (global.decal_won) global.decal_won -= 1;
      break;

    case message::save_decal: first<obj_surface_main>().save = 1; break;
    case message::clear_decal: first<obj_surface_main>().tool_trash = 1; break;
    case message::leave_tournament: global.back = 1; break;
    case message::load_cloud: savegame_flox_load(); break;
    case message::save_cloud:
      // The timer is set only when savegame_flox() returns true.
      if (savegame_flox("all")) global.cloud_save_timer = 9000;
      break;
  }
  if (!bought) return;
  audio_play_sound(snd_buy, 0, false);
  global.save = 1;
}
