// What the car sounds like: engine and charger follow the revs, valves blow off, nitrous hisses.
#include "game/car/hub.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"

constexpr sound high_bov = sfx_bov5, low_bov = sfx_bov1, low_bov2 = sfx_bov4, med_bov = sfx_bov2, med_bov2 = sfx_box3;
constexpr real idle_revs = 890, highest_revs = 12000;
constexpr real lowest_pitch = 0.5, rise = 1.9;  // a stock engine fires as often as its revs say
constexpr real soft = 0.6, loud_revs = 6000;    // at idle, of full loudness; from where it is full
constexpr real fade = 0.05, fade_at_the_end = 0.01;
constexpr real stutter = 3, stutter_gain = 0.1;  // at the limiter: one step of so many is nearly silent

// The higher the gear, the lower the pitch at the same revs.
void powertrain::set_pitch(real idle, real full, real divisor, real nos_step) {
  if (g == neutral || g == 0) gear_p = 0.4;
  else gear_p = g == 1 ? real(0.3) : clamp((gear[1] - gear[g]) * 0.1 + 0.24, 0, 1);

  gain = full * clamp(lerp(soft, 1, (RPM - idle_revs) / (loud_revs - idle_revs)), soft, 1) + 2 * gas_p;
  if (RPM <= idle_revs) {
    p = idle + gas_p;
    return;
  }
  if (nos_boot > 25) {
    if (nos_p < 0.15) nos_p += nos_step;
  } else if (nos_p > 0) {
    nos_p -= 0.025;
  }
  if (RPM < highest_revs) {
    p = clamp((RPM - 3000) * (g == neutral ? 0.000022 : 0.00002), 0, 0.4) + rise * RPM / divisor + lowest_pitch +
        gas_p - gear_p + nos_p;
    p = max(p, idle + gas_p);  // also while the car rolls out in a high gear
  } else {
    p = 2 + gas_p;
  }
}

static sound first_layer(real code) {
  switch (int(code)) {
    case 0: return sfx_engine;
    case 1: return sfx_engine3;
    case 3:
    case 15: return sfx_engine4;
    case 4: return sfx_engine5;
    case 5: return sfx_engine_6;
    case 6: return sfx_engine_7;
    case 8: return engine_test1;
    case 9: return engine_test2;
    case 10: return engine_test3;
    default: return sfx_engine2;
  }
}
static sound second_layer(real code) {
  switch (int(code)) {
    case 0: return sfx_engine8;
    case 1: return sfx_engine2;
    case 2: return sfx_engine3;
    case 3:
    case 5:
    case 6:
    case 15: return sfx_engine4;
    case 4: return sfx_engine5;
    default: return sfx_engine;
  }
}

// Strong engines have two of these at once. On the dyno a burble takes the place of the second: the first has to be
// louder there.
constexpr real left_alone = 1.6;
static bool one_of_two(sound s) { return s == sfx_engine || s == sfx_engine3 || s == sfx_engine4 || s == sfx_engine_6; }

static void stop(sound s) {
  if (audio_is_playing(s)) audio_stop_sound(s);
}

void ob_car::sound_engine() {
  gas_p = global.press_gas ? 0.06 : 0;
  gas_t = global.press_gas ? 0 : 0.3;
  sound_charger();
  set_pitch(0.4, 0.7, 9000 - 100 * e_t, 0.01);
  fade_engine();

  if (engine_start >= 1 && sound_motor && global.sound_v > 0 && !broken_engine) {
    play_engine();
    return;
  }
  stop(snd_nos);
  if (broken_engine) {
    audio_emitter_free(car_enginet);
    audio_emitter_free(car_engine);
    return;
  }
  audio_emitter_pitch(car_engine, clamp(p, 0, 4));
  audio_emitter_gain(car_engine, clamp((gain + mg) * tmg, 0, 1));
  audio_emitter_pitch(car_enginet, pt);
  audio_emitter_gain(car_enginet, clamp((gaint - gas_t + mg) * tmg, 0, 1));
}

void ob_car::sound_charger() {
  if (RPM <= 1000) {
    pt = 0.69;
    gaint = 0;
    audio_emitter_gain(car_enginet, 0);
    return;
  }
  if (RPM >= highest_revs) {
    pt = 1;
    return;
  }
  real pressure = (boost + (boost_max > 0 ? 1 / boost_max : real(0)) + 1) * 0.1;
  if (induction_type == 2) {
    pt = RPM / 11000 + 0.3 + 2 * gas_p;
    gaint = clamp((RPM - 4000) / 7000 - 0.3 + pressure, -1, 0.4);
  } else {
    pt = RPM / 11000 + 0.4 + 2 * gas_p;
    gaint = clamp(RPM / 7000 - 0.2 + pressure, -1, 0.5);
  }
}

// `mg` is 0 at full level; below that the engine fades in or out.
void ob_car::fade_engine() {
  if (global.back && sound_motor) {  // it goes with the picture
    mg -= fade;
    return;
  }
  if (here().strip && instance_exists<ob_hud>()) {
    const bool over = global.finish && race_over > 200;
    mg = over ? mg - fade_at_the_end : min(mg + fade, 0);
  }
  const bool quiet = here().paddock ? mg < -0.45 : here().drive && !here().strip && mg < 0;
  if (quiet && audio_on) {
    bool loading = instance_exists<ob_loading>();
    if (!loading || !here().race) mg += fade;
    if (!loading && !here().race) engine_start = 1;
  }

  sound_motor = here().drive || here().paddock || global.dyno;
  if (!hub) return;
  if (global.dyno && mg < 0) {
    audio_on = 1;
    mg += fade;
  } else if (!global.dyno && mg > -1) {
    audio_on = 0;
    mg -= fade;
  }
}

// Stopping a sound also stops the rival's copy of it; he starts his own again.
void ob_car::stop_layer(sound layer) {
  if (!audio_is_playing(layer)) return;
  audio_stop_sound(layer);
  for (auto& rival : all<ob_ai_car>())
    if (rival.ai_engine_snd[rival.ae] == layer) rival.engine_sound_on = 0;
}

void ob_car::play_engine() {
  if (engine_type_change) {
    stop_layer(engine_type2);
    stop_layer(engine_type);
  }
  engine_type = first_layer(e_s);
  engine_type2 = second_layer(e_s2);

  sound whine = induction_type == 2 ? sfx_supercharger : sfx_turbo;
  stop(induction_type == 2 ? sfx_turbo : sfx_supercharger);
  if (t && !audio_is_playing(whine)) audio_play_sound_on(car_enginet, whine, true, 1);

  if (!global.dyno) engine_2_letoff = 1;
  else if (global.press_gas) engine_2_letoff -= engine_2_letoff > 0.5 ? 0.05 : 0;
  else engine_2_letoff += engine_2_letoff < 1.5 ? 0.1 : 0;
  audio_sound_gain(sfx_engine8, engine_2_letoff, 0);

  hiss();

  if (engine_type_change) {
    if (e_s >= 0) audio_play_sound_on(car_engine, engine_type, true, 1);
    if (e_s2 >= 0) audio_play_sound_on(car_engine, engine_type2, true, 1);
    engine_type_change = 0;
  }
  engine_start = 1;

  real loud_exhaust = fitted().exhaust_hp > 10 ? 0.1 : 0;
  audio_emitter_pitch(car_engine, clamp(p + eng_p, 0, 4));
  const real strength = global.dyno && one_of_two(engine_type) ? left_alone : real(1);
  audio_emitter_gain(car_engine, clamp((gain + mg + loud_exhaust) * tmg, 0, 1) * at_the_limiter() * strength);
  real whistle = clamp((gaint * clamp(0.04 * boost_max, 0.4, 1) - gas_t + mg) * tmg, 0, 1);
  audio_emitter_pitch(car_enginet, induction_type == 2 ? 0.9 * pt + 0.2 : pt);
  audio_emitter_gain(car_enginet, induction_type == 2 ? 3 * whistle : whistle);
}

// The revs alone don't tell: soon after it has been reached they stand still.
real ob_car::at_the_limiter() {
  sparks += 1;
  if (RPM == REV_LIMIT - limiter_drop && sparks >= stutter) sparks = 0;
  return sparks < 1 ? stutter_gain : real(1);
}

void ob_car::hiss() {
  if (nos && nos_tank > 0) {
    nos_g = 0.35;
    if (!audio_is_playing(snd_nos)) audio_play_sound(snd_nos, 0, true);  // a full tank outlasts it
  } else if (nos_g > 0) {
    nos_g = max(nos_g - 0.05, 0);
  } else {
    stop(snd_nos);
  }
  audio_sound_gain(snd_nos, nos_g, 0);
}

// blow-off valves of a turbocharger

static void blow(const audio_emitter& valve, sound s) {
  audio_emitter_pitch(valve, 1 + (random(2) - 1) * 0.05);
  audio_play_sound_on(valve, s, false, 100);
}

void ob_car::blow_off(bool upshift) {
  if (induction_type != 1 || !t || boost < 6) return;
  if (boost >= boost_max - 2) blow(car_bov, high_bov);
  if (RPM > 1500) blow(car_bov, upshift ? choose(low_bov2, low_bov) : choose(med_bov2, med_bov));
}

void ob_car::blow_off_at_pedal() {
  if (induction_type != 1 || !t || here().paddock || parked()) return;
  if (boost_max > 6 && RPM > 2000 && boost >= boost_max - 2 && boost >= 6) blow(car_bov, high_bov);
  if (RPM > 1500 && boost >= 5) blow(car_bov, low_bov2);
}

void ob_car::blow_off_at_clutch() {
  if (induction_type != 1 || !t || here().paddock || parked() || RPM <= 1500 || boost < 5) return;
  if (!audio_is_playing(med_bov) && !audio_is_playing(med_bov2)) blow(car_bov, choose(low_bov, med_bov));
}
