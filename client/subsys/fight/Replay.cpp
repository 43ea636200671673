/*
 * Plays the recorded steps in groups, where neighbours with the same `roundNum` form one group and
 * attack together. `m_currentindex` moves through the steps while `m_playingCount` counts what is
 * still running. When it reaches zero, the next group or the end is scheduled and the group's new
 * armies are set.
 */
#include "client/subsys/fight/Replay.h"

#include <algorithm>

#include "client/components/Motion.h"
#include "client/subsys/fight/EffectTools.h"
#include "engine/base/Trace.h"

namespace client::fight {

namespace {

constexpr double kBeforeFirstGroup = 1;
constexpr double kBetweenGroups = 0.1;
constexpr double kAfterLastGroup = 2;

} // namespace

Replay::Replay(std::vector<AttackInfo> steps, Ref<engine::Container> effects, Listeners listeners)
    : m_attackInfos(std::move(steps)),
      m_effectContainer(std::move(effects)),
      m_listeners(std::move(listeners)) {}

void Replay::start() {
    if (std::exchange(m_hasStarted, true))
        return;
    engine::trace("a battle begins, of " + std::to_string(m_attackInfos.size()) + " steps");
    later(*this, kBeforeFirstGroup, [this] { playNextAttackInfo(); });
}

void Replay::playNextAttackInfo() {
    const AttackInfo& first = m_attackInfos[m_currentindex];
    // Only the group's first step is asked, and a round of zero or less is not announced.
    if (first.round > 0)
        m_listeners.onGroup(first.round);
    m_playingCount = 1; // This call counts, too: a group ends after all its attacks, even if it has none.
    while (m_currentindex < m_attackInfos.size() && m_attackInfos[m_currentindex].roundNum == first.roundNum)
        playAttackInfo(m_attackInfos[m_currentindex++]);
    onAttackMovieComplete();
}

void Replay::playAttackInfo(const AttackInfo& step) {
    if (step.army) {
        // The pointer stays valid because `m_attackInfos` is not changed after construction.
        m_lockarmyInfo.push_back(&step);
        return;
    }
    for (int slot : step.attackers) {
        if (FightCard* card = step.aTeam->findCard(slot)) {
            // Counted before the attack starts, so one that completes at once cannot end the group
            // early. With two attackers the count goes from 1 to 3, and three completions bring it
            // to 0.
            ++m_playingCount;
            EffectTools::ShowAttack(*m_effectContainer, *card, step,
                                    whileAlive([this] { onAttackMovieComplete(); }));
        }
    }
}

void Replay::onAttackMovieComplete() {
    if (--m_playingCount > 0)
        return;
    if (m_currentindex < m_attackInfos.size())
        later(*this, kBetweenGroups, [this] { playNextAttackInfo(); });
    else
        later(*this, kAfterLastGroup, [this] { m_listeners.onEnd(); });
    applyArmies();
}

void Replay::applyArmies() {
    for (const AttackInfo* step : std::exchange(m_lockarmyInfo, {})) {
        // The shorter list decides, so a slot without an army value keeps its old one.
        for (std::size_t k = 0; k < std::min(step->attackers.size(), step->army->size()); ++k) {
            if (FightCard* card = step->aTeam->findCard(step->attackers[k]))
                card->SetFightArmy((*step->army)[k], card->fight_max_army);
        }
    }
}

} // namespace client::fight
