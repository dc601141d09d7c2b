#pragma once
#include "game/objects.h"

struct ob_garage_area : instance {};
