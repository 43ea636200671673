/*
 * Advances through a list of textures as its player reports time. advance() gathers seconds and
 * moves on by setFrame(), which also resets the gathered time. A run that doesn't loop stops on
 * the last frame, and play() then begins again at the first.
 */
#include "engine/display/FrameClip.h"

#include "engine/display/Texture.h"

namespace engine {

namespace {
constexpr double kLeastRate = 0.01;

double secondsAt(double framesPerSecond) {
    // A rate of 0 or less counts as 0.01, so 100 seconds a frame, which keeps the time finite and
    // above 0.
    return 1 / std::max(framesPerSecond, kLeastRate);
}
} // namespace

FrameClip::FrameClip(std::vector<Ref<Texture>> frames, double framesPerSecond)
    : Image(frames.empty() ? nullptr : frames.front()),
      m_frames(std::move(frames)),
      m_frameSeconds(secondsAt(framesPerSecond)) {}

FrameClip::~FrameClip() = default;

Ref<Animatable> FrameClip::player() {
    if (!m_player)
        m_player = clockPlayer(whileAlive([this](double seconds) { advance(seconds); }));
    return m_player;
}

void FrameClip::play() {
    if (!m_isPlaying && !m_isLooping && m_frame == frameCount() - 1)
        setFrame(0);
    m_isPlaying = true;
}

void FrameClip::setFrame(int frame) {
    m_frame = std::clamp(frame, 0, std::max(0, frameCount() - 1));
    m_time = 0;
    setTexture(m_frames.empty() ? nullptr : m_frames[m_frame]);
}

void FrameClip::setFrames(std::vector<Ref<Texture>> frames) {
    m_frames = std::move(frames);
    setFrame(0);
}

void FrameClip::advance(double seconds) {
    if (!m_isPlaying || m_frames.empty())
        return;
    m_time += seconds;
    // A listener may change the frames or dispose us.
    while (m_isPlaying && !isDisposed() && m_time >= m_frameSeconds) {
        // Saved because setFrame() clears m_time. At 10 frames a second, 0.25 s moves two frames
        // and leaves 0.05.
        const double left = m_time - m_frameSeconds;
        const bool isLast = m_frame + 1 >= frameCount();
        if (isLast && !m_isLooping) {
            m_isPlaying = false;
            m_time = 0;
        } else {
            setFrame(isLast ? 0 : m_frame + 1);
            m_time = left;
        }
        if (isLast)
            raise(event::kComplete);
    }
}

} // namespace engine
