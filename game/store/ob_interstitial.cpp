#include "game/store/ob_interstitial.h"

OBJECT(ob_interstitial);
