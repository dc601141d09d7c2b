#include "game/online/ob_tournament.h"

OBJECT(ob_tournament);
