#pragma once

#include <gtest/gtest.h>

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/FrameClock.h"
#include "engine/base/Run.h"
#include "tests/support/MessageRecorder.h"
#include "tests/support/RecordingServer.h"
#include "tests/support/TestFolder.h"

namespace client {

// A client without a screen: a fresh run with folders of its own, a server in memory, and time that only
// `pass` moves.
class ClientTest : public testing::Test {
protected:
    ClientTest();
    ~ClientTest() override;

    void pass(double seconds);

    std::string stored(std::string_view path) const; // A file's content; empty when there is none.
    void store(std::string_view path, std::string_view text);
    void ship(std::string_view path, std::string_view text);

    engine::TestFolder folder;
    engine::Run run;
    MessageRecorder& messages;
    RecordingServer server;
    engine::Ref<engine::FrameClock> clock = engine::make<engine::FrameClock>();
    std::vector<std::string> traces;
};

} // namespace client
