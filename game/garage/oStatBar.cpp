#include "game/garage/oStatBar.h"

OBJECT(oStatBar);
