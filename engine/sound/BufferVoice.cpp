#include "engine/sound/BufferVoice.h"

#include <AL/al.h>

#include <algorithm>

namespace engine {

std::unique_ptr<BufferVoice> BufferVoice::play(std::shared_ptr<MixerBuffer> buffer, double fromMilliseconds) {
    std::unique_ptr<BufferVoice> voice(new BufferVoice(std::move(buffer)));
    const MixerBuffer& sound = *voice->m_buffer;
    // A start beyond the end plays the last sample, so that the end is raised as an event like every other.
    const double first = std::clamp(fromMilliseconds / 1000 * sound.rate(), 0.0, sound.frames() - 1.0);
    alSourcei(voice->source(), AL_SAMPLE_OFFSET, static_cast<ALint>(first));
    return voice->start() ? std::move(voice) : nullptr;
}

BufferVoice::BufferVoice(std::shared_ptr<MixerBuffer> buffer)
    : SoundVoice(buffer->channels()), m_buffer(std::move(buffer)) {
    alSourcei(source(), AL_BUFFER, static_cast<ALint>(m_buffer->id()));
}

BufferVoice::~BufferVoice() {
    alSourceStop(source());
    alSourcei(source(), AL_BUFFER, 0); // A buffer in use cannot be deleted.
}

bool BufferVoice::update() {
    m_hasEnded = m_hasEnded || !isRunning();
    return !m_hasEnded;
}

double BufferVoice::position() const {
    // A source that has stopped reports 0.
    const double frames = isRunning() ? heardFrames() : static_cast<double>(m_buffer->frames());
    return frames * 1000 / m_buffer->rate();
}

} // namespace engine
