#pragma once

#include <array>
#include <memory>

#include "engine/controls/Layout.h"
#include "engine/controls/Pressable.h"
#include "engine/controls/ScrollAxis.h"
#include "engine/display/Container.h"
#include "engine/display/SlicedImage.h"

namespace engine {

class ScrollBar;
class ScrollMotion;

// A window on content that can be larger than it. Raises "scroll" on every change of position, and for
// every "scrollStart" exactly one "scrollComplete", also after a stop or a cut-off drag. While it moves, a
// touch stops it and reaches no item.
class ScrollContainer : public Container, public Pressable {
public:
    enum class Bars { None, Auto, Always };

    ScrollContainer(double width, double height);
    ~ScrollContainer() override;

    // Items are separate from the container's own children, which stay where they are. Without a layout items
    // keep their places. One that leaves, however it does, makes the others close up.
    void addItem(Ref<DisplayObject> item, int index = kTop);
    void removeItem(DisplayObject& item);
    void removeItems();
    void disposeItems();
    int itemCount() const;
    DisplayObject* itemAt(int index) const;
    Container& content() const;
    void setLayout(Ref<Layout> layout);
    Layout* layout() const { return m_layout.get(); }
    void relayout(); // Items that came or went are placed by themselves, once, before the frame is drawn.

    // For the player's finger; code may scroll in both directions.
    void setScrolls(Direction direction, bool scrolls) { axis(direction).scrolls = scrolls; }
    void setBars(Bars bars);
    void setPageSnap(Direction direction, bool snaps) { axis(direction).snaps = snaps; }
    void setPixelSnap(bool snaps);

    // Reading limits or pages first finishes the layout. The content never moves beyond its limits.
    Point scrollPosition() const;
    Point maxScroll() const;
    // Ends a motion under way, unless a finger drags or has caught the content, or a handler of "scroll"
    // corrects the position.
    void setScrollPosition(Point position);
    // Raises nothing when the content stands there already.
    void scrollTo(Point position, double seconds);
    void scrollToPage(int page, double seconds, Direction direction = Direction::Horizontal);
    int page(Direction direction = Direction::Horizontal) const;
    int pageCount(Direction direction = Direction::Horizontal) const;
    void stopScrolling();
    bool isScrolling() const;

    void resetPress() override;
    double width() const override;
    double height() const override;
    void setWidth(double width) override;
    void setHeight(double height) override;
    DisplayObject* hit(Point local) override;
    Rectangle ownBounds() const override;

protected:
    Size view() const { return {m_axes[0].view, m_axes[1].view}; }
    // Places the items in a view of this size and returns the size of the whole content.
    virtual Size arrangeItems(Size view);
    // Called after each layout and each change of position, before "scroll" is raised.
    virtual void onScrolled() {}
    void hideOutOfView();

private:
    friend class ScrollMotion;
    class Content;

    ScrollAxis& axis(Direction direction) { return m_axes[static_cast<int>(direction)]; }
    const ScrollAxis& laidOut(Direction direction) const;
    Point position() const { return {m_axes[0].position, m_axes[1].position}; }
    void setView(Direction direction, double length);
    void itemsChanged();
    void finishLayout();
    void moveTo(Point position);
    void showPosition();
    bool hasBar(const ScrollAxis& axis) const;
    void updateBars();

    std::array<ScrollAxis, 2> m_axes;
    std::unique_ptr<ScrollMotion> m_motion;
    Ref<Content> m_content;
    Ref<Layout> m_layout;
    std::array<Ref<ScrollBar>, 2> m_bars;
    Bars m_showsBars = Bars::None;
    bool m_snapsToPixels = false;
    bool m_isLaidOut = true;
    bool m_isLayoutDue = false; // Before the next frame is drawn.
    bool m_isTelling = false;   // "scroll", whose handlers may correct the position.
};

} // namespace engine
