/*
 * Leads the player through a boss fight while its hint is due. onShow points at the add button,
 * whose click moves the pointer to the fight button, whose click removes it. During the fight the
 * control's hooks show and remove an animated hint about reviving, and the end of the fight brings
 * a dialogue and an offer.
 */
#include "client/managers/guide/panels/hints/WeakGuideBossFightPanel.h"

#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"

#include <string_view>
#include <utility>

namespace client::guide {

namespace {

constexpr std::string_view kReviveHintFolder = "texture/animations/boss_fight/tuoguan_tishi";
constexpr std::string_view kReviveHintSymbol = "tuoguan_tishi";
constexpr engine::Point kReviveHintPos{516, 32};

} // namespace

WeakGuideBossFightPanel::WeakGuideBossFightPanel() {
    // onShow casts the front panel to WeakBossFightMainPanel without a check, so the front factory
    // must keep making that type.
    p_panelTypes.front() = [] { return make<WeakBossFightMainPanel>(); };
}

void WeakGuideBossFightPanel::onShow() {
    BossFightPanel::onShow();
    if (!isHintDue(GuideType::BOSS_FIGHT_OPERATE))
        return;
    auto& tab = static_cast<WeakBossFightMainPanel&>(*p_panels.front());
    m_script->pointBeside(tab.addBtn());
    tab.onAddBtnClick = [this, &tab] { m_script->pointBeside(tab.fightBtn()); };
    tab.onFightBtnClick = [this] { m_script->removeMask(); };
    bossFight::FightControl& fights = tab.fightControl();
    fights.onTrustComCreate = m_script->whileAlive([this] { hintAtReviving(); });
    fights.onTrustBtnClick = m_script->whileAlive([this] { removeReviveHint(); });
    fights.onFightEnd = m_script->whileAlive([this] {
        removeReviveHint();
        m_script->talk("liehun", [this] { m_script->offer("GUIDE_TO_MYSTERY", MenuBtnEnum::MYSTERY_SHOP); });
    });
}

void WeakGuideBossFightPanel::onDispose() {
    // The hint is a child of the movie layer, not of this panel, so it would stay on screen if it
    // were not removed here.
    removeReviveHint();
    BossFightPanel::onDispose();
}

void WeakGuideBossFightPanel::hintAtReviving() {
    // The flag is never reset, so the hint is requested once for each panel, however often the
    // control is created.
    if (std::exchange(m_hasHintedAtReviving, true))
        return;
    // The animation arrives through a callback, perhaps after the panel has gone; whileAlive drops
    // it then.
    auto show = m_script->whileAlive([this](const Ref<AnimationSprite>& hint) {
        m_reviveHint = hint;
        hint->setPosition(kReviveHintPos);
        hint->setTouchable(false);
        LayerManager::instance().movieParent->addChild(hint);
        hint->gotoAndPlay({.loops = 0});
    });
    AnimationManager::instance().getAnimation(kReviveHintFolder, kReviveHintSymbol, show);
}

void WeakGuideBossFightPanel::removeReviveHint() {
    if (m_reviveHint)
        std::exchange(m_reviveHint, nullptr)->dispose();
}

} // namespace client::guide
