/*
 * Moves a distance by a tenth a step with the arrow keys and flips a switch when the right Ctrl
 * key is released.
 */
#include "game/spare/o_back.h"

#include "runner/input.h"

OBJECT(o_back);
OBJECT(ob_NOTES);
OBJECT(o_json);

void o_back::step() {
  dis += (real(keyboard_check(vk_up)) - real(keyboard_check(vk_down))) / 10;
  if (keyboard_check_released(vk_rcontrol)) shader = !shader;
}
