/*
 * Reads palette sprites, in which a column is one palette and a row one colour slot, and keeps
 * their colours in Pal_Map. A sprite has to go through pal_swap_index_palette() before
 * pal_swap_get_pal_color() can find anything but black for it.
 */
#include "game/spare/palettes.h"

#include <algorithm>

using colours = std::vector<std::vector<colour>>;  // by column and row
static std::vector<std::pair<sprite, colours>> Pal_Map;

// The pointer leads into Pal_Map and holds only until another palette is added.
static const colours* find(const sprite& palette) {
  const auto found = std::ranges::find(Pal_Map, palette, &std::pair<sprite, colours>::first);
  return found == Pal_Map.end() ? nullptr : &found->second;
}

void pal_swap_draw_palette(const sprite& palette, real index, real x, real y) {
  draw_sprite_part(palette, 0, index, 0, 1, sprite_get_height(palette), x, y);
}

void pal_swap_index_palette(const sprite& palette) {
  if (find(palette)) return show_debug_message("That palette has already been indexed.");
  const int width = int(sprite_get_width(palette)), height = int(sprite_get_height(palette));
  // Pixels can be read from a surface, so the sprite is first drawn onto one of exactly its size.
  const surface seen = surface_create(width, height);
  surface_set_target(seen);
  draw_clear_alpha(c_black, 0);
  draw_sprite_part(palette, 0, 0, 0, width, height, 0, 0);
  surface_reset_target();
  colours all(width);
  for (int column = 0; column < width; column++)
    for (int row = 0; row < height; row++) all[column].push_back(surface_getpixel(seen, column, row));
  Pal_Map.emplace_back(palette, all);
  show_debug_message(string(width) + " palettes indexed for sprite: " + sprite_get_name(palette));
}

colour pal_swap_get_pal_color(const sprite& palette, real index, real slot) {
  const auto* all = find(palette);
  // The index is checked before front() is used: with no columns at all, any index fails here.
  // Fractions are cut off later, so 2.7 reads column 2.
  if (!all || index < 0 || index >= all->size() || slot < 0 || slot >= all->front().size()) return c_black;
  return (*all)[size_t(int(index))][size_t(int(slot))];
}

sprite pal_swap_enable_override(real& use_override, const sprite& s) {
  use_override = 0;
  return sprite_duplicate(s);
}
