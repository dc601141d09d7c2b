/*
 * Sends the end of a tournament as a JSON record in disguised Base64, with a digest in the
 * address. report_tournament() gathers the values from the globals, and http_tmt_send_score()
 * encodes, signs and posts them.
 */
#include "game/online/tournament_score.h"

#include "game/global.h"
#include "game/online/request.h"
#include "game/online/rws_message.h"
#include "game/online/social.h"
#include "runner/services.h"

// Where the server takes extra characters out again, from 1. Each but the last is left out of shorter texts.
constexpr int extra_at[] = {113, 89, 71, 53, 37, 19, 11, 4};

bool report_tournament(bool won, real points) {
  const std::string id = social_player();
  if (id.empty()) return false;
  if (http_tmt_send_score(global.name, id, string(tournament_entered().code), won, floor(global.tournament_time_best),
                          points))
    show_debug_message(std::string("Tournament Scores Posted ") + (won ? "(WIN)" : "(LOSS)"));
  // True means that somebody is logged in, even if nothing was sent.
  return true;
}

bool http_tmt_send_score(const std::string& name, const std::string& user_id, const std::string& type, real result,
                         real best_time, real points) {
  const std::string address = setting("tournament_address", "");
  if (address.empty()) return false;
  const ds_map record = {
      {"n", name},           {"i", user_id}, {"y", type}, {"r", string(result)}, {"t", string(best_time)},
      {"p", string(points)}, {"c", ""}};
  // The digest and the record use the same best_time and points, so both must be turned to text
  // alike.
  return request_send(
      address + "/brimvale/tournament_upload.php?auth=" + _http_tmt_send_md5(user_id, best_time, points),
      _http_tmt_send_encode(json_encode(record)));
}

std::string _http_tmt_send_encode(const std::string& json) {
  std::string text = base64_encode(json);
  const int length = int(text.size());
  // Going from the highest place down keeps the lower ones unmoved. A text of 40 characters gets
  // extras at 37, 19, 11 and 4 and ends with 44; they then stand at 40, 21, 12 and 4.
  for (int at : extra_at)
    if (length > at || at == extra_at[7]) {
      const char extra = "abcdefghijklmnopqrstuvwxyz0123456789"[int(irandom(35))];
      text.insert(std::min(text.size(), size_t(at - 1)), 1, extra);
    }
  return text;
}

std::string _http_tmt_send_md5(const std::string& user_id, real best_time, real points) {
  return md5_string_utf8(user_id + string(best_time) + string(points) + reward_password());
}
