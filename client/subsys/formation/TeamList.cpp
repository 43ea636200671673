/*
 * Holds the captain and the soldiers being edited and lets one picker change either. A tap leads
 * through pick, which sets the limits for the picker, to changeCaptain or changeSoldiers; these
 * store the choice, redraw the heads and tell the owner. updateData instead loads the stored team
 * and redraws without telling anyone. The soldiers are kept without gaps, so a position in the row
 * says nothing about a slot in the stored team.
 */
#include "client/subsys/formation/TeamList.h"

#include <algorithm>

#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/card/Cards.h"
#include "client/utils/Hooks.h"

namespace client::formation {

using namespace selectCardPanel;

namespace {

constexpr int kMostSoldiers = 4;
constexpr double kItemStep = 120;

// Leaves out null cards, so a missing captain gives an empty list, just like a picking with
// nothing chosen.
SourceIds idsOf(const TeamList::Cards& cards) {
    SourceIds ids;
    for (const Ref<CardInfo>& card : cards) {
        if (card)
            ids.push_back(card->sourceID);
    }
    return ids;
}

} // namespace

TeamList::TeamList()
    : m_mediator(make<LeaderCardMediator>()),
      m_picker(
          make<CardPicker>(m_mediator, SortFields::of({SortFields::INTEAM_1_0, SortFields::QUALITY_1_0}))) {
    // Runs up to and including kMostSoldiers: the captain at 0 and four members, the last at x =
    // 480.
    for (int index = 0; index <= kMostSoldiers; ++index) {
        const Ref<TeamListItem> item = add<TeamListItem>({kItemStep * index, 0});
        item->setName(index == 0 ? "captain" : "member" + std::to_string(index));
        item->on(engine::event::kTriggered,
                 whileAlive([this, index] { index == 0 ? pickCaptain() : pickSoldiers(); }));
        m_items.push_back(item);
    }
    m_items.front()->setCaptainLogo();
}

void TeamList::updateData() {
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    m_captain = team ? team->master() : nullptr;
    m_soldiers.clear();
    for (const Ref<CardInfo>& card : team ? team->mebers() : TeamInfo::Slots()) {
        if (card && card->sourceID != m_captain->sourceID && m_soldiers.size() < kMostSoldiers)
            m_soldiers.push_back(card);
    }
    showHeads();
}

void TeamList::onDispose() {
    // The picker was made but not added as a child, so it is disposed of by hand.
    m_picker->dispose();
}

void TeamList::pickCaptain() {
    pick({.cardType = CardType::Cards, .selected = idsOf({m_captain})}, m_soldiers, &TeamList::changeCaptain);
}

void TeamList::pickSoldiers() {
    // The captain is locked here so that he is not picked as a soldier, too, and his leadership
    // counts towards the limit through the second argument.
    pick({.cardType = CardType::Cards,
          .selected = idsOf(m_soldiers),
          .locked = idsOf({m_captain}),
          .maxSelectCount = kMostSoldiers},
         {m_captain}, &TeamList::changeSoldiers);
}

void TeamList::pick(Picking picking, const Cards& others, void (TeamList::*onPicked)(Cards)) {
    SoundManager::instance().play(SoundManager::kClickSound);
    // Both kinds of picking share the mediator, so the sum starts again from zero. It covers the
    // cards that this picking does not change: two that need 5 and 7 make a base of 12.
    m_mediator->leaderBase = 0;
    for (const Ref<CardInfo>& card : others)
        m_mediator->leaderBase += card::leadershipOf(card);
    m_mediator->leaders = idsOf(others);
    m_mediator->maxLeader = UserInfoManager::s_user()->leader();
    m_picker->open(std::move(picking), whileAlive([this, onPicked](const Choice& choice) {
                       Cards cards;
                       std::ranges::transform(choice, std::back_inserter(cards), &Picked::card);
                       (this->*onPicked)(std::move(cards));
                   }));
}

void TeamList::changeCaptain(Cards picked) {
    // Also true when there was no captain and none was picked, as both lists are empty then.
    if (idsOf(picked) == idsOf({m_captain}))
        return;
    m_captain = picked.empty() ? nullptr : picked.front();
    showHeads();
    tell(onCaptainChanged, m_captain);
    // A member who is promoted leaves the row; the former captain leaves the team.
    Cards others = m_soldiers;
    std::erase_if(others, [this](const Ref<CardInfo>& card) {
        return m_captain && card->sourceID == m_captain->sourceID;
    });
    // Tells the second hook only if a member was promoted; otherwise the row is the same and the
    // call returns early.
    changeSoldiers(std::move(others));
}

void TeamList::changeSoldiers(Cards picked) {
    // The order does not count: the same cards picked in another order are no change, and the old
    // order stays.
    if (std::ranges::is_permutation(idsOf(picked), idsOf(m_soldiers)))
        return;
    m_soldiers = std::move(picked);
    showHeads();
    tell(onSoldierTeamChanged, m_soldiers);
}

void TeamList::showHeads() {
    m_items.front()->updateData(m_captain);
    // Places past the last soldier are given null, so heads of a former, longer row do not stay:
    // with two soldiers, items 3 and 4.
    for (std::size_t index = 0; index < kMostSoldiers; ++index)
        m_items[index + 1]->updateData(index < m_soldiers.size() ? m_soldiers[index] : nullptr);
}

} // namespace client::formation
