// Cloud saves, leaderboards and gifts, against a server that plays the service.
#include <algorithm>

#include "game/data/database.h"
#include "game/data/decals.h"
#include "game/data/savegame.h"
#include "game/global.h"
#include "game/menu/ob_leaderboards.h"
#include "game/menu/ob_start_menu.h"
#include "game/menu/objLeaderboard.h"
#include "game/online/cloud_save.h"
#include "game/online/flox.h"
#include "game/online/objFlox.h"
#include "game/online/social.h"
#include "game/spare/gifts.h"
#include "game/spare/objToday.h"
#include "game/startup/ob_settings.h"
#include "game/ui/ob_message.h"
#include "runner/beside.h"
#include "runner/boxes.h"
#include "runner/files.h"
#include "runner/pictures.h"
#include "runner/services.h"
#include "tests/player.h"
#include "tests/small_server.h"

namespace {
// Runs the whole game against a small server in the test, which answers the pages for loading,
// saving and leaderboards with whatever a test has set. A test starts the game, passes the start
// screen and logs in; then it looks at the globals, the tables and the questions that the server
// was asked. Starting again with the same folder stands for a later day on the same machine,
// starting without one for another machine. An answer has to be set before the step that asks for
// it, or the game gets the one set earlier.
const std::string key = "Jd5yBn8FsWq3GxUe", under = "/brimvale/live/Flox/flox_";

// The game reads an answer as JSON in base64, and its own questions come in the same form.
std::string coded(const ds_map& m) { return web_page(base64_encode(json_encode(m))); }
// the save that the game has sent, as the next login gets it
ds_map kept(const question& save) {
  const ds_map sent = json_decode(base64_decode(save.body)).value_or(ds_map());
  ds_map reply = {{"save_stats", sent["save_stats"]}, {"save_car", sent["save_car"]}, {"change_player", ""}};
  // The game sends its parts as one list of four texts but reads them back under four names, from
  // save_items0 to save_items3.
  for (int i = 0; i < 4; i++) ds_map_set(reply, "save_items" + string(i), sent["save_items"].list()[i]);
  return reply;
}
}  // namespace

struct cloud : testing::Test {
  // Declared before the game, so it is destroyed after it and is still there while the game shuts
  // down.
  small_server server;
  std::unique_ptr<play> game;

  void start(const std::string& data = "") {
    // The old game has to be gone before the new one is built; a plain assignment would build the
    // new one first and have two at once.
    game = nullptr;
    setting_given("cloud_address", server.address());
    setting_given("developer", "1");
    // The & and = are there on purpose: unless they are escaped, they would add a second auth to
    // the address of a question.
    setting_given("social_test_id", "4711&auth=");
    game = std::make_unique<play>(play::options{.data = data, .paint = false});
    global.newuser = global.tutorial = 0;
    global.points = 0;
    RUN(*game, "room rm_main_menu\nstep 60");
  }
  void press_start() {
    global.start_game = first<ob_start_menu>().start = 1;
    game->step(80);
  }
  void log_in_to(const ds_map& save) {
    server.on(under + "load.php", coded(save));
    log_in();
    EXPECT_TRUE(comes([] { return global.login; }));
  }
  // Plays on until the condition holds and tells whether it did, so a wait can stand inside an
  // expectation.
  template <class Condition>
  bool comes(Condition c) {
    return play_until(*game, [&] { return bool(c()); });
  }
  void touch(real x, real y, int steps = 12) {
    // Places are given in the game's own coordinates and doubled for the window, so 320, 310 is
    // tapped at 640, 620.
    game->tap(x * 2, y * 2);
    game->step(steps);
  }
  question last() { return server.asked().back(); }
};

TEST_F(cloud, carries_everything_to_another_machine) {
  start();
  press_start();
  log_in_to({});
  global.money = 123456789;
  global.car_slot_own = 6;
  global.highscore = {412, 187, 11250, 17800, 28000, 0, 31, 7, 12};
  for (int slot = 1; slot <= 6; slot++) {
    global.car_slot[slot] = 1;
    // Neighbouring columns and neighbouring slots get different values, so a shifted column or a
    // swapped car shows: slot 2 holds 5 in column 3, slot 3 holds 6 there.
    for (int c = 0; c < car_record::columns; c++) global.car_s[slot].column(c) = slot + c;
    global.car_s[slot].rim_style = 3;
    global.car_s[slot].name = "Car " + string(slot);
  }
  db_query_insert("items", "turbo", "Big One", 100, 0, 40, 25000, 7, 3);
  // The slash in the second name can't stand in a file name, so it shows whether decals survive
  // such names on the way there and back.
  for (const char* name : {"Custom - Flames", "Custom - A/B"}) {
    db_query_insert("items", "decals", name, 100, 1, 0, 10000000, 1, 0);
    file_write_all(decal_file(name), png_write(256, 128, std::vector<uint32_t>(256 * 128).data()));
  }
  decal_load();
  global.ads_paid_away = 1;
  game->step();
  // Taken before anything is sent, as the next start replaces all of this.
  const auto parts = db_table_write("items");
  const std::string cars = ds_list_write(cars_list()), progress = ds_list_write(progress_list());
  const auto decals = global.decal_name_bank.cells;

  server.on(under + "save.php", web_page("saved"));
  touch(320, 310, 30);  // options
  touch(288, 75);       // CLOUD SAVE GAME
  touch(244, 283, 20);  // YES
  ASSERT_TRUE(comes([&] { return last().page == under + "save.php"; }));
  EXPECT_GT(global.cloud_save_timer, 8900);
  const question sent = last();
  // The digest is made over the JSON before it is put into base64, with the key appended, and the
  // id arrives escaped.
  EXPECT_EQ(sent.query, "id=4711%26auth%3D&auth=" + md5_string_utf8(base64_decode(sent.body) + key));

  start();
  server.on(under + "load.php", coded(kept(sent)));
  log_in();
  press_start();  // nothing here could be lost, so nobody is asked
  ASSERT_TRUE(comes([] { return global.cloud_did_load; }));
  EXPECT_EQ(last().body, "e30=");
  EXPECT_FALSE(instance_exists<ob_message>());
  // Texts are compared instead of single values, so a field added to the lists later is covered as
  // well.
  EXPECT_EQ(ds_list_write(progress_list()), progress);
  EXPECT_EQ(ds_list_write(cars_list()), cars);
  EXPECT_EQ(db_table_write("items").rows, parts.rows);
  EXPECT_EQ(global.decal_name_bank.cells, decals);
  EXPECT_FALSE(global.adsEnabled);
}

TEST_F(cloud, brings_the_save_at_a_later_start_too) {
  const own_folder data;
  // The lists are read from the globals, which may still hold what an earlier test has left.
  global = globals();
  global.money = 777;
  const ds_map save = {{"save_stats", ds_list_write(progress_list())}, {"save_car", ds_list_write(cars_list())}};
  start(data.path);
  press_start();
  EXPECT_TRUE(savegame_save());  // nobody has answered yet
  // Without progress on this machine the save from the cloud comes in and brings 777. One lost
  // race or one won part is enough to keep the 15000 here, and in no case is the player asked.
  const struct {
    const char* what;
    void (*happens)();
    real money;
  } cases[] = {{"a race was lost", [] { global.highscore[score::losses] = 1; }, 15000},
               {"a part was won", [] { db_query_insert("items", "turbo", "Big One", 100, 0, 40, 25000, 7, 0); }, 15000},
               {"nothing", [] {}, 777}};
  for (auto& c : cases) {
    start(data.path);
    press_start();
    c.happens();
    log_in_to(save);
    // Gives the game time to act on the login before the money is looked at.
    game->step(2);
    EXPECT_EQ(real(global.money), c.money) << c.what;
    EXPECT_FALSE(instance_exists<ob_message>()) << c.what;
  }
}

TEST_F(cloud, stays_off_when_it_was_switched_off) {
  const own_folder data;
  start(data.path);
  press_start();
  log_in_to({});
  // Each round taps the same switch once, so the first turns the services off and the second turns
  // them on again. The choice has to outlast a save, a restart and a login.
  for (const bool on : {false, true}) {
    touch(320, 310, 30);  // options
    touch(280, 272);      // Cloud Services
    touch(480, 325, 30);  // OK
    EXPECT_TRUE(savegame_save());
    start(data.path);
    press_start();
    log_in_to({});
    EXPECT_EQ(global.cloud_enable, on);
  }
}

// in every state: while logging in, saving, and asking for a page
TEST_F(cloud, survives_a_bad_line) {
  start();
  press_start();
  // A login alone must not bring a save in here, as the lists are compared at the end of each
  // round.
  global.cloud_auto_load = 0;
  global.cloud_enable = 1;
  const struct {
    const char* what;
    std::string answer;
  } cases[] = {{"error page", web_page("<html>no</html>", "500 No")},
               {"cut off", "HTTP/1.1 200 OK\r\nContent-Length: 500\r\n\r\ne30="},
               {"noise", std::string("\0\xFF\r\n", 4)},
               {"another page", web_page("<html>Welcome to the hotel</html>")},
               {"nobody", ""}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    const std::string before = ds_list_write(progress_list()) + ds_list_write(cars_list());
    for (const char* page : {"load.php", "save.php", "leaderboard.php"}) server.on(under + page, c.answer);
    auto& client = first<objFlox>();
    flox_player_login_key("4711");
    // The request number goes back to zero when the request is over, whether it went well or not.
    EXPECT_TRUE(comes([&] { return !client.vflox_ridDataLoad; }));
    EXPECT_FALSE(global.login || flox_entity_has(client.dflox_mapPlayer, "save_stats"));
    EXPECT_FALSE(savegame_flox("all"));  // what nobody has read isn't written over

    // None of these answers lets the player in, so the login is set by hand to get as far as
    // saving.
    global.login = global.facebook_did_login = 1;
    EXPECT_TRUE(savegame_flox("all"));
    // A failed upload has to bring the timer down to zero so that the game may try again; after
    // one that counts as done it is still running.
    global.cloud_save_timer = 9000;
    EXPECT_FALSE(savegame_flox("all"));  // one at a time
    EXPECT_TRUE(comes([&] { return !client.vflox_ridDataSave; }));
    EXPECT_EQ(global.cloud_save_timer > 0, std::string("another page") == c.what);  // what it says isn't read
    boxes_close();

    auto& list = instance_create<objLeaderboard>(0, 0);
    EXPECT_TRUE(comes([] { return !instance_exists<objLeaderboardLoader>(); }));
    EXPECT_EQ(list.error, "Request failed#Tap here to try again.");
    list.instance_destroy();
    EXPECT_EQ(ds_list_write(progress_list()) + ds_list_write(cars_list()), before);
    // Undoes the login made by hand, or the next round would find the player logged in before
    // anybody has answered.
    flox_player_logout();
    global.login = 0;
  }
  // The fields have the right names but the wrong contents: a text that is no list, a number and a
  // list where texts belong. The login succeeds, and only loading has to refuse them.
  log_in_to({{"save_car", "x"}, {"save_stats", 7}, {"save_items0", ds_list{}}});
  const std::string before = ds_list_write(progress_list()) + db_table_write("items").rows;
  savegame_flox_load();
  EXPECT_EQ(ds_list_write(progress_list()) + db_table_write("items").rows, before);
  EXPECT_FALSE(global.cloud_did_load);
}

TEST_F(cloud, a_damaged_list_of_parts_refuses_the_whole_save) {
  start();
  press_start();
  const auto parts = db_table_write("items");
  ds_map save = {{"save_stats", ds_list_write(progress_list())},
                 {"save_car", ds_list_write(cars_list())},
                 {"save_items0", parts.rows.substr(0, parts.rows.size() / 2)},
                 {"save_items1", parts.ids},
                 {"save_items2", parts.columns},
                 {"save_items3", parts.types}};
  // The save was written before this and holds 15000, so the money tells whether it was loaded.
  global.money = 5;
  const auto money_after_load = [&] {
    // save is captured by reference, so the second call sends it without the parts that were
    // deleted in between.
    server.on(under + "load.php", coded(save));
    flox_player_login_key("4711");
    EXPECT_TRUE(comes([] { return global.login; }));
    savegame_flox_load();
    return real(global.money);
  };
  // The progress in the save is sound, yet it isn't taken over without its parts.
  EXPECT_EQ(money_after_load(), 5);
  EXPECT_TRUE(box_is_open());

  for (int n = 0; n < 4; n++) ds_map_delete(save, "save_items" + string(n));
  EXPECT_EQ(money_after_load(), 15000) << "one without parts is whole";
  // A save without parts leaves those of this machine alone.
  EXPECT_EQ(db_table_write("items").rows, parts.rows);
}

TEST_F(cloud, welcomes_a_player_without_a_save) {
  start();
  server.on(under + "load.php", web_page(""));
  flox_player_login_key("4711");
  // Waits for the end of the request and not for the login, which must not come.
  EXPECT_TRUE(comes([] { return !first<objFlox>().vflox_ridDataLoad; }));
  EXPECT_FALSE(global.login) << "nobody has said that there is none";
  // An empty map or list is a clear answer that there is no save, unlike an empty page, which
  // might as well be a failure.
  for (const char* nothing : {"{}", "[]"}) {
    server.on(under + "load.php", web_page(base64_encode(nothing)));
    flox_player_login_key("4711");
    EXPECT_TRUE(comes([] { return global.login; })) << nothing;
    EXPECT_FALSE(flox_entity_has(flox_player_get(), "save_stats"));
  }
}

TEST_F(cloud, the_save_there_gets_the_gift_too) {
  start();
  press_start();
  const ds_list stored = progress_list();
  log_in_to({{"save_stats", ds_list_write(stored)},
             {"save_car", ds_list_write(cars_list())},
             {"change_player", "moneyadd500"}});
  // Makes the two saves differ: 100 here and 15000 there. The gift of 500 then has to give 600 and
  // 15500, which shows that neither is copied over the other.
  global.money = 100;
  global.cloud_auto_load = 0;
  // The first try to mark the gift as taken fails, yet the player has the money at once.
  server.on(under + "save.php", web_page("", "503 Busy"));
  RUN(*game, "room rm_garage\nstep 5");
  EXPECT_EQ(real(global.money), 600);
  EXPECT_TRUE(comes([&] { return !first<objFlox>().vflox_ridDataSave; }));
  server.on(under + "save.php", web_page("saved"));
  // The game tries again by itself; nothing here asks for it.
  EXPECT_TRUE(comes([] { return !global.player_change_unsent; }));
  const ds_map sent = *json_decode(base64_decode(last().body));
  EXPECT_EQ(sent["change_player"], "DONE");
  EXPECT_EQ(real(ds_list_read(sent["save_stats"].text()).value_or(ds_list())[13]), 15500);
}

TEST_F(cloud, a_gift_is_paid_once_though_it_cant_be_marked) {
  const own_folder data;
  global = globals();
  const ds_map save = {{"save_stats", ds_list_write(progress_list())},
                       {"save_car", ds_list_write(cars_list())},
                       {"change_player", "moneyadd500"}};
  const auto uploads = [&] { return std::ranges::count(server.asked(), under + "save.php", &question::page); };
  // Atomic, so that the server may set it from a thread of its own.
  std::atomic<bool> too_early = false;
  server.on(under + "save.php", [&](const question&) {
    // Looks into the save on disk at the moment the upload arrives: entry 13 is the money and has
    // to include the 500 already. Otherwise a crash in between could lose a gift that the cloud
    // takes for paid.
    const auto saved = ds_list_read(string_load_text(data.path + "bvldata2")).value_or(ds_list());
    if (real(saved[13]) != 15500) too_early = true;
    return web_page("", "503 Busy");
  });
  for (int n = 0; n < 2; n++) {
    start(data.path);
    press_start();
    global.cloud_auto_load = 0;
    log_in_to(save);
    // Four visits to the garage in two sessions meet the same unmarked gift, and it may be paid
    // only at the first.
    for (int saves = 0; saves < 2; saves++) {
      RUN(*game, "room rm_garage\nstep 5");
      // Waits for the work that runs beside the game, such as writing the save, before the next
      // visit.
      beside_wait();
    }
    EXPECT_EQ(real(global.money), 15500);
  }
  const auto before = uploads();
  // The short sleeps add up to at least 0.3 seconds, so answers have time to arrive between the
  // steps.
  for (int n = 0; n < 600; n++) game->step(), usleep(500);
  EXPECT_LE(uploads() - before, 6) << "pauses grow";
  EXPECT_FALSE(too_early) << "the cloud hears of a gift that isn't saved here yet";

  server.on(under + "save.php", web_page("saved"));
  EXPECT_TRUE(comes([] { return !global.player_change_unsent; }));
  const ds_map sent = *json_decode(base64_decode(last().body));
  EXPECT_EQ(real(ds_list_read(sent["save_stats"].text()).value_or(ds_list())[13]), 15500);
  // The note of the gift keeps it from being paid twice, so it has to go once the cloud has marked
  // it; a second gift of 500 would be taken for the first.
  EXPECT_EQ(global.gift_taken, "") << "the next one may be alike";
}

// The time is in thousandths of a second, so 12345 is shown as 12.345.
static ds_map driver(const std::string& name, const std::string& id = "", real time = 12345) {
  return {{"playerId", id}, {"playerName", name}, {"value", time}, {"country", "se"}};
}

// Brings each test as far as the main menu, without a login. open then taps the leaderboards and
// waits until the first page is there, so its answer has to be set before.
struct boards : cloud {
  void SetUp() override {
    start();
    press_start();
  }
  void open() {
    touch(109, 24, 40);
    ASSERT_TRUE(comes([] { return instance_exists<objLeaderboard>() && !instance_exists<objLeaderboardLoader>(); }));
    game->step(10);  // it slides into its place
  }
  const objLeaderboard& list() { return first<objLeaderboard>(); }
};

TEST_F(boards, list_drivers_with_class_place_and_time) {
  // The class stands behind a star in the name. Without a star it becomes 886, with one that has
  // no usable number 872; the entry that isn't even a map still gets a row.
  ds_list drivers = {driver("Ann*417"),           driver("Bo"), driver("Cy*nan"), driver("*x"), driver("D#\n*-1e9"), 5,
                     driver("Me*950", "me", 9876)};
  while (drivers.size() < 250) ds_list_add(drivers, driver("Filler*1"));
  ds_map_set(std::get<ds_map>(drivers.items[1].held), "country", "the united states");
  server.on(under + "leaderboard.php", coded({{"score", drivers}}));
  // Set before the page is asked for, so that the seventh row is recognised as the player's own.
  first<objFlox>().vflox_playerId = "me";
  open();
  EXPECT_EQ(json_encode(*json_decode(base64_decode(last().body))),
            R"({"leaderboard":"quartermile","scope":"allTime"})");
  ASSERT_EQ(list().scores.size(), 200u);
  const real classes[] = {417, 886, 872, 872, 872, 886, 950};
  for (int i = 0; i < 7; i++) EXPECT_EQ(list().scores[size_t(i)].car_class, classes[i]) << i;
  EXPECT_EQ(list().scores[4].name, "D");
  EXPECT_EQ(list().scores[1].country.substr(0, 3), "THE");
  EXPECT_LT(string_width(list().scores[1].country), 70) << "the time stands beside it";
  // Times are filled up with a space to six characters, which puts the points below each other.
  EXPECT_EQ(list().scores[0].time + list().scores[6].time + list().scores[0].country, "12.345 9.876SE");
  EXPECT_EQ(list().leaderboard_msg, "You placed on this leaderboard! (7)");
  EXPECT_EQ(global.name_bank[1], "ÄBo");
}

TEST_F(boards, coast_when_they_are_flicked) {
  ds_list drivers;
  while (drivers.size() < 100) ds_list_add(drivers, driver("Filler*1"));
  server.on(under + "leaderboard.php", coded({{"score", drivers}}));
  open();
  RUN(*game, "key down down\nstep 5\nkey down up");
  EXPECT_GT(list().rows.place, 0) << "the arrow keys lead where they point";
  RUN(*game, "drag 640 500 640 300 4");
  // The place at the moment the finger lifts; what comes on top of it is the list gliding on by
  // itself.
  const real let_go = list().rows.place;
  game->step(15);
  EXPECT_GT(list().rows.place, let_go + 100);
}

TEST_F(boards, never_show_another_boards_page) {
  // The server puts the question into the driver's name, so a row tells which page it came from.
  server.on(under + "leaderboard.php", [](const question& q) {
    const auto asked = *json_decode(base64_decode(q.body));
    return coded({{"score", ds_list{driver(asked["leaderboard"].text() + " " + asked["scope"].text())}}});
  });
  open();
  EXPECT_EQ(list().scores[0].name, "quartermile allT");  // as much as fits
  // Holds the answers back, so that the taps below change the board while a page is still on its
  // way.
  server.waits = true;
  touch(128, 152);     // THIS WEEK
  touch(135, 273);     // class X
  touch(135, 273);     // class R2
  touch(456, 78, 25);  // half mile
  server.waits = false;
  ASSERT_TRUE(comes([&] { return !list().scores.empty(); }));
  EXPECT_EQ(list().leaderboardId, "r2-half");
  EXPECT_EQ(list().scores[0].name, "r2-half allTime");
  // One question for the opening, one for the page that was held back and one for the last choice;
  // the boards passed in between are never asked for.
  EXPECT_EQ(server.asked().size(), 3u);
}

TEST_F(boards, fail_in_a_sentence_and_try_again) {
  server.on(under + "leaderboard.php", web_page("Closed for repairs."));
  open();
  // A plain sentence from the server is shown to the player, while the page full of tags in
  // survives_a_bad_line gave only the general message.
  EXPECT_EQ(list().error, "Closed for repairs.#Tap here to try again.");
  server.on(under + "leaderboard.php", coded({{"score", ds_list{driver("Ann")}}}));
  touch(320, 180);
  ASSERT_TRUE(comes([&] { return !list().scores.empty(); }));
  EXPECT_EQ(list().error, "");
  server.on(under + "leaderboard.php", web_page("", "500 No"));
  touch(128, 152);  // THIS WEEK has no page yet, ALL TIME still has its last one
  ASSERT_TRUE(comes([&] { return !list().error.empty(); }));
  // Rows of the last board must not stay below the error.
  EXPECT_TRUE(list().scores.empty());
  touch(128, 116);
  // The server still fails here, so these rows can only be the ones kept from before.
  ASSERT_TRUE(comes([&] { return !list().scores.empty(); }));

  touch(480, 327);  // OK
  EXPECT_FALSE(instance_exists<ob_leaderboards>() || instance_exists<objLeaderboard>());
}

TEST_F(boards, can_stand_without_the_panel) {
  server.on(under + "leaderboard.php", coded({{"score", ds_list{}}}));
  instance_create<objLeaderboard>(0, 0);
  // The button is created and pressed directly, since there is no panel to tap.
  instance_create<objWeek>(0, 0).mouse_pressed(mb_left);
  game->step();
  EXPECT_EQ(list().scope, "thisWeek");
  EXPECT_EQ(first<objWeek>().image_index, 0);
  instance_create<objPostScore>(0, 0).post("Tester");
  ASSERT_TRUE(comes([&] { return !first<objFlox>().vflox_ridScorePost; }));
  std::string posted;  // the question for the page may come after it
  for (auto& asked : server.asked())
    if (asked.page == under + "score.php") posted = asked.body;
  EXPECT_EQ((*json_decode(base64_decode(posted)))["nick"], "Tester");
}

TEST_F(cloud, gifts_tell_what_they_are) {
  start();
  const auto boxes = [] {
    int count = 0;
    for (; box_is_open(); count++) {
      // One stroke of enter closes one box, so the number of rounds is the number of boxes.
      raw_key(vk_enter, true), raw_key(vk_enter, false);
      input_read();
      boxes_step();
    }
    return count;
  };
  scrfbgiftComplete({});
  EXPECT_EQ(boxes(), 1);
  ds_map gift = {{"id", 3}, {"IDother", ""}, {"IDitem", 12}, {"IDtype", "turbo"}};
  scrfbgiftComplete(gift);
  EXPECT_EQ(boxes(), 2);
  // The spelling differs from the key that is checked at the end: one is read from the gift, the
  // other is written into it by scrgiftUpdate. Making them alike here would test something else.
  ds_map_set(gift, "Recieved", "true");
  scrfbgiftComplete(gift);
  EXPECT_EQ(boxes(), 3);
  scrgiftUpdate(gift);
  EXPECT_EQ(boxes(), 2);
  EXPECT_EQ(gift["Received"], "true");
}
