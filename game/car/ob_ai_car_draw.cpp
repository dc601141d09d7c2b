// The other cars as they are seen, what is written over them, and the police's lights and siren.
#include "content/frames/garage.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"

// earshot is longer than in_sight, so a siren is heard well before its car is drawn.
constexpr real in_sight = 1000, earshot = 3200, beyond = 3000;  // px from the player, and from the view's edge
constexpr real name_height = 62;

// an opponent from the net, who faces the player in the race garage
static bool guest() { return bool(global.found_player); }

void ob_ai_car::draw() {
  // Outside the test for visibility, so the wheels keep turning while the car is hidden or far
  // away.
  turn_drawn_wheels();
  if (guest() || car_visible) {
    // first<ob_car>() is read last, after the test that there is such a car.
    bool near = !instance_exists<ob_car>() || here().on_show || abs(first<ob_car>().x - x) < in_sight;
    if (near || guest()) {
      // turned about the middle between its wheels, the guest's body hangs on the other one
      if (!here().on_show) car_flip = guest() ? -1 : 1;
      if (!police) bake();
      stand at{guest() ? x + car_rim_spacing : x, y, car_y, car_flip};
      if (global.rain || guest()) {
        if (!global.snow) mirror(at);
        draw_skid_lines(points, points2, x, y);
      }
      draw_flag();
      draw_layers(at);
    }
    // Not tied to near, because lights and siren have to go on when the body is too far off to be
    // drawn.
    if (police) flash_lights();
    draw_label();
  }
  if (instance_exists<ob_car>() && here().race) mark_edge();
}

// Painted anew only when it looks different.
void ob_ai_car::bake() {
  // A new look that changes the body has to be added here and to the size of painted_as, or the
  // old picture stays until one of these six values changes.
  const std::array looks{car, current_pal, bodykit_front, bodykit_side, bodykit_rear, spoiler_d};
  // The surface is checked too, as GameMaker may drop surfaces at any time, even when the looks
  // are the same.
  if (surface_exists(carSurface) && looks == painted_as) return;
  bake_rival(*this, *this, my_pal_sprite);
  painted_as = looks;
}

// Draws the reflection on the ground: wheels first, then the body upside down, squashed to 0.8 and
// very faint.
void ob_ai_car::mirror(const stand& at) {
  wheel w = rear_wheel(*this, rim_ai_num);
  w.lugs = lugs;
  w.y = y + 20;
  for (bool front : {false, true}) {
    w.x = front ? x + car_rim_spacing : x;
    w.angle = front ? rim_front_rotx : rim_back_rotx;
    mirror_wheel(w, 0.05);
  }
  // The surface is larger than the car, so its offset is turned with the flip and squashed with
  // the height. With an offset of 50 its top row goes 40 px below y + 21 and is drawn upwards,
  // which brings the car's own origin back to y + 21.
  if (police) draw_sprite_ext(sp_car_police, police_car, at.x, y + 21, at.flip, -0.8, 0, c_white, 0.1);
  else
    draw_surface_ext(carSurface, at.x - carSurface_offset_x * at.flip, y + 21 + carSurface_offset_y * 0.8, at.flip,
                     -0.8, 0, c_white, 0.1);
}

void ob_ai_car::draw_flag() {
  // Counts on even without a flag. At an hspeed of 40 it gains 40 / 50 + 0.5 = 1.3 frames a draw;
  // driving backwards counts as standing.
  sflag += max(hspeed, 0) / 50 + 0.5;
  if (!flag) return;
  draw_trail(streamer, 8, 20, c_yellow, {}, 1, 0.3, x - 17, y - 40);
  draw_sprite(sp_ctf, sflag, x - 10, y - 20);
}

// The order of the calls is the order of depth, from the shadow at the back to the side pipe in
// front. Driver and seat come before the body, which then covers them.
void ob_ai_car::draw_layers(const stand& at) {
  draw_sprite_ext(sp_shadow, shadow, at.x, y, at.flip, 1, 0, c_white, 1);
  draw_tail_pipe(*this, exhaust, at);
  draw_wheel_wells(*this, at);
  draw_discs(brakes, car_rim_spacing, at);
  draw_wheels();
  draw_fixed(at, player_sprite, player_skin, part_seat_x, part_seat_y);
  draw_fixed(at, sp_seats, part_seat, part_seat_x, part_seat_y);
  if (police) draw_fixed(at, sp_car_police, police_car, 0, 0);
  else draw_body(*this, at);
  draw_side_pipe(*this, exhaust, at);
}

void ob_ai_car::draw_wheels() {
  wheel w = rear_wheel(*this, rim_ai_num);
  if (!w.over_spokes()) w.tire = sp_rims;  // a plain tyre is one of its frames
  w.tire_frame = rim_tire;
  w.tire_blurred = false;
  // Cars on show keep sharp rims, whatever the option says.
  w.blurred = global.rim_blur && !here().on_show;
  w.lugs = lugs;
  w.y = y;
  for (bool front : {false, true}) {
    w.x = front ? x + car_rim_spacing : x;
    w.turn = front ? rim_front_rot : rim_back_rot;
    w.angle = front ? rim_front_rotx : rim_back_rotx;
    draw_wheel(w);
  }
}

// A chase flashes and howls, a warning only blips. All police cars share one siren.
void ob_ai_car::flash_lights() {
  // With nothing to signal, the count goes back to 0, so the next chase or warning starts with the
  // first flash. As the siren is shared, a quiet car may stop it only after asking whether another
  // one is still chasing.
  if (police_chase != 1 && police_warn != 1) {
    police_light_count = 0;
    bool chase = false;
    for (auto& other : all<ob_ai_car>()) chase = chase || other.police_chase;
    if (!chase && audio_is_playing(snd_police_siren)) audio_stop_sound(snd_police_siren);
    return;
  }
  const auto& player = first<ob_car>();
  // At 1600 px and an mg of 0 this gives 0.5; an mg of -1 silences it at any distance.
  const real loudness = clamp(1 - abs(player.x - x) / earshot + player.mg, 0, 1);  // it fades out with his engine
  if (police_chase) {
    // A chase replaces the warning, so the test further down chooses the lights and not the blip.
    police_warn = 0;
    if (audio_is_playing(snd_police_warn)) audio_stop_sound(snd_police_warn);
    audio_sound_gain(snd_police_siren, loudness, 0);
    if (!audio_is_playing(snd_police_siren)) audio_play_sound(snd_police_siren, 0, true);
  }

  struct flash {
    int after, before;
    bool left, blip;
  };
  // Both bounds are excluded: {0, 3} is lit at counts 1 and 2, {25, 27} at 26 alone. Three flashes
  // on the left are followed by three on the right, and the count runs from 0 to 30, a round of 31
  // draws.
  static constexpr flash flashes[] = {{0, 3, true, true},     {5, 8, true, false},    {10, 13, true, true},
                                      {15, 18, false, false}, {20, 23, false, false}, {25, 27, false, true}};
  const flash* now = nullptr;
  for (auto& f : flashes)
    if (police_light_count > f.after && police_light_count < f.before) now = &f;
  // Has to be worked out before the count moves on. It is true in the first draw of a flash, so a
  // warning sounds once at 1, 11 and 26.
  const bool begins = now && police_light_count == now->after + 1;
  police_light_count = police_light_count < 30 ? police_light_count + 1 : real(0);
  if (!now) return;

  if (police_warn != 1) {
    real side = now->left ? -1 : 1;
    draw_set_blend_mode(bm_add);
    draw_sprite_ext(sp_glare, 0, x + part_roof_x + 10 * side, y + part_roof_y - 6, -0.5 * side, 0.5, 0,
                    now->left ? c_red : c_blue, 1);
    draw_set_blend_mode(bm_normal);
  } else if (now->blip && begins) {
    if (audio_is_playing(snd_police_warn)) audio_stop_sound(snd_police_warn);
    audio_sound_gain(snd_police_warn, loudness, 0);
    audio_play_sound(snd_police_warn, 0, false);
  }
}

void ob_ai_car::draw_label() {
  real middle = x + (car_rim_spacing - 14) / 2;
  auto& mine = first<ob_car>();
  bool named = false;
  if (here().strip) {
    part_system_drawit(Sburnout);
    named = bool(global.pre_drag2);
  } else if (here().traffic) {
    named = instance_exists<ob_car>() && (racemode || global.ctf || global.streetbattle);
    bool rival = global.streetbattle ? player_car == 1 : !global.ctf;
    // Both cars get their crown from here. If they are level, it goes to the player.
    if (named && rival && !police) {  // who leads wears the crown
      if (mine.x < x) draw_sprite(sp_crown, 0, middle + 1, y - 61);
      else draw_sprite(sp_crown, 0, mine.x + (mine.car_rim_spacing - 14) / 2 + 1, mine.y - 61);
    }
  } else if (!here().on_show) {
    return;
  }
  // A name appears in about 10 draws on the strip and 20 in traffic, and fades in 20.
  if (here().on_show) text_fade_name = 1;
  else if (named && text_fade_name < 1) text_fade_name += here().strip ? 0.1 : 0.05;
  else if (!named && text_fade_name > 0) text_fade_name -= 0.05;
  if (text_fade_name > 0) draw_car_name(name, middle, y - name_height, text_fade_name);
}

// Signs at the edge of the view for those beyond it.
void ob_ai_car::mark_edge() {
  real left = view_xview, right = view_xview + view_wview;
  if (x >= left && x <= right) return;
  real at = x > right ? right - 24 : left + 24, distance = x > right ? x - right : left - x;
  // Signs for one car share one spot 24 px inside the view, so later ones are drawn over earlier
  // ones.
  auto sign = [&](real frame, real alpha = 1) {
    draw_sprite_ext(sp_shocks, frame, at, y - 22, 1, 1, 0, c_white, alpha);
  };

  bool races = racemode && !global.ctf;
  // A car that neither races nor carries the flag gets a sign that pales with distance: half
  // visible at 1500 px, gone at 3000. The others below stay at full strength.
  if (flag != 1 && !races)
    return sign(police ? shocks::police_sign : shocks::car_sign, 1 - clamp(distance / beyond, 0, 1));
  if (flag) sign(shocks::flag_sign);
  bool rival = global.streetbattle ? player_car == 1 : races;
  if (rival && !police) sign(shocks::rival_sign);
  if (police) sign(police_chase ? shocks::chase_sign : shocks::police_sign);
}
