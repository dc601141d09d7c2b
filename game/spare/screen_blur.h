// The whole picture, smeared to the left. Nothing but 1 switches it on.
#pragma once
#include "runner/draw.h"

void draw_SHADER_motionBlur(real on, real& vRatio);
