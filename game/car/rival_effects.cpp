// What is heard and smelt of another car: its engine, by distance, and its tyres.
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"

// Keeps one looping engine sound per rival on an emitter, and follows the distance to the player
// with its gain and pitch. Beyond earshot the emitter is freed, and it is made and started again
// when the car comes back. engine_start and engine_sound_on keep the loop from being started
// twice.
constexpr real earshot = -1.5;  // of `mg`, which falls with the distance
constexpr real fade = 0.05;

void ob_ai_car::sound_engine() {
  const bool heard = here().strip || ((player_car == 1 || police) && here().drive);
  if (!global.rim_blur || !heard) return;
  if (!global.engine_on) {
    engine_start = 0;
    return;
  }
  set_pitch(0.41, 0.6, 8900, 0.025);

  auto& player = first<ob_car>();
  const bool loading = instance_exists<ob_loading>();
  if (global.finish || loading) {
    if (mg > -2) mg -= fade;
  } else {
    const real ahead = x - player.x;
    // A car 1000 ahead gets -0.675 and one 1000 behind -0.725. Earshot thus ends 2650 ahead and
    // 2550 behind.
    mg = clamp((ahead > 0 ? 50 - ahead : ahead - 50) / 2000 - 0.2, -2, 2);
    dp = -abs(ahead) / 50000;
  }
  // While loading this follows the player's own fade; afterwards it climbs back to 0.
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
  if (!engine_start || !engine_sound_on) audio_play_sound_on(emitter, ai_engine_snd[ae], true, 1);
  engine_start = engine_sound_on = 1;
}

void ob_ai_car::burn_rubber() {
  if (!global.rim_blur || !here().strip) return;
  if (!part_system_exists(Sburnout)) make_tyre_smoke();
  smoke_tyres(*this, x, y, car_rim_spacing);
}
