#pragma once

#include "client/managers/AwakeHold.h"
#include "client/subsys/copy/Forward.h"
#include "engine/base/Timer.h"

namespace client::copy {

// Automatic play: every two seconds it answers what waits for a tap, and rolls when nothing does.
class AutoPlay final {
public:
    explicit AutoPlay(FightPanel& screen);
    ~AutoPlay();

    void start();
    void stop();
    bool usesMedicine() const; // While it runs, and the player has allowed that.

private:
    void onTick();
    void onCheckSelfMotion();

    FightPanel& m_screen;
    Ref<engine::Timer> m_timer;
    AwakeHold m_awake;
    bool m_isUpToPlayer = false; // He has to choose a way, or to heal the team.
};

} // namespace client::copy
