// A streak of light that shoots across the screen, ever faster.
#pragma once
#include "runner/particles.h"

particle_type speed_line();
