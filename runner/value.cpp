/*
 * Compares and orders loosely typed values, turns them into numbers, and does the lookups and
 * edits on the maps, lists and grids that hold them. Maps are searched entry by entry with the
 * `==` defined here, while lists and grids are sorted by `sorts_before`. Indices of single items
 * and cells pass one range check: a read outside gives undefined and a write outside is dropped,
 * save that setting a list item past the end makes the list grow. A grid is one vector, row after
 * row, so width, height and cells have to change together.
 */
#include "runner/value.h"

#include <algorithm>
#include <charconv>

#include "runner/maths.h"

// These are defined here because `entry` is still incomplete inside the class: it holds values,
// and a value can hold a map.
ds_map::ds_map() = default;
ds_map::ds_map(std::initializer_list<entry> start) {
  // A key given twice keeps its first place and takes the last item.
  for (auto& e : start) ds_map_set(*this, e.key, e.item);
}
ds_map::ds_map(const ds_map&) = default;
ds_map::ds_map(ds_map&&) noexcept = default;
ds_map& ds_map::operator=(const ds_map&) = default;
ds_map& ds_map::operator=(ds_map&&) noexcept = default;
ds_map::~ds_map() = default;
value ds_map::operator[](const value& key) const { return ds_map_find_value(*this, key); }

ds_list::ds_list(std::initializer_list<value> values) : items(values) {}
value ds_list::operator[](real index) const { return ds_list_find_value(*this, index); }
real ds_list::size() const { return items.size(); }

// single values

const std::string& value::text() const& {
  // Static, so that the reference handed out stays valid when there is no text to refer to.
  static const std::string none;
  auto* t = std::get_if<std::string>(&held);
  return t ? *t : none;
}
const ds_map& value::map() const& {
  static const ds_map none;
  auto* m = std::get_if<ds_map>(&held);
  return m ? *m : none;
}
const ds_list& value::list() const& {
  static const ds_list none;
  auto* l = std::get_if<ds_list>(&held);
  return l ? *l : none;
}
ds_map value::map() && { return std::as_const(*this).map(); }
ds_list value::list() && { return std::as_const(*this).list(); }

// 1 and 2 are the places of `real` and `whole` in the variant, so a change of its order must be
// carried over to here and to `is_undefined`.
static bool is_number(const value& v) { return v.held.index() == 1 || v.held.index() == 2; }

bool operator==(const value& a, const value& b) {
  if (is_number(a) && is_number(b)) {
    // Two wholes are compared as integers, since doubles would take 9007199254740993 and
    // 9007199254740992 for the same number.
    auto *m = std::get_if<whole>(&a.held), *n = std::get_if<whole>(&b.held);
    return m && n ? m->n == n->n : real(a) == real(b);
  }
  if (a.held.index() != b.held.index()) return false;
  if (is_string(a)) return a.text() == b.text();
  auto same = [](const ds_map::entry& x, const ds_map::entry& y) { return x.key == y.key && x.item == y.item; };
  // Both have the same kind here, and the accessor that doesn't fit gives an empty container, so
  // this covers maps, lists and two undefined values, which are equal. Maps with the same entries
  // in another order are not.
  return a.list().items == b.list().items && std::ranges::equal(a.map().entries, b.map().entries, same);
}

bool sorts_before(const value& a, const value& b) {
  // Values of rank 2 are not ordered among themselves, so a stable sort leaves them in the order
  // they had, behind numbers and texts.
  auto rank = [](const value& v) { return is_number(v) ? 0 : is_string(v) ? 1 : 2; };
  if (rank(a) != rank(b)) return rank(a) < rank(b);
  if (is_string(a)) return a.text() < b.text();
  if (!is_number(a)) return false;
  // Rounding gives each number one fixed place, which keeps the order consistent for the sort; a
  // tolerance between pairs would not. 0.1 + 0.2 and 0.3 both land on 30000000 / 1e8. Below 1e7
  // the product stays under 1e15, where a double still holds whole numbers exactly. NaN is placed
  // at 0, because it compares false with everything and would upset the sort.
  auto place = [](const value& v) -> long double {  // holds every `whole` exactly
    if (auto* n = std::get_if<whole>(&v.held)) return n->n;
    double d = double(real(v));
    if (std::isnan(d)) return 0;
    return std::fabs(d) < 1e7 ? std::nearbyint(d * 1e8) / 1e8L : d;
  };
  return place(a) < place(b);
}

bool is_real(const value& v) { return std::holds_alternative<real>(v.held); }
bool is_string(const value& v) { return std::holds_alternative<std::string>(v.held); }
bool is_undefined(const value& v) { return v.held.index() == 0; }

static std::string_view without_blanks(std::string_view text) {
  auto blank = [](char c) { return c == ' ' || (c >= '\t' && c <= '\r'); };
  while (!text.empty() && blank(text.front())) text.remove_prefix(1);
  while (!text.empty() && blank(text.back())) text.remove_suffix(1);
  return text;
}

real::real(std::string_view text) {
  std::string_view digits = without_blanks(text);
  // `from_chars` takes no leading plus, so one is cut off. "+-5" keeps its plus and is refused.
  if (digits.size() > 1 && digits[0] == '+' && digits[1] != '-') digits.remove_prefix(1);
  auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), v);
  // The whole text must be used up: " 12 " gives 12, but "12px" gives 0. "inf" and "nan" do parse
  // and are turned away by `isfinite`.
  if (error == std::errc() && end == digits.data() + digits.size() && std::isfinite(v)) return;
  v = 0;
  show_debug_message("not a number, taken as 0: " + std::string(text.substr(0, 40)));
}
real::real(const value& any) {
  if (auto* r = std::get_if<real>(&any.held)) v = r->v;
  if (auto* n = std::get_if<whole>(&any.held)) v = double(n->n);
  if (is_string(any)) v = real(any.text()).v;
}
whole int64(const value& v) {
  if (auto* n = std::get_if<whole>(&v.held)) return *n;
  if (is_string(v)) {  // in full: a double would lose the last digits
    std::string_view digits = without_blanks(v.text());
    whole n;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), n.n);
    // What isn't entirely an integer, such as "12.5" or "+5", or doesn't fit 64 bits, goes on
    // through `real`.
    if (error == std::errc() && end == digits.data() + digits.size()) return n;
  }
  return real(v);
}

// maps

static auto find(auto& entries, const value& key) {
  // A linear search by `==`, so a whole 1 finds the key of a real 1, but the text "1" doesn't.
  return std::ranges::find_if(entries, [&](auto& e) { return e.key == key; });
}
void ds_map_add(ds_map& m, const value& key, value item) {
  if (!ds_map_exists(m, key)) m.entries.push_back({key, std::move(item)});
}
void ds_map_set(ds_map& m, const value& key, value item) {
  auto at = find(m.entries, key);
  if (at == m.entries.end()) m.entries.push_back({key, std::move(item)});
  else at->item = std::move(item);
}
value ds_map_find_value(const ds_map& m, const value& key) {
  auto at = find(m.entries, key);
  return at == m.entries.end() ? value() : at->item;
}
bool ds_map_exists(const ds_map& m, const value& key) { return find(m.entries, key) != m.entries.end(); }
void ds_map_delete(ds_map& m, const value& key) {
  // The key is copied first, as it may refer to an entry of this very map, and erasing moves
  // entries about while the comparison goes on.
  std::erase_if(m.entries, [&, gone = value(key)](auto& e) { return e.key == gone; });
}
real ds_map_size(const ds_map& m) { return m.entries.size(); }
void ds_map_clear(ds_map& m) { m.entries.clear(); }

// lists

constexpr long longest = 1'000'000;  // an index beyond it is a fault, not a wish for memory

// the place of an index, or -1
static long place(real index, size_t size) {
  // The test is on the uncut number, so -0.5 counts as 0 while -1 is outside. NaN fails the
  // comparison and is outside too.
  long i = long(index);
  return index.v > -1 && i < long(size) ? i : -1;
}
void ds_list_add(ds_list& l, value item) { l.items.push_back(std::move(item)); }
void ds_list_insert(ds_list& l, real index, value item) {
  // One more than the size, so that inserting right behind the last item is allowed: with 3 items,
  // 0 to 3 pass and 4 is ignored.
  long i = place(index, l.items.size() + 1);
  if (i >= 0) l.items.insert(l.items.begin() + i, std::move(item));
}
void ds_list_set(ds_list& l, real index, value item) {
  // Checked against the limit and not the size, because a write past the end is what makes the
  // list grow. Setting place 5 of a list of two gives six items, with 0 at places 2 to 4.
  long i = place(index, longest);
  if (i < 0) return;
  if (size_t(i) >= l.items.size()) l.items.resize(size_t(i) + 1, 0);
  l.items[size_t(i)] = std::move(item);
}
void ds_list_delete(ds_list& l, real index) {
  long i = place(index, l.items.size());
  if (i >= 0) l.items.erase(l.items.begin() + i);
}
void ds_list_clear(ds_list& l) { l.items.clear(); }
real ds_list_size(const ds_list& l) { return l.items.size(); }
value ds_list_find_value(const ds_list& l, real index) {
  long i = place(index, l.items.size());
  return i < 0 ? value() : l.items[size_t(i)];
}
void ds_list_sort(ds_list& l, bool ascending) {
  // Descending order swaps the arguments instead of reversing the result, so equal items keep
  // their order both ways.
  std::ranges::stable_sort(l.items,
                           [&](auto& a, auto& b) { return ascending ? sorts_before(a, b) : sorts_before(b, a); });
}
void ds_list_shuffle(ds_list& l) {
  // Each turn fills the last open place by a swap with a drawn one. A single place left has
  // nothing to swap with, so lists of none or one stay as they are.
  for (size_t i = l.items.size(); i > 1; i--) std::swap(l.items[i - 1], l.items[size_t(int(irandom(i - 1)))]);
}

// grids

ds_grid::ds_grid(real columns, real rows) { ds_grid_resize(*this, columns, rows); }
value ds_grid::get(real column, real row) const {
  // Column and row are checked apart, since a column too large would land in the next row: with 4
  // columns, column 5 of row 0 would be cell 5, which is column 1 of row 1.
  long c = place(column, size_t(columns)), r = place(row, size_t(rows));
  return c < 0 || r < 0 ? value() : cells[size_t(r * columns + c)];
}
void ds_grid::set(real column, real row, value item) {
  long c = place(column, size_t(columns)), r = place(row, size_t(rows));
  if (c >= 0 && r >= 0) cells[size_t(r * columns + c)] = std::move(item);
}

value ds_grid_get(const ds_grid& g, real column, real row) { return g.get(column, row); }
void ds_grid_set(ds_grid& g, real column, real row, value item) { g.set(column, row, std::move(item)); }
void ds_grid_resize(ds_grid& g, real columns, real rows) {
  int w = int(max(columns, 0)), h = int(max(rows, 0));
  // The product is taken as `long`, as two sides within the limit can still overflow an `int`.
  if (w > longest || h > longest || long(w) * h > 10 * longest)
    return show_debug_message("grid too large, left as it is");
  // A new width shifts the cells: from 3 to 4 columns, column 1 of row 2 goes from cell 7 to cell
  // 9. A new height alone only adds or cuts at the end, which the `resize` below does.
  if (w != g.columns) {
    std::vector<value> moved(size_t(w) * size_t(h), 0);
    for (int y = 0; y < std::min(h, g.rows); y++)
      for (int x = 0; x < std::min(w, g.columns); x++)
        moved[size_t(y * w + x)] = std::move(g.cells[size_t(y * g.columns + x)]);
    g.cells = std::move(moved);
  }
  g.cells.resize(size_t(w) * size_t(h), 0);
  g.columns = w;
  g.rows = h;
}

// the cells of a region, corners in any order, cut to the grid
static void visit(const ds_grid& g, real x1, real y1, real x2, real y2, auto&& what) {
  // A region wholly outside leaves the first bound above the last, and the loops don't run:
  // columns 7 to 9 in a grid of 5 become 7 to 4. An empty grid ends at -1.
  int left = int(max(min(x1, x2), 0)), right = int(min(max(x1, x2), g.columns - 1));
  int top = int(max(min(y1, y2), 0)), bottom = int(min(max(y1, y2), g.rows - 1));
  for (int y = top; y <= bottom; y++)
    for (int x = left; x <= right; x++) what(x, y, g.cells[size_t(y * g.columns + x)]);
}
// Texts and undefined cells are passed over, even a text like "5", so they don't count in the mean
// either.
static void visit_numbers(const ds_grid& g, real x1, real y1, real x2, real y2, auto&& what) {
  visit(g, x1, y1, x2, y2, [&](int, int, const value& v) {
    if (is_number(v)) what(real(v));
  });
}

void ds_grid_set_grid_region(ds_grid& to, const ds_grid& from, real x1, real y1, real x2, real y2, real x, real y) {
  ds_grid copied = from;  // the regions may overlap
  // Taken from the corners before they are cut to the grid, so the cells keep their distance: for
  // a region starting at column -2, column 0 lands at x + 2.
  real left = floor(min(x1, x2)), top = floor(min(y1, y2));
  visit(copied, x1, y1, x2, y2, [&](int cx, int cy, const value& v) { to.set(x + cx - left, y + cy - top, v); });
}
real ds_grid_get_sum(const ds_grid& g, real x1, real y1, real x2, real y2) {
  real sum;
  visit_numbers(g, x1, y1, x2, y2, [&](real v) { sum += v; });
  return sum;
}
real ds_grid_get_mean(const ds_grid& g, real x1, real y1, real x2, real y2) {
  real sum, count;
  visit_numbers(g, x1, y1, x2, y2, [&](real v) { sum += v, count++; });
  return count ? sum / count : 0;
}
real ds_grid_get_min(const ds_grid& g, real x1, real y1, real x2, real y2) {
  // Starts without a value and not at 0, which would win over 3 and 5 as the least.
  std::optional<real> least;
  visit_numbers(g, x1, y1, x2, y2, [&](real v) { least = least ? min(*least, v) : v; });
  return least.value_or(0);
}
real ds_grid_get_max(const ds_grid& g, real x1, real y1, real x2, real y2) {
  std::optional<real> most;
  visit_numbers(g, x1, y1, x2, y2, [&](real v) { most = most ? max(*most, v) : v; });
  return most.value_or(0);
}
void ds_grid_sort(ds_grid& g, real column, bool ascending) {
  long c = place(column, size_t(g.columns));
  if (c < 0) return;
  auto cell = [&](int row) -> value& { return g.cells[size_t(row * g.columns + c)]; };
  // Row numbers are sorted first and whole rows moved afterwards, so no cell moves while it is
  // being compared. A column of 30, 10, 20 gives the ascending order 1, 2, 0.
  std::vector<int> order;
  for (int row = 0; row < g.rows; row++) order.push_back(row);
  std::ranges::stable_sort(
      order, [&](int a, int b) { return ascending ? sorts_before(cell(a), cell(b)) : sorts_before(cell(b), cell(a)); });
  std::vector<value> sorted;
  for (int row : order)
    for (int x = 0; x < g.columns; x++) sorted.push_back(std::move(g.cells[size_t(row * g.columns + x)]));
  g.cells = std::move(sorted);
}
real ds_grid_width(const ds_grid& g) { return g.columns; }
real ds_grid_height(const ds_grid& g) { return g.rows; }
