#include "client/subsys/goodsPanels/type3/ConfirmSellPanel.h"

#include "client/Game.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/managers/EquipInfoManager.h"
#include "client/subsys/bag/Sale.h"
#include "client/subsys/equip/EquipPanel.h"
#include "client/subsys/equip/PlayerEquipPanel.h"
#include "client/utils/LanguageHelper.h"

namespace client::goodsPanels::type3 {

namespace {

constexpr engine::Size kSize{511, 380};
constexpr engine::Rectangle kName{40, 78, 431, 44};
constexpr engine::Point kCountPos{45, 136};
constexpr engine::Rectangle kTotalCaption{60, 212, 100, 48};
constexpr engine::Rectangle kTotalGround{170, 212, 220, 48};
constexpr engine::Point kCoinPos{196, 236};
constexpr engine::Rectangle kTotal{222, 212, 160, 48};
constexpr engine::Point kConfirmPos{150, 316};
constexpr engine::Point kCancelPos{361, 316};

void refreshOwnedEquipment() {
    const equip::EquipPanel* screen = Game::instance().equipPanel();
    if (screen && screen->playerEquipPanel())
        screen->playerEquipPanel()->updateData();
}

} // namespace

ConfirmSellPanel::ConfirmSellPanel() : Dialog(kSize, "BAG_SELL", Cross::No) {
    m_name = addLabel(*this, kName, "", centred(24));
    addLabel(*this, kTotalCaption, "总价:", outlined(24, ink::kName, engine::HAlign::Right));
    addGround(*this, kTotalGround, Ground::Hollow);
    addCentred(*this, kCoinPos, kCommon["coin_icon"]);
    m_total = addLabel(*this, kTotal, "", outlined(26));
    m_count = add<SelectControl>(kCountPos, SelectControl::Buttons::TensStopAtEnds);
    m_count->onCountChange = [this] {
        m_total->setText(std::to_string(std::int64_t{m_count->count()} * m_data.sellPrice));
    };
    addButton(kConfirmPos, Purpose::Accept, "LABEL_YES")->onClick(whileAlive([this] { sell(); }));
    addButton(kCancelPos, Purpose::Quiet, "LABEL_NO")->onClick(whileAlive([this] { cancel(); }));
}

ConfirmSellPanel::~ConfirmSellPanel() = default;

void ConfirmSellPanel::updateData(const ConfirmSellData& data) {
    m_data = data;
    m_name->setText(LanguageHelper::T2("EQUIP_SELL", data.name));
    m_count->setMaxCount(data.curCount);
    m_count->setCount(1);
}

void ConfirmSellPanel::sell() {
    const std::string id = m_data.imageId;
    m_data.sellCount = m_count->count();
    const bag::Sale sale{
        .wares = EquipInfoManager::IsEquip(id) ? bag::Wares::Equipment : bag::Wares::EquipmentFragments,
        .counts = Value::object({{id, m_data.sellCount}})};
    bag::sell(sale, whileAlive([this, id](bag::SaleEnd end) {
                  if (auto tell = onSellSuccess; tell && end == bag::SaleEnd::Sold)
                      tell({id});
                  if (end == bag::SaleEnd::Reloaded)
                      refreshOwnedEquipment();
                  cancel();
              }));
}

void ConfirmSellPanel::cancel() {
    if (auto tell = onCancel)
        tell();
    else
        hide();
}

} // namespace client::goodsPanels::type3
