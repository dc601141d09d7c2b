// Measures the game. It never fails: the figures are to be read and improved.
#include "tests/bench.h"

#include <malloc.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <fstream>

#include "game/rooms.h"
#include "runner/loop.h"
#include "tests/play.h"

DECLARE_OBJECT(ob_walker);
struct ob_walker : instance {
  // The handler does next to nothing, so the figure shows mainly what it costs to run one.
  void step() override { x += 1; }
  void draw() override {}
};
OBJECT(ob_walker);

static spent now() {
  timespec t, w;
  clock_gettime(CLOCK_MONOTONIC, &t);
  // Adds up the processor time of all threads, so it can exceed the time on the clock.
  clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &w);
  return {double(t.tv_sec) * 1e3 + double(t.tv_nsec) / 1e6, double(w.tv_sec) * 1e3 + double(w.tv_nsec) / 1e6};
}

spent measure(const std::function<void()>& work) {
  const spent start = now();
  work();
  const spent end = now();
  return {end.clock - start.clock, end.work - start.work};
}

std::vector<spent> medians(int rounds, const std::vector<std::function<void()>>& rivals) {
  std::vector<std::vector<double>> clock(rivals.size()), work(rivals.size());
  // The rivals take turns within each round, so that a slow spell of the machine doesn't fall on
  // just one of them.
  for (int i = 0; i < rounds; i++)
    for (size_t n = 0; n < rivals.size(); n++) {
      const spent round = measure(rivals[n]);
      clock[n].push_back(round.clock), work[n].push_back(round.work);
    }
  auto middle = [](std::vector<double>& all) {
    // Puts only the middle figure in its place, without a full sort. Of an even number it is the
    // upper middle, the third smallest of four. There must be at least one round.
    std::nth_element(all.begin(), all.begin() + long(all.size() / 2), all.end());
    return all[all.size() / 2];
  };
  std::vector<spent> out;
  for (size_t n = 0; n < rivals.size(); n++) out.push_back({middle(clock[n]), middle(work[n])});
  return out;
}
spent median(int rounds, const std::function<void()>& work) { return medians(rounds, {work})[0]; }

void show(const char* what, spent t) {
  std::printf("%-52s %6.2f ms of all processors, %6.2f ms on the clock\n", what, t.work, t.clock);
}

double megabytes() {
  malloc_trim(0);  // what was given back counts no more
  double pages = 0, resident = 0;
  // The figures count pages, taken below as 4096 bytes each: 25600 resident pages are 100 MB.
  std::ifstream("/proc/self/statm") >> pages >> resident;
  return resident * 4096 / (1 << 20);
}

static void bench_start() {
  spent first{};
  // `game` lives inside the work, so the total includes both building it and tearing it down.
  const spent all = measure([&] {
    play game;
    first = measure([&] { game.step(); });
  });
  std::printf("start to first frame: %.0f ms, the frame alone %.0f ms\n", all.clock, first.clock);
}

static void bench_steps() {
  play game{{.paint = false}};
  constexpr int steps = 500;
  game.run("room rm_story_map");  // a quiet place
  game.step(steps);
  double empty = measure([&] { game.step(steps); }).clock;
  for (int i = 0; i < 1000; i++) instance_create<ob_walker>(0, 0);
  double crowded = measure([&] { game.step(steps); }).clock;
  // The steps without walkers are taken off: 60 ms empty and 110 ms crowded over 500 steps make
  // 0.1 ms a step.
  std::printf("1,000 instances with a step handler: %.3f ms a step\n", (crowded - empty) / steps);
}

static void bench_rooms() {
  for (auto& r : all_rooms()) {
    double each[2];
    constexpr int steps = 60;
    for (bool paint : {false, true}) {
      // Each measurement gets a game of its own, so that nothing is carried from the plain run
      // into the painted one.
      play game{{.paint = paint}};
      game.run(std::string("room ") + r.name);
      game.step(steps);  // what is seen for the first time is loaded here
      // `paint` serves as the index: 0 without the picture, 1 with it.
      each[paint] = measure([&] { game.step(steps); }).clock / steps;
    }
    std::printf("%-15s %6.2f ms a step, %6.2f ms with its picture; %.0f MB\n", r.name, each[0], each[1], megabytes());
  }
}

int main(int count, char** words) {
  const std::pair<std::string, void (*)()> all[] = {
      {"start", bench_start}, {"draw", bench_draw},     {"steps", bench_steps},  {"rooms", bench_rooms},
      {"busy", bench_busy},   {"dealer", bench_dealer}, {"cruise", bench_cruise}};
  bool known = count == 1;
  for (auto& [name, run] : all) {
    // The table sets the order, not the command line, and a name given twice still runs once.
    bool asked = count == 1 && name != "cruise";  // ten minutes on the road
    for (int i = 1; i < count; i++) asked = asked || words[i] == name;
    if (asked) run(), known = true;
  }
  // Shown only if no word matched; a wrong word beside a right one passes without notice.
  if (!known)
    std::puts("bench [start] [draw] [steps] [rooms] [busy] [dealer] [cruise]\nwithout a word: all but the last");
}
