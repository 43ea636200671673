#pragma once

#include <utility>

#include "engine/base/Living.h"

namespace engine {

// Anything that a frame clock moves on.
class Animatable : public Living {
public:
    virtual void advance(double seconds) = 0;
    // A clock lets go of what is done.
    virtual bool isDone() const { return isDisposed(); }
};

template <class F>
class ClockPlayer final : public Animatable {
public:
    explicit ClockPlayer(Bound<F> advance) : m_advance(std::move(advance)) {}

    void advance(double seconds) override { m_advance(seconds); }
    bool isDone() const override { return isDisposed() || !m_advance.life->living(); }

private:
    Bound<F> m_advance;
};

// Lets a frame clock move an object without keeping it alive. Takes a callback that is bound to the object
// with `whileAlive`.
template <class F>
Ref<Animatable> clockPlayer(Bound<F> advance) {
    return make<ClockPlayer<F>>(std::move(advance));
}

} // namespace engine
