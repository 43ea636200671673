#include "client/components/OnTap.h"

#include "client/components/GameButton.h"
#include "client/managers/sound/SoundManager.h"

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

void onTouch(engine::DisplayObject& object, engine::TouchPhase phase, std::function<void()> call) {
    object.on(engine::event::kTouch, [phase, call = std::move(call)](const engine::Event& event) {
        const engine::Touch& touch = *event.data<engine::Touch>();
        if (touch.phase == phase && !touch.isCancelled)
            call();
    });
}

} // namespace client
