// Fits the view and the picture to another screen: the width stays, the height follows from the screen's shape.
#pragma once

struct ob_settings;

void scr_screen_resize(ob_settings& settings);  // to the window, or a phone's display
void scr_resize_screen();                       // to a size that the player is asked for
