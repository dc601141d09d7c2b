/*
 * Each tab shows frame 0 while its scope is the one on the first leaderboard and frame 1
 * otherwise, and a left click asks all leaderboards for that scope. A test score is posted only
 * under a name that is not empty.
 */
#include "game/spare/objToday.h"

#include "game/menu/objLeaderboard.h"
#include "game/online/flox.h"

OBJECT(objAllTime);
OBJECT(objToday);
OBJECT(objWeek);
OBJECT(objPostScore);

void period_tab::step() { image_index = first<objLeaderboard>().scope != scope; }

void period_tab::mouse_pressed(int button) {
  if (button != mb_left) return;
  for (auto& list : all<objLeaderboard>()) list.ask(list.leaderboardId, scope);
}

void objPostScore::post(const std::string& nick) const {
  if (!nick.empty()) flox_leaderboard_post(first<objLeaderboard>().leaderboardId, irandom(9999), nick);
}
