// Fits the view to another screen: the width stays, the height follows from the screen's shape. A race needs its height
// too, for the start tree and the mountains: there a flat screen shows more of the road instead.
#pragma once
void scr_screen_resize();  // to the window, or a phone's display
void scr_resize_screen();  // to a size that the player is asked for
