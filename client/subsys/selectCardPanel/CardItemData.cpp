/*
 * Answers questions about an entry, whether it holds an owned card or just an id. An empty source
 * id marks the owned kind; for the other kind a card is made when first asked for and then kept.
 */
#include "client/subsys/selectCardPanel/CardItemData.h"

#include "client/configs/CardExpConfig.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/card/Cards.h"

namespace client::selectCardPanel {

CardItemData::CardItemData(Ref<CardInfo> card) : m_card(std::move(card)) {
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    const Ref<UserInfo>& user = UserInfoManager::s_user();
    // A snapshot: later changes to the team do not reach this entry.
    preview = team && team->checkInTeam(*m_card);
    m_isRefine = user && user->refineId == m_card->sourceID;
}

const Ref<CardInfo>& CardItemData::cardInfo() const {
    if (!m_card) {
        m_card = card::freshCard(m_sourceId);
        m_card->id = m_sourceId;
    }
    return m_card;
}

// Searches the table again only when the experience differs from the last one seen. The starting
// pair, 0 and level 1, is already right for a card without experience.
int CardItemData::level() const {
    const CardInfo& card = *cardInfo();
    if (card.exp != m_levelExp) {
        m_levelExp = card.exp;
        m_level = card.exp == 0 ? 1 : CardExpConfig::instance().GetLv(card.exp, card.statusConfig->color);
    }
    return m_level;
}

int CardItemData::leadership() const {
    return card::leadershipOf(cardInfo());
}

int CardItemData::feedExp() const {
    const CardExpConfig& table = CardExpConfig::instance();
    return isRavik() ? table.getCardHelpExp(*m_card) : table.getCardHelpExp(m_sourceId);
}

Ref<CardItemData> CardItemData::clone() const {
    // The constructor looks up team and trial meeting afresh for an owned card; the next line then
    // puts back the original's `preview`.
    Ref<CardItemData> copy = isRavik() ? make<CardItemData>(m_card) : make<CardItemData>(m_sourceId);
    copy->preview = preview;
    copy->isSelected = isSelected;
    copy->isLocked = isLocked;
    copy->hasLeader = hasLeader;
    copy->hasExp = hasExp;
    copy->num = num;
    return copy;
}

} // namespace client::selectCardPanel
