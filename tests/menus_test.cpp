// Menus, boxes and buttons: one tap does one thing, and nothing answers under what lies over it.
#include "content/tournaments.h"
#include "game/car/ob_car.h"
#include "game/data/savegame.h"
#include "game/global.h"
#include "game/menu/ob_options.h"
#include "game/menu/ob_sidebuttons.h"
#include "game/menu/ob_start_menu.h"
#include "game/online/cloud_save.h"
#include "game/online/flox.h"
#include "game/race/ob_tune_buttons.h"
#include "game/rooms.h"
#include "game/startup/ob_settings.h"
#include "game/ui/ob_keyboard.h"
#include "game/ui/ob_message.h"
#include "game/ui/obj_dialogue.h"
#include "runner/beside.h"
#include "runner/files.h"
#include "runner/input.h"
#include "runner/services.h"
#include "tests/player.h"

struct menus : player {
  // Without this the first-time questions and the tutorial would lie over the menus under test.
  void SetUp() override { global.newuser = global.tutorial = 0; }
  void enter(const std::string& room_name, int steps = 60) { player::enter(room_name, steps); }
  // Eight steps, because a box ignores taps when it has only just opened;
  // a_tap_cannot_answer_the_box_that_it_opens shows three to be too few.
  void box(const message& what) {
    ask(what);
    game.step(8);
  }
  // Where the answers of a box lie. The right one serves as OK or as the refusal, depending on the
  // box.
  static constexpr real yes_x = 244, ok_x = 398, answer_y = 283;
};

TEST_F(menus, the_main_menu_leads_everywhere) {
  const struct {
    const char* what;
    real x, y;
    room_id leads_to;
  } buttons[] = {{"race", 320, 150, rm_test},
                 {"garage", 320, 190, rm_garage},
                 {"dealership", 320, 230, rm_title},
                 {"parts store", 320, 270, rm_partshop},
                 {"store", 582, 331, rm_garage}};
  for (auto& b : buttons) {
    SCOPED_TRACE(b.what);
    // Entered anew for each button, as the tap before has led to another room.
    enter("rm_main_menu");
    touch(b.x, b.y);
    EXPECT_EQ(room, b.leads_to);
  }
}

TEST_F(menus, staying_does_not_press_start) {
  touch(320, 180, 170);
  RUN(game, "key escape tap\nstep 8\nexpect count.ob_message = 1");
  touch(382, answer_y, 30);  // the edge of NO, over the edge of START
  EXPECT_FALSE(instance_exists<ob_message>());
  EXPECT_EQ(global.start_game, 0);
  // The same START works once the box is gone, so the 0 above wasn't due to a dead button.
  touch(320, 290);
  EXPECT_EQ(global.start_game, 1);
}

TEST_F(menus, under_a_panel_nothing_answers) {
  enter("rm_main_menu");
  touch(320, 310, 20);
  ASSERT_TRUE(instance_exists<ob_options>());
  // The places of the four buttons that the first test uses, now covered by the panel.
  for (real y : {150, 190, 230, 270}) touch(320, y);
  touch(39, 24);
  touch(582, 331);
  touch(130, 330);
  EXPECT_EQ(room, rm_main_menu);
  EXPECT_FALSE(instance_exists<ob_message>());

  // a box over the panel: its YES lies on a switch
  global.login = 1;
  ask_to_save_to_cloud();
  game.step(8);
  const real before = global.cloud_enable;
  // Still within YES, but also over a switch of the panel. Only the box may react, so cloud_enable
  // has to keep its value.
  touch(yes_x + 20, answer_y);
  EXPECT_EQ(global.cloud_enable, before);
  EXPECT_FALSE(instance_exists<ob_message>());
  EXPECT_TRUE(instance_exists<ob_options>());
  touch(480, 325);
  EXPECT_FALSE(instance_exists<ob_options>());
  // Waits before the menu below is tried again, so that it has had time to wake up.
  game.step(20);
  touch(320, 150);
  EXPECT_EQ(room, rm_test);
}

TEST_F(menus, a_tap_cannot_answer_the_box_that_it_opens) {
  enter("rm_partshop");
  touch(yes_x, answer_y, 1);
  ask({.cost = {0, 10}, .yes = [] { global.premium_garage += 1; }});  // the finger is lifted in the next step
  // Three steps on, the lifted finger must have neither answered nor closed the box.
  game.step(3);
  EXPECT_EQ(global.premium_garage, 0);
  EXPECT_TRUE(instance_exists<ob_message>());
  game.step(5);
  touch(yes_x, answer_y, 1);
  touch(yes_x, answer_y, 1);  // an impatient finger pays once
  game.step(10);
  EXPECT_EQ(global.premium_garage, 1);
  EXPECT_EQ(global.diamonds, 0);
  EXPECT_FALSE(instance_exists<ob_message>());
}

TEST_F(menus, names_have_three_to_ten_letters) {
  enter("rm_garage");
  // Two letters are refused and the box stays open for input. Twelve are cut to ten and accepted.
  const struct {
    const char *typed, *becomes;
  } names[] = {{"AB", ""}, {"ABC", "ABC"}, {"A/B éß", "A/B éß"}, {"ABCDEFGHIJKL", "ABCDEFGHIJ"}};
  for (auto& n : names) {
    SCOPED_TRACE(n.typed);
    global.car_s[2].name = "";
    box({.named = [](auto& name) { global.car_s[2].name = name; }});
    touch(320, 190);
    ASSERT_TRUE(instance_exists<ob_keyboard>());
    // Puts the text straight into the keyboard's buffer, as if it had been typed key by key.
    global.keyboardString = n.typed;
    game.step(2);
    touch(512, 334, 20);
    touch(ok_x, answer_y);
    EXPECT_EQ(global.car_s[2].name, n.becomes);
    // An empty result means refused, and only then does the box still ask for input.
    EXPECT_EQ(first<ob_message>().input_msg, !*n.becomes);
    // A refused box is still open here and would get in the way of the next name.
    instance_destroy_all<ob_message>();
  }
}

TEST(names, are_typed_on_a_real_keyboard_and_kept_at_once) {
  // Both games below use this folder, so the second one finds what the first has saved.
  own_folder folder;
  {
    // The inner block ends the first game before the second one starts.
    play game{{.data = folder.path, .paint = false}};
    RUN(game, "until count.ob_message = 1 110\nstep 8\ntype    \nkey enter tap\nstep 2");
    EXPECT_TRUE(first<ob_message>().input_msg) << "blanks are no name";
    RUN(game, "type ab\nkey enter tap\nstep 2\nkey backspace tap\nstep 2");
    EXPECT_FALSE(first<ob_message>().input_msg) << "a refused name can be mended";
    // Clears what the refused attempts have left, so that the next text starts empty.
    for (int n = 0; n < 4; n++) RUN(game, "key backspace tap\nstep 2");
    // The è turns into e, while # and 漢 are dropped, which leaves Ñell. Tapping the h key is no
    // text and adds nothing, so backspace takes an l, and "ie" completes Ñelie.
    RUN(game, "type Ñè#漢ll\nkey h tap\nstep 2\nkey backspace tap\nstep 2\ntype ie\nstep 2");
    EXPECT_EQ(first<ob_message>().input_str, "Ñelie") << "only what can be drawn";
    first<ob_message>().message_toggle = 1;
    RUN(game, "key enter tap\nstep 6\nexpect global.newuser = 0");
    // The Enter that accepts the name must not press START behind the box as well.
    EXPECT_EQ(global.start_game, 0);
  }
  play game{{.data = folder.path, .paint = false}};
  // No box asks again, and the name is read back from the folder.
  RUN(game, "until room = rm_main_menu 80\nstep 40\nexpect count.ob_message = 0\nexpect global.name = Ñelie");
}

TEST_F(menus, escape_belongs_to_whoever_lies_in_front) {
  enter("rm_main_menu");
  instance_create<ob_options>(0, 0);
  game.step(20);
  box({.yes = [] {}});
  // One escape closes one thing: first the box, then the panel, and only in the bare menu does it
  // open a box of its own, which the next escape closes.
  RUN(game, "key escape tap\nstep 8\nexpect count.ob_message = 0\nexpect count.ob_options = 1");
  RUN(game, "key escape tap\nstep 8\nexpect count.ob_options = 0\nexpect count.ob_message = 0");
  RUN(game, "key escape tap\nstep 8\nexpect count.ob_message = 1\nkey escape tap\nstep 8\nexpect room = rm_main_menu");
  enter("rm_garage");
  touch(38, 24, 30);
  ASSERT_TRUE(first<ob_sidebuttons>().out);
  touch(188, 24);  // the way to the part shop, under the open menu
  EXPECT_FALSE(first<ob_sidebuttons>().out);
  EXPECT_EQ(room, rm_garage);
  // The same spot a second time. With the side menu closed it leads to the part shop.
  touch(188, 24);
  EXPECT_EQ(room, rm_partshop);
}

TEST_F(menus, what_is_pasted_stays_on_its_line) {
  enter("rm_garage");
  // Both the line break and the # signs have to vanish, which leaves "abc".
  clipboard_set_text("#a\nb#c");
  box({.named = [](auto&) {}});
  touch(320, 190);
  RUN(game, "key ctrl down\nkey v tap\nstep 3\nkey ctrl up");
  EXPECT_EQ(first<ob_message>().input_str, "abc");
}

TEST_F(menus, the_keyboard_has_three_pages) {
  enter("rm_garage");
  box({.named = [](auto&) {}});
  touch(320, 190);
  const std::pair<real, real> q{74, 211}, shift{77, 293}, page{120, 334}, back{537, 293}, space{316, 334}, b{347, 293};
  // Each row is a tap and the whole text after it. The rows build on each other: capitals come
  // first, shift turns them off, and page puts 1 and Ñ where Q and B were. Shift after the blank
  // brings capitals back.
  const struct {
    std::pair<real, real> key;
    const char* text;
  } keys[] = {{q, "Q"},      {shift, "Q"},  {q, "Qq"},       {page, "Qq"},    {q, "Qq1"},  {b, "Qq1Ñ"},
              {back, "Qq1"}, {page, "Qq1"}, {space, "Qq1 "}, {shift, "Qq1 "}, {q, "Qq1 Q"}};
  for (auto& k : keys) {
    touch(k.key.first, k.key.second, 3);
    EXPECT_EQ(global.keyboardString, k.text);
  }
}

TEST_F(menus, the_keyboard_goes_with_its_box) {
  enter("rm_garage");
  box({.named = [](auto&) {}, .can_refuse = true});
  touch(320, 190);
  ASSERT_TRUE(instance_exists<ob_keyboard>());
  // The box is left by escape and not by an answer. The keyboard must go too, or it would stay
  // with no text to fill.
  RUN(game, "key escape tap\nstep 15\nexpect count.ob_message = 0\nexpect count.ob_keyboard = 0");
}

TEST_F(menus, stat_points_are_spent_and_taken_back) {
  enter("rm_main_menu");
  global.points = 2;
  // One below the limit of 50. The second tap on exp must neither raise it nor cost a point, which
  // leaves one for money. The second tap there finds none left.
  global.exp_lvl = 49;
  box({.spends_points = true});
  const real exp[] = {297, 189}, money[] = {297, 227}, undo[] = {427, 189};
  touch(exp[0], exp[1]);
  touch(exp[0], exp[1]);
  EXPECT_EQ(global.exp_lvl, 50);
  touch(money[0], money[1]);
  touch(money[0], money[1]);
  EXPECT_EQ(global.money_lvl, 1);
  EXPECT_EQ(global.points, 0);
  // One tap takes back everything spent in this box, from both levels.
  touch(undo[0], undo[1]);
  EXPECT_EQ(global.exp_lvl, 49);
  EXPECT_EQ(global.money_lvl, 0);
  EXPECT_EQ(global.points, 2);
}

TEST_F(menus, a_tap_for_garage_spends_no_point) {
  enter("rm_main_menu");
  // A box that comes unasked stays deaf for longer: nine steps after it opens a tap still spends
  // nothing, while box() lets others be answered after eight.
  for (int late : {0, 3, 6, 9}) {
    global.points = 1;
    ask({.unasked = true, .spends_points = true});
    game.step(late);
    touch(297, 189);  // its "+" has just come to lie there
    EXPECT_EQ(global.points, 1) << late;
  }
}

TEST_F(menus, a_car_slot_costs_diamonds_or_money) {
  // A slot costs 5 diamonds or 100000 in money. With 3 diamonds and 150000 the box offers money by
  // itself and 50000 is left. With 9 diamonds the player has to switch to money, and keeps the
  // diamonds.
  const struct {
    const char* what;
    real diamonds, money;
    bool switches;
    real slots, diamonds_left, money_left;
  } cases[] = {{"diamonds", 5, 0, false, 3, 0, 0},
               {"too few of them", 4, 50000, false, 2, 4, 50000},
               {"money is suggested", 3, 150000, false, 3, 3, 50000},
               {"money is chosen", 9, 100000, true, 3, 9, 0}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    enter("rm_garage", 30);
    global.car_slot_own = 2;
    global.diamonds = c.diamonds;
    global.money = c.money;
    touch(582, 121, 15);  // EXTRA CAR SLOT
    if (c.switches) touch(273, 223);
    touch(yes_x, answer_y);
    EXPECT_EQ(global.car_slot_own, c.slots);
    EXPECT_EQ(global.diamonds, c.diamonds_left);
    EXPECT_EQ(real(global.money), c.money_left);
    // The complaint has to appear exactly when no slot was bought.
    EXPECT_EQ(box_says("do not have enough"), c.slots == 2);
    instance_destroy_all<ob_message>();
  }
}

TEST_F(menus, steering_and_shifting_never_share_a_side) {
  enter("rm_main_menu");
  touch(320, 310, 20);
  const real steering[] = {450, 144}, shifting[] = {450, 224};
  // The state goes on from row to row, so the order matters. When one choice would put both
  // controls on the same side, the other gives way: in the third row a tap on shifting also turns
  // steering_style from 2 to 1.
  const struct {
    const real* tapped;
    real tilt, paddles, side, steering_style, shifting_style;
  } taps[] = {{steering, 0, 1, 1, 2, 1},
              {shifting, 0, 0, 1, 2, 2},
              {shifting, 0, 0, 0, 1, 3},
              {steering, 0, 0, 1, 2, 2},
              {steering, 0, 0, 0, 1, 3}};
  for (auto& t : taps) {
    touch(t.tapped[0], t.tapped[1], 3);
    EXPECT_EQ(global.tilt, t.tilt);
    EXPECT_EQ(global.paddle_shift, t.paddles);
    EXPECT_EQ(global.shifter_pos, t.side);
    EXPECT_EQ(first<ob_options>().steering_style, t.steering_style);
    EXPECT_EQ(first<ob_options>().shifting_style, t.shifting_style);
  }
}

TEST_F(menus, an_option_is_kept_when_the_game_is_killed) {
  enter("rm_main_menu");
  touch(320, 310, 20);
  touch(280, 225, 3);
  ASSERT_EQ(global.music, 0);
  // Saving runs beside the game and must have finished before the file is read again.
  beside_wait();
  // Changes only the value in memory, so the 0 after loading can only come from the save.
  global.music = 1;
  savegame_load();
  EXPECT_EQ(global.music, 0);
}

TEST_F(menus, the_gear_wheel_hides_music_sound_and_the_way_out) {
  for (const char* place : {"rm_test", "rm_partshop", "rm_garage", "the dealer"}) {
    SCOPED_TRACE(place);
    // The dealer is reached through the main menu and not by a room name.
    if (place == std::string("the dealer")) {
      enter("rm_main_menu");
      touch(320, 230, 60);
    } else {
      enter(place);
    }
    touch(38, 24, 30);
    touch(38, 184);
    EXPECT_EQ(global.music, 0);
    touch(38, 114);
    EXPECT_EQ(global.sound_v, 0);
    // Switched on again, so that the next place starts from the same state.
    global.music = global.sound_v = 1;
    touch(38, 44, 30);
    EXPECT_EQ(room, rm_main_menu);
  }
}

// The same spot leads there and back, so a tap that counted twice would end in the room where it
// began.
TEST_F(menus, garage_and_part_shop_are_next_door) {
  enter("rm_garage");
  touch(188, 20);
  EXPECT_EQ(room, rm_partshop);
  touch(188, 20);
  EXPECT_EQ(room, rm_garage);
}

TEST_F(menus, a_login_from_the_options_opens_the_cloud) {
  file_write_all("settings.txt", "social_test_id=tester\ndeveloper=1");
  working_directory += "./";  // another folder: read anew
  enter("rm_main_menu");
  touch(320, 310, 20);
  touch(476, 75, 4);
  EXPECT_TRUE(global.facebook_did_login && global.cloud_enable);

  // Stands for a save that has been loaded, so that logging out has something to reset.
  global.cloud_did_load = 1;
  // The same button logs out when somebody is logged in.
  touch(476, 75, 4);
  EXPECT_FALSE(global.facebook_did_login || global.login || global.cloud_enable);
  EXPECT_FALSE(global.cloud_did_load);  // the next player can restore his own save
  EXPECT_EQ(facebook_user_id(), "");
}

TEST_F(menus, the_cloud_never_replaces_progress_unasked) {
  const struct {
    const char* what;
    bool has_progress;
    real answer_x;  // 0: nobody is asked
    real money;
  } cases[] = {{"a new player", false, 0, 777}, {"asked, yes", true, yes_x, 777}, {"asked, no", true, ok_x, 500}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    enter("rm_main_menu");
    // The cloud gets a save with 777. After that the player's own money is set to something else,
    // so the sum at the end tells which save won.
    global.money = 777;
    flox_entity_set(flox_player_get(), "save_stats", ds_list_write(progress_list()));
    flox_entity_set(flox_player_get(), "save_car", ds_list_write(cars_list()));
    // 15000 counts as a new player without progress, whose save may be replaced without a
    // question.
    global.money = c.has_progress ? 500 : 15000;
    global.login = global.facebook_did_login = global.cloud_auto_load = 1;
    game.step(15);
    EXPECT_EQ(instance_exists<ob_message>(), c.has_progress);
    if (c.answer_x > 0) touch(c.answer_x, answer_y);
    EXPECT_EQ(real(global.money), c.money);
    EXPECT_FALSE(instance_exists<ob_message>());
    // Logged out again, or the next round would load from the cloud as soon as it enters the menu.
    global.login = global.facebook_did_login = 0;
  }
}

// Opens one of the two race menus by its button at the bottom. After each card it waits 20 steps,
// so the next set lies in place before it is tapped.
struct race_menu : menus {
  void open(bool street) {
    enter("rm_test", 90);
    touch(street ? 143 : 49, 336);
  }
  void card(real x) { touch(x, 132, 20); }
  static constexpr real left = 192, middle = 320, right = 448;
};

TEST_F(race_menu, a_street_race_is_four_cards_away) {
  open(true);
  card(right);  // street battle
  card(right);  // hard
  card(256);    // mountains
  card(128);    // snow
  EXPECT_EQ(global.streetbattle, 1);
  EXPECT_EQ(global.ctf, 0);
  EXPECT_EQ(global.difficulty, 3);
  EXPECT_EQ(global.mountains, 1);
  // Snow switches on rain_set as well, but leaves the night off.
  EXPECT_TRUE(global.snow && global.snow_set && global.rain_set && !global.night_set);
  // The fifth card starts the race, and only now does the room change.
  card(middle);
  EXPECT_EQ(room, rm_cruise);
}

TEST_F(race_menu, one_tap_chooses_one_card) {
  open(true);
  card(left);
  ASSERT_EQ(first<ob_tune_buttons>().menu_layer, 1);
  // MEDIUM and the later MOUNTAINS overlap at x = 300. The tap may move on by one layer only and
  // must leave mountains at 0.
  card(300);  // the left part of MEDIUM, where MOUNTAINS comes to lie
  EXPECT_EQ(first<ob_tune_buttons>().menu_layer, 2);
  EXPECT_EQ(global.mountains, 0);
  touch(600, 50);
  EXPECT_EQ(first<ob_tune_buttons>().menu_layer, 1) << "the arrow back";
  touch(143, 336);
  EXPECT_EQ(first<ob_tune_buttons>().menu_street, 0) << "its own button closes it";
  touch(237, 336);
  EXPECT_EQ(first<ob_tune_buttons>().menu_online, 0) << "nobody is online yet";
}

TEST_F(race_menu, tournaments_take_their_fee_from_the_right_cars) {
  const auto &king = tournament_classes[0], &light = tournament_classes[1], &pro = tournament_classes[2];
  // A class covers a hundred points and starts at 1: if lowest and highest are both 3, it runs
  // from 301 to 400. The cases sit on these borders and one point beyond.
  const auto weakest = [](auto& t) { return 100 * t.lowest + 1; };
  const auto strongest = [](auto& t) { return 100 * t.highest + 100; };
  // Layer 4 means that the tournament took the car and the fee. On refusal the menu stays on layer
  // 1.
  const struct {
    const char* what;
    real x, money, class_, layer;
  } cases[] = {{"light", left, light.fee, strongest(light), 4},
               {"light, a dollar short", left, light.fee - 1, strongest(light), 1},
               {"light, too strong", left, light.fee, strongest(light) + 1, 1},
               {"king", middle, king.fee, strongest(king), 4},
               {"king, too weak", middle, king.fee, weakest(king) - 1, 1},
               {"pro", right, pro.fee, weakest(pro), 4},
               {"pro, too poor", right, pro.fee - 1, 2000, 1}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    open(false);
    card(right);
    ASSERT_EQ(first<ob_tune_buttons>().menu_layer, 1);
    global.money = c.money;
    auto& nitrous = global.car_s[global.car_sel].nos_hp;  // the stronger the car, the higher its class
    nitrous = 0;
    // Works out class_ without nitrous, the base for the next line. Each unit of nos_hp is worth
    // 0.15 points, so 30 missing points need 200.
    game.step();
    nitrous = (c.class_ - global.class_) / 0.15;
    touch(c.x, 132);
    // Makes sure that the nitrous gave the intended class. Otherwise the layer below would prove
    // nothing.
    EXPECT_EQ(global.class_, c.class_);
    EXPECT_EQ(first<ob_tune_buttons>().menu_layer, c.layer);
  }
}

TEST_F(menus, the_guide_types_and_waits) {
  enter("rm_main_menu");
  // The code \2 counts as two characters, so the second line has a length of 6, the cutoff
  // expected at its end.
  newChat({"0123456789", "\\2next"}, "none");
  auto& guide = first<obj_dialogue>();
  game.step(20);
  EXPECT_EQ(guide.cutoff, 10);
  // The first line is complete by now, so this tap goes on to the second.
  touch(60, 180, 1);
  EXPECT_EQ(guide.message_current, 1);
  game.step(6);
  // This comes while the line is still being typed. It only completes the text, and another tap is
  // needed to close the guide.
  touch(60, 180, 1);
  EXPECT_EQ(guide.cutoff, 6) << "a tap shows the rest of the line";
  EXPECT_TRUE(instance_exists<obj_dialogue>());
  touch(60, 180, 3);
  EXPECT_FALSE(instance_exists<obj_dialogue>());
}
