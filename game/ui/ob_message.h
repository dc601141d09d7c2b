#pragma once
#include "game/objects.h"

struct ob_message : instance {
  real text_i;               // which text; set by whoever made the box
  std::string message_type;  // "question", "input", "info" or "crate"

  ob_message() { depth = -99999999999; }
};
