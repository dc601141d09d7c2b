#pragma once
#include "game/objects.h"

struct ob_interstitial : instance {};
