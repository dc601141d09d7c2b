// Questions to web services: who gets the answer, and who doesn't.
#include "game/online/request.h"

#include <gtest/gtest.h>
#include <turbojpeg.h>

#include "game/menu/ob_options.h"
#include "game/startup/ob_settings.h"
#include "runner/pictures.h"
#include "tests/small_server.h"

// Sends requests to a small server and steps the game until each one has ended, then looks at what
// came back. ask() adds each answer to `heard` as status, text and a plus or minus for good or
// bad, so one comparison shows wrong, missing and repeated answers alike. A request counts as
// running while its handle is true, and play_until() waits on that. Pages are set with server.on()
// before anybody asks for them.
struct requests : testing::Test {
  play game{{.paint = false}};
  small_server server;
  std::string heard;

  request ask(const std::string& page, const instance& who = first<ob_settings>()) {
    return request_send(server.address(page), "?", who, [this](const web_answer& answer) {
      heard += string(answer.http_status) + answer.text + (answer.good() ? "+" : "-");
    });
  }
};

TEST_F(requests, are_answered_once) {
  server.on("/good", web_page("yes"));
  // Promises 500 bytes and sends five, so the answer counts as none at all: status 0 and no text,
  // not "hello".
  server.on("/cut", "HTTP/1.1 200 OK\r\nContent-Length: 500\r\n\r\nhello");
  EXPECT_FALSE(request_send("", "?", first<ob_settings>(), [](const web_answer&) { FAIL(); }));
  for (const char* page : {"/good", "/none", "/cut"}) {
    const request asked = ask(page);
    EXPECT_TRUE(asked);
    EXPECT_TRUE(play_until(game, [&] { return !asked; })) << page;
  }
  EXPECT_EQ(heard, "200yes+404-0-");
}

TEST_F(requests, end_with_a_logout_and_with_the_one_who_asked) {
  server.on("/late", web_page("late"));
  server.waits = true;
  ask("/late");
  requests_forget();
  auto& panel = instance_create<ob_options>(0, 0);
  const request asked = ask("/late", panel);
  panel.instance_destroy();
  // Both requests have to be given up while the server still holds its answers back; released any
  // earlier, they could be answered rightly.
  server.waits = false;
  EXPECT_TRUE(play_until(game, [&] { return !asked; }));
  EXPECT_EQ(heard, "");
}

static std::string photo(int width, int height) {
  const std::vector<uint32_t> pixels(size_t(width) * size_t(height), 0xff00ff00);
  unsigned char* bytes = nullptr;
  unsigned long size = 0;
  tjhandle writer = tjInitCompress();
  // With no buffer given, TurboJPEG allocates one itself, so it has to be released with tjFree,
  // after the copy.
  tjCompress2(writer, reinterpret_cast<const unsigned char*>(pixels.data()), width, 0, height, TJPF_RGBA, &bytes, &size,
              TJSAMP_420, 80, 0);
  const std::string jpeg(reinterpret_cast<char*>(bytes), size);
  tjFree(bytes);
  tjDestroy(writer);
  return jpeg;
}

TEST_F(requests, fetch_pictures) {
  const auto fetch = [&](const std::string& page) {
    // For the bad pages the callback has to replace this with a sprite that doesn't exist; a
    // callback that never comes fails the test too.
    sprite face = sp_profile;
    const request asked =
        picture_fetch(server.address(page), first<ob_settings>(), [&](const sprite& arrived) { face = arrived; });
    EXPECT_TRUE(play_until(game, [&] { return !asked; })) << page;
    return face;
  };
  const std::string png = png_write(40, 30, std::vector<uint32_t>(40 * 30, 0xff00ff00).data());
  server.on("/face", web_page(png));
  server.on("/broken", web_page(png.substr(0, png.size() / 2)));
  server.on("/photo", web_page(photo(40, 30)));
  server.on("/wide", web_page(photo(1025, 1)));
  server.on("/moved", "HTTP/1.1 302 Found\r\nContent-Length: 0\r\nLocation: /face\r\n\r\n");
  server.on("/round", "HTTP/1.1 302 Found\r\nContent-Length: 0\r\nLocation: /round\r\n\r\n");
  server.on("/outside", "HTTP/1.1 302 Found\r\nContent-Length: 0\r\nLocation: http://192.0.2.1/face\r\n\r\n");
  // The picture in front is whole; only the mebibyte of blanks behind it makes the answer too
  // long.
  server.on("/huge", web_page(png + std::string(1 << 20, ' ')));
  for (const char* good : {"/face", "/photo", "/moved"}) EXPECT_EQ(sprite_get_width(fetch(good)), 40) << good;
  for (const char* bad : {"/broken", "/huge", "/none", "/wide", "/round", "/outside"})
    EXPECT_FALSE(sprite_exists(fetch(bad))) << bad;
}

TEST(web_address, values_cannot_change_it) {
  // Unescaped, the & and = in the first value would begin an `auth` of their own. The é is two
  // bytes in UTF-8 and becomes two escapes.
  EXPECT_EQ(web_address("http://a/b", {{"id", "1&auth=é /"}, {"auth", "0f"}}),
            "http://a/b?id=1%26auth%3D%C3%A9%20%2F&auth=0f");
}
