#pragma once

#include <any>

#include "client/Basics.h"
#include "client/components/IClickSound.h"
#include "engine/controls/Button.h"

namespace client {

// The button of most screens: clicks audibly, then raises "triggered".
class GameButton : public engine::Button, public IClickSound {
public:
    explicit GameButton(Ref<engine::Texture> upState = {}, std::string text = {},
                        Ref<engine::Texture> downState = {});

    void playClickSound() override;

protected:
    void onTriggered() override;
};

// A button with its own picture for the time in which it can't be touched.
class StateButton : public GameButton {
public:
    explicit StateButton(Ref<engine::Texture> upState, std::string text = {},
                         Ref<engine::Texture> downState = {}, Ref<engine::Texture> unTouchTexture = {});
};

// A button that carries data of its creator to the handler.
class KButton final : public GameButton {
public:
    using GameButton::GameButton;
    std::any customData;
};

} // namespace client
