#pragma once

#include <cstdint>
#include <functional>
#include <string_view>

#include "client/Basics.h"
#include "engine/text/TextField.h"

namespace client {

// The road from the first pictures to the home screen: the entry screen, the login, the stores.
class GameStart final {
public:
    static GameStart& instance();

    // Loads what all screens share; everything else follows from its events.
    void begin();
    // Tells the player that his login has run out, and leads him back to where he can log in again.
    void askForNewLogin();

private:
    void onCommonTextures();
    void onServerList();
    void login();
    void onLoginSuccess();
    void onLoginError(const Value& reply);
    void leadToLogin(std::string_view code);

    void awaitPlayer();
    void onPlayerKnown();
    void enterGame();
    void openGame();
    void whenAtRest(std::function<void()> act);
    void celebrate(const Value& goods);

    Ref<engine::TextField> m_status; // A line in the corner: what is checked, then the version.
    std::int64_t m_loginTime = 0;    // In milliseconds since the start of the run.
    bool m_isOpen = false;           // The player has a screen to play on.
};

} // namespace client
