/*
 * Each tap writes straight into the global options, marks them for saving and clicks, so there is
 * nothing to confirm when the panel closes. The switches come from one table, used alike for taps
 * and for drawing. Steering and shifting have styles of their own, which create() derives from
 * tilt, shifter_pos and paddle_shift, and which the two next methods must keep in line with these.
 */
#include "game/menu/ob_options.h"

#include "content/frames/dialogs.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/online/flox.h"
#include "game/online/social.h"
#include "game/ui/press.h"
#include "runner/services.h"

OBJECT(ob_options);
static const in_front of_others(kind_of<ob_options>, modal::options);

namespace {
constexpr int switch_width = 45, switch_height = 25;
constexpr int beside_switch = 5;  // puts a label level with it
constexpr int unit_x = 450, unit_y = 335;
constexpr int style_x = 450, steering_y = 200, shifting_y = 280;

const struct {
  const char* label;
  real globals::*option;
  int y;
} switches[] = {{"Tutorial Mode ", &globals::tutorial, 200},
                {"High Graphics ", &globals::rim_blur, 245},
                {"Game Music ", &globals::music, 290},
                {"Cloud Services ", &globals::cloud_enable, 335}};
// A switch that isn't offered is missing altogether; one that isn't usable is gray and a tap on it
// tells why.
bool offered(real globals::*option) { return option != &globals::cloud_enable || flox_has_cloud(); }
bool usable(real globals::*option) { return option != &globals::cloud_enable || global.login; }

bool can_tilt() { return os_type == os_ios || os_type == os_android; }

void changed() {
  global.save = 1;
  click(snd_toggle);
}
void flip(real& option) {
  // Works only for options that are 0 or 1.
  option = 1 - option;
  changed();
}
}  // namespace

void ob_options::create() {
  if (!global.sound_v) audio_set_master_gain(0, 0);
  menu_panel::create();
  // A saved tilt doesn't count on a device that can't do it; the arrows take over.
  steering_style = global.tilt && can_tilt() ? 0 : global.shifter_pos ? 2 : 1;
  // With paddles the style equals shifter_pos. With the stick it runs the other way: 1 gives 2,
  // and 0 gives 3.
  shifting_style = global.paddle_shift ? global.shifter_pos : global.shifter_pos ? real(2) : real(3);
  control_1_rotate = steering_style == 1;
}

void ob_options::step() {
  open_or_close();
  account_buttons();
  if (!cancel_menu) take_taps();
  ok_button();
}

void ob_options::take_taps() {
  for (auto& s : switches) {
    if (!offered(s.option) || !button(298, s.y, 298 + switch_width, s.y + switch_height).chosen) continue;
    if (usable(s.option)) flip(global.*s.option);
    else show_message_async(why_no_cloud());
    // Remembers an "off" as the player's own wish, but only while logged in; without a login the
    // switch says nothing about that.
    if (global.login) global.cloud_refused = !global.cloud_enable;
  }
  if (button(unit_x, unit_y, unit_x + switch_width + 1, unit_y + switch_height).chosen) flip(global.kmh);
  if (button(style_x, steering_y, style_x + 80, steering_y + 40).chosen) next_steering();
  if (button(style_x, shifting_y, style_x + 80, shifting_y + 40).chosen) next_shifting();
}

// Arrows and gear lever never lie on the same side, so each choice moves the other.
void ob_options::next_steering() {
  // Goes 0, 1, 2 and back to 0, or back to 1 where the device can't tilt.
  steering_style = steering_style < 2 ? steering_style + 1 : real(!can_tilt());
  global.tilt = steering_style == 0;
  if (global.tilt) {
    control_1_rotate = 1;
  } else {
    global.shifter_pos = steering_style == 2;
    const bool paddles = shifting_style < 2;
    // From style 1 to 2 shifter_pos becomes 1: paddles go to style 1, the stick from 3 to 2.
    // Whether it is paddles or a stick never changes here.
    shifting_style = paddles ? global.shifter_pos : 3 - global.shifter_pos;
  }
  changed();
}

void ob_options::next_shifting() {
  shifting_style = shifting_style < 3 ? shifting_style + 1 : real(0);
  global.paddle_shift = shifting_style < 2;
  // The styles 0, 1, 2, 3 give 0, 1, 1, 0.
  global.shifter_pos = shifting_style == 1 || shifting_style == 2;
  // Tilting needs no side, so it stays. Arrows follow: stick style 3 puts them at 1.
  if (steering_style > 0) steering_style = 1 + global.shifter_pos;
  changed();
}

// One swing for each start: towards 10 until past 8 (5, 7.5, 8.75), then towards -10 until past
// -8, then back to rest. The limits lie short of the goals because lerp only creeps up to them.
void ob_options::wobble() {
  real& angle = control_1_r;
  if (!control_1_rotate) {
    angle = lerp(angle, 0, 0.4);
    return;
  }
  if (control_1_r2 == 0) {
    if (angle < 8) angle = lerp(angle, 10, 0.5);
    else control_1_r2 = 1;
  }
  if (control_1_r2 == 1) {
    if (angle > -8) angle = lerp(angle, -10, 0.4);
    else control_1_rotate = control_1_r2 = 0;
  }
}

void ob_options::draw() {
  draw_body(panel_part::options);
  part(sp_message, panel_part::options_sign, 0, panel_y);
  draw_account_buttons();

  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
  draw_set_font(fnt_pixel);
  for (auto& s : switches) {
    if (!offered(s.option)) continue;
    const colour tint = usable(s.option) ? c_white : c_gray;
    draw_set_colour(tint);
    write(150, s.y + beside_switch, s.label);
    part(sp_options, global.*s.option ? slide_switch::on : slide_switch::off, 300, s.y, tint);
  }
  draw_set_colour(c_white);
  write(unit_x + 56, unit_y + beside_switch, global.kmh ? "KMH" : "MPH");
  part(sp_options, global.kmh ? slide_switch::right : slide_switch::left, unit_x, unit_y);

  wobble();
  draw_set_halign(fa_center);
  write(490, 174, "STEERING");
  part(sp_controls, phone::itself, 490, 220, c_white, control_1_r);
  part(sp_controls, phone::steering + steering_style, 490, 220, c_white, control_1_r);
  write(490, 254, "SHIFTING");
  part(sp_controls, phone::itself, 490, 300);
  part(sp_controls, phone::shifting + shifting_style, 490, 300);
  draw_set_halign(fa_left);
  draw_set_alpha(1);
}
