#pragma once

#include <memory>
#include <vector>

namespace engine {

// The sound card, or a buffer in its place, with the library's mixer in front. One at a time.
class Mixer {
public:
    enum class Output { Speaker, Buffer };

    // Without a sound card it opens the buffer. Null when the library gives neither.
    static std::shared_ptr<Mixer> open(Output output);
    ~Mixer();

    bool isBuffer() const;
    // Mixes the next piece into the buffer.
    void render(double milliseconds);
    std::vector<float> takeMixed();

private:
    struct Data;
    explicit Mixer(std::unique_ptr<Data> data);
    std::unique_ptr<Data> m_data;
};

} // namespace engine
