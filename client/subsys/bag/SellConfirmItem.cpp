/*
 * Shows the head of one lot with a knob that reports the cell to its owner, who does the removing.
 * update() may be called again, so one cell can serve lot after lot.
 */
#include "client/subsys/bag/SellConfirmItem.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/subsys/bag/IPanel.h"
#include "client/utils/Hooks.h"

namespace client::bag {

namespace {

constexpr engine::Size kSize{108, 108};
constexpr engine::Rectangle kGround{10, 10, 96, 96};
constexpr engine::Point kHeadPos{58, 58};
constexpr double kHeadScale = 0.82;

} // namespace

// Lot::coins already covers the count and is not multiplied again: lots of 150 and 40 give 190. An
// empty list gives 0.
std::int64_t coinsOf(const std::vector<Lot>& lots) {
    std::int64_t total = 0;
    for (const Lot& lot : lots)
        total += lot.coins;
    return total;
}

SellConfirmItem::SellConfirmItem() {
    setReportedSize(kSize.width, kSize.height);
    addGround(*this, kGround, Ground::Row);
    m_head = add<CardHeadPortrait>(kHeadPos);
    m_head->setScale(kHeadScale);
    auto cancel = add<GameButton>({}, kBag["confirm_panel/cancel_btn"]);
    cancel->setName("takeOut"); // One name for all: the next one that moves up is meant, too.
    cancel->onClick(whileAlive([this] { tell(onCancel, *this); }));
}

void SellConfirmItem::update(Lot lot) {
    m_lot = std::move(lot);
    m_head->setHead(m_lot.id);
    m_head->setLevel(m_lot.level);
    // Qualified, so that the display object's name is set, whatever the portrait itself may call
    // setName.
    m_head->DisplayObject::setName("sold:" + m_lot.id);
}

} // namespace client::bag
