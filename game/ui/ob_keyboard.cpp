/*
 * Lays out 31 keys at the foot of the view, turns taps into edits of global.keyboardString and
 * draws the keys. Each step sets places and labels afresh in lay_out(), then tests the taps and
 * hands the chosen label to type(). That changes only the text and the flags, so a new page shows
 * from the next step on. OK releases the name field of ob_message and starts the fade; the
 * instance goes when that has reached 0.
 */
#include "game/ui/ob_keyboard.h"

#include "content/frames/dialogs.h"
#include "game/global.h"
#include "game/ui/ob_message.h"
#include "game/ui/press.h"
#include "game/util/shapes.h"

OBJECT(ob_keyboard);
static const in_front of_others(kind_of<ob_keyboard>, modal::keyboard);

namespace {
constexpr int key_width = 45, key_height = 38, key_other_width = 104, key_space_width = 270;
constexpr int key_spacing_width = 9, key_spacing_height = 3, row_offset = 19;
constexpr int pitch = key_width + key_spacing_width, row_pitch = key_height + key_spacing_height;

// Keys 0 to 25 are letters, row by row: 0-9, 10-18, 19-25. The special keys follow from 26 to 30,
// so all_keys is 31.
enum { letters = 26, shift = letters, backspace, page, space, ok, all_keys };
constexpr int row_starts[] = {0, 10, 19, letters};

const char* const pages[3][letters] = {{"Q", "W", "E", "R", "T", "Y", "U", "I", "O", "P", "A", "S", "D",
                                        "F", "G", "H", "J", "K", "L", "Z", "X", "C", "V", "B", "N", "M"},
                                       {"q", "w", "e", "r", "t", "y", "u", "i", "o", "p", "a", "s", "d",
                                        "f", "g", "h", "j", "k", "l", "z", "x", "c", "v", "b", "n", "m"},
                                       {"1", "2", "3", "4", "5", "6", "7", "8", "9", "0", "&", "/", "\"",
                                        "-", "^", "_", "$", "&", "!", "é", "à", "ß", "ô", "Ñ", "(", ")"}};

// Red is the low byte and blue the high one. 65793 is 1 + 256 + 65536, so 19 goes into all three
// and gives a dark grey.
constexpr colour dark_text = 38 + 256 * 38 + 65536 * 45, bright_text = 59 + 256 * 255 + 65536 * 199,
                 bright_shadow = 19 * 65793;
}  // namespace

// Goes with lay_out(): the middle of its top row lies 149 above the lower edge and its tap area
// begins 18 higher, which makes 167. Move both together.
real keyboard_top() { return view_yview + view_hview - 167; }

void ob_keyboard::create() {
  audio_sound_gain(snd_key, 0.4, 0);
  lay_out();
}

// At the lower edge of the view, wherever that is.
void ob_keyboard::lay_out() {
  const real x0 = view_xview + 74, y0 = view_yview + view_hview - (key_height * 4 + key_spacing_height) + 6;
  for (int row = 0; row < 3; row++)
    for (int n = row_starts[row]; n < row_starts[row + 1]; n++) {
      const real indent = row == 0 ? 0 : row == 1 ? row_offset : row_offset * 3;
      key_index[n].x = x0 + indent + pitch * (n - row_starts[row]);
      key_index[n].y = y0 + row_pitch * row;
      key_index[n].w = key_width;
    }
  const real y2 = y0 + row_pitch * 2, y3 = y0 + row_pitch * 3;
  const auto place = [&](int n, real x, real y, real w) {
    key_index[n].x = x;
    key_index[n].y = y;
    key_index[n].w = w;
  };
  // Each place is measured from a key placed before it, so the order counts. 196 is half of 104,
  // half of 270 and the gap: 52 + 135 + 9.
  place(shift, key_index[19].x - pitch, y2, key_width);
  place(backspace, key_index[25].x + 82, y2, key_other_width);
  place(page, key_index[10].x + 27, y3, key_other_width);
  place(space, key_index[page].x + 196, y3, key_space_width);
  place(ok, key_index[space].x + 196, y3, key_other_width);

  const int shown = keyboard_number ? 2 : keyboard_upper ? 0 : 1;
  for (int n = 0; n < letters; n++) key_index[n].label = pages[shown][n];
  // type() and draw_end() compare these words, so a changed label has to change there too.
  key_index[shift].label = shown == 0 ? "upper" : "lower";
  key_index[backspace].label = "BACK";
  key_index[page].label = keyboard_number ? "ABC" : "123";
  key_index[space].label = "SPACE";
  key_index[ok].label = "OK";
}

void ob_keyboard::step() {
  if (!instance_exists<ob_message>()) keyboard_cancel = 1;  // nobody reads it any more
  // Four steps from nothing to full, and four back.
  if (!keyboard_cancel && key_alpha < 1) key_alpha += 0.25;
  else if (keyboard_cancel && key_alpha > 0) key_alpha -= 0.25;

  lay_out();
  std::string typed;
  for (auto& key : key_index) {
    // A letter answers 23 to either side of its middle, 18 above and 19 below. Letters are 54
    // apart and rows 41, so their areas don't overlap.
    const real w = ceil(key.w * 0.5), h = key_height / 2;
    const press found = press_on(*this, {key.x - w, key.y - h + 1, key.x + w, key.y + h});
    if (found.began) audio_play_sound(snd_key, 1, false);
    // One label is typed per step: with two keys chosen at once, the later in the table wins.
    if (found.chosen) typed = key.label;
    key.held = found.down;
  }
  if (!typed.empty()) type(typed);
  if (key_alpha <= 0 && keyboard_cancel) instance_destroy();
}

void ob_keyboard::type(const std::string& label) {
  auto& text = global.keyboardString;
  if (label == "BACK") {
    text = string_copy(text, 1, string_length(text) - 1);
  } else if (label == "SPACE") {
    text += " ";
  } else if (label == "upper" || label == "lower") {
    keyboard_upper = !keyboard_upper;
  } else if (label == "123" || label == "ABC") {
    keyboard_number = !keyboard_number;
  } else if (label == "OK") {
    // Ends the typing only; the box itself stays open.
    for (auto& box : all<ob_message>()) box.input_bool = 0;
    keyboard_cancel = 1;
    audio_play_sound(snd_button, 1, false);
  } else {
    text += label;
  }
}

// A real Shift key gives capitals while it is held. Letting go leaves small letters, whatever the
// key on the screen had set.
void ob_keyboard::key_pressed(int key) {
  if (key == vk_shift) keyboard_upper = 1;
}
void ob_keyboard::key_released(int key) {
  if (key == vk_shift) keyboard_upper = 0;
}

void ob_keyboard::draw_end() {
  draw_set_alpha(key_alpha);
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_center);
  draw_set_valign(fa_middle);
  for (int n = 0; n < all_keys; n++) {
    const auto& k = key_index[n];
    const auto picture = [&](real frame) { draw_sprite_ext(sp_keys, frame, k.x, k.y, 1, 1, 0, c_white, key_alpha); };
    // The word sits 2 higher on a raised key and sinks with it. Adding k.held to a frame picks the
    // pressed picture, the one after the raised.
    const real y = k.y - 2 + 2 * k.held;
    if (n < letters && k.held) {  // under the finger it shows itself above
      picture(keys::held_letter);
      draw_text_shadow(k.x + 2, k.y - 50, k.label, bright_text, bright_shadow, 2, 3);
    } else if (n < letters) {
      picture(keys::letter);
      draw_text_shadow(k.x + 2, k.y - 3, k.label, dark_text, c_silver, 1, 2);
    } else if (n == shift) {
      picture((k.label == "upper" ? keys::upper : keys::lower) + k.held);
    } else if (n == backspace) {
      picture(keys::backspace + k.held);
    } else if (n == space) {
      picture(keys::space + k.held);
      draw_text_shadow(k.x + 3, y, k.label, dark_text, c_silver, 1, 2);
    } else {
      picture(keys::word + k.held);
      draw_text_shadow(k.x + 3, y, k.label, bright_text, bright_shadow, 2, 2);
    }
  }
  // Colour, alignment and alpha outlive this call, so they are put back for whatever is drawn
  // next.
  draw_set_colour(c_white);
  draw_set_valign(fa_top);
  draw_set_alpha(1);
}
