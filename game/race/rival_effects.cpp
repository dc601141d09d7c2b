// What is heard and smelt of another car: its engine, by distance, and its tyres.
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/race/ob_ai_car.h"
#include "game/rooms.h"
#include "game/startup/ob_loading.h"

constexpr real earshot = -1.5;  // of `mg`, which falls with the distance
// Change of loudness in one step.
constexpr real fade = 0.05;

// Works out loudness and pitch from the distance to the player, then starts, adjusts or ends the
// engine's loop. Off the strip only a police car or one with `player_car` 1 is heard.
void ob_ai_car::sound_engine() {
  const bool heard = room == rm_drag || ((player_car == 1 || police) && (room == rm_cruise || room == rm_town));
  if (!global.rim_blur || !heard) return;
  if (!global.engine_on) {
    engine_start = 0;
    return;
  }
  set_pitch(0.74, 0.6, 8900, 0.025);

  auto& player = first<ob_car>();
  const bool loading = instance_exists<ob_loading>();
  if (global.finish || loading) {
    // Fades out from wherever it was, by 0.05 a step, instead of following the distance.
    if (mg > -2) mg -= fade;
  } else {
    const real ahead = x - player.x;
    // A car 450 ahead gives (50 - 450) / 2000 - 0.2 = -0.4, and so does one 350 behind. Ahead,
    // `earshot` is reached at 2650.
    mg = clamp((ahead > 0 ? 50 - ahead : ahead - 50) / 2000 - 0.2, -2, 2);
    dp = -abs(ahead) / 50000;
  }
  // Starts as quiet as the player's own engine while loading, then climbs back to 0.
  if (loading && instance_exists<ob_car>()) mg_offset = player.mg;
  else mg_offset = min(mg_offset + fade, 0);

  auto& emitter = car_sound[ae];
  if (mg <= earshot) {
    if (engine_start) audio_emitter_free(emitter);
    engine_start = engine_sound_on = 0;
    return;
  }
  if (!audio_emitter_exists(emitter)) emitter = audio_emitter_create();
  audio_emitter_pitch(emitter, p + dp);
  audio_emitter_gain(emitter, clamp(gain + mg + mg_offset, 0, 0.7));
  // The sound loops, so it is started only when a flag is clear; otherwise another would be added
  // at each step.
  if (!engine_start || !engine_sound_on) audio_play_sound_on(emitter, ai_engine_snd[ae], true, 1);
  engine_start = engine_sound_on = 1;
}

void ob_ai_car::make_smoke() {
  Sburnout = part_system_create();
  part_system_depth(Sburnout, -1000);
  // The system does not draw itself, so the smoke shows only where somebody draws it.
  part_system_automatic_draw(Sburnout, false);
  Sburnout_e = part_emitter_create(Sburnout);
  auto& puff = Smoke_Part3 = part_type_create();
  part_type_sprite(puff, sp_smoke2, false, true, false);
  part_type_size(puff, 0.2, 0.45, 0.03, 0);
  part_type_orientation(puff, 0, 360, -0.5, 0, false);
  part_type_colour3(puff, make_colour_rgb(249, 249, 249), make_colour_rgb(211, 214, 216), c_gray);
  part_type_direction(puff, 149, 178, -0.02, 0);
  part_type_gravity(puff, 0.01, 90);
  smoke_made = 1;
}

// The longer the wheels spin, the thicker it gets.
void ob_ai_car::burn_rubber() {
  if (!global.rim_blur || room != rm_drag) return;
  if (!smoke_made) make_smoke();

  // Despite its name, `no_traction` at 1 means full grip here.
  const real grip = current_car_xpos * clamp(no_traction, 0, 1), spin = clamp(1 - grip, 0, 1);
  // Rises by 1 a step but falls by 6 above 50: from 400 it takes 59 steps to 46 and 46 more to 0.
  if (grip < 0.8 && RPM > 4500) smoke_clock = min(smoke_clock + 1, 400);
  else smoke_clock = max(smoke_clock - (smoke_clock > 50 ? 6 : 1), 0);

  auto& puff = Smoke_Part3;
  // As the clock runs, life is full at 125, speed at 150 and density only at 387.
  const real life = clamp(spin + 0.4, 0.25, 1) * clamp((smoke_clock + 75) * 0.005, 0, 1);
  const real speed = clamp((smoke_clock + 50) * 0.005, 0, 1);
  const real density = clamp((smoke_clock + 13) * 0.0025, 0, 1);
  part_type_life(puff, 50 * life, 75 * life);
  part_type_speed(puff, 2 * clamp(spin, 0.3, 1) * speed, 7 * clamp(spin, 0.25, 1) * speed, -0.06 * clamp(spin, 0.75, 1),
                  0);
  part_type_alpha3(puff, 0.7 * density, 0.5 * density, 0);

  const bool smoking = grip < 1 && RPM > 2000 && g != neutral;
  const real burst = round(xspeed * grip * 0.25), rear = x + 1, front = rear + car_rim_spacing, ground = y + 9;
  // The emitter covers one axle only, so with four driven wheels its stream is stopped and puffs
  // are made at each wheel by hand.
  if (drivetrain == "awd") {
    part_emitter_stream(Sburnout, Sburnout_e, puff, 0);
    if (!smoking) return;
    for (real wheel : {rear, front})
      part_particles_create(Sburnout, wheel + irandom_range(-10, 10), ground + irandom_range(-3, 3), puff,
                            6 * clamp(spin, 0.5, 1) + burst);
    return;
  }
  const real wheel = drivetrain == "fwd" ? front : rear;
  part_emitter_region(Sburnout, Sburnout_e, wheel - 10, wheel + 10, ground - 3, ground + 3, 1, 0);
  // A stream runs on until it is changed, so 0 must be set to end it.
  part_emitter_stream(Sburnout, Sburnout_e, puff, smoking ? 7 * clamp(spin, 0.5, 1) + burst : real(0));
}
