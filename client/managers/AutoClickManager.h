#pragma once

#include <string_view>

#include "engine/base/EventDispatcher.h"

namespace client {

namespace AutoClickEvent {
inline constexpr std::string_view AUTO_CLICK = "autoClick";
}

// Automatic play raises its signal here; whatever waits for a tap and listens takes the signal as that tap.
// Who begins to listen during a signal hears the next one, so that one signal answers one box.
class AutoClickManager final : public engine::EventDispatcher {
public:
    static AutoClickManager& instance();
};

} // namespace client
