#include "game/editors/ob_color_slider.h"

OBJECT(ob_color_slider);
