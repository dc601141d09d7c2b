/*
 * These bodies of `ob_ai_car` are empty: a call to one returns at once and changes nothing.
 */
#include "game/race/ob_ai_car.h"
void ob_ai_car::look_for_player() {}
void ob_ai_car::pass_by() {}
void ob_ai_car::check_car_collision() {}
void ob_ai_car::keep_pace() {}
void ob_ai_car::take_challenge() {}
void ob_ai_car::keep_distance() {}
void ob_ai_car::choose_lane() {}
void ob_ai_car::patrol() {}
void ob_ai_car::battle() {}
void ob_ai_car::sound_engine() {}
void ob_ai_car::burn_rubber() {}
