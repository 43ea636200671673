/*
 * Leaves just the close button of the result screen open once it appears, and reports the step
 * when it is clicked.
 */
#include "client/managers/guide/panels/fight/StrongGuideResultPanel.h"

#include <utility>

#include "client/utils/Hooks.h"

namespace client::guide {

namespace {

constexpr engine::Rectangle kClose{200, 857, 200, 100};

} // namespace

StrongGuideResultPanel::StrongGuideResultPanel(std::function<void()> onStepComplete)
    : m_onStepComplete(std::move(onStepComplete)) {}

void StrongGuideResultPanel::onCloseBtnShow() {
    PKResultPanel::onCloseBtnShow();
    m_script->mask(kClose);
}

void StrongGuideResultPanel::onClickClose() {
    // Moved to a local first, so that the callback outlives whatever closing does to this panel,
    // and a second click finds it empty.
    const std::function<void()> onStepComplete = std::exchange(m_onStepComplete, nullptr);
    PKResultPanel::onClickClose();
    tell(onStepComplete);
}

void StrongGuideResultPanel::onDispose() {
    m_script->dispose();
    PKResultPanel::onDispose();
}

} // namespace client::guide
