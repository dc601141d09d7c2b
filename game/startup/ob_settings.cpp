/*
 * Runs the program's housekeeping from one persistent object. create() puts fresh globals in
 * place, loads the save into them and starts the services. From then on step() deals first with
 * the cloud, closing and saving, then with music, sky and the back key, and after those with the
 * car's figures and the limits on the player's. Much of this is asked for through flags in global,
 * such as save, game_close and back, which stay raised until a step answers them.
 */
#include "game/startup/ob_settings.h"

#include "content/assets.h"
#include "game/car/figures.h"
#include "game/data/savegame.h"
#include "game/editors/obj_surface_main.h"
#include "game/garage/ob_partshop.h"
#include "game/garage/ob_title_menu.h"
#include "game/global.h"
#include "game/online/flox.h"
#include "game/race/ob_complete.h"
#include "game/rooms.h"
#include "game/start.h"
#include "game/startup/resize.h"
#include "game/ui/ob_message.h"
#include "game/ui/press.h"
#include "runner/input.h"
#include "runner/services.h"

constexpr double build_date = 43677.9244702896;
// At 30 steps a second the music needs 0.3 / 0.005 = 60 steps, two seconds, from silence to its
// top; the sounds of the place need 30 steps.
constexpr double music_step = 0.005, music_top = 0.3, place_top = 0.15;  // how sounds fade, each step
constexpr double loud = 0.7;
constexpr double music_lift = 2;           // music passes three knobs, and would end 10 dB below the engines
constexpr double exp_bank_level = 348725;  // a level above 100 in the old way of counting

OBJECT(ob_settings);

void ob_settings::create() {
  show_debug_message("Brimvale v" + gameVersion);
  show_debug_message("Compiled at " + date_time_string(build_date));
  // Has to come before the settings and the load below, which write into these globals and would
  // be wiped by a later reset.
  global = globals();
  global.betamode = setting("betamode", "1") != "0";  // 0 opens the online menu
  global.disable_debug_scripts = setting("developer", "") != "1";
  bgm_main = audio_emitter_create();
  snd_main = audio_emitter_create();
  view_yview = 75;
  show_debug_message("GLOBALS INITIALIZED");

  if (global.saving) {
    savegame_load();
    savegame_load_car();
  }
  if (!global.newuser) global.tutorial_state = 1;
  global.blur = 1;

  make_fonts();
  start_services();
}

void ob_settings::make_fonts() {
  // a backtick stands where the apostrophe would be
  std::string letters;
  // The n-th letter of the string gets the n-th frame of the sprite, so the order has to follow
  // the picture. Space to tilde are 95 characters; the backtick's own turn is skipped, which
  // leaves 94.
  for (char c = ' '; c <= '~'; c++)
    if (c != '`') letters += c == '\'' ? '`' : c;
  global.pixel_font = font_add_sprite_ext(sp_font_pixel, letters + "éàßôÑÄ♥", true, 2);
  global.ticker_font = font_add_sprite_ext(
      sp_font_ticker, "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789!.?: `\"$%&()*+,-/;<=>@[\\]^_{|}~", true, 3);
  // The same frames as in pixel_font, but here a real apostrophe reaches the apostrophe's frame.
  // The accented letters are left out.
  box_font = font_add_sprite_ext(sp_font_pixel, string_replace_all(letters, "`", "'"), true, 2);
}

void ob_settings::game_start() {
  texture_set_interpolation(false);
  instance_create<ob_fade>(0, 0);
  randomize();
}

void ob_settings::step() {
  if ((room == rm_level_maker || room == rm_story_map) && room != developer_room) global.back = 1;
  if (global.start_game && global.cloud_save_timer > 0) global.cloud_save_timer -= 1;
  global.story_truck = global.story_truck_mode && room == rm_cruise;

  cloud_login_again();
  close_game();
  save_when_asked();
  global.car_slot_own = clamp(global.car_slot_own, 2, 6);

  fade_music();
  set_sky();
  back_key();

  if (room == rm_title && global.main_menu) instance_deactivate_object<ob_ai_car>();
  if (room == rm_cruise && !global.streetbattle) global.finish = 0;
  if (global.rain && !instance_exists<ob_rain>()) instance_create<ob_rain>(x, y);
  // global.back can stay raised for many steps; the test for an existing ob_loading keeps a second
  // one from being made.
  if (global.back && !instance_exists<ob_loading>()) instance_create<ob_loading>(x, y);

  derive_car_figures();
  keep_in_range();

  if (keyboard_check_released(vk_f12)) window_set_fullscreen(!window_get_fullscreen());
  // Compared in each step, so that a resize by the player, or by fit_display() itself, leads to a
  // new fit.
  if (window_get_width() != fitted_w || window_get_height() != fitted_h) fit_display();
  sound_of_the_place();
  if (global.reward_video_timer > 0) global.reward_video_timer -= 1;
}

// YES raises game_close again, so that close_game() makes another attempt; NO ends the program
// without a save.
static void ask_to_save_again() {
  ask({.text = "WARNING##Your progress could not be saved.#Make room on the disk, then try again?##"
               "With NO, the game ends, and what#happened since the last save is lost.",
       .yes = [] { global.game_close = 1; },
       .no = ::game_end,
       .unasked = true});
  first<ob_message>().persistent = 1;  // the next room may be on its way
}

// Closing the window is the same as saying yes to "quit?".
void ob_settings::close_game() {
  // game_close is 1 when the end is wanted and 2 while it is carried out; a failed save puts it
  // back to 0. Before a game is started the program ends at once, without saving.
  if (window_close_requested() && !global.game_close) {
    if (!global.start_game) return ::game_end();
    if (told_to_end()) global.game_close = 1;
    else leave_game();
    // If leave_game() has not raised game_close and a message is up, the window has to stay for
    // the player's answer.
    if (!global.game_close && instance_exists<ob_message>()) window_keep_open();
  }
  if (global.game_close != 1 || (os_type != os_windows && os_type != os_android)) return;
  global.game_close = 2;
  // The save below takes the place of one already asked for. count_result() goes first, so that
  // what it changes is written too.
  global.save = 0;
  count_result();
  const bool saved = savegame_save();
  if (saved) show_debug_message("GAME SAVED (on close)");
  if (saved || told_to_end()) return ::game_end();  // not our own event
  global.game_close = 0;
  window_keep_open();
  ask_to_save_again();
}

// Written in the second step after the request, so that a room which begins has settled; in the main menu at once.
void ob_settings::save_when_asked() {
  // save_counter goes from 0 to 1 to 2, and the write begins at 2. After a failure it starts from
  // -150 and needs 152 steps, about five seconds at 30 a second, until the next attempt.
  constexpr int pause_after_failure = 150;
  if (!savegame_ready()) return;
  if (savegame_failed()) save_counter = -pause_after_failure;
  if (!global.save) mark_player_change();     // the gift is on the disk
  bool asked = global.save || global.dbsave;  // parts are never saved without the money that they cost
  if (!asked || global.game_close || !global.saving || !global.start_game) return;
  bool in_cloud = global.facebook_did_login && global.login && !global.cloud_auto_load;
  // The test for 0 lets only the first step of a request look at the cloud; the second would do it
  // over again. 9000 steps are five minutes at 30 a second, and the timer is not set anew while it
  // still runs.
  if (save_counter == 0 && in_cloud && room == rm_garage) {
    if (!instance_exists<ob_inappstore>() && global.cloud_save_timer <= 0) global.cloud_save_timer = 9000;
    apply_player_change();
  }
  save_counter += 1;
  // Below 0 the pause after a failure holds in the main menu as well.
  if (room == rm_main_menu && save_counter > 0) save_counter = 2;
  if (save_counter < 2) return;
  savegame_begin();
  global.save = global.dbsave = save_counter = 0;
}

// It falls silent for races, and goes on afterwards where it stopped.
void ob_settings::fade_music() {
  // At its top the music reaches the emitter with 2 * 0.3 = 0.6, under the limit of 0.9. The title
  // music is paused only once the level is 0, as an earlier pause would cut the fade short.
  const bool racing = here().race;
  if (!global.music) bgm_main_g = 0;
  else if (racing) bgm_main_g = max(bgm_main_g - music_step, 0);
  else if (!global.gamestart) bgm_main_g = min(bgm_main_g + music_step, music_top);
  if (!racing) audio_resume_sound(bgm_title);
  else if (bgm_main_g <= 0) audio_pause_sound(bgm_title);
  audio_emitter_gain(bgm_main, clamp(music_lift * bgm_main_g, 0, 0.9));
  audio_emitter_gain(snd_main, clamp(snd_main_g, 0, 0.9));
}

// The weather's. A room that has another one sets it in its own object, which steps later.
void ob_settings::set_sky() {
  // Night goes before snow, and snow before rain, when more than one is set.
  background_index[0] = global.night ? bg_night_mod : global.snow ? bg_sky_snow : global.rain ? bg_sky_rain : bg_sky;
  if (global.night) {
    background_y[0] = -260;
    if (here().race) background_color = make_colour_rgb(36, 50, 104);  // its upper rows', for tall screens
    return;
  }
  background_color = global.snow   ? make_colour_rgb(164, 178, 192)
                     : global.rain ? make_colour_rgb(124, 138, 154)
                                   : sky_blue;
}

// Without these tests one press would take the room away from under an open menu, the tuning or an
// info panel.
void ob_settings::back_key() {
  const bool title_picture = room == rm_title && !global.start_game;  // any key ends it
  if (here().own_way_out || title_picture || !key_on(*this, vk_backspace)) return;
  if (global.tuning || first<ob_partshop>().buy_menu || first<ob_title_menu>().row_waits()) return;
  if (first<obj_surface_main>().info) return;
  click(snd_back);
  leave_room();
}

// Called late in step(), so it also limits what apply_player_change() gave earlier in the same
// step: a level of 5000 is 999 before the step ends.
void ob_settings::keep_in_range() {
  global.level = clamp(global.level, 0, 999);
  global.exp_lvl = clamp(global.exp_lvl, 0, 50);
  global.money_lvl = clamp(global.money_lvl, 0, 50);
  global.points = clamp(global.points, 0, 999);
  global.car_sel = clamp(global.car_sel, 0, 6);
  if (global.money < 0) global.money = 0;

  // levels once ended at 100, and what came after was put by
  real earned = global.exp_lvl + global.money_lvl + global.points;
  // Lifts a player who stands at exactly 100 with a greater sum: 50 + 50 + 30 points give level
  // 130. After that the level is no longer 100, and this is passed over.
  if (global.level != 100 || earned <= global.level) return;
  global.level = earned;
  if (global.exp_bank <= exp_bank_level || global.level < 200) return;
  // A bank of 69745000 makes 200 levels, so a level of 250 becomes 300, with 200 points. A level
  // that is already higher stands. The bank is emptied either way, so that it cannot count twice.
  real more = floor(global.exp_bank / exp_bank_level);
  if (global.level < 100 + more) {
    global.level = 100 + more;
    global.points = more;
  }
  global.exp_bank = 0;
}

// A paused sound goes on where it stopped; playing it anew would lay a second, looping copy over
// it. One that already plays is left alone, so this may be called in every step.
static void start_or_resume(const audio_emitter& emitter, sound s, real priority) {
  if (audio_is_playing(s)) return;
  if (audio_is_paused(s)) audio_resume_sound(s);
  else audio_play_sound_on(emitter, s, true, priority);
}

// Changes to snd_main_g are heard one step later, because fade_music(), which hands it to the
// emitter, has already run in this step.
void ob_settings::sound_of_the_place() {
  audio_set_master_gain(0, global.sound_v ? loud : 0);
  if (!global.sound_v) {
    audio_pause_sound(snd_ambient);
  } else if (room == rm_main_menu) {
    start_or_resume(snd_main, snd_ambient, 0);
    if (snd_main_g < place_top) snd_main_g += music_step;
  }
  if (room != rm_main_menu && snd_main_g > 0) {
    snd_main_g -= music_step;
    if (snd_main_g <= 0) audio_pause_sound(snd_ambient);
  }
}

void ob_settings::room_start() {
  global.engine_dmg = global.check_engine = global.engine_temp = 0;
  global.zoom = 1;
  room_speed = 30;

  if (room == rm_main_menu) {
    if (!global.start_game && global.facebook_did_init) social_login();
    // crate_cap holds the number last posted: 1200 crates go out once, then nothing until there
    // are more. This has to stand above the line that raises global.save, which would otherwise
    // block it.
    if (global.crates > 999 && !global.save && global.crate_cap < global.crates) {
      flox_leaderboard_post("crates", global.crates, global.name);
      global.crate_cap = global.crates;
    }
    view_yview = -600;
    if (global.sound_v) start_or_resume(snd_main, snd_ambient, 0);
    if (!audio_is_playing(bgm_title) && !audio_is_paused(bgm_title)) audio_sound_gain(bgm_title, loud, 0);
    start_or_resume(bgm_main, bgm_title, 10);
  }
  audio_set_master_gain(0, global.sound_v ? loud : 0);
  if (global.start_game) global.save = 1;

  const sound own = here().music;
  // The first number with an empty name ends the loop, so rooms must be numbered without gaps. The
  // music is compared, not the room, so that another room with the same piece does not silence it.
  // Fades are in milliseconds.
  for (room_id other{0}; *room_name(other); other.number++)
    if (about(other).music != own) audio_sound_gain(about(other).music, 0, 190);
  audio_sound_gain(own, loud, own == bgm_title ? 90 : 190);
  if (own != bgm_title) start_or_resume(bgm_main, own, 10);

  if (here().race) {
    global.night = global.night_set;
    global.rain = global.rain_set;
    global.snow = global.snow_set;
  }
  if (room == rm_title)
    global.night_set = global.rain_set = global.snow_set = global.found_player = global.search_player = 0;

  fit_display();
  global.view_scale_set = 1;
}

// Begins each room, and follows each change of the window. The picture has twice the size of the view.
void ob_settings::fit_display() {
  // Has to go first, as it works out new_base_w and new_base_h for the lines below. The size it
  // gives the surface is replaced at the end.
  scr_screen_resize();
  // Noted before window_set_size() below; if that changes the window, step() sees the difference
  // and fits again.
  fitted_w = window_get_width();
  fitted_h = window_get_height();
  global.isWidescreen = fitted_w / fitted_h > low_from::others;
  global.isTallscreen = fitted_w / fitted_h < 1.6;

  const bool phone = os_type == os_ios || os_type == os_android;
  const real picture_h = clamp(global.new_base_h * 2, global.base_h, global.base_h * 6);
  static bool sized;  // from then on its size is the player's
  if (!sized && !phone && !window_get_fullscreen() && !window_size_given())
    window_set_size(global.base_w * 2, picture_h);
  sized = true;
  surface_resize(application_surface, round(global.new_base_w * 2), round(picture_h));
}

void ob_settings::room_end() { global.view_scale_set = global.tunnel = global.tunnel_fade = 0; }

void ob_settings::key_released(int key) {
  if (key == 'Q' && !global.disable_debug_scripts) game_restart();
}
