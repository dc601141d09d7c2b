/*
 * Finds the game's variables by name and gathers the saved ones, by walking the rows that the
 * areas list. global_by_name() and saved_globals() both go through find(), which turns a row's
 * member pointer into a pointer into `global`; car records have no rows and go through car_cell().
 * The results point at live data, so writing through one changes the game.
 */
#include "game/global.h"

globals global;

static const std::vector<const global_row*>& all_rows() {
  // Built at the first call, because the lists are defined elsewhere and the order in which
  // globals of different sources are initialised isn't fixed.
  static const auto rows = [] {
    std::vector<const global_row*> all;
    for (auto* area : {&player_rows, &car_rows, &livery_rows, &garage_rows, &race_rows, &tournament_rows, &online_rows,
                       &store_rows, &screen_rows})
      for (auto& row : *area) all.push_back(&row);
    return all;
  }();
  return rows;
}

// `index` -1 means the variable itself, anything else a cell of an array.
static global_ref find(const global_row& row, int index) {
  return std::visit(
      [&](auto at) -> global_ref {
        auto& found = global.*at;
        if constexpr (requires { found.cells; }) {
          if (index < 0 || index >= int(found.cells.size())) return {};
          return &found[index];
        } else {
          if (index != -1) return {};
          return &found;
        }
      },
      row.at);
}

static global_ref car_cell(car_record& car, const std::string& name) {
  if (name == "name") return &car.name;
  for (int c = 0; c < car_record::columns; c++)
    if (name == car_columns[c].name) return &car.column(c);
  return {};
}

global_ref global_by_name(const std::string& name) {
  const size_t bracket = name.find('[');
  const std::string head = name.substr(0, bracket);
  // -1 stands for a name without a bracket, which find() refuses for an array. atoi stops at the
  // closing bracket, so "highscore[6]" gives 6.
  const int index = bracket == name.npos ? -1 : atoi(name.c_str() + bracket + 1);
  if (head == "car_s") {
    const size_t dot = name.find("].");
    if (index < 0 || index > 6 || dot == name.npos) return {};
    return car_cell(global.car_s[index], name.substr(dot + 2));
  }
  for (auto* row : all_rows())
    if (head == row->name) return find(*row, index);
  return {};
}

std::vector<std::string> global_names() {
  std::vector<std::string> names;
  for (auto* row : all_rows()) names.push_back(row->name);
  for (int slot = 0; slot < 7; slot++)
    for (int c = 0; c < car_record::columns; c++)
      names.push_back("car_s[" + std::to_string(slot) + "]." + car_columns[c].name);
  return names;
}

const std::vector<saved_global>& saved_globals() {
  static std::vector<saved_global> saved;
  saved.clear();  // the cells of an array move when it is replaced
  for (auto* row : all_rows())
    for (size_t n = 0; n < row->places.size(); n++) {
      const size_t place = size_t(row->places[n]);
      // Rows may come in any order. A place that no row claims stays as an empty reference.
      if (place >= saved.size()) saved.resize(place + 1);
      // Alternatives 3 and 4 of the row's variant are the arrays, so this depends on their order
      // there.
      const bool cell = row->at.index() >= 3;
      saved[place] = {find(*row, cell ? int(n) : -1), row->least, row->most};
    }
  return saved;
}
