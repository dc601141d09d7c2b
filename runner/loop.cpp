#include "runner/loop.h"

#include <SDL.h>
#include <pwd.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>

#include "runner/beside.h"
#include "runner/files.h"
#include "runner/input.h"
#include "runner/particles.h"
#include "runner/services.h"
#include "runner/sound.h"

real step_count;
static bool running = false;

// the list may grow on the way: who is made now takes part as well
template <class Event>
static void walk(Event event) {
  for (size_t n = 0; n < everybody.size(); n++)
    if (everybody[n]->active) event(*everybody[n]);
}

static void deliver_events() {
  for (auto& [kind, map] : events_waiting())
    walk([&, kind = kind, &map = map](instance& i) {
      switch (kind) {
        case event_kind::http: i.async_http(map); break;
        case event_kind::social: i.async_social(map); break;
        case event_kind::iap: i.async_iap(map); break;
        case event_kind::image_loaded: i.async_image_loaded(map); break;
      }
    });
}

static void count_alarms() {
  walk([](instance& i) {
    for (int n = 0; n < 12 && i.active; n++) {
      if (i.alarm[n] <= 0) continue;
      i.alarm[n] -= 1;
      if (i.alarm[n] > 0) continue;
      i.alarm[n] = -1;
      i.alarm_fired(n);
    }
  });
}

static void deliver_keys_and_buttons() {
  for (int key : keys_changed()) {
    if (keyboard_check_pressed(key)) walk([key](instance& i) { i.key_pressed(key); });
    if (keyboard_check(key)) walk([key](instance& i) { i.key_held(key); });
    if (keyboard_check_released(key)) walk([key](instance& i) { i.key_released(key); });
  }
  for (int button = mb_left; button <= mb_middle; button++) {
    bool pressed = mouse_check_button_pressed(button), held = mouse_check_button(button);
    if (!pressed && !held) continue;
    walk([=](instance& i) {
      if (!hits(&i, {mouse_x(), mouse_y(), mouse_x(), mouse_y()})) return;
      if (pressed) i.mouse_pressed(button);
      if (held && i.active) i.mouse_held(button);
    });
  }
  for (int turns = wheel_turns(); turns > 0; turns--) walk([](instance& i) { i.wheel_up(); });
  for (int turns = wheel_turns(); turns < 0; turns++) walk([](instance& i) { i.wheel_down(); });
}

static void move_everybody() {
  for (auto* i : everybody) {
    if (!i->active) continue;
    i->x += i->hspeed, i->y += i->vspeed;
    i->image_index += i->image_speed;
  }
}

// One pass over all that can be seen. The order is made once, at its start, and serves all three events.
static void draw_everybody(bool picture) {
  struct seen {
    double depth;
    instance* who;
    particle_system system;
  };
  std::vector<seen> order;
  for (auto* i : everybody)
    if (i->alive && i->stepped) order.push_back({double(i->depth), i, {}});
  for (auto& s : particles_to_draw()) order.push_back({s.depth, nullptr, s.system});
  std::stable_sort(order.begin(), order.end(), [](const seen& a, const seen& b) { return a.depth > b.depth; });

  auto is_seen = [](const seen& s) { return s.who && s.who->active && s.who->visible; };
  picture ? screen_begin_draw() : screen_begin_unseen();
  for (auto& s : order) {
    if (!s.who) part_system_drawit(s.system);
    else if (is_seen(s)) s.who->draw(), drawing_left_by(s.who->kind->name);
  }
  for (auto& s : order)
    if (is_seen(s)) s.who->draw_end();
  screen_begin_gui();
  for (auto& s : order)
    if (is_seen(s)) s.who->draw_gui();
  picture ? screen_show(true) : screen_end_unseen();
}

// What can't be read may be whole, but the game would take it for missing or damaged, and begin anew over it.
static void enter_first_room() {
  when_unread = [](const std::string& why) {
    const screen_options screen{.hidden = !somebody_watches()};
    cannot_start(screen, screen.title + " " + why + "\n\nYour progress stays as it is.");
    std::quick_exit(1);
  };
  room_enter({0}, true);
  when_unread = {};
}

static void change_room() {
  auto asked = wish;
  wish = {};
  switch (asked.what) {
    case room_wish::none: break;
    case room_wish::enter:
      room_leave(false);
      room_enter(asked.where, false);
      break;
    case room_wish::begin_anew:
      room_leave(true);
      audio_stop_all();
      enter_first_room();
      break;
    case room_wish::end:
      tell_everybody(&instance::game_end);
      running = false;
      break;
  }
}

bool runner_step(bool picture) {
  if (!running) return false;
  step_count += 1;
  clock_advance(1000 / double(room_speed));
  services_step();
  deliver_events();
  input_read();
  boxes_step();
  for (int n = 0; n < 8; n++) background_x[n] += background_hspeed[n];

  walk([](instance& i) {
    i.xprevious = i.x, i.yprevious = i.y;
    i.begin_step();
  });
  count_alarms();
  deliver_keys_and_buttons();
  walk([](instance& i) { i.step(); });
  // who is made from now on waits for the next step: nobody is drawn, or ends a step, before its first one
  for (auto* i : everybody) i->stepped = true;
  move_everybody();
  walk([](instance& i) {
    if (i.stepped) i.end_step();
  });
  particles_step();

  // a room change asked for by now: the scene may already lack the cover that hid it
  draw_everybody(picture && wish.what == room_wish::none);
  sound_step(1 / double(room_speed));
  instances_forget_dead();
  change_room();

  // a window that nobody answers for closes by itself
  static real close_wait;
  close_wait = told_to_end() || (window_close_requested() && !box_is_open()) ? close_wait + 1 : 0;
  if (close_wait > room_speed) game_end(), change_room();
  return running;
}

bool cannot_start(const screen_options& screen, const std::string& why) {
  show_debug_message(why);
  if (!screen.hidden) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, screen.title.c_str(), why.c_str(), nullptr);
  return false;
}

// Two games would overwrite each other's progress.
static bool claim_folder(const screen_options& screen) {
  if (files_claim()) return true;
  show_debug_message("Another game uses " + working_directory);
  return cannot_start(screen, screen.title + " is running already.");
}

bool runner_open(const run_options& options) {
  files_open(options.data_folder, options.shipped_folder, options.shared_folder);
  if (!claim_folder(options.screen)) return false;
  if (!screen_open(options.screen)) return false;
  input_clear();
  window_size_is_given(options.size_given);
  sound_open(options.record_sound);
  rooms_open(options.rooms);
  wish = {};
  running = true;
  step_count = 0;
  enter_first_room();
  return true;
}

void runner_close() {
  beside_wait();
  for (auto* i : everybody) instance_leave(i);
  instances_forget_dead();
  services_close();
  sound_close();
  screen_close();
  files_release();
  running = false;
}

// A step that is late by a whole one is made up for: it has no picture, and the next begins at once.
void runner_play() {
  constexpr int most_at_once = 3;
  for (int asked : {SIGHUP, SIGINT, SIGTERM}) std::signal(asked, [](int) { raw_end(); });
  auto seconds = [] { return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency()); };
  int unseen_steps = 0;
  for (double next = seconds();;) {
    double begun = seconds(), length = 1 / double(room_speed);
    bool late = begun - next >= length && unseen_steps < most_at_once;
    unseen_steps = late ? unseen_steps + 1 : 0;
    if (!runner_step(!late)) return;
    if (!late) fps_real = 1 / max(seconds() - begun, 0.0001);

    // minimised: one more step has seen os_is_paused, then everything rests
    if (os_is_paused()) {
      sound_pause(true);
      while (os_is_paused() && !window_close_requested()) input_wait();
      sound_pause(false);
      next = seconds();
    }
    double now = seconds();
    next = max(next + length, now - most_at_once * length).v;  // what is later than that is let go
    if (next > now) SDL_Delay(Uint32((next - now) * 1000));
  }
}

std::string default_data_folder() {
  if (const char* xdg = getenv("XDG_DATA_HOME"); xdg && *xdg == '/') return std::string(xdg) + "/brimvale/";
  const char* home = getenv("HOME");
  const passwd* player = getpwuid(getuid());
  return std::string(home && *home ? home : player ? player->pw_dir : ".") + "/.local/share/brimvale/";
}
