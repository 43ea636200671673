#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"
#include "client/managers/ItemStore.h"

namespace client::upgrade {

bool holds(const ItemStore& store, const Value& counts); // Whether the store has all of {id: count}.
// Takes {id: count} out of a store, after the server has taken it. A store that holds less is out of date: it
// gives what it has, and is loaded anew.
void spend(ItemStore& store, const Value& counts);
void spendCoins(int coins);

// Both tell the player when there is too little.
[[nodiscard]] bool affordsCoins(int coins);
[[nodiscard]] bool affordsPaygold(int price, std::string_view lack);

// A card, its soul and its fragment share their digits after the first.
enum class Form : char { Card = '1', Soul = '2', Fragment = '9' };
std::string idAs(Form form, std::string_view id);

} // namespace client::upgrade
