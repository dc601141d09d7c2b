// Parts and cars change hands here, for money, diamonds or nothing. Each deal is whole when it returns and asks for a
// save; one that can't be made changes nothing and says so by its result: false, 0 or nothing.
#pragma once
#include <optional>

#include "runner/value.h"

struct car_record;

struct price {  // money, diamonds or nothing
  whole money = 0;
  real diamonds = 0;
};
bool affordable(const price& p);
bool pay(const price& p);
real deals_made();  // since program start: whoever shows parts or cars looks again when it has grown

// A row of `items` or `shop`
struct part_row {
  real id = 0;
  std::string type = "", name = "";
  real mark = 0;  // the column "float"
  real hp = 0, weight = 0, value = 0;
  real number = 0;  // the column "subimage"
  real slot = 0;    // the car that wears it; the stock part, of which there is one for all cars, has none

  bool stock() const { return value < 1; }
  bool won() const;  // from a crate, or no shop sells it
};
std::optional<part_row> find_item(real id);                                               // among the player's parts
std::vector<part_row> part_rows(const std::string& table, const std::string& type = "");  // as they stand in the table

// `rim_setup`: 0 both wheels, 1 the front one, 2 the rear one. A car on stock rims takes new ones on both.
bool can_fit(const part_row& part, real slot);
std::string missing_for(const part_row& part, real slot);  // why it can't be fitted there
bool fit(real item, real slot, real rim_setup = 0);
bool take_off(const std::string& type, real slot);  // the stock part comes back
bool take_off(real item);  // off whichever car wears it; of two pairs of rims the other one then has all wheels
real fitted_part(const std::string& type, real slot);  // its id in `items`; of split rims the rear one
car_record with_part(const part_row& part, real slot, real rim_setup = 0);  // that car as the part would make it
real drop_level(real suspension);                                           // how far such a part lowers the car

real buy_part(const std::string& type, real number);   // its id in `items`; once a step
whole sell_part(real item);                            // what was paid for it; a car that wears it gets the stock part
whole worth(const part_row& part);                     // what a sale would bring
real give_part(const std::string& type, real number);  // a prize; its id

real buy_car(real model, const price& p, real paint = 0);  // the slot where it stands; once a step
whole sell_car(real slot);                                 // its parts stay with the player
whole car_worth(real slot);
bool has_car(real slot);
real cars_owned();
void set_gears_as_new(car_record& car);  // those that its model comes with
void set_spoiler_as_new(car_record& car);
