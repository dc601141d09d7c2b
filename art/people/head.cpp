#include "art/people/head.h"

namespace {
constexpr colour light{0xf2c09a}, pale{0xf8d4bc}, tan_{0xd49a6c}, brown{0xa86c48}, dark{0x7a4c34};
constexpr colour black{0x26222c}, brunette{0x6c4430}, blond{0xe0b45c}, ginger{0xc85c2c}, silver{0xb0b4bc},
    platinum{0xf0e8cc}, rose{0xf070a8};

const person all_men[men] = {
    {light, brunette, hair::cropped}, {light, blond, hair::flat},        {tan_, black, hair::undercut},
    {dark, black, hair::bald},        {dark, black, hair::curls},        {light, ginger, hair::full_beard},
    {tan_, black, hair::combed},      {light, silver, hair::spectacles}, {brown, black, hair::dreadlocks},
    {light, 0x48302c, hair::mop},     {tan_, black, hair::shaved},       {pale, platinum, hair::spikes},
    {light, brunette, hair::police},
};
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
    "..sssssssswe..", "..sddsssssess.", "..sddssssssls.", "...dssssssssd.", "...dsssssssd..", "...ddssssmm...",
    "....dsssssd...", "....dddddd....", "....ddss......", "....dsss......", "....dsss......", "...ddssss....."};

// h hair, H its shine, k its shadow, b stubble; others by name below
const std::vector<std::string_view>& locks_of(hair h) {
  using rows = std::vector<std::string_view>;
  static const rows cropped = {"",
                               "....hHHhhh....",
                               "...hHHhhhhhh..",
                               "..hhHhhhhhhh..",
                               "..hhhhhhh.hh..",
                               "..hhhhh.......",
                               "..hhhk........",
                               "..hhk.........",
                               "..hk..........",
                               "...k.........."};
  static const rows flat = {
      "", "...hHHHHHhhh..", "...hHHhhhhhh..", "..hhhhhhhhhh..", "..hhhh........", "..kkk.........", "..kk.........."};
  static const rows undercut = {"",
                                "....hhHHHhhh..",
                                "...hhHHhhhhhh.",
                                "...hhhhhhhhhh.",
                                "..bbbbb.......",
                                "..bbbb........",
                                "..bbb.........",
                                "..bb.........."};
  static const rows bald = {"",
                            "",
                            "",
                            "",
                            "",
                            "",
                            "",
                            "",
                            "",
                            "....h.........",
                            "....hhh.hhhh..",
                            "....hhhhh.....",
                            "....hhhhhhh...",
                            ".....hhhhh...."};
  static const rows curls = {"....h.hh.h....", "...hhhHhhhhh..", "..hhHhhhHhhhh.", "..hhhhhhhhhhh.", ".hhhHhhh.hhh..",
                             "..hhhhh.......", ".hhhh.........", "..hhk.........", "..hk.........."};
  static const rows full_beard = {"",
                                  "....hHHhhh....",
                                  "...hHHhhhhhh..",
                                  "..hhHhhhhhhh..",
                                  "..hhhhhhh.hh..",
                                  "..hhhhh.......",
                                  "..hhhk........",
                                  "..hhk.........",
                                  "..hhh.........",
                                  "...hhh...hhh..",
                                  "...hhhhhhhhhh.",
                                  "...hHhhh..hh..",
                                  "...hHhhhhhhh..",
                                  "....hhhhhhh...",
                                  ".....hhhhh...."};
  static const rows combed = {"",
                              "....hHHHHhh...",
                              "..hhHHHhhhhh..",
                              ".hhhHhhhhhhh..",
                              ".hhhhhhh......",
                              ".hhhhh........",
                              ".hhhk.........",
                              ".hhk..........",
                              "..hk..........",
                              "..h...........",
                              ".........hhhh.",
                              "..........h..."};
  static const rows spectacles = {"",
                                  "....hHHhhh....",
                                  "...hHHhhhhhh..",
                                  "..hhHhhhhhhh..",
                                  "..hhhhh.......",
                                  "..hhhh........",
                                  "..hhkgggggggg.",
                                  "..hhk...gwwg..",
                                  "..hk....gggg.."};
  static const rows dreadlocks = {"",
                                  "....hHhHhh....",
                                  "...hHhHhHhhh..",
                                  "..hhHhHhHhhh..",
                                  ".hhhhhhh......",
                                  "hkhhh.........",
                                  "hhkhk.........",
                                  "khhk..........",
                                  "hkh...........",
                                  "hhk...........",
                                  "khh...........",
                                  "hk............",
                                  "hh............",
                                  "k............."};
  static const rows mop = {"....hhhhh.....", "..hhhHHhhhhh..", ".hhhHHhhhhhhh.", ".hhhhhhhhhhhh.",
                           ".rrrrrrrrrrrr.", ".hhhhhhh.h.h..", ".hhhhhk.......", ".hhhhk........",
                           ".hhhhk........", "..hhk.........", "..hh.........."};
  static const rows shaved = {"",
                              "....bbbbbb....",
                              "...bbbbbbbb...",
                              "..bbbbbbb.....",
                              "..bbbb........",
                              "..bbb.........",
                              "..bb..........",
                              "",
                              "",
                              "",
                              "....b..bbbbb..",
                              "....bbbbb.....",
                              "....bbbbbbb...",
                              ".....bbbbb...."};
  static const rows spikes = {"..h..h..h..h..", "..hh.hh.hhhh..", "..hHhHHhHhhh..", ".hhHHhHhhhhh..",
                              "..hhhhhhh.h...", ".hhhhh........", "..hhk.........", "..hk.........."};
  static const rows police = {"...pppppppp...", "..pppPPPpppp..", ".ppppppyppppp.", ".qqqqqqyyqqqq.",
                              "..qqqqqqqqqqqq", "..hhhh...qqqqq", "..hhk.........", "..hk.........."};
  static const rows parting = {"",
                               "....hHhhhh....",
                               "...hHHhkhhhh..",
                               "..hhHhhkhhhhh.",
                               "..hhhhhhh.hhh.",
                               "..hhhhhh....h.",
                               ".hhhhhk.......",
                               ".hHhhk........",
                               ".hHhhk........",
                               ".hHhhk........",
                               ".hhhhk........",
                               ".hhhhhk.......",
                               ".hhhhhk.......",
                               "..hhhhk.......",
                               "..hhhh........",
                               "...hh........."};
  static const rows ponytail = {"",
                                "....hHHhhh....",
                                "...hHHhhhhhh..",
                                "..hhHhhhhhhh..",
                                "..hhhhhhh.hh..",
                                ".rhhhhh.......",
                                "hrhhhk........",
                                "hhhhk.........",
                                "hhhk..........",
                                "hHh...........",
                                "hHh...........",
                                "hHh...........",
                                "hhh...........",
                                ".hh...........",
                                ".hh...........",
                                ".h............"};
  static const rows bob = {"",
                           "....hhHHhh....",
                           "..hhhHHhhhhh..",
                           ".hhhHHhhhhhhh.",
                           ".hhHhhhhhhhhh.",
                           ".hhhhhhhhh.hh.",
                           ".hhhhhh.......",
                           ".hhhhhh.......",
                           ".hhhhhh.......",
                           ".hhhhhh.......",
                           ".hhhhhh.......",
                           ".hhhhhh.......",
                           "..hhhhh......."};
  static const rows afro = {"...hhhhhhhh...", "..hhHhhHhhhhh.", ".hhHhhhhhHhhh.", "hhhhhHhhhhhhhh",
                            "hhHhhhhhhhhhhh", "hhhhhhhhh.hhh.", "hhhHhhh.......", "hhhhhhh.......",
                            "hhHhhh........", ".hhhhh........", ".hhhh.........", "..hh.........."};
  static const rows braids = {"",
                              "....hkhkhk....",
                              "...hkhkhkhkh..",
                              "..hkhkhkhkhkh.",
                              "..hkhkhkh.....",
                              "..hkhkh.......",
                              "..hkh.........",
                              ".hkh..........",
                              ".hk...........",
                              ".hh...........",
                              ".kh...........",
                              ".hh...........",
                              ".hk...........",
                              ".hh...........",
                              ".k............"};
  static const rows long_curls = {"",
                                  "...hhHhhHhh...",
                                  "..hHhhhhhhhhh.",
                                  ".hhhhHhhHhhhh.",
                                  "hhHhhhhhh.hhh.",
                                  "hhhhhHhh...h..",
                                  "hHhhhhh.......",
                                  "hhhhhHh.......",
                                  "hhHhhh........",
                                  "hhhhhHh.......",
                                  "hHhhhhh.......",
                                  "hhhhHhh.......",
                                  ".hHhhhh.......",
                                  ".hhhhh........",
                                  "..hhh........."};
  static const rows fringe = {"",
                              "....hHHhhh....",
                              "..hhHHhhhhhh..",
                              ".hhhHhhhhhhhh.",
                              ".hhHhhhhhhhhh.",
                              ".hhHhhhhhhhhh.",
                              ".hhHhhh.......",
                              ".hhHhhh.......",
                              ".hhHhhh.......",
                              ".hhHhhh.......",
                              ".hhhhhh.......",
                              ".hhhhhh.......",
                              ".hhhhhh.......",
                              ".hhhhhh.......",
                              ".hhhhhh.......",
                              ".hhhhh........",
                              "..hhh........."};
  static const rows short_spectacles = {"",
                                        "...hHHhhhh....",
                                        "..hhHHhhhhhh..",
                                        "..hHHhhhhhhhh.",
                                        ".hhHhhhhh.hh..",
                                        ".hhhhhh.......",
                                        ".hhhhgggggggg.",
                                        ".hhhk...gwwg..",
                                        "..hhk...gggg..",
                                        "..hh.........."};
  static const rows flop = {".....hhhhh....", "....hhHHhhhhh.", "...hhHHhhhhhhh", "...hhhhhhhhhhh",
                            "..bbbbb....hh.", "..bbbb........", "..bbb.........", "..bb.........."};
  static const rows bun = {"..hhhh........", ".hhHhhhhhh....", ".hhhhHHhhhhh..", "..hhHHhhhhhh..", "..hhhhhhh.hh..",
                           "..hhhhh.......", "..hhhk........", "..hhk.........", "...k.........."};
  static const rows pixie = {"",
                             "....hhHHhhh...",
                             "...hhHHhhhhhh.",
                             "..hhHHhhhhhhh.",
                             "..hhhhhhhhh.h.",
                             "..hhhhhhh.....",
                             "..hhhhh.......",
                             "..hhhk........",
                             "..hhh.........",
                             "...h.........."};
  static const rows waves = {"",
                             "....hHHhhh....",
                             "...hHHhhhhhh..",
                             "..hhHhhhhhhhh.",
                             ".hhhhhhhh.hhh.",
                             ".hHhhhhh...h..",
                             "hhHhhhk.......",
                             "hhhHhk........",
                             ".hhHhhk.......",
                             "hhHhhk........",
                             "hHhhhhk.......",
                             ".hhHhhhk......",
                             ".hhhHhhk......",
                             "..hhhhh.......",
                             "...hhh........"};
  static const rows plaits = {"",
                              "....hhhhhh....",
                              "..hHkHkHkHkh..",
                              ".hkHkHkHkHkHk.",
                              "..hhhhhhh.hh..",
                              "..hhhhh.......",
                              "..hHkk........",
                              "..kHh.........",
                              "..hk.........."};
  switch (h) {
    case hair::cropped: return cropped;
    case hair::flat: return flat;
    case hair::undercut: return undercut;
    case hair::bald: return bald;
    case hair::curls: return curls;
    case hair::full_beard: return full_beard;
    case hair::combed: return combed;
    case hair::spectacles: return spectacles;
    case hair::dreadlocks: return dreadlocks;
    case hair::mop: return mop;
    case hair::shaved: return shaved;
    case hair::spikes: return spikes;
    case hair::police: return police;
    case hair::parting: return parting;
    case hair::ponytail: return ponytail;
    case hair::bob: return bob;
    case hair::afro: return afro;
    case hair::braids: return braids;
    case hair::long_curls: return long_curls;
    case hair::fringe: return fringe;
    case hair::short_spectacles: return short_spectacles;
    case hair::flop: return flop;
    case hair::bun: return bun;
    case hair::pixie: return pixie;
    case hair::waves: return waves;
    default: return plaits;
  }
}
}  // namespace

const person& man(int n) { return all_men[n]; }
const person& woman(int n) { return all_women[n]; }

void draw_head(canvas& c, int x, int y, const person& p) {
  colour shadow = mix(p.skin, 0x8c3c48, 0.32), lips = p.woman ? mix(p.skin, 0xd02c50, 0.6) : mix(p.skin, 0x702830, 0.5);
  colour brow = mix(p.locks, p.skin, 0.25);
  c.pattern(x, y, face_rows,
            {{'s', p.skin}, {'d', shadow}, {'l', p.skin.light(0.25)}, {'w', white}, {'e', 0x241c2c}, {'m', lips}});
  c.rect(x + 9, y + 5, 3, 1, brow);
  if (p.woman) c.dot(x + 12, y + 6, 0x241c2c);
  c.pattern(x, y, locks_of(p.style),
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
