/*
 * Hands ob_tune_buttons to OBJECT and adds no behaviour.
 */
#include "game/garage/ob_tune_buttons.h"

OBJECT(ob_tune_buttons);
