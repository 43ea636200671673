/*
 * Shows a list of tips in turn, each popping up in a bubble, and starts over after the last.
 * showNext sets a timer that calls it again, and m_wait holds that timer. Leaving the stage stops
 * the chain, and coming back resumes it at the next tip.
 */
#include "client/subsys/upgrade/TipSprite.h"

#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/subsys/upgrade/Controls.h"

namespace client::upgrade {

namespace {

constexpr engine::Rectangle kText{15, 30, 165, 100};
constexpr double kTextSize = 26;
constexpr double kPopSeconds = 0.5;
// Counted from the start of the pop, so a tip stands still for about 5 seconds.
constexpr double kTipSeconds = 5.5;

} // namespace

TipSprite::TipSprite() {
    setTouchable(false);
    m_bubble = add<engine::Container>({});
    m_bubble->add<engine::Image>({}, kUpgrade["tipsbg"]);
    m_text = addLabel(*m_bubble, kText, "",
                      {.size = kTextSize,
                       .color = engine::kWhite,
                       .align = engine::HAlign::Center,
                       .vertical = engine::VAlign::Middle,
                       .font = std::string(kFont)});
    on(engine::event::kRemovedFromStage, [this] { stop(); });
    on(engine::event::kAddedToStage, [this] {
        // A timer may be running already if the texts were set before the bubble came onto the
        // stage; a second chain would change tips too soon.
        if (!m_wait)
            showNext();
    });
}

void TipSprite::updateData(std::vector<std::string> texts) {
    m_texts = std::move(texts);
    playByIndex(0);
}

void TipSprite::playByIndex(int index) {
    m_next = static_cast<std::size_t>(index);
    // Ends the old chain first, or two timers would run side by side.
    stop();
    showNext();
}

void TipSprite::onDispose() {
    stop();
}

void TipSprite::showNext() {
    // Covers an empty list as well as an index out of range; no timer is set then.
    if (m_next >= m_texts.size())
        return;
    m_text->setText(m_texts[m_next]);
    // Wraps around: with four tips, 3 is followed by 0.
    m_next = (m_next + 1) % m_texts.size();
    m_bubble->setScale(0);
    gameClock().tween(*m_bubble, {.seconds = kPopSeconds, .ease = engine::ease::easeOutElastic},
                      {{engine::Property::Scale, 1}});
    m_wait = later(*this, kTipSeconds, [this] { showNext(); });
}

void TipSprite::stop() {
    if (const Ref<engine::DelayedCall> wait = std::exchange(m_wait, nullptr))
        wait->cancel();
    gameClock().stopTweens(*m_bubble);
}

} // namespace client::upgrade
