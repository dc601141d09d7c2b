/*
 * Stacks labelled bars in a panel. create() makes one bar for each text, begin_step() places the
 * bars whenever the panel has moved or recalc_position asks for it, and draw() paints the
 * background and the labels above them. Labels are looked up by bar, so text must not become
 * shorter than bar.
 */
#include "game/spare/oStatPanel.h"

#include "game/util/shapes.h"

OBJECT(oStatPanel);

void oStatPanel::measure() {
  draw_set_font(font_);
  text_height = string_height("height");
  object_height = text_height + 2 * object_padding + statbar_height;
  // With a text height of 20 a row takes 20 + 20 + 25 = 65, and five rows make 40 + 325 - 10 =
  // 355: the last row needs no gap after it.
  height = 2 * side_padding + real(bar.size()) * object_height - object_padding;
}

void oStatPanel::create() {
  for (size_t n = 0; n < text.size(); n++) {
    bar.push_back(instance_create<oStatBar>(-100, -100));  // out of sight until they have their places
    bar[n]->bar_width = width - 2 * side_padding;
  }
  measure();
}

void oStatPanel::begin_step() {
  if (floor(recalc_position) <= 0 && x == laid_x && y == laid_y) return;
  recalc_position = 0;
  laid_x = x;
  laid_y = y;
  measure();
  for (size_t n = 0; n < bar.size(); n++) {
    bar[n]->x = x + side_padding;
    bar[n]->y = y + side_padding + text_height + object_padding + real(n) * object_height;
  }
}

void oStatPanel::draw() {
  draw_set_colour(c_black);
  draw_set_alpha(bak_alpha);
  draw_roundrect_ext(x, y, x + width, y + height, bak_radius, bak_radius, false);
  draw_roundrect_ext(x - 2, y - 2, x + width + 2, y + height + 2, bak_radius, bak_radius, true);
  draw_set_alpha(1);
  draw_set_font(font_);
  draw_set_halign(fa_left);
  for (size_t n = 0; n < bar.size(); n++)
    draw_text_shadow(x + side_padding, y + side_padding + real(n) * object_height, text[n], c_white, c_black);
}
