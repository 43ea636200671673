#pragma once

#include <functional>
#include <vector>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/upgrade/RoleTable.h"
#include "client/utils/data/CardInfo.h"

namespace client::selectCardPanel {
class CardItem;
class CardPicker;
} // namespace client::selectCardPanel

namespace client::equip {

class EquipHead;
class EquipInfoPanel;
class InfoBlock;
class PlayerEquipPanel;
class StageLights;

// Where a card puts on the six pieces of its stage, and uses them up for the next one.
class EquipPanel : public PanelBase_SL {
public:
    EquipPanel();
    ~EquipPanel() override;

    PlayerEquipPanel* playerEquipPanel() const { return m_owned.get(); } // Null until it is first opened.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void refresh() override;
    void onDispose() override;

    // The moments that the tutorial follows.
    virtual void onRoleTableSelected() {}
    virtual void showSelectCardPanel();
    virtual void onItemSelectStateChange(selectCardPanel::CardItem&) {}
    virtual void onSelectCardPanelClose() {} // Also when a card is shown that needed no picker.
    virtual void onSelectRoleCardConfirm(const Ref<CardInfo>& card); // Null when none was chosen.
    virtual void onTouchHandler(const std::string& sourceID, int index);
    virtual void onEquipInfoPanelShowCom() {}
    virtual void onUseHandler(int index);
    virtual void onStartUpgrade() {}
    virtual void onUpgradeRefused() {}
    virtual void onUpgradeSuccess() {}

    std::vector<Ref<EquipHead>> p_equips; // By slot.
    Ref<upgrade::RoleTable> p_roleTable;
    Ref<EquipInfoPanel> p_equipInfoPanel;                       // Null until a slot is tapped.
    std::function<Ref<EquipInfoPanel>()> p_equipInfoPanelClass; // Makes that pop-up.

private:
    void build();
    void addSlots(engine::Container& parent);
    void roleTableSelectHandler();
    void refreshSlots();
    void startHandler();
    void showCard(const Ref<CardInfo>& card);
    void celebrateStage(int stageBefore);
    void onFireOver();
    void showPlayerEquipHandler();
    void homeHandler();

    Ref<engine::Container> m_dressing; // The slots and the info block; hidden without a card.
    Ref<InfoBlock> m_info;
    Ref<StageLights> m_lights;
    Ref<selectCardPanel::CardPicker> m_picker;
    Ref<PlayerEquipPanel> m_owned;
    std::string m_lastSlotId;
    bool m_isUpgrading = false; // From the command to the end of its effects.
};

} // namespace client::equip
