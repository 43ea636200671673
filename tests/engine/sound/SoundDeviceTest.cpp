/*
 * Drives the sound device with a clock of its own and checks positions, loudness and end events.
 * The fixture starts a run with the buffer as output, so that run() can advance the time, update
 * the device and leave the mix for loudness() to collect. Sounds started through the fixture's
 * play() count their ends in one shared counter. The last test switches to the speaker output,
 * where real time has to pass as well.
 */
#include "engine/sound/SoundDevice.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <thread>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "tests/engine/sound/Tone.h"
#include "tests/support/Paths.h"

namespace {

using namespace engine;

// A sound card that nobody hears, on every machine. The library asks for it once, at its first use.
const int kIsSet = setenv("ALSOFT_DRIVERS", "null", 1);

struct SoundDeviceTest : testing::Test {
    SoundDeviceTest() { startRun(); }
    void startRun() {
        m_run.reset();
        m_run.emplace();
        SoundDevice::setOutput(SoundDevice::Output::Buffer);
    }

    SoundDevice& device() { return SoundDevice::instance(); }
    // As the program does: many short frames.
    void run(double seconds, double frame = 0.02) {
        // The last frame takes what is left: 0.15 seconds make seven frames of 0.02 and one of
        // 0.01. The small bound keeps a rounding remainder from adding another frame.
        for (; seconds > 1e-9; seconds -= frame) {
            Time::instance().advance(std::min(frame, seconds));
            device().update();
        }
    }
    Ref<SoundPlaying> play(Ref<SoundData> sound, const SoundDevice::Start& start = {}) {
        auto playing = device().play(std::move(sound), start);
        EXPECT_TRUE(playing) << playing.reason();
        (*playing)->on(event::kComplete, [this] { ++ends; });
        return *playing;
    }
    // How loud left and right were since the last call.
    std::pair<double, double> loudness() {
        const std::vector<float> mixed = device().takeMixed();
        std::pair<double, double> sum{0, 0};
        for (std::size_t i = 0; i + 1 < mixed.size(); i += 2) {
            sum.first += std::abs(mixed[i]);
            sum.second += std::abs(mixed[i + 1]);
        }
        return sum;
    }

    std::optional<engine::Run> m_run;
    int ends = 0;
};

TEST_F(SoundDeviceTest, RaisesOneEndWhenTheSoundIsOver) {
    Ref<SoundPlaying> playing = play(tone(1000), {.milliseconds = 600});
    EXPECT_NEAR(playing->position(), 600, 1);
    run(0.3);
    EXPECT_NEAR(playing->position(), 900, 40);
    EXPECT_EQ(ends, 0);
    run(0.3);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(playing->isPlaying());
    EXPECT_NEAR(playing->position(), 1000, 1);
    run(1);
    EXPECT_EQ(ends, 1);
}

TEST_F(SoundDeviceTest, AStartBeyondTheEndStillEnds) {
    play(tone(100), {.milliseconds = 5000});
    // The end waits for an update: raised inside play(), it would come before the listener is
    // attached and be missed.
    EXPECT_EQ(ends, 0);
    run(0.1);
    EXPECT_EQ(ends, 1);
}

TEST_F(SoundDeviceTest, WhatAMachineSleptThroughIsNotMadeUpFor) {
    Ref<SoundPlaying> playing = play(tone(20'000));
    // Ten hours in a single frame, against a tone of 20 seconds.
    run(36'000, 36'000);
    EXPECT_TRUE(playing->isPlaying());
}

TEST_F(SoundDeviceTest, AStoppedSoundSaysNothingAndKeepsItsPosition) {
    Ref<SoundPlaying> playing = play(tone(1000));
    run(0.4);
    playing->stop();
    EXPECT_NEAR(playing->position(), 400, 40);
    run(1);
    EXPECT_EQ(ends, 0);
}

TEST_F(SoundDeviceTest, PlaysFortyEightAtOnce) {
    Ref<SoundData> sound = tone(200, 2);
    for (int i = 0; i < 48; ++i)
        play(sound);
    EXPECT_EQ(device().playingCount(), 48);
    run(0.4);
    EXPECT_EQ(ends, 48);
}

TEST_F(SoundDeviceTest, ASilentSoundRunsOnAndCanBeHeardAgain) {
    Ref<SoundPlaying> playing = play(tone(1000), {.volume = 0});
    run(0.4);
    // Taking the mix empties it, so the next reading holds only what follows the change of volume.
    EXPECT_NEAR(loudness().first, 0, 1e-3);
    playing->setVolume(7); // Clamped to 1.
    run(0.4);
    EXPECT_GT(loudness().first, 100);
    EXPECT_NEAR(playing->position(), 800, 40);
    run(0.4);
    EXPECT_EQ(ends, 1);
}

TEST_F(SoundDeviceTest, PanMovesASoundToOneSide) {
    for (int channels : {1, 2}) {
        Ref<SoundPlaying> playing = play(tone(2000, channels), {.pan = -3});
        run(0.3);
        const auto [left, right] = loudness();
        EXPECT_GT(left, 20 * right) << channels << " channels";
        playing->setPan(0);
        run(0.1);
        // Throws away the stretch in which the pan changes, so that only the settled middle is
        // compared.
        loudness();
        run(0.3);
        const auto [middleLeft, middleRight] = loudness();
        EXPECT_NEAR(middleLeft, middleRight, middleLeft / 10) << channels << " channels";
        // Only 0.7 of its 2 seconds are over, and it would sound on into the next round.
        playing->stop();
    }
}

TEST_F(SoundDeviceTest, StreamsAFileFromAnyPositionToItsOneEnd) {
    const SoundFileOnDisk file(4000, SoundFileOnDisk::Kind::Mp3);
    auto playing = device().stream(file.path(), {.milliseconds = 1500});
    ASSERT_TRUE(playing) << playing.reason();
    (*playing)->on(event::kComplete, [this] { ++ends; });
    run(1);
    EXPECT_NEAR((*playing)->position(), 2500, 40);
    run(1, 1); // Longer than what is decoded ahead at a time.
    EXPECT_NEAR((*playing)->position(), 3500, 40);
    EXPECT_EQ(ends, 0);
    run(0.6);
    EXPECT_EQ(ends, 1);
}

TEST_F(SoundDeviceTest, AFailedStartNamesTheFile) {
    // A missing file, a file that holds no sound, and no data at all.
    EXPECT_THAT(device().stream("/nowhere/main.mp3").reason(), testing::HasSubstr("/nowhere/main.mp3"));
    EXPECT_THAT(device().stream(sourcePath("README.md")).reason(), testing::HasSubstr("README.md"));
    EXPECT_FALSE(device().play(nullptr));
}

TEST_F(SoundDeviceTest, AnEndMayStopAnotherThatIsJustOver) {
    Ref<SoundData> sound = tone(100);
    // Started without the fixture's play(), so its own end is not counted.
    auto first = *device().play(sound);
    Ref<SoundPlaying> second = play(sound);
    first->on(event::kComplete, [&] {
        second->dispose();
        play(sound);
    });
    // Both tones of 100 milliseconds are over within this one frame. The first disposes the second
    // before its end is told, so only the new one is left playing.
    run(0.15, 0.15);
    EXPECT_EQ(ends, 0);
    EXPECT_EQ(device().playingCount(), 1);
    run(0.15);
    EXPECT_EQ(ends, 1);
}

TEST_F(SoundDeviceTest, SoundsAndPlayingsMayOutliveTheRun) {
    Ref<SoundData> sound = tone(100);
    Ref<SoundPlaying> left = play(sound);
    startRun();
    // A playing from the old run can still be asked and changed but raises no end, and its data
    // plays again in the new run.
    EXPECT_FALSE(left->isPlaying());
    left->setVolume(0.5);
    play(sound);
    run(0.1);
    EXPECT_GT(loudness().first, 100);
    run(0.1);
    EXPECT_EQ(ends, 1);
}

TEST_F(SoundDeviceTest, GoesOnWhereItWasWhenTheLoudspeakerComesBack) {
    SoundDevice::setOutput(SoundDevice::Output::Speaker);
    const auto waitFor = [&](auto isReached) { // The loudspeaker keeps to real time.
        // At most 1000 frames, so that a speaker that never opens fails the test instead of
        // hanging it.
        for (int frame = 0; !isReached() && frame < 1000; ++frame) {
            run(0.02);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        return isReached();
    };
    const auto isHeard = [&] { return device().hasSpeaker(); };
    const Ref<SoundPlaying> stopped = play(tone(1000));
    std::this_thread::sleep_for(std::chrono::milliseconds(500)); // It is opened meanwhile.
    // Once stopped it raises no end, so the count of one below comes from the second tone alone.
    stopped->stop();
    const SoundFileOnDisk file(60'000, SoundFileOnDisk::Kind::Wav);
    const Ref<SoundPlaying> music = *device().stream(file.path(), {.milliseconds = 20'000});
    play(tone(1000));
    run(1.1, 1.1);
    EXPECT_TRUE(waitFor([&] { return ends == 1; })) << "it ends, heard or not";
    for (int time : {1, 2}) {
        ASSERT_TRUE(waitFor(isHeard)) << time;
        // Losing the speaker may shift the position by 100 milliseconds at most, and the next wait
        // expects it to open again by itself.
        const double before = music->position();
        device().loseSpeaker();
        run(0.02);
        EXPECT_FALSE(isHeard()) << time;
        EXPECT_NEAR(music->position(), before, 100) << time;
    }
    EXPECT_TRUE(waitFor(isHeard));
    EXPECT_TRUE(music->isPlaying());
}

} // namespace
