/*
 * Finds the pixels of sprites, backgrounds and fonts and puts them on textures when they are first
 * drawn. picture_of turns a handle into its entry, and read fetches a frame from memory, from a
 * pack or from the card. on_page then places the opaque part on a shared page, while own_texture
 * makes a texture of the whole frame for those who need one. Both are kept per frame, and
 * `generation` tells whether the place on a page still holds. assets_open must come first, as it
 * fills the lists that shipped numbers point into.
 */
#include "runner/pictures.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <tuple>

#include "runner/room.h"

namespace {
asset_list listed;
std::string packs_folder;
// Each picture keeps a plain pointer to its reader, which holds while the map grows because the
// readers are allocated on their own.
std::map<std::string, std::unique_ptr<pack_reader>> packs;
// In the order of the asset list, because the number in a shipped handle is the index here.
std::vector<made_picture> sprites, backgrounds, fonts;

// Frames share large textures, so that a scene is few batches. Those of equal height stand side by side on shelves.
struct page {
  std::shared_ptr<card_texture> texture;
  struct shelf {
    // The top row, the height in rows, and the width already taken.
    int y, height, used;
  };
  std::vector<shelf> shelves;
  // Rows taken by shelves, counted from the top.
  int used = 0;

  std::optional<std::pair<int, int>> room_for(int w, int h) {
    // A shelf takes what fills at least three quarters of its height: one of 40 rows takes heights
    // from 30 to 40, so little is wasted above low pictures.
    for (shelf& s : shelves)
      if (h <= s.height && h * 4 >= s.height * 3 && s.used + w <= page_size)
        return std::pair(std::exchange(s.used, s.used + w), s.y);
    // A new shelf is rounded up to a multiple of 8 so that slightly taller pictures fit later: 34
    // becomes 40, or 36 if only 36 rows are left. With 30 left there is no room.
    int height = std::min((h + 7) / 8 * 8, page_size - used);
    if (h > height) return {};
    shelves.push_back({used, height, w});
    used += height;
    return std::pair(0, used - height);
  }
};
std::vector<page> pages;
constexpr double most_megabytes = 190;  // on the card
// Starts at 1, so that a frame marked with 0 always counts as not loaded.
int generation = 1;

page& new_page() {
  // The first shelf is already full width-wise up to column 4 with a white patch, which white_page
  // relies on. The reference returned holds only until another page is added.
  page p{std::make_shared<card_texture>(page_size, page_size), {{0, 4, 4}}, 4};
  p.texture->write(0, 0, 4, 4, std::vector<uint32_t>(16, 0xffffffff).data());
  return pages.emplace_back(std::move(p));
}

// The margin is a copy of the outermost pixels where the frame itself ends, or tiled pictures show seams; else empty.
std::vector<uint32_t> with_margin(const picture& p, int frame_width, int frame_height) {
  int w = p.width + 2, h = p.height + 2;
  std::vector<uint32_t> out(size_t(w) * size_t(h));
  bool left = p.left == 0, top = p.top == 0;
  bool right = p.left + p.width >= frame_width, bottom = p.top + p.height >= frame_height;
  for (int y = 0; y < h; y++) {
    if ((y == 0 && !top) || (y == h - 1 && !bottom)) continue;
    // Clamping makes the first and last rows of the result read the outermost rows of the picture,
    // which also fills the corners.
    const uint32_t* from = p.pixels.data() + size_t(std::clamp(y - 1, 0, p.height - 1)) * size_t(p.width);
    uint32_t* to = out.data() + size_t(y) * size_t(w);
    std::copy(from, from + p.width, to + 1);
    if (left) to[0] = from[0];
    if (right) to[w - 1] = from[p.width - 1];
  }
  return out;
}

// the longest run of rows that hide all that lies behind: hills have one below their ridge, streets below their sky
std::pair<int, int> solid_rows(const picture& p) {
  std::pair<int, int> best;
  // `from` is where the present run began; a row with a single pixel that isn't fully opaque moves
  // it past that row.
  for (int y = 0, from = 0; y < p.height; y++) {
    auto row = p.pixels.begin() + ptrdiff_t(y) * p.width;
    if (!std::all_of(row, row + p.width, [](uint32_t pixel) { return pixel >> 24 == 255; })) from = y + 1;
    else if (y + 1 - from > best.second - best.first) best = {from, y + 1};
  }
  return {p.top + best.first, p.top + best.second};
}

cut placed_on_page(const picture& p, int frame_width, int frame_height) {
  int w = p.width + 2, h = p.height + 2;
  // Without a texture the cut still tells size and place, and on_page looks at that to choose
  // another way.
  cut c{nullptr, p.left, p.top, p.width, p.height, 0, 0, 0, 0};
  if (p.width <= 0 || p.height <= 0 || !painting) return c;
  if (w > page_size || h > page_size) return c;
  std::optional<std::pair<int, int>> at;
  size_t i = 0;
  // The loop counts once more after a hit, and the line below sets `i` to the number of pages, so
  // in both cases the page is `i - 1`.
  for (; i < pages.size() && !at; i++) at = pages[i].room_for(w, h);
  if (!at) at = new_page().room_for(w, h), i = pages.size();
  if (!at) return c;
  c.texture = pages[i - 1].texture.get();
  pages[i - 1].texture->write(at->first, at->second, w, h, with_margin(p, frame_width, frame_height).data());
  std::tie(c.solid_top, c.solid_bottom) = solid_rows(p);
  c.u_each = c.v_each = 1.0f / page_size;
  // One pixel further in, past the margin.
  c.u = float(at->first + 1) / page_size, c.v = float(at->second + 1) / page_size;
  return c;
}

// What stands in for a picture that is not there yet: its size and its name.
picture plate(const made_picture& m) {
  picture p{0, 0, m.width, m.height, std::vector<uint32_t>(size_t(m.width) * size_t(m.height))};
  for (int y = 0; y < m.height; y++)
    for (int x = 0; x < m.width; x++) {
      // A solid rim around a board of squares of 8 pixels, so the size can be seen on any ground.
      bool edge = x == 0 || y == 0 || x == m.width - 1 || y == m.height - 1;
      p.pixels[size_t(y) * size_t(m.width) + size_t(x)] = edge                  ? 0xff806040
                                                          : (x / 8 + y / 8) % 2 ? 0x50a08060
                                                                                : 0x30604020;
    }
  picture name = small_letters(m.name, 1);
  // The name is measured at scale 1 and then enlarged as far as it fits, up to 4 times: 22 pixels
  // of name in a width of 50 give 50 / 24 = 2.
  int scale = std::clamp(m.width / std::max(1, name.width + 2), 1, 4);
  name = small_letters(m.name, scale);
  int left = std::max(1, (m.width - name.width) / 2), top = std::max(1, (m.height - name.height) / 2);
  // What sticks out is cut off, and empty pixels of the name let the board show through.
  for (int y = 0; y < name.height && top + y < m.height; y++)
    for (int x = 0; x < name.width && left + x < m.width; x++)
      if (uint32_t c = name.pixels[size_t(y) * size_t(name.width) + size_t(x)])
        p.pixels[size_t(top + y) * size_t(m.width) + size_t(left + x)] = c;
  return p;
}

// Null for a number outside the list, which is how the functions below recognise a picture that
// doesn't exist.
made_picture* number(std::vector<made_picture>& of, int n) {
  return n >= 0 && size_t(n) < of.size() ? &of[size_t(n)] : nullptr;
}
made_picture* alive(const std::shared_ptr<made_picture>& m) { return m && m->exists ? m.get() : nullptr; }
}  // namespace

const pack_reader* shipped_pack(const std::string& name) {
  // A reader that failed to open is kept as well, so a missing pack is reported once and not for
  // each picture.
  auto [found, fresh] = packs.try_emplace(name);
  if (fresh) {
    found->second = std::make_unique<pack_reader>();
    std::string path = std::filesystem::path(packs_folder) / (name + ".pack");
    if (!found->second->open(path)) show_debug_message("pictures or sounds are missing: " + path + " can't be read");
  }
  return found->second.get();
}

void assets_open(const asset_list& list, const std::string& folder) {
  static std::string opened;
  // The same folder and the same table mean that nothing has changed, and pictures already loaded
  // stay.
  if (opened == folder && listed.sprites.data() == list.sprites.data()) return;
  opened = folder;
  listed = list;
  packs_folder = folder;
  // Readers and pictures go together, as the pictures point to the readers.
  packs.clear(), sprites.clear(), backgrounds.clear(), fonts.clear();
  auto add = [&](auto& to, const char* name, int w, int h, int xo, int yo, int frames, const char* pack) {
    made_picture m;
    m.name = name, m.width = w, m.height = h, m.frames = frames, m.xoffset = xo, m.yoffset = yo;
    m.pack = shipped_pack(pack);
    to.push_back(std::move(m));
  };
  for (auto& s : list.sprites) add(sprites, s.name, s.width, s.height, s.xoffset, s.yoffset, s.frames, s.pack);
  for (auto& b : list.backgrounds) add(backgrounds, b.name, b.width, b.height, 0, 0, 1, b.pack);
  for (auto& f : list.fonts) {
    // Each character is a frame of its own; a font that lists none has the usual set.
    int count = *f.characters ? int(string_length(f.characters)) : letters_of_a_font;
    add(fonts, f.name, f.advance, f.line, 0, 0, count, f.pack);
  }
}
const asset_list& assets() { return listed; }

made_picture* picture_of(const sprite& s) { return s.made ? alive(s.made) : number(sprites, s.shipped.number); }
made_picture* picture_of(const background& b) { return b.made ? alive(b.made) : number(backgrounds, b.shipped.number); }
made_picture* picture_of(font f) { return number(fonts, f.number); }

// Wraps both ways: of 4 frames, 6 gives 2 and -1 gives 3. The early return also keeps a picture
// without frames from dividing by zero.
int made_picture::frame_number(real n) const {
  if (frames <= 1) return 0;
  int i = int(n) % frames;
  return i < 0 ? i + frames : i;
}

// What was drawn in memory goes before the pack, and the card is read only when neither has the
// frame. A shipped picture that can't be found becomes a plate, any other an empty picture.
picture made_picture::read(int frame) const {
  if (size_t(frame) < drawn.size()) return drawn[size_t(frame)];
  if (pack)
    if (auto p = pack->read(name, frame)) return *p;
  if (size_t(frame) < places.size() && places[size_t(frame)].own) {
    auto& own = *places[size_t(frame)].own;
    return {0, 0, width, height, own.read(0, 0, width, height)};
  }
  return pack ? plate(*this) : picture{};
}

// For shipped pictures the index of the pack is enough and nothing is unpacked; a frame missing
// there counts as full, like its plate.
cut made_picture::measure(int frame) const {
  if (pack) {
    if (auto p = pack->margins(name, frame)) return {nullptr, p->left, p->top, p->width, p->height};
    return {nullptr, 0, 0, width, height};
  }
  picture p = read(frame);
  // Starts inside out, so the first visible pixel sets all four sides.
  cut m{nullptr, width, height, 0, 0};
  int right = 0, bottom = 0;
  for (int y = 0; y < p.height; y++)
    for (int x = 0; x < p.width; x++)
      if (p.pixels[size_t(y) * size_t(p.width) + size_t(x)] >> 24) {
        m.left = std::min(m.left, p.left + x), m.top = std::min(m.top, p.top + y);
        right = std::max(right, p.left + x + 1), bottom = std::max(bottom, p.top + y + 1);
      }
  // A visible pixel makes `right` at least 1, so 0 means that the frame is empty.
  if (!right) return {};
  m.width = right - m.left, m.height = bottom - m.top;
  return m;
}

// `n` must be within the frames, as frame_number returns it.
made_picture::frame& made_picture::place(int n) {
  if (places.size() < size_t(frames)) places.resize(size_t(frames));
  return places[size_t(n)];
}

const cut& made_picture::on_page(int n) {
  // The list has its full length from here on, so the reference survives the calls below that ask
  // for the same place.
  frame& f = place(n);
  if (f.loaded != generation) {
    f.loaded = generation;
    if (f.own && !pack && drawn.empty()) f.on_page = whole(n);  // it was made on the card and stays there
    else {
      f.on_page = placed_on_page(read(n), width, height);
      // Wider than a page: the whole frame gets a texture of its own.
      if (!f.on_page.texture && f.on_page.width + 2 > page_size) f.on_page = whole(n);
    }
  }
  return f.on_page;
}

// Puts the trimmed part back in its place, with transparent pixels around it.
std::vector<uint32_t> whole_frame(const made_picture& m, int frame) {
  picture p = m.read(frame);
  std::vector<uint32_t> all(size_t(m.width) * size_t(m.height));
  for (int y = 0; y < p.height; y++)
    std::copy_n(p.pixels.data() + size_t(y) * size_t(p.width), p.width,
                all.data() + size_t(p.top + y) * size_t(m.width) + size_t(p.left));
  return all;
}

const std::shared_ptr<card_texture>& made_picture::own_texture(int n) {
  auto& own = place(n).own;
  // A texture without an id is made anew only where the pixels can be had from the pack or from
  // memory; one that lived on the card alone is left as it is.
  if (!own || (!own->id && painting && (pack || !drawn.empty())))
    own = std::make_shared<card_texture>(width, height, whole_frame(*this, n).data());
  return own;
}

cut made_picture::whole(int n) {
  const card_texture* t = own_texture(n).get();
  // No margin here, so the coordinates start at 0 and one pixel is one part of the width or
  // height.
  return {t, 0, 0, width, height, 0, 0, 1.0f / float(std::max(1, width)), 1.0f / float(std::max(1, height))};
}

// What a room has shown through shaders goes with it; the pages stay until they are too many.
void pages_tidy() {
  static room_id last = room;
  const bool full = card_texture::megabytes >= most_megabytes;
  if (std::exchange(last, room) == room && !full) return;
  // These lists hold shipped pictures only, whose pixels can be read again.
  for (auto* list : {&sprites, &backgrounds, &fonts})
    for (auto& m : *list)
      for (auto& f : m.places) {
        // Must come before the texture is let go: the cut holds a plain pointer to it, and 0 makes
        // on_page fetch the frame afresh.
        if (f.own && f.on_page.texture == f.own.get()) f.loaded = 0;
        f.own = nullptr;
      }
  if (!full) return;
  pages.clear();
  // Makes every cut on a page out of date, also in pictures outside the lists; each is placed
  // again when next drawn.
  generation++;
}

const card_texture* white_page() {
  // The page in use is preferred, so plain shapes don't break the batch. Any page would do, since
  // each begins with white.
  for (auto& p : pages)
    if (p.texture.get() == batch.texture) return batch.texture;
  return (pages.empty() ? new_page() : pages[0]).texture.get();
}

// sprites and backgrounds by name

sprite sprite_duplicate(const sprite& s) {
  made_picture* m = picture_of(s);
  // The copy has its own offset but starts with the places its frames already have on the pages.
  return m ? sprite(std::make_shared<made_picture>(*m)) : sprite();
}
void sprite_delete(const sprite& s) {
  // Shipped sprites can't be deleted; for others, each handle to the same one sees it gone.
  if (s.made) *s.made = {}, s.made->exists = false;
}
void background_delete(const background& b) {
  if (b.made) *b.made = {}, b.made->exists = false;
}
void sprite_set_offset(const sprite& s, real x, real y) {
  // On a shipped sprite this changes the one entry that all its handles share.
  if (auto* m = picture_of(s)) m->xoffset = x.v, m->yoffset = y.v;
}
bool sprite_exists(const sprite& s) { return picture_of(s) != nullptr; }
bool background_exists(const background& b) { return picture_of(b) != nullptr; }
std::string sprite_get_name(const sprite& s) { return picture_of(s) ? picture_of(s)->name : ""; }
std::string background_get_name(const background& b) { return picture_of(b) ? picture_of(b)->name : ""; }
real sprite_get_width(const sprite& s) { return picture_of(s) ? picture_of(s)->width : 0; }
real sprite_get_height(const sprite& s) { return picture_of(s) ? picture_of(s)->height : 0; }
real sprite_get_number(const sprite& s) { return picture_of(s) ? picture_of(s)->frames : 0; }
real sprite_get_xoffset(const sprite& s) { return picture_of(s) ? picture_of(s)->xoffset : 0; }
real sprite_get_yoffset(const sprite& s) { return picture_of(s) ? picture_of(s)->yoffset : 0; }
real background_get_width(const background& b) { return picture_of(b) ? picture_of(b)->width : 0; }
real background_get_height(const background& b) { return picture_of(b) ? picture_of(b)->height : 0; }
arr<real> sprite_get_bbox(const sprite& s, real frame) {
  auto* m = picture_of(s);
  if (!m || !m->frames) return {};
  const cut& c = m->margins(m->frame_number(frame));
  // Right and bottom lie one past the last pixel, unlike sprite_get_bbox_right: left 2 and width 5
  // give 7 here and 6 there.
  return {c.left, c.top, c.left + c.width, c.top + c.height};
}
arr<real> sprite_get_uvs(const sprite& s, real) { return s.shipped || s.made ? arr<real>{0, 0, 1, 1} : arr<real>(); }

const cut& made_picture::margins(int n) {
  frame& f = place(n);
  // Measured once and kept, as it may mean looking at each pixel.
  if (!f.measured) f.measured = true, f.margin = measure(n);
  return f.margin;
}
// The box around all frames together, its last column and row included: frames from 2 to 6 and
// from 4 to 9 give 2 to 9.
const made_picture::box& made_picture::opaque() {
  if (!known) {
    known = box{width, height, -1, -1};
    for (int i = 0; i < frames; i++) {
      const cut& p = margins(i);
      // An empty frame would pull the box to the corner.
      if (p.width <= 0 || p.height <= 0) continue;
      known->left = std::min(known->left, p.left), known->right = std::max(known->right, p.left + p.width - 1);
      known->top = std::min(known->top, p.top), known->bottom = std::max(known->bottom, p.top + p.height - 1);
    }
    if (known->right < 0) known = box{0, 0, 0, 0};
  }
  return *known;
}
real sprite_get_bbox_left(const sprite& s) { return picture_of(s) ? picture_of(s)->opaque().left : 0; }
real sprite_get_bbox_top(const sprite& s) { return picture_of(s) ? picture_of(s)->opaque().top : 0; }
real sprite_get_bbox_right(const sprite& s) { return picture_of(s) ? picture_of(s)->opaque().right : 0; }
real sprite_get_bbox_bottom(const sprite& s) { return picture_of(s) ? picture_of(s)->opaque().bottom : 0; }

texture sprite_get_texture(const sprite& s, real frame) {
  auto* m = picture_of(s);
  // Not from a shared page, so that 0 to 1 spans exactly this frame, as sprite_get_uvs says. The
  // handle shares ownership and outlasts pages_tidy.
  auto t = m && m->frames ? m->own_texture(m->frame_number(frame)) : nullptr;
  return t ? texture{t, t->width, t->height} : texture();
}
real texture_get_texel_width(const texture& t) { return 1.0 / t.width; }
real texture_get_texel_height(const texture& t) { return 1.0 / t.height; }
