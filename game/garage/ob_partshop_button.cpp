#include "game/garage/ob_partshop_button.h"

OBJECT(ob_partshop_button);
