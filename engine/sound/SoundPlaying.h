#pragma once

#include <memory>

#include "engine/base/EventDispatcher.h"

namespace engine {

class SoundVoice;

// One sound while it is heard. Raises "complete" once when it ends by itself; a stopped one says nothing.
class SoundPlaying final : public EventDispatcher {
public:
    ~SoundPlaying() override;

    void stop();
    bool isPlaying() const { return m_voice != nullptr; }
    double position() const;       // Milliseconds; stays where it was once the sound has ended.
    void setVolume(double volume); // 0 to 1.
    void setPan(double pan);       // -1 (left) to 1 (right).

private:
    friend class SoundDevice;
    explicit SoundPlaying(std::unique_ptr<SoundVoice> voice);
    void takeApart() override;

    std::unique_ptr<SoundVoice> m_voice;
    double m_lastPosition = 0;
};

} // namespace engine
