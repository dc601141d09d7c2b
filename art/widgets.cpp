/*
 * Paints interface parts onto a canvas, from plaques, buttons and tabs to lettering and small
 * signs. Depth comes from painting shapes over each other, dark edge first and lit face last, so
 * the order of the calls matters. Button variants share one base that returns the box of its face,
 * and label or sign is centred in that box. A sign goes from show, which makes a stamp, to write,
 * which draws it in a 32 unit square, and back to show for shading and outline.
 */
#include "art/widgets.h"

#include <algorithm>
#include <cmath>

void plaque(canvas& c, int x, int y, int w, int h, int corner, const paint& face, colour lip) {
  // Ink fills the whole shape and stays visible as a 1 px border. Inner corners are 1 smaller so
  // the curves run alongside each other.
  c.round(x, y, w, h, corner, ink);
  if (lip.a) c.round(x + 1, y + 1, w - 2, h - 2, corner - 1, lip);
  // With a lip the face starts one row lower and is one row shorter, which leaves the lip visible
  // as a line on top. The bottom stays put: at height 20 both forms end at row 19.
  c.round(x + 1, y + 1 + (lip.a > 0), w - 2, h - 2 - (lip.a > 0), corner - 1, face);
}
void panel(canvas& c, int x, int y, int w, int h) {
  plaque(c, x, y, w, h, 5, look::raised, look::rim);
  // The sunken ground leaves 3 px at the sides and bottom and 4 at the top, so a panel needs more
  // than 6 by 7 px.
  c.round(x + 3, y + 4, w - 6, h - 7, 3, look::ground);
}
void well(canvas& c, int x, int y, int w, int h, colour in) {
  // The light row at the bottom and the dark one at the top, drawn last, make the field look
  // pressed in. The light row stays 3 px clear of the rounded corners.
  c.round(x, y, w, h, 3, look::edge), c.rect(x + 3, y + h - 1, w - 6, 1, 0x4a4a56);
  c.round(x + 1, y + 1, w - 2, h - 2, 2, in);
  c.rect(x + 2, y + 1, w - 4, 1, in.dark(0.35));
}
void groove(canvas& c, int x, int y, int w, int h) {
  c.round(x, y, w, h, 2, 0x0e0e12);
  c.rect(x + 1, y + h - 1, w - 2, 1, 0x4a4a54);
}

void pegboard(canvas& c, int x, int y, int w, int h, int lamp) {
  constexpr colour lit = 0xf6e9c8, unlit = 0x4c4846;
  constexpr int apart = 10, tones = 11;
  for (int row = 0; row < h; row++)
    for (int i = 0; i < w; i++) {
      // 0 close to the lamp and 1 far away. The lamp hangs 30 above the board; up to a distance of
      // 48 the light is full and at 368 it is gone. The factor 1.6 makes it fade faster downwards
      // than sideways. `lamp` is a canvas x, not one counted from the board's edge.
      const double far = std::clamp((std::hypot(x + i - lamp, row * 1.6 + 30) - 48) / 320, 0.0, 1.0);
      // Rounds the fade down to steps of 1/11, so it shows as bands: 0.5 becomes 5/11.
      const colour board = mix(lit, unlit, int(far * tones) / double(tones));
      // Holes are counted from the lamp, so the grid moves with it. Adding 1000 keeps the
      // remainder from going negative up to 1000 px left of the lamp.
      const int across = (x + i - lamp + 100 * apart) % apart, down = (row + 4) % apart;
      const bool at_hole = across == 4 || across == 5;
      // A hole is 2 by 2 dark pixels, in rows 4 and 5 of each ten, with a lit edge in row 6.
      c.dot(x + i, y + row, at_hole && down > 7 ? board.dark(0.5) : at_hole && !down ? board.light(0.35) : board);
    }
  c.rect(x, y, w, 2, ink.see(0.35)), c.rect(x, y + 2, w, 2, ink.see(0.15));
}

box button(canvas& c, int x, int y, int w, int h, const button_look& b) {
  // A pressed button drops by all but 1 px of its lip, while its face keeps its height. With h 20
  // and a lip of 4, the face starts at 0 and is 16 tall; pressed, it starts at 3 and 20 - 3 - 1 is
  // 16 again.
  int lip = b.pressed ? 1 : b.lip, top = y + (b.pressed ? b.lip - 1 : 0), tall = h - (top - y) - lip;
  colour f = b.pressed ? b.face.dark(0.18) : b.face;
  // The height shrinks by as much as the top drops, so the foot of the button does not move.
  c.round(x, top, w, h - (top - y), b.corner, ink);
  c.round(x + 1, top + 1, w - 2, h - (top - y) - 2, b.corner - 1, f.dark(0.42));
  // A light layer first, then the face one row lower, which leaves a single bright row along the
  // top. Both stop short of the dark layer's end, and what remains of that is the lip.
  c.round(x + 1, top + 1, w - 2, tall - 1, b.corner - 1, f.light(0.6));
  c.round(x + 1, top + 2, w - 2, tall - 2, b.corner - 1, bands({f.light(0.18), f, f, f.dark(0.07)}));
  // The box follows the face, so whatever is centred in it sinks along with a pressed button.
  return {x + 1, top + 1, w - 2, tall - 1};
}
box button(canvas& c, int x, int y, int w, int h, std::string_view label, const button_look& b) {
  box in = button(c, x, y, w, h, b);
  centred(c, in, label, b.words);
  return in;
}
box button(canvas& c, int x, int y, int w, int h, sign s, int size, colour tone, const button_look& b) {
  box in = button(c, x, y, w, h, b);
  // Centres the sign by its size and asks for no outline, as show skips one without alpha.
  show(c, s, in.x + (in.w - size) / 2, in.y + (in.h - size) / 2, size, tone, clear);
  return in;
}
void tab(canvas& c, int x, int y, int w, int h, std::string_view label, colour f) {
  // The shapes start 8 px above the clip area, so their rounded upper corners are cut off and the
  // tab seems to hang from the part above.
  c.within(c.area(x, y, w, h), [&] {
    c.round(x, y - 8, w, h + 8, 5, ink);
    c.round(x + 1, y - 8, w - 2, h + 7, 4, f.dark(0.42));
    // Ends 3 px before the dark layer, which leaves the lip at the bottom.
    c.round(x + 1, y - 8, w - 2, h + 4, 4, bands({f, f, f.dark(0.07)}));
  });
  int hidden = 8;  // what the panel above covers
  // Takes off the 8 hidden rows and 4 at the foot, so the label sits in the middle of what can be
  // seen.
  centred(c, {x, y + hidden, w, h - hidden - 4}, label, look::dark_words);
}

void centred(canvas& c, const box& b, std::string_view words, const paint& p, int scale, const face& f) {
  // The gap after the last letter is taken off, or words would sit slightly to the left; a face
  // with a fixed advance keeps its full width. `high` is the height of the letters, chosen by the
  // face's line height.
  int w = (f.width(words) - (f.advance ? 0 : f.gap)) * scale, high = f.line > 12 ? 10 : f.line > 8 ? 7 : 6;
  int top = f.line > 8 ? 2 : 1;
  // Centres the letters and not the line, by moving up over the empty rows above them. In a box 20
  // high, letters of 10 should start at 5, so text with 2 empty rows is placed at 3.
  c.text(b.x + (b.w - w) / 2, b.y + (b.h - high * scale) / 2 - top * scale, words, p, f, scale);
}
std::string dollars(int amount) {
  std::string text = std::to_string(amount);
  // Works from the right, so a comma put in does not shift the places still to come: 1234567
  // becomes 1234,567 and then 1,234,567. With three digits `at` starts at 0 and nothing is added.
  for (int at = int(text.size()) - 3; at > 0; at -= 3) text.insert(size_t(at), ",");
  return "$" + text;
}

void shadowed(canvas& c, int x, int y, std::string_view words, colour p, const face& f) {
  // The shadow goes first, one row lower, so the words cover it.
  c.text(x, y + 1, words, look::shadow, f);
  c.text(x, y, words, p, f);
}
void title(canvas& c, const box& b, std::string_view words, const paint& p, int scale, colour edge, double slant) {
  // Without words the width below would be negative.
  if (words.empty()) return;
  const int high = 10 * scale, over = 2 * scale, w = (pixel_face.width(words) - 2) * scale;
  // `flat` holds the upright word and serves as a stencil. `t` has 4 px more on each side for the
  // outline, and extra width for the lean.
  canvas t(w + 8 + int(high * slant), high + 2 * over + 8), flat(w, high + 2 * over);
  flat.text(0, 0, words, white, scale);
  box all{0, 0, w, high};
  for (int row = 0; row < flat.h; row++)  // dollar signs and commas are taller than capitals
    for (int x = 0; x < w; x++) {
      // Rows above and below the capitals take the tone and the lean of the nearest capital row,
      // so tall signs don't ask the paint for rows outside the box.
      const int y = row - over, tone_row = std::clamp(y, 0, high - 1);
      // Upper rows move further right. At scale 2 and a slant of 0.25, the top row moves by 4 px
      // and the bottom one stays. The paint is given the place before the lean, so patterns lean
      // with the letters.
      if (flat.get(x, row).a)
        t.dot(x + 4 + int((high - 1 - tone_row) * slant), row + 4, p.each ? p.each(x, tone_row, all) : p.one);
    }
  // Thickens the edge with the scale: one pass at 1 to 3, two at 4, three at 6. It must come after
  // the letters are complete.
  for (int i = 0; i < std::max(1, scale / 2); i++) t.outline(edge, true);
  c.put(t, b.x + (b.w - t.w) / 2, b.y + (b.h - t.h) / 2);
}

void gleam(canvas& c, const mask& over, double at, double slant, double width, double strength) {
  c.within(over, [&] {
    // Covers the whole canvas and leaves the cutting to the mask, so `at` is counted in canvas
    // pixels and not from the mask's edge.
    c.rect(0, 0, c.w, c.h, {[&](int x, int y, const box&) {
             // 0 on the line where x + y * slant equals `at`, and 1 at `width` to either side,
             // where the light ends. With `at` 50, slant 0.5 and width 10, the pixel 45, 10 gets
             // full strength and 55, 10 half. `width` must not be 0.
             double far = std::abs(x + y * slant - at) / width;
             return white.see(std::max(0.0, 1 - far) * strength);
           }});
  });
}

namespace {
// Signs are written in a square of 32 x 32 and come out in any size.
struct stamp {
  canvas c;
  double s;
  // `main` stays the sign's own colour; `now` is what the next shape is painted with.
  colour main, now;
  // While set, shapes are cut out of the picture instead of painted. It stays set until a pen or
  // shade is called.
  bool cutting = false;
  // At a size of 48 one unit of the square is 1.5 px.
  stamp(int size, colour m) : c(size, size), s(size / 32.0), main(m), now(m) {}

  // Starts from `main` and not from `now`, so calling it twice does not darken twice. Like the
  // pens it also ends cutting.
  void shade(double much = 0.35) { now = main.dark(much), cutting = false; }
  void pen(colour p) { now = p, cutting = false; }
  void pen() { pen(main); }
  void rubber() { cutting = true; }
  // All filled shapes end up here and all lines in stroke, so the scaling and the choice between
  // painting and cutting are made in just these two places.
  void fill(const shape& f) { cutting ? c.cut(f.scaled(s, s)) : c.fill(f.scaled(s, s), now); }
  void stroke(const shape& f, double w) {
    cutting ? c.cut(f.scaled(s, s), w * s) : c.stroke(f.scaled(s, s), w * s, now);
  }
  // Goes through a polygon, so edges may lie on fractions of a pixel.
  void b(double x, double y, double w, double h) { p({{x, y}, {x + w, y}, {x + w, y + h}, {x, y + h}}); }
  void o(double x, double y, double r) { fill(shape().arc(x, y, r, 0, 360).close()); }
  void ring(double x, double y, double r, double w) { stroke(shape().arc(x, y, r, 0, 360).close(), w); }
  void arc(double x, double y, double r, double from, double to, double w) {
    stroke(shape().arc(x, y, r, from, to), w);
  }
  void p(std::vector<shape::point> q) { fill(shape::poly(std::move(q))); }
  void soft(std::vector<shape::point> q) { fill(shape::smooth(std::move(q))); }
  void l(std::vector<shape::point> q, double w) {
    shape f;
    // The first point starts the path and the others extend it. The path stays open, unlike that
    // of p.
    for (auto& i : q) f.steps.empty() ? f.move(i.x, i.y) : f.line(i.x, i.y);
    stroke(f, w);
  }
};

void side_of_car(stamp& t, double y = 0) {
  t.p({{1, 21 + y},
       {1, 16 + y},
       {3, 14 + y},
       {9, 13 + y},
       {13, 8 + y},
       {21, 8 + y},
       {25, 13 + y},
       {30, 15 + y},
       {31, 17 + y},
       {31, 21 + y}});
  // Windows and wheel arches are cut first and the wheels put into the arches afterwards. Arches
  // have a radius of 4.2 and wheels of 3, so a gap of 1.2 sets them apart from the body.
  t.rubber();
  t.p({{11.5, 13 + y}, {14, 9.6 + y}, {16.6, 9.6 + y}, {16.6, 13 + y}});
  t.p({{18, 13 + y}, {18, 9.6 + y}, {20.5, 9.6 + y}, {23, 13 + y}});
  t.o(8, 21.5 + y, 4.2), t.o(24, 21.5 + y, 4.2);
  t.pen();
  t.o(8, 21.5 + y, 3), t.o(24, 21.5 + y, 3);
  // Ends with the main pen, so a caller that goes on drawing is neither cutting nor left with its
  // earlier shade.
  t.rubber(), t.o(8, 21.5 + y, 1), t.o(24, 21.5 + y, 1), t.pen();
}
void loudspeaker(stamp& t) { t.b(3, 11, 6, 10), t.p({{8, 11}, {16, 4}, {16, 28}, {8, 21}}); }
void quaver(stamp& t) {
  t.o(8, 25, 4), t.o(22, 22, 4), t.b(9.5, 6, 2.8, 19), t.b(23.5, 4, 2.8, 18),
      t.p({{9.5, 6}, {26.3, 3}, {26.3, 9}, {9.5, 12}});
}
// Cuts a stroke of 7 before painting one of 3.6, which leaves a gap of 1.7 on both sides. The pen
// stays red afterwards, so callers use this last.
void crossed_out(stamp& t) { t.rubber(), t.l({{3, 3}, {29, 29}}, 7), t.pen(look::red), t.l({{3, 3}, {29, 29}}, 3.6); }
void bodywork(stamp& t, double from, double to) {
  // The shade reaches only the body, as side_of_car goes back to the main pen for the wheels.
  t.shade(0.55), side_of_car(t, 1);
  // `from` and `to` are units of the square: at size 64, 0 to 9.5 becomes the first 19 columns,
  // over the full height. That strip then gets the main colour.
  mask part = t.c.area(int(from * t.s), 0, int((to - from) * t.s), t.c.h);
  t.c.recolour([&](colour c, int x, int y) { return part.at(x, y) ? t.main : c; });
}
void arrowhead(stamp& t, double a) {
  // Drawn pointing right and turned around the middle of the square, so 90 points down.
  shape s = shape::poly({{9, 3}, {24, 16}, {9, 29}, {9, 21}, {14.5, 16}, {9, 11}}).turned(a, 16, 16);
  t.fill(s);
}

// Each case expects a fresh stamp, with the main pen and not cutting. Within a case, later shapes
// cover or cut earlier ones, so the calls can't be reordered freely.
void write(stamp& t, sign s) {
  switch (s) {
    case sign::again: t.arc(16, 17, 10, -40, 250, 4.4), t.p({{19, 1}, {19, 14}, {29, 9}}); break;
    case sign::leave:
      t.b(4, 3, 15, 26), t.rubber(), t.b(7, 6, 9, 20), t.pen(), t.b(11, 13.5, 11, 5),
          t.p({{20, 8}, {30, 16}, {20, 24}});
      break;
    case sign::globe:
      t.o(16, 16, 14), t.rubber(), t.stroke(shape().arc(16, 16, 14, 0, 360), 0.1);
      t.b(2, 15, 28, 1.6), t.b(15.2, 2, 1.6, 28), t.b(4, 8.4, 24, 1.4), t.b(4, 22, 24, 1.4);
      t.stroke(shape().move(16, 2).curve(5, 9, 5, 23, 16, 30), 1.5),
          t.stroke(shape().move(16, 2).curve(27, 9, 27, 23, 16, 30), 1.5);
      break;
    case sign::people:
      t.shade(0.3), t.o(23, 9, 4.5), t.soft({{15, 27}, {17, 17}, {23, 15}, {29, 17}, {31, 27}});
      // The figure in front is first cut out slightly larger, 6.8 against 5.4 for the head, so a
      // gap separates it from the one behind.
      t.rubber(), t.o(12, 10, 6.8), t.soft({{0, 30}, {3, 18}, {12, 15}, {21, 18}, {24, 30}});
      t.pen(), t.o(12, 10, 5.4), t.soft({{2, 29}, {4, 20}, {12, 17.4}, {20, 20}, {22, 29}}), t.b(3, 26, 18, 3);
      break;
    case sign::camera:
      t.p({{2, 9}, {9, 9}, {11, 5}, {21, 5}, {23, 9}, {30, 9}, {30, 27}, {2, 27}});
      t.rubber(), t.o(16, 17.5, 7), t.pen(), t.o(16, 17.5, 5), t.rubber(), t.o(16, 17.5, 2), t.b(25, 11.5, 3, 2);
      break;
    case sign::cross: t.l({{6, 6}, {26, 26}}, 6.5), t.l({{26, 6}, {6, 26}}, 6.5); break;
    case sign::gear:
      // The teeth reach inwards to 7 units from the middle, well under the disc of 10.5 that joins
      // them.
      for (int i = 0; i < 8; i++)
        t.fill(shape::poly({{12.8, 1.5}, {19.2, 1.5}, {20.5, 9}, {11.5, 9}}).turned(i * 45, 16, 16));
      t.o(16, 16, 10.5), t.rubber(), t.o(16, 16, 4.6);
      break;
    case sign::speaker: loudspeaker(t), t.arc(14, 16, 8, -45, 45, 2.8), t.arc(14, 16, 14, -45, 45, 2.8); break;
    case sign::mute:
      t.shade(0.25), loudspeaker(t), t.arc(14, 16, 8, -45, 45, 2.8), t.arc(14, 16, 14, -45, 45, 2.8), crossed_out(t);
      break;
    case sign::cart:
      t.l({{1, 5}, {6, 5}, {11, 20}, {26, 20}}, 3), t.p({{7, 8}, {31, 8}, {27, 18}, {10, 18}}), t.o(13, 26, 3),
          t.o(24, 26, 3);
      t.rubber(), t.b(14, 9.5, 1.4, 7), t.b(18.5, 9.5, 1.4, 7), t.b(23, 9.5, 1.4, 7);
      break;
    case sign::note: quaver(t); break;
    case sign::no_note: t.shade(0.25), quaver(t), crossed_out(t); break;
    case sign::car: side_of_car(t, 2); break;
    case sign::tag:
      t.p({{2, 16}, {13, 5}, {30, 5}, {30, 27}, {13, 27}}), t.rubber(), t.o(11, 16, 2.6);
      // The rubber is still in use here, so the currency sign is cut out as one outline.
      t.p({{21, 9},  {23, 9},  {23, 11}, {27, 11}, {27, 13.5}, {20, 13.5}, {20, 15},   {27, 15},   {27, 21}, {23, 21},
           {23, 23}, {21, 23}, {21, 21}, {17, 21}, {17, 18.5}, {24, 18.5}, {24, 17.4}, {17, 17.4}, {17, 11}, {21, 11}});
      break;
    case sign::money:
      // Pens with their own colours: this sign, like some others below, does not follow `main`.
      t.pen(0x8ff0a4), t.b(1, 8, 30, 17), t.pen(0x2f9e55), t.b(3, 10, 26, 13), t.pen(0x8ff0a4), t.o(16, 16.5, 5.4),
          t.b(5, 12, 3, 3), t.b(24, 18, 3, 3);
      t.pen(0x1c6b38), t.b(15, 13, 2, 7), t.b(13.5, 14, 5, 1.5), t.b(13.5, 17.6, 5, 1.5);
      break;
    case sign::dollar:
      t.pen(0xffdf5e), t.o(16, 16, 14), t.pen(0xd29a22), t.o(16, 16, 11.4), t.pen(0xffdf5e), t.o(16, 16, 10);
      t.pen(0x7a5210), t.b(14.6, 7, 2.8, 18),
          t.l({{21, 11.5}, {12.5, 11.5}, {12.5, 16}, {19.8, 16}, {19.8, 20.6}, {11, 20.6}}, 2.6);
      break;
    case sign::trophy:
      t.arc(8, 9, 5, 90, 290, 2.6), t.arc(24, 9, 5, -110, 90, 2.6);
      t.soft({{8, 3}, {24, 3}, {23, 12}, {16, 20}, {9, 12}}), t.b(8, 3, 16, 4), t.b(14, 17, 4, 7), t.b(9, 23, 14, 3),
          t.b(7, 26, 18, 4);
      break;
    case sign::garage:
      t.p({{16, 2}, {31, 11}, {31, 29}, {1, 29}, {1, 11}}), t.rubber(), t.b(6, 14, 20, 15), t.pen();
      for (int i = 0; i < 4; i++) t.b(7, 15.5 + i * 3.6, 18, 2.2);
      break;
    case sign::wrench:
      t.l({{9, 23}, {21, 11}}, 6), t.o(23, 9, 7.4), t.o(7.5, 24.5, 4.8);
      t.rubber(), t.p({{20.5, 11.5}, {24.5, 7.5}, {32, 0}, {28, -4}, {19, 5}, {18.6, 9.4}}), t.o(7.5, 24.5, 1.9);
      break;
    case sign::person:
      t.o(16, 10, 7), t.soft({{3, 30}, {5, 21}, {16, 18.4}, {27, 21}, {29, 30}}), t.b(3.6, 27, 25, 3.4);
      break;
    case sign::brush:
      t.l({{28, 4}, {16, 16}}, 5), t.shade(), t.l({{17, 15}, {13.5, 18.5}}, 6.4), t.pen();
      t.soft({{14.5, 18.5}, {16, 22}, {12, 28}, {3, 29}, {7, 25}, {8, 20}});
      break;
    case sign::bin:
      t.b(4, 6, 24, 3.6), t.b(12, 3, 8, 3), t.p({{6, 11.4}, {26, 11.4}, {24, 30}, {8, 30}});
      t.rubber(), t.b(11, 14.4, 2, 12.4), t.b(15, 14.4, 2, 12.4), t.b(19, 14.4, 2, 12.4);
      break;
    case sign::disk:
      t.p({{3, 3}, {25, 3}, {29, 7}, {29, 29}, {3, 29}}), t.rubber(), t.b(9, 4.6, 13, 8), t.b(7, 17, 18, 12), t.pen(),
          t.b(17.6, 6, 2.6, 5), t.b(9, 19.5, 14, 2), t.b(9, 23.5, 14, 2);
      break;
    case sign::help:
      t.stroke(shape().arc(16, 10, 6.6, 180, 380).line(16, 17.5).line(16, 21.5), 4.6), t.b(13.6, 24.5, 4.8, 4.8);
      break;
    case sign::right: arrowhead(t, 0); break;
    case sign::down: arrowhead(t, 90); break;
    case sign::left: arrowhead(t, 180); break;
    case sign::up: arrowhead(t, 270); break;
    case sign::tick: t.l({{4, 17}, {12, 25}, {28, 7}}, 6); break;
    case sign::lock:
      // One open path, up the left side, over the arch and down the right, so the shackle has no
      // seams. The body covers its ends.
      t.stroke(shape().move(9.5, 16).line(9.5, 11).arc(16, 10, 6.5, 180, 360).line(22.5, 16), 3.8), t.b(5, 14, 22, 15),
          t.rubber(), t.o(16, 20, 2.4), t.b(15, 20, 2, 5.5);
      break;
    case sign::crate:
      t.pen(0xd89a54), t.b(2, 3, 28, 27), t.pen(0xa46a32), t.b(6, 7, 20, 19), t.pen(0xc5854a);
      t.b(6, 7, 6, 19), t.b(13, 7, 6, 19), t.b(20, 7, 6, 19), t.pen(0xe9b673), t.l({{6, 26}, {26, 7}}, 4),
          t.b(2, 3, 28, 1.6);
      t.pen(0x7c4c22), t.b(3.4, 4.6, 1.6, 1.6), t.b(27, 4.6, 1.6, 1.6), t.b(3.4, 27, 1.6, 1.6), t.b(27, 27, 1.6, 1.6);
      break;
    case sign::diamond:
      t.pen(0x58d4ff), t.p({{7, 5}, {25, 5}, {31, 12}, {16, 30}, {1, 12}}), t.pen(0xc8f4ff),
          t.p({{7, 5}, {25, 5}, {21, 12}, {11, 12}});
      t.pen(0x2a9fe0), t.p({{21, 12}, {31, 12}, {16, 30}}), t.pen(0x8be6ff), t.p({{1, 12}, {7, 5}, {11, 12}}),
          t.pen(0x9fecff), t.p({{11, 12}, {21, 12}, {16, 28}});
      break;
    case sign::flag:
      t.b(4, 2, 3, 29);
      for (int y = 0; y < 4; y++)
        for (int x = 0; x < 5; x++)
          if ((x + y) % 2 == 0) t.b(7 + x * 4.6, 3 + y * 4.2, 4.6, 4.2);
      t.stroke(shape::poly({{7, 3.6}, {29.4, 3.6}, {29.4, 19.2}, {7, 19.2}}), 1.4);
      break;
    case sign::video:
      t.p({{2, 5}, {30, 5}, {30, 27}, {2, 27}}), t.rubber(), t.p({{12, 9.5}, {23, 16}, {12, 22.5}});
      break;
    case sign::pencil:
      t.p({{22, 2}, {30, 10}, {12, 28}, {4, 20}}), t.p({{3.4, 21.6}, {10.4, 28.6}, {2, 30}}), t.rubber(),
          t.l({{18, 5}, {27, 14}}, 1.5);
      break;
    // This and redo mirror each other around x 16: 1.6 becomes 30.4, and the arc from 200 to 400
    // becomes 140 to 340. Change them together.
    case sign::undo: t.arc(16, 19, 9, 200, 400, 4.6), t.p({{1.6, 9}, {13, 10.5}, {5, 20.4}}); break;
    case sign::redo: t.arc(16, 19, 9, 140, 340, 4.6), t.p({{30.4, 9}, {19, 10.5}, {27, 20.4}}); break;
    case sign::star: t.fill(shape::star(16, 17, 15, 6.4)); break;
    case sign::clock:
      t.o(16, 16, 14), t.rubber(), t.o(16, 16, 10.4), t.pen(), t.b(14.4, 8, 3.2, 9.5), t.b(14.4, 14.4, 8, 3.2);
      break;
    case sign::rim:
      t.o(16, 16, 14.5), t.rubber(), t.o(16, 16, 11.4), t.pen();
      for (int i = 0; i < 5; i++)
        t.fill(shape::poly({{13.6, 4}, {18.4, 4}, {17.8, 16}, {14.2, 16}}).turned(i * 72, 16, 16));
      t.o(16, 16, 4.4), t.rubber(), t.o(16, 16, 1.6);
      break;
    case sign::filter:
      t.p({{10, 4}, {22, 4}, {28, 23}, {4, 23}}), t.shade(), t.b(3, 24, 26, 5), t.b(10, 2, 12, 3), t.rubber();
      // The cuts lie 2.2 apart at the top and 4.5 at the bottom, so they fan out with the cone.
      for (int i = 0; i < 5; i++) t.l({{11.6 + i * 2.2, 6}, {7 + i * 4.5, 22}}, 1.2);
      break;
    case sign::turbo:
      t.o(15, 18, 12), t.b(15, 5.5, 16, 8.5), t.rubber(), t.o(15, 18, 7.6), t.pen(), t.shade(0.2);
      // Blades turn around 15, 18, the middle of the housing, not that of the square.
      for (int i = 0; i < 6; i++)
        t.fill(shape::poly({{14, 11}, {17.5, 11.8}, {16, 18}, {14, 18}}).turned(i * 60, 15, 18));
      t.pen(), t.o(15, 18, 2.4);
      break;
    case sign::muffler:
      t.p({{10, 9}, {30, 9}, {30, 23}, {10, 23}}), t.o(10, 16, 7), t.o(29, 16, 3), t.b(0, 14, 6, 5), t.rubber(),
          t.b(12, 11.4, 14, 1.8), t.pen(), t.shade(0.4), t.b(10, 20, 19, 2);
      break;
    case sign::intercooler:
      t.b(6, 7, 20, 19), t.p({{1, 9}, {6, 7}, {6, 26}, {1, 24}}), t.p({{31, 9}, {26, 7}, {26, 26}, {31, 24}}),
          t.rubber();
      for (int i = 0; i < 5; i++) t.b(7.6, 9.6 + i * 3.3, 16.8, 1.4);
      break;
    case sign::spray:
      t.b(12, 12, 14, 18), t.p({{12, 12}, {15, 7.6}, {23, 7.6}, {26, 12}}), t.b(17, 3, 5, 4), t.rubber(),
          t.b(14, 16, 10, 7), t.pen();
      t.o(11, 4, 1.5), t.o(6, 2, 1.5), t.o(6, 6.4, 1.5), t.o(1.8, 4.2, 1.5), t.o(2, 9, 1.3);
      break;
    case sign::spring:
      t.b(7, 2, 18, 3.4), t.b(7, 26.6, 18, 3.4), t.b(14.6, 2, 2.8, 28);
      for (int i = 0; i < 4; i++) t.l({{8, 11.4 + i * 4.4}, {24, 7.4 + i * 4.4}}, 2.8);
      break;
    case sign::lamp:
      t.fill(shape().arc(14, 16, 12, 90, 270).close());
      for (int i = 0; i < 4; i++) t.b(17, 5 + i * 6.4, 14, 2.8);
      break;
    case sign::roof_box:
      side_of_car(t, 5), t.b(12, 10.6, 1.6, 3), t.b(20, 10.6, 1.6, 3), t.pen(look::red), t.b(8, 5, 18, 5.4),
          t.b(10, 4, 14, 2), t.b(1, 20, 2.4, 3), t.pen(look::gold), t.b(28, 19.6, 3, 3);
      break;
    case sign::piston:
      t.b(6, 2, 20, 13), t.rubber(), t.b(6, 5, 20, 1.4), t.b(6, 8.4, 20, 1.4), t.pen(),
          t.p({{13.6, 15}, {18.4, 15}, {20, 24}, {12, 24}}), t.o(16, 26, 5.4), t.rubber(), t.o(16, 26, 2.3);
      break;
    case sign::chip:
      t.b(7, 7, 18, 18);
      // Bars run right across the body in the same colour, so only their ends show, as pins on all
      // four sides.
      for (int i = 0; i < 4; i++) t.b(8.6 + i * 4.2, 2, 2.2, 28), t.b(2, 8.6 + i * 4.2, 28, 2.2);
      t.rubber(), t.stroke(shape::poly({{10.4, 10.4}, {21.6, 10.4}, {21.6, 21.6}, {10.4, 21.6}}), 1.4);
      break;
    case sign::bottle:
      t.o(16, 14, 7), t.b(9, 14, 14, 15), t.b(10.6, 29, 10.8, 2), t.b(14.4, 4, 3.2, 4), t.b(12, 2, 8, 2.6), t.rubber();
      t.l({{12.8, 26}, {12.8, 16}, {19.2, 26}, {19.2, 16}}, 2.2);
      break;
    case sign::tire:
      t.o(16, 16, 14.6), t.rubber(), t.o(16, 16, 7.6), t.ring(16, 16, 11.2, 1.2);
      // Still cutting: twelve notches in the outer edge.
      for (int i = 0; i < 12; i++)
        t.fill(shape::poly({{15.3, 0}, {16.7, 0}, {16.7, 3.2}, {15.3, 3.2}}).turned(i * 30, 16, 16));
      break;
    case sign::engine:
      t.p({{6, 10},
           {11, 10},
           {11, 7},
           {21, 7},
           {21, 10},
           {24, 10},
           {24, 14},
           {27, 14},
           {27, 11},
           {31, 11},
           {31, 24},
           {27, 24},
           {27, 21},
           {24, 21},
           {21, 26},
           {9, 26},
           {6, 22}}),
          t.b(1, 13, 2.8, 9), t.b(2, 16, 5, 3), t.b(9, 3.4, 14, 2.8), t.b(14.6, 4, 2.8, 4);
      break;
    case sign::spoiler:
      t.b(1, 5, 30, 4), t.b(0, 4, 2.4, 7), t.b(29.6, 4, 2.4, 7), t.b(9, 8, 2.4, 8), t.b(20.6, 8, 2.4, 8), t.shade(),
          t.p({{6, 15}, {26, 15}, {30, 18}, {30, 26}, {2, 26}, {2, 18}}), t.b(4, 26, 5, 3), t.b(23, 26, 5, 3),
          t.pen(look::red), t.b(4, 18.6, 5, 2.6), t.b(23, 18.6, 5, 2.6);
      break;
    case sign::brake:
      t.o(15, 16, 13), t.rubber(), t.o(15, 16, 4.6);
      // The holes are cut while the rubber is in use. The next shape clears room at the right, and
      // the red one goes into it with a gap around it.
      for (int i = 0; i < 8; i++) t.fill(shape().arc(15, 7.4, 1.2, 0, 360).turned(i * 45 + 20, 15, 16));
      t.p({{20, 0}, {32, 4}, {32, 28}, {20, 32}, {24, 16}}), t.pen(look::red),
          t.p({{22.4, 3}, {29, 7}, {31, 16}, {29, 25}, {22.4, 29}, {25.4, 16}});
      break;
    case sign::seat:
      t.b(5, 1, 7, 5.4), t.b(7.6, 5, 2, 4);
      t.p({{4, 8}, {12, 8}, {17, 20}, {28, 18}, {29, 24}, {10, 26}, {8, 22}}), t.b(10, 27.4, 18, 2.6);
      break;
    case sign::rear_kit: bodywork(t, 0, 9.5); break;
    case sign::side_kit: bodywork(t, 11.5, 20.5); break;
    case sign::front_kit: bodywork(t, 22.5, 32); break;
    case sign::body_kit:
      side_of_car(t, 2), t.pen(look::accent), t.p({{0, 19}, {3, 19}, {3, 22}, {4, 25}, {0, 25}}),
          t.b(12.4, 21.4, 7.2, 3.6), t.p({{29, 19}, {32, 19}, {32, 25}, {28, 25}, {29, 22}});
      break;
    case sign::decal:
      side_of_car(t, 2), t.pen(look::red), t.p({{9, 20}, {23, 15.6}, {20, 18}, {29, 18}, {27, 20}, {13, 22}});
      break;
    case sign::dyno:
      t.arc(16, 20, 12.6, 180, 360, 4), t.l({{16, 20}, {23, 11}}, 3), t.o(16, 20, 3.4), t.b(2, 24, 28, 3.4);
      break;
    case sign::eye:
      t.fill(shape().move(1, 16).curve(8, 5, 24, 5, 31, 16).curve(24, 27, 8, 27, 1, 16).close()), t.rubber(),
          t.o(16, 16, 6.2), t.pen(), t.o(16, 16, 3.2);
      break;
    case sign::line: t.l({{5, 27}, {27, 5}}, 4), t.o(5, 27, 3.6), t.o(27, 5, 3.6); break;
    case sign::square: t.stroke(shape::poly({{5, 6}, {27, 6}, {27, 26}, {5, 26}}), 4); break;
    case sign::oval: t.ring(16, 16, 11.6, 4); break;
    case sign::eraser:
      t.p({{18, 4}, {29, 15}, {16, 28}, {9, 28}, {3, 22}, {3, 19}}), t.shade(0.4),
          t.p({{3, 20}, {8, 15}, {18, 25}, {15, 28}, {9, 28}}), t.pen(), t.b(16, 27, 14, 2.6);
      break;
    case sign::dropper:
      t.l({{20, 12}, {7, 25}}, 6.4), t.rubber(), t.l({{17, 15}, {8.6, 23.4}}, 2.4), t.pen(),
          t.p({{4, 24}, {8, 28}, {2, 30}}), t.l({{15, 9}, {23, 17}}, 4), t.l({{21, 11}, {26, 6}}, 8);
      break;
    case sign::sticker:
      t.p({{3, 3}, {29, 3}, {29, 20}, {20, 29}, {3, 29}}), t.shade(), t.p({{29, 20}, {20, 29}, {20, 20}}), t.rubber(),
          t.o(13, 13, 5);
      break;
    case sign::sun:
      t.pen(0xffd84a), t.o(16, 16, 7.6);
      for (int i = 0; i < 8; i++) t.fill(shape::poly({{14.4, 1}, {17.6, 1}, {17, 6}, {15, 6}}).turned(i * 45, 16, 16));
      break;
    // A second disc, cut out off centre, leaves the crescent.
    case sign::moon: t.pen(0xfff2b0), t.o(15, 16, 13), t.rubber(), t.o(21.5, 12.5, 11); break;
    case sign::road:
      t.p({{12, 3}, {20, 3}, {31, 30}, {1, 30}}), t.rubber(), t.b(15, 5, 2, 4), t.b(14.7, 12, 2.6, 5),
          t.b(14.2, 20, 3.6, 7);
      break;
    case sign::plus: t.b(13, 5, 6, 22), t.b(5, 13, 22, 6); break;
    case sign::minus: t.b(5, 13, 22, 6); break;
    case sign::hook:
      t.b(1, 12, 12, 8), t.rubber(), t.b(4, 14.6, 3, 3), t.pen();
      t.stroke(shape().arc(21, 16, 7.6, 0, 360).close(), 5);
      break;
    case sign::pedestal: t.b(11, 6, 10, 24), t.shade(0.2), t.b(1, 13, 9, 17), t.b(22, 18, 9, 12); break;
  }
}
}  // namespace

void show(canvas& c, sign s, int x, int y, int size, colour main, colour outline) {
  stamp t(size, main);
  write(t, s);
  // One pixel more on each side gives the outline room; the last line moves the picture back by
  // that pixel, so the sign itself starts at x, y.
  canvas whole(size + 2, size + 2);
  whole.put(t.c, 1, 1);
  // lit from above
  int half = size / 2;
  // Darkens the lower half slightly. It has to come before the outline, which would otherwise be
  // darkened as well.
  whole.recolour([&](colour p, int, int j) { return j > half ? p.dark(0.1) : p; });
  if (outline.a) whole.outline(outline);
  c.put(whole, x - 1, y - 1);
}
