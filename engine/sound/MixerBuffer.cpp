/*
 * Creates one OpenAL buffer, uploads 16-bit samples into it and deletes it again if the mixer
 * still exists.
 */
#include "engine/sound/MixerBuffer.h"

#include <AL/al.h>

namespace engine {

MixerBuffer::MixerBuffer(const std::shared_ptr<Mixer>& mixer) : m_mixer(mixer) {
    alGenBuffers(1, &m_id);
}

MixerBuffer::~MixerBuffer() {
    if (!m_mixer.expired())
        alDeleteBuffers(1, &m_id);
}

void MixerBuffer::fill(int channels, int rate, std::span<const std::int16_t> samples) {
    m_channels = channels;
    m_rate = rate;
    // A frame is one sample for each channel, so 88200 stereo samples make 44100 frames;
    // `channels` must not be 0.
    m_frames = samples.size() / channels;
    alBufferData(m_id, channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                 static_cast<ALsizei>(samples.size_bytes()), rate);
}

} // namespace engine
