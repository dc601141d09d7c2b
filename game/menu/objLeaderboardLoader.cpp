/*
 * Fetches one leaderboard page for objLeaderboard and shows a wheel over the panel meanwhile.
 * create() sends the request for the board and period that the list holds; arrived() hands over
 * the page and any error, then ends the loader.
 */
#include "game/menu/objLeaderboardLoader.h"

#include "game/global.h"
#include "game/menu/ob_leaderboards.h"
#include "game/menu/objLeaderboard.h"
#include "game/online/flox.h"
#include "game/online/objFlox.h"

OBJECT(objLeaderboardLoader);

void objLeaderboardLoader::create() {
  for (auto& other : all<objLeaderboardLoader>())
    if (&other != this) other.instance_destroy();
  auto& list = first<objLeaderboard>();
  auto& client = first<objFlox>();
  // Looks up the living loaders when the page comes and doesn't hold this one, which may be gone
  // by then.
  client.page_arrived = [](const std::string& key, const ds_list& page, const std::string& error) {
    for (auto& loader : all<objLeaderboardLoader>()) loader.arrived(key, page, error);
  };
  // A refused request isn't an error while vflox_ridScoreLoad is set: the loader stays, and
  // arrived() asks again if the page that comes has another key.
  if (flox_leaderboard_load(list.leaderboardId, list.scope) || client.vflox_ridScoreLoad) return;
  list.error = "Request failed";
  instance_destroy();
}

void objLeaderboardLoader::step() {
  const auto& panel = first<ob_leaderboards>();
  x = panel.across(535);
  y = panel.down(332);
  image_xscale = image_yscale = panel.size() / 4;
}

// A page that comes late, when the player has chosen another one, isn't shown.
void objLeaderboardLoader::arrived(const std::string& key, const ds_list& page, const std::string& error) {
  auto& list = first<objLeaderboard>();
  // The new loader destroys this one in its create().
  if (key != list.scope + "-" + list.leaderboardId) {
    instance_create<objLeaderboardLoader>(0, 0);
    return;
  }
  list.show(page);
  list.error = error.empty() ? "" : error + "#Tap here to try again.";
  if (!error.empty()) global.vtest_floxScoreError = 1;
  instance_destroy();
}
