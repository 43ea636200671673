/*
 * Shows a long run of records one page of rows at a time. `showRecords` takes the count, works out
 * the pages and the page in view, and ends in `updateItems`, which fits the number of rows to the
 * page and has the subclass fill each one. A turn of the page comes through `setPageIndex` and
 * ends there too. Rows stay and are filled anew, so `fillItem` must set whatever can differ
 * between two records.
 */
#include "client/components/PagedList.h"

#include <algorithm>

#include "client/components/EmptyNote.h"
#include "client/components/Pictures.h"
#include "client/components/ScrollHint.h"

namespace client {

namespace {

constexpr double kLabelGap = 6;
constexpr double kHintInset = 10;
constexpr double kGlyphGap = -5;

Ref<engine::Button> turnButton(std::string_view name) {
    auto button = make<GameButton>(kCommon["list/" + std::string(name)]);
    button->setName(std::string(name));
    return button;
}

} // namespace

PagedList::PagedList(const Shape& shape) : VScrollList(shape.area.width, shape.area.height) {
    const engine::Rectangle& area = shape.area;
    p_pageItemCount = shape.pageSize;
    p_scrollContainer->setPosition({area.x, area.y});
    p_scrollContainer->setScrolls(engine::Direction::Horizontal, false);
    p_scrollContainer->setLayout(make<engine::VerticalLayout>(shape.gap));
    addArrows(area);

    auto label = make<TextureLabel>(kCommon.atlas(), "digits/", "", kGlyphGap);
    label->setBgTexture(kCommon["list/page"]);
    label->setHorizontalAlign(engine::HAlign::Center);
    label->setName("page");
    createPageLabel(label, area.x + (area.width - label->width()) / 2, area.y + area.height + kLabelGap);
    label->setVisible(false);

    m_emptyNote = addEmptyNote(*this, area, shape.whenEmpty);
    m_emptyNote->setVisible(false);
}

PagedList::~PagedList() = default;

void PagedList::showRecords(int count, Page page) {
    m_count = std::max(0, count);
    // Rounds up: with 20 to a page, 40 records give 39 / 20 + 1 = 2 pages and 41 give 3. An empty
    // list still has one page, so the index 0 stays valid.
    p_pageCount = m_count == 0 ? 1 : (m_count - 1) / p_pageItemCount + 1;
    // With `Same`, index 4 becomes 2 when only three pages are left.
    p_pageIndex = page == Page::First ? 0 : std::min(p_pageIndex, p_pageCount - 1);
    if (page == Page::First)
        p_scrollContainer->setScrollPosition({});
    setPagingVisible(true);
    updatePageControl();
    updatePageLabel();
    updateItems();
}

int PagedList::rowCount() const {
    // The last page may be short: 45 records at 20 a page leave 45 - 40 = 5 rows on page index 2.
    return std::clamp(m_count - p_pageIndex * p_pageItemCount, 0, p_pageItemCount);
}

void PagedList::setPageIndex(int value) {
    const int before = p_pageIndex;
    VScrollList::setPageIndex(value);
    // Compares the index itself, not `value`, so the rows are filled again only if the base class
    // has really moved.
    if (p_pageIndex != before)
        updateItems();
}

void PagedList::updateItems() {
    const int rows = rowCount();
    // Takes rows off the end, so those that stay keep their index.
    while (p_scrollContainer->itemCount() > rows)
        p_scrollContainer->removeItem(*p_scrollContainer->itemAt(p_scrollContainer->itemCount() - 1));
    for (int row = 0; row < rows; ++row) {
        const Ref<engine::DisplayObject> item = getItem(row);
        if (!item->parent())
            p_scrollContainer->addItem(item, row);
        fillItem(*item, p_pageIndex * p_pageItemCount + row);
    }
    // `rowCount` can be overridden: a subclass that shows rows without records gets no note.
    m_emptyNote->setVisible(m_count == 0 && rows == 0);
}

void PagedList::setPagingVisible(bool isVisible) {
    p_pageControl->setVisible(isVisible);
    p_pageLabel->setVisible(isVisible);
    // Only hides the note. Whether it shows again is for `updateItems` to decide.
    if (!isVisible)
        m_emptyNote->setVisible(false);
}

void PagedList::addArrows(const engine::Rectangle& area) {
    const double middle = area.x + area.width / 2;
    createVScrollControl(upperScrollHint(), lowerScrollHint(), middle, area.y + kHintInset, middle,
                         area.y + area.height - kHintInset);
    const Ref<engine::Button> left = turnButton("previousPage");
    const double y = area.y + (area.height - left->height()) / 2;
    const double leftX = std::max(0.0, area.x - left->width());
    // Mirrors the left arrow: with x 24, width 592 and an arrow 40 wide, the left one stands at 0
    // and the right one at 24 + 592 + 24 - 40 = 600.
    const double rightX = area.x + area.width + (area.x - leftX) - left->width();
    createPageControl(left, turnButton("nextPage"), leftX, y, rightX, y);
}

} // namespace client
