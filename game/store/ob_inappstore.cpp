#include "game/store/ob_inappstore.h"

#include "content/frames/store.h"
#include "game/global.h"
#include "game/online/ob_reward_video.h"
#include "game/store/purchases.h"
#include "game/ui/notices.h"
#include "game/ui/press.h"
#include "game/util/particles.h"
#include "game/util/shapes.h"
#include "runner/services.h"

OBJECT(ob_inappstore);
static const in_front of_others(kind_of<ob_inappstore>, modal::store);

namespace {
constexpr int advert_steps = 180;
constexpr int video_pays = 25000, video_pause = 9000;
constexpr int shine_pause = 120;
constexpr int cards_apart = 140;
const std::string owned = "Purchased";

struct product {
  std::string id;
  int picture;
  bool best_deal = false;
};
const struct page {
  int label;
  std::vector<product> products;
  const char* tip;
} pages[] = {
    {0, {}, ""},
    {1,
     {{"bvl4crates", offer::four_crates},
      {"bvl10crates", offer::ten_crates},
      {"bvl25crates", offer::many_crates, true},
      {"bvl60crates", offer::most_crates}},
     "TIP: Crates contain Rare & Unique#     Items! There is no Limit."},
    {3,
     {{"bvlremoveads", offer::no_adverts, true}},
     "TIP: Remove All the Ads that Pop-up#     before a Race. One Time Purchase"},
    {4,
     {{"bvl10diamonds", offer::diamonds}},
     "TIP: Diamonds are used for renaming,#     character changing, extra car slots and more."},
};
enum { main_page, crates_page };

real left() { return view_xview; }
real top() { return view_yview; }
real right() { return view_xview + view_wview; }
real bottom() { return view_yview + view_hview; }
bool sells() { return iap_status() >= 0; }
// higher where no tabs are; a low screen has just the room
real card_row() { return max(top() + view_hview / 2 - (sells() ? 64 : 80), top() + 77); }
bool store_works() { return iap_status() == 2 || iap_status() == 3; }
}  // namespace

void ob_inappstore::create() {
  slide_in();
  particles = part_system_create();
  partTypeBlossom = falling_petals(0.15, 0.1);
  part_system_automatic_draw(particles, false);
  for (int n = 0; n < 100; n++) {  // they are all over the screen when it opens
    drop_petal();
    part_system_update(particles);
  }
}

void ob_inappstore::destroy() { instance_destroy_all<ob_reward_video>(); }

void ob_inappstore::step() {
  if (cancel_menu) {
    if (from_menu) global.back = 1;
    return close();
  }
  pulse_veil();
  c += 1;
  if (c > irandom(1) + 1) drop_petal();
  if (global.module_set_details) ask_prices();

  const int cards = int(pages[int(iap_page)].products.size());
  for (int n = 0; n < max(cards, 1); n++) {
    const real place = cards ? cards_apart * (n - (cards - 1) / 2.0) : 44;
    module_x[n] = lerp(module_x[n], left() + 262 + place, 0.1);
  }
  shine_timer = shine_timer < shine_pause + sprite_get_number(sp_iap_shine) ? shine_timer + 1 : real(0);
  if (iap_page != main_page) return;
  shop_ad_timer += 1;
  if (shop_ad_timer >= advert_steps) next_advert();
  watch_video();
}

void ob_inappstore::close() {
  closed();
  instance_destroy();
}

void ob_inappstore::pulse_veil() {
  if (alpha_m_fade) {
    if (alpha_m < 0.3) alpha_m += alpha_m_first ? 0.01 : 0.001;
    if (alpha_m == 0.3) alpha_m_timer += 1;
    if (alpha_m_timer == 90) alpha_m_fade = alpha_m_timer = 0;
  } else {
    if (alpha_m > 0.2) alpha_m -= 0.0005;
    if (alpha_m == 0.2) alpha_m_first = 0, alpha_m_fade = 1;
  }
}

void ob_inappstore::drop_petal() {
  part_particles_create(particles, irandom(view_wview + 200) + 36, -43, partTypeBlossom, 1);
  c = 0;
}

void ob_inappstore::slide_in() {
  for (int n = 0; n < 4; n++) module_x[n] = left() - 400 * (4 - n);
  global.module_set_details = 1;
}

void ob_inappstore::ask_prices() {
  global.module_set_details = 0;
  int n = 0;
  for (auto& sold : pages[int(iap_page)].products) {
    const value price = iap_product_details(sold.id)["price"];
    const bool has_it = sold.id == "bvlremoveads" && !global.adsEnabled;
    module_price[n++] = has_it ? owned : is_undefined(price) ? "Not Available" : string(price);
  }
}

void ob_inappstore::next_advert() {
  shop_ad = own_advert_from(shop_ad + 1);
  shop_ad_timer = 0;
}

void ob_inappstore::watch_video() {
  if (!ad_playing) return;
  const std::string outcome = reward_video_outcome(ad_timer);
  ad_playing = outcome.empty();
  if (outcome != "done") return;
  global.money += video_pays;
  global.reward_video_timer = video_pause;
  global.save = 1;
  click(snd_stat);
}

// ---- what is seen, and touched

void ob_inappstore::draw() {
  draw_backdrop();
  close_button();
  tabs();
  const auto& shown = pages[int(iap_page)];
  if (iap_page == crates_page || !sells()) crate_odds();
  if (iap_page == main_page) {
    video_offer();
    advert_panel();
  }
  if (global.tutorial && !global.isWidescreen) {
    draw_set_halign(fa_left);
    draw_set_font(fnt_pixel);
    draw_text(left() + 14, top() + 74, shown.tip);
  }
  for (int n = 0; n < int(shown.products.size()); n++) card(n);
  if (os_type == os_ios) restore_button();
  draw_counts();
}

void ob_inappstore::draw_backdrop() {
  draw_set_alpha(1);
  // on tall screens it stands on the lower edge, and its sky goes on above
  constexpr int high = 540;
  const real y = max(top() + view_hview / 2 - 220, bottom() - high);
  draw_set_colour(sky_blue);
  draw_rectangle(left(), top(), right(), y, false);
  draw_set_colour(c_white);
  draw_background_ext(bg_title_back, left() + view_wview / 2 - 480, y, 0.5, 0.5, 0, c_white, 1);
  part_system_position(particles, left(), top());
  part_system_drawit(particles);
  draw_darkness(alpha_m);
}

void ob_inappstore::close_button() {
  const real y = top() - (global.isWidescreen ? 15 : 0);
  const press close = press_on(*this, {right() - 74, y + 48, right() - 16, y + 90});
  const bool pressed = close.down || cancel_menu;
  draw_sprite(sp_iap_main, store_bar::top, right() - 720, top() - 20);
  draw_sprite(sp_iap_main, store_bar::close + pressed, right() - 720, y - 20);
  draw_sprite(sp_iap_main, store_bar::bottom, right() - 720, bottom() - 470);
  if (!close.chosen && !key_on(*this, vk_backspace)) return;
  cancel_menu = 1;
  click(snd_ok);
}

void ob_inappstore::tabs() {
  const real y = top() + 34;
  for (int n = 0; sells() && n < int(std::size(pages)); n++) {  // else there is one page
    const real x = left() + 16 + 88 * n;
    draw_sprite(sp_iap_buttons, store_button::tab + (iap_page == n), x, y);
    draw_sprite(sp_iap_buttons_text, pages[n].label, x, y);
    if (!press_on(*this, {x, y, x + 86, y + 35}).chosen || iap_page == n) continue;
    iap_page = n;
    shop_ad_timer = 0;
    slide_in();
    click(snd_swoosh);
  }
}

void ob_inappstore::card(int n) {
  const real x = module_x[n], y = card_row();
  const auto& sold = pages[int(iap_page)].products[size_t(n)];
  const std::string& price = module_price[n];
  const bool has_it = price == owned;
  const press buy = has_it || store_works() || instance_exists<ob_banner>()
                        ? press()
                        : press_on(*this, {x + 24, y + 138, x + 94, y + 165});

  const colour tint = has_it ? c_gray : c_white;
  draw_sprite_ext(sp_iap_tab, offer::card, x, y, 1, 1, 0, tint, 1);
  draw_sprite(sp_iap_tab, sold.picture, x, y);
  draw_sprite_ext(sp_iap_tab, offer::buy + buy.down, x, y, 1, 1, 0, tint, 1);
  draw_set_halign(fa_center);
  draw_set_font(global.pixel_font);
  draw_set_colour(merge_colour(c_yellow, c_white, 0.1));
  draw_text(x + 59, y + 118, price);
  draw_set_colour(c_white);
  if (shine_timer > shine_pause) draw_sprite(sp_iap_shine, shine_timer - shine_pause - 1, x, y);
  if (sold.best_deal) draw_sprite(sp_iap_tab, offer::best_deal, x, y);
  if (!buy.chosen) return;
  click();
  global.module_set_details = 1;
  iapBuy(sold.id);
}

void ob_inappstore::video_offer() {
  const real x = module_x[0] - 212, y = card_row();
  const bool offered = ad_play_try && global.reward_video_timer <= 0;
  const press watch = offered ? press_on(*this, {x + 9, y + 120, x + 109, y + 155}) : press();
  draw_sprite(sp_iap_button_main, 1, x, y);
  draw_sprite_ext(sp_iap_button_main, 0, x, y, 1, 1, 0, !offered || watch.down ? c_gray : c_white, 1);
  if (global.reward_video_timer > 0) {
    const real minutes = ceil(global.reward_video_timer / 30 / 60);
    draw_set_halign(fa_center);
    draw_set_font(global.pixel_font);
    draw_text_shadow(x + 59, y + 97, string(minutes) + (minutes > 1 ? " minutes left" : " minute left"), c_white,
                     c_black);
  }
  if (!watch.chosen) return;
  click();
  ad_play_try = 0;
  ad_playing = 1;
  if (global.v_reward_init) instance_create<ob_reward_video>(0, 0);
}

void ob_inappstore::advert_panel() {
  const real x = module_x[0], y = card_row();
  draw_own_advert(shop_ad, min(shop_ad_timer / 40, 1), x, y);
  const bool linked = shop_ad == own_adverts && press_on(*this, {x + 4, y + 4, x + 72, y + 32}).chosen;
  if (linked) ask_to_visit("music_page", 11);
  if (linked || press_on(*this, {x + 4, y + 4, x + 266, y + 160}).chosen) next_advert();
}

void ob_inappstore::crate_odds() {
  const real x = module_x[0] - 39, y = bottom() - 72;
  const press odds = press_on(*this, {x - 4, y - 4, x + 36, y + 35});
  if (odds.down) {
    draw_set_halign(fa_left);
    draw_set_font(fnt_pixel);
    draw_text(x + 41, y, "CRATE ODDS");
  }
  draw_sprite(sp_iap_buttons, store_button::odds + odds.down, x, y);
  if (odds.chosen) ask({.text_i = 23, .crate_info = true});
}

void ob_inappstore::restore_button() {
  const real x = left() + 16, y = bottom() - 37;
  const press restore = global.purchase_timer > 0 ? press() : press_on(*this, {x, y, x + 82, y + 28});
  draw_sprite_ext(sp_iap_buttons, store_button::restore, x, y, 1, 1, 0, restore.down ? c_gray : c_white, 1);
  if (!restore.chosen) return;
  global.purchase_timer = 30;
  if (iap_status() == 1) iap_restore_all();
  else show_message_async("Store is not available.");
}

void ob_inappstore::draw_counts() {
  if (global.purchase_timer > 0 || store_works()) {
    timer_purchase += 0.5;
    draw_sprite_ext(sp_gloves, timer_purchase, left() + 466, top() + 60, 0.5, 0.5, 0, c_white, 1);
  }
  notice_money();
  draw_counters(real(global.money), 1);
}
