/*
 * Shows a value as the fill of one segment between two neighbouring limits, and swaps the segment
 * when the value leaves it. `setValue` jumps. `UpdateValueTo` walks in legs: `climb` and `fall`
 * split the way at the limits, and `moveWithin` animates one leg and calls the next on arrival.
 * The limits must be set first, as both do nothing to the bar without them. `m_value` changes on
 * arrival, not during a leg.
 */
#include "client/components/S3ImageProgressBar.h"

#include <algorithm>
#include <cmath>

#include "client/utils/Hooks.h"
#include "engine/app/App.h"

namespace client {

namespace {

constexpr double kMoveSeconds = 0.2;
// For a leg without any width to cover: its arrival still comes through the clock, like that of a
// real one.
constexpr double kNoMoveSeconds = 0.01;
constexpr double kGlowY = 10;

bool stopsWalk(const std::function<bool()>& hook) {
    return hook && std::function<bool()>(hook)(); // A copy: the hook may replace itself while it runs.
}

} // namespace

S3ImageProgressBar::S3ImageProgressBar(Ref<engine::ThreeSlice> image, double rangeMove)
    : m_slider(std::move(image)), m_rangeMove(rangeMove) {
    addChild(m_slider);
    m_slider->setWidth(0);
}

void S3ImageProgressBar::setVaueLimits(std::vector<double> limits) {
    m_valuelimits = std::move(limits);
    if (m_valuelimits.empty())
        return;
    std::ranges::sort(m_valuelimits);
    m_value = m_valuelimits.front();
    m_segment = segment(0, m_value);
    m_slider->setWidth(0);
}

void S3ImageProgressBar::setValue(double value) {
    if (value == m_value || m_valuelimits.empty())
        return;
    m_value = value;
    // The whole part picks the segment. A value at a limit opens the next segment here, so with
    // limits 0, 100 and 300 a jump to 100 shows an empty bar, while a walk to 100 ends with a full
    // one.
    double whole = std::trunc(value);
    if (!m_segment.holds(whole))
        m_segment = segment(segmentIndex(whole), whole);
    m_slider->setWidth(fillOf(value));
}

void S3ImageProgressBar::UpdateValueTo(double value, Done onComplete) {
    // The running leg holds the rest of its walk and its `onComplete`, so removing it drops both.
    if (m_move) {
        engine::App::instance().gameClock().remove(*m_move);
        m_move = nullptr;
    }
    if (value == m_value || m_valuelimits.empty()) {
        tell(onComplete);
        return;
    }
    if (value < m_value) {
        fall(value, std::move(onComplete));
        return;
    }
    // Here a value at a limit belongs to the segment below that limit, so that the bar ends full.
    std::size_t index = segmentIndex(m_value);
    bool isLast = index + 1 == m_valuelimits.size();
    if (isLast || value <= m_valuelimits[index + 1])
        moveWithin(index, value, std::move(onComplete));
    else
        climb(value, std::move(onComplete));
}

// From 40 to 150 with limits 0, 100 and 300: the first leg fills the bar at 100, `onProgressFull`
// is asked, then `UpdateValueTo` walks from 100 to 150 in the next segment. When the hook stops
// the walk, `onComplete` is not called.
void S3ImageProgressBar::climb(double value, Done onComplete) {
    std::size_t index = segmentIndex(m_value);
    if (index == segmentIndex(value)) {
        UpdateValueTo(value, std::move(onComplete));
        return;
    }
    moveWithin(index, m_valuelimits[index + 1], [this, value, onComplete = std::move(onComplete)] {
        if (!stopsWalk(onProgressFull))
            climb(value, onComplete);
    });
}

void S3ImageProgressBar::fall(double value, Done onComplete) {
    std::size_t index = 0; // The highest segment that begins below what is shown.
    // The segment from the last limit on is left out, since the bar is full all through it. A
    // value at a limit counts as the end of the segment below: falling from 100 starts in 0 to
    // 100.
    while (index + 2 < m_valuelimits.size() && m_valuelimits[index + 1] < m_value)
        ++index;
    double lowest = m_valuelimits[index];
    if (value >= lowest || index == 0) {
        moveWithin(index, value, std::move(onComplete));
        return;
    }
    moveWithin(index, lowest, [this, value, onComplete = std::move(onComplete)] {
        if (!stopsWalk(onProgressEmpty))
            fall(value, onComplete);
    });
}

void S3ImageProgressBar::moveWithin(std::size_t segmentIndex, double value, Done onComplete) {
    m_segment = segment(segmentIndex, value);
    double shown = m_value;
    bool rises = value > shown;
    // At a limit the same value is full in one segment and empty in the next, so the bar flips to
    // the other end before it moves on.
    if (rises && m_slider->width() == m_rangeMove)
        m_slider->setWidth(0);
    else if (!rises && m_slider->width() == 0)
        m_slider->setWidth(m_rangeMove);

    auto arrive = whileAlive([this, value, onComplete = std::move(onComplete)] {
        // State first, callback last: the callback may start the next leg, whose `m_move` and
        // start value must not be overwritten.
        m_move = nullptr;
        m_value = value;
        tell(onComplete);
    });
    engine::FrameClock& clock = engine::App::instance().gameClock();
    double fill = fillOf(value);
    if (m_slider->width() == fill) {
        m_move = clock.delay(kNoMoveSeconds, arrive);
        return;
    }
    // Reports the value on the way and the change since this leg began: halfway from 100 to 150
    // that is 125 and 25.
    auto onUpdate = [this, shown, way = value - shown](double progress) {
        if (onProgressUpdate)
            onProgressUpdate(shown + way * progress, way * progress);
    };
    m_move = clock.tween(*m_slider,
                         {.seconds = kMoveSeconds,
                          .wholePixels = true,
                          .ease = engine::ease::linear,
                          .onUpdate = onUpdate,
                          .onComplete = arrive},
                         {{engine::Property::Width, fill}});
}

// The last limit not above the value, so that with 0, 100 and 300 a value of 100 gives 1.
std::size_t S3ImageProgressBar::segmentIndex(double value) const {
    auto above = std::ranges::upper_bound(m_valuelimits, value);
    bool isBelowAll = above == m_valuelimits.begin();
    return (isBelowAll ? m_valuelimits.end() : above) - m_valuelimits.begin() - 1;
}

S3ImageProgressBar::Segment S3ImageProgressBar::segment(std::size_t index, double value) const {
    // The last segment has no end; its own value stands in, which `fillOf` takes as full.
    bool isLast = index + 1 >= m_valuelimits.size();
    return {m_valuelimits[index], isLast ? value : m_valuelimits[index + 1]};
}

double S3ImageProgressBar::fillOf(double value) const {
    // The end of a segment must be tested before the division, which would be 0 by 0 in a segment
    // that begins and ends at the value.
    if (value == m_segment.to || value >= m_valuelimits.back())
        return m_rangeMove;
    double share = (value - m_segment.from) / (m_segment.to - m_segment.from);
    return std::clamp(share, 0.0, 1.0) * m_rangeMove;
}

void S3ImageProgressBar::ShowGlowValue(double value, Ref<engine::ThreeSlice> image) {
    if (m_glowSlider)
        m_glowSlider->dispose();
    m_glowSlider = std::move(image);
    m_glowSlider->setWidth(fillOf(value));
    m_glowSlider->setY(kGlowY);
    // The shorter fill has to lie on top or the longer one would cover it: a glow at 50 goes over
    // a bar at 80, a glow at 90 goes under it.
    addChild(m_glowSlider, m_value > value ? kTop : indexOf(*m_slider));
}

} // namespace client
