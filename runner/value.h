// Data that is loose by nature (saves, table cells, replies), and the containers that hold it.
#pragma once
#include <deque>
#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "runner/real.h"

struct value;

// A list grows when it is written past its end; what lies between reads 0.
struct ds_list {
  std::vector<value> items;

  ds_list() = default;
  ds_list(std::initializer_list<value> values);
  value operator[](real index) const;  // outside: undefined
  real size() const;
};

// Keys are numbers or texts and stay in the order in which they came.
struct ds_map {
  struct entry;
  std::vector<entry> entries;

  ds_map();
  ds_map(std::initializer_list<entry> start);
  ds_map(const ds_map&);
  ds_map(ds_map&&) noexcept;
  ds_map& operator=(const ds_map&);
  ds_map& operator=(ds_map&&) noexcept;
  ~ds_map();
  value operator[](const value& key) const;  // missing: undefined
};

struct value {
  std::variant<std::monostate, real, whole, std::string, ds_map, ds_list> held;

  value() = default;
  value(real n) : held(n) {}
  value(int n) : held(real(n)) {}
  value(double n) : held(real(n)) {}
  value(bool n) : held(real(n)) {}
  value(whole n) : held(n) {}
  value(const char* text) : held(std::string(text)) {}
  value(std::string text) : held(std::move(text)) {}
  value(ds_map map) : held(std::move(map)) {}
  value(ds_list list) : held(std::move(list)) {}

  // Empty for anything else. What is read from a passing value is a copy, so that it may be kept.
  const std::string& text() const&;
  const ds_map& map() const&;
  const ds_list& list() const&;
  std::string text() && { return std::as_const(*this).text(); }
  ds_map map() &&;
  ds_list list() &&;
};

struct ds_map::entry {
  value key, item;
};

// a number never equals a text; comparing them is no error
bool operator==(const value& a, const value& b);
// reals before texts, reals by their value to eight decimals, texts byte by byte
bool sorts_before(const value& a, const value& b);

bool is_real(const value& v);  // false for `whole`
bool is_string(const value& v);
bool is_undefined(const value& v);
whole int64(const value& v);

void ds_map_add(ds_map& m, const value& key, value item);  // does nothing when the key exists
void ds_map_set(ds_map& m, const value& key, value item);
value ds_map_find_value(const ds_map& m, const value& key);
bool ds_map_exists(const ds_map& m, const value& key);
void ds_map_delete(ds_map& m, const value& key);
real ds_map_size(const ds_map& m);
void ds_map_clear(ds_map& m);

void ds_list_add(ds_list& l, value item);
void ds_list_insert(ds_list& l, real index, value item);
void ds_list_set(ds_list& l, real index, value item);
void ds_list_delete(ds_list& l, real index);
void ds_list_clear(ds_list& l);
real ds_list_size(const ds_list& l);
value ds_list_find_value(const ds_list& l, real index);
void ds_list_sort(ds_list& l, bool ascending);
void ds_list_shuffle(ds_list& l);

// Cells are addressed column first and start at 0.
struct ds_grid {
  int columns = 0, rows = 0;
  std::vector<value> cells;

  ds_grid() = default;
  ds_grid(real columns, real rows);
  value get(real column, real row) const;
  void set(real column, real row, value item);
  explicit operator bool() const { return columns > 0; }
};

value ds_grid_get(const ds_grid& g, real column, real row);
void ds_grid_set(ds_grid& g, real column, real row, value item);
void ds_grid_resize(ds_grid& g, real columns, real rows);  // keeps the cells that stay
void ds_grid_set_grid_region(ds_grid& to, const ds_grid& from, real x1, real y1, real x2, real y2, real x, real y);
real ds_grid_get_sum(const ds_grid& g, real x1, real y1, real x2, real y2);
real ds_grid_get_mean(const ds_grid& g, real x1, real y1, real x2, real y2);
real ds_grid_get_min(const ds_grid& g, real x1, real y1, real x2, real y2);
real ds_grid_get_max(const ds_grid& g, real x1, real y1, real x2, real y2);
void ds_grid_sort(ds_grid& g, real column, bool ascending);
real ds_grid_width(const ds_grid& g);
real ds_grid_height(const ds_grid& g);

// One line of text, closed by a check sum. What can't be read whole is not read at all.
std::string ds_list_write(const ds_list& l);
std::string ds_map_write(const ds_map& m);
std::string ds_grid_write(const ds_grid& g);
std::optional<ds_list> ds_list_read(const std::string& text);
std::optional<ds_map> ds_map_read(const std::string& text);
std::optional<ds_grid> ds_grid_read(const std::string& text);

std::string json_encode(const ds_map& m);
std::optional<ds_map> json_decode(const std::string& text);

// Arrays that grow when written past the end. An index is cut to a whole number; a negative one, or one above
// 32000, touches nothing. A deque, so that a cell stays where it is while others are added.
template <class T>
struct arr {
  std::deque<T> cells;

  arr() = default;
  arr(std::initializer_list<T> start) : cells(start) {}
  T& operator[](real index) {
    long i = long(index);
    if (i < 0 || i > 32000) return nowhere();
    if (i >= long(cells.size())) cells.resize(size_t(i) + 1);
    return cells[size_t(i)];
  }
  const T& operator[](real index) const {
    long i = long(index);
    return i < 0 || i >= long(cells.size()) ? nowhere() : cells[size_t(i)];
  }
  auto begin() { return cells.begin(); }
  auto end() { return cells.end(); }
  auto begin() const { return cells.begin(); }
  auto end() const { return cells.end(); }

 private:
  static T& nowhere() {
    static T cell;
    return cell = T();
  }
};
template <class T>
using arr2 = arr<arr<T>>;

template <class T>
real array_length_1d(const arr<T>& a) {
  return a.cells.size();
}
template <class T>
real array_height_2d(const arr2<T>& a) {
  return a.cells.size();
}
template <class T>
real array_length_2d(const arr2<T>& a, real row) {
  return a[row].cells.size();
}
