// The sheets with one frame for each car, and the few other pictures that show whole cars.
#include <algorithm>

#include "art/canvas.h"
#include "art/cars/kits.h"
#include "content/cars.h"

// Pixels are copied by plain index, so the canvas must be as wide as the car grid and at least as
// high. Pixels at 0 are skipped and leave the canvas as it was.
static void show(canvas& c, const cars::car_picture& p) {
  for (size_t i = 0; i < p.pixels.size(); i++)
    if (p.pixels[i]) c.pixels[i] = colour::of(p.pixels[i]);
}
// Lamps are lit and tinted through white masks that lie exactly on them.
static void show(canvas& c, const cars::mask& lamp) {
  cars::car_picture p;
  p.fill(lamp, cars::rgb(255, 255, 255));
  show(c, p);
}

DRAW(sp_car) { show(c, cars::draw_car(frame).body); }

// In these sheets the frame number is the car model, and the kit or wing is fixed by the macro's
// argument.
#define REAR(name, k) \
  DRAW(name) { show(c, cars::rear_kit(frame, cars::k).art); }
#define FRONT(name, k) \
  DRAW(name) { show(c, cars::front_kit(frame, cars::k).art); }
#define SIDE(name, k) \
  DRAW(name) { show(c, cars::side_kit(frame, cars::k)); }
#define WING(name, number) \
  DRAW(name) { show(c, cars::spoiler(frame, number)); }

REAR(sp_car_rear, stock)
REAR(sp_rocketbunny_rear, rocketbunny)
REAR(sp_bn_rear, bn)
REAR(sp_drag_rear, drag)
REAR(sp_pandem_rear, pandem)
REAR(sp_fortune_rear, fortune)
REAR(sp_bashbar_rear, bashbar)
REAR(sp_heavybashbar_rear, heavybashbar)
REAR(sp_drag2_rear, drag2)
REAR(sp_tuner_rear, tuner)

FRONT(sp_car_front, stock)
FRONT(sp_rocketbunny_front, rocketbunny)
FRONT(sp_bn_front, bn)
FRONT(sp_stickerbomb_front, stickerbomb)
FRONT(sp_drag_front, drag)
FRONT(sp_pandem_front, pandem)
FRONT(sp_fortune_front, fortune)
FRONT(sp_vxlip_front, vxlip)
FRONT(sp_bashbar_front, bashbar)
FRONT(sp_heavybashbar_front, heavybashbar)
FRONT(sp_drag2_front, drag2)
FRONT(sp_tuner_front, tuner)

SIDE(sp_rocketbunny_side, rocketbunny)
SIDE(sp_bn_side, bn)
SIDE(sp_stickerbomb_side, stickerbomb)
SIDE(sp_pandem_side, pandem)
SIDE(sp_fortune_side, fortune)
SIDE(sp_vxlip_side, vxlip)
SIDE(sp_tuner_side, tuner)

WING(sp_spoiler_6666, 1)
WING(sp_spoiler_stock, 2)
WING(sp_spoiler_universal, 3)
WING(sp_spoiler_duck, 4)
WING(sp_spoiler_drag, 5)
WING(sp_spoiler_new, 6)
WING(sp_spoiler_carbongt, 7)
WING(sp_spoiler_demolisher, 8)
WING(sp_spoiler_esp, 9)
WING(sp_spoiler_gt, 10)
WING(sp_spoiler_bfw, 11)
WING(sp_spoiler_street, 12)
WING(sp_spoiler_gta, 13)
WING(sp_spoiler_360, 14)
WING(sp_spoiler_xtreme, 15)
WING(sp_spoiler_fg500, 16)
WING(sp_spoiler_demolisherV2, 17)
WING(sp_spoiler_demolisherV3, 18)
WING(sp_spoiler_pro1, 19)
WING(sp_spoiler_pro2, 20)
WING(sp_spoiler_pro3, 21)
WING(sp_spoiler_BCLpaint, 22)
WING(sp_spoiler_1850L, 23)
WING(sp_spoiler_1850S, 24)
WING(sp_spoiler_banshee, 25)
WING(sp_spoiler_samurai, 26)
WING(sp_spoiler_326, 27)

DRAW(sp_car_intercooler_s) { show(c, cars::intercooler(frame)); }
DRAW(sp_rollcage) { show(c, cars::roll_cage(frame)); }

DRAW(sp_car_headlight) { show(c, cars::draw_car(frame).head_lamp); }
// The rim is derived from the same mask as the full lamp, so both sheets cover the same place on
// the car.
DRAW(sp_car_headlight_neo) { show(c, cars::neo(cars::draw_car(frame).head_lamp)); }
// Builds the whole front piece again and uses only its lamp mask, which therefore matches the lamp
// painted in the bumper sheet.
DRAW(sp_headlight_fortune) { show(c, cars::front_kit(frame, cars::fortune).lamp); }
DRAW(sp_headlight_neo_fortune) { show(c, cars::neo(cars::front_kit(frame, cars::fortune).lamp)); }
DRAW(sp_headlight_drag2) { show(c, cars::front_kit(frame, cars::drag2).lamp); }
DRAW(sp_headlight_neo_drag2) { show(c, cars::neo(cars::front_kit(frame, cars::drag2).lamp)); }
DRAW(sp_headlight_tuner) { show(c, cars::front_kit(frame, cars::tuner).lamp); }
DRAW(sp_headlight_neo_tuner) { show(c, cars::neo(cars::front_kit(frame, cars::tuner).lamp)); }
DRAW(sp_car_signals) { show(c, cars::draw_car(frame).signals); }
DRAW(sp_car_brakelight) { show(c, cars::draw_car(frame).tail_lamp); }
// rear_kit starts from the same lamp box for fortune and drag2, and only tuner has a shape of its
// own.
DRAW(sp_car_brakelight_fortune) { show(c, cars::rear_kit(frame, cars::fortune).lamp); }
DRAW(sp_car_brakelight_tuner) { show(c, cars::rear_kit(frame, cars::tuner).lamp); }

// Soft at the ends, flat on the ground
DRAW(sp_shadow) {
  // One entry for each of the frames 0 to 2; the shadow rests on the bottom rows of the canvas.
  constexpr int left[] = {9, 12, 30}, width[] = {156, 146, 89}, height[] = {9, 9, 6};
  const int h = height[frame], top = c.h - h;
  for (int y = 0; y < h; y++) {
    const double off = std::abs((y + 0.5) / h * 2 - 1);  // pointed: each row away from the middle is shorter
    // In frame 0 the top row has off = 0.89 and loses int(0.79 * 156 * 0.16) = 19 pixels at each
    // end, while the middle row loses none.
    const int inset = int(off * off * width[frame] * 0.16);
    for (int x = inset; x < width[frame] - inset; x++) {
      // Opacity climbs over nine pixels from either end, starting at one ninth.
      const double edge = std::min({1.0, (x - inset + 1) / 9.0, (width[frame] - inset - x) / 9.0});
      c.replace(left[frame] + x, top + y, black.see(edge * (0.62 - 0.3 * off)));
    }
  }
}

// Nobody has seen this one yet.
DRAW(sp_car_new) {
  cars::car_painter p(hidden_car);
  // Everything ahead of the cabin moves by the difference in wheel spacing. p.wheels must be set
  // after these shifts, since they use its old value, and before outline, which has to see the new
  // shape.
  p.s.front += hidden_car_spacing - p.wheels;
  for (point* moved : {&p.s.cowl, &p.s.hood, &p.s.nose}) moved->x += hidden_car_spacing - p.wheels;
  p.wheels = hidden_car_spacing;
  p.outline();
  show(c, p.whole - p.arches);
  c.recolour([](colour, int, int) { return ink; });
}

// Final colours: what would be paint becomes white, black or green.
DRAW(sp_car_police) {
  const int model = frame ? 6 : 60;
  cars::drawn_car car = cars::draw_car(model);
  // The bumpers are pictures of their own and have to be laid on the body before the recolouring,
  // so that they change colour with it.
  car.body.lay(car.rear);
  car.body.lay(car.front);
  show(c, car.body);
  const colour dark = frame ? colour(0x22252e) : colour(0x1d5a3c);
  // The result is used without a test, as is that of find_car below, so models 6 and 60 must be
  // present in both tables.
  const part_points& at = *find_part_points(model);
  // 62 and 58 turn grid positions into canvas positions, being the distance of the rear wheel's
  // centre from the left and top edges. The door field runs from 8 ahead of that wheel to 17
  // behind the front one.
  const int left = 62 + 8, right = 62 + int(find_car(model)->car_rim_spacing) - 17;
  c.recolour([&](colour p, int x, int y) {
    // Only an exact match with one of the eleven paint tones is replaced; glass, rubber and lamps
    // come back unchanged.
    for (int tone = 0; tone < 11; tone++) {
      if (cars::rgb(p.r, p.g, p.b, p.a) != cars::paint[tone]) continue;
      constexpr double white_tones[] = {1, 1, 0.99, 0.97, 0.95, 0.91, 0.84, 0.74, 0.62, 0.45, 0.3};
      const bool door = y > 58 - 21 && x > left && x < right;
      const colour base = door ? dark.light(0.1) : colour(244, 246, 250);
      // The tone's place in the palette sets the brightness, which keeps the shading: tone 6 on
      // the white part gives 0.84 * (244, 246, 250) = (204, 206, 210). Door tones are raised a
      // little and may pass 1, hence the cap at 255.
      const double k = door ? white_tones[tone] * 1.02 : white_tones[tone];
      return colour(std::min(255, int(base.r * k)), std::min(255, int(base.g * k)), std::min(255, int(base.b * k)));
    }
    return p;
  });
  const int word = 62 + 27;
  c.text(word, 58 - 14, frame ? "POLICE" : "PATROL", white);
  // The light bar is 17 wide and centred on the roof point: red in columns 1 to 7, white in 8,
  // blue in 9 to 15.
  const int x = 62 + at.roof_x - 8, y = 58 + at.roof_y + 12;
  c.rect(x, y - 1, 17, 1, ink);
  c.rect(x + 1, y - 4, 7, 3, bands({0xff7a70, 0xe02830, 0xa01420}));
  c.rect(x + 9, y - 4, 7, 3, bands({0x86b4ff, 0x2c5cf0, 0x1636a8}));
  c.rect(x + 8, y - 4, 1, 3, white);
}

DRAW(sp_car_blur) {
  canvas sharp(c.w, c.h);
  // Frames step through the models in fifteens: 0, 15, 30 and so on.
  show(sharp, cars::draw_car(frame * 15).body);
  // Eight faint copies, each 3 pixels further left, spread the car over 21 pixels behind it.
  for (int i = 0; i < 8; i++) c.put(sharp, -i * 3, 0, 0.3);
}
