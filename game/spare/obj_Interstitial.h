// Adverts as objects of their own, still empty: the game shows them through ob_interstitial and ob_reward_video.
#pragma once
#include "game/objects.h"

DECLARE_OBJECT(obj_Interstitial);
DECLARE_OBJECT(obj_Interstitial_unity);
DECLARE_OBJECT(obj_RewardedVideo);
DECLARE_OBJECT(obj_MoreApps);

struct obj_Interstitial : instance {};
struct obj_Interstitial_unity : instance {};
struct obj_RewardedVideo : instance {};
struct obj_MoreApps : instance {};
