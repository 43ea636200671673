/*
 * Runs one sound on the device and remembers where it was, so that it can go on after a pause or a
 * rest of the manager. A channel exists only while something is really playing; m_isPlaying holds
 * the intention and may be true without one. Starting asks SoundManager for the mixed volume and
 * pan, and ending or stopping takes the handle off its list.
 */
#include "client/managers/sound/SoundHandle.h"

#include "client/managers/sound/SoundManager.h"
#include "client/utils/Hooks.h"
#include "engine/base/Trace.h"
#include "engine/sound/SoundDevice.h"

namespace client {

SoundHandle::SoundHandle(Source source, std::string category, int loopCount)
    : m_source(std::move(source)), m_category(std::move(category)), m_loopsLeft(loopCount) {}

void SoundHandle::pause() {
    silence();
    m_isPlaying = false;
}

void SoundHandle::resume() {
    // A stopped or ended sound is no longer listed, so it can't be revived here.
    if (!m_isPlaying && SoundManager::instance().isInPlayingSounds(*this))
        start(m_position);
}

void SoundHandle::stop() {
    pause();
    onComplete = nullptr;
    SoundManager::instance().removeSoundHandle(*this);
}

void SoundHandle::setTransform(const SoundTransform& transform) {
    m_transform = transform;
    m_isDirty = true;
}

// Emptying m_channel first makes a second call harmless: it finds no channel and leaves m_position
// alone.
void SoundHandle::silence() {
    if (const Ref<engine::SoundPlaying> channel = std::exchange(m_channel, nullptr)) {
        m_position = channel->position();
        channel->stop();
    }
}

bool SoundHandle::start(double milliseconds) {
    m_position = milliseconds;
    m_isPlaying = true;
    if (SoundManager::instance().m_isResting) // It begins when the player is back.
        return true;
    SoundTransform mixed = SoundManager::instance().mix(*this);
    engine::SoundDevice::Start how{.milliseconds = milliseconds, .volume = mixed.volume, .pan = mixed.pan};
    engine::SoundDevice& device = engine::SoundDevice::instance();
    auto channel = m_source.sound ? device.play(m_source.sound, how) : device.stream(m_source.file, how);
    if (!channel) {
        engine::traceError("Error starting sound playback: " + channel.reason());
        m_isPlaying = false;
        return false;
    }
    m_channel = *channel;
    m_channel->on(engine::event::kComplete, whileAlive([this] { onPlayingEnded(); }));
    return true;
}

void SoundHandle::onPlayingEnded() {
    // A count of 3 drops to 2 and 1, restarting both times, then to 0 and ends: three playings.
    // Repeats begin at 0, whatever the first start was, and a repeat that fails to start counts as
    // the end.
    if (--m_loopsLeft > 0 && start(0))
        return;
    m_isPlaying = false;
    SoundManager::instance().removeSoundHandle(*this);
    tell(std::exchange(onComplete, nullptr));
}

// Without a channel the flag can still be cleared, because start mixes afresh.
void SoundHandle::hear(const SoundTransform& mixed) {
    m_isDirty = false;
    if (m_channel) {
        m_channel->setVolume(mixed.volume);
        m_channel->setPan(mixed.pan);
    }
}

} // namespace client
