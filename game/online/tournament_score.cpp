#include "game/online/tournament_score.h"

#include "game/online/request.h"
#include "runner/services.h"

// Without an address in the settings nothing is sent. Nobody reads the reply.
void http_tmt_send_score(const std::string& name, const std::string& user_id, const std::string& type, real result,
                         real best_time, real points) {
  const ds_map record = {{"n", name},           {"i", user_id},           {"y", type},
                         {"r", string(result)}, {"t", string(best_time)}, {"p", string(points)}};
  request_send(setting("tournament_address", ""), base64_encode(json_encode(record)));
}
