// Signs of the part categories, garage switches, class badges, and the marks on part cards.
#include <cmath>

#include "art/widgets.h"
#include "content/frames/garage.h"
#include "content/part_types.h"

namespace {
// Draws the signs of the garage, its shop and the race at fixed spots of their canvases. Each
// drawing entry turns a frame number into a picture, by branches or by tables that the frame
// indexes, and leaves the repeated parts to helpers: tile and pair for category icons,
// little_garage for garage pictures, plate and marker for race signs. Category icons come as two
// frames, the plain one and then the pressed one. tile centres its sign on (58, 53) whatever its
// size, and pair lays a smaller sign over the lower right of it.
void tile(canvas& c, bool pressed, sign s, int size = 40) {
  colour k = pressed ? colour(0x62627a) : colour(0x3a3a46);
  plaque(c, 28, 24, 60, 60, 7, k.dark(0.35), pressed ? look::accent : k.light(0.35)),
      c.round(29, 26, 58, 55, 6, bands({k.light(0.08), k, k, k.dark(0.1)}));
  show(c, s, 58 - size / 2, 53 - size / 2, size);
}
void pair(canvas& c, bool pressed, sign large, sign small) {
  tile(c, pressed, large, 36);
  show(c, small, 62, 57, 22, look::accent);
}
}  // namespace

DRAW(sp_garage_icons) {
  static constexpr struct {
    const char* type;
    sign s;
  } parts[] = {{types::rims, sign::rim},
               {types::intake, sign::filter},
               {types::turbo, sign::turbo},
               {types::exhaust, sign::muffler},
               {types::intercooler, sign::intercooler},
               {types::paint, sign::spray},
               {types::suspension, sign::spring},
               {types::flair, sign::roof_box},
               {types::pistons, sign::piston},
               {types::ecu, sign::chip},
               {types::nos, sign::bottle},
               {types::tires, sign::tire},
               {types::spoiler, sign::spoiler},
               {types::brakes, sign::brake},
               {types::seats, sign::seat},
               {types::bodykit_rear, sign::rear_kit},
               {types::bodykit_side, sign::side_kit},
               {types::bodykit_front, sign::front_kit},
               {types::engine, sign::engine},
               {types::decals, sign::decal}};
  // Each part type owns two frames from icon.frame on: a difference of 0 is the plain tile and 1
  // the pressed one, which down passes on as a bool. Only frames that no part claims get to the
  // switch, and a number unknown there draws nothing.
  for (auto& part : parts)
    if (const int down = frame - find_type(part.type).icon.frame; down == 0 || down == 1) return tile(c, down, part.s);
  switch (frame) {
    case garage_icons::engine:
    case garage_icons::engine + 1: return pair(c, frame != garage_icons::engine, sign::engine, sign::wrench);
    case garage_icons::chassis:
    case garage_icons::chassis + 1: return pair(c, frame != garage_icons::chassis, sign::rim, sign::spring);
    case garage_icons::bodykit:
    case garage_icons::bodykit + 1: return tile(c, frame != garage_icons::bodykit, sign::body_kit);
    case garage_icons::main_row:
    case garage_icons::main_row + 1: return tile(c, frame != garage_icons::main_row, sign::left);
    case garage_icons::back:
    case garage_icons::back + 1: {
      button_look b;
      b.pressed = frame != garage_icons::back;
      button(c, 37, 29, 40, 50, sign::left, 26, look::dark_sign, b);
      return;
    }
    case garage_icons::pointer:
      c.fill(shape::poly({{55, 67}, {65, 67}, {65, 75}, {72, 75}, {60, 88}, {48, 75}, {55, 75}}),
             bands({0xffe97a, 0xffd23a, 0xf0b020}));
      return c.outline(ink);
  }
}

namespace {
// the five garages at 34 x 26: wall, floor and what each is known for
void little_garage(canvas& c, int n) {
  // n picks wall and floor from these tables, so it must be 0 to 4.
  const colour wall[] = {0xa85a44, 0xd4dae2, 0x7a6a58, 0x22222a, 0x2c1c4c},
               floor[] = {0x7a7a84, 0xa8b0bc, 0x5c5048, 0x3c3428, 0x1c1430};
  plaque(c, 58, 0, 38, 32, 4, 0xc8c8d4), c.rect(61, 3, 32, 26, ink);
  c.rect(61, 3, 32, 18, wall[n]), c.slab(61, 21, 32, 8, floor[n], floor[n].light(0.3));
  // Courses are 3 rows apart; as 3 is odd, y % 2 flips from one to the next and shifts the upright
  // joints by 3, half a brick.
  if (n == 0)
    for (int y = 4; y < 20; y += 3)
      for (int x = 61 + y % 2 * 3; x < 93; x += 6)
        c.rect(x, y, 1, 3, wall[n].dark(0.25)), c.rect(61, y + 2, 32, 1, wall[n].dark(0.25));
  if (n == 1) c.rect(64, 5, 12, 6, 0x5aa4e0), c.rect(79, 5, 11, 2, white), c.rect(79, 9, 11, 2, white);
  if (n == 2)
    c.line(64, 14, 72, 7, 0xff5ac8, 2), c.line(72, 8, 78, 15, 0x5ae4ff, 2), c.line(79, 14, 89, 8, 0xffe25a, 2);
  if (n == 3)
    c.rect(61, 7, 32, 1, look::gold), c.rect(61, 16, 32, 1, look::gold), c.rect(68, 8, 1, 8, look::gold),
        c.rect(85, 8, 1, 8, look::gold);
  if (n == 4) c.rect(64, 6, 10, 2, 0xff4ac8), c.rect(78, 6, 12, 2, 0x4ae8ff), c.rect(61, 21, 32, 1, 0xff4ac8);
  // The car gets a canvas of its own so that outline runs round the car alone and not round the
  // garage. The shape keeps clear of the edges to leave room for that line.
  canvas t(26, 12);
  const colour car_of = n == 3 ? look::gold : n == 4 ? colour(0x4ae8ff) : colour(0xe8e8f0);
  t.fill(shape::poly({{2, 9}, {2, 6}, {7, 5}, {10, 2}, {16, 2}, {19, 5}, {24, 6}, {24, 9}}), car_of);
  t.oval(5, 7, 4, 4, ink), t.oval(17, 7, 4, 4, ink), t.outline(ink);
  c.put(t, 64, 15);
}
}  // namespace

DRAW(sp_garage_switch) {
  if (frame == 0) {
    box in = button(c, 21, 0, 36, 32);
    show(c, sign::garage, in.x + 6, in.y + 3, 22, look::dark_sign, clear);
  } else if (frame == 1) {
    box in = button(c, 22, 0, 34, 32);
    show(c, sign::left, in.x + 6, in.y + 4, 20, look::dark_sign, clear);
  } else if (frame == 2) {
    box in = button(c, 98, 0, 31, 32);
    show(c, sign::right, in.x + 5, in.y + 4, 20, look::dark_sign, clear);
  } else {
    // Frames 3 to 7 become garages 0 to 4.
    little_garage(c, frame - 3);
  }
}
DRAW(sp_garage_switch_button) {
  button_look b;
  b.face = 0xb4ecff;
  box in = button(c, 142, 0, 48, 32, b);
  c.text(in.x + 7, in.y + 1, "+2", look::dark_words), show(c, sign::garage, in.x + 25, in.y + 1, 13, look::dark_sign);
  show(c, sign::diamond, in.x + 6, in.y + 14, 13), c.text(in.x + 23, in.y + 13, "10", look::dark_words);
}

DRAW(sp_finetunebutton) {
  button_look b;
  b.lip = 2;
  box in = button(c, 0, 0, 32, 24, b);
  show(c, frame ? sign::plus : sign::minus, in.x + 8, in.y + 3, 14, 0x3a3a46, clear);
}
DRAW(sp_tuning_slider) {
  if (frame == 0) return c.rect(0, 0, 6, 10, bands({white, grey(230), grey(220), grey(200), grey(170)}));
  c.rect(0, 0, 6, 10, ink), c.rect(1, 0, 4, 10, white), c.rect(3, 1, 1, 8, grey(150));
}

DRAW(sp_tune_shop) {
  if (frame == tune_shop::pegboard) return plaque(c, 0, 0, 320, 90, 6, 0x16161c), pegboard(c, 14, 0, 92, 86, 60);
  plaque(c, 0, 0, 320, 90, 6, look::raised, look::rim);
  c.round(107, 2, 209, 84, 4, look::ground);
  // Wiping the inside of a filled box leaves a border 2 thick round a clear hole. The hole takes
  // the same 92 columns, from 14 on, as the pegboard of the other frame.
  c.rect(12, 0, 96, 88, look::accent), c.wipe(14, 2, 92, 84);
  for (int y : {18, 36, 57}) c.rect(112, y, 200, 1, look::edge);
}

DRAW(sp_car_slot) {
  shape body = shape::smooth({{3, 21}, {3, 13}, {16, 11}, {28, 3}, {48, 3}, {60, 11}, {78, 13}, {81, 21}, {42, 22}});
  if (frame == 1) {
    c.fill(body, white);
    c.fill(shape::poly({{22, 11}, {30, 5}, {38, 5}, {38, 11}}), 0x3a3a46),
        c.fill(shape::poly({{42, 11}, {42, 5}, {48, 5}, {56, 11}}), 0x3a3a46);
    for (int x : {18, 65}) c.oval(x - 7, 14, 14, 14, ink), c.oval(x - 4, 17, 8, 8, white);
  } else {
    c.stroke(body, 2, grey(190));
    // The cut takes the body line out of a circle of radius 7 around (x, 21), so that the ring of
    // radius 6 stands free in it.
    for (int x : {18, 65})
      c.oval(x - 7, 14, 14, 14, clear), c.cut(shape().arc(x, 21, 7, 0, 360).close()),
          c.ring(x - 6, 15, 12, 12, 2, grey(190));
  }
}

namespace {
// from green over blue, violet and red to gold
constexpr colour class_colours[] = {0x3cc85a, 0x2cb8a4, 0x3a98f0, 0x4a6cf0, 0x7a54ec,
                                    0xb44ce4, 0xe04aa4, 0xf04a50, 0xf47a34, 0xffc030};
// Kept in step with class_colours, as the same frame indexes both.
const char* const class_names[] = {"A", "B", "C", "D", "F", "S", "R", "R1", "R2", "X"};
}  // namespace
DRAW(sp_class_badge) {
  c.round(0, 0, 74, 26, 5, ink);
  // Has to return before the lookups below, as both tables end at index 9.
  if (frame == 10) {
    c.round(1, 1, 72, 24, 4, bands({0xd8d8e2, 0xb8b8c6, 0xa0a0b0}));
    return centred(c, {0, 0, 74, 26}, "ALL", look::dark_words);
  }
  colour k = class_colours[frame];
  c.round(1, 1, 72, 24, 4, 0x4a4a56), c.round(2, 2, 70, 22, 3, 0x16161c);
  // The round box has four round corners; the strip over its last 3 columns squares the right
  // side, where it meets the dark field.
  c.round(1, 1, 26, 24, 4, bands({k.light(0.4), k, k, k.dark(0.2)})),
      c.rect(24, 1, 3, 24, bands({k.light(0.4), k, k, k.dark(0.2)}));
  // R1 and R2 have two letters, so they are drawn at single size.
  int scale = frame == 7 || frame == 8 ? 1 : 2;
  centred(c, {1, 1, 27, 25}, class_names[frame], ink.see(0.5), scale),
      centred(c, {1, 0, 26, 25}, class_names[frame], white, scale);
}
// frame must be 0 to 9 here, since there is no branch for ALL.
DRAW(sp_class_icon) {
  colour k = class_colours[frame];
  c.round(0, 0, 40, 15, 3, 0x8a8a96), c.round(1, 1, 38, 13, 2, 0xf2f2f6);
  c.round(0, 0, 20, 15, 3, k.dark(0.3)), c.rect(17, 0, 3, 15, k.dark(0.3)),
      c.round(1, 1, 19, 13, 2, bands({k.light(0.2), k, k.dark(0.1)}));
  centred(c, {0, 0, 20, 15}, class_names[frame], white);
}

DRAW(sp_item_tag) {
  if (frame == 0) return show(c, sign::rim, 40, 40, 44);
  const char* words = frame == 1 ? "NEW!" : frame == 22 ? "COMING SOON" : "OTHER";
  // Runs through all types without stopping, so a matching shelf label overrides the words chosen
  // above, and the last match counts.
  for (auto& type : part_types)
    if (frame == type.shelf.label) words = type.shelf.words;
  // Leaves a pixel of margin on each side and centres the tag on column 62: words 30 wide give a
  // tag of 32 from column 46.
  int w = thin_face.width(words) + 2, x = 62 - w / 2;
  c.rect(x, 57, w, 11, 0x8c1c28), c.slab(x, 57, w, 10, 0xd83844, 0xff8a8a);
  c.text(x + 1, 57, words, white, thin_face);
}

DRAW(sp_cancel_logo) {
  const colour red = 0xe8303c;
  c.ring(4, 4, 116, 116, 12, red);
  // The ring lies between radius 46 and 58 around (62, 62). The ends of the bar are about 51 from
  // there, so they merge into the ring.
  c.stroke(shape().move(26, 26).line(98, 98), 12, red);
  c.stroke(shape().arc(62, 62, 56.5, 190, 350), 2, red.light(0.4));
  c.outline(ink);
}

DRAW(sp_blackbox) {
  if (frame == 0) return c.oval(0, 0, 62, 62, black);
  if (frame == 2) {
    c.fill(shape::poly({{26, 44}, {36, 44}, {39, 48}, {31, 57}, {23, 48}}), grey(226));
    c.fill(shape::poly({{26, 44}, {36, 44}, {34, 48}, {28, 48}}), white),
        c.fill(shape::poly({{34, 48}, {39, 48}, {31, 57}}), grey(184));
    c.outline(ink);
  }
  if (frame == 3) show(c, sign::wrench, 24, 43, 14);
}

namespace {
// w isn't measured from the word: the text starts 24 pixels in, so a longer word needs a larger w
// from the caller.
void plate(canvas& c, int w, sign s, colour k, const char* word) {
  plaque(c, 64, 64, w, 26, 5, look::ground, k);
  show(c, s, 69, 70, 14, k), c.text(88, 70, word, white);
}
// Three ovals about (64, 64), each a pixel smaller in radius than the one before, leave a dark and
// a white rim. in is called before marker returns, so lambdas may capture the caller's locals by
// reference.
void marker(canvas& c, colour ground, const std::function<void()>& in) {
  c.oval(54, 54, 20, 20, ink), c.oval(55, 55, 18, 18, white), c.oval(56, 56, 16, 16, ground);
  in();
}
}  // namespace
DRAW(sp_shocks) {
  switch (frame) {
    case shocks::needle:
      c.fill(shape::poly({{24, 63.4}, {62, 61}, {68, 61}, {68, 67}, {62, 67}, {24, 64.8}}), 0xff6a5a);
      break;
    case shocks::boost_needle:
      c.fill(shape::poly({{62, 62}, {66, 62}, {80, 63.4}, {80, 64.6}, {66, 66}, {62, 66}}), 0xff6a5a);
      break;
    case shocks::engine_damaged: plate(c, 146, sign::engine, look::amber, "ENGINE DAMAGED"); break;
    case shocks::waiting: plate(c, 190, sign::clock, look::accent, "WAITING FOR OPPONENT"); break;
    case shocks::white_line: c.post(54, 71, 20, 110, white.see(0.9), {grey(190), 2}, {grey(190), 2}); break;
    case shocks::chequered_line:
      // Squares of 5 x 5: the sum of the square's column and row is even for the first one, which
      // is dark, and its parity flips at each border. The 109 rows end in squares cut to 4.
      for (int y = 0; y < 109; y++)
        for (int x = 0; x < 20; x++) c.dot(54 + x, 73 + y, (x / 5 + y / 5) % 2 ? white : colour(0x1c1c22));
      break;
    case shocks::flag_sign:
      marker(c, 0x3a7a4a, [&] {
        c.rect(60, 58, 1, 12, white), c.fill(shape::poly({{61, 58}, {70, 61}, {61, 65}}), look::gold);
      });
      break;
    case shocks::car_sign: marker(c, 0x50505e, [&] { show(c, sign::car, 57, 56, 14, white, clear); }); break;
    case shocks::rival_sign:
      marker(c, 0xb03a44, [&] {
        c.pattern(59, 59, {"#...#...#", "##.###.##", "#########", "#########", ".........", "#########"},
                  {{'#', look::gold}});
      });
      break;
    case shocks::police_sign:
      marker(c, 0x2a5cc0, [&] { show(c, sign::car, 57, 57, 14, white, clear), c.rect(63, 58, 3, 2, 0x8ac8ff); });
      break;
    case shocks::chase_sign:
      marker(c, 0x2a5cc0, [&] {
        // The clip starts at column 64, the middle of the marker, so only the right half turns red
        // and the left stays blue.
        c.within(c.area(64, 54, 12, 20), [&] { c.oval(56, 56, 16, 16, look::red); });
        show(c, sign::car, 57, 57, 14, white, clear);
      });
      break;
  }
}
