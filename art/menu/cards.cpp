// The race menu: cards with a picture and a caption, buttons with a word, and arrows. Light, for the game tints them.
#include <cmath>

#include "art/widgets.h"
#include "content/frames/menu.h"
#include "content/tournaments.h"

namespace {
using look::dark_words;

// the picture's ground lies in (4, 4, 96, 96 - caption)
struct card {
  // The card holds only a reference, so the canvas must outlive it. Here a card is a temporary
  // that lasts for one picture.
  canvas& c;
  // Height of the picture: 80 above one line of words, 68 above two. The pictures are never told
  // which, so they paint for 80 and the area in draw cuts off the rest.
  int high;
  // The constructor paints what lies round the picture, so it has to come before draw. The ink
  // ground starts at 3, is 98 wide and two higher than the picture, which leaves one pixel of ink
  // on every side once the picture covers its own area.
  card(canvas& to, const char* caption, const char* second = nullptr) : c(to), high(second ? 68 : 80) {
    c.round(8, 8, 104, 104, 7, black.see(0.35));
    plaque(c, 0, 0, 104, 104, 7, bands({white, 0xf2f2f6, 0xe8e8ee, 0xd8d8e0}));
    c.round(3, 3, 98, high + 2, 4, ink);
    // Without a caption a second line is not written either, though it would still have lowered
    // the picture to 68.
    if (!caption) return;
    // Both layouts end at 101, inside the plate's 104. One line gives 3 + 80 + 2 = 85 and a box of
    // 16; two lines give 3 + 68 + 4 = 75 and two boxes of 13. A new height has to keep this sum.
    int top = 3 + high + (second ? 4 : 2);
    centred(c, {0, top, 104, second ? 13 : 16}, caption, dark_words);
    if (second) centred(c, {0, top + 13, 104, 13}, second, dark_words);
  }
  // Pictures may run over the edge: the hills of land reach from x = -10 to 112, and this area
  // keeps them off the frame and the caption.
  void draw(const std::function<void()>& picture) { c.within(c.area(4, 4, 96, high), picture); }
};

// Painted from back to front, and the order matters: the sky ends at 54, the hills cover the gap
// down to the road at 60, and the road hides their lower edges. The road ends at 84, the lower
// edge of a picture 80 high. What callers add afterwards stands in front of all this.
void land(canvas& c, std::vector<colour> sky, colour far_hills, colour hills, colour road, colour marks) {
  c.rect(4, 4, 96, 50, bands(std::move(sky)));
  c.fill(shape::smooth({{-10, 60}, {8, 42}, {26, 36}, {46, 44}, {64, 38}, {88, 34}, {112, 46}, {110, 64}}), far_hills);
  c.fill(shape::smooth({{-10, 66}, {14, 50}, {40, 54}, {70, 48}, {110, 56}, {110, 70}}), hills);
  c.slab(4, 60, 96, 24, road, road.light(0.4)), c.rect(4, 61, 96, 1, road.dark(0.3));
  // Dashes start at 8, 29, 50, 71 and 92. The last would end at 103, so the card's area trims it
  // at 100.
  for (int x = 0; x < 5; x++) c.rect(8 + x * 21, 71, 11, 2, marks);
}
// The car gets a small canvas of its own so that the outline follows only its silhouette, not the
// scenery, and so that it can be turned round as a whole. It is drawn facing right, with its lamp
// at x = 40; `left` mirrors it within the same 46 by 20 box.
void small_car(canvas& c, int x, int y, colour body, bool left = false) {
  canvas t(46, 20);
  t.fill(shape::smooth({{2, 15}, {2, 9}, {10, 7}, {16, 2}, {27, 2}, {33, 7}, {42, 9}, {43, 15}}), body);
  t.fill(shape::poly({{13, 7}, {17, 3.6}, {21, 3.6}, {21, 7}}), 0x26304a),
      t.fill(shape::poly({{23, 7}, {23, 3.6}, {26, 3.6}, {30, 7}}), 0x26304a);
  t.rect(2, 12, 41, 1, body.dark(0.35)), t.rect(40, 9, 3, 2, 0xfff0b0);
  for (int w : {10, 34}) t.oval(w - 4, 10, 9, 9, ink), t.oval(w - 2, 12, 5, 5, 0xc8c8d4);
  t.outline(ink);
  c.put(left ? t.mirrored() : t, x, y);
}
// Angles are in degrees and y grows downwards, so 180 is left, 270 straight up and 360 right. The
// hub takes the colour of `zone`, which is not worked out from the angle: the caller has to pass a
// pair that fits, such as green with 212.
void dial(canvas& c, colour zone, double angle, const colour ground) {
  c.rect(4, 4, 96, 80, bands({ground.light(0.2), ground, ground.dark(0.15)}));
  c.fill(shape().arc(52, 58, 38, 180, 360).close(), ink), c.fill(shape().arc(52, 58, 36, 180, 360).close(), 0xf6f6fa);
  const colour parts[] = {look::green, look::amber, look::red};
  // Each part spans 56 degrees with a gap of 4: 182 to 238, 242 to 298, 302 to 358. The needle
  // angles used below, 212, 270 and 328, fall well inside the first, second and third part.
  for (int i = 0; i < 3; i++) c.stroke(shape().arc(52, 58, 30, 182 + i * 60, 238 + i * 60), 9, parts[i]);
  // cos and sin want radians. For 212 degrees they give about -0.85 and -0.53, so the tip lies
  // near (26.6, 41.1), up and to the left. The hub is drawn after the needle to cover its root.
  double a = angle * M_PI / 180;
  c.stroke(shape().move(52, 57).line(52 + 30 * std::cos(a), 57 + 30 * std::sin(a)), 5, ink);
  c.oval(45, 50, 15, 15, ink), c.oval(48, 53, 9, 9, zone);
}
void mile(canvas& c, const char* figure) {
  c.rect(4, 4, 96, 80, bands({0x9ab4d0, 0xb8cce0}));
  centred(c, {4, 4, 96, 24}, figure, ink, 2);
  c.slab(4, 28, 96, 31, 0x2a2a34, ink, ink);  // the best time is printed here
  // The label keeps to the lower part of the dark strip, from 45 to 58, so the rows from 28 to 45
  // stay free for the figure.
  centred(c, {4, 45, 96, 13}, "BEST TIME", look::dim, 1, small_face);
  // Half the squares of the chequer are clear, so this grey has to lie beneath them. It starts one
  // row higher and leaves a thin line above the pattern.
  c.rect(4, 59, 96, 25, 0x5a5a68);
  c.rect(4, 60, 96, 24, chequered(clear, white, 4));
}
// Without `entered` the trophy fills the picture; with it the trophy shrinks to 34 and moves up,
// to make room for the table of fee, purse and class below.
void cup(canvas& c, colour metal, colour ground, const tournament_class* entered = nullptr) {
  c.rect(4, 4, 96, 80, bands({ground.light(0.3), ground, ground.dark(0.2)}));
  // Twelve rays, 30 degrees apart, turn about (52, 30). Each widens from 4 to 14 over a length of
  // 90, far enough to leave the picture on every side, where the card's area cuts it.
  for (int i = 0; i < 12; i++)
    c.fill(shape::poly({{50, 30}, {54, 30}, {59, -60}, {45, -60}}).turned(i * 30, 52, 30), white.see(0.16));
  if (!entered) return show(c, sign::trophy, 24, 14, 56, metal);
  show(c, sign::trophy, 34, 3, 34, metal);
  // lowest and highest count in hundreds, and the upper one includes its whole hundred. 0 and 2
  // give "0-300", 3 and 5 give "301-600". Adding 1 keeps neighbouring classes from sharing a
  // number, and a lowest of 0 stays 0. A highest of 9 means no upper end: 7 and 9 give "701+".
  const std::string least = std::to_string(entered->lowest ? entered->lowest * 100 + 1 : 0),
                    most = entered->highest == 9 ? "+" : "-" + std::to_string(entered->highest * 100 + 100);
  c.slab(4, 40, 96, 44, 0x2a2a34, ink);
  const struct {
    const char* name;
    std::string figure;
    colour ink;
  } lines[] = {{"ENTRY", dollars(entered->fee), white},
               {"PRIZE", dollars(entered->purse), look::gold},
               {"CLASS", least + most, look::dim}};
  // Rows start at 41, 55 and 69, and the third ends at 83, just inside the dark box that ends at
  // 84. A fourth row would not fit.
  int y = 41;
  for (auto& line : lines) {
    c.text(7, y + 3, line.name, look::dim, tiny_face);
    // Figures are set flush right: the width of the text is taken from 98, so they all end at the
    // same x however long they are.
    c.text(98 - small_face.width(line.figure), y, line.figure, line.ink, small_face);
    y += 14;
  }
}
// `lands` holds one closed outline per piece of land, in pixels of the whole 112 by 112 sprite
// rather than of the framed area. Points at 0 or 112 therefore lie outside the frame, and such a
// coast looks cut off by the edge.
void continent(canvas& c, const std::vector<std::vector<shape::point>>& lands) {
  plaque(c, 0, 0, 112, 112, 7, bands({white, 0xf2f2f6, 0xe8e8ee, 0xd8d8e0}));
  c.round(3, 3, 106, 106, 4, bands({0x8cc4ec, 0x7ab6e4, 0x6aa8da}));
  // The land goes on its own canvas because the outline has to run along the coasts. Drawn
  // straight onto c, it would have the sea and the plate beneath it.
  canvas t(112, 112);
  for (auto& l : lands) t.fill(shape::poly(l), bands({0x9adc8a, 0x86cc78, 0x78bc6c}));
  t.outline(0x3a7a5a);
  c.within(c.area(4, 4, 104, 104), [&] { c.put(t, 0, 0); });
}
}  // namespace

DRAW(sp_racemenu) {
  // Every captioned card goes through here: the temporary card paints frame and words first, then
  // draw runs the picture inside it.
  auto with = [&](const char* caption, const char* second, const std::function<void()>& picture) {
    card(c, caption, second).draw(picture);
  };
  // The tournament classes come first and return, so a frame that equals some t.card never reaches
  // the switch. The compiler refuses two equal case labels, but it can't see a clash with these,
  // since they are compared at run time.
  for (auto& t : tournament_classes)
    if (frame == t.card) return with(t.title, nullptr, [&] { cup(c, t.metal, colour(t.cloth).light(0.4), &t); });
  // There is no default: a frame without a case leaves the canvas as it was.
  switch (frame) {
    case race_card::night:
      with("NIGHT", nullptr, [&] {
        land(c, {0x1c2450, 0x26306a, 0x344284}, 0x2a3560, 0x1e2848, 0x34384c, 0xa8a8b8);
        // The second argument of chance differs between x and y here, as it does for the rain and
        // the snow. If both used the same one, a chance that depends on its arguments alone would
        // line all the stars up on a slope. The moon follows, so it covers the stars behind it.
        for (int i = 0; i < 26; i++) c.dot(4 + int(chance(i, 1) * 96), 5 + int(chance(i, 2) * 32), white);
        show(c, sign::moon, 66, 9, 24);
      });
      break;
    case race_card::day:
      with("DAY", nullptr, [&] {
        land(c, {0x4aa4ff, 0x72baff, 0x9ad0ff, 0xc4e6ff}, 0x8cc49a, 0x66ac68, 0x8a8a98, white);
        show(c, sign::sun, 64, 7, 28);
        c.oval(12, 16, 26, 8, white), c.oval(18, 11, 14, 11, white);
      });
      break;
    case race_card::rain:
      with("RAIN", nullptr, [&] {
        land(c, {0x7c8a9c, 0x8c9aac, 0xa0aebe}, 0x74887e, 0x5a7062, 0x5c6270, 0xc8ccd4);
        c.oval(8, 8, 50, 14, 0xc4ccd6), c.oval(22, 4, 32, 16, 0xd4dae2), c.oval(52, 10, 46, 13, 0xb4bcc8);
        // Drops start between y = 22 and 77, about where the clouds end, and fall 6 pixels while
        // drifting 2 to the left. The lowest ends at 83 and the leftmost at 4, so none is cut by
        // the frame.
        for (int i = 0; i < 34; i++) {
          int x = 6 + int(chance(i, 5) * 94), y = 22 + int(chance(i, 6) * 56);
          c.line(x, y, x - 2, y + 6, 0xd8f0ff);
        }
      });
      break;
    case race_card::snow:
      with("SNOW", nullptr, [&] {
        land(c, {0xa4c4dc, 0xb8d2e6, 0xd0e2f0}, 0xd8e4f0, 0xf4f8fc, 0xb4bccc, white);
        // Adding 0.0 makes x a double, for an int variable within braces would be a narrowing
        // conversion and not compile. The white tip is half as high as the tree (14 of 28) and
        // half as wide (4.5 of 9), so its sides lie exactly on the tree's.
        for (int x : {14, 32, 80})
          c.fill(shape::poly({{x + 0.0, 30.0}, {x + 9.0, 58.0}, {x - 9.0, 58.0}}), 0x6a9484),
              c.fill(shape::poly({{x + 0.0, 30.0}, {x + 4.5, 44.0}, {x - 4.5, 44.0}}), white);
        for (int i = 0; i < 40; i++) c.rect(5 + int(chance(i, 7) * 94), 5 + int(chance(i, 8) * 74), 2, 2, white);
      });
      break;
    case race_card::highway:
      with("HIGHWAY", nullptr, [&] {  // the sky decides whether it leads through town or fields
        land(c, {0x5a6cb0, 0x8a80bc, 0xc894b4, 0xf4b49a}, 0x8c84ac, 0x6c9468, 0x6a6a78, white);
        // Towers stand side by side, 11 wide with their feet at 60, and get lower to the right:
        // the first is 44 to 53 high, the last 20 to 29. Each then lights about a third of its
        // windows, three columns to a tower.
        for (int i = 0; i < 5; i++) {
          int h = 44 - i * 6 + int(chance(i, 4) * 10), x = 3 + i * 11;
          c.slab(x, 60 - h, 11, h, i % 2 ? 0x3a4068 : 0x484e7c, 0x7a80b0);
          for (int y = 63 - h; y < 58; y += 4)
            for (int k = 2; k < 9; k += 3)
              if (chance(x + k, y, 9) < 0.35) c.rect(x + k, y, 2, 2, 0xffe28a);
        }
      });
      break;
    case race_card::mountains:
      with("MOUNTAINS", nullptr, [&] {
        c.rect(4, 4, 96, 80, bands({0x5aa8f0, 0x86c0f6, 0xb4dafa}));
        // The far mountain and its snow must come before the near one, which overlaps them. The
        // outer corners of each snow cap lie on the slopes, so a peak that is moved needs its cap
        // moved with it.
        c.fill(shape::poly({{50, 84}, {80, 16}, {116, 84}}), 0x7a8ca8),
            c.fill(shape::poly({{80, 16}, {90, 38}, {80, 34}, {70, 39}}), white);
        c.fill(shape::poly({{-14, 84}, {34, 10}, {80, 84}}), 0x94a6c0),
            c.fill(shape::poly({{34, 10}, {49, 34}, {40, 30}, {33, 38}, {26, 30}, {18, 35}}), white);
        c.fill(shape::smooth({{-8, 90}, {20, 62}, {56, 66}, {112, 58}, {112, 96}}), 0x6cb06a);
        // The road starts at y = 88, below the picture's edge at 84, so its blunt end is out of
        // sight.
        c.stroke(shape().move(52, 88).curve(90, 78, 20, 74, 56, 66), 7, 0x5a5a68);
      });
      break;
    case race_card::any_track:
      with("ANY TRACK", nullptr, [&] {
        c.rect(4, 4, 96, 80, bands({0x8cb4d8, 0xa8c8e4})), show(c, sign::road, 22, 14, 60),
            show(c, sign::help, 64, 8, 30, look::gold);
      });
      break;
    case race_card::quarter_mile: with("QUARTER MILE", nullptr, [&] { mile(c, "1/4"); }); break;
    case race_card::half_mile: with("HALF MILE", nullptr, [&] { mile(c, "1/2"); }); break;
    case race_card::one_mile: with("ONE MILE", nullptr, [&] { mile(c, "1"); }); break;
    case race_card::free_run:
      with("FREE RUN", nullptr, [&] {
        land(c, {0x4aa4ff, 0x72baff, 0x9ad0ff, 0xc4e6ff}, 0x8cc49a, 0x66ac68, 0x8a8a98, white);
        small_car(c, 30, 56, 0xff6a5a);
        // The streaks get shorter as they start further right and end at 26, 27, 28 and 29, just
        // behind the car at x = 30.
        for (int i = 0; i < 4; i++) c.rect(8 + i * 3, 60 + i * 5, 18 - i * 2, 1, white);
      });
      break;
    case race_card::capture_the_flag:
      with("CAPTURE", "THE FLAG", [&] {
        // Two lines of words leave a picture that ends at 72, so the last 12 rows of this ground
        // are cut away. What matters has to stay above that.
        c.rect(4, 4, 96, 80, bands({0x8cc8a0, 0xa4d8b4}));
        c.rect(30, 10, 4, 56, 0x5a4a3a),
            c.fill(shape::smooth({{34, 12}, {54, 8}, {80, 16}, {78, 38}, {54, 32}, {34, 38}}), 0xffd23a);
        // The shade shares its lower edge, (78, 38), (54, 32) and (34, 38), with the flag before
        // it; both must change together.
        c.fill(shape::smooth({{34, 28}, {54, 24}, {78, 30}, {78, 38}, {54, 32}, {34, 38}}), 0xe8ac20),
            c.oval(20, 62, 24, 8, 0x6cac80);
      });
      break;
    case race_card::battle:
      with("STREET", "BATTLE", [&] {
        c.rect(4, 4, 96, 80, bands({0x3a3a60, 0x54507c, 0x787098})), c.rect(4, 50, 96, 34, 0x6a6a78);
        title(c, {4, 6, 96, 32}, "VS", bands({0xffe27a, 0xff9a3a}), 2, ink, 0.25);
        // Each car is 46 wide, so they fill 4 to 50 and 54 to 100, and the mirrored one faces the
        // other.
        small_car(c, 4, 40, 0x5aa4ff), small_car(c, 54, 40, 0xff5a5a, true);
      });
      break;
    case race_card::easy: with("EASY", nullptr, [&] { dial(c, look::green, 212, 0xa4dcae); }); break;
    case race_card::medium: with("MEDIUM", nullptr, [&] { dial(c, look::amber, 270, 0xf0d49a); }); break;
    case race_card::hard: with("HARD", nullptr, [&] { dial(c, look::red, 328, 0xf0aaa4); }); break;
    case race_card::start:
      with("START", nullptr, [&] {
        c.rect(4, 4, 96, 80, bands({0x5ce08a, 0x44cc74, 0x38b466}));
        show(c, sign::flag, 24, 14, 60);
      });
      break;
    case race_card::tournament: with("TOURNAMENT", nullptr, [&] { cup(c, 0xffd24a, 0x7a8cd8); }); break;
    case race_card::coming_soon:
      with("COMING SOON", nullptr, [&] {
        c.rect(4, 4, 96, 80, bands({0x9a9aa6, 0x8a8a96, 0x7c7c88})), show(c, sign::lock, 28, 18, 48, 0xd8d8e0);
      });
      break;
    case race_card::drag_race:
      with("DRAG RACE", nullptr, [&] {
        land(c, {0x4aa4ff, 0x72baff, 0x9ad0ff, 0xc4e6ff}, 0xa8b4c4, 0x8c98a8, 0x6a6a78, white);
        c.rect(80, 8, 3, 56, 0x50505c), c.round(72, 8, 19, 44, 3, ink);
        const colour lamps[] = {0xffc23a, 0xffc23a, 0xffc23a, 0x4aff7a};
        for (int i = 0; i < 4; i++) c.oval(74, 11 + i * 10, 7, 7, lamps[i]), c.oval(82, 11 + i * 10, 7, 7, lamps[i]);
        // The car with the greater y is nearer and is drawn last, in front of the other. Both end
        // by x = 66, clear of the lamps at 72.
        small_car(c, 10, 46, 0x5aa4ff), small_car(c, 20, 62, 0xff5a5a);
      });
      break;
    case 35: with("", nullptr, [&] { c.rect(4, 4, 96, 80, 0xa8b0bc); }); break;
    // These frames fill the whole sprite and have no caption. Three frames in a row belong to the
    // maps and three to their names, which are separate drawings with nothing behind them, set
    // round y = 56, the middle of a map.
    case race_card::continents:
      continent(
          c, {{{7, 15},  {14, 13}, {44, 15}, {58, 15},  {60, 12},  {63, 14},  {66, 14},  {69, 16}, {61, 20}, {60, 22},
               {64, 24}, {69, 25}, {69, 27}, {71, 28},  {72, 19},  {78, 20},  {88, 27},  {85, 29}, {80, 29}, {84, 32},
               {78, 33}, {77, 35}, {75, 36}, {73, 39},  {69, 42},  {70, 46},  {69, 47},  {68, 44}, {63, 44}, {58, 45},
               {57, 49}, {59, 52}, {62, 52}, {63, 50},  {65, 50},  {64, 54},  {68, 55},  {68, 58}, {72, 60}, {76, 57},
               {83, 58}, {91, 62}, {92, 66}, {103, 70}, {103, 73}, {100, 76}, {100, 81}, {94, 85}, {90, 91}, {87, 92},
               {87, 94}, {83, 95}, {81, 97}, {79, 103}, {79, 106}, {76, 105}, {74, 102}, {77, 88}, {78, 79}, {73, 76},
               {69, 70}, {70, 66}, {72, 63}, {64, 56},  {52, 51},  {45, 42},  {48, 49},  {47, 47}, {44, 44}, {43, 41},
               {40, 40}, {38, 36}, {38, 30}, {33, 25},  {28, 22},  {19, 21},  {13, 24},  {8, 25},  {13, 22}, {8, 20},
               {11, 18}, {6, 17}},
              {{75, 8}, {85, 5}, {107, 4}, {112, 6}, {112, 12}, {105, 15}, {96, 21}, {91, 19}, {87, 10}},
              {{63, 11}, {70, 11}, {78, 13}, {83, 16}, {81, 19}, {75, 17}, {72, 14}},
              {{43, 12}, {52, 11}, {54, 14}, {44, 14}},
              {{67, 49}, {70, 49}, {74, 51}, {72, 51}}});
      break;
    case race_card::continents + 1:
      continent(c, {{{77, 5},   {87, 7},   {104, 16},  {102, 18}, {90, 17},  {98, 25},  {102, 22}, {109, 19}, {109, 14},
                     {112, 12}, {112, 11}, {112, 108}, {95, 108}, {95, 101}, {89, 103}, {86, 100}, {81, 101}, {79, 94},
                     {84, 89},  {89, 86},  {94, 86},   {99, 89},  {104, 87}, {98, 78},  {100, 72}, {94, 74},  {96, 77},
                     {91, 79},  {90, 75},  {86, 74},   {82, 81},  {82, 87},  {79, 90},  {75, 91},  {74, 94},  {75, 97},
                     {73, 101}, {71, 99},  {68, 86},   {61, 80},  {58, 76},  {56, 78},  {58, 82},  {66, 91},  {63, 90},
                     {63, 94},  {62, 97},  {62, 92},   {56, 87},  {53, 82},  {50, 79},  {46, 83},  {41, 83},  {41, 87},
                     {36, 92},  {36, 95},  {32, 100},  {26, 103}, {21, 100}, {20, 94},  {21, 83},  {33, 82},  {34, 75},
                     {28, 69},  {33, 67},  {33, 65},   {38, 63},  {42, 58},  {44, 54},  {50, 53},  {49, 44},  {53, 42},
                     {52, 48},  {54, 53},  {67, 51},   {70, 49},  {71, 43},  {75, 44},  {75, 38},  {85, 36},  {77, 35},
                     {72, 36},  {71, 29},  {78, 22},   {72, 20},  {65, 30},  {64, 35},  {67, 37},  {59, 48},  {57, 48},
                     {54, 39},  {47, 42},  {44, 37},   {44, 30},  {54, 23},  {59, 15},  {66, 9}},
                    {{26, 64},
                     {38, 61},
                     {38, 56},
                     {36, 54},
                     {33, 48},
                     {32, 43},
                     {29, 42},
                     {31, 40},
                     {27, 40},
                     {26, 46},
                     {28, 50},
                     {31, 52},
                     {28, 55},
                     {27, 59},
                     {31, 60}},
                    {{19, 59}, {25, 58}, {26, 52}, {23, 49}, {19, 53}},
                    {{0, 21}, {2, 19}, {11, 19}, {13, 23}, {5, 27}, {0, 25}},
                    {{56, 97}, {61, 97}, {61, 101}},
                    {{49, 89}, {52, 89}, {51, 94}, {49, 94}},
                    {{50, 84}, {51, 83}, {51, 87}},
                    {{12, 108},
                     {21, 108},
                     {26, 103},
                     {32, 105},
                     {41, 100},
                     {52, 99},
                     {54, 103},
                     {52, 108},
                     {54, 112},
                     {12, 112}}});
      break;
    case race_card::continents + 2:
      continent(
          c,
          {{{0, 13},   {7, 13},   {15, 17},  {31, 14},  {38, 14},  {38, 10},  {47, 9},   {64, 5},  {74, 9},  {88, 12},
            {105, 11}, {112, 13}, {112, 30}, {111, 35}, {110, 28}, {112, 23}, {109, 25}, {98, 26}, {93, 31}, {97, 33},
            {97, 38},  {93, 44},  {88, 45},  {86, 48},  {88, 52},  {85, 54},  {86, 51},  {84, 48}, {81, 49}, {81, 47},
            {79, 49},  {79, 51},  {82, 51},  {80, 53},  {82, 57},  {81, 61},  {78, 67},  {72, 70}, {70, 69}, {69, 72},
            {71, 78},  {71, 81},  {68, 84},  {68, 82},  {65, 78},  {63, 80},  {63, 83},  {67, 89}, {67, 92}, {65, 90},
            {62, 84},  {63, 78},  {61, 74},  {59, 75},  {59, 72},  {57, 68},  {55, 68},  {48, 76}, {47, 81}, {45, 84},
            {42, 71},  {39, 70},  {37, 65},  {29, 64},  {28, 63},  {24, 62},  {22, 59},  {21, 59}, {24, 64}, {26, 66},
            {28, 64},  {31, 68},  {29, 72},  {24, 76},  {19, 79},  {17, 79},  {17, 75},  {14, 70}, {10, 57}, {11, 52},
            {6, 52},   {3, 50},   {6, 47},   {11, 45},  {16, 46},  {13, 42},  {14, 39},  {5, 43},  {5, 46},  {0, 48}},
           {{89, 54}, {93, 53}, {96, 50}, {97, 47}, {98, 46}, {98, 49}, {97, 53}, {94, 54}},
           {{88, 55}, {90, 56}, {89, 58}},
           {{97, 45}, {98, 41}, {101, 44}, {99, 45}},
           {{98, 32}, {100, 36}, {99, 41}, {98, 37}},
           {{81, 67}, {82, 65}, {81, 68}},
           {{81, 73}, {82, 73}, {82, 77}, {84, 79}, {81, 78}},
           {{82, 85}, {85, 83}, {86, 86}, {84, 87}},
           {{71, 92}, {75, 90}, {78, 86}, {79, 88}, {78, 93}, {77, 98}, {72, 97}},
           {{60, 87}, {62, 89}, {67, 95}, {69, 100}, {66, 98}, {63, 92}},
           {{68, 101}, {72, 101}, {76, 103}, {70, 103}},
           {{80, 100}, {80, 93}, {84, 92}, {81, 94}, {82, 99}, {81, 97}},
           {{47, 83}, {49, 85}, {48, 87}},
           {{89, 95}, {93, 97}, {97, 97}, {102, 101}, {105, 105}, {102, 103}, {97, 104}, {94, 99}},
           {{0, 57}, {9, 58}, {12, 71}, {17, 80}, {24, 80}, {21, 89}, {16, 96}, {14, 103}, {15, 110}, {0, 110}}});
      break;
    case race_card::continent_names: title(c, {0, 44, 112, 24}, "AMERICA", white, 1); break;
    case race_card::continent_names + 1: title(c, {0, 44, 112, 24}, "EUROPE", white, 1); break;
    case race_card::continent_names + 2: title(c, {0, 44, 112, 24}, "ASIA", white, 1); break;
  }
}

namespace {
// button returns the box left for the contents, and sign and word are placed from that, so they
// follow any change to lip or corner. Wide keys get a sign of 22, the 90 wide ones 18. The word is
// centred in what remains and ends 2 short of the right edge.
void key(canvas& c, int w, sign s, const char* word, colour tone) {
  button_look b;
  b.face = tone, b.corner = 5, b.lip = 4;
  box in = button(c, 2, 1, w, 43, b);
  int size = w > 100 ? 22 : 18;
  show(c, s, in.x + 5, in.y + (in.h - size) / 2, size, look::dark_sign, clear);
  centred(c, {in.x + size + 6, in.y, in.w - size - 8, in.h}, word, dark_words);
}
// a tab of the garage sticks out of the left edge of the screen
void side_tab(canvas& c, sign s, const char* word) {
  // Three layers make the tab: ink, a grey 42 high and a face 39 high, which leaves 3 rows of grey
  // as a lip below.
  c.round(96, 1, 84, 44, 6, ink), c.round(96, 2, 83, 42, 5, 0xb4b4c0),
      c.round(96, 2, 83, 39, 5, bands({0xf4f4f8, 0xe8e8ee, 0xdcdce4}));
  // Taking away 8 columns removes the left corners, whose radius is 6, so the tab ends in a
  // straight edge at x = 104. It has to follow the layers above.
  c.wipe(96, 0, 8, 45);
  show(c, s, 139, 5, 22, look::dark_sign, clear);
  centred(c, {126, 27, 50, 13}, word, dark_words);
}
}  // namespace

DRAW(sp_button) {
  switch (frame) {
    case word_button::buy: key(c, 108, sign::tag, "BUY", 0xa8f0b8); break;
    case word_button::equip: key(c, 108, sign::wrench, "EQUIP", 0xa8d4ff); break;
    case word_button::shop: key(c, 108, sign::cart, "SHOP", 0xa8f0b8); break;
    case word_button::sell: key(c, 108, sign::dollar, "SELL", 0xffe08a); break;
    case word_button::start: key(c, 108, sign::dyno, "START", 0x9dffe2); break;
    case word_button::unequip: key(c, 108, sign::cross, "UN-EQUIP", 0xd4d4de); break;
    case word_button::drag: key(c, 90, sign::flag, "DRAG", 0xffb4b0); break;
    case word_button::street: key(c, 90, sign::road, "STREET", 0xb0d0ff); break;
    case word_button::online: key(c, 90, sign::lock, "ONLINE", 0xc4c4ce); break;
    case word_button::shadow:
      // Five faint layers, each 3 further in at the sides and 2 at top and bottom, give a soft
      // edge. Where all overlap, ordinary blending adds up to 1 - 0.9^5, about 0.41.
      for (int i = 0; i < 5; i++) c.round(2 + i * 3, 1 + i * 2, 126 - i * 6, 43 - i * 4, 8, black.see(0.1));
      break;
    case word_button::my_parts: centred(c, {2, 1, 108, 40}, "MY PARTS", white); break;
    case word_button::shop_parts: centred(c, {2, 1, 108, 40}, "SHOP", white); break;
    case word_button::shop_tab:
      // The two greys reach below the ink, which ends at 53, so the tab has a dark edge on three
      // sides and stays open at the bottom.
      c.round(2, 1, 108, 52, 6, ink), c.round(3, 2, 106, 52, 5, 0xb0b0bc), c.round(3, 4, 106, 52, 5, 0x80808c);
      break;
    case word_button::price_left:
      // The parts of the price tag share the rows 1 to 21, with a light edge one row thick. Here
      // both shapes end at x = 44, so there is no edge on the side where the tag goes on.
      c.fill(shape::poly({{2, 11}, {11, 1}, {44, 1}, {44, 21}, {11, 21}}), 0x9a9aa8),
          c.fill(shape::poly({{4, 11}, {12, 2}, {44, 2}, {44, 20}, {12, 20}}), 0x101014);
      c.rect(7, 10, 2, 2, 0xc8c8d4);
      break;
    // Starting at -8 puts the left corners off the canvas, so only the right end is rounded.
    case word_button::price_right: c.round(-8, 1, 55, 20, 5, 0x9a9aa8), c.round(-8, 2, 54, 18, 4, 0x101014); break;
    case word_button::price_middle: c.rect(2, 1, 68, 20, 0x9a9aa8), c.rect(2, 2, 68, 18, 0x101014); break;
    case word_button::garage_tabs: side_tab(c, sign::spray, "LOOKS"); break;
    case word_button::garage_tabs + 1: side_tab(c, sign::piston, "POWER"); break;
    case word_button::garage_tabs + 2: side_tab(c, sign::dyno, "DYNO"); break;
    case word_button::garage_tabs + 3: side_tab(c, sign::flag, "RACE"); break;
  }
}

DRAW(sp_arrow) {
  if (frame < arrow_button::back) {  // a dark key; at the end of the line-up it is blind
    // A pressed key moves its top down by 2 and loses 2 in height, so its foot stays at 126. The
    // arrowhead moves by the same amount.
    const int sunk = frame == 1 ? 2 : 0;
    plaque(c, 38, 66 + sunk, 50, 60 - sunk, 6, frame == 2 ? look::ground : look::raised,
           frame == 2 ? look::raised : look::rim);
    c.fill(shape::poly({{53, 80}, {60, 80}, {76, 96}, {60, 112}, {53, 112}, {65, 96}}).moved(0, sunk),
           frame == 0   ? white
           : frame == 1 ? look::accent
                        : colour(0x50505a));
    return;
  }
  if (frame == arrow_button::back) {
    button_look b;
    b.corner = 6, b.lip = 4;
    box in = button(c, 2, 42, 76, 56, b);
    // The arrow was laid out for a face whose top is at 43; the shift keeps it in place on
    // whatever face button returns.
    c.fill(shape::poly({{14, 68}, {38, 48}, {38, 60}, {66, 60}, {66, 76}, {38, 76}, {38, 88}}).moved(0, in.y - 43),
           0x4a4a58);
    return;
  }
  if (frame < arrow_button::right) return;
  // Frames from `right` on come in groups of three, one arrowhead and two in turn: offsets 0 to 2
  // have one, 3 to 5 two. `left` should lie a multiple of 6 after `right`, or its groups would
  // start with the double one.
  const bool left = frame >= arrow_button::left, both = (frame - arrow_button::right) / 3 % 2 == 1;
  enum { rest, pressed, nowhere };
  // The state comes from the frame itself, not from its offset, so it agrees with the groups only
  // while `right` is a multiple of 3.
  const int state = frame % 3, sunk = state == pressed ? 2 : 0;
  canvas t(50, 50);
  plaque(t, 3, 4 + sunk, 44, 42 - sunk, 6, state == nowhere ? look::ground : look::raised,
         state == nowhere ? look::raised : look::rim);
  auto head = [&](int x) {
    const double at = x, top = 15 + sunk;
    t.fill(shape::poly(
               {{at, top}, {at + 5, top}, {at + 14, top + 10}, {at + 5, top + 20}, {at, top + 20}, {at + 8, top + 10}}),
           state == rest      ? white
           : state == pressed ? look::accent
                              : colour(0x50505a));
  };
  // A head is 14 wide. One at 18 spans 18 to 32, centred on the key, which runs from 3 to 47; two
  // span 12 to 37.
  if (both) head(12), head(23);
  else head(18);
  // The key lies evenly in the 50 wide canvas, so mirroring turns the arrowheads but leaves the
  // key where it is.
  c.put(left ? t.mirrored() : t, 0, 8);
}
