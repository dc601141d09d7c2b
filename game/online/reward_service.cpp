/*
 * Checks and answers the messages of the reward client. answer() decodes the body, compares digest
 * and id with the address, and lets data() pick the work by the page name. What is known of the
 * player lies in the caller's map, reached through number(): claim() adds to "spins" and spin()
 * takes from it, while days() and claim() share "day" and "claimed".
 */
#include "game/online/reward_service.h"

#include "content/rewards.h"

namespace {
constexpr int days_in_week = 7, spins_of[days_in_week] = {2, 2, 3, 3, 4, 4, 6};
constexpr int seconds_of_day = 86400;
constexpr int shuffle_after_login = 31337;

ds_map entry(real pack, real item, real amount) { return {{"p", pack}, {"i", item}, {"a", amount}}; }
}  // namespace

// Each pack owns as many of the 10000 lots as its wins says. With packs of 100 and 250, lots 0 to
// 99 win the first, 100 to 349 the second, and lots beyond the last pack win nothing.
ds_list spin_prize() {
  real lot = irandom(9999);
  for (auto& pack : reward::packs) {
    lot -= pack.wins;
    if (lot >= 0) continue;
    ds_list won = {entry(pack.number, pack.item, pack.amount)};
    if (pack.mega)
      for (int item : {reward::crates, reward::diamonds}) ds_list_add(won, entry(pack.number, item, 3));
    return won;
  }
  return {};
}

// A login and its reply are written with the first shuffle number, all else with the one that the reply brings.
web_answer reward_service::answer(const std::string& address, const std::string& body) {
  const size_t page_at = address.find("rws_") + 4, mark = address.find('?');
  const std::string page = address.substr(page_at, 7);
  if (page != "plr_lgi") keys.v_shuffleNumber = shuffle_after_login;

  const std::string asked = _krws_http_decode(keys, body);
  const auto map = json_decode(asked);
  // web_address builds the query just as a client must, so the order of auth and id and their
  // encoding count too. This stands before data(), which changes what is kept.
  if (!map ||
      address.substr(mark) != web_address("", {{"auth", _krws_http_hash(keys, asked)}, {"id", (*map)["i"].text()}}))
    return {403, ""};

  ds_map reply = {{"n", "rws"}, {"c", page.substr(0, 3)}, {"f", page.substr(4)}, {"r", 1}, {"d", data(page, *map)}};
  if (page == "plr_lgi") ds_map_set(reply, "s", string(shuffle_after_login));
  const std::string json = json_encode(reply);
  return {200, _krws_http_hash(keys, json) + "?" + _krws_http_write(keys, json)};
}

// Creates a missing or non-numeric entry as 0, then returns a reference into the map, so that
// assigning to it changes what is kept.
real& reward_service::number(const char* name) {
  if (!is_real(kept[name])) ds_map_set(kept, name, 0);
  return std::get<real>(std::ranges::find(kept.entries, value(name), &ds_map::entry::key)->item.held);
}

value reward_service::data(const std::string& page, const ds_map& asked) {
  // A player counts as new until "day" exists; due() creates it, so even listing the days ends
  // that.
  if (page == "plr_lgi") return ds_map{{"v", 1}, {"a", 1}, {"n", is_undefined(kept["day"])}};
  if (page == "its_amr") return ds_list{ds_map{{"i", real(asked["d"].text())}, {"a", number("spins")}}};
  if (page == "drw_ldl") return days();
  if (page == "drw_clm") return claim();
  if (page == "fsp_clm") return spin();
  return ds_list();
}

// ---- the days

// One day can be claimed on each date after that of the last claim. Where that is still to come, the clock was wrong:
// the claim counts as today's.
bool reward_service::due() {
  const real today = floor(now());
  number("day") = min(number("day"), today);
  return today > number("day");
}

ds_list reward_service::days() {
  if (due() && number("claimed") >= days_in_week) number("claimed") = 0;
  // Time is in days, the date being its whole part. After a claim on day 45000, at 45000.75, the
  // wait is 0.25 * 86400 = 21600 seconds.
  const real claimed = number("claimed"), wait = due() ? 0 : ceil((number("day") + 1 - now()) * seconds_of_day);
  ds_list all;
  for (int n = 0; n < days_in_week; n++) {
    const bool locked = n > claimed || (n == claimed && !due());
    ds_list_add(all, ds_map{{"p", 1}, {"l", locked}, {"c", n < claimed}, {"m", 0}, {"t", wait}});
  }
  return all;
}

ds_list reward_service::claim() {
  if (!due()) return {};
  // A full week wraps here as well, in case days() hasn't reset it: 7 becomes 0, which gives 2
  // spins and leaves "claimed" at 1.
  const real done = mod(number("claimed"), days_in_week);
  const int more = spins_of[int(done)];
  number("claimed") = done + 1;
  number("day") = floor(now());
  number("spins") += more;
  return {entry(1, reward::free_spin, more)};
}

// ---- the spins

// Nobody's first one is lost.
ds_list reward_service::spin() {
  if (number("spins") < 1) return {};
  number("spins") -= 1;
  ds_list won = prize();
  for (int again = 100; !number("spun") && won.items.empty() && again > 0; again--) won = prize();
  number("spun") = 1;
  return won;
}
