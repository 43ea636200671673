/*
 * Keeps the modifiers that bend the dice rolls and applies each at its moment: those on the roll
 * in countRoll, the magic when the captain stands. push creates a modifier or prolongs it, and
 * count wears it down by one and drops it at its limit, together with its entry in the buff
 * control. A kind's place in kKinds is also its slot in m_active, so the two must stay equally
 * long.
 */
#include "client/subsys/copy/fightPanelClass/RollModifiers.h"

#include <algorithm>

#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/CommonExecute.h"

namespace client::copy {

namespace {

// Rounds up, so that a roll of at least 1 never becomes 0: 5 gives 3, and 1 stays 1.
constexpr int halved(int steps) {
    return (steps + 1) / 2;
}
constexpr int thirded(int steps) {
    return (steps + 2) / 3;
}

struct DesertRollExecute final : RollExecuteBase {
    void Execute(BattleMap& map) override { map.rollCount = halved(map.rollCount); }
};

struct MarshRollExecute final : RollExecuteBase {
    void Execute(BattleMap& map) override { map.rollCount = thirded(map.rollCount); }
};

struct WindRollExecute final : RollExecuteBase {
    void Execute(BattleMap& map) override { map.rollCount *= 2; }
};

struct MagicRollExecute final : RollExecuteBase {
    void Execute(BattleMap& map) override {
        // Parity of the board's current `rollCount` decides: 3 brings the buff, 4 springs the
        // trap.
        const auto effect = map.rollCount % 2 == 1 ? CommonExecute::ExecuteBuff : CommonExecute::ExecuteBoom;
        effect(map, map.role().standTile(), CommonExecute::Cause::Magic);
    }
};

template <class Modifier>
std::unique_ptr<RollExecuteBase> makeModifier() {
    return std::make_unique<Modifier>();
}

struct Kind {
    std::string_view key;
    std::unique_ptr<RollExecuteBase> (*make)();
};
// In the order in which they act on one roll; the server goes by the same.
constexpr std::array<Kind, 4> kKinds{{
    {RollModifiers::kDesert, makeModifier<DesertRollExecute>},
    {RollModifiers::kMagic, makeModifier<MagicRollExecute>},
    {RollModifiers::kMarsh, makeModifier<MarshRollExecute>},
    {RollModifiers::kWind, makeModifier<WindRollExecute>},
}};

// An unknown key gives kKinds.size(), which is past the last slot, so check with isKey before
// indexing.
std::size_t indexOf(std::string_view key) {
    return std::ranges::find(kKinds, key, &Kind::key) - kKinds.begin();
}

} // namespace

bool RollModifiers::isKey(std::string_view key) {
    return indexOf(key) < kKinds.size();
}

void RollModifiers::push(std::string_view key, int count) {
    if (!isKey(key) || count <= 0)
        return;
    std::unique_ptr<RollExecuteBase>& modifier = m_active[indexOf(key)];
    // A kind that is still active is prolonged, not restarted: Magic with 1 of 3 used and 3 more
    // pushed stands at 1 of 6.
    if (!modifier)
        modifier = kKinds[indexOf(key)].make();
    modifier->rollMaxCount += count;
}

RollExecuteBase* RollModifiers::find(std::string_view key) const {
    return isKey(key) ? m_active[indexOf(key)].get() : nullptr;
}

int RollModifiers::shownFace(int face) const {
    if (find(kMarsh))
        return thirded(face);
    return find(kDesert) ? halved(face) : face;
}

void RollModifiers::countRoll(BattleMap& map, bool isChosen) {
    // The order changes the result: with Desert and Wind, a 5 becomes 3 and then 6, while doubling
    // first would give 5.
    for (std::size_t i = 0; i < kKinds.size(); ++i) {
        if (!m_active[i] || kKinds[i].key == kMagic)
            continue;
        if (!isChosen)
            m_active[i]->Execute(map);
        count(i, map);
    }
}

void RollModifiers::countStand(BattleMap& map) {
    if (RollExecuteBase* magic = find(kMagic)) {
        magic->Execute(map);
        count(indexOf(kMagic), map);
    }
}

void RollModifiers::count(std::size_t index, BattleMap& map) {
    // This can destroy the modifier, so it has to come after Execute.
    if (++m_active[index]->rollCounter < m_active[index]->rollMaxCount)
        return;
    m_active[index] = nullptr;
    map.buffControl().dropRollBuff(kKinds[index].key);
}

} // namespace client::copy
