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

// One screen's hold on the tutorial's controls. It ends when the screen is left, and with it its waits, its
// lock, its mask and its dialogue: its callbacks may capture the screen.
class GuideScript final : public engine::Living {
public:
    using Call = std::function<void()>;

    GuideScript();

    void after(double seconds, Call call);
    // A box that opens meanwhile can be answered, and ends the lock.
    void lock();
    void hold(); // A lock that is back after each box, until it is unlocked.
    void unlock();
    void lockFor(double seconds, Call then); // Outlasts boxes, and goes on only once none is open.

    // Without a place the hand stands beside the hole.
    void mask(const engine::Rectangle& hole, std::optional<PointerPlace> pointer = {});
    void maskAfter(double seconds, const engine::Rectangle& hole, std::optional<PointerPlace> pointer = {});
    void maskAround(engine::DisplayObject& target, double padding = 0); // Until it is triggered.
    void maskOverBox(const engine::Rectangle& hole);                    // For as long as the open box stands.
    // Only the hand: everything can be touched.
    void point(const PointerPlace& pointer) { mask(MutualMasker::kNoCover, pointer); }
    void pointBeside(const engine::DisplayObject& target);
    void removeMask(); // Unless somebody else has taken it since.
    bool hasMask() const;
    void removeMaskAtNextTouch(Call then = {});

    // Takes the taps that come through a hole that is placed after it.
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

    Ref<engine::DisplayObject> m_shield; // While it holds the lock.
    Ref<engine::Quad> m_catcher;
    int m_shaping = 0;
    bool m_isHeld = false;
    engine::ListenerId m_touches = 0;
    bool m_isTalking = false;
};

// Marks the screens that lead the player through a step.
class IStrongStepPanel {};

} // namespace client::guide
