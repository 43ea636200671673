/*
 * Sets up a client without a screen for each test, gathers what it traces, and lets the test place
 * and read files. Time advances in small steps through `pass`. The trace sink writes into the
 * fixture, so it lives exactly as long as the fixture does.
 */
#include "tests/support/ClientTest.h"

#include <filesystem>
#include <fstream>

#include "engine/base/Trace.h"
#include "engine/files/Files.h"

namespace client {

namespace {

constexpr double kStepSeconds = 0.02;

} // namespace

ClientTest::ClientTest() {
    engine::setTraceSink([this](std::string_view line, bool) { traces.emplace_back(line); });
}

ClientTest::~ClientTest() {
    // The sink holds `this`; left in place, a later trace would write into a destroyed list.
    engine::setTraceSink({});
}

void ClientTest::pass(double seconds) {
    // The last step is shorter: 0.05 s becomes 0.02, 0.02 and 0.01. The small limit keeps a
    // rounding remainder from causing one more step.
    for (double left = seconds; left > 1e-6; left -= kStepSeconds)
        client.app.step(std::min(left, kStepSeconds));
}

std::string ClientTest::stored(std::string_view path) const {
    engine::Result<std::string> bytes = engine::Files::instance().readNow(path, engine::Files::Place::Stored);
    // A failed read gives an empty text, so a test cannot tell a missing file from an empty one.
    return bytes ? *bytes : std::string();
}

void ClientTest::store(std::string_view path, std::string_view text) {
    ASSERT_TRUE(engine::Files::instance().write(path, text));
}

void ClientTest::ship(std::string_view path, std::string_view text) {
    // Has to be the shipped folder that `ClientRun` gives to the app.
    std::filesystem::path file = folder / "shipped/" + std::string(path);
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file, std::ios::binary) << text;
}

} // namespace client
