#pragma once
#include "game/objects.h"

struct ob_reward_video : instance {};
