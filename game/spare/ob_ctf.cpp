/*
 * Draws the first frame of the flag at its position, unscaled and opaque.
 */
#include "game/spare/ob_ctf.h"

OBJECT(ob_ctf);

void ob_ctf::draw() { draw_sprite_ext(sp_ctf, 0, x, y, 1, 1, 0, c_white, 1); }
