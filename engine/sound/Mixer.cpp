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
    double frames = 0; // To mix; the fraction waits for the next time.
    std::vector<float> mixed;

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
    if (output == Output::Speaker)
        data->device = alcOpenDevice(nullptr);
    data->isBuffer = !data->device;
    if (data->isBuffer)
        data->device = alcLoopbackOpenDeviceSOFT(nullptr);
    if (!data->device)
        return nullptr;
    data->context = alcCreateContext(data->device, data->isBuffer ? kBufferFormat : nullptr);
    if (!data->context || !alcMakeContextCurrent(data->context))
        return nullptr;
    return std::shared_ptr<Mixer>(new Mixer(std::move(data)));
}

Mixer::Mixer(std::unique_ptr<Data> data) : m_data(std::move(data)) {}
Mixer::~Mixer() = default;

bool Mixer::isBuffer() const {
    return m_data->isBuffer;
}

void Mixer::render(double milliseconds) {
    m_data->frames += milliseconds / 1000 * kBufferRate;
    const int frames = static_cast<int>(m_data->frames);
    m_data->frames -= frames;
    std::vector<float>& mixed = m_data->mixed;
    const std::size_t before = mixed.size();
    mixed.resize(before + static_cast<std::size_t>(frames) * 2);
    alcRenderSamplesSOFT(m_data->device, mixed.data() + before, frames);
    if (mixed.size() > kMostKept * 2) // Not in every frame, because this moves all that is kept.
        mixed.erase(mixed.begin(), mixed.end() - kMostKept);
}

std::vector<float> Mixer::takeMixed() {
    return std::exchange(m_data->mixed, {});
}

} // namespace engine
