// Reports how a tournament ended for the player.
#pragma once
#include "runner/maths.h"

void http_tmt_send_score(const std::string& name, const std::string& user_id, const std::string& type, real result,
                         real best_time, real points);
