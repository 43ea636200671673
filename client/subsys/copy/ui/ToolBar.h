#pragma once

#include <array>
#include <functional>

#include "client/subsys/copy/ui/ToolButton.h"
#include "engine/display/Image.h"

namespace client::copy {

// The four tools along the foot of the screen.
class ToolBar final : public engine::Container {
public:
    enum Tool { kState, kDice, kMedicine, kExit };

    ToolBar();

    void setStateCount(int count) { btns[kState]->showCountIcon(count); }
    void setDiceCount(int count) { btns[kDice]->showCountIcon(count); }
    void setMedicineCount(int count) { btns[kMedicine]->showCountIcon(count); }

    void shakeIcon(Tool tool) { btns[tool]->shakeIcon(); }
    void shakeLogo(Tool tool, bool warns); // The button pulses while `warns` is set.
    void showWarnTip(bool warns);          // Shows the bubble over the medicine.

    std::array<Ref<ToolButton>, 4> btns;
    std::function<void(Tool)> onCallback;

private:
    Ref<engine::Tween> m_pulse;
    Ref<engine::Image> m_tip;
    bool m_isTipOpen = false;
};

} // namespace client::copy
