// What the frames of the menus' sheets show. The game draws them by these names, and art/menu paints them.
#pragma once

namespace start {  // sp_start: the layers of many screens, all at their places on one sheet
constexpr int top_bar = 0, counters = 10;
// the garage and its parts
constexpr int hall = 1, lit_row = 2, lower_edge = 4, parts_panel = 8, icon_bar = 40, dyno = 17, wide_dyno = 9;
constexpr int back_button = 26, edit_button = 47;  // pressed +1
constexpr int rear_box = 45, front_box = 43;       // without its tick +1
// the card of the car, its tabs by the one that is open, and what else lies on it
constexpr int figures = 28, new_engine = 41, gears = 29, reset_gears = 39, fine_tuning = 42, tuning = 30, locked = 35;
constexpr int sliders = 36, tabs = 31, tuning_help = 34;
// the dealer, the shop
constexpr int dealer_panel = 23, regions = 49;
constexpr int pegboard = 15, shop_panel = 16;
constexpr int close_button = 24;  // pressed +1
// the race menu, its headings by layer
constexpr int drag_band = 11, street_band = 13, online_band = 14, headings = 18, flag = 12;
}  // namespace start

namespace menu_button {  // sp_buttons
// what hangs from the top bar: its tab and handle, and the signs on them
constexpr int tab = 44, handle = 4, gear = 33, store = 39, garage = 48, parts_store = 49, profile = 52, records = 45;
constexpr int cars_for_sale = 42, own_cars = 43;
constexpr int again = 1, door = 3, sound = 34, no_sound = 35, music = 40, no_music = 41;
// the main menu; what its five buttons say follows on `race`
constexpr int start = 17, start_down = 18, strip = 19, race = 20;
constexpr int website = 13, social_page = 14, photo_page = 15, open_store = 62, reward = 71;
constexpr int login = 54, logout = 55, restore_game = 56, save_game = 57;
// the garage
constexpr int crate = 10, crate_down = 11, rename_car = 46, car_slot = 53, livery = 63, chosen_car = 28;
// the livery editor
constexpr int drawing = 58, car = 59, pen = 60, pen_down = 61, clear = 64, save = 65, help = 66;
constexpr int previous_page = 67, next_page = 68, last_page = 69;
constexpr int won_crate = 12, won_diamond = 70, close = 27;
}  // namespace menu_button

namespace word_button {  // sp_button
constexpr int buy = 0, sell = 7, equip = 1, unequip = 21, shop = 4, start = 15;
constexpr int drag = 2, street = 3, online = 19, shadow = 18;
constexpr int shop_tab = 10, my_parts = 5, shop_parts = 6;         // the words lie on the tabs
constexpr int price_left = 8, price_middle = 22, price_right = 9;  // the plate of a price tag
constexpr int garage_tabs = 11;                                    // four
}  // namespace word_button

namespace race_card {  // sp_racemenu; those of the tournaments are in content/tournaments.h
constexpr int drag_race = 16, tournament = 14, coming_soon = 15, free_run = 6, capture_the_flag = 7, battle = 8;
constexpr int easy = 9, medium = 10, hard = 11;
constexpr int quarter_mile = 5, half_mile = 17, one_mile = 18, highway = 3, mountains = 38, any_track = 4;
constexpr int night = 0, day = 1, rain = 2, snow = 53, start = 12;
constexpr int continents = 39, continent_names = 42;  // America, Europe, Asia
}  // namespace race_card

namespace arrow_button {  // sp_arrow; pressed +1, nowhere to go +2
constexpr int next_car = 0, right = 6, right_end = 9, left = 12, left_end = 15;
constexpr int back = 3;  // this one alone
}  // namespace arrow_button
