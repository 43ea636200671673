/*
 * Moves a sprite along with the finger that touches it. Handlers are registered when the sprite
 * enters the stage and unregistered when it leaves, and each touch passes a check of
 * `p_followsFinger` first. Down and up only record their positions; a move becomes a step for
 * `onMove`, which a subclass can override alone.
 */
#include "client/components/oldLists/FingerMoveContainer.h"

#include "client/tools/ActiveEffectTool.h"

namespace client::oldLists {

using engine::DisplayObject;
using engine::Touch;

FingerMoveContainer::FingerMoveContainer(int width, int height) : KSprite_SL(width, height) {
    on(engine::event::kAddedToStage, [this] { listen(); });
    on(engine::event::kRemovedFromStage, [this] { stopListening(); });
}

void FingerMoveContainer::onFingerDown(const Touch& touch) {
    m_down = touch.position;
}

void FingerMoveContainer::onFingerMove(const Touch& touch) {
    // Measured in the parent's space, as `position` is; under a scaled parent a step in device
    // pixels would drift from the finger.
    onMove(touch.stepIn(*parent()));
}

void FingerMoveContainer::onFingerUp(const Touch& touch) {
    m_up = touch.position;
}

void FingerMoveContainer::onMove(engine::Point step) {
    setPosition(position() + step);
}

void FingerMoveContainer::listen() {
    // The flag is read at each touch, not at registration, so following can be switched while on
    // stage.
    const auto whenFollowing = [this](void (FingerMoveContainer::*handler)(const Touch&)) {
        return whileAlive([this, handler](const Touch& touch, DisplayObject&, auto&&...) {
            if (p_followsFinger)
                (this->*handler)(touch);
        });
    };
    ActiveEffectTool::RegisterFingerDown(fingerTarget(), whenFollowing(&FingerMoveContainer::onFingerDown));
    ActiveEffectTool::RegisterFingerMove(fingerTarget(), whenFollowing(&FingerMoveContainer::onFingerMove));
    ActiveEffectTool::RegisterFingerUp(fingerTarget(), whenFollowing(&FingerMoveContainer::onFingerUp));
}

void FingerMoveContainer::stopListening() {
    ActiveEffectTool::UnregisterFingerDown(fingerTarget());
    ActiveEffectTool::UnregisterFingerMove(fingerTarget());
    ActiveEffectTool::UnregisterFingerUp(fingerTarget());
}

} // namespace client::oldLists
