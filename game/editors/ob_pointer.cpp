#include "game/editors/ob_pointer.h"

OBJECT(ob_pointer);
