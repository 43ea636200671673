/*
 * Turns the pages of a list by sliding its rows out and in again. A button or a swipe reaches
 * onTurnLeft or onTurnRight, which call setPageIndex unless rows are still sliding out; that
 * starts the slide, stores the new index and updates the page control and label. Each row slides
 * by tweens held in m_async, so a new turn or the end of the list can drop them together.
 * m_slidingOut counts the rows still on their way out, and the last of them allows turning again.
 */
#include "client/components/VScrollList.h"

#include <algorithm>

#include "client/components/ScrollHint.h"
#include "engine/app/App.h"

namespace client {

namespace {

constexpr double kSlideOutSeconds = 0.2;
constexpr double kSecondsBetween = 0.05;
constexpr double kSlideInSeconds = 0.3;
constexpr double kSwipeInches = 0.3; // Of the last touch move: a flick turns the page, a slow drag doesn't.

// A swipe must not count as a tap on the row on which it began.
void endPress(engine::DisplayObject* touched, const engine::DisplayObject& list) {
    // Climbs from the touched object to the list, which itself is left out; the null check ends
    // the climb when the list isn't among the parents.
    for (; touched && touched != &list; touched = touched->parent()) {
        if (auto* pressed = dynamic_cast<engine::Pressable*>(touched))
            pressed->resetPress();
    }
}

} // namespace

VScrollList::VScrollList(double scrollWidth, double scrollHeight)
    : p_scrollContainer(add<OptimizeScrollContainer>({}, scrollWidth, scrollHeight)) {}

VScrollList::~VScrollList() = default;

Ref<engine::DisplayObject> VScrollList::getItem(int index) {
    // The vector grows on demand, and skipped places stay null: index 4 on an empty list makes
    // five places, the first four without an item. The index must not be negative.
    if (index >= static_cast<int>(p_items.size()))
        p_items.resize(index + 1);
    if (!p_items[index])
        p_items[index] = createItem(index);
    return p_items[index];
}

// Without an override a place stays null; the loops over p_items skip such places, and getItem
// asks again the next time.
Ref<engine::DisplayObject> VScrollList::createItem(int) {
    return nullptr;
}

void VScrollList::setPageIndex(int value) {
    // With a page count of 0 no value passes. p_pageIndex starts at 0, so a first call with 0
    // returns here too and leaves the control and the label untouched.
    if (value == p_pageIndex || value < 0 || value > p_pageCount - 1)
        return;
    p_scrollContainer->stopScrolling();
    // The direction comes from comparing with the old index, so this must run before p_pageIndex
    // changes.
    showFlipPage(value > p_pageIndex);
    p_pageIndex = value;
    if (p_pageControl)
        updatePageControl();
    if (p_pageLabel)
        updatePageLabel();
}

void VScrollList::showFlipPage(bool isRight) {
    m_async.dispose(); // Rows that still slide from the last turn must not end this one.
    m_slidingOut = 0;
    for (const Ref<engine::DisplayObject>& item : p_items) {
        // The counter also gives each row its order: three items get 0, 1 and 2 and so start after
        // 0, 0.05 and 0.1 seconds, and the counter ends at 3.
        if (item)
            flipItem(*item, m_slidingOut++, isRight);
    }
    // Without items no slide would ever end and clear the flag, so it must stay false then.
    p_isTweening = m_slidingOut > 0;
}

void VScrollList::flipItem(engine::DisplayObject& item, int order, bool isRight) {
    // Turning right, rows leave to the left, to -611 by default, and come back in from the
    // container's right edge. Turning left swaps the two.
    double out = -p_flipPageWidth;
    double in = p_scrollContainer->width();
    if (!isRight)
        std::swap(out, in);
    auto onOut = [this, &item, in] {
        // The last row to leave allows the next turn and scrolls back to the top, while rows are
        // still sliding in.
        if (--m_slidingOut == 0) {
            p_isTweening = false;
            p_scrollContainer->setScrollPosition({p_scrollContainer->scrollPosition().x, 0});
        }
        item.setX(in);
        slide(item, 0, {.seconds = kSlideInSeconds, .ease = engine::ease::easeOutBack});
    };
    // A turn can begin while rows are still sliding in from the last one, so each row is put back
    // to its place first.
    item.setX(0);
    slide(item, out, {.seconds = kSlideOutSeconds, .delay = kSecondsBetween * order, .onComplete = onOut});
}

void VScrollList::slide(engine::DisplayObject& item, double x, engine::TweenOptions options) {
    // The caller's callback is taken out first, because the one that replaces it needs the tween,
    // which exists only once the clock has made it.
    auto next = std::exchange(options.onComplete, {});
    Ref<engine::Tween> tween =
        engine::App::instance().gameClock().tween(item, std::move(options), {{engine::Property::X, x}});
    m_async.addTween(tween);
    // The callback holds a plain pointer: a Ref kept within the tween's own options would keep the
    // tween alive for good.
    tween->options().onComplete = [this, tween = tween.get(), next = std::move(next)] {
        m_async.removeObject(*tween);
        if (next)
            next();
    };
}

void VScrollList::onTurnLeft() {
    // Only this check blocks a turn during the slide out; a direct call of setPageIndex breaks the
    // slide off and starts another. On page 0 this asks for -1, which setPageIndex refuses.
    if (!p_isTweening)
        setPageIndex(p_pageIndex - 1);
}

void VScrollList::onTurnRight() {
    if (!p_isTweening)
        setPageIndex(p_pageIndex + 1);
}

void VScrollList::createVScrollControl(Ref<engine::DisplayObject> topControl,
                                       Ref<engine::DisplayObject> bottomControl, double xTop, double yTop,
                                       double xBottom, double yBottom) {
    p_vScrollControl = add<VScrollControl>({}, std::move(topControl), std::move(bottomControl));
    p_vScrollControl->updatePosition(xTop, yTop, xBottom, yBottom);
    followScrolling(*p_vScrollControl, *p_scrollContainer, engine::Direction::Vertical);
}

void VScrollList::createPageControl(Ref<engine::Button> leftControl, Ref<engine::Button> rightControl,
                                    double xLeft, double yLeft, double xRight, double yRight) {
    p_pageControl = add<PageControl>({}, std::move(leftControl), std::move(rightControl));
    p_pageControl->onLeft = [this] { onTurnLeft(); };
    p_pageControl->onRight = [this] { onTurnRight(); };
    p_pageControl->updatePosition(xLeft, yLeft, xRight, yRight);
    // No page before and none after, until updatePageControl knows better.
    p_pageControl->setState(0);
    p_scrollContainer->on(engine::event::kTouch, whileAlive([this](engine::Event& event) {
                              onSwipe(*event.data<engine::Touch>());
                          }));
}

void VScrollList::onSwipe(const engine::Touch& touch) {
    // At 160 dots per inch this is 48 pixels.
    const double far = kSwipeInches * engine::App::instance().options().dotsPerInch;
    if (touch.phase == engine::TouchPhase::Began) {
        // Clears the last touch's move, so that a tap without any move can't turn the page.
        p_movePoint = {};
    } else if (touch.phase == engine::TouchPhase::Moved) {
        p_movePoint = touch.position - touch.previous; // In device pixels, as `far` is.
        if (std::abs(p_movePoint.x) > far)
            endPress(touch.target, *p_scrollContainer);
    } else if (!touch.isCancelled) {
        // Only the last move counts: with a limit of 48, moves of 60 and then 5 turn nothing. A
        // finger going right brings the page before.
        if (p_movePoint.x > far)
            onTurnLeft();
        else if (p_movePoint.x < -far)
            onTurnRight();
    }
}

void VScrollList::updatePageControl() {
    bool hasPageBefore = p_pageIndex > 0;
    bool hasPageAfter = p_pageIndex < p_pageCount - 1;
    // Of three pages, the first gives 2, the middle one 3 and the last one 1.
    p_pageControl->setState(hasPageBefore + 2 * hasPageAfter);
}

void VScrollList::createPageLabel(Ref<TextureLabel> pageLabel, double x, double y) {
    p_pageLabel = std::move(pageLabel);
    p_pageLabel->setPosition({x, y});
    addChild(p_pageLabel);
}

void VScrollList::updatePageLabel() {
    // The index counts from 0 and the text from 1: index 2 of 5 pages gives "3l5".
    p_pageLabel->setText(std::to_string(p_pageIndex + 1) + 'l' + std::to_string(p_pageCount));
}

void VScrollList::onDispose() {
    // The tweens go first, because their callbacks refer to the items without owning them.
    m_async.dispose();
    p_scrollContainer->dispose();
    // p_items is emptied before the items are disposed of, so it never holds a disposed one.
    for (const Ref<engine::DisplayObject>& item : std::exchange(p_items, {})) {
        if (item)
            item->dispose();
    }
}

} // namespace client
