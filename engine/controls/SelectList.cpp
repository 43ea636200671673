/*
 * Shows a long list with few row objects. onScrolled works out which indexes are in view, moves
 * the other rows to m_spareRows and has fillRow build or reuse a row for each new index. A touch
 * notes the row under it, and lifting inside that row selects it, unless scrolling or resetPress
 * has cleared m_pressed meanwhile.
 */
#include "engine/controls/SelectList.h"

#include "engine/display/Touch.h"

namespace engine {

namespace {

// A tap on a button inside a row doesn't select the row.
bool isOnControlInside(const Touch& touch, const DisplayObject& row) {
    for (DisplayObject* next = touch.target; next && next != &row; next = next->parent()) {
        if (dynamic_cast<Pressable*>(next))
            return true;
    }
    return false;
}

} // namespace

SelectList::SelectList(double width, double height, double rowHeight, MakeRow makeRow)
    : ScrollContainer(width, height), m_rowHeight(rowHeight), m_makeRow(std::move(makeRow)) {
    setScrolls(Direction::Horizontal, false);
    on(event::kTouch, [this](Event& event) { onTouch(*event.data<Touch>()); });
    on(event::kScrollStart, [this] { m_pressed = -1; });
}

SelectList::~SelectList() = default;

void SelectList::setFlow(Flow flow) {
    m_flow = flow;
    setScrolls(Direction::Horizontal, flow == Flow::InPages);
    setScrolls(Direction::Vertical, flow == Flow::Down);
    setPageSnap(Direction::Horizontal, flow == Flow::InPages);
    dropRows();
    relayout();
}

void SelectList::setData(std::vector<Value> data) {
    // Keeps the list alive while handlers run, even if one drops the last other reference.
    Ref<SelectList> self(this);
    m_data = std::move(data);
    m_pressed = -1;
    dropRows();
    relayout();
    setScrollPosition({});
    if (std::exchange(m_selected, -1) != -1)
        raise(event::kChange);
}

void SelectList::setSelectedIndex(int index) {
    if (index < 0 || index >= static_cast<int>(m_data.size()))
        index = -1;
    if (index == m_selected)
        return;
    // m_selected changes first, because fillRow compares with it. From 2 to 5, rows 2 and 5 are
    // filled again; one out of view gets its new look when it scrolls in, and -1 has no row.
    int before = std::exchange(m_selected, index);
    for (int changed : {before, index}) {
        if (m_rows.contains(changed))
            fillRow(changed);
    }
    raise(event::kChange);
}

void SelectList::refresh() {
    dropRows();
    onScrolled();
}

void SelectList::resetPress() {
    m_pressed = -1;
    ScrollContainer::resetPress();
}

Size SelectList::arrangeItems(Size view) {
    if (m_flow == Flow::Down)
        return {view.width, m_data.size() * m_rowHeight};
    // Ten rows at four a page make ceil(2.5), so three pages.
    return {std::ceil(static_cast<double>(m_data.size()) / rowsAPage()) * view.width, view.height};
}

void SelectList::onScrolled() {
    const bool isDown = m_flow == Flow::Down;
    const double from = isDown ? scrollPosition().y : scrollPosition().x;
    const double length = isDown ? view().height : view().width;
    const double step = isDown ? m_rowHeight : view().width;
    const int rowsAStep = isDown ? 1 : rowsAPage();
    // Down, with rows of 50, a view of 120 and a position of 75, first is 1 and end is ceil(195 /
    // 50) = 4. With 4 rows a page and a width of 300, a position of 450 shows rows 4 to 11.
    const int first = static_cast<int>(from / step) * rowsAStep;
    const int end = std::min(static_cast<int>(m_data.size()),
                             static_cast<int>(std::ceil((from + length) / step)) * rowsAStep);
    // Rows that left the view come first, because their objects are used for the new rows.
    std::erase_if(m_rows, [&](const auto& row) {
        if (row.first >= first && row.first < end)
            return false;
        m_spareRows.push_back(row.second);
        return true;
    });
    for (int index = first; index < end; ++index) {
        if (!m_rows.contains(index))
            fillRow(index);
    }
    // They stay children of the content, hidden until fillRow takes them.
    for (const Ref<DisplayObject>& row : m_spareRows)
        row->setVisible(false);
}

int SelectList::rowsAPage() const {
    // At least one even in a very low view, since callers divide by it.
    return std::max(1, static_cast<int>(view().height / m_rowHeight));
}

void SelectList::dropRows() {
    // Backwards, so that each object is used for its old place again.
    for (auto row = m_rows.rbegin(); row != m_rows.rend(); ++row)
        m_spareRows.push_back(std::move(row->second));
    m_rows.clear();
}

void SelectList::fillRow(int index) {
    // For a new index this puts in an empty entry, which has to go again if m_makeRow gives no
    // row.
    Ref<DisplayObject> old = m_rows[index];
    if (!old && !m_spareRows.empty()) {
        old = std::move(m_spareRows.back());
        m_spareRows.pop_back();
    }
    Ref<DisplayObject> row = m_makeRow(old, m_data[index], index == m_selected);
    if (old && old != row)
        old->dispose();
    if (!row) {
        m_rows.erase(index);
        return;
    }
    m_rows[index] = row;
    // In pages, index 9 at four a page lies on page 9 / 4 = 2, in row 9 % 4 = 1.
    if (m_flow == Flow::Down)
        row->setY(index * m_rowHeight);
    else
        row->setPosition({index / rowsAPage() * view().width, index % rowsAPage() * m_rowHeight});
    row->setVisible(true);
    if (row->parent() != &content())
        content().addChild(row);
}

void SelectList::onTouch(const Touch& touch) {
    if (touch.phase == TouchPhase::Began) {
        m_pressed = rowUnder(touch);
    } else if (touch.phase == TouchPhase::Ended) {
        int pressed = std::exchange(m_pressed, -1);
        if (!touch.isCancelled && pressed >= 0 && m_rows.contains(pressed) &&
            m_rows[pressed]->bounds().contains(touch.positionIn(*m_rows[pressed])))
            setSelectedIndex(pressed);
    }
}

int SelectList::rowUnder(const Touch& touch) const {
    for (const auto& [index, row] : m_rows) {
        if (row && touch.beganIn(*row))
            return isOnControlInside(touch, *row) ? -1 : index;
    }
    return -1;
}

} // namespace engine
