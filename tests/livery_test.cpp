// The livery editor: what is painted is worn at once, and kept as it was seen.
#include "game/car/ob_car.h"
#include "game/data/decals.h"
#include "game/editors/ob_color_slider.h"
#include "game/editors/obj_surface_main.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/ob_badge_award.h"
#include "game/ui/ob_message.h"
#include "runner/files.h"
#include "runner/services.h"
#include "tests/player.h"

namespace {
// A place on the drawing, not on the window; point() turns it into window pixels.
struct pixel {
  int x, y;
};

// unpainted pixels are magenta, which no tool paints
constexpr colour bare = 0xff00ff;
// Draws the livery once on a surface of its own and reads pixels from there. It shows one moment,
// so a picture taken before a stroke doesn't change with it.
struct picture {
  surface on = surface_create(220, 70);
  explicit picture(const sprite& livery) {
    surface_set_target(on);
    draw_clear(bare);
    // The sprite's offset is made up for, so that at() counts from the drawing's upper left
    // corner.
    draw_sprite_ext(livery, 0, decal_xoffset, decal_yoffset, 1, 1, 0, c_white, 1);
    surface_reset_target();
  }
  colour at(int x, int y) const { return surface_getpixel(on, x, y); }
  // Both corners are included: 15 to 25 is eleven columns.
  int painted(int x1, int y1, int x2, int y2) const {
    int count = 0;
    for (int x = x1; x <= x2; x++)
      for (int y = y1; y <= y2; y++) count += at(x, y) != bare;
    return count;
  }
};
}  // namespace

// Opens a new decal in the editor for each test, paints on the canvas through the raw mouse or
// touch, and judges by the sprite on the car or by the decals as they were saved.
struct livery : testing::Test {
  play game;
  // Dots, a slash and quotes show that a decal's name needn't be fit for a file name. Tests get
  // the path from decal_file().
  static constexpr const char* name = "../A/\"b\"";

  void SetUp() override {
    RUN(game, "room rm_main_menu\nstep 5");
    // The decal has to exist before the room is entered, since the editor opens what is there.
    create_new_decal(name);
    enter();
  }
  void enter() { RUN(game, "room rm_edit_wrap\nuntil count.ob_loading = 0 60\nstep 3"); }

  static obj_surface_main& editor() { return first<obj_surface_main>(); }
  static picture worn() { return picture(first<ob_car>().overlay_sprite); }
  static colour palette(int slot) { return editor().color_slot[slot]; }

  // the middle of a pixel of the drawing, on the window
  static void point(pixel p, bool finger = false) {
    // A pixel of the drawing is 3 units wide, the drawing begins at -9, 63, and a unit is two
    // window pixels. Pixel 20, 20 is therefore at 2 * (-9 + 60 + 1.5) = 105 and 2 * (63 + 60 +
    // 1.5) = 249.
    raw_pointer(0, 2 * (-9 + 3 * p.x + 1.5), 2 * (63 + 3 * p.y + 1.5), finger);
  }
  void paint(const std::vector<pixel>& way) {
    // The pointer gets to the first place a step before the button goes down, or the stroke could
    // begin where the last one ended. The way must not be empty.
    point(way[0]);
    game.step();
    raw_button(0, mb_left, true);
    for (auto& p : way) {
      point(p);
      game.step();
    }
    // The stroke ends with the release, so one more step is needed before the result is looked at.
    raw_button(0, mb_left, false);
    game.step();
  }
  void choose(int tool, int color, int size = 1, int fill = 0) {
    editor().tool_type = tool;
    editor().color_ps = color;
    editor().tool_size = size;
    editor().tool_fill = fill;
  }
  void touch(real x, real y, int steps = 10) {
    game.tap(x * 2, y * 2);
    game.step(steps);
  }
};

TEST_F(livery, tools_paint_under_the_mouse) {
  // With fill at 0 shapes are solid, with 1 they are outlines: the rectangle of 10 by 5 gives 50
  // pixels or 2 * 10 + 2 * 3 = 26.
  const struct {
    int tool, size, fill;
    // A pen follows each point, so the way with a corner has 41 + 20 = 61 pixels. A line joins
    // just the first and the last, 41 pixels from 20 to 60, and with a single point it paints
    // nothing.
    std::vector<pixel> way;
    // The cases share one canvas, so their areas lie apart. The eraser is the exception: it needs
    // the solid oval of the case before it.
    box around;
    int pixels;  // painted there
  } cases[] = {
      {tool::pen, 1, 0, {{20, 20}}, {15, 15, 25, 25}, 1},
      {tool::pen, 2, 0, {{30, 20}}, {25, 15, 35, 25}, 4},
      {tool::pen, 3, 0, {{40, 20}}, {35, 15, 45, 25}, 9},
      {tool::pen, 1, 0, {{60, 10}, {100, 10}, {100, 30}}, {55, 5, 105, 35}, 61},
      {tool::line, 1, 0, {{20, 40}, {50, 30}, {60, 40}}, {15, 30, 65, 45}, 41},
      {tool::line, 3, 0, {{80, 40}}, {75, 35, 85, 45}, 0},
      {tool::rectangle, 1, 0, {{110, 10}, {119, 14}}, {105, 5, 125, 20}, 50},
      {tool::rectangle, 1, 1, {{139, 14}, {130, 10}}, {125, 5, 145, 20}, 26},
      {tool::oval, 1, 1, {{110, 30}, {130, 50}}, {119, 39, 121, 41}, 0},
      {tool::oval, 1, 0, {{140, 30}, {160, 50}}, {149, 39, 151, 41}, 9},
      {tool::eraser, 3, 0, {{150, 40}}, {149, 39, 151, 41}, 0},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(&c - cases);
    choose(c.tool, 1, c.size, c.fill);
    paint(c.way);
    EXPECT_EQ(worn().painted(int(c.around.left), int(c.around.top), int(c.around.right), int(c.around.bottom)),
              c.pixels);
  }
  EXPECT_EQ(worn().at(20, 20), palette(1));

  // a fast stroke has no gaps, one that leaves the canvas doesn't run along its edge
  choose(tool::pen, 5);
  // The canvas is 70 pixels high, so this stroke leaves it at the bottom and comes back further
  // left. The lowest row between the two places has to stay bare.
  paint({{170, 5}, {200, 65}, {190, 90}, {180, 90}, {171, 65}});
  const picture after = worn();
  for (int y = 5; y <= 65; y++) EXPECT_GT(after.painted(169, y, 201, y), 0) << y;
  EXPECT_EQ(after.painted(180, 69, 186, 69), 0);

  choose(tool::spray, 5);
  paint({{20, 55}});
  EXPECT_GT(worn().painted(15, 50, 25, 60), 4);
  // The dropper writes the colour it finds into the chosen slot, here 7, and leaves the drawing
  // alone.
  choose(tool::dropper, 7);
  paint({{20, 20}});
  EXPECT_EQ(palette(7), palette(1));
  choose(tool::eraser, 1);
  paint({{20, 20}});
  choose(tool::dropper, 7);
  paint({{20, 20}});
  EXPECT_EQ(palette(7), c_white) << "as where nobody has painted";
  choose(tool::sticker, 2);
  paint({{110, 35}});
  EXPECT_GT(worn().painted(60, 0, 160, 69), 1000);
}

TEST_F(livery, nine_strokes_can_be_taken_back) {
  const real undo_x = 470, redo_x = 498, row = 316;
  const auto painted = [] { return worn().painted(10, 10, 199, 10); };
  // Stroke n is a single pixel at n * 10, so counting the row tells how many strokes are left.
  for (int n = 1; n <= 11; n++) paint({{n * 10, 10}});
  // Nine of the twelve touches have an effect: 11 - 9 = 2. The three redone below make 5.
  for (int n = 0; n < 12; n++) touch(undo_x, row, 3);
  EXPECT_EQ(painted(), 2);
  for (int n = 0; n < 3; n++) touch(redo_x, row, 3);
  EXPECT_EQ(painted(), 5);
  // Ctrl stays down until after the two y taps, so both directions are tried in one hold: 5 - 2 =
  // 3, and then 5 again.
  RUN(game, "key ctrl down\nstep 2\nkey z tap\nstep 3\nkey z tap\nstep 3");
  EXPECT_EQ(painted(), 3);
  RUN(game, "key y tap\nstep 3\nkey y tap\nstep 3\nkey ctrl up\nstep 2");
  EXPECT_EQ(painted(), 5);
  paint({{150, 10}});
  touch(redo_x, row, 3);
  EXPECT_EQ(painted(), 6) << "a new stroke ends the old future";

  // A colour is picked between the last stroke and the clearing. The first undo brings the 6
  // pixels back, and the second has to reach the stroke and not stop at the picked colour.
  choose(tool::dropper, 3);
  paint({{10, 10}});
  touch(575, 24);  // clear
  RUN(game, "key enter tap\nstep 10");
  EXPECT_EQ(painted(), 0);
  touch(undo_x, row, 3);
  EXPECT_EQ(painted(), 6);
  touch(undo_x, row, 3);
  EXPECT_EQ(painted(), 5) << "a picked colour is no step";
}

TEST_F(livery, what_was_seen_is_kept) {
  const std::string file = decal_file("Custom - " + std::string(name));
  const auto save = [&] {
    touch(615, 24);
    RUN(game, "key enter tap\nstep 5");
  };
  choose(tool::pen, 1);
  paint({{50, 50}, {60, 50}});

  // surfaces are lost in the middle of a stroke
  point({70, 50});
  game.step();
  raw_button(0, mb_left, true);
  game.step();
  // The button is still down. What was painted before and the stroke just begun both have to
  // survive: 11 pixels from 50 to 60 and 11 from 70 to 80 make 22.
  surfaces_lose_all();
  point({80, 50});
  game.step();
  raw_button(0, mb_left, false);
  game.step(2);
  EXPECT_EQ(worn().painted(40, 50, 90, 50), 22);

  // and the window changes its shape
  point({90, 50});
  game.step();
  raw_button(0, mb_left, true);
  game.step();
  // The shape changes with the button down, so the pointer now means another place on the drawing.
  // The stroke must keep its one pixel and add no other: 22 + 1 = 23.
  window_set_size(1024, 768);
  game.step(3);
  raw_button(0, mb_left, false);
  window_set_size(1280, 720);
  game.step(3);
  EXPECT_EQ(worn().painted(6, 0, 213, 69), 23);

  answer_next_box("mine");
  RUN(game, "key enter tap\nstep 3");
  // The signature of a PNG file has these letters behind its first byte.
  EXPECT_EQ(file_read_all(working_directory + "exports/mine.png").value_or("").substr(1, 3), "PNG");
  EXPECT_TRUE(box_is_open()) << "it says where";
  RUN(game, "key enter tap\nstep 3");

  save();
  EXPECT_EQ(global.si, 21);
  decal_load();  // as after a restart
  const picture kept(global.decals_temp[0]);
  // This count takes in the whole drawing, while the one before left out the outer columns. The
  // saved decal has four more pixels there.
  EXPECT_EQ(kept.painted(0, 0, 219, 69), 23 + 4) << "and the corners";
  EXPECT_EQ(kept.at(80, 50), palette(1));

  // the disk refuses
  RUN(game, "until count.ob_banner = 0 90");
  paint({{50, 60}});
  std::filesystem::remove(file);
  // A folder with something in it stands where the file belongs, so writing the file fails.
  std::filesystem::create_directories(file + "/x");
  // A save that succeeds sets this, so a 0 afterwards shows that none was reported.
  global.si = 0;
  save();
  EXPECT_EQ(global.si, 0);
  EXPECT_TRUE(box_is_open());
  // The decal in memory must stay as it is on the disk when saving fails.
  EXPECT_EQ(picture(global.decals_temp[0]).at(50, 60), bare);
}

TEST_F(livery, a_finger_pushes_the_cursor_and_the_thumb_paints) {
  const auto put = [&](int finger, real x, real y) {
    raw_pointer(finger, x * 2, y * 2, true);
    raw_button(finger, mb_left, true);
    game.step();
  };
  const auto move = [&](int finger, real x, real y) {
    raw_pointer(finger, x * 2, y * 2, true);
    game.step();
  };
  const auto lift = [&](int finger) {
    raw_button(finger, mb_left, false);
    game.step(2);
  };
  put(0, 300, 150);
  lift(0);
  // Each round divides the finger's way by the next speed: 40 units move the cursor by 40, 20 and
  // 10.
  for (int speed : {1, 2, 4}) {
    const real x = editor().mouse_x_pos, y = editor().mouse_y_pos;
    put(0, 200, 150);
    move(0, 240, 170);
    EXPECT_EQ(editor().mouse_x_pos, x + 40 / speed);
    EXPECT_EQ(editor().mouse_y_pos, y + 20 / speed);
    lift(0);
    // The button for the speed comes after the check, so the first round runs at full speed. The
    // third touch comes round to 0.
    put(0, 498, 340);  // slower
    lift(0);
  }
  EXPECT_EQ(editor().sensitivity, 0);
  EXPECT_EQ(worn().painted(6, 0, 213, 69), 0) << "it doesn't paint";

  const pixel from = {int(editor().cursor_x), int(editor().cursor_y)};
  // Finger 0 holds the button that paints while finger 1 pushes the cursor.
  put(0, 30, 330);
  put(1, 200, 200);
  move(1, 230, 200);
  // The thumb is lifted halfway. The first 30 units are 10 pixels and paint 11, both ends
  // included; the next 30 just move the cursor, which ends 20 pixels from its start.
  lift(0);
  move(1, 260, 200);
  EXPECT_EQ(editor().cursor_x, from.x + 20);
  EXPECT_EQ(worn().painted(from.x, from.y, from.x + 20, from.y), 11);
}

TEST_F(livery, a_colour_is_mixed) {
  raw_pointer(0, 2 * 128, 2 * 316);  // red
  game.step(2);
  raw_button(0, mb_left, true);
  // A colour has to be held for more than 25 steps before its slider opens; a shorter press just
  // chooses it. The next step tips it over.
  game.step(25);
  EXPECT_FALSE(instance_exists<ob_color_slider>());
  game.step();
  ASSERT_TRUE(instance_exists<ob_color_slider>());
  EXPECT_EQ(editor().color_ps, 1);
  raw_button(0, mb_left, false);
  game.step(3);

  const real hue = first<ob_color_slider>().color_hue, knob = 48 + hue * 0.75;
  RUN(game, "drag " + string(knob * 2) + " 230 " + string(knob * 2 + 128) + " 230 4\nstep 2");
  EXPECT_EQ(first<ob_color_slider>().color_hue, hue + 132);
  const colour before = palette(1);
  touch(260, 237);
  EXPECT_FALSE(instance_exists<ob_color_slider>());
  EXPECT_NE(palette(1), before);
  // The hue is worked out again from the stored colour, so rounding may shift it by one.
  EXPECT_NEAR(double(colour_get_hue(palette(1))), double(hue + 132), 1);

  // The stroke leaves something unsaved, for which escape would ask. With the slider open, the key
  // may close that and nothing more.
  paint({{50, 50}});
  instance_create<ob_color_slider>(0, 0);
  RUN(game, "step 3\nkey escape tap\nstep 10");
  EXPECT_FALSE(instance_exists<ob_color_slider>());
  EXPECT_FALSE(instance_exists<ob_message>()) << "a key does one thing";
}

// There the drawing is smaller, so that the buttons above it leave all of it free.
TEST_F(livery, a_low_screen_takes_the_brush_everywhere) {
  for (int width : {1600, 1680}) {
    window_set_size(width, 720);
    game.step(3);
    // Read after the steps above, because the view changes with the window's shape.
    const real pixel = width / view_wview, size = editor().canvas_scale();
    // Both sides and the middle of the upper edge, where the buttons come closest to the drawing.
    for (int x : {1, 110, 218}) {
      const real at_x = (editor().canvas_left() + (x + 0.5) * size) * pixel, at_y = (editor().canvas_top() + 1) * pixel;
      raw_pointer(0, at_x, at_y);
      game.step(3);
      RUN(game, "tap " + string(at_x) + " " + string(at_y) + "\nstep 3");
      EXPECT_EQ(worn().painted(x, 0, x, 0), 1) << width << " " << x;
    }
    // Three pixels were painted, so three undos leave a bare canvas for the next width.
    RUN(game, "key ctrl down\nstep 2\nkey z tap\nstep 3\nkey z tap\nstep 3\nkey z tap\nstep 3\nkey ctrl up");
  }
  window_set_size(1280, 720);
}

TEST_F(livery, the_bar_hides_explains_and_asks) {
  touch(113, 24);
  EXPECT_FALSE(editor().show_drawing);
  touch(188, 24);
  EXPECT_FALSE(editor().show_car);

  choose(tool::spray, 0);
  touch(535, 24);
  // The explanation opens at the chosen tool. Three pages on from the spray is the rectangle, and
  // the tool in hand changes with the page.
  for (int page = 0; page < 3; page++) touch(465, 34);
  EXPECT_EQ(editor().info_page_name, "RECTANGLE TOOL");
  EXPECT_EQ(editor().tool_type, tool::rectangle);
  // While the explanation is open, the canvas takes no strokes.
  paint({{50, 50}, {60, 60}});
  EXPECT_EQ(worn().painted(6, 0, 213, 69), 0);
  // Closing it gives back the tool he had before, not the one last explained.
  touch(535, 24);
  EXPECT_EQ(editor().tool_type, tool::spray);
  touch(40, 330);  // the mouse can't hold it and paint
  EXPECT_EQ(editor().info_page_name, "SPRAY TOOL");
  RUN(game, "key escape tap\nstep 2");
  EXPECT_FALSE(editor().info);

  // The first touch opens the menu, which gets 20 steps to unfold, and the second takes the entry
  // that leads out.
  const auto go_out = [&] {
    touch(38, 24, 20);
    touch(38, 44);
  };
  // Looks at the stored decal and not at the car, because the car wears strokes that were never
  // saved.
  const auto kept = [] { return picture(global.decals_temp[0]).at(50, 50); };
  choose(tool::pen, 1);
  paint({{50, 50}});
  go_out();
  ASSERT_TRUE(box_says("Save the decal"));
  // Escape at the question means staying: the room is the same and the wish to go back is dropped.
  RUN(game, "key escape tap\nstep 40\nexpect room = rm_edit_wrap\nexpect global.back = 0");
  go_out();
  touch(398, 283);  // NO
  RUN(game, "until room = rm_title 60");
  EXPECT_EQ(kept(), bare);

  enter();
  choose(tool::pen, 1);
  paint({{50, 50}});
  touch(615, 24);  // the disk
  RUN(game, "key enter tap\nstep 10\nuntil count.ob_banner = 0 120");
  EXPECT_EQ(kept(), make_colour_hsv(3, 222, 196));
  RUN(game, "key escape tap\nuntil room = rm_title 60");  // nobody asks again

  enter();
  choose(tool::eraser, 1);
  paint({{50, 50}});
  // Enter at the question saves on the way out, so the erased pixel is gone from the stored decal
  // too.
  RUN(game, "key escape tap\nstep 10\nkey enter tap\nuntil room = rm_title 60");
  EXPECT_EQ(kept(), bare);
}

TEST_F(livery, no_drawing_is_lost_on_the_way_out) {
  const std::string file = decal_file("Custom - " + std::string(name));
  // Asks the window to close and gives the game 60 steps in which it must not end by itself. Then
  // the key answers the question.
  const auto answer = [&](const char* key, int steps) {
    raw_close();
    game.step(60);
    ASSERT_FALSE(game.ended) << "it waits for an answer";
    RUN(game, std::string("key ") + key + " tap");
    game.step(steps);
  };
  global.start_game = 1;
  choose(tool::pen, 1);
  paint({{50, 50}});
  answer("escape", 60);
  EXPECT_FALSE(game.ended || instance_exists<ob_message>());

  std::filesystem::remove(file);
  std::filesystem::create_directories(file + "/x");  // the disk refuses
  // He agrees to save, but the save fails. The game has to stay open with a box, or the drawing
  // would be gone.
  answer("enter", 60);
  EXPECT_TRUE(box_is_open());
  EXPECT_FALSE(game.ended);
  RUN(game, "key enter tap\nstep 3");
  // The way out by the menu must hold him back in the same manner while the disk refuses.
  touch(38, 24, 20);
  touch(38, 44);
  RUN(game, "key enter tap\nstep 60\nexpect room = rm_edit_wrap\nkey enter tap\nstep 3");

  // With the folder gone the same answer saves the decal, and just then the game may end.
  std::filesystem::remove_all(file);
  answer("enter", 10);
  EXPECT_TRUE(game.ended);
  EXPECT_TRUE(std::filesystem::is_regular_file(file));
}

TEST_F(livery, the_system_waits_for_no_answer) {
  global.start_game = 1;
  choose(tool::pen, 1);
  paint({{50, 50}});
  RUN(game, "key escape tap\nstep 10\nexpect count.ob_message = 1");
  // The question is still open when the system ends the game. The drawing has to be kept and the
  // game over within three steps, without a key.
  raw_end();
  game.step(3);
  EXPECT_TRUE(game.ended);
  EXPECT_EQ(picture(global.decals_temp[0]).at(50, 50), palette(1));
}

TEST_F(livery, no_file_is_written_over) {
  const std::string file = decal_file("Custom - " + std::string(name));
  // Twice the usual size, so loading has to shrink it: the red square from 100 to 101, 2 by 2
  // pixels, becomes the single pixel at 50, 50.
  const surface large = surface_create(2 * decal_width, 2 * decal_height);
  surface_set_target(large);
  draw_clear_alpha(c_white, 0);
  draw_set_colour(c_red);
  draw_rectangle(100, 100, 101, 101, false);
  draw_set_colour(c_white);
  surface_reset_target();
  ASSERT_TRUE(surface_save(large, file));
  // Kept to show that the copy named .original has the same bytes as before the shrinking.
  const auto content = file_read_all(file);
  decal_load();
  EXPECT_EQ(picture(global.decals_temp[0]).painted(0, 0, 219, 69), 1);
  EXPECT_EQ(picture(global.decals_temp[0]).at(50, 50), c_red);
  EXPECT_EQ(file_read_all(file + ".original"), content);

  // This is no picture at all. Its bytes are put aside under another name, and a box tells the
  // player.
  ASSERT_TRUE(file_write_all(file, "scribble"));
  decal_load();
  EXPECT_EQ(file_read_all(file + ".damaged"), "scribble");
  EXPECT_TRUE(box_is_open());

  // Writing below the path makes a folder where the file was. Loading has to clear the place and
  // end with a file there.
  ASSERT_TRUE(file_delete(file) && file_write_all(file + "/a folder in its place", ""));
  decal_load();
  EXPECT_TRUE(std::filesystem::is_regular_file(file));
}

TEST_F(livery, a_collection_earns_badges) {
  RUN(game, "room rm_garage\nstep 30");
  // The collection grows from case to case, so the numbers have to rise. A badge of -1 means that
  // none is awarded.
  const struct { int owned, badge; } cases[] = {{9, -1}, {10, 15}, {25, 20}, {50, 21}};
  global.diamonds = 20;
  for (auto& c : cases) {
    while (global.decals_loaded < c.owned - 1) create_new_decal("No " + string(global.decals_loaded));
    // The loop above stops one short, so the last decal is named on the screen. It is that one
    // which brings the award.
    RUN(game, "tap 1164 340\nstep 10\ntype abc" + string(c.owned) + "\nkey enter tap\nstep 10");
    ASSERT_EQ(global.decals_loaded, c.owned);
    EXPECT_EQ(instance_exists<ob_badge_award>() ? first<ob_badge_award>().badge_num : real(-1), c.badge);
    // Taken away, or the next round could find this badge and not its own.
    instance_destroy_all<ob_badge_award>();
  }
}
