/*
 * Holds the target card and switches between its view and a select button that pulses without end.
 * What is shown depends on `heldCard`, which asks the bag, whereas the level checks and
 * `selectedIds` go by the stored card even after it has left the bag. The two free functions below
 * give the level rules shared with the progress bar and the level-up page.
 */
#include "client/subsys/upgrade/RoleTable.h"

#include <algorithm>

#include "client/configs/CardExpConfig.h"
#include "client/module/BagModule.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/utils/Hooks.h"

namespace client::upgrade {

namespace {

constexpr engine::Point kCardPos{0, 105};
constexpr double kCardScale = 0.75;
constexpr double kPulseScale = 0.8;
constexpr double kPulseSeconds = 0.5;

} // namespace

RoleTable::RoleTable(const Pictures& pictures, Stars stars) : m_stars(stars) {
    setName("target");
    m_select = add<GameButton>({}, pictures["select_role_btn"]);
    // Lets the pulse shrink the button towards its middle.
    m_select->setPivotToCenter();
    m_select->onClick(whileAlive([this] { tell(onSelect, *this); }));
    gameClock().tween(
        *m_select, {.seconds = kPulseSeconds, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear},
        {{engine::Property::Scale, kPulseScale}});
}

void RoleTable::updateData(Ref<CardInfo> card) {
    m_card = std::move(card);
    const bool isShown = heldCard() != nullptr;
    m_select->setVisible(!isShown);
    if (m_view)
        m_view->setVisible(isShown);
    if (!isShown)
        return;
    // The view is made for the first card shown and reused for later ones.
    if (!m_view) {
        m_view = add<CardView>(kCardPos);
        m_view->setScale(kCardScale);
    }
    m_view->setCardInfo(m_card, m_stars == Stars::Shown ? CardView::Extras::Shown : CardView::Extras::None);
    m_view->setQuality(m_card->statusConfig->color);
}

Ref<CardInfo> RoleTable::heldCard() const {
    return m_card && BagModule::instance().getItem(m_card->sourceID) > 0 ? m_card : nullptr;
}

bool RoleTable::isCardLvMax() const {
    const int level = m_card ? levelOf(*m_card) : 0; // 0 also where the server has no table of levels.
    // With a limit of 40 but a table ending at 30, a card of level 30 counts as full.
    return level > 0 && level >= reachOf(*m_card);
}

std::vector<std::string> RoleTable::selectedIds() const {
    return m_card ? std::vector{m_card->sourceID} : std::vector<std::string>();
}

void RoleTable::onDispose() {
    m_card = nullptr;
    // The callback may hold references to its owner, so it is dropped along with the card.
    onSelect = nullptr;
}

int levelOf(const CardInfo& card) {
    return CardExpConfig::instance().GetLv(card.exp, card.statusConfig->color);
}

int reachOf(const CardInfo& card) {
    return std::min(card.lvLimit, CardExpConfig::instance().lastLevel(card.statusConfig->color));
}

} // namespace client::upgrade
