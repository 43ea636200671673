#pragma once

#include <array>
#include <functional>
#include <span>
#include <string_view>

#include "client/managers/animation/AnimationSprite.h"
#include "client/subsys/fight/AttackInfo.h"
#include "client/utils/AsyncUtil.h"
#include "engine/base/Tween.h"

namespace client::fight {

// Plays one attacker's part of a step. How that looks is data: a style of the skill table names an animation
// for some of the steps below, which run in their order.
class SkillEffectPlayer final : public engine::Living {
public:
    enum class Act { Grow, Special, Animation, Approach, Shoot, Nothing, Hit };
    enum class Place { Attacker, OwnSide, OtherSide, Middle, Edge };
    struct Step {
        std::string_view name;
        Act act = Act::Animation;
        Place place = Place::Attacker;

        bool hasAnimation() const { return act != Act::Approach && act != Act::Nothing; }
    };
    static const std::array<Step, 17> ALL_SETP;

    // Empty for a plain hit; null when the table lacks it.
    static Value styleOf(const FightCard& attacker, const AttackInfo& step);

    SkillEffectPlayer(engine::Container& layer, FightCard& attacker, AttackInfo step,
                      std::function<void()> onComplete);

    void Play(); // From now on, `EffectTools` keeps this object alive.

private:
    using Sprite = Ref<AnimationSprite>;
    using Then = std::function<void()>;

    void next();
    void run(const Sprite& sprite);
    void grow(const Sprite& sprite);
    void showPortrait(AnimationSprite& sprite);
    void approach();
    void flyBack();
    void shoot(const Sprite& first);
    void hit(const Sprite& first);
    void land(std::size_t target);
    void showNumbers(std::size_t target, bool hasNumber);
    void finish();
    void onDispose() override;

    const Value& animation() const { return m_styleObj[m_current->name]; }
    Sprite another() const;
    engine::Point placeOf(Place place) const;
    Then goOn() {
        return whileAlive([this] { next(); });
    }
    void show(const Sprite& sprite, engine::Point place, Then then = {});
    void move(engine::TweenOptions options, engine::Point place, double scale, Then then);
    void addCover();
    void setShaking(bool isShaking);

    Ref<engine::Container> m_parent;
    Ref<FightCard> m_card;
    AttackInfo m_attackInfo;
    std::function<void()> m_onAttackMovieComplete;
    Value m_styleObj;
    std::span<const Step> m_allsetp; // The steps still to come.
    const Step* m_current = nullptr;
    bool m_isHolding = false; // The attacker stands in front of its target.
    Ref<engine::DisplayObject> m_cover;
    Ref<engine::Tween> m_shakeTween;
    AsyncUtil::CleanUp m_entry = 0;
};

} // namespace client::fight
