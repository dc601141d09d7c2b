// One car of the garage. Saves address its values as columns 0 to 51.
#pragma once
#include "runner/value.h"

constexpr int stock_rims = 18, table_rims = 3;  // rim_style: a picture in one piece, or layers from the table

struct car_record {
  real car = 15;  // model, 0 to 190
  real paint, ecu, rim, tires;
  real boost, drop;  // as tuned
  real rim_style = stock_rims;
  real turbo_hp;  // the highest boost
  real intercooler_hp, intake_hp, ecu_hp, pistons_hp;
  real engine_hp;  // names the fitted engine, 0 = stock
  real tires_hp;   // grip
  real nos_hp, exhaust_hp;
  // a stock part weighs something too
  real turbo_weight, intercooler_weight, intake_weight = 20, pistons_weight = 20, spare, nos_weight;
  real exhaust_weight = 100;
  real exhaust, spoiler, brakes, decals, seats, intercooler, tintlight, tinttail, bulbs, roofrack, towhook, lugs;
  real rim_front = 1000;  // its number + 1000; 1000 = like `rim`
  real tires_weight = 40, launch_rpm, suspension;
  std::string name = "Name";
  real bodykit_rear, bodykit_side, bodykit_front;
  real drop_max;  // 1 to 5.5
  real gear_1 = 3.827, gear_2 = 2.36, gear_3 = 1.687, gear_4 = 1.312, gear_5 = 1, gear_6 = 0.792, final_drive = 3.54;

  static constexpr int columns = 52, name_column = 40;
  real& column(real n);                          // the name and what lies outside read 0
  real& gear(real n) { return column(44 + n); }  // 1 to 6; 7 is the final drive
};

// The names of its columns, in their order
const char* car_column_name(int column);
