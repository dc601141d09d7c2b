// What is seen of a tournament. The cars of a match draw themselves.
#include "game/global.h"
#include "game/race/ob_stage.h"
#include "game/race/ob_tournament.h"
#include "game/util/anchor.h"

namespace {
// of the board, as it is painted
constexpr int board_width = 624, board_height = 312;
// Upper left corners of the 14 places on the painted board, top row first: 0 and 1 are the final,
// 2 to 5 the semifinals, 6 to 13 the quarterfinals. An even slot and the odd one after it meet in
// one match, which the mirrored heads and slot / 2 rely on.
constexpr struct {
  int x, y;
} slots[] = {{247, 0},  {333, 0},   {89, 113},  {175, 113}, {404, 113}, {490, 113}, {9, 230},
             {95, 230}, {166, 230}, {252, 230}, {324, 230}, {410, 230}, {481, 230}, {567, 230}};
// A low view cuts up to 30 rows of pixels out after 66 and after 180. The cuts end at 96 and 210
// at most, still above the slots at 113 and 230, so a larger limit must stay short of those.
constexpr int gap_1 = 66, gap_2 = 180, most_squeeze = 30;  // only lines cross the gaps between its rows
constexpr int below_bar = 20;
int row_of(int slot) { return slot < 2 ? 0 : slot < 6 ? 1 : 2; }

real popped(real a) { return clamp(a, 0, 1); }

template <class Draw>
void shining(Draw draw) {
  draw_set_blend_mode(bm_add);
  draw();
  draw_set_blend_mode(bm_normal);
}
}  // namespace

void ob_tournament::draw() {
  draw_scenery();
  // Comes before the badge even when no bracket is drawn, since draw_badge reads xx and y_badge,
  // which are set here.
  place_bracket();
  const bool won = global.tournament_status == tournament::complete;
  if (!show_matchup) draw_bracket();
  else if (!won) draw_match();
  else if (win_timer <= 40) draw_win();
  draw_badge();
  draw_money();
}

void ob_tournament::draw_scenery() {
  draw_background(bg_tourn_back, -50, offset_yview(background_get_height(bg_tourn_back), "bottom"));
  part_system_drawit(partAir);
  // Doubles the product of the two colours: mid grey in the overlay leaves the scene as it is,
  // darker parts dim it and brighter ones light it up.
  draw_set_blend_mode_ext(bm_dest_colour, bm_src_colour);
  draw_sprite_stretched_ext(sp_overlay_light, 0, view_xview, view_yview, view_wview, view_hview, c_white, 1);
  draw_set_blend_mode(bm_normal);
}

// ---- the bracket

void ob_tournament::place_bracket() {
  const bool stays = post_setup_timer > 0;
  // Half of what the height lacks goes to each gap: a view 270 high gives (320 - 270) / 2 = 25,
  // and the board shrinks from 312 to 262.
  squeeze = clamp((board_height + 8 - view_hview) * 0.5, 0, most_squeeze);
  const real centred = max(view_yview + view_hview * 0.5 - 150 + squeeze, view_yview + below_bar);
  xx = offset_xview(board_width, "center");
  // A fifth of the remaining way per frame. Once post_setup_timer has run out the target lies
  // below the view, and the bracket sinks away while the badge leaves upwards.
  yy = lerp(yy, stays ? centred : view_yview + view_hview + 50, 0.2);
  y_badge = stays ? yy + 106 - squeeze : lerp(y_badge, view_yview - 200, 0.3);
}

real ob_tournament::slot_x(int slot) const { return xx + slots[slot].x; }
// Row 1 moves up by one squeeze and row 2 by two: at 25, slot 6 stands at yy + 230 - 50.
real ob_tournament::slot_y(int slot) const { return yy + slots[slot].y - squeeze * row_of(slot); }

void ob_tournament::draw_bracket() {
  // The board is drawn as three strips that leave out the squeezed rows. At 25 the second takes 91
  // to 180 and ends at yy + 155, just where the third, cut from 205 on, begins.
  const real from_2 = gap_1 + squeeze, from_3 = gap_2 + squeeze;
  draw_sprite_part(sp_tournament, 0, 0, 0, board_width, gap_1, xx, yy);
  draw_sprite_part(sp_tournament, 0, 0, from_2, board_width, gap_2 - from_2, xx, yy + gap_1);
  draw_sprite_part(sp_tournament, 0, 0, from_3, board_width, board_height - from_3, xx, yy + gap_2 - squeeze);
  draw_heads();
  draw_decided();

  const int mine(global.tournament_positions[0]);
  shining([&] { draw_sprite(sp_tournament_shine, shine.frame - 1, slot_x(mine), slot_y(mine)); });
  draw_sprite(sp_dialogue_arrow, 1, slot_x(mine) + 25, slot_y(mine) + 7);

  // Winning the final leaves no old slot behind for draw_decided to mark, so the winner's mark is
  // set here, over the slot where he stands now.
  if (global.tournament_status != tournament::complete || pre_setup_timer > 50) return;
  if (win_anim > 0) win_anim -= 1;
  draw_win_mark(mine, win_anim / 10);
}

// Whoever has moved up is still seen where he was.
void ob_tournament::draw_heads() {
  for (int e = 0; e < 8; e++) {
    const auto& driver = global.tournament_player[e];
    for (real slot : {global.tournament_positions[e], driver.quarter_slot, driver.semi_slot}) {
      if (slot < 0 || driver.head < 0) continue;
      const int s(slot), faces = s % 2 ? -1 : 1;  // each other
      draw_sprite_ext(e ? driver.head_sprite : sp_player_head, e ? driver.head : player_skin,
                      slot_x(s) + (s % 2 ? 35 : 13), slot_y(s) + 33, 2 * faces, 2, 0, c_white, 1);
    }
  }
}

void ob_tournament::draw_decided() {
  for (auto left : {&entrant::quarter_slot, &entrant::semi_slot})
    for (auto& driver : global.tournament_player) {
      if (driver.*left < 0) continue;
      const int slot(driver.*left);
      if (setup_animation[slot] > 0) setup_animation[slot] -= 1;
      // Cover frames go by match, not by slot: 6 and 7 both give frame 3, placed from the board's
      // corner.
      draw_sprite(sp_tournament_cover, slot / 2, xx, yy - squeeze * row_of(slot));
      draw_win_mark(slot, setup_animation[slot] / 10);
    }
}

void ob_tournament::draw_win_mark(int slot, real anim) {
  draw_sprite_ext(sp_tournament_mini_win, 0, slot_x(slot) + 24, slot_y(slot) + 47, 1 + anim, 1 + anim, 0, c_white,
                  1 - anim);
}

void ob_tournament::draw_badge() {
  // The glide towards 200 above the view slows down without quite arriving, so the badge is given
  // up at 150.
  if (y_badge <= view_yview - 150) return;
  const real x_of = xx + board_width / 2;
  draw_sprite(sp_tournament_badge, tournament_entered().badge, x_of, y_badge);
  if (!tournament_entered().star) return;
  shining([&] {
    draw_sprite_ext(sp_tournament_badge_shine, shine2.frame - 1, x_of, y_badge, 1, 1, 0, c_white, 0.5);
    draw_sprite_ext(sp_tournament_star_glow, 0, x_of, y_badge, 1, 1, 0, c_white, popped(badge_glow_alpha));
  });
}

// ---- the match

void ob_tournament::draw_match() {
  const real x_of = view_xview + view_wview * 0.5, y_of = view_yview + view_hview * 0.5;
  draw_sprite_ext(sp_tournament_match, 0, x_of, y_of, 1, match_bar_scale, 0, c_white, 1);
  shining([&] { part_system_drawit(ps_lines); });

  if (vs_si >= 0) {
    const real pop = matchup_countdown_effect;
    const auto emblem = [&](real alpha) {
      // The emblem is stretched upright by as much as the bar still lacks: with match_bar_scale at
      // 0.4 it is 1.6 high, and the pop is added in both directions.
      draw_sprite_ext(sp_tournament_match, vs_si, x_of, y_of, 1 + pop, 2 - match_bar_scale + pop, 0, c_white,
                      popped(alpha));
    };
    emblem(1 - pop);
    shining([&] { emblem(badge_glow_alpha - pop); });
  }

  const std::string& round = global.tournament_status;
  const real caption = round == tournament::quarter ? 3
                       : round == tournament::semi  ? 4
                                                    : 5,
             size = 2 - match_title_scale;
  draw_sprite_ext(sp_tournament_match, caption, x_of, y_of - 50, size, size, 0, c_white, match_title_scale);

  // where the loading screen goes on with it, which is too soon gone for a newcomer
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_left);
  draw_text(view_xview + 18, view_yview + view_hview - 34, std::string(held_start) + "#THEN CHANGE GEARS AT HIGH REVS");
}

// ---- the final is won

void ob_tournament::draw_win() {
  const real x_of = view_xview + view_wview * 0.5, y_of = view_yview + view_hview * 0.5;
  if (win_anim > 0) win_anim -= 2;
  const real opened = win_final_lerp / 10, pop = win_anim / 10;

  var_win_spin += 2;
  shining([&] {
    // Both rays hold back until the lettering has nearly shrunk to its size. At rest they show at
    // 0.1 and 0.15, turning against each other.
    draw_sprite_ext(sp_win, 1, x_of, y_of - 20, 1, 1, var_win_spin, c_white, popped(0.1 - pop));
    draw_sprite_ext(sp_win, 1, x_of, y_of - 20, 1, 1, var_win_spin * -0.75, c_white, popped(0.15 - pop));
  });
  const auto lettering = [&](real alpha) {
    draw_sprite_ext(sp_win, 0, x_of, y_of - 70 * opened, pop + 0.5, pop + 0.5, 0, c_white, popped(alpha));
  };
  lettering(1 - pop);
  shining([&] { lettering(badge_glow_alpha - pop); });
  if (opened <= 0) return;

  const real panel_y = y_of - 30 * opened;
  draw_sprite_ext(sp_tournament_reward, 0, x_of, panel_y, 1, opened, 0, c_white, 1 - pop);
  draw_sprite_ext(sp_tournament_reward, 1, x_of, panel_y, 1, 1, 0, c_white, popped(win_reward_fade));
  const real prize = win_reward_1, trophy = win_reward_4;
  draw_sprite_ext(sp_tournament_reward, tournament_entered().prize, x_of, panel_y, 2 - prize, 2 - prize, 0, c_white,
                  prize);
  if (trophy <= 0) return;
  const std::string wins = string(global.highscore[score::tournaments]);
  const real right = x_of + (string_length(wins) + 20) * 0.5;
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_right);
  draw_set_alpha(trophy);
  draw_text_transformed(right - 10, y_of + 92, wins, 2 - trophy, 2 - trophy, 0);
  draw_set_alpha(1);
  draw_sprite_ext(sp_tournament_reward, 5, right, panel_y + 120, 2 - trophy, 2 - trophy, 0, c_white, trophy);
}

// The purse is counted before the winner's eyes, not earlier.
void ob_tournament::draw_money() {
  draw_set_alpha(1);
  draw_top_bar(1);
  // Until this holds the counters keep the old totals, for draw_counters is given the previous
  // values, and those of diamonds and crates are brought up to date below.
  const bool counted = global.tournament_status != tournament::complete || win_reward_timer <= 30;
  if (counted) {
    notice_money();
    global.diamondsprevious = global.diamonds;
    global.cratesprevious = global.crates;
  }
  draw_counters(global.moneyprevious, global.diamondsprevious, global.cratesprevious, 1);
}
