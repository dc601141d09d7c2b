#include "game/ui/ob_keyboard.h"

OBJECT(ob_keyboard);
