// The game's one box: it asks, tells, or takes a name. Whoever opens it says what it shows; what comes of a YES stands
// with the texts. Every screen leaves its own buttons alone while it is there.
#pragma once
#include "game/layers.h"
#include "game/ui/stat_points.h"
#include "game/ui/strip.h"

// what a box can say
namespace message {
enum {
  website,
  new_parts,
  social_page,
  photo_page,
  quit,
  name_new_car,
  rename_car,
  no_diamonds,
  player_name,
  daily_bonus,
  stat_points,
  musician,
  buy_car_slot,
  slots_full,
  too_poor,
  buy_garages,
  garages_too_dear,
  name_decal,
  decal_too_dear,
  decals_full,
  save_decal,
  clear_decal,
  leave_tournament,
  crate_info,
  load_cloud,
  save_cloud
};
}

struct ob_message : instance, stat_points {
  real text_i;                            // one of the above
  std::string message_type = "question";  // or "input", "info", "crate"
  real car_change;                        // the slot of the car that gets a name
  arr<std::string> text_message;          // written when the box is made
  real message_x, message_y;              // of its 720 x 480 picture
  real message_a;                         // fades in and out
  real message_confirm, message_cancel;   // it was answered, it goes
  real button_1 = -8, button_2 = -8;      // OK or NO, and YES or CANCEL; 0 = pressed
  real pay_type;                          // for a car slot: 0 diamonds, 1 money

  // the name that is typed
  std::string input_str, input_line = "|", string_previous;
  real input_bool, input_count;  // the field is active; the cursor blinks
  real input_msg;                // it's too short or long
  real input_x = 360, input_y = 250;
  real message_toggle, toggle_msg;  // the privacy policy is accepted; it still has to be

  strip crate_pages;

  ob_message() { depth = layers::front; }
  void create() override;
  void step() override;
  void draw() override;
  void draw_end() override;

 private:
  static constexpr real slot_in_diamonds = 5, slot_in_money = 100000;

  void write_texts();
  void confirm();
  bool asks_name() const { return message_type == "input"; }
  bool can_cancel() const;  // a name that needn't be given
  bool ready() const;       // to be answered
  void place();
  void take_answers();
  void refuse(sound heard);
  void agree();
  void draw_box();
  bool slot_affordable() const;
  void choose_payment();

  bool name_fits() const;
  bool name_taken() const;
  void add_text(const std::string& more);
  void take_name();
  void accept_name();
  void close_field();
  void name_field();
  void name_texts();
  void privacy_line();
};

// Opens a box, or gives the one that is open another text.
void open_message(real text_i, const std::string& message_type);
