/*
 * Keeps two records in step: the rows of `items`, whose column `equiped` names the slot that wears
 * a part, and global.car_s, which holds what those parts make of each car. Fitting finds a row,
 * asks can_fit and goes on to fit_now, which alters the car by put_on and moves the slots in the
 * table. Taking off and selling a worn part end in fit_now too, with the stock part. Checks come
 * before payment, so a refused deal costs nothing. Finished changes pass through done, which
 * raises the counter and asks for a save.
 */
#include "game/data/deals.h"

#include <algorithm>

#include "content/car_shapes.h"
#include "content/cars.h"
#include "content/parts.h"
#include "content/rims.h"
#include "game/data/catalogue.h"
#include "game/data/database.h"
#include "game/data/part_cells.h"
#include "game/data/savegame.h"
#include "game/global.h"
#include "runner/loop.h"

static constexpr double resale = 0.85;

static real deals;
real deals_made() { return deals; }
// The counter tells only that something changed, not how many deals there were: buy_part raises it
// twice, through give_part and through pay.
static void done() {
  deals += 1;
  global.save = 1;
}

// ---- money

bool affordable(const price& p) { return global.money >= p.money && global.diamonds >= p.diamonds; }

bool pay(const price& p) {
  if (!affordable(p)) return false;
  global.money -= p.money;
  global.diamonds -= p.diamonds;
  done();
  return true;
}

// a second tap that arrives in the same step was not meant
static bool bought_already() {
  // One variable serves parts and cars alike. Asking already marks the step as used, so callers
  // put this test last, after those that may refuse for other reasons.
  static real last = -1;
  return std::exchange(last, step_count) == step_count;
}

// ---- what a part changes in the record of its car

real drop_level(real suspension) {
  static constexpr struct {
    int from;
    double level;
  } levels[] = {{16, 5.5}, {13, 5}, {11, 4}, {9, 3}, {5, 2}, {1, 1}};
  // Runs from the highest threshold down and takes the first that is reached: 12 misses 16 and 13,
  // reaches 11 and gives 4. Below 1 the car isn't lowered.
  for (auto& l : levels)
    if (suspension >= l.from) return l.level;
  return 0;
}

constexpr int no_front_rim = 1000, no_rear_rim = 1001;

// The front number is stored with 1000 added. Rims 7 with setup 1 give rim_front 1007 and leave
// the rear as it was; with setup 2 only `rim` becomes 7. Rims outside the table set just the
// style, and only the stock ones also reset both wheel numbers.
static void put_rims_on(car_record& car, real number, real rim_setup) {
  if (!is_table_rim(number)) {
    car.rim_style = max(number, 0);
    if (number != stock_rims) return;
    car.rim = no_rear_rim;
    car.rim_front = no_front_rim;
    return;
  }
  // Has to look at the old style before the next line overwrites it. With one new wheel the other
  // would have no table rim to show.
  if (car.rim_style == stock_rims) rim_setup = 0;
  car.rim_style = table_rims;
  if (rim_setup != 1) car.rim = number;
  if (rim_setup != 2) car.rim_front = number + 1000;
}

static bool has_lip(const car_record& car) { return shape_of(int(car.car)).details & ducktail; }

// A scoop stands on a supercharger.
static bool supercharged(const car_record& car) { return is_supercharger(car.turbo_weight); }

// true when a scoop had to go with what it stood on
static bool put_on(car_record& car, const part_row& part, real rim_setup) {
  // A cell pointer that is null means that the type keeps no such figure in the car record. A
  // stock part's weight comes from its type, not from its row.
  for (auto& [type, number, hp, weight] : all_part_cells) {
    if (part.type != type->name) continue;
    if (number) car.*number = part.number;
    if (hp) car.*hp = part.hp;
    if (weight) car.*weight = part.stock() ? real(type->stock.weight) : part.weight;
  }

  if (part.type == types::rims) put_rims_on(car, part.number, rim_setup);
  if (part.type == types::turbo) car.boost = part.hp;
  if (part.type == types::ecu) car.launch_rpm = 0;
  // Paint numbers in the table are one higher than in the car: part 5 gives paint 4. The stock
  // part brings back the colour that fit_now noted.
  if (part.type == types::paint) car.paint = part.stock() ? car.stock_paint : part.number - 1;
  if (part.type == types::suspension) car.drop = car.drop_max = drop_level(part.number);

  // Judges the car after the loop has written the new turbo weight, so one supercharger can
  // replace another and the scoop stays.
  if (part.type != types::turbo || supercharged(car) || !is_scoop(car.intake_weight)) return false;
  car.intake_hp = 0;
  car.intake_weight = find_type(types::intake).stock.weight;
  return true;
}

// ---- rows

static constexpr const char* columns = "id,type,name,float,hp,weight,value,subimage,equiped";

// The indexes follow the order of `columns`; a change there must be made here too.
static std::vector<part_row> read(const db_query& q) {
  auto found = db_query_exec(q);
  std::vector<part_row> rows;
  for (int i = 0; i < found.rows; i++) {
    auto number = [&](int column) { return real(found.get(column, i)); };
    rows.push_back({number(0), found.get(1, i).text(), found.get(2, i).text(), number(3), number(4), number(5),
                    number(6), number(7), number(8)});
    // One stock row serves all cars, so a slot written in it would mean nothing.
    if (rows.back().stock()) rows.back().slot = 0;
  }
  return rows;
}

// texts are quoted, so that no type or name can change which rows are meant
static db_query where(const db_query& q, const char* fields, const ds_list& are) {
  return db_cl_where(q, db_op_eq, fields, csv_compose_line(are, ","));
}

std::vector<part_row> part_rows(const std::string& table, const std::string& type) {
  auto q = db_query_select(table, columns);
  return read(type.empty() ? q : where(q, "type", {type}));
}

std::optional<part_row> find_item(real id) {
  auto found = read(db_cl_only(db_query_select("items", columns), ds_list{id}));
  return found.empty() ? std::nullopt : std::optional(found[0]);
}

static std::optional<part_row> stock_of(const std::string& type) {
  auto found = read(where(db_query_select("items", columns), "type,value", {type, 0}));
  return found.empty() ? std::nullopt : std::optional(found[0]);
}

// Stock rows are dropped even if their column names this slot, so an empty result means that the
// car wears nothing bought.
static std::vector<part_row> worn(const std::string& type, real slot) {
  auto rows = read(where(db_query_select("items", columns), "type,equiped", {type, slot}));
  std::erase_if(rows, &part_row::stock);
  return rows;
}

static void set_slot(real id, real slot) { db_record_update("items", id, "equiped", slot); }

// ---- fitting

bool has_car(real slot) { return slot >= 1 && slot <= 6 && global.car_slot[slot] == 1; }

// Rims can give two rows for one slot, so the one matching the rear wheel is looked for first. A
// result of 0 differs from the stock part's id, which is how can_fit lets the stock spoiler
// replace a factory lip.
real fitted_part(const std::string& type, real slot) {
  auto rows = worn(type, slot);
  for (auto& row : rows)
    if (type == types::rims && row.number == global.car_s[slot].rim) return row.id;
  if (!rows.empty()) return rows[0].id;
  if (type == types::spoiler && global.car_s[slot].spoiler) return 0;  // the lip that it came with can be taken off
  auto stock = stock_of(type);
  return stock ? stock->id : real(0);
}

std::string missing_for(const part_row& part, real slot) {
  const auto& car = global.car_s[slot];
  if (part.type == types::intake && is_scoop(part.weight) && !supercharged(car)) return "fit a supercharger first";
  if (part.type == types::spoiler && part.number == stock_spoiler && !has_lip(car)) return "made for other models";
  return "";
}

// A part on any car, this one included, must come off before it can be fitted again. Stock parts
// skip missing_for and are refused only where they are fitted already.
bool can_fit(const part_row& part, real slot) {
  if (!has_car(slot) || part.slot > 0) return false;
  if (part.stock()) return fitted_part(part.type, slot) != part.id;
  return missing_for(part, slot).empty();
}

// Works on a copy, so neither the real car nor the table changes.
car_record with_part(const part_row& part, real slot, real rim_setup) {
  auto car = global.car_s[slot];
  put_on(car, part, rim_setup);
  return car;
}

static void release(const std::string& type, real slot) {
  for (auto& row : worn(type, slot)) set_slot(row.id, 0);
}

// Of the rims that the car had, those stay that are still on a wheel. Of two equal pairs it's the one just fitted.
static void release_rims(const car_record& car, real slot, real fitted) {
  bool on_rear = car.rim_style == table_rims, on_front = on_rear;
  auto rims = worn(types::rims, slot);
  // Puts the pair just fitted first, so that it claims its wheels before an equal pair can.
  std::ranges::stable_partition(rims, [&](auto& row) { return row.id == fitted; });
  for (auto& row : rims) {
    bool rear = on_rear && row.number == car.rim, front = on_front && row.number == car.rim_front - 1000;
    if (!rear && !front) set_slot(row.id, 0);
    // A wheel is claimed once. With rear 12 and front 1015, the first pair 12 and the first pair
    // 15 stay; a second 12 or a 9 goes back to slot 0. When the style isn't table_rims, no wheel
    // is open and all pairs are released.
    on_rear = on_rear && !rear;
    on_front = on_front && !front;
  }
}

// Expects a part that has been checked already. The order matters: the factory colour is noted
// before put_on overwrites it, and only while no bought paint is worn, or that paint would pass
// for the factory one.
static void fit_now(const part_row& part, real slot, real rim_setup) {
  auto& car = global.car_s[slot];
  if (part.type == types::paint && worn(part.type, slot).empty()) car.stock_paint = car.paint;
  if (put_on(car, part, rim_setup)) release(types::intake, slot);
  if (part.type == types::rims) {
    // Rims are marked before the release, which must find the new pair among those worn. Other
    // types go the opposite way, since release would clear the new part's slot as well.
    if (!part.stock()) set_slot(part.id, slot);
    release_rims(car, slot, part.id);
  } else {
    release(part.type, slot);
    if (!part.stock()) set_slot(part.id, slot);
  }
  if (part.type == types::decals) global.decal_equipped[slot] = part.number == own_livery ? part.name : "";
  done();
}

bool fit(real item, real slot, real rim_setup) {
  auto part = find_item(item);
  if (!part || !can_fit(*part, slot)) return false;
  fit_now(*part, slot, rim_setup);
  return true;
}

bool take_off(const std::string& type, real slot) {
  auto stock = stock_of(type);
  return stock && fit(stock->id, slot);
}

// With split rims, the other pair goes on both wheels, and release_rims then frees this one.
// Otherwise the stock part takes its place.
bool take_off(real item) {
  const auto part = find_item(item);
  if (!part || !part->slot) return false;
  if (part->type == types::rims)
    for (auto& other : worn(part->type, part->slot))
      if (other.id != part->id) return fit_now(other, part->slot, 0), true;
  return take_off(part->type, part->slot);
}

// ---- buying and selling parts

static real newest(const std::string& type, real number) {
  auto rows = read(where(db_query_select("items", columns), "type,subimage", {type, number}));
  return rows.empty() ? real(0) : rows.back().id;
}

// Tells by the newest id whether db_shop_items added a row. If it's the same before and after,
// nothing was given and no deal is counted.
real give_part(const std::string& type, real number) {
  real before = newest(type, number);
  db_shop_items(number, type);
  real id = newest(type, number);
  if (id == before) return 0;
  done();
  return id;
}

static std::optional<part_row> on_sale(const std::string& type, real number) {
  auto found = read(where(db_query_select("shop", columns), "type,subimage", {type, number}));
  return found.empty() ? std::nullopt : std::optional(found[0]);
}

// Payment comes after the part has arrived, so a part that can't be given costs nothing. The price
// was checked above, with no spending in between.
real buy_part(const std::string& type, real number) {
  auto offer = on_sale(type, number);
  if (!offer || !affordable({offer->value}) || bought_already()) return 0;
  real id = give_part(type, number);
  if (id > 0) pay({offer->value});
  return id;
}

bool part_row::won() const { return mark == from_crate || !on_sale(type, number); }

// Pays 85% of the lower price: bought for 1000 and now sold for 800, it brings 680; if the shop
// now asks 1200, it brings 850.
whole worth(const part_row& part) {
  if (part.stock() || (part.type == types::decals && part.number == own_livery)) return 0;
  auto offer = on_sale(part.type, part.number);
  bool cheaper = offer && offer->value > 0 && offer->value < part.value;  // than when it was bought
  return round((cheaper ? offer->value : part.value) * resale);
}

// Only writes a debug line; the payment has been settled by worth.
static void note_price(const part_row& sold) {
  const auto offer = on_sale(sold.type, sold.number);
  if (!offer || offer->value <= 0 || offer->value == sold.value) return;
  show_debug_message(std::string("ITEM SELL === **ITEM PRICE NEEDS FIX** ") +
                     (sold.type == types::rims ? "RIMS " : "") + "Price adjusted from: " + string(sold.value) +
                     " to: " + string(offer->value) + " itemId: " + string(sold.id));
}

// A kit's panels go with it, those on no car first.
static void drop_panels(const part_row& kit) {
  auto* panels = find_panels(int(kit.number));
  if (!panels) return;
  auto drop = [&](const char* name, const std::string& type) {
    if (!name) return;
    auto rows = read(where(db_query_select("items", columns), "type,subimage", {type, kit.number}));
    if (rows.empty()) return;
    // Slot 0 is the smallest, so a spare panel goes before a worn one. A worn one is taken off
    // first, or the car would keep the looks of a deleted row.
    auto& gone = *std::ranges::min_element(rows, {}, [](auto& row) { return double(row.slot); });
    if (gone.slot > 0) take_off(type, gone.slot);
    db_record_delete("items", gone.id);
  };
  drop(panels->rear, types::bodykit_rear);
  drop(panels->side, types::bodykit_side);
  drop(panels->front, types::bodykit_front);
}

whole sell_part(real item) {
  auto part = find_item(item);
  if (!part) return 0;
  whole paid = worth(*part);
  if (!paid) return 0;
  if (part->slot > 0) {
    // The substitute has value 0 and so counts as stock, which keeps fit_now from writing a slot
    // for its id 0.
    part_row stock = stock_of(part->type).value_or(part_row{0, part->type});  // without one the car has none
    // This number makes put_rims_on reset both wheels, so selling one of two split pairs frees the
    // other too.
    if (part->type == types::rims) stock.number = stock_rims;
    fit_now(stock, part->slot, 0);
  }
  if (part->type == types::bodykit) drop_panels(*part);
  db_record_delete("items", item);
  note_price(*part);
  global.money += paid;
  done();
  return paid;
}

// ---- cars

real cars_owned() {
  real count = 0;
  for (int slot = 1; slot <= 6; slot++) count += has_car(slot);
  return count;
}

// The first car's model has shorter ones than all others, which suit its power.
void set_gears_as_new(car_record& car) {
  static constexpr double gears[] = {3.25, 1.894, 1.259, 0.937, 0.671, 0.525, 3.55};
  car_record first;
  for (int n = 1; n <= 7; n++) car.gear(n) = car.car == first.car ? first.gear(n) : real(gears[n - 1]);
}

void set_spoiler_as_new(car_record& car) { car.spoiler = has_lip(car) ? stock_spoiler : 0; }

// Parts are only unmarked and stay in `items`. The model must be set before gears and spoiler,
// which are chosen by it. Whether the slot counts as taken is left to the caller.
static void clear_slot(real slot, real model, const char* name) {
  db_query_exec(where(db_query_update("items", "equiped", 0), "equiped", {slot}));
  global.decal_equipped[slot] = "";
  auto& car = global.car_s[slot] = {};
  car.car = model;
  car.name = name;
  set_gears_as_new(car);
  set_spoiler_as_new(car);
  done();
}

// Takes the lowest free slot from 1 to 6. The paint is set after clear_slot, which would wipe it,
// and the slot is marked taken last.
real buy_car(real model, const price& p, real paint) {
  if (!find_car(model) || model == hidden_car || cars_owned() >= global.car_slot_own || !affordable(p)) return 0;
  real slot = 1;
  while (slot <= 6 && has_car(slot)) slot += 1;
  if (slot > 6 || bought_already()) return 0;
  pay(p);
  clear_slot(slot, model, "noname");
  global.car_s[slot].paint = paint;
  global.car_slot[slot] = 1;
  return slot;
}

// Counts the model's list price alone, not its parts: 10000 gives 8500. An empty slot or unknown
// model gives 0, which sell_car takes as a refusal.
whole car_worth(real slot) {
  auto* model = find_car(global.car_s[slot].car);
  return has_car(slot) && model ? whole(model->price * resale) : whole();
}

// The last car can't be sold. Its worth is read first, because clear_slot erases the model, and
// another car is selected only once this slot is marked empty.
whole sell_car(real slot) {
  whole paid = car_worth(slot);
  if (!paid || cars_owned() < 2) return 0;
  clear_slot(slot, 0, "name");  // the saves know an empty slot by these two
  global.car_slot[slot] = 0;
  global.money += paid;
  if (global.car_sel == slot) select_first_car();
  return paid;
}
