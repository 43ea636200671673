/*
 * Keeps children in drawing order, bottom first, and answers touches, bounds and drawing by going
 * through that list. The list holds the references, while each child points back to its parent
 * with a plain pointer, so adding and removing must keep the two in step. Listeners run in the
 * middle of these steps and may change the tree, which is why children are held by an extra
 * reference and looked up again afterwards. Changes of the list end in changed() and then
 * onChildrenChanged().
 */
#include "engine/display/Container.h"

#include <algorithm>
#include <cassert>

#include "engine/display/Painter.h"
#include "engine/display/Stage.h"

namespace engine {

namespace {
// An empty object must not stretch its parent to where it happens to stand.
bool hasExtent(const Rectangle& r) {
    return r.width > 0 || r.height > 0;
}
} // namespace

Container::Container() {
    m_isContainer = true;
}

Container::~Container() {
    // A child may outlive us through another reference, and its parent pointer would then dangle.
    for (const Ref<DisplayObject>& child : m_children)
        child->m_parent = nullptr;
}

void Container::addChild(Ref<DisplayObject> child, int index) {
    if (!child)
        return;
    // A loop in the tree would keep walks up the parents, such as root(), from ending.
    assert(!isBelow(*child) && "an object cannot hold itself");
    if (child->m_parent == this) {
        setChildIndex(*child, index);
        return;
    }
    child->removeFromParent();
    if (child->m_parent) // A listener has already put it elsewhere.
        return;
    place(child, index);
    child->m_parent = this;
    Stage::raiseAdded(*child);
}

void Container::place(Ref<DisplayObject> child, int index) {
    const int end = childCount();
    const int at = index < 0 || index > end ? end : index;
    m_children.insert(m_children.begin() + at, std::move(child));
    changed();
    onChildrenChanged();
}

void Container::removeChild(DisplayObject& child) {
    if (child.m_parent != this)
        return;
    // Erasing may drop the last reference, yet the child is still written to after that.
    Ref<DisplayObject> kept(&child);
    // The event goes out while the child is still in the tree. If a listener removes it again,
    // that inner call skips the event and does the removal, and this one then finds no index.
    if (!child.m_isLeaving) {
        child.m_isLeaving = true;
        Stage::raiseRemoved(child);
        child.m_isLeaving = false;
    }
    const int index = indexOf(child); // A listener may have removed it already.
    if (index < 0)
        return;
    m_children.erase(m_children.begin() + index);
    child.m_parent = nullptr;
    changed();
    onChildrenChanged();
}

void Container::removeChildren() {
    // From the top, because `indexOf` searches from there.
    const std::vector<Ref<DisplayObject>> children = m_children;
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        removeChild(**child);
}

void Container::disposeChildren() {
    const std::vector<Ref<DisplayObject>> children = m_children;
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        (*child)->dispose();
}

void Container::setChildIndex(DisplayObject& child, int index) {
    const int from = indexOf(child);
    if (from < 0)
        return;
    const int last = childCount() - 1;
    const int to = index < 0 || index > last ? last : index;
    const auto begin = m_children.begin();
    // With A B C D, moving from 1 to 3 gives A C D B; the others keep their order.
    if (from < to)
        std::rotate(begin + from, begin + from + 1, begin + to + 1);
    else if (to < from)
        std::rotate(begin + to, begin + from, begin + from + 1);
    else
        return;
    changed();
    onChildrenChanged();
}

DisplayObject* Container::childAt(int index) const {
    return index >= 0 && index < childCount() ? m_children[index].get() : nullptr;
}

DisplayObject* Container::child(std::string_view name) const {
    for (const Ref<DisplayObject>& child : m_children) {
        if (child->name() == name)
            return child.get();
    }
    return nullptr;
}

int Container::indexOf(const DisplayObject& child) const {
    if (child.m_parent != this)
        return -1;
    // The last one is taken off most often.
    for (int i = childCount() - 1; i >= 0; --i) {
        if (m_children[i].get() == &child)
            return i;
    }
    return -1;
}

void Container::setReportedSize(double width, double height) {
    m_reported = {width, height};
}

double Container::width() const {
    return m_reported.width < 0 ? DisplayObject::width() : m_reported.width;
}

double Container::height() const {
    return m_reported.height < 0 ? DisplayObject::height() : m_reported.height;
}

DisplayObject* Container::hit(Point local) {
    const Stage* stage = this->stage();
    for (int i = childCount() - 1; i >= 0; --i) {
        // A child that the stage refuses doesn't end the search: the next one below gets its
        // chance.
        DisplayObject* found = m_children[i]->hitFromParent(local);
        if (found && (!stage || stage->takesTouches(*found)))
            return found;
    }
    return nullptr;
}

Rectangle Container::ownBounds() const {
    // s_now is raised before measuring, so a later change is stamped with at least m_boundsAt.
    // Measured at 2, changed at 2: 2 < 2 fails and the children are measured again.
    if (m_changedAt < m_boundsAt)
        return m_bounds;
    const std::uint64_t at = ++s_now;
    Rectangle all;
    for (const Ref<DisplayObject>& child : m_children) {
        const Rectangle own = child->clippedBounds();
        if (hasExtent(own))
            all = hasExtent(all) ? around(all, child->matrix().apply(own)) : child->matrix().apply(own);
    }
    m_bounds = all;
    m_boundsAt = at;
    return all;
}

void Container::draw(Painter& painter) {
    for (const Ref<DisplayObject>& child : m_children)
        painter.child(*child);
}

void Container::takeApart() {
    // The children leave the stage together and alive, so that each of them is told.
    removeFromParent();
    disposeChildren();
    m_reported = {-1, -1};
    DisplayObject::takeApart();
}

} // namespace engine
