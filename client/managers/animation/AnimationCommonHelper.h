#pragma once

#include <functional>
#include <string>

namespace client {

// Animations that many screens share.
class AnimationCommonHelper final {
public:
    // Shows one thing that the player has got, over the cover, until the next tap. `icon` is the thing's id.
    void playReward(std::string icon, std::string name, std::function<void()> onComplete = {});
};

} // namespace client
