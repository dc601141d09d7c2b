// The game's pages on the web: "website", "social_page", "photo_page", "music_page". Each is a setting of that name,
// without the scheme; where it's empty, nothing leads there.
#pragma once
#include <string>

std::string web_page(const char* name);
void web_page_open(const char* name);
