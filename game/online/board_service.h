// A small leaderboard service: for each board everybody's best of today, of this week and of all time. The game asks it
// where no address is set, and then it holds all who play on this machine.
#pragma once
#include <functional>

#include "game/online/request.h"
#include "runner/maths.h"

struct board_service {
  std::string file;  // where it keeps them
  std::string game_key;
  std::function<real()> now = date_current_datetime;

  web_answer answer(const std::string& address, const std::string& body) const;

 private:
  bool counts(const ds_map& row, const std::string& scope) const;
  bool post(const ds_map& score, const std::string& player) const;
  ds_map page(const std::string& board, const std::string& scope) const;
};
