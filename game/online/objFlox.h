// The cloud client: one instance for the whole run, which sends the requests of flox.h and takes their replies.
#pragma once
#include "game/online/request.h"

struct objFlox : instance {
  std::string vflox_url, vflox_gameId, vflox_gameKey, vflox_version;
  std::string vflox_playerId;  // empty: nobody is logged in
  request vflox_ridDataLoad, vflox_ridDataSave, vflox_ridScorePost;
  ds_map dflox_mapPlayer;  // what the cloud keeps of the player

  objFlox() {
    depth = 999999;
    persistent = 1;
  }
  void create() override;
  void key_pressed(int key) override;

  void data_loaded(const web_answer& answer);
  void data_saved(const web_answer& answer);
  void score_posted(const web_answer& answer);
};
