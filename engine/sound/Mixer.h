#pragma once

#include <memory>
#include <vector>

namespace engine {

// The sound card, or a buffer in its place, with the library's mixer in front. One at a time. It may be
// opened and closed on any thread, but is used on the frame thread.
class Mixer {
public:
    enum class Output { Speaker, Buffer };

    // Null when there is no sound card.
    static std::shared_ptr<Mixer> open(Output output);
    ~Mixer();

    void use(); // What is played from now on is played by this one.
    bool isBuffer() const;
    bool isConnected() const; // False once the sound card has gone, or the service before it.
    void disconnect();        // For tests.
    // Mixes the next piece into the buffer.
    void render(double milliseconds);
    std::vector<float> takeMixed();

private:
    struct Data;
    explicit Mixer(std::unique_ptr<Data> data);
    std::unique_ptr<Data> m_data;
};

} // namespace engine
