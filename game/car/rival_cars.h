// What the other drivers of a tournament bring: cars that are driven by the same wheels as the player's.
#pragma once
#include <string>

#include "runner/real.h"

real car_choose_random(const std::string& drivetrain, bool light);  // a model's number
