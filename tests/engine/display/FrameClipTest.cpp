/*
 * Drives a clip of three frames by hand through its player and checks which frame shows, how often
 * completion is told and what a listener may do to the clip meanwhile. The fixture counts
 * completions in a listener added before those of the tests.
 */
#include "engine/display/FrameClip.h"

#include <gtest/gtest.h>

#include "engine/base/Run.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Texture.h"

namespace {

using namespace engine;

struct FrameClipTest : testing::Test {
    engine::Run run;
    Ref<Texture> sheet = Texture::fromBitmap({.width = 40, .height = 10});
    std::vector<Ref<Texture>> frames = {sheet->region({0, 0, 10, 10}), sheet->region({10, 0, 10, 10}),
                                        sheet->region({20, 0, 20, 10})};
    Ref<FrameClip> clip = make<FrameClip>(frames, 10);
    int completions = 0;

    void SetUp() override {
        clip->on(event::kComplete, [this] { ++completions; });
    }
};

TEST_F(FrameClipTest, RunsOnceOrForEver) {
    // At ten frames a second, 0.25 seconds reach frame 2; 0.1 more make 0.35, which is 0.05 into
    // the second round, so frame 0.
    clip->player()->advance(0.25);
    EXPECT_EQ(clip->frame(), 2);
    EXPECT_EQ(clip->texture(), frames[2]);
    EXPECT_EQ(clip->width(), 20);
    clip->player()->advance(0.1);
    EXPECT_EQ(clip->frame(), 0);
    EXPECT_EQ(completions, 1);
    clip->setLooping(false);
    clip->player()->advance(5);
    EXPECT_EQ(clip->frame(), 2);
    EXPECT_FALSE(clip->isPlaying());
    EXPECT_EQ(completions, 2);
    clip->play();
    EXPECT_EQ(clip->frame(), 0);
}

TEST_F(FrameClipTest, MayBeChangedAndDisposedByItsListener) {
    clip->on(event::kComplete, [this] { clip->setFrames({frames[0]}); });
    clip->on(event::kComplete, [this] { clip->dispose(); });
    Ref<Animatable> player = clip->player();
    // Enough time for hundreds of rounds, but disposing in the first completion must end them.
    player->advance(100);
    EXPECT_EQ(completions, 1);
    EXPECT_TRUE(player->isDone());
    clip = nullptr;
    player->advance(1);
    EXPECT_TRUE(player->isDone());
}

} // namespace
