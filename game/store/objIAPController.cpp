#include "game/store/objIAPController.h"

OBJECT(objIAPController);
