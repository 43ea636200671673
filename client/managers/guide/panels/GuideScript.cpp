/*
 * Gives a lesson its locks, masks, waits and dialogue, and takes them back when the screen is
 * left. The masker, the dialogue view and the layers are shared with other scripts, so each script
 * remembers what it holds: a shield for the lock, a shaping number for the mask and a flag for the
 * dialogue. Clean-up touches only what these show to be its own. Waiting for boxes is done by
 * polling: a method looks, then calls itself again through `after(0, ...)`.
 */
#include "client/managers/guide/panels/GuideScript.h"

#include "client/Game.h"
#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/core/LessonRescue.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/base/Trace.h"
#include "engine/display/Stage.h"
#include "engine/display/Touch.h"

#include <cmath>
#include <string>
#include <utility>

namespace client::guide {

namespace {

// A pop-up that has loaded makes the screen touchable again, even during a lock. This catches its touches.
class Shield final : public engine::Quad {
public:
    Shield() : Quad(DesignSurface::kSize.width, DesignSurface::kSize.height) { setAlpha(0); }

    // While the message layer is touchable, null lets the touch pass, so that an open box can be
    // answered. Otherwise the invisible quad takes it.
    DisplayObject* hit(engine::Point local) override {
        return LayerManager::instance().messageParent->isTouchable() ? nullptr : Quad::hit(local);
    }
};

} // namespace

GuideScript::GuideScript() {
    // The script is disposed before the manager hears that the screen was left, so its lock and
    // mask are already gone by then.
    Game::instance().on(GameEvent::PANEL_CHANGED_BEGIN, whileAlive([this] {
                            dispose();
                            GuideManager::instance().onScreenLeft();
                        }));
}

void GuideScript::after(double seconds, Call call) {
    later(*this, seconds, std::move(call));
}

void GuideScript::lock() {
    // A lock taken over an open box would keep the player from answering it. `hold` makes up for
    // the skipped lock through `renewLock`.
    if (isDisposed() || MessageBoxManager::instance().topBox())
        return;
    // Needed even if the shield exists already: a box that closed has made the layers touchable
    // again.
    LayerManager::instance().UnenableAll();
    if (!m_shield)
        m_shield = LayerManager::instance().frameParent->add<Shield>({});
}

void GuideScript::hold() {
    lock();
    // Only the first of several holds starts the polling; the others find it running.
    if (!std::exchange(m_isHeld, true))
        renewLock();
}

void GuideScript::unlock() {
    // Cleared before the shield is checked, because a hold that began under an open box has no
    // shield yet and must end too.
    m_isHeld = false;
    if (!m_shield)
        return;
    // Reached only with a shield of its own, so a script that holds no lock doesn't enable the
    // layers under another's.
    std::exchange(m_shield, nullptr)->dispose();
    LayerManager::instance().EnableAll();
}

// Holds aren't counted: if two overlap, the one that runs out first unlocks for both. `then` must
// not be empty, as `whenNoBoxIsOpen` calls it directly.
void GuideScript::lockFor(double seconds, Call then) {
    hold();
    after(seconds, [this, then = std::move(then)] {
        unlock();
        whenNoBoxIsOpen(then);
    });
}

void GuideScript::holdMask(const MutualMasker& masker) {
    // Remembers which shaping is this script's. If it is 7 and another script shapes the masker
    // next, the numbers differ and `hasMask` turns false.
    m_shaping = masker.shapings();
    GuideManager::instance().rescue().look();
    const engine::Point target = masker.target();
    engine::trace("the hand points at " + std::to_string(std::lround(target.x)) + "," +
                  std::to_string(std::lround(target.y)));
}

// A box unlocks the whole screen when it closes. The lesson needs the lock until its next move.
void GuideScript::renewLock() {
    // Taken now and used one turn later. If a box was open at this look and has closed by the
    // next, `lock` takes hold again; if it is still open, `lock` returns and the polling goes on.
    const bool isBoxOpen = MessageBoxManager::instance().topBox() != nullptr;
    after(0, [this, isBoxOpen] {
        if (!m_isHeld)
            return;
        if (isBoxOpen)
            lock();
        renewLock();
    });
}

void GuideScript::mask(const engine::Rectangle& hole, std::optional<PointerPlace> pointer) {
    if (isDisposed())
        return;
    MutualMasker& masker = controls().ShowMutualMasker(nullptr, hole);
    // `followBox` may have hidden the shared masker behind a newer box.
    masker.setVisible(true);
    if (pointer)
        masker.setPointer(*pointer);
    holdMask(masker);
}

void GuideScript::maskAfter(double seconds, const engine::Rectangle& hole,
                            std::optional<PointerPlace> pointer) {
    lockFor(seconds, [this, hole, pointer] { mask(hole, pointer); });
}

void GuideScript::maskAround(engine::DisplayObject& target, double padding) {
    if (!isDisposed())
        holdMask(controls().ShowMutualMasker(&target, {}, {.padding = padding}));
}

// Boxes keep to the top of the message layer, so the mask stands a layer higher.
void GuideScript::maskOverBox(const engine::Rectangle& hole) {
    mask(hole);
    // Must follow `mask`, which shapes the masker and notes the shaping that `followBox` checks.
    LayerManager::instance().frameParent->addChild(&controls().masker());
    followBox(MessageBoxManager::instance().topBox());
}

void GuideScript::pointBeside(const engine::DisplayObject& target) {
    point(MutualMasker::besideHole(target.bounds(LayerManager::instance().messageParent.get())));
}

void GuideScript::removeMask() {
    if (!hasMask())
        return;
    controls().RemoveMualMasker();
    // A masker removed while `followBox` had it hidden would otherwise stay invisible for a user
    // such as `maskAround`, which doesn't show it itself.
    controls().masker().setVisible(true);
}

bool GuideScript::hasMask() const {
    // Zero means that this script has placed no mask so far.
    return m_shaping > 0 && controls().masker().shapings() == m_shaping && controls().masker().parent();
}

void GuideScript::removeMaskAtNextTouch(Call then) {
    engine::Stage& stage = engine::App::instance().gameStage();
    // A second call replaces the wait of the first, whose `then` is dropped.
    stage.off(m_touches);
    m_touches = stage.on(engine::event::kTouch,
                         whileAlive([this, &stage, then = std::move(then)](const engine::Event& event) {
                             if (event.data<engine::Touch>()->phase != engine::TouchPhase::Began)
                                 return;
                             // Does nothing if another script has the masker by now; `then` is
                             // told all the same.
                             removeMask();
                             tell(then);
                             stage.off(std::exchange(m_touches, 0));
                         }));
}

void GuideScript::catchTaps(Call onTap) {
    stopCatching();
    m_catcher = make<engine::Quad>(DesignSurface::kSize.width, DesignSurface::kSize.height);
    m_catcher->setAlpha(0);
    m_catcher->on(engine::event::kTouch, whileAlive([onTap = std::move(onTap)](const engine::Event& event) {
                      const engine::Touch& touch = *event.data<engine::Touch>();
                      // A tap counts when the finger lifts, and a cancelled touch doesn't count.
                      if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled)
                          tell(onTap);
                  }));
    MessageBoxManager::instance().AddObject(m_catcher, {.x = 0, .y = 0, .hasEffect = false, .dims = false});
}

void GuideScript::stopCatching() {
    if (m_catcher)
        std::exchange(m_catcher, nullptr)->dispose();
}

void GuideScript::talk(std::string_view dialogId, Call then) {
    if (isDisposed())
        return;
    m_isTalking = true;
    controls().ShowDialogView(dialogId, whileAlive([this, then = std::move(then)] {
                                  // Cleared before `then`, which may start the next dialogue. In
                                  // the other order the new dialogue's flag would be lost and
                                  // `onDispose` would leave its view standing.
                                  m_isTalking = false;
                                  tell(then);
                              }));
}

void GuideScript::offer(std::string_view words, std::string_view screen, Value info) {
    // `screen` is kept as a view until the player answers, so its text must last that long, as a
    // literal does.
    say::ask(words, [screen, info] { Game::instance().ChangeMenu(screen, info); });
}

void GuideScript::whenNoBoxIsOpen(Call call) {
    if (MessageBoxManager::instance().topBox())
        after(0, [this, call = std::move(call)] { whenNoBoxIsOpen(call); });
    else
        call();
}

// Looks again each turn until the box is gone or the mask is no longer this script's. If box B
// opens over the followed box A, the mask hides; it returns when B closes and is removed when A
// does.
void GuideScript::followBox(const Ref<MessageBox>& box) {
    const MessageBoxManager& messages = MessageBoxManager::instance();
    if (!box || !messages.isShowing(*box) || !hasMask())
        return removeMask();
    controls().masker().setVisible(messages.topBox() == box); // Hidden while a newer box is on top.
    after(0, [this, box] { followBox(box); });
}

void GuideScript::onDispose() {
    unlock();
    removeMask();
    stopCatching();
    // The dialogue view is shared, so it is taken away only while this script's own talk is
    // running.
    if (m_isTalking)
        controls().dialogView().removeFromParent();
}

} // namespace client::guide
