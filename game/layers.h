// Who is drawn over whom, from back to front. On the street everybody stands at his own place, -y; what belongs right
// before or behind something takes its layer and one less or more.
#pragma once

namespace layers {
constexpr double scenery = 1000001, road = 1000000;
constexpr double room = 0;
constexpr double lift = -1000, people = -9999, light = -99999;
constexpr double hub = -999999;             // the garage, its bars and its buttons
constexpr double cars_on_show = -9999999;   // the dealer's and the player's, over the garage
constexpr double race_display = -99999999;  // pedals, clocks, bars
constexpr double lever = -100000000;
constexpr double panel = -999999999;  // slides over a screen: options, profile, leaderboards, the dyno
constexpr double shop_cards = -9999999997, shop_panel = -9999999998;  // the panel has a window for the chosen card
constexpr double board = -9999999999;                                 // cards of parts, results, banners, the store
constexpr double player_on_card = -10000000000;
constexpr double front = -99999999999;   // side buttons, boxes, badges
constexpr double cover = -999999999999;  // the loading screen
constexpr double controller = -99999999999999;
}  // namespace layers

// Who answers to fingers and keys, from back to front: whoever is open keeps them from all who stand above him here.
namespace modal {
enum place : int {
  everybody_else,
  // unfolded over a scene
  race_choice,
  race_menu,
  colour_slider,
  level_menu,
  side_buttons,
  // slides over a screen
  options,
  profile,
  leaderboards,
  daily_reward,
  daily_prize,
  crate,
  tutorial_log,
  speech,
  // over all of these
  store,
  question,
  keyboard,
  loading
};
}  // namespace modal
