// Made-up names that can be spoken, such as "Fatok".
#pragma once
#include <string>

#include "runner/real.h"

std::string totro(real min_syllables, real max_syllables,
                  real count);  // the last of `count` names; one syllable fewer than the maximum at most
