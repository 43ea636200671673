/*
 * Moves timed items forward frame by frame and lets go of them when they are done. An advance
 * first moves everything but the tweens that start within this step, then begins those, and at the
 * end clears out finished and removed entries. Callbacks may add or remove items meanwhile: until
 * the outermost advance ends, entries keep their places, so removing one only empties it and
 * adding appends behind those being walked.
 */
#include "engine/base/FrameClock.h"

#include <algorithm>

#include "engine/base/Trace.h"

namespace engine {

namespace {
constexpr double kNextFrame = 0.01; // Up to here, a delay just means "not now".
constexpr double kTolerance = 1e-9; // Frames are fractions that never add up exactly.
} // namespace

DelayedCall::DelayedCall(double seconds, std::function<void()> callback)
    : m_left(seconds > kNextFrame ? seconds : 0), m_callback(std::move(callback)) {}

void DelayedCall::advance(double seconds) {
    if (std::exchange(m_skipsAdvance, false))
        return;
    m_left -= seconds;
    // Ten steps of 0.1 leave about 1.4e-16 of a delay of 1, not zero; without the tolerance the
    // call would come a frame late.
    if (m_isDone || m_left > kTolerance)
        return;
    m_isDone = true;
    // Moved out before the call, because the callback may cancel this very object, which would
    // otherwise destroy the function while it runs.
    std::function<void()> callback = std::move(m_callback);
    callback();
}

void DelayedCall::cancel() {
    m_isDone = true;
    m_callback = nullptr;
}

void DelayedCall::callNextFrame() {
    m_left = 0;
}

FrameClock::FrameClock() = default;

FrameClock::~FrameClock() {
    // Taken out of the clock first, because what their callbacks hold may remove other items as it goes.
    std::vector<Item> last = std::move(m_items);
    m_items.clear();
}

void FrameClock::add(Ref<Animatable> item) {
    if (!item || contains(*item))
        return;
    // Must come before the item is moved away in the next line. The plain pointer stays valid
    // because the entry's Ref holds the object.
    Tween* tween = dynamic_cast<Tween*>(item.get());
    m_items.push_back({std::move(item), tween});
}

void FrameClock::remove(const Animatable& item) {
    auto found =
        std::find_if(m_items.begin(), m_items.end(), [&](const Item& i) { return i.animatable == &item; });
    if (found == m_items.end())
        return;
    // Holds the object until the entry is emptied or erased, so whatever its destruction sets off
    // finds the list already in order.
    Item removed = std::exchange(*found, {});
    if (m_advances == 0)
        m_items.erase(found);
}

bool FrameClock::contains(const Animatable& item) const {
    return std::any_of(m_items.begin(), m_items.end(), [&](const Item& i) { return i.animatable == &item; });
}

std::size_t FrameClock::count() const {
    return std::count_if(m_items.begin(), m_items.end(),
                         [](const Item& i) { return i.animatable && !i.animatable->isDone(); });
}

Ref<DelayedCall> FrameClock::delay(double seconds, std::function<void()> callback) {
    Ref<DelayedCall> call = make<DelayedCall>(seconds, std::move(callback));
    add(call);
    return call;
}

Ref<DelayedCall> FrameClock::wait(double seconds) {
    Ref<DelayedCall> call = delay(seconds, [] {});
    // Between advances, the next one also covers time from before this call, so it is skipped.
    // During an advance, the new call already misses the current round, and skipping another would
    // make it late.
    if (m_advances == 0)
        call->skipAdvance();
    return call;
}

Ref<Tween> FrameClock::tween(TweenTarget& target, TweenOptions options, std::vector<Goal> goals) {
    Ref<Tween> tween = make<Tween>(target, std::move(options), std::move(goals));
    add(tween);
    return tween;
}

void FrameClock::stopTweens(const TweenTarget& target) {
    for (const Item& item : m_items) {
        if (item.tween && item.tween->target() == &target)
            item.tween->stop();
    }
}

void FrameClock::stopTweensBelow(const TweenTarget& root) {
    for (const Item& item : m_items) {
        const TweenTarget* target = item.tween ? item.tween->target() : nullptr;
        // Climbs from the tween's target towards the top; it ends at the root, which counts as
        // well, or at null when the target lies elsewhere.
        while (target && target != &root)
            target = target->tweenParent();
        if (target)
            item.tween->stop();
    }
}

void FrameClock::advance(double seconds) {
    if (!m_isRunning)
        return;
    // A callback may drop the last outside Ref to this clock.
    Ref<FrameClock> self(this);
    seconds *= m_speed;
    ++m_advances;
    std::vector<Item> starting;
    // The count is taken once, so items that callbacks append wait for the next advance.
    for (std::size_t i = 0, count = m_items.size(); i < count; ++i) {
        // A copy, not a reference: an add in a callback can reallocate the vector, and a remove
        // can empty the entry while its object is still running.
        Item item = m_items[i];
        if (!item.animatable || item.animatable->isDone())
            continue;
        if (item.tween && item.tween->startsBefore(seconds) >= 0)
            starting.push_back(std::move(item));
        else
            guarded("frame clock", [&] { item.animatable->advance(seconds); });
    }
    startTweens(starting, seconds);
    // With nested advances, only the outermost may shift entries, since the others still walk by
    // index.
    if (--m_advances == 0)
        dropDone();
}

// Tweens begin after all others have moved: one that ends in this frame has then completed before the next
// one takes its properties over.
void FrameClock::startTweens(std::vector<Item>& starting, double seconds) {
    // Larger values go first; equal ones keep the order in which they were added.
    std::stable_sort(starting.begin(), starting.end(), [&](const Item& a, const Item& b) {
        return a.tween->startsBefore(seconds) > b.tween->startsBefore(seconds);
    });
    for (const Item& item : starting) {
        // The callback of another tween may have removed it meanwhile.
        if (item.tween->isDone() || !contains(*item.tween))
            continue;
        for (const Item& other : m_items) {
            if (other.tween && other.tween != item.tween && other.tween->target() == item.tween->target())
                item.tween->takeOverFrom(*other.tween);
        }
        guarded("frame clock", [&] { item.tween->advance(seconds); });
    }
}

void FrameClock::dropDone() {
    // Destroyed last, because what their callbacks hold may remove other items as it goes.
    std::vector<Item> done;
    std::erase_if(m_items, [&](const Item& item) {
        bool isDone = !item.animatable || item.animatable->isDone();
        if (isDone)
            done.push_back(item);
        // By now no advance is counted, so a remove set off by a destructor would erase at once,
        // in the middle of this pass; the copies put that off until it is over.
        return isDone;
    });
}

} // namespace engine
