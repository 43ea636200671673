#include "engine/controls/SelectList.h"

#include "engine/display/Touch.h"

namespace engine {

namespace {

// A button inside a row is tapped for itself.
bool isOnControlInside(const Touch& touch, const DisplayObject& row) {
    for (DisplayObject* next = touch.target; next && next != &row; next = next->parent()) {
        if (dynamic_cast<Pressable*>(next))
            return true;
    }
    return false;
}

} // namespace

SelectList::SelectList(double width, double height, MakeRow makeRow, double gap)
    : ScrollContainer(width, height), m_makeRow(std::move(makeRow)) {
    setScrolls(Direction::Horizontal, false);
    setLayout(make<VerticalLayout>(gap));
    layout()->hidesOutOfView = true;
    on(event::kTouch, [this](Event& event) { onTouch(*event.data<Touch>()); });
    on(event::kScrollStart, [this] { m_pressed = nullptr; });
}

SelectList::~SelectList() = default;

void SelectList::setData(std::vector<Value> data) {
    Ref<SelectList> self(this);
    m_pressed = nullptr;
    disposeItems();
    m_data = std::move(data);
    for (const Value& row : m_data)
        addItem(m_makeRow(row));
    setScrollPosition({});
    setSelectedIndex(-1);
}

void SelectList::setSelectedIndex(int index) {
    if (index < 0 || index >= static_cast<int>(m_data.size()))
        index = -1;
    if (std::exchange(m_selected, index) != index)
        raise(event::kChange);
}

void SelectList::resetPress() {
    m_pressed = nullptr;
    ScrollContainer::resetPress();
}

void SelectList::onTouch(const Touch& touch) {
    if (touch.phase == TouchPhase::Began) {
        m_pressed = rowUnder(touch);
    } else if (touch.phase == TouchPhase::Ended) {
        Ref<DisplayObject> pressed = std::exchange(m_pressed, nullptr);
        if (pressed && !touch.isCancelled && pressed->bounds().contains(touch.positionIn(*pressed)))
            setSelectedIndex(content().indexOf(*pressed));
    }
}

DisplayObject* SelectList::rowUnder(const Touch& touch) const {
    for (const Ref<DisplayObject>& row : content().children()) {
        if (touch.beganIn(*row))
            return isOnControlInside(touch, *row) ? nullptr : row.get();
    }
    return nullptr;
}

} // namespace engine
