/*
 * Shows the title, the START button and then the menu, and sends the player on to other rooms and
 * panels. step takes the presses, begin_step lets places glide towards their targets, and draw
 * moves the fades on before it paints, so the pace of the opening hangs on draw too. The alpha
 * values are gates as well as looks: START and the five main buttons answer only when nearly
 * opaque. start belongs to one visit, while global.start_game and global.game_menu outlast it and
 * let later visits skip the opening.
 */
#include "game/menu/ob_start_menu.h"

#include "content/frames/menu.h"
#include "game/data/savegame.h"
#include "game/global.h"
#include "game/menu/o_dailyReward.h"
#include "game/menu/ob_blossom.h"
#include "game/online/krws.h"
#include "game/online/social.h"
#include "game/rooms.h"
#include "game/ui/notices.h"
#include "game/ui/press.h"
#include "game/util/ease.h"
#include "game/util/format.h"
#include "runner/services.h"

OBJECT(ob_start_menu);

namespace {
constexpr real sky = -600, rest = 100, behind_panel = 24;

// On low, wide screens everything moves together about the middle.
real fit(double least) { return clamp(view_hview / global.base_h, least, 1); }
// Drawing and touching both take 50 off again, so the buttons close up about the middle of the
// view. The places are 20, 60, 100, 140 and 180 at full height, and 26, 58, 90, 122 and 154 at a
// fit of 0.8.
real button_place(int n) { return 50 + (40 * n - 30) * fit(0.8); }

constexpr int pause_before_reminder = 40;
constexpr int light_rests = 180;

// The order matters: these numbers index the places of the buttons and are added to
// menu_button::race to find their pictures.
enum { race, garage, dealership, parts_store, options };

// A small button: its picture, its place and its touch area. A negative number counts from the right or lower edge.
struct small_button {
  int frame;
  real x, y, left, top, right, bottom;
  // Points at a colour field of the menu, so the buttons below can be constants while
  // small_buttons writes the tint and draw reads it.
  colour ob_start_menu::*tint;

  // In a view 700 wide, 39 lies 39 from the left edge and -58 lies at 642.
  static real across(real at) { return view_xview + at + (at < 0 ? view_wview : 0); }
  static real down(real at) { return view_yview + at + (at < 0 ? view_hview : 0); }
  box area() const { return {across(left), down(top), across(right), down(bottom)}; }
  void draw(const ob_start_menu& menu, real alpha) const {
    draw_sprite_ext(sp_buttons, frame, across(x), down(y), 1, 1, 0, menu.*tint, alpha);
  }
};
const small_button profile{menu_button::profile, 39, 24, 3, 0, 70, 40, &ob_start_menu::profile_c};
const small_button leaderboards{menu_button::records, 109, 24, 73, 0, 140, 40, &ob_start_menu::leaderboard_c};
const small_button store{menu_button::open_store, -58, -29, -104, -48, -12, -10, &ob_start_menu::holiday_c};
// Shares its place with the store. The two never answer together: the store needs Windows or a
// login, and this one needs neither to be so.
const small_button login{menu_button::login, -58, -29, -104, -48, -12, -10, &ob_start_menu::button_facebook_login_c};
const small_button daily_reward{menu_button::reward, -58, -71, -104, -90, -12, -52, &ob_start_menu::button_reward_c};
const small_button photo_page{menu_button::photo_page, 30, -30, 12, -48, 48, -10, &ob_start_menu::button_twitter_c};
const small_button social_page{menu_button::social_page, 80, -30, 68, -48, 92, -10, &ob_start_menu::button_facebook_c};
const small_button website{menu_button::website, 130, -30, 112, -48, 148, -10, &ob_start_menu::button_website_c};
const struct {
  const small_button& button;
  int text_i;
  const char* page;
  bool there() const { return !web_page(page).empty(); }
} links[] = {{photo_page, 3, "photo_page"}, {social_page, 2, "social_page"}, {website, 0, "website"}};

bool can_log_in() { return os_type != os_windows && facebook_available() && !global.facebook_did_login; }
}  // namespace

void ob_start_menu::create() {
  view_yview = sky;
  for (int slot = 0; slot < 2; slot++) background_xscale[slot] = background_yscale[slot] = 0.375;
  // At -45 the title already counts as out of the way in fade, so the five buttons need not wait
  // for it.
  if (global.start_game) title_y = current_title_y = -45;
  if (global.game_menu) {  // seen before: no opening
    // Already past the 0.5 at which fade brings the view down, and one step short of what alpha_b
    // waits for.
    alpha_l = 0.8;
    scale = 0.5;
    for (int n = 0; n < 5; n++) main_button_y[n] = current_main_button_y[n] = button_place(n);
  }
  view_yoffset = view_hview - global.base_h;
  money_lerp = global.money;
  look_for_kept_login();
}

// Whoever comes back to the menu has left his race or tournament.
void ob_start_menu::room_start() {
  // The stake is zeroed as it is read, so it is reported once at most. It is told as lost only if
  // START has not yet been pressed in this run; otherwise it is dropped silently.
  if (const real lost = std::exchange(global.fee_at_stake, 0); lost > 0 && !global.start_game) {
    tell("NOTICE###You left a tournament.#Your Bet of $" + string_thousands(lost) + " is lost.");
    savegame_save();  // at once: nothing else is saved before START
  }
  global.difficulty = 1;
  global.rain = 0;
  global.ctf = global.streetbattle = 0;
  global.drag_track = track::none;
  global.tournament_mode = global.tournament_bet = 0;
  global.tournament_status = global.tournament_type = tournament::none;
  global.tournament_time_best = 199999;
  for (int n = 0; n < 8; n++) {
    global.tournament_positions[n] = n ? -1 : 0;
    auto& seat = global.tournament_player[n];
    // The seat is wiped as a whole, so the portrait has to be put aside first and handed back
    // afterwards.
    auto portrait = seat.head_sprite;
    seat = {};
    seat.head = n ? -1 : 0;
    seat.head_sprite = portrait;
  }
  global.tournament_car = {};
}

void ob_start_menu::begin_step() {
  glide(current_view_y, view_y, update_speed);
  for (int twice = 0; twice < 2; twice++) glide(current_title_y, title_y, update_speedt);
  for (int n = 0; n < 5; n++) glide(current_main_button_y[n], main_button_y[n], update_speed);
}

static void ask_to_quit() {
  ask({.text_i = 4, .text = "WARNING###Are you sure you#want to exit?", .yes = [] {
         // On other systems a yes changes nothing.
         if (os_type != os_windows && os_type != os_android) return;
         global.game_close = 1;
         if (krws_is_ready()) krws_player_logout();
       }});
}

void ob_start_menu::step() {
  finish_login();
  load_from_cloud();
  background_index[0] = bg_title_back;
  background_index[1] = bg_title_cloud;
  background_y[0] = 75;
  background_visible[0] = background_visible[1] = 1;
  remind_of_points();
  global.pay_winnings();
  // start_game survives a trip to another room and start does not. Carried over before
  // start_button looks, it spares the player a second START.
  if (global.start_game) start = 1;
  start_button();
  main_buttons();
  small_buttons();
  place_view();
  if (key_on(*this, vk_backspace)) ask_to_quit();
  if (global.rim_blur) pulse_light();
}

void ob_start_menu::remind_of_points() {
  if (!global.tutorial || !start || !global.points || !points_reminder || covered(*this)) return;
  // From a sum of 100 on there is no reminder, even if points are left.
  if (global.money_lvl + global.exp_lvl >= 100) return;
  // Counts only steps in which all the tests above let it through, so a panel stops the clock
  // without setting it back. The box comes on the 40th such step.
  timer_m += 1;
  if (timer_m < pause_before_reminder) return;
  ask({.text_i = 10,
       .text = "ATTENTION##You have unused Stat Points!#Each one makes races earn more.",
       .unasked = true,
       .spends_points = true});
  points_reminder = 0;
}

void ob_start_menu::start_button() {
  if (start || alpha_s <= 0.8) return;
  const real middle = view_wview / 2, centre = view_yview + view_hview / 2;
  // 140 by 40 about centre + 110, the point where draw puts the picture.
  const press begin = press_on(*this, {middle - 70, centre + 90, middle + 70, centre + 130});
  start_s = begin.down ? menu_button::start_down : menu_button::start;
  if (!begin.chosen && !key_on(*this, vk_enter)) return;
  click(snd_start);
  start = global.start_game = 1;
  if (!instance_exists<ob_tutorial_log>() && global.tutorial) instance_create<ob_tutorial_log>(0, 0);
}

void ob_start_menu::main_buttons() {
  const real middle = view_wview / 2, centre = view_yview + view_hview / 2;
  // alpha_p falls by 0.1 a draw behind a panel, so the buttons go dead early in the fade and wake
  // again once it has climbed back above -0.7.
  if (!global.start_game || !start || alpha_b <= 0.9 || alpha_p <= -0.7) return;
  int chosen = -1;
  for (int n = 0; n < 5; n++) {
    const real y_of = centre - 50 + current_main_button_y[n];
    const press button = press_on(*this, {middle - 70, y_of - 17, middle + 70, y_of + 17});
    main_button_s[n] = button.down ? 4 : 0;
    // Only noted here, so that every label is set raised or sunken before anything is opened.
    if (button.chosen) chosen = n;
  }
  if (chosen < 0) return;

  click();
  if (chosen == race) {
    if (!instance_exists<ob_fade>()) instance_create<ob_fade>(0, 0);
    room_goto(rm_test);
  }
  if (chosen == garage) room_goto(rm_garage);
  if (chosen == dealership) {
    // The dealership is reached through rm_title; the flag has to be set before going there.
    global.go_carshop = 1;
    room_goto(rm_title);
  }
  if (chosen == parts_store) room_goto(rm_partshop);
  if (chosen == options) instance_create<ob_options>(0, 0);
}

void ob_start_menu::small_buttons() {
  // white, grey under the finger; true when it is let go there
  const auto tapped = [&](const small_button& button, bool live = true) {
    // A button that is not live, like any button before START, gets an empty press, which also
    // turns it white again.
    const press found = live && global.start_game ? press_on(*this, button.area()) : press();
    this->*button.tint = found.down ? c_gray : c_white;
    return found.chosen;
  };
  const bool desktop = os_type == os_windows;

  if (tapped(profile)) {
    click();
    instance_create<ob_profile>(0, 0);
  }
  if (tapped(leaderboards)) {
    click();
    instance_create<ob_leaderboards>(0, 0);
  }
  // This must follow the calls of tapped, which would paint the two buttons white again while
  // their panels are open.
  if (instance_exists<ob_profile>()) profile_c = c_gray;
  if (instance_exists<ob_leaderboards>()) leaderboard_c = c_gray;

  if (tapped(store, desktop || global.facebook_did_login) && !global.goto_iapstore) {
    // The store itself is opened by ob_sidebuttons, which finds this flag in the garage. While it
    // is still set, a second tap does nothing.
    global.goto_iapstore = 1;
    room_goto(rm_garage);
  }
  if (tapped(daily_reward, krws_is_ready() || desktop)) {
    click();
    instance_create<o_dailyReward>(0, 0);
  }
  if (tapped(login, can_log_in()) && global.facebook_did_init) log_in();
  for (auto& link : links)
    if (tapped(link.button, link.there())) ask_to_visit(link.page, link.text_i);
}

// The lower edge of the picture stays where it is, whatever the window's shape.
void ob_start_menu::place_view() {
  view_yoffset = view_hview - global.base_h;
  // Adding view_hview gives current_view_y + base_h for the lower edge, so the height of the view
  // drops out.
  view_yview = current_view_y - view_yoffset;
  // Holds both the view and its gliding place in the sky, so the descent starts from the top once
  // newuser is cleared.
  if (global.newuser) view_yview = current_view_y = sky;
}

void ob_start_menu::pulse_light() {
  if (alpha_m_fade) {
    // The first fall starts at 0.3 and takes some 30 steps; later ones start at 0.1 and take some
    // 100, after a rise of some 200.
    if (alpha_m > 0) alpha_m -= alpha_m_first ? 0.01 : 0.001;
    if (alpha_m == 0) alpha_m_timer += 1;
    if (alpha_m_timer == light_rests) alpha_m_fade = alpha_m_timer = 0;
  } else {
    if (alpha_m < 0.1) alpha_m += 0.0005;
    if (alpha_m == 0.1) {
      alpha_m_first = 0;
      alpha_m_fade = 1;
    }
  }
}

void ob_start_menu::draw() {
  part_system_drawit(first<ob_blossom>().particles);
  const real right = view_xview + view_wview, bottom = view_yview + view_hview;
  if (global.rim_blur && alpha_m > 0) {
    draw_set_colour(c_gray);
    draw_set_alpha(alpha_m);
    draw_set_blend_mode(bm_add);
    draw_rectangle(view_xview - 100, view_yview - 1, right + 1, bottom + 1, false);
    draw_set_blend_mode(bm_normal);
  }
  draw_set_alpha(1);
  draw_set_colour(c_white);

  fade();
  if (start) draw_menu();
  const real middle = view_wview / 2, centre = view_yview + view_hview / 2;
  if (alpha_l > 0) {
    // above the five buttons a flat screen has less room still
    const real size = scale * fit(0) * lerp(fit(0), 1, clamp(2 * scale - 1, 0, 1));
    draw_sprite_ext(sp_title, 0, middle, centre + (current_title_y - 50) * fit(0), size, size, 0, c_white,
                    alpha_l + alpha_p);
    draw_sprite_ext(sp_buttons, start_s, middle, centre + 110, 1, 1, 0, c_white, alpha_s);
  }
  // fade puts view_y back to rest on each draw once the logo is past 0.5, so what sway adds lasts
  // one frame and does not pile up. Called before fade, it would be overwritten.
  sway();
  draw_bar();
  if (global.tutorial && !global.betamode) draw_sizes();
}

// One screen makes room for the next: logo, START, the five buttons, a panel.
void ob_start_menu::fade() {
  const bool boxed = covered(*this);
  // Between 40 and 45 START neither comes nor goes for the view's sake, so a small sway at the
  // edge does not make it flicker.
  if (alpha_s < 1 && current_view_y > 45 && !start && !boxed) alpha_s += 0.05;
  else if ((current_view_y < 40 || start || boxed) && alpha_s > 0) alpha_s -= 0.1;
  if (alpha_b < 1 && start && alpha_l > 0.8) alpha_b += 0.05;
  // alpha_l starts at -1 and gains 0.05 a draw, so the view stays in the sky for about 30 draws
  // before it is sent down.
  if (alpha_l > 0.5) view_y = rest;
  if (alpha_l < 1 && !global.newuser) alpha_l += 0.05;

  cloud_x += 0.5;
  background_x[0] = view_xview + view_wview * 0.5 - 360;
  background_x[1] = cloud_x;
  if (!start) return;

  if (scale > 0.5) scale -= 0.1;
  const bool small = scale <= 0.6;
  title_y = small ? -50 : 0;
  // The buttons first aim at -20 while the logo shrinks, and get their real places only when it
  // has moved up out of their way.
  if (!small || (current_title_y <= -45 && alpha_l > 0.8))
    for (int n = 0; n < 5; n++) main_button_y[n] = small ? button_place(n) : real(-20);
  // From here on a new visit starts with the menu laid out.
  if (alpha_b > 0.9) global.game_menu = 1;

  // One fades fully before the other begins: alpha_p goes to -1 and only then does alpha_pm rise,
  // and on the way back alpha_pm has to be down first. alpha_p is added to other alphas, so -1
  // hides even what is opaque.
  if (boxed) {
    if (alpha_p > -1) alpha_p -= 0.1;
    if (alpha_p <= -1 && alpha_pm < 1) alpha_pm += 0.1;
  } else {
    if (alpha_pm > 0) alpha_pm -= 0.1;
    if (alpha_pm <= 0 && alpha_p < 0) alpha_p += 0.1;
  }
}

void ob_start_menu::draw_menu() {
  const bool desktop = os_type == os_windows;
  // Behind a panel the buttons at the lower edge vanish at once, while the five below fade with
  // alpha_p.
  if (!covered(*this)) {
    for (auto& link : links)
      if (link.there()) link.button.draw(*this, alpha_b);
    if (krws_is_ready() || desktop) daily_reward.draw(*this, alpha_b);
    store.draw(*this, alpha_b);
    if (can_log_in()) login.draw(*this, alpha_b + alpha_p);
  }
  for (int n = 0; n < 5; n++) {
    const real middle = view_wview / 2, y = view_yview + view_hview / 2 - 50 + current_main_button_y[n];
    draw_sprite_ext(sp_buttons, menu_button::strip, middle, y, 1, 1, 0, c_white, alpha_b + alpha_p);
    // Only the label sinks under the finger; the strip behind it stays.
    draw_sprite_ext(sp_buttons, menu_button::race + n, middle, y + main_button_s[n], 1, 1, 0, c_white,
                    alpha_b + alpha_p);
  }
}

// The landscape follows the hand a little, and sinks back behind a panel.
void ob_start_menu::sway() {
  const bool waits = covered(*this), phone = os_type == os_ios || os_type == os_android;
  if (os_type == os_windows) {
    // A mouse at rest keeps the last direction, so the sway holds until the button is let go. A
    // new press forgets whatever movement came before it.
    if (mouse_y_prev < mouse_y()) move_d = 1;
    else if (mouse_y_prev > mouse_y()) move_d = 2;
    if (mouse_check_button_pressed(mb_left)) move_d = 0;
    if (mouse_check_button(mb_left) && !waits) view_y += move_d == 1 ? 10 : move_d == 2 ? -10 : 0;
    if (mouse_check_button_released(mb_left)) move_d = 0;
    mouse_y_prev = mouse_y();
  } else if (phone && !waits) {
    const real upright = display_get_orientation() == 2 ? -0.3 : 0.3;
    // With rest at 100, tilting moves the target between 81 and 116.
    view_y += clamp((device_get_tilt_z() + upright) * 30, -19, 16);
  }
  // From rest at 100 the target becomes 76.
  if (waits && (phone || os_type == os_windows)) view_y -= behind_panel;
}

void ob_start_menu::draw_bar() {
  if (alpha_b > 0) {
    draw_top_bar(1);
    for (real tab : {36, 106}) draw_sprite(sp_buttons, menu_button::tab, view_xview + tab, view_yview + 24);
    // Drawn here and not in draw_menu, so these two stay in the bar while a panel is open.
    profile.draw(*this, 1);
    leaderboards.draw(*this, 1);
  }
  // While the daily reward keeps its secret the counters stand still, so they do not give the
  // prize away.
  if (!instance_exists<o_dailyReward>() || !first<o_dailyReward>().keeps_secret()) {
    const real before = money_lerp;
    money_lerp = round(lerp(money_lerp, global.money, 0.25));
    // Rounding can stall the last stretch: from 99 towards 100 a quarter of the way is 99.25,
    // which rounds back to 99. When nothing has moved, the counter jumps to the true sum.
    if (money_lerp == before) money_lerp = global.money;
    if (alpha_b > 0.5) notice_money();
    global.diamondsprevious = global.diamonds;
    global.cratesprevious = global.crates;
  }
  draw_set_alpha(alpha_b);
  draw_counters(money_lerp, global.diamondsprevious, global.cratesprevious, 1);
  draw_set_alpha(1);
}

// for whoever fits the game to a new screen
void ob_start_menu::draw_sizes() {
  const real view_scale = window_get_width() / global.new_base_w;
  // spacefill is half the height left over by a picture 405 high: at a scale of 1.5 in a window
  // 700 high, (700 - 607.5) * 0.5 = 46.25.
  const std::pair<const char*, real> lines[] = {{"surface width: ", surface_get_width(application_surface)},
                                                {"surface height: ", surface_get_height(application_surface)},
                                                {"view_wview: ", view_wview},
                                                {"view_hview: ", view_hview},
                                                {"view_wport: ", view_wport},
                                                {"view_hport: ", view_hport},
                                                {"spacefill: ", (window_get_height() - 405 * view_scale) * 0.5},
                                                {"view scale: ", view_scale},
                                                {"display width: ", display_get_width()},
                                                {"display height: ", display_get_height()}};
  draw_set_font(fnt_pixel);
  real y = view_yview + 100;
  for (auto& [label, figure] : lines) {
    draw_text(view_xview + view_wview - 20, y, label + string(figure));
    y += 20;
  }
}
