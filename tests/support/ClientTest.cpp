#include "tests/support/ClientTest.h"

#include <filesystem>
#include <fstream>

#include "engine/base/Time.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/Files.h"

namespace client {

namespace {

constexpr double kStepSeconds = 0.02;
constexpr double kWallSeconds = 1'400'000'000;

engine::Run& withFolders(engine::Run& run, const engine::TestFolder& folder) {
    engine::Files::instance().setFolders(folder / "stored", folder / "shipped", folder / "user");
    return run;
}

} // namespace

ClientTest::ClientTest()
    : messages(
          static_cast<MessageRecorder&>(withFolders(run, folder).create<MessageService, MessageRecorder>())) {
    engine::Time::instance().setWall(kWallSeconds);
    engine::WorkQueue::instance().setWaits(true);
    engine::setTraceSink([this](std::string_view line, bool) { traces.emplace_back(line); });
}

ClientTest::~ClientTest() {
    engine::setTraceSink({});
}

void ClientTest::pass(double seconds) {
    for (double left = seconds; left > 1e-6; left -= kStepSeconds) {
        double step = std::min(left, kStepSeconds);
        engine::Time::instance().advance(step);
        engine::Http::instance().update();
        engine::WorkQueue::instance().deliver();
        engine::Timers::instance().advance(step * 1000);
        clock->advance(step);
    }
}

std::string ClientTest::stored(std::string_view path) const {
    engine::Result<std::string> bytes = engine::Files::instance().readNow(path, engine::Files::Place::Stored);
    return bytes ? *bytes : std::string();
}

void ClientTest::store(std::string_view path, std::string_view text) {
    ASSERT_TRUE(engine::Files::instance().write(path, text));
}

void ClientTest::ship(std::string_view path, std::string_view text) {
    std::filesystem::path file = folder / "shipped/" + std::string(path);
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file, std::ios::binary) << text;
}

} // namespace client
