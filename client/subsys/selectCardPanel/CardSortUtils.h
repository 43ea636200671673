#pragma once

#include "client/subsys/selectCardPanel/CardItemData.h"

// Comparisons for sorting lists of cards. Each returns `-direction` if `a` ranks higher, `direction` if `b`
// does, and 0 if neither does.
namespace client::selectCardPanel::CardSortUtils {

int sortByIsRavik(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByIsSelect(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByIsLock(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByStar(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByLv(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByQuality(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortFragByQuality(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByIsCaptain(const CardItemData& a, const CardItemData& b, int direction = 1);
// By the slot in the battle team; cards outside the team rank lowest.
int sortByIsInteam(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByIsExpCard(const CardItemData& a, const CardItemData& b, int direction = 1);

} // namespace client::selectCardPanel::CardSortUtils
