/*
 * Splits a fixed text at its commas, then returns 0.
 */
#include "game/spare/begun.h"

real split_string() {
  arr<std::string> parts;
  int n = 0;
  for (char c : std::string("split,by,commas"))
    if (c == ',') n++;
    else parts[n] += c;
  return 0;
}
