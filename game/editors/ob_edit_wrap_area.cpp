#include "game/editors/ob_edit_wrap_area.h"

OBJECT(ob_edit_wrap_area);
