/*
 * Turns the row files into tables of sprites, backgrounds, sounds and fonts, and hands them out
 * together as one list.
 */
#include "content/assets.h"

// some sheets have a frame for each of these
#include "content/cars.h"
#include "content/rewards.h"

// #name and #pack store the row's bare words as text.
constexpr sprite_info sprites[] = {
#define SPRITE(name, w, h, xo, yo, frames, pack) {#name, w, h, xo, yo, frames, #pack},
#include "content/sprites.inc"
#undef SPRITE
};
constexpr background_info backgrounds[] = {
#define BACKGROUND(name, w, h, pack) {#name, w, h, #pack},
#include "content/backgrounds.inc"
#undef BACKGROUND
};
constexpr sound_info sounds[] = {
#define SOUND(name, seconds, loop) {#name, seconds, loop, "sounds"},
#include "content/sounds.inc"
#undef SOUND
};
constexpr font_info fonts[] = {
#define FONT(name, advance, line, characters, point) {#name, advance, line, characters, "fonts", point},
#include "content/fonts.inc"
#undef FONT
};

// The list is made on the first call; later calls return the same one.
const asset_list& shipped_assets() {
  static const asset_list list{sprites, backgrounds, sounds, fonts};
  return list;
}
