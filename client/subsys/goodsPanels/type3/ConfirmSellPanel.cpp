/*
 * Lets the player choose a number in the CountDialog and sells that many. updateData() has to come
 * first: it stores whose sale confirm() will start and sets price and upper limit of the offer.
 */
#include "client/subsys/goodsPanels/type3/ConfirmSellPanel.h"

#include "client/components/Pictures.h"
#include "client/managers/EquipInfoManager.h"
#include "client/subsys/bag/Sale.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::goodsPanels::type3 {

ConfirmSellPanel::ConfirmSellPanel()
    : CountDialog("BAG_SELL", kCommon["coin_icon"], SelectControl::Buttons::TensStopAtEnds) {}

ConfirmSellPanel::~ConfirmSellPanel() = default;

void ConfirmSellPanel::updateData(const ConfirmSellData& data) {
    m_data = data;
    offer(LanguageHelper::T2("EQUIP_SELL", data.name), data.sellPrice, data.curCount);
}

void ConfirmSellPanel::confirm(int count) {
    // A copy for the callback: `m_data` may hold other wares by the time the sale ends.
    const std::string id = m_data.imageId;
    m_data.sellCount = count;
    const bag::Sale sale{
        .wares = EquipInfoManager::IsEquip(id) ? bag::Wares::Equipment : bag::Wares::EquipmentFragments,
        .counts = Value::object({{id, m_data.sellCount}})};
    // Success is told first; cancel() then follows whatever the end was.
    bag::sell(sale, whileAlive([this, id](bag::SaleEnd end) {
                  if (end == bag::SaleEnd::Sold)
                      tell(onSellSuccess, std::vector{id});
                  cancel();
              }));
}

} // namespace client::goodsPanels::type3
