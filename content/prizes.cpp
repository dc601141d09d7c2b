/*
 * Holds the contents of the crates as four fixed lists and hands out the one for a tier. A row is
 * one chance: it names a part, a run of part numbers or a sum of money. As rows are drawn with
 * equal odds, the chance of a prize follows from how often it is listed and how long the list is,
 * so adding or removing any row shifts the odds of all others in that tier.
 */
#include "content/prizes.h"

#include "content/part_types.h"

using namespace types;
// A short name for the rows below. In a cash row the number is the sum itself, and no last number
// is given, so it stays a single amount.
constexpr const char* cash = cash_prize;

// 55 rows, 8 of them cash, so about one crate in seven of this tier pays money. A run counts as
// one row however long it is: rims 110 to 114 share a single chance, while paints 1 to 25 stand
// here twice and share two.
constexpr prize tier_1[] = {
    {brakes, 13},       {rims, 102},    {rims, 1020},   {rims, 1023},       {rims, 1024},    {rims, 2043},
    {rims, 1028},       {rims, 2085},   {rims, 2086},   {paint, 1, 25},     {paint, 1, 25},  {brakes, 10},
    {brakes, 11},       {brakes, 14},   {towhook, 8},   {cash, 5000},       {cash, 5000},    {cash, 5000},
    {cash, 5000},       {roofrack, 12}, {seats, 1},     {decals, 110},      {decals, 106},   {decals, 19},
    {decals, 55},       {decals, 72},   {decals, 73},   {tintlight, 7},     {cash, 10000},   {cash, 10000},
    {cash, 10000},      {cash, 10000},  {rims, 108},    {rims, 110, 114},   {spoiler, 13},   {rims, 1029},
    {rims, 1031, 1038}, {rims, 1040},   {rims, 1042},   {rims, 2152, 2155}, {rims, 2157},    {rims, 2158},
    {decals, 138},      {spoiler, 18},  {roofrack, 22}, {roofrack, 26},     {rims, 1602},    {rims, 1610},
    {rims, 1612},       {rims, 1617},   {paint, 107},   {paint, 108},       {tires, 24, 29}, {brakes, 22},
    {brakes, 24},
};

// 76 rows, 6 of them cash. Paints 47 to 53 are listed twice on purpose of weight: together they
// have 2 chances in 76, as much as two single rims.
constexpr prize tier_2[] = {
    {rims, 1003, 1006}, {rims, 1008},    {rims, 1018},       {rims, 1019},    {rims, 2037},  {rims, 2039, 2041},
    {rims, 2081, 2084}, {paint, 47, 53}, {rims, 2089},       {paint, 47, 53}, {cash, 20000}, {cash, 20000},
    {cash, 35000},      {cash, 35000},   {cash, 40000},      {cash, 40000},   {roofrack, 9}, {roofrack, 10},
    {roofrack, 11},     {roofrack, 13},  {turbo, 6},         {turbo, 7},      {exhaust, 6},  {intercooler, 2},
    {intercooler, 8},   {engine, 1},     {tintlight, 6},     {pistons, 3},    {decals, 4},   {decals, 7},
    {decals, 8},        {decals, 18},    {decals, 29},       {decals, 30},    {decals, 96},  {decals, 47},
    {decals, 57},       {rims, 4000},    {rims, 4001},       {rims, 4007},    {rims, 4009},  {decals, 74},
    {decals, 86},       {roofrack, 16},  {rims, 4025, 4028}, {decals, 130},   {spoiler, 14}, {bodykit, 10},
    {paint, 61},        {paint, 63},     {paint, 67},        {paint, 69},     {rims, 1060},  {rims, 1061},
    {roofrack, 24},     {roofrack, 25},  {rims, 1604},       {rims, 1611},    {rims, 1619},  {decals, 143},
    {decals, 146},      {roofrack, 30},  {rims, 126},        {rims, 127},     {rims, 128},   {rims, 134, 140},
    {rims, 1651},       {rims, 1652},    {rims, 1653},       {decals, 154},   {decals, 160}, {decals, 163},
    {engine, 15},       {seats, 10},     {seats, 11},        {rims, 2205},
};

// 70 rows, 9 of them cash. Tyres 9 to 15 have a row each and thus seven chances; written as one
// run they would have one. Rim 4023 can come from its own row or from the run 4017 to 4023.
constexpr prize tier_3[] = {
    {rims, 2018},   {rims, 2034},   {rims, 2044},       {rims, 2054},       {rims, 2055},     {rims, 2063, 2065},
    {rims, 2072},   {rims, 2073},   {rims, 1623, 1631}, {roofrack, 14},     {cash, 75000},    {cash, 75000},
    {cash, 75000},  {engine, 1},    {engine, 6},        {turbo, 5},         {suspension, 16}, {intercooler, 3},
    {exhaust, 4},   {exhaust, 15},  {ecu, 4},           {cash, 100000},     {cash, 100000},   {tires, 9},
    {tires, 10},    {tires, 11},    {tires, 12},        {tires, 13},        {tires, 14},      {tires, 15},
    {turbo, 15},    {decals, 11},   {decals, 9},        {decals, 10},       {decals, 28},     {decals, 40},
    {decals, 46},   {decals, 71},   {decals, 54},       {bodykit, 5},       {decals, 63},     {decals, 69},
    {cash, 100000}, {cash, 150000}, {cash, 150000},     {cash, 150000},     {decals, 100},    {decals, 104},
    {turbo, 22},    {intake, 13},   {rims, 2145},       {rims, 4017, 4023}, {spoiler, 11},    {decals, 133},
    {spoiler, 15},  {spoiler, 16},  {rims, 4023},       {rims, 1098, 1104}, {intake, 18},     {decals, 1},
    {rims, 1607},   {rims, 1609},   {decals, 142},      {decals, 148},      {towhook, 11},    {rims, 1621},
    {rims, 1027},   {engine, 13},   {rims, 1640, 1647}, {spoiler, 22},
};

// 73 rows, 9 of them cash, from 150000 to 1000000. Turbo 25 has two rows, and rim 1154 has one of
// its own besides its share in the run up to 1156. A prize may stand in more than one tier, as
// decal 10 does here and in the third.
constexpr prize tier_4[] = {
    {rims, 2047, 2049}, {rims, 2007},       {rims, 2020},       {rims, 2025, 2027}, {rims, 2057},   {rims, 2067},
    {rims, 2068, 2071}, {rims, 2115, 2117}, {bodykit, 1},       {bodykit, 6},       {cash, 150000}, {cash, 150000},
    {cash, 150000},     {cash, 200000},     {cash, 200000},     {cash, 500000},     {cash, 500000}, {cash, 1000000},
    {cash, 1000000},    {engine, 2},        {engine, 3},        {engine, 4},        {engine, 9},    {engine, 7},
    {turbo, 19},        {ecu, 6},           {ecu, 7},           {ecu, 8},           {turbo, 17},    {turbo, 25},
    {decals, 2},        {decals, 3},        {decals, 5},        {decals, 6},        {decals, 10},   {decals, 12},
    {decals, 13},       {decals, 99},       {decals, 17},       {decals, 108},      {decals, 39},   {decals, 41},
    {decals, 42},       {decals, 50},       {decals, 56},       {decals, 107},      {decals, 60},   {decals, 66},
    {decals, 67},       {rims, 2118, 2119}, {rims, 2121, 2126}, {rims, 2138, 2144}, {rims, 4003},   {rims, 4004},
    {rims, 4006},       {rims, 4015},       {decals, 98},       {decals, 109},      {turbo, 25},    {decals, 126},
    {rims, 4028},       {rims, 4029},       {rims, 4030},       {engine, 10},       {rims, 1059},   {engine, 12},
    {exhaust, 39},      {exhaust, 35},      {rims, 2196, 2204}, {seats, 26},        {rims, 1154},   {engine, 16},
    {rims, 1154, 1156},
};

// Tiers count from 1, the array from 0, so tier 4 reads index 3. The caller must keep to 1 up to
// crate_tiers, as the index is not checked. The lists differ in length, so a draw has to go by the
// size of the span; the rows it views last for the whole run.
std::span<const prize> crate_prizes(int tier) {
  static constexpr std::span<const prize> tiers[] = {tier_1, tier_2, tier_3, tier_4};
  return tiers[tier - 1];
}
