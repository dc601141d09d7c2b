// The game's shaders, and the plain one that draws everything else.
#include <map>

#include "runner/batch.h"
#include "runner/gl.h"

namespace {
// Holds the text of the shaders and turns it into linked programs the first time each is needed.
// Those numbered from 0 are the game's own, those below 0 are variants of the plain one.
// shader_set only notes a choice in the shared state; program_use later makes the program current
// and gives it scale, shift and fog. Uniforms set by handle go straight to their program, whether
// or not it is in use. Every switch of program here is noted in one variable, so that program_use
// can leave out needless ones.
const char* const corners_to_screen = R"(
in vec2 in_position;
in vec2 in_texture;
in vec4 in_colour;
uniform vec4 screen;
EVEN out vec2 uv;
EVEN out vec4 tint;
#ifdef PAINTED
uniform sampler2D palette_texture;
flat out vec4 slots[11];
#endif
void main() {
#ifdef PAINTED
  for (int i = 0; i < 11; i++)
    slots[i] = i < textureSize(palette_texture, 0).y ? texelFetch(palette_texture, ivec2(0, i), 0) : vec4(9.0);
#endif
  gl_Position = vec4(in_position * screen.xy + screen.zw, 0.0, 1.0);
  uv = in_texture;
  tint = in_colour;
}
)";

// The order of the two options matters: fog replaces the colour but keeps the alpha, and only then
// is the colour multiplied by it. So a fogged picture is scaled by alpha as well.
const char* const plain = R"(
EVEN in vec2 uv;
EVEN in vec4 tint;
uniform sampler2D picture;
uniform vec3 fog;
out vec4 result;
void main() {
  result = texture(picture, uv) * tint;
#ifdef FOG
  result.rgb = fog;
#endif
#ifdef SCALED_BY_ALPHA
  result.rgb *= result.a;
#endif
}
)";

// Each row of the palette is a colour slot, up to eleven; column 0 is the paint that cars are drawn in. The corners of
// a picture look it up, not each of its pixels: that is many times faster.
#define FIND_IN_PALETTE                                                        \
  "  int row = -1;\n"                                                          \
  "  for (int i = 10; i >= 0; i--) {\n"                                        \
  "    vec4 off = c - slots[i];\n"                                             \
  "    if (dot(off, off) <= 0.000016) row = i;\n"                              \
  "  }\n"                                                                      \
  "  if (row >= 0) {\n"                                                        \
  "    vec2 place = palette_UVs.xy + texel_size * vec2(palette_index, row);\n" \
  "    vec4 paint = texture(palette_texture, place);\n"

// FIND_IN_PALETTE leaves its last brace open, and the text after it must close it. The search runs
// from row 10 down to 0, so the lowest matching row wins. One step of 1/255 in one channel gives
// about 0.0000154 and still matches; one step in two channels gives twice that and does not. Slots
// beyond the palette's height hold 9.0, which no colour from 0 to 1 comes near.
const char* const palette = R"(
EVEN in vec2 uv;
EVEN in vec4 tint;
flat in vec4 slots[11];
uniform sampler2D picture, palette_texture;
uniform vec2 texel_size;
uniform vec4 palette_UVs;
uniform float palette_index;
out vec4 result;
void main() {
  vec4 c = texture(picture, uv);
)" FIND_IN_PALETTE R"(
    c = paint;
  }
  result = c * tint;
}
)";

// overlayOffset holds the livery's coordinates at two opposite corners of the picture, and uv runs
// between them. Outside 0 to 1 the livery's alpha becomes 0, which leaves the bare paint. The sum
// of the slot colour's three channels serves as brightness for the livery, so shading in the
// recoloured picture shows through it.
const char* const palette_and_livery = R"(
EVEN in vec2 uv;
EVEN in vec4 tint;
flat in vec4 slots[11];
uniform sampler2D picture, palette_texture, overlay_texture;
uniform vec2 texel_size;
uniform vec4 palette_UVs, overlayOffset;
uniform float palette_index;
out vec4 result;
void main() {
  vec4 c = texture(picture, uv);
)" FIND_IN_PALETTE R"(
    vec2 at = mix(overlayOffset.xy, overlayOffset.zw, uv);
    vec4 livery = texture(overlay_texture, at);
    if (at.x < 0.0 || at.y < 0.0 || at.x >= 1.0 || at.y >= 1.0) livery.a = 0.0;
    c = vec4(mix(paint.rgb, livery.rgb * (c.r + c.g + c.b) * tint.rgb, livery.a), paint.a);
  }
  result = c;
}
)";

// Sixteen equal samples run from the pixel in one direction only. The amplitude is in texture
// coordinates: at 0.16 the samples are 0.01 apart and the last lies at 0.15.
const char* const motion_blur = R"(
EVEN in vec2 uv;
EVEN in vec4 tint;
uniform sampler2D picture;
uniform float u_vRatio, u_amplitude, u_angle;
out vec4 result;
void main() {
  vec2 stride = vec2(cos(u_angle), sin(u_angle)) * u_amplitude / 16.0;
  result = vec4(0.0);
  for (int i = 0; i < 16; i++) result += texture(picture, uv + stride * float(i)) / 16.0;
}
)";

// Takes 64 directions with four distances each. Since sum is already divided by four, sum.rgb / 64
// is the mean colour and sum.a / 64 the mean alpha. The result is half the sharp picture and half
// that mean, weaker where the surroundings are transparent; the alpha stays that of the sharp
// picture.
const char* const round_blur = R"(
EVEN in vec2 uv;
EVEN in vec4 tint;
uniform sampler2D picture;
uniform vec2 size;
uniform float radius;
out vec4 result;
void main() {
  vec2 reach = vec2(radius / size.x, radius / size.y * size.x / size.y);
  vec4 sum = vec4(0.0);
  for (int k = 0; k < 64; k++) {
    float turn = 6.28 * float(k) / 64.0;
    vec2 way = vec2(cos(turn), sin(turn)) * reach;
    sum += (texture(picture, uv + way) + texture(picture, uv + way * 0.8) + texture(picture, uv + way * 0.6) +
            texture(picture, uv + way * 0.4)) / 4.0;
  }
  vec4 c = texture(picture, uv) * tint;
  result = vec4((c.rgb + sum.rgb * sum.a / 64.0 / 64.0) / 2.0, c.a);
}
)";

// What was painted says where smoke is and how dense. There it puts balls, one in each square of a drifting grid: the
// denser, the larger. They are lit from above, in few tones, and as coarse as the picture's pixels.
const char* const billows = R"(
EVEN in vec2 uv;
EVEN in vec4 tint;
uniform sampler2D picture;
uniform vec4 place;  // of the picture's corner on the grid, units a pixel, time
out vec4 result;
vec2 chance(vec2 square) {
  return fract(sin(dot(square, vec2(12.99, 78.23))) * vec2(43758.5, 22578.1));
}
void main() {
  const float side = 15.0;
  vec2 size = vec2(textureSize(picture, 0)) * place.z, here = floor(uv * size) + 0.5;
  vec2 square = floor((here + place.xy) / side);
  vec4 smoke = texture(picture, here / size);
  if (smoke.a < 0.6) smoke = vec4(0.0);  // but nothing shines through between them where it is dense
  vec3 ball = vec3(0.0, 1.0, 0.0);       // where on the nearest one, seen from its middle
  float nearest = 0.0;
  for (int i = 0; i < 9; i++) {
    vec2 other = square + vec2(i % 3 - 1, i / 3 - 1), luck = chance(other);
    vec2 middle = (other + 0.15 + 0.7 * luck) * side - place.xy;
    vec4 found = texture(picture, middle / size);
    float radius = side * (0.2 + 0.8 * found.a) * (0.7 + 0.4 * luck.y + 0.05 * sin(place.w * 0.2 + luck.x * 40.0));
    vec2 away = (here - middle) / radius;
    float height = sqrt(max(1.0 - dot(away, away), 0.0));
    if (found.a < 0.12 || height * radius <= nearest) continue;
    nearest = height * radius, ball = vec3(away, height), smoke = found;
  }
  float above = texture(picture, (here - vec2(0.0, 24.0)) / size).a;
  float light = dot(ball, vec3(-0.35, -0.8, 0.48)) + 0.5 * (smoke.a - above);
  float tone = light > 0.8 ? 1.0 : light > 0.35 ? 0.92 : light > -0.1 ? 0.82 : 0.68;
  float dense = smoke.a > 0.6 ? 1.0 : smoke.a > 0.3 ? 0.8 : smoke.a > 0.0 ? 0.5 : 0.0;
  result = vec4(smoke.rgb / max(smoke.a, 0.01) * tone * dense, dense);
}
)";

// A location of -1 means that the linked program has no such uniform.
struct program {
  unsigned id = 0;
  int screen = -1, fog = -1;
  bool works = false;
};
// A map, because its entries stay in place when others are added: program_of hands out references
// to them.
std::map<int, program> programs;  // the game's by their number, plain ones below 0
// The program last made current. A glUseProgram that does not update this would make program_use
// skip a switch it needs.
unsigned used;

// Needs a current context, since the version string decides the heading. OpenGL ES 3.00 has no
// noperspective, so EVEN is empty there.
unsigned compile(GLenum kind, const std::string& options, const char* text) {
  auto version = std::string(reinterpret_cast<const char*>(glGetString(GL_VERSION)));
  bool phone = version.find("OpenGL ES") != std::string::npos;
  // everything is flat, so the card need not work out a perspective
  std::string whole = phone ? "#version 300 es\nprecision highp float;\nprecision highp int;\n#define EVEN\n"
                            : "#version 330 core\n#define EVEN noperspective\n";
  // The options come after the heading because #version must stand first, and before the text
  // because its #ifdefs test them.
  whole += options + text;
  const char* start = whole.c_str();
  unsigned id = glCreateShader(kind);
  glShaderSource(id, 1, &start, nullptr);
  glCompileShader(id);
  int good = 0;
  glGetShaderiv(id, GL_COMPILE_STATUS, &good);
  // A failure is only logged. The useless shader is still attached, linking then fails, and works
  // stays false.
  if (!good) {
    char log[1000] = "";
    glGetShaderInfoLog(id, sizeof log, nullptr, log);
    show_debug_message(std::string("a shader does not compile: ") + log);
  }
  return id;
}

// Builds the program at the first request and keeps it even if it failed, so nothing is compiled
// twice. Numbers from 0 are an index into own and must not go beyond its end.
program& program_of(int number) {
  auto [found, fresh] = programs.try_emplace(number);
  program& p = found->second;
  if (!fresh) return p;
  const char* const own[] = {palette, palette_and_livery, motion_blur, round_blur, billows};
  std::string options;
  // For plain programs, -number - 1 holds two bits: 1 for fog, 2 for scaling by alpha. So -1 has
  // neither, -2 fog, -3 scaling, and -4, which gives 3, has both.
  if (number < 0 && (-number - 1) % 2 == 1) options += "#define FOG\n";
  if (number < 0 && -number - 1 >= 2) options += "#define SCALED_BY_ALPHA\n";
  p.id = glCreateProgram();
  unsigned parts[] = {
      compile(GL_VERTEX_SHADER, number == 0 || number == 1 ? "#define PAINTED\n" : "", corners_to_screen),
      compile(GL_FRAGMENT_SHADER, options, number < 0 ? plain : own[number])};
  for (unsigned part : parts) glAttachShader(p.id, part);
  // Places must be bound before linking to take effect. Being the same in all programs, they let
  // one layout of corners serve every one.
  glBindAttribLocation(p.id, 0, "in_position");
  glBindAttribLocation(p.id, 1, "in_texture");
  glBindAttribLocation(p.id, 2, "in_colour");
  glLinkProgram(p.id);
  // An attached shader is only marked here; it goes when its program does.
  for (unsigned part : parts) glDeleteShader(part);
  int linked = 0;
  glGetProgramiv(p.id, GL_LINK_STATUS, &linked);
  p.works = linked;
  // glUniform1i writes to the current program, so the new one must be current before its samplers
  // are set. Building a program therefore also switches to it.
  glUseProgram(used = p.id);
  p.screen = glGetUniformLocation(p.id, "screen");
  p.fog = glGetUniformLocation(p.id, "fog");
  // These units must agree with shader_get_sampler_index. A sampler the program lacks gives -1,
  // which OpenGL ignores.
  glUniform1i(glGetUniformLocation(p.id, "picture"), 0);
  glUniform1i(glGetUniformLocation(p.id, "palette_texture"), 1);
  glUniform1i(glGetUniformLocation(p.id, "overlay_texture"), 2);
  return p;
}

// Also false when nothing is painted, which keeps the callers from reaching OpenGL then.
bool known(shader s) { return painting && s.number >= 0 && s.number <= program_for_billows; }

// A uniform's handle names its shader too, so that it may be set before the shader is in use.
constexpr int uniforms_each = 1000;
// Takes a handle apart: 2007 is location 7 of shader 2. The batch is flushed first, or what waits
// in it would be drawn with the new value. Negative handles, as given for missing uniforms, do
// nothing.
template <class Set>
void set_uniform(real uniform, Set set) {
  int handle = int(uniform);
  if (!painting || handle < 0) return;
  batch_flush();
  glUseProgram(used = program_of(handle / uniforms_each).id);
  set(handle % uniforms_each);
}
}  // namespace

// With fog and scaling both on and no game shader, the number is -1 - 3 = -4. A game shader is
// taken as it is, without those options.
void program_use(int shader, bool fog, bool scaled_by_alpha, float xscale, float yscale, float xshift, float yshift,
                 uint32_t fog_colour) {
  program& p = program_of(shader >= 0 ? shader : -1 - (fog + 2 * scaled_by_alpha));
  // Setting a uniform or building a program may have switched since the last call, hence the check
  // against used.
  if (used != p.id) glUseProgram(used = p.id);
  // Each program has its own copy of this uniform, so it is set on every call, even without a
  // switch.
  glUniform4f(p.screen, xscale, yscale, xshift, yshift);
  // Red is in the lowest byte: a fog colour of 255 becomes (1, 0, 0).
  if (fog && p.fog >= 0)
    glUniform3f(p.fog, float(fog_colour & 255) / 255, float(fog_colour >> 8 & 255) / 255,
                float(fog_colour >> 16 & 255) / 255);
}

// Touches only the state, not OpenGL. An unknown shader selects the plain one.
void shader_set(shader s) { state.program = known(s) ? s.number : -1, state_touched = true; }
void shader_reset() { state.program = -1, state_touched = true; }
// Asking builds the program if need be, so the first call may be slow. True means that it linked
// too.
bool shader_is_compiled(shader s) { return known(s) && program_of(s.number).works; }

// The handle is shader times uniforms_each plus location: location 2 of shader 3 gives 3002.
// Locations must stay below uniforms_each, or the handle would name the next shader.
real shader_get_uniform(shader s, const char* name) {
  if (!known(s)) return -1;
  int at = glGetUniformLocation(program_of(s.number).id, name);
  return at < 0 ? -1 : s.number * uniforms_each + at;
}
// Gives the texture unit, not a location. Any name but these two means the picture's unit, 0.
real shader_get_sampler_index(shader s, const char* name) {
  if (s.number < 0) return -1;
  std::string_view n = name;
  return n == "palette_texture" ? 1 : n == "overlay_texture" ? 2 : 0;
}
// The number of values must fit the uniform's type in the shader: OpenGL refuses a mismatch and
// keeps the old value.
void shader_set_uniform_f(real u, real a) {
  set_uniform(u, [&](int at) { glUniform1f(at, float(a)); });
}
void shader_set_uniform_f(real u, real a, real b) {
  set_uniform(u, [&](int at) { glUniform2f(at, float(a), float(b)); });
}
void shader_set_uniform_f(real u, real a, real b, real c) {
  set_uniform(u, [&](int at) { glUniform3f(at, float(a), float(b), float(c)); });
}
void shader_set_uniform_f(real u, real a, real b, real c, real d) {
  set_uniform(u, [&](int at) { glUniform4f(at, float(a), float(b), float(c), float(d)); });
}
