// Drawing by the pixel: what each shape, blend and copy leaves on a small surface.
#include <gtest/gtest.h>

#include <functional>
#include <set>

#include "runner/runner.h"
#include "runner/screen.h"
#include "tests/own_folder.h"

namespace {
// Draws on small surfaces behind a hidden window and compares the pixels that come back. The
// screen is opened once for the whole suite, so colours, blend modes, fog and shaders would pass
// from one test to the next; neutral() resets them before and after each. painted() turns a
// drawing into rows of text for questions of shape, and mixed() gives one pixel as four numbers
// for questions of blending. Sprites, fonts, shaders, particles and backgrounds are tested with
// tiny pictures that the tests paint themselves.
struct drawing : testing::Test {
  static void SetUpTestSuite() {
    screen_options options;
    options.hidden = true;
    ASSERT_TRUE(screen_open(options));
  }
  static void TearDownTestSuite() { screen_close(); }
  void SetUp() override { neutral(); }
  void TearDown() override { neutral(); }

  // Fonts and text alignment aren't among the things reset here, so a test that changes the
  // alignment has to put it back itself.
  static void neutral() {
    draw_set_colour(c_white);
    draw_set_alpha(1);
    draw_set_blend_mode(bm_normal);
    draw_set_colour_write_enable(1, 1, 1, 1);
    d3d_set_fog(false, 0, 0, 0);
    d3d_transform_set_identity();
    texture_set_interpolation(false);
    shader_reset();
  }
};

// rows of the surface, parted by blanks: # where anything was painted
std::string painted(real w, real h, const std::function<void()>& draw) {
  // The drawing runs between setting and resetting the target, so its coordinates are those of
  // this surface. What falls outside w by h is cut off: the tall ring of the shapes test shows
  // only its top four rows.
  surface s = surface_create(w, h);
  surface_set_target(s);
  draw_clear_alpha(c_black, 0);
  draw();
  surface_reset_target();
  std::string rows;
  for (real y = 0; y < h; y++) {
    if (y > 0) rows += ' ';
    // A pixel is judged by its colour and not by its alpha, so black paint would read as a dot.
    // Drawings passed here need a lighter colour, such as the white that neutral() sets.
    for (real x = 0; x < w; x++) rows += surface_getpixel(s, x, y) ? '#' : '.';
  }
  return rows;
}

// what is left of one pixel: its colour, and its alpha as the grey that it lets through
std::string mixed(colour below, real below_alpha, const std::function<void()>& draw) {
  surface s = surface_create(3, 3), alpha = surface_create(3, 3);
  surface_set_target(s);
  draw_clear_alpha(below, below_alpha);
  draw();
  surface_reset_target();
  // The drawing may have left a blend mode, a fog or a write mask behind, which would spoil the
  // measuring of alpha below.
  drawing::neutral();
  surface_set_target(alpha);
  draw_clear(c_black);
  // Full white fog replaces the colours of s but not its alpha. Drawn over black, a pixel with
  // alpha 0.6 turns into the grey 153, and so its alpha can be read from the red channel.
  d3d_set_fog(true, c_white, 0, 100);
  draw_surface(s, 0, 0);
  surface_reset_target();
  d3d_set_fog(false, 0, 0, 0);
  // The middle of a 3 x 3 surface is read, so the edges of the drawn box play no part.
  colour c = surface_getpixel(s, 1, 1);
  return string(colour_get_red(c)) + " " + string(colour_get_green(c)) + " " + string(colour_get_blue(c)) + " " +
         string(colour_get_red(surface_getpixel(alpha, 1, 1)));
}
}  // namespace

TEST_F(drawing, shapes_cover_their_pixels) {
  // Coordinates of lines and boxes name pixels, both ends included: from 1 to 4 paints four. A
  // wide line covers the rows from y - width / 2 up to but not including y + width / 2. Around y =
  // 2, a width of 2 gives 1 <= row < 3, so rows 1 and 2; a width of 3 gives 0.5 <= row < 3.5, so
  // rows 1, 2 and 3.
  struct {
    const char* what;
    std::function<void()> draw;
    const char* rows;
  } cases[] = {
      {"row", [] { draw_line(1, 1, 4, 1); }, "...... .####. ...... ......"},
      {"row backwards", [] { draw_line(4, 1, 1, 1); }, "...... .####. ...... ......"},
      {"between two rows", [] { draw_line(1, 1.5, 4, 1.5); }, "...... .####. ...... ......"},
      {"column", [] { draw_line(2, 0, 2, 2); }, "..#... ..#... ..#... ......"},
      {"diagonal", [] { draw_line(0, 0, 3, 3); }, "#..... .#.... ..#... ...#.."},
      {"diagonal up", [] { draw_line(0, 3, 3, 0); }, "...#.. ..#... .#.... #....."},
      {"two wide: the upper side counts, the lower not", [] { draw_line_width(1, 2, 4, 2, 2); },
       "...... .####. .####. ......"},
      {"three wide", [] { draw_line_width(1, 2, 4, 2, 3); }, "...... .####. .####. .####."},
      {"a resting pen's dot", [] { draw_line_width(1.5, 1, 2, 1, 1); }, "...... ..#... ...... ......"},
      {"no length", [] { draw_line_width(2, 2, 2, 2, 5); }, "...... ...... ...... ......"},
      {"box", [] { draw_rectangle(1, 1, 3, 2, false); }, "...... .###.. .###.. ......"},
      {"box, other corners first", [] { draw_rectangle(3, 2, 1, 1, false); }, "...... .###.. .###.. ......"},
      {"frame", [] { draw_rectangle(0, 0, 4, 3, true); }, "#####. #...#. #...#. #####."},
      {"one pixel", [] { draw_rectangle(2, 2, 2, 2, true); }, "...... ...... ..#... ......"},
      {"half a pixel off", [] { draw_rectangle(0.5, 0.5, 2.5, 1.5, false); }, "###... ###... ...... ......"},
      {"ellipse", [] { draw_ellipse(0, 0, 5, 3, false); }, ".####. ###### ###### .####."},
      {"ring", [] { draw_ellipse(0, 0, 5, 3, true); }, ".####. #....# #....# .####."},
      {"a tall one has no gaps", [] { draw_ellipse(0, 0, 5, 23, true); }, "..##.. ..##.. .#..#. .#..#."},
      {"corners shrink to half the box", [] { draw_roundrect_ext(0, 0, 5, 3, 9, 9, false); },
       ".####. ###### ###### .####."},
      {"moved",
       [] {
         // The translation works on what is drawn afterwards: pixels 0 and 1 of row 0 land on 2
         // and 3 of row 1.
         d3d_transform_set_translation(2, 1, 0);
         draw_rectangle(0, 0, 1, 0, false);
       },
       "...... ..##.. ...... ......"},
      {"triangle", [] { draw_triangle(0, 0, 4, 0, 0, 4, false); }, "###... ##.... #..... ......"},
  };
  for (auto& c : cases) {
    // Needed between the cases, since the translation of one would otherwise shift the triangle
    // that follows it.
    neutral();
    EXPECT_EQ(painted(6, 4, c.draw), c.rows) << c.what;
  }
}

TEST_F(drawing, blends) {
  const colour c = make_colour_rgb(200, 100, 50);
  // Returns the drawing instead of doing it, because the surface that it belongs on is created and
  // set as target later, in mixed().
  auto box = [](colour ink, real alpha) {
    return [=] {
      draw_set_colour(ink), draw_set_alpha(alpha);
      draw_rectangle(0, 0, 2, 2, false);
    };
  };
  // The ink is weighted by its alpha first. Adding 50, 100, 255 at 0.4 to 200, 100, 50 gives 220,
  // 140, 152. Subtracting red at 0.2 leaves 0.8 of the red below, 160, and 0.8 of the alpha, 204,
  // but doesn't touch green and blue.
  auto with = [&](blend_mode m, colour ink, real alpha) { return [=] { draw_set_blend_mode(m), box(ink, alpha)(); }; };
  // The result is ink times the first factor plus what lies below times the second. With
  // bm_dest_colour and bm_src_colour that is twice the product: 60 under a grey of 128 gives 2 *
  // 60 * 128 / 255, about 60, so this grey changes nothing.
  auto with_factors = [&](blend_factor source, blend_factor to, colour ink, real alpha) {
    return [=] { draw_set_blend_mode_ext(source, to), box(ink, alpha)(); };
  };
  struct {
    const char* what;
    colour below;
    real below_alpha;
    std::function<void()> draw;
    // White at 0.2 over 200, 100, 50 leaves 0.8 of it and adds 51: 211, 131, 91. An opaque ground
    // keeps its alpha of 255 under normal blending. In the fog case the red ink turns blue but
    // covers by its own 0.6: 80, 40 and 20 + 153 = 173.
    const char* left;  // red, green, blue, alpha
  } cases[] = {
      {"half over opaque", c, 1, with(bm_normal, c_white, 0.2), "211 131 91 255"},
      {"half over nothing comes out darker", c_black, 0, with(bm_normal, c_white, 0.6), "153 153 153 153"},
      {"alpha above 1 is 1", c, 1, with(bm_normal, c_red, 8), "255 0 0 255"},
      {"alpha below 0 is 0", c, 1, with(bm_normal, c_red, -1), "200 100 50 255"},
      {"add", c, 1, with(bm_add, make_colour_rgb(50, 100, 255), 0.4), "220 140 152 255"},
      {"add beyond white", c, 1, with(bm_add, c_white, 1), "255 255 255 255"},
      {"subtract darkens by the colour", c, 1, with(bm_subtract, c_red, 0.2), "160 100 50 204"},
      {"white subtracts all", c, 1, with(bm_subtract, c_white, 1), "0 0 0 0"},
      {"replace, alpha too", c, 1, with_factors(bm_one, bm_zero, make_colour_rgb(9, 8, 7), 0.2), "9 8 7 51"},
      {"multiply", c, 1, with_factors(bm_dest_colour, bm_zero, make_colour_rgb(255, 51, 0), 1), "200 20 0 255"},
      {"double multiply: 128 is neutral", make_colour_rgb(60, 100, 50), 1,
       with_factors(bm_dest_colour, bm_src_colour, c_gray, 1), "60 100 50 255"},
      {"double multiply ends at white", c, 1, with_factors(bm_dest_colour, bm_src_colour, c_white, 1),
       "255 200 100 255"},
      {"write mask keeps blending", c, 1, [&] { draw_set_colour_write_enable(1, 0, 0, 0), box(c_black, 0.5)(); },
       "100 100 50 255"},
      {"fog takes colour, not alpha", c, 1, [&] { d3d_set_fog(true, c_blue, 0, 100), box(c_red, 0.6)(); },
       "80 40 173 255"},
      {"clear keeps the colour under alpha 0", c, 1, [] { draw_clear_alpha(c_white, 0); }, "255 255 255 0"},
  };
  // mixed() resets the state after each drawing, so this loop needs no neutral() of its own.
  for (auto& k : cases) EXPECT_EQ(mixed(k.below, k.below_alpha, k.draw), k.left) << k.what;
}

TEST_F(drawing, copies_are_exact) {
  // every grey, every alpha, and colours under alpha 0
  surface from = surface_create(256, 3);
  surface_set_target(from);
  draw_clear_alpha(make_colour_rgb(1, 2, 3), 0);
  // Stores ink and alpha as they are. With normal blending the faint columns would be mixed with
  // the ground and couldn't be compared exactly.
  draw_set_blend_mode_ext(bm_one, bm_zero);
  // Column i gets the colour i, 255 - i, 7: in row 0 with alpha i, in row 1 opaque. Row 2 keeps 1,
  // 2, 3 under alpha 0.
  for (real i = 0; i < 256; i++) {
    draw_set_colour(make_colour_rgb(i, 255 - i, 7)), draw_set_alpha(i / 255);
    draw_rectangle(i, 0, i, 0, false);
    draw_set_alpha(1);
    draw_rectangle(i, 1, i, 1, false);
  }
  surface_reset_target();
  neutral();

  surface to = surface_create(260, 5), drawn = surface_create(256, 3);
  surface_set_target(to);
  draw_clear_alpha(c_white, 1);
  // The copy shifts by 2, 1, so rows 0, 1 and 2 arrive in rows 1, 2 and 3. It carries colours over
  // whatever their alpha, which is why row 1 below is compared from alpha 0 upward.
  surface_copy(to, 2, 1, from);  // while it is the target
  surface_reset_target();
  // The cut starts one column left of the surface and is wider than it, so column i of the surface
  // is column i + 1 of the sprite. Drawn at 3 with its origin at 4, the sprite begins at -1 and
  // column i lands on i again.
  sprite cut = sprite_create_from_surface(from, -1, 0, 300, 2, false, false, 4, 0);
  surface_set_target(drawn);
  draw_clear_alpha(c_black, 0);
  draw_surface(from, 0, 0);
  draw_sprite(cut, 0, 3, 1);
  surface_reset_target();
  for (real i = 0; i < 256; i++) {
    colour c = make_colour_rgb(i, 255 - i, 7);
    ASSERT_EQ(surface_getpixel(to, i + 2, 1), c) << double(i);
    // Row 2 comes from the opaque row of the source, row 1 from the one with rising alpha.
    ASSERT_EQ(surface_getpixel(to, i + 2, 2), c) << double(i);
    ASSERT_EQ(surface_getpixel(drawn, i, 1), c) << "an opaque colour passes through a drawn surface";
    ASSERT_EQ(surface_getpixel(drawn, i, 2), c) << "and through a sprite made of it";
  }
  // The colour under alpha 0 survives the copy, and the pixel to the left of the copied area is
  // still the white of the ground.
  EXPECT_EQ(surface_getpixel(to, 2, 3), make_colour_rgb(1, 2, 3));
  EXPECT_EQ(surface_getpixel(to, 1, 1), c_white);
  EXPECT_EQ(sprite_get_width(cut), 300);
  EXPECT_EQ(sprite_get_bbox_left(cut), 1) << "what lies outside the surface is transparent";

  // Source and target overlap. The pixel for i = 100 stands at 102, 1 and must arrive at 105, 2
  // with its old colour, which fails if pixels are read after they were overwritten.
  surface_copy(to, 3, 1, to);  // onto itself
  EXPECT_EQ(surface_getpixel(to, 2 + 3 + 100, 2), make_colour_rgb(100, 155, 7));
  // One step beyond each of the four sides; reading there gives 0.
  for (auto [x, y] : {std::pair(-1, 0), {0, -1}, {260, 0}, {0, 5}}) EXPECT_EQ(surface_getpixel(to, x, y), 0);
}

TEST_F(drawing, dead_things_do_nothing) {
  surface gone = surface_create(4, 4), scene = surface_create(4, 4);
  // Freeing a surface twice must do no harm.
  surface_free(gone), surface_free(gone);
  EXPECT_FALSE(surface_exists(gone));
  surface_set_target(scene);
  draw_clear(c_black);
  // A freed surface still takes its turn as target, so two resets follow for the two that were
  // set. What is drawn in between goes nowhere.
  surface_set_target(gone);
  draw_rectangle(0, 0, 3, 3, false);  // must not land on the scene
  surface_reset_target();
  draw_surface(gone, 0, 0), draw_sprite({}, 3, 0, 0), surface_copy(scene, 0, 0, gone);
  surface_reset_target();
  EXPECT_EQ(surface_getpixel(scene, 1, 1), 0);
  // Both variables name the same sprite, so deleting it through one ends it for the other as well,
  // and its width becomes 0.
  sprite made = sprite_create_from_surface(scene, 0, 0, 4, 4, false, false, 0, 0), other = made;
  sprite_delete(made);
  EXPECT_FALSE(sprite_exists(other));
  EXPECT_EQ(sprite_get_width(other), 0);
  surfaces_lose_all();
  EXPECT_FALSE(surface_exists(scene));
  // The surfaces are lost after each shown frame, and the red of the picture has to outlast that
  // several times.
  for (int i = 0; i < 3; i++) {
    screen_begin_draw();
    draw_clear(c_red);
    screen_show(true);
    surfaces_lose_all();
  }
  EXPECT_EQ(surface_getpixel(application_surface, 5, 5), c_red) << "the picture itself is never lost";
  screen_begin_unseen();
  draw_clear(c_blue);
  draw_rectangle(0, 0, 9, 9, false);
  // Made and painted while drawing is unseen: the picture keeps its red, yet this surface must
  // hold its blue afterwards.
  surface kept = surface_create(4, 4);
  surface_set_target(kept);
  draw_clear(c_blue);
  surface_reset_target();
  screen_end_unseen();
  EXPECT_EQ(surface_getpixel(application_surface, 5, 5), c_red);
  EXPECT_EQ(surface_getpixel(kept, 1, 1), c_blue) << "it may be needed later";
}

TEST_F(drawing, sprites_turn_and_mirror_about_their_origin) {
  surface s = surface_create(3, 2);
  surface_set_target(s);
  draw_clear_alpha(c_black, 0);
  draw_rectangle(0, 0, 2, 0, false), draw_rectangle(0, 1, 0, 1, false);  // ### / #..
  surface_reset_target();
  // The hook is lopsided both ways, so a wrong turn or mirror shows up. Its origin is the upper
  // left pixel.
  sprite hook = sprite_create_from_surface(s, 0, 0, 3, 2, false, false, 0, 0);
  struct {
    const char* what;
    std::function<void()> draw;
    // At 90 degrees the top row of three points upward from the origin and the single pixel below
    // it comes to lie on the right. With a width of -1 at x = 4 the sprite covers columns 3, 2 and
    // 1. A part that is asked for larger than the sprite is cut to what is there, and a frame
    // number outside the range, even a negative one, wraps around.
    const char* rows;
  } cases[] = {
      {"plain", [&] { draw_sprite(hook, 0, 1, 1); }, "...... .###.. .#.... ......"},
      {"a quarter to the left", [&] { draw_sprite_ext(hook, 0, 1, 3, 1, 1, 90, c_white, 1); },
       ".#.... .#.... .##... ......"},
      {"mirrored", [&] { draw_sprite_ext(hook, 0, 4, 1, -1, 1, 0, c_white, 1); }, "...... .###.. ...#.. ......"},
      {"twice as high", [&] { draw_sprite_ext(hook, 0, 0, 0, 1, 2, 0, c_white, 1); }, "###... ###... #..... #....."},
      {"part", [&] { draw_sprite_part(hook, 0, 1, 0, 9, 9, 2, 2); }, "...... ...... ..##.. ......"},
      {"stretched", [&] { draw_sprite_stretched(hook, 0, 0, 0, 6, 4); }, "###### ###### ##.... ##...."},
      {"four corners", [&] { draw_sprite_pos(hook, 0, 3, 0, 0, 0, 0, 2, 3, 2, 1); }, "###... ..#... ...... ......"},
      {"frame 7 of 1", [&] { draw_sprite(hook, -7.5, 0, 0); }, "###... #..... ...... ......"},
  };
  for (auto& c : cases) EXPECT_EQ(painted(6, 4, c.draw), c.rows) << c.what;
}

TEST_F(drawing, letters_stand_in_their_places) {
  // three letters: a bar 1 wide, one 3 wide, and a blank; the middle of a 4 x 2 frame
  surface s = surface_create(12, 2);
  surface_set_target(s);
  draw_clear_alpha(c_black, 0);
  // Frames are 4 wide, so these bars are columns 1 of the first frame and 1 to 3 of the second;
  // the third stays blank. The blank column at the left of each bar shows that proportional
  // letters are cut to their painted part.
  draw_rectangle(1, 0, 1, 1, false), draw_rectangle(5, 0, 7, 1, false);
  surface_reset_target();
  own_folder folder;
  std::string file = folder.path + "letters.png";
  ASSERT_TRUE(surface_save(s, file));
  sprite letters = sprite_add(file, 3, false, false, 0, 0);
  ASSERT_EQ(sprite_get_number(letters), 3);
  // The map is longer than the sprite: the two bytes of the last letter find no frame left. A
  // letter takes its painted width and a gap of 1, so i takes 2 and W takes 4, while the blank
  // takes just the gap.
  draw_set_font(font_add_sprite_ext(letters, "iW \xc3\xa9", true, 1));
  EXPECT_EQ(string_width("iWi"), 2 + 4 + 2);
  EXPECT_EQ(string_width("i?W"), 2 + 4) << "a letter without a frame takes no room";
  EXPECT_EQ(string_height(""), 2);
  // W, blank and W would need 4 + 1 + 4 = 9 of the 8 allowed, so the line breaks after the first
  // W. The remaining W, blank and i fit with 7.
  EXPECT_EQ(string_width_ext("W W i", -1, 8), 4 + 1 + 2) << "the first W stands alone";
  // Two lines at a distance of 5 each, in place of the font's own height of 2.
  EXPECT_EQ(string_height_ext("W W i", 5, 8), 10);
  // The last # opens a third line that is empty but counts: 3 * 2 = 6.
  EXPECT_EQ(string_height("i#W#"), 6);
  struct {
    const char* what;
    std::function<void()> draw;
    // Rows are 7 wide here. Text aligned right at 7 ends with its gap in column 6, so the W covers
    // 3 to 5. A centred W, 4 wide with its gap, starts at 3 - 2 = 1.
    const char* rows;
  } cases[] = {
      {"line break", [] { draw_text(0, 0, "iW#i"); }, "#.###.. #.###.. #...... #......"},
      {"plain", [] { draw_text_plain(0, 0, "i#W"); }, "#.###.. #.###.. ....... ......."},
      {"right", [] { draw_set_halign(fa_right), draw_text(7, 0, "W#i"); }, "...###. ...###. .....#. .....#."},
      {"middle", [] { draw_set_halign(fa_center), draw_set_valign(fa_middle), draw_text(3, 2, "W"); },
       "....... .###... .###... ......."},
      {"scaled about the anchor",
       [] { draw_set_halign(fa_left), draw_set_valign(fa_bottom), draw_text_transformed(1, 4, "i", 2, 2, 0); },
       ".##.... .##.... .##.... .##...."},
  };
  for (auto& c : cases) EXPECT_EQ(painted(7, 4, c.draw), c.rows) << c.what;
  // neutral() leaves the alignment alone, so the last case would otherwise reach later tests.
  draw_set_halign(fa_left), draw_set_valign(fa_top);
}

TEST_F(drawing, the_palette_repaints_a_car) {
  // column 0: the colours that cars are drawn in; column 1: a paint
  surface palette = surface_create(2, 2), car = surface_create(3, 1), out = surface_create(3, 1);
  auto dot = [](real x, real y, colour c) { draw_set_colour(c), draw_rectangle(x, y, x, y, false); };
  // glass differs from shade by 2 in green and isn't in the palette. It has to come through
  // unchanged, so a near match doesn't count as a match.
  const colour body = make_colour_rgb(100, 0, 100), shade = make_colour_rgb(60, 0, 60),
               glass = make_colour_rgb(60, 2, 60);
  surface_set_target(palette);
  // A row of the palette pairs an old colour with its new one: body becomes yellow and shade
  // becomes red.
  dot(0, 0, body), dot(0, 1, shade), dot(1, 0, c_yellow), dot(1, 1, c_red);
  surface_reset_target();
  surface_set_target(car);
  dot(0, 0, body), dot(1, 0, shade), dot(2, 0, glass);
  surface_reset_target();
  sprite colours = sprite_create_from_surface(palette, 0, 0, 2, 2, false, false, 0, 0);

  ASSERT_TRUE(shader_is_compiled(shd_pal_swapper) && shader_is_compiled(shd_pal_swapper_texture));
  ASSERT_TRUE(shader_is_compiled(shader_motionBlur) && shader_is_compiled(sh_blur));
  texture t = sprite_get_texture(colours, 0);
  real tx = texture_get_texel_width(t), ty = texture_get_texel_height(t);
  // Both shaders take the same palette settings, so this runs once for each of them. The shader
  // has to be set first, since the uniforms go to the one in use.
  auto prepare = [&](shader s) {
    shader_set(s);
    texture_set_stage(shader_get_sampler_index(s, "palette_texture"), t);
    // With smoothing, neighbouring palette entries would mix and the exact comparison of colours
    // would fail.
    texture_set_interpolation_ext(shader_get_sampler_index(s, "palette_texture"), false);
    shader_set_uniform_f(shader_get_uniform(s, "texel_size"), tx, ty);
    // Half a texel is added to each edge so that samples fall on the middle of a palette entry and
    // not on the border between two.
    shader_set_uniform_f(shader_get_uniform(s, "palette_UVs"), tx / 2, ty / 2, 1 + tx / 2, 1 + ty / 2);
    shader_set_uniform_f(shader_get_uniform(s, "palette_index"), 1);
    // A uniform that the shader doesn't have must be passed over without harm.
    shader_set_uniform_f(shader_get_uniform(s, "no such thing"), 1);
  };
  prepare(shd_pal_swapper);
  surface_set_target(out);
  draw_surface(car, 0, 0);
  surface_reset_target();
  EXPECT_EQ(surface_getpixel(out, 0, 0), c_yellow);
  EXPECT_EQ(surface_getpixel(out, 1, 0), c_red);
  EXPECT_EQ(surface_getpixel(out, 2, 0), glass);

  // a livery one pixel wide over the second pixel: its colour times the brightness below it
  surface livery = surface_create(1, 1);
  surface_set_target(livery);
  draw_clear(c_white);
  surface_reset_target();
  prepare(shd_pal_swapper_texture);
  texture_set_stage(shader_get_sampler_index(shd_pal_swapper_texture, "overlay_texture"), surface_get_texture(livery));
  shader_set_uniform_f(shader_get_uniform(shd_pal_swapper_texture, "overlayOffset"), -1, 0, 2, 1);
  surface_set_target(out);
  draw_surface(car, 0, 0);
  surface_reset_target();
  EXPECT_EQ(surface_getpixel(out, 0, 0), c_yellow) << "outside the livery";
  // White over the shade of 60 comes out at 120, twice that shade. The palette's red doesn't show
  // under the livery.
  EXPECT_EQ(surface_getpixel(out, 1, 0), make_colour_rgb(120, 120, 120));
  EXPECT_EQ(surface_getpixel(out, 2, 0), glass);
}

TEST_F(drawing, particles_live_by_their_type) {
  particle_system ps = part_system_create();
  // Without this the system would also be drawn on its own; here it appears only where
  // part_system_drawit puts it.
  part_system_automatic_draw(ps, false);
  surface white = surface_create(1, 1);
  surface_set_target(white);
  draw_clear(c_white);
  surface_reset_target();
  particle_type pt = part_type_create();
  part_type_sprite(pt, sprite_create_from_surface(white, 0, 0, 1, 1, false, false, 0, 0), false, false, false);
  // The change is applied before the first move, so the speed of 2 moves the particle by 1 in the
  // first update and by 0 in the next.
  part_type_speed(pt, 2, 2, -1, 0);  // 1, 0, 0: it does not turn back
  // The fraction is dropped: 4.9 lets the particle be seen in four drawings, and the fifth is
  // empty.
  part_type_life(pt, 4.9, 4.9);
  part_particles_create(ps, 0, 0, pt, 1.9);
  std::string seen;
  for (int i = 0; i < 5; i++) {
    seen += painted(4, 1, [&] { part_system_drawit(ps); }) + ' ';
    // Moving the system takes along particles that already live. The particle itself rests at 1
    // from now on, so the step to column 2 comes from the system.
    if (i == 1) part_system_position(ps, 1, 0);
    part_system_update(ps);
  }
  EXPECT_EQ(seen, "#... .#.. ..#. ..#. .... ");
  // The second call hits a system that is already gone, and creating particles in it below must
  // not bring it back.
  part_system_destroy(ps), part_system_destroy(ps);
  part_particles_create(ps, 0, 0, pt, 5);
  EXPECT_FALSE(part_system_exists(ps));
}

// a few clouds are painted as they are, many on a layer with larger pixels: nobody may see when that begins
TEST_F(drawing, dense_smoke_looks_like_thin_smoke) {
  surface white = surface_create(16, 16), screen = surface_create(64, 64);
  surface_set_target(white);
  draw_clear(c_white);
  surface_reset_target();
  for (int clouds : {1, 8, 40}) {
    particle_system ps = part_system_create();
    particle_type pt = part_type_create();
    part_type_sprite(pt, sprite_create_from_surface(white, 0, 0, 16, 16, false, false, 0, 0), false, false, false);
    // Each of n layers lets 0.5 to the power of 1 / n through, so all together let half through.
    // For 8 clouds that is an alpha of about 0.083 each, and the white ends near 127 whatever
    // their number.
    part_type_alpha1(pt, 1 - pow(0.5, 1.0 / clouds));  // together half
    part_particles_create(ps, 8, 8, pt, clouds);
    surface_set_target(screen);
    // 32 units over 64 pixels make two pixels a side. The cloud from 8 to 24 units covers pixels
    // 16 to 47, so 17 and 46 test just inside its edges, 14 and 49 just outside. A coarse layer
    // that blurs or shifts the edge would fail there.
    d3d_set_projection_ortho(0, 0, 32, 32, 0);  // four pixels for each unit
    draw_clear(c_black);
    part_system_drawit(ps);
    surface_reset_target();
    for (int at : {17, 46}) EXPECT_NEAR(int(colour_get_red(surface_getpixel(screen, at, at))), 127, 12) << clouds;
    for (int at : {14, 49}) EXPECT_EQ(surface_getpixel(screen, at, at), c_black) << clouds;
  }
}

TEST_F(drawing, billows_have_hard_edges_and_few_tones) {
  surface white = surface_create(16, 16), s = surface_create(96, 96);
  surface_set_target(white);
  draw_clear_alpha(c_white, 1);
  surface_reset_target();
  const auto tones_of = [&](double alpha) {
    particle_system ps = part_system_create();
    part_system_billows(ps, true);
    particle_type pt = part_type_create();
    // The origin is the middle of the sprite, so the particles are centred on 24, 24, the middle
    // of the 48 units.
    part_type_sprite(pt, sprite_create_from_surface(white, 0, 0, 16, 16, false, false, 8, 8), false, false, false);
    part_type_alpha1(pt, alpha);
    part_particles_create(ps, 24, 24, pt, 4);
    surface_set_target(s);
    d3d_set_projection_ortho(0, 0, 48, 48, 0);  // four pixels for each unit
    draw_clear(c_black);
    part_system_drawit(ps);
    surface_reset_target();
    part_system_destroy(ps);
    std::set<int> tones;
    // A unit is two pixels wide, so every second pixel gives one sample for each unit.
    for (int x = 0; x < 96; x += 2)
      for (int y = 0; y < 96; y += 2) tones.insert(int(colour_get_red(surface_getpixel(s, x, y))));
    return tones;
  };
  const auto dense = tones_of(0.9), none = tones_of(0);
  EXPECT_EQ(none, std::set{0});
  // Four greys in three densities make 12 tones, and the black behind them is the thirteenth. More
  // than two shows that the billow is shaded and not one flat patch.
  EXPECT_TRUE(dense.size() > 2 && dense.size() <= 13) << dense.size();  // four greys, each in three densities
  EXPECT_GT(*dense.rbegin(), 240) << "lit from above";
  EXPECT_EQ(surface_getpixel(s, 1, 1), c_black);
}

TEST_F(drawing, the_clear_part_of_a_surface_only_counts_when_it_replaces) {
  surface s = surface_create(6, 3);
  surface_set_target(s);
  // Nothing was cleared before this dot, so the test also relies on a new surface starting out
  // empty.
  draw_rectangle(4, 1, 4, 1, false);
  surface_reset_target();
  EXPECT_EQ(painted(6, 3, [&] { draw_surface(s, 0, 0); }), "...... ....#. ......");
  // Mirrored at x = 6, column 4 lands on 6 - 1 - 4 = 1.
  EXPECT_EQ(painted(6, 3, [&] { draw_surface_ext(s, 6, 0, -1, 1, 0, c_white, 1); }), "...... .#.... ......");
  const auto over_white = [&](bool replaces) {
    return painted(6, 3, [&] {
      draw_rectangle(0, 0, 5, 2, false);
      // Replacing writes the clear pixels as well, and with them the black underneath, so of the
      // white box only the dot remains. Normal blending skips them and the box stays whole.
      if (replaces) draw_set_blend_mode_ext(bm_one, bm_zero);
      draw_surface(s, 0, 0);
      draw_set_blend_mode(bm_normal);
    });
  };
  EXPECT_EQ(over_white(false), "###### ###### ######");
  EXPECT_EQ(over_white(true), "...... ....#. ......");
}

TEST_F(drawing, the_view_fills_the_picture) {
  // a background of 4 x 2 with one white pixel in its corner, repeated over the view, far outside any room
  surface s = surface_create(4, 2);
  surface_set_target(s);
  draw_clear_alpha(c_black, 0);
  draw_rectangle(0, 0, 0, 0, false);
  surface_reset_target();
  own_folder folder;
  std::string file = folder.path + "corner.png";
  ASSERT_TRUE(surface_save(s, file));
  background corner = background_add(file, false, false);
  // The tile is 4 x 2 and starts at -3, 1, so its dot returns at columns 1 and 5 and in rows 1 and
  // 3.
  EXPECT_EQ(painted(6, 4, [&] { draw_background_tiled_ext(corner, -3, 1, 1, 1, c_white, 1); }),
            "...... .#...# ...... .#...#");
  // Mirrored, the dot lies left of the starting point, at 84000. That is a multiple of 4, so
  // columns 0 and 4 are hit. The large number shows that the repetition reaches back to the view
  // from far away.
  EXPECT_EQ(painted(6, 4, [&] { draw_background_tiled_ext(corner, 84001, 0, -1, 1, c_white, 1); }),
            "#...#. ...... #...#. ......");

  // 12 x 8 pixels for a view of 6 x 4 units, so a unit is two pixels each way.
  surface_resize(application_surface, 12, 8);
  for (int slot = 0; slot < 8; slot++) background_visible[slot] = 0;
  view_xview = 84000.5, view_yview = -1, view_wview = 6, view_hview = 4;
  background_color = c_black;
  for (int slot = 0; slot < 8; slot++) background_visible[slot] = slot == 3;
  // The dot stands 84002 - 84000.5 = 1.5 units into the view, which is pixels 3 and 4, and again 4
  // units or 8 pixels further, at 11. The view starts at y = -1, so the dot's row 0 covers pixel
  // rows 2 and 3.
  background_index[3] = corner, background_x[3] = 84002, background_y[3] = 0;
  background_xscale[3] = background_yscale[3] = background_alpha[3] = 1;
  background_htiled[3] = 1, background_vtiled[3] = 0;
  screen_begin_draw();
  // Switched off once it is painted, so it doesn't turn up in later frames.
  background_visible[3] = 0;
  std::string row;
  for (int x = 0; x < 12; x++) row += surface_getpixel(application_surface, x, 3) ? '#' : '.';
  EXPECT_EQ(row, "...##......#") << "one pixel of the room is two of the picture";
  // Repeated downward, the dot would return 2 units lower, in pixel rows 6 and 7.
  EXPECT_EQ(surface_getpixel(application_surface, 3, 7), 0) << "not repeated downward";
  // From here a unit is one pixel again, whatever the view was. The dot at 11, 7 then has to hit
  // the last corner of the picture.
  d3d_set_projection_ortho(0, 0, 12, 8, 0);
  draw_rectangle(11, 7, 11, 7, false);
  EXPECT_EQ(surface_getpixel(application_surface, 11, 7), c_white);
}
