/*
 * Dresses, places and draws the player's figure, walking about or standing still on his card. Each
 * step looks up his sprites again, picks his depth, and lets the room and the open screen decide
 * whether he is seen and may walk. In the part shop he hides himself, because ob_partshop draws
 * him.
 */
#include "game/garage/ob_person.h"

#include "game/car/hub.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/rooms.h"

OBJECT(ob_person);

void ob_person::create() {
  outfit = global.player_outfit;
  skin = global.player_skin;
  scale = room == rm_partshop ? 2 : 1;
  dress();
}

void ob_person::dress() {
  outfit_sprite = outfit_of(outfit);
  skin_sprite = skin_of(skin);
}

void ob_person::stand_on_card(real skin_worn, real outfit_worn, real at_x, real at_y, real size, real alpha) {
  skin = skin_worn;
  outfit = outfit_worn;
  dress();
  x = at_x;
  y = at_y;
  card_size = size;
  card_alpha = alpha;
}

void ob_person::step() {
  dress();
  // One less than the car's depth puts him in front of it, since lower depths are drawn later.
  depth = instance_exists<ob_car>() ? first<ob_car>().depth - 1
          : room == rm_main_menu    ? layers::player_on_card
                                    : layers::people;

  // While tuning he vanishes only once the hub's alpha has passed 1, when the screen is fully
  // black, so nobody sees him disappear.
  if (!global.tuning) {
    stop_walk = 0;
    visible = 1;
  } else if (hub->alpha > 1) {
    stop_walk = 1;
    visible = 0;
  }
  if (instance_exists<ob_partshop>()) {  // which draws him
    visible = 0;
    stop_walk = 1;
  }
  if (room == rm_story_map) {
    stop_walk = 1;
    scale = 0.5;
  }
  // Half of 0.7 is 0.35, which over twice the steps covers the same ground.
  const real pace = instance_exists<ob_crate>() ? 0.5 : 1;  // there are twice as many steps while one is opened
  walk({0.7 * pace, 0.18 * pace, px >= 100, px <= -100});
}

void ob_person::draw() {
  if (instance_exists<ob_profile>()) {
    draw_figure(0, x, y, -2 * card_size, 2 * card_size, c_white, card_alpha);
  } else if (room != rm_story_map) {
    draw_figure(p, x + px * scale, y, pface2 * scale, scale);
    if (room == rm_title) draw_figure(p, x + px * scale, y - 1, pface2 * scale, -scale, c_gray, 0.1);  // polished floor
  }
}
