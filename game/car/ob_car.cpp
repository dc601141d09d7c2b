#include "game/car/ob_car.h"

OBJECT(ob_car);
