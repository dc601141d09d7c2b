// The frames of sprites, backgrounds and fonts, and where their pixels are.
#pragma once
#include <optional>

#include "runner/batch.h"
#include "runner/pack.h"

// The opaque part of a frame, and its place in a texture.
struct cut {
  const card_texture* texture = nullptr;  // none: nothing of it is ever seen
  int left = 0, top = 0, width = 0, height = 0;
  float u = 0, v = 0, u_each = 0, v_each = 0;  // the texture's coordinate at `left`, `top`, and per pixel
  int solid_top = 0, solid_bottom = 0;         // no pixel of these rows lets anything through
};

struct made_picture {
  std::string name;
  int width = 0, height = 0, frames = 0;
  double xoffset = 0, yoffset = 0;
  bool exists = true;
  int id = 0;                         // what async_image_loaded calls it
  const pack_reader* pack = nullptr;  // it ships with the game
  std::vector<picture> drawn;         // it was made or loaded while the game runs

  struct frame {
    int loaded = 0;  // in which generation of the pages
    bool measured = false;
    cut on_page, margin;
    std::shared_ptr<card_texture> own;  // the whole frame, for shaders
  };
  std::vector<frame> places;

  int frame_number(real number) const;
  picture read(int frame) const;  // its opaque part
  const cut& margins(int frame);  // the place of its opaque part, without loading it
  const cut& on_page(int frame);  // loads it when it is seen for the first time
  const std::shared_ptr<card_texture>& own_texture(int frame);
  cut to_draw(int frame) { return state.program < 0 ? on_page(frame) : whole(frame); }
  cut whole(int frame);
  struct box {
    int left, top, right, bottom;
  };
  const box& opaque();  // around the opaque parts of all frames, last pixels included

 private:
  std::optional<box> known;
  frame& place(int frame);
  cut measure(int frame) const;
};
made_picture* picture_of(const sprite& s);  // null: none, or deleted
made_picture* picture_of(const background& b);
made_picture* picture_of(font f);  // the glyphs that ship with the game
void pages_tidy();                 // between two pictures: frames of rooms that were left give their place back
std::vector<uint32_t> whole_frame(const made_picture& m, int frame);

struct placing {
  double x, y, xscale = 1, yscale = 1, angle = 0;
  double xorigin = 0, yorigin = 0;                      // the point of the frame that stands at x, y
  double left = 0, top = 0, width = 1e9, height = 1e9;  // the part of the frame that is drawn
};
void draw_frame(made_picture& m, int frame, const placing& p, uint32_t colour);

constexpr int page_size = 2048;
const card_texture* white_page();  // shapes are cut from the white corner of a page
constexpr float white_corner = 1.5f / page_size;

void remove_back(std::vector<uint32_t>& pixels, int width, int height);  // the colour of the lower left pixel

std::string png_write(int width, int height, const uint32_t* pixels);
struct loaded_png {
  int width, height;
  std::vector<uint32_t> pixels;
};
std::optional<loaded_png> png_read(const std::string& bytes, int largest);

// Letters of 3 x 5 pixels, for plates and for fonts that are missing: bit 2 of a row is its left pixel.
int small_letter(int code, int row);
picture small_letters(const std::string& text, int scale);
