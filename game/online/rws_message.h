// How game and reward service write to each other. A message is JSON without its braces, in Base64, with letters that
// mean nothing in agreed places, and shuffled by the sum of its digits. Its digest covers the JSON and two secrets.
#pragma once
#include <string>
#include <vector>

#include "runner/value.h"

struct rws_keys {  // both sides have the same
  std::string v_salt, v_password;
  std::vector<int> d_listEncode;  // places of the letters that mean nothing, ascending from 0
  whole v_shuffleNumber;
};

rws_keys rws_agreed_keys();     // from the settings
std::string reward_password();  // one of them; tournament reports are signed with it too

std::string rws_reserved_key(const ds_map& entries);  // the first that only the message itself may set; "" none

std::string _krws_http_hash(const rws_keys& keys, const std::string& json);
std::string _krws_http_write(const rws_keys& keys, const std::string& json);
std::string _krws_http_decode(const rws_keys& keys, const std::string& body);  // JSON again, or nonsense

// the single steps
std::string _krws_http_number(const rws_keys& keys, const std::string& text);  // by which it is shuffled
std::string _krws_http_inject(const std::vector<int>& places, const std::string& plain);
std::string _krws_http_deinject(const std::vector<int>& places, std::string text);
std::string _krws_http_shuffle(const std::string& text, const std::string& number);
std::string _krws_http_unshuffle(const std::string& text, const std::string& number);
