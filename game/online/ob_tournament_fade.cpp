/*
 * Darkens the view while a bracket's fade_out is 1.
 */
#include "game/online/ob_tournament_fade.h"

#include "game/online/ob_tournament.h"

OBJECT(ob_tournament_fade);

void ob_tournament_fade::draw() {
  for (auto& bracket : all<ob_tournament>()) {
    if (bracket.fade_out != 1) continue;
    // Grows by 0.1 a draw, so from 0 it takes about ten draws to reach black.
    if (bracket.fade_timer < 1) bracket.fade_timer += 0.1;
    draw_set_colour(c_black);
    draw_set_alpha(bracket.fade_timer);
    draw_rectangle(view_xview - 1, view_yview - 1, view_xview + view_wview + 1, view_yview + view_hview + 1, false);
    draw_set_colour(c_white);
    draw_set_alpha(1);
  }
}
