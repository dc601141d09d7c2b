/*
 * Runs the one open box from its fade in to its answer. ask() replaces an older box and copies the
 * request into the new one. draw() does more than paint: it moves the fade, places the box, reads
 * the answer and then draws, so tap areas and picture agree. agree() only marks a YES; the next
 * draw pays and calls back in confirm(), after which the box fades out. Refusing sets
 * message_cancel and pays nothing.
 */
#include "game/ui/ob_message.h"

#include "content/frames/dialogs.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/ui/notices.h"
#include "game/ui/ob_keyboard.h"
#include "game/ui/press.h"
#include "game/util/anchor.h"
#include "game/util/shapes.h"

OBJECT(ob_message);
static const in_front of_others(kind_of<ob_message>, modal::question);

constexpr real raised = -8;
constexpr real room_for_keyboard = 70;
constexpr real first_line = 163;  // of the text, from the upper edge of the picture
constexpr real below_field = 58;  // to where the line about privacy ends

constexpr real too_quick = 6;  // nobody reads in so few steps

static bool is_price(const price& p) { return p.money > 0 || p.diamonds > 0; }

void ask(const message& what) {
  instance_destroy_all<ob_message>();
  auto& box = instance_create<ob_message>(0, 0);
  // Only the message part is copied, so position and fade stay as the new instance has them.
  static_cast<message&>(box) = what;
  box.message_rest = what.unasked ? too_quick : real(0);
  // Begins with the second price only when the first is out of reach and the second is not: 10
  // diamonds wanted and none owned, say, but money enough for the other.
  box.pay_type = !affordable(what.cost) && is_price(what.other_cost) && affordable(what.other_cost);
}
void tell(const std::string& text, real text_i) { ask({.text_i = text_i, .text = text}); }

void ob_message::create() {
  message_x = offset_xview(720, "center");
  message_y = offset_yview(480, "center");
  global.keyboardString = "";
  remember_points();
}

// Fully shown, rested and unanswered. message_cancel shuts it at once, so no second answer comes
// in while it fades.
bool ob_message::open() const { return message_a >= 1 && !message_rest && !message_confirm && !message_cancel; }
bool ob_message::ready() const { return open() && !instance_exists<ob_keyboard>(); }

void ob_message::step() {
  keyboard_take();
  if (asks_name()) take_name();
}

void ob_message::draw() {
  draw_darkness(clamp(message_a - 0.5, 0, 0.5));

  if (message_a >= 1 && message_rest > 0) message_rest -= 1;
  // Five draws of 0.2 bring it in, but it waits for a banner to go. The sound comes at 0.4, in the
  // third of them.
  if (message_a < 1 && !message_cancel && !instance_exists<ob_banner>()) {
    if (message_a == 0.4) audio_play_sound(snd_banner, 0, false);
    message_a += 0.2;
  }
  // Two draws take it out: 1, 0.5, 0.
  if (message_cancel && message_a > 0) message_a -= 0.5;
  if (message_confirm) confirm();
  if (message_a <= 0 && message_cancel) return instance_destroy();

  place();
  take_answers();
  draw_box();

  if (asks_name()) name_field();
  if (is_price(other_cost)) choose_payment();
  if (spends_points) {
    const panel_sheet box{message_x, message_y, 1, message_a};
    spend_points(*this, box, ready(), c_silver);
    draw_points(box);
  }

  draw_set_font(global.pixel_font);
  draw_set_halign(fa_center);
  draw_set_alpha(message_a);
  draw_set_colour(merge_colour(c_silver, c_white, 0.5));
  draw_text(message_x + 360, message_y + 162, text);
  draw_set_colour(c_silver);
  if (asks_name()) name_texts();
  draw_set_alpha(1);
}

void ob_message::place() {
  message_x = offset_xview(720, "center");
  const real centre = offset_yview(480, "center");
  // With its top 60 above the view, the box rises 70 more, to 130 above. At 163 max() stops it,
  // where the first line of text meets the upper edge.
  real above_keys = max(centre - room_for_keyboard, view_yview - first_line);  // a low screen has just the room
  if (privacy)  // there the greeting leaves the screen, rather than what has to be ticked
    above_keys = min(above_keys, keyboard_top() - input_y - below_field);
  const real target = instance_exists<ob_keyboard>() ? above_keys : centre;
  // Half the remaining way per draw, so a name box glides when the keys come or go; others are
  // simply put in the centre.
  message_y = asks_name() ? lerp(message_y, target, 0.5) : centre;
}

// Keys need only open(), taps need ready(), so Enter works while the screen keys are up. The right
// button is NO or OK, the left one YES or CANCEL.
void ob_message::take_answers() {
  const bool two = asks() || can_refuse, one = !crate_info;
  const auto button = [&](real left, real right, bool there) {
    return there && ready() ? press_on(*this, {message_x + left, message_y + 322, message_x + right, message_y + 364})
                            : press();
  };
  const press no_or_ok = button(406, 470, one), yes_or_cancel = button(248, 320, two);
  button_1 = no_or_ok.down ? real(0) : raised;
  button_2 = yes_or_cancel.down ? real(0) : raised;

  const typing& typed = keyboard_take();
  const bool enter = open() && typed.has(vk_enter), out = open() && typed.has(vk_escape);
  // Escape leaves a name box only where it can be refused; otherwise it just closes the field.
  if (asks_name()) {
    if (no_or_ok.chosen || enter) accept_name();
    else if (yes_or_cancel.chosen || (two && out)) refuse(snd_ok);
    else if (out) close_field();
  } else if (asks()) {
    if (no_or_ok.chosen && no) no();
    if (no_or_ok.chosen || out) refuse(snd_back);
    else if (yes_or_cancel.chosen || enter) agree();
  } else if (no_or_ok.chosen || enter || out) {
    refuse(snd_ok);
  }
}

void ob_message::refuse(sound heard) {
  message_cancel = 1;
  click(heard);
}

void ob_message::agree() {
  // When the due price is out of reach, no YES is marked. If the other price can be paid, the
  // player may still switch to it; with neither, tell_too_poor() is called.
  message_confirm = affordable(due());
  click(message_confirm ? snd_ok : snd_alert);
  const price& other = pay_type ? cost : other_cost;
  const bool can_switch = is_price(other) && affordable(other);
  if (!message_confirm && !can_switch) tell_too_poor();
}

void ob_message::confirm() {
  // Flags first, then payment, then the callback: the answer runs once, and if pay() fails nothing
  // is granted, though the box still closes.
  message_confirm = 0;
  message_cancel = 1;
  const bool buys = is_price(due());
  if (buys && !pay(due())) return;
  if (asks_name()) named(input_str);
  else yes();
  if (buys) click(snd_buy);
}

void ob_message::draw_box() {
  const auto layer = [&](real frame, real down = 0) {
    draw_sprite_ext(sp_message, frame, message_x, message_y + down, 1, 1, 0, c_white, message_a);
  };
  // Buttons come first, so the box lies over them. All layers share one corner; a raised button is
  // just drawn 8 higher.
  if (asks()) {
    layer(panel_part::no, button_1);
    layer(panel_part::yes, button_2);
  }
  const bool types = instance_exists<ob_keyboard>();
  if (can_refuse && !types) layer(panel_part::cancel, button_2);
  if (!asks() && !crate_info && !types) layer(panel_part::ok, button_1);
  if (!crate_info) layer(panel_part::box);
  if (price_tag >= 0) layer(price_tag);
}

void ob_message::choose_payment() {
  if (ready() && press_on(*this, {message_x + 280, message_y + 269, message_x + 346, message_y + 299}).began) {
    click(snd_toggle);
    // Swaps 0 and 1, which also picks the frame counted from pay_switch and too_dear.
    pay_type = 1 - pay_type;
  }
  draw_sprite_ext(sp_message, panel_part::pay_switch + pay_type, message_x, message_y, 1, 1, 0, c_white, message_a);
  if (!affordable(due()))
    draw_sprite_ext(sp_message, panel_part::too_dear + pay_type, message_x, message_y, 1, 1, 0, c_white, message_a);
}
