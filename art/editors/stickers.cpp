// Stickers of the livery editor: white, hard-edged shapes round the middle of the frame. Cars face right, so whatever
// trails behind points to the left.
#include <cmath>

#include "art/widgets.h"

namespace {
using points = std::vector<shape::point>;
// Points count from the middle of a 200 by 100 frame, with y downwards, and moved(100, 50) brings
// them onto the canvas. Drawing goes straight into the referenced canvas, which must outlive the
// sticker. Fills add white and cuts take away what is there, so a cut belongs after the fills it
// should mark; a later fill would close it.
struct sticker {
  canvas& c;
  void poly(points p) { c.fill(shape::poly(std::move(p)).moved(100, 50), white); }
  void soft(points p) { c.fill(shape::smooth(std::move(p)).moved(100, 50), white); }
  void line(points p, double w) { c.stroke(shape::smooth(std::move(p), false).moved(100, 50), w, white); }
  void disc(double x, double y, double r) { c.fill(shape().arc(100 + x, 50 + y, r, 0, 360).close(), white); }
  void hole(double x, double y, double r) { c.cut(shape().arc(100 + x, 50 + y, r, 0, 360).close()); }
  void cut(points p) { c.cut(shape::poly(std::move(p)).moved(100, 50)); }
  void cut_line(points p, double w) { c.cut(shape::smooth(std::move(p), false).moved(100, 50), w); }
  // tongues of fire: sharp tips to the left, round hollows between them
  void flames(double root, double high, const std::vector<double>& lengths) {
    // Each tongue gets an equal share of the height: high = 24 and five lengths give a step of
    // 9.6. After the last step y has reached high, where the outline closes.
    double step = high * 2 / double(lengths.size()), y = -high;
    shape s;
    s.move(root, -high);
    for (double l : lengths) {
      // For root = 46 and a length of 58 the tip lies at -12 and the hollow at 28.6, three tenths
      // of the way out. A length must stay below root + 100, or its tip leaves the frame on the
      // left.
      double tip = root - l, in = root - l * 0.3, wave = step * 0.55;
      s.line(in, y + 1);
      s.curve(in - l * 0.25, y + 1, tip + l * 0.28, y + step * 0.5 + wave, tip, y - step * 0.1);
      s.curve(tip + l * 0.2, y + step + wave, in - l * 0.1, y + step + 1, in, y + step * 0.72);
      // Rounds the hollow by pulling the curve 16 to the right, and ends at y + step + 1. The next
      // tongue starts on that same row, so the line to its own hollow is level.
      s.curve(in + 16, y + step * 0.6, in + 16, y + step + 2, in, y + step + 1);
      y += step;
    }
    s.line(root, high).close();
    c.fill(s.moved(100, 50), white);
  }
  void wing() {
    for (int i = 0; i < 5; i++) {
      double w = 62 - i * 9, y = -20 + i * 9;
      soft({{26, y - 1},
            {10, y - 7},
            {-w + 20, y - 8 + i},
            {-w, y - 3 + i * 1.5},
            {-w + 26, y + 3},
            {14, y + 6},
            {27, y + 5}});
    }
    soft({{18, -28}, {32, -22}, {35, 2}, {27, 24}, {16, 16}, {14, -10}});
    // White on white shows no border, so four thin cuts part the five feathers. They come after
    // the shoulder, which would otherwise cover their right ends.
    for (int i = 0; i < 4; i++)
      cut_line({{-44.0 + i * 9, -12 + i * 9.6}, {-10, -13 + i * 9.4}, {17, -13.0 + i * 9}}, 1.6);
  }
};
}  // namespace

DRAW(sp_edit_stickers) {
  sticker s{c};
  switch (frame) {
    case 0: c.fill(shape::star(100, 52, 29, 11.5), white); break;
    case 1: s.flames(46, 24, {58, 84, 66, 90, 54}); break;
    case 2: s.flames(64, 17, {70, 120, 92, 126}); break;
    case 3: s.flames(90, 13, {130, 178, 150}); break;
    case 4: s.poly({{4, -30}, {-22, 5}, {-4, 3}, {-14, 30}, {22, -8}, {5, -6}, {20, -30}}); break;
    case 5: s.poly({{-96, -2}, {90, -4}, {96, 0}, {90, 4}, {-96, 2}}); break;
    case 6: s.poly({{-96, -9}, {96, -9}, {96, -2}, {-96, -2}}), s.poly({{-96, 2}, {96, 2}, {96, 9}, {-96, 9}}); break;
    case 7: c.rect(4, 38, 192, 24, chequered(clear, white, 6)); break;
    case 8:
      s.soft({{60, -4},
              {30, -22},
              {-10, -20},
              {-44, -4},
              {-78, -12},
              {-50, 8},
              {-14, -2},
              {16, -6},
              {30, 4},
              {22, 14},
              {8, 8},
              {14, 22},
              {36, 20},
              {46, 6}});
      s.soft({{10, -22}, {-20, -30}, {-62, -24}, {-30, -18}}), s.soft({{0, 6}, {-30, 12}, {-64, 26}, {-24, 22}});
      break;
    case 9:
      s.poly({{84, 0},
              {40, -10},
              {20, -24},
              {24, -8},
              {-20, -8},
              {-50, -22},
              {-38, -5},
              {-88, 0},
              {-38, 5},
              {-50, 22},
              {-20, 8},
              {24, 8},
              {20, 24},
              {40, 10}});
      s.cut({{44, 0}, {14, -3}, {-14, 0}, {14, 3}});
      break;
    case 10:
      s.soft({{0, -29}, {22, -22}, {26, -4}, {17, 9}, {-17, 9}, {-26, -4}, {-22, -22}}),
          s.poly({{-13, 7}, {13, 7}, {11, 27}, {-11, 27}});
      s.hole(-10, -5, 6.4), s.hole(10, -5, 6.4), s.cut({{0, 2}, {4, 10}, {-4, 10}});
      // The cuts run to row 78, one past the jaw's lower edge at 77, so that the gaps are open at
      // the bottom.
      for (int x : {-6, 0, 6}) c.cut(shape().move(100 + x, 66).line(100 + x, 78), 2);
      break;
    case 11:
      s.poly({{-34, 22}, {-38, -18}, {-18, 2}, {0, -28}, {18, 2}, {38, -18}, {34, 22}}),
          s.cut({{-34, 13}, {34, 13}, {34, 15.4}, {-34, 15.4}});
      s.disc(-38, -20, 4), s.disc(0, -27, 4), s.disc(38, -20, 4);
      break;
    case 12:
      s.disc(-13, -11, 15), s.disc(13, -11, 15), s.poly({{-27, -5}, {27, -5}, {0, 28}}),
          s.poly({{-12, -10}, {12, -10}, {0, 6}});
      break;
    case 13:
      s.disc(-13, 4, 14), s.disc(13, 4, 14), s.poly({{0, -30}, {25, -2}, {-25, -2}}),
          s.poly({{-4, 0}, {4, 0}, {10, 29}, {-10, 29}});
      break;
    case 14:
      c.round(62, 22, 56, 56, 9, white);
      for (auto [x, y] : {std::pair{-24, -14}, {-10, 0}, {4, 14}, {4, -14}, {-24, 14}}) s.hole(x, y, 5);
      break;
    case 15: s.wing(); break;
    case 16: {
      // The wing is built in one direction, so the other one is drawn on a canvas of its own and
      // mirrored. That canvas must be 200 wide, or the flipped wing would land out of place.
      canvas t(200, 100);
      sticker{t}.wing();
      c.put(t.mirrored(), 0, 0);
      break;
    }
    case 17: {  // a dragon: the back winds, its spikes follow, the head looks ahead
      // The wave repeats about every 63 pixels and flattens towards the head, from a swing of 11
      // at the tail to about 5 at x = 46. Meanwhile the body grows from 2 to nearly 14 thick.
      auto back = [](double x) { return 3 + 11 * std::sin((x + 92) * 0.1) * (1 - (x + 92) / 260); };
      auto thick = [](double x) { return 2 + (x + 92) * 0.085; };
      for (double x = -92; x < 46; x += 1) s.disc(x, back(x), thick(x) / 2 + 0.6);
      for (double x = -78; x < 40; x += 9) {
        double y = back(x) - thick(x) / 2, high = 4 + (x + 92) * 0.04;
        // The feet of a spike add the change of the back at their own columns, so it sits flush on
        // a slope, and they reach 3 into the body to leave no gap. The tip lies 5 further left,
        // leaning towards the tail.
        s.poly({{x - 3, y + 3 + back(x - 3) - back(x)}, {x - 5, y - high}, {x + 4, y + 3 + back(x + 4) - back(x)}});
      }
      for (double x : {-26.0, 30.0}) {
        double y = back(x) + thick(x) / 2;
        s.line({{x, y - 2}, {x - 5, y + 7}, {x + 3, y + 11}}, 4);
        for (int toe = 0; toe < 3; toe++) s.line({{x + 2, y + 11}, {x + 10, y + 8.0 + toe * 4}}, 1.8);
      }
      s.poly({{-90, 3}, {-99, -6}, {-95, 3}, {-99, 12}, {-88, 6}});
      s.disc(48, 5, 9);
      s.poly({{40, -12}, {52, -18}, {66, -14}, {88, -10}, {91, -4}, {70, -3}, {84, 4}, {64, 6}, {50, 8}, {40, 6}});
      s.poly({{54, -16}, {34, -28}, {48, -10}}), s.poly({{62, -14}, {48, -28}, {56, -10}});
      s.line({{88, -8}, {95, -14}, {99, -10}}, 1.6), s.line({{56, 6}, {50, 14}, {42, 14}}, 2.4);
      s.hole(66, -9, 2.2);
      break;
    }
    case 18:
      s.soft({{60, 2}, {40, -13}, {0, -14}, {-38, -2}, {-36, 6}, {0, 14}, {40, 13}}),
          s.soft({{-34, 2}, {-70, -22}, {-56, 0}, {-74, 20}}), s.poly({{6, -12}, {-10, -28}, {-16, -9}}),
          s.poly({{12, 12}, {-4, 27}, {-6, 10}});
      s.hole(46, -3, 2.8), s.cut_line({{34, -11}, {29, 0}, {34, 11}}, 2);
      for (int i = 0; i < 4; i++) s.cut_line({{20.0 - i * 12, -8}, {14.0 - i * 12, 0}, {20.0 - i * 12, 8}}, 1.8);
      s.line({{58, 6}, {68, 10}, {72, 18}}, 2);
      break;
    case 19:
      s.soft({{-94, 26},
              {-50, 18},
              {-14, -6},
              {24, -28},
              {62, -18},
              {66, 6},
              {50, 12},
              {50, -4},
              {34, -8},
              {24, 8},
              {44, 24},
              {90, 27},
              {0, 29}});
      s.disc(72, -26, 3), s.disc(80, -16, 2.4), s.disc(64, -28, 2);
      s.cut_line({{-60, 24}, {-10, 12}, {16, -12}, {40, -18}}, 2.4);
      break;
    case 20:
      for (int i = 0; i < 5; i++) {
        // Turned about its root at the origin first and moved afterwards; in the other order the
        // petals would swing round the frame's corner.
        shape petal =
            shape::smooth({{0, 0}, {-11, -16}, {-8, -28}, {0, -23}, {8, -28}, {11, -16}}).turned(i * 72, 0, 0);
        c.fill(petal.moved(100, 50), white);
      }
      s.hole(0, 0, 4.4);
      // These cuts are already in canvas coordinates, so they turn about (100, 50). The extra 36
      // degrees, half of 72, set them between the petals.
      for (int i = 0; i < 5; i++) c.cut(shape().move(100, 44).line(100, 36).turned(i * 72 + 36, 100, 50), 2);
      break;
    case 21:
      s.soft({{48, -22}, {14, -26}, {-22, -12}, {-36, 14}, {-30, 18}, {0, 18}, {30, 4}}),
          s.line({{-30, 14}, {-44, 22}, {-54, 28}}, 4);
      s.cut_line({{-30, 14}, {0, 0}, {38, -17}}, 2.4);
      for (int i = 0; i < 3; i++)
        s.cut_line({{-14.0 + i * 15, 6.0 - i * 6}, {-12.0 + i * 15, -6.0 - i * 5}}, 1.8),
            s.cut_line({{-14.0 + i * 15, 6.0 - i * 6}, {0.0 + i * 13, 11.0 - i * 6}}, 1.8);
      break;
    case 22:
      s.soft({{-4, -14},
              {12, -28},
              {16, -12},
              {34, -18},
              {26, -2},
              {44, 6},
              {24, 10},
              {26, 26},
              {8, 16},
              {-8, 29},
              {-12, 14},
              {-34, 20},
              {-24, 4},
              {-46, -4},
              {-24, -8},
              {-28, -26}});
      s.disc(-56, 2, 4), s.disc(54, -12, 5), s.disc(44, 24, 3.4), s.disc(-44, -22, 3.6), s.disc(-18, -29, 2);
      break;
    case 23:
      s.poly({{-92, -29}, {92, -29}, {92, -18}, {-92, -18}});
      for (int i = 0; i < 9; i++) {
        // A drip is a neck that narrows from a half width of w + 3 to 0.6 w, with a drop of radius
        // 0.8 w at its end. If chance gives 0.5, it is 22 long and w is 6.5, so the drop has
        // radius 5.2. The neck starts one pixel up in the bar to join it.
        double x = -82 + i * 20, long_one = 4 + chance(i, 3) * 36, w = 5 + chance(i, 4) * 3;
        s.poly({{x - w - 3, -19}, {x + w + 3, -19}, {x + w * 0.6, -19 + long_one}, {x - w * 0.6, -19 + long_one}}),
            s.disc(x, -19 + long_one, w * 0.8);
      }
      break;
    // With a width, cut removes just the line: here radius 24 to 26, which leaves a disc inside a
    // ring.
    case 24: s.disc(0, 0, 29), c.cut(shape().arc(100, 50, 25, 0, 360).close(), 2); break;
    case 25:
      c.round(68, 21, 64, 58, 6, white), c.cut(shape::poly({{72, 25}, {128, 25}, {128, 75}, {72, 75}}), 2);
      break;
    case 26: s.poly({{64, 0}, {24, -28}, {24, -12}, {-64, -12}, {-50, 0}, {-64, 12}, {24, 12}, {24, 28}}); break;
    case 27:
      s.soft({{0, 0}, {16, 10}, {20, 24}, {6, 25}, {-6, 25}, {-20, 24}, {-16, 10}});
      // The pairs hold ints, and braces refuse to turn an int variable into a double by
      // themselves; hence the casts and the decimal points.
      for (auto [x, y] : {std::pair{-24, -1}, {-9, -16}, {9, -16}, {24, -1}})
        s.soft({{x - 6.5, double(y)}, {double(x), y - 10.0}, {x + 6.5, double(y)}, {double(x), y + 8.0}});
      break;
  }
}
