/*
 * Lays out a row of the store, which can be refilled with another ware. The constructor makes the
 * parts once and `updateData` fills them. `updateDisplayByTime` has to follow, as it alone writes
 * the time left and decides whether the sale is shown. A press on the button hands the row to
 * `onBuy`, and the listener finds the ware through `getData`.
 */
#include "client/subsys/shop/ItemType0.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/subsys/shop/Atlas.h"
#include "client/utils/FormatHelper.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Touch.h"

namespace client::shop {

namespace {

constexpr engine::Rectangle kGround{0, 0, PagedList::kRowWidth, 138};
constexpr engine::Point kHeadPos{72, 68};
constexpr engine::Rectangle kName{142, 10, 204, 32};
constexpr engine::Rectangle kDescription{142, 42, 300, 48};
constexpr engine::Rectangle kPriceGround{140, 92, 150, 36};
constexpr engine::Point kDiamondPos{162, 110};
constexpr engine::Point kPricePos{188, 96};
constexpr engine::Point kNoVouchersPos{298, 96};
constexpr engine::Rectangle kTime{346, 10, 232, 24};
constexpr engine::Point kTagPos{454, 38};
constexpr engine::Point kDiscountPos{468, 41};
constexpr engine::Point kBuyPos{454, 72};
constexpr double kGlyphGap = -5;
constexpr int kMinute = 60;
constexpr int kHour = 60 * kMinute;

} // namespace

ItemType0::ItemType0() {
    addGround(*this, kGround, Ground::Row)->setTouchable(true);
    m_head = add<HeadType0>(kHeadPos);
    m_name = addLabel(*this, kName, "", outlined(22, ink::kName));
    m_description = addLabel(*this, kDescription, "", outlined(17));
    addGround(*this, kPriceGround, Ground::Hollow);
    addCentred(*this, kDiamondPos, kCommon["diamond_icon"]);
    m_price = add<TextureTextField>(kPricePos, kCommon.atlas(), "digits/", "", kGlyphGap);
    m_noVouchers = add<engine::Image>(kNoVouchersPos, kShop["shop/zi"]);
    // The tag, the discount and the time share one container, so a single call shows or hides them
    // together.
    m_sale = add<engine::Container>({});
    m_sale->add<engine::Image>(kTagPos, kShop["shop/tag"]);
    m_discount = m_sale->add<TextureTextField>(kDiscountPos, kShop.atlas(), "font1/", "", kGlyphGap);
    m_time = addLabel(*m_sale, kTime, "", outlined(16, ink::kGood, engine::HAlign::Right));
    m_buy = add<GameButton>(kBuyPos, kShop["buy_btn"]);
    m_buy->on(engine::event::kTouch, whileAlive([this](engine::Event& event) { onBuyTouch(event); }));
}

void ItemType0::updateData(ItemDataType0 data) {
    m_data = std::move(data);
    // The time left is never below 0, so -1 matches nothing and forces a redraw, even if the new
    // ware has as many seconds left as the old one.
    m_shownSeconds = -1;
    setName("ware:" + m_data.id);
    m_buy->setName("buy:" + m_data.id);
    m_head->setHeadId(m_data.cardId);
    m_head->setHot(m_data.isHot);
    m_name->setText(m_data.name);
    m_description->setText(m_data.des);
    // A discount of 0.5 becomes "z50%".
    m_discount->setText("z" + std::to_string(Value(m_data.discount * 100).toInt()) + "%");
    m_noVouchers->setVisible(!m_data.ispoint);
    updatePrice(m_data.price);
}

void ItemType0::updatePrice(std::optional<int> price) {
    m_price->setText(price ? std::to_string(*price) : "");
}

void ItemType0::updateDisplayByTime(double secondsSinceArrival) {
    // A missing time counts as 0. With 0.0 as the first argument, `max` also turns a NaN into 0.
    const int left = Value(std::max(0.0, m_data.time.value_or(0) - secondsSinceArrival)).toInt();
    // Stores the new value and compares the old one, so several calls within the same second cost
    // no redraw.
    if (std::exchange(m_shownSeconds, left) == left)
        return;
    // A ware that came without a time keeps its sale tag; one whose time has run down to 0 loses
    // it.
    m_sale->setVisible(left > 0 || !m_data.time);
    const auto twoDigits = FormatHelper::twoDigits;
    // For example, 7384 seconds give 2 hours, then 184 / 60 = 3 minutes, then 4 seconds.
    m_time->setText(LanguageHelper::T2("剩余时间 {0}小时{1}分{2}秒", twoDigits(left / kHour),
                                       twoDigits(left % kHour / kMinute), twoDigits(left % kMinute)));
}

void ItemType0::onBuyTouch(engine::Event& event) {
    event.stop(); // Else the list would take it as a tap on the row.
    // The purchase starts as the finger goes down. The other phases are stopped above as well, but
    // do nothing here.
    if (event.data<engine::Touch>()->phase == engine::TouchPhase::Began)
        tell(onBuy, *this);
}

} // namespace client::shop
