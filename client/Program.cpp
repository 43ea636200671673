/*
 * Sets up the engine and hands control to the game until the main loop ends. The run comes first,
 * then the folders, the app with its window, the random seed and the edition, and only then `Qel`
 * starts. A standard exception on this road becomes a message and a failing exit code.
 */
#include "client/Program.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "client/Edition.h"
#include "client/ProgramFolders.h"
#include "client/Qel.h"
#include "client/StageHolder.h"
#include "client/utils/DesignSurface.h"
#include "engine/app/App.h"
#include "engine/app/RealTime.h"
#include "engine/app/Window.h"
#include "engine/base/Random.h"
#include "engine/base/Run.h"
#include "engine/web/PageProcess.h"

namespace client {

namespace {

// The size of the design surface, or less on a small screen, so that the whole window can be seen.
engine::Size windowSize() {
    constexpr engine::Size kFull = DesignSurface::kSize;
    const engine::Size room = engine::Window::room();
    // The smaller ratio wins and 1.0 caps it: room for half the width and three quarters of the
    // height gives 0.5, so the shape is kept. A size of zero for the room gives the full size
    // instead of an empty window.
    const double scale = std::min({1.0, room.width / kFull.width, room.height / kFull.height});
    return scale <= 0 ? kFull
                      : engine::Size{std::floor(kFull.width * scale), std::floor(kFull.height * scale)};
}

} // namespace

// The `try` spans the whole body, so `run` is already destroyed when the handler prints.
int runProgram(StartedBy starter) try {
    engine::Run run;
    engine::PageProcess::prepare(); // Before SDL is asked for the size of the screen.
    const ProgramFolders folders = ProgramFolders::find();
    auto& app = run.create<engine::App>(engine::AppOptions{.window = windowSize(),
                                                           .storageFolder = folders.storage,
                                                           .shippedFolder = folders.shipped,
                                                           .userFolder = folders.user});
    // Whole milliseconds of the wall clock, so that two runs started at different moments draw
    // different numbers.
    engine::Random::instance().seed(static_cast<std::uint64_t>(engine::realWallSeconds() * 1000));
    Edition::instance().read();
    StageHolder::instance().runinshell = starter == StartedBy::Shell;
    Qel::instance().start();
    return app.loop();
} catch (const std::exception& error) {
    std::fprintf(stderr, "Qel cannot start. %s\n", error.what());
    return EXIT_FAILURE;
}

} // namespace client
