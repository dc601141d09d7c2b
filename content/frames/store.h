// What the frames of the store's sheets show. The game draws them by these names, and art/store paints them.
#pragma once

namespace offer {  // sp_iap_tab
constexpr int card = 0, best_deal = 3;
constexpr int buy = 1;  // pressed +1
constexpr int four_crates = 4, ten_crates = 5, many_crates = 6, most_crates = 22, no_adverts = 11, diamonds = 12;
}  // namespace offer

namespace store_bar {  // sp_iap_main
constexpr int top = 0, bottom = 1;
constexpr int close = 2;  // pressed +1
}  // namespace store_bar

namespace store_button {             // sp_iap_buttons
constexpr int tab = 0, restore = 2;  // the open tab +1
constexpr int odds = 3;              // pressed +1
}  // namespace store_button
