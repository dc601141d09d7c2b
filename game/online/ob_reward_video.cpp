/*
 * Starts the video in the first step, whether or not one is loaded, and passes the global flags to
 * follow from then on.
 */
#include "game/online/ob_reward_video.h"

#include "game/global.h"
#include "game/rooms.h"
#include "runner/maths.h"
#include "runner/services.h"

OBJECT(ob_reward_video);

void ob_reward_video::create() {
  global.v_reward_show = global.v_reward_open = global.v_reward_fail = global.v_reward_close = 0;
}

void ob_reward_video::step() {
  if (!did_play) {
    did_play = 1;
    show_debug_message("SSC --- RUN --- ssc_rewardvideo_show");
    show_debug_message(string(isa_rv_show(here().race ? "Level_Complete" : "DefaultRewardedVideo")));
  }
  follow(global.v_reward_show || global.v_reward_open, global.v_reward_fail, global.v_reward_close);
}

// Only steps with an empty status use up patience: with 2, two calls return "" and the third gives
// "fail". The end is told once, as the video is destroyed with it; a further call finds none and
// says "fail".
std::string reward_video_outcome(real& patience) {
  const std::string status = instance_exists<ob_reward_video>() ? first<ob_reward_video>().status : "fail";
  if (status == "loaded") return "";
  if (status.empty() && patience > 0) return patience -= 1, "";
  instance_destroy_all<ob_reward_video>();
  return status == "done" ? "done" : "fail";
}
