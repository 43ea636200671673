#pragma once

#include <gtest/gtest.h>

#include <string>
#include <string_view>
#include <vector>

#include "client/Game.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "tests/support/Paths.h"
#include "tests/support/RecordingServer.h"
#include "tests/support/TestFolder.h"

namespace client {

// A whole client in a window that nobody sees, with the game's own pictures, a server in memory, and time
// that only `pass` moves.
class GameTest : public testing::Test {
protected:
    explicit GameTest(engine::Size window = {640, 960},
                      const std::string& shippedFolder = buildPath("shipped"));
    ~GameTest() override;

    // The game on the stage, with the pictures that all screens share. Without it: as before the start.
    void openGame();
    void pass(double seconds);
    template <class Condition>
    bool passUntil(Condition isReached, double mostSeconds = 10) {
        for (double left = mostSeconds; left > 0 && !isReached(); left -= kFrame)
            pass(kFrame);
        return isReached();
    }

    // A tap in the middle of what is seen of the object.
    void tap(const engine::DisplayObject& object);
    // The topmost object below this one that has these words as its name, text or label; null without one.
    static engine::DisplayObject* findText(engine::Container& below, std::string_view words);
    bool tapText(std::string_view words); // In the game scene; false when nobody shows it.
    // Writes the last frame to "qel-pictures" in the folder for temporary files, to be looked at.
    std::string savePicture(const std::string& name);

    static constexpr double kFrame = 1.0 / 60;

    engine::TestFolder folder;
    engine::Run run;
    engine::App& app;
    RecordingServer server;
    std::vector<std::string> errors; // The errors that the program has traced.
};

} // namespace client
