// What a difficulty asks of the player, and how his rival drives.
#pragma once
#include "content/frames/menu.h"
#include "game/global.h"

enum class gear_change { automatic, by_lever, by_clutch };  // with the clutch he rolls to the line himself, too

struct difficulty_row {
  int level;  // as `global.difficulty` has it
  int card;   // frame of sp_racemenu
  gear_change gears;
  bool teaches = false;     // the rival reacts like a person until the player has won a few races
  int shift, power, speed;  // the rival's, beside the player's own: steps that a shift takes longer, hp, top speed
  int handicap = 0;         // how much quicker and stronger he is if only the player's car drives all wheels

  constexpr double pay() const { return level * 0.25 + 0.5; }
};

// In the order of their cards: the middle one, left, right. Four would lie as the third, second, fourth and first.
// clang-format off
constexpr difficulty_row difficulties[] = {
    {.level = 2, .card = race_card::medium, .gears = gear_change::by_lever,
     .shift = 22, .power = -10, .speed = -3, .handicap = 4},
    {.level = 1, .card = race_card::easy, .gears = gear_change::automatic, .teaches = true,
     .shift = 14, .power = -10, .speed = -5},
    {.level = 3, .card = race_card::hard, .gears = gear_change::by_clutch,
     .shift = 20, .power = -10, .speed = -1},
};
// clang-format on

inline const difficulty_row& difficulty() {
  for (auto& chosen : difficulties)
    if (chosen.level == global.difficulty) return chosen;
  return difficulties[0];
}
