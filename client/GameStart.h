#pragma once

#include <vector>

#include "client/Basics.h"
#include "engine/text/TextField.h"

namespace client {

// The road from the first pictures to the home screen: the entry screen, the login, the stores.
class GameStart final {
public:
    static GameStart& instance();

    // Loads what all screens share; everything else follows from its events.
    void begin();
    // The player's login has run out: says so, and leads back to where a new one is had.
    void askForNewLogin();

private:
    void onCommonTextures();
    void onServerList();
    void login();
    void onLoginSuccess();
    void onLoginError(const Value& reply);

    void enterGame();
    void openGame();
    void celebrate(const Value& goods);

    Ref<engine::TextField> m_status; // A line in the corner: what is checked, then the version.
    bool m_isOpen = false;           // The player has a screen to play on.
};

} // namespace client
