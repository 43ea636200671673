#pragma once

#include <functional>
#include <vector>

#include "engine/base/Living.h"
#include "engine/base/Tween.h"

namespace engine {

// A call that waits on a frame clock.
class DelayedCall final : public Animatable {
public:
    DelayedCall(double seconds, std::function<void()> callback);

    void advance(double seconds) override;
    bool isDone() const override { return m_isDone; }
    void cancel();
    void callNextFrame(); // Due at the next advance, whatever was left to wait.
    void skipAdvance() { m_skipsAdvance = true; }

private:
    double m_left;
    std::function<void()> m_callback;
    bool m_isDone = false;
    bool m_skipsAdvance = false;
};

// Moves everything that goes by seconds: tweens, delayed calls, animations. There are two, one for the
// game scene and one for the overlay. What is added during an advance starts with the next one.
class FrameClock final : public RefCounted {
public:
    FrameClock();
    ~FrameClock() override;

    void add(Ref<Animatable> item); // Adding twice changes nothing.
    void remove(const Animatable& item);
    bool contains(const Animatable& item) const;

    // Never runs inside this call: up to 0.01 means the next frame.
    Ref<DelayedCall> delay(double seconds, std::function<void()> callback);
    // Done after so many seconds from now. The next advance tells how long the last frame took, which may
    // have been slow; a delay counts it, too.
    Ref<DelayedCall> wait(double seconds);
    // A tween that starts at once.
    Ref<Tween> tween(TweenTarget& target, TweenOptions options, std::vector<Goal> goals);
    // Ends them without completion; delayed calls stay.
    void stopTweens(const TweenTarget& target);
    void stopTweensBelow(const TweenTarget& root); // Of the target and its whole subtree.

    double speed() const { return m_speed; } // 1 or 2.
    void setSpeed(double speed) { m_speed = speed; }
    bool isRunning() const { return m_isRunning; }
    void start() { m_isRunning = true; }
    void stop() { m_isRunning = false; }
    std::size_t count() const;

    void advance(double seconds);

private:
    struct Item {
        Ref<Animatable> animatable; // Null once it was removed.
        Tween* tween;               // The same, if it is one.
    };
    void startTweens(std::vector<Item>& starting, double seconds);
    void dropDone();

    std::vector<Item> m_items;
    int m_advances = 0; // How many advances run now. Meanwhile the items keep their places.
    double m_speed = 1;
    bool m_isRunning = true;
};

} // namespace engine
