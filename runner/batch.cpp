/*
 * Collects textured quads and sends them to the graphics card in as few draw calls as it can.
 * `quad` in the header fills `batch`; a new texture, a touched `state` or a full batch leads to
 * `batch_begin`, which flushes what waits and freezes the state for what follows. A flush draws to
 * the current `target`, so whatever changes the target, or reads or clears pixels, has to flush
 * first to keep the order of drawing. Surfaces nest through a stack of targets, and each surface
 * remembers the area that was painted on it.
 */
#include "runner/batch.h"

#include <algorithm>
#include <cstring>
#include <set>

#include "runner/gl.h"

bool painting = false, unseen = false;
drawing_state state;
bool state_touched = true;
drawing_target target;
quad_batch batch;

namespace {
// Kept apart from `state`, which may already have changed for the next quads when these are
// flushed.
drawing_state drawn;  // the state of what waits in the batch
unsigned vertex_array, vertex_buffer, index_buffer, samplers[4];
// Starts as full, so that the first flush allocates the vertex buffer's storage.
int buffer_used = quads_at_once;
std::vector<drawing_target> outer_targets;

// Runs at the first use that needs it; a nonzero `vertex_array` marks it as done.
void prepare_buffers() {
  glGenVertexArrays(1, &vertex_array);
  glBindVertexArray(vertex_array);
  glGenBuffers(1, &vertex_buffer);
  glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer);
  glGenBuffers(1, &index_buffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, index_buffer);
  std::vector<uint16_t> indices;
  // Quad n uses the corners from 4n on, as two triangles. The last index is 16384 * 4 - 1 = 65535,
  // just what 16 bits can hold, so `quads_at_once` can't grow without wider indices.
  for (int i = 0; i < quads_at_once; i++)
    for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(uint16_t(i * 4 + corner));
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 2), indices.data(), GL_STATIC_DRAW);
  auto part = [](size_t offset) { return reinterpret_cast<void*>(offset); };
  glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(vertex), part(offsetof(vertex, x)));
  glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(vertex), part(offsetof(vertex, u)));
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(vertex), part(offsetof(vertex, colour)));
  for (unsigned i : {0, 1, 2}) glEnableVertexAttribArray(i);
  glGenSamplers(4, samplers);
  // Bit 0 of the sampler's number means repeat, bit 1 means smooth: number 3 does both. The flush
  // and `use_stage` compute their numbers the same way.
  for (int i = 0; i < 4; i++) {
    auto wrap = i & 1 ? GL_REPEAT : GL_CLAMP_TO_EDGE, filter = i & 2 ? GL_LINEAR : GL_NEAREST;
    glSamplerParameteri(samplers[i], GL_TEXTURE_WRAP_S, wrap);
    glSamplerParameteri(samplers[i], GL_TEXTURE_WRAP_T, wrap);
    glSamplerParameteri(samplers[i], GL_TEXTURE_MIN_FILTER, filter);
    glSamplerParameteri(samplers[i], GL_TEXTURE_MAG_FILTER, filter);
  }
  glDisable(GL_DITHER);
  glDisable(GL_DEPTH_TEST);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
}

void use_blending() {
  // Indexed by `blend_factor`, so the order must match its enumerators.
  constexpr GLenum factors[] = {GL_ZERO, GL_ONE, GL_SRC_COLOR, GL_DST_COLOR, GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA};
  bool replaces = drawn.solid || (drawn.blend == -1 && drawn.source == bm_one && drawn.target == bm_zero);
  (replaces ? glDisable : glEnable)(GL_BLEND);
  switch (drawn.blend) {
    // Alpha has factors of its own so that coverage adds up: half over half gives 0.5 + 0.5 * 0.5
    // = 0.75. With the colour's factors it would stay at 0.5.
    case bm_normal: return glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case bm_add: return glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case bm_subtract: return glBlendFuncSeparate(GL_ZERO, GL_ONE_MINUS_SRC_COLOR, GL_ZERO, GL_ONE_MINUS_SRC_ALPHA);
    default: return glBlendFunc(factors[drawn.source], factors[drawn.target]);
  }
}

std::shared_ptr<card_texture> staged[3];
bool stage_smooth[3];

void use_stage(int stage) {
  if (!vertex_array) prepare_buffers();
  glActiveTexture(GLenum(GL_TEXTURE0 + stage));
  glBindTexture(GL_TEXTURE_2D, staged[stage] ? staged[stage]->id : 0);
  // Only samplers 0 and 2 are chosen, so these stages never repeat.
  glBindSampler(unsigned(stage), samplers[2 * stage_smooth[stage]]);
}

void use_target() {
  glBindFramebuffer(GL_FRAMEBUFFER, target.surface ? target.surface->texture->as_target() : 0);
  glViewport(0, 0, target.width, target.height);
}
void use_mask(uint8_t mask) { glColorMask(mask & 1, mask & 2, mask & 4, mask & 8); }
void remember_painted(int count) {
  // The area only grows here, by the corners of the first `count` quads. These are already in
  // pixels of the target. Once it covers the whole surface the loop is skipped.
  area& painted = target.surface->painted;
  if (painted.left <= 0 && painted.top <= 0 && painted.right >= target.width && painted.bottom >= target.height) return;
  for (const vertex* v = batch.corners; v < batch.corners + 4 * count; v++)
    painted = {std::min(painted.left, double(v->x)), std::min(painted.top, double(v->y)),
               std::max(painted.right, double(v->x)), std::max(painted.bottom, double(v->y))};
}
bool nowhere() {
  if (!painting || target.width <= 0 || (unseen && target.surface == application_surface.made)) return true;
  return target.surface && (!target.surface->exists || !target.surface->texture);
}
}  // namespace

bool picture_is_seen() { return !unseen; }

double card_texture::megabytes;

card_texture::card_texture(int w, int h, const uint32_t* pixels) : width(w), height(h) {
  // Without painting `id` stays 0, which the other methods take as a sign to leave the card alone.
  if (!painting) return;
  megabytes += 4.0 * w * h / (1 << 20);
  glGenTextures(1, &id);
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, id);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, w, h, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
  // There are no smaller levels, so the card is told that level 0 is the last.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, 0);
}

card_texture::~card_texture() {
  // The batch holds a plain pointer, so its quads must be drawn before the texture goes, and the
  // pointer must not outlive it.
  if (this == batch.texture) batch_flush(), batch.texture = nullptr;
  if (!painting || !id) return;
  megabytes -= 4.0 * width * height / (1 << 20);
  if (framebuffer) glDeleteFramebuffers(1, &framebuffer);
  glDeleteTextures(1, &id);
}

void card_texture::clear() {
  if (!id) return;
  batch_flush();
  glBindFramebuffer(GL_FRAMEBUFFER, as_target());
  // The write mask also applies to clearing; a narrower one left by a drawer would keep some
  // channels.
  use_mask(15);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
}

void card_texture::write(int x, int y, int w, int h, const uint32_t* pixels) {
  if (!id || w <= 0 || h <= 0) return;
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, id);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, w, h, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

unsigned card_texture::as_target() {
  if (!framebuffer) {
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, id, 0);
  }
  return framebuffer;
}

void card_texture::copy(int x, int y, card_texture& from, int left, int top, int w, int h) {
  // Cuts off what lies outside either texture, moving both corners alike. In large enough textures
  // x = -3, left = 0, w = 10 become 0, 3 and 7. The corners must be moved before the sizes are
  // limited, as the limits use the new ones.
  int skip_x = std::max({0, -x, -left}), skip_y = std::max({0, -y, -top});
  x += skip_x, left += skip_x, w = std::min({w - skip_x, width - x, from.width - left});
  y += skip_y, top += skip_y, h = std::min({h - skip_y, height - y, from.height - top});
  if (!id || !from.id || w <= 0 || h <= 0) return;
  batch_flush();
  // A texture can't be read and written at once, so the pixels go through a second one. The inner
  // copies have different ids, which ends the recursion.
  if (id == from.id) {  // onto itself, perhaps overlapping
    card_texture between(w, h);
    between.copy(0, 0, from, left, top, w, h);
    return copy(x, y, between, 0, 0, w, h);
  }
  glBindFramebuffer(GL_FRAMEBUFFER, from.as_target());
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, id);
  glCopyTexSubImage2D(GL_TEXTURE_2D, 0, x, y, left, top, w, h);
}

// Much cheaper than drawing where there is no graphics card.
void card_texture::stretch_over(const drawing_target& to, int beside, bool smooth) {
  if (!id) return;
  batch_flush();
  const unsigned from = as_target(), onto = to.surface ? to.surface->texture->as_target() : 0;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, onto);
  // For the window the rows run from `height` down to 0, which turns the picture over; `beside`
  // pixels stay free on the left and on the right.
  const int first_row = to.surface ? 0 : to.height;  // the window's is the lowest
  glBlitFramebuffer(0, 0, width, height, beside, first_row, to.width - beside, to.height - first_row,
                    GL_COLOR_BUFFER_BIT, smooth ? GL_LINEAR : GL_NEAREST);
}

std::vector<uint32_t> card_texture::read(int x, int y, int w, int h) {
  // Without a texture the caller still gets the full number of pixels, all 0. The area isn't
  // clipped, and its size must not be negative.
  std::vector<uint32_t> pixels(size_t(w) * size_t(h));
  if (!id) return pixels;
  batch_flush();
  glBindFramebuffer(GL_FRAMEBUFFER, as_target());
  glPixelStorei(GL_PACK_ALIGNMENT, 4);
  glReadPixels(x, y, w, h, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  return pixels;
}

void batch_begin(const card_texture* t) {
  // The flush must come first, as it still needs the old texture and the old `drawn`.
  batch_flush();
  batch.texture = t;
  drawn = state;
  state_touched = false;
}

void batch_flush() {
  // The count is reset before the checks, so quads that have nowhere to go are dropped and don't
  // wait for a later target.
  int count = std::exchange(batch.count, 0);
  if (!count || nowhere() || !batch.texture) return;
  if (!vertex_array) prepare_buffers();
  if (target.surface) remember_painted(count);
  use_target();
  use_blending();
  use_mask(drawn.mask);
  // Row 0 is mapped to -1 on a surface and to +1, the upper edge, in the window.
  double down = target.surface ? 1 : -1;  // the window's first row is the lowest
  program_use(drawn.program, drawn.fog, drawn.blend == bm_subtract, float(2.0 / target.width),
              float(down * 2.0 / target.height), -1, float(-down), drawn.fog_colour);
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, batch.texture->id);
  glBindSampler(0, samplers[drawn.repeat + 2 * drawn.smooth]);

  // each batch goes behind the last one, so that the card can still read what it was given before
  GLbitfield how = GL_MAP_WRITE_BIT | GL_MAP_UNSYNCHRONIZED_BIT | GL_MAP_INVALIDATE_RANGE_BIT;
  glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer);
  // When the quads no longer fit, as with 500 after 16000, new storage is requested and filling
  // restarts at 0. The mapping is unsynchronized, so writing over the old storage could spoil
  // quads that the card hasn't drawn yet.
  if (buffer_used + count > quads_at_once) {
    glBufferData(GL_ARRAY_BUFFER, sizeof batch.corners, nullptr, GL_STREAM_DRAW);
    buffer_used = 0;
  }
  constexpr size_t quad_size = 4 * sizeof(vertex);
  auto size = GLsizeiptr(size_t(count) * quad_size);
  if (void* room = glMapBufferRange(GL_ARRAY_BUFFER, GLintptr(size_t(buffer_used) * quad_size), size, how)) {
    std::memcpy(room, batch.corners, size_t(size));
    glUnmapBuffer(GL_ARRAY_BUFFER);
  }
  // A quad takes six indices of two bytes, hence 12. Starting at index 6 * `buffer_used` leads to
  // the corners just written.
  glDrawElements(GL_TRIANGLES, count * 6, GL_UNSIGNED_SHORT, reinterpret_cast<void*>(size_t(buffer_used) * 12));
  buffer_used += count;
}

// An area from x = 100, 200 wide, on a target of 400 gets scale 2 and shift -200: 100 lands on 0
// and 300 on 400. Waiting quads are in pixels already, so no flush is needed.
void target_fits(double x, double y, double w, double h) {
  target.xscale = w ? target.width / w : 1;
  target.yscale = h ? target.height / h : 1;
  target.xshift = -x * target.xscale;
  target.yshift = -y * target.yscale;
}

void target_is(drawing_target t) {
  batch_flush();
  outer_targets.clear();
  target = std::move(t);
}

area target_area() {
  // The inverse of pixel = place * scale + shift, for pixel 0 and for the far edge, less the shift
  // of `state`.
  return {-target.xshift / target.xscale - state.x, -target.yshift / target.yscale - state.y,
          (target.width - target.xshift) / target.xscale - state.x,
          (target.height - target.yshift) / target.yscale - state.y};
}

void target_push(drawing_target t) {
  batch_flush();
  outer_targets.push_back(std::exchange(target, std::move(t)));
}

drawing_target whole_surface(const surface& s) {
  // Its width of 0 is what `nowhere` looks for.
  drawing_target t;  // what is drawn on a lost surface goes nowhere
  if (surface_exists(s)) t.surface = s.made, t.width = s.made->width, t.height = s.made->height;
  return t;
}
void surface_set_target(const surface& s) { target_push(whole_surface(s)); }

void surface_reset_target() {
  // One reset too many is ignored. Otherwise the outer target returns with its own scale and
  // shift.
  if (outer_targets.empty()) return;
  batch_flush();
  target = std::move(outer_targets.back());
  outer_targets.pop_back();
}

void drawing_left_by([[maybe_unused]] const char* who) {
#ifdef __SANITIZE_ADDRESS__
  const char* left = state.blend != bm_normal       ? "a blend mode"
                     : state.program >= 0           ? "a shader"
                     : state.fog                    ? "fog"
                     : state.mask != 15             ? "a write mask"
                     : state.x != 0 || state.y != 0 ? "a shift"
                     : !outer_targets.empty()       ? "a target"
                                                    : nullptr;
  static const char* before;
  static std::set<std::string> told;
  // A leftover is blamed on the first who shows it, not on those who merely pass it on, and each
  // pair is told once.
  if (left && left != before && told.insert(std::string(who) + left).second)
    show_debug_message(std::string(who) + " leaves " + left + " to those who draw after it");
  before = left;
#endif
}

void draw_clear(colour c) { draw_clear_alpha(c, 1); }
void draw_clear_alpha(colour c, real a) {
  batch_flush();
  if (nowhere()) return;
  // Clearing to 0 with all channels open makes the surface count as unpainted. With some channels
  // closed old pixels may remain, so the remembered area stays.
  const uint32_t p = packed(c, a.v);
  if (target.surface && (p || state.mask == 15))
    target.surface->painted = p ? target.surface->everywhere() : made_surface::nowhere;
  use_target();
  use_mask(state.mask);
  glClearColor(float(p & 255) / 255, float(p >> 8 & 255) / 255, float(p >> 16 & 255) / 255, float(p >> 24) / 255);
  glClear(GL_COLOR_BUFFER_BIT);
}

// Colour and alpha travel with the vertices, so they don't touch the state and quads of different
// colours share a batch.
void draw_set_colour(colour c) { state.colour = uint32_t(int(c)) & 0xffffff; }
colour draw_get_colour() { return state.colour; }
void draw_set_alpha(real a) { state.alpha = a.v; }
real draw_get_alpha() { return state.alpha; }

void draw_set_blend_mode(blend_mode m) { state.blend = m, state_touched = true; }
void draw_set_blend_mode_ext(blend_factor source, blend_factor to) {
  state.blend = -1, state.source = source, state.target = to, state_touched = true;
}
void draw_set_colour_write_enable(real r, real g, real b, real a) {
  // One bit for each channel: red and alpha alone give 1 + 8 = 9.
  state.mask = uint8_t(bool(r) + 2 * bool(g) + 4 * bool(b) + 8 * bool(a));
  state_touched = true;
}
// The two distances are ignored; fog is either on or off.
void d3d_set_fog(real on, colour c, real, real) {
  state.fog = bool(on), state.fog_colour = uint32_t(int(c)) & 0xffffff, state_touched = true;
}
void d3d_transform_set_translation(real x, real y, real) { state.x = x.v, state.y = y.v; }
void d3d_transform_set_identity() { state.x = state.y = 0; }
void d3d_set_projection_ortho(real x, real y, real w, real h, real) { target_fits(x.v, y.v, w.v, h.v); }
// The second and third texture of a shader keep their smoothing until it is set again.
void texture_set_stage(real sampler, const texture& t) {
  int stage = int(sampler);
  if (!painting || stage < 1 || stage > 2) return;
  // The binding takes effect at once, so quads meant for the old texture must be drawn before it.
  batch_flush();
  staged[stage] = t.made;
  use_stage(stage);
}
void texture_set_interpolation_ext(real sampler, real on) {
  int stage = int(sampler);
  if (stage == 0) return texture_set_interpolation(on);
  if (!painting || stage < 1 || stage > 2) return;
  batch_flush();
  stage_smooth[stage] = bool(on);
  use_stage(stage);
}
void texture_set_interpolation(real on) { state.smooth = bool(on), state_touched = true; }
void texture_set_repeat(real on) { state.repeat = bool(on), state_touched = true; }
