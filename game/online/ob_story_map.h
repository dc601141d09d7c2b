/*
 * A bare instance that adds nothing to what it inherits.
 */
#pragma once
#include "game/objects.h"

struct ob_story_map : instance {};
