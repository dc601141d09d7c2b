#include "game/start.h"

#include <unistd.h>

#include <filesystem>

#include "game/global.h"
#include "game/rooms.h"

room_id developer_room;

void go_to_developer_room(room_id r) {
  developer_room = r;
  global.gamestart = 0;
  global.start_game = global.main_menu = 1;
  if (r == rm_title) global.go_garage = 1;
  room_goto(r);
}

std::string shipped_folder() {
  char path[4096];
  ssize_t length = readlink("/proc/self/exe", path, sizeof path - 1);
  std::string whole_path(path, length > 0 ? size_t(length) : 0);
  return whole_path.substr(0, whole_path.rfind('/') + 1) + "packs/";
}

bool game_open(run_options options) {
  if (options.shipped_folder.empty()) options.shipped_folder = shipped_folder();
  if (!std::filesystem::exists(options.shipped_folder + "fonts.pack"))
    return cannot_start(options.screen, "Pictures and sounds are missing: the folder packs belongs beside the game.");
  options.rooms = all_rooms();
  options.screen.icon = sp_icon;
  developer_room = {};
  assets_open(shipped_assets(), options.shipped_folder);
  return runner_open(options);
}
