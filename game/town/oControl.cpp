#include "game/town/oControl.h"

#include "game/town/oDialogue.h"

OBJECT(oControl);

void oControl::create() { dialogue(msg_id); }
