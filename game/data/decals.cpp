#include "game/data/decals.h"

#include "content/part_types.h"
#include "game/data/database.h"
#include "game/data/savegame.h"
#include "game/global.h"

static std::string full_name(const std::string& name) { return "Custom - " + name; }

std::string decal_file(const std::string& full) { return working_directory + file_name_safe(full) + ".png"; }

static void save_blank(const std::string& file) {
  if (!sprite_save(sp_tex_wrap_blank, 0, file)) save_failed();
}

void create_new_decal(const std::string& name) {
  auto file = decal_file(full_name(name));
  db_query_insert("items", types::decals, full_name(name), 100, 1, 0, 10000000, 1, 0);
  save_blank(file);
  show_debug_message("sprite created: " + file);
  decal_load();
  global.save = 1;
}

bool decal_check_name(const std::string& name) {
  for (int i = 0; i < global.decals_loaded && !name.empty(); i++)
    if (global.decal_name_bank[i] == full_name(name)) return true;
  return false;
}

static sprite picture(const std::string& file) {
  if (file_exists(file)) {
    auto found = sprite_add(file, 1, 0, 0, decal_xoffset, decal_yoffset);
    if (sprite_exists(found)) {
      bool fits = sprite_get_width(found) == decal_width && sprite_get_height(found) == decal_height;
      return fits ? found : sprite();
    }
    file_set_aside(file);
    show_message_async("Savegame File is Corrupted!");
  }
  save_blank(file);
  return sprite_duplicate(sp_tex_wrap_blank);
}

void decal_load() {
  if (!db_table_exists("items")) return;
  decal_free();
  for (int slot = 0; slot <= 6; slot++) global.decal_equipped[slot] = "";

  auto query = db_query_select("items", "name,equiped");
  db_cl_where(query, db_op_eq, "type,subimage", "decals,1");
  db_cl_sort(query, "value", "ASC");
  auto found = db_query_exec(query);
  global.decals_loaded = found.rows;
  show_debug_message("Found " + string(global.decals_loaded) + " decals in database");
  for (int i = 0; i < found.rows; i++) {
    auto name = found.get(0, i).text();
    real slot(found.get(1, i));
    global.decal_name_bank[i] = name;
    global.decals_temp[i] = picture(decal_file(name));
    if (slot >= 1 && slot <= 6) global.decal_equipped[slot] = name;
  }
}

void decal_free() {
  for (int i = 0; i < global.decals_loaded; i++) sprite_delete(global.decals_temp[i]);
}

bool decal_save(real slot, const sprite& livery) {
  if (slot >= global.decals_loaded || !sprite_save(livery, 0, decal_file(global.decal_name_bank[slot]))) return false;
  global.decals_temp[slot] = livery;
  return true;
}
