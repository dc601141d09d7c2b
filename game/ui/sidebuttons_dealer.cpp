// The dealer's part of the row: buy or sell, and from where the cars on show come.
#include "game/garage/ob_title_menu.h"
#include "game/global.h"
#include "game/ui/ob_sidebuttons.h"
#include "game/util/shapes.h"

// Frame 44 lies under both places and is drawn even without a menu object; the mode that is on now
// gets the grey icon.
void ob_sidebuttons::draw_dealer() {
  icon(44, button_x[2]);
  icon(44, button_x[3]);
  if (!instance_exists<ob_title_menu>()) return;
  const bool buys = bool(first<ob_title_menu>().car_buy_menu);
  icon(42, button_x[2], buys ? c_gray : c_white);
  icon(43, button_x[3], buys ? c_white : c_gray);
}

void ob_sidebuttons::dealer() {
  if (!instance_exists<ob_title_menu>()) return;
  auto& hub = first<ob_title_menu>();
  if (slot(2, 30).chosen) {
    // Click and reset are left out when buying is on and the choice is already open, so a second
    // tap changes nothing.
    if (!hub.car_buy_menu || !hub.sort_choose) {
      click();
      hub.car_buy_reset = hub.sort_choose = 1;
    }
    hub.car_buy_menu = 1;
  }
  if (slot(3, 30).chosen) {
    if (hub.car_buy_menu) {
      click();
      hub.car_buy_reset = 1;
      hub.num_cars = hub.sort_choose = 0;
    }
    hub.car_buy_menu = 0;
  }
  // The three choices belong to buying alone; selling has cleared sort_choose above.
  if (!hub.sort_choose || !hub.car_buy_menu) return;

  draw_darkness(0.5);
  draw_sprite(sp_start, 49, view_xview, view_yview - 130);
  const colour tints[] = {hub.col_type1, hub.col_type2, hub.col_type3};
  for (int n = 0; n < 3; n++) {
    // The three stand at -128, 0 and +128 from the middle of the view.
    const real at_x = view_xview + view_wview * 0.5 + 128 * (n - 1), at_y = view_yview + 134;
    // The one tinted grey is drawn a quarter larger, while its second sprite keeps its size.
    const real size = tints[n] == c_gray ? 1.25 : 1;
    draw_sprite_ext(sp_racemenu, 39 + n, at_x, at_y, size, size, 0, tints[n], 1);
    draw_sprite(sp_racemenu, 42 + n, at_x, at_y);
  }
}
