// The player's card: what he spends there is spent once and kept, and it never stays in the way.
#include "game/menu/ob_profile.h"

#include "game/garage/ob_person.h"
#include "game/global.h"
#include "game/menu/ob_options.h"
#include "game/rooms.h"
#include "game/ui/ob_message.h"
#include "runner/pictures.h"
#include "runner/services.h"
#include "tests/player.h"
#include "tests/small_server.h"

namespace {
// A point in the view of 640 x 360, as touch takes it; the window has twice as many pixels each
// way.
struct spot {
  real x, y;
};
// The tick stands where the pencil was, so a first tap there begins the change of clothes and a
// second one buys it.
constexpr spot ok = {484, 325}, more_exp = {224, 225}, more_money = {224, 263}, undo = {354, 224}, trade = {287, 261},
               pencil = {517, 110}, tick = pencil, cross = {485, 110}, man_or_woman = {412, 110},
               skin_before = {407, 143}, outfit_after = {524, 205};
}  // namespace

// Puts each test into the main menu, with newuser and tutorial cleared before the room is entered.
struct card : player {
  void SetUp() override {
    global.newuser = global.tutorial = 0;
    enter("rm_main_menu", 60);
  }
  void open() {
    touch(39, 24, 20);
    // A failed ASSERT leaves only this function; the calling test goes on and may then ask for a
    // panel that isn't there.
    ASSERT_TRUE(instance_exists<ob_profile>());
  }
  void tap(spot at) { touch(at.x, at.y, 5); }
};

TEST_F(card, badges_say_what_they_were_for) {
  global.highscore[6] = 600;
  open();
  auto& profile = first<ob_profile>();
  touch(228, 81);  // the second one
  EXPECT_EQ(profile.told, badge::wins);
  touch(228, 81);
  EXPECT_EQ(profile.told, -1);
  touch(251, 81);  // there is no third
  EXPECT_EQ(profile.told, -1);
  // The next badge of the same kind, or -1 after the last. Numbers within a kind need not be
  // neighbours, as 13 and 24 show.
  EXPECT_EQ(badge_after(badge::wins, 3), 4);
  EXPECT_EQ(badge_after(badge::wins, 4), -1);
  EXPECT_EQ(badge_after(badge::mile, 13), 24);
}

TEST_F(card, makes_way) {
  const struct {
    const char* how;
    std::function<void()> close;
  } ways[] = {{"OK", [&] { tap(ok); }},
              {"Escape", [&] { RUN(game, "key escape tap"); }},
              {"another panel", [] { instance_create<ob_options>(0, 0); }}};
  for (auto& way : ways) {
    SCOPED_TRACE(way.how);
    open();
    RUN(game, "key left tap\nstep 10");
    EXPECT_TRUE(instance_exists<ob_person>()) << "arrows are for clothes";
    way.close();
    game.step(10);
    EXPECT_FALSE(instance_exists<ob_profile>() || instance_exists<ob_person>() || instance_exists<ob_message>());
  }
  // The third way has put up an ob_options that the loop doesn't take away, so one more Escape
  // comes before the touch that must start the game.
  RUN(game, "key escape tap\nstep 30");
  touch(320, 150);
  EXPECT_EQ(room, rm_test) << "the menu stayed locked";
}

TEST(profile, keeps_what_was_bought) {
  // Declared before both games, so that the folder outlives them.
  own_folder folder;
  const auto tap = [](play& game, spot at) {
    game.tap(at.x * 2, at.y * 2);
    game.step(5);
  };
  {
    // The block ends this game before the next one opens the same folder.
    play game{{.data = folder.path, .paint = false}};
    global.newuser = global.tutorial = 0;
    RUN(game, "room rm_main_menu\nstep 60");
    global.points = 3;
    global.money_lvl = 49;
    tap(game, {39, 24});
    game.step(20);
    // Points go 3, 2, 2, 1: the first tap lifts money_lvl from 49 to 50, the second is refused and
    // costs nothing, the third buys exp_lvl 1.
    for (spot s : {more_money, more_money, more_exp}) tap(game, s);
    EXPECT_TRUE(global.money_lvl == 50 && global.exp_lvl == 1 && global.points == 1) << "50 is the highest";
    tap(game, undo);
    EXPECT_TRUE(global.money_lvl == 49 && global.exp_lvl == 0 && global.points == 3);
    // Three points for four taps: the last finds none left, hence exp_lvl 3 and no points in the
    // second game.
    for (int n = 0; n < 4; n++) tap(game, more_exp);
    for (spot s : {pencil, outfit_after, tick}) tap(game, s);
    RUN(game, "key escape tap\nstep 20");
  }
  play game{{.data = folder.path, .paint = false}};
  EXPECT_TRUE(global.exp_lvl == 3 && global.money_lvl == 49 && global.points == 0);
  EXPECT_TRUE(global.player_outfit == 1 && global.diamonds == 9);
}

TEST_F(card, trades_points_for_diamonds) {
  // Level 100 is too low and 19 points are too few. With 45 points two of three taps succeed, 45
  // to 25 to 5. In the last row a point is already spent but not confirmed, and that alone blocks
  // the trade.
  const struct {
    double level, points, spend, bought;
  } cases[] = {{100, 45, 0, 0}, {101, 19, 0, 0}, {101, 45, 0, 2}, {999, 45, 1, 0}};
  for (auto& c : cases) {
    global.level = c.level;
    global.points = c.points;
    const real before = global.diamonds;
    open();
    if (c.spend) tap(more_exp);
    for (int n = 0; n < 3; n++) tap(trade);
    EXPECT_EQ(global.diamonds - before, c.bought) << c.level;
    EXPECT_EQ(global.points, c.points - c.spend - 20 * c.bought);
    tap(undo);
    EXPECT_EQ(global.points, c.points - 20 * c.bought) << "a trade can't be undone";
    tap(ok);
    game.step(10);
  }
}

TEST_F(card, clothes_cost_a_diamond) {
  global.diamonds = 1;
  open();
  tap(pencil);
  tap(skin_before);
  EXPECT_EQ(first<ob_profile>().current_player_skin, 11) << "the first and the last are neighbours";
  tap(cross);
  EXPECT_EQ(first<ob_profile>().current_player_skin, 0);
  tap(pencil);
  tap(tick);
  EXPECT_EQ(global.diamonds, 1) << "nothing was changed";
  // The change to a woman begins at 1000, and one skin back from there wraps to 1013. Skin and
  // outfit have both changed, yet a single diamond pays for the whole visit.
  for (spot s : {man_or_woman, skin_before, tick}) tap(s);
  EXPECT_TRUE(global.diamonds == 0 && global.player_skin == 1013 && global.player_outfit == 1000);

  for (spot s : {pencil, outfit_after, tick}) tap(s);
  EXPECT_EQ(global.player_outfit, 1000);
  ASSERT_TRUE(instance_exists<ob_message>());
  EXPECT_TRUE(box_says("enough#Diamonds"));
}

TEST_F(card, shows_the_best_badge_of_each_kind) {
  const auto badges = [] {
    std::vector<int> all;
    // Copied out before the panel that holds them is destroyed.
    for (real one : instance_create<ob_profile>(0, 0).badge) all.push_back(int(one));
    instance_destroy_all<ob_profile>();
    return all;
  };
  EXPECT_EQ(badges(), (std::vector{0, -1, -1, -1, -1, -1, -1, -1}));
  global.level = 50;
  // Values close to a mark: 8199 is one below the 8200 that a quarter mile must beat, so it earns
  // badge 5 but not yet 6.
  global.highscore = {0, 359, 8199, 10200, 17999, 0, 999, 0, 100};
  global.decals_loaded = 25;
  EXPECT_EQ(badges(), (std::vector{1, 3, 5, 10, 24, 20, 14, 18}));
}

TEST_F(card, shows_the_picture_from_the_social_network) {
  const std::string png = png_write(40, 40, std::vector<uint32_t>(1600, 0xff00ff00).data());
  small_server server;
  // The slash in the id me/7 must arrive as %2F, and the redirect to /face must be followed,
  // before there is a picture.
  server.on("/me%2F7/picture", "HTTP/1.1 302 Found\r\nContent-Length: 0\r\nLocation: /face\r\n\r\n");
  setting_given("picture_address", server.address());
  setting_given("developer", "1");
  setting_given("social_test_id", "me/7");
  facebook_login({}, 0);
  game.step(3);
  const auto look = [&] {
    open();
    play_until(game, [] { return !instance_exists<ob_request>(); });
    tap(ok);
    game.step(10);
  };
  global.facebook_did_login = 0;
  look();
  EXPECT_TRUE(server.asked().empty()) << "nobody is logged in";
  global.facebook_did_login = 1;
  look();
  EXPECT_EQ(global.profile_pic, sprite(sp_profile)) << "there is none";
  // A failed attempt must not be remembered: the next opening asks again and now gets the picture.
  server.on("/face", web_page(png));
  look();
  EXPECT_EQ(sprite_get_width(global.profile_pic), 40);
  const size_t asked = server.asked().size();
  look();
  EXPECT_EQ(server.asked().size(), asked) << "it's there already";
  for (const char* name : {"picture_address", "social_test_id", "developer"}) setting_given(name, "");
}
