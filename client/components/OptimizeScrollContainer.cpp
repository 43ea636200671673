#include "client/components/OptimizeScrollContainer.h"

#include <cmath>

#include "client/managers/sound/SoundManager.h"
#include "client/utils/Hooks.h"

namespace client {

namespace {

constexpr double kTapSlop = 15; // Device pixels.

} // namespace

OptimizeScrollContainer::OptimizeScrollContainer(double width, double height)
    : ScrollContainer(width, height) {
    content().on(engine::event::kTouch, [this](engine::Event& event) {
        if (m_isCheckChildTouch)
            onItemTouch(*event.data<engine::Touch>());
    });
}

OptimizeScrollContainer::~OptimizeScrollContainer() = default;

void OptimizeScrollContainer::playClickSound() {
    SoundManager::instance().play(SoundManager::kClickSound);
}

engine::DisplayObject* OptimizeScrollContainer::hit(engine::Point local) {
    engine::DisplayObject* target = ScrollContainer::hit(local);
    engine::DisplayObject* item = target == this && takesTapsWhileMoving ? Container::hit(local) : nullptr;
    return item ? item : target;
}

void OptimizeScrollContainer::onScrolled() {
    if (m_manageVisibility)
        hideOutOfView();
    if (onRangeChanged)
        onRangeChanged();
}

void OptimizeScrollContainer::onItemTouch(const engine::Touch& touch) {
    if (touch.phase == engine::TouchPhase::Began) {
        playClickSound();
        m_touchStart = touch.position;
        m_mayBeTap = true;
        return;
    }
    engine::Point way = touch.position - m_touchStart;
    if (std::abs(way.x) > kTapSlop || std::abs(way.y) > kTapSlop || touch.isCancelled)
        m_mayBeTap = false;
    if (touch.phase != engine::TouchPhase::Ended || !std::exchange(m_mayBeTap, false))
        return;
    Ref<engine::DisplayObject> item = itemOf(touch);
    stopScrolling();
    if (item)
        tell(onChildTouch, *item, touch);
}

Ref<engine::DisplayObject> OptimizeScrollContainer::itemOf(const engine::Touch& touch) const {
    engine::DisplayObject* item = touch.target;
    while (item && item->parent() != &content())
        item = item->parent();
    return item;
}

} // namespace client
