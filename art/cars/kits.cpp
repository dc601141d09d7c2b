/*
 * Draws the parts that can be bolted to a car, as pictures on the shared car grid. Front and rear
 * kits redraw the whole car with a moved bumper, paint details over it, and then cut out the piece
 * with a mask, so a detail beyond the bumper survives only if the mask is grown along with it.
 * Kits with their own lamps also return a lamp mask clipped to the piece, for the lamp sheets.
 * Side panels follow the same scheme with a lowered sill, while tube bumpers, the intercooler and
 * the roll cage are drawn straight into an empty picture.
 */
#include "art/cars/kits.h"

#include <algorithm>
#include <cmath>

namespace cars {

constexpr uint32_t carbon = rgb(46, 48, 56), carbon_dark = rgb(24, 25, 31);  // darker than any road

// How far a kit stands out and reaches down, compared with the stock bumper
struct reach {
  double out, down;
};
// Values are grid pixels, and negative ones pull the bumper in and up. Kits that fall to the
// default keep the stock reach.
static reach reach_of(kit k) {
  switch (k) {
    case rocketbunny: return {3, 3};
    case bn: return {2, 3};
    case drag: return {-3, -4};
    case pandem: return {4, 4};
    case fortune: return {3, 3};
    case vxlip: return {0, 2};
    case drag2: return {0, -2};
    case tuner: return {2, 3};
    default: return {0, 0};
  }
}
static bool own_lamps(kit k) { return k == fortune || k == drag2 || k == tuner; }

// Small stickers, one beside the other
static void stickers(car_painter& p, const mask& m) {
  static const uint32_t colours[] = {rgb(236, 64, 70),   rgb(250, 204, 48), rgb(70, 190, 110), rgb(64, 150, 240),
                                     rgb(240, 240, 240), rgb(244, 130, 40), rgb(200, 90, 220), rgb(38, 38, 46),
                                     rgb(250, 150, 190), rgb(90, 220, 220)};
  for (int y = car_top; y < car_bottom; y++)
    for (int x = car_left; x < car_right; x++) {
      // Only pixels with all four neighbours in the mask get a sticker, which leaves a rim of
      // paint one pixel wide.
      if (!m.at(x, y) || !m.at(x - 1, y) || !m.at(x + 1, y) || !m.at(x, y + 1) || !m.at(x, y - 1)) continue;
      // Stickers are 5 by 3 pixels, and each row of them starts 2 pixels further left. In row 33
      // (y -1 to 1) one starts at x = -1, since -1 + 200 + 66 = 265 divides by 5; in row 34 one
      // starts at -3. The offsets 100 and 200 keep the sums positive, because integer division
      // rounds towards zero and would make a cell around 0 too large.
      const int row = (y + 100) / 3, column = (x + 200 + row * 2) / 5;
      // The colour depends only on the cell, so all pixels of a sticker agree and every drawing
      // comes out the same.
      const unsigned dice = unsigned(row * 7919 + column * 104729) / 7u;
      const bool lettering = (x + 200 + row * 2) % 5 == 2 && (y + 100) % 3 == 1;
      p.art.at(x, y) = lettering ? rgb(250, 250, 250) : colours[dice % 10];
    }
}

// A tube with light on its upper edge
static void tube(car_picture& art, std::vector<corner> path, int thick) {
  for (size_t i = 1; i < path.size(); i++) {
    const corner &a = path[i - 1], &b = path[i];
    // One step per pixel of the longer extent leaves no holes, and the minimum of 1 avoids
    // dividing by zero when two points coincide.
    const int n = std::max(1, near(std::max(std::abs(b.x - a.x), std::abs(b.y - a.y))));
    for (int j = 0; j <= n; j++) {
      const int x = near(a.x + (b.x - a.x) * j / n), y = near(a.y + (b.y - a.y) * j / n);
      // The path is the upper or left edge: flat stretches grow downwards and steep ones to the
      // right. A flat tube of thickness 2 has only the chrome and the dark row, as the middle tone
      // needs a third.
      for (int t = 0; t < thick; t++)
        if (std::abs(b.x - a.x) > std::abs(b.y - a.y))
          art.dot(x, y + t, t == 0 ? chrome : t == thick - 1 ? steel_dark : chrome_mid);
        else art.dot(x + t, y, t == 0 ? chrome_mid : t == thick - 1 ? steel_dark : steel);
    }
  }
}

// The first outline is there to measure the body, the second to take in the moved bumper. Shading
// and arches must come after the second, or they would follow the stock shape.
static car_painter kitted(int model, kit k, bool front) {
  car_painter p(model);
  reach r = reach_of(k);
  // For drag the reach of -3 and -4 becomes -2 and 0 here.
  if (p.bladed()) r = {std::max(r.out, -2.0), std::max(r.down, 0.0)};  // behind steel bumpers the body is whole
  p.s.details &= ~(chrome_bumpers | black_bumpers | black_wings | rub_strip | cladding | wood_panels);
  p.outline();
  // no kit ends behind the body above it
  const int nose = p.whole.right(near(p.s.front_y) - 1), tail = p.whole.left(near(p.s.rear_y) - 1);
  // Measured on the row just above the bumper. With a front of 150, a nose at 149 and a reach of
  // -3, the kit ends at max(147, 150) = 150.
  if (front) p.s.front = std::max(p.s.front + r.out, nose + 1.0), p.s.front_low += r.down;
  else p.s.rear = std::min(p.s.rear - r.out, tail - 1.0), p.s.rear_low += r.down;
  p.outline();
  p.shade();
  p.strips();
  p.wheel_arches();
  return p;
}

// where a kit reaches over what the car leaves open
static void paint_gaps(car_painter& p, const mask& kit_area) {
  // Only pixels still at 0 are filled, so shading that is already there stays.
  for (int y = car_top; y < car_bottom; y++)
    for (int x = car_left; x < car_right; x++)
      if (kit_area.at(x, y) && !p.art.at(x, y)) p.art.at(x, y) = paint[5];
}

kit_piece front_kit(int model, kit k) {
  kit_piece piece;
  if (k == bare) return piece;
  if (k == stock) {
    piece.art = draw_car(model).front;
    return piece;
  }
  const car_shape& stock_shape = shape_of(model);
  // These stock measures place the details, while the edges of the kit itself are read from p.s
  // after kitted has moved them.
  const double end = stock_shape.front, y = stock_shape.front_y, low = stock_shape.front_low;
  if (k == bashbar || k == heavybashbar) {
    const car_painter p(model);
    // The tube starts 17 pixels ahead of the front wheel's centre, or further back on a short
    // nose, so that it is at least 6 long.
    const double from = std::min(p.wheels + 17, end - 8);
    const int thick = k == heavybashbar ? 3 : 2;
    tube(piece.art, {{from, y}, {end - 2, y}}, thick);
    tube(piece.art, {{end - 2, y}, {end - 2, low - 3}}, thick);
    tube(piece.art, {{end - 2, low - 3}, {p.wheels + 14, low - 3}}, thick);
    if (k == heavybashbar)
      tube(piece.art, {{from + 3, y - 5}, {end - 4, y - 5}, {end - 4, y}}, 2),
          tube(piece.art, {{end - 9, y}, {end - 9, low - 3}}, 2);
    return piece;
  }
  car_painter p = kitted(model, k, true);
  // This mask decides what ends up in the piece: the final keep erases everything outside it. Code
  // that draws beyond the bumper has to extend m too.
  mask m = p.front_bumper();
  const bool lamps = own_lamps(k) && !p.has(open_wheels);  // those of a hot rod stand free
  if (lamps) {                                             // the kit reaches up over the lamp of the car
    // A second painter with the unchanged shape tells where the car's own lamps lie, so that the
    // piece can cover them.
    car_painter old(model);
    old.outline();
    old.lamps();
    // If the lamp has no pixel on this row, left returns car_right and the minimum falls back to
    // the bumper end. With an end of 150, a lamp starting at 136 gives 131 and an empty row gives
    // 137.
    const int left = std::min(old.head_lamp.left(near(stock_shape.nose.y) + 4), near(end) - 8) - 5;
    m = m | (p.whole & box(left, stock_shape.nose.y + 1, car_right, car_bottom)) | old.head_lamp |
        (old.signals & box(left, car_top, car_right, car_bottom));
    paint_gaps(p, m);
  }
  const int right = near(p.s.front), bottom = near(p.s.front_low), from = m.left(near(y) + 2);
  p.line(from, y - 1, right, y - 1, paint[8]);
  p.line(from, y, right - 2, y, paint[2]);
  // an opening with a mesh in it, seen from its side: deepest at the top
  auto mouth = [&](double top, double under, int deep) {
    for (int py = near(top); py <= near(under); py++) {
      // The back edge moves forward one pixel every three rows. With deep 6 the top row runs from
      // edge - 4 to edge, and three rows further down it starts at edge - 3.
      const int edge = p.whole.right(py) - 2, back = edge + 2 - deep + (py - near(top)) / 3;
      p.art.dot(back - 1, py, paint[9]);
      for (int px = back; px <= edge; px++) p.art.dot(px, py, (px + py) % 2 && px < edge ? rubber_light : ink);
      if (py == near(under))
        for (int px = back; px < edge; px++) p.art.dot(px, py + 1, paint[2]);
    }
  };
  auto splitter = [&](int out, int thick) {
    // The tip follows the outline two rows above the bottom, not p.s.front, so a rounded chin gets
    // a splitter that sticks out by the same amount.
    const int tip = p.whole.right(bottom - 2) + out;
    for (int i = 0; i < thick; i++)
      for (int x = from + 2; x <= tip; x++) {
        // The arch is tested on a single row for all rows of the splitter, which gives the gap at
        // the wheel a straight vertical edge.
        if (x < right - 3 && p.arches.at(x, bottom - 2)) continue;
        p.art.dot(x, bottom - 1 + i, i == 0 ? carbon : carbon_dark);
        // Without this the final keep would cut off what lies below or ahead of the bumper.
        m.set(x, bottom - 1 + i);
      }
  };
  auto rivets = [&](int every) {
    for (int i = 0; i < 5; i++) {
      const double a = 0.12 + i * 0.22;
      // The rivets sit on a circle around the front wheel; the sine is negated because y grows
      // downwards.
      const int x = near(p.wheels + 18.5 * std::cos(a)), py = near(-18.5 * std::sin(a));
      if (i % every == 0 && m.at(x, py)) p.art.dot(x, py, chrome_mid);
    }
  };
  switch (k) {
    case rocketbunny:
      mouth(y + 3, bottom - 4, 6), rivets(1), splitter(2, 2);
      for (int i = 0; i < 2; i++) {  // canards
        p.line(right - 15, y + 5 + i * 4, right - 8, y + 3 + i * 4, ink);
        p.line(right - 15, y + 4 + i * 4, right - 8, y + 2 + i * 4, paint[1]);
      }
      break;
    case bn:
      mouth(y + 4, bottom - 3, 8);
      p.art.fill(disc(right - 13, y + 7, 3) & p.whole, ink);
      p.tint(disc(right - 13, y + 7, 2) & p.whole, lamp_light, lamp, lamp_dark);
      break;
    // Stickers go on after the edge lines and cover them wherever they are not on the rim of the
    // mask.
    case stickerbomb: stickers(p, m); break;
    case pandem:
      mouth(y + 3, bottom - 4, 5), rivets(1), splitter(3, 2);
      for (int i = 0; i < 3; i++) p.line(right - 16, y + 4 + i * 3, right - 8, y + 3 + i * 3, ink);
      p.line(right + 2, bottom - 6, right + 2, bottom - 2, chrome_mid);
      p.line(from, y + 1, from + 2, bottom - 2, paint[9]);
      break;
    case fortune:
      mouth(y + 3, bottom - 3, 7), splitter(1, 1);
      // Each bar starts at the outline of its own row and runs six pixels inwards, so the bars
      // follow the curve of the bumper.
      for (int py = near(y) + 4; py < bottom - 3; py += 3)  // polished bars
        for (int i = 0; i < 6; i++) p.art.dot(p.whole.right(py) - i, py, i ? chrome_mid : chrome);
      break;
    case tuner:
      mouth(y + 2, bottom - 3, 4), splitter(1, 2);
      for (int i = 0; i < 3; i++) p.line(right - 15 + i, y + 3, right - 9 + i, bottom - 4, i < 2 ? ink : paint[2]);
      break;
    case vxlip: splitter(1, 2); break;
    case drag:
      if (!p.has(two_tone)) p.line(from, bottom - 2, right, bottom - 2, paint[4]);
      break;
    default: break;
  }
  // A car with open wheels keeps its stock lamp under these kits, so the mask of that lamp is
  // handed on and the kit's lamp sheets are not blank for it.
  if (!lamps && own_lamps(k)) piece.lamp = draw_car(model).head_lamp;
  if (lamps) {
    // The kit's lamps are placed back from the outline at this row, so they move with the nose of
    // each model.
    const int ly = near(stock_shape.nose.y) + 4, lx = p.whole.right(ly);
    piece.lamp = k == fortune ? disc(lx - 3, ly + 0.5, 2.6) | disc(lx - 8, ly - 0.5, 2.6)
                 : k == drag2
                     ? box(lx - 8, ly - 1, lx - 1, ly + 1)
                     : fill({{lx - 13.0, ly - 3.0}, {lx + 0.0, ly + 0.0}, {lx + 0.0, ly + 3.0}, {lx - 7.0, ly + 1.0}});
    // Clipped to the piece, so that no lit pixel can lie beside it.
    piece.lamp = piece.lamp & p.whole & m;
    // Outlines the lamp in ink on pixels that touch it along a side; diagonal contact doesn't
    // count. The lamp's own pixels are left for the tint below.
    for (int py = car_top; py < car_bottom; py++)
      for (int px = car_left; px < car_right; px++)
        if (m.at(px, py) && !piece.lamp.at(px, py) &&
            (piece.lamp.at(px - 1, py) || piece.lamp.at(px + 1, py) || piece.lamp.at(px, py - 1) ||
             piece.lamp.at(px, py + 1)))
          p.art.at(px, py) = ink;
    if (k == drag2) p.tint(piece.lamp, chrome_mid, steel, steel_dark);
    else p.tint(piece.lamp, lamp_light, lamp, lamp_dark);
  }
  piece.art = p.art;
  // The arches are taken out last, so that nothing painted above can cover the wheel opening.
  piece.art.keep(m - p.arches);
  return piece;
}

kit_piece rear_kit(int model, kit k) {
  kit_piece piece;
  // These kits have no rear part, and the piece stays empty: all pixels 0 and no lamp.
  if (k == bare || k == stickerbomb || k == vxlip) return piece;
  if (k == stock) {
    piece.art = draw_car(model).rear;
    return piece;
  }
  const car_shape& stock_shape = shape_of(model);
  const double end = stock_shape.rear, y = stock_shape.rear_y, low = stock_shape.rear_low;
  if (k == bashbar || k == heavybashbar) {
    // Mirrors the front: the tube ends 17 pixels behind the rear wheel's centre at x = 0, or
    // further forward if the car is short there.
    const double to = std::max(-17.0, end + 8);
    const int thick = k == heavybashbar ? 3 : 2;
    tube(piece.art, {{end + 1, y}, {to, y}}, thick);
    tube(piece.art, {{end + 1, y}, {end + 1, low - 3}}, thick);
    tube(piece.art, {{end + 1, low - 3}, {-14, low - 3}}, thick);
    if (k == heavybashbar) tube(piece.art, {{end + 8, y}, {end + 8, low - 3}}, 2);
    return piece;
  }
  car_painter p = kitted(model, k, false);
  mask m = p.rear_bumper();
  // The lamp row is held to at most 24 above the wheel centre: a tail at -30 gives -24 and ty =
  // -20, while one at -15 stays and gives ty = -11.
  const double top = std::max(stock_shape.tail.y, -24.0);  // lorries have their lamps low
  const int ty = near(top) + 4;
  if (own_lamps(k)) {
    car_painter old(model);
    old.outline();
    old.lamps();
    // Takes in the corner above the bumper and the old lamp, so the piece covers the stock lamp
    // entirely.
    m = m | (p.whole & box(car_left, top + 1, std::max(end + 13, -17.0), car_bottom)) | old.tail_lamp;
    paint_gaps(p, m);
  }
  const int left = near(p.s.rear), bottom = near(p.s.rear_low), to = m.right(near(y) + 2);
  p.line(left, y - 1, to, y - 1, paint[8]);
  p.line(left + 2, y, to, y, paint[2]);
  // Built upwards from the bottom row, with an ink line on top and a lighter fin every fourth
  // column. A positive out lets it stick out behind the bumper, which is why each pixel is also
  // added to m.
  auto diffuser = [&](int tall, int out) {
    for (int i = 0; i < tall; i++)
      for (int x = left + 1 - out; x <= to - 2; x++) {
        const int py = bottom - i;
        p.art.dot(x, py, i == tall - 1 ? ink : (x - left) % 4 == 0 ? rubber_light : carbon_dark);
        m.set(x, py);
      }
  };
  auto rivets = [&] {
    // With the rear wheel at the origin the rivets run from (-18, -2) to (-10, -16).
    for (int i = 0; i < 5; i++) {
      const int x = near(-18.5 * std::cos(0.12 + i * 0.22)), py = near(-18.5 * std::sin(0.12 + i * 0.22));
      if (m.at(x, py)) p.art.dot(x, py, chrome_mid);
    }
  };
  switch (k) {
    case rocketbunny: diffuser(4, 0), rivets(); break;
    case bn: p.tint(box(left + 4, bottom - 3, left + 11, bottom) & p.whole, ink, rubber, rubber); break;
    case pandem:
      diffuser(4, 0), rivets();
      for (int i = 0; i < 3; i++) p.line(left + 2, y + 3 + i * 2, to - 3, y + 3 + i * 2, ink);
      // These teeth hang one row below the bumper, so each must be added to the mask as well.
      for (int x = left + 2; x < to - 3; x += 4) p.art.dot(x, bottom + 1, carbon), m.set(x, bottom + 1);
      break;
    case fortune: diffuser(2, 0); break;
    case tuner: diffuser(3, 1), p.line(left + 4, y + 3, left + 4, bottom - 4, ink); break;
    case drag: p.line(left, bottom - 1, to, bottom - 1, paint[7]); break;
    default: break;
  }
  if (own_lamps(k)) {
    // 7 and 11 share one mask, so their lamps lie on the same pixels, which follow the stock outline
    const int tx = near(std::max(stock_shape.tail.x, end + (p.has(spare_wheel) ? 4 : 0))) + 2;
    piece.lamp = k == tuner
                     ? fill({{tx - 1.0, ty - 2.0}, {tx + 12.0, ty - 2.0}, {tx + 8.0, ty + 1.0}, {tx - 1.0, ty + 3.0}})
                     : box(tx, ty - 1, tx + 6, ty + 2);
    piece.lamp = piece.lamp & m;
    for (int py = car_top; py < car_bottom; py++)
      for (int px = car_left; px < car_right; px++)
        if (m.at(px, py) && !piece.lamp.at(px, py) &&
            (piece.lamp.at(px - 1, py) || piece.lamp.at(px + 1, py) || piece.lamp.at(px, py - 1) ||
             piece.lamp.at(px, py + 1)))
          p.art.at(px, py) = ink;
    p.tint(piece.lamp, red_light, red, red_dark);
  }
  piece.art = p.art;
  piece.art.keep(m - p.arches);
  return piece;
}

car_picture side_kit(int model, kit k) {
  car_picture none;
  // How many pixels the sill drops. Zero still makes a panel; -1 marks kits without a side piece,
  // which return an empty picture.
  const int down = k == rocketbunny || k == fortune       ? 2
                   : k == pandem || k == tuner || k == bn ? 3
                   : k == vxlip                           ? 1
                   : k == stickerbomb                     ? 0
                                                          : -1;
  if (down < 0) return none;
  car_painter p(model);
  p.s.details &= ~(running_board | black_wings | cladding | black_sill | two_tone | wood_panels | rub_strip | skirts);
  const double old_sill = p.s.sill;
  p.s.sill += down;
  p.outline();
  p.shade();
  // Measured from the sill before it was lowered, so a deeper kit grows downwards and its upper
  // edge stays in place.
  const double top = old_sill - (k == stickerbomb ? 7 : k == vxlip ? 1 : 4);
  // The panel spans the space between the wheels, starting 10 ahead of the rear one.
  mask m = p.whole & box(10, top, p.wheels - 11, car_bottom);
  p.line(10, top, p.wheels - 10, top, paint[8]);
  p.line(10, top + 1, p.wheels - 10, top + 1, paint[3]);
  const int bottom = near(p.s.sill);
  // Rows stack upwards from the sill and the uppermost is the lighter one; a lip of thickness 1
  // has only that. Callers pass 200 as the end, past the last grid column, and leave it to the
  // mask to trim the strip.
  auto lip = [&](int thick, int from, int to) {
    for (int i = 0; i < thick; i++)
      p.line(from, bottom - 1 - i, to, bottom - 1 - i, i == thick - 1 ? carbon : carbon_dark);
  };
  switch (k) {
    case rocketbunny: lip(1, 12, 200); break;
    case bn: p.line(20, top + 3, p.wheels - 20, top + 3, paint[7]); break;
    case stickerbomb: stickers(p, m); break;
    case pandem: lip(2, 12, 200); break;
    case fortune:
      p.tint(fill({{p.wheels - 34, top + 2}, {p.wheels - 18, top + 2}, {p.wheels - 18, top + 5}}) & p.whole, ink, ink,
             ink);
      break;
    case vxlip: lip(2, 12, 200); break;
    case tuner:
      lip(2, 12, 200);
      for (int i = 0; i < 3; i++) p.line(20 + i * 3, top + 2, 22 + i * 3, bottom - 3, ink);
      break;
    default: break;
  }
  if (k == rocketbunny || k == pandem) {  // flares round both wheels
    const double wide = k == pandem ? 5 : 4;
    for (double wx : {0.0, p.wheels})
      for (int y = -29; y <= 4; y++)
        for (int x = near(wx) - 22; x <= near(wx) + 22; x++) {
          const double far = p.from_wheel(wx, x, y);
          // Keeps a ring that begins at the edge of the arch and is wide pixels broad.
          if (far < arch || far > arch + wide) continue;
          // Near the ground the flare is drawn only on the body, so that it doesn't hang free
          // below the sill. Higher up it may stand out from the outline.
          if (!p.whole.at(x, y) && y > -4) continue;
          // Height over distance: 1 straight above the wheel, 0 level with its centre. At y = -20
          // and far = 20 it is 19.5 / 20 = 0.975, which gives the light tone 1 unless the pixel is
          // on one of the dark rims.
          const double up = -(y + 0.5) / far;
          const int tone = far > arch + wide - 1 ? 9
                           : far < arch + 1      ? 10
                           : up > 0.8            ? 1
                           : up > 0.5            ? 3
                           : up > 0.1            ? 5
                                                 : 7;
          p.art.dot(x, y, paint[tone]);
          // The flares lie largely outside the panel between the wheels and would be erased
          // without this.
          m.set(x, y);
        }
    for (double wx : {0.0, p.wheels})
      for (int i = 0; i < 9; i++) {
        // Nine rivets from 10 to 170 degrees in steps of 20. They come after both flares so that
        // no flare paints over them.
        const double a = M_PI * (i + 0.5) / 9;
        const int x = near(wx - 0.5 + (arch + wide - 2) * std::cos(a)),
                  y = near(-0.5 - (arch + wide - 2) * std::sin(a));
        if (m.at(x, y)) p.art.dot(x, y, chrome_mid);
      }
  }
  p.art.keep(m - p.arches);
  return p.art;
}

car_picture intercooler(int model) {
  const car_shape& s = shape_of(model);
  car_picture art;
  // Seven columns wide and at least five rows high. A front of 150, front_y of -10 and front_low
  // of 2 give columns 141 to 147 and rows -8 to -1.
  const int right = near(s.front) - 3, left = right - 6, top = near(s.front_y) + 2,
            low = std::max(top + 4, near(s.front_low) - 3);
  for (int y = top; y <= low; y++)
    for (int x = left; x <= right; x++) {
      const bool edge = x == left || x == right || y == top || y == low;
      art.dot(x, y, edge ? rgb(250, 250, 250) : (y - top) % 2 ? rgb(216, 216, 216) : rgb(164, 164, 164));
    }
  return art;
}

car_picture roll_cage(int model) {
  car_painter p(model);
  p.outline();
  car_picture art;
  // Bars are drawn only inside p.house. An open car gets its whole body plus a box around the seat
  // instead, so that the cage can stand in the open air.
  if (p.has(open_top)) p.house = p.whole | box(p.s.seat.x - 20, p.s.seat.y - 12, p.s.cowl.x, p.s.seat.y + 14);
  auto bar = [&](double x1, double y1, double x2, double y2) {
    const int n = std::max(1, near(std::max(std::abs(x2 - x1), std::abs(y2 - y1))));
    for (int i = 0; i <= n; i++) {
      const int x = near(x1 + (x2 - x1) * i / n), y = near(y1 + (y2 - y1) * i / n);
      const bool steep = std::abs(y2 - y1) > std::abs(x2 - x1);
      if (p.house.at(x, y)) art.dot(x, y, rgb(255, 255, 255));
      // The darker pixel lies to the right of steep bars and below flat ones; the bool counts as
      // an offset of 0 or 1.
      if (p.house.at(x + steep, y + !steep)) art.dot(x + steep, y + !steep, rgb(188, 188, 188));
    }
  };
  // As y grows downwards, the maximum takes the lower of roof and head height: a roof at -50 and a
  // seat at -30 give -43 + 4 = -39.
  const double hoop = p.s.seat.x - 11, belt = p.belt(hoop) + 3, top = std::max(p.s.roof, p.s.seat.y - 13.0) + 4;
  bar(hoop, top, hoop, belt);
  bar(hoop, top, std::max(p.s.back.x, hoop - 26), belt);
  bar(hoop, top, p.s.brow.x, top);
  bar(p.s.brow.x, top, p.s.cowl.x - 4, belt);
  bar(hoop, belt - 1, p.s.cowl.x - 6, belt - 7);
  return art;
}

mask neo(const mask& lamp) {
  mask m;
  // The bounds start crossed over. An empty lamp leaves them so, the loop below doesn't run, and
  // the result is empty.
  int top = car_bottom, low = car_top;
  for (int y = car_top; y < car_bottom; y++)
    if (lamp.left(y) < car_right) top = std::min(top, y), low = y;
  // For rows -20 to -15 this gives -34 / 2 = -17.
  const int middle = (top + low + 1) / 2;
  for (int y = top; y <= low; y++)
    for (int x = car_left; x < car_right; x++)
      if (lamp.at(x, y) &&
          (y == middle || !lamp.at(x - 1, y) || !lamp.at(x + 1, y) || !lamp.at(x, y - 1) || !lamp.at(x, y + 1)))
        m.set(x, y);
  return m;
}

}  // namespace cars
