// What ob_banner can say: `banner::sold` is a constant, and a row tells the rest.
#pragma once
#include "content/assets.h"

struct banner_line {
  int frame;
  const char* words;
  sound heard, in_garage = heard;
};
constexpr sound silent = {};

constexpr banner_line banner_lines[] = {
#define BANNER(constant, ...) {__VA_ARGS__},
#include "content/banners.inc"
#undef BANNER
};

namespace banner {
constexpr int empty_strip = 8, leaning_strip = 17;  // behind the words
#define BANNER(constant, frame, ...) constexpr int constant = frame;
#include "content/banners.inc"
#undef BANNER
}  // namespace banner
