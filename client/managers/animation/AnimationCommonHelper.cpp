/*
 * Shows a reward animation with a card head and a name set into its bones, on the layer of the
 * message boxes. The work runs in callbacks: the sprite is requested, filled and shown when it
 * arrives, and disposed of by a tap or an auto click. Its removal from the stage then calls
 * `onComplete`. Having no layer or failing to load calls it too, so callers can chain their next
 * step on it.
 */
#include "client/managers/animation/AnimationCommonHelper.h"

#include "client/components/CardHeadPortrait.h"
#include "client/managers/AutoClickManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "engine/display/Stage.h"
#include "engine/text/TextField.h"

namespace client {

namespace {

constexpr std::string_view kFolder = "texture/animations/common/reward";
constexpr engine::Point kPlace{320, 444};
constexpr engine::Size kNameSize{100, 57};
constexpr double kNamePivotY = 29;
const engine::TextStyle kNameStyle{.size = 30,
                                   .color = 0xE4CF21,
                                   .bold = true,
                                   .align = engine::HAlign::Center,
                                   .vertical = engine::VAlign::Middle};

void showReward(engine::Skeleton& armature, const std::string& icon, const std::string& name) {
    auto portrait = make<CardHeadPortrait>();
    portrait->setHead(icon);
    armature.setBoneDisplay("head", AnimationManager::getBoneSprite(portrait));

    auto text = make<engine::TextField>(kNameSize.width, kNameSize.height, name, kNameStyle);
    text->setAutoSize(engine::TextField::AutoSize::Horizontal);
    // The field grows sideways with the name, so its middle has to be measured. A box from x -20
    // with a width of 140 gives -20 + 70 = 50. The height stays 57, so the fixed 29 is about its
    // middle.
    engine::Rectangle box = text->ownBounds();
    text->setPivot({box.x + box.width / 2, kNamePivotY});
    armature.setBoneDisplay("name", AnimationManager::getBoneSprite(text));
}

} // namespace

void AnimationCommonHelper::playReward(std::string icon, std::string name, std::function<void()> onComplete) {
    // Wraps the optional callback, so that the ways out below needn't ask whether there is one.
    auto next = [onComplete] {
        if (onComplete)
            onComplete();
    };
    engine::Container* layer = MessageBoxManager::instance().layer();
    // With no layer there is nowhere to show the reward, and `onComplete` runs inside this call.
    if (!layer) {
        next();
        return;
    }
    auto onSprite = [icon = std::move(icon), name = std::move(name),
                     next](const Ref<AnimationSprite>& sprite) {
        // The bones are filled before AddObject, so the sprite is shown with its head and name in
        // place.
        showReward(sprite->armature(), icon, name);
        sprite->setTouchable(true);
        // The cover comes only now, so that the player never waits behind it for an animation that can't be
        // loaded. The show ends when the sprite leaves the stage, by a tap or by a change of screen.
        const double scale = sprite->scaleX();
        MessageBoxManager::instance().AddObject(sprite, {.x = kPlace.x, .y = kPlace.y, .hasEffect = false});
        // Puts back the scale read before AddObject, so the sprite keeps the size it arrived with,
        // whatever adding it did.
        sprite->setScale(scale);
        // Tapping, auto click and a change of screen all end in this one event, and once() keeps
        // `next` from running a second time through it.
        sprite->once(engine::event::kRemovedFromStage, next);
        // Listens on the stage, so a tap need not hit the sprite; AddObject must come first, as
        // the sprite needs a stage here. The listener is tied to the sprite's life and holds it by
        // bare pointer, so it doesn't keep the sprite alive.
        sprite->stage()->on(engine::event::kTouch,
                            sprite->whileAlive([sprite = sprite.get()](engine::Event& event) {
                                // A tap on a box is meant for the box.
                                const MessageBoxManager& messages = MessageBoxManager::instance();
                                if (event.data<engine::Touch>()->phase == engine::TouchPhase::Ended &&
                                    messages.isSettled() && !messages.topBox())
                                    sprite->dispose();
                            }));
        // Unlike a tap, an auto click ends the show without looking at other boxes.
        AutoClickManager::instance().on(AutoClickEvent::AUTO_CLICK,
                                        sprite->whileAlive([sprite = sprite.get()] { sprite->dispose(); }));
    };
    AnimationManager::instance().addAnimationSprite(*layer, {.onGetComplete = std::move(onSprite)}, kFolder,
                                                    {}, {.onFailed = next});
}

} // namespace client
