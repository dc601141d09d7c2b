// The player: what he has, what he has reached, how he likes the game; and when it is written down.
#pragma once
#include "game/objects.h"

// what `highscore` holds: the best of his races, and how many he has won
namespace score {
constexpr int reaction = 0, speed = 1, quarter_mile = 2, half_mile = 3, mile = 4, wins = 6, losses = 7, tournaments = 8;
}

struct player_globals {
  std::string name = "New User", player = "1CLEANG", language = "USA";
  real player_skin, player_outfit;
  sprite profile_pic = sp_profile;
  real level = 1, lvlexp, points = 1;  // points wait to be spent on money_lvl, exp_lvl and exp_bank
  real money_lvl, exp_lvl, exp_bank;
  whole money = 15000, moneyprevious = 15000;
  real crates = 1, cratesprevious, crate_cap;
  real diamonds = 10, diamondsprevious;
  arr<real> highscore = {9999, 0, 19999, 29099, 39999, 0, 0, 0, 0};
  real newuser = 1, tutorial = 1, tutorial_state;

  real sound_v = 1, music = 1, blur = 1, rim_blur = 1, kmh, tilt = 1, paddle_shift = 1, shifter_pos;

  real saving = 1, start_game;  // nothing is written before start_game is 1
  real save, dbsave;            // requests: progress and cars, parts
};
