/*
 * Draws a row of the recharge tab for one pack of diamonds. `ItemDataType1::of` reads the pack
 * from a reply's entry, and `updateData` works out from its price how many diamonds it holds
 * without the bonus. That number picks the heap, fills the large figure and is taken off the total
 * to find the bonus. A row can be refilled, so `updateData` sets each part that depends on the
 * pack, also when there is nothing to show in it.
 */
#include "client/subsys/shop/ItemType1.h"

#include <algorithm>
#include <cmath>

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/subsys/shop/Atlas.h"
#include "client/utils/Hooks.h"

namespace client::shop {

namespace {

constexpr std::string_view kDiamondPicture = "50000005";
constexpr int kDiamondsPerMoney = 10;

constexpr engine::Rectangle kGround{0, 0, PagedList::kRowWidth, 134};
constexpr engine::Point kHeadPos{72, 66};
constexpr engine::Point kDiamondsPos{146, 44};
constexpr double kUpOverBonus = 18;
constexpr engine::Point kBonusPos{148, 76};
constexpr engine::Rectangle kMoneyGround{454, 16, 124, 42};
constexpr double kMoneyDown = 5;
constexpr engine::Point kBuyPos{454, 66};
constexpr double kGlyphGap = -5;
constexpr engine::Point kHeapPos{334, 2};
constexpr int kLargerHeapFrom[] = {300, 600, 900, 1900, 3000}; // Diamonds.

// At most two decimals: 4.99 times 10 would otherwise read 49.900000000000006.
std::string shortText(double amount) {
    // Scaling by 100, rounding and scaling back turns 49.900000000000006 into 4990 and then 49.9.
    return Value(std::round(amount * 100) / 100).toText();
}

Ref<engine::Texture> heapOf(double diamonds) {
    // The picture's number is the count of limits reached: 299 diamonds give heap0, 600 give
    // heap2, and 3000 or more give heap5. A further limit therefore needs a further picture.
    const auto size = std::ranges::count_if(kLargerHeapFrom, [=](int least) { return diamonds >= least; });
    return kShop["recharge/heap" + std::to_string(size)];
}

} // namespace

ItemDataType1 ItemDataType1::of(const Value& entry) {
    return {.id = entry["id"].toText(),
            .isRecommend = entry["isRecommend"].isTrue(),
            .goldPoint = entry["goldPoint"].toInt(),
            .price = entry["price"].toReal(),
            .givePercent = entry["givePercent"].toInt()};
}

ItemType1::ItemType1() {
    addGround(*this, kGround, Ground::Row)->setTouchable(true);
    m_head = add<HeadType0>(kHeadPos);
    m_head->setHeadId(kDiamondPicture);
    // A stand-by picture, the smallest heap, until `updateData` sets the one for the pack.
    m_heap = add<engine::Image>(kHeapPos, heapOf(0));
    m_diamonds = add<TextureTextField>(kDiamondsPos, kShop.atlas(), "recharge/font3/", "", kGlyphGap);
    m_bonus = add<TextureTextField>(kBonusPos, kShop.atlas(), "recharge/font4/", "", kGlyphGap);
    addGround(*this, kMoneyGround, Ground::Hollow);
    m_money = add<TextureTextField>({kMoneyGround.x, kMoneyGround.y + kMoneyDown}, kShop.atlas(),
                                    "recharge/font2/", "", kGlyphGap);
    m_money->setWidth(kMoneyGround.width);
    m_buy = add<GameButton>(kBuyPos, kShop["buy_btn"]);
    m_buy->on(engine::event::kTriggered, whileAlive([this] { tell(onBuy, *this); }));
}

void ItemType1::updateData(ItemDataType1 data) {
    m_data = std::move(data);
    // The price pays for these alone; `goldPoint` has the bonus on top.
    const double diamonds = m_data.price * kDiamondsPerMoney;
    const bool hasBonus = m_data.givePercent != 0;
    m_buy->setName("buy:" + m_data.id);
    m_head->setRecommend(m_data.isRecommend);
    m_heap->setTexture(heapOf(diamonds));
    m_diamonds->setText(shortText(diamonds) + "l");
    // With a bonus the figure moves up from 44 to 26, to make room for the line below. Without one
    // it goes back to 44, as an earlier pack may have raised it.
    m_diamonds->setY(kDiamondsPos.y - (hasBonus ? kUpOverBonus : 0));
    m_money->setText(Value(m_data.price).toText() + "l");
    // `givePercent` decides only whether a bonus is shown; the amount is a difference. A price of
    // 30 buys 300 diamonds, so a `goldPoint` of 330 reads "z30". An empty text wipes the bonus of
    // an earlier pack.
    m_bonus->setText(hasBonus ? "z" + shortText(m_data.goldPoint - diamonds) : "");
}

} // namespace client::shop
