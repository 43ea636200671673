// What the start of the game and its home screen cost, against the practice server.

#include <chrono>

#include "bench/DrawFrame.h"
#include "bench/Report.h"
#include "engine/display/Renderer.h"
#include "tests/support/PlayDriver.h"

namespace {

using client::PlayDriver;

constexpr double kEntranceSeconds = 3;
constexpr double kFrame = 1.0 / 60;

// The game's time passes without waiting, so that splashes and network cost nothing here.
void count(benchmark::State& state, const std::function<void()>& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    const std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
    state.counters["figure"] = taken.count();
}

void check(benchmark::State& state, const PlayDriver::Result& result) {
    if (!result)
        state.SkipWithError(result.message());
}

void startProgram(benchmark::State& state) {
    for (auto _ : state) {
        PlayDriver player;
        count(state, [&] { check(state, player.start()); });
    }
}

// A player who has been here before: no character is made on the way.
void logIn(benchmark::State& state) {
    PlayDriver player;
    check(state, player.start());
    check(state, player.arriveHome());
    for (auto _ : state) {
        check(state, player.start());
        count(state, [&] { check(state, player.arriveHome()); });
    }
}

void settleAtHome(benchmark::State& state, PlayDriver& player) {
    check(state, player.start());
    check(state, player.arriveHome());
    player.pass(kEntranceSeconds);
    player.app().setDrawing(true);
}

void countCallsOfHome(benchmark::State& state) {
    PlayDriver player;
    settleAtHome(state, player);
    for (auto _ : state)
        player.app().step(kFrame);
    state.counters["figure"] = engine::service<engine::Renderer>().list().runCount();
}

void showHome(benchmark::State& state) {
    PlayDriver player;
    settleAtHome(state, player);
    for (auto _ : state)
        bench::drawFrame(player);
}

const bench::Figure kEntry = bench::counted("start.entry.ms", startProgram);
const bench::Figure kHome = bench::counted("start.home.ms", logIn);
const bench::Figure kFrameOfHome = bench::milliseconds("frame.home.ms", showHome);
const bench::Figure kCallsOfHome = bench::counted("home.calls", countCallsOfHome);

} // namespace
