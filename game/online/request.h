// Questions to web services, and pictures from the web. Each is answered once, in a later step.
#pragma once
#include <functional>

#include "game/objects.h"

struct web_answer {
  real http_status;  // 0: nobody answered
  std::string text;  // whole, or empty

  bool good() const { return http_status >= 200 && http_status < 300; }
};

// One question under way. It goes with its answer, with a logout, and with the one who asked.
struct ob_request : instance {
  real id;
  sprite picture;
  any_ref who_asks;
  std::function<web_answer()> own_answer;  // there when it goes to a service of our own
  std::function<void(const web_answer&)> answered;
  std::function<void(const sprite&)> arrived;

  ob_request() {
    persistent = 1;
    visible = 0;
  }
  void begin_step() override;
  void async_http(const ds_map& reply) override;
  void async_image_loaded(const ds_map& reply) override;
};
using request = ref<ob_request>;  // true while the answer is still to come

std::string percent_encoded(const std::string& text);  // as one part of an address, which it can't change
// The address with "?name=value&..." behind it, each value percent-encoded.
std::string web_address(const std::string& page, const std::vector<std::pair<std::string, std::string>>& query);

// What is asked of an address that begins so is answered inside the program. The service changes what it keeps in the
// very step in which the answer arrives: a save holds both or none.
constexpr const char* own_services = "own:";

// False when nothing could be sent, as without an address. Whoever signs what he sends has done so before.
request request_send(const std::string& address, const std::string& body, const instance& who_asks,
                     std::function<void(const web_answer&)> answered);
bool request_send(const std::string& address, const std::string& body);  // nobody reads the answer

// PNG or JPEG, at most 1 MiB, 1024 x 1024 pixels and half a minute. A picture that didn't come doesn't exist.
request picture_fetch(const std::string& address, const instance& who_asks, std::function<void(const sprite&)> arrived);

void requests_forget();  // at a logout: the next player gets no answer that was meant for the one before
