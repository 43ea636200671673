/*
 * Keeps listeners in the order they were added and calls them when an event is raised, on this
 * object alone or also along its parents. Removal works in two steps: `remove` silences entries,
 * and `dropSilent` takes them out of the list once no walk is under way, so `callListeners` can go
 * by index while listeners add, remove or raise. `onListening` hears when a type gets its first
 * listener and loses its last.
 */
#include "engine/base/EventDispatcher.h"

#include <algorithm>

#include "engine/base/Trace.h"

namespace engine {

struct EventDispatcher::Entry final : RefCounted {
    ListenerId id = 0;
    std::string type;
    Listener listener;
    Ref<LifeCell> owner;
    Repeat repeat = Repeat::Always;
    bool isSilent = false;

    bool isOwnerGone() const { return owner && !owner->living(); }
    bool isHeard() const { return !isSilent && !isOwnerGone(); }
};

EventDispatcher::EventDispatcher() = default;
EventDispatcher::~EventDispatcher() = default;

void EventDispatcher::onListening(std::string_view, bool) {}

ListenerId EventDispatcher::addListener(std::string_view type, Listener listener, Ref<LifeCell> owner,
                                        Repeat repeat) {
    if (isDisposed())
        return 0;
    // Entries of dead owners are swept out only when the list has reached a mark, which then moves
    // to twice what is left, at least 8: 20 left set it to 40. So most additions need no sweep.
    if (m_listeners.size() >= m_nextSweep) {
        remove([](const Entry& entry) { return entry.isOwnerGone(); });
        m_nextSweep = std::max<std::size_t>(8, m_listeners.size() * 2);
    }
    // Asked before the entry joins the list, or it would find itself.
    bool isFirst = !hasListener(type);
    Ref<Entry> entry = make<Entry>();
    entry->id = ++m_lastId;
    entry->type = type;
    entry->listener = std::move(listener);
    entry->owner = std::move(owner);
    entry->repeat = repeat;
    m_listeners.push_back(entry);
    if (isFirst)
        onListening(type, true);
    return entry->id;
}

void EventDispatcher::off(ListenerId id) {
    remove([id](const Entry& entry) { return entry.id == id; });
}

void EventDispatcher::off(std::string_view type) {
    remove([type](const Entry& entry) { return entry.type == type; });
}

bool EventDispatcher::hasListener(std::string_view type) const {
    return std::any_of(m_listeners.begin(), m_listeners.end(),
                       [type](const Ref<Entry>& entry) { return entry->type == type && entry->isHeard(); });
}

void EventDispatcher::remove(const std::function<bool(const Entry&)>& isMeant) {
    std::vector<std::string> types;
    for (const Ref<Entry>& entry : m_listeners) {
        if (entry->isSilent || !isMeant(*entry))
            continue;
        entry->isSilent = true;
        m_hasSilent = true;
        if (std::find(types.begin(), types.end(), entry->type) == types.end())
            types.push_back(entry->type);
    }
    if (types.empty())
        return;
    dropSilent();
    // The types were copied, as the entries may be destroyed by now.
    for (const std::string& type : types) {
        if (!hasListener(type))
            onListening(type, false);
    }
}

void EventDispatcher::dropSilent() {
    // The end of the outermost walk calls this again.
    if (m_walks > 0 || !m_hasSilent)
        return;
    m_hasSilent = false;
    // Destroyed after the list is in order, as what a listener holds may remove other listeners here.
    std::vector<Ref<Entry>> silent;
    std::erase_if(m_listeners, [&](const Ref<Entry>& entry) {
        if (entry->isSilent)
            silent.push_back(entry);
        return entry->isSilent;
    });
}

void EventDispatcher::raise(Event& event) {
    event.m_target = this;
    if (!event.m_bubbles) {
        callListeners(event);
        return;
    }
    // Collects the parents first, because a listener may take this object off its parent.
    std::vector<Ref<EventDispatcher>> way;
    // The Refs also keep each parent alive until its turn.
    for (EventDispatcher* next = this; next; next = next->bubbleParent())
        way.emplace_back(next);
    raiseAlong(event, way);
}

// Counts the objects reached, with or without listeners. An event stopped on the way still
// finishes the object it is at, as the test comes between objects.
std::size_t EventDispatcher::raiseAlong(Event& event, std::span<const Ref<EventDispatcher>> way) {
    std::size_t heard = 0;
    for (const Ref<EventDispatcher>& next : way) {
        if (event.m_stopped)
            break;
        if (!event.m_target)
            event.m_target = next.get();
        next->callListeners(event);
        ++heard;
    }
    return heard;
}

void EventDispatcher::raise(std::string_view type, std::any data) {
    if (m_listeners.empty())
        return; // True for most display objects, most of the time.
    Event event(type, std::move(data));
    raise(event);
}

// Has no early return for an empty list, since a parent may be listening.
void EventDispatcher::raiseBubbling(std::string_view type, std::any data) {
    Event event(type, std::move(data), true);
    raise(event);
}

void EventDispatcher::callListeners(Event& event) {
    if (m_listeners.empty())
        return;
    Ref<EventDispatcher> self(this); // A listener may drop the last Ref.
    event.m_current = this;
    // Counts instead of flagging, because a listener may raise another event on this same object.
    ++m_walks;
    // Those added meanwhile come after `count`; none leaves the list while it is walked.
    for (std::size_t i = 0, count = m_listeners.size(); i < count; ++i) {
        // Held by a Ref of its own, as a listener added meanwhile may move the list's storage.
        Ref<Entry> entry = m_listeners[i];
        if (entry->type != event.type() || !entry->isHeard())
            continue;
        // Taken off before the call, so that a raise from inside the listener cannot run it twice.
        if (entry->repeat == Repeat::Once)
            off(entry->id);
        guarded(event.type(), [&] { entry->listener(event); });
    }
    --m_walks;
    dropSilent();
}

void EventDispatcher::takeApart() {
    remove([](const Entry&) { return true; });
    Living::takeApart();
}

} // namespace engine
