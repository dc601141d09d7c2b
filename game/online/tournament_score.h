// Reports to the tournament server how a tournament ended for the player. Nobody reads its answer.
#pragma once
#include "runner/maths.h"

bool report_tournament(bool won, real points);  // false while nobody is logged in

// false when nothing is sent, as the settings hold no address
bool http_tmt_send_score(const std::string& name, const std::string& user_id, const std::string& type, real result,
                         real best_time, real points);
std::string _http_tmt_send_encode(const std::string& json);
std::string _http_tmt_send_md5(const std::string& user_id, real best_time, real points);
