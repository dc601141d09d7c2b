// The town: a club that is heard from afar, and a conversation on the street.
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/menu/ob_sidebuttons.h"
#include "game/town/oDialogue.h"
#include "game/town/ob_ai_people.h"
#include "game/town/ob_town_area.h"
#include "tests/player.h"

// Puts a player into the town and checks that sound and speech follow the car's place and the
// player's input. SetUp clears both flags before it enters, so each test starts from the same
// state. The tests then move the car or send touches, and read the fields of the live objects.
struct town : player {
  void SetUp() override {
    global.newuser = global.tutorial = 0;
    enter("rm_town", 40);
  }
};

TEST_F(town, the_club_drowns_the_engine) {
  // The club fades evenly around 912: 456 to either side halves it. The engine gives up half as
  // much, so 0.5 leaves 1 - 0.25 = 0.75.
  const struct {
    double x, near, engine;
  } places[] = {{-448, 0, 1}, {456, 0.5, 0.75}, {912, 1, 0.5}, {1368, 0.5, 0.75}, {1900, 0, 1}};
  auto& car = first<ob_car>();
  for (auto& p : places) {
    car.x = p.x;
    first<ob_town_area>().step();
    EXPECT_EQ(first<ob_town_area>().town_sound_g, p.near) << p.x;
    EXPECT_EQ(car.tmg, p.engine) << p.x;
  }
  EXPECT_TRUE(audio_is_playing(snd_town));
  enter("rm_main_menu", 2);
  EXPECT_FALSE(audio_is_playing(snd_town));
}

TEST_F(town, a_touch_goes_on_with_the_conversation) {
  const auto& bubble = first<oDialogue>();
  ASSERT_EQ(instance_number<oDialogue>(), 1) << "who has nothing to say has no bubble";
  game.step(20);
  EXPECT_EQ(bubble.text, string_length("Welcome to Brimvale!"));

  touch(320, 300, 4);
  EXPECT_EQ(bubble.cur, 1);
  EXPECT_LT(bubble.text, 10);
  touch(320, 300, 2);
  EXPECT_EQ(bubble.cur, 1) << "the first touch shows the whole line";
  EXPECT_EQ(bubble.text, string_length("Lets get started..."));
  RUN(game, "key z tap\nstep 20");
  EXPECT_EQ(bubble.cur, 2);
  EXPECT_TRUE(bubble.x > view_xview && bubble.x < view_xview + view_wview) << "he stands beyond the screen";

  touch(38, 15, 10);
  EXPECT_TRUE(first<ob_sidebuttons>().out);
  EXPECT_EQ(bubble.cur, 2) << "that was for the menu";
  touch(38, 15, 20);
  for (int n = 0; n < 6; n++) touch(320, 300, 40);
  // From here the reference bubble must not be read, as its object is gone.
  EXPECT_FALSE(instance_exists<oDialogue>());
}
