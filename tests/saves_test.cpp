// What a player has earned is there again, whatever happens to the files.
#include <gmock/gmock.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <map>

#include "content/cars.h"
#include "content/parts.h"
#include "game/data/database.h"
#include "game/data/deals.h"
#include "game/data/decals.h"
#include "game/data/ob_database.h"
#include "game/data/part_cells.h"
#include "game/data/savegame.h"
#include "game/global.h"
#include "runner/files.h"
#include "runner/loop.h"
#include "runner/services.h"
#include "tests/own_folder.h"
#include "tests/play.h"

namespace fs = std::filesystem;

// Saves a game into a folder of its own, harms or interrupts what was written, starts again and
// compares what comes back. The fixture's restart() stands in for a new process: it clears the
// globals, loads progress, then cars, then creates the object that brings the parts, so a value
// that survives it came from the files. Progress, cars and parts lie in separate files that have
// to agree, which is why many tests spoil one and look at the others too. Message boxes outlive a
// restart, so tests close them by hand before asking whether a new one appeared.
constexpr int stock = std::size(part_types);  // a part of each type comes with the first car

struct saves : testing::Test {
  own_folder own;
  // File names are appended to this without a separator, so the path has to end with a slash. It
  // is copied from own, which therefore must be declared first.
  std::string folder = own.path;
  void SetUp() override {
    // The loads find their files by bare name in the folder opened here, so this has to come
    // before restart().
    files_open(folder, folder);
    restart();
  }
  void TearDown() override {
    // Boxes and instances live outside the fixture; one left open here would still answer
    // box_is_open() in the next test.
    boxes_close();
    instance_destroy_all<ob_database>();
    instances_forget_dead();
  }

  // as the game starts
  void restart() {
    // Without fresh globals, a file that fails to load would leave the old values in memory and a
    // test would pass on them.
    global = globals();
    savegame_load();
    savegame_load_car();
    instance_destroy_all<ob_database>();
    instances_forget_dead();
    instance_create<ob_database>(0, 0);
  }
  // The temporary stream is closed at the end of the statement, so the whole content can be read
  // back by the next one. What the file held before is dropped.
  void write(const std::string& name, const std::string& content) { std::ofstream(folder + name) << content; }
  void write(const std::string& name, const ds_list& list) { write(name, ds_list_write(list)); }
  // A file that can't be read gives a word instead of an empty string, so that it is not taken for
  // an empty file.
  std::string content(const std::string& name) { return file_read_all(name).value_or("missing"); }
  // Counts names that begin with part. "bvldata2.damaged" therefore also finds further copies with
  // something added to the name, and an empty part counts the whole folder.
  int files_like(const std::string& part) {
    int count = 0;
    for (auto& entry : fs::directory_iterator(folder)) count += entry.path().filename().string().find(part) == 0;
    return count;
  }
};

TEST_F(saves, progress_and_cars_come_back) {
  EXPECT_EQ(global.cloud_auto_load, 1);  // nothing here: the cloud may have something
  // This is 2^53 + 1, the first whole number a double can't hold: money that passed through one on
  // its way to the file would come back as ...992.
  global.money = 9007199254740993;
  global.highscore = {450, 151.5, 12345.25, 4, 5, 6, 7, 8, 900};
  global.name = "Zoë \"#1\"";
  // The chosen slot must also be an owned one, or loading would pick another slot than 5.
  global.car_slot[5] = global.car_slot[2] = 1;
  global.car_sel = 5;
  global.kmh = 1;
  global.car = 77;
  global.car_s[5].car = 77;
  global.car_s[5].name = "";
  global.car_s[6].gear_3 = 1.23456789;
  ASSERT_TRUE(savegame_save());
  // One leading item, then the columns of six cars in a row: slot s begins at item 1 + (s - 1) *
  // columns.
  EXPECT_EQ(int(cars_list().items.size()), 1 + 6 * car_record::columns);
  restart();
  EXPECT_EQ(global.money.n, 9007199254740993);
  EXPECT_EQ(global.moneyprevious.n, 9007199254740993);
  EXPECT_THAT(global.highscore.cells, testing::ElementsAre(450, 151.5, 12345.25, 4, 5, 6, 7, 8, 900));
  EXPECT_EQ(global.name, "Zoë \"#1\"");
  EXPECT_EQ(global.car_sel, 5);
  EXPECT_EQ(global.kmh, 1);
  EXPECT_EQ(global.car, 77);
  EXPECT_EQ(global.car_s[5].name, "name me !");
  EXPECT_EQ(double(global.car_s[6].gear_3), 1.23456789);

  // a prize that is still on the result screen counts
  global.money = 100;
  // 100 + 2500.5 makes 2600.5, of which 2600 comes back: winnings are added on saving and the half
  // is not kept.
  global.winnings = 2500.5;
  savegame_save();
  restart();
  EXPECT_EQ(global.money.n, 2600);
}

// Money, a car and a part change together. How often each of them did:
struct deals : saves {
  // Touches each of the three files once, so that equal counts mean that the files are from the
  // same save. The last number of the new row is the slot that wears the part.
  void deal() {
    global.money += 1000;
    global.car_s[1].nos_hp += 1;
    db_query_insert("items", "nos", "Bottle", 100, 50, 0, 1000, 1, 1);
  }
  // Drops what is only in memory and counts the deals found in the files. A new player has 15000,
  // so after two deals 17000 / 1000 - 15 gives 2, next to 2 for nos_hp and 2 rows beyond the stock
  // parts.
  std::array<real, 3> saved() {
    restart();
    return {global.money.n / 1000 - 15, global.car_s[1].nos_hp, db_table_size("items") - stock};
  }
  using counts = std::array<real, 3>;
};

TEST_F(deals, are_saved_whole_or_not_at_all) {
  deal();
  ASSERT_TRUE(savegame_save());
  for (auto* name : {"bvldatb.gdb.next", "bvldata.kept.next"}) {
    deal();
    // A directory can't be opened for writing, so the save fails at this file, once for one of the
    // game's own files and once for the kept copy.
    fs::create_directory(folder + name);  // in the way
    EXPECT_FALSE(savegame_save());
    // The failed deal is gone from all three, and because saved() has reloaded the old state, the
    // next round starts from one deal again.
    EXPECT_EQ(saved(), (counts{1, 1, 1}));
    fs::remove(folder + name);
  }

  // killed before all was written, and after
  for (auto* name : {"bvldata2", "bvldatb.gdb"}) fs::copy(folder + name, folder + name + ".next");
  deal();
  ASSERT_TRUE(savegame_save());
  // Builds a save that was killed while its files were moved into place: the parts are already
  // there, the cars exist only as .next, and progress has a good .next beside an empty file. The
  // mark bvldata.complete says that the .next files are whole, so loading has to finish the move
  // and arrive at the second deal.
  fs::rename(folder + "bvldatc2", folder + "bvldatc2.next");
  write("bvldata2.next", content("bvldata2"));
  write("bvldata2", "");
  write("bvldata.complete", "");
  EXPECT_EQ(saved(), (counts{2, 2, 2}));
  // The empty prefix counts everything in the folder, so a .next file or mark left behind would
  // show up here.
  EXPECT_EQ(files_like(""), 4);
}

TEST_F(deals, survive_a_kill) {
  deal();
  auto begun = std::chrono::steady_clock::now();
  ASSERT_TRUE(savegame_save());
  // The kill is timed by how long a save takes on this machine, since a fixed delay would mostly
  // hit the same moment.
  std::chrono::duration<double, std::micro> one_save = std::chrono::steady_clock::now() - begun;
  const char* asked = getenv("KILLS");  // more than a few, for a long trial
  const int rounds = asked ? atoi(asked) : 30;
  int last = 1;
  // Goes on past the asked rounds, up to 300, as long as no child has got a save through;
  // otherwise the test could end without having tried anything.
  for (int round = 0; round < rounds || (last == 1 && round < 300); round++) {
    if (last == 1 && round % 10 == 9) one_save *= 2;  // a busy machine: nothing has been saved so far
    pid_t child = fork();
    if (child == 0) {
      // The child leaves with _exit so that it doesn't run the test program's own clean-up or
      // report results a second time.
      if (!freopen("/dev/null", "w", stderr)) _exit(1);
      for (;;) deal(), savegame_save();
    }
    // The waits spread from 0.3 saves in round 0 to 0.3 + 9 * 0.27 = 2.73 saves in round 9, so
    // that kills fall before, within and after the first save.
    usleep(useconds_t(one_save.count() * (0.3 + round % 10 * 0.27)));
    kill(child, SIGKILL);
    // The child must be gone before the files are read, or it could still be writing them.
    waitpid(child, nullptr, 0);
    counts now = saved();
    ASSERT_EQ(now, (counts{now[0], now[0], now[0]})) << round;
    // A kill may lose the deal in progress but never one that an earlier round found in the files.
    ASSERT_GE(now[0], last);
    ASSERT_EQ(files_like("bvldata2.damaged"), 0);
    last = int(now[0]);
  }
  EXPECT_GT(last, 1);
}

TEST_F(saves, cut_files) {
  global.money = 777;
  global.car_s[1].car = 99;
  savegame_save();
  // With the kept copy there, a cut file would be replaced from it and the loads below would see
  // 777 and 99 again.
  fs::remove(folder + "bvldata.kept");  // as older games leave it
  for (auto* name : {"bvldata2", "bvldatc2"}) {
    auto whole = content(name);
    // Tries every length from 0 to one byte short of the whole, so no cut may pass for a complete
    // file.
    for (size_t length = 0; length < whole.size(); length++) {
      write(name, whole.substr(0, length));
      global = globals();
      savegame_load(), savegame_load_car();
      // Only one of the two files is cut at a time. The other still loads, so it is enough that
      // both values are not there together.
      ASSERT_EQ(global.money.n == 777 && global.car_s[1].car == 99, false) << name << length;
      ASSERT_EQ(global.car_s[2].car, 15);
      ASSERT_FALSE(file_exists(name));
      ASSERT_EQ(content(name + std::string(".damaged")), whole.substr(0, length));
      // Makes room for the next length; otherwise the next damaged copy would need another name
      // and the check above would read the old one.
      fs::remove(folder + name + ".damaged");
    }
    write(name, whole);
  }
  EXPECT_TRUE(box_is_open());
  restart();
  EXPECT_EQ(global.money.n, 777);

  // an earlier damaged file is not lost either
  for (int i = 0; i < 2; i++) write("bvldata2", "rubbish"), savegame_load();
  // The same rubbish was put aside twice, and the second copy must not replace the first.
  EXPECT_EQ(files_like("bvldata2.damaged"), 2);
}

TEST_F(saves, one_bad_file_takes_all_back_to_the_last_save) {
  // Taken before anything changes, so this is a valid cars file that doesn't belong to the save
  // below.
  const auto older_cars = ds_list_write(cars_list());
  global.money = 777;
  global.car_s[1].car = 99;
  global.own_rewards = {{"spins", 4}};
  give_part("turbo", 3);
  const real parts = db_table_size("items");
  savegame_save();
  // Harm 0 puts a directory in the file's place, 1 flips one bit in the middle, 2 empties the file
  // and 3 leaves it missing.
  const auto spoil = [&](const std::string& name, int harm) {
    auto bytes = content(name);
    fs::remove(folder + name);
    if (harm == 0) fs::create_directory(folder + name);
    if (harm == 1) bytes[bytes.size() / 2] ^= 1, write(name, bytes);
    if (harm == 2) write(name, "");
  };
  for (auto* name : {"bvldata2", "bvldatc2", "bvldatb.gdb", "rewards.dat"})
    for (int harm = 0; harm < 4; harm++) {
      SCOPED_TRACE(name + std::to_string(harm));
      // The cars are readable but old, so loading file by file would give the wrong car. Car 99
      // below shows that one bad file makes all of them come from the kept copy.
      write("bvldatc2", older_cars);
      spoil(name, harm);
      boxes_close();
      restart();
      EXPECT_TRUE(box_is_open());
      EXPECT_EQ(global.money.n, 777);
      EXPECT_EQ(global.car_s[1].car, 99);
      EXPECT_EQ(db_table_size("items"), parts);
      EXPECT_EQ(global.own_rewards["spins"], 4);
      // A missing file (harm 3) leaves nothing to put aside.
      EXPECT_EQ(fs::exists(folder + name + ".damaged"), harm < 3);
      fs::remove_all(folder + name + ".damaged");
      boxes_close();
      // The second start must be quiet: the first one has to have written the restored state back,
      // not just loaded it.
      restart();
      EXPECT_FALSE(box_is_open());
      EXPECT_TRUE(savegame_save());
    }
}

TEST_F(saves, without_the_key_only_rewards_begin_anew) {
  global.money = 777;
  global.own_rewards = {{"spins", 4}};
  savegame_save();
  fs::remove(folder + "seal.key");
  // The first start finds no key, the second a new one that doesn't fit the old rewards. Neither
  // may open a box or touch the money.
  for (int start = 0; start < 2; start++) {
    restart();
    EXPECT_FALSE(box_is_open());
    EXPECT_EQ(global.money.n, 777);
    EXPECT_TRUE(global.own_rewards.entries.empty());
    ds_map_secure_save({}, "data.dat");  // makes a new key
  }
  // The prefix also matches names with something added, so there is one file of rewards after both
  // starts: neither deleted nor multiplied.
  EXPECT_EQ(files_like("rewards.dat"), 1);
  global.own_rewards = {{"spins", 1}};
  savegame_save();
  restart();
  EXPECT_EQ(global.own_rewards["spins"], 1);
}

// The last good state waits for room on the disk, and a new set of parts would take its place.
TEST_F(saves, nothing_is_begun_anew_while_saving_is_off) {
  fs::remove(folder + "bvldatb.gdb");
  global.saving = 0;
  instance_create<ob_database>(0, 0);
  savegame_save();
  // The stock parts are there to play with, but only in memory.
  EXPECT_EQ(db_table_size("items"), stock);
  EXPECT_FALSE(file_exists("bvldatb.gdb"));
}

// What can't be read may be whole, so the game doesn't begin at all.
TEST(unread_saves, stay_as_they_are) {
  own_folder own;
  // Opening this works, but reading from its start gives an input error, unlike a missing or
  // damaged file.
  fs::create_symlink("/proc/self/mem", own.path + "bvldatc2");  // fails as a bad disk does
  // The game runs in a child process here, so its exit with code 1 doesn't end the tests.
  EXPECT_EXIT(play({.data = own.path, .paint = false}), testing::ExitedWithCode(1), "can't read .*bvldatc2");
  // Still one entry: nothing was put aside as damaged and no new save was begun beside it.
  EXPECT_EQ(std::distance(fs::directory_iterator(own.path), {}), 1);
  EXPECT_TRUE(fs::is_symlink(own.path + "bvldatc2"));
}

TEST_F(saves, hostile_and_foreign_values) {
  auto progress = progress_list(), cars = cars_list();
  progress.items[0] = 4000;    // car
  progress.items[2] = "12";    // level
  progress.items[5] = 901;     // tournament wins
  progress.items[13] = -5;     // money
  progress.items[28] = 1e300;  // car_slot_own
  progress.items[29] = 40;     // car_sel
  // Slot 1 is no longer owned and slot 3 is, so the impossible choice of slot 40 has to end at 3.
  progress.items[31] = 0, progress.items[33] = 1;
  progress.items[37] = std::string(5000, 'x');
  progress.items[45] = 500;  // player_skin
  progress.items.push_back("of a later version");
  cars.items[1] = car_models;
  // The first column of slot 3: two cars of columns items each, after the leading item. The global
  // car must become this 42, not the 4000 above.
  cars.items[2 * car_record::columns + 1] = 42;
  write("bvldata2", progress), write("bvldatc2", cars);
  restart();
  EXPECT_EQ(global.level, 12);
  // One above the 900 that comes back unchanged in the first test.
  EXPECT_EQ(global.highscore[8], 25);
  EXPECT_EQ(global.money.n, 0);
  EXPECT_EQ(global.car_slot_own, 6);
  EXPECT_EQ(global.car_sel, 3);
  EXPECT_EQ(global.car, 42);
  EXPECT_LT(global.name.size(), 100u);
  EXPECT_EQ(global.player_skin, 0);
  EXPECT_EQ(global.car_s[1].car, 53);
  EXPECT_EQ(global.car_s[1].name, "aloha");

  // other versions store more columns a car, or fewer
  for (int columns : {45, 60}) {
    ds_list other = {0};
    for (int slot = 1; slot <= 6; slot++)
      for (int c = 0; c < columns; c++)
        ds_list_add(other, c == 0 ? value(slot * 10) : c == 7 ? value(3) : c == 40 ? value("mine") : value(c));
    write("bvldatc2", other);
    restart();
    for (int slot = 1; slot <= 6; slot++) {
      EXPECT_EQ(global.car_s[slot].car, slot * 10);
      EXPECT_EQ(global.car_s[slot].name, "mine");
      // The final drive is column 51. It holds its own number in the wide file and is absent in
      // the narrow one, where the default 3.54 stays.
      EXPECT_EQ(global.car_s[slot].final_drive, columns == 45 ? 3.54 : 51);
    }
  }

  // a slot without a car
  progress.items[29] = 2, progress.items[0] = 7;
  write("bvldata2", progress);
  restart();
  EXPECT_EQ(global.car_sel, 3);
  EXPECT_EQ(global.car, global.car_s[3].car);

  // A well-formed list without items counts as damaged, not as a player with nothing.
  write("bvldata2", ds_list{});
  restart();
  EXPECT_EQ(global.money.n, 15000);
  EXPECT_EQ(files_like("bvldata2.damaged"), 1);
}

TEST_F(saves, older_form) {
  global.money = 5;
  savegame_save();
  global.money = 123456;
  auto old_text = ds_list_write(progress_list());
  // Leaves the newer file with 5 beside an older one with 123456, so the money tells which was
  // read.
  auto old = [&] { string_save_encrypted(old_text, folder + "bvldata"); };

  // it wins and is written anew
  old(), restart();
  EXPECT_EQ(global.money.n, 123456);
  EXPECT_FALSE(file_exists("bvldata"));
  // Now the value can only come from the new form, as the old file is gone.
  restart();
  EXPECT_EQ(global.money.n, 123456);

  // damaged: what the new form held is used
  old();
  auto bytes = content("bvldata");
  bytes[20] ^= 1;
  write("bvldata", bytes);
  restart();
  EXPECT_EQ(global.money.n, 123456);
  EXPECT_EQ(content("bvldata.damaged"), bytes);

  // it stays as long as its content stands nowhere else
  old();
  // The old file is now the only one with the progress. As the new form can't be written, deleting
  // the old one would lose it.
  fs::remove(folder + "bvldata2");
  fs::create_directory(folder + "bvldata2.new");  // in the way of every write
  restart();
  EXPECT_EQ(global.money.n, 123456);
  EXPECT_TRUE(file_exists("bvldata"));
  fs::remove(folder + "bvldata2.new");
  EXPECT_TRUE(savegame_save());
  EXPECT_FALSE(file_exists("bvldata"));
}

// All cars wear the stock part of a type that is younger than they are.
TEST_F(saves, from_before_there_were_brakes) {
  const real turbo = give_part("turbo", 3);
  ASSERT_TRUE(fit(turbo, 1));
  ASSERT_TRUE(db_record_delete("items", fitted_part("brakes", 1)));
  savegame_save();
  restart();
  // The turbo was added, the brakes were deleted and given back: one row more than stock.
  EXPECT_EQ(db_table_size("items"), stock + 1);
  auto brakes = find_item(fitted_part("brakes", 1));
  ASSERT_TRUE(brakes);
  EXPECT_EQ(brakes->name, "Brakes (Stock)");
  EXPECT_EQ(fitted_part("turbo", 1), turbo);
  restart();
  EXPECT_EQ(db_table_size("items"), stock + 1) << "once is enough";
}

TEST_F(saves, a_car_from_when_every_boot_kept_its_lip) {
  global.car_slot[2] = 1;
  global.car_s[2].car = 1;
  db_record_update("items", fitted_part("spoiler", 2), "name", "Spoiler (Stock)");
  savegame_save();
  restart();
  EXPECT_EQ(global.car_s[2].spoiler, stock_spoiler);
  // The lip is given once. A start that gave it at every load would undo what the player took off.
  EXPECT_TRUE(take_off("spoiler", 2));
  savegame_save();
  restart();
  EXPECT_EQ(global.car_s[2].spoiler, 0) << "it has been taken off";
}

TEST_F(saves, parts) {
  // a new player
  EXPECT_EQ(db_table_size("items"), stock);
  EXPECT_EQ(part_rows("items", "rims")[0].name, "VX Stance (Basic)");
  // Each row says which slot wears it, so a sum equal to the number of rows fits all of them
  // sitting on slot 1.
  EXPECT_EQ(db_query_calc(db_query_select("items"), "sum", "equiped", true), stock);
  for (auto& [type, number, hp, weight] : all_part_cells) {
    if (!weight) continue;
    EXPECT_EQ(global.car_s[1].*weight, type->stock.weight) << type->name;
  }
  EXPECT_GT(db_table_size("shop"), 700);
  EXPECT_TRUE(file_exists("bvldatb.gdb"));

  db_query_insert("items", "turbo", "Mine", 100, 10, 110, 1000, 9, 2);
  db_query_insert("items", "nos", "Lost", 100, 10, 110, 1000, 9, 77);
  global.car_s[1].exhaust_weight = 5;
  savegame_save();
  restart();
  EXPECT_EQ(db_table_size("items"), stock + 2);
  EXPECT_EQ(db_record_get("items", stock + 1, "name"), "Mine");
  EXPECT_EQ(db_record_get("items", stock + 1, "equiped"), 2);
  // Slot 77 doesn't exist; the part stays owned but is worn by no car.
  EXPECT_EQ(db_record_get("items", stock + 2, "equiped"), 0);
  EXPECT_EQ(global.car_s[1].exhaust_weight, 5);  // only a new player's cars are weighed

  // an older or later layout, and one that has lost its names
  auto text = db_table_write("items");
  // Columns are found by name: the order is changed, colour is unknown and value is missing, which
  // then reads as 0.
  db_column_arrange("items", "equiped|real,name|string,colour|string,type|string");
  db_table_save("items", folder + "bvldatb.gdb");
  restart();
  EXPECT_EQ(db_record_get("items", stock + 1, "name"), "Mine");
  EXPECT_EQ(db_record_get("items", stock + 1, "equiped"), 2);
  EXPECT_EQ(db_record_get("items", stock + 1, "value"), 0);
  auto none = ds_map_write({});
  // The rows are in the usual layout but the map of column names is empty, so the usual order has
  // to be assumed. The text was taken before the columns were rearranged and still has the value
  // 1000.
  write("bvldatb.gdb", "items\n" + none + "\n" + text.rows + "\n" + text.ids + "\n" + none);
  restart();
  EXPECT_EQ(db_record_get("items", stock + 1, "value"), 1000);
  EXPECT_EQ(db_record_get("items", stock + 1, "name"), "Mine");

  // the cloud must bring every column
  auto poor = text;
  poor.columns = ds_map_write({{"id", 0}, {"type", 1}});
  // A refusal must leave the present table as it was.
  EXPECT_FALSE(items_replace(poor));
  EXPECT_EQ(db_table_size("items"), stock + 2);
  text.rows = "";
  EXPECT_TRUE(items_replace(text));
  EXPECT_EQ(db_table_size("items"), stock) << "all that was bought is gone";

  // the cloud may hold more than a player can own
  for (int n = 0; n < 60; n++)
    db_query_insert("items", "decals", "Custom - " + string(n), 100, 1, 0, 10000000, own_livery, 0);
  EXPECT_TRUE(items_replace(db_table_write("items")));
  EXPECT_EQ(db_table_size("items"), stock + most_liveries);

  // damaged: a new set, and the cars stay as they are
  global.car_s[1].exhaust_weight = 55;
  savegame_save();
  // Without the kept copy the damaged table can't be restored, which forces the new set.
  fs::remove(folder + "bvldata.kept");
  write("bvldatb.gdb", "items\nrubbish");
  restart();
  EXPECT_EQ(db_table_size("items"), stock);
  EXPECT_EQ(global.car_s[1].exhaust_weight, 55);
  EXPECT_EQ(content("bvldatb.gdb.damaged"), "items\nrubbish");
}

TEST(liveries, are_pictures_of_their_own) {
  play game;
  // The name holds a way out of the folder, a quote and a letter of two bytes: each would break a
  // file name or a query if used as it is.
  const std::string name = "../A/\"é", full = "Custom - " + name;
  ASSERT_FALSE(decal_check_name(name));
  create_new_decal(name);
  create_new_decal("B");
  EXPECT_TRUE(decal_check_name(name));
  EXPECT_EQ(global.save, 1);
  ASSERT_EQ(global.decals_loaded, 2);
  // Dots, slash, quote and both bytes of é are written as % and two hex digits, so the picture
  // stays in the working directory.
  auto file = working_directory + "Custom - %2E%2E%2FA%2F%22%C3%A9.png";
  EXPECT_EQ(decal_file(full), file);

  // Cut to 60 bytes, the picture can't be read. Its row in the table stays and still has to be
  // worn on slot 5.
  file_write_all(file, file_read_all(file).value_or("").substr(0, 60));
  db_query_exec(db_cl_where(db_query_update("items", "equiped", 5), db_op_eq, "name", csv_compose_line({full}, ",")));
  decal_load();
  EXPECT_THAT(global.decal_equipped.cells, testing::ElementsAre("", "", "", "", "", full, ""));
  EXPECT_TRUE(file_exists(file + ".damaged"));
  EXPECT_TRUE(box_is_open());
  for (int i = 0; i < 2; i++) {
    // The livery with the damaged picture gets one of the usual size and origin, so drawing needs
    // no special case.
    EXPECT_EQ(sprite_get_width(global.decals_temp[i]), 256);
    EXPECT_EQ(sprite_get_xoffset(global.decals_temp[i]), 62);
  }
}

// Players have these files: a row may be added at the end, none may move.
TEST_F(saves, every_place_is_taken_once_and_for_good) {
  std::map<int, std::string> taken;
  for (auto* area : {&player_rows, &car_rows, &livery_rows, &garage_rows, &race_rows, &tournament_rows, &online_rows,
                     &store_rows, &screen_rows})
    for (auto& row : *area)
      for (size_t n = 0; n < row.places.size(); n++) {
        const std::string name = row.name + (row.places.size() > 1 ? std::to_string(n) : "");
        // A second row on the same place isn't inserted, and the message names the one that came
        // too late.
        EXPECT_TRUE(taken.emplace(row.places[n], name).second) << name;
      }
  // Places count from 0, so the highest plus one equals their number only if there is no gap.
  EXPECT_EQ(taken.rbegin()->first + 1, int(taken.size()));
  EXPECT_GE(int(taken.size()), stats_count);

  std::string progress, cars;
  for (auto& [place, name] : taken) progress += name + " ";
  for (auto& column : car_columns) cars += std::string(column.name) + " ";
  // Only the beginning is compared, so rows added at the end pass while a moved, renamed or
  // removed one fails.
  EXPECT_THAT(
      progress,
      testing::StartsWith(
          "car crate_cap level tutorial hp highscore8 points garage_set spoke_count car_color lvlexp crates diamonds "
          "money music rim_blur wieght topspeed player stat_turbohp premium_garage stat_rimweight stat_intercoolerhp "
          "stat_intercoolerweight cheight cloud_enable sound_v newuser car_slot_own car_sel car_slot0 car_slot1 "
          "car_slot2 car_slot3 car_slot4 car_slot5 car_slot6 name shifter_pos tilt kmh paddle_shift money_lvl exp_lvl "
          "exp_bank player_skin player_outfit highscore0 highscore1 highscore2 highscore3 highscore4 highscore5 "
          "highscore6 highscore7 reward_video_timer decal_won ads_paid_away granted_orders0 granted_orders1 "
          "granted_orders2 granted_orders3 granted_orders4 granted_orders5 granted_orders6 granted_orders7 gift_taken "
          "fee_at_stake cloud_refused "));
  EXPECT_THAT(
      cars,
      testing::StartsWith(
          "car paint ecu rim tires boost drop rim_style turbo_hp intercooler_hp intake_hp ecu_hp pistons_hp engine_hp "
          "tires_hp nos_hp exhaust_hp turbo_weight intercooler_weight intake_weight pistons_weight stock_paint "
          "nos_weight exhaust_weight exhaust spoiler brakes decals seats intercooler tintlight tinttail bulbs roofrack "
          "towhook lugs rim_front tires_weight launch_rpm suspension name bodykit_rear bodykit_side bodykit_front "
          "drop_max gear_1 gear_2 gear_3 gear_4 gear_5 gear_6 final_drive "));
}
