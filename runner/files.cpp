/*
 * Gives the game its files by name, and keys and sealed maps on top of them. A relative name is
 * read from the player's folder first and then from the shipped one, but written to the player's
 * folder alone. Saves go through write_path, which fills a new file beside the old one and swaps
 * them at the end, so a failed save leaves the old content. Text and binary handles are buffers in
 * memory that reach the disk on closing. files_open comes before all else, since it sets the
 * folders that names are resolved against.
 */
#include "runner/files.h"

#include <fcntl.h>
#include <openssl/crypto.h>
#include <openssl/rand.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstring>
#include <filesystem>
#include <mutex>

#include "runner/maths.h"

namespace fs = std::filesystem;

std::string working_directory = "./", shared_directory = "./";
static std::string shipped_directory = "./";

// A full disk fails at every save: once is enough for the log, until something else happens.
static std::string last_complaint;
static std::mutex complaining;  // files are also written beside the game
// Logs a message unless it repeats the last one. An empty message logs nothing and clears the
// memory: write_path sends it after a success, so the next failure is heard again.
static void complain(const std::string& what) {
  std::lock_guard lock(complaining);
  if (what != last_complaint && !what.empty()) show_debug_message(what);
  last_complaint = what;
}
static std::string reason(int error) { return std::string(": ") + strerror(error); }

void files_open(const std::string& data_folder, const std::string& shipped_folder, const std::string& shared_folder) {
  std::signal(SIGXFSZ, SIG_IGN);  // writing past a limit on file size then fails as on a full disk
  std::error_code error;
  // whole paths, each spelled in one way: names that begin with one of these folders are complete
  auto whole = [&](const std::string& folder) {
    std::string path = fs::absolute(folder.empty() ? "." : folder, error).lexically_normal();
    // Ends in a slash, so that names can simply be appended.
    return path.empty() || path.back() != '/' ? path + '/' : path;
  };
  working_directory = whole(data_folder);
  shipped_directory = whole(shipped_folder);
  shared_directory = shared_folder.empty() ? working_directory : whole(shared_folder);
  fs::create_directories(working_directory, error);
  if (access(working_directory.c_str(), W_OK | X_OK) != 0)
    complain("nothing can be saved in " + working_directory + reason(errno));
}

// The system ends the claim with the program, however that ends.
static int claim = -1;
bool files_claim() {
  // The lock belongs to the opened folder, not to the program: a second claim would collide with
  // our own first one.
  files_release();
  claim = open(working_directory.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  // some file systems can't lock a folder: that stops nobody
  return claim < 0 || flock(claim, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}
void files_release() {
  if (claim >= 0) close(claim);
  claim = -1;
}

std::function<void(const std::string&)> when_unread;
// Call it right after the failure, while errno still holds the reason. The log skips repeats, but
// when_unread hears of each one.
static void unread(const std::string& path) {
  const std::string why = "can't read " + path + reason(errno);
  complain(why);
  if (when_unread) when_unread(why);
}

static bool is_file(const std::string& path) {
  struct stat s;
  if (stat(path.c_str(), &s) == 0) return S_ISREG(s.st_mode);
  // That nothing is there is an ordinary answer and stays quiet; other errors are reported.
  const bool missing = errno == ENOENT || errno == ENOTDIR || errno == ENAMETOOLONG;
  if (!missing) unread(path);
  return false;
}
// "" for names that are none
static std::string own_path(const std::string& name) {
  // A zero byte would end the path early for the system, and another file would be opened.
  if (name.empty() || name.find('\0') != name.npos) return "";
  return name[0] == '/' ? name : working_directory + name;
}
static std::string path_to_read(const std::string& name) {
  std::string path = own_path(name);
  // If neither folder has the file, the shipped path is returned, and the reader finds it missing
  // there.
  return path.empty() || name[0] == '/' || is_file(path) ? path : shipped_directory + name;
}

static std::optional<std::string> read_path(const std::string& path) {
  // Asked before opening, so that a missing file isn't reported and a pipe or folder isn't opened.
  if (!is_file(path)) return {};
  int f = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (f < 0) return unread(path), std::nullopt;
  std::string content;
  char part[65536];
  ssize_t got;
  while ((got = read(f, part, sizeof part)) > 0) content.append(part, size_t(got));
  if (got < 0) unread(path);
  close(f);
  // After an error there is no content at all, so nobody takes the first half for the whole.
  return got < 0 ? std::nullopt : std::optional(std::move(content));
}

static bool write_path(const std::string& path, std::string_view content, mode_t rights) {
  std::string fresh = path + ".new";
  std::error_code ignored;
  fs::create_directories(fs::path(path).parent_path(), ignored);
  int f = open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, rights);
  bool good = f >= 0;
  while (good && !content.empty()) {
    ssize_t put = write(f, content.data(), content.size());
    // The system may take just a part: the rest goes in the next round. An interrupted call is
    // tried again, but one that puts nothing counts as failed, or the loop might not end.
    if (put > 0) content.remove_prefix(size_t(put));
    else good = put < 0 && errno == EINTR;
  }
  // the new content must be on the disk before it takes the old one's place
  good = good && fsync(f) == 0;
  // Kept now, because close and unlink may change errno.
  int error = errno;
  if (f >= 0 && close(f) != 0 && good) good = false, error = errno;
  if (good && rename(fresh.c_str(), path.c_str()) != 0) good = false, error = errno;
  if (!good) {
    unlink(fresh.c_str());
    complain("can't write " + path + reason(error));
    return false;
  }
  if (int folder = open(fs::path(path).parent_path().c_str(), O_RDONLY | O_CLOEXEC); folder >= 0) {
    // Brings the new name itself to the disk. The result doesn't matter, as the file is already in
    // place.
    fsync(folder);
    close(folder);
  }
  complain("");
  return true;
}

std::optional<std::string> file_read_all(const std::string& name) { return read_path(path_to_read(name)); }
bool file_write_all(const std::string& name, const std::string& content) {
  std::string path = own_path(name);
  return !path.empty() && write_path(path, content, 0666);
}

bool file_exists(const std::string& name) { return is_file(path_to_read(name)); }
bool file_delete(const std::string& name) {
  std::string path = own_path(name);
  // Only the player's copy goes: if a shipped file has the same name, file_exists still says yes
  // afterwards.
  return is_file(path) && unlink(path.c_str()) == 0;
}
bool file_copy(const std::string& from, const std::string& to) {
  auto content = file_read_all(from);
  return content && file_write_all(to, *content);
}
bool file_rename(const std::string& from, const std::string& to) {
  std::string old_path = own_path(from), path = own_path(to);
  return !old_path.empty() && !path.empty() && rename(old_path.c_str(), path.c_str()) == 0;
}
bool directory_exists(const std::string& name) {
  std::error_code error;
  return fs::is_directory(own_path(name), error);
}
bool file_set_aside(const std::string& path) {
  std::string aside = path + ".damaged";
  // Looks for a free name, so that earlier damaged files stay: ".damaged", then ".damaged2",
  // ".damaged3".
  for (int n = 2; file_exists(aside) || directory_exists(aside); n++) aside = path + ".damaged" + string(n);
  if (!file_rename(path, aside)) return false;
  show_debug_message("damaged file kept as " + aside);
  return true;
}

std::string file_name_safe(const std::string& text) {
  static const std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789 -_()";
  std::string out;
  for (char c : text) {
    char hex[4];
    // "a/b" becomes "a%2Fb". The percent sign is itself replaced, so different texts keep
    // different names. The cast keeps bytes above 127 at two digits, which is all that the buffer
    // holds.
    snprintf(hex, sizeof hex, "%%%02X", static_cast<unsigned char>(c));
    if (plain.find(c) != plain.npos) out += c;
    else out += hex;
  }
  return out;
}

// Files are small: they are read whole when opened, and written whole when closed.
struct made_file {
  std::string name, content;
  // The next byte to read; it never passes the end of the content.
  size_t at = 0;
  bool writes = false, open = true, good = true;

  std::string_view rest() const { return std::string_view(content).substr(at); }
  std::string_view rest_of_line() const {
    std::string_view line = rest().substr(0, rest().find('\n'));
    // Lines may end in \r\n: the \r is no part of the text.
    if (!line.empty() && line.back() == '\r') line.remove_suffix(1);
    return line;
  }
};
static made_file* open_for(const file& f, bool writing) {
  // Nothing for a handle that is empty, closed or opened the other way, so the callers fall back
  // to "", 0 or doing nothing.
  return f && f.made->open && f.made->writes == writing ? f.made.get() : nullptr;
}

file file_text_open_read(const std::string& name) {
  auto content = file_read_all(name);
  if (!content) return {};
  return {std::make_shared<made_file>(made_file{name, std::move(*content)})};
}
file file_text_open_write(const std::string& name) {
  return {std::make_shared<made_file>(made_file{name, "", 0, true})};
}
std::string file_text_read_string(const file& f) {
  auto* in = open_for(f, false);
  if (!in) return "";
  std::string line(in->rest_of_line());
  // Stops before the line's end. Without file_text_readln the next read gives "".
  in->at += line.size();
  return line;
}
real file_text_read_real(const file& f) {
  auto* in = open_for(f, false);
  if (!in) return 0;
  std::string_view line = in->rest_of_line();
  size_t begin = line.find_first_not_of(" \t");
  if (begin == line.npos) return 0;
  size_t end = std::min(line.find_first_of(" \t", begin), line.size());
  // Goes just past the number, so "12 7" gives 12 and then 7. A blank line gives 0 and moves
  // nothing.
  in->at += end;
  return real(line.substr(begin, end - begin));
}
void file_text_readln(const file& f) {
  auto* in = open_for(f, false);
  if (!in) return;
  size_t end = in->content.find('\n', in->at);
  in->at = end == in->content.npos ? in->content.size() : end + 1;
}
bool file_text_eof(const file& f) {
  auto* in = open_for(f, false);
  return !in || in->rest().empty();
}
void file_text_write_string(const file& f, const std::string& t) {
  if (auto* out = open_for(f, true)) out->content += t;
}
void file_text_writeln(const file& f) { file_text_write_string(f, "\n"); }
bool file_text_close(const file& f) {
  if (!f) return false;
  // Written at the first closing; a second one writes nothing and repeats the result.
  if (f.made->open && f.made->writes) f.made->good = file_write_all(f.made->name, f.made->content);
  f.made->open = false;
  return f.made->good;
}

file file_bin_open(const std::string& name, real mode) {
  return mode ? file_text_open_write(name) : file_text_open_read(name);
}
real file_bin_size(const file& f) { return f ? f.made->content.size() : 0; }
real file_bin_read_byte(const file& f) {
  auto* in = open_for(f, false);
  // 0 also stands for the end, so compare with file_bin_size to tell them apart.
  return in && in->at < in->content.size() ? static_cast<unsigned char>(in->content[in->at++]) : 0;
}
void file_bin_write_byte(const file& f, real byte) { file_text_write_string(f, std::string(1, char(int(byte)))); }
bool file_bin_close(const file& f) { return file_text_close(f); }

// Keys: random bytes that nobody else can read, each in a file of its own.

constexpr size_t key_size = 32;

// nothing: the key is there but can't be read
static std::optional<std::string> read_key(const char* name) {
  const std::string path = working_directory + name;
  // A missing key is "", which allows a new one; any other trouble gives nothing.
  const bool missing = access(path.c_str(), F_OK) != 0 && errno == ENOENT;
  return missing ? "" : read_path(path);
}
static std::optional<std::string> own_key(const char* name) {
  auto key = read_key(name);
  // A key that can't be read is not replaced, since a new one would make all earlier seals
  // worthless. One of the wrong size is set aside, and a fresh one is made.
  if (!key || key->size() == key_size) return key;
  const std::string path = working_directory + name;
  if (is_file(path) && !file_set_aside(path)) return {};
  key->resize(key_size);
  if (RAND_bytes(reinterpret_cast<unsigned char*>(key->data()), key_size) != 1) return {};
  return write_path(path, *key, 0600) ? key : std::nullopt;
}

std::string player_id() {
  const auto key = own_key("player.key");
  return key ? sha1_string_utf8(*key) : "";
}

// The secure map: its text, and a seal that only this player's folder can make.

constexpr const char* seal_file = "seal.key";

std::optional<std::string> ds_map_sealed(const ds_map& m) {
  const auto key = own_key(seal_file);
  if (!key) return {};
  std::string text = ds_map_write(m);
  return text + "\n" + hmac_sha256(text, *key);
}
bool ds_map_secure_save(const ds_map& m, const std::string& name) {
  const auto sealed = ds_map_sealed(m);
  return sealed && file_write_all(name, *sealed);
}
std::optional<ds_map> ds_map_unsealed(const std::string& sealed) {
  const auto key = read_key(seal_file);
  // The seal is the last line. It is hex without line breaks, so the last break parts it from a
  // text that may hold others.
  const size_t end = sealed.rfind('\n');
  if (end == sealed.npos || !key || key->size() != key_size) return {};
  const std::string text = sealed.substr(0, end), expected = hmac_sha256(text, *key), found = sealed.substr(end + 1);
  // The sizes must agree first, because the comparison reads that many bytes from both.
  const bool fits = found.size() == expected.size() && CRYPTO_memcmp(found.data(), expected.data(), found.size()) == 0;
  return fits ? ds_map_read(text) : std::nullopt;
}
std::optional<ds_map> ds_map_secure_load(const std::string& name) {
  // Looks in the player's folder alone: a shipped file of that name isn't considered.
  const std::string path = own_path(name);
  const auto content = path.empty() ? std::nullopt : read_path(path);
  if (!content) return {};
  auto map = ds_map_unsealed(*content);
  if (!map) show_debug_message(name + " not read: it was changed, or made by somebody else");
  return map;
}
