// Measures the game. It never fails: the figures are to be read and improved.

#include <chrono>
#include <cstdio>
#include <fstream>
#include <functional>

#include "game/rooms.h"
#include "runner/loop.h"
#include "tests/play.h"

void bench_draw();
void bench_busy();
void bench_cruise();

DECLARE_OBJECT(ob_walker);
struct ob_walker : instance {
  void step() override { x += 1; }
  void draw() override {}
};
OBJECT(ob_walker);

static double milliseconds(const std::function<void()>& work) {
  auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double megabytes();
double megabytes() {
  double pages = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> pages >> resident;
  return resident * 4096 / (1 << 20);
}

static void bench_start() {
  double opened = 0, first = 0;
  opened = milliseconds([&] {
    play game;
    first = milliseconds([&] { game.step(); });
  });
  std::printf("start to first frame: %.0f ms, the frame alone %.0f ms\n", opened, first);
}

static void bench_steps() {
  play::options unseen;
  unseen.paint = false;
  play game(unseen);
  constexpr int steps = 500;
  game.run("room rm_story_map");  // a quiet place
  game.step(steps);
  double empty = milliseconds([&] { game.step(steps); });
  for (int i = 0; i < 1000; i++) instance_create<ob_walker>(0, 0);
  double crowded = milliseconds([&] { game.step(steps); });
  std::printf("1,000 instances with a step handler: %.3f ms a step\n", (crowded - empty) / steps);
}

static void bench_rooms() {
  for (auto& r : all_rooms()) {
    double each[2];
    constexpr int steps = 60;
    for (bool paint : {false, true}) {
      play::options options;
      options.paint = paint;
      play game(options);
      game.run(std::string("room ") + r.name);
      game.step(steps);  // what is seen for the first time is loaded here
      each[paint] = milliseconds([&] { game.step(steps); }) / steps;
    }
    std::printf("%-15s %6.2f ms a step, %6.2f ms with its picture; %.0f MB\n", r.name, each[0], each[1], megabytes());
  }
}

int main(int count, char** words) {
  const std::pair<std::string, void (*)()> all[] = {{"start", bench_start}, {"draw", bench_draw},
                                                    {"steps", bench_steps}, {"rooms", bench_rooms},
                                                    {"busy", bench_busy},   {"cruise", bench_cruise}};
  bool known = count == 1;
  for (auto& [name, run] : all) {
    bool asked = count == 1 && name != "cruise";  // ten minutes on the road
    for (int i = 1; i < count; i++) asked = asked || words[i] == name;
    if (asked) run(), known = true;
  }
  if (!known) std::puts("bench [start] [draw] [steps] [rooms] [busy] [cruise]\nwithout a word: all but the last");
}
