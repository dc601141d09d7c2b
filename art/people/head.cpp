/*
 * Draws heads by laying two letter patterns over each other: one face shared by all, then the hair
 * of the person's style. The tables of men and women give each person a skin, a hair colour and a
 * style, and draw_head turns these into the colours behind the letters. The style serves as an
 * index into `locks`, so the enum and that array must keep the same order. rows_of cuts a hair
 * string into rows just before it is painted.
 */
#include "art/people/head.h"

#include <algorithm>

namespace {
constexpr colour light{0xf2c09a}, pale{0xf8d4bc}, tan_{0xd49a6c}, brown{0xa86c48}, dark{0x7a4c34};
constexpr colour black{0x26222c}, brunette{0x6c4430}, blond{0xe0b45c}, ginger{0xc85c2c}, silver{0xb0b4bc},
    platinum{0xf0e8cc}, rose{0xf070a8};

// The position here is the frame of sp_head, and one less than the number in sp_player_skin_, so
// moving a row changes who appears in both. Too few rows would still compile and leave blank
// people at the end, so `men` has to be kept in step.
const person all_men[men] = {
    {light, brunette, hair::cropped}, {light, blond, hair::flat},        {tan_, black, hair::undercut},
    {dark, black, hair::bald},        {dark, black, hair::curls},        {light, ginger, hair::full_beard},
    {tan_, black, hair::combed},      {light, silver, hair::spectacles}, {brown, black, hair::dreadlocks},
    {light, 0x48302c, hair::mop},     {tan_, black, hair::shaved},       {pale, platinum, hair::spikes},
    {light, brunette, hair::police},
};
// Numbered like the men, for sp_head_g and sp_player_g_skin_. Styles may be shared: two of the
// women wear the bob and differ in skin and hair colour.
const person all_women[women] = {
    {light, brunette, hair::parting, true}, {light, blond, hair::ponytail, true},
    {tan_, black, hair::bob, true},         {dark, black, hair::afro, true},
    {brown, black, hair::braids, true},     {light, ginger, hair::long_curls, true},
    {tan_, black, hair::fringe, true},      {light, silver, hair::short_spectacles, true},
    {dark, black, hair::flop, true},        {light, rose, hair::bob, true},
    {brown, black, hair::bun, true},        {light, black, hair::pixie, true},
    {tan_, brunette, hair::waves, true},    {pale, platinum, hair::plaits, true},
};

// s skin, d its shadow, l where the light falls, w e the eye, m the mouth
const std::vector<std::string_view> face_rows = {
    "..............", "....llllss....", "...lllsssss...", "..llssssssss..", "..lsssssssss..", "..lssssssddd..",
    "..sssssssswe..", "..ssddssssess.", "..ssldsssssls.", "...ssdssssssd.", "...dsssssssd..", "...ddssssmm...",
    "...ddsssssss..", "....dssssssd..", "....dddddd....", "...ddddss.....", "...ddsssss....", "..ddsssssss..."};

// In the order of `hair`, row by row from the top: h hair, H its shine, k its shadow, b stubble, g spectacles, r ribbon
const std::string_view locks[] = {
    "/....hHHhhh/...hHHhhhhhh/..hhHhhhhhhh/..hhhhhhh.hh/..hhhhh/..hhhk/..hhk/..hk/...k",          // cropped
    "/...hHHHHHhhh/...hHHhhhhhh/..hhhhhhhhhh/..hhhh/..kkk/..kk",                                  // flat
    "/....hhHHHhhh/...hhHHhhhhhh/...hhhhhhhhhh/..bbbbb/..bbbb/..bbb/..bb",                        // undercut
    "/////////....h/....hhh.hhhh/....hhhhh/....hhhhhhhh/....hhhhhhh/.....hhhhh",                  // bald
    "....h.hh.h/...hhhHhhhhh/..hhHhhhHhhhh/..hhhhhhhhhhh/.hhhHhhh.hhh/..hhhhh/.hhhh/..hhk/..hk",  // curls
    "/....hHHhhh/...hHHhhhhhh/..hhHhhhhhhh/..hhhhhhh.hh/..hhhhh/..hhhk/..hhk/..hhh/...hhh...hhh/"
    "...hhhhhhhhhh/"
    "...hHhhh..hh/...hHhhhhhhh/...hhhhhhhhh/....hhhhhhh/.....hhhhh",  // full beard
    "/....hHHHHhh/..hhHHHhhhhh/.hhhHhhhhhhh/.hhhhhhh/.hhhhh/.hhhk/.hhk/..hk/..h/.........hhhh/..........h",  // combed
    "/....hHHhhh/...hHHhhhhhh/..hhHhhhhhhh/..hhhhh/..hhhh/..hhkgggggggg/..hhk...gwwg/..hk....gggg",  // spectacles
    "/....hHhHhh/...hHhHhHhhh/..hhHhHhHhhh/.hhhhhhh/hkhhh/hhkhk/khhk/hkh/hhk/khh/hk/hh/k",           // dreadlocks
    "....hhhhh/..hhhHHhhhhh/.hhhHHhhhhhhh/.hhhhhhhhhhhh/.rrrrrrrrrrrr/.hhhhhhh.h.h/.hhhhhk/.hhhhk/.hhhhk/"
    "..hhk/..hh",  // mop
    "/....bbbbbb/...bbbbbbbb/..bbbbbbb/..bbbb/..bbb/..bb////....b..bbbbb/....bbbbb/....bbbbbbbb/"
    "....bbbbbbb/.....bbbbb",                                                                         // shaved
    "..h..h..h..h/..hh.hh.hhhh/..hHhHHhHhhh/.hhHHhHhhhhh/..hhhhhhh.h/.hhhhh/..hhk/..hk",              // spikes
    "...pppppppp/..pppPPPpppp/.ppppppyppppp/.qqqqqqyyqqqq/..qqqqqqqqqqqq/..hhhh...qqqqq/..hhk/..hk",  // police
    "/....hHhhhh/...hHHhkhhhh/..hhHhhkhhhhh/..hhhhhhh.hhh/..hhhhhh....h/.hhhhhk/.hHhhk/.hHhhk/.hHhhk/"
    ".hhhhk/.hhhhhk/"
    ".hhhhhk/..hhhhk/..hhhh/...hh",  // parting
    "/....hHHhhh/...hHHhhhhhh/..hhHhhhhhhh/..hhhhhhh.hh/.rhhhhh/hrhhhk/hhhhk/hhhk/hHh/hHh/hHh/hhh/.hh/.hh/"
    ".h",  // ponytail
    "/....hhHHhh/..hhhHHhhhhh/.hhhHHhhhhhhh/.hhHhhhhhhhhh/.hhhhhhhhh.hh/.hhhhhh/.hhhhhh/.hhhhhh/.hhhhhh/"
    ".hhhhhh/"
    ".hhhhhh/..hhhhh",  // bob
    "...hhhhhhhh/..hhHhhHhhhhh/.hhHhhhhhHhhh/hhhhhHhhhhhhhh/hhHhhhhhhhhhhh/hhhhhhhhh.hhh/hhhHhhh/hhhhhhh/"
    "hhHhhh/.hhhhh/"
    ".hhhh/..hh",                                                                                      // afro
    "/....hkhkhk/...hkhkhkhkh/..hkhkhkhkhkh/..hkhkhkh/..hkhkh/..hkh/.hkh/.hk/.hh/.kh/.hh/.hk/.hh/.k",  // braids
    "/...hhHhhHhh/..hHhhhhhhhhh/.hhhhHhhHhhhh/hhHhhhhhh.hhh/hhhhhHhh...h/hHhhhhh/hhhhhHh/hhHhhh/hhhhhHh/"
    "hHhhhhh/"
    "hhhhHhh/.hHhhhh/.hhhhh/..hhh",  // long curls
    "/....hHHhhh/..hhHHhhhhhh/.hhhHhhhhhhhh/.hhHhhhhhhhhh/.hhHhhhhhhhhh/.hhHhhh/.hhHhhh/.hhHhhh/.hhHhhh/"
    ".hhhhhh/"
    ".hhhhhh/.hhhhhh/.hhhhhh/.hhhhhh/.hhhhh/..hhh",  // fringe
    "/...hHHhhhh/..hhHHhhhhhh/..hHHhhhhhhhh/.hhHhhhhh.hh/.hhhhhh/.hhhhgggggggg/.hhhk...gwwg/..hhk...gggg/"
    "..hh",                                                                                        // short
                                                                                                   // spectacles
    ".....hhhhh/....hhHHhhhhh/...hhHHhhhhhhh/...hhhhhhhhhhh/..bbbbb....hh/..bbbb/..bbb/..bb",      // flop
    "..hhhh/.hhHhhhhhh/.hhhhHHhhhhh/..hhHHhhhhhh/..hhhhhhh.hh/..hhhhh/..hhhk/..hhk/...k",          // bun
    "/....hhHHhhh/...hhHHhhhhhh/..hhHHhhhhhhh/..hhhhhhhhh.h/..hhhhhhh/..hhhhh/..hhhk/..hhh/...h",  // pixie
    "/....hHHhhh/...hHHhhhhhh/..hhHhhhhhhhh/.hhhhhhhh.hhh/.hHhhhhh...h/hhHhhhk/hhhHhk/.hhHhhk/hhHhhk/"
    "hHhhhhk/.hhHhhhk/"
    ".hhhHhhk/..hhhhh/...hhh",                                                        // waves
    "/....hhhhhh/..hHkHkHkHkh/.hkHkHkHkHkHk/..hhhhhhh.hh/..hhhhh/..hHkk/..kHh/..hk",  // plaits
};
// Splits at each slash and keeps empty rows, since they carry the height: "/ab//c" gives an empty
// row, "ab", an empty row and "c", so "c" is painted in row 3. The rows are views into the text
// passed in, which must outlive them; the literals in `locks` do.
std::vector<std::string_view> rows_of(std::string_view all) {
  std::vector<std::string_view> rows;
  // With `<=`, text that ends in a slash yields a last empty row, and an empty text yields one
  // row.
  for (size_t from = 0, to; from <= all.size(); from = to + 1) {
    // After the last slash find returns npos, which min cuts down to the length. The next start
    // then lies one past it and ends the loop.
    to = std::min(all.find('/', from), all.size());
    rows.push_back(all.substr(from, to - from));
  }
  return rows;
}
}  // namespace

// No range check: n must be from 0 to men - 1. The reference points into the table and stays valid
// throughout.
const person& man(int n) { return all_men[n]; }
const person& woman(int n) { return all_women[n]; }

// Shadow, lips, brow and stubble are mixed from the person's own skin and hair colours, so a new
// person needs no further ones. It draws no outline, because naked() puts the head on a body and
// outlines the whole figure once.
void draw_head(canvas& c, int x, int y, const person& p) {
  colour shadow = mix(p.skin, 0x8c3c48, 0.32), lips = p.woman ? mix(p.skin, 0xd02c50, 0.6) : mix(p.skin, 0x702830, 0.5);
  colour brow = mix(p.locks, p.skin, 0.25);
  c.pattern(x, y, face_rows,
            {{'s', p.skin}, {'d', shadow}, {'l', p.skin.light(0.25)}, {'w', white}, {'e', 0x241c2c}, {'m', lips}});
  // The brow replaces the three shadow letters in row 5 of the face, just above the eye at columns
  // 10 and 11. It comes before the hair, so a low fringe can cover it.
  c.rect(x + 9, y + 5, 3, 1, brow);
  // One lash in front of the eye, in the next column.
  if (p.woman) c.dot(x + 12, y + 6, 0x241c2c);
  // Each pattern has its own list of letters: w is the white of the eye in the face, but the glass
  // of the spectacles here.
  c.pattern(x, y, rows_of(locks[int(p.style)]),
            {{'h', p.locks},
             {'H', p.locks.light(0.28)},
             {'k', p.locks.dark(0.4)},
             {'b', mix(p.skin, p.locks, 0.35)},
             {'g', 0x30343e},
             {'w', 0xd8f0fc},
             {'r', 0xe0404c},
             {'p', 0x28407c},
             {'P', 0x4868b0},
             {'q', 0x141c38},
             {'y', 0xffd050}});
}

DRAW(sp_head) { draw_head(c, 0, 0, man(frame)), c.outline(ink); }
DRAW(sp_head_g) { draw_head(c, 0, 0, woman(frame)), c.outline(ink); }
