#include "game/town/oDialogue.h"

#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/town/ob_ai_people.h"
#include "game/ui/press.h"
#include "game/util/ease.h"

OBJECT(oDialogue);

constexpr real padding = 10, widest = 200, corner = 32;
constexpr real above = 20;  // from the speaker to the bubble
constexpr real share = 0.2;
constexpr int key = 'Z';

void dialogue(real number) {
  auto& spoken = instance_create<oDialogue>(0, 0);
  if (abs(number) >= 1) return;
  spoken.lines = {{"car", "Welcome to Brimvale!"},      {"car", "Lets get started..."},
                  {"people", "Like scrap you fucka?!"}, {"car", "What you said cuz??"},
                  {"people", "Bruh you heard me!"},     {"car", "Lets race then CUZ, We GO CHEEEE!"}};
}

bool oDialogue::there() const { return abs(x - xx) < 2 && abs(y - yy) < 2; }

// Whoever speaks from beyond the screen is heard at its edge.
void oDialogue::find_speaker(real width) {
  if (lines[cur].follow == "car" && instance_exists<ob_car>()) {
    xx = first<ob_car>().x + 50;
    yy = first<ob_car>().y - 32 - above;
  }
  if (lines[cur].follow == "people" && instance_exists<ob_ai_people>()) {
    const auto& speaker = first<ob_ai_people>();
    xx = speaker.x + speaker.px;
    yy = speaker.y - 62 - above;
  }
  const real edge = width / 2 + 4;
  xx = clamp(xx, view_xview + edge, view_xview + view_wview - edge);
  if (view_lock) x = xx;
}

void oDialogue::draw() {
  if (lines.empty()) return instance_destroy();
  draw_set_font(global.pixel_font);
  const std::string& msg = lines[cur].msg;
  const real width = string_width_ext(msg, -1, widest - 2 * padding) + 2 * padding,
             height = string_height_ext(msg, -1, widest - 2 * padding) + 2 * padding;
  find_speaker(width);
  sine += 0.15;
  width_shift = lerp(width_shift, width, share);
  height_shift = lerp(height_shift, height, share);
  draw_bubble(width, height);

  if (fade) alpha -= alpha * share;
  else if (there()) alpha += (1 - alpha) * share;
  if (fade && alpha < 0.05) return instance_destroy();
  if (!view_lock) glide(x, xx, 0.5);
  glide(y, yy, 0.5);
  if (x == xx) view_lock = 1;
}

void oDialogue::draw_bubble(real width, real height) {
  const real left = x - width_shift / 2, right = x + width_shift / 2, bottom = y + sin(sine),
             top = bottom - height_shift, tip = padding / 2;
  draw_set_alpha(alpha);
  draw_set_colour(c_black);
  draw_roundrect_ext(left - 2, top - 2, right + 2, bottom + 2, corner, corner, false);
  draw_triangle(x - 2 - padding, bottom + 2, x + 2 + padding, bottom + 2, x, bottom + 2 + tip, false);
  draw_set_colour(c_white);
  draw_roundrect_ext(left, top, right, bottom, corner, corner, false);
  draw_triangle(x - padding, bottom, x + padding, bottom, x, bottom + tip, false);

  draw_set_halign(fa_center);
  draw_set_valign(fa_middle);
  draw_set_colour(c_dkgray);
  draw_text_ext(x, bottom - height / 2, string_copy(lines[cur].msg, 1, text), -1, width - 2 * padding);
  draw_set_colour(c_white);
  draw_set_alpha(1);
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
}

// A touch anywhere goes on, but for the buttons on the screen: they have been asked by now.
void oDialogue::draw_end() {
  if (lines.empty() || fade) return;
  const press touch = press_on(*this, {view_xview, view_yview, view_xview + view_wview, view_yview + view_hview});
  const real length = string_length(lines[cur].msg);
  const bool whole = text >= length;
  if (!whole && there()) text = min(text + (touch.down || keyboard_check(key) ? 2 : 1), length);
  if (!touch.began && !key_on(*this, key)) return;
  if (!whole) {
    text = length;
  } else if (cur + 1 < int(lines.size())) {
    cur += 1;
    text = view_lock = 0;
  } else {
    fade = 1;
  }
}
