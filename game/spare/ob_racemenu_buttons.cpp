/*
 * Sets button offsets once, then draws as many buttons as num_buttons has for menu_layer, which
 * must stay within 0 to 2.
 */
#include "game/spare/ob_racemenu_buttons.h"

OBJECT(ob_racemenu_buttons);

void ob_racemenu_buttons::create() {
  for (int i = 1; i <= 4; i++) button[i] = xx - (i + 1) * button_width;
}

void ob_racemenu_buttons::draw() {
  for (int i = 0; i < num_buttons[int(menu_layer)]; i++) draw_sprite(sp_racemenu, menu_item, x + button[i], y);
}
