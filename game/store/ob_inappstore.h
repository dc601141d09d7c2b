// The store, over the room in which it was opened: four pages, cards with the prices that the platform's store tells,
// adverts of our own, and a video that pays.
#pragma once
#include "game/layers.h"
#include "game/objects.h"
#include "game/ui/counters.h"

struct ob_inappstore : instance, counters {
  real cancel_menu;  // closes with the next step: the press that did it reaches nobody else
  real iap_page;     // counted from the left
  arr<std::string> module_price;
  arr<real> module_x;

  real shop_ad = 1, shop_ad_timer;  // the advert shown, and for how long
  real ad_play_try = 1;             // the video can be had once a visit
  real ad_playing, ad_timer = 100;  // it was asked for, and may keep the player waiting so long

  real alpha_m, alpha_m_fade = 1, alpha_m_timer, alpha_m_first = 1;  // the veil breathes
  real shine_timer, timer_purchase, c;
  particle_system particles;
  particle_type partTypeBlossom;

  bool from_menu = false;    // the room below is only passed through
  void (*closed)() = [] {};  // what follows is up to whoever opened it

  ob_inappstore() { depth = layers::board; }
  void create() override;
  void destroy() override;
  void step() override;
  void draw() override;

 private:
  void close();
  void pulse_veil();
  void drop_petal();
  void slide_in();
  void ask_prices();
  void watch_video();

  void draw_backdrop();
  void tabs();
  void close_button();
  void video_offer();
  void advert_panel();
  void next_advert();
  void card(int n);
  void crate_odds();
  void restore_button();
  void draw_counts();
};
