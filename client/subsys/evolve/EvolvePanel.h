#pragma once

#include <array>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/evolve/EvolveItem.h"
#include "client/subsys/goodsPanels/type2/ItemDetailPanel.h"
#include "client/subsys/selectCardPanel/CardPicker.h"
#include "client/subsys/upgrade/NumberLabel.h"
#include "client/subsys/upgrade/RoleTable.h"

namespace client::evolve {

using EvolveRoleTable = upgrade::RoleTable;

// Where a fully grown card turns into its evolved form, for five kinds of stones and coins.
class EvolvePanel : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void refresh() override;
    void onDispose() override;

    Ref<selectCardPanel::CardPicker> p_selectCardPanel;

private:
    void build();
    void showCosts();
    void showItem(const std::string& id);
    void pickTarget();
    void setTarget(const Ref<CardInfo>& card);
    void confirm();
    void evolve(const Ref<CardInfo>& card);
    void onReply(const Value& reply, const std::string& form);
    void playEvolution();
    void onLabel(std::string_view label);
    void finish();

    Ref<engine::Container> m_content;
    Ref<EvolveRoleTable> m_roleTable;
    Ref<engine::Container> m_ring;
    std::array<Ref<EvolveItem>, 5> m_items;
    Ref<engine::TextField> m_form;
    Ref<GameButton> m_confirm;
    Ref<upgrade::NumberLabel> m_costLabel;
    Ref<goodsPanels::type2::ItemDetailPanel> m_detailPanel;
    Value m_cost; // A goods object, as the server has named it.
    bool m_isEvolving = false;
};

} // namespace client::evolve
