// What a frame of a battle costs while eleven cards strike each other with the greatest skills.

#include "bench/DrawFrame.h"
#include "bench/Report.h"
#include "tests/client/subsys/fight/Records.h"

namespace {

using namespace client;
using namespace client::fight::sample;

constexpr int kGroups = 2000;         // More than any measurement gets through.
constexpr double kWarmUpSeconds = 30; // Until every skill has been loaded.

// In each group both sides strike all of the other, and nobody falls.
Value endlessBattle() {
    constexpr const char* kSkills[] = {"413", "419", "424", "426", "427", "432"};
    const Value pair =
        read("[{'w': 'd', 'a': [0], 'b': [0, 1, 2, 3, 4, 5]}, {'w': 'u', 'a': [0], 'b': [0, 2, 3, 4, 5]}]");
    Value steps = Value::list();
    for (int group = 0; group < kGroups; ++group) {
        for (const Value& model : pair.items()) {
            Value step = model.copy();
            step.set("r", group);
            step.set("s", kSkills[steps.size() % std::size(kSkills)]);
            const Value damage = Value::list({group % 2 ? -1234 : 1234, 0, 0, group % 2 ? 4 : 2});
            step.set("d", Value::list(std::vector<Value>(model["b"].size(), damage)));
            steps.append(step);
        }
    }
    Value result = record("[]");
    result.set("r", steps);
    return result;
}

void showBattle(benchmark::State& state) {
    PlayDriver player;
    if (const PlayDriver::Result result = player.startAtHome(); !result)
        return state.SkipWithError(result.message());
    battle().Play(endlessBattle(), {.canSkip = true});
    player.pass(kWarmUpSeconds);
    player.app().setDrawing(true);
    for (auto _ : state)
        bench::drawFrame(player);
    if (!battle().isShown())
        state.SkipWithError("the battle has ended before the measurement");
}

const bench::Figure kFrameOfBattle = bench::milliseconds("frame.battle.ms", showBattle);

} // namespace
