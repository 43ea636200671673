/*
 * Checks how animations are loaded, shared, played and dropped in an opened game. A test asks for
 * an animation by its folder, lets the game run until the callback comes, and often changes the
 * screen to see what survives. What was requested as global outlives that change; other sprites
 * are disposed, and requests still loading are reported as failed.
 */
#include "client/managers/animation/AnimationManager.h"

#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationCommonHelper.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

constexpr std::string_view kRing = "texture/animations/chara_ring";
constexpr std::string_view kReward = "texture/animations/common/reward";

struct AnimationManagerTest : GameTest {
    AnimationManagerTest() { openGame(); }

    Ref<AnimationSprite> get(std::string_view folder, AnimationManager::Request request = {}) {
        Ref<AnimationSprite> got;
        animations.getAnimation(
            folder, {}, [&](const Ref<AnimationSprite>& sprite) { got = sprite; }, request);
        // Stops waiting after 3 seconds and then returns null, so a caller has to check the result
        // before using it.
        passUntil([&] { return got != nullptr; }, 3);
        return got;
    }
    // What the switch of screens does.
    void changeScreen() {
        TextureManager::CleanLocal();
        animations.clear();
    }
    engine::Container& layer() { return *LayerManager::instance().gameParent; }
    AnimationManager& animations = AnimationManager::instance();
};

TEST_F(AnimationManagerTest, LoadsAFolderOnceAndDropsItWithTheScreen) {
    Ref<AnimationSprite> first = get(kRing);
    ASSERT_NE(first, nullptr);
    // Needs no wait, because the folder is already loaded. For a folder that is not, the same call
    // gives null, as the check after the screen change shows.
    Ref<AnimationSprite> second = animations.getAnimationReady(kRing, "ring");
    ASSERT_NE(second, nullptr);
    EXPECT_NE(first, second);
    Ref<AnimationSprite> global = get(kReward, {.global = true});

    // Disposing of one sprite must leave the other usable, as both come from the same loaded
    // folder.
    first->dispose();
    layer().addChild(second);
    changeScreen();
    EXPECT_TRUE(second->isDisposed());
    EXPECT_FALSE(global->isDisposed());
    EXPECT_EQ(animations.getAnimationReady(kRing, {}), nullptr);
    EXPECT_NE(animations.getAnimationReady(kReward, {}), nullptr);
}

TEST_F(AnimationManagerTest, TellsWhoeverWaitsForAnAnimationThatNeverComes) {
    int failures = 0;
    auto fail = [&] { ++failures; };
    auto never = [](const Ref<AnimationSprite>&) { FAIL(); };
    // The three failures differ: here the folder does not exist, next the folder exists but holds
    // no animation of that name, and last the screen changes during loading.
    animations.getAnimation("texture/nowhere", {}, never, {.onFailed = fail});
    pass(0.5);
    EXPECT_EQ(failures, 1);
    animations.getAnimation(kRing, "nobody", never, {.onFailed = fail});
    pass(1);
    EXPECT_EQ(failures, 2);
    // Drops the folder that the request before has loaded, so that the next request really has to
    // load and can be interrupted.
    changeScreen();
    animations.getAnimation(kRing, {}, never, {.onFailed = fail});
    changeScreen();
    pass(0.5);
    EXPECT_EQ(failures, 3);
}

TEST_F(AnimationManagerTest, PlaysByItselfWhileItIsSeenAndGoesAtItsEnd) {
    int ends = 0;
    Ref<AnimationSprite> sprite;
    auto hidden = make<engine::Container>();
    animations.addAnimationSprite(*hidden,
                                  {.autoDispose = true,
                                   .onComplete = [&] { ++ends; },
                                   .onGetComplete = [&](auto& got) { sprite = got; }},
                                  kRing);
    ASSERT_TRUE(passUntil([&] { return sprite != nullptr; }));
    // Much longer than the wait at the end needs to be: time must not count while the container is
    // off the stage.
    pass(5);
    EXPECT_FALSE(sprite->isPlaying());
    layer().addChild(hidden);
    EXPECT_TRUE(sprite->isPlaying());
    ASSERT_TRUE(passUntil([&] { return ends > 0; }));
    // Lets the game run a little further, so that a second call of `onComplete` would be counted.
    pass(0.1);
    EXPECT_TRUE(sprite->isDisposed());
    EXPECT_EQ(ends, 1);
}

TEST_F(AnimationManagerTest, ARewardNeverLocksTheGame) {
    engine::Container& messages = *MessageBoxManager::instance().layer();
    AnimationCommonHelper& helper = AnimationManager::commonHelper();
    int ends = 0;
    // However a reward ends, by a tap, a screen change or a dropped load, this must run exactly
    // once. If it did not, whoever waits for the reward would be stuck.
    auto end = [&] { ++ends; };

    helper.playReward("13000001", "岩生", end);
    ASSERT_TRUE(passUntil([&] { return messages.childCount() == 2; })) << "the cover and the reward";
    pass(0.5);
    savePicture("reward");
    EXPECT_EQ(ends, 0);
    tap(layer());
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(messages.childCount(), 0);

    helper.playReward("13000001", "岩生", end); // Ended by a change of screen.
    // No wait is needed this time, since the animation is still loaded from the first reward.
    EXPECT_EQ(messages.childCount(), 2);
    changeScreen();
    EXPECT_EQ(ends, 2);
    EXPECT_EQ(messages.childCount(), 0);

    helper.playReward("13000001", "岩生", end); // Dropped while it still loads.
    changeScreen();
    // Gives a late answer from the loader the chance to arrive; it must neither show the reward
    // nor report the end again.
    pass(0.1);
    EXPECT_EQ(ends, 3);
    EXPECT_EQ(messages.childCount(), 0);
}

} // namespace
} // namespace client
