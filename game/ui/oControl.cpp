/*
 * Starts the dialogue numbered msg_id as soon as it is created.
 */
#include "game/ui/oControl.h"

#include "game/ui/oDialogue.h"

OBJECT(oControl);

void oControl::create() { dialogue(msg_id); }
