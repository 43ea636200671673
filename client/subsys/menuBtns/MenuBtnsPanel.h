#pragma once

#include <vector>

#include "client/components/PanelBase_SL.h"
#include "client/managers/effect/IEffect.h"
#include "client/utils/data/CardInfo.h"

namespace client::menuBtns {

// The row of six buttons at the foot of several screens. There is one for the whole run. A screen that shows
// it takes it with `getMenu`, adds it at `kY`, and takes it off before it goes.
class MenuBtnsPanel : public PanelBase_SL, public IEffect {
public:
    static constexpr double kY = 850;

    explicit MenuBtnsPanel(int width = -1, int height = -1);

    // Looks anew whether any card could put something on, and shows the answer at the equipment button.
    void checkEquip();

    Tweens InComeEffect(std::function<void()> onComplete = {}) override;
    Tweens FlyOutEffect(std::function<void()> = {}) override { return {}; }

    std::vector<Ref<engine::DisplayObject>> m_btns; // From left to right.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    void build();
    void onCard(const CardInfo& card, bool& isLit);
    void endEntrance();

    int m_looks = 0; // Numbers the calls of `checkEquip`: only the latest one counts.
};

} // namespace client::menuBtns
