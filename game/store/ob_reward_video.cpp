#include "game/store/ob_reward_video.h"

OBJECT(ob_reward_video);
