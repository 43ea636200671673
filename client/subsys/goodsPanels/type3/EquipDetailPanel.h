#pragma once

#include "client/subsys/goodsPanels/GoodsDialog.h"
#include "client/subsys/goodsPanels/type3/ConfirmSellData.h"

namespace client::goodsPanels::type3 {

// A kind of equipment or of its fragments: what it gives, how many the player has, and what one sells for.
class EquipDetailPanel final : public GoodsDialog {
public:
    EquipDetailPanel();

    void updateData(std::string_view itemId);

    std::function<void(const ConfirmSellData& data)> onShowSellPanel;

private:
    ConfirmSellData m_data;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_held;
    Ref<engine::TextField> m_properties;
    Ref<engine::TextField> m_price;
};

} // namespace client::goodsPanels::type3
