#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "engine/base/Run.h"
#include "tests/support/MessageRecorder.h"

namespace client {

// A client without a screen. Whatever it stores lies in `folder`: the next one with the same folder is the
// same device after a restart.
class HeadlessClient {
public:
    HeadlessClient(const std::string& folder, double wallSeconds);

    std::function<void()> frame; // Moves time by a frame: virtual time, unless a test wants the real one.
    // False when it does not come true for a minute.
    bool waitFor(const std::function<bool()>& isTrue);
    void pass(double seconds);

    // The road of a player, each step with the client's own services.
    bool loadServerList();
    bool enterServer(std::string_view id); // With its tables.
    Value logIn(std::string_view name);    // Through the channel; the login's reply.
    // A new adventurer for whoever was refused with "503".
    Value create(std::string_view card, std::string_view name);
    bool loadStores();

    // Sends a command and waits for its reply.
    Value ask(std::string_view command, Value params);

    engine::Run run;
    MessageRecorder& messages;

private:
    std::string m_account;
    std::string m_token;
};

} // namespace client
