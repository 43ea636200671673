/*
 * Draws one skill tile and passes taps on its plus button to onClickAddBtn. The constructor builds
 * the parts empty; updateDisplay() fills them from a skill and setRaisable() picks plus or lock,
 * so the owner calls both after a change. ShowEffect() plays the animation and sound of a raise.
 */
#include "client/subsys/trade/technology/TechnologyItem.h"

#include "client/components/Labels.h"
#include "client/components/PlayOnce.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/utils/Hooks.h"

namespace client::trade {

namespace {

constexpr engine::Point kIconMiddle{60, 60};
constexpr double kIconScale = 0.82;
constexpr engine::Rectangle kName{110, 10, 68, 30};
constexpr engine::Rectangle kLevel{110, 38, 68, 26};
constexpr engine::Point kPlusMiddle{144, 90};

} // namespace

TechnologyItem::TechnologyItem() {
    add<engine::Image>({}, kTrade["technology/tile"]);
    m_icon = addHead(*this, kIconMiddle, kIconScale);
    m_cover = addCentred(*this, kIconMiddle, kTrade["technology/huimu"]);
    m_name = addLabel(*this, kName, "", centred(24, ink::kName));
    m_level = addLabel(*this, kLevel, "", centred(19));
    m_effect = addLabel(*this, kNamePlace, "", centred(19));
    m_lock = addCentred(*this, kPlusMiddle, kTrade["technology/lock_icon2"]);
    m_plus = add<GameButton>(kPlusMiddle, kTrade["technology/plus"]);
    m_plus->setPivotToCenter();
    m_plus->onClick(whileAlive([this] { tell(onClickAddBtn); }));
}

void TechnologyItem::updateDisplay(const TechnologyData::Skill& skill) {
    m_icon->setHead(skill.row->skillImage);
    // Level 0 means not learned: the cover lies over the icon, and the effect text below takes the
    // quiet colour.
    m_cover->setVisible(skill.level == 0);
    m_name->setText(skill.row->desc);
    m_level->setText("Lv." + std::to_string(skill.level));
    m_effect->setText(effectText(*skill.row));
    m_effect->setColor(skill.level == 0 ? ink::kQuiet : ink::kGood);
    m_plus->setName("raise:" + skill.key);
}

void TechnologyItem::setRaisable(bool isRaisable) {
    // Both stand on kPlusMiddle, so one is hidden whenever the other shows.
    m_plus->setVisible(isRaisable);
    m_lock->setVisible(!isRaisable);
}

void TechnologyItem::ShowEffect() {
    // The tile must already have a parent. Its place in the parent's child order changes, so tiles
    // are to be found by the owner's list and not by child index.
    parent()->addChild(this); // On top, as the light also falls on the neighbours.
    playOnce(*this, {.folder = "texture/animations/tradeSkillUp",
                     .symbol = "skill up",
                     .at = kIconMiddle,
                     .onStart = [](AnimationSprite& sprite) { sprite.setTouchable(false); }});
    SoundManager::instance().stream("texture/common/music/technologyUp.mp3");
}

} // namespace client::trade
