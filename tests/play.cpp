/*
 * Plays the game from a script of text lines, with no visible window, a fixed clock and a given
 * seed, so that a run can be repeated. A line's words become raw input, steps, changes to globals
 * or checks on them; input waits until a later step takes it up. The reason for a failure is kept
 * in why, and run succeeds when why stays empty. Once ended is set no more steps are made. The
 * game underneath is shared by the whole process, so just one play should exist at a time.
 */
#include "tests/play.h"

#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <map>
#include <sstream>

#include "game/car/ob_car.h"
#include "game/data/deals.h"
#include "game/global.h"
#include "game/start.h"
#include "game/ui/ob_message.h"

// noon on a summer's day: a script sees the same date every time
constexpr double fixed_start = 1561982400000.0;

// An empty data option gets a folder that is deleted with this play; a given one is left in place,
// which lets a later play go on from its saves. Seed and clock are set before game_open, so
// whatever the opening draws or dates is the same each time.
play::play(const options& o) {
  run_options run;
  if (o.data.empty()) own = std::make_unique<own_folder>();
  run.data_folder = own ? own->path : o.data;
  run.screen.hidden = true;
  run.screen.width = o.width, run.screen.height = o.height;
  run.screen.paint = o.paint;
  run.size_given = true;
  run.record_sound = true;
  random_set_seed(o.seed);
  clock_fix(fixed_start);
  ended = !game_open(run);
  if (ended) why = "the game did not open";
}

#ifdef __SANITIZE_ADDRESS__
// Only our own leaks count. Graphics drivers keep a little until the program ends, and are known by name only while
// they are loaded: so they stay.
extern "C" const char* __lsan_default_suppressions() {
  // Each entry silences leaks whose stack has that text in a function, file or library name.
  return "leak:libgallium\nleak:_dri.so\nleak:libLLVM\nleak:libEGL\nleak:libGL\nleak:nvidia\n";
}
// Takes the place of the system's function and reports success without unloading.
extern "C" int dlclose(void*) noexcept { return 0; }
// g++ 12's sanitizer takes what libraries keep for each thread for something else, and crashes now and then.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
#endif

// Takes no handle: it closes whichever game is open. The play's own folder is still there at this
// point, as members are destroyed after this body.
play::~play() { runner_close(); }

// Stops early when the game ends, and does nothing from then on.
void play::step(int steps) {
  for (int n = 0; n < steps && !ended; n++) ended = !runner_step();
}

// Makes no step itself: press and release are both handed over before the game runs on, so the
// caller must step for the tap to have an effect.
void play::tap(real x, real y) {
  raw_pointer(0, x, y);
  raw_button(0, mb_left, true);
  raw_button(0, mb_left, false);
}

// Gives nothing when the name belongs to no number or text.
static std::optional<value> read_global(const std::string& name) {
  auto found = global_by_name(name);
  if (auto* r = std::get_if<real*>(&found)) return value(**r);
  if (auto* w = std::get_if<whole*>(&found)) return value(**w);
  if (auto* t = std::get_if<std::string*>(&found)) return value(**t);
  return {};
}
// Text globals are tried first, since they take any text, even empty or "12". A number must use up
// the whole text: "12" is taken, "12x" and "" are refused.
static bool write_global(const std::string& name, const std::string& text) {
  auto found = global_by_name(name);
  char* end = nullptr;
  double number = strtod(text.c_str(), &end);
  if (auto* t = std::get_if<std::string*>(&found)) return **t = text, true;
  if (text.empty() || *end) return false;
  if (auto* r = std::get_if<real*>(&found)) return **r = number, true;
  if (auto* w = std::get_if<whole*>(&found)) return **w = number, true;
  return false;
}

// what a script may ask for: globals by name, how many there are of an object, the car's place, the room, the step
static std::optional<value> look_up(const std::string& name) {
  if (name.starts_with("global.")) return read_global(name.substr(7));
  if (name == "room") return value(room_name(room));
  if (name == "step") return value(step_count);
  if (name == "car.x") return value(first<ob_car>().x);
  if (name == "car.y") return value(first<ob_car>().y);
  // Counts active instances whose own kind has exactly this name; with none the answer is 0, so a
  // misspelt object also counts 0.
  if (name.starts_with("count.")) {
    std::string object = name.substr(6);
    return value(real(std::count_if(everybody.begin(), everybody.end(),
                                    [&](instance* i) { return i->active && object == i->kind->name; })));
  }
  return {};
}

// Compares a named thing with a word from the script, taken as a number if all of it reads as one
// and as text otherwise. The caller must pass why empty, because a reason already in it keeps the
// new one from being written.
static bool holds(const std::string& left, const std::string& how, const std::string& right, std::string& why) {
  auto found = look_up(left);
  if (!found) return why = "nothing is called " + left, false;
  char* end = nullptr;
  double number = strtod(right.c_str(), &end);
  value wanted = *end || right.empty() ? value(right) : value(number);
  // Equality is asked apart from order, so an equal pair is neither less nor more even if
  // sorts_before tells them apart.
  bool equal = *found == wanted, less = sorts_before(*found, wanted), more = sorts_before(wanted, *found);
  bool good = how == "=" || how == "==" ? equal
              : how == "!="             ? !equal
              : how == "<"              ? less && !equal
              : how == ">"              ? more && !equal
              : how == "<="             ? less || equal
              : how == ">="             ? more || equal
                                        : (why = "unknown comparison " + how, false);
  if (!good && why.empty()) why = left + " is " + string(*found) + ", not " + how + " " + right;
  return good;
}

// Looks for the words anywhere in the first box; no box means false.
bool box_says(const std::string& words) {
  return instance_exists<ob_message>() && first<ob_message>().text.find(words) != std::string::npos;
}

std::string state_line() {
  ds_map whole_state, instances, globals, car;
  ds_map_set(whole_state, "room", room_name(room));
  ds_map_set(whole_state, "step", step_count);
  for (auto* i : everybody)
    if (i->active) ds_map_set(instances, i->kind->name, real(ds_map_find_value(instances, i->kind->name)) + 1);
  std::string own_car = "car_s[" + string(global.car_sel) + "].";
  for (const auto& name : global_names())
    if (auto v = read_global(name)) {
      // The chosen car's fields go under "car" without their prefix, and the other cars are left
      // out. With car_sel 2, "car_s[2].F" is stored as "F" and "car_s[3].F" nowhere.
      if (name.starts_with(own_car)) ds_map_set(car, name.substr(own_car.size()), *v);
      if (!name.starts_with("car_s[")) ds_map_set(globals, name, *v);
    }
  ds_map_set(whole_state, "instances", instances);
  ds_map_set(whole_state, "global", globals);
  ds_map_set(whole_state, "car", car);
  return json_encode(whole_state);
}

// Nothing ties this text to the chain of verbs in run, so a new or changed verb has to be entered
// in both.
std::string play_help() {
  return "room NAME             goes there as the start option --room does\n"
         "step N                runs N steps, each with its picture\n"
         "tap X Y               in window pixels; the next two steps see it\n"
         "press X Y, move X Y, release\n"
         "drag X1 Y1 X2 Y2 N    press, move over N steps, release\n"
         "key NAME down|up|tap  right, left, up, down, space, enter, escape, a to z ...\n"
         "type TEXT             on the keyboard, in one step\n"
         "answer TEXT           to the next box that asks for a number or a file; without TEXT it is cancelled\n"
         "shot FILE.png         what a player sees\n"
         "sound FILE.wav        what is heard from here on\n"
         "state                 one line of JSON\n"
         "expect NAME = VALUE   fails when it isn't so; also != < > <= >=\n"
         "until NAME = VALUE N  steps until it is so, fails after N\n"
         "set global.NAME VALUE\n"
         "give NUMBER TYPE      a part from the catalogue\n"
         "seed N                fixes chance (first line; 1 unless given)\n"
         "NAME is global.money, count.ob_car, car.x, room or step. Lines with # are comments.\n";
}

// Carries out one line. The small readers below share one stream, so they must be called in the
// order of the words, and a missing word sets why instead of stopping at once.
bool play::run(const std::string& command) {
  std::istringstream line(command);
  std::string verb;
  why.clear();
  line >> verb;
  // Blank lines and comments pass even after the game has ended.
  if (verb.empty() || verb[0] == '#') return true;
  if (ended) return why = why.empty() ? "the game has ended" : why, false;

  auto number = [&]() {
    double n = 0;
    if (!(line >> n)) why = "a number is missing";
    return n;
  };
  auto word = [&]() {
    std::string w;
    if (!(line >> w)) why = "a word is missing";
    return w;
  };
  auto rest = [&]() {
    std::string text;
    std::getline(line >> std::ws, text);
    // For blank text find_last_not_of gives npos, and npos + 1 is 0, so everything is erased.
    text.erase(text.find_last_not_of(" \t\r") + 1);
    return text;
  };
  auto point = [&]() {
    double x = number(), y = number();
    if (why.empty()) raw_pointer(0, x, y);
  };

  if (verb == "seed") {
    random_set_seed(number());
  } else if (verb == "room") {
    room_id where = room_by_name(word());
    if (where.number < 0) return why = "no such room", false;
    go_to_developer_room(where);
    step();
  } else if (verb == "step") {
    step(int(number()));
  } else if (verb == "tap") {
    double x = number(), y = number();
    if (why.empty()) tap(x, y);
  } else if (verb == "press") {
    point();
    if (why.empty()) raw_button(0, mb_left, true);
  } else if (verb == "move") {
    point();
  } else if (verb == "release") {
    raw_button(0, mb_left, false);
  } else if (verb == "drag") {
    // The numbers are checked together before the button goes down, so an incomplete line moves
    // nothing.
    double x1 = number(), y1 = number(), x2 = number(), y2 = number(), steps = number();
    if (!why.empty()) return false;
    raw_pointer(0, x1, y1);
    raw_button(0, mb_left, true);
    step();
    // "drag 0 0 100 50 4" visits (25, 12.5), (50, 25), (75, 37.5) and (100, 50), with a step after
    // each. With 0 steps the loop is skipped and nothing is divided by zero. The release is seen
    // by the next step.
    for (int n = 1; n <= steps; n++) {
      raw_pointer(0, x1 + (x2 - x1) * n / steps, y1 + (y2 - y1) * n / steps);
      step();
    }
    raw_button(0, mb_left, false);
  } else if (verb == "key") {
    int key = key_by_name(word());
    std::string how = word();
    // Both words are checked before any key is sent, so a refused line leaves no key held.
    if (!key) return why = "no such key", false;
    if (how != "down" && how != "up" && how != "tap") return why = "a key goes down, up or is a tap", false;
    if (how != "up") raw_key(key, true);
    if (how != "down") raw_key(key, false);
  } else if (verb == "type") {
    raw_text(rest());
  } else if (verb == "answer") {
    const std::string text = rest();
    // No text means the box is cancelled, which is not the same as an empty answer.
    answer_next_box(text.empty() ? std::nullopt : std::optional(text));
  } else if (verb == "shot") {
    if (!screen_shot(word())) why = "the picture could not be written";
  } else if (verb == "sound") {
    if (!sound_record(word())) why = "the sound could not be written";
  } else if (verb == "state") {
    // Left in printed for the caller to show.
    printed = state_line();
  } else if (verb == "expect" || verb == "until") {
    std::string name = word(), how = word(), wanted = rest();
    if (wanted.empty()) why = "a word is missing";
    if (!why.empty()) return false;
    if (verb == "expect") return holds(name, how, wanted, why);
    // The count is what follows the last space, so the value may have spaces itself: "Well done
    // 30" waits up to 30 steps for "Well done".
    size_t last = wanted.rfind(' ');
    if (last == wanted.npos) return why = "a number of steps is missing", false;
    double left = strtod(&wanted[last], nullptr);
    // Checks before the first step, so a count of 0 is one check and N allows N steps. On giving
    // up, why still holds the last comparison; otherwise it is cleared, as holds needs it empty.
    for (wanted.erase(last); !holds(name, how, wanted, why); left--) {
      if (left <= 0 || ended) return false;
      why.clear();
      step();
    }
  } else if (verb == "set") {
    std::string name = word(), text = rest();
    if (!name.starts_with("global.") || !write_global(name.substr(7), text))
      why = "no such global, or not of that kind";
  } else if (verb == "give") {
    // Read into a variable first, because C++ leaves the order of a call's arguments open and the
    // number stands before the type.
    const double part = number();
    if (!give_part(rest(), part)) why = "no such part";
  } else {
    why = "unknown command " + verb;
  }
  return why.empty();
}

// Stops at the first line that fails and puts that line in front of its reason; the lines after it
// are not run.
bool play::run_all(const std::string& commands) {
  std::istringstream lines(commands);
  for (std::string line; std::getline(lines, line);)
    if (!run(line)) return why = line + ": " + why, false;
  return true;
}
