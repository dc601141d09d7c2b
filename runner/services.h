// What comes from outside: settings, network, boxes, social login, store, adverts. Each service has a local stand-in
// behind a narrow set of functions. Answers come as events at the start of a later step, never inside the call.
#pragma once
#include <functional>

#include "runner/assets.h"
#include "runner/value.h"

std::string setting(const std::string& name, const std::string& otherwise);
void setting_given(const std::string& name, const std::string& text);  // from the command line: wins over the file

real http_post_string(const std::string& address, const std::string& body);
void url_open(const std::string& address);
bool os_is_network_connected();

// boxes, drawn over everything; while one is open no key, button or touch reaches the game
void show_message_async(const std::string& text, bool plain = false);
void show_error(const std::string& text, bool abort);
std::optional<real> get_integer(const std::string& text, real otherwise);  // these three block
std::string get_open_filename_ext(const std::string& filter, const std::string& name, const std::string& folder,
                                  const std::string& title);
std::string get_save_filename(const std::string& filter, const std::string& name);

bool facebook_available();  // there is a network to log in to
void facebook_init();
void facebook_login(const ds_list& permissions, real how);
void facebook_logout();
std::string facebook_status();
std::string facebook_user_id();
std::string facebook_accesstoken();

void iap_activate(const value& products);
real iap_status();
void iap_acquire(const std::string& product, const std::string& payload);
void iap_consume(const std::string& product);
void iap_restore_all();
ds_map iap_product_details(const value& index_or_id);
ds_map iap_purchase_details(real index);

real isa_init(const std::string& key);
real isa_is_load();
real isa_is_available();
real isa_is_show(const std::string& place);
real isa_rv_show(const std::string& place);
real isa_ow_show(const std::string& place);  // offers for credits; the game has no place for them
real isa_validate();                         // the service checks itself and tells the log
// a kind alone; isa_init has begun them all
real isa_rv_init(const std::string& key, const std::string& UserId);
real isa_is_init(const std::string& key, const std::string& UserId);
real isa_ow_init(const std::string& key, const std::string& UserId);
real isa_log_level(real level);  // from 6, all lines, to 0
// what our own advert shows, about 290 x 180 round this point
extern std::function<void(real x, real y, real seconds)> house_advert;
extern font box_font;  // what the boxes are written in, as far as it has the letters

// for the runner
enum class event_kind { http, social, iap, image_loaded };
void post_event(event_kind kind, ds_map map);                 // delivered at the start of the next step
std::vector<std::pair<event_kind, ds_map>> events_waiting();  // takes them
void services_step();                                         // once a step: lets the network move
void services_close();                                        // requests still being sent get up to two seconds
void http_get(const std::string& address, size_t most_bytes, std::function<void(std::optional<std::string>)> arrived);
bool somebody_watches();  // there is a window: boxes that block make sense, and so does a browser

bool box_is_open();
void boxes_step();  // with the real input of the step
void boxes_draw();  // in window pixels, after everything else
void boxes_close();
void answer_next_box(std::optional<std::string> answer);  // for tests: prepared answers, none: cancelled
void stand_ins_step();
void stand_ins_close();  // forgets who is logged in and which store was opened
