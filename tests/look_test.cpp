// How cars are seen: by the pixel, as the player's screen shows them.
#include <algorithm>

#include "content/paints.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/ob_flame.h"
#include "game/car/palette.h"
#include "game/global.h"
#include "game/race/ob_stage.h"
#include "game/race/obj_lighting.h"
#include "game/rooms.h"
#include "runner/pictures.h"
#include "tests/player.h"

namespace {
struct place_on {
  int x, y;
};

// Goes through a PNG file and back, so tests compare stored pixels and not drawing commands. A
// pixel holds alpha in its top byte and red in its lowest one, the reverse of the usual 0xRRGGBB,
// which is why turned() exists.
struct photo : loaded_png {
  explicit photo(const surface& s) {
    surface_save(s, "photo.png");
    if (auto read = png_read(*file_read_all("photo.png"), 4096)) loaded_png::operator=(*read);
  }
  uint32_t at(place_on p) const { return pixels[size_t(p.y * width + p.x)]; }
  // Compares all four bytes of each pixel, alpha too, so 0xff102030 against 0xff122030 gives 2.
  // The loop runs over this photo's pixels, so the other one must be at least as large.
  int difference(const photo& other) const {  // of the channel that differs most
    int most = 0;
    for (size_t i = 0; i < pixels.size(); i++)
      for (int shift = 0; shift < 32; shift += 8)
        most = std::max(most, abs(int(pixels[i] >> shift & 255) - int(other.pixels[i] >> shift & 255)));
    return most;
  }
  // Searches row by row from the top left. A colour that isn't there gives an index one past the
  // end, which becomes y == height: {0, 128} for a baked body. Callers must check y before they
  // use the place.
  place_on find(uint32_t colour) const {
    int i = int(std::find(pixels.begin(), pixels.end(), colour) - pixels.begin());
    return {i % width, i / width};
  }
};
constexpr uint32_t opaque = 0xff000000;
// Swaps red and blue and adds full alpha: 0x1c48a2 becomes 0xffa2481c.
uint32_t turned(int rgb) { return opaque | uint32_t(rgb >> 16 | (rgb & 0xff00) | (rgb & 255) << 16); }

// what is painted over an even ground
photo painted(real w, real h, const std::function<void()>& draw) {
  surface s = surface_create(w, h);
  surface_set_target(s);
  // Both pictures of a comparison get this same ground, so glass and soft edges blend with equal
  // colours and only the drawing itself can differ.
  draw_clear(make_colour_rgb(90, 140, 60));
  draw();
  surface_reset_target();
  return photo(s);
}

// Each test starts a game of its own on the drag strip. Tests edit car 1 through record, and the
// ob_car in the room shows it only after change().
struct strip : testing::Test {
  play game;
  car_record& record = global.car_s[1];

  void SetUp() override {
    RUN(game, "room rm_drag");
    game.step(2);
  }
  // The flag asks the car to take over its record. It needs at least one step to act, so car()
  // still has the old look until this returns.
  void change(int steps = 1) {
    global.update_car = 1;
    game.step(steps);
  }
  ob_car& car() { return first<ob_car>(); }
  // where a pixel of the baked body appears
  place_on on_screen(place_on p) {
    // Goes from a place in the baked picture to the room, and from there to the screen, which has
    // two pixels for each room unit. The added quarter becomes half a pixel after doubling, so the
    // cut to int lands inside the wanted pixel and not on its edge.
    real x = round(car().x) - car().carSurface_offset_x + p.x + 0.25;
    real y = car().y + car().car_y - car().carSurface_offset_y + p.y + 0.25;
    return {int((x - view_xview) * 2), int((y - view_yview) * 2)};
  }
};

// Spreads the model number over the parts by remainders, so a few models also try many parts.
// Model 127 gets paint 19, body kits 10, spoiler 15 and roof rack 7.
void load(car_record& r, int model) {
  r.car = model;
  r.paint = model % 108;
  r.bodykit_front = r.bodykit_side = r.bodykit_rear = model % 13;
  r.spoiler = model % 28;
  r.roofrack = model % 20;
  r.intercooler_hp = 10;
}
}  // namespace

TEST_F(strip, a_baked_car_is_the_car_drawn_piece_by_piece) {
  for (int model : {0, 9, 15, 22, 49, 87, 127, 182, 190}) {
    load(record, model);
    change();
    auto& c = car();
    photo baked = painted(256, 128, [&] { draw_surface(c.carSurface, 0, 0); });
    photo pieces = painted(256, 128, [&] {
      // Moves the origin to where the baked picture has it, so that pieces drawn at 0, 0 fall on
      // the same pixels.
      d3d_transform_set_translation(c.carSurface_offset_x, c.carSurface_offset_y, 0);
      // The swap colours what is drawn until pal_swap_reset(). The order below is the order of the
      // layers: rack, body, then body kit.
      pal_swap_set(c.my_pal_sprite, c.current_pal);
      draw_sprite(sp_bike, c.roof_rack, c.part_roof_x, c.part_roof_y);
      draw_sprite(sp_car, model, 0, 0);
      draw_bodykit_setup(0, 0, 1, model, record.bodykit_rear, record.bodykit_side, record.bodykit_front,
                         {c.spoiler_d, c.has_intercooler, c.intercooler_c});
      pal_swap_reset();
      d3d_transform_set_identity();
    });
    EXPECT_LE(baked.difference(pieces), 1) << "model " << model;  // glass is blended once more
  }
}

// A scoop stands on the bonnet; what holds it isn't seen between tyre and arch.
TEST_F(strip, scoops_show_only_above_the_bonnet) {
  for (int model : {0, 9, 15, 22, 49, 87, 127, 190}) {
    load(record, model);
    // Only the intake differs between two calls for a model, so each changed pixel comes from the
    // scoop.
    auto bake = [&](real intake) {
      record.intake_weight = intake;
      change();
      return photo(car().carSurface);
    };
    const photo plain = bake(0), scooped = bake(15);
    // The row of the bonnet within the baked picture, counted from its top.
    const int bonnet = int(car().carSurface_offset_y + car().part_spoiler_y);
    int above = 0, below = 0;
    // Each differing pixel is added to one of the two counters. Eight rows under the bonnet line
    // still count as above, which leaves room for the foot of the scoop.
    for (int y = 0; y < 128; y++)
      for (int x = 0; x < 256; x++) (y <= bonnet + 8 ? above : below) += plain.at({x, y}) != scooped.at({x, y});
    // This holds in both directions: model 22 must show at most 20 changed pixels, the others
    // more.
    EXPECT_EQ(above > 20, model != 22) << "model " << model << ", which may have no bonnet";
    EXPECT_EQ(below, 0) << "model " << model;
  }
}

// Wide bumpers reach over the place of the stock pipe.
TEST_F(strip, a_pipe_shows_its_mouth_with_every_bumper) {
  for (int model : {0, 22, 53, 88, 126, 180})
    for (int kit = 0; kit <= 12; kit++) {
      load(record, model);
      record.bodykit_rear = kit;
      record.exhaust = 3;
      change();
      auto& c = car();
      const stand at{100, 90, 0};
      auto seen_from_behind = [&](bool pipe) {
        return painted(256, 128, [&] {
          // The pipe comes first, so the body covers it as in the game. Only what sticks out makes
          // the two photos differ.
          if (pipe) draw_tail_pipe(c, c.exhaust_d, at);
          draw_body(c, at);
        });
      };
      const photo with = seen_from_behind(true), without = seen_from_behind(false);
      int seen = 0;
      // Columns from 84 on are left out. The car stands at x = 100, so what is counted lies behind
      // it.
      for (int y = 0; y < 128; y++)
        for (int x = 0; x < 84; x++) seen += with.at({x, y}) != without.at({x, y});
      EXPECT_GE(seen, 6) << "model " << model << ", kit " << kit;
    }
}

TEST_F(strip, every_paint_reaches_the_screen_unchanged) {
  record.paint = 0;
  change(75);  // the loading screen fades
  photo blue(car().carSurface);
  // The place is looked up once, in paint 0. Other paints change the colour of this texel but not
  // its position, while on_screen() is asked anew each time because car and view may have moved.
  place_on door = blue.find(turned(0x1c48a2));
  ASSERT_LT(door.y, 128) << "no texel of the body has the base colour";
  for (auto& paint : paints) {
    if (paint.shine == rainbow || paint.shine == dawn) continue;  // each of their rows has its own colour
    // Records count paints from 0, one less than the number in the table.
    record.paint = paint.number - 1;
    change();
    place_on seen = on_screen(door);
    colour c = surface_getpixel(application_surface, seen.x, seen.y);
    EXPECT_EQ(opaque | uint32_t(int(c)), turned(paint.rgb)) << paint.name;
  }
}

TEST_F(strip, a_cage_has_the_colour_that_its_seat_names) {
  record.seats = 10;
  change();
  EXPECT_EQ(car().cagec, make_colour_rgb(209, 6, 6));
  record.seats = 17;
  change();
  EXPECT_EQ(car().cagec, make_colour_rgb(15, 15, 15));
}

TEST_F(strip, a_lost_picture_is_back_before_anyone_sees) {
  photo before(car().carSurface);
  // One step has to be enough to bake the body again, with the same pixels.
  surfaces_lose_all();
  game.step();
  EXPECT_EQ(photo(car().carSurface).difference(before), 0);

  // lost between step and picture
  photo seen = painted(640, 360, [&] { car().draw(); });
  // No step follows here, so draw() itself has to notice the missing surface and rebuild it.
  surface_free(car().carSurface);
  EXPECT_EQ(painted(640, 360, [&] { car().draw(); }).difference(seen), 0);
}

TEST_F(strip, liveries_lie_on_the_paint_only) {
  record.paint = 0;
  change();
  photo bare(car().carSurface);
  record.decals = 1;  // the player's own: red all over
  surface red = surface_create(256, 128);
  surface_set_target(red);
  draw_clear(c_red);
  surface_reset_target();
  global.decals_loaded = 1;
  // The name ties car and picture together: place 0 of the bank and the livery of car 1 both say
  // "mine", and the sprite goes to place 0 of decals_temp. All of it must be set before change()
  // bakes the body.
  global.decal_name_bank[0] = global.decal_equipped[1] = "mine";
  global.decals_temp[0] = sprite_create_from_surface(red, 0, 0, 256, 128, 0, 0, 0, 0);
  change();
  photo worn(car().carSurface);
  // One texel of paint and one of the dark outline, both found on the bare car. The outline colour
  // is already in the photo's byte order, so it needs no turned().
  place_on door = bare.find(turned(0x1c48a2)), gap = bare.find(opaque | 0x1e1614);
  // Red is the lowest byte. It may be a little under 255, but green and blue have to be gone.
  EXPECT_GT(worn.at(door) & 255, 200u);
  EXPECT_EQ(worn.at(door) & 0xffff00, 0u);
  ASSERT_LT(gap.y, 128) << "no outline";
  EXPECT_EQ(worn.at(gap), bare.at(gap));
  // The corner lies outside the body and stays fully transparent, though the livery covers the
  // whole 256 by 128.
  EXPECT_EQ(worn.at({0, 0}), 0u);

  // the car keeps its copy when the original goes
  sprite_delete(global.decals_temp[0]);
  change();
  EXPECT_EQ(photo(car().carSurface).difference(worn), 0);
}

// A car that faces left is the mirror image of one that faces right, but for what is round.
TEST_F(strip, a_body_turns_about_its_rear_wheel) {
  photo right = painted(400, 128, [&] { draw_body(car(), {200, 100, 0}); });
  photo left = painted(400, 128, [&] { draw_body(car(), {200, 100, 0, -1}); });
  int wrong = 0;
  // Column x is compared with 399 - x, so 199 meets 200. The mirror axis runs exactly through x =
  // 200, where both cars stand.
  for (int y = 0; y < 128; y++)
    for (int x = 0; x < 400; x++) wrong += right.at({x, y}) != left.at({399 - x, y});
  EXPECT_EQ(wrong, 0);
}

TEST_F(strip, flames_are_rare_short_and_loudest_at_the_limiter) {
  auto& flame = first<ob_flame>();
  auto& c = car();
  record.exhaust_hp = 10;
  // Steps the flame alone, without the rest of the game, at fixed revs. Returns how many steps
  // ended with i at 1 and checks the limits on the way.
  auto bursts = [&](real revs, bool gas, int steps) {
    int n = 0;
    global.press_gas = gas;
    // Set back at each call, so that no burst is carried over from the call before.
    flame.r = 100;
    flame.i = flame.a = 0;
    for (int s = 0; s < steps; s++) {
      c.RPM = revs;
      flame.step();
      n += flame.i == 1;
      EXPECT_LE(flame.i, 5);
      EXPECT_EQ(flame.a, flame.i > 0);
    }
    return n;
  };
  EXPECT_EQ(bursts(2400, false, 2000), 0);
  EXPECT_EQ(bursts(7200, false, 2000), 0);
  // Long runs give counts large enough to compare. With 300 bursts off the gas, fewer than 100 are
  // allowed on it.
  int lifted = bursts(6000, false, 20000), pressed = bursts(6000, true, 20000);
  EXPECT_GT(lifted, 250);
  EXPECT_LT(pressed, lifted / 3);
  // The same 6000 revs now lie at the launch limit of a standing car. The bound of 150 in 2000
  // steps is six times the rate asked of lifted gas above.
  c.launch_control = 6000;
  c.REV_LIMIT = 8000;
  c.g = 6;
  c.currentgear = 1;
  c.xspeed = 0;
  EXPECT_GT(bursts(6000, true, 2000), 150);

  record.exhaust_hp = 0;
  flame.r = 5;
  flame.step();
  EXPECT_EQ(flame.i, 0) << "a stock exhaust never burns";
}

TEST_F(strip, the_reaction_is_the_time_from_green_to_gas_in_gear) {
  auto& c = car();
  c.reaction_set = 0;
  global.go = 0;
  // A call before green clears the clock. The four calls after green are then counted from zero.
  c.time_reaction();
  global.go = c.gas = 1;
  c.g = 6;
  // The clock runs on while nothing is recorded. The fourth call is the first one in gear, hence 4
  // * 0.0333 below.
  for (int n = 0; n < 3; n++) c.time_reaction();
  EXPECT_EQ(c.reaction_set, 0) << "out of gear nobody starts";
  c.g = 1;
  c.time_reaction();
  EXPECT_NEAR(double(c.reaction_set), 4 * 0.0333, 1e-9);
  c.time_reaction();
  EXPECT_NEAR(double(c.reaction_set), 4 * 0.0333, 1e-9) << "the first one counts";

  // Now gas and gear are held from before green. The first call after green must record something
  // above 0, since 0 means not set yet, but less than one step.
  c.reaction_set = 0;
  global.go = 0;
  c.time_reaction();
  global.go = 1;
  c.time_reaction();
  EXPECT_GT(c.reaction_set, 0);
  EXPECT_LT(c.reaction_set, 0.033);
}

TEST_F(strip, one_siren_serves_all_police_cars) {
  auto& chaser = first<ob_ai_car>();
  auto& idle = instance_create<ob_ai_car>(car().x + 50, 250);
  for (auto* p : {&chaser, &idle}) p->police = p->car_visible = 1;
  chaser.police_chase = 1;
  chaser.draw();
  // Drawn after the chaser on purpose: the last car to draw must not silence a siren that another
  // one needs.
  idle.draw();
  EXPECT_TRUE(audio_is_playing(snd_police_siren)) << "a car that doesn't chase leaves it on";
  chaser.police_chase = 0;
  idle.draw();
  EXPECT_FALSE(audio_is_playing(snd_police_siren));
}

TEST(window, a_tall_one_shows_sky_above_a_race) {
  play game({.width = 720, .height = 1280});
  for (const char* room : {"rm_drag", "rm_cruise"}) {
    RUN(game, std::string("room ") + room + "\nstep 90");
    const real w = surface_get_width(application_surface), h = surface_get_height(application_surface);
    // Halfway across and three tenths down is where sky is expected. More blue than green tells it
    // from grass.
    const colour c = surface_getpixel(application_surface, w * 0.5, h * 0.3);
    EXPECT_GT(colour_get_blue(c), colour_get_green(c)) << room;
  }
}

TEST(light, night_is_dark_but_for_the_lamps) {
  play game;
  RUN(game, "set global.night_set 1\nroom rm_drag\nstep 90");
  auto& light = first<obj_lighting>();
  // The sum of the three channels, 0 to 765, at a place in the room.
  auto brightness = [&](real x, real y) {
    colour c = surface_getpixel(application_surface, (x - view_xview) * 2, (y - view_yview) * 2);
    return int(colour_get_red(c) + colour_get_green(c) + colour_get_blue(c));
  };
  auto& car = first<ob_car>();
  real ahead = car.x + car.car_rim_spacing + 60, behind = car.x - 60;
  int lit = brightness(ahead, car.y - 10), unlit = brightness(behind, car.y + 20);
  // Hiding the light gives the same two places without night, as a measure of how bright the
  // ground is by itself.
  light.visible = 0;
  game.step();
  int open_ahead = brightness(ahead, car.y - 10), open_behind = brightness(behind, car.y + 20);
  // Compares shares of open brightness, multiplied out to avoid division. If both places have 300
  // in the open and the unlit one keeps 100, the lit one must keep more than 150.
  EXPECT_GT(2 * lit * open_behind, 3 * unlit * open_ahead);
  light.visible = 1;

  // a lost map shows no bright picture in between
  game.step();
  int before = brightness(behind, car.y + 20);
  surfaces_lose_all();
  game.step();
  EXPECT_NEAR(brightness(behind, car.y + 20), before, 12);

  // Without rim_blur night is darkened by other means: still darker than the open picture, but
  // with no light surface kept.
  global.rim_blur = 0;
  game.step();
  EXPECT_LT(brightness(behind, car.y + 20), open_behind);
  EXPECT_FALSE(surface_exists(light.light_surface));
}

TEST(light, start_lamps_have_one_colour_in_any_weather) {
  play game;
  std::vector<colour> lamps;
  for (const std::string weather : {"rain_set 0", "rain_set 1", "night_set 1", "rim_blur 0"}) {  // one upon the other
    RUN(game, "set global." + weather + "\nroom rm_drag\nstep 70");
    ASSERT_TRUE(first<ob_stage>().prestage1);
    // A fixed point on the stage lamp, taken through the view. Its colour in the first round is
    // the measure for the later ones.
    lamps.push_back(surface_getpixel(application_surface, (983.5 - view_xview) * 2, (142.5 - view_yview) * 2));
    EXPECT_EQ(lamps.back(), lamps.front()) << weather;
  }
  EXPECT_GT(colour_get_red(lamps[0]), 2 * colour_get_blue(lamps[0])) << "it is lit, and amber";
}

// Far hills and the moon stay as they are while the car passes under lamps.
TEST(light, lamps_shine_on_the_ground_alone) {
  play game;
  RUN(game, "set global.night_set 1\nroom rm_cruise\nstep 90");
  first<ob_car>().put_back(500000);  // he has driven for minutes
  game.step(2);
  const photo map(first<obj_lighting>().light_surface);
  // The difference between the brightest and darkest pixel in one row of the light map, by the
  // green channel. The map has one pixel per room unit, so nothing is doubled here. An even row
  // gives 0.
  auto spread = [&](real room_y) {
    int y = int(room_y - floor(view_yview)), darkest = 255, brightest = 0;
    for (int x = 0; x < map.width; x++) {
      int level = int(map.at({x, y}) >> 8 & 255);
      darkest = std::min(darkest, level);
      brightest = std::max(brightest, level);
    }
    return brightest - darkest;
  };
  for (int sky : {140, 160, 200, 215}) EXPECT_EQ(spread(sky), 0) << sky;
  EXPECT_GT(spread(275), 15);
}

TEST(light, a_dry_day_on_the_strip_needs_none) {
  play game;
  RUN(game, "room rm_drag\nstep 2\nexpect count.obj_lighting = 0");
}
