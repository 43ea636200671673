#pragma once

namespace client {

// What others ask of the tutorial. There is none yet: nothing is gated, and every screen is the plain one.
class GuideManager {
public:
    static GuideManager& instance();

    bool isUpdateData() const { return false; } // Its data is loaded; before that it has no say.
    bool isWeakGuiding() const { return false; }
    bool isStrongGuiding() const { return false; }
};

} // namespace client
