// How a failed test tells the game's numbers.
#pragma once
#include <ostream>

#include "runner/real.h"

inline void PrintTo(real n, std::ostream* to) { *to << n.v; }
inline void PrintTo(whole n, std::ostream* to) { *to << n.n; }
