#include "game/ui/ob_profile.h"

OBJECT(ob_profile);
