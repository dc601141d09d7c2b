#include "game/global.h"

global_state global;
