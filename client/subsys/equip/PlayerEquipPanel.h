#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/components/OptimizeScrollContainer.h"
#include "client/components/TabRow.h"
#include "client/subsys/goodsPanels/type3/ConfirmSellPanel.h"
#include "client/subsys/goodsPanels/type3/EquipDetailPanel.h"

namespace client::equip {

using EquipTabBar = TabRow;

// The pieces and fragments that the player owns ("owned:ID"), a tab for each slot; each can be sold.
class PlayerEquipPanel final : public Dialog {
public:
    static constexpr int kTypes = 6;

    struct Entry {
        std::string id;
        int nums;
    };

    PlayerEquipPanel();

    void updateData(); // From the stores.
    const std::vector<Entry>& entries(int type) const { return m_entries[type - 1]; }
    void show() { open(); }
    void hide() { close(); }

    std::function<void()> onChanged; // After every `updateData`.

private:
    void addTabs();
    void updateDisplay();
    void showDetail(const std::string& id);
    void onShowSellPanel(const goodsPanels::type3::ConfirmSellData& data);
    void onDispose() override;

    std::array<std::vector<Entry>, kTypes> m_entries;
    std::vector<Ref<CardHeadPortrait>> m_heads;
    Ref<EquipTabBar> m_tabs;
    Ref<OptimizeScrollContainer> m_grid;
    Ref<engine::TextField> m_emptyNote;
    Ref<goodsPanels::type3::EquipDetailPanel> m_detail;
    Ref<goodsPanels::type3::ConfirmSellPanel> m_sale;
};

} // namespace client::equip
