// What all measurements share. Other programs disturb a clock, so the median of many rounds counts.
#pragma once
#include <functional>
#include <vector>

// milliseconds on the clock, and of all processors together
struct spent {
  double clock, work;
};
spent measure(const std::function<void()>& work);
// rivals work in turn: what disturbs one disturbs all
std::vector<spent> medians(int rounds, const std::vector<std::function<void()>>& rivals);
spent median(int rounds, const std::function<void()>& work);
void show(const char* what, spent t);
double megabytes();  // of the whole program

void bench_draw();
void bench_busy();
void bench_dealer();
void bench_cruise();
