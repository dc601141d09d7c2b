// Lists, maps and grids as one line of text, closed by its CRC-32.
#include <zlib.h>

#include <algorithm>
#include <charconv>

#include "runner/maths.h"

// The result has nine bytes, '#' and eight digits padded with zeros. `checked` cuts off that
// length, so both must change together.
static std::string check_sum(std::string_view line) {
  char sum[12];
  auto crc = crc32(0, reinterpret_cast<const Bytef*>(line.data()), uInt(line.size()));
  snprintf(sum, sizeof sum, "#%08lX", static_cast<unsigned long>(crc));
  return sum;
}

// Where `char` is signed, bytes from 0x80 up are negative; without the first test they would pass
// for control characters.
static bool is_control(char c) { return (c >= 0 && c < 32) || c == 127; }

// how many bytes the character at the front takes, 0 when they are no UTF-8
static size_t character(std::string_view s) {
  // Past the end it reads 0, which continues no character, so one that is cut short gives 0 bytes.
  // Empty input counts as 1, so callers look for the end themselves.
  auto byte = [&](size_t i) -> unsigned { return i < s.size() ? static_cast<unsigned char>(s[i]) : 0; };
  unsigned lead = byte(0), second = byte(1);
  if (lead < 0x80) return 1;
  // Stray continuation bytes, 0xC0, 0xC1 and everything from 0xF5 up can't begin a character and
  // get 0.
  size_t length = lead >= 0xC2 && lead < 0xE0   ? 2
                  : lead >= 0xE0 && lead < 0xF0 ? 3
                  : lead >= 0xF0 && lead < 0xF5 ? 4
                                                : 0;
  for (size_t i = 1; i < length; i++)
    if ((byte(i) & 0xC0) != 0x80) return 0;
  // overlong forms, halves of pairs, and what lies past the last code
  if ((lead == 0xE0 && second < 0xA0) || (lead == 0xED && second >= 0xA0)) return 0;
  // 0xF4 0x90 would begin U+110000, one past the last code.
  if ((lead == 0xF0 && second < 0x90) || (lead == 0xF4 && second >= 0x90)) return 0;
  return length;
}

// what follows a backslash, and the character that it stands for
constexpr char escapes[][2] = {{'"', '"'}, {'\\', '\\'}, {'n', '\n'}, {'r', '\r'}, {'t', '\t'}};

// Line breaks, control characters and bytes that are no UTF-8 all leave in escaped form, so the
// result stays one line of valid UTF-8. A bad byte is written and passed alone, and the search for
// characters goes on at the next: the bytes 0x41 0xFF become "A\xFF".
static void write(std::string& out, const std::string& text) {
  out += '"';
  for (size_t at = 0; at < text.size();) {
    char c = text[at];
    size_t length = character(std::string_view(text).substr(at));
    auto* escape = std::ranges::find(escapes, c, [](auto& e) { return e[1]; });
    if (escape != std::end(escapes)) {
      out += {'\\', (*escape)[0]};
    } else if (length == 0 || is_control(c)) {
      char hex[8];
      snprintf(hex, sizeof hex, "\\x%02X", static_cast<unsigned char>(c));
      out += hex;
    } else {
      out.append(text, at, length);
    }
    at += length == 0 ? 1 : length;
  }
  out += '"';
}
static void write(std::string& out, const value& v) {
  char digits[40];
  // The letter in front keeps the type, so that a real 5 (r5) and a whole 5 (i5) come back as what
  // they were.
  if (auto* r = std::get_if<real>(&v.held)) {
    if (!std::isfinite(r->v)) show_debug_message("a number without a value was written as 0");
    out += 'r';
    // Without a format `to_chars` writes the shortest digits that read back as the same double, so
    // no precision is lost.
    out.append(digits, std::to_chars(digits, digits + sizeof digits, std::isfinite(r->v) ? r->v : 0).ptr);
  } else if (auto* n = std::get_if<whole>(&v.held)) {
    out += 'i' + std::to_string(n->n);
  } else if (is_string(v)) {
    write(out, v.text());
  } else {
    // The place is still filled, so that the count in front and the places of later items hold.
    if (!is_undefined(v)) show_debug_message("a map or list inside another was written as undefined");
    out += 'u';
  }
}
static std::string closed(std::string line) { return line + check_sum(line); }

std::string ds_list_write(const ds_list& l) {
  std::string out = "L" + std::to_string(l.items.size()) + "[";
  for (auto& item : l.items) {
    // An item ends in a digit, a quote or 'u', so the bracket is last only before the first one.
    // The reals 1 and 2 give L2[r1,r2] before the sum.
    if (out.back() != '[') out += ',';
    write(out, item);
  }
  return closed(out + "]");
}
std::string ds_map_write(const ds_map& m) {
  std::string out = "M" + std::to_string(m.entries.size()) + "{";
  for (auto& e : m.entries) {
    if (out.back() != '{') out += ',';
    write(out, e.key);
    out += ':';
    write(out, e.item);
  }
  return closed(out + "}");
}
std::string ds_grid_write(const ds_grid& g) {
  std::string out = "G" + std::to_string(g.columns) + "x" + std::to_string(g.rows) + "[";
  for (auto& cell : g.cells) {
    if (out.back() != '[') out += ',';
    write(out, cell);
  }
  return closed(out + "]");
}

// Takes a line from left to right; whatever doesn't fit throws its place.
struct line_reader {
  // Only a view: the text has to outlive the reader.
  std::string_view line;
  size_t at = 0;

  // Throws a plain `size_t`, the one type that `checked` catches.
  [[noreturn]] void fail() const { throw at; }
  char look() const { return at < line.size() ? line[at] : '\0'; }
  bool takes(char c) { return at < line.size() && line[at] == c ? at++, true : false; }
  void expect(char c) {
    if (!takes(c)) fail();
  }
  template <class T>
  T number() {
    T n{};
    auto [end, error] = std::from_chars(line.data() + at, line.data() + line.size(), n);
    if (error != std::errc()) fail();
    // `from_chars` accepts "inf" and "nan", which the writer replaces by 0.
    if constexpr (std::is_floating_point_v<T>)
      if (!std::isfinite(n)) fail();
    at = size_t(end - line.data());
    return n;
  }
  int count() {
    // The minus is refused here, because `from_chars` would take it for an `int`.
    if (look() == '-') fail();
    return number<int>();
  }
  char hex_digit() {
    static const std::string_view digits = "0123456789ABCDEF";
    size_t digit = digits.find(look());
    if (at >= line.size() || digit == digits.npos) fail();
    at++;
    return char(digit);
  }
  // Expects the opening quote to be taken already, as `item` does, and ends at the first quote
  // without a backslash.
  std::string text() {
    std::string out;
    while (!takes('"')) {
      size_t length = character(line.substr(at));
      // Fails at a text that is never closed, and at raw bytes that the writer would have escaped.
      if (at >= line.size() || length == 0 || is_control(look())) fail();
      if (!takes('\\')) {
        out += line.substr(at, length);
        at += length;
      } else if (takes('x')) {
        int high = hex_digit();
        // For \x4A, 4 is shifted to 64 and joined with 10, which gives 74, the letter J.
        out += char(high << 4 | hex_digit());
      } else {
        auto* escape = std::ranges::find(escapes, look(), [](auto& e) { return e[0]; });
        if (escape == std::end(escapes)) fail();
        out += (*escape)[1];
        at++;
      }
    }
    return out;
  }
  value item() {
    if (takes('r')) return number<double>();
    if (takes('i')) return whole(number<int64_t>());
    if (takes('"')) return text();
    expect('u');
    return {};
  }
  // `amount` items between the two brackets, and nothing after them
  template <class Item>
  void items(int64_t amount, char open, char close, Item&& read) {
    expect(open);
    // No memory is set aside for `amount` ahead, so a count too high just fails at the first comma
    // or item that is missing.
    for (int64_t i = 0; i < amount; i++) {
      if (i > 0) expect(',');
      read();
    }
    expect(close);
    if (at != line.size()) fail();
  }
};

template <class T, class Read>
static std::optional<T> checked(const char* what, std::string_view text, Read&& read) {
  // The last nine bytes are the sum. A shorter text leaves an empty line, at which the first
  // `expect` fails.
  size_t body = text.size() < 9 ? 0 : text.size() - 9;
  line_reader in{text.substr(0, body)};
  try {
    T out;
    read(in, out);
    // The sum is compared after the reading, so that damage which breaks the form is reported at
    // its own place. If only the sum is wrong, `fail` throws to the handler below with the place
    // where the sum begins: byte 7 of 15 for L1[r5] and its sum.
    if (text.substr(body) == check_sum(in.line)) return out;
    in.fail();
  } catch (size_t place) {
    show_debug_message(std::string(what) + " not read: wrong at byte " + std::to_string(place + 1) + " of " +
                       std::to_string(text.size()));
  }
  return {};
}

std::optional<ds_list> ds_list_read(const std::string& text) {
  return checked<ds_list>("list", text, [](line_reader& in, ds_list& l) {
    in.expect('L');
    int count = in.count();
    in.items(count, '[', ']', [&] { l.items.push_back(in.item()); });
  });
}
std::optional<ds_map> ds_map_read(const std::string& text) {
  return checked<ds_map>("map", text, [](line_reader& in, ds_map& m) {
    in.expect('M');
    int count = in.count();
    in.items(count, '{', '}', [&] {
      // The key needs a step of its own, since the colon must be taken before the item is read.
      value key = in.item();
      in.expect(':');
      m.entries.push_back({std::move(key), in.item()});
    });
  });
}
std::optional<ds_grid> ds_grid_read(const std::string& text) {
  return checked<ds_grid>("grid", text, [](line_reader& in, ds_grid& g) {
    in.expect('G');
    int columns = in.count();
    in.expect('x');
    int rows = in.count();
    // Multiplied in 64 bits, as 100000 by 100000 would overflow an `int`.
    in.items(int64_t(columns) * rows, '[', ']', [&] { g.cells.push_back(in.item()); });
    g.columns = columns;
    g.rows = rows;
  });
}
