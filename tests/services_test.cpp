// The network, the boxes and the stand-ins, as a player or a bad server would use them.
#include "runner/services.h"

#include <gtest/gtest.h>

#include "runner/boxes.h"
#include "runner/files.h"
#include "runner/input.h"
#include "tests/small_server.h"

static ds_map next_reply() {
  for (int i = 0; i < 1000; i++) {
    services_step();
    for (auto& [kind, map] : events_waiting())
      if (kind == event_kind::http) return map;
    usleep(5000);
  }
  return {};
}

TEST(services, http) {
  small_server server;
  // status tells whether the answer came over whole, http_status what the server said, so a 500
  // still has status 0. /cut promises 500 bytes and sends 5: -1 with 200. /noise has no status
  // line, hence 0. /huge is complete, but its 5 MiB are too many. A 302 is handed over, not
  // followed.
  struct {
    const char* page;
    std::string answer;
    int status, http_status;
    const char* result;
  } cases[] = {{"/good", web_page("hello"), 0, 200, "hello"},
               {"/error", web_page("oops", "500 No"), 0, 500, "oops"},
               {"/moved", "HTTP/1.1 302 Found\r\nLocation: /good\r\nContent-Length: 0\r\n\r\n", 0, 302, ""},
               {"/cut", "HTTP/1.1 200 OK\r\nContent-Length: 500\r\n\r\nhello", -1, 200, ""},
               {"/noise", std::string("\0\xFF\r\n", 4), -1, 0, ""},
               {"/huge", web_page(std::string(5 << 20, 'x')), -1, 200, ""}};
  real last_id = 0;
  for (auto& c : cases) {
    server.on(c.page, c.answer);
    real id = http_post_string(server.address(c.page), "a=1&b");
    EXPECT_GT(id, last_id);
    last_id = id;
    EXPECT_TRUE(events_waiting().empty());
    ds_map reply = next_reply();
    EXPECT_EQ(json_encode(reply),
              json_encode({{"id", id}, {"status", c.status}, {"result", c.result}, {"http_status", c.http_status}}))
        << c.page;
    EXPECT_NE(server.asked().back().head.find("Content-Type: text/plain\r\n"), std::string::npos);
    EXPECT_EQ(server.asked().back().body, "a=1&b");
  }
  // Each of these gives a negative id at once, and no event follows. Some contain this machine's
  // address, but as a user name or as the start of a longer host name, so comparing the beginning
  // wouldn't be enough.
  for (const char* refused :
       {"", "ftp://127.0.0.1/", "file:///etc/passwd", "http://example.com/", "127.0.0.1", "https://",
        "http://127.0.0.1@example.com/", "http://127.0.0.1.example.com/", "http://[::2]/"})
    EXPECT_LT(http_post_string(refused, "x"), 0) << refused;
  EXPECT_TRUE(events_waiting().empty());
  services_close();
}

TEST(services, the_last_message_is_sent_before_the_end) {
  small_server server;
  const std::string message(3 << 20, 'x');
  http_post_string(server.address("/good"), message);
  services_close();
  // services_close() has returned, but the server's thread may still be reading the 3 MiB, and it
  // keeps a question only after reading it. So this waits up to some two seconds.
  for (int i = 0; i < 1000 && server.asked().empty(); i++) usleep(2000);
  ASSERT_EQ(server.asked().size(), 1u);
  EXPECT_EQ(server.asked()[0].body, message);
}

static std::string names_of_events() {
  std::string names;
  for (auto& [kind, map] : events_waiting())
    names += (kind == event_kind::iap ? "iap " + string(map["type"]) : map["name"].text()) + ";";
  return names;
}
// the boxes alone, so that the game doesn't take their events
static void box_step() {
  input_read();
  boxes_step();
}
// Pressed and released before the same step, so the box has to notice a tap whose key is already
// up.
static void box_key(int key) {
  raw_key(key, true), raw_key(key, false);
  box_step();
}

TEST(services, boxes_keep_input_from_the_game) {
  play game;
  game.step(3);
  show_message_async("one#two");
  show_message_async("three");
  raw_key(vk_space, true);
  game.step();
  EXPECT_FALSE(keyboard_check(vk_space) || keyboard_check_pressed(vk_space));
  game.tap(640, 405);  // the first OK
  game.step(2);
  EXPECT_FALSE(mouse_check_button_pressed(mb_left) || mouse_check_button_released(mb_left));
  EXPECT_TRUE(box_is_open());  // the second message
  raw_key(vk_enter, true);
  game.step(2);
  EXPECT_FALSE(box_is_open());
  game.step(2);
  EXPECT_FALSE(keyboard_check(vk_space) || keyboard_check(vk_enter));  // still held, but used in the box
  raw_key(vk_space, false);
  game.step(2);
  raw_key(vk_space, true);
  game.step();
  EXPECT_TRUE(keyboard_check_pressed(vk_space));
}

TEST(services, prepared_answers) {
  play game;
  answer_next_box("-12");
  answer_next_box("x");
  answer_next_box("../a b");
  EXPECT_EQ(get_integer("width", 5), -12);
  // Prepared answers are used up in order, one for each box. "x" is no number and gives 0, not the
  // 5 that was offered.
  EXPECT_FALSE(get_integer("width", 5));
  // Each dot becomes %2E and the slash %2F, so the answer stays a single file name in exports/.
  // The space is kept, and .png comes from the filter.
  EXPECT_EQ(get_save_filename("Custom Brimvale Wrap(*.png)|*.png", ""), working_directory + "exports/%2E%2E%2Fa b.png");
  EXPECT_FALSE(get_integer("width", 5));  // nothing prepared: cancelled
  EXPECT_EQ(get_open_filename_ext("(*.png)|*.png", "", working_directory, "Open"), "");
}

TEST(services, only_developers_have_a_store) {
  play game;
  game.step(3);
  events_waiting();
  EXPECT_EQ(iap_status(), -1);
  iap_acquire("bvl4crates", "");
  iap_restore_all();
  EXPECT_EQ(iap_purchase_details(0)["status"], -3);
  EXPECT_EQ(names_of_events(), "iap 2;iap 4;");
  EXPECT_EQ(ds_map_size(iap_product_details("bvl4crates")), 0);
}

TEST(services, test_store) {
  play game;
  game.step(3);
  stand_ins_close();
  setting_given("developer", "1");
  EXPECT_EQ(iap_status(), -2);
  iap_activate("{ broken");
  EXPECT_EQ(iap_status(), -2);
  iap_activate(
      R"({ "crates": { "itemType": "Consumable",  "title": "4 Crates" }, "slot": { "itemType": "Durable", "title": "A slot" } })");
  EXPECT_EQ(names_of_events(), "iap 1;iap 1;");
  EXPECT_EQ(json_encode(iap_product_details(1)),
            R"({"id":"slot","title":"A slot","description":"","price":"TEST STORE","type":"Durable","verified":1})");
  EXPECT_EQ(ds_map_size(iap_product_details("unknown")), 0);
  EXPECT_EQ(ds_map_size(iap_purchase_details(0)), 0);

  // Buying opens a box: the status is 2 and no event comes until Enter answers it.
  iap_acquire("crates", "");
  EXPECT_EQ(iap_status(), 2);
  EXPECT_EQ(names_of_events(), "");
  box_key(vk_enter);
  EXPECT_EQ(names_of_events(), "iap 2;");
  EXPECT_EQ(iap_purchase_details(0)["status"], 0);
  iap_restore_all();
  EXPECT_EQ(names_of_events(), "iap 2;iap 4;");
  // Restoring repeated the purchase as long as it was owned. Once it is consumed, only the closing
  // 4 is left.
  iap_consume("crates");
  iap_restore_all();
  EXPECT_EQ(names_of_events(), "iap 3;iap 4;");
  iap_acquire("unknown", "");
  EXPECT_EQ(iap_purchase_details(2)["status"], -3);
}

TEST(services, adverts) {
  play game;
  game.step(3);
  stand_ins_close();
  events_waiting();
  EXPECT_EQ(isa_rv_show("") + isa_validate() + isa_ow_show(""), 0);
  EXPECT_EQ(isa_init("key"), 1);
  isa_is_load();
  isa_is_show("");
  EXPECT_EQ(names_of_events(), "LoadReady;AdOpened;ShowSuccess;");
  box_key(vk_enter);
  EXPECT_EQ(names_of_events(), "AdClosed;");

  // The reward falls due between 4900 and 5100 on the clock: the first advance stops just short of
  // it, the next 200 go past.
  isa_rv_show("");
  clock_advance(4900);
  box_step();
  EXPECT_EQ(names_of_events(), "AdOpened;AdStarted;");
  clock_advance(200);
  box_step();
  EXPECT_EQ(names_of_events(), "AdRewarded;AdEnded;AdClosed;");
  isa_rv_show("");
  box_key(vk_enter);  // too early: no reward
  EXPECT_EQ(names_of_events(), "AdOpened;AdStarted;AdClosed;");

  testing::internal::CaptureStderr();
  isa_ow_show("menu");
  // From here on isa_is_load() still queues LoadReady but logs nothing, while the line of
  // isa_ow_show(), called before, is kept.
  isa_log_level(3);  // warnings only
  EXPECT_EQ(isa_is_load() + isa_validate(), 2);
  const std::string log = testing::internal::GetCapturedStderr();
  EXPECT_EQ(names_of_events(), "availabilityChanged;ShowSuccess;ReceiveCredit;AdClosed;LoadReady;");
  EXPECT_NE(log.find("game: i --- ISA --- isa_ow_show on menu done\n"), log.npos);
  EXPECT_EQ(log.find("interstitialDidLoad"), log.npos);
}

TEST(services, social_test_player) {
  play game;
  facebook_login({}, 0);
  game.step(2);
  EXPECT_EQ(facebook_status() + facebook_user_id(), "");
  facebook_logout();
  // Mixes both kinds of line end, a remark and a line without "=". The value runs from the first
  // "=" to the end of its line, so it is 42=x.
  file_write_all("settings.txt", "# ours\r\nsocial_test_id=42=x\r\n\nother");
  working_directory += "./";  // another folder: read anew
  EXPECT_FALSE(facebook_available()) << "only for developers";
  setting_given("developer", "1");
  facebook_login({}, 0);
  EXPECT_EQ(facebook_status(), "");
  game.step();
  EXPECT_EQ(facebook_status() + facebook_user_id() + facebook_accesstoken(), "AUTHORISED42=xtest");
  setting_given("social_test_id", "7");
  EXPECT_EQ(facebook_user_id(), "7");
  for (const char* name : {"social_test_id", "developer"}) setting_given(name, "");
}
