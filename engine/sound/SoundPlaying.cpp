/*
 * Follows a sound's position from one of two sources: the voice while there is one, otherwise the
 * stored position plus the time that `Time` has counted since. `m_begin` can make a voice at any
 * position, so `hear` and `silence` add and drop voices while the sound goes on. `stop` clears it,
 * which ends the sound for good.
 */
#include "engine/sound/SoundPlaying.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/sound/SoundVoice.h"

namespace engine {

SoundPlaying::SoundPlaying(Begin begin, double length, double fromMilliseconds)
    : m_begin(std::move(begin)),
      m_length(length),
      m_position(fromMilliseconds),
      m_wasThereAt(Time::instance().milliseconds()) {}

SoundPlaying::~SoundPlaying() = default;

void SoundPlaying::stop() {
    // Stored first: without a voice and `m_begin`, `position` can only return this value.
    m_position = position();
    m_voice = nullptr;
    m_begin = nullptr;
}

double SoundPlaying::position() const {
    if (m_voice)
        return m_voice->position();
    if (!isPlaying())
        return m_position;
    return std::min(m_position + static_cast<double>(Time::instance().milliseconds() - m_wasThereAt),
                    m_length);
}

void SoundPlaying::setVolume(double volume) {
    m_volume = volume;
    if (m_voice)
        m_voice->setVolume(volume);
}

void SoundPlaying::setPan(double pan) {
    m_pan = pan;
    if (m_voice)
        m_voice->setPan(pan);
}

bool SoundPlaying::hear() {
    m_voice = m_begin(position());
    setVolume(m_volume);
    setPan(m_pan);
    return m_voice != nullptr;
}

void SoundPlaying::silence() {
    m_voice = nullptr;
}

bool SoundPlaying::update() {
    if (m_voice && !m_voice->update())
        return false;
    // Read before the clock is reset: 1000 stored at time 5000 becomes 1016 at 5016. In the other
    // order, an unheard sound would never advance.
    m_position = position();
    m_wasThereAt = Time::instance().milliseconds();
    return m_voice || m_position < m_length;
}

void SoundPlaying::takeApart() {
    stop();
    EventDispatcher::takeApart();
}

} // namespace engine
