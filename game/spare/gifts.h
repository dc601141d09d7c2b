// Gifts from player to player: what to do when one has been loaded or marked as taken. The cloud has no request for
// them; the one that sends these answers decides what a gift is worth.
#pragma once
#include "runner/value.h"

inline ds_map fbgift_list;  // the gift that came last

void scr_facebook_create_trade();
void scrfbgiftComplete(const ds_map& gift);
void scrfbgiftError(const std::string& text);
void scrgiftUpdate(ds_map& gift);  // not before gifts have an address of their own: it would replace the player's save
void scrgiftUpdateError(const std::string& text);
