/*
 * Owns one OpenAL buffer and remembers the shape of the samples put into it, so that their length
 * is known without asking OpenAL.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <span>

#include "engine/sound/Mixer.h"

namespace engine {

// Samples in the mixer's hands.
class MixerBuffer {
public:
    explicit MixerBuffer(const std::shared_ptr<Mixer>& mixer);
    ~MixerBuffer();
    // A copy would delete the same id a second time.
    MixerBuffer(const MixerBuffer&) = delete;
    MixerBuffer& operator=(const MixerBuffer&) = delete;

    void fill(int channels, int rate, std::span<const std::int16_t> samples);

    unsigned id() const { return m_id; }
    int channels() const { return m_channels; }
    int rate() const { return m_rate; }
    std::size_t frames() const { return m_frames; }
    // 88200 frames at a rate of 44100 give 2000. Before `fill`, the rate of 1 makes this 0 and not
    // a division by zero.
    double milliseconds() const { return 1000.0 * m_frames / m_rate; }
    // A mixer that has gone locks to null and so equals no living one, which makes
    // `SoundDevice::play` fill a new buffer.
    bool belongsTo(const std::shared_ptr<Mixer>& mixer) const { return m_mixer.lock() == mixer; }

private:
    std::weak_ptr<Mixer> m_mixer; // When the mixer goes, so does the buffer in it.
    unsigned m_id = 0;
    int m_channels = 1;
    int m_rate = 1;
    std::size_t m_frames = 0;
};

} // namespace engine
