/*
 * Compares two entries by one property at a time and leaves the direction to a shared helper.
 * Flags count as 1 and 0, so at direction 1 an entry that has the flag comes first. The two team
 * comparisons look up the battle team at each call, so they follow its present state, and they
 * call every pair a tie while there is no team.
 */
#include "client/subsys/selectCardPanel/CardSortUtils.h"

#include <algorithm>

#include "client/configs/CardConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/managers/TeamInfoManager.h"

namespace client::selectCardPanel::CardSortUtils {

namespace {

// Levels 5 and 3 give -1 at direction 1, so the 5 comes first; at direction -1 they give 1, and
// the 3 does. Equal values give 0 in both directions, which lets the next key decide.
int compare(int a, int b, int direction) {
    return a == b ? 0 : a > b ? -direction : direction;
}

// The config is used without a test for null, so this is only for entries whose id is that of a
// known fragment.
int fragmentGrade(const CardItemData& entry) {
    return FragConfigManager::instance().getFragInfo(entry.actualSourceId())->color;
}

int slotIn(const TeamInfo& team, const CardItemData& entry) {
    const TeamInfo::Slots& slots = team.mebers();
    const auto found = std::ranges::find(slots, entry.cardInfo());
    // Slots count from 0, so -1 keeps a card outside the team below even the first slot.
    return found == slots.end() ? -1 : static_cast<int>(found - slots.begin());
}

} // namespace

int sortByIsRavik(const CardItemData& a, const CardItemData& b, int direction) {
    return compare(a.isRavik(), b.isRavik(), direction);
}

int sortByIsSelect(const CardItemData& a, const CardItemData& b, int direction) {
    return compare(a.isSelected, b.isSelected, direction);
}

int sortByIsLock(const CardItemData& a, const CardItemData& b, int direction) {
    return compare(a.isLocked, b.isLocked, direction);
}

int sortByStar(const CardItemData& a, const CardItemData& b, int direction) {
    return compare(a.cardInfo()->starLv, b.cardInfo()->starLv, direction);
}

int sortByLv(const CardItemData& a, const CardItemData& b, int direction) {
    return compare(a.level(), b.level(), direction);
}

int sortByQuality(const CardItemData& a, const CardItemData& b, int direction) {
    return compare(a.cardInfo()->statusConfig->color, b.cardInfo()->statusConfig->color, direction);
}

int sortFragByQuality(const CardItemData& a, const CardItemData& b, int direction) {
    return compare(fragmentGrade(a), fragmentGrade(b), direction);
}

int sortByIsCaptain(const CardItemData& a, const CardItemData& b, int direction) {
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    const Ref<CardInfo> captain = team ? team->master() : nullptr;
    // Without a captain all pairs tie and the order falls to the next key.
    if (!captain)
        return 0;
    return compare(a.actualSourceId() == captain->sourceID, b.actualSourceId() == captain->sourceID,
                   direction);
}

int sortByIsInteam(const CardItemData& a, const CardItemData& b, int direction) {
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    // At direction 1, slots 2 and 0 and a card outside the team come in just that order. Direction
    // -1 turns it round, so cards outside the team lead.
    return team ? compare(slotIn(*team, a), slotIn(*team, b), direction) : 0;
}

int sortByIsExpCard(const CardItemData& a, const CardItemData& b, int direction) {
    return compare(CardConfigManager::isExpCard(a.actualSourceId()),
                   CardConfigManager::isExpCard(b.actualSourceId()), direction);
}

} // namespace client::selectCardPanel::CardSortUtils
