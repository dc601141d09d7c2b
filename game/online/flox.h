// What the game asks of the cloud. Replies come later. Without a server's address in the settings nothing is sent, and
// the boards are this machine's own.
// Requests return whether they were sent.
#pragma once
#include "runner/value.h"

void flox_init(const std::string& gameId, const std::string& gameKey, const std::string& version);

bool flox_has_cloud();                              // an address is set
bool flox_player_login_key(const std::string& id);  // and asks for the player's save
void flox_player_logout();
bool flox_leaderboard_post(const std::string& leaderboard, real score, const std::string& nick);
bool flox_leaderboard_load(const std::string& leaderboard, const std::string& scope);  // false also while one comes
// "a-quarter" to "x-mile": the board of a class, 0 to 9, over "quartermile", "half-mile" or "mile".
std::string class_board(real car_class, const std::string& distance);

// The player's entity: the loose bag of texts and numbers that the cloud keeps of him.
ds_map& flox_player_get();
bool flox_entity_has(const ds_map& entity, const std::string& key);
value flox_entity_get(const ds_map& entity, const std::string& key);
void flox_entity_set(ds_map& entity, const std::string& key, value item);
bool flox_entity_save_queued(const ds_map& entity);  // false also while another save is under way
