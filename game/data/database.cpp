/*
 * Keeps named tables in memory, finds and changes their records through queries, and stores them
 * as text. A query is a shared object that the db_cl_ functions change in place; db_query_exec
 * then fetches row numbers, sorts and cuts them, and selects, updates, deletes or calculates with
 * them. Records are known outside by ids, which each table's index turns into row numbers, so
 * whatever moves rows must keep that index right. A stored table is five lines of text, and
 * reading them goes through `understood` before anything in `tables` is replaced.
 */
#include "game/data/database.h"

#include <algorithm>
#include <map>

#include "game/data/savegame.h"
#include "runner/files.h"
#include "runner/services.h"

namespace {

using row = std::vector<value>;

// Two facts must hold together: rows[i][0] is the id of row i, and index[id - 1] is i. After
// deleting id 2 of three, the index is {0, -1, 1} and the next id is 4.
struct table {
  std::vector<std::string> names, types;  // of the columns, "id" first
  std::vector<row> rows;
  std::vector<int> index;  // the row of every id ever given out, from 1 on; -1 when the record is gone

  int column(const std::string& name) const {
    auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : int(found - names.begin());
  }

  // An id with a fraction finds nothing: 2.5 becomes 2, which no longer equals it. Neither do 0
  // and ids beyond the index.
  int find(real id) const {
    long at = long(id);
    return at < 1 || at > long(index.size()) || real(at) != id ? -1 : index[size_t(at - 1)];
  }

  // A column of -1, as `column` gives for an unknown name, reads as undefined. The row number
  // isn't checked and must be valid.
  const value& cell(int at, int column) const {
    static const value none;
    return column < 0 || column >= int(rows[size_t(at)].size()) ? none : rows[size_t(at)][size_t(column)];
  }

  // Sets the places of living rows only, so the entry of a deleted record must be -1 before this
  // runs.
  void reindex() {
    for (size_t i = 0; i < rows.size(); i++) index[size_t(long(real(rows[i][0]))) - 1] = int(i);
  }
};

std::map<std::string, table> tables;

// An unknown name yields one shared empty table, emptied again on each miss. What is written to it
// is lost, and two missing tables are the same object.
table& named(const std::string& name) {
  static table none;
  auto found = tables.find(name);
  return found == tables.end() ? none = table() : found->second;
}

// A column is either "real" or text; other type names, the empty one included, count as text.
value fitting(const value& item, const std::string& type) {
  if (type == "real") return real(item);
  return is_undefined(item) ? "" : string(item);
}

// A spec such as "car|real,name|string" gives the columns id, car and name. The id comes first on
// its own, and a name that is already there, "id" too, is skipped. Rows are left alone, so the
// caller must bring them in line.
void define(table& t, const std::string& spec) {
  t.names = {"id"};
  t.types = {"real"};
  for (auto& column : csv_parse_line(spec, ",").items) {
    auto parts = string_parse(column.text(), "|", true);
    parts.resize(2);
    if (t.column(parts[0]) >= 0) continue;
    t.names.push_back(parts[0]);
    t.types.push_back(parts[1]);
  }
}

}  // namespace

// ---- queries

namespace {

db_query query(const std::string& table, const std::string& function, const std::string& fields) {
  auto q = std::make_shared<query_map>();
  q->table_name = table;
  q->function = function;
  q->fields = fields;
  return q;
}

}  // namespace

db_query db_query_select(const std::string& table, const std::string& fields) {
  // No fields means the columns that the table has now, when the query is built, not when it runs.
  if (!fields.empty()) return query(table, "select", fields);
  ds_list all;
  for (auto& name : db_table_column_names(table)) ds_list_add(all, name);
  return query(table, "select", csv_compose_line(all, ","));
}

db_query db_query_delete(const std::string& table) { return query(table, "delete", ""); }

db_query db_query_calc(const std::string& table, const std::string& operation, const std::string& field) {
  auto q = query(table, "calc", field);
  q->calc_operation = operation;
  return q;
}

// Works on a copy, so `over` can still be run as it was. With reset_limit, a query for 10 rows
// from offset 20 is counted over all its matches instead of that page.
value db_query_calc(const db_query& over, const std::string& operation, const std::string& field, bool reset_limit) {
  auto q = std::make_shared<query_map>(*over);
  q->function = "calc";
  q->calc_operation = operation;
  q->fields = field;
  if (reset_limit) q->limit = q->offset = 0;
  return db_query_exec(q).number;
}

db_query db_query_update_list(const std::string& table, const std::string& fields, const ds_list& values) {
  auto q = query(table, "update", fields);
  size_t wanted = csv_parse_line(fields, ",").items.size(), given = values.items.size();
  // Values come one for each field, or as one text that holds them all: for "hp,weight" the single
  // value "5,20" is split into two. A lone field takes its value whole, commas included.
  if (given == wanted) {
    q->values = csv_compose_line(values, ",");
  } else {
    q->values = string(values[0]);
    given = csv_parse_line(q->values, ",").items.size();
  }
  if (given != wanted) show_error("db_query_update: the number of fields doesnt match the number of values", true);
  return q;
}

// A query has one clause: a second call replaces the first. Fields and arguments are lists in the
// same order.
db_query db_cl_where(const db_query& q, db_op op, const std::string& fields, const std::string& args) {
  q->where_script = op;
  q->where_fields = fields;
  q->where_args = args;
  return q;
}

db_query db_cl_only(const db_query& q, const ds_list& ids) {
  // An empty list is not the same as no list: it matches no rows. Rows are visited in the order of
  // the ids, and an id given twice counts twice.
  q->only.emplace();
  for (auto& id : ids.items) q->only->push_back(real(id));
  return q;
}

db_query db_cl_only(const db_query& q, const std::string& ids) { return db_cl_only(q, csv_parse_line(ids, ",", true)); }

db_query db_cl_limit(const db_query& q, real limit, real offset) {
  // A limit of 0 or less means no limit.
  q->limit = limit;
  q->offset = offset;
  return q;
}

db_query db_cl_sort(const db_query& q, const std::string& field, const std::string& order) {
  // The field "RAND" shuffles instead. The order "DESC" sorts downwards, anything else upwards.
  q->sort_field = field;
  q->sort_order = order;
  return q;
}

db_query db_cl_join(const db_query& q, const std::string& table, const std::string& foreign_key) {
  // From here on, where, sort and select see the joined columns, named "table.column". An update
  // still names the plain columns of its own table.
  q->join_table_name = table;
  q->foreign_key = foreign_key;
  return q;
}

namespace {

// An argument of a where clause beside the column that it is compared with
struct argument {
  int column = -1;
  bool given = false;
  std::string text;
  real number;
};

// Pairs each field with its argument. `between` is the exception: it compares the first field with
// two arguments.
std::vector<argument> arguments(const table& t, const query_map& q) {
  std::vector<argument> all;
  auto texts = csv_parse_line(q.where_args, ",");
  auto fields = csv_parse_line(q.where_fields, ",");
  bool between = q.where_script == db_op_between;
  for (size_t i = 0; i < (between ? 2 : fields.items.size()); i++) {
    argument a;
    a.column = t.column(fields[between ? 0 : i].text());
    a.given = i < texts.items.size();
    a.text = texts[i].text();
    if (a.given && a.column >= 0 && t.types[size_t(a.column)] == "real") a.number = real(a.text);
    all.push_back(a);
  }
  return all;
}

bool holds(const table& t, int at, const argument& a, db_op op) {
  auto& cell = t.cell(at, a.column);
  int order;
  // A missing argument, an unknown column or an undefined cell counts as different from
  // everything, so only db_op_neq holds.
  if (!a.given || is_undefined(cell)) return op == db_op_neq;
  if (auto n = std::get_if<real>(&cell.held)) {
    order = *n < a.number ? -1 : *n > a.number;
  } else {
    order = cell.text().compare(a.text);
  }
  switch (op) {
    case db_op_eq: return order == 0;
    case db_op_neq: return order != 0;
    case db_op_lt: return order < 0;
    case db_op_gt: return order > 0;
    default: return true;
  }
}

bool matches(const table& t, int at, const std::vector<argument>& args, db_op op) {
  // Both ends belong to the range: 5 lies between 5 and 10, being neither less than 5 nor greater
  // than 10. `holds` is false for undefined cells and missing arguments, and its negation would
  // let them in, so they are ruled out first.
  if (op == db_op_between)
    return args[0].given && args[1].given && !is_undefined(t.cell(at, args[0].column)) &&
           !holds(t, at, args[0], db_op_lt) && !holds(t, at, args[1], db_op_gt);
  // All fields must hold. Without any fields, each row matches.
  return std::all_of(args.begin(), args.end(), [&](auto& a) { return holds(t, at, a, op); });
}

void cut(std::vector<int>& rows, real limit, real offset) {
  // An offset past the end leaves nothing, a negative one counts as 0. Of 10 rows, offset 8 and
  // limit 5 leave the last two.
  size_t from = std::min(rows.size(), size_t(max(offset, 0)));
  rows.erase(rows.begin(), rows.begin() + long(from));
  if (limit > 0 && real(rows.size()) > limit) rows.resize(size_t(ceil(limit)));
}

// Gives row numbers, not ids; they hold only until rows are deleted.
std::vector<int> db_qf_fetch(const table& t, const query_map& q) {
  std::vector<int> found;
  auto args = arguments(t, q);
  // This must agree with the test in db_query_exec: a sorted result is cut in db_qf_sort, once its
  // order is known, any other here. Limit 10 at offset 20 lets an unsorted search stop after 30
  // matches, of which the first 20 are then dropped.
  bool sorted = !q.sort_field.empty() && q.function != "calc";
  // unsorted queries end as soon as they have enough
  size_t enough = sorted || !(q.limit > 0) ? SIZE_MAX : size_t(max(q.offset, 0) + ceil(q.limit));
  size_t count = q.only ? q.only->size() : t.rows.size();
  for (size_t i = 0; i < count && found.size() < enough; i++) {
    // Ids whose record is gone give -1 and are passed over.
    int at = q.only ? t.find((*q.only)[i]) : int(i);
    if (at >= 0 && (q.where_script < 0 || matches(t, at, args, q.where_script))) found.push_back(at);
  }
  if (!sorted) cut(found, q.limit, q.offset);
  return found;
}

void db_qf_sort(const table& t, std::vector<int>& rows, const query_map& q) {
  if (q.sort_field == "RAND") {
    // Swaps each place, from the last down, with a random one at or before it.
    for (size_t i = rows.size(); i > 1; i--) std::swap(rows[i - 1], rows[size_t(irandom(i - 1))]);
  } else {
    int column = t.column(q.sort_field);
    bool down = q.sort_order == "DESC";
    // equal ones keep their order, or cards would change places from visit to visit
    std::stable_sort(rows.begin(), rows.end(), [&](int a, int b) {
      // Downwards, the cells trade places instead of the answer being negated, which would call
      // equal cells unordered both ways.
      return down ? sorts_before(t.cell(b, column), t.cell(a, column))
                  : sorts_before(t.cell(a, column), t.cell(b, column));
    });
  }
  // Cutting comes after sorting, or the page would hold the first rows found instead of the first
  // in order.
  cut(rows, q.limit, q.offset);
}

ds_grid db_qf_select(const table& t, const std::string& fields, const std::vector<int>& rows) {
  if (rows.empty()) return {};
  std::vector<int> columns;
  // An unknown field keeps its place in the grid as a column of undefined values.
  for (auto& name : csv_parse_line(fields, ",").items) columns.push_back(t.column(name.text()));
  ds_grid found(columns.size(), rows.size());
  for (size_t i = 0; i < rows.size(); i++)
    for (size_t j = 0; j < columns.size(); j++) found.set(j, i, t.cell(rows[i], columns[j]));
  return found;
}

void db_qf_update(table& t, const std::string& fields, const std::string& values, const std::vector<int>& rows) {
  auto names = csv_parse_line(fields, ","), items = csv_parse_line(values, ",");
  for (size_t j = 0; j < names.items.size(); j++) {
    int column = t.column(names[j].text());
    if (column < 1) continue;  // ids are not given out again
    // Converted once to the column's type, then copied into each matching row.
    value item = fitting(items[j], t.types[size_t(column)]);
    for (int at : rows) t.rows[size_t(at)][size_t(column)] = item;
  }
}

size_t db_qf_delete(table& t, std::vector<int> rows) {
  // Row numbers can repeat when a query lists an id twice. Sorted and made unique, {4, 1, 4}
  // becomes {1, 4}; erasing from the back then leaves the smaller numbers valid.
  std::sort(rows.begin(), rows.end());
  rows.erase(std::unique(rows.begin(), rows.end()), rows.end());
  for (size_t i = rows.size(); i-- > 0;) {
    auto gone = t.rows.begin() + rows[i];
    // The id must be read before its row is erased. Its entry stays as -1, so the id isn't given
    // to another record.
    t.index[size_t(long(real((*gone)[0]))) - 1] = -1;
    t.rows.erase(gone);
  }
  t.reindex();
  return rows.size();
}

value db_qf_calc(const table& t, const std::string& operation, const std::string& field, const std::vector<int>& rows) {
  // No rows give an empty value, not 0, and that goes for "count" as well.
  if (rows.empty()) return {};
  if (operation == "count") return real(rows.size());
  int column = t.column(field);
  real sum = 0;
  value least = t.cell(rows[0], column), most = least;
  for (int at : rows) {
    auto& cell = t.cell(at, column);
    if (is_real(cell)) sum += real(cell);
    if (sorts_before(cell, least)) least = cell;
    if (sorts_before(most, cell)) most = cell;
  }
  if (operation == "sum") return sum;
  // Divides by all rows, also those without a number: 10, 20 and an undefined cell give 30 / 3 =
  // 10.
  if (operation == "mean") return sum / rows.size();
  if (operation == "min") return least;
  if (operation == "max") return most;
  return "undefined";
}

}  // namespace

db_result db_query_exec(const db_query& q) {
  db_result result;
  static const std::string joint = "_jointable_";
  bool joined = !q->join_table_name.empty();
  // The joined table lives in `tables` under a fixed name for the length of this call. Rows are
  // looked for in it, while update and delete work on the base table.
  if (joined) db_table_merge(q->table_name, q->join_table_name, joint, q->foreign_key);
  // the join has the rows of its left table in the same order, so row numbers hold for both
  table& base = named(q->table_name);
  const table& seen = joined ? named(joint) : base;
  auto rows = db_qf_fetch(seen, *q);
  if (!q->sort_field.empty() && q->function != "calc") db_qf_sort(seen, rows, *q);

  // Stays -1 for a select, whose answer is the grid; update and delete report how many rows they
  // touched.
  result.number = -1;
  if (q->function == "select") {
    static_cast<ds_grid&>(result) = db_qf_select(seen, q->fields, rows);
  } else if (q->function == "update") {
    db_qf_update(base, q->fields, q->values, rows);
    result.number = real(rows.size());
  } else if (q->function == "delete") {
    result.number = real(db_qf_delete(base, rows));
  } else if (q->function == "calc") {
    result.number = db_qf_calc(seen, q->calc_operation, q->fields, rows);
  }
  // `seen` refers to this table, so it can go only after the last use of the rows.
  if (joined) db_table_delete(joint);
  return result;
}

// ---- records

real db_query_insert_list(const std::string& name, const ds_list& values) {
  // Without this check the record would land in the placeholder of `named` and vanish. The 0
  // returned is no valid id.
  if (!db_table_exists(name)) {
    show_error("The table doesnt exist", false);
    return 0;
  }
  table& t = named(name);
  // One value short of the columns is the normal case, since the id is made here. Any other count
  // means that the first value is a text with all the fields.
  bool one_text = values.items.size() + 1 != t.names.size();
  const ds_list& items = one_text ? csv_parse_line(string(values[0]), ",") : values;
  // Counts ids, not rows: with three ids given out and two rows left, the new record gets id 4 and
  // row number 2.
  row made{real(t.index.size() + 1)};
  for (size_t i = 1; i < t.names.size(); i++) made.push_back(fitting(items[i - 1], t.types[i]));
  // The size before the push is the new row's number, so this must come before the next line.
  t.index.push_back(int(t.rows.size()));
  t.rows.push_back(std::move(made));
  return t.index.size();
}

bool db_record_exists(const std::string& name, real id) { return named(name).find(id) >= 0; }

value db_record_get(const std::string& name, real id, const std::string& column) {
  table& t = named(name);
  int at = t.find(id);
  return at < 0 ? value() : t.cell(at, t.column(column));
}

// Refuses an unknown record or column, and also the id itself, column 0.
bool db_record_update(const std::string& name, real id, const std::string& column, const value& item) {
  table& t = named(name);
  int at = t.find(id), c = t.column(column);
  if (at < 0 || c < 1) return false;
  t.rows[size_t(at)][size_t(c)] = fitting(item, t.types[size_t(c)]);
  return true;
}

bool db_record_delete(const std::string& name, real id) {
  table& t = named(name);
  int at = t.find(id);
  return at >= 0 && db_qf_delete(t, {at}) > 0;
}

real db_record_rnd(const std::string& name) {
  table& t = named(name);
  // Returns an id, 0 for an empty table. The test comes first because size() - 1 would wrap around
  // at 0.
  return t.rows.empty() ? real(0) : real(t.cell(int(irandom(t.rows.size() - 1)), 0));
}

real db_record_first(const std::string& name, const std::string& column, const value& item) {
  table& t = named(name);
  int c = t.column(column);
  // The first in row order wins. An unknown column or no match gives 0.
  for (auto& r : t.rows)
    if (c >= 0 && r[size_t(c)] == item) return real(r[0]);
  return 0;
}

// ---- tables

void db_init() { tables.clear(); }

void db_free() { tables.clear(); }

void db_table_create(const std::string& name, const std::string& spec) {
  table made;
  define(made, spec);
  // Replaces a table of the same name together with its records.
  tables[name] = made;
}

void db_table_delete(const std::string& name) { tables.erase(name); }

void db_table_clear(const std::string& name) {
  table& t = named(name);
  t.rows.clear();
  // Dropping the index makes ids start from 1 again, unlike a delete query, which leaves the old
  // ids used up.
  t.index.clear();
}

bool db_table_exists(const std::string& name) { return tables.count(name) > 0; }

real db_table_size(const std::string& name) { return named(name).rows.size(); }

std::vector<std::string> db_table_column_names(const std::string& name) { return named(name).names; }

std::vector<int> db_table_column_indexes(const std::string& name, const std::string& fields) {
  std::vector<int> indexes;
  for (auto& field : csv_parse_line(fields, ",").items) indexes.push_back(named(name).column(field.text()));
  return indexes;
}

// Keeps each row of `left` and adds the row of `right` whose id stands in its foreign key. Columns
// are called "table.column", so equal names on both sides stay apart.
void db_table_merge(const std::string& left, const std::string& right, const std::string& name,
                    const std::string& foreign_key) {
  table& l = named(left);
  table r = named(right);  // `named` has only one place for a table that doesn't exist
  table made;
  for (size_t i = 0; i < l.names.size(); i++) {
    made.names.push_back(left + "." + l.names[i]);
    made.types.push_back(l.types[i]);
  }
  for (size_t i = 0; i < r.names.size(); i++) {
    made.names.push_back(right + "." + r.names[i]);
    made.types.push_back(r.types[i]);
  }
  int key = l.column(foreign_key);
  // A copy, because the row grows while the left table must stay as it is.
  for (auto both : l.rows) {
    int partner = key < 0 ? -1 : r.find(real(both[size_t(key)]));
    if (partner >= 0) both.insert(both.end(), r.rows[size_t(partner)].begin(), r.rows[size_t(partner)].end());
    // Rows without a partner are filled up with undefined cells to the full width.
    both.resize(made.names.size());
    made.rows.push_back(std::move(both));
  }
  // Rows were added in the left table's order, so its ids lead to the joined rows as well.
  made.index = l.index;
  tables[name] = std::move(made);
}

// Renames and retypes columns by position: cells stay where they are, and rows are widened or cut
// to fit. Use db_column_arrange to move cells by name.
void db_column_fix(const std::string& name, const std::string& spec) {
  table& t = named(name);
  define(t, spec);
  for (auto& r : t.rows) {
    r.resize(t.names.size());
    // Starts at 1 to leave the ids untouched.
    for (size_t i = 1; i < r.size(); i++) r[i] = fitting(r[i], t.types[i]);
  }
}

// Rebuilds the rows by column name, so cells follow their column to its new place. Columns missing
// from the spec are lost; new ones start from an undefined value converted to their type.
void db_column_arrange(const std::string& name, const std::string& spec) {
  table& t = named(name);
  table old = std::move(t);
  define(t, spec);
  // Ids and row order don't change, so the old index still fits.
  t.index = old.index;
  for (size_t i = 0; i < old.rows.size(); i++) {
    row made{old.rows[i][0]};
    for (size_t c = 1; c < t.names.size(); c++)
      made.push_back(fitting(old.cell(int(i), old.column(t.names[c])), t.types[c]));
    t.rows.push_back(std::move(made));
  }
}

// ---- files

table_text db_table_write(const std::string& name) {
  const table& t = named(name);
  table_text text{name, "", "", "", ""};
  ds_map columns, types, ids;
  for (size_t i = 0; i < t.names.size(); i++) {
    columns.entries.push_back({t.names[i], real(i)});
    types.entries.push_back({t.names[i], t.types[i]});
  }
  // Deleted ids are written too, with -1, so that they stay used up after loading.
  for (size_t i = 0; i < t.index.size(); i++) ids.entries.push_back({real(i + 1), real(t.index[i])});
  text.columns = ds_map_write(columns);
  text.types = ds_map_write(types);
  text.ids = ds_map_write(ids);
  // Without rows the text stays empty, which `understood` takes for a table without records.
  if (!t.rows.empty()) {
    ds_grid rows(t.names.size(), t.rows.size());
    for (size_t i = 0; i < t.rows.size(); i++)
      for (size_t j = 0; j < t.names.size(); j++) rows.set(j, i, t.rows[i][j]);
    text.rows = ds_grid_write(rows);
  }
  return text;
}

namespace {

std::optional<table> understood(const table_text& text) {
  auto columns = ds_map_read(text.columns), types = ds_map_read(text.types), ids = ds_map_read(text.ids);
  auto rows = text.rows.empty() ? ds_grid() : ds_grid_read(text.rows);
  // One unreadable part is enough to refuse the whole table.
  if (!columns || !types || !ids || !rows) return {};

  table t;
  // a column without a name is kept: whoever knows the columns may still name them
  size_t width = std::max(columns->entries.size(), rows->rows > 0 ? size_t(rows->columns) : 0);
  if (width == 0) return {};
  t.names.resize(width);
  t.types.resize(width);
  for (auto& [name, place] : columns->entries) {
    if (!is_string(name) || !is_real(place)) return {};
    long at = long(real(place));
    // A place outside the table drops only this name, while a name or place of the wrong kind
    // refuses the table.
    if (at < 0 || at >= long(width)) continue;
    t.names[size_t(at)] = name.text();
    t.types[size_t(at)] = ds_map_find_value(*types, name).text();
  }
  // Only the number of stored ids counts. Their places are worked out again from the rows below.
  t.index.assign(ids->entries.size(), -1);
  for (int i = 0; i < rows->rows; i++) {
    row made;
    for (size_t c = 0; c < width; c++) {
      value cell = c < size_t(rows->columns) ? rows->get(c, i) : value();
      // Without a known type a cell stays as it was read; db_column_fix can convert it later.
      made.push_back(c > 0 && !t.types[c].empty() ? fitting(cell, t.types[c]) : cell);
    }
    // an id that can't be right, or was given out twice, is replaced by a new one
    long id = is_real(made[0]) ? long(real(made[0])) : 0;
    // With three stored ids and id 2 on two rows, the second row becomes id 4.
    if (id < 1 || id > long(t.index.size()) || t.index[size_t(id - 1)] >= 0) {
      t.index.push_back(-1);
      id = long(t.index.size());
    }
    made[0] = real(id);
    t.index[size_t(id - 1)] = i;
    t.rows.push_back(std::move(made));
  }
  return t;
}

// The order of these five lines is the file format and must match db_table_content.
table_text read_block(const file& f) {
  table_text text;
  for (auto* line : {&text.name, &text.columns, &text.rows, &text.ids, &text.types}) {
    *line = file_text_read_string(f);
    file_text_readln(f);
  }
  return text;
}

}  // namespace

bool db_table_read(const table_text& text) {
  auto read = understood(text);
  // A text that isn't understood leaves the table of that name as it was.
  if (read) tables[text.name] = std::move(*read);
  return read.has_value();
}

std::string db_table_content(const std::string& name) {
  auto text = db_table_write(name);
  return text.name + '\n' + text.columns + '\n' + text.rows + '\n' + text.ids + '\n' + text.types;
}

// An unknown table counts as a failure before the file is touched.
bool db_table_save(const std::string& name, const std::string& path) {
  bool written = db_table_exists(name) && file_write_all(path, db_table_content(name));
  show_debug_message(written ? "successfully saved database" : "failed to save database");
  if (!written) tell_unsaved();
  return written;
}

static std::optional<table_text> stored(const std::string& path, const std::string& expected) {
  if (!file_exists(path)) return {};
  file f = file_text_open_read(path);
  auto text = read_block(f);
  file_text_close(f);
  // An empty `expected` accepts whatever table the file holds.
  return expected.empty() || text.name == expected ? std::optional(text) : std::nullopt;
}

bool db_table_load(const std::string& path, const std::string& expected) {
  auto text = stored(path, expected);
  return text && db_table_read(*text);
}

// Tries out the file as db_table_load would, but changes no table.
bool db_table_stored(const std::string& path, const std::string& expected) {
  auto text = stored(path, expected);
  return text && understood(*text);
}

bool db_save(const std::string& path) {
  std::string content = "GMSDB DATABASE FILE";
  // Each block brings its own line break in front, because db_table_content ends without one.
  for (auto& [name, t] : tables) content += '\n' + db_table_content(name);
  return file_write_all(path, content);
}

bool db_load(const std::string& path) {
  if (!file_exists(path)) return false;
  // Collected apart from `tables`, which is replaced as a whole and only when each block was
  // understood. After a failure the old tables are all still there.
  std::map<std::string, table> read;
  file f = file_text_open_read(path);
  // Passes over the heading that db_save writes; its text isn't compared.
  file_text_readln(f);
  bool whole = true;
  while (whole && !file_text_eof(f)) {
    auto text = read_block(f);
    auto t = understood(text);
    whole = t.has_value();
    if (whole) read[text.name] = std::move(*t);
  }
  file_text_close(f);
  if (whole) tables = std::move(read);
  return whole;
}

bool db_table_save_csv(const std::string& name, const std::string& path, const std::string& delimiter) {
  const table& t = named(name);
  file f = file_text_open_write(path);
  ds_list names;
  for (auto& column : t.names) ds_list_add(names, column);
  file_text_write_string(f, csv_compose_line(names, delimiter));
  file_text_writeln(f);
  for (auto& r : t.rows) {
    ds_list fields;
    fields.items = r;
    file_text_write_string(f, csv_compose_line(fields, delimiter));
    file_text_writeln(f);
  }
  return file_text_close(f);
}

void db_table_load_csv(const std::string& name, const std::string& path, const std::string& delimiter) {
  if (!file_exists(path) || !db_table_exists(name)) return;
  file f = file_text_open_read(path);
  // The line of column names is skipped, so fields are matched by position alone.
  file_text_readln(f);
  while (!file_text_eof(f)) {
    auto fields = csv_parse_line(file_text_read_string(f), delimiter);
    ds_list_delete(fields, 0);  // the old id
    // Brought to the table's width without the id, so that db_query_insert_list takes them as
    // separate values. It gives each record a new id and adds it to those already there.
    fields.items.resize(named(name).names.size() - 1);
    db_query_insert_list(name, fields);
    file_text_readln(f);
  }
  file_text_close(f);
}

std::string csv_compose_line(const ds_list& fields, const std::string& delimiter) {
  std::string line;
  for (size_t i = 0; i < fields.items.size(); i++) {
    auto field = string(fields.items[i]);
    if (i) line += delimiter;
    // Quotes are put only around a field with a quote, a line break or a character of the
    // delimiter. Quotes inside are doubled: 5" rim is written as "5"" rim".
    if (field.find_first_of("\"\r\n" + delimiter) == std::string::npos) {
      line += field;
      continue;
    }
    line += '"';
    for (char c : field) line += c == '"' ? "\"\"" : std::string(1, c);
    line += '"';
  }
  return line;
}

ds_list csv_parse_line(const std::string& line, const std::string& delimiter, bool to_real) {
  ds_list fields;
  // Ends with the text, so an empty line has no fields and a delimiter at the very end adds none.
  for (size_t at = 0; at < line.size();) {
    std::string field;
    size_t end = at;
    if (line[at] == '"') {
      bool quoted = false;
      // A delimiter ends the field only outside quotes. A doubled quote flips `quoted` twice and
      // so changes nothing: in "a,b",c the first field runs up to the second comma and gives a,b.
      for (; end < line.size() && (quoted || line.compare(end, delimiter.size(), delimiter)); end++)
        if (line[end] == '"') quoted = !quoted;
      // Leaves out the closing quote, if there is one. The length test keeps a field of a single
      // quote from taking its opening quote for the closing one.
      size_t last = line[end - 1] == '"' && end - at > 1 ? end - 1 : end;
      for (size_t i = at + 1; i < last; i++) {
        field += line[i];
        if (line[i] == '"' && i + 1 < last && line[i + 1] == '"') i++;
      }
    } else {
      end = std::min(line.find(delimiter, at), line.size());
      field = line.substr(at, end - at);
    }
    ds_list_add(fields, to_real ? value(real(field)) : value(field));
    at = end + delimiter.size();
  }
  return fields;
}

// With `skip`, empty pieces are left out: "a||b" split at "|" gives a and b, otherwise a, an empty
// piece and b. A token at the end adds no piece either way. The token must not be empty, since the
// search moves on by its length.
std::vector<std::string> string_parse(const std::string& text, const std::string& token, bool skip) {
  std::vector<std::string> pieces;
  for (size_t at = 0; at < text.size();) {
    size_t end = text.find(token, at);
    if (end == std::string::npos) {
      pieces.push_back(text.substr(at));
      break;
    }
    if (end > at || !skip) pieces.push_back(text.substr(at, end - at));
    at = end + token.size();
  }
  return pieces;
}
