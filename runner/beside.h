// Work that can take longer than a step, as a slow disk does, runs beside the game: one piece at a time. It must not
// touch anything that the game changes meanwhile.
#pragma once
#include <functional>

void beside_start(std::function<void()> work);  // waits for the piece before
bool beside_busy();
void beside_wait();  // the end of the program waits as well
