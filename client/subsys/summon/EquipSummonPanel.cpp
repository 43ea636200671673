/*
 * Offers one or ten draws from a pool of equipment and reports the choice through onCallback.
 * updateData must run before the player chooses, as it sets the pool, both prices and the clock
 * that decides whether a single draw is free.
 */
#include "client/subsys/summon/EquipSummonPanel.h"

#include "client/components/ImageLoader.h"
#include "client/subsys/summon/SummonTypeEnum.h"
#include "client/utils/Hooks.h"

namespace client::summon {

using namespace SummonTypeEnum;

namespace {

using engine::Point;

constexpr engine::Size kSize{480, 470};
constexpr Point kPicturePos{20, 80};
constexpr Point kOnePos{60, 312};
constexpr Point kTenPos{280, 312};
constexpr Point kButtonToPrice{70, 78};
constexpr Point kClockPos{30, 408};

} // namespace

EquipSummonPanel::EquipSummonPanel() : Dialog(kSize, "SUMMON_EQUIPMENT") {
    add<ImageLoader>(kPicturePos)->updateData("texture/summon/bg3.png");
    addDrawButton(*this, kOnePos, "label", "equipOne")->onClick(whileAlive([this] {
        // This is decided at the click: with 5 seconds left it is DRAW_1, and if the clock has run
        // out while the dialog was open it is FREE.
        choose(m_clock->leaveTime() > 0 ? DRAW_1 : FREE);
    }));
    addDrawButton(*this, kTenPos, "label1", "equipTen")->onClick(whileAlive([this] { choose(DRAW_10); }));
    m_onePrice = add<PriceLabel>(kOnePos + kButtonToPrice);
    m_tenPrice = add<PriceLabel>(kTenPos + kButtonToPrice);
    m_clock = add<TimeCountDown>(kClockPos);
    onClosed = [this] { m_clock->remove(); };
}

void EquipSummonPanel::updateData(int pool, const Prices& prices, double secondsToFreeDraw) {
    m_pool = pool;
    m_onePrice->show(prices.one);
    m_tenPrice->show(prices.ten);
    // The pool number gives each pool its own timer key, which ends in "other3" for pool 3.
    m_clock->updateData(secondsToFreeDraw, "other" + std::to_string(pool));
}

void EquipSummonPanel::choose(int count) {
    close();
    tell(onCallback, m_pool, count);
}

} // namespace client::summon
