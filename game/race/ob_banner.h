/*
 * Gives ob_banner a depth far in front of ob_confetti's.
 */
#pragma once
#include "game/objects.h"

struct ob_banner : instance {
  ob_banner() { depth = -9999999999; }
};
