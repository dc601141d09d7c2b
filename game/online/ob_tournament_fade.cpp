#include "game/online/ob_tournament_fade.h"

OBJECT(ob_tournament_fade);
