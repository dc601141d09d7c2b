#include "game/ui/o_loadingBar.h"

OBJECT(o_loadingBar);
