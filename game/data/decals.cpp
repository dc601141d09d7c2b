/*
 * Keeps the player's own liveries, each a row of `items` with a PNG named after it. decal_load
 * reads the rows into global arrays that share one index for name and picture; decal_save writes a
 * picture back under that index. New liveries are stored first and then loaded with the rest.
 */
#include "game/data/decals.h"

#include "content/part_types.h"
#include "game/data/database.h"
#include "game/data/savegame.h"
#include "game/global.h"

static std::string full_name(const std::string& name) { return "Custom - " + name; }

std::string decal_file(const std::string& full) { return working_directory + file_name_safe(full) + ".png"; }

static void save_blank(const std::string& file) {
  if (!sprite_save(sp_tex_wrap_blank, 0, file)) tell_unsaved();
}

// The name also makes the file name, so callers should ask decal_check_name first. The blank file
// must exist before decal_load looks for it.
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

static sprite scaled(const sprite& found) {
  const surface sheet = surface_create(decal_width, decal_height);
  surface_set_target(sheet);
  draw_clear_alpha(c_white, 0);
  // Copies colour and alpha as they are instead of blending them, so see-through parts stay so.
  draw_set_blend_mode_ext(bm_one, bm_zero);
  draw_sprite_stretched(found, 0, 0, 0, decal_width, decal_height);
  draw_set_blend_mode(bm_normal);
  surface_reset_target();
  return sprite_create_from_surface(sheet, 0, 0, decal_width, decal_height, false, false, decal_xoffset, decal_yoffset);
}

static sprite picture(const std::string& name) {
  const std::string file = decal_file(name);
  if (directory_exists(file)) file_set_aside(file);  // or the livery could never be saved
  if (file_exists(file)) {
    const sprite found = sprite_add(file, 1, 0, 0, decal_xoffset, decal_yoffset);
    const bool fits = sprite_get_width(found) == decal_width && sprite_get_height(found) == decal_height;
    if (sprite_exists(found) && fits) return found;
    if (sprite_exists(found)) {  // the player's own picture: saving the livery won't take it away
      file_copy(file, file + ".original");
      return scaled(found);
    }
    file_set_aside(file);
    show_message_async("The picture of your livery \"" + name + "\" is damaged. You begin it anew.", true);
  }
  save_blank(file);
  // A copy, because decal_free deletes what is in the bank and the shared blank must survive.
  return sprite_duplicate(sp_tex_wrap_blank);
}

void decal_load() {
  if (!db_table_exists("items")) return;
  // Goes by the old count, so it must run before decals_loaded is replaced.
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
    global.decals_temp[i] = picture(name);
    if (slot >= 1 && slot <= 6) global.decal_equipped[slot] = name;
  }
}

void decal_free() {
  for (int i = 0; i < global.decals_loaded; i++) sprite_delete(global.decals_temp[i]);
}

// `slot` is an index into the bank, not a car's slot. The picture in memory changes only after the
// file is written, and from then on the bank owns `livery`.
bool decal_save(real slot, const sprite& livery) {
  if (slot >= global.decals_loaded || !sprite_save(livery, 0, decal_file(global.decal_name_bank[slot]))) return false;
  global.decals_temp[slot] = livery;
  return true;
}
