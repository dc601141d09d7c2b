/*
 * Writes and reads the messages of the reward service. Writing strips the braces, encodes, injects
 * letters and shuffles; decoding undoes these steps in reverse. The shuffle number isn't sent:
 * both ends work it out from the digits of the text and v_shuffleNumber, so rws_keys must be equal
 * on both sides.
 */
#include "game/online/rws_message.h"

#include <random>
#include <sstream>

#include "runner/maths.h"
#include "runner/services.h"

std::string reward_password() { return setting("reward_password", "7C-15-E2-9A-40-BD"); }

rws_keys rws_agreed_keys() {
  rws_keys keys = {setting("reward_salt", "BrimvaleRewards7"),
                   reward_password(),
                   {},
                   atoi(setting("reward_shuffle", "48271").c_str())};
  std::istringstream places(
      setting("reward_positions",
              "2,5,9,14,20,27,35,44,54,65,77,88,98,107,115,122,130,139,149,160,172,185,197,208,218,231,246"));
  // Keeps a place only when it is greater than the last one kept, as injecting and removing rely
  // on ascending order: "2,5,5,3,9" gives 2, 5, 9.
  for (std::string place; std::getline(places, place, ',');)
    if (const int n = atoi(place.c_str()); n > (keys.d_listEncode.empty() ? -1 : keys.d_listEncode.back()))
      keys.d_listEncode.push_back(n);
  return keys;
}

std::string rws_reserved_key(const ds_map& entries) {
  for (const char* key : {"i", "v", "s", "a", "t"})
    if (ds_map_exists(entries, key)) return key;
  return "";
}

std::string _krws_http_hash(const rws_keys& keys, const std::string& json) {
  return sha1_string_utf8(keys.v_salt + json + keys.v_password);
}

// The JSON must be an object, since its first and last characters are cut off unseen. The number
// is taken after the injection, because injected digits are part of what the receiver counts.
std::string _krws_http_write(const rws_keys& keys, const std::string& json) {
  const std::string text = _krws_http_inject(keys.d_listEncode, json.substr(1, json.size() - 2));
  return _krws_http_shuffle(text, _krws_http_number(keys, text));
}

// Which digits there are tells the number, not their order: it's the same for a shuffled text.
std::string _krws_http_decode(const rws_keys& keys, const std::string& body) {
  const std::string text = _krws_http_unshuffle(body, _krws_http_number(keys, body));
  return "{" + _krws_http_deinject(keys.d_listEncode, text) + "}";
}

std::string _krws_http_number(const rws_keys& keys, const std::string& text) {
  // Starting from 1 keeps the sum above zero for a text without digits. "a10b5" gives 1 + 1 + 10 +
  // 5 = 17, which is then multiplied by the shuffle number.
  int64_t sum = 1;
  for (char c : text)
    if (c >= '0' && c <= '9') sum += c == '0' ? 10 : c - '0';
  return std::to_string(sum * keys.v_shuffleNumber.n);
}

// ---- letters that mean nothing

std::string _krws_http_inject(const std::vector<int>& places, const std::string& plain) {
  std::string text = base64_encode(plain);
  const size_t length = text.size();
  // The seed comes from the text, so equal texts get equal letters.
  std::minstd_rand chance{unsigned(std::hash<std::string>()(text))};  // a service writes beside the game, too
  // From the last place to the first, so that each place still refers to the plain text. With
  // places 2 and 5, ABCDEFGH becomes AB?CDE?FGH; removing at 2 and then at 5 restores it.
  for (size_t n = places.size(); n-- > 0;)
    if (size_t(places[n]) < length)
      text.insert(size_t(places[n]), 1, "abcdefghijklmnopqrstuvwxyz0123456789"[chance() % 36]);
  return text;
}

std::string _krws_http_deinject(const std::vector<int>& places, std::string text) {
  // The size test mirrors the injection: for 8 characters, place 7 was filled and leaves 9, more
  // than 8, so it is erased; place 8 was not, and 8 isn't more than 9.
  for (int place : places)
    if (!text.empty() && (place == 0 || text.size() > size_t(place) + 1)) text.erase(size_t(place), 1);
  return base64_decode(text);
}

// ---- shuffling

// The places from which the characters are taken, in their new order. Each digit takes out every second, third ...
// character (0 and 1 count as 10 and 11) until the end is near; what is left comes last.
static std::vector<size_t> shuffled_places(size_t length, const std::string& number) {
  std::vector<size_t> order, left(length);
  for (size_t n = 0; n < length; n++) left[n] = n;
  for (char digit : number) {
    const size_t every = digit < '2' ? size_t(digit - '0') + 10 : size_t(digit - '0');
    std::vector<size_t> stay;
    // Taken only if at least every - 2 characters follow. For "abcdef" and the digit 3, c is taken
    // but f stays, which gives "cabdef".
    for (size_t n = 0; n < left.size(); n++)
      ((n + 1) % every == 0 && n + every <= left.size() + 1 ? order : stay).push_back(left[n]);
    left = std::move(stay);
  }
  order.insert(order.end(), left.begin(), left.end());
  return order;
}

std::string _krws_http_shuffle(const std::string& text, const std::string& number) {
  std::string shuffled;
  for (size_t from : shuffled_places(text.size(), number)) shuffled += text[from];
  return shuffled;
}

std::string _krws_http_unshuffle(const std::string& text, const std::string& number) {
  std::string plain(text.size(), ' ');
  size_t n = 0;
  // Walks the same order as the shuffle but writes where that one read, so it needs the same
  // length and number.
  for (size_t to : shuffled_places(text.size(), number)) plain[to] = text[n++];
  return plain;
}
