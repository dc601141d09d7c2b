#include "game/online/slot_reward.h"

#include "content/part_types.h"
#include "game/data/deals.h"
#include "game/global.h"
#include "game/util/format.h"

namespace {
constexpr int first_pack = 9, last_pack = 27;
constexpr size_t most_prizes = 3;

enum { free_spin = 1, cash, crates, diamonds };
const struct {
  const char* name;
  const char* type = nullptr;  // of a part
  int number = 0;
} items[] = {{""},
             {"FREE SPIN"},
             {"CASH"},
             {"CRATES"},
             {"DIAMONDS"},
             {"BLACK GEM TURBO", types::turbo, 26},
             {"MATTE BLACK", types::paint, 83},
             {"MATTE GRAY", types::paint, 84},
             {"MATTE WHITE", types::paint, 85},
             {"PREMIUM DARK CHROME", types::paint, 73},
             {"VANTA BLACK", types::paint, 74},
             {"NEON YELLOW", types::paint, 75},
             {"PR X BLACK", types::intercooler, 13}};

bool exists(real item) { return item > 0 && item < real(std::size(items)); }

sprite_asset picture_of(const rws_reward& won) {
  const char* type = items[int(won.i)].type;
  return type ? find_type(type).picture : won.i == free_spin ? s_spinItems : s_slotItems;
}

// more of a thing has a larger picture
real frame_of(const rws_reward& won) {
  if (won.i == cash) return won.a >= 1000000 ? 5 : won.a >= 500000 ? 4 : won.a >= 200000 ? 3 : won.a >= 30000 ? 2 : 1;
  if (won.i == crates) return won.a >= 3 ? 8 : 7;
  if (won.i == diamonds) return won.a >= 3 ? 10 : 9;
  return items[int(won.i)].number;
}

void pay_out(const rws_reward& won) {
  if (won.i == cash) global.money += won.a;
  if (won.i == crates) global.crates += won.a;
  if (won.i == diamonds) global.diamonds += won.a;
  const auto& item = items[int(won.i)];
  if (item.type) give_part(item.type, item.number);
  global.save = 1;
}
}  // namespace

real slot_reward_get(real pack) { return pack >= first_pack && pack <= last_pack ? pack - first_pack + 1 : real(0); }

std::vector<rws_reward> slot_reward_pay(const std::vector<rws_reward>& spin) {
  std::vector<rws_reward> won;
  if (spin.empty() || !exists(spin[0].i)) return won;  // the first one decides
  if (!slot_reward_get(spin[0].p)) {
    show_debug_message("no reward found for: id " + string(spin[0].p));
    return won;
  }
  for (auto& prize : spin)
    if (exists(prize.i) && won.size() < most_prizes) won.push_back(prize);
  for (auto& prize : won) pay_out(prize);
  return won;
}

std::vector<reward_item> slot_reward_items(const std::vector<rws_reward>& won) {
  std::vector<reward_item> shown;
  for (auto& prize : won) {
    const std::string amount = string_thousands(prize.a);
    shown.push_back(
        {picture_of(prize), frame_of(prize), prize.i == cash ? "$" + amount : amount + "X", items[int(prize.i)].name});
  }
  return shown;
}
