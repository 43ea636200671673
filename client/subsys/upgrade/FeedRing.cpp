/*
 * Keeps one head for each entry of the feed, plus the slot that asks for more, on an arc that is
 * open at the bottom. show() matches the heads to the feed by index, and absorb() later shrinks
 * those same heads.
 */
#include "client/subsys/upgrade/FeedRing.h"

#include <algorithm>
#include <numbers>

#include "client/components/Motion.h"
#include "client/components/OnTap.h"
#include "client/subsys/upgrade/Controls.h"

namespace client::upgrade {

namespace {

using engine::Property;

constexpr double kFirstAngle = 5 * std::numbers::pi / 14;
constexpr double kLastAngle = 23 * std::numbers::pi / 14;
constexpr double kWidestStep = 1;
constexpr double kFadeSeconds = 0.2;
constexpr engine::Point kAbsorbedAt{320, 430};
constexpr double kAbsorbSeconds = 0.2;
constexpr double kAbsorbStep = 0.05;

// The newest entry lies next to the add slot, or in its place when the ring is full.
double angleOf(int index, int count) {
    const int steps = std::min(count, kMostFeed - 1);
    return kFirstAngle + std::min(kWidestStep, (kLastAngle - kFirstAngle) / steps) * (steps - index);
}

} // namespace

FeedRing::FeedRing() {
    m_addSlot = addSlot("addFeed");
}

void FeedRing::show(const Feed& feed) {
    const int count = static_cast<int>(feed.size());
    // Surplus heads go from the end and the others take new data: when the first of three entries
    // is removed, the third head is disposed of.
    for (; m_heads.size() > feed.size(); m_heads.pop_back())
        m_heads.back()->dispose();
    for (int i = 0; i < count; ++i) {
        if (i == std::ssize(m_heads)) {
            m_heads.push_back(addSlot("feed" + std::to_string(i)));
            m_heads[i]->setAlpha(0);
        }
        m_heads[i]->updateData(feed[i].sourceId, feed[i].card);
        m_heads[i]->glideTo(angleOf(i, count));
    }
    m_addSlot->setVisible(count < kMostFeed);
}

void FeedRing::setLocked(bool isLocked) {
    // Touches stop at once, while the add slot takes 0.2 seconds to fade.
    setTouchable(!isLocked);
    gameClock().tween(*m_addSlot, {.seconds = kFadeSeconds}, {{Property::Alpha, isLocked ? 0.0 : 1.0}});
}

void FeedRing::absorb(std::function<void()> onDone) {
    double delay = 0;
    for (const Ref<HeadType0>& head : m_heads) {
        gameClock().tween(*head, {.seconds = kAbsorbSeconds, .delay = delay},
                          {{Property::Scale, 0}, {Property::X, kAbsorbedAt.x}, {Property::Y, kAbsorbedAt.y}});
        delay += kAbsorbStep;
    }
    // Waits for the last head: six start up to 0.25 seconds in and end at 0.45. Without heads,
    // onDone still comes after 0.15.
    later(*this, delay - kAbsorbStep + kAbsorbSeconds, std::move(onDone));
}

Ref<HeadType0> FeedRing::addSlot(std::string name) {
    const Ref<HeadType0> slot = add<HeadType0>({});
    slot->setName(std::move(name));
    slot->setAngle(kFirstAngle);
    // onTapped is read at the tap, so it can be set after construction but must be set before the
    // first tap.
    onTap(*slot, whileAlive([this] { onTapped(); }));
    return slot;
}

} // namespace client::upgrade
