#pragma once

#include <functional>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/subsys/selectCardPanel/CardItemData.h"

namespace client::selectCardPanel {

// An order of cards: keys that are asked one after the other until one tells two entries apart. A key that
// ends with ">" puts the higher first. Unknown keys are skipped.
class SortFields final : public engine::RefCounted {
public:
    static constexpr std::string_view ISRAVIK_1_0 = "ravik>";
    static constexpr std::string_view ISRAVIK_0_1 = "ravik<";
    static constexpr std::string_view ISELECTED_1_0 = "isselected>";
    static constexpr std::string_view ISELECTED_0_1 = "isselected<";
    static constexpr std::string_view ISLOCK_1_0 = "islock>";
    static constexpr std::string_view ISLOCK_0_1 = "islock<";
    static constexpr std::string_view STAR_1_0 = "star>";
    static constexpr std::string_view STAR_0_1 = "star<";
    static constexpr std::string_view LV_1_0 = "lv>";
    static constexpr std::string_view LV_0_1 = "lv<";
    static constexpr std::string_view QUALITY_1_0 = "quality>";
    static constexpr std::string_view QUALITY_0_1 = "quality<";
    static constexpr std::string_view FRAG_QUALITY_1_0 = "fragquality>";
    static constexpr std::string_view FRAG_QUALITY_0_1 = "fragquality<";
    static constexpr std::string_view ISCAPTAIN_1_0 = "iscaptain>";
    static constexpr std::string_view ISCAPTAIN_0_1 = "iscaptain<";
    static constexpr std::string_view INTEAM_1_0 = "inteam>";
    static constexpr std::string_view INTEAM_0_1 = "inteam<";
    static constexpr std::string_view ISEXP_1_0 = "isexp>";
    static constexpr std::string_view ISEXP_0_1 = "isexp<";

    // `SortFields::of({"inteam>", "quality>"})`
    static Ref<SortFields> of(std::initializer_list<std::string_view> keys);
    // What a screen that works on one card offers: the team first, then the strongest.
    static Ref<SortFields> forTargets();
    // For one of the sort menu's six entries: level, quality and stars, each from high to low and back.
    static constexpr int kMenuEntries = 6;
    static Ref<SortFields> forMenuEntry(int index);

    std::vector<std::string> sorfields; // May be changed between two sorts.

    // Adds a key that only this order knows; see `CardSortUtils` for what a comparison returns.
    using Comparison = std::function<int(const CardItemData& a, const CardItemData& b, int direction)>;
    void addSortFuncMap(std::string key, Comparison comparison, int direction);

    // Below 0: `a` comes first.
    int SortFunction(const CardItemData& a, const CardItemData& b) const;
    int FragSortFunction(const FragItemData& a, const FragItemData& b) const;
    // Entries that tie keep their order.
    void sort(CardItemDatas& entries) const;

private:
    struct Key {
        Comparison comparison;
        int direction;
    };

    std::vector<Key> keys() const;
    static int compare(const std::vector<Key>& keys, const CardItemData& a, const CardItemData& b);

    std::map<std::string, Key, std::less<>> m_ownKeys;
};

} // namespace client::selectCardPanel
