// Text in fonts whose letters are frames of a picture.
#include <algorithm>
#include <array>
#include <map>

#include "runner/pictures.h"

namespace {
struct letter {
  int frame = -1;  // none: draws nothing and takes no room
  // `left` is the first column with something to see, and `advance` the way to the next letter,
  // both before scaling.
  int left = 0, advance = 0;
};
struct typeface {
  made_picture glyphs;
  int line = 0;
  // Codes below 128 are found by index, the others in the map.
  std::array<letter, 128> plain{};
  std::map<int, letter> others;

  // Unknown codes get the shared empty letter, so callers need no test for null and such a code
  // takes no room.
  const letter& find(int code) const {
    static const letter none;
    if (code >= 0 && code < 128) return plain[size_t(code)];
    auto found = others.find(code);
    return found == others.end() ? none : found->second;
  }
};
// A map keeps its entries in place when others are added, so pointers from face_of stay good.
std::map<int, typeface> faces;  // by the font's number
// Fonts made while running count from here, so the numbers of the game's own fonts must stay
// below.
constexpr int first_made = 1000;
int fonts_made = first_made;

std::vector<int> codes_of(std::string_view s) {
  std::vector<int> codes;
  while (!s.empty()) codes.push_back(next_character(s));
  return codes;
}

// letters for a font whose pictures are missing
void write_letters(made_picture& m, const std::vector<int>& codes) {
  // The largest whole scale at which a letter fits, counting 3 by 7 dots with a free column: a
  // frame of 16 by 21 gives min(5, 3) = 3. It is at least 1.
  int scale = std::max(1, std::min((m.width - 1) / 3, m.height / 7));
  m.pack = nullptr, m.places.clear(), m.drawn.clear();
  for (int code : codes) {
    // A blank stays an empty picture, and codes from 128 up are shown as a question mark.
    picture p = code == ' ' ? picture{} : small_letters(std::string(1, code < 128 ? char(code) : '?'), scale);
    p.top = std::max(0, (m.height - p.height) / 2);
    m.drawn.push_back(std::move(p));
  }
  m.frames = int(codes.size());
}

// The frames and the codes go in step: code i is frame i, and whichever runs out first ends the
// font. The picture is taken by value, because it may be rewritten here and then moves into the
// typeface.
typeface make_face(made_picture m, const std::vector<int>& codes, bool proportional, int separation) {
  if (m.pack && !m.pack->has(m.name)) write_letters(m, codes);
  typeface f;
  f.line = m.height;
  for (size_t i = 0; i < codes.size() && int(i) < m.frames; i++) {
    letter l{int(i), 0, m.width + separation};
    if (proportional) {
      const cut& seen = m.margins(int(i));
      // a blank is a good quarter of the line's height
      l.left = seen.left, l.advance = (seen.width > 0 ? seen.width : int(m.height * 0.28)) + separation;
    }
    (codes[i] < 128 ? f.plain[size_t(codes[i])] : f.others[codes[i]]) = l;
  }
  f.glyphs = std::move(m);
  return f;
}

// Builds a typeface at its first use and keeps it. Null means that the font has no picture;
// callers then draw nothing or measure 0.
typeface* face_of(font f) {
  auto found = faces.find(f.number);
  if (found != faces.end()) return &found->second;
  made_picture* m = picture_of(f);
  if (!m) return nullptr;
  std::vector<int> codes = codes_of(assets().fonts[size_t(f.number)].characters);
  // A font that lists no characters is taken to hold 32 to 127, followed by the accented ones, in
  // the order of its frames.
  if (codes.empty()) {
    for (int i = 32; i < 128; i++) codes.push_back(i);
    codes.insert(codes.end(), std::begin(accented), std::end(accented));
  }
  typeface& made = faces.emplace(f.number, make_face(*m, codes, false, 0)).first->second;
  // The full stop may have a width of its own; 0 keeps the common one.
  if (int point = assets().fonts[size_t(f.number)].point) made.plain['.'].advance = point;
  return &made;
}

// what is drawn with before any font was chosen: the first one
typeface* face() { return face_of(state.face ? state.face : font{0}); }

double width_of(const typeface& f, std::string_view line) {
  double w = 0;
  while (!line.empty()) w += f.find(next_character(line)).advance;
  return w;
}

// The result points into the text, which must outlive it. There is at least one line, even for an
// empty text, and a break at the end adds an empty one: "a#b#" gives "a", "b" and "".
std::vector<std::string_view> lines_of(std::string_view t, bool marks) {
  std::vector<std::string_view> lines;
  const char* breaks = marks ? "#\n" : "\n";
  for (;;) {
    size_t end = t.find_first_of(breaks);
    lines.push_back(t.substr(0, end));
    if (end == t.npos) return lines;
    t.remove_prefix(end + 1);
  }
}

// breaks at blanks; a word that is too long stands alone
std::vector<std::string_view> wrapped(const typeface& f, std::string_view t, double width) {
  std::vector<std::string_view> out;
  for (std::string_view line : lines_of(t, true)) {
    // `fits` is the last blank up to which the line was accepted. With letters 1 wide and width 5,
    // "aa bb cc" accepts "aa bb", finds 8 at the end of the text, and so gives "aa bb" and "cc".
    size_t start = 0, fits = line.npos;
    // Runs once more with npos after the last blank, so that the last word is measured too.
    for (size_t blank = line.find(' ');; blank = line.find(' ', blank + 1)) {
      // A width of 0 or less never breaks. Without an accepted blank there is no place to break,
      // so the first word stays whole.
      if (width > 0 && fits != line.npos && width_of(f, line.substr(start, blank - start)) > width) {
        out.push_back(line.substr(start, fits - start));
        // The blank at the break belongs to neither line.
        start = fits + 1;
      }
      if (blank == line.npos) break;
      fits = blank;
    }
    out.push_back(line.substr(start));
  }
  return out;
}

// Places letters in an unscaled, unturned layout around 0, 0, and then scales and turns each one's
// place about x, y.
void write(typeface& f, const std::vector<std::string_view>& lines, double line_height, real x, real y, double xs,
           double ys, double angle) {
  if (!painting) return;
  double turn = angle * (M_PI / 180), c = std::cos(turn), s = std::sin(turn);
  // valign 0, 1 and 2 move the block up by none, half or all of its height: three lines of 20 at 1
  // start at -30. halign does the same below, line by line.
  double down = -state.valign * 0.5 * line_height * double(lines.size());
  uint32_t colour = packed(state.colour, state.alpha);
  for (std::string_view line : lines) {
    double across = state.halign ? -state.halign * 0.5 * width_of(f, line) : 0;
    while (!line.empty()) {
      const letter& l = f.find(next_character(line));
      if (l.frame < 0) continue;
      double px = across * xs, py = down * ys;
      // The offset turns in the same sense as `turned` in sprites.cpp, and each letter turns by
      // the same angle, so the line stays straight. The letter's `left` as origin puts its first
      // visible column at the offset.
      draw_frame(f.glyphs, l.frame, {x.v + c * px + s * py, y.v - s * px + c * py, xs, ys, angle, double(l.left)},
                 colour);
      // Added unscaled, as xs is applied to the whole of `across`.
      across += l.advance;
    }
    down += line_height;
  }
}

double widest(const typeface& f, const std::vector<std::string_view>& lines) {
  double w = 0;
  for (auto line : lines) w = std::max(w, width_of(f, line));
  return w;
}
// A negative separation stands for the font's own line height.
double separation_of(const typeface& f, real separation) { return separation.v < 0 ? f.line : separation.v; }
}  // namespace

void draw_text_string(real x, real y, const std::string& t) { draw_text_transformed_string(x, y, t, 1, 1, 0); }
// Here "#" is a letter and not a break.
void draw_text_plain(real x, real y, const std::string& t) {
  if (auto* f = face()) write(*f, lines_of(t, false), f->line, x, y, 1, 1, 0);
}
void draw_text_transformed_string(real x, real y, const std::string& t, real xs, real ys, real angle) {
  if (auto* f = face()) write(*f, lines_of(t, true), f->line, x, y, xs.v, ys.v, angle.v);
}
void draw_text_ext_string(real x, real y, const std::string& t, real separation, real width) {
  if (auto* f = face()) write(*f, wrapped(*f, t, width.v), separation_of(*f, separation), x, y, 1, 1, 0);
}

void draw_set_font(font f) { state.face = f; }
void draw_set_halign(real how) { state.halign = std::clamp(int(how), 0, 2); }
void draw_set_valign(real how) { state.valign = std::clamp(int(how), 0, 2); }
bool font_exists(font f) { return face_of(f) != nullptr; }
// True for an empty text, provided the font exists.
bool font_has(font f, const std::string& letters) {
  auto* found = face_of(f);
  return found && std::ranges::all_of(codes_of(letters), [&](int code) { return found->find(code).frame >= 0; });
}
std::string without_accents(const std::string& text) {
  constexpr char plain[] = "AAAAAAACEEEEIIIIDNOOOOOxOUUUUYTsaaaaaaaceeeeiiiidnooooo/ouuuuyty";  // for U+C0 to U+FF
  std::string out;
  for (size_t n = 0; n < text.size(); n++) {
    // In UTF-8, U+C0 to U+FF are the byte C3 and a second one whose low six bits count from 0 to
    // 63. For U+E9 that is A9, so 41, which is "e" in the table. Other bytes pass unchanged.
    const bool western = text[n] == '\xc3' && n + 1 < text.size();
    out += western ? plain[text[++n] & 0x3f] : text[n];
  }
  return out;
}

// Letter i of `characters` is frame i of the sprite. The typeface gets its own copy of the
// picture, under the next free number.
font font_add_sprite_ext(const sprite& s, const std::string& characters, real proportional, real separation) {
  made_picture* m = picture_of(s);
  if (!m) return {};
  faces.emplace(fonts_made, make_face(*m, codes_of(characters), bool(proportional), int(separation)));
  return {fonts_made++};
}

real string_width(const std::string& t) {
  auto* f = face();
  return f ? widest(*f, lines_of(t, true)) : 0;
}
real string_height(const std::string& t) {
  auto* f = face();
  return f ? real(f->line) * lines_of(t, true).size() : 0;
}
// The separation is between lines, so it has no say in the width.
real string_width_ext(const std::string& t, real, real width) {
  auto* f = face();
  return f ? widest(*f, wrapped(*f, t, width.v)) : 0;
}
// Counts the lines as draw_text_ext_string breaks them, so a box measured with this fits what is
// drawn.
real string_height_ext(const std::string& t, real separation, real width) {
  auto* f = face();
  return f ? real(separation_of(*f, separation)) * wrapped(*f, t, width.v).size() : 0;
}
