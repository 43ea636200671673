#pragma once

#include <string_view>

#include "server/Commands.h"

namespace server {

// What players have paid for through the publishing channel. The channel reports a payment by itself, beside
// the game's batches:
//
//     /paid?uid=10001&order=s2-101-6-1700000000&money=6&receipt=5f0c…&token=9ab3…
//
// The order names game server, goods, price and time. The receipt is the channel's own number of the payment,
// and the token the one with which it vouched for the player at the login. That keeps strangers out, but not
// the player himself, in whose program the practice channel runs: real money would need a channel's own key.
inline constexpr std::string_view kPaidTarget = "/paid?";

// Whether the payment is booked, now or by an earlier report. Its goods wait for `deliverOrders`.
bool bookOrder(World& world, std::string_view query);

// Hands out what is booked and not yet delivered: diamonds, VIP levels, and the days of month cards.
void deliverOrders(Player& player, Call& call);

bool isOrderPaid(Player& player, std::string_view order);

} // namespace server
