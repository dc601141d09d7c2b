// The dyno. The player's engine is revved in neutral; once the run is paid for it pulls through fourth gear, and what
// it gives is drawn over its revs.
#pragma once
#include <array>

#include "game/layers.h"
#include "game/objects.h"

struct ob_graph : instance {
  static constexpr int points = 20;  // up to the rev limit
  struct reading {
    real value, RPM;
  };
  using curve = std::array<reading, points + 1>;  // the best ones around each point
  curve power, torque;
  curve power_before, torque_before;  // of the last run, to compare
  real graph_set = 1;                 // 0 while a run is measured
  real pedal_held;                    // the run has had gas
  real next_gear_in = 15;             // steps, while a learner's run climbs to its gear
  real pedal_enable;                  // a run has been started, and nothing covers it
  real nos_fade;                      // how far the nitrous button is seen

  ob_graph() { depth = layers::panel; }
  void create() override;
  void destroy() override;
  void step() override;
  void draw() override;

  void start_run();
  static reading peak(const curve& readings);

 private:
  bool in_gear();
  void measure();
  void work_pedals();
  real scale() const;
  void draw_grid(bool ticks) const;
  void draw_curve(const curve& readings, colour c, real alpha) const;
  void draw_figures() const;
};
