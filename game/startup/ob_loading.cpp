/*
 * Covers a room while it begins, with a tip and a turning wheel, and before some races an advert.
 * create() and room_start() choose the number of the tip, and step() turns it into text. Going in,
 * step() counts i up to timerset, then fades the cover and destroys it; an advert holds the count.
 * With global.back set it runs the other way: the cover closes and the room changes behind it.
 */
#include "game/startup/ob_loading.h"

#include "content/assets.h"
#include "content/cars.h"
#include "game/car/difficulty.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/online/ob_interstitial.h"
#include "game/race/ob_stage.h"
#include "game/rooms.h"
#include "game/ui/press.h"
#include "game/util/web_page.h"
#include "runner/input.h"

constexpr double cover_step = 0.1, wheel_step = 0.5;
constexpr double loud = 0.7;
// those that teach
constexpr int news_tip = 8, scraping_tip = 12, amber_tip = 13, clutch_tip = 14, battle_tip = 15, flag_tip = 16,
              launch_tip = 17, tires_tip = 18, pedal_tip = 19, early_tip = 20, burnout_tip = 21;
constexpr double shade = 0.55, shade_at_night = 0.3;  // one sees where the race will be
constexpr int tip_band = 54;                          // darker, for the words

OBJECT(ob_loading);
static const in_front of_others(kind_of<ob_loading>, modal::loading);

void ob_loading::create() {
  randomize();
  t = irandom(12);
  // Tip 11 is about removing adverts, which makes no sense where there are none to remove.
  if (t == 11 && (!global.adsEnabled || os_type == os_windows)) t = scraping_tip;
  if (t == news_tip && web_page("social_page").empty()) t = tires_tip;
  // On the way back the cover starts clear and closes; otherwise it starts closed.
  alpha = !global.back;
  mg = 1;
  timerset = here().race ? 50 : 1;
  ad_timer = 100;
  loading_opens_in(timerset);

  if (!here().race || !global.adsEnabled || global.tournament_mode || global.back) return;
  global.ads_counter += 1;
  // The counter runs from 0 to 7 and an advert is due at 1 and 4, so two of eight counted races
  // have one. Races in tournaments or without adverts are not counted.
  if (global.ads_counter > 7) global.ads_counter = 0;
  bool its_turn = global.ads_counter == 1 || global.ads_counter == 4;
  if (!its_turn || os_type == os_windows || instance_exists<ob_interstitial>()) return;
  t = 11;
  // Stops the count in step(), so the race stays covered until the advert ends or gives up.
  ad_playing = 1;
  instance_create<ob_interstitial>(0, 0);
}

// One after the other: to shift, to warm the tires, and the start that these are good for.
static real lesson_with_clutch() {
  static int heard;
  constexpr int lessons[] = {clutch_tip, burnout_tip, launch_tip};
  // Leaves before heard is raised, so other rooms do not use up a lesson of the drag strip.
  if (room != rm_drag) return clutch_tip;
  const int next = lessons[heard++ % 3];
  const bool spins = find_car(global.car_s[global.car_sel].car)->drivetrain != awd;
  // A car with all-wheel drive gets the start in place of the burnout: clutch, launch, launch. The
  // selected car must be known to find_car().
  return next == burnout_tip && !spins ? launch_tip : next;
}

// What he needs to know next comes before what is nice to know.
static real lesson(real otherwise) {
  // The first match wins, so the order below is the order of importance: the rules of the room, a
  // false start, the gears, the car, and last the player's record.
  const real wins = global.highscore[score::wins];
  if (room == rm_cruise && global.ctf) return flag_tip;
  if (room == rm_cruise && global.streetbattle) return battle_tip;
  if (room == rm_drag && global.jumped) return early_tip;
  if (difficulty().gears == gear_change::by_clutch) return lesson_with_clutch();
  if (room == rm_drag && (global.tournament_mode || global.slow_launch)) return launch_tip;
  if (global.car_s[global.car_sel].drop >= scraping) return scraping_tip;
  if (room != rm_drag) return otherwise;
  // Without a win, the pedals are explained until the first loss, and the timing of the start
  // after it.
  if (wins == 0) return global.highscore[score::losses] ? amber_tip : pedal_tip;
  // irandom(1) is 0 or 1, so this comes up half of the time.
  if (wins >= 3 && !global.car_s[global.car_sel].tires_hp && irandom(1)) return tires_tip;
  // irandom(4) is 0 in one of five cases; the other four keep the general tip.
  return irandom(4) ? otherwise : real(difficulty().gears == gear_change::by_lever ? launch_tip : amber_tip);
}

void ob_loading::room_start() {
  alpha = 1;
  // Replaces the choice made in create() with one of the general tips 0 to 6, which lesson() may
  // overrule for a race.
  t = irandom(6);
  if (here().race) t = lesson(t);
}
void ob_loading::room_end() { global.back = 0; }
// The advert must not outlive the cover that it belongs to.
void ob_loading::destroy() { instance_destroy_all<ob_interstitial>(); }

// Numbers without a text give back what was passed in. step() passes the present tip, so the words
// then stay as they are.
static std::string tip_number(real t, const std::string& otherwise) {
  switch (int(t)) {
    case 0: return "SOMEWHERE IN JAPAN";
    case 1: return "NICE RIDE " + global.name + "!";
    case 2: return "YOU SHIFT BY HAND ON MEDIUM, ON HARD AND IN TOURNAMENTS";
    case 3: return "TO EQUIP PARTS HEAD OVER TO YOUR GARAGE";
    case 4: return "OPEN A CRATE FOR A CHANCE TO WIN EXCLUSIVE PARTS!";
    case 5: return "STRETCH YOUR FINGERS OUT";
    case 6: return "IF YOUR CAR IS NOT MOVING, YOU SHOULD RESET GEARING IN GARAGE";
    case 7: return "OVER 1,000,000 DIFFERENT WAYS TO CUSTOMIZE YOUR CAR!";
    case news_tip: return "FOR NEWS/UPDATES, CHECK OUT OUR FACEBOOK PAGE ♥";
    case 9:
      // The rev limit can only be read while a car exists, so without one the tip is about tuning
      // parts.
      return instance_exists<ob_car>() ? "IT LOOKS LIKE YOUR REV LIMITER IS AT " + string(first<ob_car>().REV_LIMIT)
                                       : "TO UNLOCK ADVANCED TUNING OPTIONS, EQUIP PARTS WITH A WRENCH ICON";
    case 10: return "DYNO " + global.car_s[global.car_sel].name + " FOR ACCURATE HP/TQ SPECS";
    case 11: return global.adsEnabled ? "YOU CAN SUPPORT US BY REMOVING THE ADS IN THE IAP STORE." : otherwise;
    case amber_tip: return "LEAVE RIGHT AFTER THE LAST AMBER LAMP. WHO WAITS FOR GREEN LOSES";
    case pedal_tip: return "HOLD THE RIGHT PEDAL (RIGHT ARROW) UNTIL THE TIRES ARE WARM";
    case clutch_tip:
      return room == rm_drag ? "HOLD THE CLUTCH (C) TO SHIFT. LEAVE RIGHT AFTER THE LAST AMBER"
                             : "HARD: HOLD THE CLUTCH (C), PRESS + (SHIFT), LET THE CLUTCH GO";
    case battle_tip: return "WHO IS BEHIND LOSES HEALTH. CATCH HIS SLIPSTREAM, THEN PASS";
    case flag_tip: return "ONLY THE FLAG PAYS. LOST IT? BRAKE AND TOUCH ITS CARRIER FROM BEHIND";
    case launch_tip:
      return difficulty().gears == gear_change::by_lever ? held_start
                                                         : "CLUTCH (C), GAS, 3 AMBERS, AND CLUTCH OUT WITH GREEN";
    case burnout_tip: return "WARM TIRES: CLUTCH (C), REV UP, CLUTCH OUT, GAS AND BRAKE (SPACE)";
    case early_tip: return "TOO EARLY LAST TIME! 3 AMBERS, AND OFF WITH GREEN";
    case tires_tip: return "GRIP WINS TOURNAMENTS: THE PART SHOP SELLS BETTER TIRES";
    case scraping_tip: return "IF YOUR CAR IS SCRAPING ON THE GROUND, ADJUST YOUR SUSPENSION.";
  }
  return otherwise;
}

void ob_loading::step() {
  if (ad_playing && instance_exists<ob_interstitial>()) {
    const std::string status = first<ob_interstitial>().status;
    if (status == "done") {
      ad_playing = 0;
      ad_done = 1;
      instance_destroy_all<ob_interstitial>();
    } else if (status == "fail") {
      ad_playing = 0;
      ad_done = ad_fail = 1;
    } else if (status.empty()) {
      // An advert that reports nothing is given up after about a hundred steps. Any other status
      // leaves the timer alone, and the cover goes on waiting.
      ad_timer -= 1;
      if (ad_timer < 0) ad_playing = 0;
    }
  }

  if (global.back) {
    alpha += cover_step;
    s += wheel_step;
    // Counts only once the cover is closed. From a clear start that makes about ten steps to close
    // and eleven more before the room changes.
    if (alpha >= 1) i += 1;
    if (i > 10) {
      if (here().way_back == rm_title) global.go_garage = 1;
      room_goto(here().way_back);
      global.back = 0;
    }
  } else {
    if (i > timerset) alpha -= cover_step;
    if (alpha > 0) {
      // While a race waits, mg sinks by 0.01 a step, from 1 to about 0.5 in fifty steps; during
      // the fade it climbs by 0.07 a step, back up to 1 at most.
      if (i > timerset) mg = min(mg + 0.07, 1);  // the sound opens with the picture
      else if (mg > 0) mg -= 0.01;
      audio_master_gain(global.sound_v ? loud * mg : 0);
    }
    // For a race this is 50 / 5 = 10, which alpha never reaches, so the engine is on from the
    // first step.
    if (alpha <= timerset / 5) global.engine_on = 1;
    if (alpha <= 0) {
      global.engine_on = 1;
      instance_destroy();
    }
    // Held while an advert plays; i then cannot pass timerset, and the fade does not begin.
    if (!ad_playing) i += 1;
    s += wheel_step;
  }
  loading_opens_in(timerset - i);
  tip = tip_number(t, tip);
}

void ob_loading::draw() {
  const bool race = here().race;
  real right = view_xview + view_wview, bottom = view_yview + view_hview;
  const bool see_venue = race && !global.back;
  // Before a race the venue shows through, more at night, when the picture is dark already. The
  // way back closes completely, so that the change of rooms is hidden.
  draw_set_alpha(see_venue ? alpha * (global.night ? shade_at_night : shade) : alpha);
  draw_set_colour(c_black);
  draw_rectangle(view_xview - (race ? 150 : 80), view_yview - (race ? 10 : 30), right + 40, bottom + 40, false);
  // A second layer over the first: by day 0.45 of 0.45 gets through, about a fifth, which keeps
  // the words readable.
  if (see_venue) draw_rectangle(view_xview - 150, bottom - tip_band, right + 40, bottom + 40, false);
  draw_set_alpha(alpha);
  // The words go as soon as the fade begins. With the timerset of 1 that create() gives outside
  // races, neither wheel nor tip is drawn.
  if (alpha > 0.8 && timerset > (race ? 8 : 10)) {
    if (race || !instance_exists<ob_interstitial>())
      draw_sprite_ext(sprite40, s, right - (race ? 54 : 80), bottom - (race ? 34 : 18), 2, 2, 0, c_white, alpha);
    draw_set_colour(c_white);
    draw_set_font(race ? global.pixel_font : fnt_tinypixel);
    draw_set_halign(fa_left);
    draw_text_plain(view_xview + (race ? 18 : 20), bottom - 34, tip);  // holds names that players typed
  }
  draw_set_alpha(1);
  draw_set_colour(c_white);
}
