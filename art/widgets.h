// What all screens are made of: panels, buttons, tabs and signs in one look.
#pragma once
#include "art/letters.h"

namespace look {
constexpr colour ground{28, 28, 33}, raised{38, 38, 43}, edge{21, 21, 23}, rim{90, 90, 100};
constexpr colour accent{59, 255, 199}, words{224, 224, 224}, shadow{32, 32, 32}, dim{140, 140, 152};
constexpr colour field{225, 225, 228}, dark_words{38, 38, 45}, dark_sign{0x4a4a58};  // on light keys
constexpr colour red{0xff4f5a}, amber{0xffb02e}, gold{0xffd24a}, green{0x38d66b}, blue{0x3b90ff}, violet{0xc337ff};
}  // namespace look

// what a button or a badge shows in place of words
enum class sign {
  again,
  leave,
  globe,
  people,
  camera,
  cross,
  gear,
  speaker,
  mute,
  cart,
  note,
  no_note,
  car,
  tag,
  money,
  dollar,
  trophy,
  garage,
  wrench,
  person,
  brush,
  bin,
  disk,
  help,
  left,
  right,
  up,
  down,
  tick,
  lock,
  crate,
  diamond,
  flag,
  video,
  pencil,
  undo,
  redo,
  star,
  clock,
  rim,
  filter,
  turbo,
  muffler,
  intercooler,
  spray,
  spring,
  lamp,
  roof_box,
  piston,
  chip,
  bottle,
  tire,
  engine,
  spoiler,
  brake,
  seat,
  rear_kit,
  side_kit,
  front_kit,
  body_kit,
  decal,
  dyno,
  eye,
  line,
  square,
  oval,
  eraser,
  dropper,
  sticker,
  sun,
  moon,
  road,
  plus,
  minus,
  hook,
  pedestal
};

// an outlined plate with round corners; `lip` is a light line along its upper edge
void plaque(canvas& c, int x, int y, int w, int h, int corner, const paint& face, colour lip = clear);
void panel(canvas& c, int x, int y, int w, int h);                       // a card that stands on the screen
void well(canvas& c, int x, int y, int w, int h, colour in = 0x121216);  // sunken, for numbers and lists
void groove(canvas& c, int x, int y, int w, int h);                      // a slider runs in it
void pegboard(canvas& c, int x, int y, int w, int h, int lamp);          // parts hang on it; lit from above at `lamp`
struct button_look {
  colour face = 0xe8e8ee;
  colour words = look::dark_words;
  bool pressed = false;  // sinks by its lip
  int lip = 3, corner = 3;
};
// a light key with a lip below; returns the box of its face, where a word or a sign goes
box button(canvas& c, int x, int y, int w, int h, const button_look& b = {});
box button(canvas& c, int x, int y, int w, int h, std::string_view label, const button_look& b = {});
box button(canvas& c, int x, int y, int w, int h, sign s, int size, colour tone = look::dark_sign,
           const button_look& b = {});
void tab(canvas& c, int x, int y, int w, int h, std::string_view label, colour face = 0xe8e8ee);  // hangs under a panel

void centred(canvas& c, const box& b, std::string_view words, const paint& p, int scale = 1,
             const face& f = pixel_face);
std::string dollars(int amount);  // $1,234
void shadowed(canvas& c, int x, int y, std::string_view words, colour p = look::words, const face& f = pixel_face);
// thick letters with an outline, for titles: `slant` leans them to the right by so many pixels a row
void title(canvas& c, const box& b, std::string_view words, const paint& p, int scale = 2, colour edge = ink,
           double slant = 0);

// drawn into a square; some keep their own colours, the others take `main`
void show(canvas& c, sign s, int x, int y, int size, colour main = white, colour outline = ink);
// a band of light runs over `over`: it crosses the upper edge at column `at` and leans by `slant` columns a row
void gleam(canvas& c, const mask& over, double at, double slant, double width, double strength);
