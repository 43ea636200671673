/*
 * Shows a clipped window on a content container and moves that container against the scroll
 * position. Changes to items, size, bars or layout mark the layout as stale and book one pass
 * before the next frame; finishLayout() runs then, or earlier when somebody asks for limits or
 * pages. It measures the content and brings the position back within the limits. moveTo() is where
 * the position changes and the scroll event is raised, while touches and timed travel are handed
 * to m_motion.
 */
#include "engine/controls/ScrollContainer.h"

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/controls/ScrollBar.h"
#include "engine/controls/ScrollMotion.h"

namespace engine {

namespace {

// Where an item lies among the others. If it reports a size of its own, that counts, from its origin.
Rectangle placeOf(const DisplayObject& item) {
    constexpr double kRounding = 0.01;
    Rectangle drawn = item.matrix().apply(item.bounds());
    double width = item.width();
    double height = item.height();
    // Drawn bounds are preferred when the sizes agree, because they also tell where the item
    // begins: one at x = 50 that draws from 10 left of its origin starts at 40. One that reports
    // 200 but draws 120 counts from 50 to 250.
    bool isMeasured =
        std::abs(width - drawn.width) < kRounding && std::abs(height - drawn.height) < kRounding;
    return isMeasured ? drawn : Rectangle{item.x(), item.y(), width, height};
}

} // namespace

// Tells its container when items come, go or change their order.
class ScrollContainer::Content final : public Container {
public:
    explicit Content(ScrollContainer& owner) : m_owner(&owner) {}
    void forgetOwner() { m_owner = nullptr; }

protected:
    // Also catches items that are added or removed directly through content().
    void onChildrenChanged() override {
        if (m_owner)
            m_owner->itemsChanged();
    }

private:
    // A plain pointer, since a Ref would make container and content keep each other alive.
    // forgetOwner() clears it before it can dangle.
    ScrollContainer* m_owner;
};

ScrollContainer::ScrollContainer(double width, double height)
    : m_motion(std::make_unique<ScrollMotion>(*this)), m_content(make<Content>(*this)) {
    m_axes[0].view = width;
    m_axes[1].view = height;
    addChild(m_content);
    setClip(ownBounds());
    on(event::kTouch, [this](Event& event) { m_motion->touch(*event.data<Touch>()); });
    on(event::kRemovedFromStage, [this] {
        if (!isDisposed())
            m_motion->leaveStage();
    });
}

ScrollContainer::~ScrollContainer() {
    m_content->forgetOwner(); // Somebody may still hold the content.
}

void ScrollContainer::addItem(Ref<DisplayObject> item, int index) {
    m_content->addChild(std::move(item), index);
}

void ScrollContainer::removeItem(DisplayObject& item) {
    m_content->removeChild(item);
}

void ScrollContainer::removeItems() {
    m_content->removeChildren();
}

void ScrollContainer::disposeItems() {
    m_content->disposeChildren();
}

int ScrollContainer::itemCount() const {
    return m_content->childCount();
}

DisplayObject* ScrollContainer::itemAt(int index) const {
    return m_content->childAt(index);
}

Container& ScrollContainer::content() const {
    return *m_content;
}

void ScrollContainer::setLayout(Ref<Layout> layout) {
    m_layout = std::move(layout);
    itemsChanged();
}

// Arranges at once, also when no item came or went, as after an item has grown.
void ScrollContainer::relayout() {
    m_isLaidOut = false;
    finishLayout();
}

void ScrollContainer::setBars(Bars bars) {
    m_showsBars = bars;
    itemsChanged();
}

void ScrollContainer::setPixelSnap(bool snaps) {
    m_snapsToPixels = snaps;
    showPosition();
}

// A raw 10.4 is reported and shown as 10 under pixel snap, while the axis keeps 10.4.
Point ScrollContainer::scrollPosition() const {
    Point raw = position();
    return m_snapsToPixels ? Point{std::round(raw.x), std::round(raw.y)} : raw;
}

Point ScrollContainer::maxScroll() const {
    return {laidOut(Direction::Horizontal).max(), laidOut(Direction::Vertical).max()};
}

void ScrollContainer::setScrollPosition(Point position) {
    // A scroll handler may drop the last other reference; this one keeps the container alive until
    // the call ends.
    Ref<ScrollContainer> self(this);
    // The limits must be up to date before moveTo() clamps to them.
    finishLayout();
    moveTo(position);
    if (!m_isTelling)
        m_motion->forgetWay();
}

void ScrollContainer::scrollTo(Point position, double seconds) {
    Ref<ScrollContainer> self(this);
    finishLayout();
    if (m_isTelling && seconds <= 0) // A handler's correction must not end the drag that it corrects.
        moveTo(position);
    else
        m_motion->travel(position, seconds);
}

void ScrollContainer::scrollToPage(int page, double seconds, Direction direction) {
    // Starts from the present position, so that the other direction stays where it is.
    Point to = scrollPosition();
    (direction == Direction::Horizontal ? to.x : to.y) = laidOut(direction).pageStart(page);
    scrollTo(to, seconds);
}

int ScrollContainer::page(Direction direction) const {
    return laidOut(direction).page();
}

int ScrollContainer::pageCount(Direction direction) const {
    return laidOut(direction).pageCount();
}

void ScrollContainer::stopScrolling() {
    Ref<ScrollContainer> self(this);
    m_motion->stop();
}

bool ScrollContainer::isScrolling() const {
    return m_motion->isScrolling();
}

void ScrollContainer::resetPress() {
    m_motion->loseFinger();
}

double ScrollContainer::width() const {
    return matrix().apply(ownBounds()).width;
}

double ScrollContainer::height() const {
    return matrix().apply(ownBounds()).height;
}

void ScrollContainer::setWidth(double width) {
    // The view is kept in the container's own units: a width of 300 at a scale of 2 makes a view
    // of 150. The sign of a mirrored scale doesn't count, and a scale of 0 is not divided by.
    setView(Direction::Horizontal, scaleX() == 0 ? width : width / std::abs(scaleX()));
}

void ScrollContainer::setHeight(double height) {
    setView(Direction::Vertical, scaleY() == 0 ? height : height / std::abs(scaleY()));
}

DisplayObject* ScrollContainer::hit(Point local) {
    if (!ownBounds().contains(local))
        return nullptr;
    DisplayObject* child = m_motion->isScrolling() ? nullptr : Container::hit(local);
    // Empty places answer as the container itself, so that a drag can start between items.
    return child ? child : this;
}

Rectangle ScrollContainer::ownBounds() const {
    return {0, 0, m_axes[0].view, m_axes[1].view};
}

Size ScrollContainer::arrangeItems(Size view) {
    if (m_layout) {
        // A copy, because the layout may run code that adds or removes items while the span is in
        // use.
        const std::vector<Ref<DisplayObject>> items = m_content->children();
        return m_layout->arrange(items, view);
    }
    Size size;
    for (const Ref<DisplayObject>& item : m_content->children()) {
        Rectangle place = placeOf(*item);
        if (place.isEmpty()) // Nothing to see there yet.
            continue;
        // Measured from the origin to the farthest edges; what lies left of it or above adds
        // nothing.
        size = {std::max(size.width, place.right()), std::max(size.height, place.bottom())};
    }
    return size;
}

const ScrollAxis& ScrollContainer::laidOut(Direction direction) const {
    // To the caller it makes no difference that the layout was still waiting, so this function is const.
    const_cast<ScrollContainer*>(this)->finishLayout();
    return m_axes[static_cast<int>(direction)];
}

void ScrollContainer::setView(Direction direction, double length) {
    axis(direction).view = std::max(0.0, length);
    setClip(ownBounds());
    changed();
    itemsChanged();
}

void ScrollContainer::itemsChanged() {
    m_isLaidOut = false;
    // One booked pass serves any number of changes. Without an App none is booked, and the layout
    // waits until something calls finishLayout().
    if (m_isLayoutDue || isDisposed() || !Run::current().has<App>())
        return;
    m_isLayoutDue = true;
    App::instance().beforeDrawing(whileAlive([this] {
        // Cleared first, so that items changed during the layout can book another pass.
        m_isLayoutDue = false;
        finishLayout();
    }));
}

void ScrollContainer::finishLayout() {
    if (m_isLaidOut || isDisposed())
        return;
    // Set before arranging: an arrangeItems() that asks for limits or pages would otherwise come
    // back here without end. Items that change meanwhile clear it again.
    m_isLaidOut = true;
    Size size = arrangeItems(view());
    m_axes[0].content = size.width;
    m_axes[1].content = size.height;
    // Content that got shorter can leave the position beyond its end: 500 with a new limit of 300
    // becomes 300, and moveTo() raises the event for it.
    Point kept{m_axes[0].within(position().x), m_axes[1].within(position().y)};
    // Bars and hidden rows depend on the sizes too, so they are refreshed even if nothing moved.
    if (kept == position())
        showPosition();
    else
        moveTo(kept);
}

void ScrollContainer::moveTo(Point to) {
    Point before = scrollPosition();
    m_axes[0].position = m_axes[0].within(to.x);
    m_axes[1].position = m_axes[1].within(to.y);
    // Compares what is shown: with pixel snap, going from 10.1 to 10.4 changes the axis but raises
    // nothing.
    if (scrollPosition() == before)
        return;
    showPosition();
    // Puts the former value back instead of false, as a handler's correction comes through here
    // again while the outer event is still being raised.
    bool wasTelling = std::exchange(m_isTelling, true);
    raise(event::kScroll);
    m_isTelling = wasTelling;
}

void ScrollContainer::showPosition() {
    // Scrolled to 120, the content lies at -120.
    m_content->setPosition(Point{} - scrollPosition());
    if (m_layout && m_layout->hidesOutOfView)
        hideOutOfView();
    updateBars();
    onScrolled();
}

void ScrollContainer::hideOutOfView() {
    // In the content's coordinates, like the places of the items.
    Rectangle seen{scrollPosition().x, scrollPosition().y, m_axes[0].view, m_axes[1].view};
    for (const Ref<DisplayObject>& item : m_content->children()) {
        Rectangle place = placeOf(*item);
        // Without sideways scrolling, rows beside the view may slide in, and no scroll would show them again.
        const bool isBeside = m_axes[0].scrolls && (place.right() <= seen.x || place.x >= seen.right());
        // Written for each item on each pass, so visibility set elsewhere on an item doesn't last.
        // Touching the edge counts as out of view: with the view starting at 100, an item that
        // ends at 100 is hidden.
        item->setVisible(!isBeside && place.bottom() > seen.y && place.y < seen.bottom());
    }
}

bool ScrollContainer::hasBar(const ScrollAxis& axis) const {
    // A direction closed to the finger gets no bar, not even with Always.
    return m_showsBars != Bars::None && axis.scrolls && (m_showsBars == Bars::Always || axis.max() > 0);
}

void ScrollContainer::updateBars() {
    const bool hasBoth = hasBar(m_axes[0]) && hasBar(m_axes[1]);
    for (Direction direction : {Direction::Horizontal, Direction::Vertical}) {
        const ScrollAxis& along = axis(direction);
        // The comparison serves as an index: Horizontal gives 1, the vertical axis, and Vertical
        // gives 0.
        const ScrollAxis& across = m_axes[direction == Direction::Horizontal];
        Ref<ScrollBar>& bar = m_bars[static_cast<int>(direction)];
        // Made when first needed, then kept and just hidden. It is a child of the container and
        // not of the content, so it doesn't scroll along.
        if (!bar && hasBar(along)) {
            bar = make<ScrollBar>(direction);
            addChild(bar);
        }
        if (!bar)
            continue;
        bar->setVisible(hasBar(along));
        bar->show(along, across.view, hasBoth ? ScrollBar::End::Shared : ScrollBar::End::Free);
    }
}

} // namespace engine
