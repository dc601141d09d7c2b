/*
 * Reads page addresses from the settings and opens them over https.
 */
#include "game/util/web_page.h"

#include "runner/services.h"

std::string web_page(const char* name) { return setting(name, ""); }
void web_page_open(const char* name) { url_open("https://" + web_page(name)); }
