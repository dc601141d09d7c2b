#include "game/ui/privacy.h"

#include "runner/files.h"
#include "runner/services.h"

static const struct {
  const char *address, *what;
} services[] = {
    {"reward_address", "gives daily rewards. If you log in, it gets your name and player id."},
    {"cloud_address",
     "keeps leaderboards and, if you log in, your progress. It gets your name, times, country, "
     "language and player id."},
    {"tournament_address", "counts tournaments. If you log in, it gets your name, player id and how you did."},
    {"picture_address", "has your portrait. If you log in, it gets your player id."}};

// "https://some.where/page" is read as "some.where"
static std::string host_of(const std::string& address) {
  const size_t scheme = address.find("://"), begin = scheme == address.npos ? 0 : scheme + 3;
  return address.substr(begin, address.find_first_of("/:", begin) - begin);
}

std::string privacy_policy() {
  std::string told;
  for (auto& s : services)
    if (const std::string address = setting(s.address, ""); !address.empty())
      told += "\n" + host_of(address) + " " + s.what + "\n";
  return "PRIVACY POLICY\n\nYour name, progress, drawings and best times stay on this machine, in\n" +
         working_directory + "\nDelete that folder, and they are gone.\n\n" +
         (told.empty() ? "The game sends nothing to anybody." : "This game talks to services:\n" + told);
}
