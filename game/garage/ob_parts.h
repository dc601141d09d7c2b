// The cards of one kind of part, side by side: flick through them, the one in the middle is selected. The garage shows
// the parts that the player owns, the shop those and its own. After a deal the cards follow by themselves.
//
//   shop_items_make("iturbo");  // the player's turbos; without the "i" those of the shop; "free" takes all away
//   auto* part = selected_part();
//   if (part && button.chosen) fit(part->id, global.car_sel, global.rim_setup);
#pragma once
#include "game/data/deals.h"
#include "game/objects.h"
#include "game/ui/strip.h"

struct ob_parts : instance {
  std::string list;
  std::vector<part_row> cards;
  strip row;

  void create() override;
  void step() override;
  void draw() override;
  void key_released(int key) override;

  std::string kind() const;  // what `list` shows, whoever owns them
  void read_cards();
  void choose_card();
  const part_row* selected() const;  // null while it glides from one to the next
  const part_row* shown() const;     // on the panel: the one selected last, until the next one is
  const part_row* next() const;      // after it
  bool nothing_bought() const;       // stock parts only
  const char* shelf() const;         // where the shop has more of them

 private:
  real read_at;      // deals_made() then
  int last = -1;     // the card that is shown
  real ticked = -1;  // the card that was in the middle last
  bool own() const;  // the player's, not the shop's
  bool crossed_out(const part_row& part) const;
  real middle() const;
  real card_x(int i) const;
  void draw_card(const part_row& part, real x, bool chosen) const;
};

// One strip at a time: a new one takes the place of the last. Keys are the types of parts, and "flair", which holds
// several; "ibodykit_r", "ibodykit_s" and "ibodykit_f" are the panels of body kits.
void shop_items_make(const std::string& key);
const part_row* selected_part();  // these two are null without cards
const part_row* shown_part();
std::string rim_place(const part_row& rims, real slot);  // "FRONT", "REAR", "ALL" or nothing
