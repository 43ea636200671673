#pragma once

namespace engine {

// Something that a finger can hold down. When the touch turns out to be a drag of a list around it, it is
// told to let go and must not trigger.
class Pressable {
public:
    virtual void resetPress() = 0;

protected:
    ~Pressable() = default;
};

} // namespace engine
