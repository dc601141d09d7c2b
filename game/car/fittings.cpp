/*
 * Turns the numbers of models, rims and parts into the offsets, frames and sprites a car is drawn
 * with. The setup functions write into a struct of the caller, and blower_setup fetches the record
 * of the slot from global by itself. The two exhaust functions depend on nothing but the frame of
 * the pipe. car_rim has to be set before either rim setup, since it takes part in the choice of
 * tyre.
 */
#include "game/car/fittings.h"

#include "content/cars.h"
#include "content/rims.h"
#include "game/global.h"

void scr_part_positions(part_positions& on, real model) {
  auto* row = find_part_points(model);
  if (!row) return;
  on.part_exhaust_x = row->exhaust_x;
  on.part_exhaust_y = row->exhaust_y;
  on.part_exhaust2_x = row->exhaust2_x;
  on.part_exhaust2_y = row->exhaust2_y;
  on.part_roof_x = row->roof_x;
  on.part_roof_y = row->roof_y;
  on.part_spoiler_x = row->spoiler_x;
  on.part_spoiler_y = row->spoiler_y;
  on.part_hook_x = row->hook_x;
  on.part_hook_y = row->hook_y;
  on.part_seat_x = row->seat_x;
  on.part_seat_y = row->seat_y;
  on.shadow = row->shadow;
}

// camber rims stretch the tyre over their edge
static sprite_asset tire_for(real rim, real car_rim) {
  return rim >= 4000 && car_rim == table_rims ? sp_tire_1 : sp_tire_0;
}

void scr_rim_setup(rear_rim& wheel, real number) {
  wheel.tire_sprite = tire_for(number, wheel.car_rim);
  auto* row = find_rim(number);
  if (!row) return;
  wheel.spoke_count = row->spoke_count;
  wheel.rim_spoke = row->rim_spoke;
  wheel.rim_back_lip = row->rim_back_lip;
  wheel.rim_shine = row->rim_shine;
  wheel.rim_shadow = row->rim_shadow;
  // A column marked kept leaves the value of the rim fitted before, so the result can depend on
  // the order in which rims were set up.
  if (row->rim_tire != kept) wheel.rim_tire = row->rim_tire;
  if (row->camber_lip != kept) wheel.camber_lip = row->camber_lip;
}

// Takes the whole of rims because car_rim sits in the rear half and decides for the front tyre
// too. Only the shine has a column of its own for the front.
void scr_rim_setup2(rims& wheels, real number) {
  wheels.tire_sprite2 = tire_for(number, wheels.car_rim);
  auto* row = find_rim(number);
  if (!row) return;
  wheels.spoke_count2 = row->spoke_count;
  wheels.rim_spoke2 = row->rim_spoke;
  wheels.rim_back_lip2 = row->rim_back_lip;
  wheels.rim_shine2 = row->rim_shine2;
  wheels.rim_shadow2 = row->rim_shadow;
  if (row->camber_lip != kept) wheels.camber_lip2 = row->camber_lip;
}

// Intakes and chargers are known by their weight.
void blower_setup(bonnet& on, real slot) {
  // Weights must stay unique, as the loop does not stop at a match and a later row would win.
  // Frames may repeat: 23 and 9 share frame 12.
  static constexpr struct {
    int weight, frame;
  } intakes[] = {{15, 1}, {17, 2},  {16, 3},  {21, 4},  {18, 5}, {19, 6},  {25, 7}, {12, 8},
                 {14, 9}, {22, 10}, {13, 11}, {23, 12}, {9, 12}, {26, 13}, {27, 14}};
  auto& record = global.car_s[slot];
  on.blower = 0;
  for (auto& intake : intakes)
    if (record.intake_weight == intake.weight) on.blower = intake.frame;

  on.supercharger_s = 0;
  // Weights 55, 54 and 53 stand for kinds 1, 2 and 3, but only together with a turbo_hp of 34.
  for (int kind = 1; kind <= 3; kind++)
    if (record.turbo_weight == 56 - kind && record.turbo_hp == 34) on.supercharger_s = kind;
  on.blower_y_off = on.supercharger_s ? 0 : 3;
}

real exhaust_get_type(real frame) {
  int n = int(frame);
  if (n >= 48 && n <= 50) return 0;
  if (n == 40 || n == 41 || (n >= 44 && n <= 47)) return 1;
  // Has to come before the wider range below, which would otherwise claim these three: 35 gives 3,
  // but 34 gives 4.
  if (n == 33 || n == 35 || n == 36) return 3;
  if (n >= 32 && n <= 39) return 4;
  return 2;
}

pipe_mouth exhaust_get_mouth(real frame) {
  static constexpr struct {
    int pipe, angle, x, y;
  } mouths[] = {{4, 338, -2, -6},  {9, 356, -5, -2},   {10, 335, -3, -7}, {11, 284, -1, -12},
                {13, 336, -1, -3}, {18, 283, -2, -14}, {43, 25, 0, 5},    {40, 0, 20, 0},
                {41, 0, 20, 3},    {44, 0, 20, 3},     {45, 0, 20, 0},    {46, 0, 20, 3},
                {47, 0, 20, 3},    {48, -90, 3, 0},    {49, -90, 3, 0},   {50, -90, 5, 0}};
  for (auto& m : mouths)
    if (frame == m.pipe) return {m.angle, m.x, m.y};
  return {};
}
