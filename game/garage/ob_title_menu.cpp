#include "game/garage/ob_title_menu.h"

OBJECT(ob_title_menu);
