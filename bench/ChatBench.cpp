// What a frame of the chat costs once 1,000 lines have come.

#include "bench/Report.h"
#include "client/MenuBtnEnum.h"
#include "engine/display/Painter.h"
#include "engine/display/Stage.h"
#include "tests/client/subsys/chat/Chatter.h"

namespace {

using namespace client;

// Fills a chat log and times two things on it: a quick fling back through the old lines, and new
// lines coming in. Both use a LongLog, which fills itself when made and then, frame by frame,
// steps the game and paints its stage. The fling reports its slowest frame, the new lines their
// average.
constexpr engine::Size kWindow{640, 960};
constexpr double kFrame = 1.0 / 60;
constexpr int kLines = 1000;
constexpr double kFlingStep = 120; // Pixels a frame.
constexpr int kFlingFrames = 300;

struct LongLog {
    PlayDriver player;
    Ref<chat::ChatScrollText> log;
    engine::Painter painter;
    int lines = 0;

    LongLog() {
        player.startAtHome();
        player.open(MenuBtnEnum::CHAT);
        player.isServerSilent = true;
        log = player.find<chat::ChatScrollText>();
        while (lines < kLines)
            hear();
        player.pass(1);
    }
    void hear() {
        // The running number makes each line a different text, so the log cannot hold one line a
        // thousand times.
        chat::hearLine("追风少年",
                       "第" + std::to_string(++lines) + "句：有人一起组个公会吗？每天都在线的那种。");
    }
    void frame() {
        player.app().step(kFrame);
        painter.begin(kWindow);
        painter.child(player.app().gameStage());
    }
};

// The longest frame of a fling through lines that have never been drawn, in CPU time.
void fling(benchmark::State& state) {
    // It stands outside the loop, so it covers all rounds, though each round has a fresh log.
    double longest = 0;
    for (auto _ : state) {
        LongLog chat;
        // Paints the lines already in view before the clock starts, so that their first drawing is
        // not charged to the fling.
        chat.frame();
        for (int frame = 0; frame < kFlingFrames; ++frame) {
            const std::clock_t start = std::clock();
            // 300 frames of 120 pixels ask for a way of 36,000 pixels.
            chat.log->setScrollPosition(chat.log->scrollPosition() - engine::Point{0, kFlingStep});
            chat.frame();
            longest = std::max(longest, 1000.0 * double(std::clock() - start) / CLOCKS_PER_SEC);
        }
    }
    state.counters["figure"] = longest;
}

void addLine(benchmark::State& state) {
    constexpr int kAdded = 20;
    for (auto _ : state) {
        LongLog chat;
        chat.frame();
        const std::clock_t start = std::clock();
        for (int i = 0; i < kAdded; ++i) {
            chat.hear();
            chat.frame();
        }
        state.counters["figure"] = 1000.0 * double(std::clock() - start) / CLOCKS_PER_SEC / kAdded;
    }
}

const bench::Figure kFling = bench::counted("chat.flingAfter1000.longestFrame.ms", fling);
const bench::Figure kLine = bench::counted("chat.newLineAfter1000.frame.ms", addLine);

} // namespace
