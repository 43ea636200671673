/*
 * Drives particle effects through a FrameClock with chosen frame lengths and checks how many
 * particles live, where they are and when the end is reported. The fixture reads one described
 * effect, counts its complete events in a shared counter and puts its player on the clock; a test
 * then starts it and lets time pass with run. The last test damages the description at random and
 * accepts either a refusal that names the file or an effect that plays.
 */
#include "engine/animation/ParticleEffect.h"

#include <gmock/gmock.h>

#include "engine/base/FrameClock.h"
#include "engine/base/Random.h"
#include "engine/base/Run.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Texture.h"

namespace {

using namespace engine;

constexpr std::string_view kSparks =
    R"(<particles><duration value="0.5"/><emission perSecond="100" atStart="7"/>
    <area shape="ring" width="20" height="20"/><life value="1" spread="0.2"/><speed value="10"/>
    <gravity x="0" y="200"/><size value="1" end="0"/><fade in="0.1" out="0.5"/></particles>)";

Result<Ref<ParticleEffect>> readEffect(std::string_view text) {
    auto xml = parseXml(text, "test.pex");
    if (!xml)
        return Failure{xml.reason()};
    Ref<Texture> picture =
        Texture::fromBitmap({.width = 8, .height = 8, .pixels = std::vector<std::uint8_t>(8 * 8 * 4, 255)});
    return ParticleEffect::read(*xml, picture, "test.pex");
}

struct ParticleEffectTest : testing::Test {
    // Splits the time into frames, the last one shorter if need be: 0.5 seconds in frames of 0.2
    // gives 0.2, 0.2 and 0.1. The small limit keeps a rest from rounding from becoming another
    // frame.
    void run(double seconds, double frame = 1.0 / 60) {
        for (; seconds > 1e-9; seconds -= frame)
            m_clock->advance(std::min(frame, seconds));
    }
    // The effect is on the clock but not started, so time may pass without a particle.
    Ref<ParticleEffect> sparks() {
        Ref<ParticleEffect> effect = *readEffect(kSparks);
        effect->on(event::kComplete, [this] { ++ends; });
        m_clock->add(effect->player());
        return effect;
    }

    engine::Run m_run;
    Ref<FrameClock> m_clock = make<FrameClock>();
    int ends = 0;
};

TEST_F(ParticleEffectTest, EmitsForItsTimeAndEndsOnceWithTheLastOne) {
    for (double frame : {1.0 / 60, 0.2}) {
        ends = 0;
        Ref<ParticleEffect> effect = sparks();
        run(1, frame);
        EXPECT_EQ(effect->particleCount(), 0) << "not started";
        effect->start();
        run(0.4, frame);
        // 7 at the start and 100 a second for 0.4 seconds make 47, and none has reached the end of
        // its life of about one second.
        EXPECT_NEAR(effect->particleCount(), 47, 2);
        run(0.8, frame);
        // 1.2 seconds in, emission has been over since 0.5, but the last particles still live and
        // hold back the end.
        EXPECT_GT(effect->particleCount(), 0);
        EXPECT_EQ(ends, 0);
        run(0.8, frame);
        EXPECT_EQ(effect->particleCount(), 0);
        EXPECT_EQ(ends, 1);
        run(1, frame);
        EXPECT_EQ(ends, 1);
    }
}

TEST_F(ParticleEffectTest, AGivenTimeWinsOverTheDescribedOne) {
    Ref<ParticleEffect> effect = sparks();
    effect->start(3);
    run(2.9);
    // More than 80 at 2.9 seconds shows that emission went on far beyond the described half
    // second.
    EXPECT_GT(effect->particleCount(), 80);
    effect->stop();
    run(1.3);
    EXPECT_EQ(ends, 1);
    // With no time to emit, only the particles of the start appear, and the end must still be
    // reported.
    effect->start(0);
    run(1.3);
    EXPECT_EQ(ends, 2);
}

TEST_F(ParticleEffectTest, PositiveGravityFalls) {
    Ref<ParticleEffect> effect = sparks();
    effect->start(0);
    run(0.7);
    const Rectangle bounds = effect->ownBounds();
    // The fall is half the gravity times the time squared: 0.5 * 200 * 0.49 = 49. The tolerance
    // leaves room for the ring and the particles' own speed.
    EXPECT_NEAR(bounds.y + bounds.height / 2, 0.5 * 200 * 0.7 * 0.7, 15);
}

TEST_F(ParticleEffectTest, TheClockLetsGoOfADisposedOne) {
    Ref<ParticleEffect> effect = sparks();
    effect->start();
    // Disposes the effect from inside the clock's own advance, while the clock is busy with its
    // player.
    effect->on(event::kComplete, [&] { effect->dispose(); });
    run(3);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(m_clock->count(), 0u);
}

TEST_F(ParticleEffectTest, DamagedDescriptionsAreRefusedByNameOrPlay) {
    // The fixed seed gives the same damaged texts in each run, so a failure can be repeated.
    Random random(5);
    int refused = 0;
    for (int round = 0; round < 1000; ++round) {
        std::string text(kSparks);
        for (int i = 0; i < 1 + round % 3; ++i)
            text[random.integer(0, text.size())] = text[random.integer(0, text.size())];
        auto effect = readEffect(text);
        if (effect) {
            m_clock->add((*effect)->player());
            (*effect)->start();
            run(1, 0.25);
            (*effect)->dispose();
        } else {
            ++refused;
            EXPECT_THAT(effect.reason(), testing::HasSubstr("test.pex"));
        }
    }
    // Shows that the damage was enough to put the refusals to the test.
    EXPECT_GT(refused, 100);
}

} // namespace
