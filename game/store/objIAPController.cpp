#include "game/store/objIAPController.h"

#include "game/global.h"
#include "game/store/purchases.h"
#include "runner/files.h"
#include "runner/services.h"

OBJECT(objIAPController);

constexpr int most_products = 129;

void objIAPController::create() {
  global.showDebug = !global.disable_debug_scripts;
  show_debug_message("IAP INITIALIZED");
  if (!file_exists("productList.txt"))
    return store_log("!!! productList.txt is missing - the list was not created !!!");
  if (read_products()) iap_activate(products);
  else store_log("!!! Errors in values provided for your IAPs in productList.txt - the list was not activated !!!");
  if (global.showDebug) file_write_all("temp.txt", json_encode(products));
  open_record();
}

// A header, whether the first product removes the adverts, then an id, a kind and a title for each.
bool objIAPController::read_products() {
  const file list = file_text_open_read("productList.txt");
  const auto line = [&] {
    const std::string text = file_text_read_string(list);
    file_text_readln(list);
    return text;
  };
  line();
  const bool sells_no_ads = line() == "1";
  if (!sells_no_ads) show_debug_message("No-Ads IAP not required.");

  bool good = true;
  int n = 0;
  const auto check = [&](bool right, const std::string& what) {
    if (!right) store_log("!!! Error in " + what + " value for product " + string(n) + "!!!");
    good = good && right;
  };
  for (; n < most_products && !file_text_eof(list); n++) {
    const std::string id = line(), kind = line(), title = line();
    check(!id.empty(), "name");
    check(kind == "0" || kind == "1", "consumable");
    check(!title.empty(), "title");
    ds_map_set(products, id, ds_map{{"itemType", kind == "1" ? "Durable" : "Consumable"}, {"title", title}});
    if (n > 0 || !sells_no_ads) continue;
    global.noAdsName = id;
    show_debug_message("No-Ads IAP found = " + id);
  }
  global.numIAPs = n;
  return good;
}

// A record that somebody changed counts as none.
void objIAPController::open_record() {
  auto& record = global.saveData;
  record = ds_map_secure_load(purchase_record).value_or(ds_map());
  if (record.entries.empty()) {
    if (file_delete(purchase_record)) store_log("data.dat has been modified by user");
    record = {{"ads", !global.ads_paid_away}, {"coins", 0}, {"slots", 2}};
    for (auto& product : products.entries) ds_map_set(record, product.key, 0);
    ds_map_secure_save(record, purchase_record);
    restores = 1;
  }
  global.adsEnabled = real(record["ads"]) && !global.ads_paid_away;  // perhaps on another machine
  global.coins = real(record["coins"]);
  // what isn't consumed yet is delivered again
  for (auto& product : products.entries)
    if (is_consumable(product.key.text())) ds_map_set(record, product.key, 0);
}

void objIAPController::step() {
  if (global.purchase_timer > 0) global.purchase_timer -= 1;
  if (restores && iap_status() == 1) {
    restores = 0;
    iap_restore_all();
  }
  for (; global.start_game && !waits.empty(); waits.pop_front()) {
    global.iapEventMap = iap_purchase_details(waits.front());
    iapDetails("PURCHASE");
    if (global.iapEventMap["status"] == 0) iapSuccess();
    else iapFail();
  }
}

void objIAPController::async_iap(const ds_map& event) {
  enum { product = 1, purchase, consume, restore };
  switch (int(real(event["type"]))) {
    case product:
      global.iapEventMap = iap_product_details(event["index"]);
      iapDetails("PRODUCT");
      global.module_set_details = 1;
      break;
    case purchase: waits.push_back(real(event["index"])); break;
    case consume:
      store_log("IAP CONSUME\n  Product  = " + event["product"].text());
      ds_map_set(global.saveData, event["product"], 0);
      break;
    case restore:
      store_log(std::string("IAP RESTORE\n  Result   = ") + (event["result"] == 1 ? "Success" : "Fail"));
      break;
  }
}
