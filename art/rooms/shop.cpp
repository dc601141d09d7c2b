// Where money is spent: the car dealer's showroom and the part shop with a place for every kind of part.
#include <algorithm>
#include <cmath>

#include "art/rooms/interior.h"
#include "content/frames/rooms.h"

using namespace inside;

DRAW(sp_dealership) {
  // The slatted field runs from column 188 to 531: 344 pixels, or 43 whole slats of 8. A half
  // width that is not a multiple of 4 would cut the last slat short.
  constexpr int floor_row = 255, middle = 360, wall = 172;  // half as wide as the dark one
  panels(c, 0, 0, c.w, floor_row, 110, 400, 0xd8dfe8);
  for (int x : {16, 548, 740}) {  // windows, cut out
    c.slab(x - 4, 56, 164, 134, 0x8494ac, 0xc4d0e0);
    // Clearing has to follow the panels and the frame slab, which both cover this area. The sheen
    // and the two posts go into the cleared opening afterwards.
    c.wipe(x, 60, 156, 126);
    // The sheen leans: its offset runs from +22 at the top row to -20 at the bottom one, so the
    // last band ends at 146 at most, inside the pane's 156.
    for (int y = 60; y < 186; y++)
      for (int band : {34, 48, 112}) c.rect(x + band + (186 - y) / 3 - 20, y, band == 48 ? 4 : 12, 1, white.see(0.16));
    for (int i : {51, 102}) c.post(x + i, 60, 3, 126, 0x8494ac, 0xc4d0e0);
    c.rect(x - 4, 186, 164, 5, 0xf8fafc), c.rect(x - 4, 190, 164, 1, 0x98a4b8);
  }
  c.rect(0, 200, c.w, 4, 0xe84848), c.rect(0, 206, c.w, 2, 0x2c3c5c);  // two stripes run along the wall
  for (int x : {112, 562})                                             // armchairs
    c.round(x, 226, 40, 22, 4, 0x3c5078), c.round(x - 4, 218, 12, 35, 4, 0x4c6490),
        c.round(x + 32, 232, 10, 20, 3, 0x4c6490);
  for (int x : {148, 546}) plant(c, x, floor_row - 1, 46, 0x2c3c5c);
  // slats, lit from the podium: a car of any colour stands out before them
  for (int y = 40; y < floor_row; y++)
    for (int x = middle - wall; x < middle + wall; x++) {
      const int slat = (x - middle + wall) % 8;
      // Distance is taken from the left edge of the slat, so a slat keeps one tone across in each
      // row. The light is an ellipse round (360, 244).
      const double far = std::hypot((x - slat - middle) / 170.0, (y - 244) / 130.0);
      // Cut down to twentieths, so the light falls off in visible steps: an eased value of 0.58
      // becomes 11 / 20 = 0.55.
      const colour lit = mix(0xa8b8d0, 0x2a3450, std::min(1.0, int(eased(std::min(far, 1.0)) * 20) / 20.0));
      c.replace(x, y, slat == 0 ? lit.dark(0.4) : slat == 1 ? lit.light(0.14) : lit);
    }
  for (int side : {-1, 1}) c.rect(middle + side * wall - 2, 40, 4, floor_row - 40, 0xf4f0d8);
  const shape gate =
      shape().move(middle - 112, floor_row).arc(middle, 214, 112, 180, 360).line(middle + 112, floor_row);
  // From wide and faint to narrow and white: in the other order the broad strokes would cover the
  // bright core.
  c.stroke(gate, 7, colour(0xfff4d0).see(0.25)), c.stroke(gate, 4, 0xffecb8), c.stroke(gate, 2, white);
  // the ceiling; on taller screens its uppermost row goes on
  c.rect(0, 0, c.w, 40, 0x2c3448), c.rect(0, 0, c.w, 1, 0x222a3c), c.rect(0, 20, c.w, 1, 0x222a3c);
  for (int x = 22; x < c.w; x += 52) {
    c.rect(x, 0, 1, 40, 0x222a3c);
    if (x / 52 % 2) c.slab(x + 5, 5, 43, 11, 0xe8f0fc, {white, 2}), c.frame(x + 4, 4, 45, 13, 0x48546e);
  }
  c.slab(0, 40, c.w, 5, 0x48546e, 0x7888a8), c.rect(0, 45, c.w, 2, ink.see(0.4));
  c.slab(0, floor_row - 5, c.w, 5, 0x98a4b8, 0xd0d8e4);
  // The floor mirrors the wall, so it is laid once wall and ceiling are done. The beams and the
  // podium are painted later and leave no reflection.
  polished(c, floor_row, {0xb0bccc, 0xccd4e0, 0xe8eef4}, 74, 0.34);
  for (int lamp : {-96, -32, 32, 96}) {
    // Each beam is aimed halfway in towards the middle: the lamp at column 264 lights the floor
    // round 312. Going down it widens from 8 to nearly 100 pixels and thins from 0.1 to about
    // 0.04.
    const int x = middle + lamp, foot = middle + lamp / 2;
    for (int y = 56; y < 270; y++) {
      const double t = (y - 56) / 214.0;
      c.rect(int(x + (foot - x) * t - 4 - 46 * t), y, int(8 + 92 * t), 1, colour(0xfff4d0).see(0.1 * (1 - t * 0.6)));
    }
    c.rect(x - 1, 45, 2, 5, 0x222a3c), c.round(x - 5, 49, 10, 8, 2, 0x30384c), c.rect(x - 4, 56, 8, 2, 0xfff8e0);
  }
  // the podium, with a lit edge
  c.oval(middle - 156, 263, 312, 28, ink.see(0.3));
  // Three ovals, each a little higher and no larger than the one before, leave just the rims
  // showing: dark side, light strip, then the top.
  c.oval(middle - 150, 262, 300, 26, 0x38435c), c.oval(middle - 150, 260, 300, 24, 0xfff0c0),
      c.oval(middle - 149, 259, 298, 23, bands({0x4c5a78, 0x5c6c8c, 0x7080a0, 0x8c9cba}));
}

namespace {
// The door leaves, the threshold and the height of the opening repeat these numbers as literals
// (200, 265, 229, 130), so a moved door means changes in all of them.
constexpr int wall_foot = 230, door_from = 200, door_to = 330;

void shop_wall(canvas& c) {
  panels(c, 0, 0, c.w, wall_foot, 90, 500, 0x54607c);
  c.rect(0, 200, c.w, 30, 0x3c4660), c.rect(0, 198, c.w, 2, 0xf0a830);
  auto peg = [&](int x, int y, int w, int h) {
    c.rect(x, y, w, h, 0xc4b08c), c.frame(x, y, w, h, 0x7c6848, 2), c.rect(x + 2, y + 2, w - 4, 1, 0xe0d0b0);
    for (int j = 8; j < h - 4; j += 8)
      for (int i = 8; i < w - 4; i += 8) c.rect(x + i, y + j, 1, 1, 0x947c58);
  };
  peg(4, 62, 188, 134), peg(339, 42, 195, 158);
  // a frame round the door, and a sign above it
  c.slab(door_from - 8, 92, door_to - door_from + 16, wall_foot - 92, 0xd0d8e0, {white, 2});
  // This covers the inside of the slab and leaves a frame 5 pixels wide. The doorway cut later in
  // sp_car_store starts 3 pixels further in, which keeps a dark edge.
  c.rect(door_from - 3, 97, door_to - door_from + 6, wall_foot - 97, 0x50586c);
  c.round(door_from - 4, 54, 138, 32, 3, 0x1c2438), c.round_frame(door_from - 4, 54, 138, 32, 3, 0xf0a830);
  c.text(265 - pixel_face.width("PARTS") * 2 / 2, 58, "PARTS", 0xffd060, pixel_face, 2);
}
}  // namespace
// The frame number picks one layer of the room. All layers are painted in the room's own
// coordinates, so the case front and the door leaves fit over the interior without offsets.
DRAW(sp_car_store) {
  if (frame == shop_layer::interior) {
    shop_wall(c);
    // shelves on the right wall: paint, and a window of prices
    c.rect(540, 44, 180, 156, 0x48546e), c.frame(540, 44, 180, 156, 0x343e56, 2);
    for (int row : {98, 150}) {
      c.slab(542, row, 176, 4, 0xb08858, 0xd8b080);
      const colour tins[] = {0xe84848, 0x40a0e0, 0xf0c040, 0x50b870, 0xd0d4e0, 0xa060c8};
      for (int i = 0; i < 13; i++)
        if (chance(i, row) < 0.85) {
          colour t = pick(tins, i, row, 2).dark(0.15);
          c.slab(547 + i * 13, row - 16, 10, 16, t, {0xc8ccd4, 2}), c.rect(547 + i * 13, row - 10, 10, 5, t.light(0.5));
        }
    }
    c.slab(536, 212, 184, 4, 0xb08858, 0xd8b080);
    // the floor: dark tiles
    for (int y = wall_foot; y < c.h; y++) c.rect(0, y, c.w, 1, mix(0x8c8c94, 0x62626c, (y - wall_foot) / 170.0));
    // Perspective: the seams lie at 236, 246, 263 and 287, each gap 7 rows larger than the last.
    for (int y = wall_foot + 6, step = 10; y < c.h; y += step, step += 7)
      c.rect(0, y, c.w, 1, 0x565660), c.rect(0, y + 1, c.w, 1, 0x9c9ca4);
    // The cross seams fan out from column 330: 36.8 pixels apart at the wall, 46 more after 180
    // rows. Where they leave the picture, the dots are skipped.
    for (int i = -14; i <= 14; i++)
      for (int y = wall_foot; y < c.h; y++)
        if (int x = int(330 + i * 46 * (0.8 + (y - wall_foot) / 180.0)); x >= 0 && x < c.w) c.dot(x, y, 0x565660);
    c.rect(0, wall_foot - 4, c.w, 4, 0x282e40), c.rect(0, wall_foot, c.w, 2, 0x40404a);
    // the glass case on the left: a lit inside with one shelf; its front comes later
    c.rect(0, 216, 146, 100, 0x343c50), c.slab(0, 216, 146, 5, 0xd0d8e4, white);
    c.rect(0, 221, 140, 88, bands({0xfff4d8, 0xf0e4c8, 0xe0d4bc, 0xd0c4b0})), c.slab(0, 268, 140, 3, 0xa8b4c8, white);
    c.rect(0, 309, 146, 7, 0x20263a), c.rect(140, 221, 6, 95, 0x485068);
    // a stand for turbos, filters and pistons, a low one for body kits before it
    c.rect(384, 214, 150, 102, 0x283048), c.rect(388, 217, 142, 95, bands({0x6c7c9c, 0x5c6c8c, 0x50607c}));
    for (int row : {262, 310}) c.slab(380, row, 158, 5, 0xd0d8e4, white, 0x70788c);
    for (int x : {380, 533}) c.post(x, 214, 5, 104, 0xa8b4c8, white);
    c.rect(380, 211, 158, 4, 0xf0a830);
    c.rect(392, 350, 152, 16, 0x343c50), c.slab(392, 350, 152, 4, 0xf0a830, 0xffe0a0),
        c.rect(400, 366, 136, 4, ink.see(0.4));
    // tyres on a low shelf, a round stand for the seat, a pallet for the engine
    c.slab(336, 239, 44, 5, 0xb08858, 0xd8b080), c.rect(338, 244, 4, 16, 0x7c5c40), c.rect(374, 244, 4, 16, 0x7c5c40);
    c.oval(530, 338, 98, 24, 0x282e40), c.oval(530, 333, 98, 24, 0xd84848), c.oval(536, 335, 86, 18, 0xe86860);
    for (int i = 0; i < 5; i++) c.rect(2, 396 + i * 4, 76, 3, i % 2 ? colour(0x8c6844) : colour(0xb88c5c));
    // Comes last, as the wall and the dark inside of the door frame fill this area until then.
    c.wipe(door_from, 100, door_to - door_from, 130);
  }
  if (frame == shop_layer::glass) {
    c.rect(0, 221, 140, 88, colour(0xb8e0f8).see(0.12));
    for (int y = 221; y < 309; y++)
      c.rect(26 + (309 - y) / 2, y, 14, 1, white.see(0.28)), c.rect(46 + (309 - y) / 2, y, 4, 1, white.see(0.28)),
          c.rect(94 + (309 - y) / 3, y, 7, 1, white.see(0.16));
    c.frame(0, 221, 140, 88, colour(0xe0ecf4).see(0.7)), c.rect(68, 221, 2, 88, colour(0xe0ecf4).see(0.6));
  }
  if (frame == shop_layer::left_leaf || frame == shop_layer::right_leaf) {
    // The leaves are drawn shut: 200 to 264 and 265 to 329, with the handles near the line where
    // they meet.
    const bool left = frame == shop_layer::left_leaf;
    int x = left ? 200 : 265;
    c.slab(x, 100, 65, 130, 0x7c889c, {0xc0ccd8, 2}), c.rect(x + 64, 100, 1, 130, 0x485068);
    c.rect(x + 6, 107, 53, 112, bands({0xa8dcf8, 0x98d0f0, 0x88c0e4, 0x78acd0}));
    for (int y = 107; y < 219; y++)
      c.rect(x + 12 + (219 - y) / 5, y, 9, 1, white.see(0.3)), c.rect(x + 26 + (219 - y) / 5, y, 3, 1, white.see(0.3));
    c.rect(left ? x + 55 : x + 6, 160, 4, 24, 0xf0a830);
    c.text(x + 33 - small_face.width(left ? "OPEN" : "24 H") / 2, 118, left ? "OPEN" : "24 H", 0x2c5c88, small_face);
  }
  if (frame == shop_layer::threshold) c.rect(200, 229, 130, 1, 0xd0d8e0);
  if (frame == shop_layer::ceiling) {
    c.rect(0, 0, c.w, 180, 0x2c3448);
    for (int x = 0; x < c.w; x += 45) c.rect(x, 0, 3, 180, 0x343e56);
    c.slab(0, 168, c.w, 8, 0x48546e, 0x7888a8), c.rect(0, 176, c.w, 4, 0x1c2234);
    for (int x = 40; x < c.w; x += 160) c.rect(x, 158, 90, 6, 0xe8f4ff), c.rect(x, 155, 90, 3, 0x70788c);
  }
}

DRAW(bg_partshop_road) {  // seen through the door only: columns 200 to 330, rows 148 to 278
  c.rect(0, 120, c.w, 70, 0xb8b8b4);
  c.wipe(0, 0, c.w, 165);
  const colour walls[] = {0xd8a888, 0xa8b8c8, 0xe0d0a8, 0xb89898};
  for (int x = 0, n = 0; x < c.w; n++) {
    // Widths go 44, 54, 64 and colours in fours, so the same house returns only after twelve.
    int w = 44 + n % 3 * 10;
    c.slab(x, 165, w, 25, walls[n % 4], {walls[n % 4].light(0.4), 2}),
        c.rect(x + w - 2, 165, 2, 25, walls[n % 4].dark(0.25));
    for (int i = 5; i + 10 < w; i += 14) c.slab(x + i, 171, 9, 10, 0x5c88a8, {0x90bcd8, 2});
    x += w;
  }
  c.rect(0, 186, c.w, 4, 0xd0d0cc);
  tarmac(c, 190, 56, 0x787e8c, 5);
  lane_line(c, 217, 24, 21, 2, 0xe8e8e4);
  c.rect(0, 190, c.w, 1, 0x50566a), c.rect(0, 246, c.w, 3, 0xd8d8d4), c.rect(0, 249, c.w, 2, 0x70768a);
  // Slabs 26 wide in courses of 16 rows; each course is shifted by 13, so its upright joints fall
  // on the middle of the slabs above.
  for (int y = 251; y < c.h; y++)
    for (int x = 0; x < c.w; x++)
      c.dot(x, y, (y - 251) % 16 == 0 || (x + (y - 251) / 16 * 13) % 26 == 0 ? colour(0x989894) : colour(0xb4b4b0));
}
