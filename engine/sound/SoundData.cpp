#include "engine/sound/SoundData.h"

#include <algorithm>

#include "engine/sound/SoundFile.h"

namespace engine {

namespace {
// 40 MB: nearly four minutes of music. Longer ones are streamed; a small file must not fill the memory.
constexpr std::size_t kMostSamples = 20'000'000;
} // namespace

Result<Ref<SoundData>> decodeSound(std::string_view bytes, std::string_view source) {
    auto file = SoundFile::fromBytes(bytes, source);
    if (!file)
        return Failure{file.reason()};
    Ref<SoundData> sound = make<SoundData>();
    sound->channels = (*file)->channels();
    sound->rate = (*file)->rate();

    const std::size_t second = static_cast<std::size_t>(sound->rate) * sound->channels;
    // The length in the header is only a promise: read until there is no more.
    for (std::size_t length = 0; length < kMostSamples;) {
        sound->samples.resize(std::min(length + second, kMostSamples));
        const std::size_t count = (*file)->read(std::span(sound->samples).subspan(length));
        length += count;
        sound->samples.resize(length);
        if (count == 0)
            break;
    }
    if (sound->samples.empty())
        return Failure{std::string(source) + ": holds no sound"};
    sound->samples.shrink_to_fit();
    return sound;
}

} // namespace engine
