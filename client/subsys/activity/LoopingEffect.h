#pragma once

#include <string>

#include "client/Basics.h"
#include "client/managers/animation/AnimationSprite.h"
#include "engine/display/Container.h"

namespace client::activity {

// An endless animation that is switched on and off. It is loaded when it is first wanted.
class LoopingEffect final : public engine::Container {
public:
    explicit LoopingEffect(std::string folder, std::string symbol = {});

    // Each showing starts the animation from its beginning. Hidden while it loads, it stays hidden.
    void setShown(bool isShown);

private:
    void apply();

    std::string m_folder;
    std::string m_symbol;
    Ref<AnimationSprite> m_sprite;
    bool m_isShown = false;
    bool m_isAskedFor = false;
};

} // namespace client::activity
