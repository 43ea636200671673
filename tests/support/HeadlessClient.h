#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "tests/support/ClientRun.h"

namespace client {

// A player without a screen, who walks the road to the home screen by the client's own services.
class HeadlessClient : public ClientRun {
public:
    HeadlessClient(const std::string& folder, double wallSeconds);

    std::function<void()> frame; // Moves time by a frame: virtual time, unless a test wants the real one.
    // False when it does not come true for a minute.
    bool waitFor(const std::function<bool()>& isTrue);
    void pass(double seconds) { app.step(seconds); }

    // The road of a player, each step with the client's own services.
    bool loadServerList();
    bool enterServer(std::string_view id); // With its tables.
    Value logIn(std::string_view name);    // Through the channel; the login's reply.
    // A new adventurer for whoever was refused with "503".
    Value create(std::string_view card, std::string_view name);
    bool loadStores();

    // Sends a command and waits for its reply.
    Value ask(std::string_view command, Value params);

private:
    std::string m_account;
    std::string m_token;
};

} // namespace client
