/*
 * Gives numbered access to the values of a car. One table ties each column number to a name and a
 * member, and both functions look things up in it, so the order of its rows is the numbering
 * itself.
 */
#include "game/car/car_record.h"

// clang-format off
#define C(name) {#name, &car_record::name}
// A row's position is its column: gear_1 is row 45, which is what gear(1) asks for. A row put in
// between would shift all that follow. The name is text and has no cell.
static constexpr struct {
  const char* name;
  real car_record::*cell;
} car_columns[car_record::columns] = {
    C(car), C(paint), C(ecu), C(rim), C(tires), C(boost), C(drop), C(rim_style), C(turbo_hp), C(intercooler_hp),
    C(intake_hp), C(ecu_hp), C(pistons_hp), C(engine_hp), C(tires_hp), C(nos_hp), C(exhaust_hp), C(turbo_weight),
    C(intercooler_weight), C(intake_weight), C(pistons_weight), C(spare), C(nos_weight), C(exhaust_weight),
    C(exhaust), C(spoiler), C(brakes), C(decals), C(seats), C(intercooler), C(tintlight), C(tinttail), C(bulbs),
    C(roofrack), C(towhook), C(lugs), C(rim_front), C(tires_weight), C(launch_rpm), C(suspension), {"name", nullptr},
    C(bodykit_rear), C(bodykit_side), C(bodykit_front), C(drop_max), C(gear_1), C(gear_2), C(gear_3), C(gear_4),
    C(gear_5), C(gear_6), C(final_drive),
};
#undef C
// clang-format on

real& car_record::column(real n) {
  int i = int(n);
  if (i >= 0 && i < columns && car_columns[i].cell) return this->*car_columns[i].cell;
  static real nothing;
  return nothing = 0;
}

// Unlike column(), this expects a number from 0 to 51.
const char* car_column_name(int column) { return car_columns[column].name; }
