// The level editor: a designer presses its small buttons, drags layers and drives through what he has built.
#include "game/car/ob_car.h"
#include "game/data/savegame.h"
#include "game/editors/ob_level_maker.h"
#include "game/global.h"
#include "runner/beside.h"
#include "runner/boxes.h"
#include "runner/files.h"
#include "runner/pictures.h"
#include "runner/services.h"
#include "tests/player.h"

// Opens the editor for each test and reaches its buttons by working out where the labels put them.
// Positions are in view units, half the window's pixels; drag() and menu() double them themselves.
struct level : player {
  // a row of small buttons, by the box's upper edge and its longest label
  struct row {
    int top, number;
    const char* longest;
  };
  static constexpr row type = {6, 0, "TYPE: BACKGROUND"}, view_x = {6, 3, "VIEW X: 99999"},
                       group = {95, 0, "LAYER GROUP: 99"}, depth_of = {95, 1, "LAYER DEPTH: 99"},
                       repeat = {95, 2, "LAYER REPEAT: 9999"}, image = {95, 3, "LAYER BG: 99"},
                       image_type = {95, 4, "LAYER BG TYPE: ROAD"}, percent = {214, 0, "DEPTH PARALLAX: 100.00% (9)"},
                       parralax = {214, 1, "PARALLAX VIEW:  "};
  // Distances of the buttons from the end of the longest label.
  enum button { less = 8, more = 18, third = 30 };

  void SetUp() override {
    enter("rm_level_maker");
    RUN(game, "until count.ob_loading = 0 80\nstep 3");
  }
  void press(const row& r, int button, int times = 1) {
    // A letter counts 5 units: "LAYER GROUP: 99" has 15, so its plus is at x 10 + 75 + 18 = 103
    // and y 95 + 25 = 120.
    for (; times > 0; times--) touch(10 + 5 * int(strlen(r.longest)) + button, r.top + 25 + 15 * r.number, 3);
  }
  void answer(const row& r, int button, const char* text) {
    // The answer has to lie ready before the button is pressed, because the box takes it as it
    // opens. A null text cancels.
    answer_next_box(text ? std::optional<std::string>(text) : std::nullopt);
    press(r, button);
  }
  void drag(int from_x, int from_y, int across, int down) {
    RUN(game, "drag " + string(2 * from_x) + " " + string(2 * from_y) + " " + string(2 * (from_x + across)) + " " +
                  string(2 * (from_y + down)) + " 3\nstep 3");
  }
  void menu(int x, int y, int entry) {
    // The pointer arrives before the button goes down, so the menu opens at this spot. Its entries
    // are 17 apart: snap_after, 2, is touched 8 + 34 = 42 below it.
    raw_pointer(0, 2 * x, 2 * y);
    game.step(2);
    raw_button(0, mb_right, true);
    game.step();
    raw_button(0, mb_right, false);
    game.step(3);
    touch(x + 30, y + 8 + 17 * entry, 3);
  }
  // The menu's entries from top to bottom; menu() makes a height of the value.
  enum { select, snap_before, snap_after, view_snap, test, remove };

  static ob_level_maker& editor() { return first<ob_level_maker>(); }
  static level_row& chosen() { return editor().edited().chosen(); }
};

TEST_F(level, rows_change_the_chosen_layer) {
  // Each press adds a layer and chooses it. The third begins at 2 * 640 = 1280.
  press(group, third, 2);
  EXPECT_EQ(editor().level_bg_layer.current_layer, 2);
  EXPECT_EQ(chosen().x, 1280);  // side by side, and the view goes along
  EXPECT_EQ(view_xview, 1280 - 199);
  press(group, less);
  press(depth_of, more);
  EXPECT_EQ(editor().level_bg_layer.rows[1].depth, 1);
  press(group, more, 2);
  EXPECT_EQ(editor().level_bg_layer.current_layer, 2) << "only plus adds layers";

  // There is no repeat of 0: below 1 comes endless, and plus leads from there straight to 1.
  press(repeat, less);
  EXPECT_EQ(chosen().repeat, level_row::endless);
  press(repeat, more);
  EXPECT_EQ(chosen().repeat, 1);
  // Five presses stop at 3, the last of this type's four pictures.
  press(image, more, 5);
  EXPECT_EQ(chosen().image, 3);
  press(image_type, less, 2);
  EXPECT_EQ(chosen().type, 3);
  press(image, more);
  // Types have different numbers of pictures, so a change of type has to bring the picture's
  // number into the new range, here 0 to 2.
  press(image_type, less);
  EXPECT_EQ(chosen().image, 2) << "the type has three pictures";

  press(type, less);
  EXPECT_EQ(&editor().edited(), &editor().level_layer);
  // c goes on by one picture and v goes back: two steps and one back leave 1.
  RUN(game, "key c tap\nstep 2\nkey c tap\nstep 2\nkey v tap\nstep 2");
  EXPECT_EQ(chosen().image, 1);
}

TEST_F(level, typed_numbers_stay_in_range) {
  // The cases share one layer, so their order matters: the cancelled box keeps the 25 typed before
  // it. Numbers out of range are brought to the nearest allowed repeat, and 0 becomes 1.
  const struct {
    const char* typed;
    int repeats;
  } cases[] = {{"25", 25}, {nullptr, 25}, {"0", 1}, {"-7", -1}, {"40000", 32000}};
  for (auto& c : cases) {
    answer(repeat, third + 1, c.typed);
    EXPECT_EQ(chosen().repeat, c.repeats) << (c.typed ? c.typed : "cancelled");
  }
  // Unlike repeats, these are dropped and not adjusted when out of range. Only the first of each
  // list is valid, so 40 and later 5000 have to survive the ones after them.
  for (const char* typed : {"40", "101", "-1"}) answer(percent, third, typed);
  EXPECT_EQ(editor().level_bg_parralax[0], 40);
  for (const char* typed : {"5000", "-2000000"}) answer(view_x, less, typed);
  EXPECT_EQ(view_xview, 5000);
}

TEST_F(level, the_chosen_layer_follows_the_mouse) {
  drag(600, 100, 7, 5);  // also where the gear lever is in a race
  EXPECT_EQ(chosen().x, 7);
  // The layer starts at y 40, so 5 down makes 45.
  EXPECT_EQ(chosen().y, 45);
  drag(150, 60, 200, 0);  // begins on a box
  EXPECT_EQ(chosen().x, 7);
}

TEST_F(level, the_menu_works_on_layers) {
  press(group, third, 3);
  auto& table = editor().level_bg_layer;
  // The pictures serve as marks that tell the layers apart when their places change.
  for (int n = 0; n < 4; n++) table.rows[size_t(n)].image = n;
  // With the view at 0 the point 300, 60 lies on layer 0, which begins at x 0 and is 640 wide.
  view_xview = 0, view_yview = 75;

  menu(300, 60, select);
  EXPECT_EQ(table.current_layer, 0);
  menu(300, 60, test);
  EXPECT_FALSE(instance_exists<ob_level_rightclick>());

  // Layer 2 begins at 1280 and now covers two widths, so what is snapped behind it begins at 1280
  // + 2 * 640 = 2560.
  table.rows[2].repeat = 2;
  answer_next_box("2");
  menu(300, 60, snap_after);
  EXPECT_EQ(table.rows[0].x, 1280 + 2 * 640);
  // There is no layer 99, so the last one is taken. It begins at 1920, and one width before it is
  // 1280.
  answer_next_box("99");  // the last one
  menu(300, 60, snap_before);
  EXPECT_EQ(table.rows[0].x, 1920 - 640);
  answer_next_box({});
  menu(300, 60, snap_after);
  EXPECT_EQ(table.rows[0].x, 1280) << "cancelled";

  // The chosen layer goes, not the one under the mouse. Those behind it move up, so pictures 2 and
  // 3 end at places 1 and 2.
  table.current_layer = 1;
  menu(300, 60, remove);
  // This is the number of the last layer, not their count: four layers give 3, and one layer gives
  // 0.
  EXPECT_EQ(table.layers_activated, 2);
  EXPECT_EQ(table.current_layer, 1);
  EXPECT_EQ(table.rows[1].image, 2);
  EXPECT_EQ(table.rows[2].image, 3);
  for (int n = 0; n < 4; n++) menu(300, 60, remove);
  EXPECT_EQ(table.layers_activated, 0) << "the last one stays";
}

TEST_F(level, images_are_checked_before_they_are_unpacked) {
  const auto save = [](const char* name, int width, int height) {
    const std::vector<uint32_t> pixels(size_t(width * height), 0xff0000ff);
    file_write_all(name, png_write(width, height, pixels.data()));
  };
  // 1024 is the largest side allowed. The next two pictures are one pixel over it, each on a
  // different side, so both sides have to be checked.
  save("whole.png", 1024, 1024);
  save("wide.png", 1025, 10);
  save("tall.png", 10, 1025);
  file_write_all("broken.png", "no picture");

  auto& mountains = editor().level_background[5];
  for (const char* refused : {"wide.png", "tall.png", "broken.png", (const char*)nullptr}) {
    answer(image, third + 1, refused);
    EXPECT_TRUE(box_is_open());
    // Closed in each round, so that the next check sees the box of its own picture and not this
    // one.
    boxes_close();
    EXPECT_EQ(mountains.size(), 4) << (refused ? refused : "cancelled");
  }
  answer(image, third + 1, "whole.png");
  ASSERT_EQ(mountains.size(), 5);
  EXPECT_EQ(background_get_name(mountains[4]), "whole");
  EXPECT_EQ(background_get_width(mountains[4]), 1024);
}

TEST_F(level, options_stay_the_players_own) {
  // A test drive is begun and ended, which leaves rim_blur off in the editor. The save made now
  // must still hold the player's own setting.
  RUN(game, "key space tap\nstep 5\nkey space tap\nstep 5");
  global.save = 1;
  game.step(5);
  // The save is written beside the game, so loading has to wait until it is done.
  beside_wait();
  EXPECT_FALSE(global.rim_blur);
  savegame_load();
  EXPECT_TRUE(global.rim_blur) << "as it was saved meanwhile";
  // Switched off once more, so that it is leaving the editor that has to bring the option back.
  global.rim_blur = 0;
  enter("rm_main_menu");
  EXPECT_TRUE(global.rim_blur);
}

TEST_F(level, the_mountain_street_is_built_and_driven) {
  press(type, less);
  press(image, more, 5);  // the road
  // -1 makes the road endless, so the car can't run out of it during the drive.
  answer(repeat, third + 1, "-1");
  press(type, more);
  press(image, more);  // mountains
  drag(500, 200, 0, 14);
  answer(repeat, third + 1, "3");
  answer(percent, third, "100");
  press(group, third);  // trees
  // One press per new layer must be enough to end at depths 0, 1 and 2, which is checked below.
  press(depth_of, more);
  press(image_type, less);
  press(image, more, 5);
  answer(repeat, third + 1, "3");
  press(group, third);  // a lake
  press(depth_of, more);
  press(image, less, 2);
  answer(repeat, third + 1, "6");
  press(parralax, less);

  const auto& behind = editor().level_bg_layer;
  const char* names[] = {"bg_mountain_1", "bg_treeline", "bg_lake"};
  for (int n = 0; n < 3; n++) {
    const level_row& row = behind.rows[size_t(n)];
    EXPECT_EQ(background_get_name(editor().level_background[size_t(row.type)][size_t(row.image)]), names[n]);
    EXPECT_EQ(row.depth, n);
  }
  EXPECT_EQ(editor().level_layer.rows[0].repeat, level_row::endless);

  RUN(game, "key space tap\nstep 2\nkey right down\nstep 120\nexpect count.ob_hud = 1\nexpect car.x > 1000");
  // The view has to follow: the car may be 20 to 280 units from its left edge.
  EXPECT_NEAR(double(first<ob_car>().x - view_xview), 150, 130);
  RUN(game, "key right up\nkey space tap\nstep 2\nexpect count.ob_car = 0\nexpect count.ob_hud = 0");
  EXPECT_EQ(view_xview, -120);
}

TEST_F(level, escape_asks_before_a_street_is_dropped) {
  // One added layer is enough to count as a street that can be lost.
  press(group, third);
  RUN(game, "key escape tap\nstep 10");
  ASSERT_TRUE(box_says("street will be lost"));
  // The first escape asks and the second only closes the box, so he stays. After the third, enter
  // agrees and he leaves.
  RUN(game, "key escape tap\nstep 40\nexpect room = rm_level_maker\nkey escape tap\nstep 10\nkey enter tap");
  RUN(game, "until room = rm_main_menu 60\nroom rm_level_maker\nuntil count.ob_loading = 0 80");
  RUN(game, "key escape tap\nuntil room = rm_main_menu 60");  // there is nothing to lose
}
