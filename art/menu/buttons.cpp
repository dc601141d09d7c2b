// Buttons and icons of the menus. The game tints them, so they are light.
#include "art/widgets.h"
#include "content/frames/menu.h"

namespace {
// Draws the menu's buttons and icons as frames of one sprite, where the constants of menu_button
// say which frame is which. The switch in sp_buttons picks a frame and hands it to a helper for
// its kind, such as main buttons, services or bare icons. Helpers with a raised face call button
// first and place sign and words in the box it returns, so the contents follow the face. Later
// drawing covers earlier drawing, which is why the strip comes before the button that lies on it.
// Much of the artwork is centred on column 71.
void strip(canvas& c) {
  c.round(1, 80, 140, 9, 3, ink);
  c.round(2, 80, 138, 8, 3, look::raised);
  c.rect(4, 87, 134, 1, look::rim);
}
// a main button lies on its strip and sinks 4 px when pressed
void main_button(canvas& c, const char* word, sign s, colour face = 0xeeeef4, int sunk = 0) {
  button_look b;
  // The lip loses what the button sinks, so sunk must stay between 0 and 4.
  b.face = face, b.lip = 4 - sunk;
  // The top moves down while the lower edge almost stays: sunk = 0 gives rows 52 to 82, and sunk =
  // 4 starts at row 56 with a height of 28 and ends one row lower.
  box in = button(c, 1, 52 + sunk, 140, 31 - sunk + (sunk ? 1 : 0), b);
  show(c, s, in.x + 7, in.y + (in.h - 18) / 2, 18, look::dark_sign, clear);
  // The words are centred in what is left beside the sign: 22 px are kept on the left and 2 on the
  // right.
  centred(c, {in.x + 22, in.y, in.w - 24, in.h}, word, look::dark_words);
}
// inside the top bar and the strip that hangs from it: 30 rows from row 47 on
void icon(canvas& c, sign s) { show(c, s, 58, 49, 26); }
void price(canvas& c, int x, int y, const char* number) {
  c.text(x, y - 2, number, look::dark_words);
  // Placed by the measured width of the number, so the diamond follows it directly however many
  // digits it has.
  show(c, sign::diamond, x + pixel_face.width(number) + 1, y - 1, 12);
}
void two_lines(canvas& c, const char* first, const char* second, const char* cost) {
  box b = button(c, 28, 51, 87, 41);
  centred(c, {b.x, b.y + 3, b.w, 14}, first, look::dark_words);
  // w is the second line with 6 px of space before a price. room is a fixed 20 for the price: 12
  // for the diamond, 1 between and 7 for the number, so a wide number sits a little to the right
  // of the middle.
  int w = second ? pixel_face.width(second) + (cost ? 6 : 0) : 0, room = cost ? 20 : 0;
  // Centres text and price as one: with a box 80 wide and a text of 30, w = 36 and room = 20, so
  // the line starts 12 px in. Without a second line w is 0 and the price alone is centred.
  int x = b.x + (b.w - w - room) / 2;
  if (second) c.text(x, b.y + 19, second, look::dark_words);
  if (cost) price(c, x + w, b.y + 21, cost);
}
// a button with a sign and one or two short lines
void service(canvas& c, sign s, const char* first, const char* second = nullptr, colour face = 0xe8e8ee) {
  button_look b;
  b.face = face;
  box in = button(c, 24, 53, 93, 36, b);
  show(c, s, in.x + 4, in.y + (in.h - 18) / 2, 18, look::dark_sign, clear);
  box line{in.x + 22, in.y, in.w - 24, in.h};
  // A single line gets the full height and so sits in the middle; two lines share it at fixed
  // rows.
  if (!second) return centred(c, line, first, look::dark_words);
  centred(c, {line.x, line.y + 3, line.w, 12}, first, look::dark_words);
  centred(c, {line.x, line.y + 17, line.w, 12}, second, look::dark_words);
}
void cloud(canvas& c, sign s, const char* what) {
  box in = button(c, 24, 53, 93, 36);
  // The box is 16 px narrower, which moves the word 8 px to the left and makes room for the sign
  // beside it.
  centred(c, {in.x, in.y + 3, in.w - 16, 12}, "CLOUD", look::dark_words);
  show(c, s, in.x + 62, in.y + 2, 14, look::dark_sign, clear);
  centred(c, {in.x, in.y + 17, in.w, 12}, what, look::dark_words, 1, small_face);
}
// Three ovals, each on top of the last. The face starts 7 px from the top but ends 5 px from the
// bottom, so the rim shows 4 px thick above and 2 px below, like light on an upper edge. size must
// be more than 12.
void disc(canvas& c, int x, int y, int size) {
  c.oval(x, y, size, size, ink);
  c.oval(x + 3, y + 3, size - 6, size - 6, look::rim);
  c.oval(x + 5, y + 7, size - 10, size - 12, look::raised);
}
}  // namespace

DRAW(sp_buttons) {
  // There is no default, so a frame without a case leaves the canvas as it was handed in.
  switch (frame) {
    case menu_button::again: show(c, sign::again, 19, 19, 104); break;
    case menu_button::door: show(c, sign::leave, 19, 19, 104); break;
    case menu_button::handle:
      // Both shapes start at row 46, but the second is 2 px narrower and 2 px shorter, so the rim
      // shows at the sides and below.
      plaque(c, 38, 46, 66, 50, 6, look::rim), c.round(39, 46, 64, 48, 5, look::raised);
      show(c, sign::down, 55, 58, 32);
      break;
    case menu_button::crate: show(c, sign::crate, 26, 37, 78); break;
    case menu_button::crate_down:
      // Same place and size as the crate at rest, so it doesn't jump when pressed. The darkening
      // works on pixels already there and has to come after show.
      show(c, sign::crate, 26, 37, 78, white), c.recolour([](colour p, int, int) { return p.dark(0.25); });
      break;
    case menu_button::won_crate: show(c, sign::crate, 38, 38, 66); break;
    case menu_button::won_diamond: show(c, sign::diamond, 38, 38, 66); break;
    case menu_button::website: show(c, sign::globe, 56, 56, 30); break;
    case menu_button::social_page: show(c, sign::people, 59, 59, 24); break;
    case menu_button::photo_page: show(c, sign::camera, 56, 56, 30); break;
    case menu_button::start: strip(c), main_button(c, "START", sign::flag, 0x9dffe2); break;
    case menu_button::start_down: strip(c), main_button(c, "START", sign::flag, 0x7fe0c6, 4); break;
    case menu_button::strip: strip(c); break;
    case menu_button::race: main_button(c, "RACE", sign::flag); break;
    // These four are counted from race, so their frames must follow it directly in this order.
    // Another constant with one of these values would be a duplicate case and not compile.
    case menu_button::race + 1: main_button(c, "GARAGE", sign::garage); break;
    case menu_button::race + 2: main_button(c, "DEALERSHIP", sign::car); break;
    case menu_button::race + 3: main_button(c, "PARTS STORE", sign::wrench); break;
    case menu_button::race + 4: main_button(c, "OPTIONS", sign::gear); break;
    case menu_button::close: disc(c, 21, 21, 100), show(c, sign::cross, 41, 41, 60); break;
    case menu_button::chosen_car:
      // The dark triangle goes first and the smaller one on top, which leaves a dark edge.
      c.fill(shape::poly({{57, 67}, {85, 67}, {71, 81}}), ink),
          c.fill(shape::poly({{60, 68}, {82, 68}, {71, 79}}), look::accent);
      break;
    case menu_button::gear: icon(c, sign::gear); break;
    case menu_button::sound: show(c, sign::speaker, 19, 19, 104); break;
    case menu_button::no_sound: show(c, sign::mute, 19, 19, 104); break;
    case menu_button::store: icon(c, sign::cart); break;
    case menu_button::music: show(c, sign::note, 19, 19, 104); break;
    case menu_button::no_music: show(c, sign::no_note, 19, 19, 104); break;
    // The tag overlaps the right end of the car, so it is drawn second.
    case menu_button::cars_for_sale: show(c, sign::car, 46, 48, 30), show(c, sign::tag, 72, 47, 18, 0xffe27a); break;
    case menu_button::own_cars: show(c, sign::car, 46, 48, 30), show(c, sign::dollar, 74, 48, 16); break;
    case menu_button::tab:
      // Both shapes share their left side and top, so the dark edge shows only on the right and
      // below.
      c.fill(shape::poly({{5, 64}, {137, 64}, {126, 77}, {5, 77}}), look::edge);
      c.fill(shape::poly({{5, 64}, {135, 64}, {125, 75}, {5, 75}}), look::raised);
      break;
    case menu_button::records: icon(c, sign::trophy); break;
    case menu_button::rename_car: two_lines(c, "RENAME CAR", nullptr, "1"); break;
    case menu_button::garage: icon(c, sign::garage); break;
    case menu_button::parts_store: icon(c, sign::wrench); break;
    case menu_button::profile: icon(c, sign::person); break;
    case menu_button::car_slot: two_lines(c, "EXTRA CAR", "SLOT", nullptr); break;
    case menu_button::login: service(c, sign::people, "LOGIN", nullptr, 0xb9d4ff); break;
    case menu_button::logout: service(c, sign::leave, "LOGOUT"); break;
    case menu_button::restore_game: cloud(c, sign::down, "RESTORE GAME"); break;
    case menu_button::save_game: cloud(c, sign::up, "SAVE GAME"); break;
    case menu_button::drawing: icon(c, sign::brush); break;
    case menu_button::car: icon(c, sign::car); break;
    case menu_button::pen:
    // Both states share this code and differ only in b.pressed. The braces are needed because b
    // and in are initialised here, and the cases after it may not jump over that.
    case menu_button::pen_down: {
      button_look b;
      b.corner = 14, b.lip = 5, b.pressed = frame == menu_button::pen_down, b.face = 0xd8d8e2;
      box in = button(c, 39, 43, 64, 56, b);
      show(c, sign::brush, in.x + 6, in.y + in.h / 2 - 14, 28, look::dark_sign, clear);
      centred(c, {in.x + 32, in.y, 24, in.h}, "X", look::dark_words, 2);
      break;
    }
    case menu_button::open_store: service(c, sign::cart, "STORE", nullptr, 0xffe27a); break;
    case menu_button::livery: two_lines(c, "CUSTOM", "DECAL", "5"); break;
    case menu_button::clear: icon(c, sign::bin); break;
    case menu_button::save: icon(c, sign::disk); break;
    case menu_button::help: icon(c, sign::help); break;
    case menu_button::previous_page: icon(c, sign::left); break;
    case menu_button::next_page: icon(c, sign::right); break;
    case menu_button::last_page: icon(c, sign::cross); break;
    case menu_button::reward: service(c, sign::star, "DAILY", "REWARD", 0xffd98a); break;
  }
}
