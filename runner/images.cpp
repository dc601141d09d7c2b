// Pictures in files, and the plates and letters that stand in for what is missing.
#include <png.h>
#include <turbojpeg.h>

#include <algorithm>
#include <filesystem>

#include "runner/files.h"
#include "runner/pictures.h"
#include "runner/services.h"

// The first call, without a buffer, makes libpng work out how many bytes are needed; the second
// fills them, and size then holds what was really written. A row stride of 0 means rows packed
// without gaps, so pixels must hold width times height values. Empty when libpng refuses.
std::string png_write(int width, int height, const uint32_t* pixels) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = unsigned(width), image.height = unsigned(height), image.format = PNG_FORMAT_RGBA;
  png_alloc_size_t size = 0;
  if (!png_image_write_to_memory(&image, nullptr, &size, 0, pixels, 0, nullptr)) return "";
  std::string bytes(size, '\0');
  if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels, 0, nullptr)) return "";
  bytes.resize(size);
  return bytes;
}

std::optional<loaded_png> png_read(const std::string& bytes, int largest) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return {};
  // The size is known from the header, so a huge picture is turned away before memory for its
  // pixels is asked for. This way out has to free the reader itself; png_image_finish_read does
  // that on the other one.
  if (image.width > unsigned(largest) || image.height > unsigned(largest)) return png_image_free(&image), std::nullopt;
  image.format = PNG_FORMAT_RGBA;
  loaded_png p{int(image.width), int(image.height), std::vector<uint32_t>(size_t(image.width) * image.height)};
  if (!png_image_finish_read(&image, nullptr, p.pixels.data(), 0, nullptr)) return {};
  return p;
}

static std::optional<loaded_png> jpeg_read(const std::string& bytes, int largest) {
  // The handle is closed by the unique_ptr on each way out, also when the header or the data is
  // broken.
  const std::unique_ptr<void, int (*)(tjhandle)> reader(tjInitDecompress(), tjDestroy);
  const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
  int width = 0, height = 0, subsampling = 0, colours = 0;
  if (!reader || tjDecompressHeader3(reader.get(), data, bytes.size(), &width, &height, &subsampling, &colours) != 0 ||
      width > largest || height > largest)
    return {};
  // The header was checked against largest first, so the allocation is bounded. A pitch of 0 below
  // means packed rows, as the vector expects.
  loaded_png p{width, height, std::vector<uint32_t>(size_t(width) * size_t(height))};
  auto* pixels = reinterpret_cast<unsigned char*>(p.pixels.data());
  if (tjDecompress2(reader.get(), data, bytes.size(), pixels, width, 0, height, TJPF_RGBA, 0) != 0) return {};
  return p;
}

// the colour of the lower left pixel becomes transparent
void remove_back(std::vector<uint32_t>& pixels, int width, int height) {
  // For a picture 4 wide and 3 high this is pixel 8. It is copied, not referred to, because
  // std::replace overwrites that very pixel on its way. Just exact matches change, so a slightly
  // different shade from a JPEG stays. The pixels must not be empty.
  uint32_t back = pixels[size_t(height - 1) * size_t(width)];
  std::replace(pixels.begin(), pixels.end(), back, back & 0xffffff);
}

namespace {
constexpr int largest_image = 1024, most_bytes = 5 << 20, most_from_the_web = 1 << 20;

// Both formats end as the same packed pixels, which are cut into frames of equal width. Null when
// the data is too long, is neither PNG nor JPEG, is over 1024 either way, or has fewer columns
// than frames, which would make frames of width 0.
std::shared_ptr<made_picture> from_bytes(const std::string& bytes, int frames, bool removeback) {
  if (bytes.size() > most_bytes || frames < 1) return nullptr;
  auto image = png_read(bytes, largest_image);
  if (!image) image = jpeg_read(bytes, largest_image);
  if (!image || image->width < frames) return nullptr;
  if (removeback) remove_back(image->pixels, image->width, image->height);
  auto m = std::make_shared<made_picture>();
  // The division drops what is left over: 100 columns in 3 frames give 33 each, and the last
  // column is not used.
  m->width = image->width / frames, m->height = image->height, m->frames = frames;
  for (int f = 0; f < frames; f++) {  // side by side
    picture p{0, 0, m->width, m->height, {}};
    for (int y = 0; y < m->height; y++) {
      // Frame f begins f frame widths into each row of the whole picture, so a frame's rows lie
      // apart there and are copied one by one.
      auto row = image->pixels.begin() + y * image->width + f * m->width;
      p.pixels.insert(p.pixels.end(), row, row + m->width);
    }
    m->drawn.push_back(std::move(p));
  }
  return m;
}
}  // namespace

// Shown when the picture is there: the sprite has no frames until then.
static sprite from_the_web(const std::string& address, int frames, bool removeback, double xo, double yo) {
  static int last_id = 0;
  // The sprite and the callback share this object. It keeps living until the answer comes, even if
  // the caller drops the sprite.
  auto coming = std::make_shared<made_picture>();
  coming->xoffset = xo, coming->yoffset = yo;
  coming->id = ++last_id;
  http_get(address, most_from_the_web, [=](std::optional<std::string> bytes) {
    auto m = bytes && coming->exists ? from_bytes(*bytes, frames, removeback) : nullptr;
    if (m) {
      // Offset and id are taken over from coming just before it is overwritten, so an offset
      // changed during the wait survives. Assigning into the same object lets sprites already
      // handed out show the picture.
      m->xoffset = coming->xoffset, m->yoffset = coming->yoffset, m->id = coming->id;
      *coming = std::move(*m);
    }
    // Sent after success and failure alike. Moving the content out leaves the pointer m set, so it
    // still tells which of the two it was.
    post_event(event_kind::image_loaded, {{"id", coming->id}, {"status", m ? 0 : -1}});
  });
  return sprite(coming);
}
real sprite_load_id(const sprite& s) { return s.made ? s.made->id : 0; }

// A web address gives a sprite at once, and failure is told later by the event. A file is read
// here and now, and failure gives an empty sprite.
sprite sprite_add(const std::string& file, real frames, real removeback, real, real xo, real yo) {
  if (file.starts_with("https://") || file.starts_with("http://"))
    return from_the_web(file, int(frames), bool(removeback), xo.v, yo.v);
  auto bytes = file_read_all(file);
  auto m = bytes ? from_bytes(*bytes, int(frames), bool(removeback)) : nullptr;
  if (!m) return {};
  m->xoffset = xo.v, m->yoffset = yo.v;
  return sprite(m);
}

// What its header says. Nothing is unpacked.
static std::shared_ptr<made_picture> size_of_png(const std::string& bytes) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return nullptr;
  auto m = std::make_shared<made_picture>();
  m->width = int(image.width), m->height = int(image.height);
  // Reading stops after the header, so what libpng set up for the rest must be freed here.
  png_image_free(&image);
  return m;
}

// One that is too large to be loaded has its size, but shows nothing.
background background_add(const std::string& file, real removeback, real) {
  const auto bytes = file_read_all(file);
  if (!bytes) return {};
  // The header reader knows PNG alone, so a JPEG gives no background here, although sprite_add
  // takes one. Within the limits, from_bytes replaces the size with the picture, or with nothing
  // when it can't be unpacked.
  auto m = size_of_png(*bytes);
  if (m && m->width <= largest_image && m->height <= largest_image) m = from_bytes(*bytes, 1, bool(removeback));
  if (!m) return {};
  m->name = std::filesystem::path(file).stem().string();
  return background(m);
}

// Gives one row of a letter as three bits, the leftmost column in the highest. Small letters use
// the capitals' shapes, and a code outside the table is blank.
int small_letter(int code, int row) {
  // from blank to underscore, five rows each
  constexpr uint16_t letters[] = {
      000000, 022202, 055000, 057575, 036736, 051245, 025253, 022000, 012221, 042224, 005250, 002720, 000024,
      000700, 000002, 011244, 075557, 026227, 071747, 071717, 055711, 074717, 074757, 071122, 075757, 075717,
      002020, 002024, 012421, 007070, 042124, 071202, 075747, 025755, 065656, 034443, 065556, 074647, 074644,
      034553, 055755, 072227, 011152, 055655, 044447, 057755, 065555, 025552, 065644, 025563, 065655, 034216,
      072222, 055557, 055552, 055775, 055255, 055222, 071247, 064446, 044211, 031113, 025000, 000007};
  if (code >= 'a' && code <= 'z') code -= 32;
  if (code == '`') code = '\'';
  if (code < 32 || code > '_') return 0;
  // Each octal digit is one row, the top one first: row 0 shifts by 12 bits and row 4 by none. The
  // row must be 0 to 4.
  return letters[code - 32] >> (3 * (4 - row)) & 7;
}

picture small_letters(const std::string& text, int scale) {
  // A letter takes three columns and a gap, and the last has no gap: two letters at scale 2 are (2
  // * 4 - 1) * 2 = 14 wide and 10 high. Empty text would give a negative width, so it leaves
  // before the pixels are made.
  int width = (int(text.size()) * 4 - 1) * scale, height = 5 * scale;
  if (text.empty()) return {};
  picture p{0, 0, width, height, std::vector<uint32_t>(size_t(width) * size_t(height))};
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) {
      // Column 3 is the gap. At scale 2, x = 9 falls in small column 4, which is column 0 of the
      // second letter.
      int column = x / scale % 4;
      if (column < 3 && small_letter(text[size_t(x / scale / 4)], y / scale) >> (2 - column) & 1)
        p.pixels[size_t(y) * size_t(width) + size_t(x)] = 0xffffffff;
    }
  return p;
}
