#pragma once
#include "game/objects.h"

struct obj_dialogue : instance {};
