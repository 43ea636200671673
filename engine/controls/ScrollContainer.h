#pragma once

#include <memory>

#include "engine/controls/Layout.h"
#include "engine/display/Container.h"
#include "engine/display/SlicedImage.h"

namespace engine {

// A window on content that can be larger than it. Raises "scroll" on every change of position, and for
// every "scrollStart" exactly one "scrollComplete", also after a stop or a cut-off drag.
class ScrollContainer : public Container {
public:
    enum class Bars { None, Auto, Always };

    ScrollContainer(double width, double height);
    ~ScrollContainer() override;

    // Items are separate from the container's own parts. Without a layout they keep their places.
    void addItem(Ref<DisplayObject> item, int index = kTop);
    void removeItem(DisplayObject& item);
    void removeItems();
    void disposeItems();
    int itemCount() const;
    DisplayObject* itemAt(int index) const;
    Container& content() const;
    void setLayout(Ref<Layout> layout);
    Layout* layout() const;
    void leaveOutOfLayout(DisplayObject& item);  // It keeps its place, but still counts for the size.
    void relayout();                             // Else this happens once, before the frame is drawn.

    void setScrolls(Direction direction, bool scrolls);
    void setBars(Bars bars);
    void setPageSnap(Direction direction, bool snaps);
    void setPixelSnap(bool snaps);

    // Reading limits or pages first finishes the layout. There are no rubber edges.
    Point scrollPosition() const;
    Point maxScroll() const;
    void setScrollPosition(Point position);
    void scrollTo(Point position, double seconds);
    void scrollToPage(int page, double seconds, Direction direction = Direction::Horizontal);
    int page(Direction direction = Direction::Horizontal) const;
    int pageCount(Direction direction = Direction::Horizontal) const;
    void stopScrolling();
    bool isScrolling() const;

    double width() const override;
    double height() const override;
    void setWidth(double width) override;
    void setHeight(double height) override;
    void draw(Painter& painter) override;

protected:
    void takeApart() override;

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

}  // namespace engine
