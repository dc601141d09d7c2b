/*
 * Builds the rim table and finds rows by binary search, which needs the ascending order asserted
 * below.
 */
#include "content/rims.h"

#include <algorithm>

constexpr rim rims[] = {
#define RIM(...) {__VA_ARGS__},
#include "content/rims.inc"
#undef RIM
};
static_assert(std::ranges::is_sorted(rims, {}, &rim::number));

std::span<const rim> all_rims() { return rims; }

const rim* find_rim(real number) {
  const int whole_number = int(number + 0.5);
  const rim* found = std::ranges::lower_bound(rims, whole_number, {}, &rim::number);
  // Rounding only picks the row to test: 1031.5 leads to 1032, which differs, so nothing is found.
  return found != std::end(rims) && found->number == number ? found : nullptr;
}

bool is_table_rim(real number) { return number >= 1 && (number < 18 || number > 43); }
