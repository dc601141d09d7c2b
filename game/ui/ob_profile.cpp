/*
 * Destroys the card in its first step, whatever its fields hold.
 */
#include "game/ui/ob_profile.h"

OBJECT(ob_profile);

void ob_profile::step() { instance_destroy(); }
