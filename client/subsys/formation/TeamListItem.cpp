/*
 * Shows one slot as a frame with either a plus or a member's head on it. updateData takes the card
 * and switches between the two, so exactly one of them is visible. The constructor passes null, so
 * a new slot starts as a plus.
 */
#include "client/subsys/formation/TeamListItem.h"

#include "client/subsys/formation/Atlas.h"

namespace client::formation {

namespace {

constexpr engine::Point kPlusPos{23, 23};
constexpr engine::Point kHeadPos{58, 59};
constexpr engine::Point kLogoPos{-8, -10};
constexpr double kLogoScale = 0.6;

} // namespace

TeamListItem::TeamListItem() {
    scaleWhenDown = 1;
    add<engine::Image>({}, kFormation["frame1"]);
    m_plus = add<engine::Image>(kPlusPos, kFormation["select_btn"]);
    m_head = add<CardHeadPortrait>(kHeadPos);
    m_head->setTouchable(false);
    updateData(nullptr);
}

void TeamListItem::updateData(const Ref<CardInfo>& card) {
    m_plus->setVisible(card == nullptr);
    m_head->setVisible(card != nullptr);
    if (card)
        m_head->setHead(card->sourceID, {.cardEquipColor = true});
}

// Adds a new icon on each call, and updateData leaves it in place, so call this once at most for
// an item.
void TeamListItem::setCaptainLogo() {
    add<engine::Image>(kLogoPos, kFormation["captain_icon"])->setScale(kLogoScale);
}

} // namespace client::formation
