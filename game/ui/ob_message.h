// The game's one box: it asks, tells, or takes a name. Whoever opens it says here what stands in it, what it costs and
// what comes of the answer. Every screen leaves its own buttons alone while it is there.
//
//   ask({.text = "ATTENTION##Buy Premium Garages?##Cost 10 Diamonds",
//        .cost = {0, 10},
//        .yes = [] { global.premium_garage = 1; }});
//   ask({.text = "ATTENTION##Name your new car!", .named = [](auto& name) { global.car_s[2].name = name; }});
//   tell("NOTICE###New parts available in#the Partshop !");
#pragma once
#include <functional>

#include "game/data/deals.h"
#include "game/layers.h"
#include "game/ui/stat_points.h"
#include "game/ui/strip.h"

struct message {
  real text_i = -1;       // the number that an older one is known by; a new one needs none
  std::string text = "";  // # ends a line

  price cost = {}, other_cost = {};  // taken before what follows happens; with two, the player chooses

  // With a YES it's a question, with `named` it takes a name; else there is just an OK.
  std::function<void()> yes = {};
  std::function<void(const std::string& name)> named = {};
  std::function<void()> no = {};  // where a NO does something; Escape only closes the box

  // for names
  bool can_refuse = false;
  real price_tag = -1;  // the frame that shows the cost
  std::function<bool(const std::string& name)> taken = {};
  bool privacy = false;  // the player accepts the privacy policy with it

  bool unasked = false;  // it comes by itself: no tap that was on its way may answer it

  // what else it shows
  bool spends_points = false;  // stat points
  bool crate_info = false;     // pages about crates in place of the box
};

// Takes the place of a box that is open.
void ask(const message& what);
void tell(const std::string& text, real text_i = -1);

struct ob_message : instance, message, stat_points {
  real message_x, message_y;             // of its 720 x 480 picture
  real message_a;                        // fades in and out
  real message_rest;                     // steps until it answers, once it is there
  real message_confirm, message_cancel;  // it was answered, it goes
  real button_1 = -8, button_2 = -8;     // OK or NO, and YES or CANCEL; 0 = pressed
  real pay_type;                         // 0 `cost`, 1 `other_cost`

  // the name that is typed
  std::string input_str, input_line = "|", string_previous;
  real input_bool, input_count;  // the field is active; the cursor blinks
  real input_msg;                // it's too short or long
  real input_x = 360, input_y = 250;
  real message_toggle, toggle_msg;  // the privacy policy is accepted; it still has to be

  strip crate_pages;

  ob_message() { depth = layers::front - 8; }
  void create() override;
  void step() override;
  void draw() override;
  void draw_end() override;

 private:
  bool asks() const { return bool(yes); }
  bool asks_name() const { return bool(named); }
  bool open() const;   // to keys, also behind the drawn ones
  bool ready() const;  // to be touched
  void place();
  void take_answers();
  void refuse(sound heard);
  void agree();
  void confirm();
  void draw_box();
  const price& due() const { return pay_type ? other_cost : cost; }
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
