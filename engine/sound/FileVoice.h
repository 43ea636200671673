#pragma once

#include <deque>

#include "engine/sound/MixerBuffer.h"
#include "engine/sound/SoundFile.h"
#include "engine/sound/SoundVoice.h"

namespace engine {

// Plays a long file, of which only the next second is ever in memory.
class FileVoice final : public SoundVoice {
public:
    // Null when the mixer has no source left. The file may have been read before, but only by one voice at a
    // time.
    static std::unique_ptr<FileVoice> play(const std::shared_ptr<Mixer>& mixer,
                                           std::shared_ptr<SoundFile> file, double fromMilliseconds);
    ~FileVoice() override;

    bool update() override;
    double position() const override;

private:
    FileVoice(const std::shared_ptr<Mixer>& mixer, std::shared_ptr<SoundFile> file, double fromMilliseconds);
    void queue(std::unique_ptr<MixerBuffer> buffer);
    void requeueHeard();

    std::shared_ptr<SoundFile> m_file;
    std::vector<std::int16_t> m_piece;
    std::deque<std::unique_ptr<MixerBuffer>> m_queue; // In the order in which they are heard.
    double m_queueStart;                              // Milliseconds before the first of them.
};

} // namespace engine
