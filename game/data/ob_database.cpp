#include "game/data/ob_database.h"

#include <algorithm>

#include "content/parts.h"
#include "game/data/catalogue.h"
#include "game/data/deals.h"
#include "game/data/decals.h"
#include "game/global.h"
#include "runner/files.h"

OBJECT(ob_database);

static constexpr const char* columns =
    "type|string,name|string,float|real,hp|real,weight|real,value|real,subimage|real,equiped|real";

// A part is fitted to one of the six cars or to none.
static void take_off_misfits() {
  db_query_exec(db_cl_where(db_query_update("items", "equiped", 0), db_op_gt, "equiped", "6"));
  db_query_exec(db_cl_where(db_query_update("items", "equiped", 0), db_op_lt, "equiped", "0"));
}

// One of each type, for all cars. Parts from before there was a type lack that one.
static void complete_stock() {
  const auto owned = part_rows("items");
  for (auto& type : part_types) {
    const auto& p = type.stock;
    if (std::ranges::none_of(owned, [&](auto& row) { return row.stock() && row.type == type.name; }))
      db_query_insert("items", type.name, p.name, p.mark, 0, p.weight, 0, p.number, 1);
  }
}

static void mend_items() {
  take_off_misfits();
  complete_stock();
}

// Once every car wore the lip of its model, and nothing could take it off.
void write_down_lips() {
  for (auto& row : part_rows("items", types::spoiler)) {
    if (row.name != "Spoiler (Stock)") continue;
    db_record_update("items", row.id, "name", find_type(types::spoiler).stock.name);
    for (auto& car : global.car_s)
      if (!car.spoiler) set_spoiler_as_new(car);
  }
}

static bool items_load() {
  if (!db_table_load(working_directory + parts_file, "items")) return false;
  if (db_table_column_names("items")[0] == "id") {
    db_column_arrange("items", columns);
  } else {
    show_message_async("Found broken DB file: Fixing...");
    db_column_fix("items", columns);
  }
  mend_items();
  write_down_lips();
  return true;
}

// Each has a picture of its own: a foreign save with thousands would fill the disk.
static void drop_surplus_liveries() {
  int liveries = 0;
  for (auto& row : part_rows("items", types::decals))
    if (row.number == own_livery && ++liveries > most_liveries) db_record_delete("items", row.id);
}

bool items_replace(table_text text) {
  text.name = "_items_";
  if (!db_table_read(text)) return false;
  auto found = db_table_column_names("_items_"), needed = db_table_column_names("items");
  db_table_delete("_items_");
  if (!std::ranges::all_of(needed, [&](auto& column) { return std::ranges::count(found, column); })) return false;
  text.name = "items";
  db_table_read(text);
  db_column_arrange("items", columns);
  drop_surplus_liveries();
  mend_items();
  return true;
}

static void insert_stock() {
  complete_stock();
  if (global.saving) db_table_save("items", working_directory + parts_file);
}

void ob_database::create() {
  db_init();
  global.dbsave = 0;
  db_table_create("items", columns);
  db_table_create("shop", columns);

  if (!file_exists(working_directory + parts_file)) {
    insert_stock();
    show_debug_message("DATABASE INITIALIZED");
  } else if (global.saving == 1 && !items_load()) {
    file_set_aside(working_directory + parts_file);
    show_message_async("Found broken DB file: Fixing...");
    insert_stock();
  }
  db_shop_items(-1, "all");
  decal_load();
}

void ob_database::destroy() { decal_free(); }
