// Boxes that several screens open; and some that none opens yet.
#pragma once
#include "game/ui/ob_message.h"
#include "game/util/web_page.h"

// The last number is the text's place in the list that ob_message::write_texts() makes, so the two
// have to change together.
inline void tell_no_diamonds() { tell("ATTENTION###You do not have enough#Diamonds to use this.", 7); }
inline void tell_too_poor() { tell("ATTENTION###You do not have enough#Diamonds or Cash to use this.", 14); }
// The yes function keeps the pointer and not the letters, so these have to outlive the box, as a
// literal does.
inline void ask_to_visit(const char* page, real text_i) {
  ask({.text_i = text_i, .text = "ATTENTION###Visit#" + web_page(page) + " ?", .yes = [page] { web_page_open(page); }});
}

// nobody calls these
inline void tell_new_parts() { tell("NOTICE###New parts available in#the Partshop !", 1); }
inline void thank_testers() {
  tell("DAILY BONUS##Thank You for testing#beta v0.6.2!##for feedback and bugs#send us a message on#" +
           web_page("social_page"),
       9);
}
