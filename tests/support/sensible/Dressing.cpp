/*
 * Fills the empty equipment slots of a card and raises its stage once the set is full, over and
 * over until something is short. A Plan works out beforehand what a piece costs, and nothing is
 * composed unless the whole plan can be met. The same Plan, run over the entire team, yields the
 * list of parts still to be hunted for.
 */
#include "tests/support/sensible/Dressing.h"

#include <algorithm>
#include <map>

#include "client/configs/EquipConfigManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/subsys/equip/Pieces.h"
#include "client/subsys/equip/Workshop.h"
#include "tests/support/sensible/Growing.h"
#include "tests/support/sensible/Team.h"

namespace client::sensible {

namespace {

constexpr int kSlots = 6;

// What he needs to get some pieces: what is used up, what is missing, and what to compose in which order.
struct Plan {
    // Takes from stock first, less what this plan has already claimed, and makes the rest from
    // parts. With 3 wanted, 2 held and 1 claimed, 1 is taken and 2 are made. Parts are added
    // before the piece itself, so steps can be composed from front to back.
    void add(const std::string& id, int count = 1) {
        const int own = std::clamp(equip::heldOf(id) - used[id], 0, count);
        used[id] += own;
        if (own < count && !EquipInfoManager::IsEquip(id))
            return missing.push_back(id);
        for (int made = own; made < count; ++made) {
            for (const equip::Ingredient& part : equip::recipeOf(id))
                add(part.id, part.count);
            coins += equip::rowOf(id)->price;
            steps.push_back(id);
        }
    }

    std::map<std::string, int> used;
    std::vector<std::string> missing;
    std::vector<std::string> steps;
    int coins = 0;
};

Ref<NianConfigInfo> stageOf(const CardInfo& card) {
    return EquipConfigManager::instance().getNianConfig(card.statusConfig->type, card.equipColor);
}

void work(Session& session, const std::function<void(equip::OnWork)>& begin) {
    session.awaitEnd([&](auto done) { begin([done](bool) { done(); }); });
}

// Returns whether the set is full.
bool wearWhatFits(Session& session, const Ref<CardInfo>& card) {
    bool isFull = true;
    for (int slot = 0; slot < kSlots; ++slot) {
        if (card->equips[slot].isTrue())
            continue;
        const std::string id = stageOf(*card)->index[slot].toText();
        // Made anew for each slot, since composing for the slot before has changed stock and
        // coins.
        Plan plan;
        plan.add(id);
        if (!plan.missing.empty() || !canSpare(plan.coins)) {
            isFull = false;
            continue;
        }
        for (const std::string& step : plan.steps)
            work(session, [&](equip::OnWork onEnd) { equip::compose(step, onEnd); });
        work(session, [&](equip::OnWork onEnd) { equip::wear(card, slot, id, onEnd); });
    }
    return isFull;
}

} // namespace

void dress(Session& session, const Ref<CardInfo>& card) {
    // The call comes before the tests of limit and price, so pieces are worn even when the stage
    // can't be raised.
    while (session.habits.equips && wearWhatFits(session, card) &&
           card->equipColor < CardInfo::equipColorLimit && canSpare(stageOf(*card)->gamepoint))
        work(session, [&](equip::OnWork onEnd) { equip::raiseStage(card, onEnd); });
}

std::vector<std::string> wantedFragments() {
    std::vector<Ref<CardInfo>> cards = members();
    std::ranges::stable_sort(cards, {}, [](const Ref<CardInfo>& card) { return card->equipColor; });
    // One plan for all cards, so a part in stock is counted for one piece only.
    Plan plan;
    for (const Ref<CardInfo>& card : cards) {
        for (int slot = 0; slot < kSlots; ++slot) {
            if (!card->equips[slot].isTrue())
                plan.add(stageOf(*card)->index[slot].toText());
        }
    }
    return plan.missing;
}

} // namespace client::sensible
