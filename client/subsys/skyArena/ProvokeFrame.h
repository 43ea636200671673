#pragma once

#include "client/Basics.h"
#include "engine/base/Timer.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::skyArena {

// Now and then one of those above the player taunts from a bubble. Add it where the `ChallengePanel` lies.
class ProvokeFrame final : public engine::Container {
public:
    ProvokeFrame();

    void updateData(int opponentsAbove);

private:
    void taunt();
    void onDispose() override { m_timer->stop(); }

    Ref<engine::Container> m_bubble;
    Ref<engine::TextField> m_text;
    Ref<engine::Timer> m_timer;
    int m_rows = 0;
};

} // namespace client::skyArena
