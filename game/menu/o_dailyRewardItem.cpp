/*
 * Shows one prize tile at a time from start to end without input: the two functions fill it right
 * after making it, step() runs its clock, and draw() places the items by their number. The light
 * fades in, stays until v_itemTimer has run out, and takes the items with it when it goes.
 */
#include "game/menu/o_dailyRewardItem.h"

#include "game/global.h"
#include "game/layers.h"
#include "game/ui/press.h"
#include "game/util/shapes.h"

OBJECT(o_dailyRewardItem);
static const in_front of_others(kind_of<o_dailyRewardItem>, modal::daily_prize);

// where the items stand: the first one in the middle of three
constexpr int places[][3] = {{0}, {-90, 90}, {0, 180, -180}};

void daily_reward_show(const std::string& title, const std::vector<reward_item>& items) {
  auto& tile = instance_create<o_dailyRewardItem>(0, 0);
  tile.v_itemTitle = title;
  tile.items = items;
}

void slot_reward_show(const std::vector<rws_reward>& won) {
  const auto shown = slot_reward_items(won);
  // A win with nothing to show makes no tile. The title counts what was won, not what is shown of
  // it.
  if (!shown.empty()) daily_reward_show(won.size() > 1 ? "MEGA WIN!" : "YOU WIN!", shown);
}

void o_dailyRewardItem::step() {
  // From 8 to 2 in six steps.
  if (v_itemScale > 2) v_itemScale -= 1;
  v_animRotation += 5;
  if (v_itemTimer > 0) {
    v_animAlpha = min(v_animAlpha + 0.1, 1);
    v_itemTimer -= 1;
  } else if (v_animAlpha > 0) {
    v_animAlpha -= 0.1;
    v_itemAlpha -= 0.1;
  } else {
    instance_destroy();
  }
}

void o_dailyRewardItem::draw() {
  const real middle = view_xview + view_wview / 2, centre = view_yview + view_hview / 2;
  // The alphas fall by 0.1 and may end a little below 0, hence the clamps.
  draw_darkness(clamp(v_animAlpha * 0.7, 0, 1));
  draw_set_blend_mode(bm_add);
  for (real turned : {-v_animRotation, v_animRotation * 0.6})
    draw_sprite_ext(s_rewardGlare, 0, middle, centre, 1, 1, turned, c_white, clamp(v_animAlpha * 0.2, 0, 1));
  draw_set_blend_mode(bm_normal);

  draw_set_font(global.pixel_font);
  draw_set_alpha(v_itemAlpha);
  draw_set_halign(fa_center);
  draw_set_valign(fa_middle);
  for (size_t n = 0; n < items.size(); n++) draw_item(items[n], middle + places[items.size() - 1][n], centre);
  draw_text_shadow(middle, centre - 80, v_itemTitle, c_white, c_black, 2, 1.5);
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
  draw_set_alpha(1);
}

void o_dailyRewardItem::draw_item(const reward_item& shown, real at_x, real at_y) const {
  // Pictures from s_slotItems are drawn twice as large as others, so both kinds go through the
  // same shrinking.
  const real size = v_itemScale * (shown.picture == sprite(s_slotItems) ? 1 : 0.5);
  const auto picture = [&](real lower, colour tone, real alpha) {
    draw_sprite_ext(shown.picture, shown.frame, at_x, at_y + lower, size, size, 0, tone, alpha);
  };
  picture(4, c_black, v_itemAlpha * 0.5);
  picture(0, c_white, v_itemAlpha);
  draw_sprite_ext(s_spinTextUnder, 1, at_x, at_y + 69, 1, 1, 0, c_white, v_animAlpha);
  draw_sprite_ext(s_spinTextUnder, 0, at_x, at_y + 60, 1, 1, 0, c_white, v_animAlpha);
  draw_text_shadow(at_x, at_y + 78, shown.name, merge_colour(c_white, c_blue, 0.3), c_black);
  draw_text_shadow(at_x, at_y + 60, shown.amount, c_white, c_black);
}
