#pragma once

#include <vector>

#include "engine/display/DisplayObject.h"
#include "engine/display/Drawn.h"

namespace engine {

// A display object that holds others, drawn in their order.
class Container : public DisplayObject {
public:
    static constexpr int kTop = -1;

    Container();
    ~Container() override;

    // Takes the child from its old parent. A child that is here only changes its place: no stage events.
    void addChild(Ref<DisplayObject> child, int index = kTop);
    // Makes a child and puts it on top: `add<Quad>({10, 20}, 100, 50, kBlack)`.
    template <class T, class... Args>
    Ref<T> add(Point position, Args&&... args) {
        Ref<T> child = make<T>(std::forward<Args>(args)...);
        child->setPosition(position);
        addChild(child);
        return child;
    }
    void removeChild(DisplayObject& child); // Nothing happens when it is no child of ours.
    void removeChildren();
    void disposeChildren();
    void setChildIndex(DisplayObject& child, int index);

    int childCount() const { return static_cast<int>(m_children.size()); }
    DisplayObject* childAt(int index) const; // Null beyond either end.
    DisplayObject* child(std::string_view name) const;
    int indexOf(const DisplayObject& child) const; // -1 when it is no child of ours.
    const std::vector<Ref<DisplayObject>>& children() const { return m_children; }

    // What layouts and scrolling are told instead of the measured size; -1 is "as measured".
    void setReportedSize(double width, double height);
    double width() const override;
    double height() const override;

    DisplayObject* hit(Point local) override;
    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

protected:
    // A child has come, gone or changed its place among the others.
    virtual void onChildrenChanged() {}
    void takeApart() override;

private:
    friend class Painter;

    void place(Ref<DisplayObject> child, int index);

    std::vector<Ref<DisplayObject>> m_children;
    Size m_reported{-1, -1};
    mutable Rectangle m_bounds;
    mutable std::uint64_t m_boundsAt = 0;
    Drawn m_drawn;
};

} // namespace engine
