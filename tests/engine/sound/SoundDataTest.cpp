/*
 * Checks decodeSound on files that libsndfile writes to disk first. Each test takes the bytes of a
 * SoundFileOnDisk, decodes them from memory and looks at the samples or at the reason for a
 * refusal. Good files, an oversized one and damaged ones are tried in turn.
 */
#include "engine/sound/SoundData.h"

#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "tests/engine/sound/Tone.h"

namespace {

using namespace engine;

constexpr SoundFileOnDisk::Kind kKinds[] = {SoundFileOnDisk::Kind::Mp3, SoundFileOnDisk::Kind::Wav};

TEST(SoundData, DecodesEveryKindOfFileToItsLength) {
    for (SoundFileOnDisk::Kind kind : kKinds) {
        auto sound = decodeSound(SoundFileOnDisk(1500, kind).bytes(), "tone");
        ASSERT_TRUE(sound) << sound.reason();
        EXPECT_EQ((*sound)->channels, 2);
        EXPECT_NEAR((*sound)->milliseconds(), 1500, 1);
        // The tone peaks at 12000; the margin leaves room for what mp3 loses.
        EXPECT_NEAR(*std::ranges::max_element((*sound)->samples), 12000, 1000);
    }
}

// Silence packs well: some hundred kilobytes could fill a gigabyte.
TEST(SoundData, ASmallFileDoesNotFillTheMemory) {
    constexpr std::size_t kMost = 20'000'000;
    // Made empty only for its path, which is then written again with 10'000'001 frames, one more
    // than the limit of 20'000'000 samples holds.
    const SoundFileOnDisk silence(0, SoundFileOnDisk::Kind::Flac);
    SF_INFO info{
        .samplerate = 192'000, .channels = 2, .format = static_cast<int>(SoundFileOnDisk::Kind::Flac)};
    SNDFILE* file = sf_open(silence.path().c_str(), SFM_WRITE, &info);
    const std::vector<std::int16_t> samples(kMost + 2);
    sf_write_short(file, samples.data(), static_cast<sf_count_t>(samples.size()));
    sf_close(file);
    const auto sound = decodeSound(silence.bytes(), "silence");
    ASSERT_TRUE(sound) << sound.reason();
    EXPECT_EQ((*sound)->samples.size(), kMost);
}

TEST(SoundData, ADamagedFileIsRefusedByNameOrGivesWhatIsLeft) {
    testing::internal::CaptureStderr(); // The decoder complains about each of them.
    Random random(7);
    for (SoundFileOnDisk::Kind kind : kKinds) {
        const std::string whole = SoundFileOnDisk(300, kind).bytes();
        for (int round = 0; round < 300; ++round) {
            std::string bytes = whole;
            if (round % 3 == 0)
                bytes.resize(random.integer(0, static_cast<int>(bytes.size())));
            // Half of the damage falls on the header, where it can do most.
            const int reach = round % 2 ? 64 : static_cast<int>(bytes.size());
            // Rounds 0, 20, 40 and so on change no byte. A file cut to nothing is skipped, and one
            // shorter than 64 bytes limits the reach.
            for (int i = 0; i < round % 20 && !bytes.empty(); ++i)
                bytes[random.integer(0, std::min<int>(reach, bytes.size()))] =
                    static_cast<char>(random.integer(0, 256));
            // The name is only a label for the reason: the wav bytes go by it too.
            auto sound = decodeSound(bytes, "music/broken.mp3");
            if (sound)
                EXPECT_FALSE((*sound)->samples.empty());
            else
                EXPECT_THAT(sound.reason(), testing::HasSubstr("music/broken.mp3"));
        }
    }
    testing::internal::GetCapturedStderr();
}

} // namespace
