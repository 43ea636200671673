/*
 * Places the five parts of the layer at fixed points and links team warnings to the tool bar,
 * where the medicine button pulses and its bubble opens or closes.
 */
#include "client/subsys/copy/ui/UILayer.h"

#include "client/utils/DesignSurface.h"

namespace client::copy {

namespace {

constexpr engine::Point kTeamBarPos{6, 166};
constexpr engine::Point kMessageBarPos{15, 250};
constexpr engine::Point kSelfMotionPos{15, 330};
constexpr engine::Point kSpeedUpPos{15, 410};
constexpr engine::Point kToolBarFromFoot{50, 15};

} // namespace

UILayer::UILayer()
    : teamBar(add<TeamBar>(kTeamBarPos)),
      msgBar(add<MessageBar>(kMessageBarPos)),
      selfMotionBtn(add<SelfMotionButton>(kSelfMotionPos)),
      speedUpBtn(add<SpeedUpButton>(kSpeedUpPos)),
      toolBar(add<ToolBar>({})) {
    // Measured from the foot of the design surface, which needs the height of the finished bar.
    toolBar->setPosition(kToolBarFromFoot +
                         engine::Point{0, DesignSurface::kSize.height - toolBar->height()});
    teamBar->onWarningChange = [this](bool isWarned) {
        toolBar->shakeLogo(ToolBar::kMedicine, isWarned);
        toolBar->showWarnTip(isWarned);
    };
}

} // namespace client::copy
