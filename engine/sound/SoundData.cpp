#include "engine/sound/SoundData.h"

#include "engine/sound/SoundFile.h"

namespace engine {

namespace {
// Longer ones are streamed; a damaged header must not fill the memory.
constexpr int kMostSeconds = 600;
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
    for (std::size_t length = 0; length < second * kMostSeconds;) {
        sound->samples.resize(length + second);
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
