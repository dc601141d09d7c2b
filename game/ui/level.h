// The player's level as every board shows it: an emblem that grows richer, and a bar that fills until the next one.
#pragma once
#include "game/ui/panel_sheet.h"

constexpr real highest_level = 999;
real experience_needed(real level);  // to reach the next one

void draw_level_emblem(const panel_sheet& on, real level, real shine = 0);
void draw_level_bar(const panel_sheet& on, real level, real filled,
                    real shine = 0);  // the numbers in the font that is set
