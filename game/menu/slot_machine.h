// Three reels that turn until the reward service has said what a free spin wins, and stop where it says.
#pragma once
#include "content/rewards.h"
#include "game/online/krws.h"
#include "runner/draw.h"

struct slot_machine {
  static constexpr int width = 222, height = 129;

  bool spins = false, win_light = false;
  bool told = false;         // the player has seen what he won
  bool v_slotDebug = false;  // symbols show their numbers; Space holds the result back, Shift makes it be missed

  void shuffle();  // the symbols of each reel, once
  void start();
  void step();
  void draw() const;  // on a surface of that size

  static constexpr int symbols = reward::symbols, spacing = 70;
  struct reel {
    int order[symbols];  // from top to bottom, and round again
    real turned, speed;  // down, in pixels
    real delay, run_out;
    real stop_symbol;
    bool stopped;

    real below_line(int n) const;  // where its n'th symbol is
    void step(bool known);
  } reels[3] = {};

 private:
  real waited, closing;  // steps, for the service and since all reels rest
  std::optional<std::vector<rws_reward>> won;

  void wait_for_result();
  void close();
};
