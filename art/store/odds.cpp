// What is in a crate: pages that join into one strip, shown at half size.
#include <algorithm>
#include <climits>

#include "art/store/prizes.h"
#include "content/part_types.h"
#include "content/prizes.h"

namespace {
// Draws the pages that tell what a crate holds and how likely it is. Frame 0 is the close button,
// frame 1 lists the tiers, frames 2 to 13 give three pages to each of the four tiers, and later
// frames are the last page. For a tier page kinds_of counts the prizes of that tier by type, and
// show_kind turns a count into a share of the tier. Tiers count from 1 in these calls but from 0
// in the arrays, hence the tier - 1.
const struct {
  const char* name;
  colour accent;
} tiers[] = {{"STREET", 0x4ac878}, {"SPORT", 0x3a98f0}, {"RACE", 0xb44ce4}, {"LEGEND", 0xffb02e}};

// The type is compared as text with the type of a prize. In the table below the count stays 0;
// kinds_of fills it in its own copy.
struct kind {
  std::string_view type;
  sign s;
  const char* name;
  int count = 0;  // of a tier's prizes
};
// The order here settles which of two equally frequent kinds comes first. A type without an entry
// gets no card, though its prizes still count in the total that show_kind divides by.
const kind kinds[] = {{types::rims, sign::rim, "RIMS"},
                      {types::decals, sign::decal, "DECALS"},
                      {cash_prize, sign::money, "CASH"},
                      {types::brakes, sign::brake, "BRAKES"},
                      {types::paint, sign::spray, "PAINTS"},
                      {types::roofrack, sign::roof_box, "ROOF RACKS"},
                      {types::tires, sign::tire, "TIRES"},
                      {types::spoiler, sign::spoiler, "SPOILERS"},
                      {types::engine, sign::engine, "ENGINES"},
                      {types::turbo, sign::turbo, "TURBOS"},
                      {types::intercooler, sign::intercooler, "INTERCOOLERS"},
                      {types::ecu, sign::chip, "ECUS"},
                      {types::exhaust, sign::muffler, "EXHAUSTS"},
                      {types::intake, sign::filter, "INTAKES"},
                      {types::suspension, sign::spring, "SUSPENSION"},
                      {types::pistons, sign::piston, "PISTONS"},
                      {types::bodykit, sign::body_kit, "BODYKITS"},
                      {types::towhook, sign::hook, "TOWHOOKS"},
                      {types::seats, sign::seat, "SEATS"},
                      {types::tintlight, sign::lamp, "LIGHT TINTS"}};

// the most frequent ones first
std::vector<kind> kinds_of(int tier) {
  // A copy, so the counts of one tier never reach the next call.
  std::vector<kind> found(std::begin(kinds), std::end(kinds));
  for (auto& k : found)
    k.count = int(std::ranges::count(crate_prizes(tier), k.type, [](auto& p) { return std::string_view(p.type); }));
  // A kind that the tier lacks would take up a card with 0.0%.
  std::erase_if(found, [](auto& k) { return !k.count; });
  // Stable, so equal counts keep the order of the table.
  std::ranges::stable_sort(found, std::greater(), &kind::count);
  return found;
}

// The tier needs at least one cash prize: with none, the starting values INT_MAX and 0 would be
// printed.
std::string cash_in(int tier) {
  int least = INT_MAX, most = 0;
  for (auto& p : crate_prizes(tier))
    if (std::string_view(p.type) == cash_prize) least = std::min(least, p.number), most = std::max(most, p.number);
  return dollars(least) + " TO " + dollars(most);
}

// Takes a share from 0 to 1 and rounds it to tenths of a percent: 0.1234 becomes 123 tenths, so
// "12.3%".
std::string percent(double v) {
  int tenths = int(v * 1000 + 0.5);
  return std::to_string(tenths / 10) + "." + std::to_string(tenths % 10) + "%";
}
void show_kind(canvas& c, int x, int y, int h, int tier, const kind& k) {
  const colour accent = tiers[tier - 1].accent;
  plaque(c, x, y, 216, h, 8, accent.dark(0.2)), c.round(x + 2, y + 3, 212, h - 5, 6, look::raised);
  int middle = y + h / 2 + 1;
  c.round(x + 8, y + 11, 72, h - 20, 6, look::edge);
  if (k.s == sign::money) cash(c, x + 14, middle - 30, 60, 2);
  else show(c, k.s, x + 20, middle - 24, 48);
  shadowed(c, x + 90, middle - 24, k.name, white);
  // Each prize weighs the same, so 3 of 40 gives "7.5%".
  c.text(x + 90, middle - 4, percent(double(k.count) / double(crate_prizes(tier).size())), accent.light(0.3), 2);
}
}  // namespace

DRAW(sp_iap_crate_info) {
  if (frame == 0) {
    canvas t(40, 40);
    button_look b;
    b.face = 0xffb4b0, b.corner = 5;
    box in = button(t, 0, 10, 30, 30, b);
    show(t, sign::cross, in.x + 5, in.y + 4, 18, 0x4a2a30, clear);
    return c.put(t.enlarged(2), 0, 0);
  }
  canvas p(512, 512);
  // The two rims run from the top edge to the bottom, so they carry on from page to page in the
  // strip.
  p.rect(0, 0, 512, 512, look::ground), p.rect(8, 0, 2, 512, look::rim), p.rect(502, 0, 2, 512, look::rim);
  if (frame == 1) {
    title(p, {0, 30, 512, 40}, "WHAT IS IN A CRATE", bands({white, 0xffe8a0, 0xffd060}), 3);
    centred(p, {0, 84, 512, 16}, "EACH CRATE HOLDS ONE PRIZE FROM ONE OF FOUR TIERS", look::words);
    for (int i = 0; i < 4; i++) {
      const auto& t = tiers[i];
      int y = 122 + i * 92;
      plaque(p, 40, y, 432, 80, 8, t.accent), p.round(43, y + 4, 426, 73, 6, look::raised);
      crates(p, 54, y + 10, 60, i > 0);
      p.text(134, y + 28, t.name, t.accent.light(0.25), 2),
          p.text(330, y + 22, percent(crate_odds[i] / 101.0), white, 3);
    }
  } else if (frame < 14) {
    // Frame 9 gives 7 / 3 + 1 = tier 3 and page 7 % 3 = 1, its second page.
    const int tier = (frame - 2) / 3 + 1;
    const auto& t = tiers[tier - 1];
    const auto found = kinds_of(tier);
    int page = (frame - 2) % 3, y = 24;
    if (page == 0) {
      p.slab(10, 10, 492, 50, t.accent.dark(0.45), {t.accent, 2}, {t.accent, 2});
      title(p, {10, 10, 492, 50}, std::string(t.name) + " TIER", white, 3);
      y = 78;
    }
    // the kinds fill two pages, the cash the third
    int all = int(found.size()), first = (all / 2 + 1) / 2 * 2, from = page ? first : 0, to = page ? all : first;
    // `first` is even, so page 0 leaves no half row. 13 kinds split into 6 and 7: three rows of
    // 140 under the heading, then four of 119. A tier needs three kinds or more, or one of the
    // pages has no rows to divide by.
    int rows = (to - from + 1) / 2, step = (500 - y) / rows;
    for (int i = from; page < 2 && i < to; i++)
      show_kind(p, 34 + (i - from) % 2 * 228, y + (i - from) / 2 * step, step - 14, tier, found[size_t(i)]);
    // The tier number also picks the picture: a bundle for the first, the full case for the
    // fourth.
    if (page == 2) {
      centred(p, {0, 20, 512, 30}, "CASH IN THIS TIER", look::words, 2);
      p.round(106, 66, 300, 300, 12, look::raised), cash(p, 136, 76, 240, tier);
      title(p, {0, 384, 512, 40}, cash_in(tier), look::gold, 2);
      centred(p, {0, 436, 512, 16}, "ALL PRIZES OF A TIER ARE EQUALLY LIKELY", look::dim);
    }
  } else {
    title(p, {0, 26, 512, 40}, "AND ONE OF YOUR OWN", bands({white, 0xffe8a0, 0xffd060}), 2);
    p.round(156, 80, 200, 96, 8, look::raised), show(p, sign::brush, 216, 88, 80);
    centred(p, {0, 186, 512, 16}, "THE RACE TIER CAN HOLD ONE MORE CUSTOM DECAL", look::words);
    centred(p, {0, 216, 512, 24}, "GOOD LUCK!", look::accent, 2);
  }
  c.put(p.enlarged(2), 0, 0);
}
