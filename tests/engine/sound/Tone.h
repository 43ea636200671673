/*
 * Makes the sounds for the tests, in memory or as a file. tone() builds a sine as SoundData;
 * SoundFileOnDisk writes the same tone in stereo through libsndfile under a fresh temporary name,
 * hands out its path or bytes, and deletes it when destroyed.
 */
#pragma once

#include <sndfile.h>
#include <unistd.h>

#include <cmath>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <string>

#include "engine/sound/SoundData.h"

// Sounds to test with: a steady tone, the same on every channel.
inline engine::Ref<engine::SoundData> tone(double milliseconds, int channels = 1) {
    engine::Ref<engine::SoundData> sound = engine::make<engine::SoundData>();
    sound->channels = channels;
    sound->rate = 44100;
    // One second gives 44100 frames, and a cycle of the sine takes about 105 of them.
    const int frames = static_cast<int>(milliseconds * sound->rate / 1000);
    for (int i = 0; i < frames; ++i)
        sound->samples.insert(sound->samples.end(), channels,
                              static_cast<std::int16_t>(12000 * std::sin(i * 0.06)));
    return sound;
}

// A file that is gone after the test.
class SoundFileOnDisk {
public:
    // The values are libsndfile's own format words, container and encoding joined, and go into
    // SF_INFO as they are.
    enum class Kind {
        Mp3 = SF_FORMAT_MPEG | SF_FORMAT_MPEG_LAYER_III,
        Wav = SF_FORMAT_WAV | SF_FORMAT_PCM_16,
        Flac = SF_FORMAT_FLAC | SF_FORMAT_PCM_16
    };

    SoundFileOnDisk(double milliseconds, Kind kind) {
        engine::Ref<engine::SoundData> sound = tone(milliseconds, 2);
        // mkstemp fills in the X's of m_path and creates the file; only the name is needed further
        // on.
        close(mkstemp(m_path.data()));
        SF_INFO info{
            .samplerate = sound->rate, .channels = sound->channels, .format = static_cast<int>(kind)};
        SNDFILE* file = sf_open(m_path.c_str(), SFM_WRITE, &info);
        // The library garbles stereo mp3s that are written as whole numbers.
        std::vector<float> samples(sound->samples.begin(), sound->samples.end());
        // Brings the peak of 12000 to about 0.37, within the range of -1 to 1 for float samples.
        for (float& sample : samples)
            sample /= 32768;
        sf_write_float(file, samples.data(), static_cast<sf_count_t>(samples.size()));
        sf_close(file);
    }
    ~SoundFileOnDisk() { std::remove(m_path.c_str()); }

    const std::string& path() const { return m_path; }
    std::string bytes() const {
        std::ifstream file(m_path, std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }

private:
    std::string m_path = "/tmp/qel-tone-XXXXXX";
};
