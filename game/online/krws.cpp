/*
 * Talks to the rewards service through the single orws_control, which holds the keys, the pending
 * requests and the queues of answers. send adds the common entries to a request, hashes and
 * encodes its JSON and stores the handle. The answer passes _krws_http_read, which decodes it and
 * compares its hash, then take_reply, which lets the request's reader file it in the client. The
 * game polls the pending handles and takes results from the queues. krws_init comes first, then a
 * login whose reply must switch on both version and extension before rewards can be asked for.
 */
#include "game/online/krws.h"

#include "game/global.h"
#include "game/online/orws_control.h"
#include "game/online/slot_reward.h"
#include "runner/services.h"

namespace {
// 65536 characters; a longer reply is dropped before it is decoded.
constexpr size_t longest_reply = 1 << 16;

orws_control& client() { return first<orws_control>(); }

// ---- telling what happens

enum { error = 2, warning, info, debug };

// A lower level is graver, and a message passes while its level doesn't exceed the limit:
// krws_init's default of 3 lets error (2) and warning (3) through and drops info (4) and debug
// (5). The level must be one of the four, as it indexes the names. Whatever passes sets
// global.vtest_rwsError, even a mere info.
void _krws_error(const std::string& operation, int level, const std::string& message) {
  static const char* const names[] = {"ERROR", "WARNING", "INFO", "DEBUG"};
  const auto& rws = client();
  const std::string name = std::string("RWS ") + names[level - error];
  if (level > rws.vrws_debugErrorLevel) return;
  global.vtest_rwsError = 1;
  show_debug_message(name + " (" + operation + ") === " + message);
  // A second, separate limit decides what the player sees; a third decides whether an error or
  // warning also ends the game.
  if (level > rws.vrws_debugShowErrorLevel) return;
  if (level < info) show_error(name + " === " + message, level <= rws.vrws_debugAbortOnErrorLevel);
  else show_message_async(name + " === " + message);
}

// The order of the tests matters: client() may be asked for its address only once the object is
// known to exist. A login is let through unready, since it is what makes the client ready. The
// complaint goes straight to the log because _krws_error needs a client as well.
bool may_send(const std::string& operation) {
  const char* missing = !instance_exists<orws_control>() ? "orws_control not found, run krws_init first"
                        : client().v_url.empty()         ? "vrws_serverUrl not set, run krws_init first"
                        : operation != "krws_player_login" && !krws_is_ready() ? "run krws_player_login first"
                                                                               : nullptr;
  if (missing) show_debug_message("RWS ERROR (" + operation + ") === " + missing);
  return !missing;
}

// ---- requests

std::optional<ds_map> _krws_http_read(const std::string& reply) {
  // A reply is its hash, a '?' and the encoded JSON. What is too long or unreadable gives nothing,
  // and the caller stops there; a hash that doesn't match gives an empty map instead.
  if (reply.size() > longest_reply) return {};
  const size_t mark = reply.find('?');  // without one all of it is read, in vain
  const std::string json = _krws_http_decode(client(), reply.substr(mark + 1));
  _krws_error("_krws_http_read", debug, json);
  auto read = json_decode(json);
  if (!read) {
    // a foreign page in the service's place is told once, and only to somebody who waits for rewards
    const bool tell = instance_exists<o_dailyReward>() && !std::exchange(client().told_corrupted, true);
    _krws_error("_krws_http_read", tell ? error : warning, "Message corrupted!");
    return {};
  }
  // The hash is taken over the decoded text, so decoding has to come first. The empty map lacks
  // the three words that take_reply compares with the page, so no reader runs on it.
  if (reply.substr(0, mark) != _krws_http_hash(client(), json)) return ds_map();  // forged: it says nothing
  if (ds_map_exists(*read, "m")) show_message_async(string((*read)["m"]));
  return read;
}

using reader = std::string (*)(orws_control&, const ds_map&);  // says what it has found, for those who watch

// Pages are called rws_drw_clm.php, and their replies carry the same three words.
void take_reply(const std::string& page, const std::string& kind, reader read, const ds_map& reply) {
  const auto word = [&](const char* key) { return string(reply[key]); };
  // The words "rws", "drw" and "clm" make "rws_drw_clm"; a reply that names another page than the
  // one asked is not read.
  const bool fits = word("n") + "_" + word("c") + "_" + word("f") == page;
  // The reader runs here, inside the building of the message, and that is what stores the rewards.
  // It must stay ahead of the return below, or they would arrive only while v_debug is set.
  const std::string found = fits ? "Result: " + word("r") + read(client(), reply)
                                 : "Data mishmash: " + word("n") + " " + word("c") + " " + word("f");
  if (!client().v_debug) return;
  const std::string told = "Recieved " + kind + "   #" + found;
  if (fits) show_message_async(told);
  show_debug_message(told);
}

// The common way out for requests. `pending` names the client's field that keeps the handle, so
// each kind of request is waited for on its own, and `read` is what will file the answer.
bool send(const std::string& operation, request orws_control::*pending, const std::string& page,
          const std::string& kind, ds_map entries, reader read) {
  auto& rws = client();
  if (!krws_has_player()) {
    _krws_error(operation, error, "wrong player id");
    return false;
  }
  // Has to see the caller's entries alone, so it runs before the common ones are added.
  if (const std::string taken = rws_reserved_key(entries); !taken.empty())
    show_error("'" + taken + "' key not allowed", true);
  ds_map_set(entries, "i", rws.v_playerId);
  ds_map_set(entries, "v", "0.3.4");
  // Makes two otherwise equal requests differ in their text, and so in their hash.
  ds_map_set(entries, "s", string(irandom_range(100, 99999999)));
  std::string decoy;  // means nothing, too
  // Draws a letter from a to z again until it hits one that isn't a key yet, so the decoy can't
  // overwrite "i", "v", "s" or an entry of the caller. At least one letter must be left free, or
  // the loop wouldn't end.
  do decoy = std::string(1, char('a' + int(irandom(25))));
  while (ds_map_exists(entries, decoy));
  ds_map_set(entries, decoy, string(irandom(99)));

  // Made after the last entry, since the hash in the address and the encoded body both come from
  // this text.
  const std::string json = json_encode(entries), address = rws.v_url + page + ".php";
  _krws_error(operation, debug, json);
  const request sent =
      request_send(web_address(address, {{"auth", _krws_http_hash(rws, json)}, {"id", rws.v_playerId}}),
                   _krws_http_write(rws, json), rws, [page, kind, read](const web_answer& answer) {
                     const auto reply = answer.good() ? _krws_http_read(answer.text) : std::nullopt;
                     if (reply) take_reply(page, kind, read, *reply);
                   });
  _krws_error(operation, debug, address);
  if (rws.*pending) _krws_error(operation, info, "Last request still pending");
  _krws_error(operation, info, "http request sent id: " + string(sent ? sent->id : -1));
  // Returning before the handles are swapped leaves an earlier request waiting when the new one
  // couldn't go out.
  if (!sent) return false;
  (rws.*pending)->instance_destroy();  // its answer isn't waited for any more
  rws.*pending = sent;
  return true;
}

// ---- what replies hold

real number(const value& v) { return is_real(v) ? real(v) : real(0); }
real whole_number(const value& v) { return whole(number(v)); }

std::vector<rws_reward> rewards(const ds_map& reply) {
  // Entries of "d" that aren't maps are passed over, fields that aren't numbers count as 0, and a
  // negative amount becomes 0.
  std::vector<rws_reward> found;
  for (const value& entry : reply["d"].list().items)
    if (auto* of = std::get_if<ds_map>(&entry.held))
      found.push_back({whole_number((*of)["p"]), whole_number((*of)["i"]), max(whole_number((*of)["a"]), 0)});
  // A list that holds no reward still gives one of zeros, so whoever waits has something to read:
  // "d" as [] yields {0, 0, 0}. A reply whose "d" is no list yields nothing.
  if (found.empty() && std::holds_alternative<ds_list>(reply["d"].held)) found.push_back({});
  return found;
}
// Counts the raw entries of "d", also those that rewards() passed over, and describes only the
// last reward found.
std::string told(const char* counted, const ds_map& reply, const std::vector<rws_reward>& found) {
  const std::string all = std::string("   #") + counted + ": " + string(reply["d"].list().size());
  if (found.empty()) return all;
  const rws_reward& last = found.back();
  return all + (last.p ? "   #ItempackID: " + string(last.p) : "") + "   #ItemID: " + string(last.i) +
         "   #ItemAmount: " + string(last.a);
}

std::string read_login(orws_control& rws, const ds_map& reply) {
  const value data = reply["d"], shuffle = reply["s"];
  // Without the map the flags and the shuffle number stay as they were.
  if (!std::holds_alternative<ds_map>(data.held)) return "";
  rws.v_versionMatch = number(data.map()["v"]);
  rws.v_extensionActive = number(data.map()["a"]);
  rws.v_playerNew = number(data.map()["n"]);
  // The number may come as text or as a number. At most ten digits are let through, which
  // std::stoll can always hold, and the range is checked afterwards: "3000000000" has ten digits
  // but exceeds INT32_MAX, so the number in use stays. An empty or mixed text becomes 0 and is
  // refused likewise.
  const std::string digits = is_string(shuffle) ? shuffle.text() : is_real(shuffle) ? string(real(shuffle)) : "";
  const bool good = !digits.empty() && digits.size() <= 10 && digits.find_first_not_of("0123456789") == digits.npos;
  const int64_t next = good ? std::stoll(digits) : 0;
  if (next >= 1 && next <= INT32_MAX) rws.v_shuffleNumber = next;
  return "#Active: " + string(rws.v_extensionActive) + "#VersionMatch: " + string(rws.v_versionMatch) +
         "#NewPlayer: " + string(rws.v_playerNew);
}

std::string read_days(orws_control& rws, const ds_map& reply) {
  const value data = reply["d"];
  if (!std::holds_alternative<ds_list>(data.held)) return "";
  // Emptied only once a real list is there, so a reply without one keeps the days known before.
  rws.d_listDailyRewardsList.clear();
  for (const value& entry : data.list().items) {
    auto* of = std::get_if<ds_map>(&entry.held);
    // A skipped entry leaves no gap: the days after it move up by one.
    if (!of || !ds_map_exists(*of, "p")) continue;
    const auto set = [&](const char* key) { return bool(number((*of)[key])); };
    rws.d_listDailyRewardsList.push_back(
        {set("l"), set("c"), set("m"), is_real((*of)["t"]) ? std::optional(real((*of)["t"])) : std::nullopt});
  }
  return "   #RewardsInList: " + string(real(rws.d_listDailyRewardsList.size()));
}

// Adds behind what is still unread, so several replies can wait and are read in the order they
// came.
std::string queue(std::deque<rws_reward>& to, const char* counted, const ds_map& reply) {
  const auto found = rewards(reply);
  to.insert(to.end(), found.begin(), found.end());
  return told(counted, reply, found);
}
std::string read_claim(orws_control& rws, const ds_map& reply) {
  return queue(rws.d_listDailyRewards, "RewardsCount", reply);
}
std::string read_amount(orws_control& rws, const ds_map& reply) {
  return queue(rws.d_listItemsAmount, "ItemsCount", reply);
}
std::string read_spin(orws_control& rws, const ds_map& reply) {
  const auto found = rewards(reply);
  // One spin is one entry, however many prizes it has. A reply without rewards adds an entry too,
  // so krws_freespin_waits turns true either way.
  rws.d_listFreeSpinRewards.push_back(slot_reward_pay(found));
  return told("RewardsCount", reply, found);
}

// Hands out the oldest entry and removes it, so each is read once; an empty queue gives nothing.
template <class T>
std::optional<T> take_first(std::deque<T>& from) {
  if (from.empty()) return {};
  T taken = std::move(from.front());
  from.pop_front();
  return taken;
}
}  // namespace

// ---- the client

bool krws_init(const std::string& address, const std::string& password, real error_level) {
  show_debug_message("$$$$$$$ START krws_init");
  if (!instance_exists<orws_control>()) instance_create<orws_control>(32, 32);
  auto& rws = client();
  // An initialised client keeps its address, password and levels. To change them it has to be
  // destroyed first, as krws_player_logout does.
  if (rws.v_init) {
    _krws_error("krws_init", warning, "already initialised");
    return false;
  }
  rws.v_url = address.empty() ? std::string(own_services) + "/Rewards/" : address;
  rws.v_password = password;
  rws.vrws_debugErrorLevel = error_level;
  rws.v_init = 1;
  _krws_error("krws_init", info, "initialised");
  // Comes last, because may_send wants the address and _krws_error measures against the level set
  // above.
  if (address.empty()) krws_player_login("here", global.name);  // our own asks for none
  return true;
}

// An id of a single character counts as none, and send refuses it.
bool krws_has_player() { return client().v_playerId.size() > 1; }
// Both checks read flags that only a login's reply sets, so a client with no answered login isn't
// ready.
bool krws_is_ready() {
  return client().v_init && !krws_player_is_logining() && krws_check_version() && krws_check_extension();
}
bool krws_check_version() { return bool(client().v_versionMatch); }
bool krws_check_extension() { return bool(client().v_extensionActive); }

bool krws_debug_set(real error_level, std::optional<real> show_level, std::optional<real> abort_level,
                    std::optional<bool> tell_replies) {
  auto& rws = client();
  rws.vrws_debugErrorLevel = error_level;
  rws.vrws_debugShowErrorLevel = show_level.value_or(rws.vrws_debugShowErrorLevel);
  rws.vrws_debugAbortOnErrorLevel = abort_level.value_or(rws.vrws_debugAbortOnErrorLevel);
  rws.v_debug = tell_replies.value_or(rws.v_debug);
  // Measured against the level just set: it shows up in the log from 4 upwards.
  _krws_error("krws_debug_set", info, "debug levels changed");
  return true;
}

// A login and its reply are written with the first keys; the reply brings the next ones.
bool krws_player_login(const std::string& id, const std::string& name) {
  if (!may_send("krws_player_login")) return false;
  auto& rws = client();
  // Stored before sending, since send refuses without a player and writes this id into the
  // request. It stays when the login fails, which lets krws_player_login_again repeat it.
  rws.v_playerId = id;
  rws.v_playerName = name;
  rws.v_shuffleNumber = rws_agreed_keys().v_shuffleNumber;
  return send("krws_player_login", &orws_control::v_requestIdPlayerLogin, "rws_plr_lgi", "Login response",
              {{"n", name}}, read_login);
}
// Also tries again when the login was answered but version or extension was off, since the client
// isn't ready then either. The name and id go in as copies because the login writes to the fields
// they come from.
bool krws_player_login_again() {
  const auto& rws = client();
  return krws_has_player() && !krws_is_ready() && !krws_player_is_logining() &&
         krws_player_login(std::string(rws.v_playerId), std::string(rws.v_playerName));
}
bool krws_player_is_logining() { return bool(client().v_requestIdPlayerLogin); }
bool krws_player_is_new() { return bool(client().v_playerNew); }
bool krws_player_check_id(const std::string& id) { return client().v_playerId == id; }

// The answer only tells that it has come: whoever asked is gone by then.
bool krws_player_logout() {
  auto& rws = client();
  // A player who never got in sends nothing, but is forgotten all the same.
  const bool sent = krws_is_ready() &&
                    send("krws_player_logout", &orws_control::v_requestIdPlayerLogout, "rws_plr_lgo", "", {}, nullptr);
  // Copied before the client is destroyed. The address is read from the settings, not from v_url:
  // for our own service v_url is filled in, and krws_init would take it for a foreign one and skip
  // its login.
  const std::string address = setting("reward_address", ""), password = rws.v_password;
  // Handed on to the new client, so krws_player_is_loginingout still tells of the logout.
  const request pending = rws.v_requestIdPlayerLogout;
  rws.instance_destroy();
  // Here `error` is the level, 2: the new client logs nothing milder until krws_debug_set raises
  // it.
  krws_init(address, password, error);
  client().v_requestIdPlayerLogout = pending;
  return sent;
}
bool krws_player_is_loginingout() { return bool(client().v_requestIdPlayerLogout); }

// ---- daily rewards

bool krws_dailyreward_list_load() {
  // may_send has to come first, as send already relies on the client being there.
  return may_send("krws_dailyreward_list_load") &&
         send("krws_dailyreward_list_load", &orws_control::v_requestIdDailyRewardsList, "rws_drw_ldl",
              "Daily Reward list", {}, read_days);
}
bool krws_dailyreward_list_is_loading() { return bool(client().v_requestIdDailyRewardsList); }
// Refers to the client's own list: the next list reply refills it and a logout destroys its owner,
// so don't hold on to it.
const std::vector<rws_day>& krws_dailyreward_list() { return client().d_listDailyRewardsList; }

bool krws_dailyreward_claim() {
  return may_send("krws_dailyreward_claim") && send("krws_dailyreward_claim", &orws_control::v_requestIdDailyRewards,
                                                    "rws_drw_clm", "Daily Reward", {}, read_claim);
}
bool krws_dailyreward_is_claiming() { return bool(client().v_requestIdDailyRewards); }
std::optional<rws_reward> krws_dailyreward_read() { return take_first(client().d_listDailyRewards); }

// ---- free spins

bool krws_freespin_claim() {
  return may_send("krws_freespin_claim") && send("krws_freespin_claim", &orws_control::v_requestIdFreeSpinRewards,
                                                 "rws_fsp_clm", "FreeSpin Reward", {}, read_spin);
}
bool krws_freespin_is_claiming() { return bool(client().v_requestIdFreeSpinRewards); }
std::optional<std::vector<rws_reward>> krws_freespin_read() { return take_first(client().d_listFreeSpinRewards); }
bool krws_freespin_waits() { return !client().d_listFreeSpinRewards.empty(); }

// ---- how many there are of an item

bool krws_item_amount_get(real item) {
  // The item travels as text under "d"; the answer joins the queue that krws_item_amount_read
  // empties.
  return may_send("krws_item_amount_get") && send("krws_item_amount_get", &orws_control::v_requestIdItemsAmount,
                                                  "rws_its_amr", "Items amount", {{"d", string(item)}}, read_amount);
}
bool krws_item_amount_is_geting() { return bool(client().v_requestIdItemsAmount); }
std::optional<rws_reward> krws_item_amount_read() { return take_first(client().d_listItemsAmount); }
