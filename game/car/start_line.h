// How both cars of a drag race come to the start line by themselves.
#pragma once
#include "runner/real.h"

constexpr real gas_until = 550, coast_from = 670;
constexpr real line_from = 735;
constexpr real short_of_line = 745;        // a car that stopped too early is put here
constexpr real creep = 0.12;               // acceleration on the way
constexpr real rolling_first_gear = 3.25;  // and the gear for it
constexpr real settled_revs = 2200;        // after the burnout
