/*
 * Plays made-up sounds through the sound manager and judges them by their handles, their callbacks
 * and the samples that reach the device. Most tests first put the manager on the game clock with
 * start(), so that pass() moves it forward. The first works without that and checks only how the
 * stored settings are read and written.
 */
#include "client/managers/sound/SoundManager.h"

#include "engine/base/Json.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/Files.h"
#include "engine/sound/SoundDevice.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

constexpr std::string_view kSettings = "datas/user_setting.txt";

struct SoundManagerTest : GameTest {
    // One channel of constant samples, so 0.2 s are 1600 samples. As no sample is zero, silence in
    // the mix can come only from the volume or from a sound that does not play.
    static Ref<engine::SoundData> sound(double seconds) {
        auto sound = make<engine::SoundData>();
        sound->channels = 1;
        sound->rate = 8000;
        sound->samples.assign(static_cast<std::size_t>(8000 * seconds), 10000);
        return sound;
    }
    SoundManager& start() {
        app.gameClock().add(&SoundManager::instance());
        pass(0.1);
        return SoundManager::instance();
    }
    // How loud the next frames are.
    double loudness(double seconds = 0.1) {
        // Throws away what was mixed earlier, so that only the time passed below is measured.
        engine::SoundDevice::instance().takeMixed();
        pass(seconds);
        float loudest = 0;
        for (float sample : engine::SoundDevice::instance().takeMixed())
            loudest = std::max(loudest, std::abs(sample));
        return loudest;
    }
    std::string settings() { return *engine::Files::instance().readNow(kSettings); }
};

TEST_F(SoundManagerTest, RemembersWhatThePlayerHasSwitchedOff) {
    struct Case {
        const char* file;
        bool isMusicMuted;
        bool areEffectsMuted;
    };
    // A 0 means muted, as a number or as a text. A missing entry or a file that cannot be parsed
    // leaves the category on.
    for (const Case& c : {Case{"", false, false}, Case{"[", false, false},
                          Case{R"({"music":0,"sfx":1})", true, false}, Case{R"({"sfx":"0"})", false, true}}) {
        // Each case needs a new run, so that the manager is made again and reads the file just
        // written. The folders have to be set again for it.
        engine::Run fresh;
        engine::Files::instance().setFolders(folder / "stored", "", "");
        ASSERT_TRUE(engine::Files::instance().write(kSettings, c.file));
        engine::WorkQueue::instance().setWaits(true);
        SoundManager& sounds = SoundManager::instance();
        // What the manager has asked for on its creation arrives here, so the flags are looked at
        // only afterwards.
        engine::WorkQueue::instance().deliver();
        EXPECT_EQ(sounds.getCategoryMuted("music"), c.isMusicMuted) << c.file;
        EXPECT_EQ(sounds.getCategoryMuted("sfx"), c.areEffectsMuted) << c.file;
        EXPECT_TRUE(sounds.setCategoryMutedRecord("music", !c.isMusicMuted));
        Value saved = *engine::parseJson(settings());
        // Music was switched to the opposite just before, so music that was muted is now stored as
        // 1. The effects are stored along with it, unchanged.
        EXPECT_EQ(saved["music"], Value(c.isMusicMuted ? 1 : 0)) << c.file;
        EXPECT_EQ(saved["sfx"], Value(c.areEffectsMuted ? 0 : 1)) << c.file;
    }
}

TEST_F(SoundManagerTest, PlaysAsOftenAsAskedAndTellsOnce) {
    SoundManager& sounds = start();
    int ends = 0;
    // Two rounds of 0.2 s last 0.4 s: still playing after 0.3 s, over after 0.7 s, with one
    // callback for both rounds.
    Ref<SoundHandle> twice = sounds.play(sound(0.2), {.loopCount = 2, .onComplete = [&] { ++ends; }});
    pass(0.3);
    EXPECT_TRUE(twice->isPlaying());
    EXPECT_EQ(ends, 0);
    pass(0.4);
    EXPECT_FALSE(twice->isPlaying());
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(sounds.isInPlayingSounds(*twice));

    Ref<SoundHandle> stopped = sounds.play(sound(0.1), {.onComplete = [&] { ++ends; }});
    stopped->stop();
    // A stopped sound cannot be resumed, and being stopped does not count as having ended.
    stopped->resume();
    pass(0.3);
    EXPECT_EQ(ends, 1);
}

TEST_F(SoundManagerTest, GoesOnWhereItWasPausedAndAsLoudAsItShouldBeNow) {
    SoundManager& sounds = start();
    int ends = 0;
    Ref<SoundHandle> music = sounds.play(sound(1), {.category = "music", .onComplete = [&] { ++ends; }});
    EXPECT_GT(loudness(0.5), 0.1);
    music->pause();
    pass(0.1); // Newer mixers fade out.
    EXPECT_EQ(loudness(2), 0);
    // The category is muted during the pause, so resume() has to take the volume of now and not
    // that of the moment of pausing.
    sounds.setCategoryMuted("music", true);
    music->resume();
    music->resume(); // The second call changes nothing.
    EXPECT_LT(loudness(0.2), 0.01);
    sounds.setCategoryMuted("music", false);
    pass(0.05);
    EXPECT_GT(loudness(0.1), 0.1) << "a silent sound runs on";
    pass(0.3);
    // The sound lasts 1 s and has played 0.5 + 0.2 + 0.05 + 0.1 + 0.3 = 1.15 s. Without the 0.2 s
    // of silence it would not have ended yet.
    EXPECT_EQ(ends, 1);
}

TEST_F(SoundManagerTest, RefusesEffectsWhenTooManyPlay) {
    SoundManager& sounds = start();
    // The loop includes the limit itself, so one sound more than maxConcurrentSounds starts before
    // the next is refused. Music is let through even then.
    for (int i = 0; i <= sounds.maxConcurrentSounds; ++i)
        ASSERT_NE(sounds.play(sound(5), {}), nullptr) << i;
    EXPECT_EQ(sounds.play(sound(5), {}), nullptr);
    EXPECT_NE(sounds.streamMusic(SoundManager::kClickSound), nullptr);
    sounds.stopAll();
    EXPECT_NE(sounds.play(sound(5), {}), nullptr);
}

TEST_F(SoundManagerTest, LoadsASoundThatIsNotThereYet) {
    SoundManager& sounds = start();
    Ref<SoundHandle> handle;
    auto keep = [&](const Ref<SoundHandle>& started) { handle = started; };
    // The file is not loaded yet, so the call returns null and the handle comes later through
    // onGetComplete.
    EXPECT_EQ(sounds.play(SoundManager::kClickSound, {.onGetComplete = keep}), nullptr);
    EXPECT_TRUE(passUntil([&] { return handle != nullptr; }));
    EXPECT_EQ(sounds.play("nowhere.mp3"), nullptr);
    EXPECT_EQ(sounds.stream("nowhere.mp3"), nullptr);
    // Lets the attempts to load the missing files come to their end within the test.
    pass(0.1);
}

} // namespace
} // namespace client
