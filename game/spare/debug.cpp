/*
 * Writes to the debug log and, in the editor's room, hunts for the moment when a car's body turns
 * black. Until then pictures of surfaces and snapshots of the car's variables are gathered in
 * `hunt`, each under its slot. `kdbg_car_dump` ends the hunt: it finds the black pixel, prints
 * what was gathered and sets `found`. From then on `surface_save_dbg` takes no more pictures and
 * only lists those it has, once.
 */
#include "game/spare/debug.h"

#include <map>

#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"
#include "runner/files.h"
#include "runner/loop.h"
#if __has_include(<execinfo.h>)
#include <execinfo.h>
#endif

static void say(const std::string& line) { show_debug_message(line); }

void debug_console_line(const instance& who, const char* event, const std::string& message) {
  say(date_time_string(date_current_datetime()) + " | " + who.kind->name + " | " + event + " |" + message);
}

static std::string quoted(const value& v) { return "\"" + string(v) + "\""; }

bool show_debug_message_json(const std::string& text) {
  auto decoded = json_decode(text);
  if (!decoded) say("Invalid JSON");
  // A map with the key "default" is refused too: the decoder puts a text that is no object under
  // that name.
  if (!decoded || ds_map_exists(*decoded, "default")) return false;
  const std::string rule(55, '='), four(4, ' '), eight(8, ' ');
  say("JSON SIZE: " + string(ds_map_size(*decoded)));
  say(rule);
  say("{");
  for (size_t n = 0; n < decoded->entries.size(); n++) {
    auto& [key, item] = decoded->entries[n];
    const std::string comma = n + 1 < decoded->entries.size() ? "," : "";
    // Maps and lists are opened one level deep; whatever lies deeper is printed as `string` gives
    // it.
    if (std::holds_alternative<ds_map>(item.held)) {
      say(four + quoted(key) + ": {");
      auto& inner = item.map().entries;
      for (size_t i = 0; i < inner.size(); i++)
        say(eight + quoted(inner[i].key) + ": " + quoted(inner[i].item) + (i + 1 < inner.size() ? "," : ""));
      say(four + "},");
    } else if (std::holds_alternative<ds_list>(item.held)) {
      say(four + quoted(key) + ": [");
      auto& inner = item.list().items;
      for (size_t i = 0; i < inner.size(); i++) say(eight + quoted(inner[i]) + (i + 1 < inner.size() ? "," : ""));
      say(four + "],");
    } else {
      say(four + quoted(key) + ": " + quoted(item) + comma);
    }
  }
  say("}");
  say(rule);
  return true;
}

// What was seen of the car in the editor; a new car begins a new hunt.
static struct body_hunt {
  any_ref car;
  bool found = false, listed = false;  // the black body, and the list of its pictures
  std::vector<ds_map> snapshots;
  std::map<std::string, std::string> pictures;  // by their slots
  std::string samples;                          // colours of the last check
} hunt;

static bool hunting() {
  if (global.disable_debug_scripts || room != rm_edit_wrap) return false;
  any_ref car = &first<ob_car>();
  // The whole record is replaced before the new car is noted, so nothing seen of one car is blamed
  // on another.
  if (!(car == hunt.car)) hunt = {}, hunt.car = car;
  return true;
}

// the variables that decide how a body is baked, and what the hunt has found so far
static ds_map look_at(const ob_car& car) {
  return {{"stepNumber", step_count},
          {"vqrl_interruptOutput", hunt.found},
          {"vqrl_didOutput", hunt.listed},
          {"vqrl_masterList", real(hunt.snapshots.size())},
          {"vqrl_fileListing", real(hunt.pictures.size())},
          {"vcar_colorSamples", hunt.samples},
          {"car", car.car},
          {"current_pal", car.current_pal},
          {"my_pal_sprite", sprite_get_name(car.my_pal_sprite)},
          {"carSurface", surface_exists(car.carSurface)},
          {"carSurface_changed", car.carSurface_changed},
          {"carSurface_timer", car.carSurface_timer},
          {"was_paused", car.was_paused},
          {"overlay_sprite", sprite_exists(car.overlay_sprite)},
          {"overlay_sprite_index", car.overlay_sprite_index},
          {"front_style", car.front_style},
          {"back_style", car.back_style}};
}
// between marks by which an editor folds them
static void print(const ds_map& variables) {
  say("Step number is: " + string(variables["stepNumber"]));
  say("#region ");
  say("Variables for ob_car: ");
  for (auto& [key, item] : variables.entries) say(string(key) + " : " + string(item));
  say("#endregion ");
}
// places in the program, for addr2line
static void print_callstack() {
  say("Callstack is #");
#if __has_include(<execinfo.h>)
  void* calls[30];
  const int depth = backtrace(calls, std::size(calls));
  char** places = backtrace_symbols(calls, depth);
  // `places` is null if memory ran out, and then no line is printed. The names lie in the same
  // block as the list, so one `free` releases everything.
  for (int n = 0; places && n < depth; n++) say(places[n]);
  free(places);
#endif
}

static void keep_picture(const surface& body) {
  // Takes the first free number from 0 to 49 and never overwrites; when all are taken, the picture
  // is not saved.
  for (int n = 0; n < 50; n++) {
    const std::string file = working_directory + "carSurface" + std::to_string(n) + ".png";
    if (file_exists(file)) continue;
    if (surface_save(body, file)) say("carSurface saved to path " + file);
    return;
  }
  say("Ratelimiting surface_save--Limit (50) reached");
}

// Call it at each stage of baking with that stage's slot. The state is kept before the surface is
// looked at, so even a missing surface leaves a snapshot. True comes back only from the call that
// finds the black body.
bool kdbg_car_dump(ob_car& car, const surface& body, const std::string& description, real slot) {
  if (!hunting() || hunt.found) return false;
  ds_map now = look_at(car);
  if (slot >= 0 && slot < 1000) {
    // Slot 5 in an empty list makes six entries; 0 to 4 stay empty and are passed over when
    // printing.
    if (slot >= hunt.snapshots.size()) hunt.snapshots.resize(size_t(int(slot)) + 1);
    hunt.snapshots[size_t(int(slot))] = now;
  }
  if (!surface_exists(body)) {
    say("kdbg_car_dump -- specified surface doesnt exist, suppressing surface operations");
    return false;
  }
  if (surface_getpixel(body, 126, 80) != c_black) return false;

  hunt.found = true;
  // The pictures are copied under a name with the step, as a later hunt may delete the originals
  // when it reuses their slots.
  for (auto& [at, picture] : hunt.pictures) file_copy(picture, picture + "_PRESERVED_S" + string(step_count));
  const std::string rule(69, '/'), line(65, '=');
  say(rule);
  say("DUMPING PREVIOUS STATES FROM MEMORY");
  for (auto& snapshot : hunt.snapshots) {
    if (snapshot.entries.empty()) continue;
    say("vv" + line + "vv");
    print(snapshot);
    say("^^" + line + "^^");
  }
  say(rule);
  say("vv" + line + "vv");
  say("Car Surface is black, dumping state");
  say("Desc: " + description);
  print_callstack();
  print(now);
  keep_picture(body);
  say("^^" + line + "^^");
  return true;
}

// True means saved, or that the hunt is over and nothing needs saving.
bool surface_save_dbg(const surface& s, const std::string& prefix, const std::string& slot) {
  if (!hunting()) return false;
  if (hunt.found) {
    if (hunt.listed) return true;
    hunt.listed = true;
    say("Done capturing surfaces");
    for (auto& [at, picture] : hunt.pictures) say("SURFACE FRAME #" + at + ": " + picture);
    return true;
  }
  if (!surface_exists(s)) return false;
  auto& picture = hunt.pictures[slot];
  // Only the latest picture of a slot stays on disk. The step is part of its name, so the older
  // file would not be overwritten by itself.
  if (!picture.empty()) file_delete(picture);
  picture = working_directory + prefix + "_P" + slot + "_S" + string(step_count) + ".png";
  return surface_save(s, picture);
}

// Gives -1 without a surface, 1 if one of three sampled pixels is black, else 0; outside a hunt it
// is 0 as well. `report` decides only whether a line is logged.
real surface_check_integrity(const surface& body, real report, real slot) {
  if (!hunting()) return 0;
  if (!surface_exists(body)) return -1;
  if (!surface_save_dbg(body, "surfaceSnapshotOK_P", string(slot)))
    surface_save(body, working_directory + "surfaceSaveFail.png");
  // The place to sample depends on the size of the surface. At 256 by 128 the pixels are (130,
  // 80), (135, 75) and (125, 85).
  real w = surface_get_width(body), h = surface_get_height(body), x = 125, y = 75;
  if (w == 256 && h == 128) x = 130, y = 80;
  else if (w <= 220 && h <= 70) x = 110, y = 50;
  const colour samples[] = {surface_getpixel(body, x, y), surface_getpixel(body, x + 5, y - 5),
                            surface_getpixel(body, x - 5, y + 5)};
  bool black = false;
  std::string seen;
  for (colour c : samples) {
    // One pixel in stock paint settles it: the samples of the last check then stay as they were.
    if (color_is_stock_paint(c)) return 0;
    black |= c == c_black;
    seen += string(c) + " ";
  }
  hunt.samples = seen;
  surface_save_dbg(first<ob_car>().carSurface, "carSurfaceCorrupted", "SCR_SCI");
  if (black && report) say("Surface Corruption Detected, stopping execution.");
  return black;
}

// Red and green must match exactly, and blue must be one of the listed values; there is no
// tolerance.
bool color_is_stock_paint(colour c) {
  if (colour_get_red(c) != 183 || colour_get_green(c) != 197) return false;
  for (int blue : {71, 99, 118, 172, 223, 226, 231, 236, 244})
    if (colour_get_blue(c) == blue) return true;
  return false;
}

bool surface_clear_alpha(colour c, real alpha, const surface& s) {
  if (!surface_exists(s)) {
    say("surface_clear_alpha: Surface not found. If surface was just created, VRAM may not be available");
    return false;
  }
  // The target must be reset afterwards, or all later drawing would land on this surface.
  surface_set_target(s);
  draw_clear_alpha(c, alpha);
  surface_reset_target();
  return true;
}
