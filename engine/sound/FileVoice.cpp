/*
 * Streams a sound file through a few short buffers that an OpenAL source plays in a row. The
 * constructor fills the queue; from then on update has to come regularly, to take back heard
 * buffers, refill them and queue them again. m_queue holds the same buffers in the same order as
 * the source's own queue.
 */
#include "engine/sound/FileVoice.h"

#include <AL/al.h>

#include <algorithm>

namespace engine {

namespace {
// All pieces together last longer than any frame that loads a screen.
constexpr int kPieces = 5;
constexpr double kPieceSeconds = 0.25;
} // namespace

std::unique_ptr<FileVoice> FileVoice::play(const std::shared_ptr<Mixer>& mixer,
                                           std::shared_ptr<SoundFile> file, double fromMilliseconds) {
    std::unique_ptr<FileVoice> voice(new FileVoice(mixer, std::move(file), fromMilliseconds));
    return voice->start() ? std::move(voice) : nullptr;
}

FileVoice::FileVoice(const std::shared_ptr<Mixer>& mixer, std::shared_ptr<SoundFile> file,
                     double fromMilliseconds)
    : SoundVoice(file->channels()), m_file(std::move(file)), m_queueStart(std::max(0.0, fromMilliseconds)) {
    // Rounds to whole frames before multiplying by the channels: 22,050 Hz in stereo gives 5,512
    // frames, so 11,024 samples.
    m_piece.resize(static_cast<std::size_t>(m_file->rate() * kPieceSeconds) * m_file->channels());
    m_file->seek(m_queueStart);
    for (int i = 0; i < kPieces; ++i)
        queue(std::make_unique<MixerBuffer>(mixer));
}

FileVoice::~FileVoice() {
    // Runs before the members are destroyed, so the source has let go when m_queue deletes its
    // buffers.
    alSourceStop(source());
    alSourcei(source(), AL_BUFFER, 0); // Buffers in use cannot be deleted.
}

void FileVoice::queue(std::unique_ptr<MixerBuffer> buffer) {
    const std::size_t count = m_file->read(m_piece);
    // At the end of the file the buffer is freed instead of queued, so the queue shrinks until
    // update finds it empty.
    if (count == 0)
        return;
    buffer->fill(m_file->channels(), m_file->rate(), std::span(m_piece).first(count));
    const unsigned id = buffer->id();
    alSourceQueueBuffers(source(), 1, &id);
    m_queue.push_back(std::move(buffer));
}

void FileVoice::requeueHeard() {
    ALint heard = 0;
    alGetSourcei(source(), AL_BUFFERS_PROCESSED, &heard);
    for (; heard > 0 && !m_queue.empty(); --heard) {
        unsigned id = 0;
        alSourceUnqueueBuffers(source(), 1, &id);
        std::unique_ptr<MixerBuffer> buffer = std::move(m_queue.front());
        m_queue.pop_front();
        // Added before the refill, which gives the buffer new content and perhaps another length.
        m_queueStart += buffer->milliseconds();
        queue(std::move(buffer));
    }
}

bool FileVoice::update() {
    requeueHeard();
    if (m_queue.empty())
        return false;
    if (!isRunning())
        start(); // It ran out of sound during a long frame.
    return true;
}

double FileVoice::position() const {
    // With 750 ms taken back, 4,410 heard frames at 44,100 Hz make 850 ms.
    return m_queueStart + heardFrames() * 1000 / m_file->rate();
}

} // namespace engine
