/*
 * Moves properties of a target along curves as time is fed to advance. That waits out the delay,
 * lets begin read the start values and build the curves, then shows the current point or finishes
 * runs until the time is used up. Callbacks and setters may stop or pause the tween or end its
 * target, so its state is asked again after they have run.
 */
#include "engine/base/Tween.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Curve.h"
#include "engine/base/Trace.h"

namespace engine {

namespace {

// Frames are fractions that never add up exactly.
constexpr double kTolerance = 1e-9;

// What a property moves, as bits: a tween of the width and one of the scale move the same thing.
constexpr unsigned kAcross = 1, kDown = 2;
// The bits from 4 on give every other property one of its own. All custom goals share a bit, so
// yieldTo tells them apart by name.
unsigned movedBy(Property property) {
    switch (property) {
        case Property::Scale:
            return kAcross | kDown;
        case Property::ScaleX:
        case Property::Width:
            return kAcross;
        case Property::ScaleY:
        case Property::Height:
            return kDown;
        default:
            return 4u << static_cast<unsigned>(property);
    }
}

// From a copy, as a callback may be replaced while it runs.
template <class... Args>
void call(std::function<void(Args...)> callback, Args... args) {
    if (callback)
        guarded("tween", [&] { callback(args...); });
}

} // namespace

struct Tween::Track {
    Goal goal;
    Curve way;
    bool isTaken = false;

    void set(TweenTarget& target, double value) const {
        if (goal.property == Property::Custom)
            goal.set(value);
        else
            target.setProperty(goal.property, value);
    }
    // Gives up the properties that `other` moves as well.
    void yieldTo(const Goal& other) {
        // A running Scale against a new Width shares kAcross, so kDown is left and the track goes
        // on as ScaleY. Only Scale has two bits; in other overlaps nothing is left and the track
        // is taken whole.
        unsigned shared = movedBy(goal.property) & movedBy(other.property);
        if (!shared || (goal.property == Property::Custom && goal.name != other.name))
            return;
        if (unsigned left = movedBy(goal.property) & ~shared)
            goal.property = left == kAcross ? Property::ScaleX : Property::ScaleY;
        else
            isTaken = true;
    }
};

Tween::Tween(TweenTarget& target, TweenOptions options, std::vector<Goal> goals)
    : m_target(&target), m_targetLife(target.tweenOwner().lifeCell()), m_options(std::move(options)) {
    for (Goal& goal : goals)
        m_tracks.push_back({.goal = std::move(goal)});
}

Tween::~Tween() = default;

bool Tween::isDone() const {
    return m_isDone || !target();
}

const TweenTarget* Tween::target() const {
    return m_targetLife->living() ? m_target : nullptr;
}

void Tween::pause() {
    m_isPaused = true;
}

void Tween::resume() {
    m_isPaused = false;
}

// A tween that has begun keeps its curves and does not pass through begin again, so onStart is not
// called a second time. One still waiting has its delay counted as over and begins at the next
// advance.
void Tween::restart() {
    m_run = 0;
    m_time = 0;
    m_isPaused = false;
    m_isDone = false;
    if (m_hasBegun)
        show(0);
    else
        m_time = m_options.delay;
}

bool Tween::isBackwards() const {
    return m_options.thereAndBack && m_run % 2 == 1;
}

void Tween::stop() {
    m_isDone = true;
}

// With 0.1 s waited, 0.2 s to come and a delay of 0.25 s, the answer is about 0.05. The tolerance
// matches the one in advance, so both agree on the frame in which the tween begins.
double Tween::startsBefore(double seconds) const {
    return m_hasBegun || m_isPaused ? -1 : m_time + seconds - m_options.delay + kTolerance;
}

void Tween::takeOverFrom(Tween& running) const {
    // A tween that had no tracks to begin with is left alone, else the last check would stop it
    // though nothing was taken.
    if (!running.m_hasBegun || running.m_tracks.empty() || running.isDone())
        return;
    for (Track& track : running.m_tracks) {
        for (const Track& mine : m_tracks)
            track.yieldTo(mine.goal);
    }
    std::erase_if(running.m_tracks, [](const Track& track) { return track.isTaken; });
    if (running.m_tracks.empty())
        running.stop();
}

void Tween::begin() {
    m_hasBegun = true;
    // Time beyond the delay counts for the first run: 0.53 s against a delay of 0.5 s starts it at
    // 0.03.
    m_time = std::max(0.0, m_time - m_options.delay);
    call(m_options.onStart);
    if (isDone())
        return;
    for (Track& track : m_tracks) {
        const Goal& goal = track.goal;
        std::vector<double> values{goal.property == Property::Custom ? goal.get()
                                                                     : m_target->property(goal.property)};
        if (goal.through.empty())
            values.push_back(goal.to);
        values.insert(values.end(), goal.through.begin(), goal.through.end());
        track.way = Curve(std::move(values));
    }
}

void Tween::advance(double seconds) {
    if (isDone() || m_isPaused)
        return;
    m_time += seconds;
    if (!m_hasBegun) {
        if (m_time + kTolerance < m_options.delay)
            return;
        begin();
    }
    while (!isDone() && !m_isPaused) {
        if (m_time + kTolerance < m_options.seconds) {
            show(m_time / m_options.seconds);
            return;
        }
        // The rest carries over, so a long frame can finish several runs: 1 s at 0.4 s each
        // finishes two and shows the third halfway. It is stored before the callbacks, so that a
        // restart in one of them keeps its own time.
        m_time = std::max(0.0, m_time - m_options.seconds);
        finishRun();
        // When a run ends exactly now, this frame shows its end. The next run begins in the next frame.
        if (m_time <= kTolerance || m_options.seconds <= 0)
            return;
    }
}

void Tween::show(double progress) {
    double share = m_options.ease(isBackwards() ? 1 - progress : progress);
    for (std::size_t i = 0; i < m_tracks.size() && target(); ++i) {
        double value = m_tracks[i].way.at(share);
        m_tracks[i].set(*m_target, m_options.wholePixels ? std::round(value) : value);
    }
    call(m_options.onUpdate, share);
}

void Tween::finishRun() {
    for (std::size_t i = 0; i < m_tracks.size() && target(); ++i)
        m_tracks[i].set(*m_target, isBackwards() ? m_tracks[i].way.first() : m_tracks[i].way.last());
    call(m_options.onUpdate, isBackwards() ? 0.0 : 1.0);
    if (isDone())
        return;
    if (m_options.runs > 0 && m_run + 1 >= m_options.runs) {
        // Set before onComplete, so that a restart from there is not undone.
        m_isDone = true;
        call(m_options.onComplete);
        return;
    }
    ++m_run;
    call(m_options.onRepeat);
}

} // namespace engine
