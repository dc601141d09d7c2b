// The floor plan of the house: size, view, background slots and instances of every room.
// Instances are made in this order, and the order is behaviour: see the reasons beside some of them.
#include "game/rooms.h"

#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/ob_flame.h"
#include "game/car/ob_lift.h"
#include "game/car/ob_smoke.h"
#include "game/car/obj_palette_manager.h"
#include "game/data/ob_database.h"
#include "game/editors/ob_color_slider.h"
#include "game/editors/ob_edit_wrap_area.h"
#include "game/editors/ob_level_maker.h"
#include "game/editors/ob_level_rightclick.h"
#include "game/editors/ob_pointer.h"
#include "game/editors/obj_surface_main.h"
#include "game/garage/oStatBar.h"
#include "game/garage/ob_crate.h"
#include "game/garage/ob_displaycar.h"
#include "game/garage/ob_garage_area.h"
#include "game/garage/ob_graph.h"
#include "game/garage/ob_parts.h"
#include "game/garage/ob_partshop.h"
#include "game/garage/ob_partshop_button.h"
#include "game/garage/ob_person.h"
#include "game/garage/ob_title_menu.h"
#include "game/menu/o_dailyInit.h"
#include "game/menu/o_dailyReward.h"
#include "game/menu/o_dailyRewardItem.h"
#include "game/menu/ob_blossom.h"
#include "game/menu/ob_leaderboards.h"
#include "game/menu/ob_options.h"
#include "game/menu/ob_profile.h"
#include "game/menu/ob_sidebuttons.h"
#include "game/menu/ob_start_menu.h"
#include "game/menu/ob_tutorial_log.h"
#include "game/menu/objLeaderboard.h"
#include "game/menu/objLeaderboardLoader.h"
#include "game/online/ob_interstitial.h"
#include "game/online/ob_reward_video.h"
#include "game/online/objFlox.h"
#include "game/online/orws_control.h"
#include "game/race/ob_background.h"
#include "game/race/ob_camera.h"
#include "game/race/ob_complete.h"
#include "game/race/ob_finish.h"
#include "game/race/ob_hud.h"
#include "game/race/ob_rain.h"
#include "game/race/ob_shifter.h"
#include "game/race/ob_stage.h"
#include "game/race/ob_story_map.h"
#include "game/race/ob_ticker.h"
#include "game/race/ob_tournament.h"
#include "game/race/ob_tournament_fade.h"
#include "game/race/ob_trackbanner.h"
#include "game/race/ob_tune_buttons.h"
#include "game/race/obj_controller.h"
#include "game/race/obj_lighting.h"
#include "game/startup/ob_fade.h"
#include "game/startup/ob_loading.h"
#include "game/startup/ob_settings.h"
#include "game/startup/ob_start.h"
#include "game/startup/ob_title.h"
#include "game/store/ob_inappstore.h"
#include "game/store/objIAPController.h"
#include "game/town/oControl.h"
#include "game/town/oDialogue.h"
#include "game/town/ob_ai_people.h"
#include "game/town/ob_town_area.h"
#include "game/ui/o_loadingBar.h"
#include "game/ui/ob_badge_award.h"
#include "game/ui/ob_banner.h"
#include "game/ui/ob_confetti.h"
#include "game/ui/ob_keyboard.h"
#include "game/ui/ob_message.h"
#include "game/ui/obj_dialogue.h"

constexpr bool tiled = true, once = false, on = true, off = false;
constexpr background_asset no_image;

static void no_smoothing() { texture_set_interpolation(false); }

static std::vector<placed> town_people() {
  std::vector<placed> people;
  for (int k = 0; k < 17; k++) people.push_back(place<ob_ai_people>(336 + 57 * k, 360));
  return people;
}
static std::vector<placed> with(std::vector<placed> a, const std::vector<placed>& b, const std::vector<placed>& c) {
  a.insert(a.end(), b.begin(), b.end());
  a.insert(a.end(), c.begin(), c.end());
  return a;
}

struct room_row {
  room_definition plan;
  room_facts facts = {};
};

// clang-format off
static const room_row rows[] = {

{{"rm_title", 720, 480, 0, 75, sky_blue, {
    {0, bg_sky,    0,   0, tiled, off},
    {1, bg_land,   0, -39, tiled, off},
    {2, bg_clouds, 0,  78, tiled, off, 0.5}},
  {place<ob_settings>(),  // makes the globals, before everybody else
   place<ob_database>(),  // then the parts, before anybody reads them
   place<objIAPController>(128, 0),
   place<obj_palette_manager>(),
   place<ob_title_menu>(),
   place<ob_start>(),
   place<ob_lift>(386, 270),
   place<ob_car>(444, 310),
   place<ob_title>(0, 57),
   place<ob_ai_car>(-140, 0),
   place<ob_person>(500, 344),
   place<o_dailyInit>(96, 0)},
  no_smoothing},
 {.store = true}},

{{"rm_main_menu", 720, 1400, 0, 0, sky_blue, {
    {0, bg_title_back,  -40,  75, once,  on, 0.375},
    {1, bg_title_cloud,   0, 230, tiled, on, 0.375}},
  {place<ob_start_menu>(),
   place<ob_blossom>(),  // leaves at once when the menu was started before
   place<ob_fade>()},
  no_smoothing},
 {.own_way_out = true}},

{{"rm_drag", 8000, 480, 0, 75, sky_blue, {
    {0, bg_sky,        0, -100, tiled, on},
    {1, bg_land,       0, -104, tiled, on},
    {2, no_image,      0,  110, tiled, on},
    {3, background5,   0,   15, tiled, off},
    {4, bg_land,     400, -114, tiled, on},
    {5, no_image,    123,   94, tiled, off}},
  {place<obj_controller>(),
   place<ob_background>(),
   place<ob_car>(444, 310),  // before all that follow it: rival, smoke, flame, light and display read it
   place<ob_ai_car>(444, 250),
   place<ob_stage>(1000, 260),
   place<ob_finish>(0, 221),  // behind the cars
   place<ob_finish>(0, 336),  // before them
   place<ob_smoke>(),
   place<ob_flame>(),
   place<obj_lighting>(),
   place<ob_hud>(),  // clears the pedals, so after all that read them
   place<ob_shifter>(),
   place<ob_fade>(),
   place<ob_loading>()}},
 {.race = true, .drive = true, .own_way_out = true, .asks_first = ask_about_bet}},

{{"rm_cruise", 5000, 1000, 0, 75, sky_blue, {
    {0, bg_sky,        0,  50, tiled, on},
    {1, bg_fuji,     300, 102, once,  on},
    {2, no_image,      0, 100, tiled, off},
    {3, bg_clouds,     0,  35, tiled, on},
    {4, bg_land,    1500, -62, tiled, on},
    {5, bg_land,       0, -55, tiled, on},
    {6, bg_land,   -1000, -45, tiled, on},
    {7, bg_guard,      0,  16, tiled, off}},
  {place<obj_controller>(),
   place<ob_background>(),
   place<ob_car>(6000, 308),  // makes the traffic
   place<ob_smoke>(),
   place<ob_rain>(),
   place<ob_flame>(),
   place<obj_lighting>(),
   place<ob_hud>(),
   place<ob_shifter>(),
   place<ob_loading>()}},
 {.race = true, .drive = true, .own_way_out = true}},

{{"rm_test", 2400, 2000, 0, 0, c_black, {
    {0, bg_night,       0,  30, tiled, on},
    {1, bg_lamp,        0, -20, tiled, off},
    {2, bg_city_l3,     0,  35, tiled, on},
    {3, bg_fog_l2,    300, -20, tiled, on},
    {4, bg_city_l2,     0,  50, tiled, on},
    {5, bg_fog_l1,      0, -20, tiled, on},
    {6, background23,   0,   0, tiled, on},
    {7, no_image,       0,   0, tiled, on}},
  {place<obj_palette_manager>(),
   place<ob_car>(-380, 160),
   place<ob_camera>(),  // stops the car before anything is placed by it
   place<ob_ai_car>(),
   place<obj_lighting>(),
   place<ob_tune_buttons>(),
   place<ob_sidebuttons>()}}},

{{"rm_partshop", 720, 540, 0, 70, sky_blue, {
    {0, bg_sky,           -40, -125, tiled, on},
    {5, bg_partshop_road,   0,   12, once,  on}},
  {place<obj_palette_manager>(),
   place<ob_partshop>(),
   place<ob_partshop_button>(),  // reads the shop's choice when it is made
   place<ob_ai_car>(-140, 0),
   place<ob_ai_car>(-500, 0),
   place<ob_person>(209, 349),
   place<ob_sidebuttons>()}},
 {.music = snd_shop, .store = true, .next_door = rm_garage, .next_door_icon = 48}},

{{"rm_town", 2400, 2000, 0, 90, c_black, {
    {0, bg_night,       0,   0, tiled, on},
    {1, bg_lamp,        0,   0, once,  off},
    {2, bg_city_l3,     0,   0, once,  off},
    {3, bg_city_l2,     0, 140, tiled, on},
    {4, bg_town_hill, -30,  86, tiled, on},
    {5, bg_town_road, -30,  87, tiled, on},
    {6, bg_town,      -30,  87, once,  on}},
  with({place<ob_car>(-448, 384),
        place<ob_shifter>(),
        place<ob_flame>(),
        place<ob_ai_car>(0, 406)},
       town_people(),
       {place<obj_lighting>(),
        place<ob_sidebuttons>(),
        place<ob_loading>(),
        place<oControl>(),
        place<oDialogue>(240, 64),
        place<ob_town_area>()})},  // its view position wins over the car's
 {.drive = true}},

{{"rm_city", 4000, 480, 0, 75, sky_blue, {
    {0, bg_sky,   0, -110, tiled, on},
    {1, bg_guard, 0,   15, tiled, on}},
  {place<ob_car>(140, 310),
   place<ob_ai_car>(-140, 0),
   place<ob_background>(),  // follows the car with the view
   place<obj_lighting>()}}},

{{"rm_garage", 720, 480, 0, 0, sky_blue, {
    {0, bg_sky,    0, -20, tiled, on, 0.5},
    {1, bg_clouds, 0, -50, tiled, on, 0.5}},
  {place<ob_garage_area>(10, 10),  // makes a car for each owned slot
   place<ob_loading>(40, 10),
   place<ob_sidebuttons>(30, 30)}},
 {.store = true, .next_door = rm_partshop, .next_door_icon = 49}},

{{"rm_tourn", 640, 360, 0, 0, sky_blue, {},
  {place<ob_loading>(),
   place<ob_tournament>(),  // makes both cars
   place<ob_tournament_fade>(),
   place<ob_sidebuttons>()},
  no_smoothing},
 {.asks_first = ask_about_bet}},

{{"rm_story_map", 640, 640, 0, 0, sky_blue, {},
  {place<ob_loading>(),
   place<ob_story_map>(50, 0),
   place<ob_person>(192, 192)}},
 {.music = bgm_map}},

{{"rm_edit_wrap", 720, 480, 0, 0, sky_blue, {
    {0, bg_sky, -40, 0, tiled, on}},
  {place<ob_loading>(),
   place<ob_sidebuttons>(),
   place<obj_surface_main>(),  // the car bakes the livery of the same step
   place<ob_edit_wrap_area>(0, 30),
   place<ob_car>(177, 237),
   place<ob_pointer>(110, 70)}},
 {.way_back = rm_title, .asks_first = ask_about_drawing}},

{{"rm_level_maker", 5000, 1000, 0, 75, sky_blue, {
    {0, bg_sky,    0, 50, tiled, on, 0.5},
    {1, bg_cloud4, 0, 35, tiled, on, 0.5},
    {2, bg_cloud3, 0, 30, tiled, on, 0.5},
    {3, bg_cloud2, 0, 35, tiled, on, 0.5}},
  {place<ob_smoke>(),
   place<ob_rain>(),
   place<ob_loading>(),
   place<ob_car>(558, 350),
   place<ob_flame>(),
   place<obj_lighting>(),
   place<ob_hud>(987, 730),
   place<ob_shifter>(),
   place<ob_level_maker>()}},  // moves the car when it is made
 {.drive = true, .asks_first = ask_about_street}},
};
// clang-format on

const room_facts& about(room_id r) {
  static const room_facts nowhere;
  return r.number >= 0 && size_t(r.number) < std::size(rows) ? rows[r.number].facts : nowhere;
}

static void leave(const std::function<void()>& way) {
  if (global.back || !here().asks_first || !here().asks_first(way)) way();
}
void leave_room() {
  leave([] { global.back = 1; });
}
void leave_game() {
  leave([] { global.game_close = 1; });
}

std::span<const room_definition> all_rooms() {
  static const auto plans = [] {
    std::vector<room_definition> found;
    for (auto& row : rows) found.push_back(row.plan);
    return found;
  }();
  return plans;
}
