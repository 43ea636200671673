#pragma once

#include <array>
#include <functional>
#include <string_view>

#include "client/subsys/fight/FightAssets.h"
#include "client/subsys/fight/Team.h"
#include "client/utils/AsyncUtil.h"

namespace client::fight {

// The ground of a battle: one team below, the other above, effects over both.
class FightField : public engine::Container {
public:
    static constexpr int HORIZONTAL_OFFSET = 170;
    static constexpr int VERTICAL_OFFSET = 180;

    using Call = std::function<void()>;
    using BeforeUpperTeam = std::function<void(Call resume)>;

    FightField();
    ~FightField() override;

    // A team that is on the field already only gets its new armies; a new team drops in half a second later.
    void SetTeam(const Ref<Team>& lower, const Ref<Team>& upper,
                 std::string_view background = kDefaultBackground, int upperIsNpc = 1,
                 BeforeUpperTeam beforeUpperTeam = {}, Call onCardsShown = {});
    void Clear();

    Ref<Team> teamA; // The lower team. Both are null once they were thrown out.
    Ref<Team> teamB;

protected:
    using Places = std::array<engine::Point, Team::kSlots>;
    static const Places p_downCardPosData; // The cards land 500 below these.
    static const Places p_upCardPosData;

    virtual void onGetBgdata(const Ref<engine::Texture>& texture);
    virtual void showCards(BeforeUpperTeam beforeUpperTeam, Call onCardsShown);
    // Lets the card of this slot of `teamA` drop in, if there is one.
    void dropLowerCard(int slot);

    AsyncUtil p_async;
    bool p_needupdateTeamA = false;
    bool p_needupdateTeamB = false;

private:
    struct Drop;

    static bool place(Ref<Team>& side, const Ref<Team>& team, Team::Cards& placed);
    std::vector<Drop> prepareUpperCards();
    void prepare(const Drop& drop, double y);
    void start(const Drop& drop);

    Ref<engine::Container> m_effectContainer;
    Ref<engine::Image> m_bgimage;
    Team::Cards m_placedA; // Cards whose views we dispose, also after their team was thrown out.
    Team::Cards m_placedB;
    bool m_teambisNpc = true;
};

} // namespace client::fight
