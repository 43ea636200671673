// The longest frame of a visit to a bag of 1,000 things, against the practice server.

#include <algorithm>
#include <ctime>

#include "bench/Report.h"
#include "client/Game.h"
#include "client/components/TabPages.h"
#include "client/subsys/bag/BagPanel.h"
#include "engine/controls/ScrollContainer.h"
#include "tests/support/PlayDriver.h"

namespace {

using client::PlayDriver;

// Starts a player with a full bag, opens it, and goes through three tabs, scrolling the list of
// each one down to its end. Every such step runs a fixed number of frames, and the slowest frame
// of all the steps becomes the figure. The opening has to come first, since the tabs and the list
// are looked up in the open panel.
constexpr double kFrame = 1.0 / 60;
constexpr int kFramesAStep = 40;

// Forty cards, and 24 souls of each.
std::string fullBag() {
    std::string items;
    // 40 ids with a count of 25 make the 1,000 things; the comma goes before every id but the
    // first.
    for (int id = 13000001; id <= 13000040; ++id)
        items += (items.empty() ? "'" : ", '") + std::to_string(id) + "': 25";
    return "{'goods': {'item': {" + items + "}}}";
}

// CPU time of the calling thread: neither its waiting nor the work of other threads counts.
double threadMilliseconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

// The deed counts towards the first frame.
double longestFrameAfter(PlayDriver& player, const std::function<void()>& deed) {
    double longest = 0;
    for (int frame = 0; frame < kFramesAStep; ++frame) {
        const double start = threadMilliseconds();
        if (frame == 0)
            deed();
        player.app().step(kFrame);
        longest = std::max(longest, threadMilliseconds() - start);
    }
    return longest;
}

void visitBag(benchmark::State& state) {
    using client::bag::BagPanel;
    for (auto _ : state) {
        PlayDriver player;
        if (const PlayDriver::Result started = player.startAtHome(fullBag()); !started) {
            state.SkipWithError(started.message());
            return;
        }
        player.pass(3);
        player.app().setDrawing(true);
        double longest = longestFrameAfter(player, [] { client::Game::instance().ChangeMenu("BAG"); });
        if (!player.sees("BAG_INTENSIFY")) {
            state.SkipWithError("the bag shows no cards");
            return;
        }
        for (int tab : {BagPanel::kCards, BagPanel::kSouls, BagPanel::kSell}) {
            const auto tabs = player.find<client::TabPages>();
            longest = std::max(longest, longestFrameAfter(player, [&] { tabs->select(tab); }));
            const auto list = player.find<engine::ScrollContainer>();
            // The scroll lasts 0.5 seconds, which is 30 frames, so the 40 frames of a step see all
            // of it.
            longest =
                std::max(longest, longestFrameAfter(player, [&] { list->scrollTo(list->maxScroll(), 0.5); }));
        }
        state.counters["figure"] = longest;
    }
}

const bench::Figure kLongest = bench::counted("bag.longestFrame.ms", visitBag);

} // namespace
