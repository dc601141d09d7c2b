// art sheet | picture | wav | missing | pack: looks at pictures and sounds one by one, or packs a family for the game.
#include <cairo.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <set>
#include <thread>

#include "art/canvas.h"
#include "art/sound.h"
#include "content/assets.h"

// Makes pictures and sounds by name and writes them as PNG, WAV or a pack. The maps behind
// drawers() and sounders() give the function for a name, while the rows in shipped_assets() give
// its size, frames and pack. main first checks that every registered name has a row, then runs a
// single command. Sheets and packs draw their frames on several threads through spread, so a
// drawer must be able to run beside itself and others. The map here is made at the first call, so
// code that runs before main can already add to it.
std::map<std::string, sounder>& sounders() {
  static std::map<std::string, sounder> all;
  return all;
}

namespace {
struct subject {
  std::string name, pack;
  int w, h, frames;
};
// One list for all that can be drawn. A background counts as one frame, and a font counts as a
// picture whose frames are its characters, each advance wide and line high.
std::vector<subject> subjects() {
  std::vector<subject> all;
  for (auto& s : shipped_assets().sprites) all.push_back({s.name, s.pack, s.width, s.height, s.frames});
  for (auto& b : shipped_assets().backgrounds) all.push_back({b.name, b.pack, b.width, b.height, 1});
  for (auto& f : shipped_assets().fonts) {
    int characters = int(std::strlen(f.characters));
    all.push_back({f.name, f.pack, f.advance, f.line, characters ? characters : letters_of_a_font});
  }
  return all;
}

// A name without a drawer gives the new canvas back as it is, so callers look in drawers() first.
// It uses find because [] would add an empty entry, and several threads read this map at once.
canvas drawn(const subject& s, int frame) {
  canvas c(s.w, s.h);
  if (auto found = drawers().find(s.name); found != drawers().end()) found->second(c, frame);
  return c;
}

// does the work for 0 to n - 1 on all cores
void spread(int n, const std::function<void(int)>& work) {
  // Each thread takes the next free number until it gets one that is n or more. With n = 3 and 8
  // threads, the numbers 0 to 2 are worked on and the other threads stop at once.
  std::atomic<int> next = 0;
  // Must come after next: it is destroyed first, and the jthreads join there, so next outlives
  // them and spread returns only when all work is done. An exception that leaves work ends the
  // program.
  std::vector<std::jthread> hands;
  // hardware_concurrency may answer 0 when it doesn't know, and then one thread still has to do
  // the work.
  for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
    hands.emplace_back([&] {
      for (int k; (k = next++) < n;) work(k);
    });
}

bool save_png(const canvas& c, const std::string& file) {
  cairo_surface_t* s = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, c.w, c.h);
  unsigned char* data = cairo_image_surface_get_data(s);
  int stride = cairo_image_surface_get_stride(s);
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      colour p = c.get(x, y);
      // For example, a part of 200 with alpha 128 is stored as 200 * 128 / 255 = 100.
      auto seen = [&](int part) { return uint32_t(part * p.a / 255); };  // cairo's colours have their alpha in them
      uint32_t argb = uint32_t(p.a) << 24 | seen(p.r) << 16 | seen(p.g) << 8 | seen(p.b);
      std::memcpy(data + y * stride + x * 4, &argb, 4);
    }
  // The pixels were written straight into the surface's memory, so cairo has to be told before it
  // reads them.
  cairo_surface_mark_dirty(s);
  bool good = cairo_surface_write_to_png(s, file.c_str()) == CAIRO_STATUS_SUCCESS;
  cairo_surface_destroy(s);
  return good;
}

struct sheet_options {
  int scale = 1, from = 0, to = 9999;
  bool crop = false;
  colour back;
};
bool sheet(const subject& s, const std::string& file, sheet_options o) {
  // A range past the end is cut: --frames 2-5 on a picture of 4 frames gives last = 3 and n = 2. A
  // start beyond the last frame leaves n below 1, and no file is written.
  int last = std::min(o.to, s.frames - 1), n = last - o.from + 1;
  if (n < 1) return false;
  std::vector<canvas> frames(size_t(n), canvas(0, 0));
  // The vector has its full size beforehand and each call writes its own element, so no lock is
  // needed.
  spread(n, [&](int i) { frames[size_t(i)] = drawn(s, o.from + i); });
  if (o.crop)
    for (auto& f : frames) {
      // Left and top start at the far edge and right and bottom at 0, so the first visible pixel
      // sets all four. Right and bottom lie one past the last pixel: columns 3 to 7 give l = 3, r
      // = 8 and a width of 5. A frame with nothing visible ends up 1 by 1. Each frame is cut to
      // its own bounds, so their sizes may differ.
      int l = f.w, t = f.h, r = 0, b = 0;
      for (int y = 0; y < f.h; y++)
        for (int x = 0; x < f.w; x++)
          if (f.get(x, y).a) l = std::min(l, x), t = std::min(t, y), r = std::max(r, x + 1), b = y + 1;
      f = f.part(l, t, std::max(1, r - l), std::max(1, b - t));
    }
  // the frames flow like words on a page, each under its number
  constexpr int gap = 4, label = 15, narrowest = 24, widest = 1900;
  std::vector<box> at;
  int x = gap, y = gap, row = 0, right = 0;
  for (auto& f : frames) {
    int w = std::max(f.w * o.scale, narrowest) + gap;
    // The test x > gap keeps a frame wider than the page at the start of its line instead of
    // leaving an empty line before it.
    if (x > gap && x + w > widest) x = gap, y += row, row = 0;
    at.push_back({x, y, f.w * o.scale, f.h * o.scale});
    x += w, row = std::max(row, f.h * o.scale + label + gap), right = std::max(right, x);
  }
  canvas all(right, y + row);
  all.rect(0, 0, all.w, all.h, 0x303848);
  for (int i = 0; i < n; i++) {
    box b = at[size_t(i)];
    all.text(b.x, b.y, std::to_string(o.from + i), white);
    // The box in at starts at the number; the picture goes below it, as the row height allowed
    // for.
    b.y += label;
    all.rect(b.x, b.y, b.w, b.h, o.back.a ? paint(o.back) : chequered(0x808898, 0x707888, 8));
    all.put(frames[size_t(i)].enlarged(o.scale), b.x, b.y);
  }
  return save_png(all, file);
}

bool wav(const recording& r, const std::string& file) {
  FILE* f = std::fopen(file.c_str(), "wb");
  if (!f) return false;
  // Writes the first bytes of v as they lie in memory, which gives WAV's order on a little-endian
  // machine.
  auto word = [&](uint32_t v, size_t bytes) { std::fwrite(&v, bytes, 1, f); };
  auto size = uint32_t(r.samples.size() * 2), rate = uint32_t(r.rate), channels = uint32_t(r.channels);
  // The RIFF size leaves out its own first 8 bytes, so it is the 44 bytes of header less 8, plus
  // the samples.
  std::fputs("RIFF", f), word(size + 36, 4), std::fputs("WAVEfmt ", f), word(16, 4), word(1, 2), word(channels, 2);
  word(rate, 4), word(rate * channels * 2, 4), word(channels * 2, 2), word(16, 2), std::fputs("data", f), word(size, 4);
  std::fwrite(r.samples.data(), 2, r.samples.size(), f);
  // Samples may still wait in the buffer, so a full disk can show only when the file is closed.
  return std::fclose(f) == 0;
}

bool pack(const std::string& family, const std::string& file) {
  struct piece {
    subject s;
    int frame;
  };
  std::vector<piece> pieces;
  for (auto& s : subjects())
    if (s.pack == family && drawers().contains(s.name))
      for (int i = 0; i < s.frames; i++) pieces.push_back({s, i});
  std::vector<std::string> sounds;
  for (auto& s : shipped_assets().sounds)
    if (s.pack == family && sounders().contains(s.name)) sounds.push_back(s.name);

  pack_writer w;
  auto drawings = int(pieces.size());
  // Drawings and sounds share one run of numbers, drawings first: with 10 drawings, number 12 is
  // sounds[2]. The calls to w.add come from several threads and in no fixed order.
  spread(drawings + int(sounds.size()), [&](int i) {
    if (i >= drawings) {
      const std::string& name = sounds[size_t(i - drawings)];
      return w.add(name, sounders()[name]());
    }
    auto& [s, frame] = pieces[size_t(i)];
    canvas c = drawn(s, frame);
    picture p{0, 0, c.w, c.h, std::vector<uint32_t>(c.pixels.size())};
    for (size_t k = 0; k < c.pixels.size(); k++) {
      colour q = c.pixels[k];
      // Red is in the lowest byte here, unlike in save_png, and the colours are not multiplied by
      // alpha: opaque 0xff8000 becomes 0xff0080ff.
      p.pixels[k] = uint32_t(q.a) << 24 | uint32_t(q.b) << 16 | uint32_t(q.g) << 8 | q.r;
    }
    w.add(s.name, frame, p);
  });
  return w.save(file);
}

int missing() {
  for (auto& s : subjects())
    if (!drawers().contains(s.name)) std::printf("%s\n", s.name.c_str());
  for (auto& s : shipped_assets().sounds)
    if (!sounders().contains(s.name)) std::printf("%s\n", s.name);
  return 0;
}

// A picture without a row, or with a misspelt name, would never reach the game.
bool all_listed() {
  std::set<std::string> rows;
  for (auto& s : subjects()) rows.insert(s.name);
  for (auto& s : shipped_assets().sounds) rows.insert(s.name);
  bool good = true;
  // Reports each stray name and goes on, so one run shows them all. The prefix sp_ only picks
  // which list the message names.
  auto check = [&](const std::string& name, const char* list) {
    if (rows.contains(name)) return;
    std::fprintf(stderr, "art: %s has no row in content/%s\n", name.c_str(), list), good = false;
  };
  for (auto& [name, draw] : drawers()) check(name, name.starts_with("sp_") ? "sprites.inc" : "backgrounds.inc");
  for (auto& [name, make] : sounders()) check(name, "sounds.inc");
  return good;
}

int usage() {
  std::fputs(
      "art sheet NAME FILE.png [--scale 3] [--frames 2-5] [--back RRGGBB] [--crop]   a picture's frames\n"
      "art picture NAME FILE.png                                                      its first frame alone\n"
      "art wav NAME FILE.wav                                                          a sound\n"
      "art missing                                                                    what nobody has made yet\n"
      "art pack FAMILY FILE.pack                                                      all of a family, for the game\n",
      stderr);
  return 2;
}
}  // namespace

int main(int count, char** words) {
  std::vector<std::string> w(words + 1, words + count);
  if (!all_listed()) return 1;
  // Has to come before the size test, since it is the one command without a name and a file.
  if (w.size() == 1 && w[0] == "missing") return missing();
  if (w.size() < 3) return usage();
  if (w[0] == "pack") return pack(w[1], w[2]) ? 0 : (std::fprintf(stderr, "art: can't write %s\n", w[2].c_str()), 1);
  if (w[0] == "wav") {
    auto found = sounders().find(w[1]);
    if (found == sounders().end()) return std::fprintf(stderr, "art: nobody has made %s yet\n", w[1].c_str()), 1;
    return wav(found->second(), w[2]) ? 0 : 1;
  }
  if (w[0] != "sheet" && w[0] != "picture") return usage();
  sheet_options o;
  for (size_t i = 3; i < w.size(); i++) {
    bool more = i + 1 < w.size();
    if (w[i] == "--crop") o.crop = true;
    else if (w[i] == "--scale" && more) o.scale = std::clamp(std::atoi(w[++i].c_str()), 1, 16);
    else if (w[i] == "--back" && more) o.back = colour(int(std::strtol(w[++i].c_str(), nullptr, 16)));
    else if (w[i] == "--frames" && more) {
      // "2-5" fills both ends. "3" fills only from, so to follows it and one frame is shown. Text
      // that can't be read leaves the whole range.
      int n = std::sscanf(w[++i].c_str(), "%d-%d", &o.from, &o.to);
      if (n == 1) o.to = o.from;
    } else return usage();
  }
  for (auto& s : subjects())
    if (s.name == w[1]) {
      if (!drawers().contains(s.name)) return std::fprintf(stderr, "art: nobody has drawn %s yet\n", w[1].c_str()), 1;
      const bool saved = w[0] == "sheet" ? sheet(s, w[2], o) : save_png(drawn(s, 0), w[2]);
      return saved ? 0 : (std::fprintf(stderr, "art: can't write %s\n", w[2].c_str()), 1);
    }
  return std::fprintf(stderr, "art: %s has no row in content/sprites.inc or backgrounds.inc\n", w[1].c_str()), 1;
}
