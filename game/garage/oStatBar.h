#pragma once
#include "game/objects.h"

struct oStatBar : instance {};
