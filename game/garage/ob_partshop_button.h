// The panel of the part shop: what the chosen part is and costs, the button that buys or sells it, two tabs for the
// shop's parts and the player's own, and arrows to page through the cards.
#pragma once
#include "game/data/deals.h"
#include "game/layers.h"
#include "game/ui/press.h"

struct ob_partshop_button : instance {
  ob_partshop_button() { depth = layers::shop_panel; }
  void step() override;
  void draw() override;

 private:
  press close, deal, tabs[2], arrows[4], next;  // this step's

  void show(bool own);
  void page();
  void trade();
  void draw_facts(const part_row& part) const;
  void draw_price(const part_row& part) const;
  void draw_next() const;
  void draw_controls(const part_row* part) const;
};
