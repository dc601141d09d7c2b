/*
 * Decides which badge a record earns, and shows new ones one after the other.
 * award_badge_when_reached() compares the old and the new record through badge_reached() and
 * passes a new badge to award_badge(), which creates a banner or adds to the waiting list of the
 * one on screen. A banner that ends hands its list back to award_badge().
 */
#include "game/ui/ob_badge_award.h"

#include "game/global.h"
#include "game/util/shapes.h"

OBJECT(ob_badge_award);

namespace {
// The place here is the badge's number and also its frame in sp_badges, so a new text goes at the
// end.
constexpr const char* award_texts[] = {
    "BEGINNER Badge: LVL 1 Reached",
    "AMATEUR Badge: LVL 50 Reached",
    "PRO Badge: LVL 100 Reached",
    "SILVER WIN Badge: 500 Wins Reached",
    "GOLD WIN Badge: 1000 Wins Reached",
    "BRONZE 1/4M Badge: Time Below 8.2s",
    "SILVER 1/4M Badge: Time Below 7.2s",
    "GOLD 1/4M Badge: Time Below 6.2s",
    "BRONZE 1/2M Badge: Time Below 12.5s",
    "SILVER 1/2M Badge: Time Below 11.5s",
    "GOLD 1/2M Badge: Time Below 10.5s",
    "BRONZE 1M Badge: Time Below 20.3s",
    "SILVER 1M Badge: Time Below 19.3s",
    "GOLD 1M Badge: Time Below 18.3s",
    "2FAST Badge: 300 MPH Reached",
    "DESIGNER Badge: 10 Custom Liveries Owned",
    "TOURNAMENT Badge: 10 Wins",
    "TOURNAMENT Badge: 50 Wins",
    "TOURNAMENT Badge: 100 Wins",
    "2FAST Badge: 360 MPH Reached",
    "DESIGNER Badge: 25 Custom Liveries Owned",
    "DESIGNER Badge: 50 Custom Liveries Owned",
    "DIAMOND 1/4M Badge: Time Below 5.9s",
    "DIAMOND 1/2M Badge: Time Below 10.2s",
    "DIAMOND 1M Badge: Time Below 18s",
};

// the best comes last; a time has to be shorter than its mark, all else at least as much
const std::vector<std::pair<real, real>> marks[badge::kinds] = {
    {{-INFINITY, 0}, {50, 1}, {100, 2}},
    {{500, 3}, {1000, 4}},
    {{8200, 5}, {7200, 6}, {6200, 7}, {5900, 22}},
    {{12500, 8}, {11500, 9}, {10500, 10}, {10200, 23}},
    {{20300, 11}, {19300, 12}, {18300, 13}, {18000, 24}},
    {{10, 15}, {25, 20}, {50, 21}},
    {{300, 14}, {360, 19}},
    {{10, 16}, {50, 17}, {100, 18}},
};
}  // namespace

std::string award_text(real badge_num) {
  // Miles times 1.6: 300 gives 480, and 360 gives 576.
  if (global.kmh && badge_num == 14) return "2FAST Badge: 480 KMH Reached";
  if (global.kmh && badge_num == 19) return "2FAST Badge: 576 KMH Reached";
  return badge_num >= 0 && badge_num < std::size(award_texts) ? award_texts[int(badge_num)] : "";
}

void award_badge(real badge_num) {
  if (auto& shown = first<ob_badge_award>(); instance_exists<ob_badge_award>()) return shown.next.push_back(badge_num);
  // create() sets badge_num to -1, so the number is given afterwards.
  instance_create<ob_badge_award>(0, 0).badge_num = badge_num;
}

real badge_reached(int kind, real record) {
  const bool time = kind == badge::quarter_mile || kind == badge::half_mile || kind == badge::mile;
  real reached = -1;
  // The last mark that holds wins: a time of 7000 is below 8200 and 7200 but not 6200, so badge 6.
  // Exactly 7200 still gets 5, and -1 means none.
  for (auto [mark, badge_num] : marks[kind])
    if (time ? record < mark : record >= mark) reached = badge_num;
  return reached;
}

real badge_after(int kind, real badge_num) {
  real after = -1;
  // Goes from the best downwards and keeps the one it passed last: for badge 6 it passes 22 and 7,
  // and returns 7. The best badge gives -1, and -1 gives the kind's first badge.
  for (auto better = marks[kind].rbegin(); better != marks[kind].rend() && better->second != badge_num; ++better)
    after = better->second;
  return after;
}

void award_badge_when_reached(int kind, real before, real now) {
  // Only the best badge reached counts: from level 40 to 120 it awards 2 and leaves out 1.
  if (const real reached = badge_reached(kind, now); reached != badge_reached(kind, before)) award_badge(reached);
}

void ob_badge_award::create() {
  fade_timer = 60;
  fade_alpha = 1;
  badge_num = -1;
  badge_glow = badge_glow_in = 1;
  audio_play_sound(snd_badge, 0, false);
}

void ob_badge_award::step() {
  if (fade_alpha == 0) {
    // Destroyed first, or award_badge() would put the list back on this banner. The first of next
    // then opens a new one, and the others queue up there.
    instance_destroy();
    for (real badge : next) award_badge(badge);
    return;
  }
  if (fade_timer > 0) fade_timer -= 1;
  else if (fade_alpha > 0) fade_alpha -= 0.1;

  // the picture lights up once
  if (badge_glow_in) {
    // Falls from 1 to 0 and then rises again; draw() adds the picture at fade_alpha less this, so
    // it is brightest at 0.
    if (badge_glow > 0) badge_glow -= 0.1;
    else badge_glow_in = 0;
  } else if (badge_glow < 1) {
    badge_glow += 0.1;
  }
  // Looked up in each step, as badge_num isn't known yet in create().
  award_string = award_text(badge_num);
}

void ob_badge_award::draw() {
  const real left = view_xview, top = view_yview;
  draw_sprite_ext(sp_leaderlabel, 4, left, top + 60, 1.5, 1.5, 0, c_white, fade_alpha);
  if (badge_num > -1) {
    draw_sprite_ext(sp_badges, badge_num, left + 129, top + 72, 1.5, 1.5, 0, c_white, fade_alpha);
    if (badge_glow < 1) {
      draw_set_blend_mode(bm_add);
      draw_sprite_ext(sp_badges, badge_num, left + 129, top + 72, 1.5, 1.5, 0, c_white,
                      clamp(fade_alpha - badge_glow, 0, 1));
      draw_set_blend_mode(bm_normal);
    }
  }
  if (!award_string.empty()) {
    draw_set_alpha(fade_alpha);
    draw_set_halign(fa_left);
    draw_set_font(global.pixel_font);
    draw_text_shadow(left + 5, top + 90, award_string, merge_colour(c_white, c_silver, 0.4), c_black, 2);
    draw_set_halign(fa_right);
    draw_set_alpha(1);
  }
}
