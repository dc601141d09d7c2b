#pragma once
#include "game/objects.h"

struct ob_start_menu : instance {};
