// The field of the message box in which a player, a car or a livery gets its name.
#include "game/data/decals.h"
#include "game/global.h"
#include "game/startup/ob_settings.h"
#include "game/ui/message_links.h"
#include "game/ui/ob_message.h"
#include "game/ui/touch.h"

constexpr int shortest = 3, longest = 10;
constexpr int blink = 16;

bool ob_message::name_fits() const {
  return string_length(input_str) >= shortest && string_length(input_str) <= longest;
}

void ob_message::take_name() {
  if (!input_bool) {
    input_count = 0;
    input_line = "";
    global.keyboardString = input_str;  // the next word goes on from here
    return;
  }
  if (!instance_exists<ob_keyboard>()) instance_create<ob_keyboard>(0, 0);
  if (keyboard_check_released(vk_anykey) || global.keyboardString != string_previous) {
    input_count = 0;
    input_line = "|";
  }
  string_previous = global.keyboardString;
  input_msg = input_match = 0;
  input_count = input_count < blink ? input_count + 1 : real(0);
  if (input_count == blink - 1) input_line = input_line == "|" ? " " : "|";
  input_str = global.keyboardString = string_copy(global.keyboardString, 1, longest);
  if (keyboard_check_released(vk_enter)) {
    input_bool = 0;
    instance_destroy_all<ob_keyboard>();
  }
}

void ob_message::name_field() {
  if (text_i == message::name_decal && name_fits() && !message_cancel && !message_confirm &&
      decal_check_name(input_str))
    input_match = 1;

  const real fx = message_x + input_x, fy = message_y + input_y;
  if (pointer_let_go() && message_a > 0.3 && !message_cancel && !message_confirm) {
    if (pointer_in(fx - 80, fy - 20, fx + 80, fy + 30)) {
      if (!input_bool) click();
      input_bool = 1;
    } else if (!instance_exists<ob_keyboard>()) {
      if (input_bool && string_length(input_str) < shortest) input_msg = 1;
      input_bool = 0;
    }
  }
  draw_sprite_ext(sp_message, 18, message_x, message_y, 1, 1, 0, c_white, message_a);
}

void ob_message::name_texts() {
  const real fx = message_x + input_x, fy = message_y + input_y;
  const bool for_player = text_i == message::player_name;
  draw_set_halign(fa_center);
  draw_set_font(fnt_pixel);
  draw_set_colour(c_red);
  if (input_msg) draw_text(fx, fy + (for_player ? 20 : -26), "*Must be 3-10 characters");
  else if (for_player && !message_toggle && toggle_msg) draw_text(fx, fy + 20, "*Read/Accept the Privacy Policy");
  if (input_match && !input_bool) draw_text(fx, fy + 26, "*Can not use duplicate names");

  draw_set_font(global.pixel_font);
  if (input_str.empty() && !input_bool) {
    draw_set_colour(c_gray);
    draw_text(fx, fy, "NAME");
  } else {
    draw_set_colour(c_dkgray);
    draw_text_plain(input_bool ? fx - 2 : fx, fy, input_str);
    draw_text(fx + string_width(input_str) / 2, fy, input_line);
  }
  const real keys_top = view_yview + view_hview - 167;
  const bool under_keys = instance_exists<ob_keyboard>() && fy + 55 > keys_top;
  if (for_player && !under_keys) privacy_line();
}

void ob_message::privacy_line() {
  const real px = message_x + input_x - 125, py = message_y + input_y + 45;
  const bool over_link = pointer_in(px + 161, py - 11, px + 255, py + 15);
  const bool tapped = ready() && pointer_let_go();
  draw_sprite(sp_level_arrow_b, message_toggle ? 4 : 5, px, py);
  draw_set_halign(fa_left);
  draw_set_colour(c_silver);
  draw_text_transformed(px + 10, py - 7, "I Have Read and Accept the", 0.83, 0.83, 0);
  draw_set_colour(merge_colour(c_blue, over_link && pointer_held() ? c_silver : c_white, 0.3));
  draw_text_transformed(px + 165, py - 7, "Privacy Policy", 0.85, 0.85, 0);
  draw_set_colour(c_white);
  draw_set_halign(fa_center);

  if (tapped && over_link) {
    web_page_open("privacy_page");
    click(snd_tick);
  }
  if (tapped && pointer_in(px - 18, py - 18, px + 18, py + 18)) {
    message_toggle = 1 - message_toggle;
    toggle_msg = 0;
    click(snd_tick);
  }
}

void ob_message::clipboard_keys() {
  if (input_bool && keyboard_check(vk_control) && keyboard_check_released('V') && clipboard_has_text()) {
    std::string pasted = clipboard_get_text();
    std::erase_if(pasted, [](unsigned char c) { return c < ' ' || c == 127 || c == '#'; });  // they break lines
    global.keyboardString = input_str + pasted;
  }
  if (keyboard_check_released(vk_alt) && !first<ob_settings>().disable_debug_scripts) clipboard_set_text("éàßôÑ");
}
