// Files in the player's folder. Everything is written to a second file that takes the old one's place when it is
// closed, so a save that was cut off leaves the previous one readable.
#pragma once
#include <functional>
#include <memory>

#include "runner/value.h"

// A name without a folder is meant in the player's folder; reading looks among the shipped files next.
extern std::string working_directory;  // ends in "/"
extern std::string shared_directory;   // what is kept for all players together; the same one when none is given
void files_open(const std::string& data_folder, const std::string& shipped_folder,
                const std::string& shared_folder = "");
bool files_claim();  // false: another game that still runs keeps its progress there
void files_release();
extern std::function<void(const std::string& why)> when_unread;  // told of a file that is there but can't be read

struct made_file;
struct file {
  std::shared_ptr<made_file> made;
  explicit operator bool() const { return made != nullptr; }
};
file file_text_open_read(const std::string& name);
file file_text_open_write(const std::string& name);
std::string file_text_read_string(const file& f);  // the rest of the line; stays on it
real file_text_read_real(const file& f);
void file_text_readln(const file& f);
bool file_text_eof(const file& f);
void file_text_write_string(const file& f, const std::string& t);
void file_text_writeln(const file& f);
bool file_text_close(const file& f);  // whether all of it was written

file file_bin_open(const std::string& name, real mode);  // 0 reads, 1 writes
real file_bin_size(const file& f);
real file_bin_read_byte(const file& f);
void file_bin_write_byte(const file& f, real byte);
bool file_bin_close(const file& f);

bool file_exists(const std::string& name);
bool file_delete(const std::string& name);
bool file_copy(const std::string& from, const std::string& to);
bool file_rename(const std::string& from, const std::string& to);  // a folder as well
bool directory_exists(const std::string& name);
bool file_set_aside(const std::string& path);         // renamed to its name and ".damaged"
std::string file_name_safe(const std::string& text);  // for every name that a player typed

// the whole content at once, for those that need no lines: pictures, JSON
std::optional<std::string> file_read_all(const std::string& name);
bool file_write_all(const std::string& name, const std::string& content);

// Who plays here, for services that know no accounts: made once, and nobody can guess it. Empty: it can't be kept.
std::string player_id();

// A map's text under a seal that only this player's folder can make. Nothing: the key can't be read or written.
std::optional<std::string> ds_map_sealed(const ds_map& m);
std::optional<ds_map> ds_map_unsealed(const std::string& sealed);  // nothing: changed, or made by somebody else
bool ds_map_secure_save(const ds_map& m, const std::string& name);
std::optional<ds_map> ds_map_secure_load(const std::string& name);
