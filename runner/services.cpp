/*
 * Connects the game with the world outside: settings, the browser, and requests over HTTP.
 * Requests are started at once but move on just when services_step runs, so it has to be called
 * steadily. A finished reply goes to the callback of its request or, without one, into the event
 * queue that events_waiting empties. services_close gives uploads a short time to end and then
 * drops everything.
 */
#include "runner/services.h"

#include <SDL.h>
#include <curl/curl.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <spawn.h>
#include <sys/wait.h>

#include <map>

#include "runner/files.h"
#include "runner/maths.h"

// events

static std::vector<std::pair<event_kind, ds_map>> events;
void post_event(event_kind kind, ds_map map) { events.emplace_back(kind, std::move(map)); }
// The queue is emptied before the caller handles the events, so those posted meanwhile wait for
// the next call.
std::vector<std::pair<event_kind, ds_map>> events_waiting() { return std::exchange(events, {}); }

bool somebody_watches() {
  // Null when no video driver is running; then nobody watches either.
  const char* driver = SDL_GetCurrentVideoDriver();
  return driver && std::string(driver) != "offscreen" && std::string(driver) != "dummy";
}

// settings

static std::map<std::string, std::string> given;
void setting_given(const std::string& name, const std::string& text) { given[name] = text; }
// A given setting comes before the file, and the file before `otherwise`.
std::string setting(const std::string& name, const std::string& otherwise) {
  if (auto found = given.find(name); found != given.end()) return found->second;
  static std::map<std::string, std::string> written;
  static std::string read_in;
  // The file is read again just when the working directory changes; edits made in between go
  // unnoticed.
  if (read_in != working_directory) {
    read_in = working_directory;
    written.clear();
    for (file f = file_text_open_read("settings.txt"); !file_text_eof(f); file_text_readln(f)) {
      std::string line = file_text_read_string(f);
      // Splits at the first equals sign, so a=b=c gives a the text b=c. Spaces are kept on both
      // sides, and a later line for the same name wins.
      if (size_t equals = line.find('='); equals != line.npos && line[0] != '#')
        written[line.substr(0, equals)] = line.substr(equals + 1);
    }
  }
  auto found = written.find(name);
  return found != written.end() ? found->second : otherwise;
}

// the browser

static std::vector<pid_t> browsers;
void url_open(const std::string& address) {
  bool web = address.starts_with("https://") || address.starts_with("http://");
  // Spaces and control characters rule an address out. Without the cast, bytes above 127 would be
  // negative where char is signed, and would be refused as well.
  for (char c : address) web = web && static_cast<unsigned char>(c) > 32 && c != 127;
  if (!web || !somebody_watches()) return;
  std::string opener = "xdg-open", page = address;
  // The argument list wants writable text, hence the copies. No shell is involved, so the address
  // stays a single argument.
  char* arguments[] = {opener.data(), page.data(), nullptr};
  pid_t child;
  // The process is remembered so that services_step can collect it when it ends; otherwise it
  // would remain as a zombie.
  if (posix_spawnp(&child, "xdg-open", nullptr, nullptr, arguments, environ) == 0) browsers.push_back(child);
  else show_debug_message("no browser can be opened: xdg-open is missing");
}

// the network

constexpr long longest_wait = 30;          // seconds
constexpr size_t largest_reply = 4 << 20;  // bytes

struct request {
  int id = 0;
  std::string body, reply;
  size_t most = largest_reply;
  bool plain = false;                                       // it asks this machine
  int moves = 3;                                            // so often a page may say that it's elsewhere
  std::function<void(std::optional<std::string>)> arrived;  // none: the reply becomes an event
};
static CURLM* network = nullptr;
// curl holds pointers to the request and to its body. Elements of a std::map never move, which a
// vector or a flat map would not promise.
static std::map<CURL*, request> requests;
static bool connected = true;

static size_t take_reply(char* data, size_t one, size_t count, void* to) {
  auto& r = *static_cast<request*>(to);
  // Taking fewer bytes than offered tells curl to abort. The test comes before the append, so a
  // reply never grows beyond its limit.
  if (r.reply.size() + one * count > r.most) return 0;  // ends the transfer as failed
  r.reply.append(data, one * count);
  return one * count;
}

// https, or plain http that never leaves this machine
static bool may_connect(const std::string& address, bool& plain) {
  CURLU* url = curl_url();
  char *scheme = nullptr, *host = nullptr;
  // curl's own parser splits the address, so a host that merely begins with localhost does not
  // pass. It leaves the brackets around an IPv6 host, hence the form compared below.
  bool good = curl_url_set(url, CURLUPART_URL, address.c_str(), 0) == CURLUE_OK &&
              curl_url_get(url, CURLUPART_SCHEME, &scheme, 0) == CURLUE_OK &&
              curl_url_get(url, CURLUPART_HOST, &host, 0) == CURLUE_OK;
  if (good) {
    std::string how = scheme, where = host;
    plain = how == "http";
    good = how == "https" || (plain && (where == "localhost" || where == "127.0.0.1" || where == "[::1]"));
  }
  curl_free(scheme), curl_free(host), curl_url_cleanup(url);
  return good;
}

static bool begin(const std::string& address, request r, bool post) {
  bool plain = false;
  if (!may_connect(address, plain)) return false;
  // curl is started by the first request that passes the check, and again by the first one after
  // services_close.
  if (!network) curl_global_init(CURL_GLOBAL_DEFAULT), network = curl_multi_init();
  CURL* easy = curl_easy_init();
  if (!network || !easy) return false;
  // curl does not copy header lists, so this one is built once and kept. The empty Expect keeps
  // curl from asking for permission before it sends a larger body.
  static curl_slist* headers = curl_slist_append(curl_slist_append(nullptr, "Content-Type: text/plain"), "Expect:");
  // From here on `kept` is the request and r is spent; the pointers given to curl must refer to
  // `kept`.
  request& kept = requests[easy] = std::move(r);
  kept.plain = plain;
  curl_easy_setopt(easy, CURLOPT_URL, address.c_str());
  curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(easy, CURLOPT_TIMEOUT, longest_wait);
  curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);  // the game ends though a name server keeps silent
  curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, take_reply);
  curl_easy_setopt(easy, CURLOPT_WRITEDATA, &kept);
  // The empty text switches off a proxy named in the environment, which could not reach this
  // machine's localhost.
  if (plain) curl_easy_setopt(easy, CURLOPT_PROXY, "");
  if (post) {
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(kept.body.size()));
    // curl reads the body from here while it sends, without a copy.
    curl_easy_setopt(easy, CURLOPT_POSTFIELDS, kept.body.data());
  }
  return curl_multi_add_handle(network, easy) == CURLM_OK;
}

real http_post_string(const std::string& address, const std::string& body) {
  static int last_id = 0;
  request r;
  r.id = last_id + 1;
  r.body = body;
  // The number is used up just when the request starts: after a refused one, which returns -1, the
  // next request gets the same id.
  return begin(address, std::move(r), true) ? ++last_id : -1;
}
void http_get(const std::string& address, size_t most_bytes, std::function<void(std::optional<std::string>)> arrived) {
  request r;
  r.most = most_bytes;
  // Copied, not moved, because it is needed again when begin fails. In that case it is called
  // before http_get returns.
  r.arrived = arrived;
  if (!begin(address, std::move(r), false)) arrived({});
}

static void finish(CURL* easy, CURLcode result) {
  long http_status = 0;
  char* elsewhere = nullptr;
  curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &http_status);
  curl_easy_getinfo(easy, CURLINFO_REDIRECT_URL, &elsewhere);
  // The text belongs to the handle that is cleaned up below, so it is copied first.
  const std::string next = elsewhere ? elsewhere : "";
  // The request leaves the map before its callback runs, because the callback may start new
  // requests.
  request r = std::move(requests[easy]);
  requests.erase(easy);
  curl_multi_remove_handle(network, easy);
  curl_easy_cleanup(easy);
  bool complete = result == CURLE_OK;
  // Redirects are followed here, up to three, and just for requests with a callback. One that
  // began with https may not fall back to http, and begin checks every new address again. A fourth
  // redirect falls through and arrives as nothing, as its status is not 200.
  if (r.arrived && complete && !next.empty() && r.moves-- > 0 && (r.plain || next.starts_with("https://"))) {
    r.reply.clear();
    auto arrived = r.arrived;
    if (!begin(next, std::move(r), false)) arrived({});
    return;
  }
  // A callback gets text just for status 200. An event reports the transfer itself: a 404 page
  // arrives with status 0 and http_status 404.
  if (r.arrived) r.arrived(complete && http_status == 200 ? std::optional(std::move(r.reply)) : std::nullopt);
  else
    post_event(event_kind::http, {{"id", r.id},
                                  {"status", complete ? 0 : -1},
                                  {"result", complete ? std::move(r.reply) : ""},
                                  {"http_status", int(http_status)}});
}

static void move_network() {
  int running = 0, left = 0;
  if (requests.empty()) return;
  curl_multi_perform(network, &running);
  // The message is invalid once finish removes its handle, so its fields are passed as values.
  while (CURLMsg* m = curl_multi_info_read(network, &left))
    if (m->msg == CURLMSG_DONE) finish(m->easy_handle, m->data.result);
}

static bool has_address() {
  ifaddrs* all = nullptr;
  // When the interfaces cannot be listed, a connection is assumed.
  if (getifaddrs(&all) != 0) return true;
  bool found = false;
  for (ifaddrs* i = all; i; i = i->ifa_next)
    found |= i->ifa_addr && (i->ifa_addr->sa_family == AF_INET || i->ifa_addr->sa_family == AF_INET6) &&
             (i->ifa_flags & IFF_RUNNING) && !(i->ifa_flags & IFF_LOOPBACK);
  freeifaddrs(all);
  return found;
}
bool os_is_network_connected() { return connected; }

void services_step() {
  static int step = 0;
  // Listing the interfaces is done in the first step and every 60th after it: every two seconds at
  // 30 steps a second.
  if (step++ % 60 == 0) connected = has_address();
  // waitpid gives 0 while the browser process runs. Its number, or -1 on an error, means there is
  // nothing left to wait for.
  std::erase_if(browsers, [](pid_t p) { return waitpid(p, nullptr, WNOHANG) != 0; });
  move_network();
  stand_ins_step();
}

void services_close() {
  auto still_sending = [] {
    for (auto& [easy, r] : requests) {
      curl_off_t sent = 0;
      curl_easy_getinfo(easy, CURLINFO_SIZE_UPLOAD_T, &sent);
      // A request without a body never counts as unsent, so just posts are waited for, and not
      // their replies.
      if (size_t(sent) < r.body.size()) return true;
    }
    return false;
  };
  // Waits at most about two seconds, in turns of up to 50 milliseconds. Without requests the loop
  // does not start, so a null network is never polled.
  for (Uint64 end = SDL_GetTicks64() + 2000; still_sending() && SDL_GetTicks64() < end; move_network())
    curl_multi_poll(network, nullptr, 0, 50, nullptr);
  // Handles must leave the network before it is cleaned up. Callbacks of requests dropped here are
  // not called.
  for (auto& [easy, r] : requests) {
    curl_multi_remove_handle(network, easy);
    curl_easy_cleanup(easy);
  }
  requests.clear();
  if (network) curl_multi_cleanup(network);
  network = nullptr;
  events.clear();
  given.clear();
  boxes_close();
  stand_ins_close();
}
