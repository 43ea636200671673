// What a frame costs while two guilds fight for a city, three duels side by side.

#include "bench/DrawFrame.h"
#include "bench/Report.h"
#include "client/subsys/trade/cityPanel/CityFightManager.h"
#include "engine/base/Json.h"
#include "tests/client/subsys/trade/Guilds.h"

namespace {

using namespace client;

// Plays a made-up war between two guilds and times drawn frames from the midst of it. The whole
// war is written beforehand as one JSON text, with both sides and the list of duels, and handed to
// the playback. The player must have entered the guild first, and the warm-up passes before
// drawing is switched on.
constexpr int kMembers = 12;
constexpr int kDuels = 3000;          // More than any measurement gets through.
constexpr double kWarmUpSeconds = 16; // Until every card has been loaded.

std::string endlessWar() {
    Value members = Value::list();
    for (int id = 0; id < kMembers; ++id) {
        members.append(Value::object({{"id", id},
                                      {"name", "勇士" + std::to_string(id)},
                                      {"master", Value::list({"", 13000001 + id})}}));
    }
    const Value side =
        Value::object({{"list", members}, {"union", Value::object({{"unionsName", "碧海盟"}})}});
    Value duels = Value::list();
    for (int duel = 0; duel < kDuels; ++duel) {
        // Both duellists of a duel are the same member. Duel 14, for example, gets r 4, id 2 and
        // an empty w, and shares its r with duels 12 and 13.
        const Value duellist = Value::object({{"id", duel % kMembers}, {"b", 1}, {"a", 0.2}, {"d", 12345}});
        duels.append(
            Value::object({{"r", duel / 3}, {"w", duel % 2 ? "top" : ""}, {"d", duellist}, {"u", duellist}}));
    }
    return engine::writeJson(
        Value::object({{"info", Value::object({{"top", side}, {"bottom", side}})}, {"f", duels}}));
}

void showWar(benchmark::State& state) {
    PlayDriver player;
    if (!player.startAtHome("{'level': 30}") || !trade::enterGuild(player))
        return state.SkipWithError("the guild's hall was not reached");
    auto& playback = trade::cityPanel::CityFightManager::instance();
    playback.Play(endlessWar(), {.canSkip = true});
    player.pass(kWarmUpSeconds);
    player.app().setDrawing(true);
    for (auto _ : state)
        bench::drawFrame(player);
    // Asked after the loop, because a war that ended on the way would have let frames without a
    // battle into the figure.
    if (!playback.isPlaying())
        state.SkipWithError("the battle has ended before the measurement");
}

const bench::Figure kFrameOfWar = bench::milliseconds("frame.cityWar.ms", showWar);

} // namespace
