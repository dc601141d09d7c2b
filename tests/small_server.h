// A web server on this machine. It answers each page as a test has told it, in a thread of its own, and keeps what it
// was asked.
#pragma once
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "tests/play.h"

struct question {
  std::string page, query, head, body;  // the query as it was sent: "id=1&auth=2"
};
// what goes over the line: head and text
inline std::string web_page(const std::string& text, const std::string& status = "200 OK") {
  return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(text.size()) + "\r\n\r\n" + text;
}

class small_server {
 public:
  using answer = std::function<std::string(const question&)>;

  small_server() {
    sockaddr_in at{};
    at.sin_family = AF_INET;
    at.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof at;
    bind(door, reinterpret_cast<sockaddr*>(&at), size);
    listen(door, 16);
    getsockname(door, reinterpret_cast<sockaddr*>(&at), &size);
    port = ntohs(at.sin_port);
    work = std::thread([this] {
      for (int to; (to = accept(door, nullptr, nullptr)) >= 0; close(to)) serve(to);
    });
  }
  ~small_server() {
    close_door();
    close(door);
  }
  // Nobody is answered any more. Who derives from this, and answers from members of his own, does it first.
  void close_door() {
    waits = false;
    shutdown(door, SHUT_RDWR);
    if (work.joinable()) work.join();
  }

  std::string address(const std::string& page = "") const { return "http://127.0.0.1:" + std::to_string(port) + page; }
  // a page that nobody has told gets "404 Not Found"
  void on(const std::string& page, answer a) {
    std::lock_guard safe(lock);
    answers[page] = std::move(a);
  }
  void on(const std::string& page, const std::string& whole_answer) {
    on(page, [=](const question&) { return whole_answer; });
  }
  std::vector<question> asked() {
    std::lock_guard safe(lock);
    return questions;
  }
  std::atomic<bool> waits = false;  // while true, nobody is answered

 private:
  int door = socket(AF_INET, SOCK_STREAM, 0), port = 0;
  std::mutex lock;
  std::map<std::string, answer> answers;
  std::vector<question> questions;
  std::thread work;

  static question listen_to(int from) {
    char part[4096];
    std::string all;
    size_t head = std::string::npos, length = 0;
    while (head == all.npos || all.size() < head + 4 + length) {
      const ssize_t got = read(from, part, sizeof part);
      if (got <= 0) break;
      all.append(part, size_t(got));
      if (head != all.npos || (head = all.find("\r\n\r\n")) == all.npos) continue;
      const size_t said = all.find("Content-Length: ");
      if (said < head) length = std::stoul(all.substr(said + 16));
    }
    if (head == all.npos) return {};
    const size_t begin = all.find(' ') + 1;
    const std::string page = all.substr(begin, all.find(' ', begin) - begin);
    const size_t mark = std::min(page.find('?'), page.size());
    return {page.substr(0, mark), page.substr(std::min(mark + 1, page.size())), all.substr(0, head + 2),
            all.substr(head + 4)};
  }
  void serve(int to) {
    const question q = listen_to(to);
    answer how;
    {
      std::lock_guard safe(lock);
      questions.push_back(q);
      auto found = answers.find(q.page);
      how = found != answers.end() ? found->second : [](const question&) { return web_page("", "404 Not Found"); };
    }
    const std::string reply = how(q);
    while (waits) usleep(1000);
    for (size_t at = 0; at < reply.size();) {
      const ssize_t put = send(to, reply.data() + at, reply.size() - at, MSG_NOSIGNAL);
      if (put <= 0) break;
      at += size_t(put);
    }
  }
};

// Lets the game run until something has come over the line; false when it didn't within ten seconds.
template <class Condition>
bool play_until(play& game, Condition done) {
  for (int i = 0; i < 5000 && !done(); i++) {
    usleep(2000);
    game.step();
  }
  return done();
}
