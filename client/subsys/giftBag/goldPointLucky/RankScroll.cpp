/*
 * Moves one line of text from right to left through a clipped strip, a little with each frame.
 * updateData() starts over with a new list, and advance() calls for the next winner once the line
 * has gone by, returning to the first after the last.
 */
#include "client/subsys/giftBag/goldPointLucky/RankScroll.h"

#include "client/components/Labels.h"
#include "client/utils/LanguageHelper.h"

namespace client::giftBag {

namespace {

constexpr engine::Rectangle kStrip{0, 0, 560, 40};
constexpr engine::Color kInk = 0x00D8FF;
constexpr double kStep = 2; // Per frame.

} // namespace

RankScroll::RankScroll() {
    setVisible(false);
    setTouchable(false);
    setClip(kStrip);
    addGround(*this, kStrip, Ground::Hollow);
    m_line = add<engine::TextField>({kStrip.width, 0}, kStrip.width, kStrip.height, "", outlined(25, kInk));
    // The width must follow the text, because advance() uses it to tell when the line is out of
    // sight.
    m_line->setAutoSize(engine::TextField::AutoSize::Horizontal);
    on(engine::event::kFrame, [this] { advance(); });
}

void RankScroll::updateData(Value winners) {
    m_winners = std::move(winners);
    m_index = 0;
    setVisible(!m_winners.isEmpty());
    showWinner();
}

void RankScroll::showWinner() {
    for (const auto& [name, amount] : m_winners[m_index].entries())
        m_line->setText(LanguageHelper::T2("LABA_MSG", name, amount));
    // Starts just beyond the right edge, so that the text slides in.
    m_line->setX(kStrip.width);
}

void RankScroll::advance() {
    if (m_winners.isEmpty())
        return;
    m_line->setX(m_line->x() - kStep);
    // Wholly past the left edge: a text 300 wide goes from 560 to -300, which takes 430 frames.
    if (m_line->x() <= -m_line->width()) {
        m_index = (m_index + 1) % m_winners.size();
        showWinner();
    }
}

} // namespace client::giftBag
