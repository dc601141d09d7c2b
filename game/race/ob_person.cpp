/*
 * Registers ob_person through OBJECT; it adds no behaviour.
 */
#include "game/race/ob_person.h"

OBJECT(ob_person);
