/*
 * Types lines of speech near the lower edge and waits for a tap, S or Enter after each. newChat()
 * makes the box and fills it; draw_gui() then does the timing, input and drawing, while step()
 * only removes the box once done is set. cutoff counts the typed characters, and draw_line() lays
 * the line out anew up to there in each draw.
 */
#include "game/ui/obj_dialogue.h"

#include "game/layers.h"
#include "game/ui/press.h"

OBJECT(obj_dialogue);
static const in_front of_others(kind_of<obj_dialogue>, modal::speech);

constexpr int cell = 7, row_height = 13;
constexpr int blink = 30;
constexpr double pi = 3.14159265358979;

void newChat(const arr<std::string>& lines, const std::string& portrait) {
  auto& box = instance_create<obj_dialogue>(0, 0);
  box.portrait = portrait;
  box.message = lines;
}

void obj_dialogue::step() {
  if (done) instance_destroy();
}

// Split by characters, not bytes, so the size equals string_length() and cutoff can be compared
// with either.
static std::vector<std::string> characters(const std::string& text) {
  std::vector<std::string> all;
  for (int n = 1; n <= string_length(text); n++) all.push_back(string_char_at(text, n));
  return all;
}

void obj_dialogue::draw_gui() {
  t += 1;
  const real width = view_wview / 2, height = view_hview / 2;
  display_set_gui_size(width, height);
  draw_set_font(f_chat);
  draw_set_alpha(1);
  draw_set_colour(c_white);
  draw_set_halign(fa_left);

  const press touch = press_on(*this, {view_xview, view_yview, view_xview + view_wview, view_yview + view_hview});
  const bool on = touch.began || key_on(*this, 'S') || key_on(*this, vk_enter);
  if (key_on(*this, vk_backspace)) done = 1;
  message_end = max(array_length_1d(message), 1);
  // Tested before the typing below, so the tap that completes a line cannot also turn to the next.
  if (cutoff == string_length(message[message_current])) {
    // Runs from 0 to 30 and round again; the arrow shows from 15 on, 16 draws of 31.
    timer = timer < blink ? timer + 1 : real(0);
    if (timer > blink / 2 - 1) draw_sprite_ext(sp_dialogue_arrow, 0, width - 9, height - 6, 0.5, 0.5, 0, c_white, 1);
    if (on) {
      if (message_current < message_end - 1) {
        message_current += 1;
        cutoff = 0;
      } else {
        timer = 0;
        done = 1;
      }
    }
  }
  const auto line = characters(message[message_current]);
  if (cutoff < line.size()) {
    // One character in two draws, so 20 of them take 40.
    if (timer >= 1) {
      cutoff += 1;
      timer = 0;
    } else {
      timer += 1;
    }
    if (on && cutoff > 1) cutoff = line.size();  // not by the tap that opened it
  }
  draw_line(line, height);
  if (portrait == "nodra") draw_sprite(spr_portrait, 0, 5, height - 64);
  draw_set_colour(c_white);
}

void obj_dialogue::draw_line(const std::vector<std::string>& line, real height) {
  const bool alone = portrait == "none";
  const real left = alone ? 5 : 70, cells = alone ? 44 : 35;
  int effect = 0;
  real column = 0, row = 0;
  for (size_t p = 0; p < line.size() && cutoff > p; p++) {
    if (line[p] == "\\") {
      const std::string code = p + 1 < line.size() ? line[p + 1] : "";
      // The code takes no cell. Anything but a digit means 0; 7 to 9 hide the text, which still
      // takes its room.
      effect = code.size() == 1 && isdigit(code[0]) ? code[0] - '0' : 0;
      p += 2;
      if (p >= line.size()) break;
    }
    // Measures the rest of the word, typed or not, so it moves down before its first letter shows.
    // With 35 cells, 30 used and a word of 6 make 36: next row.
    size_t word = 0;
    while (p + word < line.size() && line[p + word] != " ") word++;
    if (column + word > cells) {
      column = 0;
      row += 1;
    }
    real at_x = left + cell * column, at_y = height - 42 + row_height * row;
    const bool shakes = effect == 1 || effect == 3, waves = effect == 4 || effect == 6;
    if (shakes) {
      at_x += random_range(-1, 1);
      at_y += random_range(-1, 1);
    }
    // With freq 2 one wave lasts room_speed draws, and each character runs one draw ahead of the
    // one before.
    if (waves) at_y += amplitude * sin((t + p + 1) * pi * freq / room_speed);
    draw_set_colour(effect == 2 || effect == 3   ? c_lime
                    : effect == 5 || effect == 6 ? make_colour_hsv(t + p + 1, 255, 255)
                                                 : c_white);
    if (effect < 7) draw_text_plain(at_x, at_y, line[p]);
    column += 1;
  }
}
