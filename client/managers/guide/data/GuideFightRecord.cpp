/*
 * Builds the records of three scripted fights in the form of a battle report: two teams, a list of
 * attacks and the winner. getGuideRecord chooses line-ups and script by m_recordId; team() turns a
 * line-up into members, and attack() turns each scripted step into an entry. Nothing is calculated
 * from the armies, so scripts and army sizes have to be kept in agreement by hand.
 */
#include "client/managers/guide/data/GuideFightRecord.h"

#include "client/managers/FormationManager.h"
#include "client/utils/data/TeamInfo.h"
#include "engine/base/Run.h"

#include <array>
#include <vector>

namespace client::guide {

namespace {

constexpr std::string_view kRecord = "5d1c0a7e93b24f68a0c4e7b19f3d2c86";
constexpr std::string_view kUser = "a3f09c1d7be5482f96d0c8e41b7a5f23";
constexpr std::string_view kGuild = "c84e2b6f01d9437ab5f7e90a6d3c1842";
// Position 1 stays free. The index in a line-up is not the slot: the captain has index 3 and
// stands in slot 4.
constexpr int kSlots[] = {0, 2, 3, 4, 5};
constexpr int kStrong = 80000;
constexpr int kWeak = 30000;
constexpr int kNewcomer = 2000;
constexpr int kOrderStep = 200;

using Lineup = std::array<int, 5>; // The captain is the fourth.
constexpr Lineup kPirates{15000049, 15000011, 15000009, 15000008, 15000010};
constexpr Lineup kShadows{15000054, 15000053, 15000062, 15000052, 15000055};
constexpr Lineup kIslanders{13000002, 13000003, 13000004, 13000001, 13000043};
constexpr Lineup kHeroes{15000002, 15000003, 15000051, 15000001, 15000015};
constexpr int kCaptain = 3;

struct Hit {
    int normal;
    int critical = 0;
    int resist = 0;
    int type = 3;
};
struct Step {
    // "u" is the enemy's side and "d" the player's; the attacker is a slot of this side, the
    // targets are slots of the other.
    std::string_view side;
    int attacker;
    std::string_view skill;
    std::vector<int> targets;
    std::vector<Hit> hits; // One for each target; the last one counts for all further targets.
    int round = 0;
};
using Script = std::vector<Step>;

const std::vector<int> kAll(std::begin(kSlots), std::end(kSlots));
// The closing blow of 98132 exceeds the 80000 of every enemy, so it fits a victory whatever was
// dealt before.
const Script kBossFight{
    {"d", 0, "423", kAll, {{7737, 0, 0, 1}}},
    {"u", 0, "413", {0, 2, 3}, {{8132}}},
    {"d", 2, "425", {2, 5}, {{8132}}},
    {"u", 2, "415", {0, 2}, {{8132}}},
    {"d", 3, "427", {3, 4, 5}, {{8132}}},
    {"u", 2, "417", {0, 2, 3}, {{8132}}},
    {"d", 4, "429", {0}, {{8132}}},
    {"u",
     4,
     "419",
     kAll,
     {{8132}, {8132}, {8132}, {8132, 0, -8232}, {8132}}}, // The fourth hit misses the player's captain.
    {"d", 5, "431", {0, 2}, {{8132}}},
    {"u", 5, "421", {2, 3}, {{8132}}},
    {"d", 0, "432", kAll, {{98132}}, 1},
};
// The enemy's hits add up to more than kWeak in each slot. The closest is slot 2: 8132 + 8132 +
// 14132 = 30396, against 30000.
const Script kDefeat{
    {"d", 0, "413", kAll, {{2737, 0, 0, 1}}},
    {"u", 0, "418", {0}, {{12132}}},
    {"d", 2, "431", {0, 2, 5}, {{3132}}},
    {"u", 2, "415", {2}, {{8132}}},
    {"d", 3, "414", {0}, {{3132}}},
    {"u", 3, "421", kAll, {{8132}}},
    {"d", 4, "422", {0}, {{3132}}},
    {"u", 4, "419", kAll, {{14132}}},
    {"d", 5, "423", {3, 4, 5}, {{3132, 0, 0, 4}, {3032, 0, 0, 4}}},
    {"u", 5, "417", {3, 4, 5}, {{15132}, {15032}}},
};
// Enemy slots 3 and 4 are struck only by the first and the last step: 12737 + 34132 + 34132 =
// 81001, just above kStrong. Lowering either step would break this margin.
const Script kVictory{
    {"d", 0, "413", kAll, {{12737, 0, 0, 1}}},
    {"u", 0, "418", {0}, {{12132}}},
    {"d", 2, "431", {0, 2, 5}, {{13132}, {13132}, {11132}}},
    {"u", 2, "415", {2}, {{8132}}},
    {"d", 3, "414", {0}, {{13132}}},
    {"u", 3, "421", kAll, {{8132}}},
    {"d", 4, "422", {0}, {{3132}}},
    {"u", 4, "419", kAll, {{14132}}},
    {"d", 5, "419", kAll, {{34132, 34132}}},
};

Value member(const Value& id, const Value& source, int army) {
    return Value::list({id, source, 0, 0, -1, -1, -1, "", 0, army, army});
}

enum class Side { Enemy, Own };

Value team(Side side, const Lineup& cards, int army) {
    Value members = Value::list();
    for (std::size_t i = 0; i < cards.size(); ++i) {
        const std::string source = std::to_string(cards[i]);
        // On the player's side the first three cards get an id with the user in front, such as
        // kUser + "|-|15000002"; the captain and the fifth card keep the bare card number.
        const bool hasOwner = side == Side::Own && i < kCaptain;
        members.set(kSlots[i], member(hasOwner ? std::string(kUser) + "|-|" + source : source, source, army));
    }
    Value made = Value::object({{"npc", side == Side::Enemy ? 1 : 0},
                                {"master", std::to_string(cards[kCaptain])},
                                {"members", members},
                                {"drop", Value::list()},
                                {"playerlv", 1}});
    if (side == Side::Own) {
        made.set("uid", kUser);
        made.set("unionsId", kGuild);
    }
    return made;
}

Value attack(const Step& step, int index) {
    Value targets = Value::list();
    Value damages = Value::list();
    for (std::size_t i = 0; i < step.targets.size(); ++i) {
        // Targets beyond the list reuse its last hit: with hits 3132 and 3032 on slots 3, 4 and 5,
        // slot 3 takes 3132 and the others 3032. The list must not be empty, as its size minus one
        // would wrap around.
        const Hit& hit = step.hits[std::min(i, step.hits.size() - 1)];
        targets.append(step.targets[i]);
        damages.append(Value::list({hit.normal, hit.critical, hit.resist, hit.type}));
    }
    return Value::object({{"w", step.side},
                          {"a", Value::list({step.attacker})},
                          {"t", index == 0 ? 1 : 3},
                          {"s", step.skill},
                          {"round", step.round},
                          {"b", targets},
                          {"d", damages},
                          {"r", kOrderStep * (index + 1)}});
}

// The side that strikes last has won.
Value record(const Lineup& enemies, const Value& own, const Script& script) {
    Value attacks = Value::list();
    for (const Step& step : script)
        attacks.append(attack(step, static_cast<int>(attacks.size())));
    return Value::object({{"u", team(Side::Enemy, enemies, kStrong)},
                          {"d", own},
                          {"w", script.back().side},
                          {"r", attacks},
                          {"parmas", Value::object({{"currland", "bat01"}})},
                          {"totalr", 2},
                          {"attr", 2600},
                          {"recid", kRecord}});
}

Value rescuersOf(const std::string& captain) {
    const Value rescuers = team(Side::Own, {15000004, 15000007, 14000006, 15000008, 15000006}, kStrong);
    // The player's own captain takes slot 4 with an army of 2000 among helpers of 80000. The write
    // must reach the list inside rescuers, which is what gets returned.
    Value(rescuers["members"]).set(kSlots[kCaptain], member(captain, captain, kNewcomer));
    return rescuers;
}

} // namespace

GuideFightRecord& GuideFightRecord::instance() {
    return engine::service<GuideFightRecord>();
}

Value GuideFightRecord::getGuideRecord() {
    // Without a current team or a captain in it, player keeps its former value. Only the
    // prologue's fight uses it; the other two have fixed line-ups.
    if (const Ref<TeamInfo> own = FormationManager::instance().GetCurrentTeamInfo(); own && own->master())
        player = own->master()->sourceID;
    if (m_recordId == kPrologueBoss)
        return record(kPirates, rescuersOf(player), kBossFight);
    if (m_recordId == kDarkDefeat)
        return record(kShadows, team(Side::Own, kIslanders, kWeak), kDefeat);
    if (m_recordId == kDarkVictory)
        return record(kShadows, team(Side::Own, kHeroes, kStrong), kVictory);
    // An id that matches none of the three gives an empty value, which callers must be ready for.
    return {};
}

} // namespace client::guide
