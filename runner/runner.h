// All that game code needs of the runner.
#pragma once
#include "runner/draw.h"
#include "runner/files.h"
#include "runner/input.h"
#include "runner/instance.h"
#include "runner/maths.h"
#include "runner/particles.h"
#include "runner/room.h"
#include "runner/services.h"
#include "runner/sound.h"
