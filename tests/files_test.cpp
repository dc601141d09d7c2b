// Whatever happens while it saves, the player keeps a save that can be read.
#include "runner/files.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

namespace fs = std::filesystem;

// Checks reading, writing, copying and sealing of files against real folders on the disk. Before
// each test SetUp makes a shipped folder within the test's own folder and opens the file layer on
// it and on a data folder beside it. The tests then go through the file functions, and reach
// around them with fs where they need to see permissions or damage something.
struct files : testing::Test {
  own_folder own;
  std::string folder = own.path;
  void SetUp() override {
    fs::create_directories(folder + "/shipped");
    files_open(folder + "/data", folder + "/shipped");
  }
};

TEST_F(files, lines) {
  ASSERT_TRUE(file_write_all("a.txt", "one\r\n 2.5 3\n\nlast"));
  file f = file_text_open_read("a.txt");
  EXPECT_EQ(file_text_read_string(f), "one");
  EXPECT_EQ(file_text_read_string(f), "");  // stays on the line
  file_text_readln(f);
  EXPECT_EQ(file_text_read_real(f), 2.5);
  EXPECT_EQ(file_text_read_real(f), 3);
  // The first call leaves the line of numbers, the second passes the empty line, so "last" comes
  // next.
  file_text_readln(f), file_text_readln(f);
  EXPECT_FALSE(file_text_eof(f));
  EXPECT_EQ(file_text_read_string(f), "last");
  file_text_readln(f);
  EXPECT_TRUE(file_text_eof(f));
  EXPECT_TRUE(file_text_close(f));

  f = file_text_open_write("b.txt");
  file_text_write_string(f, "x");
  file_text_writeln(f);
  EXPECT_FALSE(file_exists("b.txt"));  // not before it is closed
  EXPECT_TRUE(file_text_close(f));
  f = file_text_open_read("b.txt");
  file_text_readln(f);
  EXPECT_TRUE(file_text_eof(f));  // a break at the end adds no line

  EXPECT_TRUE(file_text_eof(file_text_open_read("missing")));
  EXPECT_EQ(file_text_read_string({}), "");
}

TEST_F(files, the_players_folder_comes_first) {
  const auto opened = working_directory;
  // Writes go to the working directory, so pointing it at the shipped folder for a moment is how a
  // shipped file gets made.
  working_directory = folder + "/shipped/";
  file_write_all("list.txt", "shipped");
  working_directory = folder + "/data/";
  EXPECT_EQ(file_read_all("list.txt"), "shipped");
  // Only the shipped list.txt exists here, and deleting doesn't reach that one.
  EXPECT_FALSE(file_delete("list.txt"));
  EXPECT_TRUE(file_copy("list.txt", "sub/copy.txt"));
  file_write_all("list.txt", "own");
  EXPECT_EQ(file_read_all("list.txt"), "own");
  EXPECT_FALSE(file_read_all("sub"));
  EXPECT_FALSE(file_write_all("", "x"));
  // Escaping goes byte by byte: ü is two bytes in UTF-8 and becomes %C3%BC, while the space and
  // the brackets stay.
  EXPECT_EQ(file_name_safe("../a/ü (1)%"), "%2E%2E%2Fa%2F%C3%BC (1)%25");
  files_open(std::filesystem::relative(folder + "/data"), "");  // as typed after --data
  EXPECT_EQ(file_read_all(working_directory + "list.txt"), "own");
  EXPECT_EQ(working_directory, opened) << "by its folder a driver is known on the boards";
}

TEST_F(files, killed_while_saving) {
  // A version is one letter repeated, n = 27 giving 'b' again, so a mix of two versions shows as a
  // letter that differs from the first.
  auto version = [](int n) { return std::string(200000, char('a' + n % 26)); };
  ASSERT_TRUE(file_write_all("save", version(0)));
  for (int round = 0; round < 40; round++) {
    pid_t child = fork();
    // The child never leaves its loop, so it can't run on into the rest of the tests; only the
    // kill ends it.
    if (child == 0)
      for (int n = 0;; n++) file_write_all("save", version(n));
    // The wait grows from 500 to 5843 microseconds over the rounds, so that the kill lands at
    // different moments of a save.
    usleep(useconds_t(500 + round * 137));
    kill(child, SIGKILL);
    // Waiting makes sure the child is gone before the file is read, and leaves no zombie behind.
    waitpid(child, nullptr, 0);
    auto left = file_read_all("save");
    ASSERT_TRUE(left && !left->empty());
    ASSERT_EQ(*left, std::string(200000, left->front()));
  }
}

TEST_F(files, full_disk_keeps_the_old_save) {
  ASSERT_TRUE(file_write_all("save", "old"));
  // By default this signal ends the process when a write passes the size limit; ignored, the write
  // returns an error instead.
  signal(SIGXFSZ, SIG_IGN);
  rlimit before, full;
  getrlimit(RLIMIT_FSIZE, &before);
  full = before;
  // Only the soft limit is lowered, since a process without privileges couldn't raise the hard one
  // again. The 5000 bytes below go past these 1000.
  full.rlim_cur = 1000;
  setrlimit(RLIMIT_FSIZE, &full);
  file f = file_text_open_write("save");
  file_text_write_string(f, std::string(5000, 'n'));
  bool closed = file_text_close(f);
  // The limit is lifted before anything is checked, as it holds for every file the process writes.
  setrlimit(RLIMIT_FSIZE, &before);
  EXPECT_FALSE(closed);
  EXPECT_EQ(file_read_all("save"), "old");
  EXPECT_FALSE(file_exists("save.new"));
  EXPECT_FALSE(file_write_all("save/below", "x"));  // no folder
}

TEST_F(files, a_player_stays_who_he_is) {
  const std::string id = player_id();
  EXPECT_EQ(id.size(), 40u);
  EXPECT_EQ(player_id(), id);
  // The mask 077 picks the rights of the group and of others, so only the owner may have any.
  EXPECT_EQ(fs::status(folder + "/data/player.key").permissions() & fs::perms(077), fs::perms::none);
  file_write_all("player.key", "damaged");
  const std::string another = player_id();
  EXPECT_NE(another, id);
  EXPECT_EQ(player_id(), another);
  EXPECT_EQ(file_read_all("player.key.damaged"), "damaged");
  fs::remove(folder + "/data/player.key");
  // A link to itself can't be followed, so opening it fails although the name is there. That
  // differs from a missing key, which would be replaced by a new one.
  fs::create_symlink("player.key", folder + "/data/player.key");  // fails as a bad disk does
  EXPECT_EQ(player_id(), "") << "no new one in place of one that can't be read";
}

TEST_F(files, secure_map) {
  ds_map bought{{"bvl4crates", 1}, {"note", "a\nb"}};
  ASSERT_TRUE(ds_map_secure_save(bought, "data.dat"));
  EXPECT_EQ(value(*ds_map_secure_load("data.dat")), value(bought));
  EXPECT_EQ(fs::status(folder + "/data/seal.key").permissions() & fs::perms(077), fs::perms::none);

  std::string good = *file_read_all("data.dat");
  // Flips the lowest bit of every seventh byte, one at a time and always from the good text, so
  // each position has to be noticed by itself.
  for (size_t i = 0; i < good.size(); i += 7) {
    std::string changed = good;
    changed[i] ^= 1;
    file_write_all("data.dat", changed);
    EXPECT_FALSE(ds_map_secure_load("data.dat")) << i;
  }
  // The same map as plain text, without a seal, has to be refused as well.
  file_write_all("data.dat", ds_map_write(bought));
  EXPECT_FALSE(ds_map_secure_load("data.dat"));
  file_write_all("data.dat", good);
  file_delete("seal.key");  // another player's file
  EXPECT_FALSE(ds_map_secure_load("data.dat"));
  // Saving works again without the old key, and what it saves can be loaded.
  EXPECT_TRUE(ds_map_secure_save(bought, "data.dat"));
  EXPECT_TRUE(ds_map_secure_load("data.dat"));
}
