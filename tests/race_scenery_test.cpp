// What stands behind the cars, what falls on them, and who walks about.
#include "game/car/ob_car.h"
#include "game/car/ob_smoke.h"
#include "game/garage/ob_person.h"
#include "game/global.h"
#include "game/menu/ob_blossom.h"
#include "game/menu/ob_start_menu.h"
#include "game/race/ob_rain.h"
#include "game/race/ob_trackbanner.h"
#include "game/race/obj_controller.h"
#include "game/rooms.h"
#include "game/spare/obj_snowfield.h"
#include "game/town/ob_ai_people.h"
#include "tests/player.h"

// Adds nothing to player but a name for the suite; each test enters the room it needs.
struct scenery : player {};

TEST_F(scenery, the_tunnel_grows_dark_and_light_again) {
  enter("rm_cruise");
  // The light changes by 1/2912 for each pixel. At the far end 728 pixels are left before 74880,
  // so the darkness is 728 / 2912 = 0.25. The ends themselves, 42432 and 74880, lie outside.
  const struct {
    double x;
    bool inside;
    double dark;
  } places[] = {{42432, false, 0}, {42433, true, 1 / 2912.0}, {42532 + 1456, true, 0.5}, {49919, true, 1},
                {49920, true, 1},  {66560, true, 1},          {74880 - 728, true, 0.25}, {74879, true, 1 / 2912.0},
                {74880, false, 0}, {90000, false, 0}};
  for (const auto& p : places) {
    first<ob_car>().x = p.x;
    // The tunnel is worked out while drawing and from the car's place alone, so the car can be put
    // anywhere without a step between.
    first<obj_controller>().draw();
    EXPECT_EQ(bool(global.tunnel), p.inside) << p.x;
    EXPECT_NEAR(double(global.tunnel_fade), p.dark, 1e-9) << p.x;
  }
  first<ob_car>().x = 50000;
  global.night = 1;  // then there is none
  first<obj_controller>().draw();
  EXPECT_FALSE(global.tunnel);
}

TEST_F(scenery, each_strip_has_its_own_country) {
  enter("rm_drag");
  // No strip has this name, so the plain country is shown, here in its snow dress. Snow stays on
  // for the next strip, which must still show its own grass.
  global.drag_track = "none";
  global.snow = 1;
  game.step();
  EXPECT_TRUE(background_index[1] == bg_land_snow && !background_visible[4]);
  global.drag_track = "fugi";
  game.step();
  EXPECT_TRUE(background_index[5] == bg_fuji_grass_L1 && background_visible[4] && !background_htiled[1]);
  EXPECT_EQ(background_x[5], view_xview * 0.75);

  for (real blur : {0, 1}) {  // the road is drawn either way, also when its surfaces are lost or nobody drives
    global.rim_blur = blur;
    game.step(3);
    // The surface exists only while rim_blur is on. After a loss it must be back within one step,
    // and with the blur off it must not appear at all.
    EXPECT_EQ(surface_exists(first<obj_controller>().bgsurf), bool(blur));
    surfaces_lose_all();
    game.step();
    EXPECT_EQ(surface_exists(first<obj_controller>().bgsurf), bool(blur));
  }
  instance_destroy_all<ob_car>();
  game.step(2);
}

TEST_F(scenery, title_card_goes_after_160_pictures) {
  enter("rm_drag");
  // Sets the start of the countdown: 8 over 160 pictures is 0.05 for each. One step less must
  // leave the card standing.
  first<ob_trackbanner>().alpha = 8;
  game.step(159);
  EXPECT_TRUE(instance_exists<ob_trackbanner>());
  game.step();
  EXPECT_FALSE(instance_exists<ob_trackbanner>());
}

TEST_F(scenery, weather_comes_and_goes_and_leaves_nothing_behind) {
  enter("rm_cruise");
  game.step(2);
  EXPECT_FALSE(instance_exists<ob_rain>());
  // The street may have particles of its own, so the weather is measured as what comes on top of
  // them.
  const size_t dry = particles_to_draw().size();
  for (real snow : {0, 1}) {
    global.snow = snow;
    global.rain = 1;
    game.step(2);
    ASSERT_TRUE(instance_exists<ob_rain>());
    EXPECT_EQ(particles_to_draw().size(), dry + (snow ? 1 : 2)) << "flakes are no particles";
    global.snow = 0;  // what falls was decided before
    global.rain = 0;
    game.step(2);
    EXPECT_FALSE(instance_exists<ob_rain>());
    EXPECT_EQ(particles_to_draw().size(), dry);
  }
  // rain_set and snow_set hold the choice, rain and snow what the running race uses. Clearing snow
  // on the strip must therefore not reach the next race.
  global.rain_set = global.snow = global.snow_set = 1;
  enter("rm_drag");
  game.step(5);
  global.snow = 0;  // each race begins with what was chosen for it
  enter("rm_cruise");
  game.step(2);
  EXPECT_FALSE(first<ob_rain>().flakes.empty()) << "it rains on the street in snow";
  enter("rm_garage");
  global.rain = 0;
  game.step(2);
  EXPECT_EQ(particles_to_draw().size(), 0u);
}

TEST_F(scenery, burnout_smoke_builds_up_and_thins_out) {
  enter("rm_drag");
  auto& smoke = first<ob_smoke>();
  auto& car = first<ob_car>();
  // Steps the smoke alone, so that the car can't change the values put into it.
  const auto spin = [&](real grip, real rpm, int steps) {
    car.current_car_xpos = grip;
    car.no_traction = 1;
    car.RPM = rpm;
    while (steps-- > 0) smoke.step();
  };
  smoke.smoke_clock = 0;
  spin(0.5, 4500, 10);
  EXPECT_EQ(smoke.smoke_clock, 0);  // not fast enough
  // It grows with every step and stops at 400, though 500 steps are made. With full grip it then
  // falls by 7 a step whatever the engine does: 400 - 50 x 7 = 50, and later it stops at 0.
  spin(0.5, 4501, 500);
  EXPECT_EQ(smoke.smoke_clock, 400);
  spin(1, 6000, 50);
  EXPECT_EQ(smoke.smoke_clock, 50);
  spin(1, 6000, 60);
  EXPECT_EQ(smoke.smoke_clock, 0);

  // Tyres 9 and 16 are the ends of the coloured range; their neighbours 8 and 17 smoke white.
  for (auto [tyre, tint] :
       {std::pair{8, c_white}, {9, make_colour_rgb(41, 255, 98)}, {16, make_colour_rgb(41, 55, 255)}, {17, c_white}}) {
    car.tires = tyre;
    smoke.step();
    EXPECT_EQ(smoke.smoke_color, tint) << tyre;
  }
}

TEST_F(scenery, petals_only_until_the_game_starts) {
  enter("rm_main_menu");
  // Must be cleared before the petals are made, since with start_game set they are gone as soon as
  // they are created, without a step.
  global.start_game = 0;
  auto& petals = instance_create<ob_blossom>(0, 0);
  first<ob_start_menu>().start = 1;
  for (int n = 0; n < 179; n++) petals.step();
  EXPECT_TRUE(instance_exists<ob_blossom>());
  petals.step();
  EXPECT_FALSE(instance_exists<ob_blossom>());
  global.start_game = 1;
  instance_create<ob_blossom>(0, 0);
  EXPECT_FALSE(instance_exists<ob_blossom>());
}

TEST_F(scenery, the_player_wears_what_he_chose) {
  const struct {
    double number;
    // The sprite's name counts from one, so 11 wears skin 12. Women begin at 1000. Skins and
    // outfits are checked apart: 13 has an outfit but no skin, 1013 a skin but no outfit, and
    // whatever is missing becomes the first one for men.
    sprite_asset skin, outfit;
  } looks[] = {{0, sp_player_skin_1, sp_player_outfit_1},        {11, sp_player_skin_12, sp_player_outfit_12},
               {13, sp_player_skin_1, sp_player_outfit_14},      {14, sp_player_skin_1, sp_player_outfit_1},
               {-1, sp_player_skin_1, sp_player_outfit_1},       {999, sp_player_skin_1, sp_player_outfit_1},
               {1008, sp_player_g_skin_9, sp_player_g_outfit_9}, {1013, sp_player_g_skin_14, sp_player_outfit_1},
               {1014, sp_player_skin_1, sp_player_outfit_1}};
  enter("rm_title");
  auto& person = instance_create<ob_person>(0, 0);
  for (const auto& look : looks) {
    person.stand_on_card(look.number, look.number, 0, 0, 1, 1);
    EXPECT_EQ(person.skin_sprite, sprite(look.skin)) << look.number;
    EXPECT_EQ(person.outfit_sprite, sprite(look.outfit)) << look.number;
  }
}

TEST_F(scenery, people_stroll_near_their_places) {
  enter("rm_town");
  // The widest reach of all walkers together. The exact comparison below asks that both ends are
  // reached and never passed.
  real left = 0, right = 0;
  for (int n = 0; n < 3000; n++) {
    for (auto& walker : all<ob_ai_people>()) {
      walker.step();
      left = min(left, walker.px);
      right = max(right, walker.px);
      ASSERT_TRUE(walker.p >= 0 && walker.p < 10);
    }
  }
  EXPECT_EQ(left, -10.5);
  EXPECT_EQ(right, 100);
}

TEST_F(scenery, snow_settles_on_the_ground_and_on_what_is_solid) {
  enter("rm_main_menu");
  auto& field = instance_create<obj_snowfield>(0, 0);
  field.flake_count = 400;
  // One speed for all flakes takes that piece of chance out of the test.
  field.flake_speed_min = field.flake_speed_max = 4;
  // A shelf 100 columns wide; snow that settles on it lies one row higher, in row 199.
  for (int column = 100; column < 200; column++) field.put(column, 200, obj_snowfield::solid);
  const auto snow_at = [&](int row) {
    int n = 0;
    for (int column = 0; column < field.snowfield_width; column++) n += field.at(column, row) == obj_snowfield::snow;
    return n;
  };
  for (int n = 0; n < 300; n++) field.step();
  EXPECT_FALSE(surface_exists(field.settled_surface));  // it waits until all solid things are there
  field.ready = 1;
  for (int n = 0; n < 300; n++) field.step();
  EXPECT_GT(snow_at(int(field.snowfield_height) - 1), 100);
  EXPECT_GT(snow_at(199), 20);
  // Settled snow is lost with its surface and the field begins again, but the solid cells must
  // stay.
  surfaces_lose_all();
  field.step();
  EXPECT_LT(snow_at(199), 20);
  EXPECT_EQ(field.at(150, 200), obj_snowfield::solid);
}
