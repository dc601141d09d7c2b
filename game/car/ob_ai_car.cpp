/*
 * Draws a computer-driven car at random and runs its step. The create method picks driver, looks,
 * place and engine in turn, and the kind of room decides whether the car waits at the line,
 * cruises, strolls past or stands on show. From then on step calls the strip, traffic and police
 * work in a fixed order, and these methods hand results to each other through the car's fields.
 * One instance can return as a different car, which keeps its list of names. The short methods at
 * the end let other objects place the car or tell it about the race.
 */
#include "game/car/ob_ai_car.h"

#include "content/cars.h"
#include "game/car/difficulty.h"
#include "game/car/driver_names.h"
#include "game/car/ob_car.h"
#include "game/car/palette.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/figure.h"

OBJECT(ob_ai_car);

constexpr real start_x = 444, far_lane = 250;
constexpr real drawn_models = 169;                     // the rarer ones after it are never met by chance
constexpr real beginner_wins = 3, human_reaction = 8;  // until he has won so often, the rival reacts like a person

void ob_ai_car::create() {
  randomize();
  choose_driver();
  choose_looks();
  choose_place();
  start_engine();
}

void ob_ai_car::choose_driver() {
  for (int i = 0; i < 17; i++) {
    aplayer_car[i] = totro(3, 6, 1);
    // The toss leaves the made-up name half of the time, and an empty entry in the bank leaves it
    // too. The bank must hold 17 entries.
    if (irandom(1) && !global.name_bank[i].empty()) aplayer_car[i] = global.name_bank[i];
  }
  player_car = irandom(15);
  name = aplayer_car[player_car];
  player_sprite = choose(sp_head, sp_head_g);
  player_skin = any_head(player_sprite);
}

// Closes the gaps between the blocks of rim numbers. irandom can return its bound, so n runs from
// 0 to 169: 51 gives 1052, 52 gives 100, 65 gives 114, 68 gives 2002, 138 gives 4000, and 169 is
// left for 2001.
static real any_rim() {
  real n = irandom(169);
  if (n <= 51) return 1001 + n;
  if (n <= 64) return 48 + n;
  if (n <= 67) return 49 + n;
  if (n <= 137) return 1934 + n;
  if (n <= 168) return 3862 + n;
  return 2001;
}

static real any_paint() { return irandom(pal_swap_get_pal_count(sp_color_pal) - 1); }

void ob_ai_car::choose_looks() {
  car = irandom(drawn_models);
  if (car == 83 || car == 84 || car == 90) car = 26;
  car_y = irandom(4);
  drivetrain = rwd;

  my_pal_sprite = sp_color_pal;
  current_pal = any_paint();
  car_rim = table_rims;
  rim_ai_num = any_rim();
  rim_shine = 33;
  scr_rim_setup(*this, rim_ai_num);

  exhaust = irandom(sprite_get_number(sp_car_exhaust) - 1);
  const real pipe = exhaust_get_type(exhaust);
  if (!(pipe == 1 || pipe == 2)) exhaust = irandom(31);
  brakes = irandom(5);
  lugs = irandom(10);
  part_seat = irandom(1);
  // One car in 11 draws from the list, and 2 is one of its 11 entries, so 10 cars in 121 get
  // another spoiler than 2.
  spoiler_d = irandom(10) == 5 ? choose(2, 1, 4, 5, 6, 7, 8, 9, 10, 11, 12) : 2;
  if (irandom(10) < 2) bodykit_front = choose(2, 1, 3, 5, 6, 8);
  if (irandom(15) < 2) bodykit_side = choose(2, 1, 3, 4, 6, 8);
  if (irandom(10) < 2) bodykit_rear = choose(2, 1, 3, 5, 6, 8);

  car_rim_rot_b = random(360);
  car_rim_rot_f = random(360);
  car_flip = car_visible = sflag = 1;
  image_speed = 0;
}

// The street behind the shop's door is narrow.
void ob_ai_car::take_shop_lane() {
  // Lane 3 gives a y of 280 - 50 = 230 to 234, lane 4 one of 200 to 204.
  num = 3 + irandom(1);
  y = lane[num] + irandom(4) - 50;
}

void ob_ai_car::choose_place() {
  auto& player = first<ob_car>();
  lane = {370, 340, 310, 280, 250};
  num = irandom(3);
  hspeed = 30 + round(random(5));

  if (global.streetbattle) {
    num = 1 + irandom(2);
    // Leaves the player's lane to him: from 1 or 2 it moves to 3, from 3 to 1.
    if (instance_exists<ob_car>() && num == player.num) num = num < 3 ? 3 : 1;
  }
  if (here().traffic) {
    x += irandom(1200);
    cspeed = 40 + irandom(15);
    if (cspeed == 45) cspeed = 44;
    hspeed = cspeed;
  } else if (here().passers_by) {
    hspeed = 2 + irandom(2);
  } else if (here().on_show) {
    hspeed = 0;
  } else if (room == rm_town && instance_exists<ob_car>()) {
    // The lanes are rebuilt around the player, so in town the car drives 22 px below him.
    lane[0] = player.y;
    lane[1] = player.y + 22;
    num = 1;
  }
  // Taken before the strip's branch below, which may set hspeed to 0 but leaves this value alone.
  hspeed_set = hspeed;
  y = lane[num];
  if (here().passers_by) take_shop_lane();

  if (here().strip) {
    y = far_lane;
    if (instance_exists<ob_car>()) {
      x = start_x;
      hspeed = 0;
    }
  }
  xspeed = hspeed;
  for (int i = 0; i < 15; i++) {
    points.emplace_back(x, y + 10);
    points2.emplace_back(x, y);
  }
}

// Nothing is created here: the same instance takes on a new model, rims, paint and name.
// read_model sets up the new rims in every step, and bake notices the changed body by itself.
// Models stop at 82, so the three that choose_looks swaps for 26 can't come up.
void ob_ai_car::come_as_another() {
  spawn = 0;
  x = -140;
  xspeed = 6 + irandom(2);
  car = irandom(82);
  rim_ai_num = any_rim();
  current_pal = any_paint();
  name = aplayer_car[irandom(16)];
  if (here().passers_by) take_shop_lane();
}

void ob_ai_car::start_engine() {
  RPM = 1000;
  REV_LIMIT = 6000 + 1000 * irandom(3);
  hp_set = 100;
  car_liter = 0.25;

  neutral = 7;
  // The index is the gear, so neutral must point at the ratio 0, here the last entry.
  gear = {-3.153, 3.827, 2.36, 1.687, 1.312, 1, 0.792, 0};
  shift_delay = 1 + irandom(19);
  shift_offset = 500;

  lock_tire_heat = tire_heat;
  target_tire_heat = 170 + irandom(50);
  drag_heat_timer = 300;

  nos_early_timer = irandom(4);
  nos_use_range = here().strip ? irandom_range(18, 27) : irandom_range(28, 36);

  pre_drag_ai = here().strip;
  reaction_enable = 1;
  const bool teaches = difficulty().teaches && !global.tournament_mode && global.highscore[score::wins] < beginner_wins;
  // Gives 0 to 2, or 8 to 10 while the difficulty teaches and the player has fewer than three wins
  // outside a tournament.
  reaction = irandom(2) + (teaches ? human_reaction : 0);

  ae = 1;
  car_sound[ae] = audio_emitter_create();
  ai_engine_snd[ae] = sfx_engine2;
  mg = -2;
  mg_offset = -1;
}

void ob_ai_car::room_start() {
  nos_tank = 300;
  nos = 0;
  if (!here().strip) return;
  // If the player's car wasn't there yet in choose_place, this one still has its road speed and
  // old x; both are put right before the race.
  hspeed = xspeed = 0;
  x = start_x;
}

void ob_ai_car::begin_step() { settle(bool(gas_pressed)); }

// The order is the game: what a later line works out, an earlier one reads a step later.
void ob_ai_car::step() {
  if (here().strip) go_to_line();

  look_for_player();
  pass_by();
  check_car_collision();
  keep_pace();
  take_challenge();
  keep_distance();

  dress();
  match_player();
  move();
  read_model();

  choose_lane();
  sound_engine();
  patrol();
  battle();
  burn_rubber();
}

void ob_ai_car::read_model() {
  press_gas = brake_pressed = 0;
  // An unknown model keeps the wheel spacing and drivetrain it had.
  if (auto* model = find_opponent_car(car)) {
    space_wheels(*this, *model);
    drivetrain = model->drivetrain;
  }
  scr_rim_setup(*this, rim_ai_num);
  scr_part_positions(*this, car);
  // Police cars are drawn as one whole sprite without body kits, so there is nothing to fit.
  if (!police) fit_to_bumpers(*this, car, bodykit_rear, bodykit_front);

  find_bumpers(*this, police ? sp_car_police : sp_car, car);
}

// ---- what others do to it

void ob_ai_car::come_as_guest() {
  car_rim = irandom(22);
  car = floor(random(19));
}

void ob_ai_car::come_to_match(real model, sprite_asset head, real face) {
  car = model;
  car_y = irandom_range(3, 4);
  player_sprite = head;
  player_skin = face;
}

void ob_ai_car::stand_at(real at_x, real at_y) {
  x = at_x;
  y = at_y;
  car_flip = car_visible = 1;
  xspeed = cspeed = hspeed = 0;
}

// Unlike stand_at, this keeps y and the cruising speed.
void ob_ai_car::put_back(real to) {
  x = to;
  xspeed = hspeed = 0;
}

void ob_ai_car::watch_official(real ends_at, real staged_for) {
  finish_line = ends_at;
  staged = staged_for;
}
