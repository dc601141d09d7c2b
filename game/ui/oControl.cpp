#include "game/ui/oControl.h"

OBJECT(oControl);
