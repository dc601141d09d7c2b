/*
 * Answers leaderboard requests from a JSON file, without a network. answer() decodes the body and
 * either returns a page or checks the signature and posts a score. A score is kept up to three
 * times, once for each period, and counts() decides whether a row still belongs to its period.
 * Both paths read the file anew, so nothing is held between calls.
 */
#include "game/online/board_service.h"

#include <algorithm>

#include "game/online/online_globals.h"
#include "runner/files.h"

namespace {
constexpr int monday = 2;  // the calendar's day 0 was a Saturday
constexpr size_t longest_page = 200;

// Weeks run from Monday to Sunday: days 2 to 8 give 0, day 9 gives 1.
real week_of(real day) { return floor((day - monday) / 7); }

// Times are good when they are short; of crates one has many.
bool beats(const std::string& board, const ds_map& row, const ds_map& other) {
  const real mine = real(row["value"]), his = real(other["value"]);
  return board == "crates" ? mine > his : mine < his;
}
}  // namespace

web_answer board_service::answer(const std::string& address, const std::string& body) const {
  // Without "?id=" the query is empty, so "&auth=" isn't found and the answer is 400.
  const std::string text = base64_decode(body), query = address.substr(std::min(address.find("?id="), address.size()));
  const auto asked = json_decode(text);
  const size_t id_ends = query.find("&auth=");
  if (!asked || id_ends == query.npos) return {400, ""};

  if (address.find("/flox_leaderboard.php") != address.npos)
    return {200, base64_encode(json_encode(page((*asked)["leaderboard"].text(), (*asked)["scope"].text())))};
  if (address.find("/flox_score.php") == address.npos) return {404, ""};
  // The signature covers the decoded text followed by the key, not the base64 body.
  if (query.substr(id_ends) != "&auth=" + md5_string_utf8(text + game_key)) return {403, ""};
  return post(*asked, query.substr(4, id_ends - 4)) ? web_answer{200, "posted"} : web_answer{500, ""};
}

bool board_service::counts(const ds_map& row, const std::string& scope) const {
  const real day = real(row["date"]), today = floor(now());
  return row["scope"] == scope && (scope == online_globals::fx_all_time || day == today ||
                                   (scope == online_globals::fx_this_week && week_of(day) == week_of(today)));
}

bool board_service::post(const ds_map& score, const std::string& player) const {
  const std::string board = score["leaderboard"].text();
  const auto known = file_read_all(file);
  // Going on would write a file with this one score over all the others.
  if (!known && file_exists(file)) return false;  // what can't be read may be whole
  ds_map boards = json_decode(known.value_or("{}")).value_or(ds_map());
  std::vector<value> rows = boards[board].list().items;
  for (const char* scope : {online_globals::fx_today, online_globals::fx_this_week, online_globals::fx_all_time}) {
    const ds_map fresh = {{"playerId", player},          {"playerName", score["nick"]}, {"value", score["score"]},
                          {"country", score["country"]}, {"date", floor(now())},        {"scope", scope}};
    bool better = true;
    // Drops the player's standing row if the new score beats it, and anybody's outdated rows of
    // this period. With a time of 12000 standing, 11800 replaces it; 12500 or a tie clears
    // `better`, so the old row stays and the new one isn't added.
    std::erase_if(rows, [&](const value& row) {
      const ds_map& old = row.map();
      const bool his = old["scope"] == scope && old["playerId"] == player && counts(old, scope);
      better = better && (!his || beats(board, fresh, old));
      return (his && better) || (old["scope"] == scope && !counts(old, scope));
    });
    if (better) rows.push_back(fresh);
  }
  ds_list kept;
  kept.items = std::move(rows);
  ds_map_set(boards, board, kept);
  return file_write_all(file, json_encode(boards));
}

ds_map board_service::page(const std::string& board, const std::string& scope) const {
  const ds_map boards = json_decode(file_read_all(file).value_or("{}")).value_or(ds_map());
  ds_list rows = boards[board].list();
  // Outdated rows leave the file only when a score is posted to their board, so they are left out
  // here too.
  std::erase_if(rows.items, [&](const value& row) { return !counts(row.map(), scope); });
  // Stable, so of equal scores the one stored earlier stays ahead.
  std::ranges::stable_sort(rows.items, [&](auto& a, auto& b) { return beats(board, a.map(), b.map()); });
  if (rows.items.size() > longest_page) rows.items.resize(longest_page);
  return {{"scope", scope}, {"lbid", board}, {"score", rows}};
}
