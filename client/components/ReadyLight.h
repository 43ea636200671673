#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client {

// A golden glow that breathes around a place, for what is ready to be tapped. Add it before that thing.
class ReadyLight final : public engine::Container {
public:
    explicit ReadyLight(const engine::Rectangle& around);

    void setReady(bool isReady); // Dark at first.
};

} // namespace client
