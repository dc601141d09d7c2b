// What a phone would bring: a social network, a store and adverts. Real ones can take their place behind the same
// functions.
#include <random>

#include "runner/boxes.h"
#include "runner/files.h"
#include "runner/loop.h"
#include "runner/services.h"

static bool for_developers() { return setting("developer", "") == "1"; }
// Without the developer's setting every test wish reads as empty, so a setting left behind has no
// effect on players.
static std::string wished(const char* name) { return for_developers() ? setting(name, "") : ""; }

// the social network: nobody is logged in, unless a developer's setting names a test player

static std::optional<real> login_step;
// Answers from the step after the login on, as a real network would not reply at once: logged in
// at step 100, the player is known from 101. Until then, and after a logout, the answer is empty.
static std::string of_player(const std::string& what) {
  return login_step && step_count > *login_step && facebook_available() ? what : "";
}
bool facebook_available() { return !wished("social_test_id").empty(); }
void facebook_init() {}
void facebook_login(const ds_list&, real) {
  // A second login while one stands keeps the first step, so the player doesn't vanish for a step.
  if (!login_step) login_step = step_count;
}
void facebook_logout() { login_step = {}; }
std::string facebook_status() { return of_player("AUTHORISED"); }
std::string facebook_user_id() { return of_player(wished("social_test_id")); }
std::string facebook_accesstoken() { return of_player("test"); }

// The store is closed, but for developers: theirs charges nothing. The setting "test_store" says what comes of a
// purchase: "refuse", "delay" or "repeat"; else it just works.

constexpr const char* bought_file = "store.dat";
constexpr real long_wait = 150;  // steps
// The "type" of a store event, by which the game tells them apart.
enum { product_event = 1, purchase_event, consume_event, restore_event };
// The "status" of a purchase, as report() stores it.
enum { purchase_done = 0, purchase_cancelled = 1, purchase_failed = -3 };

// Empty until iap_activate has read a list; iap_status tells that state from a closed store.
static std::optional<ds_map> products;
// Grows until stand_ins_close. Events carry an index into it, so removing an entry earlier would
// make waiting indices point to the wrong purchase.
static std::vector<ds_map> purchases;
static bool buying = false;
// The report of a delayed purchase, empty when none is waiting. It is due at late_step.
static std::function<void()> late_report;
static real late_step;

static bool store_open() { return products && for_developers(); }

// what was paid for and not consumed, with the number of its order
static ds_map bought() { return ds_map_secure_load(bought_file).value_or(ds_map()); }

// Stores the purchase first and then posts its index, which the game gives to
// iap_purchase_details. The order number is read from the file, so pay_for must have saved it
// before a purchase is reported as done.
static void report(const std::string& product, const std::string& payload, int status) {
  purchases.push_back({{"product", product},
                       {"order", bought()[product].text()},
                       {"token", "test"},
                       {"payload", payload},
                       {"receipt", ""},
                       {"time", date_time_string(date_current_datetime())},
                       {"status", status},
                       {"response", ""}});
  post_event(event_kind::iap, {{"type", purchase_event}, {"index", int(purchases.size()) - 1}});
}
static void report_all() {
  for (auto& e : bought().entries) report(e.key.text(), "", purchase_done);
}

// Takes the list as JSON text or as a map. One that can't be read leaves an earlier list in force.
// In an open store it posts an event for each product and then reports what is paid for but not
// consumed, so a purchase cut short in an earlier run turns up again.
void iap_activate(const value& list) {
  std::optional<ds_map> read = is_string(list) ? json_decode(list.text()) : list.map();
  if (!read) return show_debug_message("store: the list of products can't be read");
  products = read;
  if (!store_open()) return;
  for (size_t i = 0; i < products->entries.size(); i++)
    post_event(event_kind::iap, {{"type", product_event}, {"index", int(i)}});
  report_all();
}
void stand_ins_step() {
  if (!late_report || step_count < late_step) return;
  // Freed before the report, so that iap_status no longer says a purchase is running when it
  // comes.
  buying = false;
  // Emptied before it is called, so it runs once, and a new report set during the call would not
  // be wiped.
  std::exchange(late_report, {})();
}
// -2 without a list, -1 when closed, 2 during a purchase, 1 when ready.
real iap_status() { return !products ? -2 : !store_open() ? -1 : buying ? 2 : 1; }

// Puts a made-up order number under the product and saves it. False means it couldn't be saved,
// and the caller then reports a failure.
static bool pay_for(const std::string& product) {
  ds_map all = bought();
  std::random_device chance;
  ds_map_set(all, product, "test-" + std::to_string(chance()) + "-" + std::to_string(chance()));
  return ds_map_secure_save(all, bought_file);
}

// Each way through ends in a report, at once or from the box's answer. `buying` holds from the
// opening of the box to its answer, and through the wait of a delayed purchase, so two can't
// overlap.
void iap_acquire(const std::string& product, const std::string& payload) {
  ds_map details = iap_product_details(product);
  // The details are also empty when the store is closed, so this covers that case as well as an
  // unknown product.
  if (details.entries.empty() || buying) return report(product, payload, purchase_failed);
  if (ds_map_exists(bought(), product)) return report(product, payload, purchase_done);  // nobody pays twice
  message_box b;
  b.text = "Test store: nothing is charged\n\n" + details["title"].text();
  b.buttons = {"BUY", "CANCEL"};
  // Copies product and payload, because the answer comes when the references of this call may be
  // gone. The wish is read at the answer, not at the opening.
  b.answered = [=](int button) {
    const std::string wish = wished("test_store");
    buying = false;
    // 0 is BUY, the first button. Whatever else ends the box counts as cancelled.
    if (button != 0) return report(product, payload, purchase_cancelled);
    // "refuse" is tested first, so pay_for doesn't run and nothing is stored.
    if (wish == "refuse" || !pay_for(product)) return report(product, payload, purchase_failed);
    // The product is already paid for and saved here; just the report waits. At step 1000 it is
    // set for step 1150. If the game closes before that, the next iap_activate reports the
    // purchase from the file.
    if (wish == "delay") {
      buying = true;
      late_step = step_count + long_wait;
      late_report = [=] { report(product, payload, purchase_done); };
      return;
    }
    // "repeat" reports one order twice: two entries in `purchases` with the same order number, to
    // try whether the game hands out the goods twice.
    for (int times = wish == "repeat" ? 2 : 1; times > 0; times--) report(product, payload, purchase_done);
  };
  // Set before the box opens, so that it can't overwrite the false of an answer.
  buying = true;
  open_box(std::move(b));
}
// Once the product is out of the file, iap_acquire opens the box for it again instead of reporting
// it as owned.
void iap_consume(const std::string& product) {
  ds_map all = bought();
  ds_map_delete(all, product);
  ds_map_secure_save(all, bought_file);
  post_event(event_kind::iap, {{"type", consume_event}, {"product", product}});
}
// The closing event comes after the purchases, so the game knows by it that no more will follow.
void iap_restore_all() {
  report_all();
  post_event(event_kind::iap, {{"type", restore_event}, {"result", 1}});
}

// Finds a product by its place in the list or by its key. An empty map means no such product or a
// closed store; iap_acquire relies on that.
ds_map iap_product_details(const value& index_or_id) {
  if (!store_open()) return {};
  auto& all = products->entries;
  for (size_t i = 0; i < all.size(); i++)
    if (all[i].key == index_or_id || value(int(i)) == index_or_id)
      return {{"id", all[i].key},      {"title", all[i].item.map()["title"]},   {"description", ""},
              {"price", "TEST STORE"}, {"type", all[i].item.map()["itemType"]}, {"verified", 1}};
  return {};
}
ds_map iap_purchase_details(real index) {
  long i = long(index);
  return i >= 0 && i < long(purchases.size()) ? purchases[size_t(i)] : ds_map();
}

// Adverts: one of our own, which can be closed at any time. A developer's setting "test_advert" makes it "fail", or
// "silent": nothing ever comes.

constexpr double video_seconds = 5;
static bool adverts_ready = false;
static real log_level = 6;  // 0 says nothing

static void advert_log(char level, const std::string& what) {
  // Warnings need a level above 2, the rest above 3. So 3 shows warnings alone, and the starting 6
  // shows both.
  if (log_level > (level == 'w' ? 2 : 3)) show_debug_message(std::string("game: ") + level + " --- ISA --- " + what);
}

// Each event has its line in the log. One that ends in a blank tells more.
static void tell(const char* type, const char* name, int value = 1, const ds_map& more = {}) {
  static constexpr struct {
    const char *type, *name;
    char level;
    const char* line;
  } lines[] = {
      {"Interstitial", "LoadReady", 'i', "interstitialDidLoad"},
      {"Interstitial", "AdOpened", 'i', "interstitialDidOpen"},
      {"Interstitial", "ShowSuccess", 'i', "interstitialDidShow"},
      {"Interstitial", "ShowFail", 'w', "interstitialDidFailToShowWithError --- "},
      {"Interstitial", "AdClosed", 'i', "interstitialDidClose"},
      {"Offerwall", "availabilityChanged", 'i', "offerwallHasChangedAvailability --- "},
      {"Offerwall", "ShowSuccess", 'i', "offerwallDidShow"},
      {"Offerwall", "ShowFailed", 'w', "offerwallDidFailToShowWithError --- "},
      {"Offerwall", "AdClosed", 'i', "offerwallDidClose"},
      {"Offerwall", "ReceiveCredit", 'i', "didReceiveOfferwallCredits --- "},
      {"Offerwall", "FailGettingCredit", 'w', "didFailToReceiveOfferwallCreditsWithError --- "},
      {"RewardedVideo", "AdRewarded", 'i', "didReceiveRewardForPlacement --- "},
      {"RewardedVideo", "AdFailed", 'w', "rewardedVideoDidFailToShowWithError --- "},
      {"RewardedVideo", "AdOpened", 'i', "rewardedVideoDidOpen"},
      {"RewardedVideo", "AdClosed", 'i', "rewardedVideoDidClose"},
      {"RewardedVideo", "AdStarted", 'i', "rewardedVideoDidStart"},
      {"RewardedVideo", "AdEnded", 'i', "rewardedVideoDidEnd"},
  };
  // The event is posted whether or not the table has a line for it; the table serves the log.
  ds_map event = {{"type", type}, {"name", name}, {"value", value}};
  for (auto& [key, item] : more.entries) ds_map_set(event, key, item);
  post_event(event_kind::social, event);
  for (auto& [of, what, level, line] : lines) {
    if (std::string_view(of) != type || std::string_view(what) != name) continue;
    // "didReceiveRewardForPlacement --- " gets its details appended, while "interstitialDidOpen"
    // is logged as it stands.
    const bool tells_more = std::string_view(line).ends_with(' ');
    // Warnings have a fixed reason, as they come from the test setting. The others show the extra
    // entries as JSON, or the bare value if there are none.
    const std::string detail = level == 'w'           ? "as the test wants it"
                               : more.entries.empty() ? string(value)
                                                      : json_encode(more);
    advert_log(level, line + (tells_more ? detail : ""));
  }
}

static bool adverts_started() {
  if (!adverts_ready) advert_log('w', "check_engine - run isa_init first");
  return adverts_ready;
}
static real done(const std::string& what) {
  advert_log('i', what + " done");
  return 1;
}

// Under "fail" the failure event is all that comes, and under "silent" nothing does; `answered` is
// not called in either case. Otherwise the order is AdOpened, the box, then AdStarted for a timed
// advert or ShowSuccess for one without a time. AdClosed is left to `answered`.
static void show_advert(const char* type, const char* failure, const std::string& text, double seconds,
                        std::function<void(int)> answered) {
  const std::string wish = wished("test_advert");
  if (wish == "fail") return tell(type, failure, 0);
  if (wish == "silent") return;
  tell(type, "AdOpened");
  message_box b;
  b.text = text;
  b.buttons = {"CLOSE"};
  b.covers = true;
  b.seconds = seconds;
  b.answered = std::move(answered);
  open_box(std::move(b));
  tell(type, seconds > 0 ? "AdStarted" : "ShowSuccess");
}

// Must come first: the other calls that start or show adverts return 0 until it has run.
real isa_init(const std::string&) { return adverts_ready = true; }
real isa_rv_init(const std::string&, const std::string&) { return adverts_started() ? done("isa_rv_init") : 0; }
real isa_is_init(const std::string&, const std::string&) { return adverts_started() ? done("isa_is_init") : 0; }
real isa_ow_init(const std::string&, const std::string&) { return adverts_started() ? done("isa_ow_init") : 0; }
real isa_log_level(real level) { return log_level = int(level); }
real isa_validate() {
  if (adverts_started()) show_debug_message("adverts: our own, always ready");
  return adverts_ready;
}

real isa_is_available() {
  if (adverts_started()) advert_log('i', "isa_is_available is available");
  return adverts_ready;
}
real isa_is_load() {
  if (!adverts_started()) return 0;
  tell("Interstitial", "LoadReady");
  return done("isa_is_load");
}
// The result 1 says that the call was taken, not that an advert was seen. What came of it is told
// by the events.
real isa_is_show(const std::string& place) {
  if (!adverts_started()) return 0;
  show_advert("Interstitial", "ShowFail", "HOUSE ADVERT\nThank you for playing!", 0,
              [](int) { tell("Interstitial", "AdClosed"); });
  return done("isa_is_show on " + place);
}
real isa_rv_show(const std::string& place) {
  if (!adverts_started()) return 0;
  show_advert("RewardedVideo", "AdFailed", "HOUSE ADVERT\nWatch it to the end for your reward.", video_seconds,
              [](int button) {
                // The box ends by its clock or by CLOSE, and just the clock earns the reward.
                // AdClosed follows in both cases, after the reward, so the game can take it as the
                // end.
                if (button == time_is_up) {
                  tell("RewardedVideo", "AdRewarded", 1, {{"rewardName", "reward"}, {"rewardAmount", 1}});
                  tell("RewardedVideo", "AdEnded");
                }
                tell("RewardedVideo", "AdClosed");
              });
  return done("isa_rv_show on " + place);
}

// The offerwall has no offers: it opens, credits nothing and closes.
real isa_ow_show(const std::string& place) {
  if (!adverts_started()) return 0;
  const bool fails = wished("test_advert") == "fail";
  // The event's value is 0 or 1: whether there is an offerwall to open.
  tell("Offerwall", "availabilityChanged", !fails);
  if (fails) {
    tell("Offerwall", "ShowFailed", 0);
    tell("Offerwall", "FailGettingCredit", 0);
  } else {
    tell("Offerwall", "ShowSuccess");
    tell("Offerwall", "ReceiveCredit", 1, {{"credits", 0}, {"totalCredits", 0}, {"totalCreditsFlag", 0}});
    tell("Offerwall", "AdClosed");
  }
  return done("isa_ow_show on " + place);
}

// Back to the starting values, so the next game begins without a login, a list or adverts.
// Products paid for stay in their file, even if their late report is dropped here.
void stand_ins_close() {
  login_step = {};
  products = {};
  purchases.clear();
  late_report = {};
  buying = adverts_ready = false;
  log_level = 6;
}
