// One car of the garage. Saves address its values by their columns, from 0.
#pragma once
#include <iterator>

#include "runner/value.h"

constexpr int stock_rims = 18, table_rims = 3;  // rim_style: a picture in one piece, or layers from the table
constexpr int stock_spoiler = 2;                // the lip that some models come with

struct car_record {
  real car = 15;  // model, a row of content/cars.inc
  real paint, ecu, rim, tires;
  real boost, drop;  // as tuned
  real rim_style = stock_rims;
  real turbo_hp;  // the highest boost
  real intercooler_hp, intake_hp, ecu_hp, pistons_hp;
  real engine_hp;  // names the fitted engine, 0 = stock
  real tires_hp;   // grip
  real nos_hp, exhaust_hp;
  // a stock part weighs something too
  real turbo_weight, intercooler_weight, intake_weight = 20, pistons_weight = 20;
  real stock_paint;  // what it came in; known once another one covers it
  real nos_weight;
  real exhaust_weight = 100;
  real exhaust, spoiler, brakes, decals, seats, intercooler, tintlight, tinttail, bulbs, roofrack, towhook, lugs;
  real rim_front = 1000;  // its number + 1000; 1000 = like `rim`
  real tires_weight = 40, launch_rpm, suspension;
  std::string name = "Name";
  real bodykit_rear, bodykit_side, bodykit_front;
  real drop_max;  // 1 to 5.5
  real gear_1 = 3.827, gear_2 = 2.36, gear_3 = 1.687, gear_4 = 1.312, gear_5 = 1, gear_6 = 0.792, final_drive = 3.54;

  static const int columns;
  static constexpr int name_column = 40;
  real& column(real n);                          // the name and what lies outside read 0
  real& gear(real n) { return column(44 + n); }  // 1 to 6; 7 is the final drive
};

struct car_column {
  const char* name;
  real car_record::*cell;
};
// clang-format off
#define C(name) {#name, &car_record::name}
inline constexpr car_column car_columns[] = {  // in the order of the saves: a new one comes last
    C(car), C(paint), C(ecu), C(rim), C(tires), C(boost), C(drop), C(rim_style), C(turbo_hp), C(intercooler_hp),
    C(intake_hp), C(ecu_hp), C(pistons_hp), C(engine_hp), C(tires_hp), C(nos_hp), C(exhaust_hp), C(turbo_weight),
    C(intercooler_weight), C(intake_weight), C(pistons_weight), C(stock_paint), C(nos_weight), C(exhaust_weight),
    C(exhaust), C(spoiler), C(brakes), C(decals), C(seats), C(intercooler), C(tintlight), C(tinttail), C(bulbs),
    C(roofrack), C(towhook), C(lugs), C(rim_front), C(tires_weight), C(launch_rpm), C(suspension), {"name", nullptr},
    C(bodykit_rear), C(bodykit_side), C(bodykit_front), C(drop_max), C(gear_1), C(gear_2), C(gear_3), C(gear_4),
    C(gear_5), C(gear_6), C(final_drive),
};
#undef C
// clang-format on
inline constexpr int car_record::columns = std::size(car_columns);
