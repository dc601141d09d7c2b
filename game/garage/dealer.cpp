#include "game/garage/ob_title_menu.h"

// In this order, every frame at the dealer's.
void ob_title_menu::draw_dealer() {
  choose_region();
  line_up_cars();
  show_price();
  trade_cars();
  show_figures();
}

void ob_title_menu::open_dealer() {}
void ob_title_menu::close_dealer() {}
void ob_title_menu::choose_region() {}
void ob_title_menu::line_up_cars() {}
void ob_title_menu::show_price() {}
void ob_title_menu::trade_cars() {}
void ob_title_menu::show_figures() {}
