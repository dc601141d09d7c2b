// The busiest pictures of the game.
#include <algorithm>
#include <cstdio>

#include "content/cars.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/data/deals.h"
#include "game/global.h"
#include "game/race/obj_lighting.h"
#include "game/rooms.h"
#include "runner/batch.h"
#include "tests/bench.h"
#include "tests/play.h"

namespace {
// what waits to be painted belongs to the one who asked for it
void finish(const surface& s) { surface_getpixel(s, 0, 0); }

// Each scene gets a play of its own, so a room is not measured with what an earlier scene left in
// the game. Where the script ends with a key down, that key stays held through the measured steps
// and the car goes on driving.
void busy_rooms() {
  struct scene {
    const char *what, *script;
  };
  static constexpr scene scenes[] = {
      {"main menu, at rest", "set global.newuser 0\nroom rm_main_menu\nstep 200"},
      {"strip by day", "room rm_drag\nstep 150\nkey right down"},
      {"strip, night and rain",
       "set global.night_set 1\nset global.rain_set 1\nroom rm_drag\nstep 150\nkey right down"},
      {"street by day", "room rm_cruise\nstep 200\nkey right down"},
      {"street with traffic, night and rain",
       "set global.night_set 1\nset global.rain_set 1\nroom rm_cruise\nstep 200\nkey right down"},
      {"race garage", "room rm_test\nstep 200"},
      {"garage, all rims side by side", "room rm_title\nstep 30\ntap 56 226\nstep 60\ntap 636 636\nstep 30"},
      {"dyno", "room rm_title\nstep 30\ntap 56 326\nstep 60\ntap 148 652\nstep 5\npress 1210 650"},
      {"part shop, seven pistons", "room rm_partshop\nstep 50\ntap 848 512"},
      {"part shop, 282 rims", "room rm_partshop\nstep 50\ntap 750 238"},
      {"town", "room rm_town\nstep 200\nkey right down"},
  };
  for (auto& s : scenes) {
    play game;
    // The rims are given before the script runs, so that the garage scene finds the whole row when
    // its room opens.
    for (auto& rims : part_rows("shop", "rims")) give_part(rims.type, rims.number);
    game.run_all(s.script);
    game.step(60);
    // A draw of 0 puts a car 150 behind the player, a draw of 400 puts it 250 ahead. This is done
    // once, before the measurement; after that the cars drive as they like.
    if (room == rm_cruise)  // the others are never far
      for (auto& other : all<ob_ai_car>()) other.x = first<ob_car>().x + irandom(400) - 150;
    show(s.what, median(200, [&] { game.step(), finish(application_surface); }));
    if (!instance_exists<obj_lighting>()) continue;
    finish(application_surface);
    // Draws the light again and again without a step, so the game stands still and the figure is
    // the light alone.
    show("  its light", median(100, [&] { first<obj_lighting>().draw(), finish(application_surface); }));
  }
}

// sixty steps a second, so that there is half the time for each
void crate() {
  play game;
  game.run_all("room rm_title\nstep 30\nset global.crates 1\nstep 3\ntap 1158 570\nstep 60");
  show("a crate's prize in its light", median(60, [&] { game.step(), finish(application_surface); }));
}

// Gives one car fifty different looks and times bake() for each: once when the look is new, then
// as the median of five repeats. The processors' time is kept, not the clock.
void fifty_cars() {
  play game;
  game.run_all("room rm_drag\nstep 90");
  auto& car = first<ob_car>();
  auto bake = [&] { car.bake(), finish(car.carSurface); };
  bake();
  std::vector<double> fresh, again;
  for (int i = 0; i < 50; i++) {
    bake();  // waits for the last picture
    auto& record = global.car_s[1];
    // Strides of 37 jump about among the models: 0, 37, 74 and so on, wrapped at car_models.
    record.car = i * 37 % car_models;
    record.paint = i;
    // The cycles of 13, 28 and 20 do not meet again within fifty rounds, and paint and decals
    // differ each time, so no look comes twice.
    record.bodykit_front = record.bodykit_side = record.bodykit_rear = i % 13;
    record.spoiler = i % 28;
    record.roofrack = i % 20;
    record.decals = 2 + i;
    // Set on the car as well as in the record, because no step runs between here and the measured
    // bake.
    car.car = record.car;  // its picture is new to the card
    car.spoiler_d = record.spoiler;
    car.roof_rack = record.roofrack;
    car.overlay_sprite_index = record.decals;
    fresh.push_back(measure(bake).work);
    again.push_back(median(5, bake).work);
    game.step();
  }
  // Once sorted, index 25 is the middle of the fifty and index 49 the slowest.
  for (auto* all : {&fresh, &again}) std::sort(all->begin(), all->end());
  std::printf("a car is painted in %.2f ms, the first time %.2f, at most %.2f\n", again[25], fresh[25], fresh[49]);
  std::printf("textures after fifty cars: %.0f MB\n", card_texture::megabytes);
}

// a stroke up and down across the whole canvas
void livery_editor() {
  play game;
  game.run_all("room rm_edit_wrap\nstep 60\npress 30 200\nstep");
  int x = 30;
  show("livery editor, painting", median(200, [&] {
         // x starts at 30 and grows by 6, so x % 12 is 0 in every second round: 36 goes to y 500,
         // 42 to y 200, 48 to 500 again.
         x += 6;
         raw_pointer(0, x, x % 12 ? 200 : 500);
         game.step();
       }));
}
}  // namespace

void bench_busy() {
  busy_rooms();
  crate();
  livery_editor();
  fifty_cars();
}

// The longest row of cars, tapped through as fast as the arrow answers.
void bench_dealer() {
  play game;
  game.run_all("room rm_garage\nstep 60");
  // Taken in the garage, to which the end of this function returns, so that before and after
  // compare the same room.
  const double before = megabytes(), before_on_card = card_texture::megabytes;
  global.go_carshop = 1;
  room_goto(rm_title);
  game.step(60);

  // It is not reset between the three lines shown, so each tells the worst frame since the start.
  // Clock and work are kept apart and may come from different frames.
  spent slowest{};
  const auto frames = [&](int count) {
    for (; count > 0; count--) {
      const spent t = measure([&] { game.step(), finish(application_surface); });
      slowest = {std::max(slowest.clock, t.clock), std::max(slowest.work, t.work)};
    }
  };
  frames(30);
  show("the dealer's slowest frame: regions", slowest);
  game.run("tap 896 276");
  frames(10);
  show("  the row of 95 cars opens", slowest);
  // 94 taps lead from the first of 95 cars to the last, with three measured frames after each.
  for (int n = 0; n < 94; n++) {
    game.run("tap 1206 434");
    frames(3);
  }
  frames(60);
  show("  past all of them", slowest);
  const double there = megabytes(), there_on_card = card_texture::megabytes;
  room_goto(rm_garage);
  game.step(60);
  std::printf("memory before, there, after: %.0f, %.0f, %.0f MB; textures %.0f, %.0f, %.0f MB\n", before, there,
              megabytes(), before_on_card, there_on_card, card_texture::megabytes);
}

// One game runs on through all ten minutes, 1800 steps each, so memory that is not given back
// shows as a figure that climbs from line to line.
void bench_cruise() {
  play game;
  game.run_all("room rm_cruise\nstep 200\nkey right down");
  for (int minute = 1; minute <= 10; minute++) {
    const double work = measure([&] { game.step(1800); }).work;
    std::printf("minute %2d: %.2f ms of all processors a step; %.0f MB, textures %.0f MB\n", minute, work / 1800,
                megabytes(), card_texture::megabytes);
  }
}
