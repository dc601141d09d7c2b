/*
 * Darkens the view by a tenth more per frame while a tournament's fade_out is 1, counting in its
 * fade_timer.
 */
#include "game/race/ob_tournament_fade.h"

#include "game/race/ob_tournament.h"
#include "game/util/shapes.h"

OBJECT(ob_tournament_fade);

void ob_tournament_fade::draw() {
  for (auto& bracket : all<ob_tournament>()) {
    if (bracket.fade_out != 1) continue;
    if (bracket.fade_timer < 1) bracket.fade_timer += 0.1;
    draw_darkness(bracket.fade_timer);
  }
}
