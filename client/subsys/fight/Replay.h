#pragma once

#include <functional>
#include <vector>

#include "client/subsys/fight/AttackInfo.h"

namespace client::fight {

// Plays the steps of a record, group after group. Disposing it stops that.
class Replay final : public engine::Living {
public:
    struct Listeners {
        std::function<void(int round)> onGroup;
        std::function<void()> onEnd; // A while after the last group.
    };
    Replay(std::vector<AttackInfo> steps, Ref<engine::Container> effects, Listeners listeners);

    void start();

private:
    void playNextAttackInfo();
    void playAttackInfo(const AttackInfo& step);
    void onAttackMovieComplete();
    void applyArmies();

    std::vector<AttackInfo> m_attackInfos;
    Ref<engine::Container> m_effectContainer;
    Listeners m_listeners;
    std::size_t m_currentindex = 0;
    int m_playingCount = 0;
    std::vector<const AttackInfo*> m_lockarmyInfo; // New armies, which are applied at the end of their group.
    bool m_hasStarted = false;
};

} // namespace client::fight
