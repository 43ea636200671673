#pragma once

#include "client/components/GameButton.h"
#include "client/components/oldLists/BasePropsItemRenderder.h"

namespace client::oldLists {

// A card with buttons that put it into the battle team, take it out ("fight:ID"), and make it the captain
// ("captain:ID").
class FormationHeroListItemRenderer final : public BasePropsItemRenderder {
public:
    FormationHeroListItemRenderer();

    void setOpStatus(std::string_view) override {} // These are never sold.

private:
    void initView() override;
    void freshView() override;
    void onGetCardInfo(const Ref<CardInfo>& card) override;
    void showTeam();
    void toggleFight();
    void setMaster(bool isMaster);

    Ref<CardInfo> m_card; // Null until it has come.
    Ref<GameButton> m_fightBtn;
    Ref<GameButton> m_masterBtn;
};

} // namespace client::oldLists
