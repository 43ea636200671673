#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "engine/base/EventDispatcher.h"

namespace engine {

class SoundVoice;

// One sound until it is over. Raises "complete" once when it ends by itself; a stopped one says nothing.
// While there is no loudspeaker, it runs on unheard.
class SoundPlaying final : public EventDispatcher {
public:
    ~SoundPlaying() override;

    void stop();
    bool isPlaying() const { return m_begin != nullptr; }
    double position() const;       // Milliseconds; stays where it was once the sound has ended.
    void setVolume(double volume); // 0 to 1.
    void setPan(double pan);       // -1 (left) to 1 (right).

private:
    friend class SoundDevice;
    using Begin = std::function<std::unique_ptr<SoundVoice>(double fromMilliseconds)>;

    SoundPlaying(Begin begin, double length, double fromMilliseconds);
    bool hear();    // Goes on aloud. False when the mixer has no source left.
    void silence(); // Goes on unheard, from where it was last.
    bool update();  // False once it is over.
    void takeApart() override;

    Begin m_begin; // Null once it has ended or was stopped.
    double m_length;
    std::unique_ptr<SoundVoice> m_voice; // Null while nobody hears it.
    double m_position;                   // Where it was...
    std::int64_t m_wasThereAt;           // ...by the clock of `Time`.
    double m_volume = 1;
    double m_pan = 0;
};

} // namespace engine
