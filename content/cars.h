// The car models: what they can do, what they cost, and where their parts sit. One row each, read by everybody.
#pragma once
#include <optional>
#include <span>
#include <string_view>

#include "runner/real.h"

constexpr int car_models = 0
#define CAR(...) +1
#include "content/cars.inc"
#undef CAR
    ;

// The one model that belongs to no region. The dealer shows only its shadow, with the wheels this far apart.
constexpr int hidden_car = 49, hidden_car_spacing = 103;

// which wheels are driven
constexpr char fwd[] = "fwd", rwd[] = "rwd", awd[] = "awd";

struct engine_voice {
  int e_s, e_s2, e_t;
};
struct wheel_wells {
  int front, rear;  // how far the dark of the arch is raised, px
};

// Fields are numbers that convert to `real`. A model without a voice keeps that of the car before.
struct car_model {
  int offsety, offsetx;    // offsety comes on top of the ride height
  double car_rim_spacing;  // px between the wheels
  int car_rev;
  int wieght, hp, grip, topspeed;
  double engine_liter;
  std::string_view drivetrain;  // one of the above
  int price;
  std::optional<engine_voice> voice;
  wheel_wells wells;
};

// Points from the rear wheel's centre, x to the front, y down. A car's outline passes through them.
struct part_points {
  int exhaust_x, exhaust_y;    // mouth of the tail pipe
  int exhaust2_x, exhaust2_y;  // side pipe
  int roof_x, roof_y;          // 12 px above the roof
  int spoiler_x, spoiler_y;    // on the bonnet or the engine lid, in spite of its name
  int hook_x, hook_y;
  int seat_x, seat_y;
  int shadow;
};

// The model that a car number means: 3.5 is model 3. Nothing for numbers below 0 or from `car_models` on.
const car_model* find_car(real car);           // as the player buys and drives it
const car_model* find_opponent_car(real car);  // as opponents and traffic drive it

// Only whole numbers have points.
const part_points* find_part_points(real car);

// The dealer's line-up of a region, dearest first: "na", "eu" or "as"; empty for any other key.
std::span<const int> dealer_cars(std::string_view region);
