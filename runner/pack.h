// The file that holds a family of pictures or sounds: written by the art program, read by the game.
#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

// The opaque part of a frame, without a margin; `left`, `top` say where it stands in the whole frame. Who puts it on a
// texture page adds one pixel all round: a copy of the outermost pixels where the frame itself ends, else empty.
struct picture {
  int left = 0, top = 0, width = 0, height = 0;
  std::vector<uint32_t> pixels;  // red in the lowest byte, then green, blue, alpha; never premultiplied
};
struct recording {
  int rate = 44100, channels = 1;
  std::vector<int16_t> samples;
  int loop_start = 0;  // in samples a channel
  bool coded = false;  // kept in a tenth of the space, with losses that nobody hears; its end still joins its beginning
};

struct pack_writer {
  pack_writer();
  ~pack_writer();
  void add(const std::string& name, int frame, const picture& p);  // trims it further where it can
  void add(const std::string& name, const recording& r);
  bool save(const std::string& path);

 private:
  struct inside;
  std::unique_ptr<inside> in;
};

struct pack_reader {
  pack_reader();
  ~pack_reader();
  bool open(const std::string& path);  // reads the index only; false when the file is missing or damaged
  bool has(const std::string& name, int frame = 0) const;
  std::optional<picture> margins(const std::string& name, int frame) const;  // the place of the opaque part, no pixels
  std::optional<picture> read(const std::string& name, int frame) const;     // unpacks one frame
  std::optional<recording> sound(const std::string& name) const;

 private:
  struct inside;
  std::unique_ptr<inside> in;
};
