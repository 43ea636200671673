#include "engine/sound/SoundDevice.h"

#include <algorithm>
#include <future>
#include <thread>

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
constexpr std::int64_t kSearchMilliseconds = 3000; // Between two tries to open the loudspeaker.
constexpr std::chrono::seconds kLongestClosing{1};

struct OutputChoice {
    Mixer::Output output = Mixer::Output::Speaker;
};

// For what waits until the sound service answers, which may take half a minute. No frame waits with it, nor
// does the program's end, as the queue of a worker would.
template <class Work>
auto aside(Work work) {
    std::packaged_task<std::invoke_result_t<Work&>()> task(std::move(work));
    auto result = task.get_future();
    std::thread(std::move(task)).detach();
    return result;
}

template <class Result>
bool isReady(const std::future<Result>& result) {
    return result.valid() && result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

} // namespace

struct SoundDevice::Data {
    std::shared_ptr<Mixer> mixer;                // Null while there is no loudspeaker.
    std::shared_ptr<Mixer> lost;                 // Closed before the next one is opened.
    std::future<std::shared_ptr<Mixer>> opening; // The library is left alone meanwhile.
    bool hadSpeaker = false;                     // Without a sound card, there is nothing to look for.
    std::int64_t openedAt = 0;                   // Or tried to. Milliseconds of `Time`.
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
    if (engine::service<OutputChoice>().output == Mixer::Output::Speaker)
        openSpeaker();
    else if ((m_data->mixer = Mixer::open(Mixer::Output::Buffer)))
        m_data->mixer->use();
}

SoundDevice::~SoundDevice() {
    // Somebody may still hold a sound, but its voice must not outlive the mixer.
    for (const Ref<SoundPlaying>& playing : m_data->playings)
        playing->stop();
    // Closed to the end, if the service answers: a program that leaves in the middle of that may crash.
    aside([opening = std::move(m_data->opening), mixer = std::move(m_data->mixer),
           lost = std::move(m_data->lost)]() mutable {
        if (opening.valid())
            mixer = opening.get();
        mixer = lost = nullptr;
    }).wait_for(kLongestClosing);
}

Result<Ref<SoundPlaying>> SoundDevice::play(Ref<SoundData> sound, const Start& start) {
    if (!sound || sound->samples.empty())
        return Failure{"there is no sound to play"};
    const double length = sound->milliseconds();
    auto voice = [this, sound = std::move(sound)](double from) {
        std::shared_ptr<MixerBuffer>& buffer = sound->m_buffer;
        if (!buffer || !buffer->belongsTo(m_data->mixer)) {
            buffer = std::make_shared<MixerBuffer>(m_data->mixer);
            buffer->fill(sound->channels, sound->rate, sound->samples);
        }
        return BufferVoice::play(buffer, from);
    };
    return begin(Ref<SoundPlaying>::made(new SoundPlaying(voice, length, start.milliseconds)), start);
}

Result<Ref<SoundPlaying>> SoundDevice::stream(std::string_view file, const Start& start) {
    auto opened = SoundFile::open(file);
    if (!opened)
        return Failure{opened.reason()};
    const double length = (*opened)->milliseconds();
    auto voice = [this, file = std::shared_ptr<SoundFile>(std::move(*opened))](double from) {
        return FileVoice::play(m_data->mixer, file, from);
    };
    return begin(Ref<SoundPlaying>::made(new SoundPlaying(voice, length, start.milliseconds)), start);
}

Result<Ref<SoundPlaying>> SoundDevice::begin(Ref<SoundPlaying> playing, const Start& start) {
    playing->setVolume(start.volume);
    playing->setPan(start.pan);
    if (m_data->mixer && !playing->hear())
        return Failure{"too many sounds at once"};
    if (m_data->playings.empty())
        m_data->mixedUntil = Time::instance().milliseconds();
    m_data->playings.push_back(playing);
    return playing;
}

void SoundDevice::update() {
    followSpeaker();
    if (m_data->playings.empty())
        return;
    if (m_data->mixer && m_data->mixer->isBuffer())
        mixUntilNow();
    raiseEnds();
}

void SoundDevice::followSpeaker() {
    Data& data = *m_data;
    if (data.mixer && !data.mixer->isConnected()) {
        for (const Ref<SoundPlaying>& playing : data.playings)
            playing->silence();
        data.lost = std::exchange(data.mixer, nullptr);
    }
    if (isReady(data.opening) && (data.mixer = data.opening.get())) {
        data.hadSpeaker = true;
        data.mixer->use();
        for (const Ref<SoundPlaying>& playing : data.playings) {
            if (playing->isPlaying())
                playing->hear();
        }
    }
    const bool isMissed = data.hadSpeaker && !data.mixer && !data.opening.valid();
    if (isMissed && Time::instance().milliseconds() - data.openedAt >= kSearchMilliseconds)
        openSpeaker();
}

void SoundDevice::openSpeaker() {
    m_data->openedAt = Time::instance().milliseconds();
    m_data->opening = aside([lost = std::move(m_data->lost)]() mutable {
        lost = nullptr; // Some sound cards have room for only one.
        return Mixer::open(Mixer::Output::Speaker);
    });
}

void SoundDevice::mixUntilNow() {
    const std::int64_t now = Time::instance().milliseconds();
    m_data->mixedUntil = std::max(m_data->mixedUntil, now - kLongestGap);
    while (m_data->mixedUntil < now) {
        const double piece = std::min<double>(kLongestPiece, now - m_data->mixedUntil);
        m_data->mixer->render(piece);
        m_data->mixedUntil += static_cast<std::int64_t>(piece);
        for (const Ref<SoundPlaying>& playing : m_data->playings) {
            if (playing->isPlaying())
                playing->update();
        }
    }
}

void SoundDevice::raiseEnds() {
    std::vector<Ref<SoundPlaying>> ended;
    std::erase_if(m_data->playings, [&](const Ref<SoundPlaying>& playing) {
        if (!playing->isPlaying())
            return true;
        if (playing->update())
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

bool SoundDevice::hasSpeaker() const {
    return m_data->mixer && !m_data->mixer->isBuffer();
}

void SoundDevice::loseSpeaker() {
    if (m_data->mixer)
        m_data->mixer->disconnect();
}

std::vector<float> SoundDevice::takeMixed() {
    return m_data->mixer ? m_data->mixer->takeMixed() : std::vector<float>();
}

} // namespace engine
