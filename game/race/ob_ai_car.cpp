/*
 * Hands ob_ai_car to the OBJECT macro once, outside the header.
 */
#include "game/race/ob_ai_car.h"

OBJECT(ob_ai_car);
