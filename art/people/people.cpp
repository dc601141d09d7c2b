// People on foot. Skins and outfits share their poses, so that any clothes fit any man, and any woman hers.
#include <algorithm>
#include <cmath>

#include "art/people/head.h"

namespace {
// Plain doubles, so that limbs can be placed between pixels; rounding waits until brush and foot.
struct spot {
  double x, y;
};
struct leg {
  spot knee, ankle;
};
struct arm {
  spot elbow, hand;
};
// The joints of one figure facing right; near is the side towards the viewer. naked() and
// dressed() both start from it, which is what keeps skin and clothes aligned.
struct pose {
  int drop;  // the body sinks when the legs are spread
  spot hip, shoulder;
  leg near, far;
  arm near_arm, far_arm;
};
// Frame 0 stands still, and 1 to 8 make a full walk, so frame must not exceed 8. The near foot
// goes from 9 in front to 9 behind and back, with the far one opposite.
pose pose_of(int frame) {
  constexpr int strides[] = {2, 9, 6, 0, -6, -9, -6, 0, 6};
  pose p{};
  p.drop = frame == 1 || frame == 5;
  // Must be set before the lambdas are called, as they read hip, shoulder and drop through the
  // reference to p.
  p.hip = {22, 40.0 + p.drop}, p.shoulder = {21, 22.0 + p.drop};
  auto leg_to = [&](double stride, double up) {
    // The ankle leaves out the drop, so the feet stay on the ground while the body sinks. The knee
    // is the midpoint pushed forward, more so when the foot is lifted: with stride 0 and up 3 it
    // comes to about 26, 48.8.
    spot ankle{21.5 + stride, 63.5 - up};
    return leg{{(p.hip.x + ankle.x) / 2 + 1.2 + up, (p.hip.y + ankle.y) / 2 - up / 2}, ankle};
  };
  auto arm_to = [&](double stride) {
    // The hand rises as it swings out: at stride 9 and drop 1 it is at 29.15, 40.8.
    spot hand{21.5 + stride * 0.85, 42.5 + p.drop - std::abs(stride) * 0.3};
    return arm{{(p.shoulder.x + hand.x) / 2 - 1.2, (p.shoulder.y + hand.y) / 2}, hand};
  };
  int s = strides[frame];
  // When the feet pass each other, in frames 3 and 7, the one swinging forward is lifted by 3.
  p.near = leg_to(s, frame == 7 ? 3 : 0), p.far = leg_to(-s, frame == 3 ? 3 : 0);
  // Arms swing against the legs on their own side. Standing uses small fixed values, which keep
  // the two hands apart.
  p.near_arm = arm_to(frame ? -s : -1), p.far_arm = arm_to(frame ? s : 3);
  return p;
}

// Stamps about 26 discs from a to b while the width goes from w0 to w1. Up to a length of 25 the
// stamps are at most a pixel apart; a much longer thin stroke would show gaps.
void brush(canvas& c, spot a, spot b, double w0, double w1, colour t) {
  for (double i = 0; i <= 1; i += 0.04) {
    double w = w0 + (w1 - w0) * i, x = a.x + (b.x - a.x) * i, y = a.y + (b.y - a.y) * i;
    int d = int(std::lround(w));
    c.oval(int(std::lround(x - w / 2)), int(std::lround(y - w / 2)), d, d, t);
  }
}
// a limb in two parts, with shade along its back; `far` ones lie in shadow
void limb(canvas& c, spot a, spot joint, spot b, double w0, double w1, double w2, colour t, bool far, bool edged) {
  // The dark edge is the same limb, one pixel wider on each side, so it has to be painted first.
  if (edged) brush(c, a, joint, w0 + 2, w1 + 2, t.dark(0.55)), brush(c, joint, b, w1 + 2, w2 + 2, t.dark(0.55));
  colour main = far ? t.dark(0.3) : t;
  brush(c, a, joint, w0, w1, main.dark(0.2)), brush(c, joint, b, w1, w2, main.dark(0.2));
  brush(c, {a.x + 1, a.y}, {joint.x + 1, joint.y}, w0 - 2, w1 - 2, main),
      brush(c, {joint.x + 1, joint.y}, {b.x + 1, b.y}, w1 - 2, w2 - 2, main);
}
// `more` widens the body to front and back for clothes, but leaves the topmost and lowest points
// in place.
shape torso(const pose& p, bool woman, double more = 0) {
  double d = p.drop;
  if (woman)
    return shape::smooth({{17.5 - more, 19.6 + d},
                          {23, 17.4 + d},
                          {27 + more, 21.5 + d},
                          {28.6 + more, 26 + d},
                          {26.4 + more, 32 + d},
                          {28 + more, 40 + d},
                          {22, 43 + d},
                          {15.8 - more, 40 + d},
                          {17.6 - more, 32 + d},
                          {16.8 - more, 25 + d}});
  return shape::smooth({{16 - more, 19.6 + d},
                        {22.5, 17.2 + d},
                        {28.5 + more, 21 + d},
                        {29 + more, 28 + d},
                        {27.6 + more, 41 + d},
                        {22, 43 + d},
                        {16.4 - more, 41 + d},
                        {15 - more, 28 + d}});
}
void foot(canvas& c, spot ankle, colour t, bool far, bool bare) {
  int x = int(std::lround(ankle.x)) - 3, y = int(std::lround(ankle.y)) + 1;
  colour main = far ? t.dark(0.25) : t;
  c.rect(x, y - 2, 5, 3, main), c.rect(x, y, 8, 2, main),
      c.rect(x, y + 2, 9, 1,
             bare  ? main.dark(0.2)
             : far ? colour(0xb0b0b8)
                   : colour(0xe8e8ec));
}

// Paints from back to front: far arm and leg, body, near leg, near arm, neck and head. Its limbs
// are thinner than those in dressed(), so that clothes laid over them cover the skin.
void naked(canvas& c, const person& who, int frame) {
  pose p = pose_of(frame);
  double arm = who.woman ? 3.6 : 4.6, thigh = who.woman ? 6.4 : 7, calf = who.woman ? 4.2 : 5;
  colour s = who.skin, cloth = grey(216);
  limb(c, p.shoulder, p.far_arm.elbow, p.far_arm.hand, arm, arm, arm - 0.6, s, true, false);
  limb(c, p.hip, p.far.knee, p.far.ankle, thigh, calf + 0.6, calf, s, true, false), foot(c, p.far.ankle, s, true, true);
  shape body = torso(p, who.woman);
  mask m = c.area(body);
  c.fill(m, s);
  c.within(m, [&] {
    c.fill(m.moved(-9, 1) & m, s.dark(0.16)), c.fill(m - m.moved(-9, 0), s);
    // These strips are wider than the body on purpose; the mask trims them to its outline.
    if (who.woman) c.rect(10, 24 + p.drop, 24, 5, cloth), c.rect(19, 19 + p.drop, 2, 5, cloth);
    c.rect(10, 37 + p.drop, 24, 8, cloth);
  });
  limb(c, p.hip, p.near.knee, p.near.ankle, thigh, calf + 0.6, calf, s, false, false),
      foot(c, p.near.ankle, s, false, true);
  // The near thigh has just painted over the cloth at the hip, so it is put back there, within the
  // body only.
  c.within(m, [&] { brush(c, p.hip, {p.hip.x, p.hip.y + 3}, thigh, thigh, cloth); });
  limb(c, p.shoulder, p.near_arm.elbow, p.near_arm.hand, arm, arm, arm - 0.6, s, false, true);
  c.rect(19, 16 + p.drop, 5, 5, s);
  draw_head(c, 15, p.drop, who);
  c.outline(ink);
}

enum class cut {
  plain,
  hood,
  checked,
  overall,
  racing,
  leather,
  tank,
  suit,
  vest,
  college,
  polo,
  denim,
  tracksuit,
  dress
};
struct outfit {
  cut how;
  colour top, second, bottom, shoes;
  int sleeves = 2, legs = 2;  // 0 none, 1 half, 2 whole
};
// Paints the clothes alone, for the same frame and pose as a skin. What should show skin is left
// out or wiped at the end.
void dressed(canvas& c, const outfit& o, bool woman, int frame) {
  pose p = pose_of(frame);
  double arm = woman ? 4.4 : 5.4, thigh = woman ? 7 : 8, calf = woman ? 5 : 6.2;
  bool jacket =
      o.how == cut::leather || o.how == cut::college || o.how == cut::denim || o.how == cut::suit || o.how == cut::hood;
  auto halfway = [](spot a, spot b, double t) { return spot{a.x + (b.x - a.x) * t, a.y + (b.y - a.y) * t}; };
  colour sleeve = o.how == cut::college ? o.second : o.how == cut::vest ? o.second : o.top;
  // `struct` is needed here, because the local width `arm` hides the type of that name.
  auto draw_arm = [&](const struct arm& a, bool far) {
    if (o.sleeves == 2)
      limb(c, p.shoulder, a.elbow, halfway(a.elbow, a.hand, 0.72), arm, arm, arm - 0.6, sleeve, far, !far);
    if (o.sleeves == 1)
      limb(c, p.shoulder, halfway(p.shoulder, a.elbow, 0.4), halfway(p.shoulder, a.elbow, 0.75), arm, arm, arm, sleeve,
           far, !far);
  };
  auto draw_leg = [&](const leg& l, bool far) {
    foot(c, l.ankle, o.shoes, far, false);
    if (o.legs == 2)
      limb(c, p.hip, l.knee, {l.ankle.x, l.ankle.y - 0.5}, thigh, calf + 0.6, calf, o.bottom, far, false);
    if (o.legs == 1)
      limb(c, p.hip, halfway(p.hip, l.knee, 0.6), halfway(l.knee, l.ankle, 0.12), thigh + 0.6, thigh, thigh, o.bottom,
           far, false);
    if (o.how == cut::racing || o.how == cut::tracksuit)  // a stripe down the leg
      brush(c, {p.hip.x - 1, p.hip.y + 3}, {l.knee.x - 1, l.knee.y}, 1, 1, far ? o.second.dark(0.3) : o.second),
          brush(c, {l.knee.x - 1, l.knee.y}, {l.ankle.x - 1, l.ankle.y - 1}, 1, 1, far ? o.second.dark(0.3) : o.second);
  };
  draw_arm(p.far_arm, true);
  draw_leg(p.far, true), draw_leg(p.near, false);
  if (o.how == cut::dress) {  // swings with the legs
    // The hem reaches past both knees and so widens with the step: standing it runs from about
    // 16.5 to 29, in frame 1 from about 13 to 32.5.
    double from = std::min(p.near.knee.x, p.far.knee.x) - 5.5, to = std::max(p.near.knee.x, p.far.knee.x) + 5;
    shape skirt = shape::poly({{17, 34.0 + p.drop}, {27, 34.0 + p.drop}, {to, 53}, {from, 53}});
    c.fill(skirt, o.top), c.within(c.area(skirt), [&] {
      for (int i = 0; i < 4; i++)
        c.line(int(19 + i * 2), 36, int(from + 3 + i * (to - from) / 4), 53, o.top.dark(0.16));
      for (int i = 0; i < 12; i++) c.rect(12 + int(chance(i, 1) * 20), 36 + int(chance(i, 2) * 16), 2, 2, o.second);
    });
  }
  mask m = c.area(torso(p, woman, jacket ? 0.9 : 0.3));
  for (int y = 0; y < c.h; y++)  // trousers begin at the belt
    for (int x = 0; x < c.w; x++)
      if (m.at(x, y)) c.replace(x, y, y - p.drop >= (jacket ? 42 : 40) && o.how != cut::dress ? o.bottom : o.top);
  int d = p.drop;
  c.within(m, [&] {
    c.fill(m - m.moved(2, 0), o.top.dark(0.22)), c.fill(m - m.moved(-1, 0), o.top.light(0.18));
    if (!jacket && o.how != cut::dress) c.rect(10, 39 + d, 26, 2, o.bottom.dark(0.4));
    switch (o.how) {
      case cut::hood:
        c.rect(14, 18 + d, 12, 4, o.top.dark(0.25)), c.rect(26, 22 + d, 1, 8, white),
            c.rect(21, 33 + d, 9, 1, o.top.dark(0.35)), c.rect(12, 41 + d, 20, 2, o.top.dark(0.3));
        break;
      case cut::checked:
        // Columns and rows fall into bands of 3. Where two marked bands cross, the second colour
        // is full, in one alone it is half mixed, and elsewhere the top shows. The drop is added
        // only when painting, so the checks move with the body.
        for (int y = 19; y < 40; y++)
          for (int x = 12; x < 32; x++)
            if ((x / 3 + 1) % 2 && (y / 3) % 2) c.dot(x, y + d, o.second);
            else if ((x / 3 + 1) % 2 || (y / 3) % 2) c.dot(x, y + d, mix(o.top, o.second, 0.5));
        c.rect(26, 19 + d, 1, 21, 0xe8d8c8);
        break;
      case cut::overall:
        c.rect(12, 18 + d, 20, 3, o.second), c.rect(25, 21 + d, 1, 20, o.top.dark(0.4)),
            c.rect(21, 25 + d, 4, 4, o.top.dark(0.25)), c.rect(21, 24 + d, 4, 1, white),
            c.rect(10, 38 + d, 24, 2, o.top.dark(0.45));
        break;
      case cut::racing:
        c.rect(10, 23 + d, 24, 3, o.second), c.rect(10, 27 + d, 24, 1, o.second), c.rect(24, 30 + d, 4, 3, 0xffc838),
            c.rect(10, 38 + d, 24, 2, o.second.dark(0.2)), c.rect(20, 18 + d, 8, 2, o.second);
        break;
      case cut::leather:
        c.rect(24, 19 + d, 3, 21, 0xe8e4dc), c.rect(23, 19 + d, 1, 22, o.top.light(0.35)),
            c.rect(20, 21 + d, 3, 1, o.top.light(0.3)), c.rect(20, 33 + d, 4, 1, 0xc8ccd4);
        break;
      case cut::suit:
        c.fill(shape::poly({{22, 18.0 + d}, {28, 18.0 + d}, {26, 32.0 + d}}), white),
            c.rect(25, 20 + d, 2, 10, o.second), c.rect(24, 33 + d, 1, 1, 0xc8b070), c.rect(20, 25 + d, 3, 1, white);
        break;
      case cut::vest:
        c.rect(10, 25 + d, 24, 3, 0xe8f0d0), c.rect(10, 33 + d, 24, 3, 0xe8f0d0),
            c.rect(26, 19 + d, 1, 22, o.top.dark(0.35));
        break;
      case cut::college:
        c.rect(25, 19 + d, 1, 22, white), c.rect(20, 24 + d, 4, 5, o.second), c.rect(21, 25 + d, 2, 1, o.top),
            c.rect(21, 27 + d, 2, 1, o.top), c.rect(10, 40 + d, 24, 2, o.second), c.rect(10, 41 + d, 24, 1, o.top);
        break;
      case cut::polo:
        c.rect(21, 18 + d, 7, 3, o.second), c.rect(25, 21 + d, 1, 6, o.top.dark(0.3)),
            c.rect(21, 26 + d, 2, 2, o.second);
        break;
      case cut::denim:
        c.rect(25, 19 + d, 2, 22, 0xf0ece4), c.rect(18, 26 + d, 6, 1, o.top.light(0.4)),
            c.rect(19, 27 + d, 4, 4, o.top.dark(0.2)), c.rect(20, 28 + d, 1, 1, 0xe0a850);
        break;
      case cut::tracksuit:
        c.rect(25, 19 + d, 1, 21, o.second), c.rect(10, 22 + d, 24, 1, o.second), c.rect(20, 25 + d, 3, 2, o.second);
        break;
      case cut::tank: c.rect(15, 18 + d, 4, 5, clear), c.rect(12, 30 + d, 22, 1, o.top.dark(0.12)); break;
      case cut::dress:
        c.rect(10, 33 + d, 24, 2, o.second);
        for (int i = 0; i < 8; i++)
          c.rect(15 + int(chance(i, 3) * 13), 21 + d + int(chance(i, 4) * 12), 2, 2, o.second);
        break;
      case cut::plain: c.rect(21, 18 + d, 6, 1, o.top.dark(0.25)), c.rect(21, 25 + d, 5, 3, o.second); break;
    }
  });
  draw_arm(p.near_arm, false);
  if (o.sleeves == 2 && (o.how == cut::racing || o.how == cut::tracksuit))
    brush(c, {p.shoulder.x - 1, p.shoulder.y}, {p.near_arm.elbow.x - 1, p.near_arm.elbow.y}, 1, 1, o.second);
  // The outline must come before the wiping below; afterwards it would also trace the edges of the
  // wiped places.
  c.outline(ink);
  // the near hand, and what is bare of the arm, stays in front of the clothes
  canvas bare(c.w, c.h);
  // The width of the naked arm plus the 2 of its dark edge. The numbers repeat those in naked()
  // and must change with them, or cloth would cover the rim of the arm.
  double w = (woman ? 3.6 : 4.6) + 2;
  spot a = p.near_arm.elbow, h = p.near_arm.hand;
  if (o.sleeves == 2) brush(bare, halfway(a, h, 0.9), h, w - 0.6, w - 0.6, white);
  if (o.sleeves == 1) brush(bare, halfway(p.shoulder, a, 0.95), a, w, w, white), brush(bare, a, h, w, w - 0.6, white);
  if (o.sleeves == 0)
    brush(bare, {p.shoulder.x, p.shoulder.y + 1}, a, w, w, white), brush(bare, a, h, w, w - 0.6, white);
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++)
      if (bare.get(x, y).a || y < 17) c.replace(x, y, clear);  // and nothing covers the chin
}

constexpr colour jeans{0x3c5c90}, blackish{0x2c2c38}, trainers{0xe04848}, boots{0x4c3830};
// HIS(n) takes row n - 1, so new outfits belong at the end. Rows that leave out the last two
// numbers get whole sleeves and legs.
const outfit mens[] = {
    {cut::plain, 0xf0f0ec, 0xe04848, jeans, trainers, 1},      {cut::hood, 0x98a0ac, 0x98a0ac, blackish, 0x3c80e0},
    {cut::checked, 0xd03c44, 0x30242c, jeans, boots},          {cut::overall, 0x3468b8, 0xf0f0ec, 0x3468b8, boots},
    {cut::racing, 0xf0f0f0, 0xe03840, 0xf0f0f0, 0x30303c},     {cut::leather, 0x34303a, 0xe8e4dc, 0x34486c, 0x30282c},
    {cut::tank, 0xf4f4f0, 0xf4f4f0, 0x508878, trainers, 0, 1}, {cut::suit, 0x38405c, 0xd03848, 0x38405c, 0x28202c},
    {cut::vest, 0xff8430, 0x40546c, 0x40546c, boots},          {cut::college, 0x2c8058, 0xf0ece0, jeans, 0xf0f0ec},
    {cut::polo, 0x48a0c8, 0xf0f0ec, 0xc8ac80, 0x7c5438, 1},    {cut::denim, 0x5c84b4, 0xf0ece4, blackish, 0xf0f0ec},
    {cut::tracksuit, 0x2c2c38, 0xf4f4f4, 0x2c2c38, 0xf0f0ec},  {cut::racing, 0xe8b438, 0x30283c, 0xe8b438, 0x30283c},
};
const outfit womens[] = {
    {cut::plain, 0xf4f4f0, 0xff80a8, jeans, 0xf080a0, 1},
    {cut::hood, 0xf088b0, 0xf088b0, blackish, 0xf0f0ec},
    {cut::checked, 0x40a090, 0xf0ece0, 0x4c70a4, trainers, 2, 1},
    {cut::overall, 0x3468b8, 0xffc838, 0x3468b8, boots},
    {cut::racing, 0xf0f0f0, 0x2c6cd8, 0xf0f0f0, 0x30303c},
    {cut::leather, 0x34303a, 0xf0a0b8, 0x34486c, 0x30282c},
    {cut::dress, 0xffd048, 0xfff4d8, 0xffd048, 0xe86050, 0, 0},
    {cut::suit, 0x404868, 0x60c0b0, 0x404868, 0x28202c},
    {cut::tracksuit, 0xd83848, 0xf4f4f4, 0xd83848, 0xf0f0ec},
};
}  // namespace

DRAW(sp_people) {  // never seen: it only gives the length of a step
  naked(c, man(0), frame);
  c.recolour([](colour p, int, int) { return grey((p.r + p.g + p.b) / 3); });
}
// clang-format off
#define MAN(n) DRAW(sp_player_skin_##n) { naked(c, man(n - 1), frame); }
// n is pasted into the sprite's name, so it has to be a plain number, and row n - 1 must exist in
// the table.
#define WOMAN(n) DRAW(sp_player_g_skin_##n) { naked(c, woman(n - 1), frame); }
#define HIS(n) DRAW(sp_player_outfit_##n) { dressed(c, mens[n - 1], false, frame); }
#define HERS(n) DRAW(sp_player_g_outfit_##n) { dressed(c, womens[n - 1], true, frame); }
MAN(1) MAN(2) MAN(3) MAN(4) MAN(5) MAN(6) MAN(7) MAN(8) MAN(9) MAN(10) MAN(11) MAN(12)
WOMAN(1) WOMAN(2) WOMAN(3) WOMAN(4) WOMAN(5) WOMAN(6) WOMAN(7)
WOMAN(8) WOMAN(9) WOMAN(10) WOMAN(11) WOMAN(12) WOMAN(13) WOMAN(14)
HIS(1) HIS(2) HIS(3) HIS(4) HIS(5) HIS(6) HIS(7) HIS(8) HIS(9) HIS(10) HIS(11) HIS(12) HIS(13) HIS(14)
HERS(1) HERS(2) HERS(3) HERS(4) HERS(5) HERS(6) HERS(7) HERS(8) HERS(9)
