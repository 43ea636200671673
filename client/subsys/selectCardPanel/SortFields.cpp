/*
 * Turns names of keys into comparisons and sorts entries by them. `keys` looks the names up anew
 * for each sort or single comparison, which is why `sorfields` may change in between; `compare`
 * then asks the keys in turn. The factories fill `sorfields` with ready orders, among them those
 * of the sort menu.
 */
#include "client/subsys/selectCardPanel/SortFields.h"

#include <algorithm>

#include "client/subsys/selectCardPanel/CardSortUtils.h"

namespace client::selectCardPanel {

namespace {

struct Property {
    std::string_view higherFirst;
    std::string_view lowerFirst;
    int (*comparison)(const CardItemData&, const CardItemData&, int);
};

// Both names of a row share one comparison, and the name that was used decides the direction:
// "lv>" runs `sortByLv` with 1, "lv<" with -1.
constexpr Property kProperties[] = {
    {SortFields::ISRAVIK_1_0, SortFields::ISRAVIK_0_1, CardSortUtils::sortByIsRavik},
    {SortFields::ISELECTED_1_0, SortFields::ISELECTED_0_1, CardSortUtils::sortByIsSelect},
    {SortFields::ISLOCK_1_0, SortFields::ISLOCK_0_1, CardSortUtils::sortByIsLock},
    {SortFields::STAR_1_0, SortFields::STAR_0_1, CardSortUtils::sortByStar},
    {SortFields::LV_1_0, SortFields::LV_0_1, CardSortUtils::sortByLv},
    {SortFields::QUALITY_1_0, SortFields::QUALITY_0_1, CardSortUtils::sortByQuality},
    {SortFields::FRAG_QUALITY_1_0, SortFields::FRAG_QUALITY_0_1, CardSortUtils::sortFragByQuality},
    {SortFields::ISCAPTAIN_1_0, SortFields::ISCAPTAIN_0_1, CardSortUtils::sortByIsCaptain},
    {SortFields::INTEAM_1_0, SortFields::INTEAM_0_1, CardSortUtils::sortByIsInteam},
    {SortFields::ISEXP_1_0, SortFields::ISEXP_0_1, CardSortUtils::sortByIsExpCard},
};

// Each second row is the row before it with all three keys reversed. The texts must match the
// constants in the header, since `keys` drops an unknown name without a word.
constexpr std::string_view kMenuOrders[SortFields::kMenuEntries][3] = {
    {"lv>", "quality>", "star>"}, {"lv<", "quality<", "star<"}, {"quality>", "star>", "lv>"},
    {"quality<", "star<", "lv<"}, {"star>", "quality>", "lv>"}, {"star<", "quality<", "lv<"},
};

} // namespace

Ref<SortFields> SortFields::of(std::initializer_list<std::string_view> keys) {
    Ref<SortFields> order = make<SortFields>();
    for (std::string_view key : keys)
        order->sorfields.emplace_back(key);
    return order;
}

Ref<SortFields> SortFields::forTargets() {
    return of({INTEAM_1_0, ISELECTED_1_0, LV_1_0, QUALITY_1_0, STAR_1_0});
}

Ref<SortFields> SortFields::forMenuEntry(int index) {
    // An index outside the menu falls back to the nearest entry: -1 gives entry 0 and 9 gives
    // entry 5.
    const auto& [first, second, third] = kMenuOrders[std::clamp(index, 0, kMenuEntries - 1)];
    return of({first, second, third});
}

void SortFields::addSortFuncMap(std::string key, Comparison comparison, int direction) {
    // A key added twice keeps the later comparison. It takes part in sorting only if its name is
    // also in `sorfields`.
    m_ownKeys.insert_or_assign(std::move(key), Key{std::move(comparison), direction});
}

int SortFields::SortFunction(const CardItemData& a, const CardItemData& b) const {
    return compare(keys(), a, b);
}

int SortFields::FragSortFunction(const FragItemData& a, const FragItemData& b) const {
    // The comparisons need whole entries, so each fragment gets a temporary one. It carries
    // nothing but the id, so marks made on a list's own entries have no effect here.
    return SortFunction(*make<CardItemData>(a.sourceId), *make<CardItemData>(b.sourceId));
}

void SortFields::sort(CardItemDatas& entries) const {
    // Looked up once for the whole sort and not again for each pair.
    const std::vector<Key> order = keys();
    std::ranges::stable_sort(entries, [&order](const Ref<CardItemData>& a, const Ref<CardItemData>& b) {
        // The sort needs a strict "comes before", so a tie has to give false.
        return compare(order, *a, *b) < 0;
    });
}

std::vector<SortFields::Key> SortFields::keys() const {
    std::vector<Key> keys;
    for (const std::string& name : sorfields) {
        // Own keys are asked first, so one named "lv>" would replace the built-in key for this
        // order.
        if (const auto own = m_ownKeys.find(name); own != m_ownKeys.end()) {
            keys.push_back(own->second);
            continue;
        }
        for (const Property& property : kProperties) {
            if (name == property.higherFirst || name == property.lowerFirst)
                keys.push_back({property.comparison, name == property.higherFirst ? 1 : -1});
        }
    }
    return keys;
}

int SortFields::compare(const std::vector<Key>& keys, const CardItemData& a, const CardItemData& b) {
    for (const Key& key : keys) {
        // With "lv>" and "quality>", two cards of level 10 and qualities 3 and 4 tie on the first
        // key; the second gives 1, so `b` comes first.
        if (const int answer = key.comparison(a, b, key.direction))
            return answer;
    }
    // Reached when all keys tie or there are none; a sort without keys thus changes nothing.
    return 0;
}

} // namespace client::selectCardPanel
