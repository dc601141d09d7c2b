/*
 * Turns the service's reply to a spin into money, crates, diamonds or parts, and into pictures and
 * texts to show. find_thing() decides what an item number means, and the other steps build on it.
 * slot_reward_pay() changes the player's globals and returns what it paid; slot_reward_items()
 * changes nothing and takes that list.
 */
#include "game/online/slot_reward.h"

#include "content/rewards.h"
#include "game/data/deals.h"
#include "game/global.h"
#include "game/util/format.h"

using namespace reward;

namespace {
constexpr size_t most_prizes = 3;

struct thing {
  const char* name = nullptr;  // without one there is no such thing
  const char* type = nullptr;  // of a part
  int part = 0;
};
// The four fixed things are tried first, then the packs that have a type; the first pack with this
// item number wins.
thing find_thing(real item) {
  if (item == free_spin) return {"FREE SPIN"};
  if (item == cash) return {"CASH"};
  if (item == crates) return {"CRATES"};
  if (item == diamonds) return {"DIAMONDS"};
  for (auto& pack : packs)
    if (pack.type && pack.item == item) return {pack.name, pack.type, pack.part};
  return {};
}

sprite_asset picture_of(const rws_reward& won) {
  const char* type = find_thing(won.i).type;
  return type ? find_type(type).picture : won.i == free_spin ? s_spinItems : s_slotItems;
}

// more of a thing has a larger picture
real frame_of(const rws_reward& won) {
  // Thresholds are tested from the top, so 250000 fails the first two and gets frame 3.
  if (won.i == cash) return won.a >= 1000000 ? 5 : won.a >= 500000 ? 4 : won.a >= 200000 ? 3 : won.a >= 30000 ? 2 : 1;
  if (won.i == crates) return won.a >= 3 ? 8 : 7;
  if (won.i == diamonds) return won.a >= 3 ? 10 : 9;
  return find_thing(won.i).part;
}

// A free spin adds nothing to these globals; reward_service counts its own under "spins".
void pay_out(const rws_reward& won) {
  if (won.i == cash) global.money += won.a;
  if (won.i == crates) global.crates += won.a;
  if (won.i == diamonds) global.diamonds += won.a;
  const thing item = find_thing(won.i);
  if (item.type) give_part(item.type, item.part);
  global.save = 1;
}
}  // namespace

real slot_reward_get(real pack) { return find(pack).symbol; }

std::vector<rws_reward> slot_reward_pay(const std::vector<rws_reward>& spin) {
  std::vector<rws_reward> won;
  if (spin.empty() || !find_thing(spin[0].i).name) return won;  // the first one decides
  if (!slot_reward_get(spin[0].p)) {
    show_debug_message("no reward found for: id " + string(spin[0].p));
    return won;
  }
  // Two prizes count as one, and more than three as three.
  const size_t counted = spin.size() < most_prizes ? 1 : most_prizes;
  for (size_t n = 0; n < counted; n++)
    if (find_thing(spin[n].i).name) won.push_back(spin[n]);
  for (auto& prize : won) pay_out(prize);
  return won;
}

// Every prize must be a thing that find_thing() knows, as its name is built from a char pointer
// that is null otherwise.
std::vector<reward_item> slot_reward_items(const std::vector<rws_reward>& won) {
  std::vector<reward_item> shown;
  for (auto& prize : won) {
    const std::string amount = string_thousands(prize.a);
    shown.push_back(
        {picture_of(prize), frame_of(prize), prize.i == cash ? "$" + amount : amount + "X", find_thing(prize.i).name});
  }
  return shown;
}
