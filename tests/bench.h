// What all measurements share. Other programs disturb a clock, so the best of many counts.
#pragma once
#include <functional>

// milliseconds on the clock, and of all processors together
struct spent {
  double clock, work;
};
spent measure(const std::function<void()>& work);
spent best_of(int rounds, const std::function<void()>& work);
double megabytes();  // of the whole program

void bench_draw();
void bench_busy();
void bench_cruise();
