/*
 * Shows a team member as a portrait with level and health bar, and can lay a pulsing red warning
 * over it. updateData() copies the card's figures into the view, the health going into HpItem,
 * while setWarned() is switched separately and does not look at the health itself.
 */
#include "client/subsys/copy/ui/teamBarItem/MemberView.h"

#include "client/components/CardHeadPortrait.h"
#include "client/components/TextureTextField.h"
#include "client/subsys/copy/RunScope.h"
#include "client/utils/data/Card.h"
#include "engine/app/App.h"

namespace client::copy::teamBarItem {

namespace {

constexpr engine::Point kHeadPos{35, 33};
constexpr double kHeadScale = 0.6;
constexpr engine::Point kLevelPos{72, 28};
constexpr double kLevelGap = -3;
constexpr engine::Point kHpPos{60, 47};
constexpr engine::Rectangle kWarnPlace{5, 3, 120, 60};
constexpr engine::Color kWarnColor = 0xFF0000;
constexpr double kWarnAlpha = 0.5;
constexpr double kWarnPaleAlpha = 0.2;
constexpr double kWarnSeconds = 0.8;

} // namespace

MemberView::MemberView()
    : m_level(add<TextureTextField>(kLevelPos, kFightAtlas.atlas(), "ui/font1/", "", kLevelGap)),
      m_hp(add<HpItem>(kHpPos)) {
    m_head = add<CardHeadPortrait>(kHeadPos);
    m_head->setScale(kHeadScale);
    addChild(m_hp); // On top of the head's edge, so that even the last bit of health is seen.
}

MemberView::~MemberView() = default;

void MemberView::updateData(const Card& card) {
    m_head->setHead(card.cardInfo->sourceID, {.cardEquipColor = true});
    // The leading 'l' is drawn from the same picture font as the digits: level 12 becomes "l12".
    m_level->setText('l' + std::to_string(card.lv()));
    m_hp->setHp(card.fight_army, card.fight_max_army);
}

void MemberView::setWarned(bool isWarned) {
    // Clears m_warn as well as disposing the quad, so that the next warning makes a new one.
    if (!isWarned && m_warn)
        std::exchange(m_warn, nullptr)->dispose();
    // A repeated warning leaves the existing quad alone, so its pulse does not restart and no
    // second one is stacked on it.
    if (!isWarned || m_warn)
        return;
    m_warn = add<engine::Quad>({kWarnPlace.x, kWarnPlace.y}, kWarnPlace.width, kWarnPlace.height, kWarnColor);
    m_warn->setName("hpWarn");
    m_warn->setAlpha(kWarnAlpha);
    // Fades between the starting alpha of 0.5 and 0.2, at 0.8 seconds a run.
    engine::App::instance().gameClock().tween(
        *m_warn, {.seconds = kWarnSeconds, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear},
        {{engine::Property::Alpha, kWarnPaleAlpha}});
}

} // namespace client::copy::teamBarItem
