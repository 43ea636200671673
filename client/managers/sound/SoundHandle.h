#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/sound/SoundData.h"
#include "engine/sound/SoundPlaying.h"

namespace client {

// How a sound is heard: volume 0 to 1, pan -1 (left) to 1 (right).
struct SoundTransform {
    double volume = 1;
    double pan = 0;
};

// One started sound: its owner pauses, resumes and stops it. It counts as listed until it has ended or was
// stopped, also while it is paused.
class SoundHandle final : public engine::Living {
public:
    void pause();
    void resume(); // Goes on where it was paused; nothing happens while it plays.
    void stop();   // For good, without `onComplete`.
    bool isPlaying() const { return m_isPlaying; }

    // Its own share; the categories' come on top.
    const SoundTransform& transform() const { return m_transform; }
    void setTransform(const SoundTransform& transform);
    void setVolume(double volume) { setTransform({volume, m_transform.pan}); }
    void setPan(double pan) { setTransform({m_transform.volume, pan}); }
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
    void silence(); // Keeps the place where it was.
    void hear(const SoundTransform& mixed);
    void onPlayingEnded();

    Source m_source;
    std::string m_category;
    Ref<engine::SoundPlaying> m_channel;
    double m_position = 0; // Where it begins or goes on, in milliseconds.
    int m_loopsLeft;
    SoundTransform m_transform;
    bool m_isPlaying = false;
    bool m_isDirty = false;
};

} // namespace client
