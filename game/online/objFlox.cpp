#include "game/online/objFlox.h"

OBJECT(objFlox);
