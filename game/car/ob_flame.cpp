#include "game/car/ob_flame.h"

OBJECT(ob_flame);
