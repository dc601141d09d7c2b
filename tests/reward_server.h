// The game's own reward service on the web: what it gives is told beforehand, and its answers can be spoilt.
#pragma once
#include "game/online/reward_service.h"
#include "tests/small_server.h"

// Answers the six reward pages with the game's own reward_service and can spoil the next answer of
// a page. Each question goes to answer_to(), which takes the fault set for that page, lets the
// service work on the kept numbers and only then spoils the finished text, so a claim stays booked
// though its answer is lost. One lock guards numbers, prize and faults between the test and the
// answers.
class reward_server : public small_server {
 public:
  enum fault { none, silent, cut, foreign, damaged, forged, refused, huge, other_kind };

  reward_server() {
    for (auto* page : {"plr_lgi", "plr_lgo", "drw_ldl", "drw_clm", "fsp_clm", "its_amr"})
      on(std::string("/Rewards/rws_") + page + ".php", [this, page](const question& q) { return answer_to(page, q); });
  }
  // The handlers use members of this class, which are gone before the base class is destroyed, so
  // the door has to close here.
  ~reward_server() { close_door(); }

  std::atomic<int> day = 1;
  std::atomic<int> refusals = 0;  // of requests that aren't written as agreed
  real number(const char* name) {
    std::lock_guard safe(lock);
    return real(kept[name]);
  }
  void set(const char* name, real n) {
    std::lock_guard safe(lock);
    ds_map_set(kept, name, n);
  }
  void next_prize(const ds_list& prizes) {
    std::lock_guard safe(lock);
    prize = prizes;
  }
  void spoil(const std::string& page, fault how) {  // the next answer there
    std::lock_guard safe(lock);
    faults[page] = how;
  }

 private:
  const rws_keys keys = rws_agreed_keys();
  std::mutex lock;
  ds_map kept;
  ds_list prize;
  std::map<std::string, fault> faults;

  std::string answer_to(const std::string& page, const question& q) {
    std::lock_guard safe(lock);
    // Taking the fault also resets it, so it hits one answer; a page never spoilt starts with
    // `none`.
    const fault f = std::exchange(faults[page], none);
    // The answer is properly written but belongs to another question: its_amr gets that of
    // drw_ldl, the other pages that of its_amr.
    const std::string asked = f != other_kind ? page : page == "its_amr" ? "drw_ldl" : "its_amr";
    reward_service service{kept, keys, [this] { return real(day); }, [this] { return prize; }};
    const web_answer answer = service.answer("/Rewards/rws_" + asked + ".php?" + q.query, q.body);
    if (!answer.good()) {
      refusals++;
      return web_page("", "403 Forbidden");
    }
    std::string text = answer.text;
    if (f == damaged) text[text.size() / 2] ^= 1;
    if (f == forged) text[0] = text[0] == '0' ? '1' : '0';
    if (f == foreign) text = "<html><body>Log in to the hotel's network?</body></html>";
    if (f == huge) text += std::string(3 << 20, 'A');
    if (f == silent) return "";
    if (f == cut) return web_page(text).substr(0, 100);
    return web_page(text, f == refused ? "503 Service Unavailable" : "200 OK");
  }
};
