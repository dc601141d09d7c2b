/*
 * Shows a map larger than the screen, with pins to choose, a view that glides and zooms, and a
 * menu bar. A step turns taps and drags into a wanted view, moves the real view towards it, and
 * drawing then uses the result. The order zoom, drag, glide matters, since the limits of the glide
 * depend on the size that the zoom has just set. _view_lock ties the parts together: choosing a
 * pin sets it, dragging and tapping wait for it, and glide_view opens it again. Nothing of the
 * view moves before its unzoomed size is known.
 */
#include "game/race/ob_story_map.h"

#include "content/frames/menu.h"
#include "game/global.h"
#include "game/ui/press.h"
#include "game/util/ease.h"
#include "runner/services.h"

OBJECT(ob_story_map);

namespace {
constexpr struct {
  int x, y;
} feet[] = {{174, 204}, {340, 136}, {401, 177}, {521, 110}, {794, -27}, {571, 64}, {502, -37}, {422, 21}, {359, 227}};
constexpr int last_pin = std::size(feet) - 1;

constexpr double far = 1.5;  // how far the view is zoomed out when the player comes in
constexpr int menu_row = 36;
constexpr int plane_after = 1500;

// The picture stands on the room's lower edge, so a picture taller than the room begins above
// zero: 800 high in a room of 480 gives -320. That is why some pins have a negative y.
real map_top() { return room_height - sprite_get_height(sp_story_map); }
real map_width() { return sprite_get_width(sp_story_map); }
}  // namespace

void ob_story_map::create() {
  for (int n = 0; n <= last_pin; n++) {
    story_pos[n].x = feet[n].x;
    story_pos[n].y = feet[n].y;
  }
  story_prev_pos = global.story_map_pos;
  // This one is used as an index and must be a valid pin. story_prev_pos may stay as it came,
  // because it is only compared with pin numbers.
  story_current_pos = clamp(story_prev_pos, 0, last_pin);
  // The view begins in the middle of the map's width; as the lock is set from the start, it then
  // glides to the current pin.
  _view_xview_lerp = round((map_width() - view_wview) * 0.5);
  _view_yview_lerp = round(map_top() * 0.5);
  start_folded(menu_row);
  start_plane();
  plane_timer = irandom(1000);
}

void ob_story_map::begin_step() { slide(); }

void ob_story_map::step() {
  if (!instance_exists<ob_loading>()) loading = 0;
  // The size is taken once. zoom() overwrites the view's size on each step, so taking it again
  // would multiply one zoom by the next.
  if (global.view_scale_set && !_view_set) {
    _view_set = 1;
    _view_wview = view_wview;
    _view_hview = view_hview;
  }
  for (int n = 0; n <= last_pin; n++) {
    // A card opens only when the zoom is nearly done. Each step closes a quarter of the gap, 0.25,
    // 0.44, 0.58 and so on, so the old card shrinks while the new one grows.
    const bool shown = n == story_current_pos && _view_scale_lerp < 1.1;
    story_pos[n].reveal = lerp(story_pos[n].reveal, shown, 0.25);
  }
  // The previous pin starts as -1, so the first step swooshes too. Taps are not read in a step
  // that notices a change.
  if (story_current_pos_prev != story_current_pos) {
    story_current_pos_prev = story_current_pos;
    click(snd_swoosh);
  } else {
    tap_pins();
  }
  if (!_view_set) return;
  zoom();
  drag();
  glide_view();
  if (!loading) fly();
}

// Beyond either end the choice stays on the last valid pin, but the lock is set all the same and
// the view returns to it.
void ob_story_map::choose_pin(real n) {
  story_current_pos = clamp(n, 0, last_pin);
  _view_lock = 1;
}

void ob_story_map::tap_pins() {
  for (int n = 0; n <= last_pin; n++) {
    auto& pin = story_pos[n];
    // The touch box reaches further up from the foot than down, as the head of the pin stands
    // above it. A locked view still shows the pin as held, but doesn't choose it.
    const press tap = press_on(*this, {pin.x - 18, pin.y - 24, pin.x + 18, pin.y + 18});
    pin.held = tap.down;
    if (tap.chosen && !_view_lock) choose_pin(n);
  }
}

void ob_story_map::wheel_up() {
  choose_pin(story_current_pos + 1);
  global.story_map_pos = story_current_pos;
  click(snd_tick);
}
void ob_story_map::wheel_down() {
  choose_pin(story_current_pos - 1);
  global.story_map_pos = story_current_pos;
  click(snd_tick);
}

// ---- the view

void ob_story_map::zoom() {
  if (!loading) {
    if (_view_scale > 1) _view_scale = max(_view_scale - 0.05, 1);
    // The last small rest is jumped over, because the bar, the blur and the lock wait for a zoom
    // of exactly 1, which a lerp alone would only approach.
    if (abs(_view_scale_lerp - _view_scale) > 0.0025)
      _view_scale_lerp = clamp(lerp(_view_scale_lerp, _view_scale, 0.15), 1, far);
    else _view_scale_lerp = _view_scale;
  }
  view_wview = _view_wview * _view_scale_lerp;
  view_hview = _view_hview * _view_scale_lerp;
}

void ob_story_map::drag() {
  // Measured from the view's corner, since the view itself moves during a drag. The press
  // remembers the map point under the finger: view 100 and finger 50 give 150, and with the finger
  // at 30 the view has to be at 120.
  const real finger_x = mouse_x() - view_xview, finger_y = mouse_y() - view_yview;
  if (mouse_check_button_pressed(mb_left) && !covered(*this)) {
    _scroll_x = _view_xview + finger_x;
    _scroll_y = _view_yview + finger_y;
    _scrolling = 1;
  }
  if (_view_lock || !mouse_check_button(mb_left)) _scrolling = 0;
  if (!_scrolling) return;
  _view_xview = _scroll_x - finger_x;
  _view_yview = _scroll_y - finger_y;
}

void ob_story_map::glide_view() {
  // The centre is worked out anew on each step, because the view's size changes while it zooms.
  if (_view_lock || _view_scale_lerp != _view_scale) {
    const auto& pin = story_pos[story_current_pos];
    _view_xview = pin.x - round(view_wview * 0.5);
    _view_yview = pin.y - round(view_hview * 0.5);
  }
  const auto follow = [](real& at, real& target, real lowest, real highest) {
    // The limited target is written back, so that the next drag starts at the map's edge and not
    // from a place beyond it.
    target = clamp(round(target), lowest, highest);
    glide(at, target, 0.5);
    at = clamp(at, lowest, highest);
    return abs(at - target) <= 0.25;
  };
  // Both axes are moved before the results are combined; calls joined directly by && would leave
  // the second axis standing until the first had arrived.
  const bool there_x = follow(_view_xview_lerp, _view_xview, 0, map_width() - view_wview),
             there_y = follow(_view_yview_lerp, _view_yview, map_top(), room_height - view_hview);
  // The lock opens a little before the zoom ends, so that a pin can be tapped already. The view
  // keeps to the chosen pin until the zoom has settled.
  const bool nearly = _view_scale_lerp > 1 && _view_scale_lerp < 1.2;
  if (!loading && (nearly || (there_x && there_y && _view_scale_lerp == 1))) _view_lock = 0;
  view_xview = _view_xview_lerp;
  view_yview = _view_yview_lerp;
}

// ---- a small plane that crosses now and then

void ob_story_map::start_plane() {
  plane_x = -200;
  plane_y = map_top() + irandom_range(-300, 400);
  plane_go = 0;
}

// The timer begins between 0 and 1000 and counts to 1500, so the plane waits 500 to 1500 steps. It
// is reset at take-off but doesn't run during the flight.
void ob_story_map::fly() {
  if (plane_go) {
    plane_x += 1;
    plane_y += 0.5;
  } else if (plane_timer < plane_after) {
    plane_timer += 1;
  } else {
    plane_go = 1;
    plane_timer = irandom(1000);
  }
  if (plane_x > map_width() + 600) start_plane();
}

// ---- what is seen

void ob_story_map::draw() {
  draw_map();
  draw_pins();
  draw_bar();
  menu();
}

// Blurred while the view is zoomed out: painted small, then blurred and enlarged, or a phone couldn't keep up.
void ob_story_map::draw_map() {
  const real blur_val = (1 - _view_scale_lerp) * 3;
  if (blur_val == 0 || !global.rim_blur || !_view_set) {
    far_view = blurred_view = {};
    return draw_ground(0, 0, 1);
  }
  // Surfaces can be lost while the game runs, so they are looked for on each draw and made again
  // when gone.
  for (surface* s : {&far_view, &blurred_view})
    if (!surface_exists(*s)) *s = surface_create(_view_wview, _view_hview);

  surface_set_target(far_view);
  draw_clear(c_black);
  // The clear made the surface opaque. Without this, the half transparent water would lower its
  // alpha and let the room show through.
  draw_set_colour_write_enable(true, true, true, false);
  // At a zoom of 1.5 the map is painted at two thirds, which fits the wider view into the unzoomed
  // size. A view at 300 then puts the map's left edge at -200.
  const real size = 1 / _view_scale_lerp;
  draw_ground(-view_xview * size, -view_yview * size, size);
  draw_set_colour_write_enable(true, true, true, true);
  surface_reset_target();

  surface_set_target(blurred_view);
  shader_set(sh_blur);
  shader_set_uniform_f(shader_get_uniform(sh_blur, "size"), 512, 512);
  shader_set_uniform_f(shader_get_uniform(sh_blur, "radius"), blur_val);
  draw_surface(far_view, 0, 0);
  shader_reset();
  surface_reset_target();
  draw_surface_stretched(blurred_view, view_xview, view_yview, view_wview, view_hview);
}

// Land, moving water and the plane's shadow; the room's corner lies at the given place.
void ob_story_map::draw_ground(real left, real top, real size) {
  // Water lies between two frames of the land. While fade rises, the middle layer comes in and the
  // other two go out; then frm flips between 0 and 1. The fade advances here, so this has to run
  // once for each picture.
  const auto lay = [&](const sprite& s, real frame, real alpha) {
    draw_sprite_ext(s, frame, left, top + map_top() * size, size, size, 0, c_white, alpha);
  };
  lay(sp_story_map, 1, 1);
  lay(sp_water, frm, 1 - fade);
  lay(sp_water, frm + 1, fade);
  lay(sp_water, frm + 2, 1 - fade);
  lay(sp_story_map, 0, 1);
  if (plane_go)
    draw_sprite_ext(sp_story_plane, 1, left + plane_x * size, top + plane_y * size, size, size, 0, c_white, 1);

  fade += 0.02;
  if (fade < 1) return;
  fade = 0;
  frm = !frm;
}

void ob_story_map::draw_pins() {
  enum { entered_here, head, foot };
  // The bob turns round at 3 and at -3, which makes 24 draws each way.
  floating_pin_y += floating_pin_bob ? 0.25 : -0.25;
  if (abs(floating_pin_y) >= 3) floating_pin_bob = floating_pin_y < 0;

  const real size = _view_scale_lerp * 0.5;  // the same on the screen, however far the view is zoomed out
  for (int n = 0; n <= last_pin; n++) {
    const auto& pin = story_pos[n];
    const bool chosen = n == story_current_pos;
    const real head_y = pin.y - 6 + (chosen ? floating_pin_y : real(0));
    const auto part = [&](int frame, real at_y, colour tint) {
      draw_sprite_ext(sp_story_point, frame, pin.x, at_y, size, size, 0, tint, 1);
    };
    part(foot, pin.y, c_white);
    part(head, head_y, pin.held && !chosen ? c_gray : c_white);
    if (n == story_prev_pos) part(entered_here, head_y, c_white);
  }
  if (plane_go) draw_sprite(sp_story_plane, 0, plane_x, plane_y);

  // A second pass, so that no pin is painted over a card.
  for (int n = 0; n <= last_pin; n++) {
    const auto& pin = story_pos[n];
    const real size_of = _view_scale * pin.reveal;
    if (pin.reveal > 0.1)
      draw_sprite_ext(sp_story_point_display, n, pin.x + 9, pin.y - 9, size_of, size_of, 0, c_white, pin.reveal);
  }
}

void ob_story_map::draw_bar() {
  if (alpha_b < 1 && _view_scale_lerp == 1) alpha_b += 0.1;
  draw_set_alpha(alpha_b);
  draw_top_bar(1);
  if (alpha_b > 0.5) notice_money();
  draw_counters(global.money, 1);
  draw_set_alpha(1);
}

void ob_story_map::menu() {
  // The order must match that of frames, since the result of use() is compared with these names.
  enum { handle, note, speaker, door };
  const int frames[] = {menu_button::handle, global.music ? menu_button::music : menu_button::no_music,
                        global.sound_v ? menu_button::sound : menu_button::no_sound, menu_button::door};
  const int chosen = use(*this, frames, menu_row, _view_scale_lerp);
  if (chosen == door) {
    global.back = 1;
    click(snd_back);
  }
  if (chosen == speaker) global.sound_v = 1 - global.sound_v;
  if (chosen == note) global.music = !global.music;
  // The speaker clicks only when the sound has just come on.
  if (chosen == note || (chosen == speaker && global.sound_v)) click(snd_toggle);
}

// ---- for whoever places the pins

void ob_story_map::key_pressed(int key) {
  if (global.disable_debug_scripts || !_view_set) return;
  const real wide = view_wview, high = view_hview;
  if (key == vk_down && _view_scale > 0.7) {
    // Half of the width and height that the view loses is added to its corner, so its middle stays
    // in place: from 800 to 720 wide, the corner moves by 40.
    _view_scale = clamp(_view_scale - 0.1, 0.7, 1.6);
    _view_xview += (wide - _view_wview * _view_scale) * 0.5;
    _view_yview += (high - _view_hview * _view_scale) * 0.5;
  }
  if (key == vk_up && _view_scale < 1) _view_scale = clamp(_view_scale + 0.05, 0.7, 1);
  if (key == vk_down || key == vk_up) {
    view_wview = _view_wview * _view_scale;
    view_hview = _view_hview * _view_scale;
  }
  if (key == vk_space) {
    auto& pin = story_pos[story_current_pos];
    pin.x = mouse_x();
    pin.y = mouse_y();
    _view_lock = 1;
  }
  if (key == vk_alt) copy_pins();
  if (key == vk_control) room_restart();
}

void ob_story_map::copy_pins() {
  show_message_async("Height: " + string(last_pin + 1) + " Length: 5");
  std::string lines;
  for (int n = 0; n <= last_pin; n++) {
    // Each pin becomes two lines of text, x at index 0 and y at index 1; the first pin gives
    // story_pos[0,0] = 174 and story_pos[0,1] = 204.
    const std::string row = "story_pos[" + string(n) + ",";
    lines += row + "0] = " + string(story_pos[n].x) + "; //x\n" + row + "1] = " + string(story_pos[n].y) + "; //y\n";
  }
  clipboard_set_text(lines);
}
