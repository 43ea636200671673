/*
 * Adds the tour's stops for challenges, bounties and the city war. Each way enters a guild, moves
 * the server's clock to an hour at which the wanted view exists, and then taps through to it. The
 * stops inside a battle also halt the game clock, so that the picture shows one chosen moment.
 */
#pragma once

#include "tests/client/subsys/trade/Wars.h"
#include "tests/tour/Stops.h"

// The tour's way through challenges, bounties and the war for the cities.
namespace client::trade::warStops {

using Result = PlayDriver::Result;
using Taps = std::vector<std::string>;

inline Stops::Reach at(double hour, Taps taps) {
    return [=](PlayDriver& player) {
        const Result result = enterGuild(player);
        // The clock moves even if the guild could not be entered; the failure is returned
        // afterwards.
        jumpToHour(player, hour);
        return result ? tapAll(player, taps) : result;
    };
}

inline Stops::Reach signedUpAt(double hour, Taps taps) {
    return [=](PlayDriver& player) {
        const Result result = enterSignedUp(player, hour);
        return result ? tapAll(player, taps) : result;
    };
}

// With challenges of every kind behind the guild.
inline Stops::Reach logs(std::string tab) {
    return [=](PlayDriver& player) {
        // Built and called at once, with no taps, just to stand in the hall at 20:00.
        Result result = at(20, {})(player);
        for (int turn = 0; turn < 3 && result; ++turn) {
            result = tapAll(player, {"tradeFight", "TRADE_FIGHT_CHALLENGE", "challenge:103", "确定", "home"});
            // Half an hour passes after the first and second challenge, but 5 seconds after the
            // third, so the log has old entries and a fresh one.
            player.jump(turn < 2 ? 1800 : 5);
        }
        return result ? tapAll(player, {"tradeFight", tab}) : result;
    };
}

inline Stops::Reach intoBattle(double seconds) {
    return [=](PlayDriver& player) {
        const Result result = enterBattle(player);
        player.pass(seconds);
        player.app().gameClock().stop();
        return result;
    };
}

inline Result battleResult(PlayDriver& player) {
    const Result result = enterBattle(player);
    // Waits up to 90 seconds for the battle to end.
    return result ? player.sees("winner", 90) : result;
}

inline Result ownCity(PlayDriver& player) {
    const Result result = at(12, {})(player);
    const server::guild::Guilds guilds = guildsOnServer(player);
    Value city = server::guild::CityWar(guilds).need("1");
    // The city is given to the guild, with the player among its veterans, before the tap that
    // shows the map.
    city.set("owner", ownGuild(player).id());
    city.set("veterans", Value::object({{player.onServer().id(), true}}));
    return result ? tapAll(player, {"cityWar"}) : result;
}

inline void add(Stops& stops) {
    stops.add("trade-defence", logs("tab0"));
    stops.add("trade-attacks", logs("tab1"));
    stops.add("trade-truce", at(18.5, {"tradeFight", "tab2"}));
    stops.add("trade-targets", at(20, {"tradeFight", "TRADE_FIGHT_CHALLENGE"}));
    stops.add("trade-bounty", at(12, {"rewardTask"}));
    stops.add("trade-cities", ownCity);
    stops.add("trade-city", at(11, {"cityWar", "city3"}));
    stops.add("trade-signedUp", signedUpAt(12, {"cityWar", "city1", "TRADE_CITY_SIGN_LIST"}));
    stops.add("trade-records", at(11, {"cityWar", "city1", "TRADE_CITY_RECORDS"}));
    stops.add("trade-pairings", signedUpAt(20.5, {"cityWar", "city1", "TRADE_CITY_ENTER"}));
    // 21.01 is about 36 seconds past nine, when the fighting has begun; 20.5 above is still before
    // it.
    stops.add("trade-fighting", signedUpAt(21.01, {"cityWar", "city3", "TRADE_CITY_ENTER"}));
    stops.add("trade-waiting",
              signedUpAt(20.5, {"cityWar", "city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION"}));
    // The three differ in how many seconds of the battle pass before the clock stops.
    stops.add("trade-warRound", intoBattle(4.5));
    stops.add("trade-warLines", intoBattle(5.9));
    stops.add("trade-warClash", intoBattle(2.9));
    stops.add("trade-warResult", battleResult);
}

} // namespace client::trade::warStops
