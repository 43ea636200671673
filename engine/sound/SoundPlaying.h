#pragma once

#include <memory>

#include "engine/base/EventDispatcher.h"

namespace engine {

// One sound while it is heard. Raises "complete" once when it ends by itself; a stopped one says nothing.
class SoundPlaying final : public EventDispatcher {
public:
    ~SoundPlaying() override;

    void stop();
    bool isPlaying() const;
    double position() const;        // Milliseconds; stays where it was when the sound ends or is stopped.
    void setVolume(double volume);  // 0 to 1.
    void setPan(double pan);        // -1 (left) to 1 (right).

private:
    friend class SoundDevice;
    struct Data;
    explicit SoundPlaying(std::unique_ptr<Data> data);
    void takeApart() override;

    std::unique_ptr<Data> m_data;
};

}  // namespace engine
