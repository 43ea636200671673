/*
 * Holds one OpenAL source and turns volume and pan into its settings. A source that could not be
 * had is kept as 0, and the caller learns of it when `start` returns false. The source is placed
 * relative to the listener and without roll-off, so distance does not change its loudness.
 */
#include "engine/sound/SoundVoice.h"

#include <AL/al.h>
#include <AL/alext.h>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

namespace {
// Where the two sides of a stereo sound are heard, counter-clockwise from the front.
constexpr double kSideAngle = std::numbers::pi / 6;
constexpr double kFarAngle = std::numbers::pi / 2;
} // namespace

SoundVoice::SoundVoice(int channels) : m_channels(channels) {
    // Clears an older error, so that the check below speaks of `alGenSources` alone.
    alGetError();
    alGenSources(1, &m_source);
    if (alGetError() != AL_NO_ERROR)
        m_source = 0;
    alSourcei(m_source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(m_source, AL_ROLLOFF_FACTOR, 0);
}

SoundVoice::~SoundVoice() {
    alSourceStop(m_source);
    // Lets go of the buffer, which OpenAL refuses to delete while a source holds it. The source
    // has to be stopped before this.
    alSourcei(m_source, AL_BUFFER, 0);
    alDeleteSources(1, &m_source);
}

void SoundVoice::setVolume(double volume) {
    alSourcef(m_source, AL_GAIN, static_cast<float>(std::isnan(volume) ? 0 : std::clamp(volume, 0.0, 1.0)));
}

void SoundVoice::setPan(double pan) {
    pan = std::isnan(pan) ? 0 : std::clamp(pan, -1.0, 1.0);
    if (m_channels == 1) {
        // Keeps a mono source one unit away: a pan of 0.6 gives a depth of 0.8, negated because
        // the front is at negative z.
        const double depth = std::sqrt(1 - pan * pan);
        alSource3f(m_source, AL_POSITION, static_cast<float>(pan), 0, static_cast<float>(-depth));
        return;
    }
    // Both sides turn towards the far side and meet there. At a pan of 0.5, the left goes from 30
    // to -30 degrees and the right from -30 to -60; at 1, both are at -90.
    const double target = pan > 0 ? -kFarAngle : kFarAngle;
    const double share = std::abs(pan);
    const float angles[] = {
        static_cast<float>(std::lerp(kSideAngle, target, share)),
        static_cast<float>(std::lerp(-kSideAngle, target, share)),
    };
    alSourcefv(m_source, AL_STEREO_ANGLES, angles);
}

bool SoundVoice::start() {
    alGetError();
    alSourcePlay(m_source);
    return m_source != 0 && alGetError() == AL_NO_ERROR;
}

bool SoundVoice::isRunning() const {
    ALint state = AL_STOPPED;
    alGetSourcei(m_source, AL_SOURCE_STATE, &state);
    return state == AL_PLAYING;
}

double SoundVoice::heardFrames() const {
    ALint frames = 0;
    alGetSourcei(m_source, AL_SAMPLE_OFFSET, &frames);
    return frames;
}

} // namespace engine
