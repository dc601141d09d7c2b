// The runner's own loop: one step after the other, in an order that the whole game relies on.
#pragma once
#include "runner/room.h"
#include "runner/screen.h"

struct run_options {
  screen_options screen;
  bool size_given = false;     // the game then keeps its hands off the window
  bool record_sound = false;   // sound is mixed step by step, for tests and recordings
  std::string data_folder;     // the player's
  std::string shared_folder;   // all players'; the same when it's empty
  std::string shipped_folder;  // what came with the game
  std::span<const room_definition> rooms;
};
bool runner_open(const run_options& options);  // enters the first room
bool runner_step(bool picture = true);         // false when the game has ended
void runner_play();                            // steps at the game's speed until it ends
void runner_close();
std::string default_data_folder();  // as the XDG rules say
// Tells the player; always false.
bool cannot_start(const screen_options& screen, const std::string& why);

extern std::vector<instance*> everybody;         // in order of creation; dead ones until the end of the step
void tell_everybody(void (instance::*event)());  // the deactivated ones too
extern real step_count;                          // since program start

// what was asked for last; carried out when the step has ended
struct room_wish {
  enum { none, enter, begin_anew, end } what = none;
  room_id where;
};
extern room_wish wish;
void room_leave(bool persistent_too);
void room_enter(room_id r, bool at_program_start);
void virtual_keys_clear();

void instances_forget_dead();
void instance_leave(instance* i);
