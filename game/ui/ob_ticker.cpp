/*
 * Holds only the OBJECT line for ob_ticker, which has no behaviour.
 */
#include "game/ui/ob_ticker.h"

OBJECT(ob_ticker);
