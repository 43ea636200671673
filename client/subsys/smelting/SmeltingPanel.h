#pragma once

#include "client/components/PanelBase_SL.h"
#include "client/subsys/selectCardPanel/CardPicker.h"
#include "client/subsys/smelting/Melt.h"
#include "client/subsys/smelting/SelectedCardPanel.h"
#include "client/subsys/upgrade/NumberLabel.h"
#include "client/subsys/upgrade/RoleTable.h"

namespace client::smelting {

using upgrade::RoleTable;

// Where cards, souls and a stack of fragments are melted into fragments of a card of the player's choice.
class SmeltingPanel : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void refresh() override;
    void onDispose() override;

private:
    void build();
    void pickTarget();
    void pickHelpers();
    void pickFragment();
    bool hasTarget(std::string_view otherwise) const;
    void show(Melt melt);
    void confirm();

    Melt m_melt;
    bool m_isWaiting = false;
    Ref<selectCardPanel::CardPicker> m_picker;
    Ref<RoleTable> m_roleTable;
    Ref<SelectedCardPanel> m_helpers;
    Ref<SmeltingItem> m_fragment;
    Ref<engine::TextField> m_gain;
    Ref<upgrade::NumberLabel> m_cost;
};

} // namespace client::smelting
