// What the cars look like from the side: one outline each, from which everything that is fitted to a car is drawn.
#pragma once
#include <cstdint>

struct point {
  double x, y;  // px from the rear wheel's centre, x to the front, y down
};

enum detail : uint64_t {
  // head lamps; swept glass is the default
  round_lamps = 1ull << 0,
  square_lamps = 1ull << 1,
  slim_lamps = 1ull << 2,
  tall_lamps = 1ull << 3,
  hidden_lamps = 1ull << 4,  // behind a lid
  // tail lamps; a block that wraps round the corner is the default
  tail_strip = 1ull << 5,
  tail_tall = 1ull << 6,
  tail_round = 1ull << 7,
  tail_slim = 1ull << 8,
  // bumpers; painted ones are the default
  chrome_bumpers = 1ull << 9,
  black_bumpers = 1ull << 10,
  // cabin
  four_doors = 1ull << 11,
  quarter_glass = 1ull << 12,  // a third pane behind the door
  rear_glass = 1ull << 13,     // a third pane in front of the tail
  blind_back = 1ull << 14,     // a van: no glass behind the driver
  thick_pillar = 1ull << 15,
  chrome_trim = 1ull << 16,  // round the windows and on the handles
  vinyl_roof = 1ull << 17,
  black_roof = 1ull << 18,
  soft_top = 1ull << 19,
  open_top = 1ull << 20,
  roof_rails = 1ull << 21,
  louvres = 1ull << 22,
  // creases of the side; one at half height is the default
  plain_side = 1ull << 23,
  high_crease = 1ull << 24,
  low_crease = 1ull << 25,
  wedge_line = 1ull << 26,
  haunch = 1ull << 27,  // muscle over the rear wheel
  // along the side
  rub_strip = 1ull << 28,
  chrome_strip = 1ull << 29,
  stripe = 1ull << 30,
  two_tone = 1ull << 31,
  wood_panels = 1ull << 32,
  cladding = 1ull << 33,
  black_sill = 1ull << 34,
  running_board = 1ull << 35,
  side_vent = 1ull << 36,
  side_scoop = 1ull << 37,  // for an engine behind the seats
  strakes = 1ull << 38,
  // wheels
  flares = 1ull << 39,
  skirts = 1ull << 40,       // over the rear wheels
  black_wings = 1ull << 41,  // separate from the body, down to a running board
  open_wheels = 1ull << 43,  // a hot rod
  // front and back
  bonnet_scoop = 1ull << 44,
  ducktail = 1ull << 45,  // a small spoiler from the start
  fins = 1ull << 46,
  load_bed = 1ull << 47,
  box_body = 1ull << 48,  // a lorry: the box stands behind the cab, its roof is the deck
  spare_wheel = 1ull << 49,
  // finer differences
  twin_lamps = 1ull << 50,    // two round ones side by side behind glass
  kink = 1ull << 51,          // the last pane leans forward at its foot
  glass_pillar = 1ull << 52,  // the rear pillar is black, the roof seems to float
  bonnet_bulge = 1ull << 53,
  bonnet_vents = 1ull << 54,
  side_skirts = 1ull << 55,
  silver_sills = 1ull << 56,
  rally_gear = 1ull << 57,  // lamps before the grille and mud flaps
  expedition = 1ull << 58,  // roof lamps, and an air pipe for deep water
  aero = 1ull << 59,        // carbon blades close to the road
  aerial = 1ull << 60,
  sun_visor = 1ull << 61,
};

// What tells cars of one outline apart at a glance, and the dear from the cheap
enum mark : uint32_t {
  blade = 1u << 0,        // carbon from the sill to the roof behind the door
  targa = 1u << 1,        // a black panel over the driver, a polished hoop behind him
  black_flank = 1u << 2,  // the doors are black below their fold
  hoops = 1u << 3,        // two pale bands across the door
  swoosh = 1u << 4,       // a pale wedge along the side
  bright_arches = 1u << 5,
  shark_gills = 1u << 6,  // slots all along the rear wing
  pale_roof = 1u << 7,
};

struct car_shape {
  point tail;  // upper edge of the tail
  point deck;  // foot of the rear window
  point back;  // top of the rear window
  double roof;
  point brow;                     // top of the windscreen
  point cowl;                     // foot of the windscreen
  point hood;                     // the bonnet is level for 20 px behind this point
  point nose;                     // upper edge of the front
  double rear, rear_y, rear_low;  // where the car ends: outermost point and lower edge
  double front, front_y, front_low;
  double sill;
  double belt_rear, belt_front;  // lower edge of the side windows
  double soft;                   // 0 = folded sheet, 1 = pebble
  point seat;
  uint64_t details;
  uint32_t marks = 0;
};

const car_shape& shape_of(int model);
