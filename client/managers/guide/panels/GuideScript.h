#pragma once

#include "client/managers/MessageBox.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/control/MutualMasker.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/panels/Holes.h"
#include "engine/base/Living.h"
#include "engine/display/Quad.h"

#include <functional>
#include <optional>
#include <string_view>

namespace client::guide {

// Lets one screen use the tutorial's controls. When the screen is left, its waits, its lock, its mask and its
// dialogue end as well: callbacks may therefore capture the screen.
class GuideScript final : public engine::Living {
public:
    using Call = std::function<void()>;

    GuideScript();

    void after(double seconds, Call call);
    // Locks the screen. A box that opens meanwhile can be answered, which ends the lock.
    void lock();
    void hold(); // A lock that comes back after each box, until `unlock`.
    void unlock();
    void lockFor(double seconds, Call then); // Boxes don't end this lock. `then` waits until none is open.

    // Without a place the hand stands beside the hole.
    void mask(const engine::Rectangle& hole, std::optional<PointerPlace> pointer = {});
    void maskAfter(double seconds, const engine::Rectangle& hole, std::optional<PointerPlace> pointer = {});
    void maskAround(engine::DisplayObject& target, double padding = 0); // Until the target is triggered.
    void maskOverBox(const engine::Rectangle& hole);                    // Until the open box closes.
    // Only the hand: everything can be touched.
    void point(const PointerPlace& pointer) { mask(MutualMasker::kNoCover, pointer); }
    void pointBeside(const engine::DisplayObject& target);
    void removeMask(); // Unless another script has placed it since.
    bool hasMask() const;
    void removeMaskAtNextTouch(Call then = {});

    // Takes all taps that come through the hole. Call it before the hole is placed.
    void catchTaps(Call onTap);
    void stopCatching();

    void talk(std::string_view dialogId, Call then = {});
    // Asks whether to go to another screen.
    void offer(std::string_view words, std::string_view screen, Value info = {});

private:
    void holdMask(const MutualMasker& masker);
    void renewLock();
    void whenNoBoxIsOpen(Call call);
    void followBox(const Ref<MessageBox>& box);
    void onDispose() override;

    Ref<engine::DisplayObject> m_shield; // Set while this script holds the lock.
    Ref<engine::Quad> m_catcher;
    int m_shaping = 0;
    bool m_isHeld = false;
    engine::ListenerId m_touches = 0;
    bool m_isTalking = false;
};

// Marks most of the screens that lead the player through a step; nothing asks for it.
class IStrongStepPanel {};

} // namespace client::guide
