#include "game/ui/ob_message.h"

#include "game/global.h"
#include "game/layers.h"
#include "game/rooms.h"
#include "game/startup/ob_settings.h"
#include "game/ui/press.h"
#include "game/util/anchor.h"
#include "game/util/shapes.h"

OBJECT(ob_message);

constexpr real raised = -8;
constexpr real room_for_keyboard = 70;
constexpr real first_line = 163;  // of the text, from the upper edge of the picture

void open_message(real text_i, const std::string& message_type) {
  if (!instance_exists<ob_message>()) instance_create<ob_message>(0, 0);
  for (auto& box : all<ob_message>()) {
    box.text_i = text_i;
    box.message_type = message_type;
  }
}

void ob_message::create() {
  if (room == rm_title) depth = layers::cover + 8;
  message_x = offset_xview(720, "center");
  message_y = offset_yview(480, "center");
  global.keyboardString = "";
  remember_points();
  pay_type = global.diamonds < slot_in_diamonds && global.money >= slot_in_money;
  write_texts();
}

bool ob_message::can_cancel() const {
  return text_i == message::rename_car || (text_i == message::name_decal && !global.decal_won);
}

// not before it can be seen
bool ob_message::ready() const {
  return message_a > 0.3 && !message_confirm && !message_cancel && !instance_exists<ob_keyboard>();
}

void ob_message::step() {
  keyboard_take();
  if (asks_name()) take_name();
}

void ob_message::draw() {
  draw_darkness(clamp(message_a - 0.5, 0, 0.5));

  if (message_a < 1 && !message_cancel && !instance_exists<ob_banner>()) {
    if (message_a == 0.4) audio_play_sound(snd_banner, 0, false);
    message_a += 0.2;
  }
  if (message_cancel && message_a > 0) message_a -= 0.5;
  if (message_confirm) {
    confirm();
    message_confirm = 0;
    message_cancel = 1;
  }
  if (message_a <= 0 && message_cancel) return instance_destroy();

  place();
  take_answers();
  if (room == rm_title && !global.carshop && (text_i == message::buy_garages || text_i == message::garages_too_dear)) {
    message_x -= view_xview;  // the garage draws through a projection of its own
    message_y -= view_yview - 75;
  }
  draw_box();

  if (asks_name()) name_field();
  if (text_i == message::buy_car_slot) choose_payment();
  if (text_i == message::stat_points && message_type == "info") {
    const panel_sheet box{message_x, message_y, 1, message_a};
    spend_points(*this, box, ready(), c_silver);
    draw_points(box);
  }

  draw_set_font(global.pixel_font);
  draw_set_halign(fa_center);
  draw_set_alpha(message_a);
  draw_set_colour(merge_colour(c_silver, c_white, 0.5));
  draw_text(message_x + 360, message_y + 162, text_message[text_i]);
  draw_set_colour(c_silver);
  if (asks_name()) name_texts();
  draw_set_alpha(1);
}

void ob_message::place() {
  message_x = offset_xview(720, "center");
  const real centre = offset_yview(480, "center");
  const real above_keys = max(centre - room_for_keyboard, view_yview - first_line);  // a low screen has just the room
  const real target = instance_exists<ob_keyboard>() ? above_keys : centre;
  message_y = asks_name() ? lerp(message_y, target, 0.5) : centre;
}

void ob_message::take_answers() {
  const bool two = message_type == "question" || (asks_name() && can_cancel()), one = message_type != "crate";
  const auto button = [&](real left, real right, bool there) {
    return there && ready() ? press_on(*this, {message_x + left, message_y + 322, message_x + right, message_y + 364})
                            : press();
  };
  const press no_or_ok = button(406, 470, one), yes_or_cancel = button(248, 320, two);
  button_1 = no_or_ok.down ? real(0) : raised;
  button_2 = yes_or_cancel.down ? real(0) : raised;

  const typing& typed = keyboard_take();
  const bool open = message_a > 0.3 && !message_confirm && !message_cancel;  // to keys also behind the drawn ones
  const bool enter = open && typed.has(vk_enter), escape = open && typed.has(vk_escape);
  if (asks_name()) {
    if (no_or_ok.chosen || enter) accept_name();
    else if (yes_or_cancel.chosen || (two && escape)) refuse(snd_ok);
    else if (escape) close_field();
  } else if (message_type == "question") {
    if (escape && text_i == message::save_decal) first<ob_settings>().stay();
    if (no_or_ok.chosen || escape) refuse(snd_back);
    else if (yes_or_cancel.chosen || enter) agree();
  } else if (no_or_ok.chosen || enter || escape) {
    refuse(snd_ok);
  }
}

void ob_message::refuse(sound heard) {
  message_cancel = 1;
  click(heard);
}

void ob_message::agree() {
  click(snd_ok);
  if (text_i != message::buy_car_slot || slot_affordable()) message_confirm = 1;
}

void ob_message::draw_box() {
  const auto layer = [&](real frame, real down = 0) {
    draw_sprite_ext(sp_message, frame, message_x, message_y + down, 1, 1, 0, c_white, message_a);
  };
  if (message_type == "question") {
    layer(15, button_1);
    layer(16, button_2);
  }
  const bool types = instance_exists<ob_keyboard>();
  if (asks_name() && can_cancel() && !types) layer(19, button_2);
  if (message_type == "info" || (asks_name() && !types)) layer(14, button_1);
  if (message_type != "crate") layer(13);
  if (text_i == message::rename_car) layer(20);
  if (text_i == message::name_decal && !global.decal_won) layer(41);
}

bool ob_message::slot_affordable() const {
  return pay_type ? global.money >= slot_in_money : global.diamonds >= slot_in_diamonds;
}

void ob_message::choose_payment() {
  if (ready() && press_on(*this, {message_x + 280, message_y + 269, message_x + 346, message_y + 299}).began) {
    click(snd_toggle);
    pay_type = 1 - pay_type;
  }
  draw_sprite_ext(sp_message, 34 + pay_type, message_x, message_y, 1, 1, 0, c_white, message_a);
  if (!slot_affordable()) draw_sprite_ext(sp_message, 36 + pay_type, message_x, message_y, 1, 1, 0, c_white, message_a);
}
