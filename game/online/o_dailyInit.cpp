#include "game/online/o_dailyInit.h"

OBJECT(o_dailyInit);
