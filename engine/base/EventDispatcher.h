#pragma once

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Living.h"

namespace engine {

using Listener = std::function<void(Event&)>;
using ListenerId = int;

// Raises events to its listeners, in the order in which they were added. A listener added during a
// dispatch waits for the next one; a removed one is skipped; what a listener throws is traced.
class EventDispatcher : public Living {
public:
    // Bind the callback with `whileAlive`: it then goes away with its owner, also out of this list.
    template <class F>
    ListenerId on(std::string_view type, Bound<F> callback) {
        Ref<LifeCell> owner = callback.life;
        return addListener(type, wrap(std::move(callback)), std::move(owner), Repeat::Always);
    }
    template <class F>
    ListenerId on(std::string_view type, F callback) {
        return addListener(type, wrap(std::move(callback)), nullptr, Repeat::Always);
    }
    // Heard once, then removed.
    template <class F>
    ListenerId once(std::string_view type, Bound<F> callback) {
        Ref<LifeCell> owner = callback.life;
        return addListener(type, wrap(std::move(callback)), std::move(owner), Repeat::Once);
    }
    template <class F>
    ListenerId once(std::string_view type, F callback) {
        return addListener(type, wrap(std::move(callback)), nullptr, Repeat::Once);
    }

    void off(ListenerId id);
    void off(std::string_view type); // All listeners of this type.
    bool hasListener(std::string_view type) const;

    void raise(Event& event);
    void raise(std::string_view type, std::any data = {});
    void raiseBubbling(std::string_view type, std::any data = {});
    // Raises the event on these in turn, not on the parents. Returns how many heard it until it was stopped.
    static std::size_t raiseAlong(Event& event, std::span<const Ref<EventDispatcher>> way);

protected:
    EventDispatcher();
    ~EventDispatcher() override;

    // The next object that a bubbling event reaches; display objects answer with their parent.
    virtual EventDispatcher* bubbleParent() const { return nullptr; }
    // Tells a subclass that the first listener of a type came, or the last one went.
    virtual void onListening(std::string_view type, bool isListening);
    void takeApart() override;

private:
    enum class Repeat { Always, Once };
    struct Entry;

    // Listeners may leave out the event when they don't need it.
    template <class F>
    static Listener wrap(F callback) {
        if constexpr (std::is_invocable_v<F, Event&>)
            return callback;
        else
            return [callback = std::move(callback)](Event&) { callback(); };
    }
    ListenerId addListener(std::string_view type, Listener listener, Ref<LifeCell> owner, Repeat repeat);
    void callListeners(Event& event);
    // Silences the listeners that the test picks, and drops them as soon as nobody walks the list.
    void remove(const std::function<bool(const Entry&)>& isMeant);
    void dropSilent();

    std::vector<Ref<Entry>> m_listeners;
    ListenerId m_lastId = 0;
    int m_walks = 0;
    bool m_hasSilent = false;    // Silent entries leave once nobody walks the list.
    std::size_t m_nextSweep = 8; // At this many listeners, look for those whose owners are gone.
};

} // namespace engine
