// The game's tables: named, with typed columns and records whose ids are never given out twice, and the queries over
// them. Lists of fields and values travel as text parted by commas.
//
//   auto turbos = db_query_select("items", "id,name,value");
//   db_cl_where(turbos, db_op_eq, "type,equiped", "turbo,2");
//   db_cl_sort(turbos, "value", "DESC");
//   if (auto found = db_query_exec(turbos)) name = ds_grid_get(found, 1, 0);
#pragma once
#include <memory>

#include "runner/maths.h"

enum db_op { db_op_none = -1, db_op_between = 11, db_op_neq, db_op_lt, db_op_eq, db_op_gt };

struct query_map {
  std::string table_name, function, fields, values;
  db_op where_script = db_op_none;
  std::string where_fields, where_args, sort_field, sort_order;
  std::optional<std::vector<real>> only;  // ids, in this order
  real limit, offset;
  std::string join_table_name, foreign_key, calc_operation;
};
using db_query = std::shared_ptr<query_map>;  // a copy is the same query; it can be run again

// The rows of a select, false without a match. `number`: how many records an update or delete touched, or what a calc
// gives.
struct db_result : ds_grid {
  value number;
};

db_query db_query_select(const std::string& table, const std::string& fields = "");  // without fields: all columns
db_query db_query_delete(const std::string& table);
db_query db_query_calc(const std::string& table, const std::string& operation, const std::string& field);
value db_query_calc(const db_query& over, const std::string& operation, const std::string& field, bool reset_limit);
db_query db_query_update_list(const std::string& table, const std::string& fields, const ds_list& values);
template <class... Values>  // one for each field, or all in one text
db_query db_query_update(const std::string& table, const std::string& fields, const Values&... values) {
  return db_query_update_list(table, fields, {value(values)...});
}

db_query db_cl_where(const db_query& q, db_op op, const std::string& fields, const std::string& args);
db_query db_cl_only(const db_query& q, const std::string& ids);
db_query db_cl_only(const db_query& q, const ds_list& ids);
db_query db_cl_limit(const db_query& q, real limit, real offset);
db_query db_cl_sort(const db_query& q, const std::string& field, const std::string& order);  // "RAND" shuffles
db_query db_cl_join(const db_query& q, const std::string& table, const std::string& foreign_key);

db_result db_query_exec(const db_query& q);

real db_query_insert_list(const std::string& table, const ds_list& values);
template <class... Values>  // one for each column after the id, or all in one text; gives the new id
real db_query_insert(const std::string& table, const Values&... values) {
  return db_query_insert_list(table, {value(values)...});
}

// single records
bool db_record_exists(const std::string& table, real id);
value db_record_get(const std::string& table, real id, const std::string& column);
bool db_record_update(const std::string& table, real id, const std::string& column, const value& item);
bool db_record_delete(const std::string& table, real id);
real db_record_rnd(const std::string& table);
real db_record_first(const std::string& table, const std::string& column, const value& item);

// tables; a column spec reads "name|string,price|real" and leaves out the id
void db_init();
void db_free();
void db_table_create(const std::string& name, const std::string& spec);
void db_table_delete(const std::string& name);
void db_table_clear(const std::string& name);
bool db_table_exists(const std::string& name);
real db_table_size(const std::string& name);
std::vector<std::string> db_table_column_names(const std::string& name);
std::vector<int> db_table_column_indexes(const std::string& name, const std::string& fields);  // unknown: -1
void db_table_merge(const std::string& left, const std::string& right, const std::string& name,
                    const std::string& foreign_key);
void db_column_fix(const std::string& name, const std::string& spec);      // the rows stay, the columns are named anew
void db_column_arrange(const std::string& name, const std::string& spec);  // columns are found by name, others made

// A table as lines of text, for files and the cloud alike
struct table_text {
  std::string name, columns, rows, ids, types;
};
table_text db_table_write(const std::string& name);
bool db_table_read(const table_text& text);  // replaces the table; false, and nothing changes, when it can't be read

std::string db_table_content(const std::string& name);  // of its file
bool db_table_save(const std::string& name, const std::string& file);
bool db_table_load(const std::string& file, const std::string& expected = "");  // only a table of that name
bool db_table_stored(const std::string& file, const std::string& expected);     // and can be read
bool db_save(const std::string& file);                                          // every table
bool db_load(const std::string& file);
bool db_table_save_csv(const std::string& name, const std::string& file, const std::string& delimiter);
void db_table_load_csv(const std::string& name, const std::string& file, const std::string& delimiter);

std::string csv_compose_line(const ds_list& fields, const std::string& delimiter);
ds_list csv_parse_line(const std::string& line, const std::string& delimiter, bool to_real = false);
std::vector<std::string> string_parse(const std::string& text, const std::string& token, bool skip);

// Nothing in the game calls these yet: db_query_calc, db_query_delete, db_cl_join, db_cl_limit, db_record_exists,
// db_record_get, db_record_rnd, db_record_first, db_table_size, db_table_clear, db_table_merge, db_table_save_csv,
// db_table_load_csv, db_save, db_load, db_free.
