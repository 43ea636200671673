#include "engine/sound/SoundPlaying.h"

#include "engine/sound/SoundVoice.h"

namespace engine {

SoundPlaying::SoundPlaying(std::unique_ptr<SoundVoice> voice) : m_voice(std::move(voice)) {}
SoundPlaying::~SoundPlaying() = default;

void SoundPlaying::stop() {
    m_lastPosition = position();
    m_voice = nullptr;
}

double SoundPlaying::position() const {
    return m_voice ? m_voice->position() : m_lastPosition;
}

void SoundPlaying::setVolume(double volume) {
    if (m_voice)
        m_voice->setVolume(volume);
}

void SoundPlaying::setPan(double pan) {
    if (m_voice)
        m_voice->setPan(pan);
}

void SoundPlaying::takeApart() {
    stop();
    EventDispatcher::takeApart();
}

} // namespace engine
