// Off-screen pictures. All copies are exact: nothing is blended, and the colour under alpha 0 is kept.
#include <algorithm>

#include "runner/files.h"
#include "runner/pictures.h"

surface application_surface;

namespace {
constexpr int largest = 8192;
// Weak, so the list keeps no surface alive; it is there for surfaces_lose_all.
std::vector<std::weak_ptr<made_surface>> all_surfaces;
// Between 1 and 8192, so no texture is empty: 0 becomes 1, 10000 becomes 8192.
int size_of(real n) { return std::clamp(int(n), 1, largest); }
std::shared_ptr<card_texture> empty_texture(int w, int h) {
  auto t = std::make_shared<card_texture>(w, h);
  t->clear();
  return t;
}
}  // namespace

// Does not enter the surface in the list, so surfaces_lose_all reaches just those from
// surface_create.
std::shared_ptr<made_surface> make_surface(int width, int height) {
  return std::make_shared<made_surface>(empty_texture(width, height), width, height);
}

surface surface_create(real w, real h) {
  auto s = make_surface(size_of(w), size_of(h));
  // Forgotten surfaces are dropped at each new one, which keeps the list from growing without end.
  std::erase_if(all_surfaces, [](auto& known) { return known.expired(); });
  all_surfaces.push_back(s);
  return {s};
}

// Copies of a handle share one made_surface, so freeing through one makes this false for all of
// them.
bool surface_exists(const surface& s) { return s.made && s.made->exists; }

void surface_free(const surface& s) {
  if (!surface_exists(s) || s == application_surface) return;
  // Waiting quads hold a bare pointer to the texture, so they must be drawn before it goes.
  batch_flush();
  s.made->exists = false;
  s.made->texture = nullptr;
}

void surfaces_lose_all() {
  for (auto& known : all_surfaces)
    if (auto made = known.lock()) surface_free({made});
}

void surface_resize(const surface& s, real w, real h) {
  // The same size, after clamping, keeps the contents. A new size starts clear.
  if (!surface_exists(s) || (s.made->width == size_of(w) && s.made->height == size_of(h))) return;
  batch_flush();
  s.made->width = size_of(w), s.made->height = size_of(h);
  s.made->texture = empty_texture(s.made->width, s.made->height);
  s.made->painted = made_surface::nowhere;
  if (target.surface != s.made) return;
  // The view is worked back from the old size before that changes. With xscale 2, xshift -200 and
  // width 640, it began at 100 and was 320 across; target_fits then gets the same view for the new
  // size.
  double x = -target.xshift / target.xscale, y = -target.yshift / target.yscale;
  double across = target.width / target.xscale, down = target.height / target.yscale;
  target.width = s.made->width, target.height = s.made->height;
  target_fits(x, y, across, down);
}

real surface_get_width(const surface& s) { return surface_exists(s) ? s.made->width : 0; }
real surface_get_height(const surface& s) { return surface_exists(s) ? s.made->height : 0; }

texture surface_get_texture(const surface& s) {
  return surface_exists(s) ? texture{s.made->texture, s.made->width, s.made->height} : texture();
}

void surface_copy(const surface& to, real x, real y, const surface& from) {
  if (!surface_exists(to) || !surface_exists(from)) return;
  to.made->texture->copy(int(x), int(y), *from.made->texture, 0, 0, from.made->width, from.made->height);
  // A copy can bring pixels anywhere, so drawing must no longer leave out any part of this
  // surface.
  to.made->painted = to.made->everywhere();
}

colour surface_getpixel(const surface& s, real x, real y) {
  double left = std::floor(x.v), top = std::floor(y.v);
  // Rounded down first, so -0.5 is outside and not column 0. Written as a negation so that a NaN,
  // which fails each comparison, is also turned away.
  if (!surface_exists(s) || !(left >= 0 && top >= 0 && left < s.made->width && top < s.made->height)) return 0;
  // Drops the alpha and keeps the colour.
  return s.made->texture->read(int(left), int(top), 1, 1)[0] & 0xffffff;
}

bool surface_save(const surface& s, const std::string& file) {
  if (!surface_exists(s) || !painting) return false;
  int w = s.made->width, h = s.made->height;
  return file_write_all(file, png_write(w, h, s.made->texture->read(0, 0, w, h).data()));
}

sprite sprite_create_from_surface(const surface& s, real x, real y, real w, real h, real removeback, real, real xo,
                                  real yo) {
  if (!surface_exists(s)) return {};
  auto m = std::make_shared<made_picture>();
  m->width = size_of(w), m->height = size_of(h), m->frames = 1;
  m->xoffset = xo.v, m->yoffset = yo.v;
  auto own = empty_texture(m->width, m->height);
  // Copied into a texture of its own, so the sprite lives on when the surface is freed or drawn
  // over.
  own->copy(0, 0, *s.made->texture, int(x), int(y), m->width, m->height);
  if (removeback) {
    auto pixels = own->read(0, 0, m->width, m->height);
    remove_back(pixels, m->width, m->height);
    own->write(0, 0, m->width, m->height, pixels.data());
  }
  m->places.resize(1);
  m->places[0].own = own;
  return sprite(m);
}

bool sprite_save(const sprite& s, real frame, const std::string& file) {
  auto* m = picture_of(s);
  if (!m || !m->frames || !painting) return false;
  return file_write_all(file, png_write(m->width, m->height, whole_frame(*m, m->frame_number(frame)).data()));
}
