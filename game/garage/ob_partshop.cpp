#include "game/garage/ob_partshop.h"

OBJECT(ob_partshop);
