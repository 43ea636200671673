/*
 * Shows one offer as a head with name, banner and price, and plays its animations. updateData()
 * takes a new offer and draws everything from it, while showBought() changes the copy that the
 * item holds after a purchase. A tap on the head goes out through onCheck, which passes the item
 * itself so that the owner can read its data.
 */
#include "client/subsys/mysteryShop/Item.h"

#include "client/components/Labels.h"
#include "client/components/OnTap.h"
#include "client/components/PlayOnce.h"
#include "client/subsys/mysteryShop/Atlas.h"
#include "client/utils/Hooks.h"

namespace client::mysteryShop {

namespace {

constexpr engine::Point kBannerMiddle{0, -76};
constexpr engine::Rectangle kName{-70, -95, 140, 30};
constexpr engine::Point kPriceMiddle{0, 78};
constexpr double kSoulPriceShift = 43; // To either side.
constexpr double kIconWidth = 30;
constexpr double kDigitsUp = 14;
constexpr double kGlyphGap = -6;

// Makes a picture grey: each colour gets the value of red.
constexpr engine::ColorMatrix kSoldOut{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0};

} // namespace

Item::Item() {
    addCentred(*this, kPriceMiddle, kMystery["priceBg"]);
    addCentred(*this, kBannerMiddle, kMystery["label"]);
    m_head = add<CardHeadPortrait>({});
    onTap(*m_head, whileAlive([this] { tell(onCheck, *this); }));
    m_soldOut = addCentred(*this, {}, kMystery["soldOut"]);
    m_soldOut->setName("soldOut");
    m_soldOut->setVisible(false);
    m_name = addLabel(*this, kName, "", centred(19));
}

void Item::updateData(ItemData data, Entrance entrance) {
    m_data = std::move(data);
    // An item is reused for other offers, so the grey look of a sold-out one must be undone before
    // the new count is judged.
    m_head->setColorMatrix(std::nullopt);
    m_head->setTouchable(true);
    m_soldOut->setVisible(false);
    if (m_data.canBuyCount <= 0)
        changeBlack();
    m_name->setText(m_data.name);
    m_head->setHead(m_data.imageId);
    showPrice();
    if (entrance == Entrance::Refreshed)
        playOnce(*this, {.folder = "texture/animations/Refresh_Goods"});
}

void Item::showBought() {
    // The sparkle layer reads this count through getData(): once it falls from 1 to 0, the offer
    // is passed over.
    --m_data.canBuyCount;
    changeBlack();
    playOnce(*this, {.folder = "texture/animations/buy"});
}

void Item::changeBlack() {
    m_head->setColorMatrix(kSoldOut);
    m_head->setTouchable(false);
    m_soldOut->setVisible(true);
}

void Item::showPrice() {
    // The old price goes as a whole, since the number of icons and digits depends on the way of
    // paying.
    if (m_price)
        m_price->dispose();
    m_price = add<engine::Container>(kPriceMiddle);
    if (m_data.buyType == ItemData::kForDiamonds) {
        addPrice(0, "icon/50000005", m_data.other);
    } else if (m_data.buyType == ItemData::kForVouchers) {
        addPrice(0, "icon/50000006", m_data.other);
    } else if (m_data.buyType == ItemData::kForSouls) {
        addPrice(-kSoulPriceShift, "icon/50000026", m_data.goldSoul);
        addPrice(kSoulPriceShift, "icon/50000027", m_data.silverSoul);
    }
}

void Item::addPrice(double middle, std::string_view icon, int amount) {
    auto digits = m_price->add<TextureTextField>({0, -kDigitsUp}, kCommon.atlas(), "digits/",
                                                 std::to_string(amount), kGlyphGap);
    // Centres icon and digits as one block: with a middle of 43 and digits 50 wide, left is 3, the
    // icon's middle 18, and the digits start at 33.
    const double left = middle - (kIconWidth + digits->textWidth()) / 2;
    addCentred(*m_price, {left + kIconWidth / 2, 0}, kMystery[icon]);
    digits->setX(left + kIconWidth);
}

} // namespace client::mysteryShop
