// Keeps the tables `items`, the parts that the player owns, and `shop`, the parts on sale.
#pragma once
#include "game/data/database.h"
#include "game/objects.h"

constexpr const char* parts_file = "bvldatb.gdb";

struct ob_database : instance {
  ob_database() { persistent = 1; }

  void create() override;
  void destroy() override;
};

// Parts from the cloud take the place of the present ones; false, and nothing changes, when something is missing.
bool items_replace(table_text text);
void write_down_lips();  // for cars of older games, once they are loaded
