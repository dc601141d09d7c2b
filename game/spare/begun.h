// Scripts that were begun and left: they do nothing yet.
#pragma once
#include "runner/real.h"

real split_string();  // an example, whose parts nobody gets
inline real ini_write_string_enc() { return 0; }
inline real ini_read_string_enc() { return 0; }
inline real post_debug_message() { return 0; }
inline real k_shadertest() { return 0; }
