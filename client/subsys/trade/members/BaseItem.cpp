#include "client/subsys/trade/members/BaseItem.h"

#include "client/subsys/playerPanel/Badges.h"
#include "client/subsys/trade/controls/Parts.h"

namespace client::trade {

namespace {

// From where the name begins.
constexpr engine::Point kOfficePos{180, 19};
constexpr engine::Point kVipPos{92, 69};
constexpr engine::Rectangle kDonations{182, 66, 144, 32};

} // namespace

BaseItem::BaseItem(double left) : PersonRow(left) {
    const engine::Point shift{textLeft(), 0};
    m_office = add<TextureTextField>(kOfficePos + shift, kTrade.atlas(), "offical/");
    m_vip = add<engine::Image>(kVipPos + shift);
    m_donations =
        addCaptioned(*this, {kDonations.x + shift.x, kDonations.y, kDonations.width, kDonations.height},
                     "TRADE_CAPTION_DONATIONS");
}

void BaseItem::updateData(const Value& entry) {
    PersonRow::updateData(entry);
    setOffical(getData().officalLv);
    m_vip->setTexture(playerPanel::vipBadge(getData().vipLv));
    m_donations->setText(std::to_string(getData().value));
}

void BaseItem::setOffical(std::string_view office) {
    m_office->setText("<" + std::string(office) + ">");
}

} // namespace client::trade
