/*
 * Finds the packs, makes sure that they are there, then gives rooms, icon and assets to the
 * runner, which opens last. It can also send a developer straight to a room with the globals set
 * as if play had begun.
 */
#include "game/start.h"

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
  std::error_code error;
  const auto folder = std::filesystem::read_symlink("/proc/self/exe", error).parent_path(), beside = folder / "packs/";
  // For a program in /usr/bin without packs beside it, this gives /usr/share/brimvale/packs/.
  return std::filesystem::exists(beside, error) ? beside : folder.parent_path() / "share/brimvale/packs/";
}

bool game_open(run_options options) {
  if (options.shipped_folder.empty()) options.shipped_folder = shipped_folder();
  if (!std::filesystem::exists(options.shipped_folder + "fonts.pack"))
    return cannot_start(options.screen, "Pictures and sounds are missing: the folder packs belongs beside the game.");
  options.rooms = all_rooms();
  options.screen.icon = sp_icon;
  // A game opened again in the same process must not keep the room of the one before.
  developer_room = {};
  assets_open(shipped_assets(), options.shipped_folder);
  return runner_open(options);
}
