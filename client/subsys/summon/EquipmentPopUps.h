#pragma once

#include <functional>

#include "client/subsys/goodsPanels/type3/ConfirmSellPanel.h"
#include "client/subsys/goodsPanels/type3/EquipDetailPanel.h"

namespace client::summon {

// The look at a drawn piece of equipment, and the sale that may follow. Both end with the screen.
class EquipmentPopUps final : public engine::Living {
public:
    explicit EquipmentPopUps(std::function<void()> onClosed); // Both pop-ups are closed.

    void show(std::string_view id);

private:
    Ref<goodsPanels::type3::EquipDetailPanel> m_detail;
    Ref<goodsPanels::type3::ConfirmSellPanel> m_sale;
};

} // namespace client::summon
