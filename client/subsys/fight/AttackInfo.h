#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "client/subsys/fight/Team.h"

namespace client::fight {

// A record that cannot be played. The text is a language key.
struct BadRecord : std::runtime_error {
    using std::runtime_error::runtime_error;
};

enum class Side { Lower, Upper };
inline Side sideOf(const Value& mark) {
    return mark == "u" ? Side::Upper : Side::Lower;
}

// The two teams of a battle.
struct Sides {
    Ref<Team> lower;
    Ref<Team> upper;

    const Ref<Team>& own(Side side) const { return side == Side::Upper ? upper : lower; }
    const Ref<Team>& other(Side side) const { return side == Side::Upper ? lower : upper; }
};

// What one target of a step loses or gains.
struct DamageInfo {
    static constexpr int DEFAULT_DAMAGE = 1;
    static constexpr int STRATEGY_DAMAGE = 2;
    static constexpr int TACTIVS_DAMAGE = 3;
    static constexpr int RECOVER_DAMAGE = 4;
    static constexpr std::string_view TEXT_DAMAGE_PERFIX = "d_";
    static constexpr std::string_view TEXT_RECOVER_PERFIX = "r_";
    static constexpr std::string_view TEXT_DOUBLE_PERFIX = "double";
    static constexpr std::string_view TEXT_MISS_PERFIX = "miss";

    explicit DamageInfo(const Value& entry = {}); // [normal, crit, resist, type], or null for none.

    int normal = 0;
    int crit = 0;
    int resist = 0;                                    // Below 0 when the target has resisted.
    int type = 0;                                      // 0 changes nothing and shows no number.
    double damage = 0;                                 // Below 0 heals.
    std::string_view damagestyle = TEXT_DAMAGE_PERFIX; // The glyphs of its number.
    std::string_view attstyle;                         // The picture over the number, if any.
};

// One step of a record: an attack, a healing, or new armies that are not shown.
struct AttackInfo {
    // With this type the hit is also shown on a target that is the attacker itself.
    static constexpr int kOnItself = 4;

    AttackInfo() = default;
    AttackInfo(const Value& step, const Sides& sides) { fromInfo(step, sides); }
    void fromInfo(const Value& step, const Sides& sides); // Throws `BadRecord`.

    Side team = Side::Lower;
    std::vector<int> attackers; // Slots of `aTeam`.
    int attackType = 0;
    std::vector<Ref<FightCard>> defenders;
    std::vector<DamageInfo> damages; // One for each defender.
    int roundNum = 0;                // Steps in a row with the same number play together.
    Ref<Team> aTeam;
    Ref<Team> bTeam;
    int round = 0; // From 1.
    std::string skillid;
    std::optional<std::vector<double>> army; // One for each attacker.
};

} // namespace client::fight
