#pragma once

#include "client/Basics.h"
#include "engine/base/Living.h"
#include "engine/base/Timer.h"

namespace client {

// Lets the game rest while nobody can see it, and wakes it again. Begins each new day, also one that began
// meanwhile. Hands the back key to the channel, and lets the screen save before the window closes.
class GameLife final : public engine::Living {
public:
    static GameLife& instance();
    void begin();
    void onLogin(); // It tells all of its own day, also while nobody looks.

private:
    void onActivate();
    void onDeActivate();
    void lookAtDay();

    Ref<engine::Timer> m_lookAtDay;
    double m_shownDay = 0; // A moment of it, by the device's clock. 0 before the login.
};

} // namespace client
