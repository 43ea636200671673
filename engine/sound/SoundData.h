#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Result.h"

namespace engine {

class MixerBuffer;

// Decoded sound, shared by all its playings.
class SoundData final : public RefCounted {
public:
    int channels = 0; // 1 or 2.
    int rate = 0;
    std::vector<std::int16_t> samples; // Channels interleaved.

    double milliseconds() const { return channels && rate ? 1000.0 * samples.size() / channels / rate : 0; }

private:
    friend class SoundDevice;
    std::shared_ptr<MixerBuffer> m_buffer; // The mixer's copy, made by the first playing.
};

// Anything the library reads: mp3, ogg, wav. Safe on worker threads.
Result<Ref<SoundData>> decodeSound(std::string_view bytes, std::string_view source);

} // namespace engine
