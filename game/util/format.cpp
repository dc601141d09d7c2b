/*
 * Turns numbers into text for display, and cuts text at a separator.
 */
#include "game/util/format.h"

#include "runner/maths.h"

std::string string_thousands(real number) {
  std::string digits = string(floor(abs(number))), grouped = floor(number) < 0 ? "-" : "";
  for (size_t i = 0; i < digits.size(); i++) {
    // A comma goes in where the digits still to come are a multiple of three: 1234567 gets one
    // before the 2 and one before the 5.
    if (i > 0 && (digits.size() - i) % 3 == 0) grouped += ',';
    grouped += digits[i];
  }
  return grouped;
}

std::string string_time_convert(real milliseconds) {
  // 3725000 gives 3725 seconds and so "01:02:05"; the hours don't wrap at 24.
  const long seconds(milliseconds / 1000);
  char text[40];
  snprintf(text, sizeof text, "%02ld:%02ld:%02ld", seconds / 3600, seconds / 60 % 60, seconds % 60);
  return text;
}

std::string scr_convert_time(real milliseconds) {
  real seconds = floor(milliseconds / 1000);
  return string_format(seconds + (milliseconds - seconds * 1000) * 0.001, 3, 3);
}

std::vector<std::string> string_split(std::string text, const std::string& separator, bool keep) {
  std::vector<std::string> parts;
  // An empty separator would be found at 0 for ever, and the loop wouldn't end.
  if (separator.empty()) return parts;
  for (size_t at; (at = text.find(separator)) != text.npos;) {
    parts.push_back(text.substr(0, at) + (keep ? separator : ""));
    text.erase(0, at + separator.size());
  }
  // The rest counts only after a cut: text without the separator gives no parts, and one at the
  // very end adds no empty part.
  if (!parts.empty() && !text.empty()) parts.push_back(text);
  return parts;
}

std::string name_bank_random() {
  return choose("Clutch", "Speedstar", "Honker", "Fury", "Shadow", "Apex", "Golden Kid", "Flopper", "Gridline", "Nemo",
                "BoostB0y", "Fireball", "Zoomer", "GripZilla", "RevHappy7", "Bandit", "LugNutz", "Sleeper",
                "SlickShift");
}
