// What can be bought for real money, and what the player gets for it.
#pragma once
#include <string>

constexpr const char* purchase_record = "data.dat";

void iapBuy(const std::string& product);
// after a purchase was reported; both read it from global.iapEventMap
void iapSuccess();
void iapFail();

bool is_consumable(const std::string& product);  // it can be bought again and again

// for developers: silent unless global.showDebug is 1
void store_log(const std::string& text);
void iapDetails(const std::string& kind);  // "PRODUCT" or "PURCHASE"
