#pragma once

#include <functional>

#include "engine/display/Container.h"

namespace client::fingerGuess {

// The count-down before a game, over a dark cover.
class StartState final : public engine::Container {
public:
    StartState();

    std::function<void()> onStart;
};

} // namespace client::fingerGuess
