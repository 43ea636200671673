/*
 * Opens OpenAL on the default device, or on a loopback device that plays nothing and leaves the
 * mixing to the program. With loopback, render has to be told how much time has passed; it adds
 * that much interleaved stereo sound to `mixed`, which takeMixed hands over. use makes this
 * mixer's context the one that OpenAL's source and buffer calls work on.
 */
#include "engine/sound/Mixer.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <utility>

namespace engine {

namespace {

constexpr int kBufferRate = 22050;
constexpr std::size_t kMostKept = kBufferRate * 2 * 10; // Ten seconds, both sides.
// Pairs of name and value, ended by 0. A loopback context has to be told its channels, sample type
// and rate.
constexpr ALCint kBufferFormat[] = {
    ALC_FORMAT_CHANNELS_SOFT,
    ALC_STEREO_SOFT,
    ALC_FORMAT_TYPE_SOFT,
    ALC_FLOAT_SOFT,
    ALC_FREQUENCY,
    kBufferRate,
    ALC_HRTF_SOFT,
    ALC_FALSE,
    0,
};

} // namespace

struct Mixer::Data {
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    bool isBuffer = false;
    bool isConnected = true; // For tests.
    double frames = 0;       // To mix; the fraction waits for the next time.
    std::vector<float> mixed;

    // A context can't be destroyed while it is current, and a device closes only after its
    // contexts are gone. Either may be null when open gave up halfway.
    ~Data() {
        if (context) {
            alcMakeContextCurrent(nullptr);
            alcDestroyContext(context);
        }
        if (device)
            alcCloseDevice(device);
    }
};

std::shared_ptr<Mixer> Mixer::open(Output output) {
    auto data = std::make_unique<Data>();
    data->isBuffer = output == Output::Buffer;
    data->device = data->isBuffer ? alcLoopbackOpenDeviceSOFT(nullptr) : alcOpenDevice(nullptr);
    if (!data->device)
        return nullptr;
    data->context = alcCreateContext(data->device, data->isBuffer ? kBufferFormat : nullptr);
    if (!data->context)
        return nullptr;
    return std::shared_ptr<Mixer>(new Mixer(std::move(data)));
}

Mixer::Mixer(std::unique_ptr<Data> data) : m_data(std::move(data)) {}
Mixer::~Mixer() = default;

void Mixer::use() {
    alcMakeContextCurrent(m_data->context);
}

bool Mixer::isBuffer() const {
    return m_data->isBuffer;
}

bool Mixer::isConnected() const {
    // Stays true for a loopback device, which only disconnect can make seem lost.
    ALCint isThere = ALC_TRUE;
    if (!m_data->isBuffer)
        alcGetIntegerv(m_data->device, ALC_CONNECTED, 1, &isThere);
    return m_data->isConnected && isThere == ALC_TRUE;
}

void Mixer::disconnect() {
    m_data->isConnected = false;
}

void Mixer::render(double milliseconds) {
    m_data->frames += milliseconds / 1000 * kBufferRate;
    const int frames = static_cast<int>(m_data->frames);
    m_data->frames -= frames;
    std::vector<float>& mixed = m_data->mixed;
    const std::size_t before = mixed.size();
    mixed.resize(before + static_cast<std::size_t>(frames) * 2);
    alcRenderSamplesSOFT(m_data->device, mixed.data() + before, frames);
    // Lets 882,000 floats, twenty seconds, pile up before cutting back to the newest 441,000.
    if (mixed.size() > kMostKept * 2) // Not in every frame, because this moves all that is kept.
        mixed.erase(mixed.begin(), mixed.end() - kMostKept);
}

std::vector<float> Mixer::takeMixed() {
    // The waiting fraction of a frame stays, so the next sound joins on without a gap.
    return std::exchange(m_data->mixed, {});
}

} // namespace engine
