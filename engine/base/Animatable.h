#pragma once

#include "engine/base/Living.h"

namespace engine {

// Anything that a frame clock moves on.
class Animatable : public Living {
public:
    virtual void advance(double seconds) = 0;
    // A clock lets go of what is done.
    virtual bool isDone() const { return isDisposed(); }
};

}  // namespace engine
