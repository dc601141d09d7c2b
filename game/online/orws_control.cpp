#include "game/online/orws_control.h"

OBJECT(orws_control);
