// The one list of assets. A typed constant comes from each row, so a misspelt name does not compile. CMakeLists.txt
// takes the names from the rows.
#pragma once
#include "runner/assets.h"

enum class sprite_number {
#define SPRITE(name) name,
#include "content/sprites.names"
#undef SPRITE
};
enum class background_number {
#define BACKGROUND(name) name,
#include "content/backgrounds.names"
#undef BACKGROUND
};
enum class sound_number {
#define SOUND(name) name,
#include "content/sounds.names"
#undef SOUND
};
enum class font_number {
#define FONT(name) name,
#include "content/fonts.names"
#undef FONT
};

#define SPRITE(name) constexpr sprite_asset name{int(sprite_number::name)};
#include "content/sprites.names"
#undef SPRITE
#define BACKGROUND(name) constexpr background_asset name{int(background_number::name)};
#include "content/backgrounds.names"
#undef BACKGROUND
#define SOUND(name) constexpr sound name{int(sound_number::name)};
#include "content/sounds.names"
#undef SOUND
#define FONT(name) constexpr font name{int(font_number::name)};
#include "content/fonts.names"
#undef FONT

// all of them, for assets_open
const asset_list& shipped_assets();
