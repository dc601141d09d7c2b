// Reads from the names of the rims what colour their pictures have.
#include <algorithm>
#include <map>
#include <vector>

#include "art/wheels/polar.h"
#include "content/rims.h"

// Turns the names of rims into a look for each picture frame: whether it is drawn, a name, a
// number of spokes and a colour. Rims are first grouped by the frame they use; each then votes for
// a colour, by a word in its name or else by the letter code at its end. If too few vote, the
// frame takes its colour from a fixed series, by its place among frames of the same family.
// Spokes, lips and cambered lips run through the same steps with another field of the rim, and
// each table is built once, on first use.
constexpr colour silver{0xc4cad2}, coal{0x34373f}, gold{0xe2b23c}, bronze{0xa8753c}, gunmetal{0x6a717d},
    pearl{0xf0f1f3}, red{0xd8283a}, blue{0x2f6fe0}, teal{0x2fc4bd}, pink{0xff7cc6}, copper{0xd27844}, green{0x46d04a},
    yellow{0xf6d92e}, orange{0xff7c22}, purple{0x8a48dc}, sky{0x78c8f8}, mirror{0xdfe6ec}, rust{0x9a5c38};
// frames of one name differ in this order
constexpr colour series[] = {silver, coal, gold, bronze, gunmetal, pearl, red, blue, teal};

// Upper and lower case count as different, which is why the table below lists some words twice.
static bool says(const std::string& name, const char* word) { return name.find(word) != std::string::npos; }

static colour named_colour(const std::string& name) {
  static const std::pair<const char*, colour> words[] = {
      {"Black", coal},    {"BLACK", coal},      {"BLK", coal},       {"Blk", coal},      {"Gun Metal", gunmetal},
      {"GM", gunmetal},   {"Gray", gunmetal},   {"Gold", gold},      {"GOLD", gold},     {"24K", gold},
      {"Copper", copper}, {"Bronze", bronze},   {"Teal", teal},      {"Dolphins", teal}, {"Kawaii", pink},
      {"Pink", pink},     {"Valentines", pink}, {"Red", red},        {"RED", red},       {"Bloodshot", red},
      {"White", pearl},   {"Ghost", pearl},     {"Blue", blue},      {"Blie", blue},     {"Neon", green},
      {"Green", green},   {"Yellow", yellow},   {"Orange", orange},  {"Fire", orange},   {"Purple", purple},
      {"Skies", sky},     {"CANDY", pink},      {"CHROME", mirror},  {"Silver", silver}, {"Sil", silver},
      {"Alloy", silver},  {"ALLOY", silver},    {"Rot Steel", rust}, {"Carbon", coal},   {"Shadow", coal},
      {"Sakura", pink},   {"Meteor", orange},   {"Aurora", teal},    {"Unicorn", pink},  {"Diamond", sky}};
  // The first match in table order wins, not the first word in the name: "Gold Black" gives coal,
  // because "Black" is listed earlier.
  for (auto& [word, c] : words)
    if (says(name, word)) return c;
  return clear;
}

// The last letters of a name: "YB" is yellow on black. The lip shows the first, the spokes the last colour.
static colour coded_colour(const std::string& name, bool lip) {
  static const char* const families[] = {"SL Gens",  "SL Ratz", "BASELINE", "VX FORCE", "VX MODULAR", "RACING HEART",
                                         "TE38",     "COSMOS",  "Cosmos",   "Bladez",   "WORX",       "Equip 5",
                                         "AV Sport", "AV Form", "Advent S", "VX TRI"};
  // Only these families are read by code. In other names a short ending such as "GT" need not mean
  // colours.
  if (std::ranges::none_of(families, [&](const char* f) { return says(name, f); })) return clear;
  const size_t blank = name.rfind(' ');
  if (blank == std::string::npos) return clear;
  std::string code = name.substr(blank + 1);
  // "WORX YB DEEP" has its code one word earlier: the text between the last two blanks, "YB".
  if (code == "DEEP" && blank > 0) {
    const size_t before = name.rfind(' ', blank - 1);
    code = before == std::string::npos ? "" : name.substr(before + 1, blank - before - 1);
  }
  if (code.empty() || code.size() > 3) return clear;
  static const std::map<char, colour> letters{{'B', coal},   {'S', silver}, {'G', gold},   {'R', red},  {'W', pearl},
                                              {'Y', yellow}, {'O', orange}, {'P', purple}, {'T', teal}, {'C', copper},
                                              {'M', bronze}, {'A', sky},    {'N', green},  {'L', blue}, {'H', pink}};
  // One unknown letter rejects the whole code. This check also keeps at() below from throwing.
  for (char c : code)
    if (!letters.contains(c)) return clear;
  // A single letter is the colour of the spokes, and the lip stays silver.
  if (code.size() == 1 && lip) return silver;
  // Comes before the general rule, where B would mean coal: "BY" gives a blue lip with yellow
  // spokes.
  if (lip && code[0] == 'B' && code.size() == 2) return blue;
  return letters.at(lip ? code.front() : code.back());
}

static std::string family(const std::string& name) {  // "RS16C" and "RS16A" are one family
  const size_t n = name.size();
  if (n > 2 && name[n - 1] >= 'A' && name[n - 1] <= 'I' &&
      (name[n - 2] == ' ' || (name[n - 2] >= '0' && name[n - 2] <= '9')))
    return name.substr(0, n - 1);
  return name;
}

// `frame` selects the field of the rim that holds its picture number, so one routine serves all
// three tables.
static std::vector<rim_look> looks(int frames, int rim::*frame, bool lip) {
  std::vector<rim_look> all(static_cast<size_t>(frames));
  std::vector<std::vector<const rim*>> users(all.size());
  // Numbers outside the table are skipped. The pointers are kept beyond this loop, so the rims
  // must outlive it.
  for (const rim& r : all_rims())
    if (r.*frame >= 0 && r.*frame < frames) users[size_t(r.*frame)].push_back(&r);
  std::map<std::string, int> seen;
  for (size_t i = 0; i < all.size(); i++) {
    if (users[i].empty()) continue;
    rim_look& look = all[i];
    look.drawn = true;
    look.name = users[i][0]->name;
    look.spokes = 0;
    std::vector<colour> votes;
    for (const rim* r : users[i]) {
      look.spokes = std::max(look.spokes, r->spoke_count);
      colour c = named_colour(r->name);
      if (!c.a) c = coded_colour(r->name, lip);
      if (c.a) votes.push_back(c);
    }
    // Counts the earlier frames of the family. It goes up for each frame in use, even one coloured
    // by vote, so the order of frames affects the result.
    const int place = seen[family(look.name)]++;
    // At least half of the rims must have voted: with three rims two votes are enough, one is not.
    // On a tie the colour voted for first wins.
    if (votes.size() * 2 >= users[i].size() && !votes.empty()) {
      look.face = *std::ranges::max_element(votes, {}, [&](colour c) { return std::ranges::count(votes, c); });
      // The first frame of a family keeps the pure colour; later ones turn darker and lighter in
      // turn so that they can be told apart.
      if (place) look.face = place % 2 ? look.face.dark(0.3) : look.face.light(0.3);
    } else {
      // Nine colours, then from the start again: place 9 is silver like place 0.
      look.face = series[size_t(place) % std::size(series)];
      if (lip && place && look.name.size() % 2) look.face = silver;  // a polished lip round coloured spokes
    }
  }
  return all;
}

// Built on the first call and kept, so the reference stays valid. `frame` must lie between 0 and
// 402, and the two functions below have their own limits, 324 and 18.
const rim_look& spoke_look(int frame) {
  static const auto all = looks(403, &rim::rim_spoke, false);
  return all[size_t(frame)];
}
const rim_look& lip_look(int frame) {
  static const auto all = looks(325, &rim::rim_back_lip, true);
  return all[size_t(frame)];
}
const rim_look& camber_look(int frame) {
  static const auto all = looks(19, &rim::camber_lip, true);
  return all[size_t(frame)];
}
