// JSON texts from and to maps.
#include <nlohmann/json.hpp>
#include <unordered_map>

#include "runner/maths.h"

using nlohmann::json;

// Declared ahead: maps and lists write values, which may hold maps and lists again.
static void write(std::string& out, const value& v);
static void write(std::string& out, const std::string& text) {
  // Bytes that aren't valid UTF-8 become the replacement character; by default dump() would throw.
  out += json(text).dump(-1, ' ', false, json::error_handler_t::replace);
}
static void write(std::string& out, const ds_map& m) {
  out += '{';
  for (auto& e : m.entries) {
    if (&e != &m.entries.front()) out += ',';
    write(out, string(e.key));
    out += ':';
    write(out, e.item);
  }
  out += '}';
}
static void write(std::string& out, const ds_list& l) {
  out += '[';
  for (auto& item : l.items) {
    if (&item != &l.items.front()) out += ',';
    write(out, item);
  }
  out += ']';
}
static void write(std::string& out, real n) {
  // A whole number below 1e15 goes out without a point, 3 rather than 3.0. JSON has no infinity or
  // NaN, so these become 0.
  bool is_whole = std::fabs(n.v) < 1e15 && n.v == std::trunc(n.v);
  out += !std::isfinite(n.v) ? "0" : is_whole ? std::to_string(long(n)) : json(n.v).dump();
}
static void write(std::string& out, const value& v) {
  if (auto* n = std::get_if<real>(&v.held)) write(out, *n);
  else if (auto* w = std::get_if<whole>(&v.held)) out += std::to_string(w->n);
  else if (is_string(v)) write(out, v.text());
  else if (auto* m = std::get_if<ds_map>(&v.held)) write(out, *m);
  else if (auto* l = std::get_if<ds_list>(&v.held)) write(out, *l);
  else out += "null";
}
std::string json_encode(const ds_map& m) {
  std::string out;
  write(out, m);
  return out;
}

// Deeper nesting makes begin() return false, which ends the parse, and json_decode gives nothing.
constexpr size_t most_levels = 64;

// Builds values while the text is read, so that keys keep their order and depth is limited.
struct json_reader : nlohmann::json_sax<json> {
  struct level {
    value made;
    std::string key;
    std::unordered_map<std::string, size_t> places;  // a key that comes twice: the last one counts
  };
  // Containers still being filled, outermost first. A finished one moves into the one around it,
  // or into whole_text when there is none.
  std::vector<level> open;
  value whole_text;

  bool take(value v) {
    if (open.empty()) return whole_text = std::move(v), true;
    auto& top = open.back();
    if (auto* l = std::get_if<ds_list>(&top.made.held)) return l->items.push_back(std::move(v)), true;
    auto& entries = std::get<ds_map>(top.made.held).entries;
    // In {"a":1,"b":2,"a":3} the second a finds place 0 and overwrites its item, so the result is
    // a 3, b 2, in that order.
    auto [known, fresh] = top.places.try_emplace(top.key, entries.size());
    if (fresh) entries.push_back({top.key, std::move(v)});
    else entries[known->second].item = std::move(v);
    return true;
  }
  bool begin(value container) {
    if (open.size() == most_levels) return false;
    open.push_back({std::move(container), {}, {}});
    return true;
  }
  bool end() {
    // Moved out before the pop, which destroys the level; take() must then see the parent on top,
    // whose key is still the one this container belongs to.
    value done = std::move(open.back().made);
    open.pop_back();
    return take(std::move(done));
  }

  bool null() override { return take({}); }
  bool boolean(bool b) override { return take(b); }
  // what a double can't hold exactly stays a 64-bit number
  bool number_integer(number_integer_t n) override { return take(n < -(1LL << 53) ? value(whole(n)) : value(real(n))); }
  bool number_unsigned(number_unsigned_t n) override {
    // 2^53 is 9007199254740992; one more would be rounded as a double, so it is kept as whole.
    // Above INT64_MAX whole has no room, and the number becomes a rounded real.
    return take(n <= 1ULL << 53 || n > INT64_MAX ? value(real(n)) : value(whole(int64_t(n))));
  }
  bool number_float(number_float_t n, const string_t&) override { return take(n); }
  bool string(string_t& text) override { return take(std::move(text)); }
  bool binary(binary_t&) override { return false; }
  bool start_object(size_t) override { return begin(ds_map()); }
  bool key(string_t& text) override { return open.back().key = std::move(text), true; }
  bool end_object() override { return end(); }
  bool start_array(size_t) override { return begin(ds_list()); }
  bool end_array() override { return end(); }
  bool parse_error(size_t, const std::string&, const json::exception&) override { return false; }
};

std::optional<ds_map> json_decode(const std::string& text) {
  json_reader reader;
  // Broken text gives an empty optional, unlike "{}", which gives an empty map.
  if (!json::sax_parse(text, &reader)) return {};
  if (auto* m = std::get_if<ds_map>(&reader.whole_text.held)) return std::move(*m);
  // A text that isn't an object, such as [1,2], comes back as a map with the list under "default".
  return ds_map{{"default", reader.whole_text}};
}
