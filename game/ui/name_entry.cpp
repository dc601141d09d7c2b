// The field of the message box in which a player, a car or a livery gets its name.
#include "content/frames/dialogs.h"
#include "game/global.h"
#include "game/ui/ob_keyboard.h"
#include "game/ui/ob_message.h"
#include "game/ui/press.h"
#include "game/ui/privacy.h"

constexpr int shortest = 3, longest = 10;
constexpr int blink = 16;

// Three spaces are long enough, but don't count as a name.
bool ob_message::name_fits() const {
  const real length = string_length(input_str);
  return length >= shortest && length <= longest && input_str.find_first_not_of(' ') != std::string::npos;
}
bool ob_message::name_taken() const { return taken && name_fits() && taken(input_str); }

// Drawn keys write into global.keyboardString; real ones do so here, and open the field as well.
void ob_message::take_name() {
  auto& text = global.keyboardString;
  const typing& typed = keyboard_take();
  if (!global.disable_debug_scripts && keyboard_check_released(vk_alt)) clipboard_set_text("éàßôÑ");  // to try
  if (!input_bool) {
    input_count = 0;
    input_line = "";
    text = input_str;  // the next word goes on from here
    // Only typed text or backspace opens the field, and not once the box has been answered. The
    // same key is then worked in below, so the first letter isn't lost.
    if ((typed.text.empty() && !typed.has(vk_backspace)) || message_cancel || message_confirm) return;
    input_bool = 1;
  }
  for (int key : typed.keys)
    if (key == vk_backspace) text = string_copy(text, 1, string_length(text) - 1);
  add_text(typed.text);
  if (keyboard_check(vk_control) && typed.has('V') && clipboard_has_text()) add_text(clipboard_get_text());

  // Compared with the text of the last call, so a change by the drawn keys counts as well. It
  // shows the cursor at once and takes the warning away.
  if (text != string_previous) {
    input_count = 0;
    input_line = "|";
    input_msg = 0;
  }
  // Written back cut to 10, or letters beyond that would pile up unseen and have to be deleted one
  // by one.
  input_str = text = string_copy(text, 1, longest);
  string_previous = text;
  // input_count runs from 0 to 16, so the cursor changes every 17 calls.
  input_count = input_count < blink ? input_count + 1 : real(0);
  if (input_count == blink - 1) input_line = input_line == "|" ? " " : "|";
}

// What the font doesn't know can't be read later, and some signs break lines.
void ob_message::add_text(const std::string& more) {
  for (int n = 1; n <= string_length(more); n++) {
    std::string letter = string_char_at(more, n);
    // An é that the font lacks is tried once more without its accent; what is still unknown is
    // left out, and so is any #.
    if (!font_has(global.pixel_font, letter)) letter = without_accents(letter);
    if (letter != "#" && font_has(global.pixel_font, letter)) global.keyboardString += letter;
  }
}

void ob_message::close_field() {
  input_bool = 0;
  for (auto& keys : all<ob_keyboard>()) keys.keyboard_cancel = 1;
}

void ob_message::accept_name() {
  // Closed first, as name_texts() shows the warning about a duplicate only while the field is
  // closed.
  close_field();
  // One warning at a time: "Al" is too short and sets input_msg; a name that fits but lacks the
  // tick sets toggle_msg. With neither, a name that is taken still isn't confirmed.
  toggle_msg = name_fits() && privacy && !message_toggle;
  input_msg = !name_fits();
  message_confirm = !input_msg && !toggle_msg && !name_taken();
  click(message_confirm ? snd_ok : snd_back);
}

void ob_message::name_field() {
  const real fx = message_x + input_x, fy = message_y + input_y;
  if (ready() && press_on(*this, {fx - 80, fy - 20, fx + 80, fy + 30}).chosen) {
    if (!input_bool) click();
    input_bool = 1;
    instance_create<ob_keyboard>(0, 0);
  } else if (input_bool && ready() && mouse_check_button_released(mb_left)) {  // beside it
    input_bool = 0;
    input_msg = string_length(input_str) < shortest;
  }
  draw_sprite_ext(sp_message, panel_part::field, message_x, message_y, 1, 1, 0, c_white, message_a);
}

void ob_message::name_texts() {
  const real fx = message_x + input_x, fy = message_y + input_y;
  draw_set_halign(fa_center);
  draw_set_font(fnt_pixel);
  draw_set_colour(c_red);
  if (input_msg) draw_text(fx, fy + (privacy ? 20 : -26), "*Must be 3-10 characters");
  else if (privacy && !message_toggle && toggle_msg) draw_text(fx, fy + 20, "*Read/Accept the Privacy Policy");
  if (!input_bool && name_taken()) draw_text(fx, fy + 26, "*Can not use duplicate names");

  draw_set_font(global.pixel_font);
  if (input_str.empty() && !input_bool) {
    draw_set_colour(c_gray);
    draw_text(fx, fy, "NAME");
  } else {
    draw_set_colour(c_dkgray);
    draw_text_plain(input_bool ? fx - 2 : fx, fy, input_str);
    // The name is centred, so it ends half its width from the middle: 40 wide puts the cursor at
    // fx + 20.
    draw_text(fx + string_width(input_str) / 2, fy, input_line);
  }
  if (privacy) privacy_line();
}

void ob_message::privacy_line() {
  const real px = message_x + input_x - 125, py = message_y + input_y + 45;
  // While the box isn't open both get an empty press, so nothing here reacts. The areas end at 160
  // and begin at 161, so that a tap means either the tick or the link.
  const press link = open() ? press_on(*this, {px + 161, py - 11, px + 255, py + 15}) : press();
  const press tick = open() ? press_on(*this, {px - 18, py - 18, px + 160, py + 18}) : press();
  draw_sprite(sp_level_arrow_b, message_toggle ? 4 : 5, px, py);
  draw_set_halign(fa_left);
  draw_set_colour(c_silver);
  draw_text_transformed(px + 10, py - 7, "I Have Read and Accept the", 0.83, 0.83, 0);
  draw_set_colour(merge_colour(c_blue, link.down ? c_silver : c_white, 0.3));
  draw_text_transformed(px + 165, py - 7, "Privacy Policy", 0.85, 0.85, 0);
  draw_set_colour(c_white);
  draw_set_halign(fa_center);

  if (link.chosen) {
    show_message_async(privacy_policy(), true);
    click(snd_tick);
  }
  if (tick.chosen) {
    message_toggle = 1 - message_toggle;
    // The tick answers the warning, so that goes at once.
    toggle_msg = 0;
    click(snd_tick);
  }
}
