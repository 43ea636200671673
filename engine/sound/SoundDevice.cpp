#include "engine/sound/SoundDevice.h"

#include <algorithm>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "engine/sound/BufferVoice.h"
#include "engine/sound/FileVoice.h"

namespace engine {

namespace {

// Shorter than what a streamed file has decoded ahead.
constexpr double kLongestPiece = 500;
// After a longer gap, as when the machine has slept, the sound that was missed is skipped.
constexpr std::int64_t kLongestGap = 10'000;

struct OutputChoice {
    Mixer::Output output = Mixer::Output::Speaker;
};

} // namespace

struct SoundDevice::Data {
    std::shared_ptr<Mixer> mixer;
    std::vector<Ref<SoundPlaying>> playings;
    std::int64_t mixedUntil = 0; // Milliseconds of `Time`.
};

SoundDevice& SoundDevice::instance() {
    return engine::service<SoundDevice>();
}

void SoundDevice::setOutput(Output output) {
    engine::service<OutputChoice>().output =
        output == Output::Buffer ? Mixer::Output::Buffer : Mixer::Output::Speaker;
}

SoundDevice::SoundDevice() : m_data(std::make_unique<Data>()) {
    m_data->mixer = Mixer::open(engine::service<OutputChoice>().output);
    if (!m_data->mixer)
        traceError("No sound: the mixer cannot be opened");
}

SoundDevice::~SoundDevice() {
    // Somebody may still hold a sound, but its voice must not outlive the mixer.
    for (const Ref<SoundPlaying>& playing : m_data->playings)
        playing->stop();
}

Result<Ref<SoundPlaying>> SoundDevice::play(Ref<SoundData> sound, const Start& start) {
    if (!m_data->mixer)
        return Failure{"there is no sound device"};
    if (!sound || sound->samples.empty())
        return Failure{"there is no sound to play"};
    std::shared_ptr<MixerBuffer>& buffer = sound->m_buffer;
    if (!buffer || !buffer->belongsTo(m_data->mixer)) {
        buffer = std::make_shared<MixerBuffer>(m_data->mixer);
        buffer->fill(sound->channels, sound->rate, sound->samples);
    }
    return begin(BufferVoice::play(buffer, start.milliseconds), start);
}

Result<Ref<SoundPlaying>> SoundDevice::stream(std::string_view file, const Start& start) {
    if (!m_data->mixer)
        return Failure{"there is no sound device"};
    auto opened = SoundFile::open(file);
    if (!opened)
        return Failure{opened.reason()};
    return begin(FileVoice::play(m_data->mixer, std::move(*opened), start.milliseconds), start);
}

Result<Ref<SoundPlaying>> SoundDevice::begin(std::unique_ptr<SoundVoice> voice, const Start& start) {
    if (!voice)
        return Failure{"too many sounds at once"};
    auto playing = Ref<SoundPlaying>::made(new SoundPlaying(std::move(voice)));
    playing->setVolume(start.volume);
    playing->setPan(start.pan);
    if (m_data->playings.empty())
        m_data->mixedUntil = Time::instance().milliseconds();
    m_data->playings.push_back(playing);
    return playing;
}

void SoundDevice::update() {
    if (m_data->playings.empty())
        return;
    if (m_data->mixer->isBuffer())
        mixUntilNow();
    raiseEnds();
}

void SoundDevice::mixUntilNow() {
    const std::int64_t now = Time::instance().milliseconds();
    m_data->mixedUntil = std::max(m_data->mixedUntil, now - kLongestGap);
    while (m_data->mixedUntil < now) {
        const double piece = std::min<double>(kLongestPiece, now - m_data->mixedUntil);
        m_data->mixer->render(piece);
        m_data->mixedUntil += static_cast<std::int64_t>(piece);
        for (const Ref<SoundPlaying>& playing : m_data->playings) {
            if (playing->m_voice)
                playing->m_voice->update();
        }
    }
}

void SoundDevice::raiseEnds() {
    std::vector<Ref<SoundPlaying>> ended;
    std::erase_if(m_data->playings, [&](const Ref<SoundPlaying>& playing) {
        if (!playing->m_voice)
            return true;
        if (playing->m_voice->update())
            return false;
        ended.push_back(playing);
        return true;
    });
    // A listener may stop another of these sounds, which then raises nothing.
    for (const Ref<SoundPlaying>& playing : ended) {
        if (!playing->isPlaying())
            continue;
        playing->stop();
        playing->raise(event::kComplete);
    }
}

int SoundDevice::playingCount() const {
    return static_cast<int>(
        std::ranges::count_if(m_data->playings, [](const auto& p) { return p->isPlaying(); }));
}

std::vector<float> SoundDevice::takeMixed() {
    return m_data->mixer ? m_data->mixer->takeMixed() : std::vector<float>();
}

} // namespace engine
