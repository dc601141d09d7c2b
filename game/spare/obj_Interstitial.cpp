/*
 * Four advert objects that add nothing to a plain instance.
 */
#include "game/spare/obj_Interstitial.h"

OBJECT(obj_Interstitial);
OBJECT(obj_Interstitial_unity);
OBJECT(obj_RewardedVideo);
OBJECT(obj_MoreApps);
