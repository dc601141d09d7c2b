#include "game/ui/ob_message.h"

OBJECT(ob_message);
