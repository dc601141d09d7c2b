// Scripts that were begun and left: they do nothing yet.
#pragma once
#include "runner/runner.h"

inline real split_string() {  // an example, whose parts nobody gets
  arr<std::string> parts;
  int n = 0;
  for (char c : std::string("split,by,commas"))
    if (c == ',') n++;
    else parts[n] += c;
  return 0;
}
inline real ini_write_string_enc() { return 0; }
inline real ini_read_string_enc() { return 0; }
inline real post_debug_message() { return 0; }
inline real k_shadertest() { return 0; }
