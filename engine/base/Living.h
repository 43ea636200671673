#pragma once

#include "engine/base/Ref.h"

namespace engine {

class Living;

// A weak link: null once its object is gone. Not locked, like the object itself.
struct LifeCell final : RefCounted {
    Living* object = nullptr;
};

// A callback that falls silent once its owner is disposed or gone.
template <class F>
struct Bound {
    Ref<LifeCell> life;
    F callback;

    template <class... Args>
        requires std::is_invocable_v<const F&, Args...>
    void operator()(Args&&... args) const;
};

// Something with an end: callbacks bound to it with `whileAlive` never run after `dispose`.
// Create these with `make` or as a service of the Run, never on the stack.
class Living : public RefCounted {
public:
    // Safe twice, and from the object's own callbacks. Memory goes with the last Ref.
    void dispose();
    bool isDisposed() const { return m_disposed; }

    template <class F>
    Bound<F> whileAlive(F callback) {
        return {lifeCell(), std::move(callback)};
    }
    Ref<LifeCell> lifeCell();

protected:
    Living() = default;
    ~Living() override;

    // For what lies outside the object: called once, before the engine takes the object apart.
    virtual void onDispose() {}
    // The engine's own classes release children, tweens and listeners here; call the base.
    virtual void takeApart() {}

private:
    Ref<LifeCell> m_life;
    bool m_disposed = false;
};

template <class F>
template <class... Args>
    requires std::is_invocable_v<const F&, Args...>
void Bound<F>::operator()(Args&&... args) const {
    Ref<Living> owner = life->object;  // Keeps the owner until the callback returns.
    if (owner && !owner->isDisposed())
        callback(std::forward<Args>(args)...);
}

}  // namespace engine
