// A part as its card shows it, in the garage, in the shop and in an opened crate, and what is written beside it.
#pragma once
#include <initializer_list>

#include "game/data/deals.h"
#include "runner/draw.h"

// (x, y) is its middle; at scale 1 it fits a card. `dark` runs from 0 to 1. `cash_prize` is drawn as well, by its
// number.
void draw_part(const part_row& part, real x, real y, real scale = 1, real dark = 0);
real part_extent(const part_row& part);  // how wide or high it is at scale 1, whichever is more
inline const colour warning = make_colour_rgb(255, 87, 120);
colour value_colour(real value);              // dear things have a colour of their own, from white over blue to yellow
std::string part_kind(const part_row& part);  // its type in words
std::string part_weight(const part_row& part);  // a line of text, if the car feels it
std::string part_advice(const part_row& part);  // the same, on what fitting it would spoil
std::string part_figure(const part_row& part);  // the one that counts; its type says what it is called
colour name_colour(const part_row& part);       // the same, and grey for what the car came with
void draw_lines(real x, real y, std::initializer_list<std::string> lines);  // an empty one takes no room

bool can_adjust(const part_row& part);  // a fitted one can be tuned
// The car that wears it knows by these figures of its record.
inline bool tunes_boost(real turbo_hp) { return turbo_hp > 3; }
inline bool tunes_drop(real drop_max) { return drop_max >= 5; }
inline bool tunes_launch(real ecu) { return ecu > 0 && mod(ecu, 2) == 0; }
