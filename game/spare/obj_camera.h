// A camera for a small window of fixed size. No room has one yet.
#pragma once
#include "game/objects.h"

DECLARE_OBJECT(obj_camera);

struct obj_camera : instance {
  real gameWidth = 320, gameHeight = 240, zoom = 2;

  void create() override;
  void step() override;
};
