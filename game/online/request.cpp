/*
 * Turns each question that wants an answer into an ob_request instance that waits for it.
 * Addresses beginning with own_services are answered by own_service in begin_step; the others go
 * out through http_post_string or sprite_add and come back as async events, matched by id. Either
 * way the instance is destroyed first, and the callback runs only while who_asks still exists.
 */
#include "game/online/request.h"

#include "game/global.h"
#include "game/online/board_service.h"
#include "game/online/objFlox.h"
#include "game/online/reward_service.h"
#include "runner/files.h"
#include "runner/services.h"

OBJECT(ob_request);

static web_answer own_service(const std::string& address, const std::string& body) {
  if (address.find("/Flox/") != address.npos)
    return board_service{shared_directory + "boards.json", first<objFlox>().vflox_gameKey}.answer(address, body);
  // A claim changes own_rewards, so the game is marked for saving in the same step.
  if (address.find("_clm.") != address.npos) global.save = 1;  // a claim
  return reward_service{global.own_rewards}.answer(address, body);
}

std::string percent_encoded(const std::string& text) {
  std::string safe;
  // Taken as unsigned, so that a byte above 127 gives two hex digits and not a sign-extended
  // number. "a b" becomes "a%20b".
  for (unsigned char c : text) {
    char hex[4];
    snprintf(hex, sizeof hex, "%%%02X", c);
    const bool plain = c < 128 && (isalnum(c) || c == '-' || c == '_' || c == '.');
    safe += plain ? std::string(1, char(c)) : hex;
  }
  return safe;
}

std::string web_address(const std::string& page, const std::vector<std::pair<std::string, std::string>>& query) {
  std::string address = page;
  char joint = '?';
  for (auto& [name, text] : query) {
    address += joint + name + "=" + percent_encoded(text);
    joint = '&';
  }
  return address;
}

request request_send(const std::string& address, const std::string& body, const instance& who_asks,
                     std::function<void(const web_answer&)> answered) {
  const bool own = address.starts_with(own_services);
  const real id = own ? real() : http_post_string(address, body);
  if (id < 0) return {};
  auto& asked = instance_create<ob_request>(0, 0);
  asked.id = id;
  // Address and body are captured by value, because the lambda runs after this function has
  // returned.
  if (own) asked.own_answer = [=] { return own_service(address, body); };
  asked.who_asks = &who_asks;
  asked.answered = std::move(answered);
  return asked;
}

bool request_send(const std::string& address, const std::string& body) { return http_post_string(address, body) >= 0; }

request picture_fetch(const std::string& address, const instance& who_asks,
                      std::function<void(const sprite&)> arrived) {
  auto& asked = instance_create<ob_request>(0, 0);
  asked.picture = sprite_add(address, 1, false, false, 0, 0);
  asked.who_asks = &who_asks;
  asked.arrived = std::move(arrived);
  return asked;
}

void requests_forget() { instance_destroy_all<ob_request>(); }

void ob_request::begin_step() {
  if (!own_answer) return;
  instance_destroy();
  // With the asker gone the service isn't even called, so no claim or spin is used up for nobody.
  if (who_asks) answered(own_answer());
}

// The request is over before the answer is read, so that the next one can be sent from there.
void ob_request::async_http(const ds_map& reply) {
  if (!answered || real(reply["id"]) != id) return;
  instance_destroy();
  // A transport failure becomes 0, whatever http_status says; a 404 that did arrive stays 404, and
  // good() is false for both.
  if (who_asks) answered({real(reply["status"]) == 0 ? real(reply["http_status"]) : real(0), reply["result"].text()});
}

void ob_request::async_image_loaded(const ds_map& reply) {
  if (!arrived || real(reply["id"]) != sprite_load_id(picture)) return;
  instance_destroy();
  if (who_asks) arrived(real(reply["status"]) < 0 ? sprite() : picture);
}
