#pragma once

#include "client/components/ImageButton.h"
#include "client/managers/animation/AnimationSprite.h"
#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/bossFight/BossFightPanel.h"
#include "client/subsys/bossFight/FightControl.h"
#include "client/subsys/bossFight/MainPanel.h"
#include "client/utils/Hooks.h"

#include <functional>

namespace client::guide {

// The beast's tab, with hooks for the two buttons at which the tutorial points.
class WeakBossFightMainPanel final : public bossFight::MainPanel {
public:
    const ImageButton& addBtn() const { return *p_addBtn; }
    const ImageButton& fightBtn() const { return *p_fightBtn; }
    bossFight::FightControl& fightControl() const { return *p_fightControl; }

    std::function<void()> onAddBtnClick;
    std::function<void()> onFightBtnClick;

protected:
    void onAddHandler() override { tell(onAddBtnClick); }
    void onFightBtnClickHanlder() override { tell(onFightBtnClick); }
};

// Points at inspiring, at the fight, and at reviving by itself; afterwards offers the merchant.
class WeakGuideBossFightPanel final : public bossFight::BossFightPanel {
public:
    WeakGuideBossFightPanel();

protected:
    void onShow() override;
    void onDispose() override;

private:
    void hintAtReviving();
    void removeReviveHint();

    Ref<GuideScript> m_script = make<GuideScript>();
    Ref<AnimationSprite> m_reviveHint;
    bool m_hasHintedAtReviving = false;
};

} // namespace client::guide
