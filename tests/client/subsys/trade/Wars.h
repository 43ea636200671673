#pragma once

#include "server/guild/CityWar.h"
#include "tests/client/subsys/trade/Guilds.h"

namespace client::trade {

inline constexpr std::string_view kChampion =
    "{'level': 80, 'user': {'goldpoint': 5000, 'point': 0}, 'team': ['15000007', '15000008'], 'cards': "
    "{'15000007': {'level': 80, 'training': [90000, 90000, 900000]}}}";

// The next time that the server's clock shows this hour; 20.5 is half past eight.
inline void jumpToHour(PlayDriver& player, double hour) {
    const int now = server::secondOfDay(player.server().world().now());
    player.jump(
        static_cast<double>((static_cast<int>(hour * server::kHour) - now + server::kDay) % server::kDay));
    player.pass(0.5);
}

// The hall of a guild that may sign up for a city.
inline PlayDriver::Result enterSigning(PlayDriver& player) {
    const PlayDriver::Result result = enterGuild(player);
    if (!result)
        return result;
    jumpToHour(player, 11);
    const server::guild::Guilds guilds = guildsOnServer(player);
    while (server::guild::CityWar(guilds).phase() != server::guild::CityWar::Phase::Signing)
        player.jump(server::kDay);
    return result;
}

// The hall of a guild that has signed up for city 1, at that hour of the next day of war.
inline PlayDriver::Result enterSignedUp(PlayDriver& player, double hour) {
    const PlayDriver::Result result = enterSigning(player);
    if (!result)
        return result;
    server::guild::CityWar(guildsOnServer(player)).sign(ownGuild(player), "1");
    jumpToHour(player, hour);
    return result;
}

// Waits until the field of the first battle can be seen.
inline PlayDriver::Result enterBattle(PlayDriver& player) {
    PlayDriver::Result result = enterSignedUp(player, 20.995);
    if (result)
        result = tapAll(player, {"cityWar", "city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION"});
    return result ? player.sees("remaining0", 30) : result;
}

} // namespace client::trade
