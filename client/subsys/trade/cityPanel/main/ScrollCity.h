#pragma once

#include <string>
#include <vector>

#include "client/subsys/trade/cityPanel/CityInfoPanel.h"
#include "client/subsys/trade/cityPanel/cityItem/CityData.h"
#include "client/subsys/trade/cityPanel/cityItem/CityItem.h"
#include "client/subsys/trade/cityPanel/control/CityDialog.h"
#include "client/subsys/trade/cityPanel/main/MyCityInfo.h"
#include "client/subsys/trade/cityPanel/panel/EnterBattlePanel.h"
#include "client/subsys/trade/cityPanel/panel/FightRecordPanel.h"
#include "client/subsys/trade/cityPanel/panel/FightingPanel.h"
#include "client/subsys/trade/cityPanel/panel/ShowApplyPanel.h"
#include "engine/controls/ScrollContainer.h"
#include "engine/display/Container.h"

namespace client::trade::cityPanel {

// The map of the cities, and the ways from it to their pop-ups and into the waiting room.
class ScrollCity final : public engine::Container {
public:
    ScrollCity();

    void updateData();
    void closePopUps();

private:
    void onDispose() override;
    void showWar(const Value& war);
    void claim(const MyCityData& city);
    void showInfo(const CityData& city);
    void showBattles(const std::string& cityId);
    void join(const std::string& cityId);
    enum class Return { Unchanged, AsksAnew }; // A war may end while its battles are on show.
    template <class PopUp>
    PopUp& leaveDetailFor(Ref<PopUp>& popUp, Return back = Return::Unchanged);
    std::vector<Ref<CityDialog>> popUps() const;

    Ref<engine::ScrollContainer> m_map;
    std::vector<Ref<CityItem>> m_tiles;
    Ref<MyCityInfo> m_own;
    Ref<CityInfoPanel> m_detail; // Pop-ups are made when they are first needed.
    Ref<ShowApplyPanel> m_signedUp;
    Ref<FightRecordPanel> m_records;
    Ref<EnterBattlePanel> m_pairings;
    Ref<FightingPanel> m_fighting;
};

} // namespace client::trade::cityPanel
