#pragma once

#include <span>
#include <vector>

#include "client/components/OptimizeScrollContainer.h"
#include "client/managers/effect/IEffect.h"
#include "client/subsys/main/TeamPanelItem.h"
#include "client/utils/data/TeamInfo.h"

namespace client::main {

// The cards of the battle team, one a page. Turns the page by itself while no finger holds it; a tap on a
// card opens its own pop-up.
class TeamPanel final : public engine::Container, public IEffect {
public:
    TeamPanel();

    void setTeamInfo(std::span<const Ref<TeamInfo>> teams); // Shows only the first team.

    Tweens InComeEffect(std::function<void()> onComplete = {}) override;
    Tweens FlyOutEffect(std::function<void()> = {}) override { return {}; }

private:
    void turnByItself();
    void turnTo(int page);
    bool reach(int page);
    void prepare(int page);
    void openCard(const engine::DisplayObject& page) const;

    std::vector<Ref<CardInfo>> m_members;
    std::vector<Ref<TeamPanelItem>> m_pages; // Null until the page comes near.
    Ref<OptimizeScrollContainer> m_container;
    Ref<engine::Tween> m_clock;
    int m_page = -1;
};

} // namespace client::main
