#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/sound/SoundData.h"
#include "engine/sound/SoundPlaying.h"

namespace client {

// One started sound: its owner pauses, resumes and stops it. It counts as listed until it has ended or was
// stopped, also while it is paused.
class SoundHandle final : public engine::Living {
public:
    void pause();
    void resume(); // Goes on where it was paused; nothing happens while it plays.
    void stop();   // For good, without `onComplete`.
    bool isPlaying() const { return m_isPlaying; }

    double volume() const { return m_volume; }
    void setVolume(double volume);
    double pan() const { return m_pan; }
    void setPan(double pan);
    const std::string& category() const { return m_category; }

    std::function<void()> onComplete; // After the last playing.

private:
    friend class SoundManager;

    // A loaded sound, or a file that is read while it plays.
    struct Source {
        Ref<engine::SoundData> sound = {};
        std::string file = {};
    };
    SoundHandle(Source source, std::string category, int loopCount);
    bool start(double milliseconds);
    void onPlayingEnded();
    void applyMix(double volume, double pan);

    Source m_source;
    std::string m_category;
    Ref<engine::SoundPlaying> m_channel;
    double m_position = 0;
    int m_loopsLeft;
    double m_volume = 1;
    double m_pan = 0;
    bool m_isPlaying = false;
    bool m_isDirty = true;
};

} // namespace client
