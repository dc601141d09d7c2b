/*
 * Reads the command line, opens the game, plays it and closes it. Folders and screen are collected
 * first because game_open() takes them, while each --set is handed on as soon as it is read. A
 * start room is looked up once the game is open. The program returns 2 for a bad option or an
 * unknown room, 1 when the game doesn't open, and 0 otherwise.
 */
#include <cstdio>
#include <cstring>
#include <string>

#include "game/start.h"
#include "runner/services.h"

static const char* help =
    "./play [options]\n"
    "  --size 1280x720    size of the window\n"
    "  --full-screen      the whole screen\n"
    "  --data FOLDER      where your progress lives (else ~/.local/share/brimvale)\n"
    "  --room rm_drag     starts in this room, for developers\n"
    "  --set NAME=VALUE   a setting for outside services; settings.txt in the data folder holds the same lines.\n"
    "                     Without an address the game answers itself, or doesn't offer what needs one:\n"
    "                       reward_address (ends in /Rewards/), reward_salt, reward_password, reward_positions,\n"
    "                       reward_shuffle, cloud_address, cloud_game_id, cloud_game_key, tournament_address,\n"
    "                       picture_address, advert_key, website, social_page, photo_page, music_page;\n"
    "                       for trials: betamode=0, reward_replies=1, developer=1, and with it\n"
    "                       social_test_id, cloud_test_id, test_store=refuse, delay or repeat,\n"
    "                       test_advert=fail or silent\n";

int main(int count, char** words) {
  run_options options;
  // --data moves only data_folder; shared_folder keeps the default.
  options.data_folder = options.shared_folder = default_data_folder();
  std::string start_room;
  for (int n = 1; n < count; n++) {
    std::string word = words[n];
    // An empty text stands in for a missing value, so the tests below can read it and refuse it.
    const char* next = n + 1 < count ? words[n + 1] : "";
    if (word == "--help") {
      fputs(help, stdout);
      return 0;
    }
    if (word == "--full-screen") {
      options.screen.fullscreen = true;
      continue;
    }
    bool good = false;
    if (word == "--size") {
      // Both numbers must be read and be large enough: 320x180 passes, 300x600 doesn't.
      good = sscanf(next, "%dx%d", &options.screen.width, &options.screen.height) == 2 && options.screen.width >= 320 &&
             options.screen.height >= 180;
      options.size_given = true;
    } else if (word == "--data") {
      options.data_folder = next;
      good = *next;
    } else if (word == "--room") {
      start_room = next;
      good = *next;
    } else if (word == "--set") {
      const char* equals = strchr(next, '=');
      // Splits at the first equals sign, so a value may hold more of them: a=b=c sets a to b=c.
      if ((good = equals)) setting_given(std::string(next, equals), equals + 1);
    }
    if (!good) {
      fprintf(stderr, "Can't use \"%s %s\".\n%s", word.c_str(), next, help);
      return 2;
    }
    // Steps over the value just used. --full-screen has none and has already gone on to the next
    // word.
    n++;
  }

  if (!game_open(options)) return 1;
  if (!start_room.empty()) {
    room_id room_asked = room_by_name(start_room);
    // The comma makes the result 2, not the number of characters printed.
    if (room_asked.number < 0) return fprintf(stderr, "There is no room %s.\n", start_room.c_str()), 2;
    go_to_developer_room(room_asked);
  }
  runner_play();
  runner_close();
}
