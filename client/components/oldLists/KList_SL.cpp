/*
 * Lays records out in pages side by side and lets a finger turn or drag them. `buildWindow` keeps
 * items for the current page and its neighbours; it runs on `update`, when a slide ends, and when
 * a finger stops one. A touch goes from `onFingerDown` through `onFingerMove`, where `m_drag`
 * fixes the axis, to `onFingerUp`, which may change the page. `settle` then slides the pages to
 * where `m_pageIndex` belongs.
 */
#include "client/components/oldLists/KList_SL.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "client/utils/Hooks.h"
#include "engine/app/App.h"

namespace client::oldLists {

using engine::Point;

namespace {

constexpr double kSettleSeconds = 0.5;

} // namespace

KList_SL::KList_SL(int width, int height)
    : FingerMoveContainer(width, height),
      m_window(add<ClippedSprite>({})),
      m_pages(m_window->add<KSprite_SL>({})),
      m_dispRect{0, 0, static_cast<double>(width), static_cast<double>(height)} {
    // Gives `m_takeItem` a maker from the start; `takeItem` can't call an empty function.
    SetSkinClass<KListItemBase_SL>();
    on(engine::event::kRemovedFromStage, whileAlive([this] {
           // Off the stage nobody hears the finger lift, so pages that it drags or holds come to rest now.
           if (std::exchange(m_drag, Drag::None) != Drag::None || m_settling)
               settle();
       }));
}

int KList_SL::pageTotal() const {
    // Rounds up: 21 records at 10 a page give (21 + 9) / 10 = 3 pages, and no records give 0.
    return (static_cast<int>(m_records.size()) + pageSize - 1) / pageSize;
}

void KList_SL::update() {
    // Everything goes back first, because `buildWindow` would keep an item whose data equals the
    // record and not draw it again.
    for (const Item& shown : std::exchange(m_items, {}))
        giveBack(*shown.item);
    if (m_pageIndex >= pageTotal()) { // There are fewer pages than before.
        stopSettling();
        // With no records `pageTotal` is 0, and the index must stay at 0, not fall to -1.
        m_pageIndex = std::max(0, pageTotal() - 1);
        m_pages->setPosition({-m_pageIndex * kPageWidth, 0});
    }
    buildWindow();
}

void KList_SL::ChangePage(int index) {
    // Set before `settle`, which reads it for the target. Listeners hear of the page when the
    // slide starts, not when it ends.
    m_pageIndex = index;
    settle();
    tell(onPageChange);
}

void KList_SL::SetXY(double x, double y) {
    setPosition({x, y});
    setDispRect({0, 0, width(), height()});
}

void KList_SL::setDispRect(const engine::Rectangle& rect) {
    m_dispRect = rect;
    m_window->setClip(rect);
}

std::vector<Ref<KListItemBase_SL>> KList_SL::items() const {
    std::vector<Ref<KListItemBase_SL>> items;
    for (const Item& shown : m_items)
        items.push_back(shown.item);
    return items;
}

Value KList_SL::removeItemAt(int index) {
    if (index < 0 || index >= static_cast<int>(m_records.size()))
        throw std::out_of_range("removeItemAt " + std::to_string(index) + " 索引超出范围");
    const Value removed = Value::list({m_records[index]});
    m_records.remove(index);
    std::erase_if(m_items, [index](Item& shown) {
        if (shown.index == index)
            giveBack(*shown.item);
        return shown.index == index;
    });
    // The comparison counts as 0 or 1: after record 3 is removed, an item for record 5 becomes 4
    // and one for record 2 stays.
    for (Item& shown : m_items)
        shown.index -= shown.index > index;
    return removed;
}

Value KList_SL::removeItem(const Value& record) {
    const auto found = std::ranges::find(m_records.items(), record);
    return found == m_records.items().end()
               ? Value()
               : removeItemAt(static_cast<int>(found - m_records.items().begin()));
}

void KList_SL::updateItemAt(int index, const Value& shown) {
    const auto item = std::ranges::find(m_items, index, &Item::index);
    if (item != m_items.end())
        item->item->setData(shown);
}

void KList_SL::addItemAt(const Value& record, int index) {
    const int count = static_cast<int>(m_records.size());
    // A negative index appends and one beyond the end is cut back: with 4 records, -1 and 9 both
    // give place 4.
    const int place = index < 0 ? count : std::min(index, count);
    m_records.insert(place, record);
    for (Item& shown : m_items)
        shown.index += shown.index >= place;
    // The item has no position among the pages yet; `buildWindow` is what gives items theirs.
    m_items.push_back({takeItem(), place});
    m_items.back().item->setData(record);
}

void KList_SL::onFingerDown(const engine::Touch& touch) {
    FingerMoveContainer::onFingerDown(touch);
    m_drag = Drag::None;
    // The tween is stopped but `m_settling` stays set. That tells `onFingerUp` to settle even
    // after a mere tap, and keeps `buildWindow` from moving pages that the finger holds.
    if (m_settling) {
        m_settling->stop();
        buildWindow(); // The next swipe may begin at once, and needs the pages beside the new one.
    }
}

void KList_SL::onFingerMove(const engine::Touch& touch) {
    if (m_drag != Drag::None)
        return FingerMoveContainer::onFingerMove(touch);
    // The base's up handler only records the point, so here it makes `getDownToUpPoint` measure
    // the way so far.
    FingerMoveContainer::onFingerUp(touch);
    const double x = std::trunc(std::abs(getDownToUpPoint().x));
    const double y = std::trunc(std::abs(getDownToUpPoint().y));
    // The longer way wins once it passes `MOVE_RANGE`: 30 across and 26 down is horizontal, while
    // 30 and 30 decides nothing yet.
    if (y > MOVE_RANGE && y > x)
        m_drag = Drag::Vertical;
    else if (x > MOVE_RANGE && x > y)
        m_drag = Drag::Horizontal;
}

void KList_SL::onFingerUp(const engine::Touch& touch) {
    FingerMoveContainer::onFingerUp(touch);
    const Drag drag = std::exchange(m_drag, Drag::None);
    // A cancelled touch counts as no way, so the pages slide back. A way to the right is positive
    // and leads to the page before: from page 2, 161 goes to page 1, and 160 returns to page 2.
    const double way = touch.isCancelled ? 0 : std::trunc(getDownToUpPoint().x);
    if (drag == Drag::Horizontal && way > PAGE_RANGE && m_pageIndex > 0)
        ChangePage(m_pageIndex - 1);
    else if (drag == Drag::Horizontal && way < -PAGE_RANGE && m_pageIndex < pageTotal() - 1)
        ChangePage(m_pageIndex + 1);
    else if (drag != Drag::None || m_settling) // A tap may have stopped the pages on their way.
        settle();
}

void KList_SL::onMove(Point step) {
    // Moves the pages inside the window, along the chosen axis alone; the list itself stays where
    // it is.
    m_pages->setPosition(m_pages->position() +
                         (m_drag == Drag::Horizontal ? Point{step.x, 0} : Point{0, step.y}));
}

engine::DisplayObject* KList_SL::hit(Point local) {
    engine::DisplayObject* item = FingerMoveContainer::hit(local);
    return item || !m_dispRect.contains(local) ? item : this; // A short page can be swiped below its end.
}

void KList_SL::onDispose() {
    for (const Item& shown : std::exchange(m_items, {}))
        giveBack(*shown.item);
}

void KList_SL::buildWindow() {
    // The old items are set aside and matched to records by value, so a record still in the window
    // keeps its item undrawn. An item changed by `updateItemAt` no longer matches its record and
    // is replaced.
    std::vector<Item> before = std::exchange(m_items, {});
    const int count = static_cast<int>(m_records.size());
    for (int page = std::max(0, m_pageIndex - 1); page <= m_pageIndex + 1; ++page) {
        double y = 0;
        for (int index = page * pageSize; index < std::min(count, (page + 1) * pageSize); ++index) {
            const Value record = m_records[index];
            const auto known =
                std::ranges::find_if(before, [&](const Item& shown) { return shown.item->data() == record; });
            Ref<KListItemBase_SL> item;
            if (known == before.end()) {
                item = takeItem();
                item->setData(record);
            } else {
                item = known->item;
                // A matched item is used up, so two equal records get an item each.
                before.erase(known);
            }
            m_items.push_back({item, index});
            item->view().setPosition({kPageWidth * page, y});
            m_pages->addChild(Ref<KSprite_SL>(&item->view()));
            y += item->view().height();
        }
    }
    for (const Item& left : before)
        giveBack(*left.item);
    if (!m_settling && m_drag == Drag::None) // The page may be shorter than before.
        m_pages->setY(std::clamp(m_pages->y(), lowestY(), 0.0));
}

Ref<KListItemBase_SL> KList_SL::takeItem() {
    Ref<KListItemBase_SL> item = m_takeItem();
    item->active();
    // `clear` drops the handler when an item goes back, so it is set at each taking.
    item->onClickHandler =
        whileAlive([this](KListItemBase_SL& clicked, const std::string& type) { onClick(clicked, type); });
    return item;
}

// The item is cleared before the pool gets it, so the next taker finds no old record, handler or
// pressed look.
void KList_SL::giveBack(KListItemBase_SL& item) {
    item.view().removeFromParent();
    item.clear();
    Pool::curr().FreeItem(Ref<KListItemBase_SL>(&item));
}

void KList_SL::onClick(const KListItemBase_SL& item, const std::string& clickType) {
    // Relies on each item that can still report a click being in `m_items`; those that leave it
    // lose their handler in `giveBack`.
    const auto clicked =
        std::ranges::find(m_items, &item, [](const Item& shown) { return shown.item.get(); });
    m_selectIndex = clicked->index;
    // The handler gets a `Value` of its own, since it may call `update`, which empties the item's
    // data while the handler still runs.
    tell(onClickItemHandler, m_selectIndex, Value(item.data()), clickType);
}

void KList_SL::settle() {
    stopSettling();
    // Page 2 rests at x = -1280. The height is kept as far as the new page's length allows.
    const Point to{-m_pageIndex * kPageWidth, std::clamp(m_pages->y(), lowestY(), 0.0)};
    engine::TweenOptions options{.seconds = kSettleSeconds, .ease = engine::ease::linear};
    options.onComplete = whileAlive([this] {
        // Must be null before `buildWindow`, which brings the height into range only for pages at
        // rest.
        m_settling = nullptr;
        buildWindow();
    });
    m_settling = engine::App::instance().gameClock().tween(
        *m_pages, std::move(options), {{engine::Property::X, to.x}, {engine::Property::Y, to.y}});
}

void KList_SL::stopSettling() {
    if (const Ref<engine::Tween> settling = std::exchange(m_settling, nullptr))
        settling->stop();
}

// How far up the current page may go: items 500 high in a window of 350 give -150, and items 300
// high give 0, so a short page stays at the top.
double KList_SL::lowestY() const {
    double length = 0;
    for (const Item& shown : m_items) {
        if (shown.index / pageSize == m_pageIndex)
            length += shown.item->view().height();
    }
    return std::min(0.0, m_dispRect.height - length);
}

} // namespace client::oldLists
