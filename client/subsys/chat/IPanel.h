#pragma once

#include <functional>
#include <string>

namespace client::chat {

// A channel, as the chat screen sees it.
class IPanel {
public:
    virtual ~IPanel() = default;

    virtual void setTextVisible(bool isVisible) = 0; // The log and the input.
    // A name in the log was tapped. The channel has hidden its texts; the listener must show them again.
    std::function<void(const std::string& name)> onNameTouch;
};

} // namespace client::chat
