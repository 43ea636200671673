/*
 * Plays an attack as a chain of steps, each of which starts the next. Play() registers the object
 * and calls next(), which takes the first step off m_allsetp, fetches the animation that the style
 * names for it and hands it to run(). The act of the step then moves the card, shows sprites or
 * lands damage, and its end leads back to next() by goOn(). A step without an animation passes on
 * at once, unless its act has other work. When no steps are left, finish() brings the card home,
 * disposes the object and tells the caller.
 */
#include "client/subsys/fight/SkillEffectPlayer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "client/components/GameImage.h"
#include "client/configs/SkillConfigManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/fight/EffectTools.h"
#include "client/subsys/fight/FightAssets.h"
#include "client/subsys/fight/Shade.h"
#include "engine/app/App.h"

namespace client::fight {

namespace {

using engine::Point;
using engine::Property;

constexpr std::string_view kHit = "hitTarget";
constexpr std::string_view kHold = "flyHoldTarget";

constexpr Point kHeart{0, -50}; // The middle of a card, seen from its place.
constexpr Point kMiddle{320, 480};
constexpr Point kUpperSide{320, 200};
constexpr Point kLowerSide{320, 700};
constexpr Point kSpecialOfUpper{197, 480};
constexpr Point kSpecialOfLower{443, 480};
constexpr double kCoverAlpha = 0.5;

constexpr double kGrowth = 0.1;
constexpr double kChargeShrink = 0.3;
constexpr double kHoldDistance = 200;
constexpr double kStartDelay = 0.1;
constexpr double kNumberStep = 0.2;
const engine::TweenOptions kGrow{.seconds = 0.2, .ease = engine::ease::easeInBack};
const engine::TweenOptions kOut{.seconds = 0.1, .ease = engine::ease::easeInBack};
const engine::TweenOptions kBack{.seconds = 0.1, .delay = 0.1, .ease = engine::ease::linear};
const engine::TweenOptions kShot{.seconds = 0.1, .ease = engine::ease::linear};
const engine::TweenOptions kSettle{.seconds = 0.2};
const engine::TweenOptions kShake{.seconds = 0.05, .runs = 0, .ease = engine::ease::easeInOutExpo};
const std::vector<double> kShakeWay{15, 5, 8, 0};

constexpr engine::Size kPortrait{320, 420};
constexpr Point kPortraitPivot{160, 200};
constexpr double kPortraitLeft = 0.66;
constexpr double kPortraitRight = 0.6;

// Cuts the picture from its top left corner to at most 320 by 420. The minimum keeps the region
// inside a smaller texture: 300 by 500 becomes 300 by 420.
Ref<engine::Container> portraitOf(Ref<engine::Texture> texture) {
    if (texture->width() != kPortrait.width || texture->height() != kPortrait.height) {
        texture = texture->region({0, 0, std::min(texture->width(), kPortrait.width),
                                   std::min(texture->height(), kPortrait.height)});
    }
    const Ref<GameImage> image = make<GameImage>(texture);
    image->setPivot(kPortraitPivot);
    image->setPoint2(kPortraitLeft);
    image->setPoint3(kPortraitRight);
    return AnimationManager::getBoneSprite(image);
}

} // namespace

// The order here is the order of play. Names are the keys looked up in the style, and the
// constructor relies on finding kHit among them.
const std::array<SkillEffectPlayer::Step, 17> SkillEffectPlayer::ALL_SETP{{
    {"start", Act::Grow},
    {"bigkill", Act::Special, Place::Edge},
    {"midkill", Act::Animation, Place::Middle},
    {"self"},
    {"startMyteam", Act::Animation, Place::OwnSide},
    {"startOtherteam", Act::Animation, Place::OtherSide},
    {"flyto", Act::Approach},
    {"flyTarget", Act::Shoot},
    {kHold, Act::Nothing},
    {"flyOtherteam", Act::Animation, Place::OtherSide},
    {"flyEndOtherteam", Act::Animation, Place::OtherSide},
    {kHit, Act::Hit},
    {"hitOtherTeam", Act::Animation, Place::OtherSide},
    {"flyBackSelf"},
    {"flyBackMyTeam", Act::Animation, Place::OwnSide},
    {"BackSelf"},
    {"BackMyTeam", Act::Animation, Place::OwnSide},
}};

// For the skills "1" and "2" a card's own style goes first; a card without one uses the table's
// style for the skill id, as other skills do.
Value SkillEffectPlayer::styleOf(const FightCard& attacker, const AttackInfo& step) {
    if (step.skillid.empty())
        return Value::object();
    const SkillConfigManager& skills = SkillConfigManager::instance();
    const std::string& own = attacker.cardInfo->statusConfig->attackStyleID;
    const bool isOrdinary = step.skillid == "1" || step.skillid == "2";
    return isOrdinary && !own.empty() ? skills.getStyleByID(own) : skills.getStyleByKillID(step.skillid);
}

// m_styleObj is made from m_attackInfo, since `step` has been moved from by then; m_attackInfo
// must therefore stay declared before it.
SkillEffectPlayer::SkillEffectPlayer(engine::Container& layer, FightCard& attacker, AttackInfo step,
                                     std::function<void()> onComplete)
    : m_parent(&layer),
      m_card(&attacker),
      m_attackInfo(std::move(step)),
      m_onAttackMovieComplete(std::move(onComplete)),
      m_styleObj(styleOf(attacker, m_attackInfo)) {
    // A plain hit gets only the kHit step, which lands damage without an animation, as its style
    // is an empty object. With a null style the span stays empty and next() goes straight to
    // finish().
    if (m_attackInfo.skillid.empty())
        m_allsetp = {std::ranges::find(ALL_SETP, kHit, &Step::name), 1};
    else if (!m_styleObj.isNull())
        m_allsetp = ALL_SETP;
}

void SkillEffectPlayer::Play() {
    // Running the entry cuts the attack short by dispose(); a normal end removes it in finish().
    m_entry = EffectTools::instance().async.addFunction([self = Ref<Living>(this)] { self->dispose(); });
    next();
}

void SkillEffectPlayer::next() {
    // m_current is still the step that has just ended. The first item of flyHoldTarget names the
    // step after which a holding attacker goes home; failing that, it goes home when the steps run
    // out. flyBack() takes no step off the span, so play resumes where it was.
    if (m_isHolding && (m_allsetp.empty() || m_styleObj[kHold][0] == m_current->name))
        return flyBack();
    if (m_allsetp.empty())
        return finish();
    m_current = &m_allsetp.front();
    m_allsetp = m_allsetp.subspan(1);
    if (!m_current->hasAnimation() || !animation().isList())
        return run(nullptr);
    std::string name = animation()[1].toText();
    if (m_current->act == Act::Special)
        name = m_attackInfo.team == Side::Upper ? "Ex_charge_left" : "Ex_charge_right";
    const std::string folder = skillFolder(animation());
    EffectTools::instance().folders.insert(folder);
    // A failed load still calls run(), so the chain goes on and kHit still lands its damage.
    AnimationManager::instance().getAnimation(folder, name,
                                              whileAlive([this](const Sprite& sprite) { run(sprite); }),
                                              {.onFailed = whileAlive([this] { run(nullptr); })});
}

// `sprite` is null when the style has none for this step, or when it can't be had.
void SkillEffectPlayer::run(const Sprite& sprite) {
    switch (m_current->act) {
        case Act::Grow:
            return grow(sprite);
        case Act::Approach:
            return approach();
        case Act::Hit:
            return hit(sprite);
        case Act::Shoot:
            return shoot(sprite);
        default:
            break;
    }
    if (!sprite)
        return next();
    if (m_current->place == Place::Middle || m_current->place == Place::Edge)
        addCover();
    if (m_current->act == Act::Special)
        showPortrait(*sprite);
    show(sprite, placeOf(m_current->place), goOn());
}

// The move decides when the step ends; the sprite, shown 0.1 s into it, gets no `then`, so it is
// silent and nothing waits for it.
void SkillEffectPlayer::grow(const Sprite& sprite) {
    if (sprite)
        EffectTools::after(kStartDelay,
                           whileAlive([this, sprite] { show(sprite, placeOf(Place::Attacker)); }));
    move(kGrow, m_card->home, 1 + kGrowth, goOn());
}

void SkillEffectPlayer::showPortrait(AnimationSprite& sprite) {
    const std::string skin = TextureManager::GetCardSkin(m_card->cardInfo->sourceID);
    // The texture may arrive after the animation has ended; the guard belongs to the sprite
    // because the lambda holds it by reference.
    TextureManager::PrepareAssets({byPath(skin)}, sprite.whileAlive([&sprite, skin] {
        if (Ref<engine::Texture> texture = TextureManager::GetHeroFaceTexture(skin))
            sprite.armature().setBoneDisplay("role", portraitOf(texture));
    }));
}

// Holding wins over charging. An upper attacker stops 200 above its target and a lower one 200
// below: for a target at y 700, the upper one stands at 500. A charge runs onto the target itself
// and returns at once, while holding leaves the return to next().
void SkillEffectPlayer::approach() {
    m_isHolding = m_styleObj[kHold].isList() && !m_attackInfo.defenders.empty();
    if (m_attackInfo.defenders.empty() || !(m_isHolding || m_styleObj["flyto"] == 1))
        return next();
    const Point target = m_attackInfo.defenders.front()->view->position();
    const double scale = m_card->view->scaleX();
    if (m_isHolding) {
        const double inFront = m_attackInfo.team == Side::Upper ? -kHoldDistance : kHoldDistance;
        move(kOut, target + Point{0, inFront}, scale + kGrowth, goOn());
    } else {
        move(kOut, target, scale - kChargeShrink, whileAlive([this] { flyBack(); }));
    }
}

void SkillEffectPlayer::flyBack() {
    // Cleared first, or next() would send the card home again without end.
    m_isHolding = false;
    move(kBack, m_card->home, 1, goOn());
}

void SkillEffectPlayer::shoot(const Sprite& first) {
    if (!first || m_attackInfo.defenders.empty())
        return next();
    const Point from = m_card->view->position();
    for (std::size_t i = 0; i < m_attackInfo.defenders.size(); ++i) {
        const Sprite shot = i == 0 ? first : another();
        const Point to = m_attackInfo.defenders[i]->view->position();
        shot->setPosition(placeOf(Place::Attacker));
        // Zero rotation means flying down: a target straight below gives -pi/2 + pi/2 = 0, one
        // straight above gives pi/2 + pi/2 = pi.
        shot->setRotation(std::atan2(from.y - to.y, from.x - to.x) + std::numbers::pi / 2);
        m_parent->addChild(shot);
        engine::TweenOptions options = kShot;
        options.onComplete = [shot = shot.get()] { shot->dispose(); };
        EffectTools::tween(*shot, std::move(options), {{Property::X, to.x}, {Property::Y, to.y}});
    }
    EffectTools::after(kShot.seconds, goOn());
}

void SkillEffectPlayer::hit(const Sprite& first) {
    const std::vector<Ref<FightCard>>& targets = m_attackInfo.defenders;
    for (std::size_t i = 0; i < targets.size(); ++i) {
        if (first) {
            const Sprite sprite = i == 0 ? first : another();
            // On the attacker itself the sprite may be invisible but is still played, since the
            // end of the last sprite carries the chain on.
            sprite->setVisible(targets[i] != m_card || m_attackInfo.attackType == AttackInfo::kOnItself);
            // Only the last sprite gets `then`, so next() is called once and the sound plays once.
            show(sprite, targets[i]->view->position() + kHeart, i + 1 == targets.size() ? goOn() : Then());
        }
    }
    for (std::size_t i = 0; i < targets.size(); ++i) // A loop of its own, so numbers lie over all animations.
        land(i);
    // No sprite was shown that could call next().
    if (!first || targets.empty())
        next();
}

// Defenders and damages run in parallel, so `target` indexes both. The state before the blow tells
// a death from a revival; a card that was dead and stays dead counts as neither.
void SkillEffectPlayer::land(std::size_t target) {
    const DamageInfo& entry = m_attackInfo.damages[target];
    const bool hasNumber = entry.type != 0;
    if (hasNumber || entry.resist < 0) // A resisted effect without a number still shows its label.
        showNumbers(target, hasNumber);
    if (!hasNumber)
        return;
    FightCard& card = *m_attackInfo.defenders[target];
    const bool wasAlive = card.isAlive();
    card.DecFightArmy(entry.damage);
    if (entry.damage > 0)
        EffectTools::Damage(card);
    if (wasAlive && !card.isAlive())
        EffectTools::Dead(card);
    else if (!wasAlive && card.isAlive())
        card.SetFightArmy(card.fight_army, card.fight_max_army); // It is alive again, so show it.
}

void SkillEffectPlayer::showNumbers(std::size_t target, bool hasNumber) {
    const std::vector<Ref<FightCard>>& targets = m_attackInfo.defenders;
    const DamageInfo& entry = m_attackInfo.damages[target];
    // Earlier entries for the same card delay this one: with a single share, the third entry has
    // turn 2 and starts at 0.4 s.
    double turn = std::count(targets.begin(), targets.begin() + target, targets[target]);
    const Value shares = m_styleObj["Damage"].items().empty() ? Value::list({1}) : m_styleObj["Damage"];
    for (const Value& share : shares.items()) {
        EffectTools::Number number{{}, entry.damagestyle, entry.attstyle, kNumberStep * turn++};
        // The sign is turned unless `normal` is above 0: damage 100 with normal 0 and a share of
        // 0.5 shows -50. Only the display is split; land() applies the damage once.
        if (hasNumber)
            number.value = Value((entry.normal > 0 ? entry.damage : -entry.damage) * share.toReal()).toInt();
        EffectTools::ShowBloodNumChange(*m_parent, *targets[target], number);
    }
}

void SkillEffectPlayer::finish() {
    if (m_cover)
        m_cover->dispose();
    move(kSettle, m_card->home, 1, whileAlive([this] {
             // A local copy, since the call comes after the entry is removed and the object
             // disposed. By then the card is reset for whatever the caller starts.
             const Then complete = m_onAttackMovieComplete;
             EffectTools::instance().async.removeFunction(m_entry);
             dispose();
             complete();
         }));
}

// Also called when the attack is cut short.
void SkillEffectPlayer::onDispose() {
    // The layer belongs to LayerManager and outlives this object, so it must not be left shaking
    // or shifted.
    setShaking(false);
    if (m_cover)
        m_cover->dispose();
    m_card->view->setPosition(m_card->home);
    m_card->view->setScale(1);
}

SkillEffectPlayer::Sprite SkillEffectPlayer::another() const {
    return AnimationManager::instance().getAnimationReady(skillFolder(animation()), animation()[1].toText());
}

Point SkillEffectPlayer::placeOf(Place place) const {
    const bool isUpper = m_attackInfo.team == Side::Upper;
    switch (place) {
        case Place::OwnSide:
            return isUpper ? kUpperSide : kLowerSide;
        case Place::OtherSide:
            return isUpper ? kLowerSide : kUpperSide;
        case Place::Middle:
            return kMiddle;
        case Place::Edge:
            return isUpper ? kSpecialOfUpper : kSpecialOfLower;
        default:
            return m_card->view->position() + kHeart;
    }
}

// An animation has a sound only if something waits for its end (`then`).
void SkillEffectPlayer::show(const Sprite& sprite, Point place, Then then) {
    if (std::string sound = then ? skillSound(animation()) : ""; !sound.empty()) {
        SoundManager::instance().play(sound);
        EffectTools::instance().sounds.insert(std::move(sound));
    }
    sprite->setPosition(place);
    sprite->autoDispose = true;
    sprite->onComplete = std::move(then);
    sprite->armature().on(engine::Skeleton::kLabel, whileAlive([this](engine::Event& event) {
                              const std::string& label = *event.data<std::string>();
                              if (label == "shake_start" || label == "shake_end")
                                  setShaking(label == "shake_start");
                          }));
    m_parent->addChild(sprite);
    sprite->gotoAndPlay({.loops = 1});
}

// The clock calls `then`, not the tween: another attack of the same card may replace the tween.
void SkillEffectPlayer::move(engine::TweenOptions options, Point place, double scale, Then then) {
    // Read before `options` is moved from. The delay counts too: kBack waits 0.1 s and runs 0.1 s,
    // so `then` comes after 0.2 s.
    const double seconds = options.delay + options.seconds;
    EffectTools::tween(*m_card->view, std::move(options),
                       {{Property::X, place.x}, {Property::Y, place.y}, {Property::Scale, scale}});
    EffectTools::after(seconds, std::move(then));
}

void SkillEffectPlayer::addCover() {
    // One shade serves all steps that want it, so a second one doesn't darken the field further.
    if (!m_cover)
        m_cover = addShade(*m_parent, kCoverAlpha);
}

void SkillEffectPlayer::setShaking(bool isShaking) {
    engine::Container& layer = *LayerManager::instance().movieParent;
    // A second shake_start replaces the running tween. The position goes back to zero because a
    // tween stopped midway leaves the layer off its place.
    if (const Ref<engine::Tween> running = std::exchange(m_shakeTween, nullptr)) {
        running->stop();
        layer.setPosition({});
    }
    if (isShaking) {
        m_shakeTween =
            engine::App::instance().gameClock().tween(layer, kShake,
                                                      {{.property = Property::X, .through = kShakeWay},
                                                       {.property = Property::Y, .through = kShakeWay}});
    }
}

} // namespace client::fight
