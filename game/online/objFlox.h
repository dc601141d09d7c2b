// The cloud client: one instance for the whole run, which sends the requests of flox.h and takes their replies.
#pragma once
#include "game/objects.h"

struct objFlox : instance {
  std::string vflox_url, vflox_gameId, vflox_gameKey, vflox_version;
  std::string vflox_playerId;  // empty: nobody is logged in
  // ids of the requests under way; -4 = none
  real vflox_ridDataLoad = -4, vflox_ridDataSave = -4, vflox_ridScorePost = -4;
  ds_map dflox_mapPlayer;  // what the cloud keeps of the player

  objFlox() {
    depth = 999999;
    persistent = 1;
  }
  void create() override;
  void key_pressed(int key) override;
  void async_http(const ds_map& reply) override;
};
