#pragma once

#include <vector>

#include "engine/base/Animatable.h"
#include "engine/display/Image.h"

namespace engine {

// Pictures shown one after another. Put `player()` on a frame clock to run it. Raises "complete" at the
// end of every run.
class FrameClip : public Image {
public:
    explicit FrameClip(std::vector<Ref<Texture>> frames, double framesPerSecond = 12);
    ~FrameClip() override;

    Ref<Animatable> player();
    void play();
    bool isPlaying() const { return m_isPlaying; }
    void setLooping(bool isLooping) { m_isLooping = isLooping; }
    int frame() const { return m_frame; }
    void setFrame(int frame);
    int frameCount() const { return static_cast<int>(m_frames.size()); }
    void setFrames(std::vector<Ref<Texture>> frames);

private:
    void advance(double seconds);

    std::vector<Ref<Texture>> m_frames;
    Ref<Animatable> m_player;
    double m_frameSeconds;
    double m_time = 0;
    int m_frame = 0;
    bool m_isPlaying = true;
    bool m_isLooping = true;
};

} // namespace engine
