#include "game/store/purchases.h"

#include "game/data/savegame.h"
#include "game/global.h"
#include "game/store/objIAPController.h"
#include "game/ui/ob_banner.h"
#include "runner/files.h"
#include "runner/services.h"

namespace {

constexpr struct goods {
  const char* product;
  int crates, diamonds, car_slots;
  const char* failure;
} all_goods[] = {
    {"bvl4crates", 4, 0, 0, "4 Crates purchase failed!"},
    {"bvl10crates", 10, 0, 0, "10 Crates purchase failed!"},
    {"bvl25crates", 25, 0, 0, "25 Crates purchase failed!"},
    {"bvl60crates", 60, 0, 0, "60 Crates purchase failed!"},  // and no adverts any more
    {"bvl10diamonds", 0, 10, 0, "10 Diamonds purchase failed!"},
    {"bvl3carslots", 0, 0, 3, "Extra Car Slot purchase failed!"},
    {"bvl4carslots", 0, 0, 4, "Extra Car Slot purchase failed!"},
    {"bvl5carslots", 0, 0, 5, "Extra Car Slot purchase failed!"},
    {"bvl6carslots", 0, 0, 6, "Extra Car Slot purchase failed!"},
};
const goods* find_goods(const std::string& product) {
  for (auto& g : all_goods)
    if (product == g.product) return &g;
  return nullptr;
}

void remove_ads() {
  global.adsEnabled = 0;
  global.ads_paid_away = 1;
  ds_map_set(global.saveData, "ads", 0);
}

// What lasts may be given at every delivery: a restore brings it back.
void grant_lasting(const std::string& product) {
  const goods* bought = find_goods(product);
  if (product == global.noAdsName || product == "bvl60crates") remove_ads();
  if (!bought || !bought->car_slots) return;
  global.car_slot_own = max(global.car_slot_own, bought->car_slots);
  ds_map_set(global.saveData, "slots", global.car_slot_own);
}

// The store reports a purchase until it is consumed, and one that lasts at every start.
bool is_new(const std::string& product) {
  const goods* bought = find_goods(product);
  const bool used_up = bought && !bought->car_slots;
  if (!used_up) return global.saveData[product] != 1;
  const std::string order = global.iapEventMap["order"].text(), token = global.iapEventMap["token"].text();
  if (order.empty() && token.empty()) return true;
  const std::string digest = md5_string_utf8(order.empty() ? token : order);
  auto& known = global.granted_orders.cells;
  if (std::ranges::count(known, digest)) return false;
  known.pop_front();
  known.push_back(digest);
  return true;
}

void grant_once(const std::string& product) {
  if (const goods* bought = find_goods(product)) {
    global.crates += bought->crates;
    global.diamonds += bought->diamonds;
  }
  show_banner(banner::thanks);
}

// First the goods are on the disk, then the record, and only then the store is told. Whenever the game is killed on the
// way, the store delivers again.
void conclude(const std::string& product) {
  if (!savegame_save() || !ds_map_secure_save(global.saveData, purchase_record)) return;
  if (is_consumable(product)) iap_consume(product);
}
}  // namespace

bool is_consumable(const std::string& product) {
  return first<objIAPController>().products[product].map()["itemType"] == "Consumable";
}

void iapBuy(const std::string& product) {
  const real status = iap_status();
  if (status == -1) return show_message_async("This version has no shop.");
  if (status != 1) return show_message_async("Store is not available. Please check your network connection.");
  global.purchase_timer = 30;
  if (global.saveData[product] != 1) return iap_acquire(product, "");
  if (is_consumable(product)) return conclude(product);  // the store hasn't heard of it yet
  grant_lasting(product);
  show_message_async("You already own this IAP.");
}

void iapSuccess() {
  const std::string product = global.iapEventMap["product"].text();
  global.purchase_timer = 0;
  if (is_new(product)) grant_once(product);
  grant_lasting(product);
  ds_map_set(global.saveData, product, 1);
  conclude(product);
  global.save = 1;
  show_debug_message("Success, Item:" + product + " received");
}

void iapFail() {
  const std::string product = global.iapEventMap["product"].text();
  const goods* wanted = find_goods(product);
  global.purchase_timer = 0;
  if (product == global.noAdsName) show_message_async("No-ads purchase failed!");
  else if (wanted) show_message_async(wanted->failure);
  else show_debug_message("!! Invalid iapFail product was returned!!");
}

void store_log(const std::string& text) {
  if (global.showDebug) show_debug_message(text);
}

void iapDetails(const std::string& kind) {
  static constexpr struct {
    const char *kind, *key, *label;
    bool secret = false;
  } lines[] = {
      {"PURCHASE", "product", "  Product  = "},
      {"PURCHASE", "order", "  Order ID = ", true},
      {"PURCHASE", "token", "  Token    = ", true},
      {"PURCHASE", "payload", "  Payload  = ", true},
      {"PURCHASE", "receipt", "  Receipt  = ", true},
      {"PURCHASE", "time", "  Time     = "},
      {"PURCHASE", "status", "  Status   = "},
      {"PURCHASE", "response", "  Response = "},
      {"PRODUCT", "id", "  ID       = "},
      {"PRODUCT", "title", "  Title    = "},
      {"PRODUCT", "description", "  Desc     = "},
      {"PRODUCT", "price", "  Price    = "},
      {"PRODUCT", "type", "  Type     = "},
      {"PRODUCT", "verified", "  Verified = "},
  };
  static const ds_map states = {
      {0, "iap_purchased"}, {1, "iap_canceled"}, {2, "iap_refunded"}, {-1, "iap_available"}, {-3, "iap_failed"}};
  store_log("IAP " + kind);
  for (auto& line : lines) {
    const value found = global.iapEventMap[line.key];
    if (kind != line.kind || is_undefined(found)) continue;
    const bool state = std::string(line.key) == "status";
    store_log(line.label + (line.secret ? "(present)" : string(state ? states[found] : found)));
  }
}
