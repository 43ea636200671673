/*
 * Builds a row of four buttons that report their `Tool` through `onCallback`, and draws attention
 * to trouble by a pulse or a bubble. Both keep their present state in a member, so a caller may
 * repeat the same value without starting a second animation.
 */
#include "client/subsys/copy/ui/ToolBar.h"

#include "client/subsys/copy/RunScope.h"
#include "engine/app/App.h"
#include "engine/display/Touch.h"

namespace client::copy {

namespace {

constexpr engine::Point kGroundPos{-50, -40};
constexpr engine::Point kFirstToolPos{20, 10};
constexpr engine::Point kToolStep{100, 0};
constexpr double kPulseScale = 1.2;
constexpr double kPulseSeconds = 0.5;
constexpr engine::Point kTipPivot{130, 85};
constexpr engine::Point kTipFromMedicine{50, -30};
constexpr double kTipSeconds = 0.5;

struct Look {
    std::string_view name;
    engine::Point badge;
};
// Indexed by `Tool`, so the order must match the enum; the assertion checks only the number.
constexpr Look kTools[] = {{"state", {57, 5}}, {"dice", {57, 5}}, {"medicine", {57, 5}}, {"exit", {}}};
static_assert(std::size(kTools) == ToolBar::kExit + 1);

} // namespace

ToolBar::ToolBar() {
    add<engine::Image>(kGroundPos, kFightAtlas["ui/tool_bar/bg"]);
    for (Tool tool : {kState, kDice, kMedicine, kExit}) {
        const std::string name(kTools[tool].name);
        btns[tool] =
            add<ToolButton>(kFirstToolPos + kToolStep * tool, "ui/tool_bar/" + name, kTools[tool].badge);
        btns[tool]->setName(name);
        btns[tool]->onClick(whileAlive([this, tool] {
            // A copy, so the callback may replace `onCallback` while it runs.
            if (const auto callback = onCallback)
                callback(tool);
        }));
    }
}

// One `m_pulse` serves all tools, so a pulse has to be ended with the tool it was started for.
void ToolBar::shakeLogo(Tool tool, bool warns) {
    if (warns && !m_pulse) {
        m_pulse = engine::App::instance().gameClock().tween(
            *btns[tool], {.seconds = kPulseSeconds, .runs = 0, .thereAndBack = true},
            {{engine::Property::Scale, kPulseScale}});
    } else if (!warns && m_pulse) {
        std::exchange(m_pulse, nullptr)->stop();
        // The pulse can stop at any size between 1 and 1.2.
        btns[tool]->setScale(1);
    }
}

void ToolBar::showWarnTip(bool warns) {
    if (std::exchange(m_isTipOpen, warns) == warns)
        return;
    // Made at the first warning only. A tap closes it through this same method, so the next
    // warning can open it again.
    if (!m_tip) {
        m_tip = add<engine::Image>(btns[kMedicine]->position() + kTipFromMedicine, kFightAtlas["tip"]);
        m_tip->setName("warnTip");
        m_tip->setPivot(kTipPivot);
        m_tip->setScale(0);
        m_tip->on(engine::event::kTouch, whileAlive([this](engine::Event& event) {
                      if (event.data<engine::Touch>()->phase == engine::TouchPhase::Ended)
                          showWarnTip(false);
                  }));
    }
    engine::App::instance().gameClock().tween(*m_tip, {.seconds = kTipSeconds},
                                              {{engine::Property::Scale, warns ? 1.0 : 0.0}});
}

} // namespace client::copy
