// The window and the picture in it, for the runner's own loop.
#pragma once
#include <string>

#include "runner/assets.h"

struct SDL_Window;

struct screen_options {
  std::string title = "Brimvale";
  int width = 1280, height = 720;
  bool fullscreen = false;
  sprite icon{};        // of the window, in the bar and among the programs
  bool hidden = false;  // no display needed: SDL's offscreen driver, the same OpenGL code
  bool paint = true;    // false: every call is taken and nothing is painted (sizes, fonts and pixels still answer)
};
bool screen_open(const screen_options& options);  // false, with one clear line in the log, when there is no OpenGL
SDL_Window* screen_window();
double picture_width(double window_width, double window_height);  // in the middle of such a window
void screen_close();

// One frame, in this order. The Draw pass paints on application_surface through view 0.
void screen_begin_draw();               // clears with background_color and paints the room's slots 0 to 7
void screen_begin_unseen();             // in its place when nobody will see the picture: the last one stays
void drawing_left_by(const char* who);  // after each Draw: test builds say who leaves blending, fog or a target behind
void screen_begin_gui();                // from here on GUI coordinates
void screen_show(bool complete);  // the picture fills the window, boxes lie over it; the last one until it is complete
void screen_end_unseen();         // in its place
bool screen_shot(const std::string& file);  // PNG of what the window shows, boxes included
