// What everybody in the game knows: the player, his cars, the race at hand, and what one screen asks of another.
#pragma once
#include "game/objects.h"
#include "runner/particles.h"
#include "runner/sound.h"

// One car of the garage. Saves address its values as columns 0 to 51.
struct car_record {
  real car = 15;  // model, 0 to 190
  real paint, ecu, rim, tires;
  real boost, drop;     // as tuned
  real rim_style = 18;  // 18 = stock, 3 = from the rim table
  real turbo_hp;        // the highest boost
  real intercooler_hp, intake_hp, ecu_hp, pistons_hp;
  real engine_hp;  // names the fitted engine, 0 = stock
  real tires_hp;   // grip
  real nos_hp, exhaust_hp;
  // a stock part weighs something too
  real turbo_weight, intercooler_weight, intake_weight = 20, pistons_weight = 20, spare, nos_weight;
  real exhaust_weight = 100;
  real exhaust, spoiler, brakes, decals, seats, intercooler, tintlight, tinttail, bulbs, roofrack, towhook, lugs;
  real rim_front = 1000;  // its number + 1000; 1000 = like `rim`
  real tires_weight = 40, launch_rpm, suspension;
  std::string name = "Name";
  real bodykit_rear, bodykit_side, bodykit_front;
  real drop_max;  // 1 to 5.5
  real gear_1 = 3.827, gear_2 = 2.36, gear_3 = 1.687, gear_4 = 1.312, gear_5 = 1, gear_6 = 0.792, final_drive = 3.54;

  static constexpr int columns = 52, name_column = 40;
  real& column(real n);                          // the name and what lies outside read 0
  real& gear(real n) { return column(44 + n); }  // 1 to 6; 7 is the final drive
};

// one of the eight in a tournament
struct entrant {
  real head = -1;  // frame of head_sprite; -1 = not seated yet
  sprite_asset head_sprite;
  real wins;
  real quarter_slot = -1, semi_slot = -1;  // where it stood before it moved up
  entrant();
};

// A computer driver and what his car looks like. The tournament chooses both, and the rival on the strip wears them.
struct rival_looks {
  std::string name;
  sprite_asset player_sprite = sp_head;
  real player_skin;
  real car, car_y, current_pal, rim_ai_num;
  real bodykit_front, bodykit_side, bodykit_rear, spoiler_d, exhaust, brakes, lugs, part_seat;
};

struct globals {
  // the player
  std::string name = "New User", player = "1CLEANG", language = "USA";
  real player_skin, player_outfit;
  sprite profile_pic;
  real level = 1, lvlexp, points = 1;  // points wait to be spent on money_lvl, exp_lvl and exp_bank
  real money_lvl, exp_lvl, exp_bank;
  whole money = 15000, moneyprevious = 15000;
  real crates = 1, cratesprevious, crate_cap, crate_tier = 1;
  real diamonds = 10, diamondsprevious;
  // best reaction, top speed, best quarter, half and full mile, unused, wins, losses, tournament wins
  arr<real> highscore = {9999, 0, 19999, 29099, 39999, 0, 0, 0, 0};
  real newuser = 1, tutorial = 1, tutorial_state;
  real story_progress, story_map_pos, story_truck, story_truck_mode, premium_garage;

  // settings
  real sound_v = 1, music = 1, blur = 1, rim_blur = 1, kmh, tilt = 1, paddle_shift = 1, shifter_pos;

  // saving, sign-in and services
  real saving = 1, start_game;  // nothing is written before start_game is 1
  real save, dbsave;            // requests: progress and cars, parts
  real refresh_player;
  real login, flox_initialized, flox_try_login, flox_tryLoad;
  real facebook_did_init, facebook_did_login, facebook_try_login;
  real cloud_enable, cloud_save_timer, cloud_auto_load, cloud_did_load;
  static constexpr const char *fx_key = "key", *fx_guest = "guest", *fx_auth_type = "authType", *fx_id = "id",
                              *fx_today = "today", *fx_this_week = "thisWeek", *fx_all_time = "allTime";
  real betamode = 1;

  // store and adverts
  real adsEnabled = 1, ads_counter, ads_counter_c, reward_video_timer;
  real purchase_timer, numIAPs = -1, coins, showDebug;
  std::string noAdsName;
  ds_map iapEventMap, saveData;

  // the garage and its cars
  real car_slot_own = 2, car_sel = 1;
  arr<real> car_slot = {0, 1, 0, 0, 0, 0, 0};  // 1 = holds a car; slot 0 is never used
  arr<car_record> car_s = arr<car_record>{{}, {}, {}, {}, {}, {}, {}};
  real garage_set;

  // the current car
  real car = 24;
  real hp = 180, grip = 1150, topspeed = 140, wieght = 2502;      // of its model
  real stock_hp = 180, stock_weight;                              //
  real current_hp, current_grip, current_wieght, class_ = 100;    // with its parts
  real shp = 180, sgrip = 1150, stopspeed = 140, swieght = 2502;  // of the car on show
  real stat_turbohp, stat_rimhp, stat_rimweight = 100, stat_intercoolerhp, stat_intercoolerweight, stat_intakeweight;
  real cheight, car_liter = 0.3, car_color, car_rim = 18, spoke_count, rim_spoke;
  real engine_on, engine_temp, engine_dmg, check_engine;
  real update_car;
  surface tempBakeSurface, surface_test_prebake, surface_test_postbake;

  // liveries, by the order in which they were loaded
  real decals_loaded, decal_selected, decal_won;
  arr<std::string> decal_name_bank;
  arr<sprite> decals_temp;
  arr<std::string> decal_equipped = {"", "", "", "", "", "", ""};  // by car slot

  // the part that is selected, and how it compares with the fitted one
  std::string shop_partname, shop_parttype, shop_installed, partshop_type = "main";
  real shop_partid = -1, shop_partfloat, shop_partweight, shop_partgrip, shop_parthp, shop_partvalue, shop_partequip,
       shop_partlock, shop_cpart, shop_cheight, shop_selected, shop_selected_value, shop_selected_num;
  real shopb_partweight, shopb_parthp, shopb_partgrip;
  real equip, equiprefresh;
  real rim_setup, rim_back_find = -1, rim_front_find = -1;
  real goto_iapstore;

  // screens and what they ask of one another
  real gamestart, title, title2, main_menu, game_menu;
  real carshop, go_carshop, go_garage, custimize, tuning, tune_edit, dyno, dyno_start, settings, begginer;
  real profile, profile2, daily_message, found_player, search_player;
  real back;  // leave this screen
  real si;    // what the next ob_banner says
  std::string keyboardString;
  real zoom = 1, isWidescreen, isTallscreen, view_scale_set, isShaderEnabled;
  font pixel_font, ticker_font;

  // where the race is, and its weather
  std::string drag_track = "fugi";
  real race_l;  // 0 quarter, 1 half, 2 full mile
  real difficulty = 1;
  real ctf, streetbattle, streetrace, mountains, rivalry_mode;
  real rain, rain_set, snow, snow_set, night, night_set, tunnel, tunnel_fade, tv;
  arr<std::string> name_bank = arr<std::string>{"", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", ""};

  // how the race stands
  real pre_drag, pre_drag2, pre_drag3, start_drag, start_drag_ai;  // the way to the line
  real go, falsestart, finish, ai_finish, win;                     // win above 1 = winnings not yet in money
  real timer, timer2, rtimer = 15;                                 // milliseconds of the player and the rival
  real stop_pedal, press_gas, press_brake, shiftup, shiftdown, horn;

  // tournament
  std::string tournament_status = "none", tournament_type = "none";
  real tournament_mode, tournament_time_best = 199999;
  arr<real> tournament_positions = {0, -1, -1, -1, -1, -1, -1, -1};
  arr<entrant> tournament_player;
  rival_looks tournament_car;

  // sparks under a car that scrapes; the youngest car has put its own here
  particle_system sparks;
  particle_type pt_sparks;
  particle_emitter pe_sparks;

  globals();
};
extern globals global;

// Numbers, money and texts by their names: "go", "highscore[6]", "car_s[1].boost". Unknown names give nothing.
using global_ref = std::variant<std::monostate, real*, whole*, std::string*>;
global_ref global_by_name(const std::string& name);
std::vector<std::string> global_names();
