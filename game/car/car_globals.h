// The player's cars, and the one that he drives
#pragma once
#include "game/data/car_record.h"
#include "game/objects.h"
#include "runner/particles.h"

struct car_globals {
  real car_slot_own = 2, car_sel = 1;
  arr<real> car_slot = {0, 1, 0, 0, 0, 0, 0};  // 1 = holds a car; slot 0 is never used
  arr<car_record> car_s = arr<car_record>{{}, {}, {}, {}, {}, {}, {}};

  real car = 24;
  real hp = 180, grip = 1150, topspeed = 140, wieght = 2502;      // of its model
  real stock_hp = 180;                                            //
  real current_hp, current_grip, current_wieght, class_ = 100;    // with its parts
  real shp = 180, sgrip = 1150, stopspeed = 140, swieght = 2502;  // of the car on show
  real stat_turbohp, car_color;
  real stat_rimweight = 100, stat_intercoolerhp, stat_intercoolerweight, cheight, spoke_count;  // only saved
  real engine_on, engine_temp, engine_dmg, check_engine;
  real update_car;
  surface tempBakeSurface;

  // sparks under a car that scrapes; the youngest car has put its own here
  particle_system sparks;
  particle_type pt_sparks;
  particle_emitter pe_sparks;
};
