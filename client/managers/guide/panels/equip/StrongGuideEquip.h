#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/equip/EquipInfoPanel.h"
#include "client/subsys/equip/EquipPanel.h"
#include "client/subsys/selectCardPanel/CardItem.h"
#include "client/utils/Hooks.h"

#include <functional>
#include <string>

namespace client::guide {

// A slot's pop-up, with hooks for the moments when its piece is put on.
class StrongEquipInfoPanel final : public equip::EquipInfoPanel {
public:
    // Opens the page of the piece's fragment, which lists the battles where it can be won. Returns the row of
    // this one, or null when it isn't listed.
    engine::DisplayObject* showWay(const std::string& pieceId, std::string_view battleId);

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
    int m_slot = 0; // The slot whose pop-up is open.
    std::string m_pieceId;
};

} // namespace client::guide
