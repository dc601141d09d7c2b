#include "game/town/ob_ai_people.h"

#include "game/car/hub.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"

OBJECT(ob_ai_people);

void ob_ai_people::create() {
  if (room == rm_partshop) {
    depth = 1;
    pface = irandom(2);
  }
  const bool man = bool(irandom(1));
  outfit = man ? irandom(num_outfits) : 1000 + irandom(num_outfits_g);
  skin = man ? irandom(num_skins) : 1000 + irandom(num_skins_g);
  dress();
}

void ob_ai_people::dress() {
  const auto worn = [](real number, real men, real women) {
    return number <= men || (number >= 1000 && number <= 1000 + women) ? number : real(0);
  };
  outfit_sprite = outfit_of(worn(outfit, num_outfits, num_outfits_g));
  skin_sprite = skin_of(worn(skin, num_skins, num_skins_g));
}

void ob_ai_people::step() {
  dress();
  if (instance_exists<ob_car>()) depth = first<ob_car>().depth + 1;
  else if (room == rm_partshop) depth = 1;
  if (!global.tuning) stop_walk = 0;
  else if (hub->alpha > 1) stop_walk = 1;
  walk({0.5, 0.19, x > room_width + 10, px < -10});
}

void ob_ai_people::draw() { draw_figure(p, x + px * scale, y + 15, pface2 * scale, scale); }
