// How both cars of a drag race come to the start line by themselves.
#pragma once
#include "runner/real.h"

constexpr real gas_until = 550, coast_from = 669;
constexpr real creep = 0.12;               // acceleration on the way
constexpr real rolling_first_gear = 3.25;  // and the gear for it
