#include "tests/tour/Stops.h"

#include "tests/client/subsys/trade/Guilds.h"

namespace client::trade {

namespace {

using Taps = std::vector<std::string>;

PlayDriver::Result tapAll(PlayDriver& player, const Taps& taps) {
    for (const std::string& word : taps) {
        if (PlayDriver::Result result = player.tap(word); !result)
            return result;
        player.pass(0.6);
    }
    return testing::AssertionSuccess();
}

Stops::Reach as(std::string_view office, Taps taps = {}) {
    return [=](PlayDriver& player) {
        const PlayDriver::Result result = enterGuild(player, office);
        return result ? tapAll(player, taps) : result;
    };
}

} // namespace

void addStops(Stops& stops) {
    using namespace server::guild;
    stops.add("trade-hall", as(kLeader));
    stops.add("trade-ranking", as(kMember, {"ranking"}));
}

} // namespace client::trade
