/*
 * Recolours what is drawn by way of a palette sprite, with or without a livery on top. The two
 * painters keep their shader and its handles from pal_swap_init_system(), which must therefore run
 * before either of the pal_swap_set functions. These switch the shader on, and it stays on until
 * pal_swap_reset().
 */
#include "game/car/palette.h"

namespace {
// a shader and where it takes its values
struct painter {
  shader program;
  real texture, texel_size, UVs, index, offset;

  void open(shader s) {
    program = s;
    texture = shader_get_sampler_index(s, "palette_texture");
    texel_size = shader_get_uniform(s, "texel_size");
    UVs = shader_get_uniform(s, "palette_UVs");
    index = shader_get_uniform(s, "palette_index");
    offset = shader_get_uniform(s, "overlayOffset");
  }

  // The painter's shader must be set already, as uniforms go to the current one.
  void choose(const sprite& palette, real column) const {
    ::texture colours = sprite_get_texture(palette, 0);
    auto uv = sprite_get_uvs(palette, 0);
    real w = texture_get_texel_width(colours), h = texture_get_texel_height(colours);
    texture_set_stage(texture, colours);
    texture_set_interpolation_ext(texture, false);
    shader_set_uniform_f(texel_size, w, h);
    // from the middle of the first row to the edge of the last
    shader_set_uniform_f(UVs, uv[0] + w / 2, uv[1] + h / 2, uv[2] + w / 2, uv[3]);
    shader_set_uniform_f(index, column);
  }
};
painter Pal_Shader, Pal_OShader;
}  // namespace

void pal_swap_init_system(shader paint, shader paint_and_livery) {
  Pal_Shader.open(paint);
  Pal_OShader.open(paint_and_livery);
}

void pal_swap_set(const sprite& palette, real index) {
  shader_set(Pal_Shader.program);
  Pal_Shader.choose(palette, index);
}

void pal_swap_set_overlay(const sprite& palette, real index, const sprite& overlay, real frame, real x, real y,
                          real xscale, real yscale) {
  shader_set(Pal_OShader.program);
  if (!sprite_exists(palette) || !sprite_exists(overlay)) {
    // The shader is already on here, so pal_swap_reset() is still due.
    show_debug_message("A livery or its palette is missing.");
    return;
  }
  Pal_OShader.choose(palette, index);
  texture livery = sprite_get_texture(overlay, frame);
  auto uv = sprite_get_uvs(overlay, frame);
  texture_set_stage(shader_get_sampler_index(Pal_OShader.program, "overlay_texture"), livery);
  // Turns the livery's place from pixels into texture units. The scale moves only the far edge:
  // with uv from 0.25 to 0.5 and an xscale of 2 it lies at 0.25 + 0.25 x 2 = 0.75, plus dx.
  real dx = -x * texture_get_texel_width(livery), dy = -y * texture_get_texel_height(livery);
  shader_set_uniform_f(Pal_OShader.offset, uv[0] + dx, uv[1] + dy, uv[0] + (uv[2] - uv[0]) * xscale + dx,
                       uv[1] + (uv[3] - uv[1]) * yscale + dy);
}

void pal_swap_reset() { shader_reset(); }
