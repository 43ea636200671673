#pragma once

#include "engine/base/Ref.h"

namespace engine {

class Living;

// A weak link to an object. Not locked, like the object itself.
struct LifeCell final : RefCounted {
    Living* object = nullptr; // Null once it is gone.
    Living* living() const;   // Null also once it is disposed.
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
    // May be called twice, and from the object's own callbacks. The last Ref frees the memory.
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
    // Here a class lets go of what it holds, such as children and listeners; call the base.
    virtual void takeApart() {}

private:
    Ref<LifeCell> m_life;
    bool m_disposed = false;
};

inline Living* LifeCell::living() const {
    return object && !object->isDisposed() ? object : nullptr;
}

template <class F>
template <class... Args>
requires std::is_invocable_v<const F&, Args...>
void Bound<F>::operator()(Args&&... args) const {
    if (Ref<Living> owner = life->living()) // Keeps the owner until the callback returns.
        callback(std::forward<Args>(args)...);
}

} // namespace engine
