// The camera of the race menu: it follows the car that rolls in, and sways a little once it stands.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_camera : instance {
  real camera_x = -160, camera_y;
  real camera_xx, camera_xx_r, camera_speed = 0.1;  // the sway: how far, 1 to the right or 2 to the left
  real camera_x1 = -160, current_camera_x = -160, update_speedc = 0.1;
  real offset_random1, offset_random2, back_y = 46;  // no two evenings have the same skyline
  real timer_p;                                      // looking for somebody to race

  ob_camera() { depth = layers::panel; }
  void create() override;
  void begin_step() override;
  void step() override;
  void draw_gui() override;
  void room_start() override;
  void room_end() override;

 private:
  void set_skyline();
  void follow_car();
  bool searching() const;
};
