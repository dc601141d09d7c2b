#include "game/data/savegame.h"

#include <algorithm>

#include "content/cars.h"
#include "game/data/database.h"
#include "game/data/deals.h"
#include "game/data/ob_database.h"
#include "game/data/part_cells.h"
#include "game/global.h"
#include "runner/beside.h"

// the names of both files of each save: as it is written now, and as older games scrambled it
static constexpr struct save_files {
  const char *name, *old_name;
} progress_file = {"bvldata2", "bvldata"}, cars_file = {"bvldatc2", "bvldatc"};
static constexpr const char* rewards_file = "rewards.dat";
static constexpr const char* last_state = "bvldata.kept";  // all the others, once more
static constexpr const char* saved_together[] = {progress_file.name, cars_file.name, parts_file, rewards_file,
                                                 last_state};
static constexpr unsigned char old_key[] = {90, 23, 195};
static constexpr int digest_length = 32;

static constexpr int longest_name = 32;

static constexpr double most_of_a_car = 1e5;  // no figure of a car is higher, none is below 0

static bool is_model(const value& v) {
  return !is_string(v) && !is_undefined(v) && real(v) >= 0 && real(v) < car_models;
}

static std::string short_name(const value& v) { return string_copy(string(v), 1, longest_name); }

// ---- progress

static value given(const real* n) { return *n; }
static value given(const std::string* text) { return *text; }
static value given(const whole* money) {
  whole all = *money;
  if (money == &global.money) all += whole(global.winnings + global.tournament_bet);
  return all;
}
static value given(std::monostate) { return {}; }

ds_list progress_list() {
  ds_list list;
  for (auto& stat : saved_globals()) ds_list_add(list, std::visit([](auto from) { return given(from); }, stat.at));
  return list;
}

static void take(real* to, const value& v) { *to = real(v); }
static void take(std::string* to, const value& v) {
  if (!is_undefined(v)) *to = short_name(v);
}
static void take(whole* to, const value& v) { *to = std::max(int64(v).n, int64_t(0)); }
static void take(std::monostate, const value&) {}

void select_first_car() {
  global.car_sel = 1;
  for (int slot = 6; slot > 0; slot--)
    if (has_car(slot)) global.car_sel = slot;
}

void progress_apply(const ds_list& list) {
  int place = 0;
  for (auto& [to, least, most] : saved_globals()) {
    if (place >= stats_count && place >= list.size()) break;  // from before there was more
    std::visit([&](auto at) { take(at, list[place]); }, to);
    if (auto* number = std::get_if<real*>(&to)) **number = clamp(**number, least, most);
    place += 1;
  }
  if (global.highscore[score::tournaments] > 900) global.highscore[score::tournaments] = 25;
  // two sets of figures: from 0 and from 1000
  if (global.player_skin > 11 && global.player_skin < 1000) global.player_skin = 0;
  if (global.player_outfit > 13 && global.player_outfit < 1000) global.player_outfit = 0;
  global.moneyprevious = global.money;
  if (cars_owned() == 0) global.car_slot[1] = 1;
  if (is_model(list[0]) && has_car(global.car_sel)) return;
  global.car = -1;  // the cars come next and settle it
  if (!has_car(global.car_sel)) select_first_car();
}

// ---- cars

// position 0 is not used; then one car after the other, column by column
ds_list cars_list() {
  ds_list list = {0};
  for (int slot = 1; slot <= 6; slot++) {
    auto& car = global.car_s[slot];
    if (car.name.empty()) car.name = "name me !";
    for (int c = 0; c < car_record::columns; c++)
      ds_list_add(list, c == car_record::name_column ? value(car.name) : value(car.column(c)));
  }
  return list;
}

static car_record spare_car() {
  car_record car;
  car.car = 53;
  car.rim_front = 0;
  car.name = "aloha";
  return car;
}

// Older saves have cars without the weight of their stock parts, and the oldest none with gears.
static void complete(car_record& car) {
  for (auto& [type, number, hp, weight] : all_part_cells)
    if (weight && car.*weight == 0 && !(hp && car.*hp > 0)) car.*weight = type->stock.weight;

  car_record fresh;
  real gears = 0;
  for (int n = 1; n <= 7; n++) gears += car.gear(n);
  for (int n = 1; n <= 7 && gears == 0; n++) car.gear(n) = fresh.gear(n);
}

static void settle_car() {
  if (!is_model(global.car)) global.car = global.car_s[global.car_sel].car;
}

void cars_apply(const ds_list& list) {
  // a list from another version may have more or fewer columns a car
  int entries = int(list.items.size()) - 1;
  int columns = entries % 6 ? car_record::columns : entries / 6;
  for (int slot = 1; slot <= 6; slot++) {
    int start = (slot - 1) * columns + 1;
    car_record car;
    for (int c = 0; c < std::min(columns, car_record::columns); c++) {
      auto v = list[start + c];
      if (c != car_record::name_column) car.column(c) = clamp(real(v), 0, most_of_a_car);
      else if (!is_undefined(v)) car.name = short_name(v);
    }
    if (!is_model(list[start])) car = spare_car();
    complete(car);
    if (car.rim_style != stock_rims && car.rim_style != table_rims) {
      show_debug_message("trying to fix name");
      car.name = "name me !";
    }
    global.car_s[slot] = car;
  }
  settle_car();
}

// ---- files

static void report_damage(const std::string& path) {
  file_set_aside(path);
  show_message_async("Savegame File is Corrupted!");
}

void tell_unsaved() {
  static bool told;
  if (!told && !global.game_close) show_message_async("Your progress could not be saved.");
  told = true;  // where the game closes, a question says it
}

bool string_save_text(const std::string& text, const std::string& path) {
  bool written = file_write_all(path, text);
  show_debug_message(written ? "save text complete" : "could not write " + path);
  if (!written) tell_unsaved();
  return written;
}

std::string string_load_text(const std::string& path) {
  auto text = file_read_all(path).value_or("");
  return text.substr(0, text.find_first_of("\r\n"));
}

static std::string scrambled(std::string bytes) {
  for (size_t i = 0; i < bytes.size(); i++) bytes[i] = char(bytes[i] ^ old_key[i % std::size(old_key)]);
  return bytes;
}

bool string_save_encrypted(const std::string& text, const std::string& path) {
  auto coded = base64_encode(text);
  bool written = file_write_all(path, scrambled(coded + md5_string_unicode(coded)));
  if (written) show_debug_message("save complete");
  return written;
}

std::optional<std::string> string_load_encrypted(const std::string& path) {
  auto plain = scrambled(file_read_all(path).value_or(""));
  size_t end = plain.size() - std::min<size_t>(plain.size(), digest_length);
  auto coded = plain.substr(0, end);
  if (plain.substr(end) != md5_string_unicode(coded)) {
    report_damage(path);
    return {};
  }
  show_debug_message("load complete");
  return base64_decode(coded);
}

void savegame_clear() { file_delete(working_directory + "savegame"); }

// ---- everything at one stroke

// The new files wait under this ending until all are written. From then on `all_written` says so, and whoever finds it
// puts them in their places: this run, or the next one if this is killed.
static constexpr const char *waiting = ".next", *all_written = "bvldata.complete";

static bool replace_saves(const std::string& folder) {
  bool complete = file_exists(folder + all_written);
  for (auto* name : saved_together) {
    auto path = folder + name, fresh = path + waiting;
    if (directory_exists(path)) file_set_aside(path);  // or nothing could ever be saved again
    if (!complete) file_delete(fresh);
    else if (file_exists(fresh) && !file_rename(fresh, path)) return false;
  }
  if (!complete) return true;
  for (auto* old_name : {progress_file.old_name, cars_file.old_name}) file_delete(folder + old_name);
  return file_delete(folder + all_written);
}

struct new_file {
  std::string name, content;
};

static bool write_together(const std::string& folder, std::vector<new_file> files) {
  if (!replace_saves(folder)) return false;
  ds_map state;
  for (auto& [name, content] : files) ds_map_set(state, name, content);
  files.push_back({last_state, ds_map_write(state)});
  bool written = true, changed = false;
  for (auto& [name, content] : files) {
    if (file_read_all(folder + name) == content) continue;
    changed = true;
    written = written && file_write_all(folder + name + waiting, content);
  }
  if (changed && written) written = file_write_all(folder + all_written, "");
  return replace_saves(folder) && written;
}

static bool failed;  // the last one

void savegame_begin() {
  if (!global.saving) return;
  std::vector<new_file> files = {{progress_file.name, ds_list_write(progress_list())},
                                 {cars_file.name, ds_list_write(cars_list())}};
  if (db_table_exists("items")) files.push_back({parts_file, db_table_content("items")});
  if (!global.own_rewards.entries.empty())
    if (auto sealed = ds_map_sealed(global.own_rewards)) files.push_back({rewards_file, *sealed});
  beside_start([folder = working_directory, files = std::move(files)] {
    failed = !write_together(folder, files);
    show_debug_message(failed ? "progress, cars and parts could not be saved" : "progress, cars and parts saved");
  });
}

bool savegame_ready() { return !beside_busy(); }

bool savegame_failed() {
  if (!std::exchange(failed, false)) return false;
  tell_unsaved();
  global.save = 1;
  return true;
}

bool savegame_save() {
  savegame_begin();
  beside_wait();
  return !savegame_failed();
}

// ---- loading

static bool progress_loaded;

static std::optional<ds_list> list_in(const std::string& text) {
  auto list = ds_list_read(text);
  return list && list->items.size() > 1 ? list : std::nullopt;
}

// What is stored, if it can be read. The older form wins where there are both, and is written anew at once.
static std::optional<ds_list> load(const save_files& files) {
  auto path = working_directory + files.name, old_path = working_directory + files.old_name;
  auto understood = [](const std::string& text, const std::string& from) {
    auto list = list_in(text);
    if (!list) report_damage(from);
    return list;
  };
  std::optional<ds_list> list;
  if (file_exists(path)) list = understood(string_load_text(path), path);
  if (!file_exists(old_path)) return list;
  auto old_text = string_load_encrypted(old_path);
  auto old_list = old_text ? understood(*old_text, old_path) : std::nullopt;
  if (!old_list) return list;
  if (string_save_text(*old_text, path)) file_delete(old_path);
  return old_list;
}

static bool is_whole(const std::string& name) {
  const auto path = working_directory + name;
  if (!file_exists(path)) return false;
  return name == parts_file     ? db_table_stored(path, "items")
         : name == rewards_file ? ds_map_secure_load(path).has_value()
                                : list_in(string_load_text(path)).has_value();
}

// One file that is damaged or gone takes all of them back to what was saved last: they belong together.
static void go_back_if_damaged() {
  const std::string& folder = working_directory;
  const bool older = file_exists(folder + progress_file.old_name) || file_exists(folder + cars_file.old_name);
  const auto kept = older ? std::nullopt : file_read_all(folder + last_state);
  const auto state = kept ? ds_map_read(*kept) : std::nullopt;
  if (!state) return;
  std::vector<new_file> files;
  for (auto* name : saved_together) {
    const auto content = (*state)[name].text();
    const bool key_is_gone = name == rewards_file && !ds_map_unsealed(content);
    if (!content.empty() && !key_is_gone) files.push_back({name, content});
  }
  if (std::ranges::all_of(files, is_whole, &new_file::name)) return;
  for (auto& [name, content] : files)
    if (file_exists(folder + name) && !is_whole(name)) file_set_aside(folder + name);
  if (!write_together(folder, files)) {
    global.saving = 0;  // to begin anew would overwrite it
    return show_error("Your save was damaged, and there is no room to bring the last good one back.", true);
  }
  show_message_async("Your save was damaged, so you go on from the last good one.");
}

void savegame_load() {
  beside_wait();
  replace_saves(working_directory);
  go_back_if_damaged();
  auto list = load(progress_file);
  progress_loaded = list.has_value();
  global.own_rewards = ds_map_secure_load(working_directory + rewards_file).value_or(ds_map());
  if (list) progress_apply(*list);
  else if (global.flox_tryLoad != 1) global.flox_tryLoad = global.cloud_auto_load = 1;
}

// Which slots hold a car is part of the progress. Without it the cars themselves tell: a sale leaves model 0 named
// "name", and a slot that never held one has its first values.
static void find_cars() {
  const car_record fresh;
  for (int slot = 1; slot <= 6; slot++) {
    auto& car = global.car_s[slot];
    bool sold = car.car == 0 && car.name == "name";
    bool untouched = slot > 1 && car.car == fresh.car && car.name == fresh.name;
    global.car_slot[slot] = !sold && !untouched;
    if (global.car_slot[slot]) global.car_slot_own = max(global.car_slot_own, slot);
  }
  select_first_car();
}

void savegame_load_car() {
  auto list = load(cars_file);
  if (list) cars_apply(*list);
  if (list && !progress_loaded) find_cars();
  settle_car();
}
