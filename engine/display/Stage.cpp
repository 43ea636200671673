/*
 * Passes events to the objects of one scene: the frame event to those in `m_frameListeners`, and
 * the news of being added or removed to a whole branch. Each time the receivers are gathered first
 * and called afterwards, since a listener may change the tree.
 */
#include "engine/display/Stage.h"

#include <algorithm>

namespace engine {

Stage::Stage(Size size, Ground ground) : m_size(size), m_ground(ground) {
    m_isStage = true;
}

Stage::~Stage() = default;

void Stage::frame(double seconds) {
    // The references keep the objects alive until their turn, even if an earlier listener drops
    // them.
    std::vector<Ref<DisplayObject>> listeners;
    std::erase_if(m_frameListeners, [&](const Ref<LifeCell>& cell) {
        auto* object = static_cast<DisplayObject*>(cell->object);
        // The object is gone, or another stage has listed it since; its `m_frameStage` must then
        // stay as it is.
        if (!object || object->m_frameStage != this)
            return true;
        if (object->m_hearsFrames && object->stage() == this) {
            listeners.emplace_back(object);
            return false;
        }
        // Forgetting the stage lets `hearFrames` list the object again later.
        object->m_frameStage = nullptr;
        return true;
    });
    for (const Ref<DisplayObject>& listener : listeners) {
        if (listener->stage() == this)
            listener->raise(event::kFrame, seconds);
    }
}

// An object that leaves and comes back between two frames still has its entry, so it isn't added
// twice.
void Stage::hearFrames(DisplayObject& object) {
    if (object.m_frameStage == this)
        return;
    object.m_frameStage = this;
    m_frameListeners.push_back(object.lifeCell());
}

void Stage::collectListeners(DisplayObject& object, std::string_view type, Objects& found) {
    if (object.hasListener(type))
        found.emplace_back(&object);
    if (!object.m_isContainer)
        return;
    for (const Ref<DisplayObject>& child : static_cast<Container&>(object).children())
        collectListeners(*child, type, found);
}

void Stage::raiseBelow(DisplayObject& top, std::string_view type) {
    Objects listeners;
    collectListeners(top, type, listeners);
    for (const Ref<DisplayObject>& listener : listeners) {
        // Another listener may have taken it away.
        if (listener->stage() == this)
            listener->raise(type);
    }
}

void Stage::raiseAdded(DisplayObject& top) {
    Stage* stage = top.stage();
    if (!stage)
        return;
    stage->listFrameListeners(top);
    stage->raiseBelow(top, event::kAddedToStage);
}

// Must run while `top` is still on the stage: without one, nobody is told.
void Stage::raiseRemoved(DisplayObject& top) {
    if (Stage* stage = top.stage())
        stage->raiseBelow(top, event::kRemovedFromStage);
}

void Stage::listFrameListeners(DisplayObject& object) {
    if (object.m_hearsFrames)
        hearFrames(object);
    if (!object.m_isContainer)
        return;
    for (const Ref<DisplayObject>& child : static_cast<Container&>(object).children())
        listFrameListeners(*child);
}

} // namespace engine
