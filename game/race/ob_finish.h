// The gate over the finish line. The cars drive through: two of its posts stand behind them, two before them.
#pragma once
#include "game/objects.h"

DECLARE_OBJECT(ob_finish);

struct ob_finish : instance {
  static constexpr int between_lanes = 260;  // room y of its picture

  void create() override;
  void draw() override;
  real line() const;
};
