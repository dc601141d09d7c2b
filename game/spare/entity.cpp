/*
 * Stores the list only where the key is missing or already holds a list.
 */
#include "game/spare/entity.h"

void flox_entity_set_list(ds_map& entity, const std::string& key, const ds_list& list) {
  if (!ds_map_exists(entity, key) || std::holds_alternative<ds_list>(entity[key].held)) ds_map_set(entity, key, list);
}
