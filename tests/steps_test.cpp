// The order in which everything happens: the game relies on each line of it.
#include <SDL.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/file.h>
#include <unistd.h>

#include <functional>

#include "runner/loop.h"
#include "runner/runner.h"
#include "tests/own_folder.h"

namespace {
std::string seen;  // name and event of every call, in order
// Letters go out in order of construction, so the next witness after a reset to 'a' is named a,
// whatever object it is.
char next_name;

// Tells what happens to it, and does something then.
struct witness : instance {
  char name = next_name++;
  std::function<void()> at_create, at_destroy, at_begin, at_step, at_end, at_draw, at_room_end;

  // The event is noted before the callback runs, so whatever the callback sets off, such as a
  // create, stands after it in the text.
  void tell(const char* event, const std::function<void()>& then = {}) {
    seen += std::string(seen.empty() ? "" : " ") + name + event;
    if (then) then();
  }
  void create() override { tell(".create"); }
  void destroy() override { tell(".destroy", at_destroy); }
  void begin_step() override { tell(".begin", at_begin); }
  void alarm_fired(int) override { tell(".alarm"); }
  void key_pressed(int) override { tell(".pressed"); }
  void key_held(int) override { tell(".held"); }
  void key_released(int) override { tell(".released"); }
  void mouse_pressed(int) override { tell(".touched"); }
  void mouse_held(int) override { tell(".touching"); }
  void wheel_up() override { tell(".wheel"); }
  void step() override { tell(".step", at_step); }
  void end_step() override { tell(".end", at_end); }
  void draw() override { tell(".draw", at_draw); }
  void draw_end() override { tell(".over"); }
  void draw_gui() override { tell(".gui"); }
  void room_start() override { tell(".enters"); }
  void room_end() override { tell(".leaves", at_room_end); }
  void game_start() override { tell(".game"); }
  void game_end() override { tell(".bye"); }
  // Ten by ten from its position: with the instance near the origin a pointer at 5, 5 touches it
  // and one at 50, 50 misses.
  box mask() const override { return {x, y, x + 10, y + 10}; }
};
}  // namespace

DECLARE_OBJECT(ob_local);
DECLARE_OBJECT(ob_lasting);
DECLARE_OBJECT(ob_nowhere);
struct ob_local : witness {};
// No room places it and no test creates it, so looking for one finds nothing.
struct ob_nowhere : instance {};
struct ob_lasting : witness {
  // It goes along into the next room. The yard places one too, yet no second is made when one has
  // come along.
  ob_lasting() { persistent = 1; }
};
OBJECT(ob_local);
OBJECT(ob_lasting);
OBJECT(ob_nowhere);

namespace {
// Tests go to these rooms by index: 0, 1 or 2. The hall places the lasting one first, so after
// opening it is a and the local one is b.
const room_definition plans[] = {
    {"hall", 640, 360, 0, 0, sky_blue, {}, {place<ob_lasting>(), place<ob_local>()}, [] { seen += " code"; }},
    {"yard", 640, 360, 0, 0, sky_blue, {}, {place<ob_local>(), place<ob_lasting>()}},
    {"field", 640, 360, 0, 0, sky_blue, {}, {}}};

struct steps : testing::Test {
  own_folder own;
  run_options options;
  void SetUp() override {
    options.data_folder = options.shipped_folder = own.path;
    // Nothing is shown or painted, but the draw events still run and are noted.
    options.screen.hidden = true, options.screen.paint = false;
    options.screen.width = 640, options.screen.height = 360;
    options.record_sound = true;
    options.rooms = plans;
    // This has to come before runner_open, which already enters the hall: what is noted there is
    // what the test of the rooms reads first.
    seen = "", next_name = 'a';
    ASSERT_TRUE(runner_open(options));
  }
  void TearDown() override { runner_close(); }
  // an empty room
  void go_out() {
    // Local ones stay behind with their room. The lasting ones would come along and have to be
    // destroyed by hand.
    instance_destroy_all<ob_lasting>();
    room_goto({2});
    // The change of room takes place at the end of a step. Only then are the text and the letters
    // reset, so that the next witness is a.
    step();
    seen = "", next_name = 'a';
  }
  std::string step() {
    // The text holds one step only. What was noted between two steps, such as the create of an
    // instance made by the test, is dropped here.
    seen = "";
    runner_step();
    return seen;
  }
};
}  // namespace

TEST_F(steps, every_phase_has_its_place) {
  go_out();
  auto& a = instance_create<ob_local>(0, 0);
  // The alarm at 1 fires in the very next step.
  a.alarm[3] = 1, a.hspeed = 2, a.image_speed = 0.5;
  background_hspeed[0] = 3;
  // The background has moved before the first event. The instance moves between step and end_step:
  // x is still 0 in step, and in end_step it is 2, with the image on by a half.
  a.at_begin = [] { EXPECT_EQ(background_x[0], 3); };
  a.at_step = [&] { EXPECT_EQ(a.x, 0); };
  a.at_end = [&] { EXPECT_TRUE(a.x == 2 && a.image_index == 0.5); };
  // All input is given before the step, so this one step tells both the press and the holding, for
  // the key and for the button.
  raw_key('K', true), raw_pointer(0, 5, 5), raw_button(0, mb_left, true), raw_wheel(1);
  EXPECT_EQ(step(), "a.begin a.alarm a.pressed a.held a.touched a.touching a.wheel a.step a.end a.draw a.over a.gui");
  a.at_begin = a.at_step = a.at_end = {};
  // The button stays down, but the pointer has left the mask, so there is no touching any more.
  raw_key('K', false), raw_pointer(0, 50, 50);
  seen = "";
  runner_step(false);  // without a picture the same happens
  EXPECT_EQ(seen, "a.begin a.released a.step a.end a.draw a.over a.gui");
  // Without visible all three drawing events are left out, the one for the GUI too, while the
  // steps go on.
  a.visible = 0;
  EXPECT_EQ(step(), "a.begin a.step a.end");
}

TEST_F(steps, a_key_with_a_foreign_letter_answers_for_its_place) {
  SDL_Event pressed{};
  pressed.type = SDL_KEYDOWN;
  pressed.key.keysym = {SDL_SCANCODE_C, 0x441, 0, 0};  // on a Russian keyboard
  SDL_PushEvent(&pressed);
  step();
  EXPECT_TRUE(keyboard_check('C'));
}

TEST_F(steps, who_is_missing_reads_as_nothing_however_often) {
  // This reference is taken before the writes and read after them: a value written to a missing
  // instance must not show up later.
  auto& missing = first<ob_nowhere>();
  for (int i = 0; i < 100; i++) first<ob_nowhere>().x = 5;
  EXPECT_TRUE(missing.x == 0 && missing.visible == 0);
}

TEST_F(steps, only_one_game_at_a_time_uses_a_folder) {
  // The lock belongs to the opened file and not to the process, so a second open of the folder is
  // refused even from within this test. LOCK_NB makes flock return at once instead of waiting.
  int other = open(own.path.c_str(), O_RDONLY | O_DIRECTORY);
  EXPECT_NE(flock(other, LOCK_EX | LOCK_NB), 0);
  runner_close();
  EXPECT_EQ(flock(other, LOCK_EX | LOCK_NB), 0);
  EXPECT_FALSE(runner_open(options));
  // Closing the descriptor gives up its lock, so the runner can open again and TearDown has
  // something to close.
  close(other);
  EXPECT_TRUE(runner_open(options));
}

TEST_F(steps, new_ones_join_at_once_but_are_not_drawn_before_a_step) {
  // Each case names the callback in which a creates b, and what b then does in the same step. Born
  // in begin or step, b joins the phases that follow. Born in end or draw, it has had no step and
  // isn't drawn.
  const std::pair<std::function<void()> witness::*, const char*> cases[] = {
      {&witness::at_begin, "b.create b.begin b.step b.end b.draw b.over b.gui"},
      {&witness::at_step, "b.create b.step b.end b.draw b.over b.gui"},
      {&witness::at_end, "b.create"},
      {&witness::at_draw, "b.create"}};
  for (auto& [when, expected] : cases) {
    go_out();
    auto& a = instance_create<ob_lasting>(0, 0);
    a.*when = [] {
      // The callback runs again in the second step, where it must not make another one.
      if (!instance_exists<ob_local>()) instance_create<ob_local>(0, 0);
    };
    std::string all = step(), of_b;
    // Picks the entries of b out of the text. For the last entry find gives npos, and substr then
    // simply stops at the end.
    for (size_t at = 0; (at = all.find("b.", at)) != all.npos; at++)
      of_b += (of_b.empty() ? "" : " ") + all.substr(at, all.find(' ', at) - at);
    EXPECT_EQ(of_b, expected);
    EXPECT_EQ(step().find("a.begin b.begin"), 0u);
  }
}

TEST_F(steps, the_dead_and_the_frozen_are_passed_over) {
  go_out();
  auto& a = instance_create<ob_lasting>(0, 0);
  auto &b = instance_create<ob_local>(0, 0), &c = instance_create<ob_local>(0, 0);
  // Unlike plain references these can tell whether their instance still exists.
  ref<ob_local> frozen = b, dead = c;
  b.depth = c.depth = -1;  // in front of a, so drawn later
  a.at_step = [&] {
    // Both b and c are put to sleep, then c alone is woken and destroyed. The second destroy does
    // nothing, so c.destroy appears once.
    instance_deactivate_object<ob_local>();
    instance_activate_object(dead);
    dead->instance_destroy(), dead->instance_destroy();
    EXPECT_FALSE(instance_exists<ob_local>() || dead);
    // What is written to a dead one is lost, but a frozen one keeps it.
    dead->x = 5;
    EXPECT_EQ(dead->x, 0);
    frozen->x = 7;
    EXPECT_EQ(frozen->x, 7);
    a.at_step = {};
  };
  // Woken while a is drawn, b still gets its draw in this step, since its turn comes after a. It
  // had no step or end because it slept then.
  a.at_draw = [] { instance_activate_object<ob_local>(); };
  EXPECT_EQ(step(), "a.begin b.begin c.begin a.step c.destroy a.end a.draw b.draw a.over b.over a.gui b.gui");
  instance_deactivate_object(frozen);
  a.at_draw = {};
  instance_destroy_all<ob_local>();
  EXPECT_EQ(step(), "a.begin a.step a.end a.draw a.over a.gui");
}

TEST_F(steps, rooms_are_entered_and_left_in_order) {
  EXPECT_EQ(seen, "a.create b.create a.game b.game code a.enters b.enters");
  first<ob_local>().at_room_end = [] { first<ob_local>().instance_destroy(); };
  // Only the last of several requests in a step counts, here room 1, the yard.
  first<ob_lasting>().at_step = [] { room_goto({0}), room_goto({}), room_goto({1}); };
  // While a sleeps its callback doesn't run, so this step changes no room.
  instance_deactivate_object<ob_lasting>();
  EXPECT_EQ(step(), "b.begin b.step b.end b.draw b.over b.gui");
  instance_activate_object<ob_lasting>();
  EXPECT_EQ(step(),
            "a.begin b.begin a.step b.step a.end b.end a.draw b.draw a.over b.over a.gui b.gui "
            "a.leaves b.leaves b.destroy c.create a.enters c.enters");
  EXPECT_EQ(std::string(room_name(room)), "yard");

  first<ob_lasting>().at_step = {};
  step();
  // A sleeping instance takes no part in the step, but it still hears that the room is left.
  instance_deactivate_object<ob_local>();
  // A restart keeps nobody, not even the lasting one: d and e are new, and game_start is told
  // again.
  game_restart();
  EXPECT_EQ(step(),
            "a.begin a.step a.end a.draw a.over a.gui a.leaves c.leaves "
            "d.create e.create d.game e.game code d.enters e.enters");
  instance_deactivate_object<ob_local>();
  // The step in which the game ends is finished first. Then the sleeping e is told as well, and
  // the next runner_step returns false.
  game_end();
  EXPECT_EQ(step(), "d.begin d.step d.end d.draw d.over d.gui d.bye e.bye");
  EXPECT_FALSE(runner_step());
}

TEST_F(steps, a_tap_between_two_steps_is_seen_in_two) {
  go_out();
  // Down and up both come before the step. The first step sees the key pressed and held, and the
  // release is put off to the second.
  raw_key(vk_rcontrol, true), raw_key(vk_rcontrol, false);
  step();
  EXPECT_TRUE(keyboard_check_pressed(vk_control) && keyboard_check(vk_rcontrol) && keyboard_check(vk_anykey));
  EXPECT_FALSE(keyboard_check_released(vk_control) || keyboard_check(vk_nokey) || keyboard_check(vk_lcontrol));
  step();
  EXPECT_TRUE(keyboard_check_released(vk_control));
  EXPECT_FALSE(keyboard_check(vk_control) || keyboard_check_pressed(vk_control));
}

TEST_F(steps, fingers_hold_virtual_keys) {
  go_out();
  // Window pixels count half: the left key covers 0 to 200 of the window and the right one 100 to
  // 300. So 10 hits only the left, 250 only the right and 150 both.
  display_set_gui_size(320, 180);  // the window is twice as large
  virtual_key_add(0, 0, 100, 100, vk_left);
  real both = virtual_key_add(50, 0, 100, 100, vk_right);
  display_set_gui_size(640, 360);  // changes nothing for those that are there
  raw_pointer(0, 10, 10), raw_button(0, mb_left, true);
  raw_pointer(2, 250, 10), raw_button(2, mb_left, true);
  step();
  EXPECT_TRUE(keyboard_check_pressed(vk_left) && keyboard_check_pressed(vk_right));
  // The direct check asks for the real key, which no finger holds down.
  EXPECT_TRUE(device_mouse_check_button_pressed(2, mb_left) && !keyboard_check_direct(vk_right));
  raw_button(2, mb_left, false);
  step();
  EXPECT_TRUE(keyboard_check(vk_left) && keyboard_check_released(vk_right));
  // Sliding onto a key presses it without a new touch, while the key that was already held isn't
  // pressed again.
  raw_pointer(0, 150, 10);  // where both lie
  step();
  EXPECT_TRUE(keyboard_check(vk_left) && !keyboard_check_pressed(vk_left) && keyboard_check_pressed(vk_right));
  virtual_key_delete(both);
  step();
  EXPECT_TRUE(keyboard_check(vk_left) && keyboard_check_released(vk_right));
  // A restart of the room takes the virtual keys away, so left is no longer held although the
  // finger is still down.
  room_restart();
  step(), step();
  EXPECT_FALSE(keyboard_check(vk_left));
}

TEST_F(steps, nothing_that_was_meant_for_a_box_reaches_the_game) {
  go_out();
  show_message_async("one");
  // Two whole taps arrive before the step. The box needs one, and the other must not get through
  // to the game.
  for (bool down : {true, false, true, false}) raw_key(vk_enter, down);
  step();
  EXPECT_FALSE(box_is_open());
  // A tap can be spread over two steps, so the remains of two taps might come late.
  for (int n = 0; n < 4; n++) {
    step();
    EXPECT_FALSE(keyboard_check_pressed(vk_enter) || keyboard_check_released(vk_enter)) << n;
  }
}
