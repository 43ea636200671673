/*
 * Draws a card's row with two buttons that edit the current battle team. The card comes later than
 * the record: `freshView` drops the old one, and `onGetCardInfo` stores the new one. Clicks go to
 * `FormationManager` and leave the pictures alone; `showTeam` redraws those, on `TEAM_CHANGE` as
 * well as when the record or card changes.
 */
#include "client/components/oldLists/FormationHeroListItemRenderer.h"

#include <algorithm>

#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/managers/FormationManager.h"

namespace client::oldLists {

namespace {

constexpr engine::Point kFightPos{388, 5};
constexpr engine::Point kMasterPos{388, 50};

} // namespace

FormationHeroListItemRenderer::FormationHeroListItemRenderer() = default;

void FormationHeroListItemRenderer::initView() {
    BasePropsItemRenderder::initView();
    m_fightBtn = add<GameButton>(kFightPos, kCommon["unfightBtn"]);
    m_fightBtn->onClick([this] { toggleFight(); });
    m_masterBtn = add<GameButton>(kMasterPos, kCommon["unmasterBtn"]);
    m_masterBtn->onClick([this] { FormationManager::instance().SetMaster(m_card); });
    FormationManager::instance().on(FormationManager::TEAM_CHANGE, whileAlive([this] { showTeam(); }));
}

void FormationHeroListItemRenderer::freshView() {
    // Cleared before the base draws, so that a card delivered during the base's `freshView` isn't
    // wiped out again.
    m_card = nullptr;
    m_fightBtn->setName("fight:" + data()->id);
    m_masterBtn->setName("captain:" + data()->id);
    showTeam();
    BasePropsItemRenderder::freshView();
}

void FormationHeroListItemRenderer::onGetCardInfo(const Ref<CardInfo>& card) {
    BasePropsItemRenderder::onGetCardInfo(card);
    m_card = card;
    showTeam();
}

void FormationHeroListItemRenderer::showTeam() {
    const Ref<TeamInfo> team = FormationManager::instance().GetCurrentTeamInfo();
    const bool isFighting = m_card && team->checkInTeam(*m_card);
    m_fightBtn->setPicture(engine::ButtonState::Up, kCommon[isFighting ? "fightBtn" : "unfightBtn"]);
    // Empty slots hold a null card, so `toggleFight` with a null `m_card` would match one of them.
    // The button therefore takes no touches until the card has come.
    m_fightBtn->setTouchable(m_card != nullptr);
    m_masterBtn->setVisible(isFighting);
    setMaster(isFighting && team->master() == m_card);
}

// A card that is not in the team is added, one that is in it is taken out, unless the other
// `kSlots - 1` slots are all empty.
void FormationHeroListItemRenderer::toggleFight() {
    FormationManager& formation = FormationManager::instance();
    const TeamInfo::Slots& slots = formation.GetCurrentTeamInfo()->mebers();
    const auto slot = std::ranges::find(slots, m_card);
    if (slot == slots.end()) {
        if (!formation.AddCard(m_card))
            say::tip("FORMATION_FULL");
    } else if (std::ranges::count(slots, Ref<CardInfo>()) == TeamInfo::kSlots - 1) {
        say::tip("FORMATION_NO_CAPTAIN"); // Nobody would be left to fight.
    } else {
        formation.RemoveCard(static_cast<int>(slot - slots.begin()));
    }
}

void FormationHeroListItemRenderer::setMaster(bool isMaster) {
    m_masterBtn->setPicture(engine::ButtonState::Up, kCommon[isMaster ? "masterBtn" : "unmasterBtn"]);
}

} // namespace client::oldLists
