#pragma once

#include <string_view>

#include "engine/base/EventDispatcher.h"

namespace client {

namespace AutoClickEvent {
inline constexpr std::string_view AUTO_CLICK = "autoClick";
}

// Automatic play raises its signal here. Views that wait for a tap listen to it and take it as that tap. A
// listener added during a signal hears only the next one, so that one signal answers one box.
class AutoClickManager final : public engine::EventDispatcher {
public:
    static AutoClickManager& instance();
};

} // namespace client
