#pragma once

namespace client {

// A control that makes the click sound.
class IClickSound {
public:
    virtual void playClickSound() = 0;

protected:
    ~IClickSound() = default;
};

} // namespace client
