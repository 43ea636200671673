#pragma once

#include <vector>

#include "client/managers/sound/SoundManager.h"
#include "engine/base/Living.h"

namespace client {

// Lets the game rest while nobody can see it, and wakes it again. Hands the back key to the channel.
class GameLife final : public engine::Living {
public:
    static GameLife& instance();
    void begin();

private:
    void onActivate();
    void onDeActivate();

    std::vector<Ref<SoundHandle>> m_pausedSounds;
};

} // namespace client
