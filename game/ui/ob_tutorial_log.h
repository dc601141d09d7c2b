/*
 * Declares an instance type that adds nothing but a depth of 1.
 */
#pragma once
#include "game/objects.h"

struct ob_tutorial_log : instance {
  ob_tutorial_log() { depth = 1; }
};
