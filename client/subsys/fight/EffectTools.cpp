/*
 * Shows attacks and their effects on cards: red flash and jitter, floating numbers, the fade of
 * the dead and the throw of a team off the field. Numbers, and what goes through `tween` and
 * `after`, are entered in `async` and take themselves out when done, so `release` can stop them
 * midway. The throw runs on the game clock directly, and the jitter on timers kept in the card, so
 * that a new hit can stop them.
 */
#include "client/subsys/fight/EffectTools.h"

#include "client/components/FloatingNumber.h"
#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/fight/FightAssets.h"
#include "client/subsys/fight/SkillEffectPlayer.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"

namespace client::fight {

namespace {

using engine::Point;
using engine::Property;

// Four rows of five, for red, green, blue and alpha: red and alpha pass unchanged, green and blue
// become 0.
constexpr engine::ColorMatrix kOnlyRed{1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0};
struct Jolt {
    double milliseconds;
    double offset;
};
// The times count from the hit, not from the jolt before. The offset 0 has to come last, as it
// also takes the red off.
constexpr Jolt kJolts[] = {{200, -5}, {250, 5}, {300, -5}, {350, 5}, {400, 0}};

constexpr double kGlyphGap = -10;
constexpr double kLabelAbove = 50;
constexpr double kNumberAbove = 50;

constexpr double kDeathDelay = 1;
constexpr double kDeathSeconds = 1;
constexpr double kThrowSeconds = 1;
constexpr double kThrowRisesMilliseconds = 200;
constexpr double kThrowDrift = 20;
constexpr int kCardsOfRow = 3;

void toTop(engine::DisplayObject& object) {
    if (engine::Container* parent = object.parent())
        parent->addChild(&object);
}

// What the cards of one throw share.
struct Throw {
    // Added to a card's y at each update, and changed by each card's update: with three cards it
    // goes from -1 to -4 within the first frame, so a fuller team gains speed faster.
    double speed = -1;
    bool isRising = true;
};

} // namespace

EffectTools& EffectTools::instance() {
    return engine::service<EffectTools>();
}

void EffectTools::ShowAttack(engine::Container& layer, FightCard& attacker, const AttackInfo& step,
                             std::function<void()> onComplete) {
    // In this order, so that the effects lie above the attacker when both have the same parent.
    toTop(*attacker.view);
    toTop(layer);
    make<SkillEffectPlayer>(layer, attacker, step, std::move(onComplete))->Play();
}

// The jitter moves the pivot, so that it can't take a card off its place, whatever else moves it meanwhile.
void EffectTools::Damage(FightCard& card) {
    engine::Container* view = card.view.get();
    view->setColorMatrix(kOnlyRed);
    view->setPivot({});
    // Else the last timer of an earlier hit would take off the red of this one too soon.
    for (const Ref<engine::Timer>& timer : std::exchange(card.jitter, {}))
        timer->stop();
    for (const Jolt& jolt : kJolts) {
        card.jitter.push_back(
            engine::Timers::instance().after(jolt.milliseconds, view->whileAlive([view, jolt] {
                view->setPivot({-jolt.offset, -jolt.offset});
                if (jolt.offset == 0)
                    view->setColorMatrix(std::nullopt);
            })));
    }
}

void EffectTools::ShowBloodNumChange(engine::Container& layer, const FightCard& card, const Number& number) {
    const Ref<engine::Atlas> atlas = TextureManager::GetLocalTextureAtlas(kBattleAtlas);
    const Ref<FloatingNumber> text = layer.add<FloatingNumber>(
        {}, atlas, std::string(number.prefix), number.value ? std::to_string(*number.value) : "", kGlyphGap);
    if (atlas && !number.label.empty())
        text->add<engine::Image>({0, -kLabelAbove}, atlas->texture(number.label));
    text->setPivot({text->width() / 4, text->height() / 4});
    instance().async.addDisplayObject(text);
    text->fly(card.view->position() - Point{0, kNumberAbove}, number.delay,
              [text = text.get()] { instance().async.removeObject(*text); });
}

void EffectTools::Dead(FightCard& card) {
    tween(*card.view, {.seconds = kDeathSeconds, .delay = kDeathDelay}, {{Property::Alpha, 0}});
}

void EffectTools::CleanCards(const Team::Cards& cards, Drift drift) {
    auto shared = std::make_shared<Throw>();
    engine::Timers::instance().after(kThrowRisesMilliseconds, [shared] { shared->isRising = false; });
    for (int slot = 0; slot < Team::kSlots; ++slot) {
        engine::Container* view = cards[slot] ? cards[slot]->view.get() : nullptr;
        if (!view)
            continue;
        toTop(*view);
        // Slots 0, 1 and 2 give -20, 0 and 20 per update, and 3 to 5 the same again; `Reverse`
        // swaps the signs.
        const double sideways =
            (slot % kCardsOfRow - 1) * (drift == Drift::Reverse ? -kThrowDrift : kThrowDrift);
        auto fly = [view, shared, sideways](double) {
            shared->speed += shared->isRising ? -1 : 1;
            view->setPosition(view->position() + Point{sideways, shared->speed});
        };
        engine::FrameClock& clock = engine::App::instance().gameClock();
        clock.stopTweens(*view); // A fade that hasn't started yet would later take this one over.
        clock.tween(*view,
                    {.seconds = kThrowSeconds, .onUpdate = fly, .onComplete = [view] { view->dispose(); }},
                    {{Property::Alpha, 0}});
    }
}

void EffectTools::tween(engine::DisplayObject& target, engine::TweenOptions options,
                        std::vector<engine::Goal> goals) {
    const Ref<engine::Tween> tween =
        engine::App::instance().gameClock().tween(target, std::move(options), std::move(goals));
    instance().async.addTween(tween);
    // Wrapped afterwards, as the callback needs the tween itself. It holds a plain pointer, since
    // a `Ref` would make the tween own itself. The tween leaves `async` before `done`, which may
    // start others.
    tween->options().onComplete = [tween = tween.get(), done = std::move(tween->options().onComplete)] {
        instance().async.removeObject(*tween);
        if (done)
            done();
    };
}

void EffectTools::after(double seconds, std::function<void()> call) {
    // The callback needs the pointer of an object that `delay` has yet to return, so it reads it
    // from this shared cell, filled right after.
    auto self = std::make_shared<engine::DelayedCall*>();
    const Ref<engine::DelayedCall> delayed =
        engine::App::instance().gameClock().delay(seconds, [self, call = std::move(call)] {
            instance().async.removeObject(**self);
            call();
        });
    *self = delayed.get();
    instance().async.addAnimatable(delayed);
}

void EffectTools::release() {
    // Effects end first, as they may still use the animations and sounds cleared below.
    async.dispose();
    for (const std::string& folder : std::exchange(folders, {}))
        AnimationManager::instance().clearAssets(folder);
    for (const std::string& sound : std::exchange(sounds, {}))
        SoundManager::clearCache(sound);
}

} // namespace client::fight
