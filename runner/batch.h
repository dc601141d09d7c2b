// Textured triangles on their way to the graphics card, for the sources that draw.
#pragma once
#include <cstdint>

#include "runner/draw.h"

extern bool painting;  // false: nothing reaches the card, and nothing is asked of it
extern bool unseen;    // what lands on application_surface is dropped

// Pixels on the card, top row first. Red, green, blue, alpha: 8 bits each, as they are.
struct card_texture {
  unsigned id = 0, framebuffer = 0;
  int width, height;

  card_texture(int w, int h, const uint32_t* pixels = nullptr);  // without pixels: anything, until they are written
  ~card_texture();
  void clear();  // black, alpha 0
  void write(int x, int y, int w, int h, const uint32_t* pixels);
  void copy(int x, int y, card_texture& from, int left, int top, int w, int h);  // exact, nothing is blended
  void stretch_over(const struct drawing_target& to, int beside, bool smooth);   // as it is; so much stays free
  std::vector<uint32_t> read(int x, int y, int w, int h);
  unsigned as_target();

  static double megabytes;  // of all that there are
};

struct area {
  double left, top, right, bottom;
};

struct made_surface {
  std::shared_ptr<card_texture> texture;
  int width, height;
  bool exists = true;
  area painted = nowhere;  // all that was drawn lies in it; beyond it everything is clear

  static constexpr area nowhere = {1e9, 1e9, -1e9, -1e9};
  area everywhere() const { return {0, 0, double(width), double(height)}; }
  bool clear() const { return painted.left > painted.right; }

  made_surface(std::shared_ptr<card_texture> t, int w, int h) : texture(std::move(t)), width(w), height(h) {}
};

std::shared_ptr<made_surface> make_surface(int width, int height);  // one that is never lost

// What the last drawer left. It is copied to set it aside, as for the boxes that lie over the game.
struct drawing_state {
  uint32_t colour = 0xffffff;
  double alpha = 1;
  font face;
  int halign = fa_left, valign = fa_top;
  int blend = bm_normal;  // -1: the two factors
  blend_factor source = bm_one, target = bm_zero;
  uint8_t mask = 15;
  bool solid = false;  // normal blending, but nothing shines through: the card need not read what lies below
  bool smooth = false, repeat = false;
  bool fog = false;
  uint32_t fog_colour = 0;
  double x = 0, y = 0;  // moves everything
  int program = -1;     // a shader of the game's
};
extern drawing_state state;
extern bool state_touched;  // set it after every change of `state` that the card must know of

// Where drawing lands: pixel = place * scale + shift.
struct drawing_target {
  std::shared_ptr<made_surface> surface;  // none: the window, or nowhere when it has no size
  int width = 0, height = 0;
  double xscale = 1, yscale = 1, xshift = 0, yshift = 0;
};
extern drawing_target target;
void target_fits(double x, double y, double w, double h);  // this area fills it
void target_is(drawing_target t);                          // leaves nested ones
void target_push(drawing_target t);                        // until surface_reset_target
drawing_target whole_surface(const surface& s);
area target_area();  // what can be seen of it, in drawing coordinates

constexpr int program_for_billows = 4;  // after the game's shaders

struct vertex {
  float x, y, u, v;
  uint32_t colour;
};
constexpr int quads_at_once = 16384;
struct quad_batch {
  const card_texture* texture = nullptr;
  int count = 0;
  vertex corners[quads_at_once * 4];
};
extern quad_batch batch;
void batch_begin(const card_texture* t);
void batch_flush();

// Four corners to fill in, around the edge. The caller must keep the texture alive until the next flush.
inline vertex* quad(const card_texture* t) {
  if (t != batch.texture || state_touched || batch.count == quads_at_once) batch_begin(t);
  return batch.corners + 4 * batch.count++;
}

// Edges that run through the middle of a pixel take it on the left and upper side, whatever the driver thinks.
constexpr double nudge = 1 / 128.0;

// the colour's own alpha is ignored
inline uint32_t packed(colour c, double alpha) {
  double a = alpha > 0 ? alpha < 1 ? alpha : 1 : 0;
  return (uint32_t(int(c)) & 0xffffff) | uint32_t(a * 255 + 0.5) << 24;
}

// shaders.cpp
void program_use(int shader, bool fog, bool scaled_by_alpha, float xscale, float yscale, float xshift, float yshift,
                 uint32_t fog_colour);
