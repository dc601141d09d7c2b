/*
 * Resolves a column number to its field; misses share one cell, zeroed each time.
 */
#include "game/data/car_record.h"

real& car_record::column(real n) {
  int i = int(n);
  if (i >= 0 && i < columns && car_columns[i].cell) return this->*car_columns[i].cell;
  static real nothing;
  return nothing = 0;
}
