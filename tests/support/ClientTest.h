#pragma once

#include <gtest/gtest.h>

#include <string>
#include <string_view>
#include <vector>

#include "tests/support/ClientRun.h"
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
    ClientRun client{folder.path()};
    engine::Run& run = client.run;
    MessageRecorder& messages = client.messages;
    RecordingServer server;
    std::vector<std::string> traces;
};

} // namespace client
