// The global controller: there from the first moment to the last, in every room. It makes the globals, keeps the
// figures of the current car, saves when somebody asked for it, and starts music, services and adverts.
#pragma once
#include "game/layers.h"
#include "game/objects.h"
#include "runner/sound.h"

struct ob_settings : instance {
  real save_counter;                 // steps since a save was asked for; below 0 one has failed, and the next waits
  audio_emitter bgm_main, snd_main;  // music, and the sounds of the place
  real bgm_main_g, snd_main_g;       // how loud they are
  real fitted_w, fitted_h;           // the screen that the picture was made for

  // what an operator left in the player's cloud record is done once a run
  real player_change_account_status, player_change_money, player_change_crates, player_change_diamonds,
      player_change_level;
  real player_change_pause;  // steps until the cloud is asked again to mark it as done

  std::string gameVersion = "1.1.80";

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

 private:
  void make_fonts();
  void start_services();
  void social_login();
  void cloud_login_again();
  void close_game();
  void save_when_asked();
  void apply_player_change();
  void mark_player_change();
  void fade_music();
  void set_sky();
  void back_key();
  void keep_in_range();
  void sound_of_the_place();
  void fit_display();
};
