#pragma once

#include "engine/sound/MixerBuffer.h"
#include "engine/sound/SoundVoice.h"

namespace engine {

// Plays a sound that is decoded already.
class BufferVoice final : public SoundVoice {
public:
    // Null when the mixer has no source left.
    static std::unique_ptr<BufferVoice> play(std::shared_ptr<MixerBuffer> buffer, double fromMilliseconds);
    ~BufferVoice() override;

    bool update() override;
    double position() const override;

private:
    explicit BufferVoice(std::shared_ptr<MixerBuffer> buffer);

    std::shared_ptr<MixerBuffer> m_buffer;
    bool m_hasEnded = false;
};

} // namespace engine
