// Two more helpers for what the cloud keeps of the player.
#pragma once
#include "runner/value.h"

inline bool flox_log_error(const std::string&, const std::string&) { return true; }  // tag and text; tells nobody yet

// A list replaces a list, but nothing else that stands there.
void flox_entity_set_list(ds_map& entity, const std::string& key, const ds_list& list);
