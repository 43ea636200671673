#pragma once

#include <functional>
#include <string>

#include "client/components/KSprite_SL.h"
#include "engine/controls/Button.h"

namespace client {

// A silent button with one callback in place of events.
class SimpleButton_SL final : public KSprite_SL {
public:
    explicit SimpleButton_SL(engine::Ref<engine::Texture> upTexture, std::string label = {},
                             engine::Ref<engine::Texture> downTexture = {});

    std::function<void(SimpleButton_SL&)> onClickHandle;
    void setLabel(std::string label) { m_button->setLabel(std::move(label)); }

private:
    engine::Ref<engine::Button> m_button;
};

} // namespace client
