// What both kinds of adverts share. Whoever made one reads `status` in every step.
#pragma once
#include "game/objects.h"

// Our own, counted from 1: pictures with a slogan that fades in
constexpr int own_adverts = 5;
real own_advert_from(real n);  // this one or the next that praises something to be had
void draw_own_advert(real n, real slogan, real x, real y);
void draw_house_advert(real x, real y, real seconds);  // all of them, where no other advert comes

struct advert : instance {
  std::string status;  // "" while waiting, "loaded" while it is on the screen, then "done" or "fail"
  real did_play;       // the service was asked to show it

 protected:
  void follow(bool seen, real failed, real over) {
    if (status == "done") return;
    if (seen) status = "loaded";
    if (failed) status = "fail";
    if (over) status = "done";
  }
};
