// The tournaments: what each costs and pays, who may enter, and whom one meets there.
#pragma once

// A rival is drawn anew for each race, from round to round closer to the player's own power.
struct rival_range {
  double weakest, strongest;    // how much more or less power he has, as a share of the player's
  int quickest, slowest;        // reaction, in steps
  int best_shift, worst_shift;  // what he loses at each shift
  int nitrous;                  // speed from which it is used, at most
};

struct tournament_class {
  const char *type, *title;
  int fee, purse;
  bool crate = false, diamond = false;  // come with the purse
  int lowest, highest;                  // classes of car that may enter, in hundreds
  bool modest_cars = false;             // are all that the rivals have
  int code, points;                     // what the tournament server calls it, and what a win counts there
  int card, board, prize;               // frames of sp_racemenu, sp_raceboard and sp_tournament_reward
  int badge;                            // and of sp_tournament_badge
  bool star = false;                    // which has one that glows
  int metal, cloth;                     // colours of cup and badge
  rival_range quarter, semi, final;
};

// clang-format off
constexpr tournament_class tournament_classes[] = {  // in the order of their cards: the middle one, left, right
    {.type = "king", .title = "KING", .fee = 40000, .purse = 200000, .crate = true, .lowest = 4, .highest = 7,
     .code = 1, .points = 7, .card = 46, .board = 14, .prize = 3, .badge = 1, .metal = 0xdce0ee, .cloth = 0x3a5cb8,
     .quarter = {-0.25, -0.05, 1, 3, 4, 7, 9},
     .semi = {-0.15, 0, 1, 3, 0, 5, 7},
     .final = {-0.09, 0.02, 0, 2, 0, 3, 5}},
    {.type = "light", .title = "LIGHT", .fee = 10000, .purse = 50000, .lowest = 0, .highest = 3, .modest_cars = true,
     .code = 0, .points = 3, .card = 45, .board = 13, .prize = 2, .badge = 0, .metal = 0xe09a66, .cloth = 0x3a8a5a,
     .quarter = {-0.30, 0, 1, 4, 2, 8, 7},
     .semi = {-0.25, 0.01, 1, 3, 1, 7, 7},
     .final = {-0.20, 0.02, 0, 2, 0, 5, 5}},
    {.type = "pro", .title = "PRO", .fee = 200000, .purse = 1000000, .crate = true, .diamond = true,
     .lowest = 8, .highest = 9, .code = 2, .points = 12, .card = 47, .board = 15, .prize = 4, .badge = 2, .star = true,
     .metal = 0xffd24a, .cloth = 0x8a3ab0,
     .quarter = {-0.19, -0.09, 1, 3, 0, 5, 9},
     .semi = {-0.10, 0, 1, 3, 0, 4, 7},
     .final = {-0.06, 0.03, 0, 2, 0, 3, 5}},
};
// clang-format on
