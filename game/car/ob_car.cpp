/*
 * Sets up the player's car for the room it stands in, runs its step and takes orders from other
 * objects. The same type also shows the cars parked in the garage, so there are two views of the
 * saved records: what a car looks like comes from its own slot, what it can do from the selected
 * one. After create, room_start adjusts gear, place and sound to the room. Each step then turns
 * the fitted parts into power, motion, sound and looks, in that order. The spark particles live in
 * globals and are released when the car or the room ends.
 */
#include "game/car/ob_car.h"

#include "content/banners.h"
#include "content/cars.h"
#include "game/car/hub.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/figure.h"

OBJECT(ob_car);

real ob_car::slot() const { return parked() ? car_num : global.car_sel; }
car_record& ob_car::shown() { return global.car_s[slot()]; }
car_record& ob_car::fitted() { return global.car_s[global.car_sel]; }

void ob_car::create() {
  global.new_race();
  global.si = banner::back_to_line;
  // Records whose front rim is below 1000 get one that matches the rear: rim 12 becomes 1012. The
  // others are skipped, so running this for each new car does no harm.
  for (auto& record : global.car_s) {
    if (record.rim_front >= 1000) continue;
    record.rim_front = record.rim + 1000;
    show_debug_message("Rim2 variable adjusted");
  }

  car = global.car;
  car_name = "None";
  xpos = slot_x = x;
  // Starts the view with the car 600 px from its left edge.
  if (here().race) view_xview = x - 600;
  y_car_lift = y;
  image_speed = 0;

  start_engine();
  start_looks();
  make_sparks();

  lane = {370, 340, 310, 280, 250};
  lane_max = 3;
  // A street battle's rival reads this in choose_place to keep out of the player's lane.
  num = 2;
  if (here().traffic) {
    xspeed = 10;
    lane = {368, 338, 308, 278, 248};
    fill_street();
  }
  sflag = 1;
  flag = global.ctf && (here().traffic || here().paddock);
}

void ob_car::start_engine() {
  RPM = 2200;
  REV_LIMIT = car_rev = 7500;
  engine_liter = 0.4;
  hp = 0.02;
  run_acc = 0.4;
  run_dec = 0.05;
  boost = 1;
  boost_max = 14;
  boost_speed = 0.8;
  t = 1;

  neutral = 6;
  // Neutral is 6 here, so the ratio 0 stands before the last gear, 0.792. The rival's table has
  // these two the other way round.
  gear = {-3.153, 3.827, 2.36, 1.687, 1.312, 1, 0, 0.792};
  currentgear = g_set = g_prev = g;
  gear_o = 3.25;
  // Needs the rev limit and the ratios set above: (7500 - 800) / 180 / 1 = 37.2, rounded to 37.
  max_xspeed = round((REV_LIMIT - 800) / 180 / gear[5]);

  drivetrain = rwd;
  car_rim_rot_b = random(360);
  car_rim_rot_f = random(360);

  car_engine = audio_emitter_create();
  car_enginet = audio_emitter_create();
  car_bov = audio_emitter_create();
  audio_emitter_gain(car_bov, 0.4);
  audio_sound_gain(snd_nos, 0, 0);
  engine_type = sfx_engine2;
  engine_type2 = sfx_engine2e;
  engine_type_change = 1;
  e_s = 7;
  e_s2 = -1;
  pt = 0.69;
  gaint = 0.6;
  gas_t = 0.4;
  mg = -1;
  tmg = 1;
}

void ob_car::start_looks() {
  const driver_head head = head_of(global.player_skin);
  player_skin = head.frame;
  sp_player_head = head.picture;
  zzz_s = "z";
  h = here().paddock;

  car_rim = shown().rim_style;
  car_rim_spacing = 97;
  spoke_count = rim_spoke = 5;
  rim_back_lip = rim_back_lip2 = 9;
  tire_sprite = tire_sprite2 = sp_tire_0;
  plain_looks(*this);
  car_flip = draw_tuning = view_snap = 1;
  car_y_bag = fitted().drop;
  car_bag_gain = 0.7;
  cloud_xpos = 0.5;

  custimize_x = 339;
  custimize_y = 304;
  tv_sprite = sp_tv;

  current_pal = global.car_color;
  car_color = shown().paint;

  for (int i = 0; i < 15; i++) {
    points.emplace_back(x, y + 10);
    points2.emplace_back(x, y);
  }
}

// Shared by all cars: the youngest takes them over.
void ob_car::make_sparks() {
  auto& type = global.pt_sparks;
  global.sparks = part_system_create();
  part_system_depth(global.sparks, -1);
  // The system doesn't draw itself, so it has to be drawn explicitly.
  part_system_automatic_draw(global.sparks, false);
  type = part_type_create();
  part_type_sprite(type, sp_sparks, false, false, false);
  part_type_size(type, 1, 1, 0, 0);
  part_type_scale(type, 1.25, 1);
  part_type_orientation(type, 0, 0, 0, 1, true);
  part_type_colour3(type, 9561087, 2463484, 1199610);
  part_type_alpha3(type, 1, 1, 0.5);
  part_type_blend(type, true);
  part_type_life(type, 15, 25);
  part_type_speed(type, 6, 8, 0, 0);
  // Sparks fly to the left and slightly up, behind a car that drives to the right. At 6 to 8 px a
  // step for 15 to 25 steps they get 90 to 200 px far.
  part_type_direction(type, 171, 180, 0, 1);
  global.pe_sparks = part_emitter_create(global.sparks);
}

void ob_car::room_start() {
  currentgear = 1;
  if (here().race) instance_create<ob_trackbanner>(0, 0);
  if (parked()) {
    audio_on = sound_motor = global.engine_on = 0;
    mg = -2;
  }
  if (here().drive || here().paddock) start_up();
  // Comes after the silence for parked cars and overrides it, so the engine runs when the game
  // starts in the hub.
  if (hub && global.start_game) {
    mg = -1;
    global.engine_on = g = 1;
  }
  if (here().strip) {
    // x and xpos are set together, here and in the paddock, so that both agree on the new place.
    // The rival's start_x is the same 444.
    x = xpos = 444;
    global.stop_pedal = 1;
    global.finish = global.ai_finish = 0;
  }
  if (here().paddock) {
    x = xpos = -380;
    xspeed = 15;
    global.finish = global.ai_finish = 0;
  }
  // Lever and gearbox both need the gear, or they would disagree on entering.
  if (here().traffic) currentgear = g = 3;
}

void ob_car::begin_step() { settle(gas_key() || global.press_gas); }

// The order is the game: what a later line works out, an earlier one reads a step later.
void ob_car::step() {
  if (here().strip) go_to_line();

  // Comes before the charger, the nitrous and the power, which work with these figures in the same
  // step.
  can = figures_of(fitted(), RPM);
  read_charger();
  // A smaller depth is drawn in front, so a car lower on the screen covers those above it.
  depth = -y;
  feed_nitrous(clamp(fitted().nos_hp, 0, 1000));
  make_power(can.power, can.engine_liter, can.boost_power > 0);
  t = fitted().boost > 0;
  heat_tyres();
  turn_wheels();

  accelerate();
  move_camera();
  move_scenery();

  work_clutch();
  roll_out();
  // Counts the steps in which the engine is on and turning; switching it off starts the count
  // anew.
  engine_start = global.engine_on ? engine_start + (RPM > 0) : real(0);
  sound_engine();

  set_up();
  read_model();
  read_engine();

  use_horn();
  blink_hazards();
  doze_off();
  limit_lanes();
  change_lanes();

  shift_gears();
  rev_engine();
  wear_engine();
  bog_gear();

  mind_traffic();
  steer_by_tilt();

  try_things();
  // Read from the record in every step, so new paint stored there needs no call to this car.
  car_color = shown().paint;
  choose_paint(*this, car_color);
  stand_in_garage();
  refresh_surface();
  scrape();
}

void ob_car::key_pressed(int key) {
  if (key == 'Y') nos = !nos;
}

// Its emitters go with the car; what all cars share and what plays without an emitter ends here.
void ob_car::leave() {
  for (sound s : {sfx_turbo, sfx_supercharger, snd_police_warn, snd_police_siren, snd_scrape, snd_nos})
    if (audio_is_playing(s)) audio_stop_sound(s);
  part_type_destroy(global.pt_sparks);
  // The emitter belongs to the system and has to go before it.
  part_emitter_destroy(global.sparks, global.pe_sparks);
  part_system_destroy(global.sparks);
}

void ob_car::room_end() {
  global.engine_on = 0;
  leave();
}

void ob_car::destroy() { leave(); }

// ---- what others do to it

void ob_car::park(real own_slot) { car_num = own_slot; }

void ob_car::stand_at(real at_x, real at_y, real facing) {
  x = at_x;
  y = at_y;
  car_flip = facing;
}

void ob_car::finish_race(real over_since) { race_over = over_since; }

void ob_car::stop_at(real at) {
  x = xpos = at;
  xspeed = 0;
}

// Leaves x alone, unlike stop_at, which moves the car at once.
void ob_car::put_back(real to) {
  xpos = to;
  xspeed = 0;
}

void ob_car::start_up() {
  engine_start = cruise_start = audio_on = 1;
  mg = -1;
}

// At least a tenth of the sound remains: 0 left becomes 0.1.
void ob_car::drown(real left) { tmg = clamp(left, 0.1, 1); }
void ob_car::carry_flag(bool carried) { flag = carried; }
void ob_car::wear(const sprite& livery) { overlay_sprite = livery; }
void ob_car::change_wheels() { wheel_equip = 1; }
void ob_car::spray() { part_spray = 1; }

// The new code takes effect through the flag, which asks for the loops to be started again.
void ob_car::sound_like(real second_layer) {
  e_s2 = second_layer;
  engine_type_change = 1;
}

void ob_car::go_on_dyno() {
  g = 1;
  nos_tank = 300;
  sound_like(0);
}

// Disarms the nitrous and brings back -1, the second layer that start_engine sets.
void ob_car::leave_dyno() {
  nos = 0;
  sound_like(-1);
}

void ob_car::rest_on_dyno(real revs) {
  nos_tank = 300;
  RPM = revs;
  // Boost and its target are cleared together, so a run doesn't begin with pressure from the last
  // one.
  xspeed = boost = boost_set = 0;
}

void ob_car::run_on_dyno(real gear_in) {
  g = gear_in;
  wheel_spin = 0;
}

void ob_car::arm_nitrous(bool armed) { nos = armed; }
