/*
 * Builds random names by stringing vowels and consonants together in turn. totro decides on the
 * length and on what each place calls for, and draw picks a fitting piece from one of the two
 * tables, the heavier ones more often. Rules about place keep clusters that are hard to say away
 * from the start or the end.
 */
#include "game/car/driver_names.h"

#include <span>

#include "runner/maths.h"

namespace {
// where a syllable may stand
enum { at_end = 1, at_start = 2, inside = 4, anywhere = at_end | at_start | inside };

// The weight is a share, not a percentage: it counts against the sum of the pieces that may stand
// in the same place.
struct syllable {
  const char* text;
  int may_stand;
  int weight = 1;
};

constexpr syllable vowels[] = {
    {"a", anywhere, 12}, {"e", anywhere, 12}, {"i", anywhere, 12}, {"o", anywhere, 12}, {"u", anywhere, 12},
    {"ae", anywhere},    {"ai", anywhere},    {"ao", anywhere},    {"au", anywhere},    {"aa", anywhere},
    {"ea", anywhere},    {"eo", anywhere},    {"eu", anywhere},    {"ee", anywhere},    {"ia", anywhere},
    {"io", anywhere},    {"iu", anywhere},    {"ii", anywhere},    {"oa", anywhere},    {"oe", anywhere},
    {"oi", anywhere},    {"ou", anywhere},    {"oo", anywhere},    {"eau", anywhere},   {"y", anywhere},
    {"'", inside},
};
constexpr int no_end = at_start | inside, no_start = at_end | inside;
constexpr syllable consonants[] = {
    {"b", anywhere, 3}, {"c", anywhere, 3}, {"d", anywhere, 3}, {"f", anywhere, 3}, {"g", anywhere, 3},
    {"h", anywhere, 3}, {"j", anywhere, 3}, {"k", anywhere, 3}, {"l", anywhere, 3}, {"m", anywhere, 3},
    {"n", anywhere, 3}, {"p", anywhere, 3}, {"r", anywhere, 3}, {"s", anywhere, 3}, {"t", anywhere, 3},
    {"v", anywhere, 3}, {"w", anywhere, 3}, {"x", anywhere},    {"y", anywhere},    {"z", anywhere},
    {"qu", no_end},     {"wh", no_end},     {"sc", anywhere},   {"ch", anywhere},   {"gh", anywhere},
    {"ph", anywhere},   {"sh", anywhere},   {"th", anywhere},   {"st", anywhere},   {"str", no_end},
    {"ck", no_start},   {"nk", no_start},   {"rk", no_start},   {"ss", no_start},   {"sk", anywhere},
    {"cl", no_end},     {"fl", no_end},     {"gl", no_end},     {"kl", no_end},     {"ll", no_end},
    {"pl", no_end},     {"sl", no_end},     {"br", no_end, 2},  {"cr", no_end},     {"dr", no_end, 2},
    {"fr", no_end, 2},  {"gr", no_end, 2},  {"kr", no_end, 2},  {"pr", no_end},     {"sr", no_end},
    {"tr", no_end},
};

// A lottery by weight. For a vowel at the start the weights add up to 80, so "a" wins with 12 of
// 80 tickets. Ticket 12 is still 0 after "a" and drops below zero at "e", which is taken. Pieces
// that may not stand there use up no tickets.
std::string draw(std::span<const syllable> table, int place) {
  int total = 0;
  for (auto& s : table)
    if (s.may_stand & place) total += s.weight;
  int ticket = int(irandom(total - 1));
  for (auto& s : table)
    if (s.may_stand & place && (ticket -= s.weight) < 0) return s.text;
  return "";
}
}  // namespace

// Each round starts from an empty name, so the earlier ones only use up random numbers. A count of
// 0 gives an empty name.
std::string totro(real min_syllables, real max_syllables, real count) {
  std::string name;
  for (real made = 0; made < count; made += 1) {
    name.clear();
    // Both ends are included: 2 and 5 give 2 to 4 pieces.
    const real syllables = irandom_range(min_syllables, max_syllables - 1);
    bool vowel(irandom(1));
    for (real i = 1; i <= syllables; i += 1, vowel = !vowel) {
      // A name of one piece counts as a start, because that is tested first.
      const int place = i == 1 ? at_start : i == syllables ? at_end : inside;
      name += vowel ? draw(vowels, place) : draw(consonants, place);
    }
    name = string_upper(string_copy(name, 1, 1)) + string_delete(name, 1, 1);
  }
  return name;
}
