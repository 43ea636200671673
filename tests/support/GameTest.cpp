/*
 * Runs the whole client offscreen for tests that look at pictures and press what they see.
 * `openGame` must come first for tests that need the game on the stage; the constructor alone
 * leaves it as before the start. From then on `tapText` finds an object by its words, taps it and
 * moves time, while errors traced on the way gather in `errors`.
 */
#include "tests/support/GameTest.h"

#include <filesystem>
#include <fstream>

#include "client/Edition.h"
#include "client/managers/LayerManager.h"
#include "client/managers/TextureManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "tests/support/Sight.h"

namespace client {

namespace {

constexpr double kWallSeconds = 1'400'000'000;

} // namespace

GameTest::GameTest(engine::Size window, const std::string& shippedFolder)
    : app(run.create<engine::App>(engine::AppOptions{.display = engine::AppOptions::Display::Offscreen,
                                                     .window = window,
                                                     .storageFolder = folder / "stored",
                                                     .shippedFolder = shippedFolder,
                                                     .userFolder = folder / "user",
                                                     .isTest = true})) {
    engine::Time::instance().setWall(kWallSeconds);
    Edition::instance().textureFolder = "textureAndroid";
    // Only errors are kept, and the destructor takes the sink away again because it writes into
    // this object.
    engine::setTraceSink([this](std::string_view line, bool isError) {
        if (isError)
            errors.emplace_back(line);
    });
}

GameTest::~GameTest() {
    engine::setTraceSink({});
}

void GameTest::openGame() {
    // The texts are loaded before the game and its screens are made.
    LanguageHelper::instance().ParseConfig();
    LanguageHelper::instance().LoadFile();
    bool isReady = false;
    Game::instance();
    // Pictures arrive over several frames, so time has to pass until the callback has run. The
    // frame of layers is built only after that.
    TextureManager::install([&] { isReady = true; });
    // A failure leaves only `openGame`; the test's own body goes on unless it checks for it.
    ASSERT_TRUE(passUntil([&] { return isReady; }));
    LayerManager::instance().createFrame();
}

void GameTest::pass(double seconds) {
    // Steps are at most one frame long, and the limit stops a rounding remainder from adding an
    // empty one.
    for (double left = seconds; left > 1e-6; left -= kFrame)
        app.step(std::min(left, kFrame));
}

void GameTest::tap(const engine::DisplayObject& object) {
    // Measured against the stage, since a touch is given in the stage's terms and not in those of
    // the parent.
    const engine::Rectangle seen = object.bounds(object.stage());
    const engine::Point middle{seen.x + seen.width / 2, seen.y + seen.height / 2};
    app.touch(engine::TouchPhase::Began, middle);
    // The press gets a frame of its own before the release, and the release gets one before the
    // caller looks at the result.
    pass(kFrame);
    app.touch(engine::TouchPhase::Ended, middle);
    pass(kFrame);
}

engine::DisplayObject* GameTest::findText(engine::Container& below, std::string_view words) {
    return sight::find(below,
                       [words](const engine::DisplayObject& object) {
                           return object.name() == words || sight::shows(object, words);
                       })
        .get();
}

bool GameTest::tapText(std::string_view words) {
    engine::DisplayObject* found = findText(app.gameStage(), words);
    if (found)
        tap(*found);
    return found != nullptr;
}

std::string GameTest::savePicture(const std::string& name) {
    const std::filesystem::path file =
        std::filesystem::temp_directory_path() / "qel-pictures" / (name + ".png");
    // A picture of the same name replaces the one from an earlier run.
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file, std::ios::binary) << engine::encodePng(app.picture());
    return file.string();
}

} // namespace client
