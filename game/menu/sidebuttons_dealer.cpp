// The dealer's part of the row: cars for sale, or the player's own.
#include "content/frames/menu.h"
#include "game/garage/ob_title_menu.h"
#include "game/menu/ob_sidebuttons.h"

void ob_sidebuttons::draw_dealer() {
  icon(menu_button::tab, button_x[2]);
  icon(menu_button::tab, button_x[3]);
  if (!instance_exists<ob_title_menu>()) return;
  const bool buys = bool(first<ob_title_menu>().car_buy_menu);
  icon(menu_button::cars_for_sale, button_x[2], buys ? c_gray : c_white);
  icon(menu_button::own_cars, button_x[3], buys ? c_white : c_gray);
}

void ob_sidebuttons::dealer() {
  if (!instance_exists<ob_title_menu>()) return;
  auto& hub = first<ob_title_menu>();
  constexpr int arrows_from = 187;  // on tall screens the menu ends above them
  hub.under_menu = below_row(current_button_y[0]) && current_button_y[0] > arrows_from;
  if (slot(2, 30).chosen && !hub.sort_choose) {
    click();
    hub.ask_for_region();
  }
  if (slot(3, 30).chosen && hub.car_buy_menu) {
    click();
    hub.show_own_cars();
  }
}
