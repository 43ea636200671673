#pragma once

#include <functional>

#include "client/subsys/copy/Forward.h"
#include "engine/display/Container.h"

namespace client::copy {

// The die that is thrown over the board.
class DieView final : public engine::Container {
public:
    DieView();
    ~DieView() override;

    // `onThrown` comes when it starts to roll, or when it is clear that it can't be shown.
    void show(int face, std::function<void()> onThrown);

private:
    void throwIt(int face);

    Ref<AnimationSprite> m_animation;
};

} // namespace client::copy
