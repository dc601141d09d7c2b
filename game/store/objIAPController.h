// Keeps the store's accounts: what is for sale, what has been bought, and what the store reports, in whatever room.
#pragma once
#include <deque>

#include "game/objects.h"

struct objIAPController : instance {
  ds_map products;         // id to "itemType" and "title", as the store wants them
  std::deque<real> waits;  // purchases reported before the player started
  real restores;           // the record was lost: the store is asked for what it knows

  objIAPController() {
    persistent = 1;
    visible = 0;
  }
  void create() override;
  void step() override;
  void async_iap(const ds_map& event) override;

 private:
  bool read_products();
  void open_record();
};
