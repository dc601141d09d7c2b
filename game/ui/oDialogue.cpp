/*
 * Registers oDialogue, which has no events of its own.
 */
#include "game/ui/oDialogue.h"

OBJECT(oDialogue);
