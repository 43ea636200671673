/*
 * Builds two offers of equipment side by side, each with a picture, a button and a clock, and
 * opens one shared pop-up for the offer that is tapped. setPrice and updateTime store what a tap
 * later reads back to fill that pop-up. Taps do nothing until updateTime has run once.
 */
#include "client/subsys/summon/SummonNormalView.h"

#include "client/components/ImageLoader.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"

namespace client::summon {

namespace {

using engine::Point;

// Of the first pool.
constexpr Point kPicturePos{-40, 110};
constexpr Point kButtonPos{30, 535};
constexpr Point kClockPos{0, 596};
constexpr Point kPoolStep{310, 0};

} // namespace

SummonNormalView::SummonNormalView(OnDraw onDraw) : SummonBaseView(std::move(onDraw)) {
    m_loading = static_cast<int>(m_pools.size());
    const auto onLoaded = whileAlive([this] {
        if (--m_loading == 0)
            tell(onLoadedComplete);
    });
    for (int pool = 1; Pool & parts : m_pools) {
        // Pool 2 is shifted by 310 * (2 - 1), which puts its button at x 30 + 310 = 340.
        const Point offset = kPoolStep * (pool - 1);
        const std::string number = std::to_string(pool);
        // `onLoaded` waits a frame, as `onLoadedComplete` can only be set when this constructor is done.
        add<ImageLoader>(kPicturePos + offset)
            ->updateData("texture/summon/equip_bg" + number + ".png",
                         [onLoaded] { engine::App::instance().gameClock().delay(0, onLoaded); });
        addDrawButton(*this, kButtonPos + offset, "label2", "pool" + number)
            ->onClick(whileAlive([this, pool] { open(pool); }));
        parts.clock = add<TimeCountDown>(kClockPos + offset);
        ++pool;
    }
}

void SummonNormalView::setPrice(const Value& table) {
    for (int pool = 1; Pool & parts : m_pools)
        parts.prices = Prices(table, pool++);
}

void SummonNormalView::updateTime(double secondsToFirstPool, double secondsToSecondPool) {
    m_hasTimes = true;
    m_pools[0].clock->updateData(secondsToFirstPool, "1");
    m_pools[1].clock->updateData(secondsToSecondPool, "2");
}

void SummonNormalView::onDispose() {
    if (m_popUp)
        m_popUp->dispose();
}

void SummonNormalView::open(int pool) {
    if (!m_hasTimes)
        return;
    // Made at the first tap and kept for both pools, so onDispose has to dispose of it. The
    // callback is set once, while prices and time are handed over again at each tap.
    if (!m_popUp) {
        m_popUp = make<EquipSummonPanel>();
        m_popUp->onCallback = p_onDraw;
    }
    m_popUp->updateData(pool, prices(pool), m_pools[pool - 1].clock->leaveTime());
    m_popUp->open();
}

} // namespace client::summon
