#include "game/data/ob_database.h"

OBJECT(ob_database);
