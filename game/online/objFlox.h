// The cloud client: one instance for the whole run, which sends the requests of flox.h and takes their replies.
#pragma once
#include <map>

#include "game/online/request.h"

struct objFlox : instance {
  std::string vflox_url, vflox_gameId, vflox_gameKey, vflox_version;
  std::string vflox_playerId;  // empty: nobody is logged in
  request vflox_ridDataLoad, vflox_ridDataSave, vflox_ridScorePost, vflox_ridScoreLoad;
  ds_map dflox_mapPlayer;                          // what the cloud keeps of the player
  std::map<std::string, ds_list> dflox_mapScores;  // the last good page of each board and period
  // whoever shows the boards hears of each answer
  void (*page_arrived)(const std::string& key, const ds_list& page, const std::string& error) = [](auto&, auto&,
                                                                                                   auto&) {};

  objFlox() {
    depth = 999999;
    persistent = 1;
  }
  void create() override;
  void key_pressed(int key) override;

  std::string player() const;  // who he is on the boards
  void data_loaded(const web_answer& answer);
  void data_saved(const web_answer& answer, bool gift_marked);
  void score_posted(const web_answer& answer);
  void scores_loaded(const std::string& key, const web_answer& answer);

 private:
  void log_answer(const std::string& request, const web_answer& answer) const;
};
