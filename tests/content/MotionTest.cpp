/*
 * Plays the shipped skeleton animations and particle effects without a window or a clock: the
 * tests advance them by hand and ask whether they have come to an end. Files go through the same
 * engine readers for JSON, atlases and effects, and a figure that cannot be built comes back as
 * null. The names to try come partly from the tests themselves and partly from the skill table in
 * the sources, so a new skill step is covered as soon as it is in the table.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <set>

#include "engine/animation/ParticleEffect.h"
#include "engine/animation/Skeleton.h"
#include "engine/base/Json.h"
#include "engine/base/Run.h"
#include "engine/display/Bitmap.h"
#include "tests/support/Paths.h"

namespace {

using namespace engine;

const std::string kAssets = buildPath("shipped/textureAndroid/texture/");

std::string readFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

Ref<Texture> readPicture(const std::string& path) {
    auto bitmap = decodeBitmap(readFile(path), path);
    return bitmap ? Texture::fromBitmap(std::move(*bitmap)) : nullptr;
}

// As the client asks for it: null when anything is missing.
Ref<Skeleton> figure(const std::string& folder, const std::string& armature) {
    const std::string path = kAssets + "animations/" + folder + "/";
    auto skeleton = parseJson(readFile(path + "skeleton.json"), path);
    auto parts = parseJson(readFile(path + "texture.json"), path);
    if (!skeleton || !parts)
        return nullptr;
    auto atlas = SkeletonData::readAtlas(*parts, readPicture(path + "texture.atf"), path);
    // A failed atlas is turned into a failed result of the same type, so that the next line needs
    // only one check for both steps.
    auto data = atlas ? SkeletonData::read(*skeleton, *atlas, path) : Failure{atlas.reason()};
    return data ? Skeleton::create(*data, armature) : nullptr;
}

// A battle waits for the end of most of them.
bool ends(Skeleton& figure, double seconds) {
    // A figure that cannot start counts as one that does not end. The whole time passes in a
    // single step.
    if (!figure.play())
        return false;
    figure.advance(seconds);
    return !figure.isPlaying();
}

struct MotionTest : testing::Test {
    engine::Run m_run;
};

TEST_F(MotionTest, SharedAnimationsHoldWhatTheClientWaitsFor) {
    Ref<Skeleton> reward = figure("common/reward", "");
    ASSERT_TRUE(reward);
    EXPECT_TRUE(reward->hasBone("head"));
    EXPECT_TRUE(reward->hasBone("name"));
    EXPECT_TRUE(ends(*reward, 15));
    // These have to loop: still playing after 15 seconds is what is wanted here.
    for (auto [folder, armature] :
         {std::pair{"loading", "loading"}, {"chara_ring", "ring"}, {"copy/auto", ""}}) {
        Ref<Skeleton> looping = figure(folder, armature);
        ASSERT_TRUE(looping) << folder;
        EXPECT_FALSE(ends(*looping, 15)) << folder;
    }
}

TEST_F(MotionTest, EverySkillStepCanBeSeenAndHeard) {
    const Value skills = *parseJson(readFile(sourcePath("content/motion/skills.json")));
    std::set<std::string> steps;
    std::set<std::string> animations;
    for (const Value::Entry& style : skills["ALL_STYLE"].entries()) {
        for (const Value::Entry& step : style.value.entries()) {
            if (step.key == "id" || step.key == "Damage")
                continue;
            steps.insert(step.key);
            // The set keeps an animation that several styles share from being tested more than
            // once. The text under "flyHoldTarget" is not taken as an animation.
            if (step.value.isText() && step.key != "flyHoldTarget")
                animations.insert(step.value.toText());
        }
    }
    // Pins the number of different step names over all styles, so a step that is added or lost has
    // to be noticed here.
    EXPECT_EQ(steps.size(), 17u);
    for (const std::string& animation : animations) {
        // "a/b" means armature "b" in folder "a". Without a slash, find gives npos and npos + 1
        // wraps to 0, so the whole name serves as both.
        const std::size_t slash = animation.find('/');
        Ref<Skeleton> skeleton = figure(animation.substr(0, slash), animation.substr(slash + 1));
        ASSERT_TRUE(skeleton) << animation;
        // A flight need not end by itself, and the left side being true keeps it from being played
        // at all.
        EXPECT_TRUE(animation.ends_with("/fly") || ends(*skeleton, 2)) << animation;
    }
    for (const Value::Entry& sound : skills["ALL_SKILL_SOUND_PATH"].entries()) {
        const std::string file = kAssets + "common/music/skill/" + sound.value.toText() + ".mp3";
        EXPECT_TRUE(std::filesystem::exists(file)) << file;
    }
}

TEST_F(MotionTest, EveryParticleEffectEndsBySoon) {
    int count = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(kAssets + "particles")) {
        if (entry.path().extension() != ".pex")
            continue;
        const std::string path = entry.path().string();
        auto effect = ParticleEffect::read(*parseXml(readFile(path)), Texture::forDrawing(8, 8), path);
        ASSERT_TRUE(effect) << effect.reason();
        bool hasEnded = false;
        (*effect)->on(event::kComplete, [&] { hasEnded = true; });
        (*effect)->start();
        // 180 frames of a sixtieth are three seconds, the longest that an effect may take.
        for (int frame = 0; frame < 180; ++frame)
            (*effect)->player()->advance(1.0 / 60);
        EXPECT_TRUE(hasEnded) << path;
        ++count;
    }
    // Without this the test would also pass if the folder held no effects.
    EXPECT_EQ(count, 9);
}

} // namespace
