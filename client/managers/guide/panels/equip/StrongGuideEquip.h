#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/equip/EquipInfoPanel.h"
#include "client/subsys/equip/EquipPanel.h"
#include "client/subsys/selectCardPanel/CardItem.h"
#include "client/utils/Hooks.h"

#include <functional>
#include <string>

namespace client::guide {

// A slot's pop-up that tells how putting its piece on goes.
class StrongEquipInfoPanel final : public equip::EquipInfoPanel {
public:
    // Goes on to the piece's fragment, whose page lists the battles.
    void showWays(const std::string& pieceId);

    std::function<void()> onStartUse;
    std::function<void()> onUseEquipComplete;
    std::function<void()> onUseRefused;

protected:
    void onStartUseEquip() override { tell(onStartUse); }
    void onUsedEquip() override { tell(onUseEquipComplete); }
    void onUseEquipRefused() override { tell(onUseRefused); }
};

// A card puts on its six pieces, fetching from the dark land those that it lacks, and rises a stage.
class StrongGuideEquip final : public equip::EquipPanel {
public:
    StrongGuideEquip();

protected:
    void onShow() override;
    void showSelectCardPanel() override;
    void onItemSelectStateChange(selectCardPanel::CardItem& row) override;
    void onSelectCardPanelClose() override;
    void onTouchHandler(const std::string& sourceID, int index) override;
    void onEquipInfoPanelShowCom() override;
    void onStartUpgrade() override;
    void onUpgradeRefused() override;
    void onUpgradeSuccess() override;

private:
    void pointAtNextSlot();
    void pointInPopUp();
    void followWearing(StrongEquipInfoPanel& popUp);

    Ref<GuideScript> m_script = make<GuideScript>();
    bool m_isTeaching = false;
    int m_slot = 0; // Whose pop-up is open.
    std::string m_pieceId;
};

} // namespace client::guide
