// What the card picker costs a player who owns a thousand cards.

#include <algorithm>
#include <ctime>

#include "bench/DrawFrame.h"
#include "bench/Report.h"
#include "client/configs/CardConfigManager.h"
#include "client/managers/CardInfoManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/selectCardPanel/CardPicker.h"

namespace {

using namespace client;
using namespace client::selectCardPanel;

// Gives a player a thousand cards and times the card picker over them, once while its list is
// stroked and once while it opens. Both start with collectCards, which widens the card table,
// creates the cards and puts them into the bag, and then call openPicker. Stroking is measured by
// the frame, opening by its slowest frame.
constexpr int kCards = 1000;
constexpr int kFirstId = 16'000'000;
constexpr int kFramesOfAStroke = 30;

// The table has fewer kinds, so the client gets more rows with the same pictures.
void collectCards(benchmark::State& state, PlayDriver& player) {
    if (const PlayDriver::Result result = player.startAtHome(); !result)
        state.SkipWithError(result.message());
    player.pass(3);
    CardConfigManager& cards = CardConfigManager::instance();
    Value table = Value::object();
    std::vector<Value> rows;
    // Keeps the kinds there are and collects their rows, which the new ids then take by turns. The
    // wider table is set before any card with a new id is created.
    for (const Ref<CardConfigInfo>& kind : cards.getAllCards()) {
        table.set(kind->souceID, kind->row);
        rows.push_back(kind->row);
    }
    for (int index = 0; index < kCards; ++index)
        table.set(std::to_string(kFirstId + index), rows[index % rows.size()]);
    cards.initConfig(table);
    for (int index = 0; index < kCards; ++index) {
        const std::string id = std::to_string(kFirstId + index);
        // 7919 has no factor in common with 200,000, so all thousand cards get different third
        // values, in a mixed order: 0, 7919, 15,838 and so on.
        CardInfoManager::CreateCardInfo(Value::list({id, id, index * 7919 % 200'000, index % 6, 0}));
        BagModule::instance().AddProps(id, 1, ItemStore::Save::Later);
    }
    player.app().setDrawing(true);
}

Ref<CardPicker> openPicker() {
    Ref<CardPicker> picker = make<CardPicker>(make<LeaderCardMediator>(), SortFields::forTargets());
    picker->open({.cardType = CardType::Cards, .maxSelectCount = 4}, [](const Choice&) {});
    return picker;
}

// A finger strokes the list up and down without end.
void scroll(benchmark::State& state) {
    PlayDriver player;
    collectCards(state, player);
    const Ref<CardPicker> picker = openPicker();
    player.pass(2);
    if (picker->mediator().cardList->recordCount() < kCards)
        state.SkipWithError("the list is not filled");
    player.app().touch(engine::TouchPhase::Began, {320, 760});
    int frame = 0;
    for (auto _ : state) {
        // Goes from 29 down to 0 and up again to 30 in 60 frames. The finger thus moves 18 pixels
        // a frame between 760 and 220, and its first move, to 742, joins on to the touch at 760.
        const int way = std::abs(++frame % (2 * kFramesOfAStroke) - kFramesOfAStroke);
        player.app().touch(engine::TouchPhase::Moved, {320, 220.0 + 18 * way});
        bench::drawFrame(player);
    }
}

double threadMilliseconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

// The longest frame from the tap until the list stands.
void open(benchmark::State& state) {
    for (auto _ : state) {
        PlayDriver player;
        collectCards(state, player);
        // One frame is drawn before the clock starts, so that the first drawing of the screen does
        // not count as part of the opening.
        bench::drawFrame(player);
        double longest = 0;
        // Read before the picker is made, so that making it counts towards the first frame.
        double start = threadMilliseconds();
        const Ref<CardPicker> picker = openPicker();
        // Frames count towards the 30 once pickConfirm is found; those before it are timed as
        // well.
        for (int framesAfter = 0; framesAfter < kFramesOfAStroke;
             framesAfter += player.find("pickConfirm") != nullptr) {
            bench::drawFrame(player);
            const double end = threadMilliseconds();
            // The end of one frame becomes the start of the next, so no work between two frames
            // escapes the clock.
            longest = std::max(longest, end - std::exchange(start, end));
        }
        state.counters["figure"] = longest;
    }
}

const bench::Figure kScrolling = bench::milliseconds("frame.picker1000.ms", scroll);
const bench::Figure kOpening = bench::counted("frame.picker1000.opening.ms", open);

} // namespace
