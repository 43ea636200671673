/*
 * Links the detail pop-up of a drawn piece of equipment with the sale pop-up, hiding the first
 * before the second is shown.
 */
#include "client/subsys/summon/EquipmentPopUps.h"

namespace client::summon {

using namespace goodsPanels::type3;

EquipmentPopUps::EquipmentPopUps(std::function<void()> onClosed)
    : m_detail(make<EquipDetailPanel>()), m_sale(make<ConfirmSellPanel>()) {
    m_detail->onClose = whileAlive([this, onClosed] {
        m_detail->hide();
        onClosed();
    });
    // onClosed is not called here, since the sale takes over and has its own hook for it.
    m_detail->onShowSellPanel = whileAlive([this](const ConfirmSellData& data) {
        m_detail->hide();
        m_sale->updateData(data);
        m_sale->show();
    });
    m_sale->onCancel = whileAlive([this] { m_sale->hide(); });
    m_sale->onClosed = std::move(onClosed);
}

void EquipmentPopUps::show(std::string_view id) {
    m_detail->updateData(id);
    m_detail->show();
}

} // namespace client::summon
