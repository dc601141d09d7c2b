/*
 * Turns the numbers of skins and outfits into sprites, and moves and draws somebody on foot. A
 * number below first_woman is a place in the men's lists; from there on, less first_woman, it is
 * one in the women's. walk() changes px and the picture p, but draw_figure() reads neither, so its
 * caller has to work them into the frame and x.
 */
#include "game/ui/figure.h"

#include "game/util/anchor.h"

constexpr int paces = 100;  // how far anybody strolls

// The place in a list is the number, so an entry put in anywhere but at the end changes what the
// numbers after it look like.
static constexpr sprite_asset skins[] = {sp_player_skin_1, sp_player_skin_2,  sp_player_skin_3,  sp_player_skin_4,
                                         sp_player_skin_5, sp_player_skin_6,  sp_player_skin_7,  sp_player_skin_8,
                                         sp_player_skin_9, sp_player_skin_10, sp_player_skin_11, sp_player_skin_12},
                              skins_g[] = {sp_player_g_skin_1,  sp_player_g_skin_2,  sp_player_g_skin_3,
                                           sp_player_g_skin_4,  sp_player_g_skin_5,  sp_player_g_skin_6,
                                           sp_player_g_skin_7,  sp_player_g_skin_8,  sp_player_g_skin_9,
                                           sp_player_g_skin_10, sp_player_g_skin_11, sp_player_g_skin_12,
                                           sp_player_g_skin_13, sp_player_g_skin_14},
                              outfits[] = {sp_player_outfit_1,  sp_player_outfit_2,  sp_player_outfit_3,
                                           sp_player_outfit_4,  sp_player_outfit_5,  sp_player_outfit_6,
                                           sp_player_outfit_7,  sp_player_outfit_8,  sp_player_outfit_9,
                                           sp_player_outfit_10, sp_player_outfit_11, sp_player_outfit_12,
                                           sp_player_outfit_13, sp_player_outfit_14},
                              outfits_g[] = {sp_player_g_outfit_1, sp_player_g_outfit_2, sp_player_g_outfit_3,
                                             sp_player_g_outfit_4, sp_player_g_outfit_5, sp_player_g_outfit_6,
                                             sp_player_g_outfit_7, sp_player_g_outfit_8, sp_player_g_outfit_9};

static sprite pick(std::span<const sprite_asset> men, std::span<const sprite_asset> women, real number) {
  const auto& set = number >= first_woman ? women : men;
  const real n = number >= first_woman ? number - first_woman : number;
  // 1003 gives the fourth of the women's; 1014 is past the end of both their lists and gives the
  // first man's.
  return n >= 0 && n < set.size() ? set[size_t(int(n))] : men[0];
}
sprite skin_of(real number) { return pick(skins, skins_g, number); }
sprite outfit_of(real number) { return pick(outfits, outfits_g, number); }

static real next(std::span<const sprite_asset> men, std::span<const sprite_asset> women, real number, int by) {
  const bool woman = number >= first_woman;
  const real first = woman ? first_woman : 0, count = woman ? women.size() : men.size();
  // Adding count keeps the sum from falling below zero for -1: skin 0 gives mod(11, 12) = 11.
  // Outfit 1008 with 1 gives mod(18, 9) = 0, so 1000.
  return first + mod(number - first + by + count, count);
}
real next_skin(real number, int by) { return next(skins, skins_g, number, by); }
real next_outfit(real number, int by) { return next(outfits, outfits_g, number, by); }

driver_head head_of(real skin) {
  return skin >= first_woman ? driver_head{sp_head_g, skin - first_woman} : driver_head{sp_head, skin};
}
// the last man's is the police officer's
real any_head(const sprite& heads) { return irandom(sprite_get_number(heads) - (heads == sp_head ? 2 : 1)); }

void figure::walk(const gait& g) {
  if (stop_walk) {
    pface = 2;
    pxx = 10;
    px = paces - 1;
    p = 0;
  } else {
    const bool at_end = px >= paces || px <= -paces;
    if (at_end) pxx = xx = p = 0;
    // Until the dice show 10, one chance in 31 a call, he stands, and pface is thrown anew each
    // time. Once he walks he keeps on until an end of his stretch, or until g turns him back.
    if (pxx != 10) {
      pxx = irandom(30);
      pface = irandom(2);
    }
    if (g.too_far_right) pface = 2;
    else if (g.too_far_left) pface = 1;
    else if (px >= paces && pface == 1) pface = 0;
    if (pxx == 10 && pface == 0) {
      pxx = xx = p = 0;
      pface2 = 1;
    } else if (pxx == 10) {
      pface2 = pface == 1 ? 1 : -1;
      xx = g.speed * pface2;
      // Picture 0 is the standing one, so the steps go round from 1 on.
      p = wrap(p + g.swing, 1, sprite_get_number(sp_people));
    }
  }
  px += xx;
}

// Both layers are drawn with one frame, so skins and outfits need their pictures in the same
// order.
void figure::draw_figure(real frame, real x, real y, real xscale, real yscale, colour c, real alpha) const {
  for (const sprite& layer : {skin_sprite, outfit_sprite})
    draw_sprite_ext(layer, frame, x, y, xscale, yscale, 0, c, alpha);
}
