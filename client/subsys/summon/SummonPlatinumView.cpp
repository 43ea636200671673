/*
 * Lays out a page with one picture, two draw buttons and a price for each, and reports a tap
 * through p_onDraw. The buttons share a container that takes no touches until setPrice has filled
 * both labels.
 */
#include "client/subsys/summon/SummonPlatinumView.h"

#include "client/components/ImageLoader.h"
#include "client/subsys/summon/SummonTypeEnum.h"

namespace client::summon {

using namespace SummonTypeEnum;

namespace {

using engine::Point;

constexpr Point kPicturePos{0, 100};
constexpr Point kOnePos{80, 525};
constexpr Point kTenPos{290, 525};
constexpr Point kButtonToPrice{70, 80};

} // namespace

SummonPlatinumView::SummonPlatinumView(OnDraw onDraw) : SummonBaseView(std::move(onDraw)) {
    // At once, so that the page doesn't slide in empty.
    add<ImageLoader>(kPicturePos)->updateData("texture/summon/frame_bg2.png");
    m_buttons = add<engine::Container>({});
    m_buttons->setTouchable(false); // Nobody pays a price that he has not seen.
    addDrawButton(*m_buttons, kOnePos, "count_1", "drawOne")->onClick(whileAlive([this] {
        p_onDraw(PLATINUM, DRAW_1);
    }));
    // DRAW_10 is the code 2 and not a number of cards.
    addDrawButton(*m_buttons, kTenPos, "count_10", "drawTen")->onClick(whileAlive([this] {
        p_onDraw(PLATINUM, DRAW_10);
    }));
    m_onePrice = add<PriceLabel>(kOnePos + kButtonToPrice);
    m_tenPrice = add<PriceLabel>(kTenPos + kButtonToPrice);
}

void SummonPlatinumView::setPrice(const Value& table) {
    m_prices = Prices(table, PLATINUM);
    m_onePrice->show(m_prices.one);
    m_tenPrice->show(m_prices.ten);
    // Comes last, when both prices are on show. Later calls only renew the prices.
    m_buttons->setTouchable(true);
}

} // namespace client::summon
