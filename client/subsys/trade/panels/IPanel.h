#pragma once

#include <string_view>

#include "client/Basics.h"

namespace client::trade {

// What the guild screen asks of each of its views.
class IPanel {
public:
    virtual ~IPanel() = default;

    virtual void show(const Value& data) = 0; // Called just before the view is put on display.
    virtual void hide() = 0;                  // The view stays alive, to be shown again.
    // Only while it is on display, as each showing loads anew:
    virtual void askAnew() = 0;                          // What it shows may have become untrue.
    virtual void listenState(std::string_view type) = 0; // A state event of `TradeEvent` was raised.
};

} // namespace client::trade
