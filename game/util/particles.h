// Particles that more than one screen has.
#pragma once
#include "runner/particles.h"

particle_type speed_line();  // a streak of light that shoots across the screen, ever faster
particle_type falling_petals(real gravity, real last_alpha);
