// Lines and pictures for a developer. No screen calls them.
#pragma once
#include "game/objects.h"
#include "runner/draw.h"

void debug_console_line(const instance& who, const char* event, const std::string& message);
template <class... Values>
void debug_console(const instance& who, const char* event, const Values&... values) {
  debug_console_line(who, event, (std::string() + ... + (" " + string(values))));
}
template <class T>
void test_var(const T& v) {
  draw_text(30, 30, v);
}
bool show_debug_message_json(const std::string& text);  // one member a line; false when it is no object

// For the hunt after a car that is painted black in the livery editor. The next three do nothing elsewhere, nor without
// the developer setting.
bool kdbg_car_dump(ob_car& car, const surface& body, const std::string& description = "", real slot = -1);
bool surface_save_dbg(const surface& s, const std::string& prefix, const std::string& slot);  // one picture a slot
real surface_check_integrity(const surface& body, real report, real slot);  // 1 = black, 0 = sound, -1 = gone
bool color_is_stock_paint(colour c);
bool surface_clear_alpha(colour c, real alpha, const surface& s);
