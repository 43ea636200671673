/*
 * Plays a film that can end in two ways, by itself or by a tap on an object outside this view;
 * both lead to complete.
 */
#include "client/subsys/entry/LoginAnimView.h"

#include "client/utils/DesignSurface.h"
#include "client/utils/Hooks.h"
#include "engine/display/Touch.h"

namespace client::entry {

LoginAnimView::LoginAnimView(std::string file, Ref<engine::DisplayObject> skipTarget)
    : m_film(add<FilmView>({}, DesignSurface::kSize)), m_skipTarget(std::move(skipTarget)) {
    m_film->onStopped = whileAlive([this] { complete(); });
    if (m_skipTarget) {
        m_skipListener =
            m_skipTarget->on(engine::event::kTouch, whileAlive([this](const engine::Event& event) {
                                 const auto* touch = event.data<engine::Touch>();
                                 if (touch->phase == engine::TouchPhase::Ended && !touch->isCancelled)
                                     skipHandler();
                             }));
    }
    m_film->play(std::move(file));
}

void LoginAnimView::skipHandler() {
    stopListening();
    complete();
}

void LoginAnimView::complete() {
    // Emptied before the call: the film may still reach its end after a skip and then finds
    // nothing to call.
    tell(std::exchange(onComplete, nullptr));
}

void LoginAnimView::stopListening() {
    // The target may outlive this view, so the listener is removed. Clearing the target makes a
    // second call harmless.
    if (m_skipTarget)
        m_skipTarget->off(m_skipListener);
    m_skipTarget = nullptr;
}

void LoginAnimView::onDispose() {
    onComplete = nullptr;
    stopListening();
}

} // namespace client::entry
