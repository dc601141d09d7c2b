// The store: what was paid for arrives, once, and nothing arrives that wasn't. Adverts always give the screen back.
#include <gmock/gmock.h>

#include "game/garage/ob_partshop.h"
#include "game/global.h"
#include "game/menu/ob_sidebuttons.h"
#include "game/online/ob_reward_video.h"
#include "game/rooms.h"
#include "game/store/ob_inappstore.h"
#include "game/store/purchases.h"
#include "game/ui/ob_message.h"
#include "runner/beside.h"
#include "runner/boxes.h"
#include "runner/files.h"
#include "runner/services.h"
#include "tests/player.h"

namespace fs = std::filesystem;

// Each start is a new game in the same folder, with the developer's test store.
struct store : testing::Test {
  // Declared before the game and so destroyed after it: the game can still write while it closes.
  own_folder folder;
  std::unique_ptr<play> game;

  void start(const std::string& answer = "", const std::string& data = "") {
    // The old game must be gone before the new one opens the same folder. The assignment below
    // alone would build the new one first.
    game.reset();
    // The settings are given before the game is built, so that they hold from its first moment.
    setting_given("developer", "1");
    setting_given("test_store", answer);
    game = std::make_unique<play>(play::options{.data = data.empty() ? folder.path : data, .paint = false});
    game->step(5);
    EXPECT_EQ(global.start_game, 0);
    RUN(*game, "room rm_garage\nstep 5");
  }
  void end() { game.reset(); }
  // The test store asks in a box: enter pays and escape declines.
  void buy(const std::string& product, const char* answer = "enter") {
    iapBuy(product);
    RUN(*game, std::string("step 1\nkey ") + answer + " tap\nstep 3");
  }
  // Crates, diamonds, car slots, and whether there are adverts. A new game has "1 10 2 1".
  std::string goods() {
    return string(global.crates) + " " + string(global.diamonds) + " " + string(global.car_slot_own) + " " +
           string(global.adsEnabled);
  }
  void message(const char* text) {
    EXPECT_TRUE(box_is_open()) << text;
    RUN(*game, "key enter tap\nstep 2");
    EXPECT_FALSE(box_is_open()) << text;
  }
};

TEST_F(store, goods_arrive_once_and_stay) {
  const struct {
    // What is there after one purchase and after a second. Crates and diamonds add up, 1 + 4 = 5
    // and then 9, while slots are set to a number and stay there. The sixty crates also switch the
    // adverts off.
    const char *product, *goods, *twice;
  } cases[] = {{"bvl4crates", "5 10 2 1", "9 10 2 1"},    {"bvl10crates", "11 10 2 1", "21 10 2 1"},
               {"bvl25crates", "26 10 2 1", "51 10 2 1"}, {"bvl60crates", "61 10 2 0", "121 10 2 0"},
               {"bvl10diamonds", "1 20 2 1", "1 30 2 1"}, {"bvl3carslots", "1 10 3 1", "1 10 3 1"},
               {"bvl4carslots", "1 10 4 1", "1 10 4 1"},  {"bvl5carslots", "1 10 5 1", "1 10 5 1"},
               {"bvl6carslots", "1 10 6 1", "1 10 6 1"},  {"bvlremoveads", "1 10 2 0", "1 10 2 0"}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.product);
    end();
    // The store remembers purchases in this folder, so each product needs an empty one.
    for (auto& old : fs::directory_iterator(folder.path)) fs::remove_all(old);
    start();
    buy(c.product, "escape");
    message("failed");
    EXPECT_EQ(goods(), "1 10 2 1");
    buy(c.product);
    EXPECT_EQ(goods(), c.goods);
    start();
    EXPECT_EQ(goods(), c.goods);
    end();
    // Without the save the goods have to come back from the other files. The assertion makes sure
    // that there was a save to remove.
    ASSERT_TRUE(fs::remove(folder.path + "data.dat"));
    start();
    EXPECT_EQ(goods(), c.goods) << "restored";
    buy(c.product);
    EXPECT_EQ(goods(), c.twice);
    // For some products the second purchase opens a box, which must not stay open into the next
    // case.
    if (box_is_open()) message("owned");
  }
}

// The game is killed on the way: some files are written, others not yet.
TEST_F(store, whenever_the_game_is_killed_the_goods_arrive_once) {
  start();
  game->step(5);
  // Saving goes on beside the game. Without the wait the copy below could miss files.
  beside_wait();  // the first save
  own_folder before, after;
  fs::copy(folder.path, before.path, fs::copy_options::recursive);
  iapBuy("bvl60crates");
  RUN(*game, "step 1\nkey enter tap\nstep 1");  // paid, and not yet reported
  // Now before holds the payment in store.dat, but all other files as they were before it.
  fs::copy_file(folder.path + "store.dat", before.path + "store.dat", fs::copy_options::overwrite_existing);
  EXPECT_EQ(global.crates, 1);
  game->step(3);
  EXPECT_EQ(global.crates, 61);
  end();
  // This copy has everything written, and single files are taken from it below.
  fs::copy(folder.path, after.path, fs::copy_options::recursive);

  // Killed before either file was written, after the first, or after both. The case of data.dat
  // without bvldata2 isn't among them.
  for (const std::vector<const char*>& written : {std::vector<const char*>{}, {"bvldata2"}, {"bvldata2", "data.dat"}}) {
    own_folder killed;
    fs::copy(before.path, killed.path, fs::copy_options::recursive);
    for (auto* name : written)
      fs::copy_file(after.path + name, killed.path + name, fs::copy_options::overwrite_existing);
    // The first start may have to deliver, and the later ones must not do it again: 1 + 60 stays
    // 61.
    for (int starts = 0; starts < 3; starts++) {
      start("", killed.path);
      EXPECT_EQ(goods(), "61 10 2 0") << written.size() << " files written, start " << starts;
      end();
    }
  }
}

TEST_F(store, answers_can_be_bad_late_or_doubled) {
  // The folder is kept through the whole test, so the crates add up from part to part: 1, 11, 15,
  // 19.
  start("refuse");
  buy("bvl10crates");
  message("failed");
  EXPECT_EQ(global.crates, 1);

  // The answer comes more than once, and the ten crates are counted once.
  start("repeat");
  buy("bvl10crates");
  EXPECT_EQ(global.crates, 11);

  start("delay");
  buy("bvl4crates");
  // The purchase is still under way, and meanwhile another one is turned down. After 60 steps
  // nothing has come, and after 100 more the four crates are there.
  EXPECT_EQ(iap_status(), 2);
  iapBuy("bvl10crates");  // one thing after the other
  message("not available");
  game->step(60);
  EXPECT_EQ(global.crates, 11);
  game->step(100);
  EXPECT_EQ(global.crates, 15);

  // The game is closed while this one is under way. The next start delivers it, and the start
  // after that adds nothing.
  buy("bvl4crates");
  start();  // before the answer came
  EXPECT_EQ(global.crates, 19);
  start();
  EXPECT_EQ(global.crates, 19);
}

TEST_F(store, a_full_disk_costs_nothing) {
  start();
  game->step(5);
  beside_wait();                                        // the first save
  fs::create_directory(folder.path + "bvldata2.next");  // nothing can be written there
  // Something inside keeps the folder from being removed like a file or an empty folder.
  fs::create_directory(folder.path + "bvldata2.next/x");
  buy("bvl4crates");
  EXPECT_EQ(global.crates, 5);
  end();
  // With the way free again the next start must still know of the purchase, though it couldn't be
  // written when it was made.
  fs::remove_all(folder.path + "bvldata2.next");
  start();
  EXPECT_EQ(global.crates, 5);
}

TEST_F(store, the_record_is_sealed) {
  start();
  end();
  std::string record = *file_read_all(folder.path + "data.dat");
  const size_t ads = record.find("\"ads\":r1");
  // Without this check the offset below would point outside the text.
  ASSERT_NE(ads, record.npos);
  // The text that was found has eight characters, and the last one, at 7, is the digit.
  record[ads + 7] = '0';
  ASSERT_TRUE(file_write_all(folder.path + "data.dat", record));
  start();
  EXPECT_EQ(global.adsEnabled, 1);
}

TEST_F(store, a_list_with_an_error_sells_nothing) {
  const struct {
    // Two lines come first and then three for each product. A 2 in place of 0 or 1, an empty name
    // or a missing last line gives the status -2, though the products are still counted. An empty
    // list is no error.
    const char *list, *no_ads;
    int products, status;
  } cases[] = {{"h\n1\na\n1\nA\nb\n0\nB", "a", 2, 1},  {"h\n0\na\n0\nA\n", "", 1, 1},
               {"h\n1\na\n2\nA\nb\n0\nB", "a", 2, -2}, {"h\n1\n\n1\nA", "", 1, -2},
               {"h\n1\na\n1\n", "a", 1, -2},           {"", "", 0, 1}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.list);
    end();
    // Written while no game runs, so that the next start reads it.
    ASSERT_TRUE(file_write_all(folder.path + "productList.txt", c.list));
    start();
    EXPECT_EQ(global.noAdsName, c.no_ads);
    EXPECT_EQ(global.numIAPs, c.products);
    EXPECT_EQ(iap_status(), c.status);
  }
}

TEST_F(store, no_secret_is_logged) {
  // Both outputs are caught from before the start, so what is logged while opening counts as well.
  testing::internal::CaptureStderr();
  testing::internal::CaptureStdout();
  start();
  buy("bvl4crates");
  const std::string log = testing::internal::GetCapturedStdout() + testing::internal::GetCapturedStderr();
  EXPECT_THAT(log, testing::HasSubstr("Order ID = (present)"));
  EXPECT_THAT(log, testing::Not(testing::HasSubstr("test-")));
}

// ---- the screen

struct store_screen : player {
  void SetUp() override { open("rm_garage"); }
  void open(const std::string& where) {
    enter("rm_garage", 95);  // adverts are ready after three seconds
    global.go_carshop = 1;   // the dealer's has the store's button, the garage hasn't
    // The wait for the adverts is spent in the garage, and only then does the player go where the
    // test wants him.
    if (where != "rm_garage") room_goto(room_by_name(where));
    game.step(10);
    touch(113, 24, 60);
    ASSERT_TRUE(instance_exists<ob_inappstore>());
  }
};

TEST_F(store_screen, sells_players_nothing_and_tells_what_crates_hold) {
  touch(126, 50);
  EXPECT_EQ(first<ob_inappstore>().iap_page, 0) << "there is no other page";
  // Each touch leads to the next advert, and 3 is passed over.
  for (int advert : {2, 4, 1}) {
    touch(440, 180);
    EXPECT_EQ(first<ob_inappstore>().shop_ad, advert) << "none for what can't be had";
  }
  touch(283, 305);
  EXPECT_TRUE(first<ob_message>().crate_info);
}

TEST_F(store_screen, gives_the_room_back) {
  for (const char* where : {"rm_garage", "rm_partshop", "rm_title"}) {
    SCOPED_TRACE(where);
    open(where);
    // The store uses up the escape: it closes, and the room behind it isn't left as well.
    RUN(game, "key escape tap\nstep 30\nexpect count.ob_inappstore = 0\nexpect global.back = 0");
    EXPECT_STREQ(room_name(room), where);
    touch(113, 24, 60);
    // The second way out is by touch, and it must bring the side buttons back too.
    touch(595, 70);
    EXPECT_FALSE(instance_exists<ob_inappstore>());
    EXPECT_TRUE(first<ob_sidebuttons>().is_visible);
  }
}

TEST_F(store_screen, leads_back_to_the_menu_that_opened_it) {
  enter("rm_garage", 30);
  // Opened in this way, the store belongs to the main menu, so escape leads there and not to the
  // garage.
  global.goto_iapstore = 1;
  game.step(30);
  RUN(game, "expect count.ob_inappstore = 1\nkey escape tap\nstep 60\nexpect room = rm_main_menu");
}

TEST_F(store_screen, a_video_pays_when_it_was_watched) {
  const struct {
    const char *advert, *does;
    // Money after the advert: 25000 more if it ran to its end, and nothing if it was broken off,
    // failed or stayed silent.
    int money;
  } cases[] = {{"", "step 170", 40000},
               {"", "step 30\nkey escape tap\nstep 140", 15000},
               {"fail", "step 170", 15000},
               {"silent", "step 170", 15000}};
  setting_given("developer", "1");
  for (auto& c : cases) {
    SCOPED_TRACE(std::string(c.advert) + c.does);
    setting_given("test_advert", c.advert);
    global.money = 15000;
    // A paid video sets this timer, which would carry over into the next case.
    global.reward_video_timer = 0;
    open("rm_garage");
    touch(115, 252, 3);
    RUN(game, c.does);
    EXPECT_EQ(real(global.money), c.money);
    EXPECT_EQ(global.reward_video_timer > 0, c.money > 15000);
    EXPECT_FALSE(box_is_open() || instance_exists<ob_reward_video>());
    // A second touch in the same visit must not pay, whether or not the first one did.
    touch(115, 252, 170);  // once a visit
    EXPECT_EQ(real(global.money), c.money);
    touch(595, 70);
    EXPECT_FALSE(instance_exists<ob_inappstore>());
  }
}
