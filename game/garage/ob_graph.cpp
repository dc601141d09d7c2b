#include "game/garage/ob_graph.h"

OBJECT(ob_graph);
