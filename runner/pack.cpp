/*
 * Packs a game's pictures and sounds into one file and reads them back by name and frame. The
 * writer trims and codes what it is given, compresses it in memory, and lays everything out in the
 * file when save is called. The reader loads the whole index on open, checks it, and then fetches
 * single blocks on demand. Both sides share the entry layout and the coding numbers, so a change
 * to how one writes needs the matching change in how the other reads.
 */
#include "runner/pack.h"

#include <opus/opus.h>
#include <zstd.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <map>
#include <mutex>
#include <unordered_map>

#include "runner/maths.h"

// A pack: a head, the packed frames and sounds one after another, and the index at the end, itself packed.
// Every block carries its own checksum. Numbers are little endian.
namespace {
constexpr char magic[8] = {'b', 'r', 'i', 'm', 'p', 'a', 'k', '1'};
// Limits that the reader applies to numbers from the file before it reserves memory by them; one
// entry beyond them makes open fail. With sides up to 8192, a picture's area times 4 is at most
// 268435456 and fits 32 bits.
constexpr int largest_side = 8192, most_frames = 4096, longest_name = 200;
constexpr uint64_t largest_index = 64 << 20, most_samples = 100'000'000;

// Goes to the file as it lies in memory: 8 + 8 + 4 + 4 bytes, without padding.
struct head {
  char magic[8];
  uint64_t index_at;
  uint32_t index_packed, index_size;
};
// The numbers are stored in the file, and their order counts: margins and sound tell pictures from
// sounds by comparing with `samples`.
enum coding : uint8_t { nothing, palette, colours, samples, packets };
struct entry {
  uint64_t at = 0;
  uint32_t packed = 0, size = 0;  // bytes in the file, bytes when unpacked
  int16_t left = 0, top = 0, width = 0, height = 0;
  coding how = nothing;
};
struct block {
  entry e;
  std::string data;
};
using bytes = std::vector<uint8_t>;

std::string press(const bytes& raw, int level) {
  std::string out(ZSTD_compressBound(raw.size()), 0);
  ZSTD_CCtx* c = ZSTD_createCCtx();
  ZSTD_CCtx_setParameter(c, ZSTD_c_compressionLevel, level);
  // With the checksum in the frame, ZSTD_decompress reports damaged data as an error.
  ZSTD_CCtx_setParameter(c, ZSTD_c_checksumFlag, 1);
  size_t n = ZSTD_compress2(c, out.data(), out.size(), raw.data(), raw.size());
  ZSTD_freeCCtx(c);
  // A failed compression comes back as an empty string.
  out.resize(ZSTD_isError(n) ? 0 : n);
  return out;
}

// The type of the argument decides how many bytes are written, which is why callers cast; get must
// be called with the same types in the same order.
template <class T>
void put(bytes& to, T v) {
  auto p = reinterpret_cast<const uint8_t*>(&v);
  to.insert(to.end(), p, p + sizeof v);
}
template <class T>
bool get(const bytes& from, size_t& at, T& v) {
  // `at` must not lie past the end, or the subtraction would wrap. A failed read leaves both `at`
  // and `v` unchanged.
  if (from.size() - at < sizeof v) return false;
  std::memcpy(&v, &from[at], sizeof v);
  at += sizeof v;
  return true;
}

picture trimmed(const picture& p) {
  // The edges start inside out, so a picture with no visible pixel ends with r <= l. Visible means
  // a nonzero top byte, the alpha. With pixels in columns 3 to 5 of row 2 only, l = 3, r = 6, t =
  // 2, b = 3: 3 wide and 1 high.
  int l = p.width, t = p.height, r = 0, b = 0;
  for (int y = 0; y < p.height; y++)
    for (int x = 0; x < p.width; x++)
      if (p.pixels[size_t(y) * p.width + x] >> 24)
        l = std::min(l, x), r = std::max(r, x + 1), t = std::min(t, y), b = y + 1;
  if (r <= l) return {};
  // The cut margin is added to the offsets, so the picture keeps its place.
  picture out{p.left + l, p.top + t, r - l, b - t, {}};
  for (int y = t; y < b; y++) {
    auto row = p.pixels.begin() + ptrdiff_t(y) * p.width;
    out.pixels.insert(out.pixels.end(), row + l, row + r);
  }
  return out;
}

// up to 256 colours: how many, the colours, then one byte a pixel
bool as_palette(const picture& p, bytes& raw) {
  std::unordered_map<uint32_t, uint8_t> number;
  bytes places;
  places.reserve(p.pixels.size());
  for (uint32_t c : p.pixels) {
    auto found = number.find(c);
    if (found == number.end()) {
      // On the 257th colour `raw` is left half filled; the caller has to overwrite it.
      if (number.size() == 256) return false;
      found = number.emplace(c, uint8_t(number.size())).first;
      put(raw, c);
    }
    places.push_back(found->second);
  }
  // One less than the count is stored, so that 256 fits a byte. The picture must have pixels,
  // since an empty one would store 255 here.
  raw.insert(raw.begin(), uint8_t(number.size() - 1));
  raw.insert(raw.end(), places.begin(), places.end());
  return true;
}

// Long sounds are coded in packets of 960 samples. The coder knows no 44100 a second: told 48000, it codes the same
// samples. The end goes before the beginning and the beginning after the end, so that the coder hears a loop go round.
constexpr int packet = 960, largest_packet = 4000, joint = 2 * packet, bits_a_second = 56000;  // a channel

// Needs at least `joint` samples a channel: the first packet starts at -joint, and only then is at
// + n not negative in the index below.
void as_packets(const recording& r, bytes& raw) {
  int error = 0, late = 0, channels = r.channels, n = int(r.samples.size()) / channels;
  OpusEncoder* coder = opus_encoder_create(48000, channels, OPUS_APPLICATION_AUDIO, &error);
  if (error) return;
  opus_encoder_ctl(coder, OPUS_SET_BITRATE(bits_a_second * channels));
  // The coder's delay in samples. It is stored so that from_packets can skip it, and the loop runs
  // that much longer to push the last samples out.
  opus_encoder_ctl(coder, OPUS_GET_LOOKAHEAD(&late));
  put(raw, int32_t(n)), put(raw, int32_t(late));
  std::vector<int16_t> in(size_t(packet * channels));
  uint8_t out[largest_packet];
  for (int at = -joint; at < n + joint + late; at += packet) {
    // Positions wrap round the sound. With n = 2400, position -1920 reads sample 480 and position
    // 2400 reads sample 0.
    for (int i = 0; i < packet * channels; i++)
      in[size_t(i)] = r.samples[size_t((at + i / channels + n) % n * channels + i % channels)];
    // A packet that can't be coded gets length 0, at which from_packets stops.
    auto length = uint16_t(std::max(0, opus_encode(coder, in.data(), packet, out, largest_packet)));
    put(raw, length);
    raw.insert(raw.end(), out, out + length);
  }
  opus_encoder_destroy(coder);
}

bool from_packets(const bytes& raw, size_t at, recording& r) {
  int32_t n = 0, late = 0;
  // The lower limit on n also keeps the count below from being zero and gives the blend a full
  // packet to work on.
  if (!get(raw, at, n) || !get(raw, at, late) || n < joint || n > int(most_samples) || late < 0 || late > joint)
    return false;
  int error = 0, channels = r.channels;
  OpusDecoder* decoder = opus_decoder_create(48000, channels, &error);
  if (error) return false;
  std::vector<int16_t> all;
  // Room for two channels; sound has refused more before it calls this.
  int16_t out[packet * 2];
  for (uint16_t length; get(raw, at, length) && length && raw.size() - at >= length; at += length) {
    // Leaving here keeps `at` before the end of `raw`, so the test after the loop refuses the
    // sound.
    if (opus_decode(decoder, &raw[at], length, out, packet, 0) != packet) break;
    all.insert(all.end(), out, out + packet * channels);
  }
  opus_decoder_destroy(decoder);
  // The lead-in and the coder's delay come before the real beginning.
  auto first = size_t((joint + late) * channels), count = size_t(n) * size_t(channels),
       blend = size_t(packet * channels);
  if (at != raw.size() || all.size() < first + count + blend) return false;
  r.samples.assign(all.begin() + ptrdiff_t(first), all.begin() + ptrdiff_t(first + count));
  for (size_t i = 0; i < blend; i++) {  // out of what follows the end, into the beginning
    int after = all[first + count + i], here = r.samples[i], part = int(i);
    // The first sample is wholly what the coder heard after the end, and the share of the sound's
    // own beginning grows from there, so the loop closes without a step. Halfway, 100 after the
    // end and 300 here give 200.
    r.samples[i] = int16_t(after + (here - after) * part / int(blend));
  }
  int64_t sum = 0;  // the coder leaves a slight offset, each version another one
  for (int v : r.samples) sum += v;
  for (auto& v : r.samples) v = int16_t(std::clamp(int(v - sum / int64_t(count)), -32768, 32767));
  return true;
}
}  // namespace

// Blocks wait here until save. Sorted maps make the layout independent of the order in which
// threads deliver. The lock covers the adding alone, so all calls of add must have returned before
// save begins.
struct pack_writer::inside {
  std::map<std::string, std::map<int, block>> frames;
  std::mutex busy;
  void keep(const std::string& name, int frame, block b) {
    std::lock_guard lock(busy);
    // A second block under the same name and frame replaces the first. Sounds are kept as frame 0,
    // so a sound and a picture can't share a name.
    frames[name][frame] = std::move(b);
  }
};
pack_writer::pack_writer() : in(std::make_unique<inside>()) {}
pack_writer::~pack_writer() = default;

void pack_writer::add(const std::string& name, int frame, const picture& whole) {
  picture p = trimmed(whole);
  block b;
  // A picture with nothing visible is kept as an entry without data, so the frame still exists for
  // the reader.
  if (p.width) {
    bytes raw;
    b.e.how = palette;
    if (!as_palette(p, raw)) {
      // `assign` also throws away what as_palette left behind. Three colours on 10 by 10 pixels
      // take 1 + 12 + 100 bytes as a palette, against 400 this way.
      auto first = reinterpret_cast<const uint8_t*>(p.pixels.data());
      raw.assign(first, first + p.pixels.size() * 4);
      b.e.how = colours;
    }
    b.e.left = int16_t(p.left), b.e.top = int16_t(p.top);
    b.e.width = int16_t(p.width), b.e.height = int16_t(p.height);
    b.e.size = uint32_t(raw.size());
    b.data = press(raw, 9);
  }
  in->keep(name, frame, std::move(b));
}

// neighbouring samples differ little: the differences, first all low bytes, then all high ones
void pack_writer::add(const std::string& name, const recording& r) {
  bytes raw;
  put(raw, int32_t(r.rate)), put(raw, int32_t(r.channels)), put(raw, int32_t(r.loop_start));
  size_t n = r.samples.size(), at = raw.size(), step = size_t(r.channels);
  block b;
  // Sounds shorter than the joint can't fill the lead-in and go as plain samples, even when coding
  // was asked for.
  bool in_packets = r.coded && n >= joint * step;
  b.e.how = in_packets ? packets : samples;
  if (in_packets) as_packets(r, raw);
  else raw.resize(at + 2 * n);
  for (size_t i = 0; i < n && !in_packets; i++) {
    // Each sample is compared with the one before it in the same channel, the first with 0. The
    // difference wraps at 16 bits and the reader's sum wraps back: from 30000 to -30000 is stored
    // as 5536, and 30000 + 5536 becomes -30000 again.
    auto d = uint16_t(r.samples[i] - (i < step ? 0 : r.samples[i - step]));
    raw[at + i] = uint8_t(d), raw[at + n + i] = uint8_t(d >> 8);
  }
  b.e.size = uint32_t(raw.size());
  b.data = press(raw, 9);
  in->keep(name, 0, std::move(b));
}

bool pack_writer::save(const std::string& path) {
  std::string beside = path + ".new";  // a half-written pack never takes the place of a good one
  FILE* f = std::fopen(beside.c_str(), "wb");
  if (!f) return false;
  head h{};
  std::memcpy(h.magic, magic, sizeof magic);
  // Holds the place for now; the real head is written over it once the index position is known.
  bool good = std::fwrite(&h, sizeof h, 1, f) == 1;
  h.index_at = sizeof h;
  bytes index;
  for (auto& [name, frames] : in->frames) {
    put(index, uint8_t(name.size()));
    index.insert(index.end(), name.begin(), name.end());
    // The highest frame number decides the count. With frames 0 and 3 there are four entries, and
    // 1 and 2 are written as `nothing`.
    put(index, uint16_t(frames.empty() ? 0 : frames.rbegin()->first + 1));
    for (int i = 0; i <= frames.rbegin()->first; i++) {
      auto found = frames.find(i);
      block none, &b = found == frames.end() ? none : found->second;
      b.e.packed = uint32_t(b.data.size());
      b.e.at = h.index_at;
      h.index_at += b.data.size();
      // fwrite returns 0 for a block of size 0, which would look like a failure.
      good &= b.data.size() == 0 || std::fwrite(b.data.data(), b.data.size(), 1, f) == 1;
      // read_index reads the fields in this same order.
      put(index, b.e.how), put(index, b.e.at), put(index, b.e.packed), put(index, b.e.size);
      put(index, b.e.left), put(index, b.e.top), put(index, b.e.width), put(index, b.e.height);
    }
  }
  std::string packed = press(index, 9);
  h.index_packed = uint32_t(packed.size()), h.index_size = uint32_t(index.size());
  good &= std::fwrite(packed.data(), packed.size(), 1, f) == 1;
  good &= std::fseek(f, 0, SEEK_SET) == 0 && std::fwrite(&h, sizeof h, 1, f) == 1;
  // Buffered data may reach the disk only now, so a failed close counts as a failed save.
  good &= std::fclose(f) == 0;
  std::error_code e;
  if (good) std::filesystem::rename(beside, path, e);
  return good && !e;
}

// The index is filled during open and stays unchanged afterwards, so lookups need no lock. The
// file position is shared, and `busy` guards it.
struct pack_reader::inside {
  std::unordered_map<std::string, std::vector<entry>> frames;
  std::string path;
  FILE* file = nullptr;
  std::mutex busy;
  std::atomic<bool> complained = false;
  ~inside() {
    if (file) std::fclose(file);
  }

  const entry* find(const std::string& name, int frame) const {
    auto found = frames.find(name);
    return found == frames.end() || frame < 0 || frame >= int(found->second.size()) ? nullptr : &found->second[frame];
  }
  bool load(uint64_t at, uint32_t packed, uint32_t size, void* to) {
    std::string data(packed, 0);
    {
      // Seek and read must stay together, or another thread could move the position in between.
      // Unpacking happens outside the lock.
      std::lock_guard lock(busy);
      if (std::fseek(file, long(at), SEEK_SET) || std::fread(data.data(), 1, packed, file) != packed) return false;
    }
    // `to` must have room for `size` bytes. Errors come back as huge numbers, which can't equal a
    // 32-bit size.
    return ZSTD_decompress(to, size, data.data(), packed) == size;
  }
  bool load(const entry& e, void* to) {
    if (load(e.at, e.packed, e.size, to)) return true;
    // The exchange lets one thread alone report, once for each opened pack.
    if (!complained.exchange(true)) show_debug_message("some pictures or sounds are missing: " + path + " is damaged");
    return false;
  }
  bool read_index() {
    head h;
    std::fseek(file, 0, SEEK_END);
    auto end = uint64_t(std::ftell(file));
    std::rewind(file);
    if (std::fread(&h, sizeof h, 1, file) != 1 || std::memcmp(h.magic, magic, sizeof magic)) return false;
    // index_at is tested first, so that end - index_at can't wrap.
    if (h.index_at > end || h.index_packed > end - h.index_at || h.index_size > largest_index) return false;
    bytes index(h.index_size);
    if (!load(h.index_at, h.index_packed, h.index_size, index.data())) return false;
    for (size_t at = 0; at < index.size();) {
      uint8_t length;
      uint16_t count;
      if (!get(index, at, length) || length > longest_name || index.size() - at < length) return false;
      std::string name(index.begin() + ptrdiff_t(at), index.begin() + ptrdiff_t(at + length));
      at += length;
      if (!get(index, at, count) || count > most_frames) return false;
      auto& list = frames[name];
      list.resize(count);
      for (entry& e : list)
        if (!get(index, at, e.how) || !get(index, at, e.at) || !get(index, at, e.packed) || !get(index, at, e.size) ||
            !get(index, at, e.left) || !get(index, at, e.top) || !get(index, at, e.width) ||
            !get(index, at, e.height) || !sound_entry(e, h.index_at))
          return false;
    }
    return true;
  }
  // Checks an entry against the position of the index, before which its data must end. An unknown
  // coding number falls through to the last line and is refused. A palette adds at most 1 + 256 *
  // 4 = 1025 bytes to one byte a pixel.
  static bool sound_entry(const entry& e, uint64_t end) {
    if (e.at > end || e.packed > end - e.at) return false;
    if (e.how == nothing) return e.width == 0 && e.height == 0;
    if (e.how == samples || e.how == packets) return e.size >= 12 && e.size <= 12 + 2 * most_samples;
    if (e.width < 1 || e.height < 1 || e.width > largest_side || e.height > largest_side) return false;
    auto area = uint32_t(e.width) * uint32_t(e.height);
    return e.how == colours ? e.size == area * 4 : e.how == palette && e.size > area && e.size <= area + 1025;
  }
};
pack_reader::pack_reader() : in(std::make_unique<inside>()) {}
pack_reader::~pack_reader() = default;

bool pack_reader::open(const std::string& path) {
  in = std::make_unique<inside>();
  in->path = path;
  in->file = std::fopen(path.c_str(), "rb");
  // Failing leaves a fresh, empty reader, in which has finds nothing; the pack opened before is
  // closed either way.
  if (in->file && in->read_index()) return true;
  in = std::make_unique<inside>();
  return false;
}

bool pack_reader::has(const std::string& name, int frame) const { return in->find(name, frame); }

std::optional<picture> pack_reader::margins(const std::string& name, int frame) const {
  const entry* e = in->find(name, frame);
  // Answers from the index without touching the file. Sounds give no result.
  if (!e || e->how >= samples) return {};
  return picture{e->left, e->top, e->width, e->height, {}};
}

std::optional<picture> pack_reader::read(const std::string& name, int frame) const {
  auto p = margins(name, frame);
  // An empty frame is a valid answer: a picture without pixels.
  if (!p || !p->width) return p;
  const entry* e = in->find(name, frame);
  size_t area = size_t(p->width) * p->height;
  p->pixels.resize(area);
  // Can unpack straight into the pixels, because sound_entry made sure that the size is area * 4.
  if (e->how == colours) return in->load(*e, p->pixels.data()) ? p : std::nullopt;
  bytes raw(e->size);
  if (!in->load(*e, raw.data())) return {};
  size_t count = size_t(raw[0]) + 1;
  // sound_entry knew just the range of sizes; with the number of colours at hand the size must
  // match exactly.
  if (raw.size() != 1 + count * 4 + area) return {};
  // All 256 places exist, so a pixel that names a colour beyond the count becomes 0 and doesn't
  // read past the table.
  uint32_t colour[256] = {};
  std::memcpy(colour, &raw[1], count * 4);
  const uint8_t* place = &raw[1 + count * 4];
  for (size_t i = 0; i < area; i++) p->pixels[i] = colour[place[i]];
  return p;
}

std::optional<recording> pack_reader::sound(const std::string& name) const {
  const entry* e = in->find(name, 0);
  if (!e || e->how < samples) return {};
  bytes raw(e->size);
  if (!in->load(*e, raw.data())) return {};
  // The three numbers in front take 12 bytes, and sound_entry guarantees that many.
  size_t at = 0, n = (raw.size() - 12) / 2;
  int32_t rate = 0, channels = 0, loop = 0;
  get(raw, at, rate), get(raw, at, channels), get(raw, at, loop);
  if (rate < 1000 || rate > 192000 || channels < 1 || channels > 2 || loop < 0) return {};
  recording r{rate, channels, {}, loop, e->how == packets};
  if (r.coded) return from_packets(raw, at, r) ? std::optional(r) : std::nullopt;
  // The loop start counts samples a channel, while n counts those of all channels together.
  if (size_t(loop) * channels > n) return {};
  r.samples.resize(n);
  for (size_t i = 0; i < n; i++) {
    int before = i < size_t(channels) ? 0 : r.samples[i - channels];
    // Puts the low and high byte together again and adds the difference to the channel's previous
    // sample; the cast undoes the wrap.
    r.samples[i] = int16_t(before + (raw[at + i] | raw[at + n + i] << 8));
  }
  return r;
}
