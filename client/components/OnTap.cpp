#include "client/components/OnTap.h"

#include "client/components/GameButton.h"
#include "client/managers/sound/SoundManager.h"
#include "engine/display/Touch.h"

namespace client {

void onTap(engine::DisplayObject& object, std::function<void()> tapped) {
    object.on(engine::event::kTouch, [&object, tapped = std::move(tapped)](const engine::Event& event) {
        const engine::Touch& touch = *event.data<engine::Touch>();
        if (touch.phase != engine::TouchPhase::Ended || touch.isCancelled ||
            !object.bounds().contains(touch.positionIn(object)))
            return;
        if (!dynamic_cast<GameButton*>(touch.target)) // A button clicks by itself.
            SoundManager::instance().play(SoundManager::kClickSound);
        tapped();
    });
}

} // namespace client
