#include "game/ui/obj_dialogue.h"

OBJECT(obj_dialogue);
