/*
 * Plays the banner that announces a round, with the current number and the total put into its
 * animation. An empty holder goes on the battle's stage first and carries the animation once it
 * has loaded. `onEnd` is called when the animation has finished or could not be loaded, but not if
 * the holder is disposed before.
 */
#include "client/subsys/fight/RoundBanner.h"

#include "client/managers/animation/AnimationManager.h"
#include "client/subsys/fight/AttackMoviePlayManager.h"

namespace client::fight {

namespace {

constexpr std::string_view kFolder = "texture/animations/fight_bout";
constexpr engine::Point kMiddle{320, 480};
constexpr double kGlyphGap = -32;

// Replaces the bone's picture by the number, at the same height and at the picture's left or right edge.
void showNumber(AnimationSprite& banner, std::string_view bone, int number, engine::HAlign align) {
    const engine::DisplayObject* former = banner.armature().boneDisplay(bone);
    if (!former)
        return;
    const engine::Rectangle box = former->bounds();
    auto holder = make<engine::Container>();
    auto digits =
        holder->add<TextureTextField>({}, AnimationManager::instance().getAnimationTextureAtlas(kFolder),
                                      "元件 ", std::to_string(number), kGlyphGap);
    // Right alignment shifts the digits by the spare width: 60 wide in a box of 100, they start at
    // x = 40.
    const double x = align == engine::HAlign::Right ? box.width - digits->width() : 0;
    digits->setPosition(engine::Point{x, 0} - former->pivot());
    banner.armature().setBoneDisplay(bone, holder);
}

} // namespace

void showRoundBanner(int round, int rounds, std::function<void()> onEnd) {
    AttackMoviePlayManager& player = AttackMoviePlayManager::instance();
    const Ref<engine::Container> holder = player.movieStage->add<engine::Container>(kMiddle);
    holder->setName("roundBanner");
    player.async.addDisplayObject(holder);
    // Captures a plain pointer, since the banner inside the holder keeps this callback and a `Ref`
    // would make the holder own itself.
    auto end = holder->whileAlive([holder = holder.get(), onEnd = std::move(onEnd)] {
        onEnd();
        holder->dispose();
    });
    auto show = [holder = holder.get(), round, rounds, end](const Ref<AnimationSprite>& banner) {
        // Empties this bone, so only the two numbers set below are shown.
        banner->armature().setBoneDisplay("nums", nullptr);
        showNumber(*banner, "num01", round, engine::HAlign::Right);
        showNumber(*banner, "num02", rounds, engine::HAlign::Left);
        banner->onComplete = end;
        holder->addChild(banner);
        banner->gotoAndPlay({.loops = 1});
    };
    AnimationManager::instance().getAnimation(kFolder, "", holder->whileAlive(show), {.onFailed = end});
}

} // namespace client::fight
