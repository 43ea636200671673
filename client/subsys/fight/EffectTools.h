#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <string_view>

#include "client/subsys/fight/AttackInfo.h"
#include "client/utils/AsyncUtil.h"
#include "engine/base/Tween.h"

namespace client::fight {

// Starts attacks, and shows what they do to cards: the flash, the numbers, the fall.
class EffectTools final {
public:
    static EffectTools& instance();

    // `onComplete` comes once, unless `async` is disposed before.
    static void ShowAttack(engine::Container& layer, FightCard& attacker, const AttackInfo& step,
                           std::function<void()> onComplete);
    static void Damage(FightCard& card);
    struct Number {
        std::optional<int> value = {}; // Without a value, only the label is shown.
        std::string_view prefix = DamageInfo::TEXT_DAMAGE_PERFIX;
        std::string_view label = {};
        double delay = 0;
    };
    static void ShowBloodNumChange(engine::Container& layer, const FightCard& card, const Number& number);
    static void Dead(FightCard& card);
    enum class Drift { Normal, Reverse };
    static void CleanCards(const Team::Cards& cards, Drift drift = Drift::Normal);

    // Both end when `async` is disposed.
    static void tween(engine::DisplayObject& target, engine::TweenOptions options,
                      std::vector<engine::Goal> goals);
    static void after(double seconds, std::function<void()> call);

    // Ends all effects, and lets go of the animations and sounds that they have loaded.
    void release();

    AsyncUtil async;
    std::set<std::string> folders;
    std::set<std::string> sounds;
};

} // namespace client::fight
