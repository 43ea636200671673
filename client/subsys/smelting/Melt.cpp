/*
 * Works out what a melt brings and costs, and which cards, souls and fragments may not be picked
 * for it. The `locked...` methods return lists of ids for the picker: targets are barred by what
 * already lies in the furnace, helpers and fragments by the chosen target. `stillHeld` trims a
 * melt after the stores have changed, and `leaveStores` takes a finished one out of them.
 */
#include "client/subsys/smelting/Melt.h"

#include <algorithm>

#include "client/configs/CardConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/upgrade/Feed.h"
#include "client/subsys/upgrade/Spending.h"

namespace client::smelting {

namespace {

using selectCardPanel::Picked;
using selectCardPanel::SourceIds;
using upgrade::Form;
using upgrade::idAs;

// The one color allowed for a target, and also the highest allowed for a helper.
constexpr int kTargetColor = 4;
constexpr int kLeastColor = 3;
// Fragments are melted by tens: this is both the size of a lot and the least that can go in.
constexpr int kFragmentsALot = 10;
constexpr int kStarsWithoutBonus = 2;

} // namespace

// A helper counts once plus once per star, for fragments and price alike. With 3 stars and a
// `fragNum` of 2 it gives 2 * 4 = 8 fragments and a bonus of 3 - 2 = 1, so 9. A helper without a
// card has 0 stars, counts once and gets no bonus. Of 37 loose fragments 3 lots count, and the
// other 7 bring nothing.
Melt::Yield Melt::yield() const {
    Yield sum;
    const auto add = [&sum](const auto& row, int times) {
        sum.fragments += Value(row.fragNum * times).toInt(); // 0 for a row that names none.
        sum.price += Value(row.fragPoint * times).toInt();
    };
    for (const Picked& helper : helpers) {
        const int stars = helper.card ? helper.card->starLv : 0;
        if (const Ref<CardConfigInfo> row =
                CardConfigManager::instance().getCardConfigBySourceID(helper.sourceId))
            add(*row, stars + 1);
        sum.fragments += std::max(0, stars - kStarsWithoutBonus);
    }
    if (!fragment.empty())
        add(*FragConfigManager::instance().getFragInfo(fragment),
            FragInfoManager::instance().getItem(fragment) / kFragmentsALot);
    return sum;
}

SourceIds Melt::lockedTargets() const {
    SourceIds ids = upgrade::cardsNotOfColor(kTargetColor);
    for (const Picked& helper : helpers)
        ids.push_back(idAs(Form::Card, helper.sourceId));
    if (!fragment.empty())
        ids.push_back(idAs(Form::Card, fragment));
    return ids;
}

SourceIds Melt::lockedHelpers(const std::string& targetId) {
    SourceIds ids = upgrade::busyCards();
    ids.push_back(targetId);
    ids.push_back(idAs(Form::Soul, targetId)); // Once, which locks only one soul: the others may be melted.
    const Value bag = BagModule::instance().GetItems();
    for (const auto& [id, count] : bag.entries()) {
        const Ref<CardConfigInfo> row = CardConfigManager::instance().getCardConfigBySourceID(id);
        // One entry locks one copy, so an id goes in as often as it is held: 3 copies, 3 entries.
        // Experience cards are let through whatever their color. A negative count is raised to 0,
        // as it would turn into a huge number of copies.
        if (row && !CardConfigManager::isExpCard(id) &&
            (row->color < kLeastColor || row->color > kTargetColor))
            ids.insert(ids.end(), std::max(0, count.toInt()), id);
    }
    return ids;
}

SourceIds Melt::lockedFragments(const std::string& targetId) {
    SourceIds ids{idAs(Form::Fragment, targetId)};
    const Value store = FragInfoManager::instance().GetInfo();
    for (const auto& [id, count] : store.entries()) {
        // Locks a kind with less than one full lot, and one whose row yields nothing when melted.
        if (count.toInt() < kFragmentsALot || !(FragConfigManager::instance().getFragInfo(id)->fragNum > 0))
            ids.push_back(id);
    }
    return ids;
}

// A kind that has dropped below one lot is taken out altogether, in line with `lockedFragments`.
Melt Melt::stillHeld() const {
    const bool hasFragment = FragInfoManager::instance().getItem(fragment) >= kFragmentsALot;
    return {selectCardPanel::stillHeld(helpers), hasFragment ? fragment : ""};
}

void Melt::leaveStores() const {
    upgrade::spend(BagModule::instance(), upgrade::countsOf(helpers));
    FragInfoManager& fragments = FragInfoManager::instance();
    // The whole stock goes, including the rest beyond the last full lot that `yield` does not
    // count.
    if (!fragment.empty())
        upgrade::spend(fragments, Value::object({{fragment, fragments.getItem(fragment)}}));
}

} // namespace client::smelting
