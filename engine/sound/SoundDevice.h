#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/EventDispatcher.h"
#include "engine/base/Result.h"

namespace engine {

// Decoded sound, shared by all its playings.
class SoundData final : public RefCounted {
public:
    int channels = 0;
    int rate = 0;
    std::vector<std::int16_t> samples;  // Channels interleaved.

    double milliseconds() const { return channels && rate ? 1000.0 * samples.size() / channels / rate : 0; }
};

// Anything the library reads: mp3, ogg, wav. Safe on worker threads.
Result<Ref<SoundData>> decodeSound(std::string_view bytes, std::string_view source);

// One sound while it is heard. Raises "complete" once when it ends by itself; a stopped one says nothing.
class SoundPlaying final : public EventDispatcher {
public:
    ~SoundPlaying() override;

    void stop();
    bool isPlaying() const;
    double position() const;  // Milliseconds.
    void setVolume(double volume);  // 0 to 1.
    void setPan(double pan);        // -1 (left) to 1 (right).

private:
    friend class SoundDevice;
    struct Data;
    SoundPlaying();
    std::unique_ptr<Data> m_data;
};

// The loudspeaker. At least 48 sounds at once; silent ones run on. Without a sound card, or in a test, the
// same mixer runs into a buffer.
class SoundDevice {
public:
    enum class Output { Speaker, Buffer };

    static SoundDevice& instance();
    SoundDevice();
    ~SoundDevice();

    // Null when it cannot be started.
    Ref<SoundPlaying> play(Ref<SoundData> sound, double fromMilliseconds = 0, double volume = 1, double pan = 0);
    // Decodes a long file while it plays; null when there is no such file or it is no sound.
    Ref<SoundPlaying> stream(std::string_view path, double fromMilliseconds = 0, double volume = 1, double pan = 0);

    void update();  // Once a frame: refills streams, raises the ends.
    // For tests: what has been mixed since the last call.
    std::vector<float> takeMixed(double milliseconds);
    static void setOutput(Output output);  // Before the first use.

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

}  // namespace engine
