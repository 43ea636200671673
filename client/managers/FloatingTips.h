#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/text/TextField.h"

namespace client {

// Short texts that rise, stay a moment and fade, each below the one before.
class FloatingTips final : public engine::Living {
public:
    explicit FloatingTips(engine::Container& layer) : m_layer(layer) {}

    void show(const std::string& content, double seconds);

private:
    double nextStart();
    void leave(engine::Container& tip);

    engine::Container& m_layer;
    Ref<engine::Container> m_latest; // Null once it has gone.
    double m_bottom = 0;             // Where the next tip of this stack starts.
};

// The same before there is a game scene, in the middle of the window, without movement.
void showNativeTip(const std::string& content, double seconds);

} // namespace client
