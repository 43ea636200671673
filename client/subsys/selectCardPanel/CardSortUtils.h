#pragma once

#include "client/subsys/selectCardPanel/CardItemData.h"

// What lists of cards are sorted by. Each answers minus the direction when `a` ranks higher, the direction
// when `b` does, and 0 when it can't tell them apart.
namespace client::selectCardPanel::CardSortUtils {

int sortByIsRavik(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByIsSelect(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByIsLock(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByStar(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByLv(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByQuality(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortFragByQuality(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByIsCaptain(const CardItemData& a, const CardItemData& b, int direction = 1);
// By the slot in the battle team; who is not in it ranks lowest.
int sortByIsInteam(const CardItemData& a, const CardItemData& b, int direction = 1);
int sortByIsExpCard(const CardItemData& a, const CardItemData& b, int direction = 1);

} // namespace client::selectCardPanel::CardSortUtils
