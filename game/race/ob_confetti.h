/*
 * Gives ob_confetti a depth in front of ob_ai_people's, behind ob_banner's.
 */
#pragma once
#include "game/objects.h"

struct ob_confetti : instance {
  ob_confetti() { depth = -9999999; }
};
