#pragma once

#include "server/Basics.h"
#include "server/Player.h"
#include "server/World.h"

namespace server {

// Goods objects say what a command gives or costs, by kind:
//     {"user": {"gamepoint": 500}, "item": {"13000009": 1}, "other": {"dice": 2}}
// The client counts them by the same rules, so that both keep the same stores.

// Returns what to tell the client: equipment gets the ids of its pieces.
[[nodiscard]] Value give(World& world, Player& player, const Value& goods);
// The same for what the client has been told of before, or works out itself.
Value giveKnown(World& world, Player& player, const Value& goods);
// In tests a tip comes along with every reward. `give` adds it; what a client is shown first needs it, too.
Value withTip(const World& world, const Value& goods);

// Refuses, before anything has changed, when the player has less.
void take(Player& player, const Value& goods);

// The same for one figure: "gamepoint", "energy", or "paygold", which is vouchers first and then diamonds.
void pay(Player& player, std::string_view figure, std::int64_t amount);

Value goodsOf(std::string_view kind, std::string_view id, std::int64_t number); // {kind: {id: number}}
void addGoods(Value& sum, const Value& goods, std::int64_t times = 1);

// Refuses when the card bag has no place left; every copy takes one. Ask before a player sets out:
// `give` never refuses what has been earned.
void needRoomInBag(const World& world, Player& player);

// The digest by which client and server see whether they have the same store.
std::string digestOf(const Value& store);

} // namespace server
