// A small reward service: seven days to claim, each for two free spins, and a prize for every spin.
#pragma once
#include "game/online/rws_message.h"
#include "runner/maths.h"
#include "tests/small_server.h"

class reward_server : public small_server {
 public:
  enum fault { none, silent, cut, foreign, damaged, forged, refused, huge, other_kind };

  reward_server() {
    for (auto* page : {"plr_lgi", "plr_lgo", "drw_ldl", "drw_clm", "fsp_clm", "its_amr"})
      on(std::string("/Rewards/rws_") + page + ".php", [this, page](const question& q) { return answer_to(page, q); });
  }

  std::atomic<int> day = 0, claimed = 0, spins = 0;  // today, how many days have been claimed, free spins left
  std::atomic<int> refusals = 0;                     // of requests that aren't written as agreed
  void next_prize(const ds_list& prizes) {
    std::lock_guard safe(lock);
    prize = prizes;
  }
  void spoil(const std::string& page, fault how) {  // the next answer there
    std::lock_guard safe(lock);
    faults[page] = how;
  }

 private:
  rws_keys keys = {"BrimvaleRewards7",
                   "7C-15-E2-9A-40-BD",
                   {2,   5,   9,   14,  20,  27,  35,  44,  54,  65,  77,  88,  98, 107,
                    115, 122, 130, 139, 149, 160, 172, 185, 197, 208, 218, 231, 246},
                   48271};
  std::mutex lock;
  ds_list prize;
  std::map<std::string, fault> faults;
  fault fault_of(const std::string& page) {
    std::lock_guard safe(lock);
    return std::exchange(faults[page], none);
  }

  static ds_map reward(int p, int i, int a) { return {{"p", p}, {"i", i}, {"a", a}}; }

  std::string answer_to(const std::string& page, const question& q) {
    if (page == "plr_lgi") keys.v_shuffleNumber = 48271;
    const std::string asked = _krws_http_decode(keys, q.body);
    const auto map = json_decode(asked);
    if (!map || q.query != "auth=" + _krws_http_hash(keys, asked) + "&id=" + (*map)["i"].text()) {
      refusals++;
      return web_page("", "403 Forbidden");
    }
    ds_map reply = {{"n", "rws"}, {"c", page.substr(0, 3)}, {"f", page.substr(4)}, {"r", 1}};
    if (page == "plr_lgi") ds_map_set(reply, "s", "31337");
    ds_map_set(reply, "d", data(page, *map));
    return with_fault(fault_of(page), reply);
  }

  value data(const std::string& page, const ds_map& asked) {
    if (page == "plr_lgi") return ds_map{{"v", 1}, {"a", 1}, {"n", 0}};
    if (page == "its_amr") return ds_list{ds_map{{"i", real(asked["d"].text())}, {"a", int(spins)}}};
    if (page == "drw_ldl") {
      ds_list days;
      for (int n = 0; n < 7; n++)
        ds_list_add(days, ds_map{{"p", 1}, {"l", n > day}, {"c", n < claimed}, {"m", 0}, {"t", n > day ? 3600 : 0}});
      return days;
    }
    if (page == "drw_clm" && claimed <= day) {
      claimed++, spins += 2;
      return ds_list{reward(1, 1, 2)};
    }
    if (page == "fsp_clm" && spins > 0) {
      spins--;
      std::lock_guard safe(lock);
      return prize;
    }
    return ds_list();
  }

  std::string written(const ds_map& reply) const {
    const std::string json = json_encode(reply);
    std::string text = base64_encode(json.substr(1, json.size() - 2));
    const size_t length = text.size();
    for (size_t n = keys.d_listEncode.size(); n-- > 0;)
      if (size_t(keys.d_listEncode[n]) < length) text.insert(size_t(keys.d_listEncode[n]), "x");
    return _krws_http_hash(keys, json) + "?" + _krws_http_shuffle(text, _krws_http_number(keys, text));
  }
  std::string with_fault(fault f, ds_map reply) {
    if (f == other_kind) ds_map_set(reply, "c", "its"), ds_map_set(reply, "f", "lgi");
    std::string text = written(reply);
    if (reply["c"] == "plr" && f == none) keys.v_shuffleNumber = 31337;
    if (f == damaged) text[text.size() / 2] ^= 1;
    if (f == forged) text[0] = text[0] == '0' ? '1' : '0';
    if (f == foreign) text = "<html><body>Log in to the hotel's network?</body></html>";
    if (f == huge) text += std::string(3 << 20, 'A');
    if (f == silent) return "";
    if (f == cut) return web_page(text).substr(0, 100);
    return web_page(text, f == refused ? "503 Service Unavailable" : "200 OK");
  }
};
