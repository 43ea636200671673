#pragma once

#include <array>

#include "client/components/PanelBase_SL.h"
#include "client/components/S3ImageProgressBar.h"
#include "client/components/TextureLabel.h"
#include "client/managers/effect/IEffect.h"
#include "client/subsys/role/EneryUpdater.h"
#include "client/subsys/role/ExpBlock.h"
#include "client/subsys/role/IconLabel.h"

namespace client::role {

// The strip at the top of several screens: who the player is, and what he has. There is one for the whole
// run. A screen that shows it takes it with `getMenu`, adds it at its origin, and takes it off before it
// goes.
class RolePanel : public PanelBase_SL, public IEffect {
public:
    explicit RolePanel(int width = -1, int height = -1);

    void Show(const std::any& info = {}) override; // Once it is built: shows the player's latest figures.
    void setHasPointBar(bool show);                // The row with coins, diamonds and pearls.

    Tweens InComeEffect(std::function<void()> onComplete = {}) override;
    Tweens FlyOutEffect(std::function<void()> = {}) override { return {}; }

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    enum class Change { AtOnce, Animated };

    void build();
    void buildBars();
    void buildTitle();
    void updateDisplay(Change change);
    void updateVip();
    void updateTitle();
    void showPointBar();
    void buildPointBar();
    void endEntrance();

    Ref<TextureLabel> m_title;
    Ref<engine::TextField> m_nickTxt;
    Ref<engine::Image> m_vipImg;
    Ref<ExpBlock> m_expBlock;
    Ref<S3ImageProgressBar> m_expBar;
    Ref<EneryUpdater> m_eneryUpdater;
    std::array<Ref<IconLabel>, 3> m_pointTexts; // Coins, diamonds, pearls. Null until they are first wanted.
    bool m_hasPointBar = false;
};

} // namespace client::role
