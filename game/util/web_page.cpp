#include "game/util/web_page.h"

#include <string_view>

#include "runner/input.h"
#include "runner/services.h"

constexpr const char* no_page_yet = "brimvale.example";  // where all of them begin until there are some

std::string web_page(const char* name) {
  static const std::pair<std::string_view, const char*> pages[] = {{"website", "brimvale.example"},
                                                                   {"social_page", "brimvale.example/social"},
                                                                   {"photo_page", "brimvale.example/photos"},
                                                                   {"music_page", "brimvale.example/music"},
                                                                   {"privacy_page", "brimvale.example/privacy"}};
  for (auto& [page, address] : pages)
    if (page == name) return setting(name, address);
  return "";
}

void web_page_open(const char* name) {
  if (web_page(name).starts_with(no_page_yet)) show_message_async("There is no page yet.");
  else url_open("https://" + web_page(name));
}
