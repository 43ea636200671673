#pragma once

#include <functional>
#include <optional>

#include "client/Basics.h"
#include "client/subsys/skyArena/ChallengeTitle.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "client/subsys/skyArena/VictoryAnimation.h"
#include "engine/display/Container.h"

namespace client::skyArena {

// The opponents with the player's own row, and the whole road of a challenge.
class ChallengePanel final : public engine::Container {
public:
    ChallengePanel();

    void updateData(const SkyArenaPanelBaseData& data);
    void onRefreshRefused(); // Shows the old list again, and lets the player touch it.

    std::function<void()> onListInvalidated;
    std::function<void(const Value& reward, int streak)> onGetFightReward;
    // For the tutorial: a challenge is accepted; its replay is over; the rows have come to rest after it (not
    // after a win that leads into the first five).
    std::function<void()> onStartFight;
    std::function<void()> onFightComplete;
    std::function<void()> onVictoryAniComplete;

private:
    void buildRows();
    void challenge(int row);
    void onChallenged(int row, const Value& reply);
    void checkFightResult(int row, const Value& result);
    void buyChallenge();

    std::optional<SkyArenaPanelBaseData> m_data;
    Ref<VictoryAnimation> m_victory;
    Ref<engine::Container> m_list;
    Ref<ChallengeTitle> m_title;
    Rows m_rows;
    std::optional<int> m_beaten; // The row of the beaten opponent, until the next layout.
    bool m_isFighting = false;
};

} // namespace client::skyArena
