/*
 * Keeps two tables of car models, one for the player and one for the other drivers, and the
 * dealers' lists by region. Both tables start from the same rows, and a few exceptions are laid
 * over them when a table is first asked for. Lookups return pointers into these tables, which last
 * until the program ends, or null for a number out of range.
 */
#include "content/cars.h"

#include <algorithm>
#include <array>
#include <iterator>

// The row's own number is dropped, so its place alone tells the model; car_shapes.cpp checks the
// order.
constexpr car_model rows[] = {
#define CAR(model, ...) {__VA_ARGS__, {}, {}},
#include "content/cars.inc"
#undef CAR
};
// player_table copies all rows into an array of car_models, so a surplus row would run past its
// end.
static_assert(std::size(rows) == car_models);

// The few models with an engine sound of their own
constexpr engine_voice v8 = {3, 7, 38}, flat_six = {5, 2, 40};
constexpr int v8_cars[] = {7, 52, 60, 61, 62, 68, 70, 71, 75, 78, 81, 85, 88, 89};

// Arches that don't sit as high as the others
constexpr struct {
  int model;
  wheel_wells wells;
} odd_wells[] = {{48, {3, 3}}, {63, {3, 3}}, {106, {2, 4}}, {124, {7, 6}}, {126, {7, 6}}, {150, {0, 2}}};

// Where the cars of other drivers differ from the player's
constexpr struct {
  int model;
  // 0 keeps the player's value: 96 takes over only the drivetrain, while 171 also gets 110.5.
  double car_rim_spacing;
  const char* drivetrain;
} opponents[] = {{96, 0, awd},  {106, 0, fwd},   {171, 110.5, rwd}, {177, 103.5, rwd}, {178, 0, rwd}, {182, 103, awd},
                 {183, 0, awd}, {184, 103, awd}, {185, 103, awd},   {188, 0, awd},     {189, 0, awd}, {190, 0, awd}};

using car_table = std::array<car_model, car_models>;

static car_table player_table() {
  car_table cars;
  std::copy(std::begin(rows), std::end(rows), cars.begin());
  // These changes have to follow the copy, which would overwrite them.
  for (int model : v8_cars) cars[model].voice = v8;
  cars[53].voice = flat_six;
  for (auto& odd : odd_wells) cars[odd.model].wells = odd.wells;
  return cars;
}

static car_table opponent_table() {
  // Starting here gives other drivers the special voices and wells too.
  car_table cars = player_table();
  for (auto& other : opponents) {
    if (other.car_rim_spacing > 0) cars[other.model].car_rim_spacing = other.car_rim_spacing;
    cars[other.model].drivetrain = other.drivetrain;
  }
  return cars;
}

static const car_model* find_in(const car_table& cars, real car) {
  if (car < 0 || car >= car_models) return nullptr;
  // The cast drops the fraction; the tolerance keeps a number a hair below 7 from landing on model
  // 6.
  return &cars[int(car + tolerance)];
}

const car_model* find_car(real car) {
  static const car_table cars = player_table();
  return find_in(cars, car);
}

const car_model* find_opponent_car(real car) {
  static const car_table cars = opponent_table();
  return find_in(cars, car);
}

constexpr int cars_na[] = {186, 156, 175, 114, 125, 81,  183, 70, 173, 68,  155, 148, 123, 71,  75, 78,
                           89,  174, 88,  118, 61,  145, 152, 60, 147, 184, 52,  185, 172, 149, 7,  112,
                           182, 124, 150, 111, 171, 126, 98,  62, 170, 108, 146, 151, 86,  153, 154};
constexpr int cars_eu[] = {188, 187, 142, 189, 138, 96,  167, 85,  143, 79,  121, 104, 122, 115, 159, 139,
                           42,  120, 158, 94,  91,  137, 65,  97,  157, 102, 141, 110, 99,  166, 14,  72,
                           136, 164, 93,  165, 144, 74,  43,  106, 50,  63,  73,  140, 40,  48,  22,  135};
constexpr int cars_as[] = {131, 190, 95,  101, 67,  177, 53,  80,  6,   11,  83,  100, 59,  92,  13, 90,  181, 180, 109,
                           34,  36,  107, 35,  46,  47,  132, 38,  24,  45,  105, 178, 20,  161, 66, 57,  26,  3,   160,
                           17,  113, 133, 103, 162, 64,  19,  2,   168, 169, 44,  41,  119, 54,  32, 163, 176, 27,  30,
                           128, 18,  58,  76,  37,  127, 77,  25,  130, 129, 10,  29,  28,  179, 31, 69,  84,  8,   16,
                           56,  15,  116, 117, 33,  87,  51,  134, 21,  82,  9,   5,   1,   23,  4,  39,  12,  55,  0};

// The match is exact, so "NA" gets an empty span like any unknown region.
std::span<const int> dealer_cars(std::string_view region) {
  if (region == "na") return cars_na;
  if (region == "eu") return cars_eu;
  if (region == "as") return cars_as;
  return {};
}
