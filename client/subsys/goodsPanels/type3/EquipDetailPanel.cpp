/*
 * Shows a piece of equipment or a fragment with its properties, the number held and the price of
 * one. updateData() gathers these in `m_data` and fills the labels; the sell button hands the same
 * record to `onShowSellPanel`, so the sale starts from the values on display. Nothing is sold
 * here.
 */
#include "client/subsys/goodsPanels/type3/EquipDetailPanel.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/configs/EquipFragConfigManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/subsys/equip/Pieces.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::goodsPanels::type3 {

namespace {

constexpr engine::Size kSize{500, 480};
constexpr engine::Point kHeadPos{102, 100};
constexpr engine::Rectangle kName{184, 50, 260, 50};
constexpr engine::Rectangle kHeld{184, 104, 260, 40};
constexpr engine::Rectangle kBox{40, 178, 420, 140};
constexpr engine::Rectangle kProperties{60, 184, 380, 128};
constexpr engine::Rectangle kPrice{40, 328, 420, 44};
constexpr engine::Point kSellPos{145, 416};
constexpr engine::Point kBackPos{355, 416};

// Puts each property on a line of its own: "A，B、C" becomes three lines. Only these two full-width
// marks are replaced; an ASCII comma stays.
std::string inLines(std::string properties) {
    for (std::string_view comma : {"，", "、"}) {
        // `comma.size()` counts bytes, so the whole multi-byte mark goes. The search resumes at
        // the new line break, which can't match again.
        for (auto at = properties.find(comma); at != properties.npos; at = properties.find(comma, at))
            properties.replace(at, comma.size(), "\n");
    }
    return properties;
}

// A fragment without a configuration row has the price 0.
int priceOfFragment(const std::string& id) {
    const Ref<EquipFragConfigInfo> fragment = EquipFragConfigManager::instance().getFragInfo(id);
    return fragment ? fragment->sellPrice : 0;
}

} // namespace

EquipDetailPanel::EquipDetailPanel() : GoodsDialog(kSize, "") {
    m_head = addHead(kHeadPos);
    m_name = addLabel(*this, kName, "", outlined(32, ink::kName));
    m_held = addLabel(*this, kHeld, "", outlined(24));
    addGround(*this, kBox, Ground::Hollow);
    m_properties = addLabel(*this, kProperties, "", outlined(24, ink::kGood));
    m_price = addLabel(*this, kPrice, "", centred(24, ink::kName));
    // `m_data` is read at the tap, not when the button is made, so it belongs to the latest
    // updateData().
    addButton(kSellPos, Purpose::Main, "BAG_SELL")->onClick(whileAlive([this] {
        tell(onShowSellPanel, m_data);
    }));
    addButton(kBackPos, Purpose::Quiet, "EQUIP_BACK")->onClick(whileAlive([this] { askToClose(); }));
}

void EquipDetailPanel::updateData(std::string_view itemId) {
    // Everything below uses the source id, not the id that was passed in.
    const std::string id(EquipInfoManager::getSourceIdFromId(itemId));
    const Ref<EquipConfigInfo> row = equip::rowOf(id);
    // `id` stays empty and `sellCount` stays 1: the wares are identified by `imageId`. Equipment
    // has its price in its own row, fragments have it in the fragment configuration.
    m_data = {.imageId = id,
              .name = row->name,
              .sellPrice = EquipInfoManager::IsEquip(id) ? row->sellPrice : priceOfFragment(id),
              .des = row->dec2,
              .curCount = equip::heldOf(id)};
    m_head->setHead(id);
    m_name->setText(row->name);
    m_held->setText(std::to_string(m_data.curCount) + LanguageHelper::T("EQUIP_JIAN"));
    m_properties->setText(inLines(row->dec1));
    m_price->setText(LanguageHelper::T("EQUIP_SELL_MONEY") + std::to_string(m_data.sellPrice));
}

} // namespace client::goodsPanels::type3
