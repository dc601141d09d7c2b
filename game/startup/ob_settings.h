// The global controller: there from the first moment to the last, in every room. It makes the globals, keeps the
// figures of the current car, saves when somebody asked for it, and starts music, services and adverts.
#pragma once
#include "game/layers.h"
#include "game/objects.h"
#include "runner/sound.h"

struct ob_settings : instance {
  real save_counter;                 // steps since a save was asked for
  real game_close;                   // 1: save and quit; then 2
  audio_emitter bgm_main, snd_main;  // music, and the sounds of the place
  real bgm_main_g, snd_main_g;       // how loud they are

  // The picture is base_w wide; its height follows from the window's shape.
  real base_w = 640, base_h = 360, new_base_w = 640, new_base_h = 360;
  real fitted_w, fitted_h;  // the screen that they were made for

  real disable_debug_scripts = 1;  // 0 with the developer setting

  // what an operator left in the player's cloud record is done once a run
  real player_change_account_status, player_change_money, player_change_crates, player_change_diamonds,
      player_change_level, player_change_unsent;

  std::string gameVersion = "1.1.80";
  real vset_fb_did_init_tasks;  // the main menu has run its own

  // adverts: raised by events, lowered by the objects that show them
  real v_interstitial_init, v_interstitial_load, v_interstitial_show, v_interstitial_fail, v_interstitial_open,
      v_interstitial_close;
  real v_reward_init, v_reward_show, v_reward_fail, v_reward_open, v_reward_close;

  // what went wrong last; nothing reads them but a developer
  real vtest_httpAsyncError, vtest_httpAsyncGMError, vtest_socialAsyncError, vtest_rwsError, vtest_floxScoreError;

  ob_settings() {
    depth = layers::controller;
    persistent = 1;
  }
  void create() override;
  void step() override;
  void room_start() override;
  void room_end() override;
  void game_start() override;
  void alarm_fired(int n) override;
  void key_released(int key) override;
  void async_social(const ds_map& event) override;
  void async_http(const ds_map& reply) override;
  void stay();

 private:
  void make_fonts();
  void start_services();
  void social_login();
  void cloud_login_again();
  void close_game();
  void save_when_asked();
  void apply_player_change();
  void fade_music();
  void set_sky();
  void back_key();
  void keep_in_range();
  void sound_of_the_place();
  void fit_display();
};
