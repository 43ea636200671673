#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/base/Result.h"
#include "engine/sound/SoundData.h"
#include "engine/sound/SoundPlaying.h"

namespace engine {

// The loudspeaker. At least 48 sounds at once; silent ones run on, and so do all while there is no
// loudspeaker. One that has gone, as when the sound service starts anew, is looked for until it is back. In a
// test, the same mixer runs into a buffer, as fast as `Time` goes.
class SoundDevice {
public:
    enum class Output { Speaker, Buffer };

    static SoundDevice& instance();
    SoundDevice();
    ~SoundDevice();

    struct Start {
        double milliseconds = 0; // Where in the sound it begins.
        double volume = 1;       // 0 to 1.
        double pan = 0;          // -1 (left) to 1 (right).
    };
    Result<Ref<SoundPlaying>> play(Ref<SoundData> sound, const Start& start);
    Result<Ref<SoundPlaying>> play(Ref<SoundData> sound) { return play(std::move(sound), Start{}); }
    // Decodes a long file while it plays. `file` is a path on the disk, as `Files::find` gives it.
    Result<Ref<SoundPlaying>> stream(std::string_view file, const Start& start);
    Result<Ref<SoundPlaying>> stream(std::string_view file) { return stream(file, Start{}); }

    void update(); // Once a frame: refills streams, raises the ends.
    int playingCount() const;

    // What was mixed into the buffer since the last call, the last seconds at most: left, right, left…
    std::vector<float> takeMixed();
    static void setOutput(Output output); // Before the first use.
    // For tests. The second is as when the sound service ends.
    bool hasSpeaker() const;
    void loseSpeaker();

private:
    struct Data;
    Result<Ref<SoundPlaying>> begin(Ref<SoundPlaying> playing, const Start& start);
    void followSpeaker();
    void openSpeaker();
    void mixUntilNow();
    void raiseEnds();

    std::unique_ptr<Data> m_data;
};

} // namespace engine
