// How fast pictures reach the screen, beside SDL's own renderer on the same OpenGL.
#include <SDL2/SDL.h>

#include <cstdio>

#include "runner/gl.h"
#include "runner/pictures.h"
#include "runner/room.h"
#include "runner/screen.h"
#include "tests/bench.h"

namespace {
// The size is even, so that size / 2 is a whole offset to the middle of a sprite.
constexpr int frames = 500, sprites = 10000, size = 48;

// x and y are the middle of the sprite, the angle is in degrees.
struct placed_sprite {
  int frame;
  double x, y, scale, angle;
};
std::vector<placed_sprite> crowd(int count) {
  std::vector<placed_sprite> all;
  uint32_t seed = 7;
  // The seed is fixed and wraps at 32 bits, so each run gets the same crowd. Divided by 2^32 it
  // gives a number from 0 up to, but not including, n: chance(500) is at most frame 499. The
  // braces below evaluate their values from left to right, which keeps the sequence the same with
  // any compiler.
  auto chance = [&](double n) { return (seed = seed * 1664525 + 1013904223) / 4294967296.0 * n; };
  for (int i = 0; i < count; i++)
    all.push_back({int(chance(frames)), chance(1280), chance(720), 0.5 + chance(1), chance(360)});
  return all;
}

// a disc with a hole, in a colour of its own
std::vector<uint32_t> disc(int n) {
  std::vector<uint32_t> pixels;
  for (int y = 0; y < size; y++)
    for (int x = 0; x < size; x++) {
      // The squared distance from the middle, in half pixels. The disc reaches to 48, which is 24
      // pixels, and the hole to 10, which is 5. Pixel 24, 24 gives 1 + 1 = 2 and stays clear;
      // pixel 30, 24 gives 169 + 1 = 170 and is painted.
      int far = (2 * x - size + 1) * (2 * x - size + 1) + (2 * y - size + 1) * (2 * y - size + 1);
      pixels.push_back(far < size * size && far > 100 ? 0xff000000 | uint32_t(n * 123457 + x * 5) % 0xffffff : 0);
    }
  return pixels;
}

// SDL's own renderer, with a texture for each frame or with one sheet for all.
struct sdl_rival {
  SDL_Window* window = SDL_CreateWindow("", 0, 0, 1280, 720, SDL_WINDOW_OPENGL);
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
  bool one_sheet;
  std::vector<SDL_Texture*> textures;
  std::vector<SDL_Rect> places;

  explicit sdl_rival(bool sheet) : one_sheet(sheet) {
    // 25 columns of 20 rows hold exactly the 500 frames. Frame 30 lies in column 5 of row 1, at
    // 240, 48. Whoever changes the number of frames must change the sheet too.
    constexpr int columns = 25;
    if (one_sheet)
      textures.push_back(SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ABGR8888, 0, columns * size, 20 * size));
    for (int i = 0; i < frames; i++) {
      // A texture of its own starts at 0, 0, so draw() can take its source from places in both
      // modes. textures.back() is the one sheet or the texture just made.
      places.push_back({one_sheet ? i % columns * size : 0, one_sheet ? i / columns * size : 0, size, size});
      if (!one_sheet) textures.push_back(SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ABGR8888, 0, size, size));
      SDL_UpdateTexture(textures.back(), &places.back(), disc(i).data(), size * 4);
      SDL_SetTextureBlendMode(textures.back(), SDL_BLENDMODE_BLEND);
    }
  }
  ~sdl_rival() {
    // This frees the renderer's textures as well, and it must come before its window goes.
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
  }
  void draw(const std::vector<placed_sprite>& all) {
    SDL_RenderClear(renderer);
    for (auto& s : all) {
      // The place is moved by half the width, since SDL wants a corner where the sprite has its
      // middle. SDL turns clockwise, hence the minus before the angle.
      float w = float(size * s.scale);
      SDL_FRect to{float(s.x) - w / 2, float(s.y) - w / 2, w, w};
      SDL_RenderCopyExF(renderer, textures[one_sheet ? 0 : size_t(s.frame)], &places[size_t(s.frame)], &to, -s.angle,
                        nullptr, SDL_FLIP_NONE);
    }
    SDL_RenderFlush(renderer);
    SDL_Rect corner{0, 0, 1, 1};
    uint32_t pixel;
    SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_ABGR8888, &pixel, 4);  // waits for the last pixel
  }
};
}  // namespace

void bench_draw() {
  screen_options options;
  options.hidden = true;
  if (!screen_open(options)) return;
  // Kept because SDL's renderers make contexts of their own current.
  SDL_GLContext ours = SDL_GL_GetCurrentContext();
  auto all = crowd(sprites), few = crowd(500);
  auto made = std::make_shared<made_picture>();
  made->width = made->height = size, made->frames = frames;
  made->xoffset = made->yoffset = size / 2;
  for (int i = 0; i < frames; i++) made->drawn.push_back({0, 0, size, size, disc(i)});
  sprite discs(made);
  // Surface and view have the size of the rivals' windows, so one unit is one pixel for all three.
  surface_resize(application_surface, 1280, 720);
  view_xview = view_yview = 0, view_wview = 1280, view_hview = 720;

  auto draw = [&](const std::vector<placed_sprite>& some) {
    for (auto& s : some) draw_sprite_ext(discs, s.frame, s.x, s.y, s.scale, s.scale, s.angle, c_white, 1);
  };
  surface layer = surface_create(1280, 720);
  surface_set_target(layer);
  draw_clear_alpha(c_gray, 0.5);
  draw(few);
  surface_reset_target();
  // Each layer is half transparent and covers 921,600 pixels, so eight of them blend over seven
  // million a frame. glFinish holds the clock until the card has done it.
  const spent scene = median(50, [&] {
    screen_begin_draw();
    for (int i = 0; i < 8; i++) draw_surface(layer, 0, 0);
    draw(few);
    screen_show(true);
    glFinish();
  });

  show("eight full-screen layers and 500 sprites, shown", scene);

  SDL_Window* window = SDL_GL_GetCurrentWindow();
  // The hints are read when a renderer is created, so they must come before the rivals.
  SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl");
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  {
    // Both live in this block, so they are gone before our context is made current for good.
    sdl_rival sheet(true), separate(false);
    if (!sheet.renderer || !separate.renderer) std::printf("SDL has no OpenGL renderer here: %s\n", SDL_GetError());
    auto times = medians(30, {[&] {
                                // The rivals took the context in the round before; without this
                                // our drawing would go to theirs.
                                SDL_GL_MakeCurrent(window, ours);
                                screen_begin_draw();
                                draw(all);
                                surface_getpixel(application_surface, 0, 0);
                              },
                              [&] { sheet.draw(all); }, [&] { separate.draw(all); }});
    show("10,000 sprites of 48 x 48 from 500 frames, turned", times[0]);
    show("  SDL's renderer, with all frames on one sheet", times[1]);
    show("  SDL's renderer, with a texture for each", times[2]);
  }
  SDL_GL_MakeCurrent(window, ours);
}
