// Power from revs, parts, boost and nitrous; heat and damage.
#include "content/parts.h"
#include "game/car/hub.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/util/ease.h"

constexpr real share_per_boost = 1 / 7.35;  // of the engine's own power
constexpr real even_revs = 5252;            // here power and torque are the same figure

void powertrain::settle(bool gas) {
  glide(current_car_xpos, wheel_spin, clamp(traction_update_speed, 0, 1));
  glide(current_power_cx, power_cx, update_speed);
  gas_rpm = gas ? 500 : 0;
  update_speed_gas = gas ? clamp(car_power * 0.0007, 0.2, 0.8) : 0.1;
  glide(current_gas_rpm, gas_rpm, update_speed_gas);
  glide(current_boost, boost, boost_speed);
  glide(current_gear_bog, gear_bog_s, gear_bog_speed);
}

real nitrous_tank(real kit) { return kit > 0 ? clamp(round(kit * 0.75) + 90, 0, 300) : 0; }

void powertrain::feed_nitrous(real kit, real burnt) {
  if (nos_tank <= 0) nos = 0;
  if (nos && nos_tank > 0) {
    if (nos_boot < 30) nos_boot += 1;
  } else if (nos_boot > 0) {
    nos_boot -= 1;
  }
  nos_tank_set = nitrous_tank(kit);

  if (nos_boot < 30) {
    if (nos_tank < nos_tank_set && nos_boot < 1 && !nos && !here().strip) nos_tank += 0.1;
    nos_hp = lerp(nos_hp, 0, 0.3);
  } else if (nos_tank > 0) {
    nos_hp = lerp(nos_hp, kit, 0.1);
    nos_tank -= burnt;
  } else {
    nos_boot = nos = 0;
  }
  nos_tank = clamp(nos_tank, 0, nos_tank_set);
}

// Power grows with the square of the revs and falls off close to the limiter; a large engine adds torque low down.
void powertrain::make_power(real base, real liter, bool charged) {
  real revs = abs(RPM), rev_ratio = revs / (REV_LIMIT - 100);
  real power_before = car_power;
  real high_rev_loss = clamp(revs - 5352, 0, 2000) / 3500 * power_before * rev_ratio;
  real limit_loss = clamp(revs - REV_LIMIT * 0.87, 1, 2000) / 2000 * power_before * rev_ratio;
  real low_torque = power_before * (1 - clamp(RPM / even_revs, 0, 1));
  real boost_power = 0;
  if (charged)
    boost_power = clamp(boost - 3, 0, boost_max) * share_per_boost * base * clamp(revs / (REV_LIMIT + 500), 0, 1) / 2;

  car_power = base + boost_power + rev_ratio * nos_hp;
  HP = TQ = 0;
  if (revs >= 1) {
    HP = (car_power * rev_ratio * revs / even_revs - limit_loss) * 0.85;
    TQ = HP * even_revs / revs - high_rev_loss * 0.25 + low_torque * liter;
  }
  hp = (abs(HP) + abs(TQ + boost_power / 2 + nos_hp / 2)) / 5252 * 0.7;
}

// The lightest turbo counts as a supercharger where a scoop is to be fitted, but sounds like a turbo.
void powertrain::choose_charger(real weight) {
  constexpr real lightest_supercharger = 53;
  big_turbo = weight >= 100;
  induction_type = is_supercharger(weight) && weight >= lightest_supercharger ? 2 : 1;
}

void powertrain::spin_up_charger(bool gas, real braking) {
  if (!gas) {
    boost_set = 0;
    boost = lerp(boost, 0, 0.5);
    return;
  }
  if ((g == 1 || g == 6) && RPM > 2500) boost_set += clamp(RPM * 0.0001, 0, 1) + 0.8;
  else if (RPM > 1500) boost_set += clamp(RPM * 0.0001, 0, 1.5) + 0.8;
  else boost_set -= 1;
  boost_set = clamp(boost_set, 0, boost_max);
  if (big_turbo) boost_set *= clamp(RPM / 5250 + 0.1 + 0.1 * braking, 0, 1);
  boost = lerp(boost, boost_set, 0.8);
}

// A low car is faster.
real top_speed(real rev_limit, real power, real boost_max, real drop) {
  return round((rev_limit - 800) / 180 / 0.75) * 1.6 + (power + boost_max * 54) * 0.01 + clamp(drop, -1, 4) * 0.63;
}

// the player's engine

void ob_car::read_charger() {
  choose_charger(fitted().turbo_weight);
  boost_max = clamp(fitted().boost, 0, 100);

  car = shown().car;
}

// About 20 seconds at the limiter light the warning lamp, 23 break the engine. In sixth gear nobody could shift up.
void ob_car::wear_engine() {
  bool hard_on_nitrous = nos_boot > 25 && nos_tank > 0 && nos_hp > 50;
  bool hot = RPM > REV_LIMIT - limiter_drop && g != 7;
  if ((hot || hard_on_nitrous) && !hub) global.engine_temp += 1;
  else if (global.engine_temp > 0) global.engine_temp -= 1;
  if (global.engine_temp > 500) global.engine_dmg += 1;
  if (hard_on_nitrous && global.engine_temp > 250) global.engine_dmg += irandom(2);
  global.check_engine = global.engine_dmg > 100;
  const bool stands_for_good = global.engine_dmg >= 150 && abs(xspeed) < 1;  // no force is left to set off
  if (global.engine_dmg > 200 || stands_for_good) broken_engine = 1;
}
