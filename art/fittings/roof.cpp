// What people tie to the roofs of their cars. The roof is row 57; everything faces right.
#include "art/fittings/metal.h"

// Draws the loads of sp_bike, one a frame, with helpers for racks, bicycles, motorbikes, boxes and
// snowmen that place themselves by the two constants below. A frame with a rack draws it first and
// then sets its load on the bars, whose top is at roof - 4; the other loads stand on the roof
// itself. Bikes with a run of hues are drawn in a marker colour that is swapped afterwards over
// the whole canvas. Apart from the empty frame 0, which returns early, everything ends in a wipe
// that trims the top and bottom rows.
constexpr int roof = 57, mid = 60;

// Two bars on feet, or a rail all along. The feet are longer than needed: the body hides what is too much, and round
// roofs fall away below them.
static void rack(canvas& c, int left, int right, const metal& m, bool basket = false) {
  // Both feet are 3 wide and stand 4 pixels in from their end, hence + 4 on one side and - 6 on
  // the other. They reach down to roof + 5, of which the final wipe leaves the rows down to roof +
  // 3.
  for (int x : {left + 4, right - 6}) c.post(x, roof - 3, 3, 9, m.dark, m.mid);
  c.slab(left, roof - 4, right - left + 1, 2, m.mid, m.light);
  if (!basket) return;
  c.rect(left, roof - 9, right - left + 1, 1, m.light);
  for (int x = left; x <= right; x += 6) c.rect(x, roof - 9, 1, 6, m.mid);
}

// Four lines through the hub at steps of 45 degrees make eight spokes. They stop thick + 1 short
// of r, which leaves a gap before the tyre: with r 9 and thick 1 they reach 7.
static void wheel(canvas& c, double x, double y, double r, colour tyre, colour spoke, int thick = 1) {
  c.ring(int(x - r), int(y - r), int(r * 2), int(r * 2), thick, tyre);
  for (int i = 0; i < 4; i++) {
    const double a = i * M_PI / 4;
    c.line(int(x - (r - thick - 1) * std::cos(a)), int(y - (r - thick - 1) * std::sin(a)),
           int(x + (r - thick - 1) * std::cos(a)), int(y + (r - thick - 1) * std::sin(a)), spoke);
  }
}

// foot is the row on which the wheels stand, and the rest is measured from the hubs. With foot 53
// the full size has wheels of radius 9 at columns 44 and 76 and hubs in row 44; the small one has
// radius 7, columns 47 and 73 and hubs in row 46.
static void bicycle(canvas& c, int foot, colour frame, bool small = false) {
  const int r = small ? 7 : 9, back = mid - (small ? 13 : 16), front = mid + (small ? 13 : 16), hub = foot - r;
  wheel(c, back, hub, r, ink, 0xa9afb8), wheel(c, front, hub, r, ink, 0xa9afb8);
  const int seat_x = mid - 7, seat_y = hub - (small ? 7 : 12), head_x = front - 5, head_y = hub - (small ? 10 : 12),
            crank = mid - 3;
  c.line(back, hub, crank, hub + 1, frame, 2), c.line(back, hub, seat_x, seat_y, frame),
      c.line(crank, hub, seat_x, seat_y, frame, 2);
  c.line(seat_x, seat_y + 2, head_x, head_y + 1, frame.light(0.3), 2), c.line(crank, hub, head_x, head_y + 3, frame, 2);
  c.line(front, hub, head_x, head_y - 2, 0xc4cad2);
  c.rect(seat_x - 4, seat_y - 2, 8, 2, ink), c.line(head_x - 1, head_y - 3, head_x + 4, head_y - 4, ink, 2);
  c.rect(crank - 1, hub, 3, 3, 0x5b616c);
}

enum bike_kind { dirt, naked, sport, bobber };

// All kinds share wheels, engine, pipe and tank; k changes the seat, the front and the mudguards.
// second appears only in the fairing of a sport, so the other kinds ignore what is passed for it.
static void motorbike(canvas& c, bike_kind k, colour paint_, colour second) {
  const int foot = roof - 3, r = k == dirt ? 10 : 9, back = mid - 19, front = mid + 19, hub = foot - r;
  const int thick = k == bobber ? 4 : 3;
  wheel(c, back, hub, r, 0x1b1d23, 0xa9afb8, thick), wheel(c, front, hub, r, 0x1b1d23, 0xa9afb8, thick);
  c.line(front, hub, front - 6, hub - 17, 0xe4e8ec, 2);  // fork
  c.line(back, hub, mid - 4, hub - 2, 0x5b616c, 2);
  c.rect(mid - 8, hub - 7, 15, 11, bands({0xa9afb8, 0x5b616c, 0x33363e}));  // engine
  for (int i = 0; i < 3; i++) c.rect(mid - 6, hub - 6 + i * 2, 9, 1, 0xd6dbe1);
  c.line(mid + 6, hub + 1, mid - 20, hub + 2, 0xe4e8ec, 2);  // pipe
  // The base line for tank, seat and fairing. It hangs on the hub, so the larger wheels of dirt
  // lift all of them by a row.
  const double y = hub - 9;
  const shape tank = shape::smooth(
      {{mid - 5.0, y + 1}, {mid - 2.0, y - 6}, {mid + 7.0, y - 7}, {mid + 12.0, y - 2}, {mid + 6.0, y + 2}});
  c.fill(tank, bands({paint_.light(0.4), paint_, paint_, paint_.dark(0.3)}));
  const int tail = k == dirt ? mid - 26 : k == sport ? mid - 24 : mid - 18;
  c.fill(shape::poly({{mid - 4.0, y - 2},
                      {double(tail), k == sport ? y - 9 : y - 4},
                      {double(tail), k == sport ? y - 6 : y - 1},
                      {mid - 4.0, y + 3}}),
         k == bobber ? colour(0x7a4a28) : ink);
  // A sport hides its front behind a fairing and a screen, while the others show a lamp and a
  // handlebar, whose end is 3 rows higher on dirt.
  if (k == sport) {
    c.fill(shape::poly({{mid + 4.0, y - 4},
                        {mid + 17.0, y - 9},
                        {mid + 23.0, y - 1},
                        {mid + 14.0, hub + 1.0},
                        {mid - 2.0, hub + 4.0},
                        {mid + 2.0, y + 4}}),
           bands({paint_.light(0.3), paint_, paint_, second, paint_.dark(0.3)}));
    c.fill(shape::poly({{mid + 10.0, y - 8}, {mid + 16.0, y - 14}, {mid + 19.0, y - 7}}), colour(120, 190, 230, 190));
  } else {
    c.oval(front - 7, hub - 17, 6, 6, 0xf4e8a0), c.ring(front - 7, hub - 17, 6, 6, 1, 0x5b616c);
    c.line(front - 9, hub - 19, front - 13, hub - (k == dirt ? 22 : 19), ink, 2);
  }
  if (k == dirt) {
    c.line(front + 7, hub - 12, front - 8, hub - 12, paint_, 2),
        c.line(back - 9, hub - 13, mid - 10, hub - 13, paint_, 2);
    // Drawn after the lamp, since the plate covers its left half.
    c.rect(front - 9, hub - 18, 5, 6, white);
  } else if (k != sport) {
    c.ring(back - r - 1, hub - r - 1, r * 2 + 2, r * 2 + 2, 1, paint_), c.wipe(back - r - 1, hub, r * 2 + 3, 3);
    // The wipe also cut a strip out of the wheel, so the wheel is drawn again.
    wheel(c, back, hub, r, 0x1b1d23, 0xa9afb8, thick);
  }
}

// The box stands on the bars and slopes down at the right, its front. With tall 13 it reaches from
// row 40 to row 53, and the dark seam lies in row 48, as tall / 2 is rounded down to 6.
static void box_on_roof(canvas& c, int left, int right, int tall, colour k) {
  const double top = roof - 4 - tall, low = roof - 4;
  const shape s = shape::poly({{double(left), top + 4},
                               {left + 4.0, top},
                               {right - 12.0, top},
                               {double(right), top + tall * 0.6},
                               {right - 2.0, low},
                               {left + 1.0, low}});
  c.fill(s, bands({k.light(0.4), k.light(0.15), k, k, k.dark(0.25), k.dark(0.4)}));
  c.line(left + 2, roof - 3 - tall / 2, right - 3, roof - 3 - tall / 2, k.dark(0.5));
}

static void snowman(canvas& c, double size) {
  const double radii[] = {11 * size, 8 * size, 6 * size};
  // y is the bottom of the next ball. It starts 2 below the roof, so the snowman sinks in a
  // little, and climbs by 1.7 radii instead of 2, so that each ball overlaps the one under it.
  double y = roof + 2;
  for (double r : radii) {
    c.oval(int(mid - r), int(y - 2 * r), int(2 * r), int(2 * r), bands({white, white, 0xe8f2fa, 0xc8dcec}));
    y -= 1.7 * r;
  }
  // After the loop y is 0.3 of a radius below the top of the head, so 5 * size more lands near its
  // middle. At size 0.95 that is row 23 and the hat starts in row 11, the last of the top rows
  // that the final wipe clears; a larger snowman would lose more of its hat.
  const int head = int(y + 5 * size);
  c.rect(mid - 2, head - 1, 1, 2, ink), c.rect(mid + 3, head - 1, 1, 2, ink),
      c.rect(mid + 3, head + 2, int(5 * size), 2, 0xff8a24);
  c.rect(int(mid - 5 * size), int(head - 7 * size), int(10 * size), 2, ink),
      c.rect(int(mid - 3 * size), int(head - 12 * size), int(6 * size), int(6 * size), ink);
  c.rect(int(mid - 3 * size), int(head - 8 * size), int(6 * size), 1, 0xe02834);
  c.rect(int(mid - 6 * size), int(head + 5 * size), int(13 * size), 2, 0xe02834);
  c.line(int(mid - 7 * size), int(head + 9 * size), int(mid - 15 * size), int(head + 4 * size), 0x6a4326);
  c.line(int(mid + 7 * size), int(head + 9 * size), int(mid + 15 * size), int(head + 5 * size), 0x6a4326);
}

DRAW(sp_bike) {
  const int left = mid - 26, right = mid + 26;
  // Marks the pixels to be swapped for a run of hues. It must differ from the colours of the rack
  // and the wheels, or those would change too.
  constexpr colour chameleon{0x44b8a8};
  switch (frame) {
    case 0: return;
    case 1: rack(c, left, right, blackened), bicycle(c, roof - 4, 0xe2b23c); break;
    case 2: rack(c, left, right, blackened), bicycle(c, roof - 4, 0x2fc4bd); break;
    case 3: rack(c, left, right, blackened); break;
    case 4: {  // a plate of foam bent in the wind
      rack(c, left, right, steel);
      c.fill(shape::smooth({{mid - 30.0, roof - 8.0},
                            {mid - 8.0, roof - 15.0},
                            {mid + 26.0, roof - 8.0},
                            {mid + 30.0, roof - 5.0},
                            {mid - 28.0, roof - 5.0}}),
             bands({0xffe9a0, 0xf2c428, 0xc4921c}));
      break;
    }
    case 5: rack(c, left, right, blackened, true); break;
    case 6: {
      rack(c, left, right, steel);
      c.rect(left + 2, roof - 8, 49, 4, bands({0x8a8f9a, 0x5d616d}));
      c.fill(shape::poly({{left + 3.0, roof - 8.0},
                          {left + 15.0, roof - 34.0},
                          {right - 11.0, roof - 34.0},
                          {right - 2.0, roof - 8.0}}),
             bands({0xf0a050, 0xe07c28, 0xe07c28, 0xc0601a, 0xa04c12}));
      c.fill(
          shape::poly(
              {{mid + 2.0, roof - 8.0}, {mid + 6.0, roof - 26.0}, {mid + 11.0, roof - 26.0}, {mid + 15.0, roof - 8.0}}),
          0x3a2414);
      c.line(left + 15, roof - 34, left + 3, roof - 8, 0xffc890),
          c.line(mid - 14, roof - 33, mid - 16, roof - 9, 0xa04c12);
      c.line(right - 2, roof - 8, right + 6, roof + 1, 0xc4cad2);  // ladder
      break;
    }
    case 7: rack(c, left, right, steel), bicycle(c, roof - 4, 0xc89a68); break;
    case 8:
      rack(c, left, right, blackened, true);
      c.round(mid - 20, roof - 13, 26, 9, 4, bands({0x3d414c, 0x292c34, 0x1b1d23}));
      c.rect(mid - 12, roof - 14, 10, 2, 0xc4cad2);
      break;
    case 9:
    case 10: {
      rack(c, left, right, steel);
      // Both frames share the shape, which is longer than the rack and runs from column 22 to 99;
      // only the colours of board, stripe and fin depend on the frame.
      const colour board = frame == 9 ? colour(0xc88a4c) : colour(0xf4f5f7);
      c.fill(shape::smooth({{mid - 38.0, roof - 7.0},
                            {mid - 20.0, roof - 10.0},
                            {mid + 22.0, roof - 10.0},
                            {mid + 39.0, roof - 12.0},
                            {mid + 20.0, roof - 5.0},
                            {mid - 22.0, roof - 5.0}}),
             bands({board.light(0.4), board, board.dark(0.3)}));
      c.line(mid - 30, roof - 8, mid + 26, roof - 8, frame == 9 ? colour(0x7a4a20) : colour(0x2fa8d8));
      c.fill(shape::poly({{mid - 32.0, roof - 9.0}, {mid - 36.0, roof - 15.0}, {mid - 28.0, roof - 10.0}}),
             frame == 9 ? colour(0x7a4a20) : colour(0xe02834));
      break;
    }
    case 11: rack(c, left, right, blackened), box_on_roof(c, left - 4, right + 4, 13, 0x33363e); break;
    case 12:
      // The swap has to follow the drawing and tests for the exact colour, so rack and tyres stay
      // as they are. The hue follows the column: 160 + 1.6 * 44 is about 230 at the back hub, and
      // column 71, the head of the frame, gives about 274.
      rack(c, left, right, blackened), bicycle(c, roof - 4, chameleon),
          c.recolour([](colour p, int x, int) { return p == chameleon ? hue(160 + x * 1.6, 0.7, 0.85) : p; });
      break;
    case 13:
      rack(c, left, right, blackened);
      // Three planks of 2 rows each fill the rows from roof - 10 to roof - 5, right above the
      // bars; the second rect puts a bright line on the upper row of each.
      for (int i = 0; i < 3; i++)
        c.rect(left - 2, roof - 8 + i * 2 - 2, 57, 2, i % 2 ? 0xa86a36 : 0xc88a4c),
            c.rect(left - 2, roof - 10 + i * 2, 57, 1, 0xe0ac70);
      break;
    case 14: {
      rack(c, left, right, blackened), box_on_roof(c, left - 4, right + 4, 13, 0xf0f0f4);
      static const colour stickers[] = {0xe02834, 0xf8d830, 0x2f7ff0, 0x3cc04a, 0xff80c8, 0x24262d, 0xff8a24};
      // Dividing x by 5 and y by 3 gives every pixel of a 5 x 3 patch the same draw, which makes
      // small rectangles of one colour; patches at 0.2 or below stay as they are. The test for red
      // above 150 spares the rack, whose brightest red is 0x56.
      c.recolour([](colour p, int x, int y) {
        return y < roof - 5 && p.r > 150 && chance(x / 5, y / 3, 4) > 0.2 ? pick(stickers, x / 5, y / 3, 9) : p;
      });
      break;
    }
    case 15:
      rack(c, left, right, steel, true);
      c.round(mid - 24, roof - 14, 18, 10, 2, bands({0xc88a4c, 0xa86a36, 0x7a4a20})),
          c.round(mid - 5, roof - 18, 15, 14, 2, bands({0xe04a50, 0xc02834, 0x8a1420}));
      c.round(mid + 11, roof - 12, 14, 8, 2, bands({0x4a90d8, 0x2f6fb0, 0x1a4a80})), c.rect(mid, roof - 20, 5, 2, ink),
          c.rect(mid - 17, roof - 16, 5, 2, ink);
      break;
    case 16: {
      const paint leather = bands({0xb8744a, 0x96552e, 0x96552e, 0x6e3a1c});
      c.round(mid - 17, roof - 32, 10, 30, 3, leather), c.round(mid - 14, roof - 15, 28, 9, 3, leather),
          c.round(mid - 12, roof - 22, 22, 8, 3, leather);
      c.round(mid + 13, roof - 14, 15, 5, 2, leather), c.rect(mid - 14, roof - 6, 26, 5, 0x6e3a1c),
          c.rect(mid - 12, roof - 1, 4, 3, ink), c.rect(mid + 7, roof - 1, 4, 3, ink);
      break;
    }
    case 17:
      c.rect(mid - 5, roof - 2, 11, 3, ink),
          c.round(mid - 4, roof - 9, 9, 8, 3, bands({0xa8ccff, 0x3c7cff, 0x1c4cd0, 0x12308a})),
          c.rect(mid - 2, roof - 7, 2, 3, white);
      break;
    case 18:
    case 29: {
      c.rect(mid - 22, roof - 1, 45, 2, ink);
      // Lamps are 8 wide and 9 apart, so the fifth ends at column 82 together with the base. Frame
      // 18 alternates pale and amber; frame 29 has two red, one white and two blue.
      for (int i = 0; i < 5; i++) {
        const colour k = frame == 18 ? (i % 2 ? colour(0xffb428) : colour(0xfff0c0))
                         : i < 2     ? colour(0xff3038)
                         : i == 2    ? white
                                     : colour(0x3c7cff);
        c.rect(mid - 21 + i * 9, roof - 7, 8, 6, bands({k.light(0.5), k, k.dark(0.35)}));
      }
      break;
    }
    case 19: {
      c.rect(mid - 2, roof - 5, 5, 7, 0x6a4326);
      // Tiers are 15 high but only 9 rows apart, so neighbours overlap by 6, and the half width
      // shrinks from 17 at the bottom to 5.6 at the top.
      for (int i = 0; i < 4; i++) {
        const double y = roof - 4 - i * 9.0, half = 17 - i * 3.8;
        c.fill(shape::poly({{mid - half, y}, {mid + 0.5, y - 15}, {mid + half + 1, y}}),
               bands({0x58b050, 0x2f8a3c, 0x1f6a30}));
      }
      for (int i = 0; i < 12; i++) {
        const int y = roof - 8 - i * 3, x = mid + int((chance(i, 1) - 0.5) * (26 - i * 2));
        // Skips spots where nothing is drawn yet, so that no bauble starts beside the tree. The
        // spread of x falls from 26 to 4 columns towards the top.
        if (c.get(x, y).a) c.rect(x, y, 2, 2, i % 3 == 0 ? 0xff3038 : i % 3 == 1 ? 0xffd838 : 0x50a8ff);
      }
      // The upper point of the star is at roof - 45, which is row 12, the first row that the final
      // wipe leaves.
      c.fill(shape::poly({{mid + 0.5, roof - 45.0},
                          {mid + 3.0, roof - 40.0},
                          {mid + 6.0, roof - 40.0},
                          {mid + 3.0, roof - 37.0},
                          {mid + 4.0, roof - 33.0},
                          {mid + 0.5, roof - 36.0},
                          {mid - 3.0, roof - 33.0},
                          {mid - 2.0, roof - 37.0},
                          {mid - 5.0, roof - 40.0},
                          {mid - 2.0, roof - 40.0}}),
             0xffe030);
      break;
    }
    case 20:
      // side mirrors loops and ribbons about mid; the knot comes after them and covers the place
      // where they meet.
      for (int side : {-1, 1}) {
        c.fill(shape::smooth({{mid + side * 2.0, roof - 10.0},
                              {mid + side * 16.0, roof - 24.0},
                              {mid + side * 25.0, roof - 14.0},
                              {mid + side * 16.0, roof - 5.0}}),
               bands({0xff7a80, 0xe02834, 0xe02834, 0xa01420}));
        c.fill(shape::poly(
                   {{mid + side * 2.0, roof - 8.0}, {mid + side * 14.0, roof + 2.0}, {mid + side * 7.0, roof + 2.0}}),
               0xc01c28);
        c.line(mid + side * 4, roof - 11, mid + side * 15, roof - 15, 0xa01420);
      }
      c.round(mid - 4, roof - 15, 9, 10, 3, bands({0xff9a9e, 0xe02834, 0xa01420}));
      break;
    case 21: rack(c, left, right, steel), bicycle(c, roof - 4, 0xe02834, true); break;
    case 22:
      rack(c, left, right, steel), bicycle(c, roof - 4, chameleon, true),
          c.recolour([](colour p, int x, int) { return p == chameleon ? hue(x * 5, 0.8, 1) : p; });
      break;
    case 23: rack(c, left, right, blackened), motorbike(c, dirt, 0xff7a1c, white); break;
    case 24:
      rack(c, left, right, blackened), motorbike(c, naked, chameleon, white),
          c.recolour([](colour p, int x, int) { return p == chameleon ? hue(240 + x * 2, 0.7, 0.95) : p; });
      break;
    case 25: rack(c, left, right, blackened), motorbike(c, naked, 0x3cb04a, white); break;
    case 26: rack(c, left, right, blackened), motorbike(c, sport, 0x2f6fe0, 0xf4f5f7); break;
    case 27: rack(c, left, right, blackened), motorbike(c, bobber, 0x8a1420, white); break;
    case 28:
      // The pale oval lies over the headlamp that motorbike drew at column 72, row 28, so it must
      // come later.
      rack(c, left, right, blackened), motorbike(c, bobber, 0x24262d, 0x8ef048),
          c.oval(mid + 13, roof - 29, 9, 9, 0xeaf2e0), c.rect(mid + 16, roof - 26, 2, 2, 0x4ae020),
          c.rect(mid + 19, roof - 26, 2, 2, 0x4ae020);
      break;
    case 30: {
      constexpr colour fur{0xa06a3c}, dark{0x6e4424};
      // Legs come first, so that the body covers their tops.
      for (int x : {mid - 15, mid - 10, mid + 5, mid + 10}) c.rect(x, roof - 12, 3, 14, dark);
      c.fill(shape::smooth({{mid - 18.0, roof - 18.0},
                            {mid, roof - 24.0},
                            {mid + 14.0, roof - 22.0},
                            {mid + 12.0, roof - 11.0},
                            {mid - 14.0, roof - 11.0}}),
             bands({fur.light(0.3), fur, fur, dark}));
      c.fill(shape::poly({{mid + 8.0, roof - 20.0},
                          {mid + 15.0, roof - 35.0},
                          {mid + 20.0, roof - 34.0},
                          {mid + 16.0, roof - 17.0}}),
             fur);
      c.fill(shape::smooth({{mid + 13.0, roof - 38.0},
                            {mid + 26.0, roof - 34.0},
                            {mid + 26.0, roof - 30.0},
                            {mid + 14.0, roof - 31.0}}),
             fur);
      c.rect(mid + 24, roof - 34, 3, 3, 0xff3038), c.rect(mid + 18, roof - 36, 2, 2, ink),
          c.rect(mid - 20, roof - 21, 3, 4, white);
      // One antler leans left and the other right: for i = 0 the tip is 4 columns left of its
      // foot, for i = 1 it is 2 to the right.
      for (int i = 0; i < 2; i++) {
        const int x = mid + 14 + i * 3;
        c.line(x, roof - 38, x - 4 + i * 6, roof - 45, dark),
            c.line(x - 2 + i * 3, roof - 42, x - 8 + i * 14, roof - 43, dark);
      }
      break;
    }
    case 31:
      c.fill(shape::smooth({{mid - 19.0, roof - 3.0},
                            {mid - 9.0, roof - 24.0},
                            {mid + 8.0, roof - 35.0},
                            {mid + 23.0, roof - 24.0},
                            {mid + 14.0, roof - 24.0},
                            {mid + 19.0, roof - 3.0}}),
             bands({0xff5a60, 0xe02834, 0xe02834, 0xb01824}));
      c.round(mid - 22, roof - 7, 45, 9, 4, bands({white, white, 0xd8e2ec})),
          c.oval(mid + 19, roof - 27, 10, 10, bands({white, white, 0xd8e2ec}));
      break;
    case 32:
      c.rect(mid - 14, roof - 3, 4, 5, ink), c.rect(mid + 11, roof - 3, 4, 5, ink);
      c.fill(shape::poly({{mid - 24.0, roof - 3.0},
                          {mid - 17.0, roof - 23.0},
                          {mid + 18.0, roof - 23.0},
                          {mid + 25.0, roof - 3.0}}),
             bands({0xfff0c0, 0xffd838, 0xffd838, 0xf2b01c}));
      c.text(mid - 17, roof - 17, "PIZZA", 0xd02028);
      break;
    case 33: snowman(c, 0.95); break;
    case 34: snowman(c, 0.6); break;
    default: break;
  }
  // Clears rows 0 to 11 and everything from row 61 down, which shortens the feet of the rack. A
  // new load must stay at or below roof - 45 to be seen whole.
  c.wipe(0, 0, c.w, 12), c.wipe(0, roof + 4, c.w, c.h);
}
