/*
 * Opens the window and brings each picture into it. A frame is painted on application_surface,
 * through the view first and in GUI coordinates later, and screen_show then stretches it over the
 * window with the boxes on top. While a new picture is incomplete, the one before it is shown
 * instead. screen_open has to succeed before any frame starts.
 */
#include "runner/screen.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <cstdio>

#include "runner/gl.h"
#include "runner/input.h"
#include "runner/pictures.h"
#include "runner/room.h"
#include "runner/services.h"

void draw_room_background(const background& b, real x, real y, real xs, real ys, real a, bool across, bool down);

namespace {
SDL_Window* window;
SDL_GLContext context;

// The picture of the step before, for when a box interrupts the drawing of the new one.
surface last_picture;
// Set by screen_show for a complete picture and cleared by the next screen_begin_draw; compose
// chooses between the two surfaces by it.
bool finished = false;  // application_surface holds what the window shows
// Width divided by height; 0 sets no limit.
double widest_picture = 0;

bool open_context(int profile, int major, int minor) {
  // SDL reads these attributes when the context is created, so they come first. A failed try
  // leaves context null, and another profile may be tried.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, profile);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, major);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, minor);
  context = SDL_GL_CreateContext(window);
  return context != nullptr;
}

bool complain(const std::string& what) {
  show_debug_message(what + ": " + SDL_GetError());
  return false;
}

void give_icon(const sprite& icon) {
  auto* made = picture_of(icon);
  if (!made) return;
  std::vector<uint32_t> pixels = whole_frame(*made, 0);
  // The surface borrows the pixels, so the vector must outlive it; a row takes width * 4 bytes.
  SDL_Surface* s = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), made->width, made->height, 32, made->width * 4,
                                                      SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(window, s);  // keeps a copy
  SDL_FreeSurface(s);
}

bool open_window(const screen_options& options) {
  // SDL picks its driver during initialisation, so the hint must come before it. The override
  // priority beats a driver named in the environment.
  if (options.hidden || !options.paint) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  if (SDL_InitSubSystem(SDL_INIT_VIDEO)) return complain("there is no screen to open a window on");
  // without a display SDL goes on unseen, which nobody who wants to play expects
  if (!options.hidden && options.paint && !SDL_getenv("SDL_VIDEODRIVER") &&
      SDL_GetCurrentVideoDriver() == std::string("offscreen"))
    return SDL_SetError("no display is connected"), complain("there is no screen to open a window on");
  unsigned flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
  if (options.paint) flags |= SDL_WINDOW_OPENGL;
  if (options.fullscreen) flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
  constexpr int anywhere = SDL_WINDOWPOS_CENTERED;
  // A window may be left from a game that did not paint. It was made without OpenGL, so it is
  // replaced.
  if (window) SDL_DestroyWindow(window);
  window = SDL_CreateWindow(options.title.c_str(), anywhere, anywhere, options.width, options.height, flags);
  if (!window) return complain("no window can be opened");
  if (!options.paint) return true;
  if (!options.hidden) give_icon(options.icon);
  // Desktop OpenGL is tried first, and OpenGL ES just when that fails.
  if (!open_context(SDL_GL_CONTEXT_PROFILE_CORE, 3, 3) && !open_context(SDL_GL_CONTEXT_PROFILE_ES, 3, 0))
    return complain("the game needs OpenGL 3.3 or OpenGL ES 3.0");
  // Shown pictures wait for the display's refresh; hidden ones have nothing to wait for.
  SDL_GL_SetSwapInterval(options.hidden ? 0 : 1);
  return true;
}

// the picture over the whole of `to`, and the boxes over it, in a state of their own
void compose(drawing_target to) {
  // A box can interrupt a Draw event, so the drawing state must come back exactly as it was.
  drawing_state kept = state;
  target_push(std::move(to));
  const surface& picture = finished ? application_surface : last_picture;
  int w = picture.made->width, h = picture.made->height;
  const int wide = int(picture_width(target.width, target.height)), beside = (target.width - wide) / 2;
  if (beside) draw_clear(c_black);
  // The last argument is true when the picture does not go into the area a whole number of times:
  // 1280 x 720 fits 2560 x 1440 evenly, but 1920 leaves a remainder of 640.
  picture.made->texture->stretch_over(target, beside, wide % w || target.height % h);
  state = {};
  state_touched = true;
  SDL_GetWindowSize(window, &w, &h);  // in the pointer's pixels, which may be larger than the screen's
  target_fits(0, 0, w, h);
  boxes_draw();
  surface_reset_target();
  state = kept;
  state_touched = true;
}

drawing_target window_target() {
  drawing_target t;
  // In real pixels, which on a dense display are more than SDL_GetWindowSize reports.
  SDL_GL_GetDrawableSize(window, &t.width, &t.height);
  return t;
}
}  // namespace

void window_limit_picture(real widest) { widest_picture = widest.v; }
// With a limit of 16 / 9, a window of 2560 x 1080 gets a picture 1920 wide, and compose leaves 320
// on either side.
double picture_width(double window_width, double window_height) {
  return widest_picture > 0 ? std::min(window_width, std::round(window_height * widest_picture)) : window_width;
}

bool screen_open(const screen_options& options) {
  widest_picture = 0;
  bool usable = window && (context || !options.paint);  // the one of the last game in this run
  if (!usable && !open_window(options)) return false;
  if (usable) SDL_SetWindowSize(window, options.width, options.height);
  painting = options.paint;
  state = {};
  state_touched = true;
  // The width is fixed and the height follows the window's shape: 1600 x 900 gives 1280 x 720.
  // Both max calls keep a size of zero from dividing by zero or making an empty surface.
  application_surface = {make_surface(1280, std::max(1, 1280 * options.height / std::max(1, options.width)))};
  // Gives compose something to show before the first picture is complete.
  last_picture = {make_surface(1, 1)};
  finished = false;
  target_is(whole_surface(application_surface));
  return true;
}

SDL_Window* screen_window() { return window; }

// The window stays for the next game; a driver that is unloaded before the program ends would count as a leak.
void screen_close() {
  // The target is let go before the surfaces it may refer to.
  target_is({});
  application_surface = last_picture = {};
  painting = false;
}

void screen_begin_draw() {
  // What is still gathered may need the pages and the target as they are, so it is painted before
  // either changes.
  batch_flush();
  pages_tidy();
  // An incomplete picture is not kept: it is painted over, and last_picture stays the last
  // complete one.
  if (std::exchange(finished, false)) {
    int w = application_surface.made->width, h = application_surface.made->height;
    // Swaps the contents without copying pixels, and application_surface stays the same object for
    // whoever holds it. The size was read beforehand because the other surface may differ, as the
    // first 1 x 1 one does.
    std::swap(*application_surface.made, *last_picture.made);
    surface_resize(application_surface, w, h);
  }
  target_is(whole_surface(application_surface));
  target_fits(view_xview.v, view_yview.v, view_wview.v, view_hview.v);
  drawing_state kept = state;
  state = {};
  state.smooth = kept.smooth;
  draw_clear(background_color);
  const int rows = target.height;
  // Rows that are hidden anyway are left out by shortening the target after the clear. With the
  // line at 300, the view's top at 100 and a yscale of 2, 401 rows remain.
  if (background_covered_from > 0)
    target.height = std::clamp(int((background_covered_from.v - view_yview.v) * target.yscale) + 1, 1, rows);
  for (int i = 0; i < 8; i++)
    if (background_visible[i])
      draw_room_background(background_index[i], background_x[i], background_y[i], background_xscale[i],
                           background_yscale[i], background_alpha[i], bool(background_htiled[i]),
                           bool(background_vtiled[i]));
  // Must happen while the shortened height still holds.
  batch_flush();
  target.height = rows;
  state = kept;
  state_touched = true;
}

void screen_begin_unseen() {
  batch_flush();
  // Nothing is cleared or swapped, so the earlier picture survives, while target and view are set
  // as in a painted frame.
  unseen = true;
  target_is(whole_surface(application_surface));
  target_fits(view_xview.v, view_yview.v, view_wview.v, view_hview.v);
}
void screen_end_unseen() {
  // What was gathered unseen has to be flushed before the flag falls.
  batch_flush();
  unseen = false;
}

void screen_begin_gui() {
  target_is(whole_surface(application_surface));
  target_fits(0, 0, display_get_gui_width().v, display_get_gui_height().v);
}

void screen_show(bool complete) {
  batch_flush();
  // Noted even when nothing is painted. A call with false leaves the flag alone, so in mid-drawing
  // compose takes last_picture.
  if (complete) finished = true;
  if (!painting) return;
  compose(window_target());
  batch_flush();
  SDL_GL_SwapWindow(window);
}

bool screen_shot(const std::string& file) {
  if (!painting) return false;
  drawing_target size = window_target();
  surface picture = surface_create(size.width, size.height);
  compose(whole_surface(picture));
  auto pixels = picture.made->texture->read(0, 0, size.width, size.height);
  // The top byte is the alpha; the file is to be opaque whatever the blending left there.
  for (uint32_t& p : pixels) p |= 0xff000000;
  std::string png = png_write(size.width, size.height, pixels.data());
  FILE* f = std::fopen(file.c_str(), "wb");
  if (!f) return false;
  bool written = std::fwrite(png.data(), 1, png.size(), f) == png.size();
  // fclose runs even after a short write, and its own failure counts, since buffered bytes may
  // reach the disk just then.
  return !std::fclose(f) && written;
}
