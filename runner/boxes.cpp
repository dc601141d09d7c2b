/*
 * Queues boxes that tell or ask something over the game, paints the first and answers it from
 * pointer, keys or a countdown. boxes_step and boxes_draw both take their geometry from measure,
 * so that a click is tested against the shape that is painted. An answer goes to the box's handler
 * while the box is still first; then the box is dropped and the next one's clock starts. Questions
 * that return a value go through ask, which puts its box first and runs input, step and picture
 * itself until there is an answer.
 */
#include "runner/boxes.h"

#include <SDL.h>

#include <algorithm>
#include <deque>
#include <filesystem>

#include "runner/batch.h"
#include "runner/files.h"
#include "runner/input.h"
#include "runner/room.h"
#include "runner/screen.h"
#include "runner/services.h"

static std::deque<message_box> boxes;  // the first one is seen
// Answers given in advance, which ask uses up in order, one for each question. An entry without a
// value stands for a cancelled question.
static std::deque<std::optional<std::string>> prepared;

// the tones of the game's own panels and keys
constexpr colour words = 0xf0ebe6, edge = 0x1e1614, ground = 0x211c1c, raised = 0x2b2626, rim = 0x645a5a,
                 accent = 0xc7ff3b, chosen = 0x5e5450, field = 0x161212;
constexpr colour key = 0xd2c8c8, wanted_key = 0xe2ff9d, key_words = 0x2d2626;

// Kept free at the top and bottom when a box covers the game: measure leaves room for the lower
// band, boxes_draw fills both.
constexpr double advert_band = 24;
// Gets the middle of the free space above the box, and the seconds since the box opened. It may be
// unset.
std::function<void(real x, real y, real seconds)> house_advert;
font box_font;

// Everything is measured in large pixels, so that letters stay crisp in every window.
struct rectangle {
  double x, y, w, h;
  // The right and lower edges don't belong to it, so of two rows that touch, one at most is hit: a
  // row at 100 that is 20 high ends before 120, where the next begins.
  bool holds(double px, double py) const { return px >= x && px < x + w && py >= y && py < y + h; }
};
struct layout {
  double width, height, line;
  rectangle frame, input;
  std::vector<std::string> lines;
  double text_y;
  std::vector<rectangle> buttons, rows;
  int first_row = 0;
};

// Takes the first font with an empty list of characters, or a default font if there is none.
static font all_letters() {
  auto fonts = assets().fonts;
  for (size_t i = 0; i < fonts.size(); i++)
    if (!*fonts[i].characters) return {int(i)};
  return {};
}
// A name or a server's message may hold letters that the game's own font lacks.
static font letters_for(const std::string& text) {
  // Line breaks are no letters of a font, so they are left out of the test.
  return font_has(box_font, string_replace_all(text, "\n", "")) ? box_font : all_letters();
}

// Names and messages come from everywhere: a letter that no font has is seen without its accent, or as a question mark.
static std::string readable(const std::string& text) {
  const font all = all_letters();
  if (font_has(all, string_replace_all(text, "\n", ""))) return text;
  std::string out;
  for (real n = 1, count = string_length(text); n <= count; n++) {
    const std::string letter = string_char_at(text, n), plain = without_accents(letter);
    out += letter == "\n" || font_has(all, letter) ? letter : font_has(all, plain) ? plain : "?";
  }
  return out;
}

// breaks at blanks, and within words that are too long
static std::vector<std::string> wrapped(const std::string& text, double width) {
  // Measures with the font that is set at the time, so the caller sets it first. A word carries
  // the blank before it: "one two" is put down as "one" and " two", and the blank goes when the
  // word moves to a new line.
  std::vector<std::string> lines{""};
  std::string word;
  auto put_word = [&] {
    if (!lines.back().empty() && string_width(lines.back() + word) > width) {
      lines.emplace_back();
      word.erase(0, word.find_first_not_of(' '));
    }
    // Goes letter by letter, so a word wider than a whole line goes on in the next one.
    for (real i = 1, count = string_length(word); i <= count; i++) {
      std::string c = string_char_at(word, i);
      if (string_width(lines.back() + c) > width) lines.emplace_back();
      lines.back() += c;
    }
    word.clear();
  };
  for (char c : text) {
    if (c == ' ' || c == '\n') put_word();
    // A line break ends the line and isn't kept; two in a row leave an empty line between.
    if (c == '\n') lines.emplace_back();
    else word += c;
  }
  put_word();
  return lines;
}

static layout measure(const message_box& b, double window_width, double window_height) {
  // A whole number, so that each letter's pixel covers a full square. The next size is taken a
  // quarter early: 1280x720 gives 2, and 1440x810, at 2.25, already gives 3 and a layout of
  // 480x270.
  double large = std::max(1.0, std::floor(std::min(window_width / 640, window_height / 360) + 0.75));
  layout l{};
  l.width = window_width / large, l.height = window_height / large;
  // The line height comes from this font whatever the text needs, because single lines may be
  // written in either font.
  draw_set_font(all_letters());
  l.line = std::max(1.0, double(string_height("A")));  // without a font the box still has a shape
  const std::string text = readable(b.text);
  draw_set_font(letters_for(text));
  constexpr double margin = 14, gap = 10, button_height = 26, row_height = 20;
  double w = std::min(330.0, l.width - 20), inner = w - 2 * margin;

  int most_rows = int(std::min(6.0, std::floor((l.height - 150) / row_height)));
  int shown = std::min(int(b.rows.size()), std::max(1, most_rows));
  // Keeps the chosen row near the middle: with 20 rows, 6 shown and row 10 chosen, the list starts
  // at 7; for row 19 it stops at 14.
  l.first_row = std::clamp(b.row - shown / 2, 0, int(b.rows.size()) - shown);
  // All that lies under the text: 10 + 26 + 14 = 50 for the buttons alone, 82 with a field. It
  // must agree with the steps that y takes further down.
  double below = gap + button_height + margin + (b.field ? gap + 22 : 0) + (shown ? gap + shown * row_height : 0);

  l.lines = wrapped(text, inner);
  // Leaves 10 free above and below the frame. At a height of 360 with buttons alone, 276 remain,
  // which is 17 lines of 16.
  size_t most_lines = size_t(std::max(1.0, (l.height - 20 - margin - below) / l.line));
  if (l.lines.size() > most_lines) l.lines.resize(most_lines), l.lines.back() = "...";
  double h = margin + double(l.lines.size()) * l.line + below;
  double above = b.covers ? l.height - h - advert_band - 12 : (l.height - h) / 2;
  l.frame = {std::floor((l.width - w) / 2), std::floor(above), w, h};

  double x = l.frame.x + margin, y = l.text_y = l.frame.y + margin;
  y += double(l.lines.size()) * l.line;
  if (b.field) l.input = {x, y + gap, inner, 22}, y += gap + 22;
  if (shown) y += gap;
  for (int i = 0; i < shown; i++, y += row_height) l.rows.push_back({x, y, inner, row_height});
  // There must be at least one button. Three share an inner width of 302 as 94 each; two would get
  // 146 and are held at 110, centred as a group of 230.
  double each = std::min(110.0, (inner - gap * double(b.buttons.size() - 1)) / double(b.buttons.size()));
  double all = each * double(b.buttons.size()) + gap * double(b.buttons.size() - 1);
  for (size_t i = 0; i < b.buttons.size(); i++)
    l.buttons.push_back({std::floor(x + (inner - all) / 2 + double(i) * (each + gap)), y + gap, each, button_height});
  return l;
}

static void fill(const rectangle& r, colour c) {
  draw_set_colour(c);
  // draw_rectangle paints the last pixel too, hence the 1 less.
  draw_rectangle(r.x, r.y, r.x + r.w - 1, r.y + r.h - 1, false);
}
static rectangle inside(const rectangle& r, double by) { return {r.x + by, r.y + by, r.w - 2 * by, r.h - 2 * by}; }
static void fill_round(const rectangle& r, colour c) {
  // Three overlapping pieces leave stepped corners: the first row starts 2 pixels in, the second
  // 1, the third at the edge. The overlap would show if the alpha were below 1.
  fill({r.x + 2, r.y, r.w - 4, r.h}, c);
  fill({r.x + 1, r.y + 1, r.w - 2, r.h - 2}, c);
  fill({r.x, r.y + 2, r.w, r.h - 4}, c);
}
static void fill_panel(const rectangle& r) {
  fill_round(r, edge);
  fill_round(inside(r, 1), rim);  // light from above
  fill_round({r.x + 1, r.y + 2, r.w - 2, r.h - 3}, raised);
  fill_round(inside(r, 4), ground);
}
// A key stands on its lip, and sinks by it.
static void fill_key(rectangle r, colour c, double sunk) {
  constexpr double lip = 3;
  // The top goes down while the bottom stays. The face below gets the same amount back, so it
  // keeps its height and the lip shrinks: a key of 26 has a face of 21, over a lip of 3 or, when
  // sunk by 2, of 1.
  r.y += sunk, r.h -= sunk;
  fill_round(r, edge);
  fill_round(inside(r, 1), merge_colour(c, c_black, 0.42));
  const rectangle face{r.x + 1, r.y + 1, r.w - 2, r.h - 2 - lip + sunk};
  fill_round(face, merge_colour(c, c_white, 0.6));
  fill_round({face.x, face.y + 1, face.w, face.h - 1}, c);
  fill({face.x + 1, face.y + 2, face.w - 2, std::floor(face.h / 2) - 2}, merge_colour(c, c_white, 0.18));
}
// Sets font, colour and horizontal alignment itself; the vertical one is set once in boxes_draw.
// Plain drawing keeps a # in a name as it is.
static void write(double x, double y, const std::string& t, colour c, int align) {
  draw_set_font(letters_for(t));
  draw_set_colour(c);
  draw_set_halign(align);
  draw_text_plain(x, y, t);
}

void boxes_draw() {
  if (boxes.empty()) return;
  const message_box& b = boxes.front();
  area window = target_area();
  layout l = measure(b, window.right, window.bottom);
  target_fits(0, 0, l.width, l.height);
  draw_set_valign(fa_top);
  // A covering box hides the game fully, others only dim it. The alpha must be back at 1 before
  // the panel is painted.
  draw_set_alpha(b.covers ? 1 : 0.55);
  fill({0, 0, l.width, l.height}, edge);
  draw_set_alpha(1);
  constexpr double check = advert_band / 2;  // an advert lies between two chequered bands
  for (int i = 0; b.covers && i * check < l.width; i++) {
    // Even squares lie in the upper row of each band, odd ones in the lower.
    fill({i * check, i % 2 * check, check, check}, words);
    fill({i * check, l.height - (2 - i % 2) * check, check, check}, words);
  }
  double seconds = double(current_time()) / 1000 - b.opened_at;
  if (b.covers && house_advert) house_advert(l.width / 2, (advert_band + l.frame.y) / 2, seconds);
  fill_panel(l.frame);

  double middle = l.frame.x + std::floor(l.frame.w / 2), y = l.text_y;
  for (auto& line : l.lines) write(middle, y, line, words, fa_center), y += l.line;
  if (b.field) {
    fill_round(l.input, field);
    std::string seen = readable(b.typed);
    draw_set_font(letters_for(seen));
    while (string_width(seen) > l.input.w - 16) seen.erase(0, 1);  // the end of a long text is what is being typed
    // The mark shows that the next letter will replace the whole proposal.
    if (b.untouched && !seen.empty())
      fill({l.input.x + 4, l.input.y + 3, double(string_width(seen)) + 4, l.input.h - 6}, chosen);
    write(l.input.x + 6, l.input.y + 3, seen, words, fa_left);
    fill({l.input.x + 7 + double(string_width(seen)), l.input.y + 4, 1, l.input.h - 8}, accent);
  }
  for (size_t i = 0; i < l.rows.size(); i++) {
    int row = l.first_row + int(i);
    fill(l.rows[i], row == b.row ? chosen : field);
    std::string name = readable(b.rows[size_t(row)]);
    draw_set_font(letters_for(name));
    while (string_width(name) > l.rows[i].w - 12) name.pop_back();
    write(l.rows[i].x + 6, l.rows[i].y + 2, name, words, fa_left);
  }
  if (b.seconds > 0) {
    // A box of 30 seconds that opened 7.5 seconds ago has a quarter of its bar filled.
    double share = std::clamp(seconds / b.seconds, 0.0, 1.0);
    fill({l.frame.x, l.frame.y + l.frame.h + 6, l.frame.w, 4}, raised);
    fill({l.frame.x, l.frame.y + l.frame.h + 6, std::floor(l.frame.w * share), 4}, accent);
  }
  for (size_t i = 0; i < l.buttons.size(); i++) {
    auto& r = l.buttons[i];
    bool down = b.pressed == int(i);
    bool wanted = i == 0 && b.seconds == 0;  // closing early gives no reward
    const double sunk = down ? 2 : 0;
    fill_key(r, merge_colour(wanted ? wanted_key : key, c_black, down ? 0.18 : 0), sunk);
    write(r.x + std::floor(r.w / 2), r.y + std::floor((r.h - l.line) / 2) - 1 + sunk, b.buttons[i], key_words,
          fa_center);
  }
}

static void answer(int button) {
  // Taken out of the box first, but the box itself stays in front during the call, because ask's
  // handler reads it there. After the pop, references to the box are dead: boxes_step does nothing
  // more once it has answered.
  auto answered = std::move(boxes.front().answered);
  if (answered) answered(button);  // it may look at the box, and open another behind it
  boxes.pop_front();
  // A box that waited behind another starts its countdown when it is first seen, not when it was
  // queued.
  if (!boxes.empty()) boxes.front().opened_at = double(current_time()) / 1000;
}

void boxes_step() {
  if (boxes.empty()) return;
  message_box& b = boxes.front();
  const box_input& in = input_for_boxes();
  drawing_state kept = state;  // measuring needs a font
  double w = double(window_get_width()), h = double(window_get_height());
  layout l = measure(b, w, h);
  state = kept;
  // From window pixels to the layout's units: in a window 1280 wide with a layout of 640, a
  // pointer at 640 is at 320.
  double x = double(in.x) * l.width / w, y = double(in.y) * l.height / h;

  // Comes before the input, so a click in the same step is too late.
  if (b.seconds > 0 && double(current_time()) / 1000 >= b.opened_at + b.seconds) return answer(time_is_up);
  if (in.pressed) {
    // A press only notes the button; the answer waits for the release. A row is chosen at once.
    b.pressed = -1;
    for (size_t i = 0; i < l.buttons.size(); i++)
      if (l.buttons[i].holds(x, y)) b.pressed = int(i);
    for (size_t i = 0; i < l.rows.size(); i++)
      if (l.rows[i].holds(x, y)) b.row = l.first_row + int(i);
  }
  for (int key : in.keys) {
    if (key == vk_enter) return answer(0);
    if (key == vk_escape) return answer(int(b.buttons.size()) - 1);
    if (key == vk_up) b.row = std::max(b.row - 1, 0);
    if (key == vk_down) b.row = std::clamp(b.row + 1, 0, std::max(int(b.rows.size()) - 1, 0));
    if (key == vk_backspace && b.field) {
      // Backspace on an untouched proposal removes all of it, not just its last letter.
      if (b.untouched) b.typed.clear();
      b.typed = string_copy(b.typed, 1, string_length(b.typed) - 1);
      b.untouched = false;
    }
  }
  for (real i = 1, count = b.field ? string_length(in.typed) : 0; i <= count; i++) {
    // The first letter that is accepted replaces the proposal. In a number field that proposes
    // 100, "x" is skipped and changes nothing, while "5" leaves "5".
    std::string c = string_char_at(in.typed, i), before = b.untouched ? "" : b.typed;
    bool sign = (c == "-" || c == "+") && before.empty();
    if (b.field == message_box::number && !sign && string_digits(c).empty()) continue;
    if (before.size() < 60) b.typed = before + c;
    b.untouched = false;
  }
  if (in.released) {
    // Counts only if the pointer is still on the button where it went down; sliding off before the
    // release cancels.
    int button = std::exchange(b.pressed, -1);
    if (button >= 0 && l.buttons[size_t(button)].holds(x, y)) answer(button);
  }
}

bool box_is_open() { return !boxes.empty(); }
void open_box(message_box b) {
  constexpr int longest = 2000;  // a server may send anything
  if (b.text.size() > longest) b.text = string_copy(b.text, 1, longest) + "...";
  b.opened_at = double(current_time()) / 1000;
  boxes.push_back(std::move(b));
}
// Drops the boxes without calling their handlers.
void boxes_close() {
  boxes.clear();
  prepared.clear();
}

void show_message_async(const std::string& text, bool plain) {
  message_box b;
  b.text = plain ? text : string_replace_all(text, "#", "\n");
  open_box(std::move(b));
}
void show_error(const std::string& text, bool abort) {
  show_debug_message(text);
  // With nobody to answer, the program ends at once with code 1, and static objects are not
  // destroyed. Otherwise the game ends when the box is answered.
  if (abort && !somebody_watches()) std::quick_exit(1);
  message_box b;
  b.text = text;
  if (abort) b.answered = [](int) { game_end(); };
  open_box(std::move(b));
}

// boxes that hold the game until they are answered

void answer_next_box(std::optional<std::string> answer) { prepared.push_back(std::move(answer)); }

// what was typed, or the row that was chosen
static std::optional<std::string> ask(message_box b) {
  // Comes before the question whether somebody watches, so prepared answers work without a player.
  if (!prepared.empty()) {
    auto given = prepared.front();
    prepared.pop_front();
    return given;
  }
  if (!somebody_watches()) return {};
  std::optional<std::string> result;
  bool open = true;
  // Refers to locals of ask, so the box must not outlive this call: either answer drops it, or the
  // pop after the loop does.
  b.answered = [&](int button) {
    open = false;
    auto& asked = boxes.front();
    if (button == 0) result = asked.rows.empty() ? asked.typed : asked.rows[size_t(asked.row)];
  };
  // In front of a box that may already be open, which waits until this one is gone.
  boxes.push_front(std::move(b));
  input_set_aside();
  while (open && !window_close_requested()) {
    input_read();
    boxes_step();
    screen_show(false);
    SDL_Delay(10);
  }
  if (open) boxes.pop_front();
  input_bring_back();
  return result;
}

std::optional<real> get_integer(const std::string& text, real otherwise) {
  message_box b;
  b.text = text;
  b.buttons = {"OK", "CANCEL"};
  b.field = message_box::number;
  b.typed = string(real(long(otherwise)));
  auto typed = ask(std::move(b));
  // A lone sign has no digits and counts as no answer.
  if (!typed || string_digits(*typed).empty()) return {};
  return real(*typed);
}

std::string get_open_filename_ext(const std::string&, const std::string& name, const std::string& folder,
                                  const std::string& title) {
  message_box b;
  b.text = title;
  b.buttons = {"OPEN", "CANCEL"};
  // A folder that can't be opened gives an empty list here, not an exception.
  std::error_code none;
  for (auto& f : std::filesystem::directory_iterator(folder, none))
    if (string_lower(f.path().extension().string()) == ".png") b.rows.push_back(f.path().filename().string());
  std::ranges::sort(b.rows);
  b.row = int(std::ranges::find(b.rows, name) - b.rows.begin());
  if (b.row == int(b.rows.size())) b.row = 0;
  if (b.rows.empty()) {
    b.text += "\n\nThere is no PNG file in " + folder;
    b.buttons = {"CANCEL"};
  }
  // Noted before the box is moved away. The lone CANCEL is button 0, which ask treats as a yes.
  bool nothing_there = b.rows.empty();
  auto chosen = ask(std::move(b));
  if (!chosen || chosen->empty() || nothing_there) return "";
  return (std::filesystem::path(folder) / *chosen).string();
}

std::string get_save_filename(const std::string& filter, const std::string& name) {
  message_box b;
  b.text = "Save as";
  b.buttons = {"SAVE", "CANCEL"};
  b.field = message_box::name;
  b.typed = name;
  auto typed = ask(std::move(b));
  if (!typed || typed->empty()) return "";
  // What follows the last star: "image|*.png" gives ".png", and a filter without a star gives no
  // ending.
  std::string ending = filter.substr(std::min(filter.rfind('*'), filter.size() - 1) + 1);
  std::string base = working_directory + "exports/" + file_name_safe(*typed), path = base + ending;
  // Never takes a name that exists: after "a.png" come "a (2).png" and "a (3).png".
  for (int copy = 2; file_exists(path); copy++) path = base + " (" + std::to_string(copy) + ")" + ending;
  return path;
}
