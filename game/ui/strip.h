// A strip to flick with a finger, across or down: it follows, coasts on when it is let go and halts at its ends, or at
// the nearest stop. The mouse wheel turns it, too.
//
//   strip cards;                                            // kept by its screen
//
//   cards.ratio = 2, cards.stops = 100;                     // in create; see below for the rest
//   cards.ends = 100 * (count - 1);                         // may change at any time
//   cards.step(*this, {left, top, right, bottom});          // once a step, after the buttons that lie on it
//   for (int i = 0; i < count; i++) draw_card(middle + 100 * i - cards.place);
//   if (cards.tapped) choose(device_mouse_x(cards.hold.finger));
//   if (right.chosen) cards.go(4 * 100);                    // arrows and keys
#pragma once
#include "game/ui/press.h"

// What a finger took hold of, and how far it has come since. Everything that is dragged begins with it: a slider keeps
// the value that it had when `began` and adds `across`.
struct grab {
  int finger = -1;  // -1 = let go of, or never held
  bool began = false, let_go = false;
  real across, down;   // pixels of the view since it began
  bool moved = false;  // by more than a tap
  void step(const instance& owner, box area);

 private:
  box taken;  // as the thing may move with the finger
  real from_x, from_y;
};

struct strip {
  // how it behaves
  bool down = false;  // else across
  real ratio = 1;     // pixels for each one of the finger
  real stops = 0;     // their distance; 0 = it halts anywhere
  real ends = 0;      // the furthest place; the first one is 0
  real slack = 0;     // how far a finger can pull it beyond its ends
  real ease = 0.3;    // of the way that it still has to go, in a step

  // what it does
  real place;           // where it's drawn: grows to the right or down along the strip
  real aim;             // where it's going
  bool tapped = false;  // touched and let go without being moved
  grab hold;

  void step(const instance& owner, box area);
  void go(real by);    // to the stop that far from where it's going
  void jump(real to);  // without a glide
  real stop() const;   // number of the one it's going to

  // its own affairs
  real from = 0, speed = 0;
  bool caught = false;  // while it was gliding: then a touch only holds it
  void coast();
};
