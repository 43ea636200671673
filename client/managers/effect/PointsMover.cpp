/*
 * Moves the properties of a target along key points, driven frame by frame by the game clock.
 * advance() shows the place between two points, reachPoint() sets the exact values of the next
 * point and calls the listeners, and endRun() begins another run or finishes and disposes of the
 * mover.
 */
#include "client/managers/effect/PointsMover.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

std::vector<PointsMover::KeyPoint> reversed(const std::vector<PointsMover::KeyPoint>& points) {
    std::vector<PointsMover::KeyPoint> back;
    for (std::size_t i = points.size(); i-- > 0;) {
        // A duration belongs to the point it leads to, so on the way back each point takes that of
        // its former successor: 0, 2, 3 becomes 0, 3, 2. Easing and onComplete of the points are
        // not carried over.
        double duration = i + 1 < points.size() ? points[i + 1].duration : 0;
        back.push_back({.values = points[i].values, .duration = duration});
    }
    return back;
}

} // namespace

Ref<PointsMover> PointsMover::play(engine::TweenTarget& target, std::vector<KeyPoint> points,
                                   Options options) {
    auto mover = make<PointsMover>(target, std::move(points), std::move(options));
    mover->start();
    return mover;
}

PointsMover::PointsMover(engine::TweenTarget& target, std::vector<KeyPoint> points, Options options)
    : m_target(&target),
      m_targetLife(target.tweenOwner().lifeCell()),
      m_points(std::move(points)),
      m_options(std::move(options)) {
    if (m_options.reverse)
        m_wayBack = reversed(m_points);
}

void PointsMover::start() {
    m_repeats = 0;
    begin();
    resume();
}

void PointsMover::pause() {
    engine::App::instance().gameClock().remove(*this);
}

void PointsMover::resume() {
    if (!isDisposed() && !m_points.empty())
        engine::App::instance().gameClock().add(this);
}

bool PointsMover::isPlaying() const {
    return engine::App::instance().gameClock().contains(*this);
}

const std::vector<PointsMover::KeyPoint>& PointsMover::way() const {
    // Runs count from 0, so with `reverse` the odd ones go back.
    return m_options.reverse && m_repeats % 2 == 1 ? m_wayBack : m_points;
}

void PointsMover::begin() {
    m_index = 0;
    m_time = 0;
    if (!m_points.empty())
        show(0);
}

void PointsMover::advance(double seconds) {
    // dispose() or a listener may drop the last reference from outside; this one lasts until the
    // method returns.
    Ref<PointsMover> self(this);
    // The target is a plain pointer, so its owner's life cell is asked before each use in a frame.
    engine::Living* owner = m_targetLife->object;
    if (!owner || owner->isDisposed()) {
        dispose();
        return;
    }
    if (m_index + 1 >= way().size()) {
        endRun();
        return;
    }
    double duration = way()[m_index + 1].duration;
    show(duration > 0 ? std::min(m_time / duration, 1.0) : 1);
    m_time += seconds;
    if (m_time > duration)
        reachPoint();
}

void PointsMover::show(double progress) {
    const KeyPoint& from = way()[m_index];
    // With a single point both ends are the same point, and its values are simply set.
    const KeyPoint& to = way()[std::min(m_index + 1, way().size() - 1)];
    double share = progress > 0 ? to.ease(progress) : 0;
    for (std::size_t i = 0; i < from.values.size(); ++i) {
        auto [property, value] = from.values[i];
        // Values are paired by position and not by property, so all points must list their
        // properties in the same order.
        double end = i < to.values.size() ? to.values[i].second : value;
        m_target->setProperty(property, value + share * (end - value));
    }
}

void PointsMover::reachPoint() {
    const KeyPoint& reached = way()[m_index + 1];
    for (auto [property, value] : reached.values)
        m_target->setProperty(property, value);
    // Listeners get the index of the point just left: 0 after the first stretch.
    int left = static_cast<int>(m_index);
    ++m_index;
    m_time = 0;
    if (reached.onComplete)
        engine::guarded("key point", reached.onComplete);
    if (m_options.onPointComplete)
        engine::guarded("key point", [&] { m_options.onPointComplete(left); });
    if (!isDisposed() && m_index + 1 >= way().size())
        endRun();
}

void PointsMover::endRun() {
    // `repeat` counts further runs: 1 with `reverse` goes there and back once.
    if (m_repeats < m_options.repeat) {
        ++m_repeats;
        begin();
        return;
    }
    pause();
    if (m_options.onComplete)
        engine::guarded("end of a path", m_options.onComplete);
    dispose();
}

} // namespace client
