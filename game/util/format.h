// Numbers and names as the player reads them.
#pragma once
#include <string>
#include <vector>

#include "runner/real.h"

std::string string_thousands(real number);           // 1,234,567
std::string string_time_convert(real milliseconds);  // 01:02:05
std::string scr_convert_time(real milliseconds);     // seconds with three decimals, at least six characters wide

// Parts between separators; an empty rest is dropped, and a text without a separator has no parts.
std::vector<std::string> string_split(std::string text, const std::string& separator, bool keep = false);

std::string name_bank_random();  // what a computer driver calls himself
