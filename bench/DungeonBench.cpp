// What a frame of a dungeon costs while the captain walks and the whole board moves under him.

#include "bench/DrawFrame.h"
#include "bench/Report.h"
#include "tests/client/subsys/copy/Adventurer.h"

namespace {

using client::PlayDriver;
using client::copy::Adventurer;

// On the largest board, with six tiles of free road ahead.
const Adventurer::Place kStart{"60002", {19, 25}, client::copy::kUp, "6", "{'used': {'19_25': [19, 25]}}"};

bool isWalking() {
    return Adventurer::board().role().moveControl().isMoving();
}

void walk(benchmark::State& state) {
    PlayDriver player;
    Adventurer adventurer(player);
    PlayDriver::Result result = player.startAtHome(client::copy::kVeteran);
    for (auto _ : state) {
        if (!result || !client::Game::instance().fightPanel() || !isWalking()) {
            state.PauseTiming();
            player.app().setDrawing(false);
            if (result)
                result = adventurer.standAt(kStart);
            player.app().setDrawing(true);
            if (result)
                result = player.tap("roll");
            if (result)
                result = player.waitFor(isWalking);
            if (!result)
                return state.SkipWithError(result.message());
            bench::drawFrame(player);
            state.ResumeTiming();
        }
        bench::drawFrame(player);
    }
}

const bench::Figure kFrameOfDungeon = bench::milliseconds("frame.dungeon.ms", walk);

} // namespace
