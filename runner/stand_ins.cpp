// What a phone would bring: a social network, a store and adverts. Real ones can take their place behind the same
// functions.
#include "runner/boxes.h"
#include "runner/files.h"
#include "runner/loop.h"
#include "runner/services.h"

// the social network: nobody is logged in, unless a setting names a test player

static std::optional<real> login_step;
static std::string of_player(const std::string& what) {
  return login_step && step_count > *login_step && !setting("social_test_id", "").empty() ? what : "";
}
bool facebook_available() { return !setting("social_test_id", "").empty(); }
void facebook_init() {}
void facebook_login(const ds_list&, real) {
  if (!login_step) login_step = step_count;
}
void facebook_logout() { login_step = {}; }
std::string facebook_status() { return of_player("AUTHORISED"); }
std::string facebook_user_id() { return of_player(setting("social_test_id", "")); }
std::string facebook_accesstoken() { return of_player("test"); }

// the store: nothing is charged

constexpr const char* bought_file = "store.dat";
enum { product_event = 1, purchase_event, consume_event, restore_event };
enum { purchase_done = 0, purchase_cancelled = 1, purchase_failed = -3 };

static std::optional<ds_map> products;
static std::vector<ds_map> purchases;
static bool buying = false;

static ds_map bought() { return ds_map_secure_load(bought_file).value_or(ds_map()); }
static void remember(const std::string& product, bool owned) {
  ds_map all = bought();
  if (owned) ds_map_set(all, product, 1);
  else ds_map_delete(all, product);
  ds_map_secure_save(all, bought_file);
}

void iap_activate(const value& list) {
  std::optional<ds_map> read = is_string(list) ? json_decode(list.text()) : list.map();
  if (!read) return show_debug_message("store: the list of products can't be read");
  products = read;
  for (size_t i = 0; i < products->entries.size(); i++)
    post_event(event_kind::iap, {{"type", product_event}, {"index", int(i)}});
}
real iap_status() { return !products ? -2 : buying ? 2 : 1; }

static void purchased(const std::string& product, const std::string& payload, int status) {
  std::string order = "test-" + std::to_string(purchases.size() + 1);
  purchases.push_back({{"product", product},
                       {"order", order},
                       {"token", "test"},
                       {"payload", payload},
                       {"receipt", ""},
                       {"time", date_time_string(date_current_datetime())},
                       {"status", status},
                       {"response", ""}});
  post_event(event_kind::iap, {{"type", purchase_event}, {"index", int(purchases.size()) - 1}});
}

void iap_acquire(const std::string& product, const std::string& payload) {
  ds_map details = iap_product_details(product);
  if (details.entries.empty() || buying) return purchased(product, payload, purchase_failed);
  message_box b;
  b.text = "Test store: nothing is charged\n\n" + details["title"].text();
  b.buttons = {"BUY", "CANCEL"};
  b.answered = [=](int button) {
    buying = false;
    if (button == 0) remember(product, true);
    purchased(product, payload, button == 0 ? purchase_done : purchase_cancelled);
  };
  buying = true;
  open_box(std::move(b));
}
void iap_consume(const std::string& product) {
  remember(product, false);
  post_event(event_kind::iap, {{"type", consume_event}, {"product", product}});
}
void iap_restore_all() {
  for (auto& e : bought().entries) purchased(e.key.text(), "", purchase_done);
  post_event(event_kind::iap, {{"type", restore_event}, {"result", 1}});
}

ds_map iap_product_details(const value& index_or_id) {
  if (!products) return {};
  auto& all = products->entries;
  for (size_t i = 0; i < all.size(); i++)
    if (all[i].key == index_or_id || value(int(i)) == index_or_id)
      return {{"id", all[i].key}, {"title", all[i].item.map()["title"]},   {"description", ""},
              {"price", "TEST"},  {"type", all[i].item.map()["itemType"]}, {"verified", 1}};
  return {};
}
ds_map iap_purchase_details(real index) {
  long i = long(index);
  return i >= 0 && i < long(purchases.size()) ? purchases[size_t(i)] : ds_map();
}

// adverts: one of our own, which can be closed at any time

constexpr double video_seconds = 5;
static bool adverts_ready = false;

static void tell(const char* type, const char* name) {
  post_event(event_kind::social, {{"type", type}, {"name", name}, {"value", 1}});
}
static message_box advert(const std::string& text) {
  message_box b;
  b.text = "HOUSE ADVERT\n\n" + text;
  b.buttons = {"CLOSE"};
  b.covers = true;
  return b;
}

real isa_init(const std::string&) { return adverts_ready = true; }
real isa_is_available() { return adverts_ready; }
real isa_is_load() {
  if (adverts_ready) tell("Interstitial", "LoadReady");
  return adverts_ready;
}
real isa_is_show(const std::string&) {
  if (!adverts_ready) return 0;
  tell("Interstitial", "AdOpened");
  tell("Interstitial", "ShowSuccess");
  message_box b = advert("This place is free. Thank you for playing!");
  b.answered = [](int) { tell("Interstitial", "AdClosed"); };
  open_box(std::move(b));
  return 1;
}
real isa_rv_show(const std::string&) {
  if (!adverts_ready) return 0;
  tell("RewardedVideo", "AdOpened");
  tell("RewardedVideo", "AdStarted");
  message_box b = advert("Your reward comes in five seconds.\nClosing early gives none.");
  b.seconds = video_seconds;
  b.answered = [](int button) {
    if (button == time_is_up) {
      post_event(event_kind::social, {{"type", "RewardedVideo"},
                                      {"name", "AdRewarded"},
                                      {"value", 1},
                                      {"rewardName", "reward"},
                                      {"rewardAmount", 1}});
      tell("RewardedVideo", "AdEnded");
    }
    tell("RewardedVideo", "AdClosed");
  };
  open_box(std::move(b));
  return 1;
}

void stand_ins_close() {
  login_step = {};
  products = {};
  purchases.clear();
  buying = adverts_ready = false;
}
