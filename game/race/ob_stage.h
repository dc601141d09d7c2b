// The strip's start tree and its official: lamps, countdown, false start, both clocks, and who has won.
#pragma once
#include "game/objects.h"

// The lamps come evenly: who leaves in their rhythm is neither early nor late.
constexpr char held_start[] = "NEUTRAL (CTRL), GAS, 3 AMBERS, FIRST GEAR (SHIFT) WITH GREEN";

struct ob_stage : instance {
  // lamps: the first two of each kind belong to the player's and the opponent's lane, the ambers to both
  real prestage1, prestage2, stage1, stage2, stage3, stage4, stage5, falsestart;
  real start;                // steps since both cars became staged
  real staging;              // the countdown is armed: leaving now is a false start
  real ping1, ping2;         // the lone car has been greeted
  arr<real> track_l;         // finish line by race length
  real race_m;               // index into it
  real did_win;              // 0 undecided, 1 the player was first, 2 the opponent
  real revs_held;            // the player stood in neutral when it went green
  real confirm_race_status;  // 1 until the result has been booked
  real play_crowd, play_horn_l, sound_crowd_v;
  sound choose_crowd_loop;

  ob_stage() { depth = -260; }
  void create() override;
  void end_step() override;
  void draw() override;
  void draw_lamps() const;  // those that are lit
  void room_end() override;

 private:
  void light_lamps();
  void count_down();
  void run_clocks();
  void book_result();
  void put_back();
  void sounds();
};
