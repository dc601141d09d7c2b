// Names for pictures, sounds, fonts, shaders and rooms. Those that ship with the game are constants (`sp_car`);
// pictures can also be made while it runs.
#pragma once
#include <memory>
#include <span>
#include <string>

#include "runner/real.h"

// Constants: cheap, and fit for tables.
template <class Kind>
struct asset {
  int number = -1;
  constexpr explicit operator bool() const { return number >= 0; }
  friend constexpr bool operator==(asset a, asset b) { return a.number == b.number; }
};
using sprite_asset = asset<struct sprite_kind>;
using background_asset = asset<struct background_kind>;
using sound = asset<struct sound_kind>;
using shader = asset<struct shader_kind>;
using font = asset<struct font_kind>;

struct made_picture;  // frames that were drawn, copied or loaded while the game runs

// An asset or a picture made at run time. A copy is a second name for the same picture; the last one frees it.
template <class Kind>
struct picture_name {
  asset<Kind> shipped;
  std::shared_ptr<made_picture> made;

  constexpr picture_name() = default;
  constexpr picture_name(asset<Kind> a) : shipped(a) {}
  explicit picture_name(std::shared_ptr<made_picture> m) : made(std::move(m)) {}
  friend bool operator==(const picture_name& a, const picture_name& b) {
    return a.shipped == b.shipped && a.made == b.made;
  }
};
struct sprite : picture_name<sprite_kind> {
  using picture_name::picture_name;
};
struct background : picture_name<background_kind> {
  using picture_name::picture_name;
};

// What the list of assets says of each. `pack` names the file that holds it.
struct sprite_info {
  const char* name;
  int width, height, xoffset, yoffset, frames;
  const char* pack;
};
struct background_info {
  const char* name;
  int width, height;
  const char* pack;
};
struct sound_info {
  const char* name;
  double seconds;
  bool loop;
  const char* pack;
};
// é à ß ô Ñ: what a name may have beside the plain letters
inline constexpr int accented[] = {0xe9, 0xe0, 0xdf, 0xf4, 0xd1};
inline constexpr int letters_of_a_font = 96 + std::size(accented);
struct font_info {
  const char* name;
  int advance, line;
  const char* characters;  // frame n shows the n-th; "" = codes 32 to 127, then `accented`
  const char* pack;
  int point;  // advance of the point, 0 = like the others
};
struct asset_list {
  std::span<const sprite_info> sprites;
  std::span<const background_info> backgrounds;
  std::span<const sound_info> sounds;
  std::span<const font_info> fonts;
};
// Once, before anything is drawn or heard. `folder` holds the packs; a missing or damaged one is reported and its
// assets are shown as plates with their names, or are silent.
void assets_open(const asset_list& list, const std::string& folder);
const asset_list& assets();
struct pack_reader;
const pack_reader* shipped_pack(const std::string& name);  // opened when it is asked for the first time
