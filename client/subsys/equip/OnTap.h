#pragma once

#include <functional>

#include "client/managers/sound/SoundManager.h"
#include "engine/display/DisplayObject.h"
#include "engine/display/Touch.h"

namespace client::equip {

// For pictures that are no buttons: a touch that began on it has ended.
inline void onTap(engine::DisplayObject& object, std::function<void()> handler) {
    object.on(engine::event::kTouch, [handler = std::move(handler)](engine::Event& event) {
        const engine::Touch& touch = *event.data<engine::Touch>();
        if (touch.phase != engine::TouchPhase::Ended || touch.isCancelled)
            return;
        SoundManager::instance().play(SoundManager::kClickSound);
        handler();
    });
}

} // namespace client::equip
