// The pictures of the cars: parts sit on them, nothing floats, and no two cars are the same.
#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

#include "art/cars/kits.h"
#include "content/cars.h"

using namespace cars;

// The pixels lie row by row and begin at car_top and car_left, not at 0, 0. Whatever is not 0
// counts, even if it is nearly transparent.
static mask opaque(const car_picture& p) {
  mask m;
  for (int y = car_top; y < car_bottom; ++y)
    for (int x = car_left; x < car_right; ++x)
      m.set(x, y, p.pixels[size_t((y - car_top) * car_width + x - car_left)] != 0);
  return m;
}

// All pixels that hang together with one of the first mask's
static mask joined(const mask& seed, const mask& all) {
  // A flood fill with a stack instead of recursion. Neighbours count diagonally too. A pixel is
  // marked when it is pushed, so it gets on the stack once and the loop ends. At the rim of the
  // picture mask::at is asked one pixel beyond it.
  mask seen = seed & all;
  std::vector<std::pair<int, int>> open;
  for (int y = car_top; y < car_bottom; ++y)
    for (int x = car_left; x < car_right; ++x)
      if (seen.at(x, y)) open.push_back({x, y});
  while (!open.empty()) {
    // A copy, since pop_back takes the element away.
    const auto [x, y] = open.back();
    open.pop_back();
    for (int dy = -1; dy <= 1; ++dy)
      for (int dx = -1; dx <= 1; ++dx)
        if (all.at(x + dx, y + dy) && !seen.at(x + dx, y + dy))
          seen.set(x + dx, y + dy), open.push_back({x + dx, y + dy});
  }
  return seen;
}

static int ends(const car_picture& p, bool right) {
  const mask m = opaque(p);
  // Starts at the opposite edge, so that the first painted row found moves it.
  int end = right ? car_left : car_right;
  for (int y = car_top; y < car_bottom; ++y) end = right ? std::max(end, m.right(y)) : std::min(end, m.left(y));
  return end;
}

TEST(bodies, carry_their_parts) {
  for (int model = 0; model < car_models; ++model) {
    SCOPED_TRACE(model);
    const part_points& p = *find_part_points(model);
    const drawn_car car = draw_car(model);
    car_painter painter(model);
    // The checks below read painter.whole, so the outline has to be drawn first.
    painter.outline();
    // y grows downwards: with the roof's edge at 140 the point must be 128.
    EXPECT_EQ(painter.whole.top(p.roof_x) - 12, p.roof_y);
    // The point lies exactly on the edge for each model but 22, where it must not.
    EXPECT_EQ(painter.whole.top(p.spoiler_x) != p.spoiler_y, model == 22) << "the only one without a bonnet";
    // the bumpers that others run into are measured on the body alone
    EXPECT_GE(ends(car.body, true), ends(car.front, true) - 3);
    // The body may end at most 3 pixels short of its bumper. The front is on the right, the rear
    // on the left.
    EXPECT_LE(ends(car.body, false), ends(car.rear, false) + 3);
    EXPECT_TRUE(car.glass.at(p.seat_x + 3, p.seat_y - 4) || painter.has(open_top)) << "nobody sees the driver";
    EXPECT_TRUE(painter.whole.at(p.seat_x + 3, p.seat_y - 11) || painter.has(open_top)) << "his head is in the wind";
  }
  EXPECT_EQ(ends(draw_car(6).body, true), ends(draw_car(60).body, true)) << "both police cars are measured on one";
  EXPECT_EQ(ends(draw_car(6).body, false), ends(draw_car(60).body, false));
}

TEST(bodies, are_all_different) {
  std::vector<car_picture> seen;
  for (int model = 0; model < car_models; ++model) {
    drawn_car car = draw_car(model);
    // Bumpers are laid on first, so that whole cars are compared, each with all before it.
    car.body.lay(car.front), car.body.lay(car.rear);
    for (size_t other = 0; other < seen.size(); ++other) {
      int differ = 0;
      for (size_t i = 0; i < seen[other].pixels.size(); ++i) differ += seen[other].pixels[i] != car.body.pixels[i];
      EXPECT_GE(differ, 100) << model << " looks like " << other;
    }
    seen.push_back(car.body);
  }
}

TEST(bodies, hold_every_kit_and_wing) {
  // Models 0, 3, 6 and so on. The kits are walked as numbers, so stock to tuner must follow each
  // other without a gap.
  for (int model = 0; model < car_models; model += 3) {
    const mask body = opaque(draw_car(model).body);
    auto holds = [&](const car_picture& piece, const char* what, int number) {
      // Fills from the body through body and piece together; what is left of the piece has no
      // contact. A corner that touches is enough, a clear gap of one pixel is not.
      const mask all = opaque(piece);
      EXPECT_TRUE((all - joined(body, all | body)).empty()) << what << " " << number << " floats beside car " << model;
    };
    for (int k = stock; k <= tuner; ++k) {
      holds(front_kit(model, kit(k)).art, "front kit", k);
      holds(rear_kit(model, kit(k)).art, "rear kit", k);
      holds(side_kit(model, kit(k)), "side kit", k);
    }
    for (int wing = 1; wing < wings; ++wing) holds(spoiler(model, wing), "wing", wing);
  }
}

// Films and light are laid over the lamps through masks, whatever kit the car wears.
TEST(bodies, have_lamps_where_light_is_expected) {
  // The average place of the mask's pixels. An empty mask gives 999, 999 instead of a division by
  // zero.
  auto middle = [](const mask& m) {
    double x = 0, y = 0, n = 0;
    for (int py = car_top; py < car_bottom; ++py)
      for (int px = car_left; px < car_right; ++px)
        if (m.at(px, py)) x += px, y += py, ++n;
    return n > 0 ? point{x / n, y / n} : point{999, 999};
  };
  for (int model = 0; model < car_models; ++model) {
    SCOPED_TRACE(model);
    const drawn_car car = draw_car(model);
    EXPECT_FALSE(car.signals.empty());
    const point front = middle(car.head_lamp), rear = middle(car.tail_lamp);
    for (kit k : {fortune, drag2, tuner}) {
      const point head = middle(front_kit(model, k).lamp), tail = middle(rear_kit(model, k).lamp);
      // The distance is measured straight: 6 across and 8 down make 10, which is already too far.
      EXPECT_LT(std::hypot(head.x - front.x, head.y - front.y), 10) << "head lamp of kit " << k;
      EXPECT_LT(std::hypot(tail.x - rear.x, tail.y - rear.y), 10) << "tail lamp of kit " << k;
    }
    EXPECT_EQ(rear_kit(model, fortune).lamp.rows, rear_kit(model, drag2).lamp.rows) << "one mask serves both";
  }
}
