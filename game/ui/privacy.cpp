/*
 * Builds the privacy text from the settings, so that it names the hosts that are configured at the
 * moment. The table `services` drives both functions: a new row is enough to have a service listed
 * and counted.
 */
#include "game/ui/privacy.h"

#include <algorithm>

#include "runner/files.h"
#include "runner/services.h"

// who hears of a player, and what for
static const struct {
  const char *address, *purpose;
} services[] = {{"reward_address", "daily rewards"},
                {"cloud_address", "your progress"},
                {"tournament_address", "tournaments"},
                {"picture_address", "your portrait"}};

// "https://some.where/page" is read as "some.where"; nothing where no address is set
static std::string host(const char* address_setting) {
  const std::string address = setting(address_setting, "");
  // Without a scheme the host starts at 0: "some.where:80/page" ends at the colon and gives
  // "some.where". If no end is found, the length is huge and substr stops at the end of the text.
  const size_t scheme = address.find("://"), begin = scheme == address.npos ? 0 : scheme + 3;
  return address.substr(begin, address.find_first_of("/:", begin) - begin);
}

bool services_set() {
  return std::ranges::any_of(services, [](auto& s) { return !setting(s.address, "").empty(); });
}

std::string privacy_policy() {
  std::string text = "PRIVACY POLICY\n\nWhat you do in this game stays on this machine:\n" + working_directory + "\n";
  if (shared_directory != working_directory) text += "and your best times:\n" + shared_directory + "\n";
  std::string told;
  for (auto& s : services)
    if (const auto name = host(s.address); !name.empty()) told += "\n" + name + ": " + s.purpose;
  // The hosts are gathered first, as this sentence may stand only where none was found.
  if (told.empty()) return text + "\nThe game sends nothing to anybody.";
  if (const auto boards = host("cloud_address"); !boards.empty())
    text += "\nYour name, times, country and language go to the leaderboards at " + boards + ".";
  return text + "\nYour name and player id go to" + told;
}
